#pragma once

#include <vector>

#include "combat/trigger_attack.h"

// Finds the moment in which the hero or his foes strike, whatever the weapon.
namespace player {

// Returns the melee attacks whose hit boxes are on: those against the hero, or those against his foes.
std::vector<redev::quastel::TriggerAttack_2*> Edges(bool againstHero);

class Blows {
public:
    explicit Blows(bool againstHero);
    // Whether a hit box was switched on, or a bullet fired, since the last call.
    bool Begin();

private:
    bool _againstHero;
    std::vector<redev::quastel::TriggerAttack_2*> _edges;
    int64_t _bullets = 0;
};

}  // namespace player
