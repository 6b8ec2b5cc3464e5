#pragma once

#include "combat/defensive.h"

namespace pellorin {

// Tells by signs over a target's head what its debuffs do, for as long as they last: side by side, one for
// each kind. Lives on the target from its first debuff on.
class WoundSigns : public Component {
public:
    Ref<Object> Signs;  // beside the target, which may be mirrored

    static void ShowOver(quastel::Defensive& target);
    // The height from which there is room over a target's head: a monster's health lies above it.
    static float Above(const quastel::Defensive& target);

    void LateUpdate(float dt) override;
    void OnDisable() override;
    void OnDestroy() override;

private:
    int Show(const std::vector<std::shared_ptr<DeBuff>>& debuffs);  // answers how many
};

}  // namespace pellorin
