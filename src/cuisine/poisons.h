#pragma once

#include "cuisine/damage_effects.h"
#include "cuisine/debuff.h"
#include "cuisine/dish_parts.h"

// Damage over time. A defender can have only one debuff of each class: a new one replaces the old one. So
// poisons that can hurt the same target at the same time have classes of their own.
namespace pellorin {

// A poison that hurts once a second. The damage counts as hits by `Attacker`, so that the hero's dishes can
// change it.
class Poison : public DeBuff {
public:
    Poison(std::string_view name, int totalDamage, float seconds);

    virtual int TotalDamage() const { return _totalDamage; }
    AttackData2& AttackData() { return *_attackData; }  // returns the attack data of the ticks
    quastel::Offensive& Attacker();                     // returns the attacker of the ticks
    void Equip(CuisineData& dish);
    void Execute(quastel::Defensive& defensive) override;
    std::vector<DescribedValue> GetValues() const override;

private:
    int _totalDamage;
    std::shared_ptr<AttackData2> _attackData;
    Ref<quastel::Offensive> _offensive;
};

// A poison that the hero's hits leave while the dish's conditions are met. Its damage and its duration come
// from the dish's list of numbers.
class ToadPoison : public Poison, public IHitCallbackWhenConditionOkay, public IRecommendingScore {
public:
    explicit ToadPoison(std::string fxActivePath) : ToadPoison("劇毒手汗", 0, 1, std::move(fxActivePath)) {}

    int TotalDamage() const override;
    float Duration() const override;
    void OkayCallback(const quastel::AttackFormulaBelt& belt, CuisineData& dish) override;
    int RecommendingScore(CuisineData& dish) const override;

protected:
    // `damage` and `duration` are indexes in the dish's list of numbers. The duration there is in seconds.
    ToadPoison(std::string_view name, int damage, int duration, std::string fxActivePath);

private:
    int _damage, _duration;
};

// A debuff that burns the target.
class Burn : public Poison {
public:
    explicit Burn(int totalDamage = 10, float seconds = 5) : Poison("著火", totalDamage, seconds) {}
    void SetPrefabRoot(Object& root) override;
};

// Two poisons from bottles. A target can have both at the same time.
struct ToadVialGas_ToadVialPoisonDot : Poison {
    ToadVialGas_ToadVialPoisonDot(int duration, int totalDamage)
        : Poison("塗滿毒藥", totalDamage, static_cast<float>(duration)) {}
};
struct MushroomVialMushroomVialDot : Poison {
    MushroomVialMushroomVialDot(int duration, int totalDamage)
        : Poison("塗滿毒藥", totalDamage, static_cast<float>(duration)) {}
};

// Wounds by weapons. Each hand has its own class, and the main weapon has a second one for its other attacks,
// so that a target can have all these wounds at the same time.
struct DaggerDot : Poison {
    DaggerDot(int duration, int totalDamage) : Poison("出血", totalDamage, static_cast<float>(duration)) {}
};
struct PoisonMainWeapon1 : Poison {
    PoisonMainWeapon1(int totalDamage, float seconds) : Poison("塗滿毒藥", totalDamage, seconds) {}
};
struct PoisonMainWeapon2 : Poison {
    PoisonMainWeapon2(int totalDamage, float seconds) : Poison("塗滿毒藥", totalDamage, seconds) {}
};
struct PoisonSubWeapon : Poison {
    PoisonSubWeapon(int totalDamage, float seconds) : Poison("塗滿毒藥", totalDamage, seconds) {}
};
struct Poison_BlackFire : Poison {
    Poison_BlackFire(int totalDamage, float seconds) : Poison("塗滿毒藥", totalDamage, seconds) {}
};
// No dish uses this poison.
struct Poison_DaggerDash : Poison {
    Poison_DaggerDash(int totalDamage, float seconds) : Poison("塗滿毒藥", totalDamage, seconds) {}
};

// The poison of monsters that sting.
struct MozzyPoison : Poison {
    explicit MozzyPoison(int totalDamage = 10, float seconds = 10)
        : Poison("塗滿毒藥", totalDamage, seconds) {}
};

struct SpiderPoison : ToadPoison {
    explicit SpiderPoison(std::string fxActivePath) : ToadPoison("蛛排毒素", 1, 0, std::move(fxActivePath)) {}
};
struct MushroomHeadPoison : ToadPoison {
    explicit MushroomHeadPoison(std::string fxActivePath)
        : ToadPoison("孢子汙染", 1, 0, std::move(fxActivePath)) {}
};
struct HeavyBleeding : ToadPoison {
    explicit HeavyBleeding(std::string fxActivePath)
        : ToadPoison("嚴重出血", 1, 0, std::move(fxActivePath)) {}
};

// A virus. Each blow adds one to the virus's count, up to the dish's second number. A tick does as much
// damage as the count times the dish's first number. Some time after the last blow the virus ends. It doesn't
// count as poison, so other dishes don't change its damage.
class DotStack : public DeBuff, public IHitCallbackWhenConditionOkay {
public:
    DotStack();
    void OkayCallback(const quastel::AttackFormulaBelt& belt, CuisineData& dish) override;
    void Execute(quastel::Defensive& defensive) override;
    void Removed(quastel::Defensive& defensive) override { defensive.DotStack = 0; }

private:
    std::shared_ptr<AttackData2> _attackData;
    Ref<quastel::Offensive> _offensive;
    DishHitFx _fxHit{"HitFx"}, _fxDot{"DotHitFx"};
};

// Everything does more damage to a target that has this debuff.
class IncreasingHurting : public DeBuff {
public:
    IncreasingHurting(int percent, float seconds);
    virtual int Percent() const { return _percent; }
    std::vector<DescribedValue> GetValues() const override;

private:
    int _percent;
};

// The third number of the dish says by how many percent the damage increases.
struct IncreasingHurtingDaggerDash : IncreasingHurting {
    explicit IncreasingHurtingDaggerDash(float seconds) : IncreasingHurting(0, seconds) {}
    int Percent() const override;
};
struct IncreasingHurtingSpearRain : IncreasingHurtingDaggerDash {
    using IncreasingHurtingDaggerDash::IncreasingHurtingDaggerDash;
};
// The first number of the dish says by how many percent the damage increases. The debuff lasts until the
// target dies or is too far away from the hero.
struct IncreasingHurtingCoronaVirus : IncreasingHurting {
    IncreasingHurtingCoronaVirus() : IncreasingHurting(0, 1000) {}
    int Percent() const override;
};

// Adds debuffs to the target of each hit. A DebuffAppender that belongs to a dish only does this while the
// dish's conditions are met.
class DebuffAppender : public IEffect, public ICuisineUpdater, public quastel::IHitCallback2 {
public:
    std::vector<std::shared_ptr<DeBuff>> Debuffes;

    explicit DebuffAppender(std::vector<std::shared_ptr<DeBuff>> debuffs) : Debuffes(std::move(debuffs)) {}
    // For bullets, which add the debuffs at each hit. `prefab` is the template that contains the effects of
    // the debuffs.
    DebuffAppender(std::vector<std::shared_ptr<DeBuff>> debuffs, Object* prefab);
    void Equip(CuisineData& dish) override;
    void Callback(const quastel::AttackFormulaBelt& belt) override;

private:
    CuisineData* _dish = nullptr;
    bool _always = false;
};

// Raises the damage of poisons if the hero has eaten the dish PoisonMasterRecipe. The attackers of all
// poisons have this node.
class PoisonMasterEffect : public quastel::IOffensivePipeNode {
public:
    quastel::DamageTypes Calculate(quastel::DamageTypes damage, quastel::Offensive& offensive,
                                   quastel::Defensive& defensive) override;
    bool IsInsertingToHead() const override { return true; }
};

}  // namespace pellorin
