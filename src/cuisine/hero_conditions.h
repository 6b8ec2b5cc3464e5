#pragma once

#include "combat/attack_data.h"
#include "cuisine/dish_parts.h"
#include "cuisine/recommendations.h"
#include "engine/input_name.h"
#include "weapons/weapon_record.h"

// Conditions that only depend on what the hero holds and does at the moment.
namespace pellorin {

// --- Weapons ---

// True if the hero carries a weapon of a certain kind or, when it checks a hit, if a weapon of that kind has
// hit. Menus recommend a dish with this condition if he carries such a weapon, and advise against it for each
// hand that holds something else.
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
    AttackKind _attack;  // null: no hit counts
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
// Damage over time by a dagger counts, too.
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
// True while the hero raises a shield.
class UsingShield : public ICuisineCondition {
public:
    bool Okay(CuisineData& dish) override;
};

// True while the player presses the key of a hand without a weapon.
class StrikesWithBareHand : public ICuisineCondition {
public:
    bool Okay(CuisineData& dish) override;
};

// True if the hero carries a melee weapon. In a dish, this class only checks whether a hit is a melee hit.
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

// Remembers whether the hero's last hit was a melee hit.
class MeleeAttack : public quastel::IOffensivePipeNode {
public:
    bool Update(CuisineData&, float) const { return _isMelee; }
    quastel::DamageTypes Calculate(quastel::DamageTypes damage, quastel::Offensive& offensive,
                                   quastel::Defensive& defensive) override;

private:
    bool _isMelee = false;
};

// True for hits by damage over time.
class IsDot : public IOffensiveCondition, public IRecommendingScore {
public:
    bool HitOkay(const DishHit& hit, CuisineData& dish) override;
    int RecommendingScore(CuisineData& dish) const override;
};

// True if the hit boxes of both weapons overlap. Hits count even if they don't.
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

// True when the hero's hook has caught an enemy, and has just pulled the hero there.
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

// True while the hero's mana is full, and for `Delay` afterwards.
class ManaReFilled : public ICuisineCondition {
public:
    float Delay = 0;  // seconds
    bool Okay(CuisineData& dish) override;
};

// True while the player presses all keys in `Inputs`.
class ComboInput : public ICuisineCondition {
public:
    std::vector<quastel::InputName> Inputs;
    bool OrSpecialInput = false;  // true: the key for special attacks is enough by itself, too

    explicit ComboInput(std::vector<quastel::InputName> inputs) : Inputs(std::move(inputs)) {}
    bool Okay(CuisineData& dish) override;
};

}  // namespace pellorin
