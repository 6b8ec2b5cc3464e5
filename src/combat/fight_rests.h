#pragma once

namespace redev::quastel {

// Nobody fights without the hero: not while he is down, nor while a talk, a film or the card of a found thing
// holds him. A page that he has opened himself is no shelter.
bool FightRests();

// The hero has struck somebody, or was struck, a moment ago.
bool HeroFights();
void CountBlow(float damage);  // that he has dealt or suffered

}  // namespace redev::quastel
