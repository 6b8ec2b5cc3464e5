#pragma once

// Hits that hardly count, since something protects the monster: a spell card, or its nature. They look and
// sound like that, whatever the attacker would have shown.
namespace redev::quastel {

class AttackFormulaBelt;

bool IsDull(const AttackFormulaBelt& belt);
// A grey spark and a thud, in place of the usual ones.
void ShowDullHit(const AttackFormulaBelt& belt);

}  // namespace redev::quastel
