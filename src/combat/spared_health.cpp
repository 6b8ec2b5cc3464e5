#include "combat/spared_health.h"

#include <algorithm>
#include <cmath>
#include <memory>
#include <utility>

#include "combat/attack_formula.h"
#include "combat/defensive.h"

namespace redev::quastel {
namespace {

class SparedHealth : public DefensiveModule {
public:
    float Least = 0;
    bool CountsInFull = false;

    // If a hit would lower the health below `Least`, exactly `Least` is left. For this, either the damage is
    // reduced, or the defender gets the missing health beforehand. Calculates in whole points, because damage
    // is rounded up later.
    DamageTypes Calculate(DamageTypes input, Offensive& /*offensive*/,
                          quastel::Defensive& defender) override {
        float& health = defender.CurrentHealth.value;
        const float worth = std::ceil(input.Sum()), open = health > Least ? std::floor(health - Least) : 0;
        if (worth <= open) {
            return input;
        }
        if (CountsInFull) {
            health = Least + worth;
            _isSpent = true;
            return input;
        }
        health = std::min(health, Least + open);
        return input * (std::max(open - 0.5f, 0.0f) / worth);
    }

    // Sets the health to exactly `Least`, because other modules may have changed the damage after
    // `Calculate`.
    void HitCallback(const AttackFormulaBelt& belt) override {
        if (std::exchange(_isSpent, false)) {
            belt.defensive->CurrentHealth.value = Least;
        }
    }

private:
    bool _isSpent = false;  // true: after the present hit, exactly `Least` must be left
};

}  // namespace

void KeepHealthAbove(Defensive& defender, std::optional<float> least, bool countsInFull) {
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
    spared->CountsInFull = countsInFull;
}

}  // namespace redev::quastel
