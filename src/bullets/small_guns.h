#pragma once

#include <memory>

#include "framework/names.h"
#include "host/base/math.h"

// The guns of older attacks. Each writes bullets straight into a pool that others may share.
namespace pellorin {

class BulletHellManager;

// `count` bullets all around, from one direction on. Each may turn by itself, up to `spin` degrees a step.
void EmitRing(BulletHellManager& pool, Vec2 from, int count, float degree, float speed, float spin = 0);

class IBulletEmitter {
public:
    virtual ~IBulletEmitter() = default;
    virtual void Emit(Vec2 position, bool faceToRight) = 0;
};

// Lobs a handful of bullets at the hero, one of them straight. The pool lets them fall.
class ParabolaEmiter : public IBulletEmitter {
public:
    int ExtraBullets = 5;
    bool FaceToHeroOnly = true;  // with the hero behind the shooter, it shoots before itself

    explicit ParabolaEmiter(std::shared_ptr<BulletHellManager> pool) : _pool(std::move(pool)) {}
    void Emit(Vec2 position, Vec2 target, float upForce);
    void Emit(Vec2 position, bool faceToRight) override;

private:
    std::shared_ptr<BulletHellManager> _pool;
};

// One bullet, anywhere.
class RandomEmitter : public IBulletEmitter {
public:
    float Speed = 2;  // units a second

    explicit RandomEmitter(std::shared_ptr<BulletHellManager> pool) : _pool(std::move(pool)) {}
    void Emit(Vec2 position, bool faceToRight = true) override;

private:
    std::shared_ptr<BulletHellManager> _pool;
};

// One bullet after the other, each turned on by a step, around the way to the hero.
class OddRoatingEmiiter : public IBulletEmitter {
public:
    float Speed = 1;  // units a second
    int Loop = 13;    // steps of a full turn

    explicit OddRoatingEmiiter(std::shared_ptr<BulletHellManager> pool) : _pool(std::move(pool)) {}
    void Emit(Vec2 position, bool faceToRight) override;

private:
    std::shared_ptr<BulletHellManager> _pool;
    int _loopIndex = 0;
};

}  // namespace pellorin
