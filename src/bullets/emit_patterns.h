#pragma once

#include <optional>
#include <string>

#include "combat/range.h"
#include "framework/names.h"
#include "host/base/math.h"

namespace pellorin {

// An acceleration that makes bullets wobble, because its direction turns.
struct SinOvertimeData {
    Range X, Y;
};

// Calculates the velocity of each bullet in a volley. The emitter first sets the gun point, the target and
// the number of bullets, and then calls GetVelocity for each bullet.
class BulletEmitPattern {
public:
    // --- Set by the tables. The ranges are read at `Time`. ---
    Range Count = 1;
    Range Speed = 5;         // units per second
    float Acceleration = 0;  // in the bullet's direction, in units per second squared
    std::optional<SinOvertimeData> Acceleration2;
    Range TimeOffset = 0;  // age in seconds that the bullets already have when they are shot
    // true: monsters' bullets aim at the hero; the hero's bullets ignore this value
    bool IsAwlaysAimingHero = true;
    std::string Sfx;  // sound event that plays once for each volley

    // --- Set by the shooter ---
    float Time = 0;
    Vec2 GunPoint, Target, SelfPosition;
    int CountResult = 0;  // number of bullets in this volley
    bool FaceToRight = false;

    virtual ~BulletEmitPattern() = default;
    virtual Vec2 GetVelocity(int index) = 0;
    // Returns a copy for another shooter. The copy has its own time and target.
    virtual std::shared_ptr<BulletEmitPattern> Copy() const = 0;
};

// Shoots a fan of bullets towards the target.
class BulletEmitPattern_Aim : public BulletEmitPattern {
public:
    Range Angle = 45;     // width of the fan in degrees
    int NoiseDegree = 0;  // greatest random deviation of each bullet, in degrees
    // steepest angle at which the shooter aims, in degrees; if the target is steeper above or below, the
    // bullets fly horizontally
    int VerticalsAngleMax = 90;
    Range AngleOffset = 0;  // rotation of the whole fan in degrees

    Vec2 GetVelocity(int index) override;
    std::shared_ptr<BulletEmitPattern> Copy() const override;
};

// Always shoots in `Direction`, and ignores the target.
class BulletEmitPattern_Constant : public BulletEmitPattern_Aim {
public:
    Vec2 Direction{1, 0};

    Vec2 GetVelocity(int index) override;
    std::shared_ptr<BulletEmitPattern> Copy() const override;
};

// Shoots along the line from the shooter through the gun point.
class BulletEmitPattern_LinnerSelfPositionToGunpoint : public BulletEmitPattern_Aim {
public:
    Vec2 GetVelocity(int index) override;
    std::shared_ptr<BulletEmitPattern> Copy() const override;
};

// Shoots a stream of bullets whose direction turns over time.
class BulletEmitPatternConstantOverTime : public BulletEmitPattern_Aim {
public:
    Range TimeScalar = 1;  // how fast the direction turns, in radians per second

    Vec2 GetVelocity(int index) override;
    std::shared_ptr<BulletEmitPattern> Copy() const override;
};

// Throws bullets in an arc that ends at the target. Here `Speed` is a factor for time: at 2 a bullet arrives
// in half the time.
class BulletEmitPattern_Parabola : public BulletEmitPattern {
public:
    float Noise = 0.3f;  // greatest distance between the target and the place where a bullet lands, in units
    Range UpForce = 4;

    BulletEmitPattern_Parabola() { Speed = 1; }
    Vec2 GetVelocity(int index) override;
    std::shared_ptr<BulletEmitPattern> Copy() const override;
};

// Each bullet lands farther to the right than the one before. After three units the next bullet starts at the
// left again.
class BulletEmitPattern_Parabola_FromLeftToRight : public BulletEmitPattern_Parabola {
public:
    int IndexMax = 20, Index = 0;

    Vec2 GetVelocity(int index) override;
    std::shared_ptr<BulletEmitPattern> Copy() const override;
};

// Shoots on the line from the shooter through the gun point, each bullet faster than the one before.
class SimmerSlash : public BulletEmitPattern {
public:
    float SpeedFrom = 0;
    Range SpeedTo;

    Vec2 GetVelocity(int index) override;
    std::shared_ptr<BulletEmitPattern> Copy() const override;
};

}  // namespace pellorin
