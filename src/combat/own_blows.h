#pragma once

namespace redev::quastel {

class Defensive;
class Offensive;

// Returns whether the hero himself has made this attack: with his weapon, his fist or his foot.
bool IsOwnAttack(const Offensive& attacker);

// Returns how many times the hero himself has hit the defender, counted from the first call for this
// defender. Hits by his dishes and minions don't count.
int CountHeroHitsOn(Defensive& defender);
// The same for all hits that showed damage, by anybody, including poison.
int CountHitsOn(Defensive& defender);

}  // namespace redev::quastel
