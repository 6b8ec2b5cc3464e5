#pragma once

#include "components/camera_prisoner.h"

namespace redev::quastel {

// The part of the stage that the camera may show as long as a fight lasts, and in which both fighters stay.
// It closes in gradually, so that the view doesn't jump. After the fight the camera's previous limits apply
// again.
class FightRoom : public CameraPrisoner {
public:
    Ref<Object> Boss;  // can't leap or dash out of the room, because hits don't count outside
    // In units. The `GlassLid` over the boss needs the space above him.
    static constexpr Vec2 kBossMargin{0.5f, 1.9f};

    void OnEnable() override;
    void OnDisable() override;
    void Update(float dt) override;

    static bool LetsBossTo(float x);  // whether the boss may go to this x; always true if nobody fights
    static bool Holds();              // whether a fight is on, and the hero is shut in with the boss

private:
    void HoldBoss() const;
    void HoldHero() const;

    Ref<CameraPrisoner> _before;
    Area _fight;
};

// Switches a fight room on while the hero is in or above this pit, and from the start of a fight until the
// boss is beaten.
class RoomOfPit : public Component {
public:
    Ref<Object> Room;
    float Left = 0, Right = 0;

    void Update(float dt) override;
};

}  // namespace redev::quastel
