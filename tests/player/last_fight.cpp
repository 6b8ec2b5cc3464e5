/*
 * Plays the fight against the last boss by itself and keeps account of it. LastFight runs frame by
 * frame: every tenth of a second Faller looks at bullets, arms and other dangers, previews a few
 * dozen short moves, and presses the keys for the cheapest; StepOn then plays the frame and takes
 * notes. The notes are in `record`, which hangs on the hero's defender as a module and so hears of
 * each hit, and in `spent`, by part of the fight. The clock `passed` starts at zero with each
 * LastFight, and both decisions and dashes are timed by it.
 */
#include "last_fight.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>
#include <cmath>
#include <limits>
#include <map>
#include <memory>
#include <string>
#include <typeinfo>
#include <vector>

#include "combat/attack_formula.h"
#include "combat/defensive.h"
#include "combat/faction.h"
#include "components/camera_prisoner.h"
#include "dangers.h"
#include "dialogue/talking_ui_manager.h"
#include "duel.h"
#include "framework/layers.h"
#include "hands.h"
#include "hero/abilities.h"
#include "hero/hero_manager.h"
#include "hero/hero_numbers.h"
#include "host/base/log.h"
#include "host/base/random.h"
#include "host/base/smooth.h"
#include "host/drawing/sprite.h"
#include "host/input/devices.h"
#include "host/physics/physics.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"
#include "monsters/monster.h"
#include "progress/key_items.h"
#include "progress/user_status.h"
#include "scene/camera_tunnels.h"
#include "script.h"
#include "stages/final_boss/final_stage.h"
#include "state.h"

namespace player {
namespace {

using host::Area;
using host::Vec2;
using pellorin::SceneDataFinalStage;
using pellorin::final_boss::Bullet;
using redev::quastel::Defensive;
using redev::quastel::HeroManager;
namespace numbers = redev::quastel::hero_numbers;

constexpr float kStepTime = 0.05f;  // seconds; the player looks ahead in such steps
// Sixteen steps of 0.05 s let the player look 0.8 s ahead.
constexpr int kStepCount = 16;
constexpr float kDecisionInterval = 0.1f;  // seconds
constexpr float kReach = 0.6f;             // of a blade, from the hero's middle
constexpr float kSinkingSpeed = 1.45f;     // units a second; the air holds the hero
constexpr float kFeetDepth = 0.17f;        // below the hero's place
constexpr float kFloatingHeight = 0.5f;    // above the screen's lower edge

// --- Hits on the hero ---

class Sufferings : public redev::quastel::DefensiveModule {
public:
    struct Sum {
        int Hits = 0;
        float Damage = 0;
    };
    // By the name of the attacker or, for the boss's bullets, by the pool and card that
    // NoteBullets noted last.
    std::map<std::string, Sum> By;
    // Counts only frames in which the hero could be controlled, so talks and cutscenes don't
    // lengthen the fight.
    float Seconds = 0;
    int Deaths = 0;

    void HitCallback(const redev::quastel::AttackFormulaBelt& belt) override {
        const float damage = belt.Result.Sum();
        if (damage <= 0) {
            return;
        }
        std::string by = belt.offensive ? belt.offensive->Owner().Name() : "nobody";
        Sum& sum = By[by == "Putrid's bullets" ? LastBullet : by];
        ++sum.Hits;
        sum.Damage += damage;
    }
    Sum All() const {
        Sum all;
        for (const auto& [by, sum] : By) {
            all.Hits += sum.Hits;
            all.Damage += sum.Damage;
        }
        return all;
    }
    // Stays as it is when no bullet is near, so a hit is put down to the last one that came close.
    std::string LastBullet;  // the bullet that was nearest to the hero
};
// One record for the whole run, owned here and not by the hero, so that the sums survive him.
const std::shared_ptr<Sufferings> record = std::make_shared<Sufferings>();

// Returns an empty list if the hero has no bullets to fear, so that callers can loop without a
// check.
const pellorin::final_boss::BulletList& Pools() {
    static const pellorin::final_boss::BulletList none;
    const auto* bullets = pellorin::final_boss::BulletsToHero::OfHero();
    return bullets ? bullets->Bullets : none;
}

// Notes the pool and spell card of the bullet that is nearest to the hero, for the list of what hits him.
void NoteBullets() {
    const Vec2 here = HeroManager::Instance->WorldPosition();
    // Only bullets closer than 0.25 units count. An inactive one is given the distance `least`
    // itself, and so fails the comparison below.
    float least = 0.25f;
    for (size_t pool = 0; pool < Pools().size(); ++pool) {
        for (const Bullet& bullet : Pools()[pool]->Bullets()) {
            const float away = bullet.active ? Distance(bullet.position, here) : least;
            if (away < least) {
                least = away;
                const auto* stage = dynamic_cast<SceneDataFinalStage*>(pellorin::SceneEvent::Current);
                record->LastBullet =
                    fmt::format("bullets of pool {}, card {}", pool,
                                stage->Shaft().IsSpellCardActive() ? stage->Shaft().SpellIndex() + 1 : 0);
            }
        }
    }
}

const Defensive* Target();

bool IsInReach(const Area& body) {
    constexpr float kVerticalReach = 0.3f;
    const Vec2 here = HeroManager::Instance->WorldPosition();
    // On each axis the larger of the two differences is the gap to the body, and it is negative
    // inside. With a body from x = 2 to 3 and the hero at 1.5, they are 0.5 and -1.5; the gap of
    // 0.5 is less than 0.6, so he reaches it.
    return std::max(body.min.x - here.x, here.x - body.max.x) < kReach &&
           std::max(body.min.y - here.y, here.y - body.max.y) < kVerticalReach;
}

// How long a part of the fight has lasted, for how much of it the player could only watch, and for how much
// of the rest the hero's target was within reach.
struct Spent {
    float Seconds = 0, Watched = 0, Near = 0;
};
std::map<std::string, Spent> spent;

void NotePart() {
    static std::string last;
    const auto* stage = dynamic_cast<const SceneDataFinalStage*>(pellorin::SceneEvent::Current);
    if (!stage) {
        return;
    }
    const int card = stage->Shaft().SpellIndex() + 1;
    // Gives keys such as "state 2, before card 3" and "state 2, card 3", with cards counted from
    // one. A part that comes again adds to the same entry of `spent`.
    const std::string part = fmt::format("state {}, {} {}", SceneDataFinalStage::PutridStage,
                                         stage->Shaft().IsSpellCardActive() ? "card" : "before card", card);
    // The exchange stores the new part on every call, so a line is logged only in the frame in
    // which the part changes.
    if (part != std::exchange(last, part)) {
        host::LogMessage(
            fmt::format("{:.0f} s: {}, {} hits so far", record->Seconds, part, record->All().Hits));
    }
    Spent& now = spent[part];
    now.Seconds += host::kFrameSeconds;
    // A frame is either watched or near, never both; Report shows the two beside the whole time.
    if (!HeroManager::CanControlled()) {
        now.Watched += host::kFrameSeconds;
    } else if (const Defensive* target = Target(); target && IsInReach(target->Bounds())) {
        now.Near += host::kFrameSeconds;
    }
}

// Plays a frame, and skips the talks.
void StepOn(bool spared) {
    constexpr int kTapInterval = 6;  // frames
    static int frame = 0;
    const auto* talks = redev::quastel::TalkingUIManager::Instance.Get();
    const bool isTalk = talks && talks->Owner().ActiveSelf();
    // Return is down in one frame of six and up in the others, so that each press counts as a new
    // one. `frame` advances only while a talk is shown, and without a talk the key is released.
    host::Devices().Key(host::KeyCode::Return, isTalk && ++frame % kTapInterval == 0);
    // Taken before the frame, so that the comparison below sees the moment of death and counts it
    // once.
    const bool lived = IsAlive();
    StepFrame();
    if (!HeroManager::Instance) {
        return;  // the hero is on his way to another stage
    }
    if (HeroManager::CanControlled()) {
        record->Seconds += host::kFrameSeconds;
    }
    Defensive& defender = *HeroManager::Instance->Defender();
    // Done each frame, because the hero who plays on after a death or in a new room may have
    // another defender.
    defender.AddModuleDistinctly(record);
    defender.isSandBag = spared;
    // Runs after the frame, so the name noted here is the one that hits in the next frame are put
    // down to.
    NoteBullets();
    NotePart();
    if (lived && !IsAlive()) {
        ++record->Deaths;
        const auto* stage = dynamic_cast<SceneDataFinalStage*>(pellorin::SceneEvent::Current);
        host::LogMessage(fmt::format("{:.0f} s: he has fallen; the boss had {:.2f}, card {}", record->Seconds,
                                     stage ? stage->Shaft().HealthOf(1) : 0,
                                     stage ? stage->Shaft().SpellIndex() : 0));
    }
}

}  // namespace

// Gives the hero the key items for his moves, as he would have them after a journey. A key that no
// item has is passed over.
void LearnAllMoves() {
    for (const char* key : {"ImportantItem_DoubleJump", "ImportantItem_Dash", "ImportantItem_AirDash",
                            "TripleJump", "DoubleAirDash", "ImportantItem_WallClimb"}) {
        if (pellorin::ImportantItem2* move = pellorin::ImportantItem2::FindByKey(key)) {
            pellorin::UserStatus::Current().SetKeyItem(*move, true);
        }
    }
}

namespace {

// --- Targets ---

// Returns the hero's target. Foes that the boss has called come first, if they are near; then the boss during
// a spell card, and otherwise his friends' tins, the weaker one first.
const Defensive* Target() {
    constexpr float kMaxTargetDistance = 2.5f, kMaxWeakTargetDistance = 1;
    const auto* stage = dynamic_cast<const SceneDataFinalStage*>(pellorin::SceneEvent::Current);
    const Defensive* best = nullptr;
    if (!stage) {
        return best;
    }
    const Vec2 here = HeroManager::Instance->WorldPosition();
    float least = std::numeric_limits<float>::infinity();
    for (const host::Ref<Defensive>& foe : Defensive::GetFaction(false)) {
        if (!foe || !foe->Active || foe->IsDead()) {
            continue;
        }
        // Foes with less than 1000 health at most are taken for called ones; the boss and the tins
        // have more. Only called ones are left out when they are far away.
        const bool isCalled = foe->CurrentHealth.max < 1000;
        const float close = foe->CurrentHealth.max > 1
                                ? kMaxTargetDistance
                                : kMaxWeakTargetDistance;  // foes with 1 health can wait
        if (isCalled && Distance(foe->Bounds().Center(), here) > close) {
            continue;
        }
        const bool isBoss = foe->Owner().Name() == "Putrid";
        // The rate lies between 0 and 1, so steps of 2 keep the groups apart: called foes rank
        // from -2 to -1, the group whose turn it is from 0 to 1, the other from 2 to 3. A called
        // foe with full health (-1) thus comes before a boss with a tenth of his (0.1). The boss
        // remains a target outside his cards if no tin is left.
        const float rank =
            foe->CurrentHealth.rate() + (isCalled                                       ? -2.0f
                                         : isBoss == stage->Shaft().IsSpellCardActive() ? 0.0f
                                                                                        : 2.0f);
        if (rank < least) {
            least = rank;
            best = foe.Get();
        }
    }
    return best;
}

// --- Dangers ---

using Way = std::array<Vec2, kStepCount>;

// A bullet that has been in sight for a while, and how fast it was a moment ago.
struct Watched {
    double Since = 0;
    float Speed = 0;
};

// Where the bullets will fly. Most start slowly and speed up, and the player has seen that before.
std::vector<Way> SeeLastBullets(std::map<const Bullet*, Watched>& before) {
    constexpr float kTopSpeed = 1;
    constexpr float kFramesPerStep = kStepTime / host::kFrameSeconds;
    const float sight = IsNewcomer() ? 2 : 2.5f;
    std::map<const Bullet*, Watched> now;
    std::vector<Way> ways;
    const Vec2 here = HeroManager::Instance->WorldPosition();
    for (const auto& pool : Pools()) {
        for (const Bullet& bullet : pool->Bullets()) {
            if (!bullet.active || Distance(bullet.position, here) > sight) {
                continue;
            }
            float speed = bullet.velocity.Length();
            const auto known = before.find(&bullet);
            const double since = known == before.end() ? host::Time().Now : known->second.Since;
            // Noted even when the player hasn't noticed the bullet yet, so that its time in sight
            // adds up. A bullet that leaves his sight drops out of the map and must be noticed
            // anew.
            now[&bullet] = {since, speed};
            if (known == before.end() || host::Time().Now - since < kNoticingTime) {
                continue;
            }
            const float last = known->second.Speed;
            const float frames = kDecisionInterval / host::kFrameSeconds;
            // The growth per frame, from the speed one decision ago. From 0.5 to 0.55 the ratio is
            // 1.1; a step is half a decision interval, so the speed grows by the root of that,
            // 1.049, in each step: 0.55, then 0.577, up to the top speed. The clamp keeps a bullet
            // that slows down or jumps in speed from spoiling the forecast.
            const float grows = last > 0 && speed < kTopSpeed
                                    ? std::pow(std::clamp(speed / last, 1.0f, 1.3f), 1 / frames)
                                    : 1;
            const Vec2 direction = bullet.velocity.Normalized();
            Way& way = ways.emplace_back();
            Vec2 at = bullet.position;
            for (Vec2& place : way) {
                at += direction * (speed * kStepTime);
                speed =
                    speed < kTopSpeed ? std::min(speed * std::pow(grows, kFramesPerStep), kTopSpeed) : speed;
                place = at;
            }
        }
    }
    before = std::move(now);
    return ways;
}

// The arms that have been visible for a while: each strikes along a line.
struct Arm {
    Vec2 From, To;
};
std::vector<Arm> VisibleArms(std::map<uint64_t, double>& before) {
    static std::vector<host::BoxCollider*> boxes;
    boxes.clear();
    host::CollectAll(boxes);
    std::vector<Arm> arms;
    std::map<uint64_t, double> now;
    for (const host::BoxCollider* box : boxes) {
        // An arm is known by its box and a child named "Tear", and it counts only while that child
        // is active.
        const host::Object* tear = box->Owner().Find("Tear");
        if (tear && tear->IsActive()) {
            const host::Object& arm = box->Owner();
            const auto known = before.find(arm.Sequence());
            const double since = known == before.end() ? host::Time().Now : known->second;
            now[arm.Sequence()] = since;
            if (host::Time().Now - since >= kNoticingTime) {
                // The box's offset is the arm's middle, so twice the offset is its far end: with
                // 1.5 the line runs from 0 to 3 in the arm's own space, and ToWorld turns it as
                // the arm is turned.
                arms.push_back({arm.Position().XY(), arm.ToWorld({box->Offset.x * 2, 0}).XY()});
            }
        }
    }
    before = std::move(now);
    return arms;
}

// Distance to the nearest point of the arm's line, not beyond its ends. For an arm from (0, 0) to
// (4, 0) and the place (5, 1), `along` is 20 / 16, clamped to 1, so the distance is measured to
// (4, 0). The minimum of 0.01 prevents a division by zero for an arm without length.
float DistanceTo(const Arm& arm, Vec2 place) {
    const Vec2 way = arm.To - arm.From;
    const float along = host::Clamp01(Dot(place - arm.From, way) / std::max(way.LengthSquared(), 0.01f));
    return Distance(place, arm.From + way * along);
}

// The ball that hunts the hero, a little slower than he runs.
const host::Object* Hunter() {
    // The ball is remembered between calls and searched for again once it is gone. While its
    // picture is more than half transparent it doesn't count as a danger.
    static host::Ref<host::Object> ball;
    if (!ball) {
        ball = host::Find("NoodleBall");
    }
    const auto* picture = ball ? ball->GetBelow<host::Sprite>(true) : nullptr;
    return picture && picture->Tint.a > 0.5f ? ball.Get() : nullptr;
}

// --- The hero's moves ---

Vec2 RoomsMiddle() {
    const redev::CameraPrisoner* room = redev::CameraPrisoner::TheActive.Get();
    // Without an active room this is the hero's own place, so nothing draws him anywhere.
    return room ? (room->BottomLeft + room->TopRight) / 2 : HeroManager::Instance->WorldPosition();
}

// Decides what the hero does, once per decision interval. It must live through the whole fight,
// because it remembers since when each bullet and arm has been in sight, when he may dash again,
// and whether the attack key is down.
class Faller {
public:
    bool Stands = false;  // the hero only strikes, from the first spot that reaches his target

    // Without a target the hero keeps to the middle.
    void Think(const Defensive* target) {
        const HeroManager& hero = *HeroManager::Instance;
        const Vec2 here = hero.WorldPosition();
        _bullets = SeeLastBullets(_watched);
        _arms = VisibleArms(_shown);
        _dangers = SeeDangers();
        const Area body = target ? target->Bounds() : Area::Around(RoomsMiddle(), {});
        const Vec2 half = body.Size() / 2;
        // Beside the target's middle, where a blade just reaches it.
        const float side = here.x < body.Center().x ? -1.0f : 1.0f;
        // For a body 2 wide with its middle at x = 10 and the hero on its left, this is 10 - (0.5
        // + 0.3) = 9.2.
        const Vec2 wish = body.Center() + Vec2{side * (half.x * 0.5f + kReach * 0.5f), 0};
        const auto* again = host::FindFirst<redev::quastel::AirJumpOnece>();
        // In the air he jumps again only once he has nearly stopped rising, so that the second
        // jump isn't wasted on the first.
        const bool canJump =
            HeroManager::IsGrounded() || (again && again->JumpCount > 0 && hero.Velocity().y < 1);
        Plan best;
        float least = std::numeric_limits<float>::infinity();
        // A plan is a direction for the first 0.3 s, one for the rest, and one of four kinds:
        // walk, jump, dash or drop. That makes 36 at most. Standing still is tried first and only
        // a lower cost replaces it, so he doesn't fidget when plans are equal.
        for (int way : {0, -1, 1}) {
            for (int then : {0, -1, 1}) {
                for (int kind = 0; kind < 4; ++kind) {
                    const Plan plan{way, then, kind == 1, kind == 2, kind == 3};
                    // What the hero can't do now is left out: a dash needs a direction and the end
                    // of its cooldown, a drop needs ground under him and no direction.
                    if ((plan.Jumps && !canJump) ||
                        (plan.Dashes && (way == 0 || passed < _legs.DashesAgain)) ||
                        (plan.Drops && (way != 0 || !HeroManager::IsGrounded()))) {
                        continue;
                    }
                    const float cost = Cost(plan, wish);
                    if (cost < least) {
                        least = cost;
                        best = plan;
                    }
                }
            }
        }
        if (Stands && target) {
            best = {};
            // `side` is -1 when the hero is on the target's left, so `-side` leads him towards it.
            // The plan found above is thrown away, and with it all dodging.
            best.Way = best.Then = IsInReach(body) ? 0 : static_cast<int>(-side);
        }
        _legs.Do(best);
        // Comes after the legs, because it may have to press another direction to turn him.
        Strike(body, here);
    }

private:
    // Previews a plan step by step and adds up what it would cost: hits, the sooner the dearer,
    // and the distance to `wish`. It presses no keys and changes nothing in the game.
    float Cost(const Plan& plan, Vec2 wish) const {
        constexpr float kFirstWayTime = 0.3f, kGravity = 9.81f, kBulletHitDistance = 0.16f, kHuntingSpeed = 2;
        // Scales the distance that remains at the end of the preview. With 0.25 instead of 1, the
        // hero gives up a good place for a safer one more readily.
        const float wants = IsGreedy() ? 1 : 0.25f;
        constexpr float kCostPerDistance = 0.02f;  // otherwise the hero would never start to move
        const HeroManager& hero = *HeroManager::Instance;
        const auto* view = redev::quastel::ClampHeroInsideCamera::Instance.Get();
        const float lowest = view ? view->BotttomLeft().y + kFloatingHeight : -1e9f;
        Vec2 at = hero.WorldPosition();
        float up = plan.Jumps ? numbers::kJumpSpeed : hero.Velocity().y;
        bool stands = HeroManager::IsGrounded() && !plan.Jumps && !plan.Drops;
        // Until when the hero can't be hurt, counted from now. A new dash gives the full time;
        // otherwise this is what remains of the last one, reckoned from when it began. A negative
        // result means that no step is exempt.
        const float untouchable =
            plan.Dashes ? numbers::kInvulnerableTime
                        : _legs.DashesAgain - Legs::kDashCooldown + numbers::kInvulnerableTime - passed;
        float cost = 0;
        const host::Object* hunter = Hunter();
        Vec2 hunts = hunter ? hunter->Position().XY() : Vec2{};
        for (int step = 0; step < kStepCount; ++step) {
            const float time = kStepTime * static_cast<float>(step + 1);
            const bool dashing = plan.Dashes && time <= numbers::kDashSeconds;
            const float way = static_cast<float>(time <= kFirstWayTime ? plan.Way : plan.Then);
            at.x += way * (dashing ? numbers::kDashSpeed : numbers::kWalkingSpeed) * kStepTime;
            // Looks for ground just below his feet, 0.32 units from his place. Walking off an edge
            // makes him fall from the next lines on.
            if (stands && !host::CastRay(at, {0, -1}, kFeetDepth + 0.15f, redev::GroundFilter)) {
                stands = false;
            }
            if (!stands && !dashing) {
                // A dash holds its height. Otherwise gravity slows a jump and then pulls him down,
                // but no faster than the air lets him sink, and not below the edge that `lowest`
                // gives.
                up = std::max(up - kGravity * kStepTime, -kSinkingSpeed);
                at.y = std::max(at.y + up * kStepTime, lowest);
            }
            cost += kCostPerDistance * Distance(at, wish);
            if (hunter) {
                // The ball is moved towards where the hero would be at each step, not where he is
                // now. Closeness costs from 0 at one unit to 1 at contact, and this counts during
                // a dash, too.
                hunts = host::MoveTowards(hunts, at, kHuntingSpeed * kStepTime);
                cost += host::Clamp01(1 - Distance(hunts, at));
            }
            if (time <= untouchable) {
                continue;
            }
            // A hit after 0.05 s weighs 0.965, one after 0.8 s only 0.44: there will be several
            // new decisions before the late one.
            const float soon = 1 - time * 0.7f;
            for (const Way& bullet : _bullets) {
                // Bullet and hero are compared at the same step, so crossing a bullet's path
                // before or after it costs nothing.
                const Vec2 away = bullet[static_cast<size_t>(step)] - at;
                if (away.LengthSquared() < kBulletHitDistance * kBulletHitDistance) {
                    cost += soon * 2;
                }
            }
            for (const Arm& arm : _arms) {
                cost += DistanceTo(arm, at) < 0.35f ? soon : 0;
            }
            for (const Danger& danger : _dangers) {
                // Moves the hero back by what the box will have travelled, so that the box itself
                // can stay where it is. For a box with a speed of 2 and no acceleration, a hero at
                // x = 3 after 0.5 s is tested at x = 2.
                const Vec2 moved = at - danger.Velocity * time - danger.Acceleration * (time * time / 2);
                if (time >= danger.From && time <= danger.Until && moved.x > danger.Box.min.x &&
                    moved.x < danger.Box.max.x && moved.y > danger.Box.min.y && moved.y < danger.Box.max.y) {
                    cost += soon * 3;
                }
            }
        }
        // Dashes and jumps cost a little, so that he doesn't make them for nothing. One plan in
        // fifty is judged too dear by 1, which makes him err now and then; the same moment can
        // therefore be played differently.
        return cost + wants * Distance(at, wish) + (plan.Dashes ? 0.5f : 0) + (plan.Jumps ? 0.03f : 0) +
               (host::RandomValue() < kErrorChance ? 1.0f : 0.0f);
    }

    void Strike(const Area& body, Vec2 here) {
        // Pressed at one decision and released at the next, so he strikes at most once in 0.2 s.
        _strikes = !_strikes && IsInReach(body);
        Press("MainAttack", _strikes);
        const bool right = body.Center().x > here.x;
        if (_strikes && HeroManager::Instance->FacesRight() != right) {  // the hero turns to his target
            Press(right ? "Right" : "Left", true);
            Press(right ? "Left" : "Right", false);
        }
        UseOtherHand(IsInReach(body));
    }

    static constexpr float kErrorChance = 0.02f;

    std::map<const Bullet*, Watched> _watched;
    std::map<uint64_t, double> _shown;  // since when each arm has been visible, by sequence
    std::vector<Way> _bullets;
    std::vector<Arm> _arms;
    std::vector<Danger> _dangers;
    Legs _legs;
    bool _strikes = false;  // the attack key must be released before it counts again
};

void Report() {
    for (const auto& [part, time] : spent) {
        host::LogMessage(fmt::format("  {}: {:.0f} s, {:.0f} of them he only watched, {:.0f} within reach",
                                     part, time.Seconds, time.Watched, time.Near));
    }
    for (const auto& [by, sum] : record->By) {
        host::LogMessage(fmt::format("  {}: {} hits, {:.0f} damage", by, sum.Hits, sum.Damage));
    }
}

// After a death the hero wakes at his save point, which may be in another stage.
bool IsElsewhere() {
    return HeroManager::Instance && HeroManager::CanControlled() &&
           !dynamic_cast<const SceneDataFinalStage*>(pellorin::SceneEvent::Current);
}

}  // namespace

// Ends when the time is up, when the boss enters a later state than at the start, or when the hero
// wakes in another stage. On a journey he fights with the moves he has found; otherwise he is
// given them all.
void LastFight(float seconds, bool spared, bool stands) {
    if (!isOnJourney) {
        LearnAllMoves();
    }
    const int stage = SceneDataFinalStage::PutridStage;
    Faller faller;
    faller.Stands = stands;
    float thinks = 0;
    // Reset together with a new Faller, because the end of a dash's cooldown is measured on this
    // clock.
    passed = 0;
    while (passed < seconds && SceneDataFinalStage::PutridStage <= stage && !IsElsewhere()) {
        const bool acts = HeroManager::Instance && IsAlive() && HeroManager::CanControlled();
        if (!acts) {
            // Keys left down would go on acting through a cutscene or a death. `thinks` isn't
            // changed, so he decides anew as soon as he can act again.
            LetGo();
        } else if (passed >= thinks) {
            thinks = passed + kDecisionInterval;
            faller.Think(Target());
        }
        StepOn(spared);
        passed += host::kFrameSeconds;
    }
    LetGo();
    Report();
}

// The sums cover all fights since the program started, since LastFight doesn't clear `record`.
const StateSection kLastFight("last_fight", [] {
    host::Json state;
    const Sufferings::Sum all = record->All();
    state.Add("seconds", record->Seconds);
    state.Add("hits", all.Hits);
    state.Add("damage", all.Damage);
    state.Add("deaths", record->Deaths);
    return state;
});

}  // namespace player
