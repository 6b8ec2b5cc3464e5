#pragma once

#include <vector>

#include "combat/trigger_attack.h"

// Finds the moment in which the hero or his foes strike, whatever the weapon.
namespace player {

// The edges that cut just now: those against the hero, or those against his foes.
std::vector<redev::quastel::TriggerAttack_2*> Edges(bool againstHero);

class Blows {
public:
    explicit Blows(bool againstHero);
    // Whether an edge has come on since the last call, or a bullet has left.
    bool Begin();

private:
    bool _againstHero;
    std::vector<redev::quastel::TriggerAttack_2*> _edges;
    int64_t _bullets = 0;
};

}  // namespace player
