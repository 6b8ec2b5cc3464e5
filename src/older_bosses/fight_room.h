#pragma once

#include "components/camera_prisoner.h"

namespace redev::quastel {

// The part of the stage that the camera may show as long as a fight lasts, and in which both fighters stay.
// It closes in, so that the picture doesn't jump; then the room before it is in force again.
class FightRoom : public CameraPrisoner {
public:
    Ref<Object> Boss;  // its leaps and dashes end in the room, because blows don't count beyond
    static constexpr Vec2 kBoss{0.5f, 1.9f};  // to the sides; upwards with the boss's lid, below the display

    void OnEnable() override;
    void OnDisable() override;
    void Update(float dt) override;

    static bool LetsBossTo(float x);  // anywhere if nobody fights

private:
    void HoldBoss() const;
    void HoldHero() const;

    Ref<CameraPrisoner> _before;
    Area _fight;
};

// Has a fight room as long as the hero is above or in this pit, and from then on until its boss is beaten.
class RoomOfPit : public Component {
public:
    Ref<Object> Room;
    float Left = 0, Right = 0;

    void Update(float dt) override;

private:
    void BringHelpersIn() const;
};

}  // namespace redev::quastel
