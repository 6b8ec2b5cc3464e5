/*
 * Moves strips and wheels of objects until one object rests at its place. In a strip, the index
 * determines a target that each update approaches; a press disables the indexer, and the delayed
 * execute turns the position reached back into an index. In a wheel, scroll changes lead to pick,
 * which finds the nearest thing, and to scrollTo once the movement is slow; Update then carries
 * out the glide. The drag components report their events to callbacks, through which an owner can
 * connect them to a wheel.
 */
#include "ui/framework/strips.h"

#include <algorithm>

#include "framework/text.h"
#include "framework/timers.h"
#include "host/base/log.h"
#include "host/scene/world.h"

namespace redev {
namespace {

// in each frame the group moves by this fraction of the remaining distance
constexpr float kGlideShare = 0.2f;
// As a fraction of the distance between two neighbouring things in the group. If the group moves less than
// this in one frame, it has almost stopped. Then it glides until the chosen thing is exactly in place.
constexpr float kNearlyStopped = 0.01f;

template <class Callbacks, class Sender>
void CallListeners(const Callbacks& callbacks, Sender& sender, const PointerEvent& event) {
    for (const auto& callback : Callbacks(callbacks)) {  // a copy, because callbacks may add other callbacks
        callback(sender, event);
    }
}

// Returns the direction from one child to the next.
Vec2 Way(RedevGridIndexer::Directioin directioin) {
    switch (directioin) {
        case RedevGridIndexer::Directioin::down:
            return {0, -1};
        case RedevGridIndexer::Directioin::left:
            return {-1, 0};
        case RedevGridIndexer::Directioin::right:
            return {1, 0};
        case RedevGridIndexer::Directioin::up:
            return {0, 1};
    }
    return {};
}

}  // namespace

void RedevScrollRect::OnBeginDrag(const PointerEvent& event) {
    // The base class does the actual scrolling, so it must still get the event. Listeners run
    // after it has handled the event.
    ScrollView::OnBeginDrag(event);
    CallListeners(onBeginDrag, *this, event);
}
void RedevScrollRect::OnEndDrag(const PointerEvent& event) {
    ScrollView::OnEndDrag(event);
    CallListeners(onEndDrag, *this, event);
}
void RedevScrollRect::OnPointerWheel(const PointerEvent& event) {
    ScrollView::OnPointerWheel(event);
    CallListeners(onScroll, *this, event);
}

void RedevScrollRectEvent::OnBeginDrag(const PointerEvent& event) {
    LogMessage("OnBeginDrag", Owner().Path());
    CallListeners(onBeginDrag, *this, event);
}
void RedevScrollRectEvent::OnEndDrag(const PointerEvent& event) {
    LogMessage("OnEndDrag", Owner().Path());
    CallListeners(onEndDrag, *this, event);
}

void RedevGridIndexer::Fields(FieldList& fields) {
    fields.Add("index", index).Add("margin", margin).Add("length", length).Add("directioin", directioin);
    fields.Add("orgin", orgin).Add("rate", rate);
    fields.Method("setup", &RedevGridIndexer::setup).Method("execute", &RedevGridIndexer::execute);
}

void RedevGridIndexer::setup() {
    std::vector<Object*> children(Owner().Children().begin(), Owner().Children().end());
    // Names are compared as text, so "10" comes before "2" unless the numbers have leading zeros.
    // Only the copied list is sorted.
    std::ranges::sort(children, {}, &Object::Name);
    length = static_cast<int>(children.size());
    for (int i = 0; Object * child : children) {
        // With the direction `down` and a margin of 600, the children get the y positions 0, -600
        // and -1200.
        child->SetLocalPosition(Way(directioin) * static_cast<float>(margin * i++));
    }
}

void RedevGridIndexer::clamp() {
    // Without children the upper limit would be -1, below the lower one, which std::clamp doesn't
    // allow.
    if (length != 0) {
        index = std::clamp(index, 0, length - 1);
    }
}

// Moves the strip so that the child number `index` comes into view. For this the strip moves against the
// direction in which its children are lined up.
void RedevGridIndexer::update(float share) {
    clamp();
    const Vec2 way = Way(directioin);
    Vec3 place = Owner().LocalPosition();
    // One part of `way` is 0, so the sum is the sign of the direction. For `down`, index 2, margin
    // 600 and origin 0, the offset is 1200, which brings the child at -1200 to 0. A share of 0.2
    // covers 240 of this in the first frame, and a share of 1 jumps there at once.
    const float sign = way.x + way.y, offset = orgin - sign * static_cast<float>(index * margin);
    (way.x != 0 ? place.x : place.y) += (offset - (way.x != 0 ? place.x : place.y)) * share;
    Owner().SetLocalPosition(place);
}

void RedevGridIndexer::setRounded() {
    const Vec2 way = Way(directioin);
    const Vec3 place = Owner().LocalPosition();
    const float offset = way.x != 0 ? place.x : place.y;
    // Reverses the formula in update, so margin must not be 0. For `down` with origin 0 and margin
    // 600, an offset of 700 gives 1.17, so index 1. If the strip was dragged past an end, clamp
    // chooses the last child there.
    index = RoundToInt((orgin - offset) * (way.x + way.y) / static_cast<float>(margin));
    clamp();
}

void RedevGridIndexerButton::Fields(FieldList& fields) {
    fields.Add("indexer", indexer).Add("index", index);
    fields.Method("OnClick", &RedevGridIndexerButton::OnClick);
    fields.Method("execute", &RedevGridIndexerButton::execute);
}

void RedevScrollPager::Fields(FieldList& fields) {
    fields.Add("indexer", indexer).Add("delay", delay);
    fields.Method("OnPress", &RedevScrollPager::OnPress).Method("execute", &RedevScrollPager::execute);
}

void RedevScrollPager::OnPress(bool yes) {
    if (yes) {
        // A new press during the delay must cancel the waiting execute, or the strip would start
        // to move under the player's finger.
        RedevCoroutine::Cancel(*this, "execute");
        indexer->SetEnabled(false);
    } else {
        RedevCoroutine::Invoke(*this, "execute", [this] { execute(); }, delay);
    }
}

void RedevScrollPager::execute() {
    // The index must be chosen before the indexer is enabled, or the strip would move back to the
    // child shown before the drag.
    indexer->setRounded();
    indexer->SetEnabled(true);
}

RedevPositionPicker::RedevPositionPicker(Object& group, Object& locator, Pickees pickees)
    : _group(group), _locator(locator), _getPickes(std::move(pickees)) {}

void RedevPositionPicker::CallListeners(const std::vector<Callback>& callbacks) {
    // Iterates over a copy, so callbacks may change the list. `_pickee` is read again for each
    // call, so if a callback chooses another thing, the later ones receive that.
    for (const Callback& callback : std::vector(callbacks)) {
        callback(*this, _pickee);
    }
}

void RedevPositionPicker::Update() {
    // The glide ends by time, not by distance. At 60 frames per second, the steps of one second
    // leave almost nothing of the distance.
    if (_glide > 0) {
        _glide -= Time().Delta;
        Vec3 place = _group->LocalPosition();
        _group->SetLocalPosition(place + (_posTarget - place) * kGlideShare);
    }
}

void RedevPositionPicker::onDragStart() {
    // Stops Update from pulling the group against the drag, and lets pick choose again. Until
    // onDragEnd, even a slow movement doesn't start a glide from onScrollValueChange.
    _glide = 0;
    CallListeners(onBeginDrag);
    _mayGlide = false;
}
void RedevPositionPicker::onDragEnd() {
    CallListeners(onEndDrag);
    _mayGlide = true;
}

void RedevPositionPicker::pick() {
    const std::vector<IRedevPositionPickee*> pickees = _getPickes();
    // During a glide, the things that pass the locator must not replace the one that the group is
    // moving to.
    if (pickees.empty() || !_locator || _glide > 0) {
        return;
    }
    // If two things are equally near, the one that comes first in the list wins.
    IRedevPositionPickee* nearest = *std::ranges::min_element(
        pickees, {}, [this](const auto* pickee) { return Distance(pickee->positionWorld(), position()); });
    if (nearest == _pickee) {
        return;
    }
    // The old thing is told while pickee() still returns it, and the new one after pickee() has
    // changed.
    if (_pickee) {
        _pickee->onAwayPosition(*this);
    }
    _pickee = nearest;
    _pickee->onPosition(*this);
    CallListeners(onPicked);
}

void RedevPositionPicker::onScrollValueChange(Vec2 value) {
    // Picks first, so that a glide started below aims at the thing that is nearest now.
    pick();
    // Multiplying by the number of things turns the change into a share of one thing's distance.
    // With 5 things, a change of 0.001 gives 0.005 and counts as almost stopped, but 0.004 gives
    // 0.02 and doesn't.
    const float moved = (value - _vec).Length() * static_cast<float>(_getPickes().size());
    if (moved < kNearlyStopped && _mayGlide) {
        scrollTo(_pickee);
    }
    _vec = value;
}

void RedevPositionPicker::scrollTo(IRedevPositionPickee* pickee) {
    if (!pickee) {
        LogMessage("Pickee==null");
        return;
    }
    _posTarget = _group->LocalPosition();
    // Only y changes. A thing at -300 within the group needs the group at 300, so that the two
    // cancel out.
    _posTarget.y = -pickee->positionLocal().y;
    _glide = kGlideSeconds;
    // Sets the choice directly: onPosition, onAwayPosition and onPicked aren't called here, so
    // listeners learn of it through onScrollTo.
    _pickee = pickee;
    CallListeners(onScrollTo);
}

}  // namespace redev
