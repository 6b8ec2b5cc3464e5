#pragma once

#include <functional>
#include <string>
#include <vector>

#include "components/creatures.h"
#include "components/redev_fx.h"
#include "components/script_conditions.h"
#include "host/animation/animator.h"
#include "host/drawing/particles.h"
#include "host/drawing/renderer.h"
#include "host/sound/source.h"

// The actions of scripted objects. script_conditions.h explains how scripts run. An action without a target
// does nothing.
namespace redev {

// --- Objects and components ---

class RedevHVSActionActivate : public RedevHVSAction {
public:
    bool on = true;
    Ref<Object> target;

    void Fields(FieldList& fields) override;

protected:
    void _execute() override;
};

class RedevHVSActionActivateOn : public RedevHVSAction {
public:
    Ref<Object> _target;

    void Fields(FieldList& fields) override;

protected:
    void _execute() override;
};

class RedevHVSActionActivateOff : public RedevHVSAction {
public:
    Ref<Object> _target;

    void Fields(FieldList& fields) override;

protected:
    void _execute() override;
};

class RedevHVSActionActivateToggle : public RedevHVSAction {
public:
    Ref<Object> target;

    void Fields(FieldList& fields) override;

protected:
    void _execute() override;
};

class RedevHVSActionEnable : public RedevHVSAction {
public:
    bool on = false;
    Ref<Component> behaviour;

    void Fields(FieldList& fields) override;

protected:
    void _execute() override;
};

class RedevHVSActionRendererEnable : public RedevHVSAction {
public:
    bool on = false;
    Ref<Renderer> rdr;

    void Fields(FieldList& fields) override;

protected:
    void _execute() override;
};

class RedevHVSActionDestroy : public RedevHVSAction {
public:
    Ref<Object> target;

    void Fields(FieldList& fields) override;

protected:
    void _execute() override;
};

// Switches on the object `state`, and switches off all its siblings.
class RedevHVSActionFSMTransition : public RedevHVSAction {
public:
    Ref<Object> state;

    void Fields(FieldList& fields) override;

protected:
    void _execute() override;
};

// Switches on one child of the target, chosen at random, and switches off its siblings.
class RedevHVSActionRandomChild : public RedevHVSAction {
public:
    Ref<Object> target;

    void Fields(FieldList& fields) override;

protected:
    void _execute() override;
};

class RedevHVSActionLayerSet : public RedevHVSAction {
public:
    Ref<Object> target;
    int layer = 0;

    void Fields(FieldList& fields) override;

protected:
    void _execute() override;
};

class RedevHVSActionTagSet : public RedevHVSAction {
public:
    Ref<Object> target;
    std::string tagName;

    void Fields(FieldList& fields) override;

protected:
    void _execute() override;
};

// Makes a copy of a template.
class RedevHVSActionInstantiate : public RedevHVSAction {
public:
    Ref<Object> prefab;
    bool beChild = false;  // true: the copy becomes a child of this component's object
    // True: the copy gets the position (or rotation) of this component's object; false: that of the template.
    bool positionFit = true, rotationFit = false;
    float life = 0;  // seconds until the copy is destroyed; 0: never
    Ref<ISendable> onSucceed, onFail;

    void Fields(FieldList& fields) override;
    Object* instantiated() const { return _instantiated.Get(); }  // returns the last copy
    virtual Object* create(Vec3 position, Quat rotation, Object* parent);

protected:
    void _execute() override;

private:
    Ref<Object> _instantiated;
};

// --- Places ---

// Moves the target to the object `posWorld`. If `posWorld` isn't set, moves the target to the object named
// `posWorldFind`. If there is no such object either, moves the target to `pos`, relative to its parent.
class RedevHVSActionPositionSet : public RedevHVSAction {
public:
    Ref<Object> target;
    Vec3 pos;
    Ref<Object> posWorld;
    std::string posWorldFind;
    Vec3 noise;  // largest random offset that is added to the position

    void Fields(FieldList& fields) override;

protected:
    void _execute() override;
};

// Moves `tra` by `add`. If this action has a delay, it moves `tra` again and again until the action is
// disabled.
class RedevHVSActionPositionAdd : public RedevHVSAction {
public:
    Ref<Object> tra;
    Vec3 add;
    Vec3 noise;

    void Fields(FieldList& fields) override;

protected:
    void _execute() override;
};

class RedevHVSActionLocalEulerAnglesSet : public RedevHVSAction {
public:
    Ref<Object> target;
    Vec3 angles;
    Vec3 noise;

    void Fields(FieldList& fields) override;

protected:
    void _execute() override;
};

class RedevHVSActionLookAt : public RedevHVSAction {
public:
    Ref<Object> self;
    Ref<Object> target;
    bool yOnly = false;  // only rotates about the vertical axis

    void Fields(FieldList& fields) override;

protected:
    void _execute() override;
};

class RedevHVSActionParent : public RedevHVSAction {
public:
    Ref<Object> target;
    Ref<Object> parentTo;
    // True: the target keeps its position in the world; false: it moves to the new parent's position.
    bool keepOffset = false;

    void Fields(FieldList& fields) override;

protected:
    void _execute() override;
};

// --- Animators ---

// Controls `animator`. If that is null, controls the Animator on the same object.
class RedevHVSActionAnimator : public RedevHVSAction {
public:
    Ref<Animator> animator;
    std::string parameterName = "speed";

    void Fields(FieldList& fields) override;
    void setup();

protected:
    void _execute() override;
    virtual void Act(Animator& /*found*/) {}
};

class RedevHVSActionAnimatorBool : public RedevHVSActionAnimator {
public:
    bool yes = true;

    void Fields(FieldList& fields) override;

protected:
    void Act(Animator& found) override;
};

class RedevHVSActionAnimatorFloat : public RedevHVSActionAnimator {
public:
    float value = 0;

    void Fields(FieldList& fields) override;

protected:
    void Act(Animator& found) override;
};

// Plays the animator's state that is named `parameterName`.
class RedevHVSActionAnimatorPlay : public RedevHVSActionAnimator {
protected:
    void Act(Animator& found) override;
};

class RedevHVSActionAnimatorCrossFade : public RedevHVSActionAnimator {
public:
    std::string stateName;
    // duration of the fade between the states, as a fraction of the current state's length
    float transitionDuration = 0.7f;

    void Fields(FieldList& fields) override;

protected:
    void Act(Animator& found) override;
};

// --- Effects, sounds and particles ---

class RedevHVSActionFxStart : public RedevHVSAction {
public:
    Ref<RedevFx> fx;

    void Fields(FieldList& fields) override;

protected:
    void _execute() override;
};

class RedevHVSActionFxIndexer : public RedevHVSAction {
public:
    Ref<RedevFxIndexer> indexer;
    int index = 0;

    void Fields(FieldList& fields) override;

protected:
    void _execute() override;
};

class RedevHVSActionAudioPlay : public RedevHVSAction {
public:
    Ref<SoundSource> audioSource;

    void Fields(FieldList& fields) override;

protected:
    void _execute() override;
};

// Plays one of the sounds on the target or on its children.
class RedevHVSActionAudioPlayRandom : public RedevHVSAction {
public:
    Ref<Object> target;

    void Fields(FieldList& fields) override;

protected:
    void _execute() override;
};

class RedevHVSActionParticlePlay : public RedevHVSAction {
public:
    Ref<Particles> particle;

    void Fields(FieldList& fields) override;

protected:
    void _execute() override;
};

class RedevHVSActionParticleStop : public RedevHVSAction {
public:
    Ref<Particles> particle;

    void Fields(FieldList& fields) override;

protected:
    void _execute() override;
};

class RedevHVSActionParticleEmitBurst : public RedevHVSAction {
public:
    Ref<Particles> particle;
    int number = 0;
    int noise = 0;  // largest random number that is added

    void Fields(FieldList& fields) override;

protected:
    void _execute() override;
};

// --- Bodies and creatures ---

class RedevHVSActionCreatureVelCopy : public RedevHVSAction {
public:
    Ref<RedevCreature> copyFrom;
    Ref<RedevCreature> copyTo;

    void Fields(FieldList& fields) override;

protected:
    void _execute() override;
};

// Pushes a body away from a point. The nearer the body is, the stronger is the push.
class RedevHVSActionRigidExplode : public RedevHVSAction {
public:
    Ref<Body> rigid;
    float force = 10;
    Ref<Object> point;

    void Fields(FieldList& fields) override;

protected:
    void _execute() override;
};

// Pushes away the body whose collider has triggered the condition `colliderSource` last.
class RedevHVSActionRigidPusher : public RedevHVSAction {
public:
    Ref<RedevHVSConditionCollider> colliderSource;
    Ref<Object> self;
    std::string collideTag;
    float force = 10;

    void Fields(FieldList& fields) override;

protected:
    void _execute() override;
};

// Searches once for colliders, ahead or all around. Triggers `onHit` if it has found something, and
// `onHitNot` if not.
class RedevHVSActionPhysicsCast : public RedevHVSAction {
public:
    Probe probe;
    int take = 0;  // how many of the found colliders are kept, the nearest first; 0: all
    Ref<ISendable> onHit, onHitNot;
    std::vector<std::function<void(RedevHVSActionPhysicsCast&, const std::vector<Ref<Collider>>&)>> eCast;

    void Fields(FieldList& fields) override;
    void update();
    bool isHit() const { return _isHit; }
    const std::vector<Ref<Collider>>& colliders() const {
        return _colliders;
    }  // if a ray hits nothing, the list has one entry, which is null
    const RayHit& hit() const { return _hit; }  // returns what the last ray has hit

protected:
    void _execute() override { update(); }

private:
    void FindColliders();

    bool _isHit = false;
    std::vector<Ref<Collider>> _colliders;
    RayHit _hit;
};

// Searches like RedevHVSActionPhysicsCast, then moves `locator` to the first object that was found.
class RedevHVSActionPhysicsCastLocator : public RedevHVSActionPhysicsCast {
public:
    Ref<Object> locator;

    void Fields(FieldList& fields) override;

protected:
    void _execute() override;
};

// --- Other scripts ---

class RedevHVSActionConditionSend : public RedevHVSAction {
public:
    Ref<ISendable> condition;

    void Fields(FieldList& fields) override;

protected:
    void _execute() override;
};

class RedevHVSActionRendererIsVisible : public RedevHVSAction {
public:
    Ref<host::Renderer> Renderer;
    Ref<ISendable> onTrue;
    Ref<ISendable> onFalse;

    void Fields(FieldList& fields) override;

protected:
    void _execute() override;
};

class RedevHVSActionSendMessage : public RedevHVSAction {
public:
    std::string findTarget;  // the name of the target, which is used if `target` isn't set
    Ref<Object> target;
    std::string methodName;

    void Fields(FieldList& fields) override;
    void find();

protected:
    void _execute() override;
};

// Triggers a condition after some time.
class RedevHVSActionWait : public RedevHVSAction {
public:
    // The condition is triggered after `Delay` seconds and a random time of up to `noise` seconds. This time
    // starts when the action runs, so after the action's own `delay`.
    float Delay = 1, noise = 0;
    bool cancelOnDisable = true;
    Ref<ISendable> onTimesUp;

    void Fields(FieldList& fields) override;
    void OnDisable() override;

protected:
    void _execute() override;

private:
    void timesup() { send(onTimesUp); }
};

// Triggers the condition `onWave` several times, and then the condition `onEnd`. Each condition starts a
// script of its own. Disabling this action stops it.
class RedevHVSActionRepeater : public RedevHVSAction {
public:
    // In seconds: the shortest time between two triggers, and the longest time that is added to it at random.
    float delayBetween = 1, noiseDelayBetween = 0;
    int length = 0;  // how many times the action triggers the condition; 0: without end
    Ref<ISendable> onWave, onEnd;

    void Fields(FieldList& fields) override;
    void OnDisable() override { CancelCalls(); }
    void start();

protected:
    void _execute() override { start(); }

private:
    void invoke();
    void wave();

    float _wavesLeft = 0;  // how many more times `onWave` will be triggered; infinite if `length` is 0
};

// --- The game as a whole ---

class RedevHVSActionTimeScale : public RedevHVSAction {
public:
    float value = 1;

    void Fields(FieldList& fields) override;

protected:
    void _execute() override;
};

class RedevHVSActionUrl : public RedevHVSAction {
public:
    std::string url;

    void Fields(FieldList& fields) override;

protected:
    void _execute() override;
};

class RedevHVSActionDebug : public RedevHVSAction {
public:
    std::string text;

    void Fields(FieldList& fields) override;

protected:
    void _execute() override;
};

class RedevHVSActionQuality : public RedevHVSAction {
public:
    int index = 0;

    void Fields(FieldList& fields) override;
    void setQuality(int level);

protected:
    void _execute() override { setQuality(index); }
};

}  // namespace redev
