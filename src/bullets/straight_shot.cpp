/*
 * Fires one bullet per activation from the part's place towards the hero at constant speed,
 * through one lazily built pool.
 */
#include "bullets/straight_shot.h"

#include "monsters/monster.h"
#include "monsters/monster_needs.h"
#include "monsters/targets.h"

namespace pellorin {
namespace {

constexpr int kBullets = 300;
constexpr const char* kBullet = "Bullet";

}  // namespace

void LinnerShoot2::OnEnable() {
    // A reference into the shared holder: a pool made by one copy serves the others and shows up
    // in BulletHellManager().
    Pool& pool = *_bullets;
    if (!pool || pool->Removed || !pool->Initialized()) {
        pool = std::make_shared<BulletHellManagerLinnerRelateive>();
        pool->Init(kBullets, *Monster->FindInPrefab(kBullet));
    }
    const Vec2 gun = Transform->Position().XY();
    pool->Emit(gun, (HeroPlace() - gun).Normalized() * static_cast<float>(_speed));
}

void LinnerShoot2::AddNeeds(MonsterNeeds& needs) const {
    needs.Add(BodyUse::Muzzle, Path);
    needs.Add(BodyUse::Bullet, kBullet);
}

}  // namespace pellorin
