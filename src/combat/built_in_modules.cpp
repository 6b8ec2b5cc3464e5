/*
 * Shows effects, records damage, drops items or brings in objects when hits happen, and scales the
 * damage that the hero takes. The Calculate functions find attacker and defender in
 * TranportingBelt, which must be set before the call, while the HitCallback functions get a belt
 * that also holds the final damage. Only the hero's difficulty module returns something other than
 * its input. Its counter of helped hits is static, so all its instances use up the same supply.
 */
#include "combat/built_in_modules.h"

#include <fmt/format.h>

#include "combat/attack_data.h"
#include "combat/attack_formula.h"
#include "combat/battle_manager.h"
#include "combat/fight_rests.h"
#include "framework/hierarchy.h"
#include "host/base/log.h"
#include "progress/debug_switches.h"

namespace redev::quastel {
namespace {

// Players who die often can accept help: then the next hits on the hero do less damage. At first the damage
// is reduced by the fraction kMaxKindness. During the last kKindnessFadeHits hits the help gets smaller and
// smaller.
constexpr float kMaxKindness = 0.8f, kKindnessFadeHits = 20;

// Without a defender the group plays where it already is, even if `atTarget` is true.
void PlayAtTarget(const DamageModule& module, FxManager* group, bool atTarget) {
    if (!group) {
        return;
    }
    if (atTarget && module.Defensive()) {
        group->SetPosition(module.Defensive()->Place());
    }
    group->Toggle(true);
}

}  // namespace

void DefaultFxManager::Fields(FieldList& fields) {
    fields.Add("SuperEffective", SuperEffective)
        .Add("MassHit", MassHit)
        .Add("Sharpness", Sharpness)
        .Add("Spike", Spike)
        .Add("Eletric", Eletric)
        .Add("PoisonHit", PoisonHit)
        .Add("Poison", Poison)
        .Add("Bleed", Bleed)
        .Add("Swing", Swing)
        .Add("SpellBreak", SpellBreak)
        .Add("Fire", Fire)
        .Add("HealthBar", HealthBar);
}

DefaultFxManager* DefaultFxManager::Instance() {
    return FindOnce<DefaultFxManager>().Get();
}

// `usual` points to a member, so this one function serves each effect field. An effect that is
// already set is kept. If the scene has no defaults, or this one is empty, `effect` stays null and
// the caller must cope with that.
void DefaultFxManager::Fill(Ref<FxManager>& effect, Ref<FxManager> DefaultFxManager::* usual,
                            Component& owner) {
    const DefaultFxManager* all = Instance();
    if (!effect && all && all->*usual) {
        effect = InstantiateAsChild(owner, *(all->*usual));
        effect->Toggle(false);
    }
}

void DamageModuleFx::Fields(FieldList& fields) {
    fields.Add("TelportToTarget", TelportToTarget).Add("FxManager", FxManager);
}

DamageTypes DamageModuleFx::Calculate(DamageTypes input) {
    PlayAtTarget(*this, FxManager.Get(), TelportToTarget);
    return input;
}

void DamageModuleFxExplodeHand::Fields(FieldList& fields) {
    DamageModuleFx::Fields(fields);
    fields.Add("Log", Log);
}

DamageTypes DamageModuleFxExplodeHand::Calculate(DamageTypes input) {
    if (TelportToTarget && Defensive() && FxManager) {
        FxManager->SetPosition(Defensive()->Place());
    }
    Offensive* attacker = PipelineOffensive();
    bool plays = attacker && attacker->AttackData && !attacker->AttackData->CanTriggerDotEffort;
    if (plays) {
        // Passes false because the group was already moved above. That move doesn't depend on the
        // kind of hit, only the playing does.
        PlayAtTarget(*this, FxManager.Get(), false);
    }
    if (Log) {
        LogMessage(plays ? "FxManager" : "Offensive", Owner().Path());
    }
    return input;
}

DamageTypes DamageModuleHeroDiffcult::Calculate(DamageTypes input) {
    // Without this return, the flat part below would turn a hit of 0 into one that hurts. Such a
    // hit also uses up none of the helped hits.
    if (input.Sum() <= 0) {
        return input;
    }
    auto difficulty = static_cast<float>(ISavedGame::Instance ? ISavedGame::Instance->Difficulty() : 0);
    // The flat part is divided by the number of kinds, so that over all kinds it adds up to 5 per
    // step of difficulty. At difficulty 2, an input of 10 in total becomes 10 * 1.2 + 10 = 22.
    DamageTypes damage =
        input * (difficulty * 0.1f + 1) +
        DamageTypes::One * (difficulty * AddingDamagePerDifficulty / static_cast<float>(DamageTypes::kKinds));
    if (KindnessSpellCount > 0) {
        // With 20 or more helped hits left, the cap gives 1 and the hero takes 20% of the damage.
        // With 10 left it is 0.5, so he takes 60%, and with 1 left he takes 95% + 1% = 96%.
        float kindness = std::min(static_cast<float>(KindnessSpellCount) / kKindnessFadeHits, 1.0f);
        damage = damage * (1 - kMaxKindness * kindness);
        --KindnessSpellCount;
    }
    return damage;
}

void DamageModuleHitFx::Setup(const AttackData& attackdata) {
    const DefaultFxManager* effects = DefaultFxManager::Instance();
    if (!effects) {
        return;
    }
    const DamageTypes& damage = attackdata.Damage;
    float highest = damage.Highest();
    // The first kind that equals the highest amount wins, so the order decides ties: equal fire
    // and spike damage shows Fire. The last entry holds the highest amount itself, which makes
    // MassHit the choice if no kind listed before it matches.
    const std::pair<float, const Ref<redev::FxManager>&> kinds[] = {
        {damage.Fire, effects->Fire},           {damage.Poison, effects->PoisonHit},
        {damage.Electricity, effects->Eletric}, {damage.Spike, effects->Spike},
        {damage.Sharpness, effects->Sharpness}, {highest, effects->MassHit},
    };
    for (const auto& [amount, effect] : kinds) {
        if (amount == highest) {
            FxManager = effect ? &Instantiate(*effect) : nullptr;
            return;
        }
    }
}

DamageTypes DamageModuleHitFx::Calculate(DamageTypes input) {
    Offensive* attacker = PipelineOffensive();
    quastel::Defensive* target = Defensive();
    if (!target) {
        LogError("!Defensive", Owner().Path());
        return input;
    }
    // A corpse shows the effect only if the attacker is a corpse harvester.
    if (target->IsWaterShield || (target->IsCorpse && !(attacker && attacker->IsCorpseHarvester))) {
        return input;
    }
    // The choice is made from the attack's own damage, not from `input`, which earlier modules may
    // have changed. Once an effect exists it is kept, even if later hits have another highest
    // kind.
    if (!FxManager && attacker && attacker->AttackData) {
        Setup(*attacker->AttackData);
    }
    PlayAtTarget(*this, FxManager.Get(), true);
    return input;
}

void DamageModuleToIDefensive::HitCallback(const AttackFormulaBelt& belt) {
    Result.Damage = belt.Result;
    Result.Defensive = IDefensive;
    if (IDefensive) {
        IDefensive->Hurt(Result);
    }
}

void HeroDamageRecoder::HitCallback(const AttackFormulaBelt& belt) {
    if (ISavedGame::Instance) {
        ISavedGame::Instance->AddHurt(belt.Result.Sum());
    }
    RecordBlowTime(belt.Result.Sum());
}

void DebugLogDamageModule::HitCallback(const AttackFormulaBelt& belt) {
    quastel::Offensive* attacker = belt.offensive.Get();
    if (!DebugSwitches::ShowsMarks() || !attacker || !belt.defensive) {
        return;
    }
    DamageTypes damage = attacker->AttackData ? attacker->AttackData->Damage : DamageTypes{};
    const float basic = damage.Sum();
    std::vector<std::string> nodes, callbacks;
    // Runs the nodes again, from the attack's basic damage, to get the sum after each one. The
    // modules of the chains take no part in this, so the last sum can differ from the result
    // logged below.
    for (const auto& listed : attacker->IOffensivePipeNodes()) {
        IOffensivePipeNode& node = *listed;
        damage = node.Calculate(damage, *attacker, *belt.defensive);
        nodes.push_back(fmt::format("{}. {} : {}", nodes.size(), NameOfType(typeid(node)), damage.Sum()));
    }
    for (const auto& listed : attacker->IHitCallbacks()) {
        const IHitCallback2& callback = *listed;
        callbacks.push_back(fmt::format("{}.{}", callbacks.size(), NameOfType(typeid(callback))));
    }
    LogMessage(fmt::format("Offensives: basic damage:{}\n{}\nresult:{}\n", basic, Join(nodes, "\n"),
                           belt.Result.Sum()));
    LogMessage(fmt::format("{}:{}\n {}", "offensiveHitCallbacks", callbacks.size(), Join(callbacks, "\n")));
}

DamageTypes DamageModuleDropItem::Calculate(DamageTypes input) {
    // Judges the damage as it arrives at this place in the chain, not the final result. A hit
    // equal to the threshold drops nothing, because the difference must be above 0.
    if (!Dropped && (input - Threshold).Sum() > 0) {
        Dropped = true;
        BattleManager::Instance().Drop(ToDrop, Owner().Position().XY());
    }
    return input;
}

void KillToSummon::Fields(FieldList& fields) {
    fields.Add("Summonees", Summonees).Add("LocatorToSummonAt", LocatorToSummonAt).Add("FxSummon", FxSummon);
}

void KillToSummon::Callback(const AttackFormulaBelt& belt) {
    // IsAlive tells whether this hit killed the target only because callbacks run after the hit
    // was applied.
    if (!belt.defensive || belt.defensive->IsAlive() || Summonees.empty()) {
        return;
    }
    Object& summoned = *NextLooply(Summonees, index);
    // The list is used in a loop, so the object may still be active from an earlier turn.
    // Switching it off first makes sure that it is really switched on anew.
    summoned.SetActive(false);
    summoned.SetActive(true);
    summoned.SetPosition(LocatorToSummonAt->Position());
    if (FxSummon) {
        FxSummon->PlayAt(LocatorToSummonAt->Position());
    }
}

void Hitcallbacks::Callback() {
    // Counts with an index and reads the size again each time, so a callback may add to the list
    // or clear it while the loop runs.
    for (size_t i = 0; i < Callbacks.size(); ++i) {
        if (Callbacks[i]) {
            Callbacks[i]->Callback();
        }
    }
}

}  // namespace redev::quastel
