#pragma once

#include <vector>

#include "framework/hierarchy.h"
#include "framework/locomotion.h"

// Builds the description of a dish or a weapon for the older pages. It consists of the texts of several
// components.
namespace redev::quastel::dishes {

class DescribeForUICollector {
public:
    // Returns one line for each kind of component that has a text. Searches the object and its children, and
    // also parts that were moved from there to other parents.
    const std::string& Collect(Object& object);

    std::span<const IDescribeForUI* const> IDescriptonForUIs() const { return _describers; }
    std::string Output;

private:
    std::vector<const IDescribeForUI*> _describers;
};

// Inserts numbers into a text. The numbers are the values of whole-number fields of a component.
class DescriptionGenerator {
public:
    std::string OriginalFormat = "this is example format:{0}% for {1} seconds";
    std::string TypeName;  // name of the component's class, without its namespace
    // Names of the component's fields. Their values replace {0}, {1}, ... in the order in which the class
    // declares the fields.
    std::vector<std::string> VariablesNames;
    std::string Result;

    const std::string& Generate(const Object& original);
};

// --- Texts about the object of an effect, with values of its components. Most are empty if a component is
// --- Descriptions of effects. Their values come from components on the effect's object. Most descriptions
// are empty if such a component is missing. ---

class EffectDescriber : public Component, public IDescribeForUI {
public:
    void Describe(std::string& text) const override { text += _words(Owner()); }

protected:
    explicit EffectDescriber(std::string (*words)(Object&)) : _words(words) {}

private:
    std::string (*_words)(Object&);
};

struct ElectricCounterDescriber : EffectDescriber {
    ElectricCounterDescriber();
};
struct HappyWeedDescriber : EffectDescriber {
    HappyWeedDescriber();
};
struct CrabWaterShieldDescriber : EffectDescriber {
    CrabWaterShieldDescriber();
};
struct LighteningTrailDescriber : EffectDescriber {
    LighteningTrailDescriber();
};
struct ExploeHandDescriber : EffectDescriber {
    ExploeHandDescriber();
};
struct SniperModeDescriber : EffectDescriber {
    SniperModeDescriber();
};
struct ChargeToMeleeDescriber : EffectDescriber {
    ChargeToMeleeDescriber();
};
struct MagicMasterDescriber : EffectDescriber {
    MagicMasterDescriber();
};
struct MushroomHeadDescriber : EffectDescriber {
    MushroomHeadDescriber();
};
struct PoppyPoisonDescriber : EffectDescriber {
    PoppyPoisonDescriber();
};
struct WaterSpearDescriber : EffectDescriber {
    WaterSpearDescriber();
};
struct GuavaJuiceDescriber : EffectDescriber {
    GuavaJuiceDescriber();
};
struct SlimeJellyDescriber : EffectDescriber {
    SlimeJellyDescriber();
};

}  // namespace redev::quastel::dishes
