/*
 * Lets the points of the hero's shields soften hits and strengthen his blows. SnailShell puts two
 * modules into the defender's PostModules when its water appears, checks in Update whether it has
 * been used, and takes them out again for the cooldown. The modules for blows find the shields
 * through the static references Shield2::Last and SnailShell::Instance, so a value that they write
 * there also steers the shell. ApplyShieldDish adds or removes these modules, each of which is
 * created once.
 */
#include "cuisine/older/shield_dishes.h"

#include <cmath>

#include "combat/attack_formula.h"
#include "cuisine/cuisine_data.h"
#include "cuisine/older/hero_modules.h"

namespace redev::quastel::dishes {
namespace {

// Null while there is no hero or he has no defender, so callers check the result each time.
DamageModules* HurtModules() {
    const Defensive* hero = IHero::Instance ? IHero::Instance->Defender() : nullptr;
    return hero ? hero->PostModules.Get() : nullptr;
}

// Without an attacker or attack data the answer is false. The mark itself must not be null,
// because it is dereferenced unchecked.
bool Is(const Offensive* attacker, Mark mark) {
    return attacker && attacker->AttackData && (*attacker->AttackData).*mark;
}

template <class Do>
void EachShield(Do&& act) {
    if (Shield2::Last) {
        act(static_cast<IShieldSetter&>(*Shield2::Last));
    }
    if (SnailShell::Instance) {
        act(static_cast<IShieldSetter&>(*SnailShell::Instance));
    }
}

// Returns damage that is as high as the points of all the hero's shields, increased by the dish's percentage.
DamageTypes OfShields(std::string_view dish) {
    float points = 0;
    EachShield([&points](const IShieldSetter& shield) { points += shield.ShieldValue(); });
    // The dish's value is a percentage: 40 points and a value of 25 give 40 * 1.25 = 50 damage.
    return DamageTypes::OfMass(points * (1 + ShieldDishValue(dish, 0) * 0.01f));
}

}  // namespace

DamageTypes DamageModuleSubstractUntilZero::Calculate(DamageTypes input) {
    DamageTypes rest = input - toSub;
    // A hit of 5 against 20 points leaves -15, and such a rest must not heal the hero. `toSub`
    // itself stays the same, so the next hit is reduced just as much.
    rest.Normalize();
    return rest;
}

// --- SnailShell ---

void SnailShell::Fields(FieldList& fields) {
    fields.Add("ActiveFx", ActiveFx)
        .Add("Cooldown", Cooldown)
        .Add("DamageModuleCounter", DamageModuleCounter);
}

DamageModuleSubstractUntilZero& SnailShell::ToSubstract() const {
    constexpr float kShieldPoints = 20;  // how much of each kind of damage the hero's water shield absorbs
    auto* module = Owner().Get<DamageModuleSubstractUntilZero>();
    if (!module) {
        // Created at the first use, although the method is const. A module that already exists
        // keeps its own points.
        module = &Owner().Add<DamageModuleSubstractUntilZero>();
        module->toSub = DamageTypes(kShieldPoints);
    }
    return *module;
}

void SnailShell::Raise() {
    Instance = *this;
    _counter = 0;
    const auto* water = Owner().Get<DamageModuleSubstractUntilZero>();
    // Update treats a value of 0 as used up, so the water has to start with more than that.
    _shieldValue = water ? water->GetShieldValue() : 1;
    if (DamageModules* modules = HurtModules()) {
        modules->AppendDistincly(ToSubstract());
        modules->AppendDistincly(*DamageModuleCounter);
    }
    ActiveFx->Toggle(true);
}

void SnailShell::Break() {
    ActiveFx->Toggle(false);
    // Raise has set the counter to 0, so the water normally stays away for exactly one cooldown.
    _counter += Cooldown;
    if (DamageModules* modules = HurtModules()) {
        modules->Remove(ToSubstract());
        modules->Remove(*DamageModuleCounter);
    }
    // A count left over from the last hits would make Update break the new water as soon as it
    // appears.
    DamageModuleCounter->Count = 0;
}

void SnailShell::Update(float dt) {
    const DamageModules* modules = HurtModules();
    // The modules are only there while the water is. Without this check, a shield value still at 0
    // would call Break in each frame and prolong the cooldown endlessly.
    if (modules && modules->Contains(ToSubstract()) &&
        (DamageModuleCounter->Count > 0 || _shieldValue == 0)) {
        Break();
    }
    if (_counter > 0) {
        _counter -= dt;
        if (_counter <= 0) {
            Raise();
        }
    }
}

void SnailShell::Describe(std::string& text) const {
    text += TranslateWith("獲得水護盾，遭到攻擊時吸收 {0} 傷害，{1}秒後再生。",
                          {ToSubstract().toSub.Describe(), Plain(Cooldown)});
}

// --- Modules of the hero's blows ---

DamageTypes ShieldBurst::Calculate(DamageTypes input) {
    // Only reads the points. HitCallback uses them up, so calculating the damage alone costs the
    // hero nothing.
    return Is(PipelineOffensive(), &AttackData::IsShield) ? input + OfShields("ShieldBurst") : input;
}

void ShieldBurst::HitCallback(const AttackFormulaBelt& belt) {
    if (Is(belt.offensive.Get(), &AttackData::IsShield)) {
        // For SnailShell, the 0 makes its next Update break the water and start the cooldown.
        EachShield([](IShieldSetter& shield) { shield.SetShieldValue(0); });
        ShowShieldDish(pellorin::CuisineID::ShieldBurst, _hitFx, Owner(), belt);
    }
}

DamageTypes ShieldPower::Calculate(DamageTypes input) {
    return Is(PipelineOffensive(), &AttackData::CanTriggerMeleeWeaponEffort)
               ? input + OfShields("ShieldPower")
               : input;
}

DamageTypes ShieldMaster::Calculate(DamageTypes input) {
    const IHero* hero = IHero::Instance.Get();
    if (hero && hero->HealthGauge() && Shield2::Last &&
        Is(PipelineOffensive(), &AttackData::CanTriggerMeleeWeaponEffort)) {
        Shield2& shield = *Shield2::Last;
        // The less health, the more is restored. If value 1 is 10 and value 2 is 30, half health
        // gives 20 percent, which is 10 points for a shield with a maximum of 50.
        const float percent =
            std::lerp(ShieldDishValue("ShieldMaster", 2), ShieldDishValue("ShieldMaster", 1),
                      Clamp01(hero->HealthGauge()->rate()));
        shield.AbsorbDamageCurrent += percent * 0.01f * shield.GetAbsorbDamageMax();
        shield.Clamp();
    }
    // The damage stays unchanged: Calculate serves only as the moment at which the hero strikes.
    return input;
}

// --- Adding the modules ---

namespace {

// Returns the module of the dish. Returns null if the hero has never eaten the dish, because the module is
// created at the first meal.
template <class Module>
DamageModule* Stored(std::string_view name, bool isEaten) {
    // Each module type has its own instantiation of this template and so its own static reference.
    // Eating a dish again therefore reuses the module.
    static Ref<Module> stored;
    if (!stored && isEaten) {
        stored = CreateObject(name).Add<Module>();
    }
    return stored.Get();
}

DamageModule* SwitchCuisineInsert(pellorin::CuisineID dish, bool isEaten) {
    switch (dish) {
        case pellorin::CuisineID::ShieldMaster:
            return Stored<ShieldMaster>("ShieldMaster", isEaten);
        case pellorin::CuisineID::ShieldBurst:
            return Stored<ShieldBurst>("ShieldBurst", isEaten);
        case pellorin::CuisineID::ShieldPower:
            return Stored<ShieldPower>("ShieldPower", isEaten);
        default:
            return nullptr;
    }
}

}  // namespace

void ApplyShieldDish(pellorin::CuisineID dish, bool isEaten) {
    // Null covers two cases: a dish that isn't one of the three, and the removal of a dish that
    // was never eaten.
    if (DamageModule* module = SwitchCuisineInsert(dish, isEaten)) {
        isEaten ? EnableToAddDamageModulesToHero::Insert(*module)
                : EnableToAddDamageModulesToHero::Detach(*module);
    }
}

}  // namespace redev::quastel::dishes
