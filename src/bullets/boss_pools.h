#pragma once

#include "bullets/bullet_pool.h"
#include "monsters/monster.h"

namespace pellorin {

// Creates a pool of bullets from a template in the boss's data. The bullets spin, and show no effect where
// they end.
template <class Pool>
std::shared_ptr<Pool> MakeBossPool(const Monster& monster, const char* bullet, int count,
                                   float radius = BulletHellManager::kUsualRadius) {
    auto pool = std::make_shared<Pool>();
    pool->Rotating = Rotating::Constant;
    pool->Radius = radius;
    pool->Init(count, *monster.FindInPrefab(bullet));
    pool->FxBulletEnd = nullptr;
    return pool;
}

}  // namespace pellorin
