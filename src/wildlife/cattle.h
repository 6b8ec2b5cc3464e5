#pragma once

#include "framework/creature_minds.h"
#include "host/drawing/particles.h"
#include "wildlife/plants.h"

namespace redev::quastel {

// Hungry, it bites what it eats; angry or scared, it butts. It stamps the ground where it lands. Its council
// tells how it feels. Sharp hits cut meat out of the dead, heavy ones break its bones.
class CattleBase : public HeroBase {
public:
    Ref<host::Collider> SmashRange, BiteRange, LandRange;
    Ref<Particles> LandSmoke;
    pellorin::Ingredient3 *Beef = nullptr, *Bone = nullptr;

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void OnDisable() override { _plant = nullptr; }
    void Start() override;
    void UpdateWith(float dt) override;

    DamageTypes Scaler() const override { return DefensiveScaler(); }
    void Hurt(const AttackResult& result) override;
    std::vector<std::shared_ptr<ItemData>> GenerateNewItemsToDrop() override;

    redev::Feeling Feeling() const override;
    std::span<IBehaviour* const> Behaviours() override;
    Vec2 WanderOffset() const override;
    void SetStick(Vec2 direction) override;
    void Act(const redev::ActionArgs& action) override;
    void SendAttack(int index) override;
    void TakeSide(const quastel::Faction& side) override;

    // --- For its council ---
    float AngerRate() const;
    uint8_t HungerRate() const;
    float DamaeRecieved() const { return _damageRecieved; }

    static DamageTypes DefensiveScaler();

protected:
    static constexpr int kSmash = 0, kBite = 2, kDash = 3;  // as its brain knows them

    void Arm(SerializedBehaviour& behaviour, const Ref<host::Collider>& reach, int damage);

    std::vector<IBehaviour*> _offered;

private:
    void Land(float dt);

    SerializedBehaviour _landAttack;
    Meal _melee{*this, kSmash}, _bite{*this, kBite};
    float _age = 0, _damageRecieved = 0, _landCooldown = 0;
    int _meats = 0, _bones = 0;
    bool _wasGrounded = true;
    static inline Ref<PlantBase> _plant;  // to which all cattle wander
};

class CattleAnger : public Component, public ICouncilor {
public:
    redev::Feeling StandFor() const override { return redev::Feeling::Anger; }
    uint8_t PriorityWeight() const override;
    void UpdateWith(float) override {}  // its brain steers
};

class CattleFear : public Component, public ICouncilor {
public:
    redev::Feeling StandFor() const override { return redev::Feeling::Scared; }
    uint8_t PriorityWeight() const override;
    void UpdateWith(float) override {}
};

class CattleHunger : public Component, public ICouncilor {
public:
    redev::Feeling StandFor() const override { return redev::Feeling::Hunger; }
    uint8_t PriorityWeight() const override;
    void UpdateWith(float) override {}
};

// PENDING: cows and bulls mate, and cows give milk
class Cow : public CattleBase {};

// Rams with a dash, and its horns hurt whoever stands before them. Bulls take turns on two sides and fight
// each other.
class Bull : public CattleBase {
public:
    Ref<host::Collider> DashRange, HornRange;
    std::vector<const quastel::Faction*> FightingSides;  // two

    void Fields(FieldList& fields) override;
    void Start() override;
    void UpdateWith(float dt) override;

    std::span<IBehaviour* const> Behaviours() override;
    void Look(Vec2 position) override;
    void Act(const redev::ActionArgs& action) override;
    void SendAttack(int index) override;
    void Stop() override;
    void TakeSide(const quastel::Faction& side) override;

private:
    SerializedBehaviour _dash{kDash}, _horns;
    static inline size_t _nextSide = 0;  // of all bulls
};

// An angry bull jumps about.
class AiBull : public Predator {
protected:
    void Think() override;
};

}  // namespace redev::quastel
