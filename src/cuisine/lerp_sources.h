#pragma once

#include "combat/range.h"

// Numbers that depend on the state of the game, for the ranges and looks of dishes.
namespace pellorin {

class HeroHealthRate : public By {
public:
    std::string Describe() const override;
    float GetLerping() const override;
};

// The damage of the first attack of the hero's main weapon, for ranges that scale with it.
class MainWeaponFirstAttack : public By {
public:
    std::string Describe() const override;
    float GetLerping() const override;
};

// How much damage the hero's full shield can absorb.
class ShieldShield : public By {
public:
    float GetLerping() const override;
};

// The damage that the hero's shields have taken since the last call of GetLerping. Each call resets it to 0.
class ByShieldSmash : public By {
public:
    float GetLerping() const override;
};

// The fraction of all dishes that the player has cooked. No dish has it.
class CusineCookedPercent : public By {
public:
    std::string Describe() const override;
    float GetLerping() const override;
};

}  // namespace pellorin
