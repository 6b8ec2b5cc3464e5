#include "cuisine/hurt_effects.h"

#include "tables/cuisines/cuisine_tables.h"
#include "weapons/attack_data2.h"
#include "weapons/energy.h"

namespace pellorin {

using quastel::DamageTypes;

const std::shared_ptr<LastLife> LastLife::Instance = std::make_shared<LastLife>();

LastLife::LastLife() {
    _explodeFx.Path = std::make_shared<RelativeToPrefab>("Explode");
}

void LastLife::Equip(CuisineData& dish) {
    if (!_explodeFx.IsValid()) {
        _explodeFx.Install(*dish.GetAsset(), true);
    }
}

bool LastLife::Okay(CuisineData&) {
    return _counter <= 0 && IHero::Instance && IHero::Instance->Defender()->CurrentHealth.value > 1;
}

DamageTypes LastLife::Save(DamageTypes damage, quastel::Defensive& hero) {
    CuisineData& dish = CuisineData2List_c2::LastLifeRecipe;
    float& health = hero.CurrentHealth.value;
    if (std::ceil(damage.Sum()) < health || _counter > 0 || health <= 1 || !dish.IsEquipt()) {
        return damage;
    }
    _counter = 1;
    health = 1;
    _explodeFx.AttackData->Damage = dish.GetValueByLevel(0);
    const auto item = _explodeFx.Launch(hero.WolrdPosition());
    if (item && item->Offensive) {
        dish.Add(*item->Offensive);
    }
    return {};
}

void HurtingToMana::Callback(const quastel::AttackFormulaBelt& belt, CuisineData& dish) {
    Mana& mana = Mana::Instance();
    mana.SetValue(mana.Value() + belt.Result.Sum() * dish.GetValueByLevel(1) / 100);
    mana.Clamp();
    _fx.Launch(dish, *belt.defensive);
}

DamageTypes StunHit::Calculate(DamageTypes damage, quastel::Offensive& offensive,
                               quastel::Defensive& defensive, CuisineData& dish) {
    if (defensive.StunDuration <= 0 || !offensive.AttackData2 || !offensive.AttackData2->IsMelee) {
        return damage;
    }
    defensive.StunHitMark = true;
    _hitFx.Launch(dish, defensive);
    return damage * (1 + dish.GetValueByLevel(0) / 100);
}

void StunHit::OkayCallback(const quastel::AttackFormulaBelt& belt, CuisineData&) {
    if (std::exchange(belt.defensive->StunHitMark, false)) {
        belt.defensive->ClearStun();
    }
}

}  // namespace pellorin
