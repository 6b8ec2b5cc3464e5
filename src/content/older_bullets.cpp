/*
 * Builds a group of older bullets under a given parent. The shared object that knows both factions
 * is added first, but just when the scene has none yet. Each group then gets an object of its own
 * that carries the attack's side and damage and a manager, and the manager fills itself from a
 * template that is destroyed before the group is returned.
 */
#include "content/older_bullets.h"

#include "bullets/older/bullet_receivers.h"
#include "combat/attack_data.h"
#include "combat/offensive.h"
#include "host/drawing/sprite.h"
#include "host/scene/scene.h"

namespace content {
namespace {

using host::CreateObject;
using host::Object;
using redev::quastel::Offensive;
using namespace redev::bullethell2d;

// What a stage has once for all its older bullets.
void AddSides() {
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

}  // namespace

BulletHellManager& AddOlderBullets(Object& parent, std::string_view picture, int count, int damage,
                                   bool isHero) {
    AddSides();
    Object& object = CreateObject("BulletHellManager", &parent);
    auto& attacker = object.Add<Offensive>();
    attacker.IsFromHero = isHero;
    attacker.AttackData = std::make_shared<redev::quastel::AttackData>();
    attacker.AttackData->SetDamage2(damage);
    auto& manager = object.Add<BulletHellManager>();
    // The same flag marks the attacker and picks the faction, so the two agree about the side.
    manager.BulletHellFaction = &BulletHellFactions::Instance().Of(isHero);
    manager.BulletPrefab = MakeBullet(picture);
    manager.BulletsCount = count;
    // Faction, template and count are set before this call. The template has to live until it ends
    // and is destroyed just below.
    manager.Regenerate();
    object.Add<BulletHellOffensive>();
    DestroyNow(&manager.BulletPrefab->Owner());
    return manager;
}

}  // namespace content
