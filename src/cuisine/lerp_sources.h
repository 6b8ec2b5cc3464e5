#pragma once

#include "combat/range.h"

// Numbers that depend on the state of the game. The ranges and the looks of dishes use them.
namespace pellorin {

class HeroHealthRate : public By {
public:
    std::string Describe() const override;
    float GetLerping() const override;
};

// The damage of the first attack of the hero's main weapon. For ranges that depend on this damage.
class MainWeaponFirstAttack : public By {
public:
    std::string Describe() const override;
    float GetLerping() const override;
};

// How much damage the hero's shield can absorb when it is full.
class ShieldShield : public By {
public:
    float GetLerping() const override;
};

// The damage that the hero's shields have taken since the last call of GetLerping, which resets it to 0.
class ByShieldSmash : public By {
public:
    float GetLerping() const override;
};

// How many of all dishes the player has cooked, as a fraction. No dish uses it.
class CusineCookedPercent : public By {
public:
    std::string Describe() const override;
    float GetLerping() const override;
};

}  // namespace pellorin
