#pragma once

#include "framework/game_side.h"
#include "framework/state_machines.h"

// States in which a creature does nothing: dead, out of the hero's sight, or while others talk. They switch
// off the components that make it act.
namespace redev {

// Dead: the body falls, and rests at its first contact.
class StateDie : public State {
public:
    Ref<IMortal> DefensiveStatus;
    std::vector<Ref<Component>> Monos;
    Ref<Body> Rigidbody2D;

    void Fields(FieldList& fields) override;
    bool Available() override { return DefensiveStatus->Health() <= 0; }
    void OnEnable() override { Live(false); }
    void OnDisable() override { Live(true); }
    void OnCollisionStay(const Contact&) override;

private:
    void Live(bool alive);
};

// Rests while the hero is farther away than half a screen.
class StateOutOfHeroSight : public State {
public:
    static constexpr float X = 4.7300005f, Y = 2.75f;  // half the box of sight, in units

    Ref<Body> Rigidbody;
    std::vector<Ref<Component>> Monos;

    void Fields(FieldList& fields) override;
    bool Available() override;
    void Update(float) override;

    static bool InRange(Vec2 delta);
    // Whether the main camera sees the position; false without a camera.
    static bool WorldPositionInRange(Vec2 worldPosition);
};

// The creature waits, and the hero can't be hurt, while somebody talks, in a pause, and while there is no
// battle.
class StateTalking : public State {
public:
    std::vector<Ref<Component>> Monos;

    void Fields(FieldList& fields) override;
    bool Available() override;
    void Update(float) override { Act(false); }
    void OnDisable() override { Act(true); }

private:
    void Act(bool on);
};

}  // namespace redev
