#pragma once

namespace redev::quastel {

// Returns whether the fight is paused because the hero can't take part: he is dead, or a conversation, a
// cut-scene or the panel of a found item is open. A page that the player has opened doesn't pause the fight.
bool IsFightPaused();

// Returns whether the hero has hit somebody, or was hit, in the last seconds.
bool IsHeroFighting();
void RecordBlowTime(float damage);  // call this for each hit by or on the hero; ignores hits without damage

}  // namespace redev::quastel
