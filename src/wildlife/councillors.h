#pragma once

#include <deque>

#include "combat/battle_manager.h"
#include "framework/creature_minds.h"
#include "wildlife/digestion.h"

// The feelings of an animal. The feeling with the highest weight chooses a position and lets the animal walk
// there.
namespace redev::quastel {

// --- How feelings read and steer a creature ---

class IHungerNerve : public redev::IMotorNerve, public redev::ISense {
public:
    virtual uint8_t HungerRate() const = 0;  // returns a value from 0 to 255; 255: the animal is starving
};

class IFearNerve : public redev::IMotorNerve, public redev::ISense {
public:
    virtual float DamaeRecieved() const = 0;         // returns the recent damage
    virtual const AttackResult& Result() const = 0;  // returns the last hit
};

class IHappyNerve : public redev::IMotorNerve, public redev::ISense {
public:
    virtual const quastel::Faction* Faction() const = 0;
};

// --- The councillors ---

// Lets the animal walk to the nearest prey or food on the ground. If it sees none within ten units, it walks
// to a random place.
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

// Lets the animal flee from the last attacker, and jump whenever it can. The more damage the animal has
// recently taken, the higher the priority weight. But above 255 the weight starts at 0 again.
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

// Lets the animal walk to the closest position where it hasn't been yet. It gives up positions that it can't
// reach.
class Explorer : public Component, public ICouncilor {
public:
    class AI : public redev::BasicAi<IHappyNerve> {
    public:
        Ref<redev::Memory> Memory;
        int Stimulus = 0;  // number of places in `Memory` that the animal can still explore

        Vec2 FindTarget() override;
        bool HasAbandoned(int place) const { return Contains(_abandonedPlaces, place); }

    private:
        std::deque<int> _abandonedPlaces;  // places given up for now; the oldest is first
        int _currentIndex = 0;
        int _counter = 0;  // how often the animal has chosen the same position in a row
    };
    AI Mind;
    // 0: the priority is constant. Above 0: the priority depends on the number of positions where the animal
    // hasn't been yet. No animal sets this.
    mutable float Weight = 0;

    void Fields(FieldList& fields) override { fields.Add("PriorityWeight", Weight); }
    void Start() override;

    const redev::CreatureAi* Ai() const override { return &Mind; }
    redev::Feeling StandFor() const override { return redev::Feeling::Happy; }
    uint8_t PriorityWeight() const override;
    void UpdateWith(float dt) override;
};

// Lets the animal walk to the nearest creature that it sees, or to a random place if it sees none.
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
