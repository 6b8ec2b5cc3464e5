#include "combat/own_blows.h"

#include <memory>

#include "combat/attack_formula.h"
#include "weapons/attack_data2.h"

namespace redev::quastel {
namespace {

bool IsOwn(const Offensive& attacker) {
    return attacker.Weapon || (attacker.AttackData2 && attacker.AttackData2->IsIntentionalAttack);
}

class CountsOwnBlows : public DefensiveModule {
public:
    int Count = 0;

    void HitCallback(const AttackFormulaBelt& belt) override {
        Count += belt.offensive && IsOwn(*belt.offensive);
    }
};

}  // namespace

int OwnBlowsOn(Defensive& defender) {
    if (!defender.FindModule<CountsOwnBlows>()) {
        defender.AddModuleDistinctly(std::make_shared<CountsOwnBlows>());
    }
    return defender.FindModule<CountsOwnBlows>()->Count;
}

}  // namespace redev::quastel
