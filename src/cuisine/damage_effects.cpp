/*
 * Calculates how the hero's dishes change the damage of a hit. Damage is passed by value through a
 * chain: each function takes the result of the one before it and returns it changed or as it was.
 * Classes based on Effect test the dish's conditions in the three-argument Calculate and do their
 * work in Execute, while several four-argument versions change the damage without testing these
 * conditions. ApplyDishes is a second route, for dishes that act at a fixed step of the hit. Some
 * effects also keep state between hits, such as the timer that clears stacks and the shared
 * counter for double hits.
 */
#include "cuisine/damage_effects.h"

#include "combat/attack_data.h"
#include "cuisine/ability_dishes.h"
#include "cuisine/event_conditions.h"
#include "cuisine/hurt_effects.h"
#include "cuisine/shot_effects.h"
#include "engine/extension.h"
#include "progress/user_status.h"
#include "weapons/attack_data2.h"

namespace pellorin {
namespace {

using quastel::DamageTypes;

constexpr int kMaxHitEffects = 5;  // greatest number of effects of one kind that can play at the same time
// seconds after the last hit with additional damage until the dish loses its stacks
constexpr float kChargeUseTime = 0.2f;
// Seconds that must pass after a double hit, so that the next double hit can be a stronger one.
constexpr float kImprovementDelay = 2;

// The percentage is added on top of the full damage: 25 gives a factor of 1.25, and 0 changes
// nothing.
DamageTypes Raised(const DamageTypes& damage, float percent) {
    return damage * (1 + percent / 100);
}

DamageTypes Sharper(DamageTypes damage, float more) {
    damage.Sharpness += more;
    return damage;
}

int CountOfQuickBlows() {
    const Stomach2& stomach = UserStatus::Current().Stomach();
    return stomach.GetCount<IIncreaseAttackingSpeed>() + stomach.GetCount<AddDamage>();
}

// An attack without AttackData counts as not magic.
bool IsMagicAttack(const quastel::Offensive& offensive) {
    return offensive.AttackData && offensive.AttackData->IsMagicAttack();
}

}  // namespace

void DishHitFx::Launch(const CuisineData& dish, const quastel::Defensive& target) {
    // The effect is created at the first hit and again when it is no longer valid. While the
    // template isn't loaded, TryCreate gets null; if it returns null, nothing is shown and the
    // next hit tries again.
    if (!_fx || !_fx->IsValid()) {
        Object* asset = dish.GetAsset();
        _fx = Fx::TryCreate(asset ? FindOrDefault(asset, _path, nullptr) : nullptr, kMaxHitEffects);
    }
    if (_fx) {
        _fx->Launch(target.WolrdPosition());
    }
}

DamageTypes Effect::Calculate(DamageTypes damage, quastel::Offensive& offensive,
                              quastel::Defensive& defensive) {
    // Cuisine must be tested first, because it is null until Equip has been called.
    const bool counts = Cuisine && Cuisine->ConditionOkay(DishHit{damage, offensive, defensive});
    return counts ? Execute(damage, defensive, *Cuisine) : damage;
}

// --- On every hit ---

DamageTypes ApplyDishes(HitStep step, DamageTypes damage, quastel::Offensive& offensive,
                        quastel::Defensive& defensive) {
    // Rows with the same step run in the order of this table, so ScaleByAbilities changes the
    // damage before RelievePain sees it.
    static constexpr struct {
        HitStep Step;
        DamageTypes (*Calculate)(DamageTypes, quastel::Offensive&, quastel::Defensive&);
    } kNodes[] = {
        {HitStep::Bare, AddAbilityDamage},   {HitStep::BeforeNodes, ScaleByAbilities},
        {HitStep::BeforeNodes, RelievePain}, {HitStep::AfterNodes, WeakenSplitBullets},
        {HitStep::Last, SaveLastLife},
    };
    for (const auto& node : kNodes) {
        damage = node.Step == step ? node.Calculate(damage, offensive, defensive) : damage;
    }
    return damage;
}

// --- Effects that add damage ---

DamageTypes AddDamage::Execute(DamageTypes damage, quastel::Defensive& defensive, CuisineData& dish) {
    // Each hit starts the full time again, so the stacks last as long as the hits follow each
    // other quickly enough.
    _cooldown = kChargeUseTime;
    HitFx.Launch(dish, defensive);
    // The fraction is cut off, so 7.9 adds 7. ColoredValues cuts it off in the same way, which
    // keeps the description equal to the real bonus.
    return Sharper(damage, std::trunc(dish.GetValueByLevel(Index)));
}

DamageTypes AddDamage::Calculate(DamageTypes damage, quastel::Offensive&, quastel::Defensive& defensive,
                                 CuisineData& dish) {
    return Execute(damage, defensive, dish);
}

void AddDamage::Update(float dt, CuisineData& dish) {
    // The first test makes this happen once per countdown; without it, the stacks would be cleared
    // in every frame. With frames of 0.06 seconds, the fourth update after the hit clears them.
    if (_cooldown > 0 && (_cooldown -= dt) <= 0) {
        dish.Stacks = 0;
    }
}

int AddDamage::RecommendingScore(CuisineData&) const {
    return CountOfQuickBlows();
}

std::string AddDamage::DescriptionTemplate() const {
    return Translate("增加{0}點（隨已學習之食譜數量成長）傷害，");
}

std::vector<DescribedValue> AddDamage::ColoredValues() const {
    return {Cuisine ? static_cast<int>(Cuisine->GetValueByLevel(Index)) : 0};
}

DamageTypes Add::Calculate(DamageTypes damage, quastel::Offensive&, quastel::Defensive& defensive,
                           CuisineData& dish) {
    _hitFx.Launch(dish, defensive);
    // Unlike AddDamage, this keeps the fraction and starts no timer for the stacks.
    return Sharper(damage, dish.GetValueByLevel(0));
}

int Add::RecommendingScore(CuisineData&) const {
    return CountOfQuickBlows();
}

// --- Effects that multiply damage ---

float IncreaseDamage::Percent(CuisineData& dish) const {
    return dish.GetValueByLevel(0);
}

DamageTypes IncreaseDamage::Execute(DamageTypes damage, quastel::Defensive& defensive, CuisineData& dish) {
    HitFx.Launch(dish, defensive);
    // Percent is virtual, so a derived class can replace the percentage and keep the rest of this
    // method.
    return Raised(damage, Percent(dish));
}

int IncreaseDamage::RecommendingScore(CuisineData&) const {
    return UserStatus::Current().Stomach().GetCount<AddDamage>();
}

std::string IncreaseDamage::DescriptionTemplate() const {
    return Translate("隨{2}變化，增加{0}-{1}%傷害");
}

DamageTypes IncreaseDamageToSpear::Calculate(DamageTypes damage, quastel::Offensive& offensive,
                                             quastel::Defensive& defensive) {
    const bool isSpear = (offensive.AttackData && offensive.AttackData->IsSpear) ||
                         (offensive.AttackData2 && offensive.AttackData2->IsSpear);
    // Goes through the base class, so a spear hit must still meet the dish's conditions.
    return isSpear ? IncreaseDamage::Calculate(damage, offensive, defensive) : damage;
}

DamageTypes AddMagicDamage::Calculate(DamageTypes damage, quastel::Offensive& offensive, quastel::Defensive&,
                                      CuisineData& dish) {
    return IsMagicAttack(offensive) ? Raised(damage, dish.GetValueByLevel(0)) : damage;
}

DamageTypes CapitalistEffect::Calculate(DamageTypes damage, quastel::Offensive& offensive,
                                        quastel::Defensive& defensive, CuisineData& dish) {
    if (!IsMagicAttack(offensive)) {
        // Returns before the launch, so other attacks don't show the effect either.
        return damage;
    }
    _hitFx.Launch(dish, defensive);
    return Raised(damage, dish.GetValueByLevel(0));
}

DamageTypes IncreaseDamageByStacks::Calculate(DamageTypes damage, quastel::Offensive&, quastel::Defensive&) {
    // The stacks add up and don't compound: 10 percent with 3 stacks gives a factor of 1.3, not
    // 1.331. With 0 stacks the damage stays the same.
    return _dish ? Raised(damage, static_cast<float>(Percent * _dish->Stacks)) : damage;
}

DamageTypes DoubleWeaponOffensive::Calculate(DamageTypes damage, quastel::Offensive& offensive,
                                             quastel::Defensive&, CuisineData& dish) {
    // A hit without a weapon is left unchanged.
    const bool isOffHand = offensive.Weapon && !offensive.Weapon->MainHand();
    return isOffHand ? Raised(damage, dish.GetValueByLevel(0)) : damage;
}

DamageTypes IncreaseDamageIfTargetStunning::Calculate(DamageTypes damage, quastel::Offensive&,
                                                      quastel::Defensive& defensive) {
    return defensive.StunDuration > 0 ? Raised(damage, static_cast<float>(Percent)) : damage;
}

DamageTypes DoubleHitEffect::Calculate(DamageTypes damage, quastel::Offensive& offensive,
                                       quastel::Defensive& defensive, CuisineData& dish) {
    if (!DoubleHitCondition::Instance->HitOkay(DishHit{damage, offensive, defensive}, dish)) {
        return damage;
    }
    _hitFx.Launch(dish, defensive);
    float percent = dish.GetValueByLevel(0);
    // Null if the dish isn't found in the stomach or isn't a CuisineData; the double hit then
    // keeps its normal percentage.
    auto* improved =
        dynamic_cast<CuisineData*>(UserStatus::Current().Stomach().Find("DoubleHitImprovedRecipe"));
    if (improved && DoubleHitCondition::ImprovedCounter <= 0) {
        // Raises the percentage, not the damage itself: 50 with an improvement of 100 becomes 100,
        // so the hit does double damage instead of 1.5 times.
        percent = percent * (1 + improved->GetValueByLevel(0) / 100);
        _improvedFx.Launch(*improved, defensive);
    }
    // Must come after the test above, which would otherwise always fail. Normal double hits
    // restart the delay too, so a quick series of them holds back the improved one.
    DoubleHitCondition::ImprovedCounter = kImprovementDelay;
    return Raised(damage, percent);
}

}  // namespace pellorin
