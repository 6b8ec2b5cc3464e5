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

// A script consists of components on one object, which run in their order on the object. Some are actions,
// and each action does one thing. Others are waits between the actions.
//
// Conditions on the same object start the script: each time that one of them is triggered, all actions run,
// beginning with the first. An action can trigger a condition of another script. All actions are in
// script_actions.h.
namespace redev {

// One line of a script.
class RedevHVS : public Component {};

// A wait: all actions after it run in a later frame.
class RedevHVSYield : public RedevHVS {
public:
    virtual float duration() const;  // returns the length of the wait, in seconds of game time
};

class RedevHVSYieldSeconds : public RedevHVSYield {
public:
    float seconds = 1;

    void Fields(FieldList& fields) override { fields.Add("seconds", seconds); }
    float duration() const override { return seconds; }
};

class RedevHVSAction : public RedevHVS {
public:
    // seconds between the call of `execute` and the action; another call starts the delay again
    float delay = 0;

    void Fields(FieldList& fields) override;
    // Runs the action now or after the delay. Does nothing if the component is disabled.
    void execute();

protected:
    virtual void _execute() {}
};

class RedevHVSCondition : public RedevHVS, public ISendable {
public:
    // Called each time the condition is triggered, before the script begins.
    std::vector<std::function<void(RedevHVSCondition&)>> callback;

    void Fields(FieldList& fields) override;
    void Awake() override { feed(); }

    // Runs the script from its beginning. A wait of an earlier run isn't cancelled: when it ends, it starts
    // the next part of the new run too early.
    void send() override;
    // Reads the actions and waits from the object. Components that are added later aren't part of the script.
    void feed();

private:
    struct Section {
        std::vector<Ref<RedevHVSAction>> actions;
        float duration;  // seconds until the next part of the script
    };
    void deSection();

    std::vector<Section> _sections;
    size_t _next = 0;  // index of the next part of the script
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
    // True: disabling this component cancels the parts of the script that haven't run yet.
    bool cancelInvokeOnDisable = true;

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

// A condition that is triggered every `delay` seconds while it is enabled.
class RedevHVSConditionRepeater : public RedevHVSCondition {
public:
    float delay = 1, noise = 0;  // seconds between two triggers; up to `noise` seconds are added at random
    int length = 0;              // how many times the condition is triggered; 0: without end

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void OnDisable() override { CancelCalls(); }
    void send() override;

private:
    void Schedule();

    float _wavesLeft = 0;  // how many more times the condition will be triggered
};

// Triggered when the object leaves its pool; only some pools send the message for this.
// RedevHVSConditionDespawned is triggered when the object returns to its pool.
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

// Triggered when its object touches another one with a certain name.
class RedevHVSConditionCollider : public RedevHVSCondition {
public:
    bool includeTrigger = true;
    // only objects whose names contain one of these texts count; if the list is empty, all objects count
    std::vector<std::string> mustInclude;
    // Called each time that the object touches something, even if the name of the touched object doesn't
    // count.
    std::vector<std::function<void(RedevHVSCondition&, Collider&)>> onCollided;

    void Fields(FieldList& fields) override;
    Collider* col() const { return _col.Get(); }  // the collider that triggered the condition last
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

// Triggered in every frame in which `probe` finds a collider.
class RedevHVSConditionPhysicsCast : public RedevHVSCondition {
public:
    Probe probe;
    bool filter = false;
    std::vector<std::string> include;  // if `filter` is set, only names that contain one of these texts count
    Ref<RedevHVSAction> onHitNot;

    void Fields(FieldList& fields) override;
    void OnEnable() override { FindColliders(); }
    void Update(float) override { FindColliders(); }

    bool isHit() const { return !_colliders.empty(); }
    const std::vector<Ref<Collider>>& colliders() const { return _colliders; }

private:
    void FindColliders();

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
