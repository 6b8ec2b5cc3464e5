/*
 * Detects the start of a strike by comparing two snapshots, one of the active hit boxes and one of
 * the bullet count. Begin stores the new snapshot and reports whether a box is new or the count
 * has risen. The constructor calls it once, so that boxes already on by then don't count as a
 * strike.
 */
#include "blows.h"

#include <algorithm>

#include "host/scene/scene.h"
#include "state.h"

namespace player {

using redev::quastel::TriggerAttack_2;

std::vector<TriggerAttack_2*> Edges(bool againstHero) {
    std::vector<TriggerAttack_2*> edges;
    host::CollectAll(edges);
    std::erase_if(edges, [againstHero](const TriggerAttack_2* edge) {
        return edge->ToHero != againstHero || !edge->Enabled() || !edge->Collider ||
               !edge->Collider->Enabled();
    });
    return edges;
}

Blows::Blows(bool againstHero) : _againstHero(againstHero) {
    Begin();
}

bool Blows::Begin() {
    const auto edges = std::exchange(_edges, Edges(_againstHero));
    const int64_t bullets =
        std::exchange(_bullets, StateAt(_againstHero ? "bullets.monsters" : "bullets.hero").ToInt());
    // The old pointers are only compared and not followed, so it doesn't matter if their attacks
    // are gone by now.
    return _bullets > bullets || std::ranges::any_of(_edges, [&edges](const TriggerAttack_2* edge) {
               return std::ranges::find(edges, edge) == edges.end();
           });
}

}  // namespace player
