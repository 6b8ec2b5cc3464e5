#pragma once

#include <vector>

#include "framework/hierarchy.h"
#include "framework/locomotion.h"

// Older pages put the text about a dish or a weapon together from texts that its object's components have
// about themselves.
namespace redev::quastel::dishes {

class DescribeForUICollector {
public:
    // A line of each kind of component that has a text, below the object and below the parts that it has put
    // elsewhere.
    const std::string& Collect(Object& object);

    std::span<const IDescribeForUI* const> IDescriptonForUIs() const { return _describers; }
    std::string Output;

private:
    std::vector<const IDescribeForUI*> _describers;
};

// Fills a text with whole numbers that a component of the template has.
class DescriptionGenerator {
public:
    std::string OriginalFormat = "this is example format:{0}% for {1} seconds";
    std::string TypeName;                     // of the component, without its namespace
    std::vector<std::string> VariablesNames;  // of its fields, whose order counts
    std::string Result;

    const std::string& Generate(const Object& original);
};

// --- Texts about an effect object whose parts don't know each other. Without the parts they say nothing. ---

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
