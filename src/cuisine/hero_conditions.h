#pragma once

#include "combat/attack_data.h"
#include "cuisine/dish_parts.h"
#include "cuisine/recommendations.h"
#include "engine/input_name.h"
#include "weapons/weapon_record.h"

// Conditions that only depend on what the hero holds and does now.
namespace pellorin {

// --- Weapons ---

// Is met while the hero has a weapon of a certain kind in one of his hands. When a hit is checked, the attack
// that has hit must be of this kind. Menus recommend the dish more for each hand with such a weapon, and less
// for each other hand.
class IsWeaponType : public ICuisineCondition, public IRecommendingScore {
public:
    using WeaponKind = bool WeaponRecord::*;
    using AttackKind = bool quastel::AttackData::*;
    IsWeaponType(WeaponKind weapon, AttackKind attack) : _weapon(weapon), _attack(attack) {}

    bool Okay(CuisineData& dish) override;
    bool HitOkay(const DishHit& hit, CuisineData& dish) override;
    int RecommendingScore(CuisineData& dish) const override;

protected:
    virtual bool Suits(const WeaponData2Base& weapon) const;

private:
    WeaponKind _weapon;
    // The flag that AttackData has for hits with this kind of weapon. Null: no hit meets the condition.
    AttackKind _attack;
};

struct IsAxe : IsWeaponType {
    IsAxe() : IsWeaponType(&WeaponRecord::IsAxe, &quastel::AttackData::IsAxe) {}
};
struct IsMagic : IsWeaponType {
    IsMagic() : IsWeaponType(&WeaponRecord::IsStaff, &quastel::AttackData::CanTriggerMagicWeaponEffort) {}
};
struct IsScythe : IsWeaponType {
    IsScythe() : IsWeaponType(&WeaponRecord::IsScythe, nullptr) {}
};
struct IsSpear : IsWeaponType {
    IsSpear() : IsWeaponType(&WeaponRecord::IsSpear, &quastel::AttackData::IsSpear) {}
};
struct IsStaff : IsWeaponType {
    IsStaff() : IsWeaponType(&WeaponRecord::IsStaff, &quastel::AttackData::IsStaff) {}
};
struct IsSword : IsWeaponType {
    IsSword() : IsWeaponType(&WeaponRecord::IsSword, &quastel::AttackData::IsSword) {}
};
// Damage over time that a dagger causes also counts as a hit with a dagger.
struct IsDagger : IsWeaponType {
    IsDagger() : IsWeaponType(&WeaponRecord::IsDagger, &quastel::AttackData::isDagger) {}
    bool HitOkay(const DishHit& hit, CuisineData& dish) override;
};
struct IsSwordArt : IsWeaponType {
    IsSwordArt() : IsWeaponType(&WeaponRecord::IsSword, nullptr) {}
    bool HitOkay(const DishHit& hit, CuisineData& dish) override;
    int RecommendingScore(CuisineData& dish) const override;
};
struct IsBowOrArrow : IsWeaponType {
    IsBowOrArrow() : IsWeaponType(nullptr, &quastel::AttackData::IsArrow) {}
    bool Suits(const WeaponData2Base& weapon) const override;
};
class WhenBowFullCharged : public ICuisineCondition {
public:
    bool Okay(CuisineData& dish) override;
};
struct IsShield : IsWeaponType {
    IsShield() : IsWeaponType(nullptr, &quastel::AttackData::IsShield) {}
    bool Suits(const WeaponData2Base& weapon) const override;
};
// Is met while the hero holds a shield up.
class UsingShield : public ICuisineCondition {
public:
    bool Okay(CuisineData& dish) override;
};

// Is met while the player presses the key of a hand that holds no weapon.
class StrikesWithBareHand : public ICuisineCondition {
public:
    bool Okay(CuisineData& dish) override;
};

// Is met by melee hits. Menus recommend the dish if the hero has a melee weapon.
class IsMelee : public ICuisineCondition,
                public IOffensiveCondition,
                public IRecommend,
                public IRecommendingScore {
public:
    bool Okay(CuisineData&) override { return IsRecommended(); }
    bool HitOkay(const DishHit& hit, CuisineData& dish) override;
    bool IsRecommended() const override;
    int RecommendingScore(CuisineData& dish) const override;
};

// Stores whether the hero's last hit was a melee hit.
class MeleeAttack : public quastel::IOffensivePipeNode {
public:
    bool Update(CuisineData&, float) const { return _isMelee; }
    quastel::DamageTypes Calculate(quastel::DamageTypes damage, quastel::Offensive& offensive,
                                   quastel::Defensive& defensive) override;

private:
    bool _isMelee = false;
};

// Is met for hits by damage over time.
class IsDot : public IOffensiveCondition, public IRecommendingScore {
public:
    bool HitOkay(const DishHit& hit, CuisineData& dish) override;
    int RecommendingScore(CuisineData& dish) const override;
};

// Is met while the hero has a melee weapon in each hand. It isn't checked for hits, so the dish makes all
// hits of the second weapon stronger.
class DoubleWeapon : public ICuisineCondition, public IRecommend, public IRecommendingScore {
public:
    bool Okay(CuisineData&) override { return IsRecommended(); }
    bool HitOkay(const DishHit& /*hit*/, CuisineData& /*dish*/) override { return true; }
    bool IsRecommended() const override;
    int RecommendingScore(CuisineData& dish) const override;
};

class IsDoubleAxe : public ICuisineCondition {
public:
    bool Okay(CuisineData& dish) override;
    bool HitOkay(const DishHit& hit, CuisineData& dish) override;
};

// Is met when the hero's hook has caught an enemy and has just pulled the hero to this enemy.
class IsChainMeleeActive : public ICuisineCondition {
public:
    static bool IsIt();
    bool Okay(CuisineData&) override { return IsIt(); }
    bool HitOkay(const DishHit&, CuisineData&) override { return false; }
};

// --- The hero ---

class InAir : public ICuisineCondition {
public:
    bool Okay(CuisineData& dish) override;
};

class InWater : public ICuisineCondition {
public:
    bool Okay(CuisineData& dish) override;
};

// No dish uses this condition.
class HeroHealthGreaterThan : public ICuisineCondition {
public:
    int Value = 0;
    bool Okay(CuisineData& dish) override;
};

// Is met while the hero's mana is full, and for `Delay` seconds after that.
class ManaReFilled : public ICuisineCondition {
public:
    float Delay = 0;  // in seconds
    bool Okay(CuisineData& dish) override;
};

// Is met while the player presses all keys in `Inputs`.
class ComboInput : public ICuisineCondition {
public:
    std::vector<quastel::InputName> Inputs;
    // true: the condition is also met if the player presses only the key for special attacks
    bool OrSpecialInput = false;

    explicit ComboInput(std::vector<quastel::InputName> inputs) : Inputs(std::move(inputs)) {}
    bool Okay(CuisineData& dish) override;
};

}  // namespace pellorin
