#pragma once

// Dull hits do almost no damage, because the monster resists them, for example during a spell card. They have
// a look and a sound of their own, which replace the attacker's effects.
namespace redev::quastel {

class AttackFormulaBelt;

bool IsDull(const AttackFormulaBelt& belt);
// Shows a grey spark and plays a thud, instead of the usual effects.
void ShowDullHit(const AttackFormulaBelt& belt);

}  // namespace redev::quastel
