#pragma once

#include <vector>

#include "combat/trigger_attack.h"

// The moment in which somebody strikes, whoever he is and whatever he strikes with.
namespace player {

// The edges that cut just now: the hero, or whom he fights.
std::vector<redev::quastel::TriggerAttack_2*> Edges(bool againstHero);

class Blows {
public:
    explicit Blows(bool againstHero);
    // An edge has come on since the last time, or a bullet left.
    bool Begin();

private:
    bool _againstHero;
    std::vector<redev::quastel::TriggerAttack_2*> _edges;
    int64_t _bullets = 0;
};

}  // namespace player
