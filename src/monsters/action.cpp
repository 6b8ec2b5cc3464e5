/*
 * Checks whether a monster's action may begin, switches groups of actions on or off, and turns a
 * monster to its target. TurnAround::Execute doesn't repeat the checks of CanExecute.
 */
#include "monsters/action.h"

#include "monsters/monster.h"
#include "monsters/monster_data2.h"
#include "monsters/targets.h"

namespace pellorin {

bool Action::CanExecute() {
    return Active() && IsDone() && counter <= 0 && Owner->CanAct() && !Owner->CeasingFire;
}

void Enable(std::span<const std::shared_ptr<Action>> actions) {
    for (const auto& action : actions) {
        action->SetActive(true);
    }
}

void Disable(std::span<const std::shared_ptr<Action>> actions) {
    for (const auto& action : actions) {
        action->SetActive(false);
    }
}

// --- Turning round ---

bool TurnAround::CanExecute() const {
    if (!monster->CanAct() || !monster->MonsterData.CanTurnArround()) {
        return false;
    }
    // With FaceToRight true and the monster at x = 5, a target at 3 or 5 gives true. With
    // FaceToRight false, only a target beyond 5 does.
    return FaceToRight == (TargetOf(*monster).x <= monster->WorldPosition().x);
}

void TurnAround::Execute() {
    if (AnimationClip) {
        Playable = monster->PlayOnce(AnimationClip);
    } else {
        monster->FaceToTarget(0);
    }
}

}  // namespace pellorin
