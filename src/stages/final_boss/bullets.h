#pragma once

#include <memory>
#include <span>
#include <string_view>
#include <vector>

#include "combat/damage_modules.h"
#include "host/drawing/swarm.h"
#include "host/scene/object.h"

// The bullets of the last stage: plain structs in arrays, drawn together as a `Swarm`. The object that shoots
// a bullet sets itself as the bullet's `caller`, and moves it. The hero's `Defensive` has the list of pools
// that can hurt him.
namespace pellorin::final_boss {

struct Bullet {
    Vec2 position, velocity, force;  // units; units per second; units per second squared
    Color Tint{0, 0, 0, 0};
    float Turn = 0;  // degrees, added to the template's rotation
    float Size = 1;  // factor for the template's size
    float duration = 0;
    float birthDuration = 0;  // seconds in which it can't hurt the hero yet
    const void* caller = nullptr;
    bool active = false;  // whether it can hit
    bool Shown = false;   // whether it is visible; a bullet that has hit may fly on

    // Puts the bullet at a position. Only its `caller` moves it.
    void Place(Vec2 where);
    void Move(float dt) { Place(position + velocity * dt); }
    // Call it once a frame. It does nothing once the bullet has reached the limit.
    void SpeedUp(float factor, float maxSqrSpeed);
    void PointWhereItFlies();
    void GetOff();  // removes the bullet, and clears its caller
};

// Bullets with the same look. Each pattern reuses them in turn, by an index of its own, even bullets that are
// still flying.
class BulletPool {
public:
    // The bullets look like the first sprite below the scene's object `prefab`.
    BulletPool(std::string_view prefab, int count);
    ~BulletPool();
    BulletPool(const BulletPool&) = delete;

    std::span<Bullet> Bullets() { return _bullets; }
    Bullet& Next(int& index);  // returns the next bullet, white and active
    // Calls `call` for each bullet that this caller has shot. `call` may end them.
    template <class Call>
    void OfCaller(const void* caller, const Call& call) {
        for (Bullet& bullet : _bullets) {
            if (bullet.caller == caller) {
                call(bullet);
            }
        }
    }

    void ClearBullets();  // turns each bullet in use into an orb of experience
    void Destroy();       // removes the bullets from the scene; none can hit any more
    bool IsAlive() const { return static_cast<bool>(_picture); }

private:
    class Picture;

    std::vector<Bullet> _bullets;
    Ref<Picture> _picture;
};

// Pools in the order in which they are searched. Destroyed ones may stay in the list.
using BulletList = std::vector<std::shared_ptr<BulletPool>>;

// A module of the hero's `Defensive`: lets the bullets of its list hit him, at most one per frame.
class BulletsToHero : public DefensiveModule {
public:
    BulletList Bullets;

    void Update(quastel::Defensive& defensive, float dt) override;
    static BulletsToHero* OfHero();  // null until the stage has given the hero its list
};

// Sets the bullets that can hurt the hero, and replaces the previous ones.
void SetHeroBullets(BulletList bullets);

}  // namespace pellorin::final_boss
