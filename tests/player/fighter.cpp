#include "fighter.h"

#include <algorithm>
#include <cmath>
#include <set>
#include <vector>

#include "bullets/bullet_pool.h"
#include "content/monsters/looks.h"
#include "hands.h"
#include "hero/hero_manager.h"
#include "hero/hero_numbers.h"
#include "host/animation/animator.h"
#include "host/physics/collider.h"
#include "host/scene/world.h"
#include "monsters/monster.h"
#include "scene/camera_tunnels.h"

namespace player {
namespace {

using host::Area;
using host::Vec2;
using redev::quastel::HeroManager;

constexpr float kNotices = 0.2f;       // seconds until he has seen something
constexpr float kThinksAhead = 0.55f;  // likewise, how far he sees where things fly
constexpr float kDecides = 0.1f;       // seconds for which he keeps to what he does
constexpr float kLongestFight = 60;
constexpr float kBetweenBlows = 0.3f;
constexpr float kPatience = 6;  // seconds until he leaves alone whom he can't reach
constexpr float kTurns = 0.07f;
constexpr float kSeesSign = 0.3f;     // seconds until he understands that somebody is about to strike
constexpr int kOverlooks = 4;         // each fourth of those signs
constexpr float kStaysAway = 0.3f;    // after a roll out of a blow's way
constexpr Vec2 kReach{0.75f, 0.45f};  // of his weapon, from his middle
constexpr float kHighest = 1.5f;      // above him, that he still reaches by a jump
constexpr float kGravity = 9.81f, kCautious = 0.06f, kBlowReaches = 1.2f;

std::set<const pellorin::Monster*> outOfReach;  // whom he couldn't get at

// What he may do next.
struct Plan {
    float Way = 0;
    bool Jumps = false;
    bool Drops = false;  // through the plank that he stands on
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
            if (pool->IsActive(i) && pool->BulletData[row].Time > kNotices &&
                (pool->Position[row] - hero).LengthSquared() < kSight * kSight) {
                shots.push_back({pool->Position[row], pool->Velocity[row], pool->Radius});
            }
        }
    }
    return shots;
}

// How soon a plan gets him hit: 0 never, 1 at once.
float DangerOf(const Plan& plan, const std::vector<Shot>& shots) {
    using namespace redev::quastel::hero_numbers;
    constexpr float kStep = 0.05f;
    const Area body = HeroManager::Instance->DamageReciever()->Bounds();
    const Vec2 half = (body.max - body.min) * 0.5f, middle = (body.max + body.min) * 0.5f;
    const bool stands = HeroManager::IsGrounded();
    const float rise = stands ? (plan.Jumps ? kJumpSpeed : 0) : HeroManager::Instance->Velocity().y;
    for (float time = 0; time < kThinksAhead; time += kStep) {
        Vec2 place = middle + Vec2{plan.Way * kWalkingSpeed * time, 0};
        if (!stands || plan.Jumps) {
            place.y += rise * time - kGravity * time * time / 2;
            place.y = stands ? std::max(place.y, middle.y) : place.y;
        }
        for (const Shot& shot : shots) {
            const Vec2 away = shot.Place + shot.Velocity * time - place;
            const Vec2 gap{std::max(std::abs(away.x) - half.x, 0.0f),
                           std::max(std::abs(away.y) - half.y, 0.0f)};
            if (gap.Length() < shot.Radius + kCautious) {
                return 1 - time / kThinksAhead;
            }
        }
    }
    return 0;
}

// What he would like to do, if nothing is in the way.
Plan Towards(Vec2 away) {
    Plan plan;
    const float near = kReach.x * 0.7f;
    plan.Way = std::abs(away.x) < near ? 0 : away.x < 0 ? -1.0f : 1.0f;
    plan.Jumps =
        away.y > kReach.y && away.y < kHighest && std::abs(away.x) < kReach.x && HeroManager::IsGrounded();
    plan.Drops = away.y < -kReach.y && HeroManager::IsGrounded();
    return plan;
}

Plan Safest(const Plan& wish, const std::vector<Shot>& shots, float& danger) {
    Plan best = wish;
    danger = DangerOf(wish, shots);
    for (const Plan other :
         {Plan{-wish.Way, false}, {1, false}, {-1, false}, {0, false}, {0, true}, {1, true}, {-1, true}}) {
        if (danger == 0) {
            break;
        }
        const float its = other.Jumps && !HeroManager::IsGrounded() ? 1 : DangerOf(other, shots);
        if (its < danger) {
            danger = its;
            best = other;
        }
    }
    return best;
}

// Somebody beside him has drawn back, and hasn't struck yet.
bool IsThreatened() {
    return std::ranges::any_of(pellorin::Monster::monsters, [](const host::Ref<pellorin::Monster>& foe) {
        if (!foe || !foe->IsValid() || foe->IsDead() || foe->isHeroFaction() || !foe->Animator) {
            return false;
        }
        const Vec2 away = foe->WorldPosition() - HeroManager::Instance->WorldPosition();
        const auto shows = [&](const char* sign) {
            const host::Object* shown = foe->Animator->Owner().Find(sign);
            return shown && shown->ActiveSelf();
        };
        return std::abs(away.x) < kBlowReaches && std::abs(away.y) < kBlowReaches &&
               (shows("Warn_Melee") || shows("Warn_Dash"));
    });
}

bool Shoots(const pellorin::Monster& foe) {
    const content::MonsterLook* look = content::LookOf(foe.MonsterData.Key());
    return look && look->Style == content::Style::Shoots;
}

void Hold(const Plan& plan) {
    Press("Left", plan.Way < 0);
    Press("Right", plan.Way > 0);
    Press("Down", plan.Drops);
}

}  // namespace

const pellorin::Monster* NearestFoe() {
    const bool isArena = pellorin::DetainCamera::Holds();         // nobody gets out before all are dead
    const Vec2 sight = isArena ? Vec2{12, 6} : Vec2{2.4f, 1.8f};  // units
    const pellorin::Monster* nearest = nullptr;
    float least = sight.x;
    for (const host::Ref<pellorin::Monster>& foe : pellorin::Monster::monsters) {
        if (foe && (isArena || !outOfReach.contains(foe.Get())) && foe->IsValid() && !foe->IsDead() &&
            !foe->isHeroFaction()) {
            const Vec2 away = foe->WorldPosition() - HeroManager::Instance->WorldPosition();
            if (std::abs(away.x) < least && std::abs(away.y) < sight.y) {
                least = std::abs(away.x);
                nearest = foe.Get();
            }
        }
    }
    return nearest;
}

void FightWhoeverIsNear() {
    float drawn = 0;  // seconds for which somebody has been about to strike
    int signs = 0;
    float nextBlow = 0;
    const auto sees = [&] { return drawn >= kSeesSign && signs % kOverlooks != 0; };
    // Until the time is over, or he sees that he must go.
    const auto wait = [&](float seconds, bool isPatient = false) {
        isPatient = isPatient || sees();
        for (const float end = passed + seconds; passed < end && IsAlive() && (isPatient || !sees());) {
            Step();
            const bool draws = IsThreatened();
            signs += draws && drawn == 0;
            drawn = draws ? drawn + host::kFrameSeconds : 0;
        }
    };
    float giveUp = passed + kPatience;
    for (const float end = passed + kLongestFight; passed < end && IsAlive();) {
        const pellorin::Monster* foe = NearestFoe();
        if (!foe) {
            break;
        }
        const bool shoots = Shoots(*foe);  // then he is weak up close
        if (passed > giveUp && !shoots && !pellorin::DetainCamera::Holds()) {
            outOfReach.insert(foe);
            break;
        }
        const Vec2 away = foe->WorldPosition() - HeroManager::Instance->WorldPosition();
        const Plan towards{away.x < 0 ? -1.0f : 1.0f}, back{-towards.Way};
        const bool isReached = std::abs(away.x) < kReach.x && std::abs(away.y) < kReach.y;
        if (sees()) {
            Hold(back);
            do {
                Tap("Dodge");
                wait(kStaysAway, true);
            } while (IsThreatened() && IsAlive());
            continue;
        }
        float danger = 0;
        const Plan plan = Safest(Towards(away), ShotsInSight(), danger);
        if (danger > 0) {
            Tap("Dodge");  // on, through all of them: it protects him for a moment
            wait(kDecides, shoots);
            continue;
        }
        Hold(plan);
        if (plan.Jumps) {
            Tap("Jump");
        }
        if (isReached && passed >= nextBlow) {
            giveUp = passed + kPatience;
            Hold(towards);
            wait(shoots ? host::kFrameSeconds : kTurns);
            Tap("MainAttack");
            nextBlow = passed + kBetweenBlows;
            if (!shoots) {
                Hold({});
                wait(kBetweenBlows);
                continue;
            }
        }
        wait(kDecides, shoots);
    }
    Hold({});
}

}  // namespace player
