#pragma once

#include <optional>
#include <string>

#include "combat/range.h"
#include "framework/names.h"
#include "host/base/math.h"

namespace pellorin {

// A wobble that bullets get on their way.
struct SinOvertimeData {
    Range X, Y;
};

// How the bullets of one volley fly off. The emitter tells it the gun point, the target and how many there
// are, and asks for each bullet's velocity in turn.
class BulletEmitPattern {
public:
    // --- What the tables say; each is read at the shooter's time ---
    Range Count = 1;
    Range Speed = 5;         // units a second
    float Acceleration = 0;  // along each bullet's way
    std::optional<SinOvertimeData> Acceleration2;
    Range TimeOffset = 0;            // with which age they start
    bool IsAwlaysAimingHero = true;  // if monsters shoot
    std::string Sfx;                 // one sound a volley

    // --- What the shooter says ---
    float Time = 0;
    Vec2 GunPoint, Target, SelfPosition;
    int CountResult = 0;  // of this volley
    bool FaceToRight = false;

    virtual ~BulletEmitPattern() = default;
    virtual Vec2 GetVelocity(int index) = 0;
    // For a shooter beside others of its kind: each has its own clock and target.
    virtual std::shared_ptr<BulletEmitPattern> Copy() const = 0;
};

// A fan around the way to the target.
class BulletEmitPattern_Aim : public BulletEmitPattern {
public:
    Range Angle = 45;            // degrees, from one edge of the fan to the other
    int NoiseDegree = 0;         // by which each bullet strays at most
    int VerticalsAngleMax = 90;  // the steepest aim; a steeper one becomes level
    Range AngleOffset = 0;       // degrees that all are turned

    Vec2 GetVelocity(int index) override;
    std::shared_ptr<BulletEmitPattern> Copy() const override;
};

// Always in one direction, whatever the target does.
class BulletEmitPattern_Constant : public BulletEmitPattern_Aim {
public:
    Vec2 Direction{1, 0};

    Vec2 GetVelocity(int index) override;
    std::shared_ptr<BulletEmitPattern> Copy() const override;
};

// Straight out, on the line from the shooter through the gun point.
class BulletEmitPattern_LinnerSelfPositionToGunpoint : public BulletEmitPattern_Aim {
public:
    Vec2 GetVelocity(int index) override;
    std::shared_ptr<BulletEmitPattern> Copy() const override;
};

// A stream that turns as time goes by.
class BulletEmitPatternConstantOverTime : public BulletEmitPattern_Aim {
public:
    Range TimeScalar = 1;  // arc a second

    Vec2 GetVelocity(int index) override;
    std::shared_ptr<BulletEmitPattern> Copy() const override;
};

// Thrown so that it comes down at the target. Speed counts for time here: at 2 the bullet arrives in half the
// time.
class BulletEmitPattern_Parabola : public BulletEmitPattern {
public:
    float Noise = 0.3f;  // units beside the target, at most
    Range UpForce = 4;

    BulletEmitPattern_Parabola() { Speed = 1; }
    Vec2 GetVelocity(int index) override;
    std::shared_ptr<BulletEmitPattern> Copy() const override;
};

// Each bullet comes down farther to the right than the last one, over three units; then it begins anew.
class BulletEmitPattern_Parabola_FromLeftToRight : public BulletEmitPattern_Parabola {
public:
    int IndexMax = 20, Index = 0;

    Vec2 GetVelocity(int index) override;
    std::shared_ptr<BulletEmitPattern> Copy() const override;
};

// From the shooter through the gun point, each bullet faster than the one before.
class SimmerSlash : public BulletEmitPattern {
public:
    float SpeedFrom = 0;
    Range SpeedTo;

    Vec2 GetVelocity(int index) override;
    std::shared_ptr<BulletEmitPattern> Copy() const override;
};

}  // namespace pellorin
