/*
 * Applies dishes that act on corpses and on the hero's minions. SpawningMinions fills a pool in
 * Equip, and its Update revives one body at a time. The other effects are called from combat code:
 * Explode launches a blast whose hits can call Explode again, AppendTo attaches a spike that
 * removes itself, and a whip's hit starts a timer that the two speed functions read. Except for
 * the pool, the effects look up their dish in the tables at the moment of use.
 */
#include "weapons/minion_dishes.h"

#include <algorithm>

#include "combat/attack_formula.h"
#include "combat/defensive.h"
#include "monsters/monster.h"
#include "tables/cuisines/cuisine_tables.h"

namespace pellorin {
namespace {

using Dishes = CuisineData2List_c2;

}  // namespace

// --- SpawningMinions ---

void SpawningMinions::Equip(CuisineData& dish) {
    // MakeParked below receives _minion, so the body has to be set first.
    _minion.BroughtBody = dish.GetAsset()->Find("MonsterAsset/" + _minion.Key());
    // Removes minions that were destroyed together with the previous stage.
    std::erase_if(_monsters, [](const auto& monster) { return !monster->IsValid(); });
    // Fills the pool up to the dish's value: with 3 and one minion left, two are made. It doesn't
    // remove any if the value has become smaller.
    while (CountOf(_monsters) < static_cast<int>(dish.GetValueByLevel(0))) {
        _monsters.push_back(Monster::MakeParked(_minion, true));
    }
}

void SpawningMinions::Update(float dt, CuisineData& dish) {
    constexpr float kSummonInterval = 1;  // seconds between two minions
    _cooldownCounter -= dt;
    if (_cooldownCounter > 0 || !dish.IsConditionOkay()) {
        return;
    }
    auto next = std::ranges::find_if(_monsters, &Monster::CanRevive);
    if (next != _monsters.end()) {
        (*next)->Revive(IHero::Instance->WorldPosition());
        // The wait starts only when a minion has appeared. If none could be revived, the next
        // frame tries again.
        _cooldownCounter = kSummonInterval;
    }
}

void SpawningMinions::Unequip(CuisineData& dish) {
    if (dish.IsEquipt()) {
        return;  // the dish stays in the stomach, so `Equip` is called next and needs the minions
    }
    for (const auto& monster : _monsters) {
        if (monster->IsValid()) {
            monster->Kill();
        }
    }
}

// --- CorpseExplode ---

namespace {

class SerialCorpseExplodeHitCallback : public AttackDataHitCallback {
public:
    void Hit(AttackData2&, const quastel::AttackFormulaBelt& belt) override {
        if (belt.defensive->IsCorpse) {
            // This explosion can hit further corpses, which continues the chain. Its damage
            // depends on the corpse that was hit, not on the first one.
            CorpseExplode::Instance->Explode(belt.defensive->WolrdPosition(),
                                             belt.defensive->CurrentHealth.max);
        }
    }
    void Initialize(Object&, bool) override {}
};

}  // namespace

const std::shared_ptr<CorpseExplode> CorpseExplode::Instance = std::make_shared<CorpseExplode>();

CorpseExplode::CorpseExplode() {
    _explosion.Path = std::make_shared<RelativeToPrefab>("Explode");
}

void CorpseExplode::Equip(CuisineData& dish) {
    if (!_explosion.IsValid()) {
        _explosion.Install(*dish.GetAsset(), true);
    }
}

// Does nothing without the dish or before the effect is installed, so callers don't need to check
// for either.
void CorpseExplode::Explode(Vec2 place, float health) {
    static const auto again = std::make_shared<SerialCorpseExplodeHitCallback>();
    CuisineData& dish = Dishes::CorpseExplode;
    if (!dish.IsEquipt() || !_explosion.IsValid()) {
        return;
    }
    AttackData2& attack = *_explosion.AttackData;
    // The percentage is cut to a whole number: 15 percent of 55 health is 8.25, so the damage is
    // 8.
    attack.Damage = std::trunc(dish.GetValueByLevel(0) * 0.01f * health);
    attack.CorpseHarvester = Dishes::SerialCorpseExplode.IsEquipt();
    // All explosions share this attack data. The callback is set or cleared each time, because
    // SerialCorpseExplode may have been gained or lost since the last one.
    attack.CustomHit = attack.CorpseHarvester ? again : nullptr;
    const auto item = _explosion.Launch(place);
    if (item && item->Offensive) {
        item->Offensive->IsCorpseHarvester = attack.CorpseHarvester;
    }
}

// --- SkeletonSpikeEffect ---

namespace {

class SkeletonSpike : public Component {
public:
    Ref<pellorin::Monster> Monster;

    void Update(float) override {
        // The spike watches its minion itself, so nobody has to remove it when the minion dies or
        // the dish is gone.
        if (!Monster || Monster->IsDead() || !Dishes::SkeletonSpike.IsEquipt()) {
            host::Destroy(&Owner());
        }
    }
};

}  // namespace

void SkeletonSpikeEffect::AppendTo(Monster& minion) {
    CuisineData& dish = Dishes::SkeletonSpike;
    // A fully grown minion can be fed again and again; the search below its root keeps it from
    // getting a second spike.
    if (!dish.IsEquipt() || !dish.Initialized() || minion.Root->GetBelow<SkeletonSpike>()) {
        return;
    }
    Object& spike = Copy(*dish.GetAsset()->Find("Spike"), minion.Root.Get());
    spike.SetName("Spike");
    spike.SetLocalPosition({});
    spike.Add<SkeletonSpike>().Monster = minion;
    auto attack = std::make_shared<AttackData2>();
    attack->Damage = dish.GetValueByLevel(0);
    attack->CanAttackBullet = false;
    quastel::Offensive& strikes =
        quastel::Offensive::Create(*spike.GetBelow<Collider>(true), true, attack->Damage.AsInt());
    strikes.Cuisine = &dish;
    strikes.Apply(attack);
}

// --- SuperviseEffect ---

float SuperviseEffect::IncreasingAttackSpeed(const Monster& monster) {
    // The values are percentages. Here 50 gives a bonus of 0.5, whereas MovingSpeedScalar returns
    // a complete factor, such as 1.2 for 20.
    return monster.SupervisingDuration > 0 ? Dishes::Supervise.GetValueByLevel(0) / 100 : 0;
}

float SuperviseEffect::MovingSpeedScalar(const Monster& monster) {
    return monster.SupervisingDuration > 0 ? 1 + Dishes::Supervise.GetValueByLevel(1) / 100 : 1;
}

void SuperviseEffectHitCallback::Hit(AttackData2&, const quastel::AttackFormulaBelt& belt) {
    constexpr float kSeconds = 6;
    if (!belt.defensive->IsHeroMinions()) {
        return;
    }
    pellorin::Monster& minion = *belt.defensive->Monster;
    // The time is set, not added: a hit with 4 seconds left gives 6 seconds, not 10.
    minion.SupervisingDuration = kSeconds;
    const Object* asset = Dishes::Supervise.GetAsset();
    const Object* sign = asset ? asset->Find("SupervisingFx") : nullptr;
    // A minion that still has a valid sign keeps it, so repeated hits don't pile up copies.
    // Without an asset the minion gets faster but shows no sign.
    if (sign && !(minion.SupervisingFx && minion.SupervisingFx->IsValid())) {
        Object& copy = Copy(*sign, minion.Root.Get());
        copy.SetLocalPosition({});
        minion.SupervisingFx = std::make_shared<FxToggleGameObject>(copy);
    }
}

}  // namespace pellorin
