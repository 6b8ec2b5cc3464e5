#pragma once

#include "cuisine/older/buffs.h"
#include "cuisine/older/fx_rate.h"
#include "cuisine/older/hit_modules.h"

// Modules with which older dishes raise the damage of the hero's blows. Some modules add damage, others
// multiply it.
namespace redev::quastel::dishes {

// --- Modules that add damage ---

// Adds the same damage to each blow of one kind.
class Adder : public HitModule {
public:
    Mark On;  // kind of blows that this module changes
    DamageTypes ToAdd;
    std::string Description;  // untranslated; {0} is the added damage

    explicit Adder(Mark mark = nullptr, DamageTypes toAdd = {}, std::string_view description = {})
        : On(mark), ToAdd(toAdd), Description(description) {}
    void Fields(FieldList& fields) override;
    DamageTypes Calculate(DamageTypes input) override;
    DamageTypes CalculateForUI(DamageTypes input) override { return Is(On) ? input + ToAdd : input; }
    std::string Text() const { return TranslateWith(Description, {ToAdd.Describe()}); }
};

struct DamageModuleAdd : Adder {};
struct AxeMaster : Telling<Adder> {
    AxeMaster()
        : Telling(&AttackData::IsAxe, DamageTypes::OfMass(9), "使斧頭與副手短斧在擊中時附帶額外9點傷害") {}
};
struct BananaMakesYouStrong : Telling<Adder> {
    BananaMakesYouStrong()
        : Telling(&AttackData::CanTriggerMeleeWeaponEffort, DamageTypes::OfMass(5),
                  "近戰武器擊中敵人時，附帶額外{0}近戰傷害。") {}
};
struct PoisonMaster : Adder {
    PoisonMaster() : Adder(&AttackData::CanTriggerDotEffort) { ToAdd.Poison = 5; }
};

// Adds damage to the hero's hits: a fraction of the damage of all weapons that the player has.
class DamageModuleAddHeroWeaponWithScaler : public DamageModule {
public:
    redev::AddingHeroWeaponDamageWithScaler AddingHeroWeaponDamageWithScaler;
    std::shared_ptr<redev::BuffData> BuffData;  // if set, the scaler above is read from here

    void Fields(FieldList& fields) override;
    DamageTypes Calculate(DamageTypes input) override;
};

// --- Modules that multiply damage ---

// Multiplies the damage of blows of one kind.
class Scaler : public HitModule {
public:
    DamageTypes Scale;
    std::string Description;  // untranslated; {0} is the added percentage

    explicit Scaler(Mark mark = nullptr, float scale = 1, std::string_view description = {})
        : Scale(scale), Description(description), _mark(mark) {}
    void Fields(FieldList& fields) override;
    DamageTypes Calculate(DamageTypes input) override { return Is(_mark) ? input * Scale : input; }
    std::string Text() const { return TranslateWith(Description, {PercentMore(Scale.Mass)}); }

private:
    Mark _mark;
};

struct DamageScaler : Scaler {};
struct ScaleArrowDamage : Scaler {
    ScaleArrowDamage() : Scaler(&AttackData::IsArrow, 1.1f, "提升弓箭 {0}% 傷害") {}
};
struct ScaleAxeDamage : Scaler {
    ScaleAxeDamage() : Scaler(&AttackData::IsAxe, 1.1f) {}
};
struct ScaleDaggerDamage : Scaler {
    ScaleDaggerDamage() : Scaler(&AttackData::isDagger, 1.1f) {}
};
struct ScaleSpearDamage : Telling<Scaler> {
    ScaleSpearDamage() : Telling(&AttackData::IsSpear, 1.1f, "增加槍矛類武器 {0}% 傷害。") {}
};
struct ScaleStaffDamage : Scaler {
    ScaleStaffDamage() : Scaler(&AttackData::IsStaff, 1.1f) {}
};
struct ScaleSwordDamage : Telling<Scaler> {
    ScaleSwordDamage() : Telling(&AttackData::IsSword, 1.1f, "增加刀劍類武器與劍技 {0}% 傷害。") {}
};
struct Damagee : Scaler {  // the hero's blows do no damage at all
    Damagee() : Scaler(nullptr, 0) {}
};

// Multiplies each kind of damage by its own factor.
struct ScaleDamages : Scaler {
    std::string Text() const;
};
class ScaleDamagesDescriber : public Component, public IDescribeForUI {
public:
    void Describe(std::string& text) const override;
};

// Melee blows do more damage while the hero falls fast, and for a moment after that.
class FatAttack : public HitModule, public IDescribeForUI {
public:
    DamageTypes MaxScaler;
    float Counter = 0;  // seconds for which the hero still counts as falling

    FatAttack();
    void Fields(FieldList& fields) override;
    void Update(float dt) override { Counter -= dt; }
    DamageTypes Calculate(DamageTypes input) override;
    DamageTypes CalculateForUI(DamageTypes input) override;
    void Describe(std::string& text) const override;
};

// The less health the hero has, the more damage his blows do.
class Berserker : public DamageModule, public IDescribeForUI {
public:
    Ref<dishes::FxRate> FxRate;
    float MaxScaler = 2;

    void Fields(FieldList& fields) override;
    void Update(float dt) override;
    DamageTypes Calculate(DamageTypes input) override;
    void Describe(std::string& text) const override;
};

}  // namespace redev::quastel::dishes
