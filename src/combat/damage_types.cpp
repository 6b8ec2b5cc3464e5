/*
 * Calculates with damage that is split by kind, and writes it as coloured text. The operators and
 * sums go through the kinds by index, so the order of the fields, the names and the colours has to
 * agree. The texts take their colours from the current DamageTypesColor, which holds one palette
 * for light pages and one for dark pages.
 */
#include "combat/damage_types.h"

#include <cmath>

#include "engine/extension.h"
#include "framework/text.h"

namespace redev::quastel {
namespace {

constexpr std::string_view kUnit = "點", kPercent = "％ ", kSeparator = "\b/", kColorHead = "<color=#",
                           kColorHeadEnd = "> ", kColorEnd = " </color>";
constexpr int kDescribedKinds = 8;  // descriptions leave out "bites", the last kind of damage

// Colours for light pages and for dark pages, in the order of the damage kinds.
constexpr uint32_t kInk[] = {0x7A4A2B, 0x5B6470, 0x8A5A78, 0xB5401F, 0x5F7A1E,
                             0x6A4AA0, 0x2B6E9C, 0xA37A08, 0x6B5B2E};
constexpr uint32_t kGlow[] = {0xE0A878, 0xC3CEDB, 0xE3A6CC, 0xFF8A5C, 0xB6DB62,
                              0xBEA2F5, 0x7CC4F0, 0xFFD75A, 0xCDB978};

// Returns the colour of a kind of damage. Returns an empty text if there is no palette.
std::string_view HexCode(size_t kind) {
    // The returned view points into a string of the palette, so it must be used before the palette
    // is destroyed or changed.
    const DamageTypesColor* palette = DamageTypesColor::Instance;
    return palette && kind < palette->GetColorPairs().size() ? palette->GetColorPairs()[kind].HexCode
                                                             : std::string_view();
}

template <class Combine>
DamageTypes ForEachKind(const DamageTypes& a, const DamageTypes& b, Combine combine) {
    DamageTypes result;
    for (int kind = 0; kind < DamageTypes::kKinds; ++kind) {
        result[kind] = combine(a[kind], b[kind]);
    }
    return result;
}

}  // namespace

DamageTypes DamageTypes::operator+(const DamageTypes& other) const {
    return ForEachKind(*this, other, std::plus());
}

DamageTypes DamageTypes::operator-(const DamageTypes& other) const {
    return ForEachKind(*this, other, std::minus());
}

DamageTypes DamageTypes::operator*(const DamageTypes& other) const {
    return ForEachKind(*this, other, std::multiplies());
}

float DamageTypes::Sum() const {
    float sum = 0;
    for (int kind = 0; kind < kKinds; ++kind) {
        sum += (*this)[kind];
    }
    return sum;
}

void DamageTypes::Normalize() {
    for (int kind = 0; kind < kKinds; ++kind) {
        (*this)[kind] = std::max(0.0f, (*this)[kind]);
    }
}

float DamageTypes::Highest() const {
    float highest = 0;
    for (int kind = 0; kind < kKinds; ++kind) {
        highest = std::max(highest, (*this)[kind]);
    }
    return highest;
}

// Highest() returns one of the values unchanged, so the exact comparison finds it. If several
// kinds are equal, the first one wins. If all are negative, Highest() is 0 and nothing matches;
// the first kind is then returned with its negative value.
SubDamage DamageTypes::GetHighest() const {
    float highest = Highest();
    for (const SubDamage& sub : SubDamages()) {
        if (sub.Value == highest) {
            return sub;
        }
    }
    return SubDamages()[0];
}

std::array<SubDamage, DamageTypes::kKinds> DamageTypes::SubDamages() const {
    std::array<SubDamage, kKinds> subs;
    for (int kind = 0; kind < kKinds; ++kind) {
        subs[kind] = {DamageTypesNames::All[kind], (*this)[kind]};
    }
    return subs;
}

std::string DamageTypes::Describe() const {
    std::string text(kColorHead);
    text.append(HexCode(0)).append(kColorHeadEnd).append(DescribedValue(Sum()).Text);
    return text.append(pellorin::Translate(kUnit)).append(kColorEnd);
}

std::string DamageTypes::ScalerDescribe(float ignore) const {
    std::string text;
    for (int kind = 0; kind < kDescribedKinds; ++kind) {
        float value = (*this)[kind];
        // Only an exact match is left out. If `ignore` is 1, a factor of 1 is skipped, but 1.001
        // is still listed, as 100 percent.
        if (value == ignore) {
            continue;
        }
        text.append(text.empty() ? std::string_view() : kSeparator);
        text.append(kColorHead).append(HexCode(kind)).append(kColorHeadEnd);
        text.append(std::to_string(RoundToInt(value * 100.0f))).append(kPercent);
        text.append(pellorin::Translate(DamageTypesNames::All[kind])).append(kColorEnd);
    }
    return text;
}

ColorPair::ColorPair(std::string_view name, host::Color color) : Name(name), Color(color) {
    for (float part : {color.r, color.g, color.b}) {
        constexpr std::string_view kDigits = "0123456789ABCDEF";
        int level = RoundToInt(Clamp01(part) * 255);
        HexCode += kDigits[level / 16];
        HexCode += kDigits[level % 16];
    }
}

DamageTypesColor::DamageTypesColor() {
    // Reads one entry per kind from kInk and kGlow, so a new kind of damage needs a colour in both
    // tables.
    for (int kind = 0; kind < DamageTypes::kKinds; ++kind) {
        ColorPairs.emplace_back(DamageTypesNames::All[kind], Color::Hex(kInk[kind]));
        ColorPairsDark.emplace_back(DamageTypesNames::All[kind], Color::Hex(kGlow[kind]));
    }
}

DamageTypesColor::~DamageTypesColor() {
    // If another palette has become the current one in the meantime, it must stay when this one is
    // destroyed.
    if (Instance == this) {
        Instance = nullptr;
    }
}

}  // namespace redev::quastel
