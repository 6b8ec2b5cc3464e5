#include "swordsman.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <utility>

#include "bullets/bullet_pool.h"
#include "bullets/spell_card.h"
#include "components/camera_prisoner.h"
#include "duel.h"
#include "framework/game_side.h"
#include "framework/layers.h"
#include "hands.h"
#include "hero/hero_manager.h"
#include "hero/hero_numbers.h"
#include "host/drawing/sprite.h"
#include "host/physics/physics.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"
#include "monsters/drone_boss.h"
#include "monsters/figure_events.h"
#include "monsters/monster.h"
#include "monsters/path_finder.h"
#include "monsters/transform_state.h"
#include "progress/user_status.h"
#include "ui/chapter/boss_display.h"
#include "weapons/energy.h"
#include "weapons/raising_shield.h"
#include "weapons/weapon_data2.h"

namespace player {

using host::Area;
using host::Vec2;
using pellorin::Monster;
using redev::quastel::HeroManager;
namespace numbers = redev::quastel::hero_numbers;

namespace {

constexpr float kReach = Swordsman::kReach;
constexpr float kStepTime = 0.05f;   // seconds; the player looks ahead in such steps
constexpr float kGravity = 11;       // units a second, each second
constexpr float kFeetDepth = 0.17f;  // below the hero's place
constexpr float kMaxDistance = 6;    // units; farther away makes no difference

// Where a plan takes the hero: he falls, or swims by strokes and sinks slowly, until ground stops him.
class Course {
public:
    Course(const Plan& plan, const Standing& walls)
        : Place(HeroManager::Instance->WorldPosition()),
          _plan(plan),
          _walls(walls),
          _swims(HeroManager::Instance->InWater()),
          _stands(HeroManager::IsGrounded() && !plan.Jumps && !plan.Drops),
          _up(HeroManager::Instance->Velocity().y) {
        _up = plan.Jumps ? numbers::kJumpSpeed : _swims && plan.Drops ? -kDivingSpeed : _up;
    }
    Vec2 Place;

    // The next step, which ends at that time.
    void GoOn(float time) {
        constexpr float kFirstWayTime = 0.3f;
        const bool dashes = _plan.Dashes && time <= numbers::kDashSeconds;
        const int way = time <= kFirstWayTime ? _plan.Way : _plan.Then;
        const float speed = dashes ? numbers::kDashSpeed : _swims ? kSwimmingSpeed : numbers::kWalkingSpeed;
        Place.x =
            std::clamp(Place.x + static_cast<float>(way) * speed * kStepTime, _walls.Left, _walls.Right);
        if (_stands) {
            _stands =
                static_cast<bool>(host::CastRay(Place, {0, -1}, kFeetDepth + 0.15f, redev::GroundFilter));
            _up = _stands ? _up : 0;
        } else if (!dashes) {
            _swims ? Swim() : Fall(time);
        }
    }

private:
    static constexpr float kSwimmingSpeed = 2, kDivingSpeed = 5;  // units a second

    void Fall(float time) {
        _up -= kGravity * kStepTime;
        if (!(_plan.Drops && time < 0.15f)) {
            Land(_up * kStepTime);
        } else {
            Place.y += _up * kStepTime;
        }
    }
    void Swim() {
        _up = _plan.Jumps && _up <= 0 ? numbers::kJumpSpeed : _up;
        const float rise = RiseOfSwimmer(_up, kStepTime);
        if (rise <= 0) {
            Land(rise);
        } else if (!host::CastRay(Place, {0, 1}, kHalfBodySize.y + rise, redev::GroundFilter)) {
            Place.y += rise;
        }
    }
    void Land(float fall) {
        const host::RayHit ground = fall < 0 ? host::CastRay(Place - Vec2{0, kFeetDepth - 0.05f}, {0, -1},
                                                             0.05f - fall, redev::GroundFilter)
                                             : host::RayHit{};
        _stands = static_cast<bool>(ground);
        Place.y = ground ? ground.Point.y + kFeetDepth : Place.y + fall;
        _up = ground ? 0 : _up;
    }

    const Plan& _plan;
    const Standing& _walls;
    const bool _swims;
    bool _stands;
    float _up;  // units a second
};

// The cost of a plan: the sooner the hero is hit, and the farther he ends up from `wish`, the higher.
float Cost(const Plan& plan, const std::vector<Danger>& dangers, const Standing& walls, Vec2 wish,
           float eager, float untouchable) {
    if (plan.Dashes) {
        untouchable = std::max(untouchable, numbers::kInvulnerableTime);
    }
    constexpr float kCostPerDistance = 0.03f;  // otherwise the hero would never start to move
    Course course(plan, walls);
    const Vec2& at = course.Place;
    float cost = 0;
    float nearest = kMaxDistance;  // of all places on the course, because the hero can stop at each
    for (float time = kStepTime; time <= kForesightTime; time += kStepTime) {
        course.GoOn(time);
        nearest = std::min(nearest, std::abs(at.x - wish.x));
        cost += std::min(std::abs(at.x - wish.x), kMaxDistance) * eager * kCostPerDistance;
        if (time <= untouchable) {
            continue;
        }
        for (const Danger& danger : dangers) {
            if (time < danger.From || time > danger.Until) {
                continue;
            }
            const Vec2 moved = at - danger.Velocity * time - danger.Acceleration * (time * time / 2);
            if (moved.x > danger.Box.min.x && moved.x < danger.Box.max.x && moved.y > danger.Box.min.y &&
                moved.y < danger.Box.max.y) {
                cost += (1 - time) * 8;  // later attacks can still be dodged
            }
        }
    }
    const float away = nearest + std::abs(at.y - wish.y);
    return cost + away * eager + (plan.Dashes ? 0.8f : 0) + (plan.Jumps ? 0.3f : 0) + (plan.Drops ? 0.1f : 0);
}

// How bad a place beside the foe is: it may burn, or other foes are near, and the hero takes them one by one.
float Unease(Vec2 at, const Area& foe, const std::vector<Danger>& dangers) {
    constexpr float kBurningCost = 1, kMaxBurningSpeed = 1;  // units a second
    constexpr float kCrowdDistance = 1.2f, kCostPerNeighbour = 0.5f;
    const bool burns = std::ranges::any_of(dangers, [&](const Danger& danger) {
        return danger.From <= 0 && danger.Velocity.Length() < kMaxBurningSpeed && danger.Box.Contains(at);
    });
    const auto others = std::ranges::count_if(Monster::monsters, [&](const auto& other) {
        return other && other->IsValid() && !other->IsDead() && !other->isHeroFaction() &&
               !foe.Contains(other->WorldPosition()) && Distance(other->WorldPosition(), at) < kCrowdDistance;
    });
    return (burns ? kBurningCost : 0) + kCostPerNeighbour * static_cast<float>(others);
}

// The place from which the hero can strike the foe: on the floor or a plank, and above any flood.
Vec2 PlaceToStrike(const Area& body, const std::vector<Danger>& dangers, const Standing& walls, Vec2 here) {
    constexpr float kSearchInterval = 0.2f, kSearchDistance = 2.4f, kSearchDepth = 4, kMinFloodWidth = 4;
    float flood = -std::numeric_limits<float>::infinity();
    for (const Danger& danger : dangers) {
        if (danger.Box.Size().x > kMinFloodWidth) {
            flood = std::max(flood, danger.Box.max.y - kHalfBodySize.y);
        }
    }
    Vec2 best = here;
    float least = std::numeric_limits<float>::infinity();
    const auto footing = [&](float x, float from) {
        const host::RayHit ground = host::CastRay({x, from}, {0, -1}, kSearchDepth, redev::GroundFilter);
        return ground ? ground.Point.y : from - kSearchDepth - 1;
    };
    for (float x = body.Center().x - kSearchDistance; x <= body.Center().x + kSearchDistance;
         x += kSearchInterval) {
        for (float from = body.max.y + 0.1f; from > body.min.y - kSearchDepth;) {
            const float top = footing(x, from);
            from = top - 0.05f;
            const bool isEdge =
                flood > top - kSearchDepth && (footing(x - kSearchInterval, top + 0.1f) < top - 0.1f ||
                                               footing(x + kSearchInterval, top + 0.1f) < top - 0.1f);
            if (x < walls.Left || x > walls.Right || top < flood || isEdge) {
                continue;
            }
            const Vec2 at{x, top + kFeetDepth};
            const float away = std::max({body.min.x - x, x - body.max.x, 0.0f});
            const float above = std::max({body.min.y - at.y, at.y - body.max.y, 0.0f});
            const float cost = std::abs(away - kReach * 0.5f) * 2 + above * 2 + std::abs(x - here.x) * 0.3f +
                               std::abs(at.y - here.y) * 0.3f + Unease(at, body, dangers);
            if (cost < least) {
                least = cost;
                best = at;
            }
        }
    }
    return best;
}

// Under water the hero needs no floor: he strikes from the foe's side, as level with it as he can.
Vec2 PlaceToStrikeInWater(const Area& body, const std::vector<Danger>& dangers, Vec2 here) {
    constexpr float kSearchInterval = 0.15f;
    const float beside = body.Size().x / 2 + kReach * 0.6f;
    Vec2 best = here;
    float least = std::numeric_limits<float>::infinity();
    for (const float way : {-beside, beside}) {
        for (const float above :
             {0.0f, kSearchInterval, -kSearchInterval, 2 * kSearchInterval, -2 * kSearchInterval}) {
            const Vec2 at = body.Center() + Vec2{way, above};
            const float cost = Distance(at, here) * 0.3f + std::abs(above) + Unease(at, body, dangers);
            if (cost < least && host::HasColliderAt(at, redev::WaterFilter) &&
                !host::HasColliderAt(at, redev::GroundFilter)) {
                least = cost;
                best = at;
            }
        }
    }
    return best;
}

// The nearest switch that powers the boss's barrier, because no blow counts until it is off. If the switch is
// on a floor below, returns the nearest gap that leads there.
std::optional<Vec2> LitSwitch(Vec2 here) {
    constexpr float kStoreyHeight = 2, kSearchInterval = 0.25f, kMaxSearchDistance = 8;
    std::optional<Vec2> nearest;
    for (const char* path : {"[DisableBossBarrier]/Switch", "[DisableBossBarrier] (1)/Switch"}) {
        const host::Object* lever = pellorin::FindBelowActive(path);
        const auto* look = lever ? lever->Get<host::Sprite>() : nullptr;
        if (look && look->Image == host::FindPicture("boss/drone_boss/switch_on") &&
            (!nearest || Distance(lever->Position().XY(), here) < Distance(*nearest, here))) {
            nearest = lever->Position().XY() + Vec2{0, kFeetDepth};
        }
    }
    if (!nearest || here.y - nearest->y < kStoreyHeight) {
        return nearest;
    }
    for (float away = 0; away < kMaxSearchDistance; away += kSearchInterval) {
        for (const float x : {here.x - away, here.x + away}) {
            if (!host::CastRay({x, here.y}, {0, -1}, kStoreyHeight, redev::GroundFilter) &&
                !host::CastRay(here, {x < here.x ? -1.0f : 1.0f, 0}, away, redev::GroundFilter)) {
                return Vec2{x, here.y - kStoreyHeight};
            }
        }
    }
    return nearest;
}

// A place where the drone boss can grow. Until the hero stands there she is small, and all around her hurts.
std::optional<Vec2> RoomToGrow(const Monster& boss, Vec2 here) {
    using Drone = pellorin::Lab_DroneBossData;
    constexpr float kSearchInterval = 0.25f, kMaxSearchDistance = 6;
    const pellorin::MonsterTransformState* form = boss.CurrentMonsterTransformState();
    if (!form || form->TransformedState.Condition != Drone::SmallMode) {
        return {};
    }
    for (float away = 0; away < kMaxSearchDistance; away += kSearchInterval) {
        for (const float x : {here.x - away, here.x + away}) {
            const host::RayHit floor = host::CastRay({x, here.y}, {0, -1}, 2, redev::GroundFilter);
            const Vec2 at = floor.Point + Vec2{0, kFeetDepth};
            if (floor && pellorin::PathFinder::Instance().HasSpace(at, Drone::Width + 2, Drone::Height)) {
                return at;
            }
        }
    }
    return {};
}

// Whether a blow from the hero's place would hit the body.
bool IsStruck(const Area& body, Vec2 here) {
    constexpr float kVerticalReach = 0.35f;
    return std::max(body.min.x - here.x, here.x - body.max.x) < kReach &&
           std::max(body.min.y - here.y, here.y - body.max.y) < kVerticalReach;
}

// Whether a shot is within reach that the hero can strike back at the boss's glass lid.
bool ComesToLid(Vec2 here) {
    const pellorin::BossFight* fight = pellorin::BossDisplay::Shown();
    if (!fight || !fight->Lid || !fight->Crack) {
        return false;
    }
    const auto shot = pellorin::BulletHellFaction::Monster.CollideFirstWith(kReach, here);
    return shot.IsValid() && shot.Manager->CanBeAttack;
}

}  // namespace

float RiseOfSwimmer(float& speed, float seconds) {
    constexpr float kDrag = 7, kSinkingSpeed = 0.7f;  // the water's drag, and units a second
    const float lost = (speed + kSinkingSpeed) * (1 - std::exp(-kDrag * seconds));
    speed -= lost;
    return lost / kDrag - kSinkingSpeed * seconds;
}

Standing Walls(Vec2 at) {
    constexpr float kMaxSearchDistance = 12;
    const auto wall = [&](float way) {
        const host::RayHit hit = host::CastRay(at, {way, 0}, kMaxSearchDistance, redev::GroundFilter);
        return hit ? hit.Distance : kMaxSearchDistance;
    };
    Standing walls{at.x - wall(-1) + kHalfBodySize.x, at.x + wall(1) - kHalfBodySize.x};
    if (const redev::CameraPrisoner* room = redev::CameraPrisoner::TheActive.Get()) {
        walls.Left = std::min(std::max(walls.Left, room->BottomLeft.x), at.x);
        walls.Right = std::max(std::min(walls.Right, room->TopRight.x), at.x);
    }
    return walls;
}

Area BodyOf(const Monster& monster) {
    return monster.DamageReciever && monster.DamageReciever->IsActive()
               ? monster.DamageReciever->Bounds()
               : Area::Around(monster.WorldPosition(), {0.4f, 0.4f});
}

void Swordsman::Think(const Monster& boss) {
    _dangers = SeeDangers();
    if (const Monster* shooter = Monster::FightingBoss()) {
        RememberMuzzles(*shooter);
    }
    const HeroManager& hero = *HeroManager::Instance;
    const Vec2 here = hero.WorldPosition();
    const Area body = BodyOf(boss);
    const Standing walls = Walls(here);
    std::optional<Vec2> way = LitSwitch(here);
    if (!way) {
        way = RoomToGrow(boss, here);
    }
    if (way) {
        way->x = std::clamp(way->x, here.x - kMaxDistance + 1, here.x + kMaxDistance - 1);
    }
    const bool swims = hero.InWater();
    const Vec2 wish = Place   ? *Place
                      : way   ? *way
                      : swims ? PlaceToStrikeInWater(body, _dangers, here)
                              : PlaceToStrike(body, _dangers, walls, here);
    const bool canDash = passed >= _legs.DashesAgain, stands = HeroManager::IsGrounded();
    const auto* again = host::FindFirst<redev::quastel::AirJumpOnece>();
    const bool canJump = stands || swims || (again && again->JumpCount > 0 && hero.Velocity().y < 1);
    constexpr float kHurryingEagerness = 3;  // enough to run through the boss, and not back to the wall
    const float eager = way ? kHurryingEagerness : Eagerness(boss);
    Plan best;
    float least = std::numeric_limits<float>::infinity();
    for (int ways = 0; ways < 9; ++ways) {
        constexpr int kWays[] = {0, -1, 1};
        const int way = kWays[ways / 3];
        for (int kind = 0; kind < 4; ++kind) {
            const Plan plan{way, kWays[ways % 3], kind == 1, kind == 2, kind == 3};
            if ((plan.Dashes && (!canDash || way == 0)) || (plan.Jumps && !canJump) ||
                (plan.Drops && (stands == swims || way != 0 || here.y - body.min.y < 0.5f))) {
                continue;
            }
            const float cost = Cost(plan, _dangers, walls, wish, eager, _legs.DashesAgain - 0.4f - passed);
            if (cost < least) {
                least = cost;
                best = plan;
            }
        }
    }
    _way = best.Way;
    _legs.Do(best);
    if (way) {
        Press("MainAttack", false);
    } else {
        Strike(body, here, best.Way == 0 && !best.Drops);
    }
    constexpr float kImminentHitCost = 4;  // what a blow within half a second adds to the cost
    const bool isHurtSoon =
        Cost(best, _dangers, walls, wish, 0, _legs.DashesAgain - 0.4f - passed) > kImminentHitCost;
    UseOtherHand(IsStruck(body, here), isHurtSoon);
}

void Swordsman::GoOn() const {
    Press("Left", _way < 0);
    Press("Right", _way > 0);
}

// How eager the hero is to reach the foe. The longer he hasn't hurt it, the more he dares, and most while the
// boss is out of breath. There is no hurry once only a shield keeps the spell card from breaking.
float Swordsman::Eagerness(const Monster& boss) {
    constexpr float kPatience = 8;  // seconds
    constexpr float kCarefulEagerness = 0.03f, kSeizingEagerness = 2;
    const float health = boss.Defensive->CurrentHealth.value;
    if (boss.SpellCard && boss.SpellCard->ShieldRate() > 0 && health <= boss.GetNextHealthThreshold() + 1) {
        return kCarefulEagerness;
    }
    if (health != _health) {
        _health = health;
        _hurt = passed;
    }
    constexpr float kDaringEagerness = 4;
    const float eager = std::max(IsGreedy() ? kDaringEagerness : 1, (passed - _hurt) / kPatience);
    return pellorin::OutOfBreath::Has(boss) ? std::max(eager, kSeizingEagerness) : eager;
}

// Strikes the foe if it is within reach. If the hero has nothing to avoid, he turns to it for that, and jumps
// if that brings him closer.
void Swordsman::Strike(const Area& body, Vec2 here, bool free) {
    const float away = std::max({body.min.x - here.x, here.x - body.max.x, 0.0f});
    const float above = std::max({body.min.y - here.y, here.y - body.max.y, 0.0f});
    const bool near = IsStruck(body, here) || ComesToLid(here);
    Press("MainAttack", near && !_struck);
    _struck = near && !_struck;
    if (near) {
        const bool right = body.Center().x > here.x;
        if (free && HeroManager::Instance->FacesRight() != right) {
            Press(right ? "Right" : "Left", true);
            Press(right ? "Left" : "Right", false);
        }
    } else if (free && away < kReach && body.min.y > here.y && above < 1.1f && HeroManager::IsGrounded()) {
        Press("Jump", true);
    }
}

void UseOtherHand(bool reaches, bool isHurtSoon) {
    static bool drinks = false;  // the key must be released before it counts again
    const pellorin::WeaponData2Base* other = pellorin::UserStatus::Current().SubWeapon();
    if (const pellorin::RaisingShield* shield =
            other && other->IsShield() ? other->RaisingShield() : nullptr) {
        // A cracked shield makes a hit worse, so the hero lets it recover once it is lowered.
        const bool isWhole = shield->ShieldValue > static_cast<float>(shield->AbsorbDamageMax) / 2;
        Press("SubAttack", isHurtSoon && (shield->IsRaised() || isWhole));
        return;
    }
    if (other && !other->Charges.empty()) {
        // While the foe is dazed a beginner strikes with his blade, and only then thinks of the mace again.
        constexpr double kDazedTime = 1;  // seconds
        static double again = 0;
        const bool isRaised =
            other->ReadyStages() == std::ranges::count_if(other->Charges, &pellorin::WeaponCharge::IsWorthIt);
        if (isRaised && reaches && IsNewcomer()) {
            again = host::Time().Now + kDazedTime;
        }
        Press("SubAttack", !(isRaised && reaches) && host::Time().Now >= again);
        return;
    }
    const auto& health = HeroManager::Instance->Defender()->CurrentHealth;
    const bool isFull = other && other->Key() == "HealingOrb" && other->Energy->Rate() >= 1;
    drinks = isFull && !drinks && health.rate() < 0.8f;
    Press("SubAttack", drinks);
}

}  // namespace player
