/*
 * Modules for the damage calculation that take the damage so far and return it with something
 * added or multiplied. If their condition isn't met, they hand the input back unchanged. FatAttack
 * and Berserker also depend on the hero's state, his fall and his health, which they read at the
 * moment of the calculation.
 */
#include "cuisine/older/damage_gains.h"

#include "hero/hero_manager.h"
#include "weapons/older/handheld.h"

namespace redev::quastel::dishes {

// --- Modules that add damage ---

void Adder::Fields(FieldList& fields) {
    HitModule::Fields(fields);
    fields.Add("On", On).Add("ToAdd", ToAdd).Add("Description", Description);
}

DamageTypes Adder::Calculate(DamageTypes input) {
    if (!Is(On)) {
        return input;
    }
    Show();
    return input + ToAdd;
}

void DamageModuleAddHeroWeaponWithScaler::Fields(FieldList& fields) {
    fields.Add("AddingHeroWeaponDamageWithScaler", AddingHeroWeaponDamageWithScaler)
        .Add("BuffData", BuffData);
}

DamageTypes DamageModuleAddHeroWeaponWithScaler::Calculate(DamageTypes input) {
    // The buff data, if set, replaces the module's own value at each calculation, so a change
    // there counts from the next one on.
    if (BuffData) {
        AddingHeroWeaponDamageWithScaler = BuffData->AddingHeroWeaponDamageWithScaler;
    }
    // Adds a share of the weapons' summed damage: a sum of 20 with a scaler of 0.5 adds 10.
    // Without a manager there is no sum to ask for, and the input stays as it is.
    return arms::HandheldComponentManager::Instance()
               ? input + arms::HandheldComponentManager::WeaponDamageSum() *
                             AddingHeroWeaponDamageWithScaler.Scaler
               : input;
}

// --- Modules that multiply damage ---

void Scaler::Fields(FieldList& fields) {
    HitModule::Fields(fields);
    // The key is "Scaler" although the member is Scale. Data that names this field depends on the
    // key.
    fields.Add("Scaler", Scale).Add("Description", Description);
}

std::string ScaleDamages::Text() const {
    // Taking away One leaves just the gain, so a factor of 1.3 is described by 0.3.
    return TranslateWith("提升 ") + (Scale - DamageTypes::One).ScalerDescribe(0) +
           TranslateWith(" 屬性傷害 。");
}

void ScaleDamagesDescriber::Describe(std::string& text) const {
    if (const auto* scaler = GetChildWithParentPair<ScaleDamages>(Owner())) {
        text += scaler->Text();
    }
}

// Starts from 1, so that the kinds of damage not raised below keep their value.
FatAttack::FatAttack() : MaxScaler(1) {
    MaxScaler.Mass = 1.3f;
    MaxScaler.Sharpness = 1.1f;
    MaxScaler.Spike = 1.5f;
}

void FatAttack::Fields(FieldList& fields) {
    HitModule::Fields(fields);
    fields.Add("MaxScaler", MaxScaler);
}

DamageTypes FatAttack::Calculate(DamageTypes input) {
    constexpr float kFallVelocity = -0.5f;  // units per second
    constexpr float kTimeAfterFall = 0.5f;
    const HeroManager* hero = HeroManager::Instance.Get();
    // Downward speed is negative, so -0.6 counts as falling and -0.4 doesn't. A calculation during
    // the fall sets Counter, and later blows still get the bonus while it is above 0, for instance
    // just after landing.
    if (hero && hero->Velocity().y <= kFallVelocity) {
        Counter = kTimeAfterFall;
    }
    if (Counter <= 0 || !Is(&AttackData::CanTriggerMeleeWeaponEffort)) {
        return input;
    }
    Show();
    return input * MaxScaler;
}

DamageTypes FatAttack::CalculateForUI(DamageTypes input) {
    // Leaves out the fall, so the display shows the bonus for melee attacks even while the hero
    // stands still.
    return Is(&AttackData::CanTriggerMeleeWeaponEffort) ? input * MaxScaler : input;
}

void FatAttack::Describe(std::string& text) const {
    text += TranslateWith("使用近戰武器在空中下墜時擊中敵人，將額外提升30%近戰傷害。因為你變胖了。");
}

void Berserker::Fields(FieldList& fields) {
    fields.Add("FxRate", FxRate).Add("MaxScaler", MaxScaler);
}

void Berserker::Update(float) {
    if (FxRate && HeroManager::Instance) {
        FxRate->SetRate(HeroManager::Instance->Health().rate());
    }
}

DamageTypes Berserker::Calculate(DamageTypes input) {
    // Without a hero, health counts as full, which makes the factor below exactly 1.
    const float health =
        HeroManager::Instance ? std::clamp(HeroManager::Instance->Health().rate(), 0.0f, 1.0f) : 1;
    // Goes in a straight line from 1 at full health to MaxScaler at none. With a MaxScaler of 1.5,
    // half health gives 1.5 - 0.5 * 0.5 = 1.25.
    return input * (MaxScaler + (1 - MaxScaler) * health);
}

void Berserker::Describe(std::string& text) const {
    text += TranslateWith("自己損失的生命百分比愈多，增加傷害由 0% 至 {0}% ", {Plain(MaxScaler * 100)});
}

}  // namespace redev::quastel::dishes
