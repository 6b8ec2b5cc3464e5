#pragma once

#include "framework/locomotion.h"
#include "wildlife/spawners.h"

// Creates the text in which an older dish describes the small allies that it summons.
namespace redev::quastel {

// A component on the effect of the dish. It describes the allies from the hives on the same object and its
// children.
class HiveDescriber : public Component, public IDescribeForUI {
public:
    // additional hives, apart from those on this object and its children
    std::vector<Ref<Spawner_Vruna_HiveBuff>> Hives;

    void Fields(FieldList& fields) override { fields.Add("Hives", Hives); }
    void Describe(std::string& text) const override;

protected:
    virtual std::string_view Format() const = 0;
    // These functions return the health of one ally, and the text about its attack. Both are read from
    // `ally`, the template of the allies.
    virtual float HealthOf(const Object& ally) const = 0;
    virtual std::string AttackOf(const Object& ally) const = 0;

private:
    std::vector<Ref<Spawner_Vruna_HiveBuff>> AllHives() const;
};

class HiveBuffDescriber : public HiveDescriber {
protected:
    std::string_view Format() const override;
    float HealthOf(const Object& ally) const override;
    std::string AttackOf(const Object& ally) const override;
};

class RedRibbonDescriber : public HiveDescriber {
protected:
    std::string_view Format() const override;
    float HealthOf(const Object& ally) const override;
    std::string AttackOf(const Object& ally) const override;
};

}  // namespace redev::quastel
