#include "fighter.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <utility>
#include <vector>

#include "bullets/bullet_pool.h"
#include "bullets/older/bullet_hell.h"
#include "combat/faction.h"
#include "combat/older_bullets.h"
#include "content/monsters/looks.h"
#include "duel.h"
#include "hands.h"
#include "hero/hero_manager.h"
#include "hero/hero_numbers.h"
#include "host/animation/animator.h"
#include "host/physics/collider.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"
#include "monsters/monster.h"
#include "scene/camera_tunnels.h"
#include "swordsman.h"

namespace player {
namespace {

using host::Area;
using host::Vec2;
using redev::quastel::HeroManager;

constexpr float kShotForesightTime = 0.55f;  // seconds for which the player foresees where shots fly
constexpr float kDecisionInterval = 0.1f;    // seconds for which the hero keeps to what he does
constexpr float kMaxFightTime = 60;
constexpr float kBlowInterval = 0.3f;
constexpr float kPatience = 6;         // seconds until the hero leaves alone a foe that he can't hurt
constexpr float kStretchingDelay = 3;  // likewise, until the hero strikes from twice as far
constexpr float kDaringDelay = 2.5f;   // likewise, until the hero goes to a boss through all that flies
constexpr int kMaxRolls = 3;           // in a row
constexpr float kTurnTime = 0.07f;
constexpr float kReactionTime = 0.3f;  // seconds to understand that somebody will strike
constexpr int kOverlookInterval = 4;   // the player misses every fourth of these warnings
constexpr float kRetreatTime = 0.3f;   // seconds after a roll out of an animal's way
// Pause after a roll out of a boss's way: a sooner roll would end the last one's protection, and a later one
// leave the hero open.
constexpr float kNextRollDelay = redev::quastel::hero_numbers::kInvulnerableTime - 0.02f;
constexpr Vec2 kReach{0.75f, 0.45f};   // of the hero's weapon, from his middle
constexpr float kMaxJumpReach = 1.8f;  // how far above him the hero reaches by a jump
constexpr float kGravity = 9.81f, kSafetyMargin = 0.06f, kFoeReach = 1.2f;

// How the hero's fight with a foe is going. A foe that hides for a moment keeps its Attempt.
struct Attempt {
    float Health = 0;
    float InVain = 0;  // seconds since the hero has hurt this foe
};
std::map<uint64_t, Attempt> attempts;  // by sequence, since another foe may later have the same address

// Whether the hero ignores a foe because he couldn't hurt it for a while. If it is right beside him, he tries
// longer.
bool IsLeftAlone(const host::Entity& foe, Vec2 away) {
    constexpr float kPatienceScaleBeside = 3;
    const bool isBeside = std::abs(away.x) < kReach.x && std::abs(away.y) < kReach.y;
    const auto attempt = attempts.find(foe.Sequence());
    return attempt != attempts.end() &&
           attempt->second.InVain > (isBeside ? kPatienceScaleBeside : 1) * kPatience;
}

// The hero's next move.
struct Plan {
    float Way = 0;
    bool Jumps = false;
    bool Drops = false;  // through the plank below the hero
};

struct Shot {
    Vec2 Place, Velocity;
    float Radius = 0;
};

std::vector<Shot> ShotsInSight() {
    constexpr float kSight = 2.5f;
    std::vector<Shot> shots;
    const Vec2 hero = HeroManager::Instance->WorldPosition();
    for (const auto& pool : pellorin::BulletHellFaction::Monster.Managers()) {
        for (int i = 0; pool && i < pool->Count(); ++i) {
            const auto row = static_cast<size_t>(i);
            if (pool->IsActive(i) && pool->BulletData[row].Time > kNoticingTime &&
                (pool->Position[row] - hero).LengthSquared() < kSight * kSight) {
                shots.push_back({pool->Position[row], pool->Velocity[row], pool->Radius});
            }
        }
    }
    const auto add = [&](Vec2 place, Vec2 velocity, float radius) {
        if ((place - hero).LengthSquared() < kSight * kSight) {
            shots.push_back({place, velocity, radius});
        }
    };
    static std::vector<redev::quastel::Bullet*> older;
    older.clear();
    host::CollectAll(older);
    for (const redev::quastel::Bullet* bullet : older) {
        constexpr float kMinFlyingSpeed = 0.3f, kShotRadius = 0.15f;
        const bool isOurs = !bullet->Faction() || bullet->Faction()->IsHeroFaction();
        if (!isOurs && bullet->Rigidbody2D && bullet->Velocity().XY().Length() > kMinFlyingSpeed) {
            add(bullet->Owner().Position().XY(), bullet->Velocity().XY(), kShotRadius);
        }
    }
    using namespace redev::bullethell2d;
    for (const auto& manager : BulletHellFactions::Instance().Monsters.BulletHellManagers()) {
        if (manager) {
            manager->ForEachInFlight([&](const BulletHellBullet& bullet) {
                if (bullet.Life > kNoticingTime) {
                    add(manager->Owner().ToWorld(bullet.pos).XY(), bullet.Velocity, bullet.Radius);
                }
            });
        }
    }
    return shots;
}

// How soon the hero is hit if he follows the plan: 0 never, 1 at once.
float DangerOf(const Plan& plan, const std::vector<Shot>& shots) {
    using namespace redev::quastel::hero_numbers;
    constexpr float kStepTime = 0.05f;
    const Area body = HeroManager::Instance->DamageReciever()->Bounds();
    const Vec2 half = (body.max - body.min) * 0.5f, middle = (body.max + body.min) * 0.5f;
    const Standing walls = Walls(HeroManager::Instance->WorldPosition());
    const bool stands = HeroManager::IsGrounded(), swims = HeroManager::Instance->InWater();
    const float rise = plan.Jumps ? kJumpSpeed : stands ? 0 : HeroManager::Instance->Velocity().y;
    for (float time = 0; time < kShotForesightTime; time += kStepTime) {
        Vec2 place = middle + Vec2{plan.Way * kWalkingSpeed * time, 0};
        place.x = std::clamp(place.x, walls.Left, walls.Right);
        if (!stands || plan.Jumps) {
            float speed = rise;
            place.y += swims ? RiseOfSwimmer(speed, time) : rise * time - kGravity * time * time / 2;
            place.y = stands ? std::max(place.y, middle.y) : place.y;
        }
        for (const Shot& shot : shots) {
            const Vec2 away = shot.Place + shot.Velocity * time - place;
            const Vec2 gap{std::max(std::abs(away.x) - half.x, 0.0f),
                           std::max(std::abs(away.y) - half.y, 0.0f)};
            if (gap.Length() < shot.Radius + kSafetyMargin) {
                return 1 - time / kShotForesightTime;
            }
        }
    }
    return 0;
}

// The hero's move towards a foe if there are no dangers.
Plan Towards(Vec2 away) {
    Plan plan;
    const float near = kReach.x * 0.7f;
    plan.Way = std::abs(away.x) < near ? 0 : away.x < 0 ? -1.0f : 1.0f;
    const bool swims = HeroManager::Instance->InWater();  // a swimmer rises by strokes from anywhere
    plan.Jumps = away.y > kReach.y && away.y < kMaxJumpReach &&
                 (swims || (std::abs(away.x) < kReach.x && HeroManager::IsGrounded()));
    plan.Drops = away.y < -kReach.y && HeroManager::IsGrounded();
    return plan;
}

Plan Safest(const Plan& wish, const std::vector<Shot>& shots, float& danger) {
    Plan best = wish;
    danger = DangerOf(wish, shots);
    const bool jumps = HeroManager::IsGrounded() || HeroManager::Instance->InWater();
    for (const Plan other :
         {Plan{-wish.Way, false}, {1, false}, {-1, false}, {0, false}, {0, true}, {1, true}, {-1, true}}) {
        if (danger == 0) {
            break;
        }
        const float its = other.Jumps && !jumps ? 1 : DangerOf(other, shots);
        if (its < danger) {
            danger = its;
            best = other;
        }
    }
    return best;
}

// Whether a foe near the hero is about to strike, and hasn't struck yet.
bool IsThreatened() {
    if (isOnJourney) {
        constexpr float kNearDistance = 1, kNearBossDistance = 2.8f;  // units; animals and bosses leap
        for (const Prey& prey : OlderPrey()) {
            const Vec2 away = prey.Place - HeroManager::Instance->WorldPosition();
            const float near = prey.IsBoss ? kNearBossDistance : kNearDistance;
            if (prey.Draws && std::abs(away.x) < near && std::abs(away.y) < near) {
                return true;
            }
        }
        if (GrowsUnder(HeroManager::Instance->WorldPosition())) {
            return true;
        }
    }
    return std::ranges::any_of(pellorin::Monster::monsters, [](const host::Ref<pellorin::Monster>& foe) {
        if (!foe || !foe->IsValid() || foe->IsDead() || foe->isHeroFaction() || !foe->Animator) {
            return false;
        }
        const Vec2 away = foe->WorldPosition() - HeroManager::Instance->WorldPosition();
        const auto shows = [&](const char* sign) {
            const host::Object* shown = foe->Animator->Owner().Find(sign);
            return shown && shown->ActiveSelf();
        };
        return std::abs(away.x) < kFoeReach && std::abs(away.y) < kFoeReach &&
               (shows("Warn_Melee") || shows("Warn_Dash"));
    });
}

bool Shoots(const pellorin::Monster& foe) {
    const content::MonsterLook* look = content::LookOf(foe.MonsterData.Key());
    return look && look->Style == content::Style::Shoots;
}
// Whether a monster shoots or throws. The hero can't ignore it or rest near it, because it reaches him from
// the edge of the screen.
bool StrikesFromAfar(const pellorin::Monster& foe) {
    const content::MonsterLook* look = content::LookOf(foe.MonsterData.Key());
    return look && (look->Style == content::Style::Shoots || look->Style == content::Style::Throws);
}

void Hold(const Plan& plan) {
    Press("Left", plan.Way < 0);
    Press("Right", plan.Way > 0);
    Press("Down", plan.Drops);
}

}  // namespace

const pellorin::Monster* NearestFoe() {
    if (!HeroManager::Instance) {
        return nullptr;
    }
    const bool isArena = pellorin::DetainCamera::IsHeroLockedIn();  // no way out before all are dead
    const Vec2 sight = isArena ? Vec2{12, 6} : Vec2{2.4f, 1.8f};    // units
    constexpr float kPictureWidth = 4;
    const pellorin::Monster* nearest = nullptr;
    float least = 12;
    for (const host::Ref<pellorin::Monster>& foe : pellorin::Monster::monsters) {
        if (foe && foe->IsValid() && !foe->IsDead() && !foe->isHeroFaction()) {
            const Vec2 away = foe->WorldPosition() - HeroManager::Instance->WorldPosition();
            const float far = StrikesFromAfar(*foe) ? std::max(kPictureWidth, sight.x) : sight.x;
            if (std::abs(away.x) < std::min(least, far) && std::abs(away.y) < sight.y &&
                (isArena || !IsLeftAlone(*foe, away))) {
                least = std::abs(away.x);
                nearest = foe.Get();
            }
        }
    }
    return nearest;
}

Prey NearestPrey() {
    if (const pellorin::Monster* foe = NearestFoe()) {
        return {.Who = foe,
                .Name = std::string(foe->MonsterData.Key()),
                .Place = foe->WorldPosition(),
                .Health = foe->Defensive->CurrentHealth.value,
                .Shoots = Shoots(*foe)};
    }
    Prey nearest;
    if (!isOnJourney || !HeroManager::Instance) {
        return nearest;
    }
    constexpr Vec2 kSight{2.4f, 1.6f}, kBossSight{12, 6};
    float least = kBossSight.x;
    for (const Prey& prey : OlderPrey()) {
        const Vec2 away = prey.Place - HeroManager::Instance->WorldPosition();
        const Vec2 far = prey.IsBoss ? kBossSight : kSight;
        if (std::abs(away.x) < std::min(least, far.x) && std::abs(away.y) < far.y &&
            (prey.IsBoss || !IsLeftAlone(*prey.Who, away))) {
            least = std::abs(away.x);
            nearest = prey;
        }
    }
    return nearest;
}

namespace {

// A fight with all foes that are near.
class Brawl {
public:
    void Run() {
        _last = passed;
        for (const float end = passed + kMaxFightTime; passed < end && IsAlive();) {
            const Prey foe = NearestPrey();
            if (!foe) {
                break;
            }
            const float inVain = Note(foe);
            const pellorin::Monster* monster = NearestFoe();
            if (monster == foe.Who) {
                Fence(*monster);
            } else {
                Fight(foe, inVain);
            }
        }
        LetGo();
    }

private:
    // Returns for how many seconds the hero hasn't hurt this foe.
    float Note(const Prey& foe) {
        Attempt& attempt = attempts[foe.Who->Sequence()];
        const float spent = passed - std::exchange(_last, passed);
        attempt.InVain = foe.Health == attempt.Health ? attempt.InVain + spent : 0;
        attempt.Health = foe.Health;
        return attempt.InVain;
    }

    void Fence(const pellorin::Monster& foe) {
        _swordsman.Think(foe);
        for (const float end = passed + Swordsman::kDecisionInterval; passed < end && IsAlive();) {
            Step();
            _swordsman.GoOn();
        }
    }

    // Fights an animal, or one of the first bosses.
    void Fight(const Prey& foe, float inVain) {
        const Vec2 away = foe.Place - HeroManager::Instance->WorldPosition();
        const Plan towards{away.x < 0 ? -1.0f : 1.0f};
        if (SeesBlow()) {
            return RollAway({-towards.Way}, foe.IsBoss ? kNextRollDelay : kRetreatTime);
        }
        const std::vector<Shot> shots = ShotsInSight();
        const bool dares = foe.IsBoss && inVain > kDaringDelay;
        if (dares && std::abs(away.x) > kReach.x && DangerOf(towards, shots) > 0) {
            Hold(towards);
            return DashThrough(true);
        }
        float danger = 0;
        const Plan plan = dares ? Towards(away) : Safest(Towards(away), shots, danger);
        if (danger > 0) {
            return DashThrough(foe.Shoots);
        }
        Hold(plan);
        const bool isLifted = foe.IsBoss && !HeroManager::IsGrounded() && away.y > kReach.y &&
                              HeroManager::Instance->Velocity().y < kMaxFallingSpeed;
        if (plan.Jumps || isLifted) {  // in the air once more, if possible
            Tap("Jump");
        }
        const float reach = kReach.x * (inVain > kStretchingDelay ? 2 : 1);
        if (std::abs(away.x) < reach && std::abs(away.y) < kReach.y && passed >= _nextBlow) {
            Strike(towards, foe.Shoots);
        } else {
            Wait(kDecisionInterval, foe.Shoots);
        }
    }

    void RollAway(const Plan& back, float pause) {
        Hold(back);
        for (int rolls = 0; rolls == 0 || (rolls < kMaxRolls && IsThreatened() && IsAlive()); ++rolls) {
            Tap("Dodge");
            Wait(pause, true);
        }
        _drawn = 0;
    }
    // A roll protects the hero for a moment.
    void DashThrough(bool isPatient) {
        Tap("Dodge");
        Wait(kDecisionInterval, isPatient);
    }
    // A foe that shoots is weak up close, so the hero stays at it.
    void Strike(const Plan& towards, bool shoots) {
        Hold(towards);
        Wait(shoots ? host::kFrameSeconds : kTurnTime);
        Tap("MainAttack");
        _nextBlow = passed + kBlowInterval;
        if (!shoots) {
            Hold({});
        }
        Wait(shoots ? kDecisionInterval : kBlowInterval, shoots);
    }

    bool SeesBlow() const { return _drawn >= kReactionTime && _signs % kOverlookInterval != 0; }
    // Waits until the time is over, or the player sees that the hero must dodge.
    void Wait(float seconds, bool isPatient = false) {
        isPatient = isPatient || SeesBlow();
        for (const float end = passed + seconds; passed < end && IsAlive() && (isPatient || !SeesBlow());) {
            Step();
            const bool draws = IsThreatened();
            _signs += draws && _drawn == 0;
            _drawn = draws ? _drawn + host::kFrameSeconds : 0;
        }
    }

    static constexpr float kMaxFallingSpeed = 0.5f;  // units a second, upwards

    Swordsman _swordsman;
    float _drawn = 0;              // seconds for which somebody has been about to strike
    static inline int _signs = 0;  // how often, counted over all fights, so that no two are alike
    float _nextBlow = 0, _last = 0;
};

}  // namespace

void FightWhoeverIsNear() {
    if (isOnJourney && pellorin::Monster::FightingBoss()) {
        constexpr float kMaxDuelTime = 600, kMaxCountedTime = 60;  // seconds; how many count for `passed`
        const float before = passed;
        Duel(kMaxDuelTime, HeroManager::Instance->Defender()->isSandBag);
        passed = before + std::min(passed, kMaxCountedTime);
        return;
    }
    Brawl().Run();
}

}  // namespace player
