/*
 * Turns the components of an object into a script and runs it. The first `send` lets feed() cut
 * the object's actions into sections, separated by yields; deSection() then runs one section and
 * schedules itself for the next. Subclasses call `send` on events such as a contact, a hit of a
 * probe, a key or a click. The place in the script is kept in `_next`, which `send` sets back to
 * the start.
 */
#include "components/script_conditions.h"

#include "host/base/random.h"
#include "host/input/input.h"
#include "host/scene/world.h"
#include "host/ui/controls.h"

namespace redev {
namespace {

// Shortest wait between two parts of a script, in seconds. It is above 0, so that the next part begins in a
// later frame.
constexpr float kMinDelay = 1e-4f;

}  // namespace

float RedevHVSYield::duration() const {
    return Time().Delta;
}

void RedevHVSAction::Fields(FieldList& fields) {
    fields.Add("delay", delay);
    fields.Method("execute", &RedevHVSAction::execute).Method("_execute", &RedevHVSAction::_execute);
}

// A disabled action does nothing. Without a delay, the work is done before this returns. With one,
// a new call replaces the pending one: with a delay of 2 seconds, calls at 0 and 1 give a single
// run at 3.
void RedevHVSAction::execute() {
    if (!Enabled()) {
        return;
    }
    if (delay == 0) {
        _execute();
        return;
    }
    CancelCalls();
    CallLater("_execute", delay);
}

// --- Running a script ---

void RedevHVSCondition::Fields(FieldList& fields) {
    fields.Method("send", &RedevHVSCondition::send).Method("_send", &RedevHVSCondition::send);
    fields.Method("deSection", &RedevHVSCondition::deSection);
}

// Components A, B, a yield and C, in this order, give the sections {A, B} with the yield's wait
// and {C} with 0. `send` doesn't build the list again, so components added later aren't picked up
// by it.
void RedevHVSCondition::feed() {
    _isFed = true;
    _sections.clear();
    std::vector<Ref<RedevHVSAction>> actions;
    for (Component* component : Owner().Components()) {
        if (auto* yield = As<RedevHVSYield>(*component)) {
            _sections.push_back({std::exchange(actions, {}), yield->duration()});
        } else if (auto* action = As<RedevHVSAction>(*component)) {
            actions.push_back(action);
        }
    }
    _sections.push_back({std::move(actions), 0});
    _next = _sections.size();
}

void RedevHVSCondition::send() {
    if (!_isFed) {
        feed();
    }
    for (const auto& told : callback) {
        told(*this);
    }
    _next = 0;
    deSection();
}

void RedevHVSCondition::deSection() {
    if (_next >= _sections.size()) {
        return;
    }
    const Section& section = _sections[_next++];
    for (const Ref<RedevHVSAction>& action : section.actions) {
        if (action) {
            action->execute();
        }
    }
    // The wait counts from the start of the section, so an action with a longer delay of its own
    // runs after the next section has begun. After the last section, one more call finds nothing
    // left and ends the run.
    CallLater("deSection", std::max(section.duration, kMinDelay));
}

// --- Triggered by the life cycle of its object ---

void RedevHVSConditionEnable::Fields(FieldList& fields) {
    RedevHVSCondition::Fields(fields);
    fields.Add("cancelInvokeOnDisable", cancelInvokeOnDisable);
}

void RedevHVSConditionEnable::OnDisable() {
    if (cancelInvokeOnDisable) {
        CancelCalls();
    }
}

void RedevHVSConditionRepeater::Fields(FieldList& fields) {
    RedevHVSCondition::Fields(fields);
    fields.Add("delay", delay).Add("noise", noise).Add("length", length);
}

void RedevHVSConditionRepeater::OnEnable() {
    CancelCalls();
    _wavesLeft = length == 0 ? std::numeric_limits<float>::infinity() : static_cast<float>(length);
    Schedule();
}

void RedevHVSConditionRepeater::Schedule() {
    CallLater("send", delay + RandomValue() * noise);
}

// Counts this run and schedules the next. With a `length` of 2, the second run leaves 0 and
// schedules nothing.
void RedevHVSConditionRepeater::send() {
    RedevHVSCondition::send();
    _wavesLeft -= 1;
    if (_wavesLeft > 0) {
        Schedule();
    }
}

void RedevHVSConditionSpawned::Fields(FieldList& fields) {
    RedevHVSCondition::Fields(fields);
    fields.Method("OnSpawned", &RedevHVSConditionSpawned::send);
}

void RedevHVSConditionDespawned::Fields(FieldList& fields) {
    RedevHVSCondition::Fields(fields);
    fields.Method("OnDespawned", &RedevHVSConditionDespawned::send);
}

// --- Triggered by what its object touches ---

void RedevHVSConditionCollider::Fields(FieldList& fields) {
    RedevHVSCondition::Fields(fields);
    fields.Add("includeTrigger", includeTrigger).Add("mustInclude", mustInclude);
}

void RedevHVSConditionCollider::Trigger(Collider& other) {
    if (includeTrigger) {
        sendFilter(other);
    }
}

void RedevHVSConditionCollider::Collision(const Contact& contact) {
    if (contact.Other) {
        sendFilter(*contact.Other);
    }
}

// Listeners hear of each collider that gets here, also of those that the name filter then holds
// back.
void RedevHVSConditionCollider::sendFilter(Collider& collider) {
    for (const auto& told : onCollided) {
        told(*this, collider);
    }
    if (mustInclude.empty() || IsNamedLike(collider.Owner(), mustInclude)) {
        sendIt(collider);
    }
}

void RedevHVSConditionCollider::sendIt(Collider& collider) {
    // Stored before `send`, because the first section runs at once and its actions may ask for
    // this collider.
    _col = collider;
    send();
}

void RedevHVSConditionCcrHit::OnControllerHit(const ControllerHit& hit) {
    send();
    for (const auto& told : onCcrHit) {
        told(*this, hit);
    }
}

void RedevHVSConditionPhysicsCast::Fields(FieldList& fields) {
    RedevHVSCondition::Fields(fields);
    fields.Add("probe", probe).Add("filter", filter).Add("include", include).Add("onHitNot", onHitNot);
}

void RedevHVSConditionPhysicsCast::FindColliders() {
    _colliders.clear();
    // Without a distance, the probe collects a list; with one, only the first hit is kept, and a
    // miss adds no entry.
    if (probe.distance == 0) {
        probe.Collect(Owner(), _colliders);
    } else if (RayHit hit = probe.First(Owner())) {
        _colliders.push_back(hit.Hit);
    }
    if (filter) {
        KeepNamed(_colliders, include);
    }
    if (isHit()) {
        send();
    } else if (onHitNot) {
        onHitNot->execute();
    }
}

// --- Triggered by the player and the camera ---

void RedevHVSConditionInputDown::Fields(FieldList& fields) {
    RedevHVSCondition::Fields(fields);
    fields.Add("keyCode", keyCode);
}

void RedevHVSConditionInputDown::Update(float) {
    if (KeyDown(keyCode)) {
        send();
    }
}

void RedevHVSConditionOnPress::Fields(FieldList& fields) {
    RedevHVSCondition::Fields(fields);
    fields.Method("OnPress", &RedevHVSConditionOnPress::send);
}

void hsv::RedevHVSConditionClick::Start() {
    if (auto* button = Owner().Get<Button>()) {
        // The button may outlive this condition, so the listener holds a Ref and checks it at each
        // click.
        button->Clicked.push_back([self = Ref<RedevHVSCondition>(this)] {
            if (self) {
                self->send();
            }
        });
    }
}

}  // namespace redev
