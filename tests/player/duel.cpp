#include "duel.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>
#include <cmath>
#include <limits>
#include <map>
#include <memory>
#include <utility>
#include <vector>

#include "bullets/bullet_motion.h"
#include "bullets/bullet_pool.h"
#include "bullets/spell_card.h"
#include "combat/attack_formula.h"
#include "combat/trigger_attack.h"
#include "hero/hero_manager.h"
#include "hero/hero_numbers.h"
#include "host/base/log.h"
#include "host/input/devices.h"
#include "host/physics/physics.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"
#include "monsters/monster.h"
#include "monsters/monster_data2.h"
#include "script.h"
#include "state.h"

// How somebody fights a boss whom he has met a few times: he looks half a second ahead, sees what flies and
// remembers where each clip strikes, and goes where least of it will be, as near to the boss as his weapon
// needs. He needs a moment to notice what is new.
namespace player {
namespace {

using host::Area;
using host::Vec2;
using pellorin::BulletHellManager;
using pellorin::Monster;
using redev::quastel::AttackFormulaBelt;
using redev::quastel::HeroManager;
using redev::quastel::TriggerAttack_2;
namespace numbers = redev::quastel::hero_numbers;

constexpr float kNotices = 0.2f;    // seconds until he sees a new bullet
constexpr float kAhead = 0.8f;      // seconds that he looks ahead, in steps
constexpr float kStep = 0.05f;      // likewise
constexpr float kDecides = 0.1f;    // seconds between two thoughts
constexpr float kSees = 4;          // units
constexpr Vec2 kBody{0.11f, 0.2f};  // half of where he can be hit
constexpr float kFall = 11;         // units a second, each second
constexpr float kFeet = 0.17f;      // below his place
constexpr float kReach = 0.75f;     // of a blade
constexpr host::QueryFilter kGround{.Layers = 1u << 0, .Triggers = false};

// --- What has hit him ---

struct Hit {
    std::string When;  // the boss's clip
    int Card = 0;
    float Damage = 0;
};

class Wounds : public redev::quastel::DefensiveModule {
public:
    std::vector<Hit> Hits;

    void HitCallback(const AttackFormulaBelt& belt) override;
};

const Monster* Boss();
float passed = 0;  // seconds of the duel

const host::Clip* ClipOf(const Monster& monster) {
    return monster.Graph ? monster.Graph->Playable().Current(0).Played() : nullptr;
}

void Wounds::HitCallback(const AttackFormulaBelt& belt) {
    const float damage = belt.Result.Sum();
    const Monster* boss = Boss();
    if (damage <= 0 || !boss) {
        return;
    }
    const host::Clip* clip = ClipOf(*boss);
    Hits.push_back({clip ? clip->Name() : std::string(), boss->SpellCard ? boss->spellCardIndex : 0, damage});
    host::LogMessage(fmt::format("{:.1f} s: hit at {:.1f}, {:.1f}: {:.0f} in '{}' by {}", passed,
                                 HeroManager::Instance->WorldPosition().x,
                                 HeroManager::Instance->WorldPosition().y, damage, Hits.back().When,
                                 belt.offensive ? belt.offensive->Owner().Path() : "nobody"));
}

std::shared_ptr<Wounds> wounds;
std::map<std::string, int> played;  // how often he has played each clip

// --- What he knows of blows ---

// A box that hurts, seen from whoever strikes, who looks to the right.
struct Blow {
    float Time;  // of the clip
    Area Box;
    bool Carried = false;  // seen from where he is then, not from where the clip began
};
std::map<std::string, std::vector<Blow>> memory;  // by kind and clip

// Where a monster was when its clip began: blows are known from there, for some carry it along.
Vec2 BeganAt(const Monster& monster, const host::Clip& clip) {
    struct Act {
        const host::Clip* Clip = nullptr;
        double Time = 0;
        Vec2 Place;
    };
    static std::map<host::Ref<Monster>, Act> acts;
    Act& act = acts[const_cast<Monster&>(monster)];
    const double time = monster.Graph->Playable().Current(0).Time();
    if (act.Clip != &clip || time < act.Time) {
        act.Place = monster.WorldPosition();
    }
    act.Clip = &clip;
    act.Time = time;
    return act.Place;
}

struct Danger {
    Area Box;  // where his middle mustn't be
    float From = 0, Until = kAhead;
    Vec2 Velocity, Acceleration;
};

Area Around(Vec2 place, Vec2 half) {
    return {place - half, place + half};
}

std::string NameOf(const Monster& monster, const host::Clip& clip) {
    return monster.MonsterData.Key() + "/" + clip.Name();
}

// A long box that lies aslant becomes a row of small ones.
void Cover(const host::Collider& collider, float until, std::vector<Danger>& dangers) {
    const auto* box = dynamic_cast<const host::BoxCollider*>(&collider);
    if (!box || box->Size.x < 2 * box->Size.y || !collider.IsActive()) {
        const Area area = collider.Bounds();
        dangers.push_back({{area.min - kBody, area.max + kBody}, 0, until});
        return;
    }
    const Vec2 end{box->Size.x / 2, 0};
    const Vec2 from = box->Owner().ToWorld(box->Offset - end).XY(),
               to = box->Owner().ToWorld(box->Offset + end).XY();
    const float thick = box->Size.y / 2;
    const int pieces = std::max(1, static_cast<int>((to - from).Length() / std::max(box->Size.y, 0.2f)));
    for (int i = 0; i <= pieces; ++i) {
        const Vec2 at = from + (to - from) * (static_cast<float>(i) / static_cast<float>(pieces));
        dangers.push_back({Around(at, kBody + Vec2{thick, thick}), 0, until});
    }
}

// A ghost that runs across and drops bullets: its lane is no place to stay.
void SeeGhosts(std::vector<Danger>& dangers) {
    constexpr float kSpeed = 4, kTrail = 3, kThick = 0.1f;
    const host::Object* ghost = host::Find("WanCaiBullet(Clone)");
    if (ghost && ghost->IsActive()) {
        const float way = ghost->LocalScale().x < 0 ? 1.0f : -1.0f;
        const Vec2 middle = ghost->Position().XY() - Vec2{way * kTrail / 2, 0};
        dangers.push_back({Around(middle, kBody + Vec2{kTrail / 2, kThick}), 0, kAhead, {way * kSpeed, 0}});
    }
}

// Guns that show where they aim: he is there no longer when they fire.
void SeeAims(const Monster& boss, std::vector<Danger>& dangers) {
    constexpr Vec2 kStrays{0.15f, 0.15f};
    if (const host::Object* aim = boss.FindPart("BoneRoot/BoneBodyRoot/BoneGunTarget");
        aim && aim->IsActive()) {
        dangers.push_back({Around(aim->Position().XY(), kBody + kStrays), 0.2f});
    }
}

// What shows its mark and strikes soon, wherever it is.
void SeeMarks(std::vector<Danger>& dangers) {
    static std::vector<TriggerAttack_2*> attacks;
    attacks.clear();
    host::CollectAll(attacks, true);
    for (const TriggerAttack_2* attack : attacks) {
        const host::Object& place = attack->Owner();
        if (attack->IsActive() || !attack->ToHero || !place.Parent() || !place.Parent()->IsActive() ||
            place.IsActive()) {
            continue;
        }
        const bool isOfMonster = std::ranges::any_of(Monster::monsters, [&](const auto& monster) {
            return monster && monster->IsValid() && place.IsBelow(*monster->Root);
        });
        if (const auto* box = place.Get<host::BoxCollider>(); box && !isOfMonster) {
            dangers.push_back({Around(place.Position().XY() + box->Offset, box->Size * 0.5f + kBody)});
        }
    }
}

// Remembers what hurts now, and adds it to what he must avoid.
void SeeBlows(std::vector<Danger>& dangers) {
    constexpr float kSame = 0.04f;
    static std::vector<TriggerAttack_2*> attacks;
    attacks.clear();
    host::CollectAll(attacks);
    for (TriggerAttack_2* attack : attacks) {
        if (!attack->IsActive() || !attack->ToHero || !attack->Collider || !attack->Collider->IsActive()) {
            continue;
        }
        const Area box = attack->Collider->Bounds();
        const bool isWide = box.Size().x > 3;  // a flood or a beam stays
        Cover(*attack->Collider, isWide ? kAhead : 0.2f, dangers);
        for (const host::Ref<Monster>& monster : Monster::monsters) {
            if (!monster || monster->IsDead() || !monster->IsValid() ||
                !attack->Owner().IsBelow(*monster->Root)) {
                continue;
            }
            const host::Clip* clip = ClipOf(*monster);
            if (!clip) {
                continue;
            }
            const auto time = static_cast<float>(monster->Graph->Playable().Current(0).Time());
            std::vector<Blow>& known = memory[NameOf(*monster, *clip)];
            if (std::ranges::none_of(known,
                                     [&](const Blow& blow) { return std::abs(blow.Time - time) < kSame; })) {
                const Vec2 began = BeganAt(*monster, *clip);
                Area seen{box.min - began, box.max - began};
                if (!monster->FaceToRight()) {
                    seen = {{-seen.max.x, seen.min.y}, {-seen.min.x, seen.max.y}};
                }
                known.push_back({time, seen});
            }
        }
    }
}

void ExpectBlows(std::vector<Danger>& dangers) {
    for (const host::Ref<Monster>& monster : Monster::monsters) {
        const host::Clip* clip =
            monster && monster->IsValid() && !monster->IsDead() && !monster->isHeroFaction()
                ? ClipOf(*monster)
                : nullptr;
        if (!clip) {
            continue;
        }
        const Vec2 began = BeganAt(*monster, *clip);
        const auto player = monster->Graph->Playable().Current(0);
        const auto found = memory.find(NameOf(*monster, *clip));
        if (found == memory.end() || player.Speed() <= 0) {
            continue;
        }
        for (const Blow& blow : found->second) {
            const float in = (blow.Time - static_cast<float>(player.Time())) / player.Speed();
            if (in < -0.05f || in > kAhead) {
                continue;
            }
            Area box = blow.Box;
            if (!monster->FaceToRight()) {
                box = {{-box.max.x, box.min.y}, {-box.min.x, box.max.y}};
            }
            dangers.push_back(
                {{box.min + began - kBody, box.max + began + kBody}, std::max(0.0f, in - 0.05f), in + 0.1f});
        }
    }
}

// How near a bullet may come. Some burst.
float ReachOf(const BulletHellManager& pool) {
    constexpr float kMargin = 0.03f, kBurst = 0.3f;
    const auto* burst = dynamic_cast<const pellorin::Fx*>(pool.FxBulletEnd.get());
    return pool.Radius + (burst && burst->AttackData ? kBurst : kMargin);
}

void SeeBullets(std::vector<Danger>& dangers) {
    const Vec2 hero = HeroManager::Instance->WorldPosition();
    for (const auto& pool : pellorin::BulletHellFaction::Monster.Managers()) {
        const auto* falls = dynamic_cast<const pellorin::GravityBulletHellManager*>(pool.get());
        const Vec2 fall{0, falls ? falls->Gravity * falls->GravityScaler : 0};
        for (int i = 0; pool && i < pool->Count(); ++i) {
            const size_t row = static_cast<size_t>(i);
            const Vec2 at = pool->Position[row];
            if (pool->IsActive(i) && pool->BulletData[row].Time >= kNotices &&
                (at - hero).LengthSquared() < kSees * kSees) {
                const float radius = ReachOf(*pool);
                dangers.push_back({Around(at, kBody + Vec2{radius, radius}), 0, kAhead, pool->Velocity[row],
                                   pool->Acceleration[row] + fall});
            }
        }
    }
}

// Nobody stands beside a muzzle that is about to fire: the first moment of a bullet can't be seen.
void RememberMuzzles(const Monster& boss) {
    constexpr float kNear = 1.5f, kApart = 0.1f;  // units from him; seconds of the clip
    const host::Clip* clip = ClipOf(boss);
    if (!clip) {
        return;
    }
    const auto now = static_cast<float>(boss.Graph->Playable().Current(0).Time());
    std::vector<Blow>& known = memory[NameOf(boss, *clip)];
    for (const auto& pool : pellorin::BulletHellFaction::Monster.Managers()) {
        for (int i = 0; pool && i < pool->Count(); ++i) {
            const size_t row = static_cast<size_t>(i);
            const float age = pool->BulletData[row].Time;
            Vec2 from = pool->Position[row] - boss.WorldPosition();
            if (!pool->IsActive(i) || age > kDecides || from.Length() > kNear) {
                continue;
            }
            Vec2 to = from + pool->Velocity[row] * kNotices;
            if (!boss.FaceToRight()) {
                from.x = -from.x;
                to.x = -to.x;
            }
            const Area way{{std::min(from.x, to.x), std::min(from.y, to.y)},
                           {std::max(from.x, to.x), std::max(from.y, to.y)}};
            const auto same = std::ranges::find_if(known, [&](const Blow& blow) {
                return blow.Carried && std::abs(blow.Time - (now - age)) < kApart;
            });
            if (same == known.end()) {
                known.push_back({now - age, way, true});
            } else {
                same->Box = {{std::min(way.min.x, same->Box.min.x), std::min(way.min.y, same->Box.min.y)},
                             {std::max(way.max.x, same->Box.max.x), std::max(way.max.y, same->Box.max.y)}};
            }
        }
    }
}

// --- What he can do ---

struct Plan {
    int Way = 0, Then = 0;  // of his feet, the second one after a moment
    bool Jumps = false, Dashes = false, Drops = false;
};

struct Standing {
    float Left, Right;  // walls
};

Standing Walls(Vec2 at) {
    constexpr float kFar = 12;
    const auto wall = [&](float way) {
        const host::RayHit hit = host::CastRay(at, {way, 0}, kFar, kGround);
        return hit ? hit.Distance : kFar;
    };
    return {at.x - wall(-1) + kBody.x, at.x + wall(1) - kBody.x};
}

// What it costs him to do so, by how soon he is hit, and where he ends up.
float Cost(const Plan& plan, const std::vector<Danger>& dangers, const Standing& walls, Vec2 wish,
           float eager, float untouchable) {
    const HeroManager& hero = *HeroManager::Instance;
    Vec2 at = hero.WorldPosition();
    float up = plan.Jumps ? numbers::kJumpSpeed : hero.Velocity().y;
    bool stands = HeroManager::IsGrounded() && !plan.Jumps && !plan.Drops;
    if (plan.Dashes) {
        untouchable = std::max(untouchable, numbers::kUntouchable);
    }
    constexpr float kFirst = 0.3f;
    constexpr float kSooner = 0.03f;  // or he would go in a moment, forever
    float cost = 0;
    for (float time = kStep; time <= kAhead; time += kStep) {
        const bool dashing = plan.Dashes && time <= numbers::kDashSeconds;
        const int way = time <= kFirst ? plan.Way : plan.Then;
        at.x += static_cast<float>(way) * (dashing ? numbers::kDashSpeed : numbers::kWalkingSpeed) * kStep;
        at.x = std::clamp(at.x, walls.Left, walls.Right);
        if (!stands && !dashing) {
            up -= kFall * kStep;
            const float fall = up * kStep;
            if (fall < 0 && !(plan.Drops && time < 0.15f)) {
                const host::RayHit ground =
                    host::CastRay(at - Vec2{0, kFeet - 0.05f}, {0, -1}, 0.05f - fall, kGround);
                if (ground) {
                    at.y = ground.Point.y + kFeet;
                    up = 0;
                    stands = true;
                    continue;
                }
            }
            at.y += fall;
        } else if (stands && !host::CastRay(at, {0, -1}, kFeet + 0.15f, kGround)) {
            stands = false;
            up = 0;
        }
        cost += std::min(std::abs(at.x - wish.x), 6.0f) * eager * kSooner;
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
                cost += (1 - time) * 8;  // what comes later can still be dodged
            }
        }
    }
    const float away = std::min(std::abs(at.x - wish.x), 6.0f) + std::abs(at.y - wish.y);
    return cost + away * eager + (plan.Dashes ? 0.8f : 0) + (plan.Jumps ? 0.3f : 0) + (plan.Drops ? 0.1f : 0);
}

void Press(std::string_view input, bool down) {
    host::Devices().Key(KeyOf(input), down);
}

void LetGo() {
    for (const char* input : {"Left", "Right", "Down", "Jump", "Dodge", "MainAttack"}) {
        Press(input, false);
    }
}

bool IsFoe(const host::Ref<Monster>& monster) {
    return monster && monster->IsValid() && !monster->IsDead() && !monster->isHeroFaction() &&
           monster->IsInRange();
}

// Some bodies of a boss have no cards; then it is the toughest who is there.
const Monster* Boss() {
    const Monster* boss = Monster::FightingBoss();
    for (const host::Ref<Monster>& monster : Monster::monsters) {
        if (IsFoe(monster) &&
            (!boss || (boss->SpellCards.empty() &&
                       monster->Defensive->CurrentHealth.max > boss->Defensive->CurrentHealth.max))) {
            boss = monster.Get();
        }
    }
    return boss;
}

// Whom he strikes: helpers who are tough first, then the boss; if that comes to nothing for a while, the
// next.
const Monster& Target(const Monster& boss) {
    constexpr float kPatience = 10;  // seconds
    constexpr float kTough = 0.1f;   // of the boss's health
    static float health = 0, since = 0;
    static size_t next = 0;
    const Vec2 here = HeroManager::Instance->WorldPosition();
    std::vector<const Monster*> foes;
    for (const host::Ref<Monster>& monster : Monster::monsters) {
        if (IsFoe(monster) && monster.Get() != &boss &&
            monster->Defensive->CurrentHealth.max > boss.Defensive->CurrentHealth.max * kTough) {
            foes.push_back(monster.Get());
        }
    }
    std::ranges::sort(foes, {}, [&](const Monster* foe) { return (foe->WorldPosition() - here).Length(); });
    foes.push_back(&boss);
    float all = 0;
    for (const Monster* foe : foes) {
        all += foe->Defensive->CurrentHealth.value;
    }
    if (all != health || passed < since) {
        health = all;
        since = passed;
    } else if (passed - since > kPatience) {
        ++next;
        since = passed;
    }
    return *foes[next % foes.size()];
}

Area BodyOf(const Monster& monster) {
    return monster.DamageReciever && monster.DamageReciever->IsActive()
               ? monster.DamageReciever->Bounds()
               : Around(monster.WorldPosition(), {0.2f, 0.2f});
}

// Where he reaches the foe from: on the floor or a plank, and above any flood.
Vec2 PlaceToStrike(const Area& body, const std::vector<Danger>& dangers, const Standing& walls, Vec2 here) {
    constexpr float kApart = 0.2f, kAround = 2.4f, kBelow = 4, kFlood = 4;
    float flood = -std::numeric_limits<float>::infinity();
    for (const Danger& danger : dangers) {
        if (danger.Box.Size().x > kFlood) {
            flood = std::max(flood, danger.Box.max.y - kBody.y);
        }
    }
    Vec2 best = here;
    float least = std::numeric_limits<float>::infinity();
    const auto footing = [&](float x, float from) {
        const host::RayHit ground = host::CastRay({x, from}, {0, -1}, kBelow, kGround);
        return ground ? ground.Point.y : from - kBelow - 1;
    };
    for (float x = body.Center().x - kAround; x <= body.Center().x + kAround; x += kApart) {
        for (float from = body.max.y + 0.1f; from > body.min.y - kBelow;) {
            const float top = footing(x, from);
            from = top - 0.05f;
            const bool isEdge = flood > top - kBelow && (footing(x - kApart, top + 0.1f) < top - 0.1f ||
                                                         footing(x + kApart, top + 0.1f) < top - 0.1f);
            if (x < walls.Left || x > walls.Right || top < flood || isEdge) {
                continue;
            }
            const Vec2 at{x, top + kFeet};
            const float away = std::max({body.min.x - x, x - body.max.x, 0.0f});
            const float above = std::max({body.min.y - at.y, at.y - body.max.y, 0.0f});
            const float cost = std::abs(away - kReach * 0.5f) * 2 + above * 2 + std::abs(x - here.x) * 0.3f +
                               std::abs(at.y - here.y) * 0.3f;
            if (cost < least) {
                least = cost;
                best = at;
            }
        }
    }
    return best;
}

class Fighter {
public:
    void Think(const Monster& boss) {
        _dangers.clear();
        SeeBlows(_dangers);
        SeeMarks(_dangers);
        SeeGhosts(_dangers);
        if (const Monster* shooter = Monster::FightingBoss()) {
            SeeAims(*shooter, _dangers);
            RememberMuzzles(*shooter);
        }
        ExpectBlows(_dangers);
        SeeBullets(_dangers);
        const HeroManager& hero = *HeroManager::Instance;
        const Vec2 here = hero.WorldPosition();
        const Area body = BodyOf(boss);
        const Standing walls = Walls(here);
        const Vec2 wish = PlaceToStrike(body, _dangers, walls, here);
        const bool canDash = passed >= _dashesAgain, stands = HeroManager::IsGrounded();
        const auto* again = host::FindFirst<redev::quastel::AirJumpOnece>();
        const bool canJump = stands || (again && again->JumpCount > 0 && hero.Velocity().y < 1);
        const float eager = Eagerness(boss);
        Plan best;
        float least = std::numeric_limits<float>::infinity();
        for (int ways = 0; ways < 9; ++ways) {
            constexpr int kWays[] = {0, -1, 1};
            const int way = kWays[ways / 3];
            for (int kind = 0; kind < 4; ++kind) {
                const Plan plan{way, kWays[ways % 3], kind == 1, kind == 2, kind == 3};
                if ((plan.Dashes && (!canDash || way == 0)) || (plan.Jumps && !canJump) ||
                    (plan.Drops && (!stands || way != 0 || here.y - body.min.y < 0.5f))) {
                    continue;
                }
                const float cost = Cost(plan, _dangers, walls, wish, eager, _dashesAgain - 0.4f - passed);
                if (cost < least) {
                    least = cost;
                    best = plan;
                }
            }
        }
        _way = best.Way;
        Act(best);
        Strike(body, here, best.Way == 0 && !best.Drops);
    }

    // To turn takes a moment; then he goes where he wants to.
    void GoOn() const {
        Press("Left", _way < 0);
        Press("Right", _way > 0);
    }

private:
    // The longer he hasn't hurt anybody, the more he dares. While a shield holds there is no hurry.
    float Eagerness(const Monster& boss) {
        constexpr float kPatience = 8;  // seconds
        constexpr float kCareful = 0.03f;
        if (boss.SpellCard && boss.SpellCard->ShieldRate() > 0) {
            return kCareful;
        }
        const float health = boss.Defensive->CurrentHealth.value;
        if (health != _health) {
            _health = health;
            _hurt = passed;
        }
        return std::max(1.0f, (passed - _hurt) / kPatience);
    }

    void Act(const Plan& plan) {
        Press("Left", plan.Way < 0);
        Press("Right", plan.Way > 0);
        Press("Jump", plan.Jumps && !_jumped);
        _jumped = plan.Jumps && !_jumped;
        Press("Down", plan.Drops);
        Press("Dodge", plan.Dashes);
        if (plan.Dashes) {
            constexpr float kRests = 0.6f;
            _dashesAgain = passed + kRests;
        }
    }

    // If he has nothing to avoid, he turns to the boss for it, and jumps if that brings him closer.
    void Strike(const Area& body, Vec2 here, bool free) {
        const float away = std::max({body.min.x - here.x, here.x - body.max.x, 0.0f});
        const float above = std::max({body.min.y - here.y, here.y - body.max.y, 0.0f});
        const bool near = away < kReach && above < 0.35f;
        Press("MainAttack", near && !_struck);
        _struck = near && !_struck;
        if (near) {
            const bool right = body.Center().x > here.x;
            if (free && HeroManager::Instance->FacesRight() != right) {
                Press(right ? "Right" : "Left", true);
                Press(right ? "Left" : "Right", false);
            }
        } else if (free && away < kReach && body.min.y > here.y && above < 1.1f &&
                   HeroManager::IsGrounded()) {
            Press("Jump", true);
        }
    }

    std::vector<Danger> _dangers;
    int _way = 0;  // of his feet
    float _dashesAgain = 0;
    float _health = 0, _hurt = 0;           // of whom he strikes, and when that has changed
    bool _struck = false, _jumped = false;  // a key has to be let go before it counts again
};

const StateSection kDuel("duel", [] {
    host::Json state;
    host::Json flying;
    for (const auto& pool : pellorin::BulletHellFaction::Monster.Managers()) {
        int count = 0;
        for (int i = 0; pool && i < pool->Count(); ++i) {
            count += pool->IsActive(i);
        }
        if (count > 0) {
            flying.Add(pool->BulletPrefabPath, count);
        }
    }
    state.Add("flying", flying);
    if (wounds) {
        float damage = 0;
        std::map<int, int> cards;
        for (const Hit& hit : wounds->Hits) {
            damage += hit.Damage;
            ++cards[hit.Card];
        }
        state.Add("hits", static_cast<int>(wounds->Hits.size()));
        state.Add("damage", damage);
        state.Add("seconds", passed);
    }
    return state;
});

void Report(const Monster* boss) {
    struct Sum {
        int Hits = 0;
        float Damage = 0;
    };
    std::map<std::pair<int, std::string>, Sum> sums;
    for (const Hit& hit : wounds->Hits) {
        Sum& sum = sums[{hit.Card, hit.When}];
        ++sum.Hits;
        sum.Damage += hit.Damage;
    }
    for (const auto& [where, sum] : sums) {
        host::LogMessage(fmt::format("  card {} '{}', {} times: {} hits, {:.0f} damage", where.first,
                                     where.second, played[where.second], sum.Hits, sum.Damage));
    }
    host::LogMessage(fmt::format(
        "duel: {:.0f} s, {} hits, {}", passed, wounds->Hits.size(),
        boss ? fmt::format("boss has {:.0f}", boss->Defensive->CurrentHealth.value) : std::string("won")));
}

}  // namespace

std::string Duel(float seconds, bool cannotDie) {
    wounds = std::make_shared<Wounds>();
    auto& defender = *HeroManager::Instance->Defender();
    defender.AddModuleDistinctly(wounds);
    defender.isSandBag = cannotDie;
    Fighter fighter;
    passed = 0;
    float thinks = 0, gone = 0;
    int card = -1;
    played.clear();
    const host::Clip* clip = nullptr;
    std::string failure = "the time is up";
    while (passed < seconds) {
        const Monster* boss = Boss();
        if (boss) {
            gone = 0;
            const int now = boss->SpellCard ? boss->spellCardIndex : 0;
            if (now != card) {
                card = now;
                host::LogMessage(fmt::format("{:.0f} s: card {}, boss has {:.0f}, {} hits so far", passed,
                                             card, boss->Defensive->CurrentHealth.value,
                                             wounds->Hits.size()));
            }
            if (const host::Clip* last = std::exchange(clip, ClipOf(*boss)); clip && clip != last) {
                ++played[clip->Name()];
            }
            if (passed >= thinks) {
                thinks = passed + kDecides;
                fighter.Think(Target(*boss));
            } else {
                fighter.GoOn();
            }
        } else if ((gone += host::kFrameSeconds) > 0.5f) {
            failure = "";
            break;
        }
        if (defender.CurrentHealth.value <= 0) {
            failure = "he has fallen";
            break;
        }
        StepFrame();
        passed += host::kFrameSeconds;
    }
    LetGo();
    defender.isSandBag = false;
    Report(Boss());
    return failure;
}

}  // namespace player
