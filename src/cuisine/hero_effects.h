#pragma once

#include "cuisine/damage_effects.h"
#include "framework/locomotion.h"
#include "hero/body_pipelines.h"

// Effects of dishes on the hero himself: on his speed, his health, or how far his weapons reach.
namespace pellorin {

// --- Effects only while the dish works ---

class IncreaseMovingSpeed : public IEffect, public ICuisineUpdater, public ICuisineUnequiper {
public:
    int Index;  // index of the percentage in the dish's list of numbers

    explicit IncreaseMovingSpeed(int index = 0) : Index(index) {}
    void Equip(CuisineData& dish) override;
    void Update(float dt, CuisineData& dish) override;
    void Unequip(CuisineData& dish) override;

private:
    Ref<SpeedModule> _speedModule;
};

class IncreaseWeaponSize : public IEffect, public ICuisineUpdater, public ICuisineUnequiper {
public:
    int Percent;

    explicit IncreaseWeaponSize(int percent) : Percent(percent) {}
    void Equip(CuisineData& dish) override;
    void Update(float dt, CuisineData& dish) override;
    void Unequip(CuisineData& dish) override;

private:
    Ref<Pipeline2BeltVector3> _module;
};

// Heals the hero. The dish's number is how much health he gets in all, over `Seconds`.
class HealthRegenerationEffect : public IEffect, public ICuisineUpdater {
public:
    float Seconds;

    explicit HealthRegenerationEffect(float seconds = 10) : Seconds(seconds) {}
    void Update(float dt, CuisineData& dish) override;
};

// Makes attacks faster, if the hero has a weapon in each hand.
class IncreaseAttackingSpeed : public IEffect,
                               public IGrowingStatusNode,
                               public IRecommendingScore,
                               public IIncreaseAttackingSpeed {
public:
    int Index;  // index of the percentage in the dish's list of numbers

    explicit IncreaseAttackingSpeed(int index = 0) : Index(index) {}
    GrowingStatus Calcuate(GrowingStatus status, CuisineData& dish) override;
    int RecommendingScore(CuisineData&) const override { return Score(); }
    static int Score();
};

// --- Effects as long as the dish lies in the stomach ---

// Adds the first of the dish's numbers to the hero's maximum health. This class has no code of its own:
// `HealhMaxPipeline` checks which dishes in the stomach have this effect.
class IncreaseHealthMax2 : public IEffect {};

class RemoveHitStuck : public IEffect, public IGrowingStatusNode {
public:
    GrowingStatus Calcuate(GrowingStatus status, CuisineData& dish) override;
};

// --- Immediate effects ---

// After every N hits, drops an orb that heals the hero. N is the dish's first number.
class GainHealthRecoverPoint : public IHitCallbackWhenConditionOkay {
public:
    void OkayCallback(const quastel::AttackFormulaBelt& belt, CuisineData& dish) override;

private:
    int _counter = 0;
};

// When the dish's conditions are met, makes the cooldowns of all dishes in the stomach shorter.
class ReduceCooldown : public IEffect, public ICuisineUpdater {
public:
    float Duration = 1;  // by how many seconds
    void Update(float dt, CuisineData& dish) override;

private:
    bool _lastOkay = false;
};

}  // namespace pellorin
