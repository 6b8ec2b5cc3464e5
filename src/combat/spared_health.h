#pragma once

#include <optional>

namespace redev::quastel {

class Defensive;

// Returns whether the next hit will defeat a target with this health. Damage is rounded up to whole points,
// so with one point or less the next hit is always the last. Until a boss's spell card may end, hits leave
// `kSparedHealth` of the card's health, so that the next hit after this time ends the card.
inline bool IsLastBlow(float health) {
    return health <= 1;
}
inline constexpr float kSparedHealth = 0.5f;

// From now on hits can't lower the defender's health below `least` (infinity: hits cost no health). A call
// with `{}` ends this. Bosses use it while their spell card can't be broken yet, and people who can't be hurt
// use it, too. With `countsInFull` each hit still shows its full damage, as if there were enough health.
void KeepHealthAbove(Defensive& defender, std::optional<float> least, bool countsInFull = false);

}  // namespace redev::quastel
