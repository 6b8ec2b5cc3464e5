#pragma once

#include "cuisine/older/hit_modules.h"
#include "framework/pipeline.h"

namespace redev::quastel {
class HeroManager;
}

// Dishes with which the hero strikes or casts spells faster.
namespace redev::quastel::dishes {

// Changes one of the hero's speeds while it is enabled. To do so, it adds itself to the hero's list of nodes
// for this speed.
class SpeedNode : public Pipeline2BeltFloat {
public:
    using List = std::vector<Ref<Pipeline2BeltFloat>>;

    void OnEnable() override { Join(); }
    void OnDisable() override { Leave(); }

protected:
    explicit SpeedNode(List HeroManager::* list) : _list(list) {}
    bool HasJoined();
    void Join();  // adds this node at the end of the list
    void Leave();

private:
    List HeroManager::* _list;
};

class SpeedScaler : public SpeedNode {
public:
    float Scale = 1.1f;

    void Fields(FieldList& fields) override { fields.Add("Scale", Scale); }
    float Calculate(float input) override { return Scale * input; }
    std::string Text() const { return TranslateWith(_description, {PercentMore(Scale)}); }

protected:
    SpeedScaler(List HeroManager::* list, std::string_view description)
        : SpeedNode(list), _description(description) {}

private:
    std::string_view _description;  // untranslated text
};

struct MeleeAttackSpeedScaler : Telling<SpeedScaler> {
    MeleeAttackSpeedScaler();
};
struct AxeAngry : Telling<SpeedScaler> {
    AxeAngry();
};
struct CastSpeedScaler : Telling<SpeedScaler> {
    CastSpeedScaler();
};

}  // namespace redev::quastel::dishes
