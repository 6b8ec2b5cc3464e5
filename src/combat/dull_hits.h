#pragma once

// Hits that do almost no damage, because a spell card or its nature protects the monster. They have a look
// and sound of their own, which replace the attacker's effects.
namespace redev::quastel {

class AttackFormulaBelt;

bool IsDull(const AttackFormulaBelt& belt);
// Shows a grey spark and plays a thud, instead of the usual effects.
void ShowDullHit(const AttackFormulaBelt& belt);

}  // namespace redev::quastel
