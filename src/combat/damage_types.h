#pragma once

#include <array>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "framework/names.h"
#include "host/base/math.h"

namespace redev::quastel {

// The untranslated names of the kinds of damage, in the order of the fields of DamageTypes.
struct DamageTypesNames {
    static constexpr std::string_view Mass = "打擊", Sharpness = "切割", Spike = "穿刺", Fire = "火焰",
                                      Poison = "毒素", Magic = "秘能", Water = "流水", Electricity = "電流",
                                      Bug = "蟲咬";
    static constexpr std::array<std::string_view, 9> All = {Mass,  Sharpness, Spike,       Fire, Poison,
                                                            Magic, Water,     Electricity, Bug};
};

struct SubDamage {
    std::string_view Name;
    float Value = 0;
};

// An amount of damage for each kind of damage, or a factor for each kind.
struct DamageTypes {
    static constexpr int kKinds = 9;

    float Mass = 0, Sharpness = 0, Spike = 0, Fire = 0, Poison = 0, Magic = 0, Water = 0, Electricity = 0,
          Bug = 0;

    constexpr DamageTypes() = default;
    constexpr explicit DamageTypes(float each)
        : Mass(each),
          Sharpness(each),
          Spike(each),
          Fire(each),
          Poison(each),
          Magic(each),
          Water(each),
          Electricity(each),
          Bug(each) {}
    // Returns damage of the kind Mass only. Most attacks do this kind of damage.
    static constexpr DamageTypes OfMass(float mass) {
        DamageTypes damage;
        damage.Mass = mass;
        return damage;
    }
    static const DamageTypes One;  // the factor 1 for each kind

    float& operator[](int kind) { return this->*kFields[kind]; }
    float operator[](int kind) const { return this->*kFields[kind]; }
    bool operator==(const DamageTypes&) const = default;

    DamageTypes operator+(const DamageTypes& other) const;
    DamageTypes operator-(const DamageTypes& other) const;
    // multiplies each kind with the same kind of `other`
    DamageTypes operator*(const DamageTypes& other) const;
    DamageTypes operator*(float scale) const { return *this * DamageTypes(scale); }

    float Sum() const;
    void Normalize();  // sets negative values to 0
    // Returns the largest value, or 0 if all are negative.
    float Highest() const;
    SubDamage GetHighest() const;
    std::array<SubDamage, kKinds> SubDamages() const;

    // Returns the sum of all kinds as translated text, such as "12.5點", in the colour of the first kind.
    std::string Describe() const;
    // Returns a list of the factors as percentages, each in the colour of its kind. Factors that equal
    // `ignore` are left out.
    std::string ScalerDescribe(float ignore) const;

private:
    static constexpr std::array<float DamageTypes::*, kKinds> MakeFields() {
        return {&DamageTypes::Mass,  &DamageTypes::Sharpness,   &DamageTypes::Spike,
                &DamageTypes::Fire,  &DamageTypes::Poison,      &DamageTypes::Magic,
                &DamageTypes::Water, &DamageTypes::Electricity, &DamageTypes::Bug};
    }
    static const std::array<float DamageTypes::*, kKinds> kFields;
};

inline constexpr DamageTypes DamageTypes::One{1};
inline constexpr std::array<float DamageTypes::*, DamageTypes::kKinds> DamageTypes::kFields = MakeFields();

// A kind of damage with its colour in descriptions.
struct ColorPair {
    std::string Name;
    host::Color Color;
    std::string HexCode;  // RRGGBB

    ColorPair() = default;
    ColorPair(std::string_view name, host::Color color);
};

// The colours in which descriptions write damage, for light pages and for dark pages. The game manager owns
// the current instance.
class DamageTypesColor {
public:
    static inline DamageTypesColor* Instance = nullptr;
    // true: use ColorPairsDark; menu pages set this before they describe damage
    static inline bool UsingDark = false;

    std::vector<ColorPair> ColorPairs, ColorPairsDark;  // colours in the order of the damage kinds

    DamageTypesColor();
    ~DamageTypesColor();
    const std::vector<ColorPair>& GetColorPairs() const { return UsingDark ? ColorPairsDark : ColorPairs; }
};

}  // namespace redev::quastel
