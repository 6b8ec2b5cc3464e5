/*
 * Runs two ways of mating, each timed by a Counter whose end, early or not, leads to End.
 * SexBehaviour only keeps the time and tells both partners about the start and the end, while Sex
 * itself hides, holds and later frees its own animal.
 */
#include "wildlife/mating.h"

#include "wildlife/creature_utility.h"

namespace redev::quastel {

// --- SexBehaviour ---

bool SexBehaviour::Pair(ISuitor& suitor, IMate& mate) {
    // Both are asked before either is told, so a refusal never leaves one partner courted alone.
    if (!suitor.Ready() || !mate.Ready()) {
        return false;
    }
    _me = suitor;
    _mate = mate;
    suitor.Court(mate);
    mate.BeCourted(suitor);
    Start(kSeconds);
    return true;
}

void SexBehaviour::Stop() {
    Counter::Stop();
    End();
}

void SexBehaviour::End() {
    // Both references stay set afterwards, so a later Stop calls End on the partners again, which
    // IPartner allows.
    if (_me && _mate) {
        _me->End(*_mate);
        _mate->End(*_me);
    }
}

// --- Sex ---

host::Collider* Sex::Collider() const {
    return Motor->MovingCollider.Get();
}

const quastel::Faction* Sex::Faction() const {
    return Motor->StepOfensive.Side;
}

void Sex::Court(const IHero* asking, Sex& mate, int refreshes) {
    if (!mate.Motor->Stomach.CanBreed(asking) || Motor->Dead || mate.Motor->Dead) {
        return;
    }
    BeCourted();
    mate.BeCourted();
    constexpr float kFullDigestionTime = 1000;  // seconds; longer than any food needs
    for (int i = 0; i < refreshes; ++i) {
        Motor->Stomach.Update(kFullDigestionTime);
    }
    // Must come after BeCourted, which ends the effect. Only the asking animal plays it.
    if (Effect) {
        Effect->Play();
    }
}

void Sex::BeCourted() {
    Start(SexBehaviour::kSeconds);
    Motor->HitStuck(SexBehaviour::kSeconds);
    Motor->MovingCollider->Owner().Layer = CreatureUtility::LayerRolling;
    Motor->DamageReciever->Owner().SetActive(false);
    Motor->SpriteRenderer->SetEnabled(false);
    Motor->Rigidbody->Simulated = true;
    if (EggGroup) {
        EggGroup->SetActive(false);
    }
    if (Effect) {
        Effect->End();
    }
}

void Sex::Stop() {
    Counter::Stop();
    End();
}

void Sex::End() {
    Motor->MovingCollider->Owner().Layer = CreatureUtility::LayerCreature;
    Motor->DamageReciever->Owner().SetActive(true);
    Motor->SpriteRenderer->SetEnabled(true);
    if (Effect) {
        Effect->End();
    }
    Motor->FreeStuck();
    Motor->JumpCount = 1;
}

}  // namespace redev::quastel
