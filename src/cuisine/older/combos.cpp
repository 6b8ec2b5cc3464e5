/*
 * These dishes change the rhythm of melee blows and balance speed against damage. DoubleHit raises
 * the second blow within a short window and passes its factor through ScalerPipeline, where
 * DoubleHitImproved inserts its own module while it slows the hero down. StarBurstStream holds the
 * stacks and the speed bonus, while StarBurstStreamDamageScaler adds a stack for each melee hit
 * and lowers the damage by the same fullness. Both speed dishes join from Update, once what they
 * depend on exists, and undo their changes in OnDisable.
 */
#include "cuisine/older/combos.h"

#include "combat/attack_formula.h"
#include "cuisine/older/hero_modules.h"
#include "hero/hero_manager.h"
#include "weapons/older/handheld.h"

namespace redev::quastel::dishes {
namespace {

constexpr float kMaxDpsFactor = 1.2f;  // damage per second with all stacks, as a factor of the usual damage

// Each melee attack of the hero has a list of nodes that decide whether a hit stops him for a moment. This
// function calls `act` with each of these lists.
template <class Do>
void EachHitStuckPipeline(Do&& act) {
    if (const auto* weapons = arms::HandheldComponentManager::Instance()) {
        for (const Ref<HitStuckFx>& stop : weapons->HitStuckFxes) {
            if (stop && stop->Offensive) {
                // Passes the list itself, so that `act` can add and remove nodes.
                act(stop->Offensive->HitStuckPipeline);
            }
        }
    }
}

}  // namespace

// --- DoubleHit ---

void DoubleHit::Fields(FieldList& fields) {
    HitModule::Fields(fields);
    fields.Add("DamageModuleCounter", DamageModuleCounter)
        .Add("TargetDps", TargetDps)
        .Add("ReducingDuration", ReducingDuration);
}

void DoubleHit::Update(float dt) {
    // The windows follow one another without regard to the hits, so two blows count together only
    // if both fall into the same window. Adding the duration, rather than setting it, carries a
    // late frame's overshoot into the next window.
    _counter -= dt;
    if (_counter <= 0) {
        _counter += ReducingDuration;
        DamageModuleCounter->Count = 0;
    }
}

float DoubleHit::Boost() const {
    // Both blows together should do TargetDps times their usual damage, and the first one has
    // already done its 1. With 1.2 the second needs 1.2 * 2 - 1 = 1.4, since 1 + 1.4 = 2 * 1.2.
    // The modules in ScalerPipeline then change this factor.
    return redev::Calculate<float>(ScalerPipeline, TargetDps * 2 - 1);
}

DamageTypes DoubleHit::Calculate(DamageTypes input) {
    Offensive* attacker = PipelineOffensive();
    // The counter has already run for this hit, so 2 means that this is the second in the window.
    // A third hit gets no bonus, nor does a second one from the same source.
    const bool isSecond = DamageModuleCounter->Count == 2 && Is(&AttackData::CanTriggerMeleeWeaponEffort) &&
                          attacker != _last.Get();
    // Must come after the comparison above and before the early return, so that the next hit is
    // compared with this one even if this one gets no bonus.
    _last = attacker;
    if (!isSecond || !Defensive()) {
        return input;
    }
    if (const DoubleHitImproved* improved = DoubleHitImproved::Instance()) {
        ShowAtTarget(improved->FxHit);
    }
    Show();
    return input * Boost();
}

void DoubleHit::Describe(std::string& text) const {
    text += TranslateWith("以不同來源的近戰攻擊幾乎同時擊中敵人時，提升第二擊的傷害 {0}% 。",
                          {PercentMore(Boost())});
}

// --- DoubleHitImproved ---

DoubleHitImproved::DoubleHitImproved() : SpeedNode(&HeroManager::MeleeAttackSpeedPipeline) {}

void DoubleHitImproved::Fields(FieldList& fields) {
    fields.Add("DoubleHitImprovedDamage", DoubleHitImprovedDamage)
        .Add("DpsScaler", DpsScaler)
        .Add("Scaler", Scaler)
        .Add("FxHit", FxHit);
}

void DoubleHitImproved::Update(float) {
    // Dividing by the speed factor makes up for the slower blows: 1.5 / 0.7 is about 2.14, which
    // lifts the default factor of DoubleHit from 1.4 to 3.
    DoubleHitImprovedDamage->Scaler = DpsScaler / Scaler;
    DoubleHit* improved = DoubleHit::Instance();
    // Tested in each frame, because DoubleHit may start later than this dish. The slower speed
    // comes together with the module, so the hero doesn't pay for an improvement he can't use.
    if (improved && !Contains(improved->ScalerPipeline, *DoubleHitImprovedDamage)) {
        improved->ScalerPipeline.emplace_back(DoubleHitImprovedDamage.Get());
        Join();
    }
}

void DoubleHitImproved::OnDisable() {
    if (DoubleHit* improved = DoubleHit::Instance()) {
        // Takes the module out of the pipeline, or DoubleHit would keep the higher factor. If the
        // dish is enabled again, Update finds the module absent and joins anew.
        std::erase(improved->ScalerPipeline, Ref<Pipeline2BeltFloat>(DoubleHitImprovedDamage.Get()));
    }
    Leave();
    _instance = nullptr;
}

void DoubleHitImproved::Describe(std::string& text) const {
    text += TranslateWith("攻擊速度降低 {0}% ，但是料理：〈雙重極蟹〉的效果提升 {1}% 。",
                          {RoundedText(100 - Scaler * 100), PercentMore(DpsScaler / Scaler)});
}

// --- StarBurstStream ---

StarBurstStream::StarBurstStream() : SpeedNode(&HeroManager::MeleeAttackSpeedPipeline) {}

void StarBurstStream::Fields(FieldList& fields) {
    fields.Add("StackMax", StackMax)
        .Add("MaxScaler", MaxScaler)
        .Add("LosingStackDuration", LosingStackDuration)
        .Add("FxRate", FxRate)
        .Add("CanclingHitStuck", CanclingHitStuck)
        .Add("EnableToAddDamageModulesToHero", EnableToAddDamageModulesToHero);
}

float StarBurstStream::Fullness() const {
    return std::clamp(Stacks / static_cast<float>(StackMax), 0.0f, 1.0f);
}

void StarBurstStream::Update(float dt) {
    constexpr float kMaxStacks = 10;
    if (!HeroManager::Instance) {
        return;
    }
    // Tried in each frame until it has joined, since the hero may appear later than this
    // component.
    if (!HasJoined()) {
        Bind();
    }
    if (FxRate) {
        FxRate->SetRate(Stacks / static_cast<float>(StackMax));
    }
    _counter -= dt;
    // With no stacks left this step gives -1 for a moment, and the clamp below brings it back to
    // 0.
    if (_counter < 0) {
        _counter = LosingStackDuration;
        --Stacks;
    }
    Stacks = std::clamp(Stacks, 0.0f, kMaxStacks);
}

void StarBurstStream::Bind() {
    if (EnableToAddDamageModulesToHero) {
        // Switching it off first makes the next call a real change even if the component was
        // already enabled.
        EnableToAddDamageModulesToHero->SetEnabled(false);
        EnableToAddDamageModulesToHero->SetEnabled(true);
    }
    Join();
    EachHitStuckPipeline([this](auto& pipeline) { AddDistinclty(pipeline, *CanclingHitStuck); });
}

void StarBurstStream::OnDisable() {
    Leave();
    // Undoes the last step of Bind. Otherwise the node would stay in the weapons' lists and keep
    // the hit stop off.
    EachHitStuckPipeline(
        [this](auto& pipeline) { std::erase(pipeline, Ref<Pipeline2BeltBool>(CanclingHitStuck.Get())); });
}

void StarBurstStream::Describe(std::string& text) const {
    text += TranslateWith(
        "近戰攻擊擊中時獲得一層充能，最多 {0}層； 每 {1}秒  失去一層充能。 充能堆滿可提升近戰攻擊速度 {2}% "
        "，但傷害下降 {3}% 。快！還要更快！",
        {std::to_string(StackMax), Plain(LosingStackDuration), PercentMore(MaxScaler),
         RoundedText(100 - kMaxDpsFactor / MaxScaler * 100)});
}

DamageTypes StarBurstStreamDamageScaler::Calculate(DamageTypes input) {
    // Falls from 1 without stacks to 1.2 / MaxScaler with all of them. With a MaxScaler of 2, full
    // stacks give 0.6 at double speed, which is 1.2 times the usual damage per second. Half the
    // stacks give 0.8 at 1.5 times the speed, again 1.2.
    return input * (1 + (kMaxDpsFactor / StarBurstStream->MaxScaler - 1) * StarBurstStream->Fullness());
}

DamageTypes StarBurstStreamDamageScaler::CalculateForUI(DamageTypes input) {
    // Shows the damage at full stacks, whatever the present number is.
    return input * (kMaxDpsFactor / StarBurstStream->MaxScaler);
}

void StarBurstStreamDamageScaler::HitCallback(const AttackFormulaBelt& belt) {
    const Offensive* attacker = belt.offensive.Get();
    if (attacker && attacker->AttackData && attacker->AttackData->CanTriggerMeleeWeaponEffort) {
        // A reference into StarBurstStream, so the new stack counts for both the speed and the
        // damage.
        float& stacks = StarBurstStream->Stacks;
        stacks = std::clamp(stacks + 1, 0.0f, static_cast<float>(StarBurstStream->StackMax));
    }
}

}  // namespace redev::quastel::dishes
