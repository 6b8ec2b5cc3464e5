#pragma once

#include "monsters/older_monsters.h"

// The brains of the first chapter's small monsters. They think now and then: they attack a foe in their
// reach, otherwise they walk until the hero is in their reach.
namespace redev::quastel::newtype {

// Sleeps until it sees somebody.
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
    virtual float NextThought() const;  // seconds

private:
    void Think();
    void Stand();

    AttackSender _observer;
    quastel::Sight _sight, _shootRange;
    bool _awake = false;
    float _thinkCounter = 0;
};

// Always active, and quick.
class NewTypeAi_Vruna : public NewTypeAi {
protected:
    bool IsAwake() override { return true; }
    float NextThought() const override { return 0.5f; }
};

// Never sleeps, and jumps by chance.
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
