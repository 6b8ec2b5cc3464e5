#include "progress/growing_status.h"

#include "combat/attack_data.h"
#include "combat/offensive.h"
#include "framework/text.h"
#include "progress/user_status.h"

namespace pellorin {
namespace {

// A line about one sum.
class Description : public IColoredDescriber {
public:
    Description(std::string_view form, int value) : _form(form), _value(value) {}
    std::string DescriptionTemplate() const override { return std::string(_form); }
    std::vector<DescribedValue> ColoredValues() const override { return {_value}; }

private:
    std::string_view _form;
    int _value;
};

constexpr std::pair<std::string_view, int GrowingStatus::*> kDescriptions[] = {
    {"增加{0}%攻擊速度", &GrowingStatus::IncreaseAttackSpeedPercent},
    {"增加{0}%傷害", &GrowingStatus::IncreaseDamagePercent},
    {"增加普通攻擊{0}點傷害", &GrowingStatus::IncreaseWeaponNormalAttack},
    {"增加{0}%施法速度", &GrowingStatus::IncreaseCastingSpeed},
};

}  // namespace

GrowingStatus GrowingStatus::operator+(const GrowingStatus& other) const {
    return {IncreaseAttackSpeedPercent + other.IncreaseAttackSpeedPercent,
            IncreaseDamagePercent + other.IncreaseDamagePercent,
            IncreaseWeaponNormalAttack + other.IncreaseWeaponNormalAttack,
            RemoveHitStuck || other.RemoveHitStuck, IncreaseCastingSpeed + other.IncreaseCastingSpeed};
}

void GrowingStatus::GetDescription(std::vector<std::string>& lines) const {
    for (const auto& [form, sum] : kDescriptions) {
        if (this->*sum != 0) {
            lines.push_back(GetColoredDescription(Description(form, this->*sum)));
        }
    }
    if (RemoveHitStuck) {
        lines.emplace_back("近戰擊中不再產生阻力");
    }
}

quastel::DamageTypes AddtiveStatus::Calculate(quastel::DamageTypes damage, quastel::Offensive& offensive,
                                              quastel::Defensive&) {
    int bonus = UserStatus::Current().GrowingStatus.IncreaseWeaponNormalAttack;
    return offensive.IsBasicWeaponAttack ? damage + quastel::DamageTypes::OfMass(static_cast<float>(bonus))
                                         : damage;
}

quastel::DamageTypes MultiplyStatus::Calculate(quastel::DamageTypes damage, quastel::Offensive&,
                                               quastel::Defensive&) {
    int percent = UserStatus::Current().GrowingStatus.IncreaseDamagePercent;
    return damage * (1 + static_cast<float>(percent) * 0.01f);
}

quastel::DamageTypes ExtraCuisineDamage::Calculate(quastel::DamageTypes damage, quastel::Offensive& offensive,
                                                   quastel::Defensive&) {
    const UserStatus& status = UserStatus::Current();
    int percent = 0;
    for (const auto& bonus : status.ExtraCuisine) {
        if (auto* extra = dynamic_cast<const ExtraDamage*>(bonus.get())) {
            percent += extra->Value;
        }
    }
    if (offensive.AttackData && offensive.AttackData->IsSword) {
        percent += status.AddSwordDamagePercentPermanent;
    }
    return damage * (1 + static_cast<float>(percent) * 0.01f);
}

}  // namespace pellorin
