#pragma once

#include <memory>
#include <span>
#include <string_view>
#include <vector>

#include "combat/damage_modules.h"
#include "host/drawing/swarm.h"
#include "host/scene/object.h"

// The bullets of the last stage: plain records in arrays, drawn as a swarm. The code that shoots a bullet
// names itself as its caller and moves it; the hero's defender holds the list of pools that can hurt him.
namespace pellorin::final_boss {

struct Bullet {
    Vec2 position, velocity, force;  // units, a second, a second squared
    Color Tint{0, 0, 0, 0};
    float Turn = 0;  // degrees, beside the template's own
    float Size = 1;  // beside the template's own
    float duration = 0;
    float birthDuration = 0;  // while it lasts the hero isn't hurt by it
    const void* caller = nullptr;
    bool active = false;  // it can hit
    bool Shown = false;   // it is somewhere in the world; a bullet that has hit may fly on

    // Puts the bullet where its caller wants it.
    void Place(Vec2 where);
    void Move(float dt) { Place(position + velocity * dt); }
    // Once a frame, until its speed has reached the limit.
    void SpeedUp(float factor, float maxSqrSpeed);
    void PointWhereItFlies();
    void GetOff();  // out of the fight, and without a caller
};

// Bullets with one look. Each pattern takes them in turn with an index of its own, also those that still fly.
class BulletPool {
public:
    // Its bullets look like the first sprite of an object of the scene.
    BulletPool(std::string_view prefab, int count);
    ~BulletPool();
    BulletPool(const BulletPool&) = delete;

    std::span<Bullet> Bullets() { return _bullets; }
    Bullet& Next(int& index);  // white, and active
    // The bullets that this caller has shot. `call` may end them.
    template <class Call>
    void OfCaller(const void* caller, const Call& call) {
        for (Bullet& bullet : _bullets) {
            if (bullet.caller == caller) {
                call(bullet);
            }
        }
    }

    void ClearBullets();  // each that somebody has shot becomes an orb of experience
    void Destroy();       // they are gone from the scene, and hit nobody
    bool IsAlive() const { return static_cast<bool>(_picture); }

private:
    class Picture;

    std::vector<Bullet> _bullets;
    Ref<Picture> _picture;
};

// Pools in the order in which they are looked through. Those that were destroyed may stay in the list.
using BulletList = std::vector<std::shared_ptr<BulletPool>>;

// On the hero's defender: lets the bullets of its list hit him, one in each frame.
class BulletsToHero : public DefensiveModule {
public:
    BulletList Bullets;

    void Update(quastel::Defensive& defensive, float dt) override;
    static BulletsToHero* OfHero();  // none before the stage has given the hero its list
};

// The bullets that can hurt the hero from now on, in place of those that could before.
void SetHeroBullets(BulletList bullets);

}  // namespace pellorin::final_boss
