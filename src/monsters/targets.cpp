#include "monsters/targets.h"

#include <algorithm>
#include <functional>
#include <vector>

#include "framework/game_side.h"
#include "framework/layers.h"
#include "hero/hero_manager.h"
#include "host/base/smooth.h"
#include "host/physics/physics.h"
#include "monsters/formation.h"
#include "monsters/monster.h"

namespace pellorin {
namespace {

bool IsEarth(const Collider* collider) {
    const auto* platform = collider->Owner().Get<host::OneWayPlatform>();
    return !platform || !platform->OneWay;
}

// Returns the nearest position outside of the ground, on the hero's side. An object that the hero throws at a
// slope or a wall may explode inside it, because the object doesn't collide directly after the throw.
Vec2 OutOfGround(Vec2 place) {
    constexpr float kStep = 0.05f;  // units
    // Size of the area that is checked, in units. A single point could be in one of the ground's small gaps.
    constexpr Vec2 kPointSize{0.04f, 0.04f};
    static std::vector<Collider*> ground;  // static, to reuse its memory
    const Vec2 hero = HeroPlace();
    while (place != hero) {
        FindGround(Area::Around(place, kPointSize), ground);
        if (ground.empty()) {
            break;
        }
        place = host::MoveTowards(place, hero, kStep);
    }
    return place;
}

}  // namespace

Vec2 HeroPlace() {
    return IHero::Instance ? IHero::Instance->WorldPosition() : Vec2{};
}

bool IsHeroDown() {
    const quastel::HeroManager* hero = quastel::HeroManager::Instance.Get();
    return hero && hero->Defender() && hero->IsDead();
}

Vec2 TargetOf(const Monster& monster) {
    return monster.isHeroFaction() ? MonsterFormation::Instance().NearestMonsterPosition : HeroPlace();
}

std::optional<Vec2> GroundBelow(Vec2 place) {
    // Units to the side of the first ray. Two rays are necessary, because the ground has small gaps.
    constexpr float kSecondRayOffset = 0.02f;
    std::optional<Vec2> highest;
    for (float aside : {0.0f, kSecondRayOffset}) {
        const RayHit ground = CastRay(place + Vec2{aside, 0}, {0, -1}, host::kParkingDistance, GroundFilter);
        const bool isWall = aside > 0 && ground.Distance <= 0;
        if (ground && !isWall && (!highest || ground.Point.y > highest->y)) {
            highest = Vec2{place.x, ground.Point.y};
        }
    }
    return highest;
}

bool IsInGround(Vec2 place) {
    static std::vector<Collider*> found;  // static, to reuse its memory
    found.clear();
    host::OverlapPoint(place, found, GroundFilter);
    return std::ranges::any_of(found, IsEarth);
}

void FindGround(Area area, std::vector<Collider*>& found) {
    found.clear();
    host::OverlapArea(area, found, GroundFilter);
    std::erase_if(found, std::not_fn(IsEarth));
}

void PlaceOnFeet(Monster& monster, Vec2 place) {
    constexpr Vec2 kJustAbove{0, 0.05f};
    place = monster.isHeroFaction() ? OutOfGround(place + kJustAbove) - kJustAbove : place;
    monster.SetWorldPosition(place);
    if (!monster.MovingCollider) {
        return;
    }
    const float feet = place.y - monster.MovingCollider->Bounds().min.y;
    const std::optional<Vec2> ground = GroundBelow(place + kJustAbove);
    if (ground && ground->y + feet > place.y) {
        monster.SetWorldPosition({place.x, ground->y + feet});
    }
}

}  // namespace pellorin
