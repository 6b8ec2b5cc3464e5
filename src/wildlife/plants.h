#pragma once

#include "combat/damage_modules.h"
#include "wildlife/hero_base.h"

namespace redev::quastel {

// A plant that walks. It grows up in five minutes, or at once if it touches bone powder. It lives on
// sunlight, floats in water, and is scared for some time after each hit.
class PlantBase : public HeroBase {
public:
    static constexpr float kMatureAge = 300;  // seconds until a plant is grown up

    float Age = kMatureAge;
    float MatureSize = 1;
    std::shared_ptr<FoodData> BonePowder;

    void Fields(FieldList& fields) override;
    void Start() override;
    void OnTriggerEnter(host::Collider& other) override;
    void UpdateWith(float dt) override;
    void Revive() override;
    void Comsumed(FoodData& food) override;

    DamageTypes Scaler() const override;
    redev::Feeling Feeling() const override;
    std::span<IBehaviour* const> Behaviours() override { return _behaviours; }
    void SetStick(Vec2 direction) override;
    void SetPassThrough(bool passes) override { _dives = passes; }  // only matters in water, not on platforms
    void Jump() override;
    void Look(Vec2 position) override { FaceTo(position); }

protected:
    float Growth() const { return Clamp01(Age / kMatureAge); }
    virtual void Breed() = 0;  // called every `kBreedingInterval` seconds

private:
    void Grow();

    SerializedBehaviour _breed{1};  // has no Range, so the plant can breed without a target
    std::array<IBehaviour*, 1> _behaviours{&_breed};
    float _breedingCounter = kBreedingInterval;  // seconds until the plant breeds
    bool _fertilized = false, _dives = false;

    static constexpr float kBreedingInterval = 30;
};

// A walking tree. From time to time it has guavas, which fall after a hit. When it is scared, it hits
// everybody around it. When it dies, it drops wood.
class TreePerson : public PlantBase {
public:
    Ref<Object> Fruits;  // visible while the tree has guavas
    Ref<host::Collider> SwingRange;

    void Fields(FieldList& fields) override;
    void Start() override;
    void UpdateWith(float dt) override;
    void Revive() override;
    void Hurt(const AttackResult& result) override;

    redev::Feeling Feeling() const override;
    void Act(const redev::ActionArgs& action) override;
    void SendAttack(int) override { Strike(_swing); }

protected:
    void Breed() override {}  // empty, because trees don't breed; they only grow guavas

private:
    SerializedBehaviour _swing;
    float _fruitCounter = 0;  // seconds until the tree has guavas
    bool _hasWood = true;
};

// The brain of plants. They stand still, unless they are scared, hungry or in love, or see an animal that
// eats them. Plants in love keep a short distance from each other.
class Plant : public BasicAI_mod {
protected:
    void Think() override;
    bool RandomJump() const override { return _feeling == redev::Feeling::Hunger; }

private:
    LoveSight _friendlySight;
};

// Reports hits on a newer `Defensive` to an older animal, too. No stage uses it.
class TreePersonHurt : public WatchingDamageModule {
public:
    Ref<IDefensive> Linked;

    void Fields(FieldList& fields) override { fields.Add("DefensiveMono", Linked); }
    DamageTypes Calculate(DamageTypes input) override;
};

}  // namespace redev::quastel
