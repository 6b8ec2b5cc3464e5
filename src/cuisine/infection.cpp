#include "cuisine/infection.h"

#include <typeinfo>

#include "combat/nearest_monsters.h"
#include "cuisine/cuisine_data.h"
#include "hero/hero_manager.h"
#include "host/base/smooth.h"
#include "weapons/attack_data2.h"

namespace pellorin {
namespace {

// In units. If the infected enemy dies, or is farther than this from the hero, the infection jumps to another
// enemy. That enemy must be within this distance of the dead enemy or of the hero.
constexpr float kMaxDistance = 5;
constexpr float kTickInterval = 0.1f, kMarkSmoothTime = 0.05f;  // in seconds
constexpr Vec2 kAboveTarget{0, 0.2f};  // offset of the mark from the infected enemy, in units
// Offset of the mark from the hero, in units. There the mark doesn't cover his face.
constexpr Vec2 kBehindHero{0.3f, 0.35f};

}  // namespace

void CoronaVirus::Equip(CuisineData& dish) {
    _increasingHurt->Cuisine = &dish;
    if (!_mark) {
        _mark = Copy(*dish.GetAsset()->Find("Mark"));
        _mark->SetPosition(IHero::Instance->WorldPosition());
    }
    _mark->SetActive(true);
}

void CoronaVirus::Unequip(CuisineData&) {
    if (_mark) {
        _mark->SetActive(false);
    }
}

void CoronaVirus::Callback(const quastel::AttackFormulaBelt& belt) {
    const quastel::Defensive* struck = belt.defensive.Get();
    const AttackData2* attack = belt.offensive ? belt.offensive->AttackData2.get() : nullptr;
    // Checks whether the dish is still in the stomach, because poisons keep this callback after the hero has
    // spat the dish out.
    CuisineData* dish = _increasingHurt->Cuisine;
    if (!dish || !dish->IsEquipt()) {
        return;
    }
    if (!_target && struck && !struck->IsWeaknessSpot && !struck->IsCorpse && attack && attack->IsMelee) {
        _target = belt.defensive;
        _target->AddDeBuff(_increasingHurt);
    }
}

void CoronaVirus::Update(float dt, CuisineData&) {
    if (!_mark) {
        return;
    }
    const Vec2 hero = IHero::Instance->WorldPosition();
    if (_target && (_target->WolrdPosition() - hero).Length() > kMaxDistance) {
        JumpFrom(hero);
    }
    const Vec2 place = _target ? _target->WolrdPosition() : hero;
    const Vec2 behind = kBehindHero * Vec2{IHero::Instance->FacesRight() ? -1.0f : 1.0f, 1};
    _mark->SetPosition(Smooth(_mark->Position().XY(), place + (_target ? kAboveTarget : behind), _velocity,
                              kMarkSmoothTime, dt));
    _counter -= dt;
    if (!_target || _counter > 0) {
        return;
    }
    _counter = kTickInterval;
    if (_target->IsDead()) {
        JumpFrom(place);
    } else {
        StoreDebuffs();
    }
}

void CoronaVirus::StoreDebuffs() {
    _dotStack = _target->DotStack;
    for (const auto& debuff : _target->DeBuffs()) {
        const DeBuff& carried = *debuff;
        std::erase_if(_deBuffs, [&carried](const auto& known) {
            const DeBuff& other = *known;
            return typeid(other) == typeid(carried);
        });
        _deBuffs.push_back(debuff);
    }
}

void CoronaVirus::JumpFrom(Vec2 place) {
    _target = quastel::FindNearestMonster::First(place, kMaxDistance);
    if (!_target) {
        return;
    }
    for (const auto& debuff : _deBuffs) {
        _target->AddDeBuff(debuff);
    }
    _target->AddDeBuff(_increasingHurt);
    _target->DotStack = _dotStack;
}

}  // namespace pellorin
