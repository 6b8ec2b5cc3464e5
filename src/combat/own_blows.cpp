#include "combat/own_blows.h"

#include <memory>

#include "combat/attack_formula.h"
#include "weapons/attack_data2.h"

namespace redev::quastel {
namespace {

class CountsOwnBlows : public DefensiveModule {
public:
    int Count = 0;

    void HitCallback(const AttackFormulaBelt& belt) override {
        const Offensive* attacker = belt.offensive.Get();
        Count += attacker &&
                 (attacker->Weapon || IsOwnAttack(*attacker));  // special attacks of weapons count, too
    }
};

}  // namespace

bool IsOwnAttack(const Offensive& attacker) {
    return attacker.IsBasicWeaponAttack ||
           (attacker.AttackData2 && attacker.AttackData2->IsIntentionalAttack);
}

int OwnBlowsOn(Defensive& defender) {
    if (!defender.FindModule<CountsOwnBlows>()) {
        defender.AddModuleDistinctly(std::make_shared<CountsOwnBlows>());
    }
    return defender.FindModule<CountsOwnBlows>()->Count;
}

}  // namespace redev::quastel
