/*
 * Passes touches and search results on as callbacks, messages and switched objects. A collision
 * may come without its other collider, and such an event is dropped before anyone is told.
 * RedevPhysicsCast does its work in FindColliders, when it is enabled and in each frame: it
 * collects colliders, sets `_isHit`, filters by name, logs, sends messages and then switches
 * objects. `_colliders` and `_isHit` keep the last result for the getters.
 */
#include "components/contacts.h"

#include "components/messages.h"

namespace redev {
namespace {

void SetAllActive(const std::vector<Ref<Object>>& objects, bool active) {
    for (const Ref<Object>& object : objects) {
        if (object) {
            object->SetActive(active);
        }
    }
}

}  // namespace

void RedevEventCollider::CallListeners(const std::vector<Callback>& listeners, Collider* other) {
    if (other) {
        for (const Callback& told : listeners) {
            told(*this, *other);
        }
    }
}

void RedevColliderTriggerMsg::Fields(FieldList& fields) {
    fields.Add("target", target).Add("log", log).Add("methodName", methodName);
    fields.Add("include", include).Add("onHit", onHit);
}

void RedevColliderTriggerMsg::OnCollisionEnter(const Contact& contact) {
    if (contact.Other) {
        execute(*contact.Other, "collision");
    }
}

// Logs before it checks the name, so arrivals that `include` rejects are in the log, too. `onHit`
// is switched on even if there is no active target for the message, and nothing here switches it
// off again.
void RedevColliderTriggerMsg::execute(Collider& col, std::string_view from) {
    Object& arrived = col.Owner();
    if (log) {
        LogMessage(arrived.Name() + " , " + std::string(from), Owner().Path());
    }
    if (!IsNamedLike(arrived, include)) {
        return;
    }
    if (!methodName.empty() && target && target->IsActive()) {
        SendTo(*target, methodName, {.Target = arrived, .From = Owner()});
    }
    if (onHit) {
        onHit->SetActive(true);
    }
}

void RedevPhysicsCast::Fields(FieldList& fields) {
    fields.Add("probe", probe).Add("log", log).Add("target", target);
    fields.Add("filter", filter).Add("include", include);
    fields.Add("sendMsgToSelf", sendMsgToSelf).Add("sendMsgToHit", sendMsgToHit);
    fields.Add("onHit", onHit).Add("onNotHit", onNotHit).Add("onHiting", onHiting);
}

void RedevPhysicsCast::FindColliders() {
    Vec3 end;
    _colliders.clear();
    // A distance of 0 selects the search all around, which can find many colliders. A ray gives
    // one at most.
    if (probe.distance == 0) {
        Probe{0, probe.radius, kAllLayers}.Collect(Owner(), _colliders);
    } else if (RayHit hit = probe.First(Owner())) {
        end = hit.Point;
        _colliders.push_back(hit.Hit);
    }
    _isHit = !_colliders.empty();  // stays true even if the filter then removes all colliders
    if (filter) {
        KeepNamed(_colliders, include);
    }
    if (log) {
        Report();
    }
    if (_isHit) {
        if (target) {
            target->SetPosition(end);
        }
        if (!sendMsgToSelf.empty()) {
            SendTo(Owner(), sendMsgToSelf);
        }
        if (!sendMsgToHit.empty()) {
            // Loops by index, because a receiver may switch this object off and on. This starts a new search,
            // which changes the list.
            for (size_t i = 0; i < _colliders.size(); ++i) {
                if (Collider* collider = _colliders[i].Get()) {
                    collider->Owner().Send(sendMsgToHit);
                }
            }
        }
    }
    // This line only switches on: after a hit and then a miss, `onHit` and `onNotHit` are both
    // active, while `onHiting` is off again. If a receiver above started a new search, `_isHit`
    // already has the result of that one.
    SetAllActive(_isHit ? onHit : onNotHit, true);
    SetAllActive(onHiting, _isHit);
}

void RedevPhysicsCast::Report() const {
    std::string names;
    for (const Ref<Collider>& collider : _colliders) {
        names += (names.empty() ? "" : ", ") + collider->Owner().Name();
    }
    LogMessage("sees: " + names, Owner().Path());
}

void OnEnableTo::OnEnable() {
    LogMessage("enabled", Owner().Path());
}

void OnEnableTo::OnDisable() {
    LogMessage("disabled", Owner().Path());
}

}  // namespace redev
