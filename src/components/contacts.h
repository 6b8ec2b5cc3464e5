#pragma once

#include <functional>
#include <string>
#include <vector>

#include "components/probe.h"
#include "framework/behaviour.h"

// Components that detect what their object touches or sees, and notify others.
namespace redev {

// Calls listeners when its object touches something, for solid colliders and triggers alike.
class RedevEventCollider : public Component {
public:
    using Callback = std::function<void(RedevEventCollider&, Collider&)>;
    std::vector<Callback> onEnter, onStay, onExit;

    void OnTriggerEnter(Collider& other) override { Tell(onEnter, &other); }
    void OnTriggerStay(Collider& other) override { Tell(onStay, &other); }
    void OnTriggerExit(Collider& other) override { Tell(onExit, &other); }
    void OnCollisionEnter(const Contact& contact) override { Tell(onEnter, contact.Other.Get()); }
    void OnCollisionStay(const Contact& contact) override { Tell(onStay, contact.Other.Get()); }
    void OnCollisionExit(const Contact& contact) override { Tell(onExit, contact.Other.Get()); }

private:
    void Tell(const std::vector<Callback>& listeners, Collider* other);
};
using RedevEventColliderEnter = RedevEventCollider;

// Sends a message, and shows an object, when an object with one of certain names enters or hits its collider.
class RedevColliderTriggerMsg : public RedevBehaviour {
public:
    Ref<Object> target;
    bool log = false;
    std::string methodName = "onHit";  // the message's argument has the object that arrived, and this one
    std::vector<std::string> include;  // parts of names; if empty, no object counts
    Ref<Object> onHit;

    void Fields(FieldList& fields) override;
    void OnTriggerEnter(Collider& other) override { execute(other, "trigger"); }
    void OnCollisionEnter(const Contact& contact) override;
    virtual void execute(Collider& col, std::string_view from);
};

// Searches in each frame for colliders in front of its object, or all around it.
class RedevPhysicsCast : public RedevBehaviour {
public:
    Probe probe;  // its `layermask` has no effect on a search all around
    bool log = false;
    // Moved to the point where the ray hit; after a search all around, to the world's origin.
    Ref<Object> target;
    bool filter = false;
    std::vector<std::string> include;  // if `filter` is set, only names with one of these parts get messages
    std::string sendMsgToSelf, sendMsgToHit;
    std::vector<Ref<Object>> onHit, onNotHit;  // switched on when a search finds something, or nothing
    std::vector<Ref<Object>> onHiting;         // active while searches find something

    void Fields(FieldList& fields) override;
    void OnEnable() override { Look(); }
    void Update(float) override { Look(); }

    bool isHit() const { return _isHit; }
    const std::vector<Ref<Collider>>& colliders() const { return _colliders; }

private:
    void Look();
    void Report() const;

    bool _isHit = false;
    std::vector<Ref<Collider>> _colliders;
};

// --- For test scenes ---

// Counts how often it was hit in a frame.
class TheTarget : public Component {
public:
    Ref<host::Collider> Collider;
    int count = 0;

    int Hurt() { return ++count; }
    void Update(float) override { count = 0; }

    void Fields(FieldList& fields) override { fields.Add("Collider", Collider).Add("count", count); }
};

// Counts the steps in which something is in its trigger.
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
