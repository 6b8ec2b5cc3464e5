/*
 * Counts hits with a module that joins the defender when either count is first asked for; from
 * then on this one module keeps both counts.
 */
#include "combat/own_blows.h"

#include <memory>

#include "combat/attack_formula.h"
#include "weapons/attack_data2.h"

namespace redev::quastel {
namespace {

class CountsBlows : public DefensiveModule {
public:
    int Own = 0, All = 0;

    void HitCallback(const AttackFormulaBelt& belt) override {
        const Offensive* attacker = belt.offensive.Get();
        Own += attacker &&
               (attacker->Weapon || IsOwnAttack(*attacker));  // special attacks of weapons count, too
        // A hit whose damage adds up to 0 leaves `All` as it is but can still raise `Own`, so
        // `Own` may be the larger.
        All += belt.Result.Sum() > 0;
    }
};

const CountsBlows& BlowsOn(Defensive& defender) {
    if (!defender.FindModule<CountsBlows>()) {
        defender.AddModuleDistinctly(std::make_shared<CountsBlows>());
    }
    return *defender.FindModule<CountsBlows>();
}

}  // namespace

bool IsOwnAttack(const Offensive& attacker) {
    return attacker.IsBasicWeaponAttack ||
           (attacker.AttackData2 && attacker.AttackData2->IsIntentionalAttack);
}

int CountHeroHitsOn(Defensive& defender) {
    return BlowsOn(defender).Own;
}

int CountHitsOn(Defensive& defender) {
    return BlowsOn(defender).All;
}

}  // namespace redev::quastel
