#include "monsters/formation.h"

#include <cmath>

#include "combat/defensive.h"
#include "combat/faction.h"
#include "combat/fight_rests.h"
#include "combat/nearest_monsters.h"
#include "framework/game_side.h"
#include "framework/layers.h"
#include "host/drawing/camera.h"
#include "host/physics/physics.h"
#include "monsters/monster.h"
#include "monsters/monster_list.h"
#include "monsters/path_finder.h"
#include "monsters/targets.h"

namespace pellorin {
namespace {

// In units. A monster belongs to the row on the right if it is farther than this to the right of the middle.
constexpr float kRightSideThreshold = 0.1f;
constexpr float kRowWidth = 2;          // width of the row on each side of the hero, in units
constexpr float kMinRingRadius = 0.4f;  // units; smallest circle on which monsters move around their target
constexpr float kBellyDepth = 0.15f;    // distance from a monster's middle down to its belly, in units
constexpr float kRingTurnSpeed = 0.2f * kPi;  // radians per second
constexpr float kSightRadius = 3;  // in units from the camera; the hero's allies notice enemies there

}  // namespace

bool MonsterFormationUnit::Disabled() const {
    return !Monster || !Monster->IsValid() || Monster->IsDead() || !Monster->IsInRange();
}

bool MonsterFormationUnit::IsHero() const {
    return Monster && Monster->isHeroFaction();
}

MonsterFormation& MonsterFormation::Instance() {
    static MonsterFormation formation;
    return formation;
}

void MonsterFormation::FixedUpdate(float dt) {
    NearestMonsterPosition = GetNearestMonsterPosition();
    _left.clear();
    _right.clear();
    _zombies.clear();
    for (const Ref<Monster>& monster : MonsterList::Instance()) {
        if (!monster || monster->MonsterFormationUnit.Disabled()) {
            continue;
        }
        MonsterFormationUnit& unit = monster->MonsterFormationUnit;
        const float middle = unit.IsHero() ? NearestMonsterPosition.x : HeroPlace().x;
        if (unit.FormationPosition == FormationPositon::Zombie) {
            _zombies.push_back(&unit);
        } else {
            Add(unit.CurrentPosition.x - middle > kRightSideThreshold ? _right : _left, unit);
        }
    }
    Place(_right, 1);
    Place(_left, -1);
    PlaceZombies(dt);
    if (IHero::Instance) {
        PathFinder& finder = PathFinder::Instance();
        finder.Flood(HeroPlace(), finder.Default);
        ApplyPathFinding(_right);
        ApplyPathFinding(_left);
    }
}

// Inserts a monster into the list of those that stand on one side of their target. The list is sorted from
// the front to the back.
void MonsterFormation::Add(Units& side, MonsterFormationUnit& unit) {
    const auto count = static_cast<std::ptrdiff_t>(side.size());
    const std::ptrdiff_t at = unit.FormationPosition == FormationPositon::Forward ? 0
                              : unit.FormationPosition == FormationPositon::Mid   ? count / 2
                                                                                  : count;
    side.insert(side.begin() + at, &unit);
}

Vec2 MonsterFormation::CentreOf(const MonsterFormationUnit& unit) const {
    return unit.OtherTarget ? unit.OtherTarget->Position().XY()
           : unit.IsHero()  ? NearestMonsterPosition
                            : HeroPlace();
}

void MonsterFormation::Place(const Units& side, float direction) const {
    for (size_t i = 0; i < side.size(); ++i) {
        const float behind = kRowWidth / static_cast<float>(side.size()) * static_cast<float>(i);
        const Vec2 centre = CentreOf(*side[i]);
        side[i]->MovingTarget = {centre.x + direction * (side[i]->Offset.x + behind),
                                 centre.y - side[i]->Offset.y};
    }
}

// Gives each monster a place on the ring. If the place is in the ground, the monster gets the one straight
// above it on the ring.
void MonsterFormation::PlaceZombies(float dt) {
    const PathFinder& finder = PathFinder::Instance();
    _zombieTime += dt;
    for (size_t i = 0; i < _zombies.size(); ++i) {
        const float radius = std::max(_zombies[i]->Offset.Length(), kMinRingRadius);
        const float angle = kRingTurnSpeed * _zombieTime +
                            2 * kPi * static_cast<float>(i) / static_cast<float>(_zombies.size());
        const Vec2 centre = CentreOf(*_zombies[i]);
        Vec2 place = centre + Vec2{std::cos(angle), std::sin(angle)} * radius;
        if (place.y < centre.y && !finder.IsWalkable(place - Vec2{0, kBellyDepth}, finder.Default)) {
            place.y = 2 * centre.y - place.y;
        }
        _zombies[i]->MovingTarget = _zombies[i]->PathFindingMovingTarget = place;
    }
}

// If a monster's place is in a wall, the monster gets the mirrored place on the other side of the hero. If it
// can't reach that place, it goes to the hero.
void MonsterFormation::ApplyPathFinding(const Units& side) const {
    const PathFinder& finder = PathFinder::Instance();
    for (MonsterFormationUnit* unit : side) {
        const bool free = finder.IsWalkable(unit->MovingTarget, finder.Default);
        const Vec2 place = free ? unit->MovingTarget : HeroPlace() * 2 - unit->MovingTarget;
        const bool reached = finder.Reached(place);
        unit->PathFindingMovingTarget = reached ? finder.ClampInside(place) : HeroPlace();
        if (!free || !reached) {
            // At the end of its path the monster goes straight to `MovingTarget`, so it must be able to reach
            // this place, too.
            unit->MovingTarget = unit->PathFindingMovingTarget;
        }
    }
}

// Returns the position of the enemy that the hero's allies attack: the nearest one to the point at which the
// hero aims. If there is no enemy, returns this point itself. Also returns it while the fight is paused, so
// that the allies don't fly in front of people's faces in a cut-scene.
Vec2 MonsterFormation::GetNearestMonsterPosition() {
    HasEnemy = false;
    const Object* aim = IHero::Instance ? IHero::Instance->LookingTarget() : nullptr;
    const Vec2 target = aim ? aim->Position().XY() : HeroPlace();
    if (quastel::IsFightPaused()) {
        return target;
    }
    const Camera* camera = Camera::Main();
    const Vec2 seenFrom = camera ? camera->Owner().Position().XY() : target;
    Vec2 nearest = target;
    float least = std::numeric_limits<float>::infinity();
    const auto consider = [&](Vec2 place) {
        const float distance = (place - target).LengthSquared();
        if (distance < least && (place - seenFrom).LengthSquared() <= kSightRadius * kSightRadius) {
            least = distance;
            nearest = place;
        }
    };
    for (const Ref<Defensive>& enemy : quastel::FactionManager::Instance().Monsters) {
        if (enemy && enemy->IsAlive() && !enemy->IsCorpse && !enemy->IsWeaknessSpot && enemy->Active) {
            consider(enemy->WolrdPosition());
        }
    }
    static std::vector<Collider*> bodies;  // static, to reuse its memory
    bodies.clear();
    host::OverlapCircle(seenFrom, kSightRadius, bodies, ReceiverFilter);
    for (const Collider* body : bodies) {
        if (quastel::IsOlderEnemy(*body)) {
            consider(body->Bounds().Center());
        }
    }
    HasEnemy = least < std::numeric_limits<float>::infinity();
    return nearest;
}

}  // namespace pellorin
