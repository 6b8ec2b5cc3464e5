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

// The actions of scripted objects: each does one thing when its turn comes (script_conditions.h explains how
// scripts run). An action whose target is missing does nothing.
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

// Switches on the object `state`, and its siblings off.
class RedevHVSActionFSMTransition : public RedevHVSAction {
public:
    Ref<Object> state;

    void Fields(FieldList& fields) override;

protected:
    void _execute() override;
};

// Switches on one of the target's children, chosen at random, and the others off.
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
    bool beChild = false;  // true: the copy becomes a child of the component's own object
    // True: as the component's own object; false: as the template.
    bool positionFit = true, rotationFit = false;
    float life = 0;  // seconds until the copy is destroyed; 0: never
    Ref<ISendable> onSucceed, onFail;

    void Fields(FieldList& fields) override;
    Object* instantiated() const { return _instantiated.Get(); }  // the last copy
    virtual Object* create(Vec3 position, Quat rotation, Object* parent);

protected:
    void _execute() override;

private:
    Ref<Object> _instantiated;
};

// --- Places ---

// Moves the target to the object `posWorld` or, without one, to the object named `posWorldFind`. If both are
// missing, moves it to `pos` within its parent.
class RedevHVSActionPositionSet : public RedevHVSAction {
public:
    Ref<Object> target;
    Vec3 pos;
    Ref<Object> posWorld;
    std::string posWorldFind;
    Vec3 noise;  // maximum of a random addition

    void Fields(FieldList& fields) override;

protected:
    void _execute() override;
};

// Moves `tra` by `add`. If this action has a delay, it repeats the move until it is disabled.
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

// Controls `animator` or, if that is null, the Animator on the component's own object.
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

// Plays a state of the animator: `parameterName` is the state's name.
class RedevHVSActionAnimatorPlay : public RedevHVSActionAnimator {
protected:
    void Act(Animator& found) override;
};

class RedevHVSActionAnimatorCrossFade : public RedevHVSActionAnimator {
public:
    std::string stateName;
    float transitionDuration = 0.7f;  // seconds, as a fraction of the length of the state that plays now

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

// Plays one of the sounds on or below the target.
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
    int noise = 0;  // maximum of a random addition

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

// Pushes the body away from the point; the nearer it is, the harder.
class RedevHVSActionRigidExplode : public RedevHVSAction {
public:
    Ref<Body> rigid;
    float force = 10;
    Ref<Object> point;

    void Fields(FieldList& fields) override;

protected:
    void _execute() override;
};

// Pushes the body of the collider that triggered `colliderSource` last.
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

// Searches once, ahead or all around, and then triggers `onHit` or `onHitNot`.
class RedevHVSActionPhysicsCast : public RedevHVSAction {
public:
    Probe probe;
    int take = 0;  // keep only this many colliders, the nearest ones; 0: keep all
    Ref<ISendable> onHit, onHitNot;
    std::vector<std::function<void(RedevHVSActionPhysicsCast&, const std::vector<Ref<Collider>>&)>> eCast;

    void Fields(FieldList& fields) override;
    void update();
    bool isHit() const { return _isHit; }
    const std::vector<Ref<Collider>>& colliders() const {
        return _colliders;
    }  // after a ray without a hit, the list has one null entry
    const RayHit& hit() const { return _hit; }  // result of the last search by a ray

protected:
    void _execute() override { update(); }

private:
    void Look();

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
    std::string findTarget;  // the target's name, if `target` isn't set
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
    // Seconds, and the maximum of a random addition; the action's `delay` comes before them.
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

// Triggers a condition repeatedly until it is disabled, and another one at the end.
class RedevHVSActionRepeater : public RedevHVSAction {
public:
    float delayBetween = 1, noiseDelayBetween = 0;  // seconds, and the maximum of a random addition
    int length = 0;                                 // number of triggers; 0: no end
    Ref<ISendable> onWave, onEnd;

    void Fields(FieldList& fields) override;
    void OnDisable() override { CancelCalls(); }
    void start();

protected:
    void _execute() override { start(); }

private:
    void invoke();
    void wave();

    float _waveNow = 0;  // number of triggers that are left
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
