#pragma once

namespace redev::quastel {

// Whether the fight is paused because the hero can't take part: he is dead, or held by a conversation, a
// cutscene or the panel of a found item. A page that the player has opened doesn't pause the fight.
bool FightRests();

// Whether the hero has hit somebody, or was hit, a moment ago.
bool HeroFights();
void CountBlow(float damage);  // damage that the hero has done or taken

}  // namespace redev::quastel
