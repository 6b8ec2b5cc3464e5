#pragma once

#include <deque>

#include "combat/battle_manager.h"
#include "framework/creature_minds.h"
#include "wildlife/digestion.h"

// The members of an animal's council: each is a feeling. The feeling with the highest weight chooses a place,
// and walks the animal there.
namespace redev::quastel {

// --- How feelings read and steer a creature ---

class IHungerNerve : public redev::IMotorNerve, public redev::ISense {
public:
    virtual uint8_t HungerRate() const = 0;  // 0 to 255, which means starving
};

class IFearNerve : public redev::IMotorNerve, public redev::ISense {
public:
    virtual float DamaeRecieved() const = 0;         // damage taken recently
    virtual const AttackResult& Result() const = 0;  // the last hit
};

class IHappyNerve : public redev::IMotorNerve, public redev::ISense {
public:
    virtual const quastel::Faction* Faction() const = 0;
};

// --- The councillors ---

// Walks to prey and to food on the ground, if they are nearer than a random place.
class Hunger : public Component, public ICouncilor {
public:
    class Updater : public redev::BasicAi<IHungerNerve> {
    public:
        Ref<host::Collider> Sight;
        Ref<redev::Memory> Memory;
        std::vector<std::shared_ptr<FoodData>> ToEat;
        std::vector<const Faction*> FactionsToEat;

        Vec2 FindTarget() override;

    private:
        bool IsFood(const host::Collider& collider, Vec2& place) const;

        std::vector<host::Collider*> _colliders;
    };
    Updater Mind;

    void Fields(FieldList& fields) override;
    void Start() override;

    const redev::CreatureAi* Ai() const override { return &Mind; }
    redev::Feeling StandFor() const override { return redev::Feeling::Hunger; }
    uint8_t PriorityWeight() const override;
    void UpdateWith(float dt) override;
};

// Runs from the last attacker, and tries to jump all the time. If the weight is greater than 255, it begins
// at 0 again.
class Fear : public Component, public ICouncilor {
public:
    class FearAi : public redev::BasicAi<IFearNerve> {
    public:
        Vec2 FindTarget() override;
    };
    FearAi Mind;

    void Start() override;

    const redev::CreatureAi* Ai() const override { return &Mind; }
    redev::Feeling StandFor() const override { return redev::Feeling::Scared; }
    uint8_t PriorityWeight() const override;
    void UpdateWith(float dt) override { Mind.Update(dt, 0); }
};

// Walks to the nearest place where the animal hasn't been, and gives up places that it can't reach.
class Explorer : public Component, public ICouncilor {
public:
    class AI : public redev::BasicAi<IHappyNerve> {
    public:
        Ref<redev::Memory> Memory;
        int Stimulus = 0;  // the number of places that are new to the creature

        Vec2 FindTarget() override;
        bool HasPutOff(int place) const { return Contains(_holdOn, place); }

    private:
        std::deque<int> _holdOn;  // places that the creature has given up for now, the oldest first
        int _currentIndex = 0;
        int _counter = 0;  // how often it has chosen the same place in a row
    };
    AI Mind;
    // If above 0, `PriorityWeight` recalculates it from the number of new places. It stays 0 once there are
    // none.
    mutable float Weight = 0;

    void Fields(FieldList& fields) override { fields.Add("PriorityWeight", Weight); }
    void Start() override;

    const redev::CreatureAi* Ai() const override { return &Mind; }
    redev::Feeling StandFor() const override { return redev::Feeling::Happy; }
    uint8_t PriorityWeight() const override;
    void UpdateWith(float dt) override;
};

// Walks to other creatures that the animal sees.
class PlayItem : public Component, public ICouncilor {
public:
    class AI : public redev::BasicAi<IHappyNerve> {
    public:
        Caster Sight;

        Vec2 FindTarget() override;

    private:
        AttackSender _eyes;
    };
    AI Mind;

    void Fields(FieldList& fields) override { fields.Add("Sight", Mind.Sight.Range); }
    void Start() override;

    const redev::CreatureAi* Ai() const override { return &Mind; }
    redev::Feeling StandFor() const override { return redev::Feeling::Happy; }
    uint8_t PriorityWeight() const override { return Enabled() ? 5 : 0; }
    void UpdateWith(float dt) override;
};

}  // namespace redev::quastel
