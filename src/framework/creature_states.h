#pragma once

#include "framework/game_side.h"
#include "framework/state_machines.h"

// States in which a creature does nothing: while it is dead, while the hero is too far away, and during
// dialogue. They switch off the components that make the creature act.
namespace redev {

// The creature is dead. Its body falls, and stops moving when it touches something.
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

// The creature rests while the hero is farther away than half a screen.
class StateOutOfHeroSight : public State {
public:
    // The farthest distance from the hero at which the creature acts, in units to the side and up or down.
    static constexpr float X = 4.7300005f, Y = 2.75f;

    Ref<Body> Rigidbody;
    std::vector<Ref<Component>> Monos;

    void Fields(FieldList& fields) override;
    bool Available() override;
    void Update(float) override;

    static bool InRange(Vec2 delta);
    // True if the main camera sees this position. False if there is no camera.
    static bool WorldPositionInRange(Vec2 worldPosition);
};

// The creature waits, and the hero can't be hurt. This state is active during dialogue, during a pause, and
// while there is no battle.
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
