#pragma once

#include "bullets/bullet_pool.h"
#include "bullets/small_guns.h"

// The shots of older monsters, whose clips are numbered: "Shoot_0", "Shoot_1". Their template has the bullets
// under the same numbers.
namespace pellorin {

class Monster;

// One such shot, as a record tells it. A monster without a record for it lobs a handful.
class ShootOnce {
public:
    int MaxBullets;

    explicit ShootOnce(int maxBullets = 10) : MaxBullets(maxBullets) {}
    virtual ~ShootOnce() = default;
    virtual std::shared_ptr<BulletHellManager> CreateNewBulletHell() const = 0;
    // A gun of this monster's own.
    virtual std::shared_ptr<IBulletEmitter> GetEmitter(std::shared_ptr<BulletHellManager> pool,
                                                       Monster& monster) const = 0;
};

// The pool of all monsters that shoot the same bullets, as long as one of them is there. The new pool is only
// used if there is none of that size yet.
std::shared_ptr<BulletHellManager> GetBulletHellSystemCache(std::shared_ptr<BulletHellManager> newManager,
                                                            const Monster& monster, int shot, int maxBullets);

std::shared_ptr<IBulletEmitter> CreateEmitter(Monster& monster, int shot);

}  // namespace pellorin
