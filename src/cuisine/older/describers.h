#pragma once

#include <vector>

#include "framework/hierarchy.h"
#include "framework/locomotion.h"

// Older pages combine the description of a dish or a weapon from texts of its object's components.
namespace redev::quastel::dishes {

class DescribeForUICollector {
public:
    // Collects one line from each kind of component that has a text. It searches below the object, and below
    // those of its parts that are attached elsewhere.
    const std::string& Collect(Object& object);

    std::span<const IDescribeForUI* const> IDescriptonForUIs() const { return _describers; }
    std::string Output;

private:
    std::vector<const IDescribeForUI*> _describers;
};

// Fills a text with whole numbers from a component of the template.
class DescriptionGenerator {
public:
    std::string OriginalFormat = "this is example format:{0}% for {1} seconds";
    std::string TypeName;  // class of the component, without its namespace
    // Names of the component's fields; their values fill {0}, {1}, ... in the order in which the class
    // declares them.
    std::vector<std::string> VariablesNames;
    std::string Result;

    const std::string& Generate(const Object& original);
};

// --- Texts about the object of an effect, with values of its components. Most are empty if a component is
// missing. ---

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
