#pragma once

#include <optional>

namespace redev::quastel {

class Defensive;

// Whether the next hit will defeat a target with this health. Damage is rounded up to whole points, so one
// point or less is always the last. Bosses keep `kSparedHealth` until that hit.
inline bool IsLastBlow(float health) {
    return health <= 1;
}
inline constexpr float kSparedHealth = 0.5f;

// From now on hits leave the defender at least `least` points of health (infinity: hits cost nothing). A call
// with `{}` ends this. Bosses keep health for the blow that ends their spell card; people who can't be hurt
// keep all.
void SpareHealth(Defensive& defender, std::optional<float> least);

}  // namespace redev::quastel
