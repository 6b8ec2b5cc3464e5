#pragma once

#include <optional>

namespace redev::quastel {

class Defensive;

// Whoever can't fall yet keeps so little for the blow that ends it that any blow does.
inline constexpr float kLastBlow = 0.5f;
// Hits take whole points: so much is left when none takes any more.
inline bool IsLastBlow(float health) {
    return health < 1 + kLastBlow;
}

// From now on no hit takes the last of his health, up to so much (infinity: none of it), until one is told
// `{}`: bosses keep it for the blow that ends their card, who can't be hurt keeps all. Hits take whole
// points, so what is less than one above that stays, too.
void SpareHealth(Defensive& defender, std::optional<float> least);

}  // namespace redev::quastel
