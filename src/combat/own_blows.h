#pragma once

namespace redev::quastel {

class Defensive;
class Offensive;

// Whether the player has made this attack: with the hero's weapon, fist or foot.
bool IsOwnAttack(const Offensive& attacker);

// Returns how often the hero himself has hit the defender since the first call with this defender. Hits by
// his dishes and minions don't count.
int OwnBlowsOn(Defensive& defender);

}  // namespace redev::quastel
