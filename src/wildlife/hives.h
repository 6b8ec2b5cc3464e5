#pragma once

#include "framework/locomotion.h"
#include "wildlife/spawners.h"

// Writes the text in which an older dish describes the small allies that it summons.
namespace redev::quastel {

// Sits on the dish's effect object, which has one hive for each ally.
class HiveDescriber : public Component, public IDescribeForUI {
public:
    std::vector<Ref<Spawner_Vruna_HiveBuff>> Hives;  // more hives, besides those on and below this object

    void Fields(FieldList& fields) override { fields.Add("Hives", Hives); }
    void Describe(std::string& text) const override;

protected:
    virtual std::string_view Format() const = 0;
    // Return an ally's health, and the description of its attack. `ally` is the template of the first hive.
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
