#pragma once

namespace redev::quastel {

// Whether the fight rests, because the hero can't take part: he is down, or held by a talk, a film or the
// card of a found thing. A page that the player has opened doesn't stop the fight.
bool FightRests();

// The hero has struck somebody, or was struck, a moment ago.
bool HeroFights();
void CountBlow(float damage);  // that the hero has dealt or suffered

}  // namespace redev::quastel
