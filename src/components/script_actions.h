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

// The actions of scripted objects: each does one thing when its turn comes (script_conditions.h tells how
// scripts run). One whose target is gone does nothing.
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

// Switches on one of several siblings, and the others off.
class RedevHVSActionFSMTransition : public RedevHVSAction {
public:
    Ref<Object> state;

    void Fields(FieldList& fields) override;

protected:
    void _execute() override;
};

// Does so with one of the target's children, chosen by chance.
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
    bool beChild = false;                          // of its object
    bool positionFit = true, rotationFit = false;  // as its object stands, else as the template does
    float life = 0;                                // seconds; 0 has no end
    Ref<ISendable> onSucceed, onFail;

    void Fields(FieldList& fields) override;
    Object* instantiated() const { return _instantiated.Get(); }  // the last one
    virtual Object* create(Vec3 position, Quat rotation, Object* parent);

protected:
    void _execute() override;

private:
    Ref<Object> _instantiated;
};

// --- Places ---

// Puts the target where `posWorld` is, or the object of that name; otherwise at a place within its parent.
class RedevHVSActionPositionSet : public RedevHVSAction {
public:
    Ref<Object> target;
    Vec3 pos;
    Ref<Object> posWorld;
    std::string posWorldFind;
    Vec3 noise;  // this much more by chance

    void Fields(FieldList& fields) override;

protected:
    void _execute() override;
};

// With a delay it moves the target again and again, until it is disabled.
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
    bool yOnly = false;  // turns without nodding

    void Fields(FieldList& fields) override;

protected:
    void _execute() override;
};

class RedevHVSActionParent : public RedevHVSAction {
public:
    Ref<Object> target;
    Ref<Object> parentTo;
    bool keepOffset = false;  // stays where it is

    void Fields(FieldList& fields) override;

protected:
    void _execute() override;
};

// --- Animators ---

// The animator on its own object unless one is set.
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

// Here the parameter's name is that of a state.
class RedevHVSActionAnimatorPlay : public RedevHVSActionAnimator {
protected:
    void Act(Animator& found) override;
};

class RedevHVSActionAnimatorCrossFade : public RedevHVSActionAnimator {
public:
    std::string stateName;
    float transitionDuration = 0.7f;  // of the length of the state that plays until then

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
    int noise = 0;  // this many more by chance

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

// The nearer the body is to the point, the stronger.
class RedevHVSActionRigidExplode : public RedevHVSAction {
public:
    Ref<Body> rigid;
    float force = 10;
    Ref<Object> point;

    void Fields(FieldList& fields) override;

protected:
    void _execute() override;
};

// Pushes the body of the thing that fired the condition.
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

// Looks ahead or around, once each time, and fires the condition for what it found.
class RedevHVSActionPhysicsCast : public RedevHVSAction {
public:
    Probe probe;
    int take = 0;  // only so many of the nearest; 0 takes all, in the order in which they were found
    Ref<ISendable> onHit, onHitNot;
    std::vector<std::function<void(RedevHVSActionPhysicsCast&, const std::vector<Ref<Collider>>&)>> eCast;

    void Fields(FieldList& fields) override;
    void update();
    bool isHit() const { return _isHit; }
    const std::vector<Ref<Collider>>& colliders() const {
        return _colliders;
    }  // a ray that misses lists none as one
    const RayHit& hit() const { return _hit; }  // the last ray's

protected:
    void _execute() override { update(); }

private:
    void Look();

    bool _isHit = false;
    std::vector<Ref<Collider>> _colliders;
    RayHit _hit;
};

// Does the same, then moves an object to the first thing that it saw.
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
    std::string findTarget;  // its name where none is set
    Ref<Object> target;
    std::string methodName;

    void Fields(FieldList& fields) override;
    void find();

protected:
    void _execute() override;
};

// Fires a condition after a while.
class RedevHVSActionWait : public RedevHVSAction {
public:
    float Delay = 1, noise = 0;  // seconds, and how many more by chance; `delay` comes on top
    bool cancelOnDisable = true;
    Ref<ISendable> onTimesUp;

    void Fields(FieldList& fields) override;
    void OnDisable() override;

protected:
    void _execute() override;

private:
    void timesup() { send(onTimesUp); }
};

// Fires a condition again and again until it is disabled, and another at the end.
class RedevHVSActionRepeater : public RedevHVSAction {
public:
    float delayBetween = 1, noiseDelayBetween = 0;  // seconds, and how many more by chance
    int length = 0;                                 // how often; 0 has no end
    Ref<ISendable> onWave, onEnd;

    void Fields(FieldList& fields) override;
    void OnDisable() override { CancelCalls(); }
    void start();

protected:
    void _execute() override { start(); }

private:
    void invoke();
    void wave();

    float _waveNow = 0;  // how often it will fire still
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
