#include "cuisine/hurt_effects.h"

#include "cuisine/cuisine_data.h"
#include "weapons/attack_data2.h"
#include "weapons/energy.h"

namespace pellorin {

using quastel::DamageTypes;

LastLife::LastLife(std::string explosion) {
    _explodeFx.Path = std::make_shared<RelativeToPrefab>(std::move(explosion));
}

DamageTypes LastLife::Calculate(DamageTypes damage, quastel::Offensive&, quastel::Defensive& defensive) {
    float& health = defensive.CurrentHealth.value;
    if (_counter > 0 || health <= 1 || damage.Sum() < health || !Cuisine || !Cuisine->IsEquipt()) {
        return damage;
    }
    _counter = 1;
    health = 1;
    if (Object* asset = Cuisine->GetAsset(); asset && !_explodeFx.IsValid()) {
        _explodeFx.Install(*asset, true);
    }
    _explodeFx.AttackData->Damage = Cuisine->GetValueByLevel(0);
    const auto item = _explodeFx.Launch(defensive.WolrdPosition());
    if (item && item->Offensive) {
        Cuisine->Add(*item->Offensive);
    }
    return {};
}

void HurtingToMana::Callback(const quastel::AttackFormulaBelt& belt, CuisineData& dish) {
    Mana& mana = Mana::Instance();
    mana.SetValue(mana.Value() + belt.Result.Sum() * dish.GetValueByLevel(1) / 100);
    mana.Clamp();
}

DamageTypes StunHit::Calculate(DamageTypes damage, quastel::Offensive& offensive,
                               quastel::Defensive& defensive, CuisineData& dish) {
    if (defensive.StunDuration <= 0 || !offensive.AttackData2 || !offensive.AttackData2->IsMelee) {
        return damage;
    }
    defensive.ClearStun();
    _hitFx.Launch(dish, defensive);
    return damage * (1 + dish.GetValueByLevel(0) / 100);
}

}  // namespace pellorin
