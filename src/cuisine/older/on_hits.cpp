#include "cuisine/older/on_hits.h"

#include "combat/defensive.h"
#include "combat/dot_runners.h"
#include "host/base/random.h"
#include "progress/experience.h"

namespace redev::quastel::dishes {

DamageTypes OnHit::Calculate(DamageTypes input) {
    if (Defensive() && Is(_mark)) {
        Act(*Defensive());
    }
    return input;
}

void DotHit::Fields(FieldList& fields) {
    OnHit::Fields(fields);
    fields.Add("DotData", DotData);
}

void DotHit::Act(quastel::Defensive& target) {
    if (!Is(&AttackData::CanTriggerDotEffort)) {
        HeroDotUpdaters::ExecuteDot(DotData, target);
        Show();
    }
}

// Returns the text about the damage, including the changes by the hero's other dishes. To calculate them, one
// of the attackers for damage over time gets this dish's data for a moment. It doesn't matter which one,
// because all of them have the same modules.
std::string DotHit::What() const {
    Offensive& example = HeroDotUpdaters::GetOrCreate().DotUpdaters().back()->Offensive();
    const auto before = std::exchange(example.AttackData, DotData->AttackData);
    const std::string what = DotData->Describe(example);
    example.AttackData = before;
    return what;
}

void HitToGenerateExp::Fields(FieldList& fields) {
    OnHit::Fields(fields);
    fields.Add("Probability", Probability);
}

void HitToGenerateExp::Act(quastel::Defensive& target) {
    ExpManager* orbs = ExpManager::Instance();
    if (orbs && RandomValue() < Probability) {
        orbs->Generate(1, target.WolrdPosition());
    }
}

void HitToGenerateExp::Describe(std::string& text) const {
    text +=
        TranslateWith("每次攻擊擊中時， {0}%機率 獲得1領悟點並回復1生命。", {RoundedText(Probability * 100)});
}

}  // namespace redev::quastel::dishes
