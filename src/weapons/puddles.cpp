/*
 * Keeps a fixed set of hittable objects that are copied in advance and wait, deactivated, in
 * BattleArea::OuterSpace(). Summon() moves the next one into the scene, and TakeAway() sends them
 * all back. When fire hits one, IgniteToSummon launches its Fx there and sends the object back
 * itself. Initialize() must run first, because Summon() does nothing without copies.
 */
#include "weapons/puddles.h"

#include <limits>

#include "combat/attack_formula.h"
#include "combat/defensive.h"
#include "cuisine/cuisine_data.h"
#include "scene/battle_area.h"
#include "weapons/attack_data2.h"

namespace pellorin {

void SummonDefensive::Initialize(Object& prefab, bool isHero) {
    _instances.clear();
    const Object* made = Path->GetChild(prefab);
    // If the path leads to no child, no copies are made, but the module below is still
    // initialized.
    for (int i = 0; made && i < MaxCount; ++i) {
        Object& copy = CopyAt(*made, BattleArea::OuterSpace());
        copy.SetActive(true);
        if (auto* collider = copy.Get<host::Collider>()) {
            auto& defensive = quastel::Defensive::Append(*collider, !CanHitByHero, *collider);
            defensive.AddModuleDistinctly(DefensiveModule);
            defensive.isSandBag = true;
            defensive.HitStuck = defensive.ShowingNumber = false;
            defensive.Deactivate();
            _instances.emplace_back(defensive);
        }
    }
    DefensiveModule->Initialize(prefab, isHero);
}

void SummonDefensive::Summon(Vec2 position) {
    if (_instances.empty()) {
        return;
    }
    // Goes round in a ring: with two copies the order is 1, 0, 1, so the one placed longest ago
    // moves. The check above prevents a division by zero.
    _index = (_index + 1) % _instances.size();
    if (quastel::Defensive* left = _instances[_index].Get()) {
        left->Owner().SetPosition(position);
        left->ClearDeBuffs();
        left->Activate();
    }
}

void SummonDefensive::TakeAway() {
    for (const Ref<quastel::Defensive>& left : _instances) {
        if (left) {
            left->Owner().SetPosition(BattleArea::OuterSpace());
            left->Deactivate();
        }
    }
}

void IgniteToSummon::HitCallback(const quastel::AttackFormulaBelt& belt) {
    constexpr float kFireDamageShare = 0.3f, kBaseDamage = 20;
    quastel::Defensive* hit = belt.defensive.Get();
    const AttackData2* fire = belt.offensive ? belt.offensive->AttackData2.get() : nullptr;
    if (!hit) {
        return;
    }
    // Happens on each hit, before the test for fire, so that hits can't use up the object's
    // health.
    hit->CurrentHealth.SetMax(std::numeric_limits<float>::max());
    hit->Heal();
    if (!fire || !(fire->CanIgniteGasoline || (IsStaffBurst && fire->CanIngiteStaffBurst))) {
        return;
    }
    const Vec2 place = hit->WolrdPosition();
    // Without a dish, a fire damage of 100 gives 100 * 0.3 + 20 = 50.
    const float damage = Cuisine ? Cuisine->GetValueByLevel(0)
                                 : static_cast<float>(fire->Damage) * kFireDamageShare + kBaseDamage;
    Fx->SetDamage(static_cast<int>(damage));
    Fx->Launch(place);
    // Comes after Launch, which needs the place where the object was hit.
    hit->Owner().SetPosition(BattleArea::OuterSpace());
    hit->Deactivate();
}

// --- The effect of a dish ---

void CuisineSummonDefenceAtHeroTarget::Equip(CuisineData& dish) {
    // Equipping again keeps the existing copies; they are made anew if the first one no longer
    // exists.
    if (!SummonDefensive.IsValid()) {
        SummonDefensive.DefensiveModule->Cuisine = &dish;
        SummonDefensive.Initialize(*dish.GetAsset(), true);
    }
}

void CuisineSummonDefenceAtHeroTarget::Update(float, CuisineData& dish) {
    if (dish.IsConditionOkay()) {
        // Each update moves the next copy in the ring, so with several copies they take turns at
        // the target.
        SummonDefensive.Summon(IHero::Instance->LookingTarget()->Position().XY());
    }
}

void CuisineSummonDefenceAtHeroTarget::Unequip(CuisineData& dish) {
    // The copies stay in place if the dish still counts as equipped.
    if (!dish.IsEquipt()) {
        SummonDefensive.TakeAway();
    }
}

}  // namespace pellorin
