#pragma once

#include <vector>

#include "combat/faction.h"

namespace pellorin {

// Checks whether somebody of one side is in the range of an attack. Each action of a monster owns one.
class DefesiveFinder {
public:
    bool ToFindHero = true;  // otherwise the monsters' side

    // Also true without a range: such an action begins anywhere.
    bool Check(const Collider* range) const;
    // Finds defenders that live or may be hit all the same, ten at the most.
    void Find(const Collider* range, std::vector<Defensive*>& result) const;
};

}  // namespace pellorin
