/*
 * Carries out the single steps of a script, from switching, moving and copying objects to probing
 * for colliders and starting other scripts. RedevHVSAction::execute() decides when a step runs and
 * then calls `_execute`, which does the work; `Fields` lists the data and the methods that are
 * called by name. The wait, the repeater and a delayed position change go on after `_execute`
 * returns, through CallLater. Results leave through `send`, or stay in members such as
 * `_instantiated` and `_colliders`.
 */
#include "components/script_actions.h"

#include <limits>

#include "components/delayed_triggers.h"
#include "components/messages.h"
#include "components/placement.h"
#include "components/rigid_motion.h"
#include "framework/hierarchy.h"
#include "host/base/random.h"
#include "host/browser.h"
#include "host/drawing/screen.h"
#include "host/scene/world.h"

namespace redev {
namespace {

constexpr float kExplosionRadius = 10;  // units

}  // namespace

// --- Objects and components ---

void RedevHVSActionActivate::Fields(FieldList& fields) {
    RedevHVSAction::Fields(fields);
    fields.Add("on", on).Add("target", target);
}

void RedevHVSActionActivate::_execute() {
    if (target) {
        target->SetActive(on);
    }
}

void RedevHVSActionActivateOn::Fields(FieldList& fields) {
    RedevHVSAction::Fields(fields);
    fields.Add("_target", _target);
}

void RedevHVSActionActivateOn::_execute() {
    if (_target) {
        _target->SetActive(true);
    }
}

void RedevHVSActionActivateOff::Fields(FieldList& fields) {
    RedevHVSAction::Fields(fields);
    fields.Add("_target", _target);
}

void RedevHVSActionActivateOff::_execute() {
    if (_target) {
        _target->SetActive(false);
    }
}

void RedevHVSActionActivateToggle::Fields(FieldList& fields) {
    RedevHVSAction::Fields(fields);
    fields.Add("target", target);
}

void RedevHVSActionActivateToggle::_execute() {
    if (target) {
        target->SetActive(!target->ActiveSelf());
    }
}

void RedevHVSActionEnable::Fields(FieldList& fields) {
    RedevHVSAction::Fields(fields);
    fields.Add("on", on).Add("behaviour", behaviour);
}

void RedevHVSActionEnable::_execute() {
    if (behaviour) {
        behaviour->SetEnabled(on);
    }
}

void RedevHVSActionRendererEnable::Fields(FieldList& fields) {
    RedevHVSAction::Fields(fields);
    fields.Add("on", on).Add("rdr", rdr);
}

void RedevHVSActionRendererEnable::_execute() {
    if (rdr) {
        rdr->SetEnabled(on);
    }
}

void RedevHVSActionDestroy::Fields(FieldList& fields) {
    RedevHVSAction::Fields(fields);
    fields.Add("target", target);
}

void RedevHVSActionDestroy::_execute() {
    host::Destroy(target.Get());
}

void RedevHVSActionFSMTransition::Fields(FieldList& fields) {
    RedevHVSAction::Fields(fields);
    fields.Add("state", state);
}

void RedevHVSActionFSMTransition::_execute() {
    if (state) {
        IsolateInSiblings(*state);
    }
}

void RedevHVSActionRandomChild::Fields(FieldList& fields) {
    RedevHVSAction::Fields(fields);
    fields.Add("target", target);
}

void RedevHVSActionRandomChild::_execute() {
    if (target && !target->Children().empty()) {
        IsolateInSiblings(*chooseChild(&*target));
    }
}

void RedevHVSActionLayerSet::Fields(FieldList& fields) {
    RedevHVSAction::Fields(fields);
    fields.Add("target", target).Add("layer", layer);
}

void RedevHVSActionLayerSet::_execute() {
    if (target) {
        target->Layer = layer;
    }
}

void RedevHVSActionTagSet::Fields(FieldList& fields) {
    RedevHVSAction::Fields(fields);
    fields.Add("target", target).Add("tagName", tagName);
}

void RedevHVSActionTagSet::_execute() {
    if (target) {
        target->Tag = tagName;
    }
}

void RedevHVSActionInstantiate::Fields(FieldList& fields) {
    RedevHVSAction::Fields(fields);
    fields.Add("prefab", prefab).Add("beChild", beChild).Add("positionFit", positionFit);
    fields.Add("rotationFit", rotationFit)
        .Add("life", life)
        .Add("onSucceed", onSucceed)
        .Add("onFail", onFail);
}

void RedevHVSActionInstantiate::_execute() {
    // Forgets the last copy first. Otherwise a run without a template would find the old copy
    // below, send `onSucceed` and leave instantiated() pointing to it.
    _instantiated = nullptr;
    if (prefab) {
        const Object& place = positionFit ? Owner() : *prefab;
        const Object& turn = rotationFit ? Owner() : *prefab;
        _instantiated = create(place.Position(), turn.Rotation(), beChild ? &Owner() : nullptr);
    }
    send(_instantiated ? onSucceed : onFail);
}

// Needs `prefab` to be set, which `_execute` checks before the call. An override may return null,
// and `_execute` then sends `onFail`.
Object* RedevHVSActionInstantiate::create(Vec3 position, Quat rotation, Object* parent) {
    Object& made = CopyAt(*prefab, position, rotation, parent);
    if (life > 0) {
        host::Destroy(&made, life);
    }
    return &made;
}

// --- Places ---

void RedevHVSActionPositionSet::Fields(FieldList& fields) {
    RedevHVSAction::Fields(fields);
    fields.Add("target", target)
        .Add("pos", pos)
        .Add("posWorld", posWorld)
        .Add("posWorldFind", posWorldFind)
        .Add("noise", noise);
}

void RedevHVSActionPositionSet::_execute() {
    if (!target) {
        return;
    }
    // Keeps the object it finds, so later runs go there without a new search. A failed search
    // leaves `posWorld` empty, and the next run searches again.
    if (!posWorld && !posWorldFind.empty()) {
        posWorld = Find(posWorldFind);
    }
    if (posWorld) {
        // One random number scales all three axes, so the offset lies on the line along `noise`:
        // with a noise of (2, 0, 4) and a random number of 0.5 it is (1, 0, 2).
        target->SetPosition(posWorld->Position() + noise * RandomValue());
    } else {
        target->SetLocalPosition(pos + noise * RandomValue());
    }
}

void RedevHVSActionPositionAdd::Fields(FieldList& fields) {
    RedevHVSAction::Fields(fields);
    fields.Add("tra", tra).Add("add", add).Add("noise", noise);
}

void RedevHVSActionPositionAdd::_execute() {
    // Schedules the next move, but only while the action is enabled, which is how disabling ends
    // the loop. Without the check for a delay, execute() would call `_execute` at once and the two
    // would recurse without end.
    if (delay > 0) {
        execute();
    }
    if (tra) {
        float x = RandomValue(), y = RandomValue(), z = RandomValue();
        tra->SetPosition(tra->Position() + add + noise * Vec3{x, y, z});
    }
}

void RedevHVSActionLocalEulerAnglesSet::Fields(FieldList& fields) {
    RedevHVSAction::Fields(fields);
    fields.Add("target", target).Add("angles", angles).Add("noise", noise);
}

void RedevHVSActionLocalEulerAnglesSet::_execute() {
    if (target) {
        target->SetLocalAngles(angles + noise * RandomValue());
    }
}

void RedevHVSActionLookAt::Fields(FieldList& fields) {
    RedevHVSAction::Fields(fields);
    fields.Add("self", self).Add("target", target).Add("yOnly", yOnly);
}

void RedevHVSActionLookAt::_execute() {
    if (target && self) {
        Vec3 point = target->Position();
        // With `yOnly`, the point is brought to the height of `self`, so the view stays level:
        // from a height of 1, a target at (4, 3, 5) counts as (4, 1, 5).
        LookAt(*self, yOnly ? Vec3{point.x, self->Position().y, point.z} : point);
    }
}

void RedevHVSActionParent::Fields(FieldList& fields) {
    RedevHVSAction::Fields(fields);
    fields.Add("target", target).Add("parentTo", parentTo).Add("keepOffset", keepOffset);
}

void RedevHVSActionParent::_execute() {
    if (!target) {
        return;
    }
    target->SetParent(parentTo.Get());
    // The order matters: local position and angles count from the parent, so the zeros put the
    // target on the new parent only if they are set after SetParent.
    if (!keepOffset) {
        target->SetLocalPosition({});
        target->SetLocalAngles({});
    }
}

// --- Animators ---

void RedevHVSActionAnimator::Fields(FieldList& fields) {
    RedevHVSAction::Fields(fields);
    fields.Add("animator", animator).Add("parameterName", parameterName);
}

void RedevHVSActionAnimator::setup() {
    if (!animator) {
        animator = Owner().Get<Animator>();
    }
}

// The frame that the animator actions share. Subclasses override `Act` rather than this method,
// and can rely on getting an animator that exists; if setup() finds none, `Act` isn't called.
void RedevHVSActionAnimator::_execute() {
    setup();
    if (animator) {
        Act(*animator);
    }
}

void RedevHVSActionAnimatorBool::Fields(FieldList& fields) {
    RedevHVSActionAnimator::Fields(fields);
    fields.Add("yes", yes);
}

void RedevHVSActionAnimatorBool::Act(Animator& found) {
    found.SetBool(parameterName, yes);
}

void RedevHVSActionAnimatorFloat::Fields(FieldList& fields) {
    RedevHVSActionAnimator::Fields(fields);
    fields.Add("value", value);
}

void RedevHVSActionAnimatorFloat::Act(Animator& found) {
    found.SetFloat(parameterName, value);
}

void RedevHVSActionAnimatorPlay::Act(Animator& found) {
    found.Play(parameterName);
}

void RedevHVSActionAnimatorCrossFade::Fields(FieldList& fields) {
    RedevHVSActionAnimator::Fields(fields);
    fields.Add("stateName", stateName).Add("transitionDuration", transitionDuration);
}

void RedevHVSActionAnimatorCrossFade::Act(Animator& found) {
    // Turns the fraction into seconds: 0.7 of a state of 2 seconds gives a fade of 1.4 seconds.
    // The inherited `parameterName` plays no part here.
    found.CrossFade(stateName, transitionDuration * found.StateSeconds());
}

// --- Effects, sounds and particles ---

void RedevHVSActionFxStart::Fields(FieldList& fields) {
    RedevHVSAction::Fields(fields);
    fields.Add("fx", fx);
}

void RedevHVSActionFxStart::_execute() {
    if (fx) {
        fx->start();
    }
}

void RedevHVSActionFxIndexer::Fields(FieldList& fields) {
    RedevHVSAction::Fields(fields);
    fields.Add("indexer", indexer).Add("index", index);
}

void RedevHVSActionFxIndexer::_execute() {
    if (indexer) {
        indexer->index = index;
    }
}

void RedevHVSActionAudioPlay::Fields(FieldList& fields) {
    RedevHVSAction::Fields(fields);
    fields.Add("audioSource", audioSource);
}

void RedevHVSActionAudioPlay::_execute() {
    if (audioSource) {
        audioSource->Play();
    }
}

void RedevHVSActionAudioPlayRandom::Fields(FieldList& fields) {
    RedevHVSAction::Fields(fields);
    fields.Add("target", target);
}

void RedevHVSActionAudioPlayRandom::_execute() {
    std::vector<SoundSource*> sounds;
    if (target) {
        target->CollectBelow(sounds);
    }
    if (!sounds.empty()) {
        sounds[static_cast<size_t>(RandomRange(0, static_cast<int>(sounds.size())))]->Play();
    }
}

void RedevHVSActionParticlePlay::Fields(FieldList& fields) {
    RedevHVSAction::Fields(fields);
    fields.Add("particle", particle);
}

void RedevHVSActionParticlePlay::_execute() {
    if (particle) {
        particle->Play();
    }
}

void RedevHVSActionParticleStop::Fields(FieldList& fields) {
    RedevHVSAction::Fields(fields);
    fields.Add("particle", particle);
}

void RedevHVSActionParticleStop::_execute() {
    if (particle) {
        particle->Stop();
    }
}

void RedevHVSActionParticleEmitBurst::Fields(FieldList& fields) {
    RedevHVSAction::Fields(fields);
    fields.Add("particle", particle).Add("number", number).Add("noise", noise);
}

void RedevHVSActionParticleEmitBurst::_execute() {
    if (particle) {
        // The cast drops the fraction: with a number of 10, a noise of 5 and a random number of
        // 0.5, 2.5 becomes 2 and 12 particles are emitted.
        particle->Emit(number + static_cast<int>(RandomValue() * static_cast<float>(noise)));
    }
}

// --- Bodies and creatures ---

void RedevHVSActionCreatureVelCopy::Fields(FieldList& fields) {
    RedevHVSAction::Fields(fields);
    fields.Add("copyFrom", copyFrom).Add("copyTo", copyTo);
}

void RedevHVSActionCreatureVelCopy::_execute() {
    if (copyFrom && copyTo) {
        copyTo->vecForce = copyFrom->vecForce;
    }
}

void RedevHVSActionRigidExplode::Fields(FieldList& fields) {
    RedevHVSAction::Fields(fields);
    fields.Add("rigid", rigid).Add("force", force).Add("point", point);
}

void RedevHVSActionRigidExplode::_execute() {
    if (!rigid || !point) {
        return;
    }
    // Only x and y count, so a difference in depth neither weakens nor turns the push.
    Vec2 away = (rigid->Owner().Position() - point->Position()).XY();
    // The force falls evenly with the distance: with a force of 10, a body 2.5 units away gets 10
    // * (1 - 0.25) = 7.5. Clamp01 keeps the factor from going below 0, which would pull distant
    // bodies towards the point.
    rigid->AddForce(away.Normalized() * (force * (1 - Clamp01(away.Length() / kExplosionRadius))));
}

void RedevHVSActionRigidPusher::Fields(FieldList& fields) {
    RedevHVSAction::Fields(fields);
    fields.Add("colliderSource", colliderSource)
        .Add("self", self)
        .Add("collideTag", collideTag)
        .Add("force", force);
}

void RedevHVSActionRigidPusher::_execute() {
    // The condition stores the collider before it starts its script, so an action in that script
    // finds the one that has just touched. Without a collider, nothing is pushed.
    Collider* touched = colliderSource ? colliderSource->col() : nullptr;
    if (touched && self) {
        PushAway(*touched, collideTag, self->Position(), force);
    }
}

void RedevHVSActionPhysicsCast::Fields(FieldList& fields) {
    RedevHVSAction::Fields(fields);
    fields.Add("probe", probe).Add("take", take).Add("onHit", onHit).Add("onHitNot", onHitNot);
}

// A distance without a radius casts a ray, which gives exactly one entry; other probes collect a
// list. Only the ray writes `_hit`, so after another kind of probe hit() still returns the result
// of the last ray.
void RedevHVSActionPhysicsCast::FindColliders() {
    _colliders.clear();
    if (probe.distance != 0 && probe.radius == 0) {
        _hit = probe.First(Owner());
        // This entry is null if the ray has missed, so `_isHit` comes from the ray's result and
        // not from the size of the list.
        _colliders.push_back(_hit.Hit);
        _isHit = static_cast<bool>(_hit);
        return;
    }
    probe.Collect(Owner(), _colliders);
    _isHit = !_colliders.empty();
    if (probe.distance != 0) {
        SortByDistance(_colliders, Owner().Position());
    }
}

void RedevHVSActionPhysicsCast::update() {
    FindColliders();
    // With a `take` of 2, finds at distances 5, 1 and 3 leave those at 1 and 3. Null entries go
    // first, so a missed ray ends with an empty list. `std::min` is needed because `resize` would
    // fill up a shorter list with null entries.
    if (take != 0) {
        std::erase_if(_colliders, [](const Ref<Collider>& collider) { return !collider; });
        SortByDistance(_colliders, Owner().Position());
        _colliders.resize(std::min(_colliders.size(), static_cast<size_t>(take)));
    }
    for (const auto& told : eCast) {
        told(*this, _colliders);
    }
    send(_isHit ? onHit : onHitNot);
}

void RedevHVSActionPhysicsCastLocator::Fields(FieldList& fields) {
    RedevHVSActionPhysicsCast::Fields(fields);
    fields.Add("locator", locator);
}

// Replaces the inherited `_execute`, so it has to call update() itself. The locator moves last, so
// whatever the listeners and conditions do at once still sees it at its old place.
void RedevHVSActionPhysicsCastLocator::_execute() {
    update();
    // The first entry is null after a missed ray with a `take` of 0. The locator goes to the
    // position of the object found, not to the point where the ray met it.
    if (locator && !colliders().empty() && colliders().front()) {
        locator->SetPosition(colliders().front()->Owner().Position());
    }
}

// --- Other scripts ---

void RedevHVSActionConditionSend::Fields(FieldList& fields) {
    RedevHVSAction::Fields(fields);
    fields.Add("condition", condition);
}

void RedevHVSActionConditionSend::_execute() {
    if (condition) {
        condition->send();
    } else {
        LogError("!condition", Owner().Path());
    }
}

void RedevHVSActionRendererIsVisible::Fields(FieldList& fields) {
    RedevHVSAction::Fields(fields);
    fields.Add("Renderer", Renderer).Add("onTrue", onTrue).Add("onFalse", onFalse);
}

void RedevHVSActionRendererIsVisible::_execute() {
    if (Renderer) {
        send(Renderer->IsVisible() ? onTrue : onFalse);
    }
}

void RedevHVSActionSendMessage::Fields(FieldList& fields) {
    RedevHVSAction::Fields(fields);
    fields.Add("findTarget", findTarget).Add("target", target).Add("methodName", methodName);
}

// A target found by name is kept for later runs. A missing target is passed over silently, while
// an inactive one leaves a warning in the log.
void RedevHVSActionSendMessage::_execute() {
    if (!target) {
        find();
    }
    if (target && target->IsActive()) {
        SendTo(*target, methodName);
    } else if (target) {
        LogWarning("Target is deactive", Owner().Path());
    }
}

void RedevHVSActionSendMessage::find() {
    target = Find(findTarget);
}

void RedevHVSActionWait::Fields(FieldList& fields) {
    RedevHVSAction::Fields(fields);
    fields.Add("Delay", Delay).Add("noise", noise).Add("cancelOnDisable", cancelOnDisable);
    fields.Add("onTimesUp", onTimesUp).Method("timesup", &RedevHVSActionWait::timesup);
}

void RedevHVSActionWait::_execute() {
    // OnDisable can't cancel a wait that begins after it has run, so with `cancelOnDisable` a
    // disabled action starts none. Without it, the wait begins in either case.
    if (Enabled() || !cancelOnDisable) {
        CallLater("timesup", Delay + RandomValue() * noise);
    }
}

void RedevHVSActionWait::OnDisable() {
    if (cancelOnDisable) {
        CancelCalls();
    }
}

void RedevHVSActionRepeater::Fields(FieldList& fields) {
    RedevHVSAction::Fields(fields);
    fields.Add("delayBetween", delayBetween)
        .Add("noiseDelayBetween", noiseDelayBetween)
        .Add("length", length);
    fields.Add("onWave", onWave).Add("onEnd", onEnd);
    fields.Method("start", &RedevHVSActionRepeater::start).Method("wave", &RedevHVSActionRepeater::wave);
}

// CancelCalls drops a wave still pending from an earlier start; otherwise two chains would share
// one counter. The first wave comes after a wait, not at once. Infinity minus 1 is still infinity,
// so a `length` of 0 never reaches the end.
void RedevHVSActionRepeater::start() {
    CancelCalls();
    _wavesLeft = length == 0 ? std::numeric_limits<float>::infinity() : static_cast<float>(length);
    invoke();
}

void RedevHVSActionRepeater::invoke() {
    CallLater("wave", delayBetween + RandomValue() * noiseDelayBetween);
}

// With a `length` of 3, the counter goes 3, 2, 1, 0: two waves schedule the next one, and the
// third sends `onEnd` straight after `onWave`, without a further wait.
void RedevHVSActionRepeater::wave() {
    send(onWave);
    _wavesLeft -= 1;
    if (_wavesLeft > 0) {
        invoke();
    } else {
        send(onEnd);
    }
}

// --- The game as a whole ---

void RedevHVSActionTimeScale::Fields(FieldList& fields) {
    RedevHVSAction::Fields(fields);
    fields.Add("value", value);
}

void RedevHVSActionTimeScale::_execute() {
    SetTimeScale(value, RedevTimeScale::Holder);
}

void RedevHVSActionUrl::Fields(FieldList& fields) {
    RedevHVSAction::Fields(fields);
    fields.Add("url", url);
}

void RedevHVSActionUrl::_execute() {
    OpenInBrowser(url);
}

void RedevHVSActionDebug::Fields(FieldList& fields) {
    RedevHVSAction::Fields(fields);
    fields.Add("text", text);
}

void RedevHVSActionDebug::_execute() {
    LogMessage("RedevHVSActionDebug : " + text, Owner().Path());
}

void RedevHVSActionQuality::Fields(FieldList& fields) {
    RedevHVSAction::Fields(fields);
    fields.Add("index", index).Method("setQuality", &RedevHVSActionQuality::setQuality);
}

// Uses the level that it is given and leaves `index` as it is; `index` counts only when the action
// itself runs.
void RedevHVSActionQuality::setQuality(int level) {
    SetQuality(level);
}

}  // namespace redev
