#pragma once

#include "combat/range.h"

// Values of the game, such as the hero's health, from which a `Range` calculates its number. The looks of
// some dishes depend on them, too.
namespace pellorin {

class HeroHealthRate : public By {
public:
    std::string Describe() const override;
    float GetLerping() const override;
};

// The damage of the first attack of the hero's main weapon. The damage of some dishes depends on it.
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
