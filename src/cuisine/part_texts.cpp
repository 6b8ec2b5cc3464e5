/*
 * Turns a part of a dish into a short text with its numbers filled in. A part that describes
 * itself supplies its own form and values; for the others a table, searched by exact class, pairs
 * a form with functions that read the values from the part. Both ways end in the same filling
 * step, and a class without an entry yields its name.
 */
#include "cuisine/part_texts.h"

#include <fmt/format.h>

#include "cuisine/charge_effects.h"
#include "cuisine/event_conditions.h"
#include "cuisine/guavas.h"
#include "cuisine/hero_conditions.h"
#include "cuisine/hero_effects.h"
#include "cuisine/own_attacks.h"
#include "cuisine/shields.h"
#include "tables/cuisines/cuisine_tables.h"

namespace pellorin {
namespace {

struct PartText {
    // A reference, because a type_info can't be copied; the object that typeid yields lives until
    // the program ends.
    const std::type_info& Kind;
    // Only a view, so the text must outlive the table, as string literals do.
    std::string_view DescriptionTemplate;
    // Returns the values in the order of the placeholders: the first replaces {0}, the second {1}.
    std::function<std::vector<DescribedValue>(const void* part)> ColoredValues;
};

// The values are members of the part, or functions of it.
template <class Part, class... Values>
PartText Says(std::string_view form, Values... values) {
    // The lambda outlives this call, so it copies the member pointers and functions. The cast is
    // valid only for the address of a complete object of exactly this class, which the search by
    // type ensures. std::invoke takes both kinds of value: &GainOneStack::Max reads that member,
    // while Keys gets the whole part.
    return {typeid(Part), form, [=](const void* part) {
                return std::vector<DescribedValue>{std::invoke(values, *static_cast<const Part*>(part))...};
            }};
}

// Keeps the order of Inputs: two inputs named X and Y give 「X」＋「Y」.
std::string Keys(const ComboInput& combo) {
    std::vector<std::string> names;
    for (quastel::InputName input : combo.Inputs) {
        names.push_back(fmt::format("「{}」", GetName(input)));  // untranslated
    }
    return Join(names, "＋");  // untranslated
}

// A derived class needs a row of its own, since its base's row doesn't match it. The row of
// TriggerAttack describes the attack data through DescribePart, so that pointer must not be null.
// Two values don't depend on the part: the upper limit of GainShield is the first number of the
// dish Whiplash, and the health from DropingGuava is the constant 5.
const PartText kTexts[] = {
    // When it works: weapons
    Says<IsAxe>("斧頭"),                                 // untranslated
    Says<IsBowOrArrow>("弓箭"),                          // untranslated
    Says<IsDagger>("匕首與其造成的持續傷害，"),          // untranslated
    Says<IsMagic>("魔法"),                               // untranslated
    Says<IsScythe>("鐮刀"),                              // untranslated
    Says<IsShield>("盾牌"),                              // untranslated
    Says<IsSpear>("槍矛"),                               // untranslated
    Says<IsStaff>("法杖"),                               // untranslated
    Says<IsSword>("刀劍"),                               // untranslated
    Says<IsSwordArt>("劍技"),                            // untranslated
    Says<IsMelee>("近戰"),                               // untranslated
    Says<IsDot>("持續傷害"),                             // untranslated
    Says<DoubleWeapon>("若雙手武器的攻擊範圍有交集，"),  // untranslated
    Says<UsingShield>("舉起盾牌"),                       // untranslated
    Says<WhenBowFullCharged>("拉滿弓"),                  // untranslated
    Says<MeleeAttack>("使用近戰攻擊"),                   // untranslated
    // The hero
    Says<InAir>("在空中"),                                                      // untranslated
    Says<HeroHealthGreaterThan>("生命大於{0}", &HeroHealthGreaterThan::Value),  // untranslated
    Says<ComboInput>("輸入{0}，", Keys),                                        // untranslated
    Says<JumpFromGround>("起跳"),                                               // untranslated
    Says<WhenDodge>(
        "每次跳躍、快速下墜、衝刺、翻滾時，獲得一層充能，最多{0}層，受傷則失去所有充能",  // untranslated
        &WhenDodge::MaxStacks),
    // Hits, and their absence
    Says<Coolodwn>("{0}秒冷卻，", &Coolodwn::Duration),            // untranslated
    Says<WhenHit>("擊中"),                                         // untranslated
    Says<DoubleHitCondition>("以不同的攻擊同時擊中，"),            // untranslated
    Says<WhenHurt>("受到攻擊之後{0}秒內，", &WhenHurt::Cooldown),  // untranslated
    Says<DontLosingHealth>("維持不損失生命"),                      // untranslated
    Says<DontGetHurt>("不受到攻擊"),                               // untranslated

    // What it does: charges
    Says<GainOneStack>("獲得一層充能，最多{0}層", &GainOneStack::Max),                       // untranslated
    Says<GainStackWhenHit>("擊中獲得一層充能，最多{0}層", &GainStackWhenHit::Max),           // untranslated
    Says<LosingStacks>("每秒失去{0}層充能", &LosingStacks::StacksPerSecond),                 // untranslated
    Says<IncreaseDamageByStacks>("每層充能增加{0}%傷害", &IncreaseDamageByStacks::Percent),  // untranslated
    Says<IncreaseAttackingSpeedByStacks>("每層充能增加{0}%攻擊速度",                         // untranslated
                                         &IncreaseAttackingSpeedByStacks::Percent),
    Says<DecreasingAttackByStacks>("每層充能減少{0}%傷害"),                                   // untranslated
    Says<GainShieldByStacks>("每層充能提供{0}點護盾", &GainShieldByStacks::ShieldPerStacks),  // untranslated
    // Shields and attacks of its own
    Says<Shield>("獲得可以抵銷最多{0}點傷害的護盾"),                                  // untranslated
    Says<GainShield>("擊中獲得可吸收{0}點傷害的護盾，最多{1}點", &GainShield::Count,  // untranslated
                     [](const GainShield&) { return CuisineData2List_c2::Whiplash.GetValueByLevel(0); }),
    Says<TriggerAttack>("{0}", [](const TriggerAttack& attack) { return DescribePart(*attack.AttackData2); }),
    Says<AppendingFxWhenHit>("附加{0}點範圍傷害", &AppendingFxWhenHit::Damage),  // untranslated
    Says<DropingGuava>("再受到攻擊時，掉落能回復{0}生命的芭樂",                  // untranslated
                       [](const DropingGuava&) { return 5; }),
    // The hero
    Says<IncreaseAttackingSpeed>("提升{0}%攻擊速度"),                                          // untranslated
    Says<IncreaseMovingSpeed>("增加{0}%移動速度"),                                             // untranslated
    Says<IncreaseHealthMax2>("增加{0}最大生命"),                                               // untranslated
    Says<IncreaseWeaponSize>("增加{0}攻擊範圍", &IncreaseWeaponSize::Percent),                 // untranslated
    Says<HealthRegenerationEffect>("每秒恢復{0}點生命"),                                       // untranslated
    Says<ReduceCooldown>("減少{0}秒冷卻、不攻擊、或不受傷的時間", &ReduceCooldown::Duration),  // untranslated
    Says<RemoveHitStuck>("擊中不再有阻力"),                                                    // untranslated
};

std::string Fill(std::string_view form, const std::vector<DescribedValue>& values) {
    std::vector<std::string> texts;
    for (const DescribedValue& value : values) {
        texts.push_back(value.Text);
    }
    return FormatText(form, texts);
}

}  // namespace

// The template in the header prefers this overload, so a row in the table has no effect for a part
// that is an IColoredDescriber.
std::string DescribePart(const IColoredDescriber& part) {
    return Fill(part.DescriptionTemplate(), part.ColoredValues());
}

// The void pointer carries no type, so `kind` must be the dynamic type and `part` the address of
// the complete object. The template in the header gets them with typeid and a dynamic_cast to
// const void*; the address of a base inside the object can differ, and the values would then be
// read from the wrong place.
std::string DescribePart(const std::type_info& kind, const void* part) {
    const auto* text =
        std::ranges::find_if(kTexts, [&kind](const PartText& text) { return text.Kind == kind; });
    // Without a row the part isn't read at all.
    return text != std::end(kTexts) ? Fill(text->DescriptionTemplate, text->ColoredValues(part))
                                    : NameOfType(kind);
}

}  // namespace pellorin
