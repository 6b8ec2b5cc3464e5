/*
 * Animates small things on a page in unscaled time, so that a slowed or paused game doesn't hold
 * them up. A flight runs from `Fly` until `IsArrived` returns true, and a sequence of images runs
 * from `Play` until `_index` reaches the number of images. Outside these runs, the calls in each
 * frame return early.
 */
#include "ui/remake/page_effects.h"

#include "engine/extension.h"
#include "engine/main_engine.h"
#include "host/base/smooth.h"
#include "host/scene/world.h"

namespace pellorin {
namespace {

constexpr float kFlightSeconds = 0.2f;
// In points. The icon shrinks when it is nearer to its target than kShrinkDistance. At kArrivalDistance it
// has arrived.
constexpr float kShrinkDistance = 160, kArrivalDistance = 1;
constexpr float kFrameSeconds = 1.0f / 12;

}  // namespace

// --- FlyingItemEffect ---

FlyingItemEffect::FlyingItemEffect(Object& root, const Object& original)
    : _flyingItem(Copy(original, &root).Get<Rect>()) {}

void FlyingItemEffect::Fly(Vec2 from, Rect& target, const Picture* icon) {
    Object& item = _flyingItem->Owner();
    item.SetPosition(from);
    _flyingTo = target;
    item.Get<Animator>()->Play("FlyingFxItem");
    item.Find("Icon")->Get<Image>()->Look = icon;
}

bool FlyingItemEffect::IsArrived() {
    if (!_flyingTo) {
        return false;
    }
    Object& item = _flyingItem->Owner();
    const Vec2 from = item.Position().XY(), center = GetCenter(*_flyingTo);
    const float left = (center - from).Length();
    item.SetPosition(Smooth(from, center, _vel, kFlightSeconds, Time().UnscaledDelta));
    // The icon shrinks to the size of its target. Otherwise it would cover the texts beside it.
    const Vec2 room = _flyingTo->Size(), own = _flyingItem->Size();
    // The tighter dimension decides, and the icon never grows beyond its own size. For an icon of
    // 100 x 100 and a target of 40 x 50, `fits` is 0.4. With 80 points left, the scale is halfway
    // between 0.4 and 1, which is 0.7.
    const float fits = std::min({1.0f, room.x / own.x, room.y / own.y});
    const float scale = Lerp(fits, 1, std::min(left / kShrinkDistance, 1.0f));
    item.SetLocalScale({scale, scale, 1});
    if (left >= kArrivalDistance) {
        return false;
    }
    _flyingTo = nullptr;
    item.Get<Animator>()->Play("Arrival");
    return true;
}

// --- SeqAnimator ---

SeqAnimator::SeqAnimator(std::span<Object* const> frames) {
    for (Object* frame : frames) {
        Object& copy = Copy(*frame, frame->Parent());
        copy.SetSiblingIndex(frame->SiblingIndex() + 1);
        _array.emplace_back(copy);
    }
    for (Object* frame : frames) {
        frame->SetActive(false);
    }
    // An index past the end means that nothing plays, so `Update` does nothing until `Play` is
    // called.
    _index = _array.size();
    Hide();
}

void SeqAnimator::Hide() {
    Toggle(_array, false);
    if (!HideCompleted && !_array.empty()) {
        _array.back()->SetActive(true);
    }
}

void SeqAnimator::Play() {
    _index = 0;
    // The first image, too, appears only after one interval.
    _counter = kFrameSeconds;
}

void SeqAnimator::Update() {
    _counter -= Time().UnscaledDelta;
    if (_counter > 0 || _index >= _array.size()) {
        return;
    }
    _counter = kFrameSeconds;
    Toggle(_array, false);
    _array[_index++]->SetActive(true);
    if (_index == _array.size()) {
        Hide();
    }
}

}  // namespace pellorin
