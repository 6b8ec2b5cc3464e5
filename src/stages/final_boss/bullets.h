#pragma once

#include <memory>
#include <span>
#include <string_view>
#include <vector>

#include "combat/damage_modules.h"
#include "host/drawing/swarm.h"
#include "host/scene/object.h"

// The bullets of the last stage. They are stored in arrays and drawn together as a `Swarm`. The object that
// shoots a bullet sets itself as the bullet's `caller`, and must move the bullet in each frame. The hero's
// `Defensive` has a list of the bullets that can hurt him.
namespace pellorin::final_boss {

struct Bullet {
    Vec2 position, velocity, force;  // units; units per second; units per second squared
    Color Tint{0, 0, 0, 0};
    float Turn = 0;  // degrees that are added to the template's rotation
    float Size = 1;  // factor for the template's size
    float duration = 0;
    float birthDuration = 0;  // seconds until the bullet can hurt the hero
    const void* caller = nullptr;
    bool active = false;  // true: the bullet can hit
    bool Shown = false;   // true: the bullet is visible; it may continue to fly after a hit

    // Sets the position of the bullet. Only the code that has shot the bullet calls this.
    void Place(Vec2 where);
    void Move(float dt) { Place(position + velocity * dt); }
    // Multiplies the speed with `factor`, up to a limit. Call this once in each frame.
    void SpeedUp(float factor, float maxSqrSpeed);
    void PointWhereItFlies();
    void GetOff();  // removes the bullet; the object that has shot it no longer moves it
};

// Bullets with the same looks. Each pattern has an index of its own and takes one bullet after the other.
// After the last bullet it takes the first one again, even if that is still flying.
class BulletPool {
public:
    // Creates the bullets. They look like the first sprite among the children of `prefab`, an object of the
    // scene.
    BulletPool(std::string_view prefab, int count);
    ~BulletPool();
    BulletPool(const BulletPool&) = delete;

    std::span<Bullet> Bullets() { return _bullets; }
    Bullet& Next(int& index);  // returns the bullet after `index`, ready to be shot, and updates `index`
    // Calls `call` for each bullet that `caller` has shot. `call` may remove the bullet.
    template <class Call>
    void ForEachOfCaller(const void* caller, const Call& call) {
        for (Bullet& bullet : _bullets) {
            if (bullet.caller == caller) {
                call(bullet);
            }
        }
    }

    void ClearBullets();  // turns each bullet that is in use into an orb of experience
    void Destroy();       // removes the bullets from the scene, so that none can hit any more
    bool IsAlive() const { return static_cast<bool>(_picture); }

private:
    class Picture;

    std::vector<Bullet> _bullets;
    Ref<Picture> _picture;
};

// Pools of bullets. If several bullets touch the hero, the first one in this order hits him. Destroyed pools
// may stay in the list, and are skipped.
using BulletList = std::vector<std::shared_ptr<BulletPool>>;

// Belongs to the hero's `Defensive`, and lets the bullets of the list hit him. Only one can hit in each
// frame.
class BulletsToHero : public DefensiveModule {
public:
    BulletList Bullets;

    void Update(quastel::Defensive& defensive, float dt) override;
    static BulletsToHero* OfHero();  // null until the stage has set the hero's bullets
};

// Sets the bullets that can hurt the hero. Replaces the previous ones.
void SetHeroBullets(BulletList bullets);

}  // namespace pellorin::final_boss
