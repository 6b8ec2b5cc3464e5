#pragma once

#include "combat/defensive.h"

namespace pellorin {

// Shows icons over a target's head, one for each kind of debuff that the target has. This component is added
// to the target when it gets its first debuff.
class WoundSigns : public Component {
public:
    Ref<Object> Signs;  // not a child of the target: otherwise a mirrored target would mirror the icons

    static void ShowOver(quastel::Defensive& target);
    // Returns the y in the world of the target's head, or of the monster's health bar if that is higher.
    // Above it there is free space.
    static float TopOf(const quastel::Defensive& target);

    void LateUpdate(float dt) override;
    void OnDisable() override;
    void OnDestroy() override;

private:
    int Show(const std::vector<std::shared_ptr<DeBuff>>& debuffs);  // returns how many icons are visible
};

}  // namespace pellorin
