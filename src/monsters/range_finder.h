#pragma once

#include <vector>

#include "combat/faction.h"

namespace pellorin {

// Checks whether somebody of one side is in the range of an attack. Each action of a monster owns one.
class DefesiveFinder {
public:
    bool ToFindHero = true;  // finds the hero's side if true, otherwise the monsters

    // Returns true if `range` is null, because such an action begins anywhere.
    bool Check(const Collider* range) const;
    // Finds at most ten defenders, without corpses.
    void Find(const Collider* range, std::vector<Defensive*>& result) const;
};

}  // namespace pellorin
