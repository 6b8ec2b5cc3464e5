/*
 * Builds pools of older bullets and ties an emitter to the hero. A pool is an object with its own
 * attack and a BulletHellManager, which is filled from a bullet template that exists only during
 * the setup. One shared object tells the pools who the two sides are. An emitter that is prepared
 * for the hero gets an extra step for its starting angle and a group that switches it.
 */
#include "content/older/older_bullets.h"

#include "bullets/older/bullet_receivers.h"
#include "combat/attack_data.h"
#include "combat/offensive.h"
#include "framework/game_side.h"
#include "framework/geometry.h"
#include "host/drawing/sprite.h"
#include "host/scene/scene.h"

namespace content {
namespace {

using host::CreateObject;
using host::Object;
using redev::quastel::Offensive;
using namespace redev::bullethell2d;

constexpr float kMaxStageSize = 4000;  // units

// Adds BulletHellManagers. All older bullets of a stage share this component.
void AddSides() {
    // AddOlderBullets comes here for every pool, so an existing component has to be kept.
    if (!host::FindFirst<BulletHellManagers>()) {
        Object& object = CreateObject("BulletHellManagers");
        auto& sides = object.Add<BulletHellManagers>();
        sides.Hero = &BulletHellFactions::Instance().Hero;
        sides.Monsters = &BulletHellFactions::Instance().Monsters;
        object.Add<BulletHellToOffensive>();
    }
}

BulletHellBullet& MakeBullet(std::string_view picture) {
    Object& object = host::CreateTemplate("Bullet");
    auto& look = object.Add<host::Sprite>();
    look.Show(picture);
    look.Sorting = host::SortingLayer::Fx;
    object.Add<BulletHitter>();
    auto& bullet = object.Add<BulletHellBullet>();
    bullet.Radius = 0.08f;
    return bullet;
}

class WhereHeLooks : public redev::Pipeline2BeltFloat {
public:
    float Calculate(float input) override {
        // Without a hero or a target, the angle from the earlier steps passes through unchanged.
        const Object* aim = redev::IHero::Instance ? redev::IHero::Instance->LookingTarget() : nullptr;
        return aim ? redev::Degree((aim->Position() - Owner().Position()).XY()) : input;
    }
};

class FxVolley : public redev::FxItem {
public:
    void Toggle(bool onOff) override {
        auto* emitter = Owner().Get<BulletEmitter>();
        // Switching off first restarts an emitter that is still on. Without this, a second
        // Toggle(true) would change nothing.
        emitter->SetEnabled(false);
        emitter->SetEnabled(onOff);
    }
};

}  // namespace

redev::FxManager& FiresForHero(BulletEmitter& emitter) {
    emitter.SetEnabled(false);
    emitter.StartingAngle.AfterBelts.emplace_back(emitter.Owner().Add<WhereHeLooks>());
    emitter.Owner().Add<FxVolley>();
    return emitter.Owner().Add<redev::FxManager>();
}

BulletHellManager& AddOlderBullets(Object& parent, std::string_view picture, int count, int damage,
                                   bool isHero) {
    AddSides();
    Object& object = CreateObject("BulletHellManager", &parent);
    auto& attacker = object.Add<Offensive>();
    attacker.IsFromHero = isHero;
    // Each pool has its own AttackData, so a caller such as ShootsWater can change its damage
    // without touching other pools.
    attacker.AttackData = std::make_shared<redev::quastel::AttackData>();
    attacker.AttackData->SetDamage2(damage);
    auto& manager = object.Add<BulletHellManager>();
    manager.BulletHellFaction = &BulletHellFactions::Instance().Of(isHero);
    manager.BulletPrefab = MakeBullet(picture);
    manager.BulletsCount = count;
    if (isHero) {  // the hero's bullets may fly through a whole stage, but they disappear after some time
        manager.Size = {kMaxStageSize, kMaxStageSize};
    }
    // Template, count and size must be set before this call. The template is destroyed right
    // afterwards, so a later Regenerate would need a new BulletPrefab.
    manager.Regenerate();
    object.Add<BulletHellOffensive>();
    DestroyNow(&manager.BulletPrefab->Owner());
    return manager;
}

}  // namespace content
