#pragma once

#include <functional>
#include <limits>
#include <vector>

#include "components/character_controller.h"
#include "components/probe.h"
#include "framework/sendable.h"
#include "host/input/key_code.h"
#include "host/scene/component.h"
#include "host/scene/object.h"
#include "host/ui/pointer.h"

// Scenes are scripted by components on one object, in their order: actions, each of which does one thing,
// waits between them, and conditions. Whenever a condition of the object is triggered, all its actions run
// from the first one on. Scripts trigger each other by references to conditions. All actions are in
// script_actions.h.
namespace redev {

// A line of its object's script.
class RedevHVS : public Component {};

// Makes the actions after it wait for a later frame.
class RedevHVSYield : public RedevHVS {
public:
    virtual float duration() const;  // seconds of game time
};

class RedevHVSYieldSeconds : public RedevHVSYield {
public:
    float seconds = 1;

    void Fields(FieldList& fields) override { fields.Add("seconds", seconds); }
    float duration() const override { return seconds; }
};

class RedevHVSAction : public RedevHVS {
public:
    float delay = 0;  // seconds; calling `execute` again meanwhile restarts them

    void Fields(FieldList& fields) override;
    // Acts now or after the delay, unless it is disabled now.
    void execute();

protected:
    virtual void _execute() {}
};

class RedevHVSCondition : public RedevHVS, public ISendable {
public:
    // Called each time it is triggered, before the script begins.
    std::vector<std::function<void(RedevHVSCondition&)>> callback;

    void Fields(FieldList& fields) override;
    void Awake() override { feed(); }

    // Runs the script from its beginning. Waits of an earlier run continue: each starts the next part of the
    // new run when it ends.
    void send() override;
    // Reads the script from the object. Components that are added to the object later aren't part of it.
    void feed();

private:
    struct Section {
        std::vector<Ref<RedevHVSAction>> actions;
        float duration;  // seconds until the next section
    };
    void deSection();

    std::vector<Section> _sections;
    size_t _next = 0;  // index of the next section
    bool _isFed = false;
};

// --- Triggered by the life cycle of its object ---

class RedevHVSConditionAwake : public RedevHVSCondition {
public:
    void Awake() override { send(); }
};

class RedevHVSConditionStart : public RedevHVSCondition {
public:
    void Start() override { send(); }
};

class RedevHVSConditionEnable : public RedevHVSCondition {
public:
    bool cancelInvokeOnDisable = true;  // disabling it cancels the steps that haven't run yet

    void Fields(FieldList& fields) override;
    void OnEnable() override { send(); }
    void OnDisable() override;
};

class RedevHVSConditionDisable : public RedevHVSCondition {
public:
    void OnDisable() override { send(); }
};

class RedevHVSConditionUpdate : public RedevHVSCondition {
public:
    void Update(float) override { send(); }
};

// Triggered every `delay` seconds while it is enabled.
class RedevHVSConditionRepeater : public RedevHVSCondition {
public:
    float delay = 1, noise = 0;  // seconds, and how many more at random
    int length = 0;              // how often; 0: without end

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void OnDisable() override { CancelCalls(); }
    void send() override;

private:
    void Schedule();

    float _waveNow = 0;  // number of triggers that are left
};

// Some pools send these messages when they hand out an object and when it returns.
class RedevHVSConditionSpawned : public RedevHVSCondition {
public:
    void Fields(FieldList& fields) override;
};

class RedevHVSConditionDespawned : public RedevHVSCondition {
public:
    void Fields(FieldList& fields) override;
};

// --- Triggered by what its object touches ---

class RedevHVSConditionTriggerEnter : public RedevHVSCondition {
public:
    void OnTriggerEnter(Collider&) override { send(); }
};

class RedevHVSConditionTriggerExit : public RedevHVSCondition {
public:
    void OnTriggerExit(Collider&) override { send(); }
};

// Reacts only to some of the things that the object touches.
class RedevHVSConditionCollider : public RedevHVSCondition {
public:
    bool includeTrigger = true;
    std::vector<std::string> mustInclude;  // parts of the names that count; if empty, all do
    // Called for every contact, even those that don't count.
    std::vector<std::function<void(RedevHVSCondition&, Collider&)>> onCollided;

    void Fields(FieldList& fields) override;
    Collider* col() const { return _col.Get(); }  // the last one that counted
    void sendIt(Collider& collider);

protected:
    void sendFilter(Collider& collider);
    void Trigger(Collider& other);
    void Collision(const Contact& contact);

private:
    Ref<Collider> _col;
};

class RedevHVSConditionColliderEnter : public RedevHVSConditionCollider {
public:
    void OnTriggerEnter(Collider& other) override { Trigger(other); }
    void OnCollisionEnter(const Contact& contact) override { Collision(contact); }
};

class RedevHVSConditionColliderExit : public RedevHVSConditionCollider {
public:
    void OnTriggerExit(Collider& other) override { Trigger(other); }
    void OnCollisionExit(const Contact& contact) override { Collision(contact); }
};

class RedevHVSConditionColliderStay : public RedevHVSConditionCollider {
public:
    void OnTriggerStay(Collider& other) override { Trigger(other); }
    void OnCollisionStay(const Contact& contact) override { Collision(contact); }
};

class RedevHVSConditionCcrHit : public RedevHVSCondition, public ControllerHitListener {
public:
    std::vector<std::function<void(RedevHVSCondition&, const ControllerHit&)>> onCcrHit;

    void OnControllerHit(const ControllerHit& hit) override;
};

// Triggered in every frame in which it finds something.
class RedevHVSConditionPhysicsCast : public RedevHVSCondition {
public:
    Probe probe;
    bool filter = false;
    std::vector<std::string> include;  // if `filter` is set, only names with one of these parts count
    Ref<RedevHVSAction> onHitNot;

    void Fields(FieldList& fields) override;
    void OnEnable() override { Look(); }
    void Update(float) override { Look(); }

    bool isHit() const { return !_colliders.empty(); }
    const std::vector<Ref<Collider>>& colliders() const { return _colliders; }

private:
    void Look();

    std::vector<Ref<Collider>> _colliders;
};

// --- Triggered by the player and the camera ---

class RedevHVSConditionRendererVisiable : public RedevHVSCondition {
public:
    void OnBecameVisible() override { send(); }
};

class RedevHVSConditionRendererInvisiable : public RedevHVSCondition {
public:
    void OnBecameInvisible() override { send(); }
};

class RedevHVSConditionInputDown : public RedevHVSCondition {
public:
    KeyCode keyCode = KeyCode::None;

    void Fields(FieldList& fields) override;
    void Update(float) override;
};

class RedevHVSConditionOnPress : public RedevHVSCondition {
public:
    void Fields(FieldList& fields) override;
};

namespace hsv {

// Triggered by clicks on the button of its object.
class RedevHVSConditionClick : public RedevHVSCondition {
public:
    void Start() override;
};

class RedevHVSConditionOnButtonHover : public RedevHVSCondition, public PointerHoverListener {
public:
    void OnPointerEnter(const PointerEvent&) override { send(); }
};

}  // namespace hsv
}  // namespace redev
