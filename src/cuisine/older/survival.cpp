/*
 * Changes the hero's health or the damage that reaches it. Health gives the components direct
 * access to the defender's current health, or null without a hero. LastLife and Analgesics use
 * Update to keep their effects in step with this health, and Calculate to reduce hits. For
 * LastLife the effect is also state: Calculate rescues the hero only while it is on.
 */
#include "cuisine/older/survival.h"

#include <cmath>

#include "combat/defensive.h"
#include "hero/hero_manager.h"

namespace redev::quastel::dishes {
namespace {

RedevRadioData* Health() {
    Defensive* hero = IHero::Instance ? IHero::Instance->Defender() : nullptr;
    return hero ? &hero->CurrentHealth : nullptr;
}

// Returns whether the hit kills somebody with this health. Damage is rounded up to whole points.
bool Kills(const DamageTypes& hit, float health) {
    return std::ceil(hit.Sum()) >= health;
}
// A whole number, so that rounding damage up can't raise it. From 7.6 health the hit takes 7 - 1 =
// 6 and leaves 1.6. Health below 1 would give negative damage.
DamageTypes AllButOne(float health) {
    return DamageTypes::OfMass(std::floor(health) - 1);
}

}  // namespace

// --- Health ---

void HeroHealhMaxModule::Update(float) {
    const HeroManager* hero = HeroManager::Instance.Get();
    // Tried again in each frame, because the hero or his pipeline may not exist yet when the dish
    // is enabled.
    if (!_module && hero && hero->HealhMaxPipeline) {
        _module = std::make_shared<IncreaseHealthMax>(Add);
        hero->HealhMaxPipeline->AddDistincly(_module);
    }
}

void HeroHealhMaxModule::OnDisable() {
    const HeroManager* hero = HeroManager::Instance.Get();
    if (hero && hero->HealhMaxPipeline) {
        hero->HealhMaxPipeline->Remove(_module);
    }
    // Lets Update add a new module if the component is enabled again.
    _module = nullptr;
}

void HeroHealhMaxModule::Describe(std::string& text) const {
    text += TranslateWith("增加最大生命 {0}點。", {std::to_string(Add)});
}

void HealthRegeneration::Update(float dt) {
    if (RedevRadioData* health = Health(); health && health->value > 0) {
        health->value += RegenerationPerSecond * dt;
        health->clamp();
    }
}

std::string HealthRegeneration::Describe() const {
    constexpr float kSeconds = 10;
    return TranslateWith("每10秒恢復 {0}生命 ", {Plain(RegenerationPerSecond * kSeconds)});
}

// --- LastLife ---

void LastLife::Fields(FieldList& fields) {
    fields.Add("Cooldown", Cooldown).Add("fxActive", fxActive);
}

void LastLife::Update(float dt) {
    _counter -= dt;
    const RedevRadioData* health = Health();
    // Without a hero only the cooldown counts.
    const bool isReady = _counter <= 0 && (!health || health->value > 1);
    if (fxActive->OnOff != isReady) {
        fxActive->Toggle(isReady);
    }
}

DamageTypes LastLife::Calculate(DamageTypes input) {
    const quastel::Defensive* hero = Defensive();
    // The effect changes only in Update, so further deadly hits before the next Update are reduced
    // too. At exactly 1 health they then do 1 - 1 = 0 damage.
    if (!hero || !Kills(input, hero->CurrentHealth.value) || !fxActive->OnOff) {
        return input;
    }
    _counter = Cooldown;
    return AllButOne(hero->CurrentHealth.value);
}

DamageTypes LastLife::CalculateForUI(DamageTypes input) {
    const RedevRadioData* health = Health();
    // Ignores the cooldown and doesn't start it, because this is only a forecast.
    return health && health->value > 1 && Kills(input, health->value) ? AllButOne(health->value) : input;
}

void LastLife::Describe(std::string& text) const {
    text += TranslateWith(
        "生命在 1點 以上時，無論受到多大傷害，生命都不會低於 1點；此效果在{0}秒內不會重復發動。",
        {Plain(Cooldown)});
}

// --- Analgesics ---

Analgesics::Analgesics() : MaxScaler(DamageTypes::One) {
    MaxScaler.Mass = MaxScaler.Sharpness = MaxScaler.Spike = 0.1f;
}

void Analgesics::Fields(FieldList& fields) {
    fields.Add("MaxScaler", MaxScaler).Add("fxRate", fxRate);
}

void Analgesics::Update(float) {
    if (const RedevRadioData* health = Health(); health && fxRate) {
        fxRate->SetRate(health->rate());
    }
}

DamageTypes Analgesics::Calculate(DamageTypes input) {
    const RedevRadioData* health = Health();
    const float lost = health ? 1 - Clamp01(health->rate()) : 0;
    // Mixes both factors by the lost share of health. At 25 percent health, a MaxScaler of 0.1
    // gives 0.1 * 0.75 + 1 * 0.25 = 0.325, so a hit of 40 does 13 damage. Without a hero the hit
    // stays as it is.
    return input * (MaxScaler * lost + DamageTypes::One * (1 - lost));
}

}  // namespace redev::quastel::dishes
