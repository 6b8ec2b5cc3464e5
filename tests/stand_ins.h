#pragma once

#include "framework/game_side.h"
#include "host/scene/object.h"

// Stand-ins for the game's own hero and for a saved game. A test overrides the functions that matter to it.
namespace redev {

// A hero who only has a position: that of his object.
class StandInHero : public Component, public IHero {
public:
    Vec2 WorldPosition() const override { return Owner().Position().XY(); }
    Collider* DamageReciever() const override { return nullptr; }
    float SpeedUpDuration() const override { return 0; }
    LocomotionRigidbody2DSpeedPipeline* SpeedPipeline() const override { return nullptr; }
    IWaterChecker* WaterChecker() const override { return nullptr; }
};

// A saved game in which nothing has happened yet.
class StandInGame : public ISavedGame {
public:
    int Difficulty() const override { return 0; }
    bool EasyMode() const override { return false; }
    float DPSRecord() const override { return 0; }
    void AddHurt(float) override {}
};

}  // namespace redev
