#pragma once

#include "combat/attack_data.h"
#include "combat/damage_modules.h"
#include "combat/defensive_fx.h"

// The shields of the hero's older weapons. When a weapon raises its shield, it adds the shield to the modules
// of the hero's defender. The shield loses points while it is up, and gets them back while it is down.
namespace pellorin {
enum class CuisineID : uint16_t;
class FxObsolete;
}  // namespace pellorin

namespace redev::quastel {

// A shield. Dishes can read and change its points.
class IShieldSetter {
public:
    virtual ~IShieldSetter() = default;
    virtual float ShieldValue() const = 0;
    virtual void SetShieldValue(float value) = 0;
};

class ShieldRevengeDamageModule;

// Reduces each kind of damage in a hit by the shield's points. Then the shield loses as many points as the
// hit had damage in all, so its points may fall below 0.
class HeroShield : public DamageModule, public IShield, public IShieldSetter {
public:
    float AbsorbDamageCurrent = 0;
    float AbsorbDamageMax = 50;  // greatest number of shield points, before difficulty and dishes change it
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

// A shield of an older weapon. It only works while the hero has a weapon in his other hand.
class Shield2 : public HeroShield {
public:
    static inline Ref<Shield2> Last;  // the shield that was enabled last

    void OnEnable() override { Last = *this; }
    // Reduces the damage of a hit by an older attacker. Hits from behind aren't reduced.
    AttackResult AbsorbDamage(AttackResult result);

protected:
    bool CanBlock() const override;
};

// A shield of a newer weapon.
class Shield3 : public HeroShield {
public:
    // is shown above the hero each time that the shield blocks a hit
    std::shared_ptr<pellorin::FxObsolete> blockEffect2;

protected:
    void ShowBlock(const DamageTypes& damage, Vec3 from, bool stops) override;
};

// After a shield has absorbed a whole hit, the hero's next melee blows do more damage. The table row of the
// dish ShieldRevenge contains the number of these blows and the added damage.
class ShieldRevengeDamageModule : public DamageModule {
public:
    int Count = 2;  // number of blows that are still stronger

    DamageTypes Calculate(DamageTypes input) override;
    void HitCallback(const AttackFormulaBelt& belt) override;

private:
    Ref<FxManager> _hitFx;
};

// --- Common parts of the dishes for shields ---

// Returns a value from the dish's table row, or 0 if the row has no such value.
float ShieldDishValue(std::string_view dish, size_t index);
// Shows the dish's effect at the target that the hero has hit. The first call makes a copy of the effect as a
// child of `owner`, and stores the copy in `made`.
void ShowShieldDish(pellorin::CuisineID dish, Ref<FxManager>& made, Object& owner,
                    const AttackFormulaBelt& belt);

}  // namespace redev::quastel
