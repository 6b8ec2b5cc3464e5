#pragma once

#include <optional>
#include <string>

#include "combat/range.h"
#include "framework/names.h"
#include "host/base/math.h"

namespace pellorin {

// A turning acceleration that makes bullets wobble.
struct SinOvertimeData {
    Range X, Y;
};

// The velocities of the bullets in one volley. The emitter sets the gun point, the target and the number of
// bullets, and then calls GetVelocity for each bullet.
class BulletEmitPattern {
public:
    // --- Set by the tables. The ranges are read at `Time`. ---
    Range Count = 1;
    Range Speed = 5;         // units per second
    float Acceleration = 0;  // in the direction of the bullet's flight
    std::optional<SinOvertimeData> Acceleration2;
    Range TimeOffset = 0;  // age of the bullets at the start
    // Monsters' bullets aim at the hero; for the hero's bullets this has no meaning.
    bool IsAwlaysAimingHero = true;
    std::string Sfx;  // sound event, once for each volley

    // --- Set by the shooter ---
    float Time = 0;
    Vec2 GunPoint, Target, SelfPosition;
    int CountResult = 0;  // number of bullets in this volley
    bool FaceToRight = false;

    virtual ~BulletEmitPattern() = default;
    virtual Vec2 GetVelocity(int index) = 0;
    // Returns a copy for another shooter, with a time and a target of its own.
    virtual std::shared_ptr<BulletEmitPattern> Copy() const = 0;
};

// Shoots a fan in the direction of the target.
class BulletEmitPattern_Aim : public BulletEmitPattern {
public:
    Range Angle = 45;            // degrees, from one edge of the fan to the other
    int NoiseDegree = 0;         // greatest random angle of each bullet, in degrees
    int VerticalsAngleMax = 90;  // steepest aim in degrees; a steeper one becomes level
    Range AngleOffset = 0;       // rotation of the whole fan in degrees

    Vec2 GetVelocity(int index) override;
    std::shared_ptr<BulletEmitPattern> Copy() const override;
};

// Always shoots in `Direction`, whatever the target does.
class BulletEmitPattern_Constant : public BulletEmitPattern_Aim {
public:
    Vec2 Direction{1, 0};

    Vec2 GetVelocity(int index) override;
    std::shared_ptr<BulletEmitPattern> Copy() const override;
};

// Shoots straight out, on the line from the shooter through the gun point.
class BulletEmitPattern_LinnerSelfPositionToGunpoint : public BulletEmitPattern_Aim {
public:
    Vec2 GetVelocity(int index) override;
    std::shared_ptr<BulletEmitPattern> Copy() const override;
};

// Shoots a stream of bullets whose direction turns over time.
class BulletEmitPatternConstantOverTime : public BulletEmitPattern_Aim {
public:
    Range TimeScalar = 1;  // radians per second

    Vec2 GetVelocity(int index) override;
    std::shared_ptr<BulletEmitPattern> Copy() const override;
};

// A throw that lands at the target. Speed is a factor for time here: at 2 the bullet arrives in half the
// time.
class BulletEmitPattern_Parabola : public BulletEmitPattern {
public:
    float Noise = 0.3f;  // greatest distance from the target in units
    Range UpForce = 4;

    BulletEmitPattern_Parabola() { Speed = 1; }
    Vec2 GetVelocity(int index) override;
    std::shared_ptr<BulletEmitPattern> Copy() const override;
};

// Each bullet lands farther to the right than the last one. After a width of three units the next bullet
// starts again at the left.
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
