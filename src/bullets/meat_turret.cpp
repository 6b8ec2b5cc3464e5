/*
 * Lets an animated copy of the rig drive the scene: Enter copies the rig and the platforms out of
 * the boss's template, and in each Update the platforms and the boss take over the positions of
 * their counterparts in the rig. Leave destroys the copies and puts the boss back where he stood.
 */
#include "bullets/meat_turret.h"

#include "combat/offensive.h"
#include "hero/hero_manager.h"
#include "host/physics/collider.h"
#include "monsters/monster.h"
#include "scene/battle_area.h"

namespace pellorin {
namespace {

constexpr int kPoisonDamage = 6;
constexpr const char* kRig = "PlatformAnimator";
constexpr const char* kPlatform = "Platform";
constexpr const char* kHands = "event:/Monster/MeatTurret/Spellcard_Hands2D";

}  // namespace

void SpellCardDataMeatTurret2::Enter(pellorin::Monster& monster) {
    SpellCardData::Enter(monster);
    Object& rig = Copy(*monster.FindInPrefab(kRig), &monster.Animator->Owner());
    // Detached, so that the rig stays in place when Follow lifts the boss, instead of rising with
    // him.
    rig.SetParent(nullptr);
    rig.SetPosition(monster.WorldPosition());
    rig.SetActive(true);
    _rootTransform = rig;
    _waterTransform = *rig.Find("PoisonWater");
    _tin = *rig.Find("Platforms/Tin");
    // Must be stored before the first call of Follow, which moves the boss.
    _ground = monster.WorldPosition();
    quastel::Offensive::Create(*rig.Find("PoisonWater/TriggerAttack")->Get<Collider>(), false, kPoisonDamage);
    for (size_t i = 0; i < _platforms.size(); ++i) {
        const std::string number = std::to_string(i + 1);
        Object& platform = Copy(*monster.FindInPrefab(kPlatform + number), nullptr);
        platform.SetActive(true);
        _platforms[i] = {platform, *rig.Find("Platforms/Platform" + number)};
        if (HeroManager* hero = HeroManager::Instance.Get()) {
            hero->StickyGrounds_Add(*platform.Get<Collider>());
        }
    }
    // Puts the platforms in place at once, before the first Update.
    Follow();
    _positionWaterSfx = host::CreateSound(kHands);
    _positionWaterSfx.Start();
}

void SpellCardDataMeatTurret2::Update(float dt) {
    SpellCardData::Update(dt);
    Follow();
    // The sound gets louder as the poison rises.
    _positionWaterSfx.SetVolume(Clamp01(_waterTransform->LocalScale().y));
}

void SpellCardDataMeatTurret2::Follow() {
    for (const PlatformData& platform : _platforms) {
        platform.Transform->SetPosition(platform.FollowingTarget->Position());
    }
    // Only the height follows the tin: if it is 1.5 above the rig's origin, the boss floats 1.5
    // above his ground.
    Monster->SetWorldPosition({_ground.x, _ground.y + _tin->LocalPosition().y});
}

void SpellCardDataMeatTurret2::Leave() {
    SpellCardData::Leave();
    _positionWaterSfx.Stop();
    _positionWaterSfx.Release();
    if (HeroManager* hero = HeroManager::Instance.Get()) {
        // Comes before the platforms are destroyed, since the hero may be standing on one.
        hero->RemoveTheGround();
    }
    for (const PlatformData& platform : _platforms) {
        host::Destroy(platform.Transform.Get());
    }
    host::Destroy(_rootTransform.Get());
    Monster->SetWorldPosition(_ground);
}

void SpellCardDataMeatTurret2::AddNeeds(MonsterNeeds& needs) const {
    SpellCardData::AddNeeds(needs);
    needs.Add(BodyUse::Rig, kRig);
}

}  // namespace pellorin
