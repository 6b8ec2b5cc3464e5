#pragma once

#include <optional>

namespace redev::quastel {

class Defensive;

// Hits take whole points, so a target with one point or less needs only one more blow. It keeps `kLastBlow`
// of it until that blow counts.
inline bool IsLastBlow(float health) {
    return health <= 1;
}
inline constexpr float kLastBlow = 0.5f;

// From now on hits leave the defender at least `least` points of health (infinity: hits cost nothing). A call
// with `{}` ends this. Bosses keep health for the blow that ends their card; people who can't be hurt keep
// all.
void SpareHealth(Defensive& defender, std::optional<float> least);

}  // namespace redev::quastel
