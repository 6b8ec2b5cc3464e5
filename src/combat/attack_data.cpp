#include "combat/attack_data.h"

#include "engine/extension.h"
#include "framework/text.h"
#include "weapons/attack_data2.h"

namespace redev::quastel {

void AttackData::Apply(const pellorin::AttackData2& data) {
    SetDamage2(data.Damage.Whole());
    IsSword = data.IsSword;
    IsArrow = data.IsArrow;
    IsAxe = data.IsAxe;
    IsShield = data.IsShield;
    IsSpear = data.IsSpear;
    IsStaff = data.IsStaff;
    isDagger = data.IsDagger;
    HitStuck = data.HitStuck;
    CanTriggerMeleeWeaponEffort = data.IsMelee;
    CanTriggerMagicWeaponEffort = data.IsMagic;
    CanTriggerRangeWeaponEffort = data.IsRanged;
}

std::string AttackData::DescribeTags() const {
    const std::pair<bool, std::string_view> tags[] = {
        {IsSword, IsSwordString},
        {IsArrow, IsArrowString},
        {IsAxe, IsAxeString},
        {IsSpear, IsSpearString},
        {CanTriggerMeleeWeaponEffort, IsMeleeAttackString},
        {CanTriggerMagicWeaponEffort, CanTriggerMagicWeaponEffortString},
        {CanTriggerRangeWeaponEffort, CanTriggerRangeWeaponEffortString},
    };
    std::vector<std::string> words;
    for (const auto& [isSet, text] : tags) {
        if (isSet) {
            words.push_back(pellorin::Translate(text));
        }
    }
    return Join(words, "/");
}

std::string AttackDescription(const AttackData& data) {
    constexpr std::array<std::string_view, DamageTypes::kKinds> kLabels = {
        "物理", "劈砍", "穿刺", "火焰", "毒素", "魔法", "液體", "電擊", "蟲蛀"};  // untranslated
    std::vector<std::string> parts;
    for (int kind = 0; kind < DamageTypes::kKinds; ++kind) {
        if (data.Damage[kind] > 0) {
            parts.push_back(std::string(kLabels[kind]) + DescribedValue(data.Damage[kind]).Text);
        }
    }
    std::string name = data.Name.Text();
    bool isNamed = name.find_first_not_of(" \t\n") != std::string::npos;
    std::string text = isNamed ? name + "：" : "";  // untranslated
    text += data.Filter & Ally ? "[友方]" : "";     // untranslated
    return text + Join(parts, "/");
}

Vec3 AttackResult::PositionFrom() const {
    return Offensive ? Offensive->PositionFrom() : Vec3();
}

AttackResult AttackResult::Senescence(float damage, IDefensive& defensive) {
    AttackResult result;
    result.Defensive = defensive;
    result.Damage.Magic = damage;
    return result;
}

void PlainOffensive::HitCallback(const AttackResult& result) {
    if (HitEffect && result.Defensive && result.Defensive->Collider()) {
        HitEffect->Launch(result.Defensive->Collider()->Bounds().Center());
    }
}

void CasterMelee::HitCallback(const AttackResult& result) {
    if (HitCallbackListener) {
        HitCallbackListener->HitCallback(result);
    }
}

}  // namespace redev::quastel
