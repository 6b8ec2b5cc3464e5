#pragma once

#include "monsters/older_monsters.h"

// Controls the small monsters of the first chapter. From time to time a monster decides what to do: it
// attacks an enemy within reach, or else walks towards the hero.
namespace redev::quastel::newtype {

// The usual behaviour: the monster sleeps until it sees an enemy.
class NewTypeAi : public Component, public IUpdate {
public:
    Ref<OlderMonster> Shell;
    Ref<host::Collider> ShootRange, SightRange, MovingCollider;

    void Fields(FieldList& fields) override;
    void Start() override;
    void OnDisable() override;
    void UpdateWith(float dt) override;

protected:
    virtual bool IsAwake();
    virtual float NextThought() const;  // returns the seconds until the monster's next decision

private:
    void Think();
    void Stand();

    AttackSender _observer;
    quastel::Sight _sight, _shootRange;
    bool _awake = false;
    float _thinkCounter = 0;
};

// The monster never sleeps, and decides every half second what to do next.
class NewTypeAi_Vruna : public NewTypeAi {
protected:
    bool IsAwake() override { return true; }
    float NextThought() const override { return 0.5f; }
};

// The monster never sleeps, and jumps at random.
class SplinterAI : public NewTypeAi {
public:
    void UpdateWith(float dt) override;

protected:
    bool IsAwake() override { return true; }
    float NextThought() const override;

private:
    float _randomJumpCounter = 0;
};

}  // namespace redev::quastel::newtype
