#include "combat/spared_health.h"

#include <algorithm>
#include <cmath>
#include <memory>

#include "combat/defensive.h"

namespace redev::quastel {
namespace {

class SparedHealth : public DefensiveModule {
public:
    float Least = 0;

    // Reduces the damage of a hit that would lower the health below `Least`, so that exactly `Least` is left.
    // Calculates in whole points, because damage is rounded up later.
    DamageTypes Calculate(DamageTypes input, Offensive& /*offensive*/,
                          quastel::Defensive& defender) override {
        float& health = defender.CurrentHealth.value;
        const float worth = std::ceil(input.Sum()), open = health > Least ? std::floor(health - Least) : 0;
        if (worth <= open) {
            return input;
        }
        health = std::min(health, Least + open);
        return input * (std::max(open - 0.5f, 0.0f) / worth);
    }
};

}  // namespace

void KeepHealthAbove(Defensive& defender, std::optional<float> least) {
    auto* spared = defender.FindModule<SparedHealth>();
    if (!least) {
        if (spared) {
            defender.Remove(*spared);
        }
        return;
    }
    if (!spared) {
        defender.AddModuleDistinctly(std::make_shared<SparedHealth>());
        spared = defender.FindModule<SparedHealth>();
    }
    spared->Least = *least;
}

}  // namespace redev::quastel
