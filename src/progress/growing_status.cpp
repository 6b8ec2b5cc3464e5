/*
 * Adds up the bonuses of dishes and purchases, describes them, and applies them to the hero's
 * hits. Each Calculate takes the damage so far and returns it raised, or unchanged if its
 * condition fails. Because the values are looked up at each call, a change in the user status or
 * in the eaten dishes counts from the next hit on.
 */
#include "progress/growing_status.h"

#include "combat/attack_data.h"
#include "combat/damage_records.h"
#include "combat/offensive.h"
#include "components/game/fx_pool.h"
#include "cuisine/hero_conditions.h"
#include "engine/extension.h"
#include "framework/text.h"
#include "progress/extra_cuisine.h"
#include "progress/user_status.h"

namespace pellorin {
namespace {

// A line of text about one value of GrowingStatus. `form` is the untranslated text, with a placeholder for
// the value.
class Description : public IColoredDescriber {
public:
    Description(std::string_view form, int value) : _form(form), _value(value) {}
    std::string DescriptionTemplate() const override { return Translate(_form); }
    std::vector<DescribedValue> ColoredValues() const override { return {_value}; }

private:
    // This is only a view, so the text must outlive the object. The forms in kDescriptions are
    // literals and do.
    std::string_view _form;
    int _value;
};

// 25 percent gives the factor 1.25, and 0 changes nothing. Raising twice multiplies: 20 and then
// 50 percent turn 100 into 180, not 170.
quastel::DamageTypes Raised(quastel::DamageTypes damage, float percent) {
    return damage * (1 + percent * 0.01f);
}

// Returns the dish if the hero has it in his stomach, otherwise null.
CuisineData* Eaten(std::string_view key) {
    // The cast gives null both for a null result and for an entry of another type, so IsEquipt is
    // called only on a real dish.
    auto* dish = dynamic_cast<CuisineData*>(CuisineData::FindById(key));
    return dish && dish->IsEquipt() ? dish : nullptr;
}

// An attack without AttackData2 doesn't count as a blow.
bool IsBlow(const quastel::Offensive& offensive) {
    return offensive.AttackData2 && offensive.AttackData2->IsMelee;
}

// Pairs each text with the member that it describes. A new number in GrowingStatus needs an entry
// here to be shown, and a term in operator+ to be summed.
constexpr std::pair<std::string_view, int GrowingStatus::*> kDescriptions[] = {
    {"增加{0}%攻擊速度", &GrowingStatus::IncreaseAttackSpeedPercent},
    {"增加{0}%傷害", &GrowingStatus::IncreaseDamagePercent},
    {"增加普通攻擊{0}點傷害", &GrowingStatus::IncreaseWeaponNormalAttack},
    {"增加{0}%施法速度", &GrowingStatus::IncreaseCastingSpeed},
};

}  // namespace

GrowingStatus GrowingStatus::operator+(const GrowingStatus& other) const {
    // The values must stand in the order in which the struct declares its members. Two swapped int
    // members would still compile. RemoveHitStuck can't be summed, so one dish that has it is
    // enough.
    return {IncreaseAttackSpeedPercent + other.IncreaseAttackSpeedPercent,
            IncreaseDamagePercent + other.IncreaseDamagePercent,
            IncreaseWeaponNormalAttack + other.IncreaseWeaponNormalAttack,
            RemoveHitStuck || other.RemoveHitStuck, IncreaseCastingSpeed + other.IncreaseCastingSpeed};
}

void GrowingStatus::GetDescription(std::vector<std::string>& lines) const {
    for (const auto& [form, sum] : kDescriptions) {
        // With IncreaseDamagePercent at 15 and the rest at 0, only the second form yields a line.
        // Negative values are listed, too.
        if (this->*sum != 0) {
            lines.push_back(GetColoredDescription(Description(form, this->*sum)));
        }
    }
    if (RemoveHitStuck) {
        lines.push_back(Translate("近戰擊中不再產生阻力"));
    }
}

quastel::DamageTypes AddtiveStatus::Calculate(quastel::DamageTypes damage, quastel::Offensive& offensive,
                                              quastel::Defensive&) {
    // This is a fixed amount, not a percentage: 5 adds OfMass(5), however strong the attack is.
    int bonus = UserStatus::Current().GrowingStatus.IncreaseWeaponNormalAttack;
    return offensive.IsBasicWeaponAttack ? damage + quastel::DamageTypes::OfMass(static_cast<float>(bonus))
                                         : damage;
}

quastel::DamageTypes MultiplyStatus::Calculate(quastel::DamageTypes damage, quastel::Offensive&,
                                               quastel::Defensive&) {
    int percent = UserStatus::Current().GrowingStatus.IncreaseDamagePercent;
    return Raised(damage, static_cast<float>(percent));
}

quastel::DamageTypes ExtraCuisineDamage::Calculate(quastel::DamageTypes damage, quastel::Offensive& offensive,
                                                   quastel::Defensive&) {
    const UserStatus& status = UserStatus::Current();
    int percent = 0;
    // Percentages are added before the damage is raised once, so two bonuses of 20 give 40
    // percent, not 44. Bonuses of other classes fail the cast and are skipped.
    for (const auto& bonus : status.ExtraCuisine) {
        if (auto* extra = dynamic_cast<const ExtraDamage*>(bonus.get())) {
            percent += extra->Value;
        }
    }
    if (offensive.AttackData && offensive.AttackData->IsSword) {
        // Joins the same sum: 40 from the shop and 10 for swords give the factor 1.5.
        percent += status.AddSwordDamagePercentPermanent;
    }
    return Raised(damage, static_cast<float>(percent));
}

quastel::DamageTypes ChainMelee::Calculate(quastel::DamageTypes damage, quastel::Offensive& offensive,
                                           quastel::Defensive&) {
    // The dish is looked up only after both conditions hold. Its value for level 0 is used as a
    // percentage.
    CuisineData* dish = IsBlow(offensive) && IsChainMeleeActive::IsIt() ? Eaten("ChainMelee") : nullptr;
    return dish ? Raised(damage, dish->GetValueByLevel(0)) : damage;
}

quastel::DamageTypes GlassCannon::Calculate(quastel::DamageTypes damage, quastel::Offensive&,
                                            quastel::Defensive&) {
    CuisineData* dish = Eaten("GlassCannon");
    return dish ? Raised(damage, dish->GetValueByLevel(0)) : damage;
}

quastel::DamageTypes WeightAttack::Calculate(quastel::DamageTypes damage, quastel::Offensive& offensive,
                                             quastel::Defensive& defensive) {
    CuisineData* dish = IsBlow(offensive) ? Eaten("WeightAttackRecipe") : nullptr;
    // Returning here also skips the effect, so it appears only on hits that get the bonus.
    if (!dish || !dish->IsConditionOkay()) {
        return damage;
    }
    if (!_fx) {
        constexpr int kEffects = 5;
        // The dish's asset must contain an object named fxManager, because the result of Find is
        // dereferenced. Later hits reuse _fx.
        Object* asset = dish->GetAsset();
        _fx = std::make_shared<Fx>(*asset->Root().Find("fxManager"), kEffects, false, false, true);
        _fx->DontDestroy();
    }
    _fx->Launch(defensive.WolrdPosition());
    return Raised(damage, dish->GetValueByLevel(0));
}

void DpsRecorder::Callback(const quastel::AttackFormulaBelt& belt) {
    quastel::RecordHit(belt);
}

}  // namespace pellorin
