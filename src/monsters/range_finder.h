#pragma once

#include <vector>

#include "combat/faction.h"

namespace pellorin {

// Tells whether somebody of one side stands in the range of an attack. Actions of monsters own one each.
class DefesiveFinder {
public:
    bool ToFindHero = true;  // else the monsters' side

    // True also without a range: such an action begins anywhere.
    bool Check(const Collider* range) const;
    // Defenders that live or may be hit all the same, ten at the most.
    void Find(const Collider* range, std::vector<Defensive*>& result) const;
};

}  // namespace pellorin
