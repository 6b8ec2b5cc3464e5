#pragma once

#include "cuisine/damage_effects.h"
#include "cuisine/debuff.h"
#include "cuisine/dish_parts.h"

// Damage over time. A defender carries one debuff of each class, so debuffs that are to run side by side have
// classes of their own. A second hit with the same class only makes it last longer.
namespace pellorin {

// Hurts once a second, by an attacker of its own, so that dishes act on it like on any hit.
class Poison : public DeBuff {
public:
    Poison(std::string_view name, int totalDamage, float seconds);

    virtual int TotalDamage() const { return _totalDamage; }
    AttackData2& AttackData() { return *_attackData; }  // the record by which its ticks count
    quastel::Offensive& Attacker();                     // strikes at each tick
    void Equip(CuisineData& dish);
    void Execute(quastel::Defensive& defensive) override;
    std::vector<DescribedValue> GetValues() const override;

private:
    int _totalDamage;
    std::shared_ptr<AttackData2> _attackData;
    Ref<quastel::Offensive> _offensive;
};

// A poison of a dish, whose numbers say how much it hurts and for how long. The dish's hits leave it while
// the dish works.
class ToadPoison : public Poison, public IHitCallbackWhenConditionOkay, public IRecommendingScore {
public:
    explicit ToadPoison(std::string fxActivePath) : ToadPoison("劇毒手汗", 0, 1, std::move(fxActivePath)) {}

    int TotalDamage() const override;
    float Duration() const override;
    void OkayCallback(const quastel::AttackFormulaBelt& belt, CuisineData& dish) override;
    int RecommendingScore(CuisineData& dish) const override;

protected:
    // The dish's number of the damage, and that of the seconds.
    ToadPoison(std::string_view name, int damage, int duration, std::string fxActivePath);

private:
    int _damage, _duration;
};

// A fire that has caught the target.
class Burn : public Poison {
public:
    explicit Burn(int totalDamage = 10, float seconds = 5) : Poison("著火", totalDamage, seconds) {}
    void SetPrefabRoot(Object& root) override;
};

// Poisons from bottles. Each kind counts for itself.
struct ToadVialGas_ToadVialPoisonDot : Poison {
    ToadVialGas_ToadVialPoisonDot(int duration, int totalDamage)
        : Poison("塗滿毒藥", totalDamage, static_cast<float>(duration)) {}
};
struct MushroomVialMushroomVialDot : Poison {
    MushroomVialMushroomVialDot(int duration, int totalDamage)
        : Poison("塗滿毒藥", totalDamage, static_cast<float>(duration)) {}
};

// Wounds from weapons: one for each hand, and a second one for the main weapon's other attacks.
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
// No dish has it.
struct Poison_DaggerDash : Poison {
    Poison_DaggerDash(int totalDamage, float seconds) : Poison("塗滿毒藥", totalDamage, seconds) {}
};

// Of monsters that sting.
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

// A virus that each blow adds to, up to the dish's second number; each part of it hurts by the first. It is
// gone when no blow has followed for a while. It is no poison: other dishes don't act on its ticks.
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

// A target with this debuff is hurt more by everything.
class IncreasingHurting : public DeBuff {
public:
    IncreasingHurting(int percent, float seconds);
    virtual int Percent() const { return _percent; }
    std::vector<DescribedValue> GetValues() const override;

private:
    int _percent;
};

// By the third number of its dish.
struct IncreasingHurtingDaggerDash : IncreasingHurting {
    explicit IncreasingHurtingDaggerDash(float seconds) : IncreasingHurting(0, seconds) {}
    int Percent() const override;
};
struct IncreasingHurtingSpearRain : IncreasingHurtingDaggerDash {
    using IncreasingHurtingDaggerDash::IncreasingHurtingDaggerDash;
};
// By the dish's first number, until the target dies or is left.
struct IncreasingHurtingCoronaVirus : IncreasingHurting {
    IncreasingHurtingCoronaVirus() : IncreasingHurting(0, 1000) {}
    int Percent() const override;
};

// Leaves debuffs with each hit. If it belongs to a dish, only while the dish works.
class DebuffAppender : public IEffect, public ICuisineUpdater, public quastel::IHitCallback2 {
public:
    std::vector<std::shared_ptr<DeBuff>> Debuffes;

    explicit DebuffAppender(std::vector<std::shared_ptr<DeBuff>> debuffs) : Debuffes(std::move(debuffs)) {}
    // For bullets, which leave the debuffs with each hit. Their effects lie below the template.
    DebuffAppender(std::vector<std::shared_ptr<DeBuff>> debuffs, Object* prefab);
    void Equip(CuisineData& dish) override;
    void Callback(const quastel::AttackFormulaBelt& belt) override;

private:
    CuisineData* _dish = nullptr;
    bool _always = false;
};

// Joins every poison's attacker: the dish PoisonMasterRecipe makes each tick hurt more.
class PoisonMasterEffect : public quastel::IOffensivePipeNode {
public:
    quastel::DamageTypes Calculate(quastel::DamageTypes damage, quastel::Offensive& offensive,
                                   quastel::Defensive& defensive) override;
    bool IsInsertingToHead() const override { return true; }
};

}  // namespace pellorin
