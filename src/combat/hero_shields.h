#pragma once

#include "combat/attack_data.h"
#include "combat/damage_modules.h"
#include "combat/defensive_fx.h"

// The shields of the hero's older weapons. The weapon that raises a shield adds it to the modules of the
// hero's defender, drains it while it is up, and refills it when it is down.
namespace pellorin {
enum class CuisineID : uint16_t;
class FxObsolete;
}  // namespace pellorin

namespace redev::quastel {

// A shield whose points dishes can read and change.
class IShieldSetter {
public:
    virtual ~IShieldSetter() = default;
    virtual float ShieldValue() const = 0;
    virtual void SetShieldValue(float value) = 0;
};

class ShieldRevengeDamageModule;

// Reduces each kind of damage in a hit by the shield's points. The hit then costs the shield as many points
// as it had damage in all, so that the points may fall below 0.
class HeroShield : public DamageModule, public IShield, public IShieldSetter {
public:
    float AbsorbDamageCurrent = 0;
    float AbsorbDamageMax = 50;  // before the changes by difficulty and dishes
    Ref<FxManager> BlockEffect;
    Ref<quastel::DefensiveFx> DefensiveFx;
    bool DebugLog = false;  // logs each attacker

    void Fields(FieldList& fields) override;
    float GetAbsorbDamageMax() const;
    void Clamp() { AbsorbDamageCurrent = std::min(AbsorbDamageCurrent, GetAbsorbDamageMax()); }

    bool IsRaised() const;
    void Raise();
    void Lower();

    DamageTypes Calculate(DamageTypes input) override;
    DamageTypes CalculateForUI(DamageTypes input) override;
    void HitCallback(const AttackFormulaBelt& belt) override;

    float GetShieldValue() const override { return AbsorbDamageCurrent; }
    float ShieldValue() const override { return IsRaised() ? AbsorbDamageCurrent : 0; }
    void SetShieldValue(float value) override { AbsorbDamageCurrent = value; }

protected:
    virtual bool CanBlock() const { return AbsorbDamageCurrent > 0; }
    virtual void ShowBlock(const DamageTypes& damage, Vec3 from, bool stops);

private:
    Ref<ShieldRevengeDamageModule> _ShieldRevenge;
};

// A shield of an older weapon. It only works while the hero's other hand holds a weapon.
class Shield2 : public HeroShield {
public:
    static inline Ref<Shield2> Last;  // the one that was enabled last

    void OnEnable() override { Last = *this; }
    // Reduces the damage of a hit by an older attacker. Hits from behind the hero aren't reduced.
    AttackResult AbsorbDamage(AttackResult result);

protected:
    bool CanBlock() const override;
};

// A shield of a newer weapon.
class Shield3 : public HeroShield {
public:
    std::shared_ptr<pellorin::FxObsolete> blockEffect2;  // shown above the hero at each block

protected:
    void ShowBlock(const DamageTypes& damage, Vec3 from, bool stops) override;
};

// After a shield has absorbed a whole hit, the hero's next melee blows are stronger. The values of the dish
// ShieldRevenge say how many blows, and by how much.
class ShieldRevengeDamageModule : public DamageModule {
public:
    int Count = 2;  // stronger blows left

    DamageTypes Calculate(DamageTypes input) override;
    void HitCallback(const AttackFormulaBelt& belt) override;

private:
    Ref<FxManager> _hitFx;
};

// --- Common parts of the dishes for shields ---

// Returns a value from the dish's table row, or 0 if the row has no such value.
float ShieldDishValue(std::string_view dish, size_t index);
// Shows the dish's effect at the target that the hero has hit. The first call copies the effect below `owner`
// and stores the copy in `made`.
void ShowShieldDish(pellorin::CuisineID dish, Ref<FxManager>& made, Object& owner,
                    const AttackFormulaBelt& belt);

}  // namespace redev::quastel
