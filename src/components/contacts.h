#pragma once

#include <functional>
#include <string>
#include <vector>

#include "components/probe.h"
#include "framework/behaviour.h"

// Components that detect what their object touches or sees, and tell other objects.
namespace redev {

// Calls its listeners when its object touches something, solid colliders as well as triggers.
class RedevEventCollider : public Component {
public:
    using Callback = std::function<void(RedevEventCollider&, Collider&)>;
    std::vector<Callback> onEnter, onStay, onExit;

    void OnTriggerEnter(Collider& other) override { CallListeners(onEnter, &other); }
    void OnTriggerStay(Collider& other) override { CallListeners(onStay, &other); }
    void OnTriggerExit(Collider& other) override { CallListeners(onExit, &other); }
    void OnCollisionEnter(const Contact& contact) override { CallListeners(onEnter, contact.Other.Get()); }
    void OnCollisionStay(const Contact& contact) override { CallListeners(onStay, contact.Other.Get()); }
    void OnCollisionExit(const Contact& contact) override { CallListeners(onExit, contact.Other.Get()); }

private:
    void CallListeners(const std::vector<Callback>& listeners, Collider* other);
};
using RedevEventColliderEnter = RedevEventCollider;

// Sends a message and shows an object when something enters or hits its collider. Only objects with certain
// names count.
class RedevColliderTriggerMsg : public RedevBehaviour {
public:
    Ref<Object> target;
    bool log = false;
    // name of the method that is called on `target`; its argument contains the object that arrived, and this
    // object
    std::string methodName = "onHit";
    // an object counts if its name contains one of these texts; if the list is empty, no object counts
    std::vector<std::string> include;
    Ref<Object> onHit;

    void Fields(FieldList& fields) override;
    void OnTriggerEnter(Collider& other) override { execute(other, "trigger"); }
    void OnCollisionEnter(const Contact& contact) override;
    virtual void execute(Collider& col, std::string_view from);
};

// Searches in each frame for colliders in front of its object, or all around it.
class RedevPhysicsCast : public RedevBehaviour {
public:
    Probe probe;  // its `layermask` is ignored in a search all around
    bool log = false;
    // This object is moved to the point where the ray hit. After a search all around it is moved to the
    // world's origin.
    Ref<Object> target;
    bool filter = false;
    // if `filter` is set, only objects whose names contain one of these texts get messages
    std::vector<std::string> include;
    std::string sendMsgToSelf, sendMsgToHit;
    // onHit is switched on when a search finds something, onNotHit when it finds nothing
    std::vector<Ref<Object>> onHit, onNotHit;
    std::vector<Ref<Object>> onHiting;  // these are active as long as searches find something

    void Fields(FieldList& fields) override;
    void OnEnable() override { FindColliders(); }
    void Update(float) override { FindColliders(); }

    bool isHit() const { return _isHit; }
    const std::vector<Ref<Collider>>& colliders() const { return _colliders; }

private:
    void FindColliders();
    void Report() const;

    bool _isHit = false;
    std::vector<Ref<Collider>> _colliders;
};

// --- For test scenes ---

// Counts how many times it was hit in a frame.
class TheTarget : public Component {
public:
    Ref<host::Collider> Collider;
    int count = 0;

    int Hurt() { return ++count; }
    void Update(float) override { count = 0; }

    void Fields(FieldList& fields) override { fields.Add("Collider", Collider).Add("count", count); }
};

// In each fixed step, adds 1 to the target's count for each collider that is inside the trigger.
class OnTrigger : public Component {
public:
    Ref<TheTarget> target;

    void Fields(FieldList& fields) override { fields.Add("target", target); }
    void OnTriggerStay(Collider&) override { ++target->count; }
};

class OnEnableTo : public Component {
public:
    void OnEnable() override;
    void OnDisable() override;
};

}  // namespace redev
