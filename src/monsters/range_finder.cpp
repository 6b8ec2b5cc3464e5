/*
 * Tests an attack's range against the fighters of one faction, drops the corpses, and reports
 * either whether a target is left or the targets themselves.
 */
#include "monsters/range_finder.h"

#include <algorithm>

#include "combat/defensive.h"
#include "combat/nearest_monsters.h"
#include "framework/layers.h"
#include "host/physics/physics.h"

namespace pellorin {
namespace {

// Moves the living defenders to the front of `found` and returns their number; entries behind that
// number must not be read.
size_t Touched(const Collider& range, bool hero, Defensive* (&found)[FactionDic::kMaxFound]) {
    const auto count = static_cast<size_t>(Defensive::GetFaction(hero).FindIn(range, found));
    return static_cast<size_t>(
        std::remove_if(found, found + count, [](const Defensive* defender) { return defender->IsCorpse; }) -
        found);
}

bool TouchesOlderEnemy(const Collider& range) {
    static std::vector<Collider*> bodies;  // static, to reuse its memory
    bodies.clear();
    host::Overlap(range, bodies, ReceiverFilter);
    return std::ranges::any_of(bodies, [](const Collider* body) { return quastel::IsOlderEnemy(*body); });
}

}  // namespace

bool DefesiveFinder::Check(const Collider* range) const {
    Defensive* found[FactionDic::kMaxFound];
    // Older enemies count only in a search for monsters. Find doesn't list them, so a true result
    // doesn't promise that Find returns anything.
    return !range || Touched(*range, ToFindHero, found) > 0 || (!ToFindHero && TouchesOlderEnemy(*range));
}

void DefesiveFinder::Find(const Collider* range, std::vector<Defensive*>& result) const {
    result.clear();
    if (range) {
        Defensive* found[FactionDic::kMaxFound];
        result.assign(found, found + Touched(*range, ToFindHero, found));
    }
}

}  // namespace pellorin
