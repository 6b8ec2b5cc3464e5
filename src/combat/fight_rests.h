#pragma once

namespace redev::quastel {

// Nobody fights without the hero: not while he is down, nor while a talk, a film or the card of a found thing
// holds him. A page that he has opened himself is no shelter.
bool FightRests();

}  // namespace redev::quastel
