#include "walk.h"

#include <fmt/format.h>

#include <algorithm>
#include <deque>
#include <map>
#include <queue>
#include <set>
#include <vector>

#include "../content/stage_walk.h"
#include "content/stages/stage_maker.h"
#include "dangers.h"
#include "fighter.h"
#include "framework/layers.h"
#include "hands.h"
#include "hero/hero_manager.h"
#include "host/animation/animator.h"
#include "host/base/log.h"
#include "host/physics/physics.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"
#include "monsters/monster.h"
#include "progress/user_status.h"
#include "rest.h"
#include "scene/camera_tunnels.h"
#include "script.h"
#include "state.h"
#include "tables/cuisine_items/key_item_catalogues.h"
#include "world/drop_items.h"

namespace player {
namespace {

using host::Vec2;
using redev::quastel::HeroManager;

constexpr float kRetryDelay = 60;          // seconds until the hero tries again what has failed
constexpr float kMaxMoveTime = 4;          // seconds for a single move
constexpr int kNowhere = 1'000'000;        // moves
constexpr int kMaxAttempts = 3;            // until the hero looks for another way
constexpr int kMaxPushes = 20;             // by foes that bite the hero
constexpr int kStaggerFrames = 20;         // frames until the hero goes on after a push
constexpr float kNearDistance = 0.03f;     // units from the middle of a cell
constexpr float kFeetDepth = 0.15f;        // below the hero's place; he sinks in a little
constexpr float kMaxRestingSpeed = 0.05f;  // units a second
constexpr float kPlankThickness = 0.2f;    // units
constexpr const char* kTooOften = "he died too often";

int lives = 0;         // lost in fights
bool hurries = false;  // the hero runs past all foes

// After a death the hero is gone for a moment. Until he is back, his feet are where they were.
Vec2 Feet() {
    static Vec2 feet;
    if (HeroManager::Instance) {
        feet = HeroManager::Instance->WorldPosition() - Vec2{0, kFeetDepth};
    }
    return feet;
}

bool Stands() {
    return HeroManager::IsGrounded() && std::abs(HeroManager::Instance->Velocity().y) < kMaxRestingSpeed;
}

void WaitUntilHeStands() {
    const int frames = hurries ? 1 : 4;  // at the top of a jump beside a wall he seems to stand for a moment
    int standing = 0;
    for (float end = passed + kMaxMoveTime; passed < end && standing < frames;) {
        Step();
        standing = Stands() ? standing + 1 : 0;
    }
}

// Whether a foe is near the hero in a locked arena: he fights then, and doesn't run on against the arena's
// wall.
bool MustFight() {
    return pellorin::DetainCamera::IsHeroLockedIn() && !hurries && NearestFoe();
}

void GoTo(float x, float seconds = kMaxMoveTime) {
    for (float end = passed + seconds;
         passed < end && std::abs(Feet().x - x) > kNearDistance && !MustFight();) {
        std::string_view way = Feet().x < x ? "Right" : "Left";
        Press(way, true);
        Step();
        Press(way, false);
    }
}

void Jump() {
    Press("Jump", true);
    Step();
    Press("Jump", false);
}

// The hero swims stroke by stroke, and up through a raft if there is one: below it he is out of the water for
// a moment only.
void SwimTo(float x) {
    constexpr float kStrokeTime = 0.25f, kMaxSwimTime = 8;  // seconds
    const auto isOut = [] { return HeroManager::IsGrounded() && !HeroManager::Instance->InWater(); };
    for (float end = passed + kMaxSwimTime; passed < end && !isOut();) {
        Jump();
        for (float next = passed + kStrokeTime; passed < next;) {
            GoTo(x, kStrokeTime / 4);
            Step();
        }
    }
    GoTo(x);
    WaitUntilHeStands();
}

// The hero swims under water from cell to cell, and gets out at the end.
void DiveTo(const content::StageMap& map, StageWalk::Cell from, StageWalk::Cell to) {
    constexpr float kCell = content::StageMap::kCell;
    constexpr int kMaxLeapHeight = 2;  // cells that the hero leaps up from the last water
    std::map<StageWalk::Cell, StageWalk::Cell> before{{from, from}};
    std::deque<StageWalk::Cell> open{from};
    StageWalk::Cell last = from;
    while (!open.empty()) {
        last = open.front();
        open.pop_front();
        const int up = to.second - last.second;
        if (last == to || (std::abs(last.first - to.first) <= 1 && up > 0 && up <= kMaxLeapHeight &&
                           !map.IsWater(to.first, to.second))) {
            break;
        }
        for (auto [x, y] : {std::pair(-1, 0), {1, 0}, {0, -1}, {0, 1}}) {
            const StageWalk::Cell next{last.first + x, last.second + y};
            if (map.IsWater(next.first, next.second) && before.try_emplace(next, last).second) {
                open.push_back(next);
            }
        }
    }
    std::vector<StageWalk::Cell> way{last};
    while (way.back() != from) {
        way.push_back(before.at(way.back()));
    }
    constexpr float kStrokeTime = 0.2f, kMaxTimePerCell = 1.5f,
                    kCloseDistance = 0.4f * kCell;  // seconds and units
    float next = 0;
    for (; !way.empty() && IsAlive(); way.pop_back()) {
        if (isOnJourney && isAtRisk && !hurries) {  // a follower would bite the hero all the way
            FightWhoeverIsNear();
            Rest();
        }
        const Vec2 wanted =
            (Vec2{static_cast<float>(way.back().first), static_cast<float>(way.back().second)} +
             Vec2{0.5f, 0.3f}) *
            kCell;
        for (const float end = passed + kMaxTimePerCell; passed < end && HeroManager::Instance->InWater();) {
            const Vec2 away = wanted - Feet();
            if (std::abs(away.x) < kCloseDistance && std::abs(away.y) < kCloseDistance) {
                break;
            }
            Press("Left", away.x < -kNearDistance);
            Press("Right", away.x > kNearDistance);
            if (away.y > 0 && passed > next) {
                next = passed + kStrokeTime;
                Jump();
            }
            Step();
        }
    }
    Press("Left", false);
    Press("Right", false);
    if (!IsAlive()) {
        return;
    }
    const float x = (static_cast<float>(to.first) + 0.5f) * kCell;
    map.IsWater(to.first, to.second) ? GoTo(x) : SwimTo(x);
    WaitUntilHeStands();
}

float MiddleOf(StageWalk::Cell cell) {
    return (static_cast<float>(cell.first) + 0.5f) * content::StageMap::kCell;
}

// Waits until a plate or a raft arrives at the stop. If one is there already, it is about to leave, and the
// next one counts.
void WaitForRide(StageWalk::Cell stop) {
    constexpr float kMaxRideTime = 20, kDepthBelow = 0.07f;  // seconds, and units: plates are thin
    const Vec2 below{MiddleOf(stop),
                     static_cast<float>(stop.second) * content::StageMap::kCell - kDepthBelow};
    for (const bool isThere : {false, true}) {
        for (const float end = passed + kMaxRideTime;
             passed < end && host::HasColliderAt(below, {.Triggers = false}) != isThere;) {
            Step();
        }
    }
}

// The plate that carries the hero, if there is one.
const host::Object* Plate() {
    const host::Object* ground = HeroManager::IsGrounded() ? HeroManager::TheGround() : nullptr;
    return ground && ground->Path().starts_with("MovingPlate") ? ground : nullptr;
}

// The hero's cell. On a plate he counts as standing in its middle, where he goes as it moves.
StageWalk::Cell Here() {
    const host::Object* plate = Plate();
    return StageWalk::CellAt(plate ? Vec2{plate->Position().x, Feet().y} : Feet());
}

// Waits until a plate or a portal has carried the hero to that stop. Returns early if a foe comes before the
// plate does, so that he can fight.
void Ride(StageWalk::Cell stop) {
    constexpr float kMaxRideTime = 20, kWaitingTime = 4, kSideDistance = 1.6f;  // portals are wide
    constexpr float kHalfSize = 0.7f, kMaxOffset = 0.2f,
                    kMaxStillMovement = 0.001f;  // units, and units a frame
    const Vec2 there{MiddleOf(stop), static_cast<float>(stop.second) * content::StageMap::kCell};
    const float from = Feet().x;
    float enter = passed + kWaitingTime, aside = kSideDistance;
    Vec2 before;
    for (const float end = passed + kMaxRideTime; passed < end;) {
        before = Feet();
        if (const host::Object* plate = Plate();
            plate && std::abs(plate->Position().x - before.x) > kMaxOffset) {
            GoTo(plate->Position().x, host::kFrameSeconds);
        }
        Step();
        const Vec2 away = Feet() - there;
        const bool isThere = std::abs(away.x) < kHalfSize && std::abs(away.y) < kHalfSize &&
                             (Feet() - before).Length() < kMaxStillMovement;
        if (isThere || (isAtRisk && !hurries && !Plate() && NearestFoe())) {
            return;
        }
        if (passed > enter && std::abs(Feet().x - from) < kNearDistance * 2) {
            enter = passed + kWaitingTime;
            for (const float x :
                 {from + aside, from}) {  // a portal takes the hero as he comes, not while he stands there
                for (const float turn = passed + 1;
                     passed < turn && (Feet() - before).Length() < kSideDistance * 2;) {
                    GoTo(x, host::kFrameSeconds);
                    Step();
                }
            }
            aside = -aside;  // a wall may be close
        }
    }
}

void Make(const StageWalk::Move& move, StageWalk::Cell to) {
    const float x = MiddleOf(to);
    const std::string_view way = move.Way < 0 ? "Left" : "Right";
    if (move.Swims) {
        SwimTo(x);
        return;
    }
    if (move.Rides) {
        Ride(to);
        return;
    }
    if (move.Drops) {
        Press("Down", true);
        const float through = Feet().y - kPlankThickness;  // a dish that slows the fall makes it longer
        for (float end = passed + 2; passed < end && Feet().y > through;) {
            Step();
        }
        Press("Down", false);
    }
    if (move.Jumps) {
        Jump();
        for (float end = passed + 0.3f; passed < end && HeroManager::IsGrounded();) {
            Step();
        }
    }
    const float begin = passed + move.After, end = begin + move.Holds;
    bool jumpsAgain = move.JumpsAgain;  // maybe long after the direction was let go
    while ((passed < end && !(move.Holds == StageWalk::kUntilLanding && passed > begin + 0.1f && Stands())) ||
           (jumpsAgain && IsAlive() && !HeroManager::IsGrounded())) {
        Press(way, passed >= begin && passed < end);
        if (jumpsAgain && HeroManager::Instance->Velocity().y < 0) {
            jumpsAgain = false;
            Jump();
        }
        Step();
    }
    Press(way, false);
    Step();
    WaitUntilHeStands();
}

// Waits until the hero is back at his last save point.
void WaitForAnotherLife() {
    constexpr float kMaxDeathTime = 20;
    ++lives;
    const Prey foe = NearestPrey();
    host::LogMessage(fmt::format("he died at {:.0f} s, {:.1f}, {:.1f}, near {}", passed, Feet().x, Feet().y,
                                 foe ? foe.Name : "nobody"));
    for (const float end = passed + kMaxDeathTime;
         passed < end && (!IsAlive() || !HeroManager::CanControlled());) {
        Step();
    }
}

bool IsAir(const content::StageMap& map, Vec2 place) {
    const auto [column, row] = StageWalk::CellAt(place);
    return row > 0 && (map.At(column, row) == '.' || content::StageMap::IsMark(map.At(column, row)));
}

// Whether both cells lie on one floor. There the hero walks until he has arrived: by time alone he would run
// over its end.
bool IsLevel(const content::StageMap& map, StageWalk::Cell from, StageWalk::Cell to) {
    const int step = from.first < to.first ? 1 : -1;
    bool isLevel = from.second == to.second && from.first != to.first;
    for (int column = from.first; isLevel && column != to.first + step; column += step) {
        const char below = map.At(column, from.second - 1);
        isLevel = (below == '#' || below == '=') && !map.IsSolid(column, from.second) &&
                  !map.IsWater(column, from.second);
    }
    return isLevel;
}

// On open ground the hero dashes through a foe that stands in his way.
bool DashesPast(const std::map<StageWalk::Cell, int>& distances, StageWalk::Cell here) {
    constexpr Vec2 kObstructingDistance{0.9f, 0.6f};  // units
    constexpr int kCellsAhead = 2;                    // cells
    const pellorin::Monster* foe = NearestFoe();
    const Vec2 away =
        foe ? foe->WorldPosition() - HeroManager::Instance->WorldPosition() : kObstructingDistance;
    for (int way : {-1, 1}) {
        const auto next = distances.find({here.first + way * kCellsAhead, here.second});
        const auto now = distances.find(here);
        if (next != distances.end() && now != distances.end() && next->second < now->second &&
            away.x * static_cast<float>(way) > 0 && std::abs(away.x) < kObstructingDistance.x &&
            std::abs(away.y) < kObstructingDistance.y) {
            const std::string_view key = way < 0 ? "Left" : "Right";
            Press(key, true);
            Tap("Dodge");
            for (const float end = passed + 0.35f; passed < end && IsAlive();) {
                Step();
            }
            Press(key, false);
            return true;
        }
    }
    return false;
}

// The hero doesn't walk or jump into a beam that he sees, unless it hits him already.
void LetLaserPass(float x, bool jumps) {
    constexpr float kPatience = 7, kLookInterval = 0.2f, kLeapHeight = 1.2f;  // seconds, units
    const auto isInWay = [&] {
        const Vec2 here = HeroManager::Instance->WorldPosition();
        for (float ahead = kLookInterval; ahead <= std::abs(x - here.x) + kLookInterval;
             ahead += kLookInterval) {
            for (float up = 0; up <= (jumps ? kLeapHeight : 0); up += kLookInterval) {
                if (IsInLaser(here + Vec2{x < here.x ? -ahead : ahead, up})) {
                    return true;
                }
            }
        }
        return false;
    };
    for (const float end = passed + kPatience;
         passed < end && IsAlive() && !IsInLaser(HeroManager::Instance->WorldPosition()) && isInWay();) {
        Step();
    }
}

const StateSection kLives("lives_lost", [] { return host::Json(lives); });

}  // namespace

// The nearest foe within a blow's reach, or a step below the hero.
const pellorin::Monster* FoeAround(Vec2 hero) {
    constexpr Vec2 kFoeDistance{1.5f, 2.2f};  // units
    const pellorin::Monster* nearest = nullptr;
    float least = kFoeDistance.LengthSquared();
    for (const host::Ref<pellorin::Monster>& foe : pellorin::Monster::monsters) {
        if (foe && foe->IsValid() && !foe->IsDead() && !foe->isHeroFaction()) {
            const Vec2 away = foe->WorldPosition() - hero;
            if (std::abs(away.x) < kFoeDistance.x && std::abs(away.y) < kFoeDistance.y &&
                away.LengthSquared() < least) {
                least = away.LengthSquared();
                nearest = foe.Get();
            }
        }
    }
    return nearest;
}

bool FightUntil(float seconds, const std::function<bool()>& isOver) {
    constexpr float kReach = 0.8f, kDepthBelow = 0.9f, kMaxOffset = 0.35f;  // units
    constexpr float kMaxChaseDistance = 2.5f;  // foes farther away aren't followed
    constexpr float kTurnTime = 0.05f, kBlowTime = 0.25f, kRisingTime = 0.35f;  // seconds
    isAtRisk = true;
    passed = 0;
    const auto wait = [&](float time) {
        for (const float end = passed + time; passed < end && !isOver();) {
            Step();
        }
    };
    const auto turn = [&](float way, auto&& then) {
        const std::string_view key = way < 0 ? "Left" : "Right";
        Press(key, true);
        wait(kTurnTime);
        then();
        Press(key, false);
    };
    // The hero stays in the middle of the plate that carries him, or where he stands.
    host::Ref<host::Object> home = HeroManager::TheGround();
    const bool isCarried = home && home->GetAbove<host::Body>();
    const Vec2 post = HeroManager::Instance->WorldPosition();
    while (passed < seconds && !isOver()) {
        Step();
        if (!IsAlive() || !HeroManager::CanControlled()) {
            continue;
        }
        const Vec2 hero = HeroManager::Instance->WorldPosition();
        const Vec2 back = (isCarried && home ? home->Position().XY() : post) - hero;
        const pellorin::Monster* foe = std::abs(back.x) < kMaxChaseDistance ? FoeAround(hero) : nullptr;
        if (foe) {
            const Vec2 away = foe->WorldPosition() - hero;
            if (away.y < -kDepthBelow && HeroManager::IsGrounded()) {
                Press("Down", true);
                wait(kRisingTime);
                Press("Down", false);
            } else if (std::abs(away.x) > kReach) {
                turn(away.x, [] {});
            } else {
                if (away.y > kDepthBelow && HeroManager::IsGrounded()) {
                    Jump();
                    wait(kRisingTime);
                }
                turn(away.x, [] { Tap("MainAttack"); });
                wait(kBlowTime);
            }
        } else if (back.y > 0.3f) {  // up to where the hero was
            turn(back.x, [&] {
                if (std::abs(back.x) < 1 && HeroManager::IsGrounded()) {
                    Jump();
                    wait(kRisingTime);
                    Jump();
                    wait(kRisingTime);
                }
            });
        } else if (std::abs(back.x) > kMaxOffset) {
            turn(back.x, [] {});
        }
    }
    isAtRisk = false;
    return isOver();
}

namespace {

// Where the hero would stand at that place, which may be an area's middle in the air, or a thing's foot in
// the ground. On a slope he stands in its cell.
Vec2 FloorAt(const content::StageMap& map, Vec2 place) {
    const auto isOpen = [&](Vec2 at) {
        const auto [column, row] = StageWalk::CellAt(at);
        const char cell = map.At(column, row);
        return IsAir(map, at) || cell == '/' || cell == '\\';
    };
    constexpr Vec2 kCell{0, content::StageMap::kCell};
    place.y -= kFeetDepth;
    if (!isOpen(place)) {
        return place + kCell;
    }
    while (isOpen(place - kCell)) {
        place -= kCell;
    }
    return place;
}

bool JumpsInAir() {
    const auto lifts = [](const auto* dish) { return dish && dish->Key() == "DoubleJump"; };
    return isOnJourney && (pellorin::SpecialItems::ImportantItem_DoubleJump.IsObtained() ||
                           std::ranges::any_of(pellorin::UserStatus::Current().Stomach(), lifts));
}

// The moves that lead on from these places. They are cached, because a stage's ways don't change, and finding
// them takes long.
const StageWalk::Moves& MovesFrom(const StageWalk& legs, const std::vector<Vec2>& places) {
    static std::string known;
    static StageWalk::Moves moves;
    if (const std::string key = host::ActiveScene().Name() + (JumpsInAir() ? "+" : ""); known != key) {
        known = key;
        moves.clear();
    }
    if (std::ranges::any_of(places, [](Vec2 place) { return !moves.contains(StageWalk::CellAt(place)); })) {
        moves.merge(legs.From(places));
    }
    return moves;
}

const content::StagePlan* PlanOfStage() {
    const auto& all = content::AllStages();
    const auto plan = std::ranges::find(all, host::ActiveScene().Name(), &content::StagePlan::Scene);
    return plan == all.end() ? nullptr : &*plan;
}

// The hero can't leave an arena before all in it are dead. If he can't hurt them any more he is locked in.
class Arena {
public:
    bool IsLocked() {
        constexpr float kMaxFruitlessTime = 90, kMinFightPause = 5;  // seconds
        const bool hasFought = passed > std::exchange(_asked, passed) + kMinFightPause;
        float health = 0;
        for (const auto& foe : pellorin::Monster::monsters) {
            const bool fights = foe && foe->IsValid() && !foe->IsDead() && !foe->isHeroFaction();
            health += fights ? foe->Defensive->CurrentHealth.value : 0;
        }
        if (health != std::exchange(_health, health) || health == 0 || hasFought ||
            !pellorin::DetainCamera::IsHeroLockedIn()) {
            _since = passed;
        }
        return passed > _since + kMaxFruitlessTime;
    }

private:
    float _health = 0, _since = 0, _asked = 0;
};

// Picks up what lies on the hero's floor, this side of any hole. He tries each thing once.
void PickUp(std::set<uint64_t>& tried) {
    constexpr Vec2 kNearDistance{2.5f, 0.6f};
    constexpr float kStepLength = 0.25f, kMaxWayTime = 1.5f;  // units and seconds
    const auto isFloorUpTo = [](float away) {
        for (float x = kStepLength; x < std::abs(away); x += kStepLength) {
            const Vec2 above = Feet() + Vec2{away < 0 ? -x : x, 0.2f};
            if (!host::CastRay(above, {0, -1}, 0.7f, redev::GroundFilter)) {
                return false;
            }
        }
        return true;
    };
    std::vector<redev::quastel::DropItem*> drops;
    host::CollectAll(drops);
    for (const host::Ref<redev::quastel::DropItem> drop : drops) {
        if (!IsAlive() || !HeroManager::IsGrounded()) {
            return;
        }
        if (!drop || drop->Picked || !drop->Availible) {
            continue;
        }
        const Vec2 place = drop->Owner().Position().XY();
        const Vec2 away = place - HeroManager::Instance->WorldPosition();
        if (std::abs(away.y) < kNearDistance.y && std::abs(away.x) < kNearDistance.x && isFloorUpTo(away.x) &&
            tried.insert(drop->Sequence()).second) {
            GoTo(place.x, kMaxWayTime);
            Wait(host::kFrameSeconds * 2);
        }
    }
}

std::string WalkAcross(Vec2 goal, Patience patience) {
    const std::string scene = host::ActiveScene().Name();
    const content::StagePlan* plan = PlanOfStage();
    if (!plan || !HeroManager::Instance) {
        return "there is no stage, or no hero";
    }
    const content::StageMap map(plan->Map);
    const Vec2 place = FloorAt(map, goal);
    const StageWalk legs = StageWalk::Of(*plan, map, JumpsInAir());
    const int livesBefore = lives;
    Arena arena;
    std::set<uint64_t> tried;  // the items that the hero has tried to pick up, by sequence
    StageWalk::Moves moves;
    std::map<StageWalk::Cell, int> distances;
    std::map<std::pair<StageWalk::Cell, StageWalk::Cell>, int> failures;
    passed = 0;
    int pushes = 0;
    const auto lookAround = [&] {
        moves = MovesFrom(legs, {Feet(), place});
        distances = StageWalk::Distances(moves, {place});
        failures.clear();
    };
    lookAround();
    float nextLook = kRetryDelay;
    int nearest = INT_MAX;
    float since = 0;  // since when the hero has been so near
    while (passed < std::min(patience.Seconds, since + patience.InVain)) {
        WaitUntilHeStands();
        if (host::ActiveScene().Name() != scene) {
            return {};  // the hero was led away
        }
        if (passed > nextLook) {
            nextLook = passed + kRetryDelay;
            lookAround();
        }
        if (isAtRisk || pellorin::DetainCamera::IsHeroLockedIn()) {
            if (!hurries) {
                FightWhoeverIsNear();
            }
            if (isOnJourney && arena.IsLocked()) {
                const Prey foe = NearestPrey();
                return fmt::format("locked in at {:.1f}, {:.1f}, and {} is out of reach at {:.1f}, {:.1f}",
                                   Feet().x, Feet().y, foe.Name, foe.Place.x, foe.Place.y);
            }
            if (!IsAlive()) {
                WaitForAnotherLife();
                if (host::ActiveScene().Name() != scene) {
                    return "he died, and woke up at the save point of another stage";
                }
                if (lives - livesBefore >= patience.Lives) {
                    return kTooOften;
                }
                nearest = INT_MAX;
                since = passed;
                continue;
            }
            if (isOnJourney && !hurries) {
                PickUp(tried);
                Rest();
            }
        }
        StageWalk::Cell here = Here();
        if (Plate() && !legs.IsStop(here)) {
            continue;  // the plate is still moving
        }
        while (!moves.contains(here) && here.second > 0) {
            --here.second;  // the hero stands higher on a slope, and may drift in water
        }
        if (here == StageWalk::CellAt(place)) {
            GoTo(place.x);
            return {};
        }
        auto from = moves.find(here);
        if (from == moves.end() || !distances.contains(here)) {
            if (++pushes > kMaxPushes) {
                return fmt::format("no way on from column {}, row {}", here.first, here.second);
            }
            if (pushes > kMaxPushes / 2) {
                // Nobody pushes him: he was pressed into a wall or below a low block, and gets out at a side.
                GoTo(Feet().x + (pushes > kMaxPushes * 3 / 4 ? 1.0f : -1.0f), 0.5f);
            }
            for (int frame = 0; frame < kStaggerFrames; ++frame) {
                Step();
            }
            lookAround();
            continue;
        }
        if (distances.at(here) < nearest) {
            nearest = distances.at(here);
            since = passed;
        }
        if (hurries && DashesPast(distances, here)) {
            continue;
        }
        const auto far = [&](const auto& next) {
            if (Plate() && legs.IsStop(next.first) && !next.second.Rides && !next.second.Jumps) {
                return kNowhere;  // the hero is on that plate already
            }
            const auto found = distances.find(next.first);
            return found != distances.end() ? found->second : kNowhere;
        };
        // The hero dives as far as he can at once. All floors that he comes by are on the way, so the nearest
        // to the goal wins.
        const auto farByDive = [&](const auto& shore) {
            const int left = far(shore);
            return std::pair(StageWalk::LengthOfDive(here, shore.first) + left, left);
        };
        const auto nearestShore = [&](const auto& water) {
            return std::ranges::min_element(moves.at(water.first), {}, farByDive);
        };
        auto next = std::ranges::min_element(from->second, {}, [&](const auto& next) {
            return next.first.first < 0 ? farByDive(*nearestShore(next)).first : 1 + far(next);
        });
        if (const bool isDive = next->first.first < 0; isDive) {
            DiveTo(map, here, nearestShore(*next)->first);
            since = passed;  // however long it was, it is one move
        } else {
            if (!legs.MustHurry(here) && !next->second.Rides) {
                GoTo(MiddleOf(here));
            }
            const bool isHeld = IsAir(map, {MiddleOf(next->first), MiddleOf({next->first.second - 1, 0})});
            if (legs.IsStop(next->first) && !next->second.Rides && isHeld) {
                WaitForRide(next->first);
            }
            if (isOnJourney && !hurries) {
                LetLaserPass(MiddleOf(next->first), next->second.Jumps);
            }
            const StageWalk::Move& move = next->second;
            const bool isWalk = !move.Jumps && !move.Drops && !move.Swims && !move.Rides && !move.JumpsAgain;
            if (isWalk && IsLevel(map, here, next->first)) {
                GoTo(MiddleOf(next->first));
                WaitUntilHeStands();
            } else {
                Make(move, next->first);
            }
        }
        auto now = distances.find(Here());
        const bool isNearer = now != distances.end() && now->second < distances.at(here);
        if (!isNearer && ++failures[{here, next->first}] == kMaxAttempts) {
            from->second.erase(next);
            distances = StageWalk::Distances(moves, {place});
        }
    }
    const bool isThere = Here() == StageWalk::CellAt(place);  // the last move may have been a long dive
    return isThere ? "" : fmt::format("he is still at {:.1f}, {:.1f}", Feet().x, Feet().y);
}

}  // namespace

namespace {

// Some scripts lead the hero away as soon as he touches them, and he may die in the middle of a dive.
std::string LeadHero(Vec2 place, Patience patience) {
    const std::string scene = host::ActiveScene().Name();
    const int mostLives = lives + patience.Lives;
    while (true) {
        try {
            patience.Lives = mostLives - lives;
            return WalkAcross(place, patience);
        } catch (const host::DeadReference&) {
            LetGo();
            const bool isLed = host::ActiveScene().Name() != scene;
            if (isLed || !isAtRisk || IsAlive()) {
                return isLed ? "" : "somebody whom he needs is gone";
            }
            WaitForAnotherLife();
            if (host::ActiveScene().Name() != scene) {
                return "he died, and woke up at the save point of another stage";
            }
            if (lives >= mostLives) {
                return kTooOften;
            }
        }
    }
}

}  // namespace

std::string WalkHeroTo(std::string_view name, Patience patience) {
    const host::Object* goal = host::Find(name);
    return goal ? LeadHero(goal->Position().XY(), patience) : fmt::format("there is no '{}'", name);
}

std::string FightHeroTo(std::string_view name, Patience patience) {
    isAtRisk = true;
    std::string failure = WalkHeroTo(name, patience);
    isAtRisk = false;
    return failure;
}

std::string FightHeroTo(Vec2 place, Patience patience) {
    isAtRisk = true;
    std::string failure = LeadHero(place, patience);
    isAtRisk = false;
    return failure;
}

std::string HurryHeroTo(std::string_view name) {
    hurries = true;
    std::string failure = FightHeroTo(name);
    hurries = false;
    return failure;
}

void LiveOn() {
    if (!IsAlive()) {
        WaitForAnotherLife();
    }
}

void LiveThrough(const std::function<void()>& deed) {
    constexpr float kMaxTransferTime = 30;  // elsewhere, in seconds
    try {
        deed();
    } catch (const host::DeadReference&) {
    }
    LetGo();
    for (float spent = 0; spent < kMaxTransferTime && !HeroManager::Instance; spent += host::kFrameSeconds) {
        StepFrame();
    }
    LiveOn();
}

bool IsShut(std::string_view door) {
    const host::Object* leaf = host::Find(door);
    auto* animator = leaf ? leaf->Get<host::Animator>() : nullptr;
    return animator && animator->StateName() == "Shut";
}

namespace {

// The cells of the shut doors.
std::vector<StageWalk::Cell> ShutDoors(const content::StagePlan& plan, const content::StageMap& map) {
    std::vector<StageWalk::Cell> doors;
    for (const content::StagePlace& place : plan.Places) {
        if (place.Name.starts_with("LabDoor") && IsShut(place.Name)) {
            doors.push_back(StageWalk::CellAt(map.Mark(place.Mark)));
        }
    }
    return doors;
}

bool IsBetween(StageWalk::Cell door, StageWalk::Cell from, StageWalk::Cell to) {
    constexpr int kHeight = 4;  // cells
    const int above = std::abs(from.second - door.second);
    return above < kHeight && (from.first - door.first) * (to.first - door.first) <= 0;
}

}  // namespace

std::vector<int> WaysTo(const std::vector<Vec2>& places, Vec2 end) {
    std::vector<int> ways(places.size(), -1);
    const content::StagePlan* plan = PlanOfStage();
    if (!plan || !HeroManager::Instance) {
        return ways;
    }
    const content::StageMap map(plan->Map);
    const StageWalk::Moves& moves = MovesFrom(StageWalk::Of(*plan, map, JumpsInAir()), {Feet()});
    const auto toEnd = StageWalk::Distances(moves, {FloorAt(map, end)});
    const std::vector<StageWalk::Cell> doors = ShutDoors(*plan, map);
    std::map<StageWalk::Cell, int> far;
    using Reached = std::pair<int, StageWalk::Cell>;
    std::priority_queue<Reached, std::vector<Reached>, std::greater<>> open;
    open.emplace(0, StageWalk::CellAt(Feet()));
    while (!open.empty()) {
        const auto [way, cell] = open.top();
        open.pop();
        const auto found = moves.find(cell);
        if (!far.try_emplace(cell, way).second || found == moves.end()) {
            continue;
        }
        for (const auto& [next, move] : found->second) {
            if (next.first < 0) {
                for (const auto& [shore, stroke] : moves.at(next)) {
                    open.emplace(way + StageWalk::LengthOfDive(cell, shore), shore);
                }
            } else if (std::ranges::none_of(
                           doors, [&, to = next](auto door) { return IsBetween(door, cell, to); })) {
                open.emplace(way + 1, next);
            }
        }
    }
    for (size_t i = 0; i < places.size(); ++i) {
        const auto found = far.find(StageWalk::CellAt(FloorAt(map, places[i])));
        const bool isDeadEnd = toEnd.size() > 1 && found != far.end() && !toEnd.contains(found->first);
        ways[i] = found != far.end() && !isDeadEnd ? found->second : -1;
    }
    return ways;
}

}  // namespace player
