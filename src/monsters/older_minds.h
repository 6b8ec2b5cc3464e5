#pragma once

#include "monsters/older_monsters.h"

// The brains of the first chapter's small monsters. A brain thinks from time to time: the monster attacks an
// enemy within its reach, or else walks towards the hero.
namespace redev::quastel::newtype {

// The usual brain, which sleeps until it sees somebody.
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
    virtual float NextThought() const;  // returns the seconds until the brain thinks again

private:
    void Think();
    void Stand();

    AttackSender _observer;
    quastel::Sight _sight, _shootRange;
    bool _awake = false;
    float _thinkCounter = 0;
};

// A brain that never sleeps, and thinks every half second.
class NewTypeAi_Vruna : public NewTypeAi {
protected:
    bool IsAwake() override { return true; }
    float NextThought() const override { return 0.5f; }
};

// A brain that never sleeps, and jumps at random.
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
