#pragma once

#include "combat/defensive.h"

namespace pellorin {

// Shows an icon over a target's head for each kind of debuff, side by side, for as long as the
// debuffs last. The component is added to the target at its first debuff.
class WoundSigns : public Component {
public:
    Ref<Object> Signs;  // a sibling of the target, because the target may be mirrored

    static void ShowOver(quastel::Defensive& target);
    // Returns the height above which there is free space over a target's head; a monster's health bar is
    // below it.
    static float Above(const quastel::Defensive& target);

    void LateUpdate(float dt) override;
    void OnDisable() override;
    void OnDestroy() override;

private:
    int Show(const std::vector<std::shared_ptr<DeBuff>>& debuffs);  // returns the number of icons
};

}  // namespace pellorin
