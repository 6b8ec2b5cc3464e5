#include "weapons/puddles.h"

#include <limits>

#include "combat/attack_formula.h"
#include "combat/defensive.h"
#include "scene/battle_area.h"
#include "weapons/attack_data2.h"

namespace pellorin {

void SummonDefensive::Initialize(BulletEmitter2RigidBody&, Object& prefab, bool isHero) {
    _instances.clear();
    const Object* made = Path->GetChild(prefab);
    for (int i = 0; made && i < MaxCount; ++i) {
        Object& copy = CopyAt(*made, BattleArea::OuterSpace());
        copy.SetActive(true);
        if (auto* collider = copy.Get<host::Collider>()) {
            auto& defensive = quastel::Defensive::Append(*collider, !CanHitByHero, *collider);
            defensive.AddModuleDistinctly(DefensiveModule);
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
    _index = (_index + 1) % _instances.size();
    if (quastel::Defensive* left = _instances[_index].Get()) {
        left->Owner().SetPosition(position);
        left->ClearDeBuffs();
        left->Activate();
    }
}

void IgniteToSummon::HitCallback(const quastel::AttackFormulaBelt& belt) {
    constexpr float kOfTheFire = 0.3f, kAtLeast = 20;
    quastel::Defensive* hit = belt.defensive.Get();
    const AttackData2* fire = belt.offensive ? belt.offensive->AttackData2.get() : nullptr;
    if (!hit) {
        return;
    }
    hit->CurrentHealth.SetMax(std::numeric_limits<float>::max());
    hit->Heal();
    if (!fire || !(fire->CanIgniteGasoline || (IsStaffBurst && fire->CanIngiteStaffBurst))) {
        return;
    }
    const Vec2 place = hit->WolrdPosition();
    Fx->SetDamage(static_cast<int>(static_cast<float>(fire->Damage) * kOfTheFire + kAtLeast));
    Fx->Launch(place);
    hit->Owner().SetPosition(BattleArea::OuterSpace());
    hit->Deactivate();
}

}  // namespace pellorin
