#pragma once

#include <memory>

#include "framework/names.h"
#include "host/base/math.h"

// The guns of older attacks. Each gun adds its bullets directly to a pool, which several guns may share.
namespace pellorin {

class BulletHellManager;

// Shoots `count` bullets in all directions, the first one in the direction `degree`. The bullets' pictures
// spin at random speeds of up to `spin` degrees in each fixed step.
void EmitRing(BulletHellManager& pool, Vec2 from, int count, float degree, float speed, float spin = 0);

class IBulletEmitter {
public:
    virtual ~IBulletEmitter() = default;
    virtual void Emit(Vec2 position, bool faceToRight) = 0;
};

// Throws a handful of bullets in an arc, one of them exactly at the hero. The pool's gravity makes them fall.
class ParabolaEmiter : public IBulletEmitter {
public:
    int ExtraBullets = 5;
    bool FaceToHeroOnly = true;  // false: also throws backwards, if the hero is behind the shooter

    explicit ParabolaEmiter(std::shared_ptr<BulletHellManager> pool) : _pool(std::move(pool)) {}
    void Emit(Vec2 position, Vec2 target, float upForce);
    void Emit(Vec2 position, bool faceToRight) override;

private:
    std::shared_ptr<BulletHellManager> _pool;
};

// Shoots one bullet in a random direction.
class RandomEmitter : public IBulletEmitter {
public:
    float Speed = 2;  // units per second

    explicit RandomEmitter(std::shared_ptr<BulletHellManager> pool) : _pool(std::move(pool)) {}
    void Emit(Vec2 position, bool faceToRight = true) override;

private:
    std::shared_ptr<BulletHellManager> _pool;
};

// Shoots single bullets. The first one flies towards the hero. The direction then turns by one step for each
// further bullet.
class OddRoatingEmiiter : public IBulletEmitter {
public:
    float Speed = 1;  // units per second
    int Loop = 13;    // number of steps in a full turn

    explicit OddRoatingEmiiter(std::shared_ptr<BulletHellManager> pool) : _pool(std::move(pool)) {}
    void Emit(Vec2 position, bool faceToRight) override;

private:
    std::shared_ptr<BulletHellManager> _pool;
    int _loopIndex = 0;
};

}  // namespace pellorin
