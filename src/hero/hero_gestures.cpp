#include "hero/hero_gestures.h"

#include <algorithm>

#include "combat/battle_manager.h"
#include "hero/hero_manager.h"

namespace redev::quastel {
namespace {

// in units per second; a slower fall is only a step down, not a landing
constexpr float kLandingVelocity = -1.5f;
constexpr float kMinRiseSpeed = 0.2f;

}  // namespace

void HeroGestures::Fields(FieldList& fields) {
    fields.Add("Gestures", Gestures).Add("Puffs", Puffs);
    fields.Add("GivesWay", GivesWay).Add("Rises", Rises).Add("Swims", Swims).Add("Clings", Clings);
    fields.Add("Braces", Braces).Add("Away", Away);
}

void HeroGestures::Update(float) {
    const HeroManager* hero = HeroManager::Instance.Get();
    if (!hero || !hero->HeroAnimationGraph) {
        return;
    }
    const bool grounded = HeroManager::IsGrounded();
    const float speed = hero->Velocity().y;
    // The ground stops the hero one frame before `IsGrounded` is true. So the speed of the fall is the higher
    // one of the last two frames.
    if (grounded && !_lastGrounded && std::min(_fall, _fallBefore) < kLandingVelocity) {
        Gestures->Play(*GivesWay);
        Puffs->Play();
    }
    _lastGrounded = grounded;
    _fallBefore = std::exchange(_fall, speed);

    Gestures->KeepPlaying(PoseFor(*hero));
}

const host::Clip* HeroGestures::PoseFor(const HeroManager& hero) const {
    const auto& graph = *hero.HeroAnimationGraph;
    if (BattleManager::Telporting) {
        return Away;
    }
    if (hero.Dead) {
        return nullptr;
    }
    if (HeroManager::IsGrounded()) {
        const bool stands = graph.IsActive(graph.HeroAnimations.Idle, 0);
        return stands && hero.Surroundings.InSandstorm() ? Braces : nullptr;
    }
    if (hero.InWater()) {
        return Swims;
    }
    if (!graph.IsActive(graph.HeroAnimations.Fall, 0)) {
        return nullptr;
    }
    if (hero.Velocity().y > kMinRiseSpeed) {
        return Rises;
    }
    return hero.IsWallClimbing && hero.FacesRight() == hero.WallInRight ? Clings : nullptr;
}

}  // namespace redev::quastel
