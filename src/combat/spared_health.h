#pragma once

#include <optional>

namespace redev::quastel {

class Defensive;

// Hits take whole points: whoever has one at most needs only one more blow. So much he keeps until that
// counts.
inline bool IsLastBlow(float health) {
    return health <= 1;
}
inline constexpr float kLastBlow = 0.5f;

// From now on no hit takes the last of his health, up to so much (infinity: none of it), until one is told
// `{}`: bosses keep it for the blow that ends their card, who can't be hurt keeps all.
void SpareHealth(Defensive& defender, std::optional<float> least);

}  // namespace redev::quastel
