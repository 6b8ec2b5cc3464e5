#pragma once

#include "combat/damage_modules.h"
#include "wildlife/hero_base.h"

namespace redev::quastel {

// A plant that walks. It grows up in five minutes, or at once from bone powder that it touches. It feeds on
// sunlight, floats, and is scared for a while by each hit.
class PlantBase : public HeroBase {
public:
    static constexpr float kMatureAge = 300;  // seconds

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
    void SetPassThrough(bool passes) override { _dives = passes; }  // planks always carry it
    void Jump() override;
    void Look(Vec2 position) override { FaceTo(position); }

protected:
    float Growth() const { return Clamp01(Age / kMatureAge); }
    virtual void Breed() = 0;  // called now and then

private:
    void Grow();

    SerializedBehaviour _breed{1};  // it needs nobody in its reach
    std::array<IBehaviour*, 1> _behaviours{&_breed};
    float _breedingCounter = kBreeds;  // seconds
    bool _fertilized = false, _dives = false;

    static constexpr float kBreeds = 30;
};

// Bears guavas, and each blow shakes one down. When it is scared, it swings at all around it. It drops its
// wood.
class TreePerson : public PlantBase {
public:
    Ref<Object> Fruits;  // shown while the tree bears guavas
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
    void Breed() override {}  // others carry its guavas away

private:
    SerializedBehaviour _swing;
    float _fruitCounter = 0;  // seconds until it bears guavas
    bool _hasWood = true;
};

// How plants think: they stand, unless they are scared, hungry, or see an animal that eats them. In love they
// keep a little away from each other.
class Plant : public BasicAI_mod {
protected:
    void Think() override;
    bool RandomJump() const override { return _feeling == redev::Feeling::Hunger; }

private:
    LoveSight _friendlySight;
};

// A module of a newer defender: passes its hits on to an older creature. No stage uses it.
class TreePersonHurt : public WatchingDamageModule {
public:
    Ref<IDefensive> Linked;

    void Fields(FieldList& fields) override { fields.Add("DefensiveMono", Linked); }
    DamageTypes Calculate(DamageTypes input) override;
};

}  // namespace redev::quastel
