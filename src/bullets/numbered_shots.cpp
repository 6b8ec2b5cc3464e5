/*
 * Builds the gun for a numbered shot. CreateEmitter takes the monster's own entry for the number
 * or falls back to lobbed bullets, and in both cases gets its pool through a cache whose key is
 * the bullet's template. The cache holds only weak pointers, so the guns keep a pool alive, not
 * the cache.
 */
#include "bullets/numbered_shots.h"

#include <fmt/format.h>

#include <map>

#include "bullets/bullet_motion.h"
#include "engine/asset_manager.h"
#include "host/scene/scene.h"
#include "monsters/monster.h"
#include "monsters/monster_data2.h"

namespace pellorin {
namespace {

constexpr int kUsualBullets = 10, kMaxBulletEndFx = 5;

std::map<const Object*, std::weak_ptr<BulletHellManager>> shotPools;  // key: the template of the bullets
// The keys are plain pointers to objects, which must not outlive the scenes.
const AtScenesEnd forgetShotPools([] { shotPools.clear(); });

}  // namespace

std::shared_ptr<BulletHellManager> GetBulletHellSystemCache(std::shared_ptr<BulletHellManager> newManager,
                                                            const Monster& monster, int shot,
                                                            int maxBullets) {
    Object* bullet = monster.FindInPrefab(fmt::format("Shoot_{}_Bullet", shot));
    if (bullet) {
        const std::shared_ptr<BulletHellManager> known = shotPools[bullet].lock();
        // If a pool for 10 exists and 30 are needed, the new pool takes its place in the cache.
        // Monsters that hold the old one keep it, and later requests for 10 share the larger one.
        if (known && known->Count() >= maxBullets) {
            return known;
        }
        shotPools[bullet] = newManager;
    }
    // Without a template of its own, the shot gets default bullets and a pool that isn't cached.
    newManager->Init(maxBullets, bullet ? *bullet : *AssetManager::Instance->DefaultBullet);
    Object* end = monster.FindInPrefab(fmt::format("Shoot_{}_BulletEndFx", shot));
    // The effect for this number comes first, then the one for all shots.
    if (end || (end = monster.FindInPrefab("Shoot_BulletEndFx"))) {
        newManager->FxBulletEnd = std::make_shared<FxObsolete>(*end, kMaxBulletEndFx, false, false, true);
    }
    return newManager;
}

std::shared_ptr<IBulletEmitter> CreateEmitter(Monster& monster, int shot) {
    const auto& shots = monster.MonsterData.ShootOneceDatas;
    // A negative number becomes a huge index here and so ends in the fallback too.
    if (const auto index = static_cast<size_t>(shot); index < shots.size()) {
        const ShootOnce& own = *shots[index];
        return own.GetEmitter(
            GetBulletHellSystemCache(own.CreateNewBulletHell(), monster, shot, own.MaxBullets), monster);
    }
    auto falling = std::make_shared<GravityBulletHellManager>();
    falling->Rotating = Rotating::Constant;
    auto lobs =
        std::make_shared<ParabolaEmiter>(GetBulletHellSystemCache(falling, monster, shot, kUsualBullets));
    lobs->FaceToHeroOnly = false;
    return lobs;
}

}  // namespace pellorin
