#pragma once

#include <optional>

// Hits that hardly count, since something protects the monster: a spell card, or its nature. They look and
// sound like that, whatever the attacker would have shown.
namespace redev::quastel {

class AttackFormulaBelt;
class Defensive;

// From now on no hit takes the last of his health, up to so much (infinity: none of it), until one is told
// `{}`. Hits take whole points, so what is less than one above that stays, too.
void SpareHealth(Defensive& defender, std::optional<float> least);

bool IsDull(const AttackFormulaBelt& belt);
// A grey spark and a thud, in place of the usual ones.
void ShowDullHit(const AttackFormulaBelt& belt);

}  // namespace redev::quastel
