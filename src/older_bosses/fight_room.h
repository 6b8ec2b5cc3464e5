#pragma once

#include "components/camera_prisoner.h"

namespace redev::quastel {

// The part of the stage that the camera may show during a fight, and that neither fighter can leave. At the
// start it gets smaller gradually, so that the view doesn't jump. After the fight the camera's previous
// limits apply again.
class FightRoom : public CameraPrisoner {
public:
    Ref<Object> Boss;  // the boss, who is kept in the room because hits don't count outside of it
    // Least distance between the boss and the sides and top of the room, in units. Above him there must be
    // space for his `GlassLid`.
    static constexpr Vec2 kBossMargin{0.5f, 1.9f};

    void OnEnable() override;
    void OnDisable() override;
    void Update(float dt) override;

    // returns true if the boss may move to this x; always true without a fight
    static bool CanBossGoTo(float x);
    static bool IsFightOn();  // whether a fight is on, and the hero is shut in with the boss

private:
    void KeepBossInRoom() const;
    void KeepHeroInRoom() const;

    Ref<CameraPrisoner> _before;
    Area _fight;
};

// Switches on a fight room while the hero is in or above this pit, and during the whole fight.
class RoomOfPit : public Component {
public:
    Ref<Object> Room;
    float Left = 0, Right = 0;

    void Update(float dt) override;
};

}  // namespace redev::quastel
