/*
 * Changes the damage of hits on the hero or on stunned enemies, and reacts to hits that have
 * landed. The damage functions take the damage and return what is left of it, so they can be
 * chained. LastLife and StunHit also keep state between calls: a countdown that blocks a second
 * rescue, and a mark on the target that links the damage calculation to the later callback.
 */
#include "cuisine/hurt_effects.h"

#include "engine/extension.h"
#include "host/base/random.h"
#include "tables/cuisines/cuisine_tables.h"
#include "weapons/attack_data2.h"
#include "weapons/energy.h"

namespace pellorin {

using quastel::DamageTypes;

namespace {

bool IsHero(const quastel::Defensive& target) {
    return IHero::Instance && IHero::Instance->Defender() == &target;
}

}  // namespace

// SaveLastLife and the dish's condition must use the same object, because the countdown is stored
// in it.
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
    // Uses the same limits on countdown and health as Save, so the dish counts as working only
    // while a rescue is possible.
    return _counter <= 0 && IHero::Instance && IHero::Instance->Defender()->CurrentHealth.value > 1;
}

DamageTypes LastLife::Save(DamageTypes damage, quastel::Defensive& hero) {
    CuisineData& dish = CuisineData2List_c2::LastLifeRecipe;
    float& health = hero.CurrentHealth.value;
    // The damage is rounded up before the comparison. With 10 health, a hit of 8.7 counts as 9 and
    // passes, while 9.2 counts as 10 and triggers the rescue.
    if (std::ceil(damage.Sum()) < health || _counter > 0 || health <= 1 || !dish.IsEquipt()) {
        return damage;
    }
    // Blocks another rescue until Update has counted down one second, even if the hero is healed
    // in the meantime.
    _counter = 1;
    health = 1;
    _explodeFx.AttackData->Damage = dish.GetValueByLevel(0);
    const auto item = _explodeFx.Launch(hero.WolrdPosition());
    if (item && item->Offensive) {
        dish.Add(*item->Offensive);
    }
    return {};
}

DamageTypes SaveLastLife(DamageTypes damage, quastel::Offensive&, quastel::Defensive& hero) {
    return IsHero(hero) ? LastLife::Instance->Save(damage, hero) : damage;
}

DamageTypes RelievePain(DamageTypes damage, quastel::Offensive&, quastel::Defensive& hero) {
    auto& dish = CuisineData2List_c1::AnalgesicsRecipe;
    if (!IsHero(hero) || !dish.IsEquipt()) {
        return damage;
    }
    // With a value of 40 and a quarter of his health left, the hit loses 40 / 100 * 0.75 = 30
    // percent. At full health it loses nothing.
    return damage * (1 - dish.GetValueByLevel(0) / 100 * (1 - Clamp01(hero.CurrentHealth.rate())));
}

DamageTypes IncreaseResistances::Calculate(DamageTypes damage, quastel::Offensive&, quastel::Defensive&) {
    if (!Cuisine) {
        return damage;
    }
    const float from = Cuisine->GetValueByLevel(0);
    // From 10 to 50 percent, a position of 0.25 gives 10 + 40 * 0.25 = 20 percent, so 0.8 of the
    // damage remains. Clamping keeps the result between the two ends.
    const float percent = from + (static_cast<float>(ToPercent) - from) * Clamp01(By->GetLerping());
    return damage * (1 - percent / 100);
}

std::string IncreaseResistances::DescriptionTemplate() const {
    return Translate("隨著") + By->Describe() + Translate("，減少{0}至{1}%受到的傷害");
}

std::vector<DescribedValue> IncreaseResistances::ColoredValues() const {
    return {Cuisine ? static_cast<int>(Cuisine->GetValueByLevel(0)) : 0, ToPercent};
}

std::string DistractEnemies::DescriptionTemplate() const {
    return Translate("讓怪物不想靠近你");
}

const std::shared_ptr<HurtingToMana> HurtingToMana::Instance = std::make_shared<HurtingToMana>();

void HurtingToMana::Callback(const quastel::AttackFormulaBelt& belt, CuisineData& dish) {
    // The percentage is the dish's second number, at index 1. If it is 20, a hit of 30 restores 6
    // mana.
    Restore(belt.Result.Sum() * dish.GetValueByLevel(1) / 100, dish, *belt.defensive);
}

void HurtingToMana::Restore(float mana, CuisineData& dish, quastel::Defensive& hero) {
    Mana& pool = Mana::Instance();
    pool.SetValue(pool.Value() + mana);
    pool.Clamp();
    _fx.Launch(dish, hero);
}

void StunWithElectricHit::Callback(const quastel::AttackFormulaBelt& belt) {
    // A random value of 0.15 becomes 15, which is below a chance of 20 and lets the stun through.
    if (Cuisine && Cuisine->Stacks > 0 && host::RandomValue() * 100 < static_cast<float>(ChanceInPercent) &&
        belt.offensive->IsElectricity) {
        belt.defensive->TryStun(StunDuration);
    }
}

std::string StunWithElectricHit::DescriptionTemplate() const {
    return Translate("以閃電傷害擊中敵人時，{0}％的機率使敵人暈眩{1} 秒");
}

DamageTypes StunHit::Calculate(DamageTypes damage, quastel::Offensive& offensive,
                               quastel::Defensive& defensive, CuisineData& dish) {
    if (defensive.StunDuration <= 0 || !offensive.AttackData2 || !offensive.AttackData2->IsMelee) {
        return damage;
    }
    // Tells OkayCallback that this blow got the bonus. The stun can't be cleared here, because the
    // hit is still being calculated.
    defensive.StunHitMark = true;
    _hitFx.Launch(dish, defensive);
    return damage * (1 + dish.GetValueByLevel(0) / 100);
}

void StunHit::OkayCallback(const quastel::AttackFormulaBelt& belt, CuisineData&) {
    // Reads and resets the mark in one step. A hit without it, such as a ranged one, leaves the
    // stun in place.
    if (std::exchange(belt.defensive->StunHitMark, false)) {
        belt.defensive->ClearStun();
    }
}

}  // namespace pellorin
