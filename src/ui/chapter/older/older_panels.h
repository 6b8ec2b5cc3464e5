#pragma once

#include <vector>

#include "host/animation/animator.h"
#include "progress/item_data.h"

// Small panels of the older stages.
namespace redev::quastel {

// A panel at a broken chest, with which the hero can repair it.
class FixChestUI : public Component {
public:
    Ref<Object> _FixUI;   // the panel
    Ref<Animator> OpenE;  // the prompt, with the states "BrokenChestUIOpen" and "BrokenChestIdle"

    void Fields(FieldList& fields) override;
    void Update(float dt) override;  // opens the panel when the player presses E
    void OpenUI();
    void CloseUI();
    void Repair();
};

// Shows which moves the hero has learned, such as dashes. An icon that has appeared once stays visible.
class MoveingAbility_Vruna : public Component {
public:
    struct Ability {
        std::shared_ptr<ItemData> Item;  // the item that teaches this move
        Ref<Object> Sign;
    };
    Ability DoubleJump, Dash, AirDash, WallClimb, DeadPersonHeart;

    void Fields(FieldList& fields) override;
    void Update(float) override { Check(); }

private:
    void Check();
    static bool Contains(const AchievementData& data);
};

}  // namespace redev::quastel
