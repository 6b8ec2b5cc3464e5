#pragma once

#include "bullets/bullet_pool.h"
#include "bullets/small_guns.h"

// The shots of older monsters. They are numbered: the clip "Shoot_0" shoots copies of the object
// "Shoot_0_Bullet" in the monster's template.
namespace pellorin {

class Monster;

// Describes one shot of a monster. The number of the shot is its index in `ShootOneceDatas`. For a number
// without an entry there, the monster throws a handful of bullets in an arc.
class ShootOnce {
public:
    int MaxBullets;

    explicit ShootOnce(int maxBullets = 10) : MaxBullets(maxBullets) {}
    virtual ~ShootOnce() = default;
    virtual std::shared_ptr<BulletHellManager> CreateNewBulletHell() const = 0;
    // Returns a gun that only this monster uses.
    virtual std::shared_ptr<IBulletEmitter> GetEmitter(std::shared_ptr<BulletHellManager> pool,
                                                       Monster& monster) const = 0;
};

// Returns the pool that all monsters with the same bullets share. The pool exists as long as one of these
// monsters. `newManager` is only used if there is no such pool yet, or if the old pool is too small.
std::shared_ptr<BulletHellManager> GetBulletHellSystemCache(std::shared_ptr<BulletHellManager> newManager,
                                                            const Monster& monster, int shot, int maxBullets);

std::shared_ptr<IBulletEmitter> CreateEmitter(Monster& monster, int shot);

}  // namespace pellorin
