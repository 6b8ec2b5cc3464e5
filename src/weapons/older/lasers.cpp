/*
 * Moves the ends of the hero's laser beams to his aim point in each frame. A single beam ends
 * exactly there, while a group of beams circles around it and is shown or hidden through its
 * animators. `ArraySetup` must collect these animators before the switch has an effect. Hits come
 * back through `HitCallback`, which wears down the sub weapon.
 */
#include "weapons/older/lasers.h"

#include <cmath>
#include <numbers>

#include "hero/hero_manager.h"
#include "hero/keys.h"
#include "progress/game_manager.h"

namespace redev::quastel::arms {

void HeroLaser::Update(float) {
    if (const HeroManager* hero = HeroManager::Instance.Get()) {
        LaserController->End->SetPosition(hero->AimPoint->Position());
    }
}

void HeroLaserTrinity::Fields(FieldList& fields) {
    fields.Add("LaserController", LaserController).Add("Active", Active);
}

void HeroLaserTrinity::ArraySetup() {
    std::vector<redev::Animator*> found;
    Owner().CollectBelow(found, true);
    for (const Ref<quastel::LaserController>& beam : LaserController) {
        // Includes the animators of the beams. These are children of the hero, not of this object.
        beam->Owner().CollectBelow(found, true);
    }
    // A beam that is also below this object is found twice, so duplicates are skipped. This also
    // allows calling the method again.
    for (redev::Animator* animator : found) {
        AddDistinclty(_Animators, Ref(*animator));
    }
}

void HeroLaserTrinity::Update(float dt) {
    constexpr float kMinRadius = 0.2f, kRadiusRange = 0.4f;  // radius of the circle of beams, in units
    constexpr float kTurnSpeed = 5;                          // radians per second
    const HeroManager* hero = HeroManager::Instance.Get();
    if (!hero) {
        return;
    }
    Active ^= keys::Down(InputName::SubAttack);
    _Time += dt;
    // The sine moves the radius between 0.2 and 0.6. At time 0, it is 0.2 + 0.4 * 0.5 = 0.4.
    const float radius = kMinRadius + kRadiusRange * Clamp01(0.5f + 0.5f * std::sin(_Time));
    const Vec2 aim = hero->AimPoint->Position().XY();
    for (size_t i = 0; i < LaserController.size(); ++i) {
        // Spreads the beams evenly: three beams are a third of a circle apart. At 5 radians per
        // second, a full turn takes about 1.26 seconds. The ends also move while the beams are
        // off, so they are in place when switched on.
        const float angle = 2 * std::numbers::pi_v<float> * static_cast<float>(i) /
                                static_cast<float>(LaserController.size()) +
                            kTurnSpeed * _Time;
        const Vec2 offset = Vec2{std::cos(angle), std::sin(angle)} * radius;
        LaserController[i]->End->SetPosition(aim + offset);
    }
    for (const Ref<redev::Animator>& animator : _Animators) {
        animator->SetBool(Parameter_Active, Active);
    }
}

void HeroLaserTrinity::HitCallback(const AttackResult&) {
    HeroManager* hero = HeroManager::Instance.Get();
    if (auto* checker = hero ? hero->Owner().Get<WeaponDurationChecker>() : nullptr) {
        // The wear goes to the sub weapon that is selected at the time of the hit, as this object
        // keeps no reference to its own entry.
        checker->WeaponBreak(QSManager::Instance->UserData.SubWeapons().Current(), 1);
    }
}

}  // namespace redev::quastel::arms
