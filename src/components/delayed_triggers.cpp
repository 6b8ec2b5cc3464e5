/*
 * Carries out an action some time after a component is switched on or off. Switched decides
 * whether to act, invokeExecute schedules a call of "execute", and the override in the derived
 * class then acts on its target. Some classes look up a missing target by name in Awake.
 * RedevRepeater works on its own: start schedules the first wave, and each wave schedules the next
 * one while `_wavesLeft` is above 0.
 */
#include "components/delayed_triggers.h"

#include <limits>

#include "components/messages.h"
#include "components/probe.h"
#include "host/base/random.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"

namespace redev {

void RedevTriggerBase::Fields(FieldList& fields) {
    fields.Add("delay", delay).Add("noise", noise).Add("log", log).Add("cancelInvoke", cancelInvoke);
    fields.Add("onEnable", onEnable).Add("onDisable", onDisable);
    fields.Method("execute", &RedevTriggerBase::execute);
    fields.Method("invokeExecute", &RedevTriggerBase::invokeExecute);
}

void RedevTriggerBase::Switched(bool executes) {
    // Must come first, or it would also cancel the call that is scheduled below. With a delay of 2
    // and no noise, switching on at 0 and again at 1 leaves just the call at 3.
    if (cancelInvoke) {
        CancelCalls();
    }
    if (executes) {
        invokeExecute();
    }
}

void RedevTriggerBase::invokeExecute() {
    CallLater("execute", delay + RandomValue() * noise);
}

// An override must call this itself if its component is to write this log line.
void RedevTriggerBase::execute() {
    if (log) {
        LogMessage(Owner().Name() + " triggerBase", Owner().Path());
    }
}

void RedevActivator::Fields(FieldList& fields) {
    RedevTriggerBase::Fields(fields);
    fields.Add("target", target).Add("findTarget", findTarget).Add("toggle", toggle).Add("trigger", trigger);
}

void RedevActivator::Awake() {
    if (!target) {
        target = findTarget.empty() ? &Owner() : Find(findTarget);
    }
}

void RedevActivator::execute() {
    RedevTriggerBase::execute();
    if (!target) {
        return;
    }
    target->SetActive(toggle);
    if (trigger) {
        target->SetActive(!toggle);
    }
}

void RedevActivatorCollision::Fields(FieldList& fields) {
    RedevActivator::Fields(fields);
    fields.Add("include", include);
    fields.Add("onEnter", onEnter).Add("onExit", onExit).Add("onTrigger", onTrigger);
}

void RedevActivatorCollision::OnCollisionEnter(const Contact& contact) {
    if (contact.Other) {
        OnContact(onEnter, *contact.Other, "not trigger");
    }
}

void RedevActivatorCollision::OnCollisionExit(const Contact& contact) {
    if (contact.Other) {
        OnContact(onExit, *contact.Other, "not trigger");
    }
}

// A touch leads to execute directly, without `delay` and `noise`. The log also contains objects
// that `include` then rejects.
void RedevActivatorCollision::OnContact(bool counts, Collider& other, std::string_view how) {
    if (!counts) {
        return;
    }
    if (log) {
        LogMessage(Owner().Name() + " : " + other.Owner().Name() + " , " + std::string(how), Owner().Path());
    }
    filter(other);
}

void RedevActivatorCollision::filter(Collider& col) {
    // The empty list needs its own check, because IsNamedLike finds no match in it.
    if (include.empty() || IsNamedLike(col.Owner(), include)) {
        execute();
    }
}

void RedevEnabler::Fields(FieldList& fields) {
    RedevTriggerBase::Fields(fields);
    fields.Add("target", target).Add("enable", enable).Add("trigger", trigger);
}

void RedevEnabler::execute() {
    target->SetEnabled(enable);
    if (trigger) {
        target->SetEnabled(!enable);
    }
}

void RedevCallMethod::Fields(FieldList& fields) {
    RedevTriggerBase::Fields(fields);
    fields.Add("target", target).Add("findTarget", findTarget).Add("methodName", methodName);
}

void RedevCallMethod::Awake() {
    if (!target) {
        target = Find(findTarget);
    }
}

void RedevCallMethod::execute() {
    // This is checked when the delay is over. If the target is inactive at that moment, the
    // message is dropped and not sent later.
    if (target && target->IsActive()) {
        SendTo(*target, methodName);
    }
}

void RedevPositionSet::Fields(FieldList& fields) {
    RedevTriggerBase::Fields(fields);
    fields.Add("target", target).Add("space", space).Add("pos", pos).Add("posWorld", posWorld);
}

void RedevPositionSet::execute() {
    // `posWorld` takes precedence over `space` and `pos`. Its position is read now, so the target
    // goes to where that object is after the delay.
    if (posWorld) {
        target->SetPosition(posWorld->Position());
    } else if (space == CoordinateSpace::world) {
        target->SetPosition(pos);
    } else {
        target->SetLocalPosition(pos);
    }
}

void RedevResetPosition::Fields(FieldList& fields) {
    RedevTriggerBase::Fields(fields);
    fields.Add("target", target);
}

void RedevTimeScale::Fields(FieldList& fields) {
    RedevTriggerBase::Fields(fields);
    fields.Add("value", value);
}

void RedevTimeScale::execute() {
    SetTimeScale(value, Holder);
}

// --- Again and again ---

void RedevRepeater::Fields(FieldList& fields) {
    fields.Add("target", target).Add("nameMethod", nameMethod).Add("delay", delay).Add("noise", noise);
    fields.Add("length", length).Add("log", log);
    fields.Method("start", &RedevRepeater::start).Method("wave", &RedevRepeater::wave);
}

void RedevRepeater::start() {
    // Without this, a second call of start would leave two chains of waves running.
    CancelCalls();
    // Infinity minus 1 is still infinity, so the waves don't end if `length` is 0. A `length` of 3
    // counts down to 2, 1 and 0, and stops after the third wave.
    _wavesLeft = length == 0 ? std::numeric_limits<float>::infinity() : static_cast<float>(length);
    Schedule();
}

void RedevRepeater::Schedule() {
    CallLater("wave", delay + RandomValue() * noise);
}

void RedevRepeater::wave() {
    // A wave counts even if the target is inactive and gets no message.
    _wavesLeft -= 1;
    if (log) {
        LogMessage("Repeater:" + Owner().Name(), Owner().Path());
    }
    if (target && target->Owner().IsActive()) {
        if (log) {
            LogMessage(target->Owner().Name() + " . " + nameMethod, Owner().Path());
        }
        SendTo(target->Owner(), nameMethod);
    }
    if (_wavesLeft > 0) {
        Schedule();
    }
}

}  // namespace redev
