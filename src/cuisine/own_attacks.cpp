/*
 * Gives dishes attacks and reactions of their own. TriggerAttack turns colliders on the hero or on
 * the dish's equipment into attackers, and ExplodingHit launches an effect where a hit lands; both
 * take their damage from the dish's values for its level and register the attackers with the dish.
 * RangeScalar lets damage grow with another value, such as the main weapon's. The remaining
 * classes react to hits or show a part while the hero does something.
 */
#include "cuisine/own_attacks.h"

#include "bullets/bullet_attacker.h"
#include "combat/attack_data.h"
#include "combat/battle_manager.h"
#include "combat/defensive_fx.h"
#include "combat/trigger_attack.h"
#include "cuisine/event_conditions.h"
#include "cuisine/hero_effects.h"
#include "cuisine/lerp_sources.h"
#include "hero/hero_manager.h"
#include "host/scene/world.h"
#include "progress/user_status.h"

namespace pellorin {

float RangeScalar::GetValueBy(const Range& range, float) {
    // With a base of 10, a scalar of 0.5 and a source value of 40, the result is 10 + 0.5 * 40 =
    // 30. Without a source it is the base alone.
    return range.BaseValue + (range.By ? Scalar * range.By->GetLerping() : 0);
}

Range RangeScalar::Of(std::shared_ptr<const By> source, float scalar) {
    Range range;
    range.By = std::move(source);
    range.Reading = std::make_shared<RangeScalar>(scalar);
    return range;
}

Range RangeScalar::OfMainWeapon(float base, float scalar) {
    Range range = Of(std::make_shared<MainWeaponFirstAttack>(), scalar);
    range.BaseValue = base;
    return range;
}

void TriggerAttack::Equip(CuisineData& dish) {
    // Prevents a second set of attackers when the dish is equipped again. If no collider was
    // found, `_last` is still empty and the next call searches again.
    if (_last) {
        return;
    }
    std::vector<Collider*> shapes;
    // A path is searched in the hero's figure, so the hero must exist by then. Without a path, the
    // copies of the dish's equipment supply the colliders.
    if (!Path.empty()) {
        if (const Object* part = IHero::Instance->Figure()->Find(Path)) {
            part->CollectBelow(shapes, true);
        }
    } else {
        for (const EquippingAsset& part : dish.EquippingAssets) {
            if (part.Copy) {
                part.Copy->CollectBelow(shapes, true);
            }
        }
    }
    for (Collider* shape : shapes) {
        // Each collider gets its own attacker, but all use the same attack data. `_last` keeps
        // only the final one, which is enough to tell that the work is done.
        _last = quastel::Offensive::Create(*shape, true, AttackData2->Damage.AsInt());
        _last->Apply(AttackData2);
        dish.Add(*_last);
        if (AttackData2->RemoveBullets) {
            shape->Owner().GetOrAdd<BulletAttacker>().Damage = std::numeric_limits<int>::max();
        }
    }
}

void TriggerAttack::Update(float, CuisineData& dish) {
    if (Index != kOwn) {
        // Read anew in each Update, so that a change of the dish's level reaches the damage. With
        // `kOwn` the attack keeps its own value.
        AttackData2->Damage.BaseValue = dish.GetValueByLevel(Index);
    }
    if (ShareIndex != kOwn) {
        // The dish states a percentage: 150 becomes a scalar of 1.5. The cast throws if the damage
        // isn't read by a RangeScalar, so a ShareIndex needs a range such as those from
        // RangeScalar::Of.
        dynamic_cast<RangeScalar&>(*AttackData2->Damage.Reading).Scalar =
            dish.GetValueByLevel(ShareIndex) / 100;
    }
}

ExplodingHit::ExplodingHit(std::string path, std::shared_ptr<pellorin::AttackData2> attack) {
    _fx.Path = std::make_shared<RelativeToPrefab>(std::move(path));
    // Without an attack, the effect keeps the data that it already has.
    if (attack) {
        _fx.AttackData = std::move(attack);
    }
}

void ExplodingHit::Equip(CuisineData& dish) {
    if (!_fx.IsValid()) {
        _fx.Install(*dish.GetAsset(), true);
    }
}

void ExplodingHit::OkayCallback(const quastel::AttackFormulaBelt& belt, CuisineData& dish) {
    // Set before the launch, so that the explosion starts with the damage of the current level.
    _fx.AttackData->Damage = dish.GetValueByLevel(0);
    const auto item = _fx.Launch(belt.defensive->WolrdPosition());
    // The launch may yield nothing, or an effect without an attacker.
    if (item && item->Offensive) {
        item->Offensive->Cuisine = &dish;
        dish.Add(*item->Offensive);
    }
}

int AppendingFxWhenHit::RecommendingScore(CuisineData&) const {
    return UserStatus::Current().Stomach().PoisonCount() + IncreaseAttackingSpeed::Score();
}

void HitToShakeCamera::Hit(pellorin::AttackData2&, const quastel::AttackFormulaBelt&) {
    // In seconds. A hit freezes the hero for a moment, but only if the last hit was at least this long ago.
    constexpr double kHitStopCooldown = 1;
    quastel::BattleManager::Instance().CameraShake("Hit");
    const double now = Time().Now;
    const quastel::HeroManager* hero = quastel::HeroManager::Instance.Get();
    // The exchange stands first so that each hit is remembered, even without a hero. The pause is
    // measured from the last hit, not the last freeze: with hits at 10, 10.6 and 11.2 seconds, the
    // last two freeze nobody.
    if (now - std::exchange(_lastHit, now) >= kHitStopCooldown && hero && hero->DefensiveFx) {
        hero->DefensiveFx->HitStuck(quastel::DefensiveFx::kHitStop);
    }
}

void ThunderArrowHitConsume::OkayCallback(const quastel::AttackFormulaBelt& belt, CuisineData&) {
    if (belt.offensive->AttackData && belt.offensive->AttackData->IsArrow) {
        // The stack is static, so an arrow's hit empties it for all users of the condition.
        ThunderArrowRecipeCondition::Stack = 0;
    }
}

void ShownWhile::Update(float) {
    quastel::HeroManager* hero = quastel::HeroManager::Instance.Get();
    bool shows = hero && When == Moment::Dashing && hero->IsDashing();
    if (hero && When != Moment::Dashing) {
        for (const WeaponData2Base* weapon : UserStatus::Current().Weapons()) {
            // For Striking each weapon counts; for the other moment that gets here, only shields
            // do. The part is shown as soon as one of their melee attackers is active.
            const bool counts = weapon && (When == Moment::Striking || weapon->IsShield());
            shows = shows || (counts && std::ranges::any_of(weapon->OffensivesMelees, [](const auto& melee) {
                                  return melee && melee->Owner().IsActive();
                              }));
        }
    }
    Part->SetActive(shows);
}

}  // namespace pellorin
