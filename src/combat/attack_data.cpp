/*
 * Copies settings from another kind of attack data, turns an attack into translated text, and
 * passes hits on. The two text methods each collect words in a list and join them with a slash.
 * The HitCallback methods take a finished AttackResult and do nothing if their effect or listener
 * isn't set.
 */
#include "combat/attack_data.h"

#include "engine/extension.h"
#include "framework/text.h"
#include "weapons/attack_data2.h"

namespace redev::quastel {

// Overwrites each field named here, even with false; others, such as Name and Filter, keep their
// values.
void AttackData::Apply(const pellorin::AttackData2& data) {
    SetDamage2(data.Damage.AsInt());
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
    // The index of the damage kind picks the label, so the order here must match the order of the
    // kinds.
    constexpr std::array<std::string_view, DamageTypes::kKinds> kLabels = {
        "物理{0}", "劈砍{0}", "穿刺{0}", "火焰{0}", "毒素{0}", "魔法{0}", "液體{0}", "電擊{0}", "蟲蛀{0}"};
    std::vector<std::string> parts;
    for (int kind = 0; kind < DamageTypes::kKinds; ++kind) {
        if (data.Damage[kind] > 0) {
            const std::string value[] = {DescribedValue(data.Damage[kind]).Text};
            parts.push_back(FormatText(pellorin::Translate(kLabels[kind]), value));
        }
    }
    std::string name = data.Name.Text();
    // A name of only spaces, tabs and newlines counts as no name; the damage text then stands
    // alone, without the colon.
    bool isNamed = name.find_first_not_of(" \t\n") != std::string::npos;
    const std::string allies = data.Filter & Ally ? pellorin::Translate("[友方]") : "";
    const std::string words[] = {name, allies + Join(parts, "/")};
    return isNamed ? FormatText(pellorin::Translate("{0}：{1}"), words) : words[1];
}

// Without an attacker the result is a zero vector, which looks the same as a real place at zero.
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
    // The collider is needed because the effect appears at the centre of its bounds.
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
