#pragma once

#include <vector>

#include "combat/faction.h"

namespace pellorin {

// Searches the range of an attack for targets. Each action of a monster has its own finder.
class DefesiveFinder {
public:
    bool ToFindHero = true;  // true: searches for the hero and his allies; false: for monsters

    // Returns true if a target is in the range. Also returns true if `range` is null, because such an action
    // can begin anywhere.
    bool Check(const Collider* range) const;
    // Finds up to ten living targets in the range.
    void Find(const Collider* range, std::vector<Defensive*>& result) const;
};

}  // namespace pellorin
