#include "dangers.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <map>
#include <set>
#include <string>
#include <utility>

#include "bullets/bullet_motion.h"
#include "bullets/bullet_pool.h"
#include "bullets/rigid_bullets.h"
#include "combat/trigger_attack.h"
#include "hands.h"
#include "hero/hero_manager.h"
#include "host/physics/collider.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"
#include "monsters/monster.h"
#include "monsters/monster_data2.h"
#include "world/hazards.h"

namespace player {

const host::Clip* ClipOf(const pellorin::Monster& monster) {
    return monster.Graph ? monster.Graph->Playable().Current(0).Played() : nullptr;
}

namespace {

using host::Area;
using host::Vec2;
using pellorin::BulletHellManager;
using pellorin::Monster;
using redev::quastel::HeroManager;
using redev::quastel::TriggerAttack_2;

constexpr float kSightDistance = 4;     // units; half of that for a beginner
constexpr float kMinStayingLength = 3;  // units; larger hit boxes stay: floods, beams, aimed shots
constexpr float kReactionTime = 0.3f;   // seconds to understand that a monster will strike
constexpr int kOverlookInterval = 4;    // the player misses every fourth of these warnings
constexpr int kSightingsToLearn = 3;    // for a beginner

// A hit box, relative to the attacker when he looks to the right.
struct Blow {
    float Time;  // of the clip
    Area Box;
    bool Carried = false;  // relative to the attacker's present place, not to `Act::Place`
};
struct Known {
    std::vector<Blow> Blows;
    int Seen = 0;  // times that the clip has struck
};
std::map<std::string, Known> memory;  // by the monster's key and the clip's name

std::string NameOf(const Monster& monster, const host::Clip& clip) {
    return monster.MonsterData.Key() + "/" + clip.Name();
}

// A monster's present clip. Blows are stored relative to `Place`: where the monster was when the clip began,
// because some clips carry it along, or where it has teleported to since.
struct Act {
    const host::Clip* Clip = nullptr;
    double Time = 0;
    Vec2 Place;
    double Seen = 0;  // when the player looked last, where the monster was then, and how fast
    Vec2 Last;
    float Speed = 0;
    bool IsOverlooked = false, HasStruck = false;
};
Act& ActOf(const Monster& monster, const host::Clip& clip) {
    static std::map<host::Ref<const Monster>, Act> acts;
    static int begun = 0;
    Act& act = acts[monster];
    const double time = monster.Graph->Playable().Current(0).Time();
    if (act.Clip != &clip || time < act.Time) {
        act.Place = monster.WorldPosition();
        act.IsOverlooked = memory.contains(NameOf(monster, clip)) && ++begun % kOverlookInterval == 0;
        act.HasStruck = false;
    }
    const Vec2 place = monster.WorldPosition();
    const float speed = monster.Velocity().Length();
    const double now = host::Time().Now;
    constexpr float kMinTeleportDistance = 0.3f;  // units
    if (Distance(place, act.Last) >
        std::max(speed, act.Speed) * static_cast<float>(now - act.Seen) + kMinTeleportDistance) {
        act.Place = place;
    }
    act.Seen = now;
    act.Last = place;
    act.Speed = speed;
    act.Clip = &clip;
    act.Time = time;
    return act;
}

// The player notices a moment late that a monster is about to strike, or misses it. A beginner doesn't know
// blows that he has hardly seen. Other players have practised fights with bosses, and miss nothing.
bool IsNoticed(const Known& known, const Act& act, float speed) {
    const bool isPractised = !IsNewcomer() && Monster::FightingBoss();
    return isPractised || (!act.IsOverlooked && act.Time > kReactionTime * speed &&
                           (!IsNewcomer() || known.Seen >= kSightingsToLearn));
}

Area Around(Vec2 place, Vec2 half) {
    return {place - half, place + half};
}

// Adds a copy of the danger at the collider's place. A long slanting box becomes a row of small ones.
void Cover(const host::Collider& collider, Danger danger, std::vector<Danger>& dangers) {
    const auto* box = dynamic_cast<const host::BoxCollider*>(&collider);
    if (!box || box->Size.x < 2 * box->Size.y) {
        const Area area = collider.Bounds();
        danger.Box = {area.min - kHalfBodySize, area.max + kHalfBodySize};
        dangers.push_back(danger);
        return;
    }
    const Vec2 end{box->Size.x / 2, 0};
    const Vec2 from = box->Owner().ToWorld(box->Offset - end).XY(),
               to = box->Owner().ToWorld(box->Offset + end).XY();
    const float thick = box->Size.y / 2;
    const int pieces = std::max(1, static_cast<int>((to - from).Length() / std::max(box->Size.y, 0.2f)));
    for (int i = 0; i <= pieces; ++i) {
        const Vec2 at = from + (to - from) * (static_cast<float>(i) / static_cast<float>(pieces));
        danger.Box = Around(at, kHalfBodySize + Vec2{thick, thick});
        dangers.push_back(danger);
    }
}

// Adds the lane of a ghost that runs across the stage and drops bullets.
void SeeGhosts(std::vector<Danger>& dangers) {
    constexpr float kSpeed = 4, kTrailLength = 3, kThickness = 0.1f;
    const host::Object* ghost = host::Find("WanCaiBullet(Clone)");
    if (ghost && ghost->IsActive()) {
        const float way = ghost->LocalScale().x < 0 ? 1.0f : -1.0f;
        const Vec2 middle = ghost->Position().XY() - Vec2{way * kTrailLength / 2, 0};
        dangers.push_back({Around(middle, kHalfBodySize + Vec2{kTrailLength / 2, kThickness}),
                           0,
                           kForesightTime,
                           {way * kSpeed, 0}});
    }
}

// Adds the places at which guns aim visibly: the hero should have left them when the guns fire.
void SeeAims(std::vector<Danger>& dangers) {
    constexpr Vec2 kStrayMargin{0.15f, 0.15f};
    const Monster* boss = Monster::FightingBoss();
    const host::Object* aim = boss ? boss->FindPart("BoneRoot/BoneBodyRoot/BoneGunTarget") : nullptr;
    if (aim && aim->IsActive()) {
        dangers.push_back({Around(aim->Position().XY(), kHalfBodySize + kStrayMargin), 0.2f});
    }
}

// Whether the beam will burn where its line is now. While a gun still aims, the line follows the hero; then
// it gets thick and flickers.
bool IsLocked(const host::Object& line) {
    constexpr float kThickness = 2;          // the line's scale once it is thick
    constexpr double kFlickerTime = 0.15;    // seconds
    static std::map<uint64_t, double> seen;  // by sequence
    const double now = host::Time().Now;
    if (line.IsActive() && (Monster::FightingBoss() || line.LocalScale().y > kThickness)) {
        seen[line.Sequence()] = now;
    }
    const auto last = seen.find(line.Sequence());
    return last != seen.end() && now >= last->second && now < last->second + kFlickerTime;
}

// Measures how long something has been in sight. Begins anew if `Seconds` isn't called for a moment.
class Shown {
public:
    double Seconds() {
        constexpr double kMaxPause = 0.3;
        const double now = host::Time().Now;
        if (now > std::exchange(_last, now) + kMaxPause || now < _since) {
            _since = now;
        }
        return now - _since;
    }

private:
    double _since = 0, _last = 0;
};

// Whether the player has seen the mark on the ground that a trap shows for a while before it shoots up.
bool IsMarked(const TriggerAttack_2& attack) {
    const double sees = IsNewcomer() ? 0.4 : 0.2;  // seconds
    static std::map<uint64_t, Shown> marks;        // by sequence
    const host::Object* mark = attack.Owner().Find("Mark");
    return mark && mark->IsActive() && marks[mark->Sequence()].Seconds() > sees;
}

// Adds the attacks that a mark or a line announces, also those far away.
void SeeMarks(std::vector<Danger>& dangers) {
    constexpr float kBurnDelay = 0.2f;  // seconds, at least
    static std::vector<TriggerAttack_2*> attacks;
    attacks.clear();
    host::CollectAll(attacks, true);
    for (const TriggerAttack_2* attack : attacks) {
        const host::Object& place = attack->Owner();
        if (const host::Object* line = place.Parent() ? place.Parent()->Find("Line") : nullptr;
            line && attack->Collider && !place.IsActive() && IsLocked(*line)) {
            Cover(*attack->Collider, {.From = kBurnDelay}, dangers);
            continue;
        }
        if (const auto* box = place.Get<host::BoxCollider>(); box && attack->ToHero && IsMarked(*attack)) {
            dangers.push_back(
                {Around(place.Position().XY() + box->Offset, box->Size * 0.5f + kHalfBodySize), kBurnDelay});
            continue;
        }
        if (attack->IsActive() || !attack->ToHero || !place.Parent() || !place.Parent()->IsActive() ||
            place.IsActive()) {
            continue;
        }
        const bool isOfMonster = std::ranges::any_of(Monster::monsters, [&](const auto& monster) {
            return monster && monster->IsValid() && place.IsBelow(*monster->Root);
        });
        if (const auto* box = place.Get<host::BoxCollider>(); box && !isOfMonster) {
            dangers.push_back(
                {Around(place.Position().XY() + box->Offset, box->Size * 0.5f + kHalfBodySize)});
        }
    }
}

const Monster* WhoseIs(const TriggerAttack_2& attack) {
    const auto found = std::ranges::find_if(Monster::monsters, [&](const host::Ref<Monster>& monster) {
        return monster && !monster->IsDead() && monster->IsValid() && attack.Owner().IsBelow(*monster->Root);
    });
    return found == Monster::monsters.end() ? nullptr : found->Get();
}

// Whether the attack is a spike, which hurts all the time. A blow only hurts for a moment.
bool IsSpike(const Monster& monster, const TriggerAttack_2& attack) {
    constexpr double kMaxBlowTime = 1;          // seconds
    static std::map<std::string, Shown> parts;  // by kind
    static std::set<std::string> spikes;
    const std::string part = fmt::format("{}/{}", monster.MonsterData.Key(), attack.Owner().Name());
    if (spikes.contains(part)) {
        return true;
    }
    return parts[part].Seconds() > kMaxBlowTime && spikes.insert(part).second;
}

std::vector<Blow>& Recall(const Monster& monster, const host::Clip& clip) {
    Known& known = memory[NameOf(monster, clip)];
    known.Seen += !std::exchange(ActOf(monster, clip).HasStruck, true);
    return known.Blows;
}

void Remember(const Monster& monster, const Area& box) {
    constexpr float kSameBlowTolerance = 0.04f;
    const host::Clip* clip = ClipOf(monster);
    if (!clip) {
        return;
    }
    const auto time = static_cast<float>(monster.Graph->Playable().Current(0).Time());
    std::vector<Blow>& known = Recall(monster, *clip);
    if (std::ranges::none_of(
            known, [&](const Blow& blow) { return std::abs(blow.Time - time) < kSameBlowTolerance; })) {
        const Vec2 began = ActOf(monster, *clip).Place;
        Area seen{box.min - began, box.max - began};
        if (!monster.FaceToRight()) {
            seen = {{-seen.max.x, seen.min.y}, {-seen.min.x, seen.max.y}};
        }
        known.push_back({time, seen});
    }
}

// Adds all hit boxes that are on now, and remembers those of monsters for the next time.
void SeeBlows(std::vector<Danger>& dangers) {
    constexpr float kStrikeTime = 0.2f;  // seconds
    static std::vector<TriggerAttack_2*> attacks;
    attacks.clear();
    host::CollectAll(attacks);
    for (const TriggerAttack_2* attack : attacks) {
        if (!attack->IsActive() || !attack->ToHero || !attack->Collider || !attack->Collider->IsActive()) {
            continue;
        }
        const Area box = attack->Collider->Bounds();
        const Monster* monster = WhoseIs(*attack);
        if (monster && IsSpike(*monster, *attack)) {
            Cover(*attack->Collider, {.Velocity = monster->Velocity()}, dangers);
            continue;
        }
        const bool stays = std::max(box.Size().x, box.Size().y) > kMinStayingLength;
        Cover(*attack->Collider, {.Until = stays ? kForesightTime : kStrikeTime}, dangers);
        if (monster) {
            Remember(*monster, box);
        }
    }
}

// The line along which a laser burns or is about to: it shows the line first.
struct Beam {
    Vec2 From, To;
};
std::vector<Beam> SeeLasers() {
    constexpr float kBeamLength = 4;
    static std::vector<redev::quastel::Laser*> lasers;
    lasers.clear();
    host::CollectAll(lasers);
    std::vector<Beam> beams;
    for (const redev::quastel::Laser* laser : lasers) {
        const auto& parts = *laser->LaserController;
        if (parts.Body->IsActive()) {
            const Vec2 head = parts.Head->Position().XY(), way = parts.End->Position().XY() - head;
            beams.push_back({head, head + way.Normalized() * kBeamLength});
        }
    }
    return beams;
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
        const Act& act = ActOf(*monster, *clip);
        const auto player = monster->Graph->Playable().Current(0);
        const auto found = memory.find(NameOf(*monster, *clip));
        if (found == memory.end() || player.Speed() <= 0 || !IsNoticed(found->second, act, player.Speed())) {
            continue;
        }
        for (const Blow& blow : found->second.Blows) {
            const float in = (blow.Time - static_cast<float>(player.Time())) / player.Speed();
            if (in < -0.05f || in > kForesightTime) {
                continue;
            }
            Area box = blow.Box;
            if (!monster->FaceToRight()) {
                box = {{-box.max.x, box.min.y}, {-box.min.x, box.max.y}};
            }
            const Vec2 from = blow.Carried ? monster->WorldPosition() : act.Place;
            dangers.push_back({{box.min + from - kHalfBodySize, box.max + from + kHalfBodySize},
                               std::max(0.0f, in - 0.05f),
                               in + 0.1f});
        }
    }
}

// The distance at which a bullet hurts the hero. Some bullets explode.
float ReachOf(const BulletHellManager& pool) {
    constexpr float kMargin = 0.03f, kBurstMargin = 0.3f;
    const auto* burst = dynamic_cast<const pellorin::Fx*>(pool.FxBulletEnd.get());
    return pool.Radius + (burst && burst->AttackData ? kBurstMargin : kMargin);
}

void SeeBullets(std::vector<Danger>& dangers) {
    const float sees = IsNewcomer() ? kSightDistance / 2 : kSightDistance;
    const Vec2 hero = HeroManager::Instance->WorldPosition();
    for (const auto& pool : pellorin::BulletHellFaction::Monster.Managers()) {
        const auto* falls = dynamic_cast<const pellorin::GravityBulletHellManager*>(pool.get());
        const Vec2 fall{0, falls ? falls->Gravity * falls->GravityScaler : 0};
        for (int i = 0; pool && i < pool->Count(); ++i) {
            const size_t row = static_cast<size_t>(i);
            const Vec2 at = pool->Position[row];
            if (pool->IsActive(i) && pool->BulletData[row].Time >= kNoticingTime &&
                (at - hero).LengthSquared() < sees * sees) {
                const float radius = ReachOf(*pool);
                dangers.push_back({Around(at, kHalfBodySize + Vec2{radius, radius}), 0, kForesightTime,
                                   pool->Velocity[row], pool->Acceleration[row] + fall});
            }
        }
    }
}

// Thrown things fall, and each has a physics body of its own. They can't be seen in their first moment, so
// the player remembers where each monster throws them.
void SeeThrown(std::vector<Danger>& dangers) {
    constexpr Vec2 kGravity{0, -9.81f};
    const Vec2 hero = HeroManager::Instance->WorldPosition();
    static std::vector<pellorin::BulletRigidBody*> thrown;
    thrown.clear();
    host::CollectAll(thrown);
    for (const pellorin::BulletRigidBody* each : thrown) {
        const redev::quastel::Offensive* attack = each->Offensive.Get();
        if (!each->Alive || !attack || attack->IsFromHero || !attack->Collider) {
            continue;
        }
        const Vec2 at = each->Owner().Position().XY(), half = attack->Collider->Bounds().Size() * 0.5f;
        if (each->Age < kNoticingTime && attack->Monster) {
            Remember(*attack->Monster, Around(at, half));
        } else if ((at - hero).LengthSquared() < kSightDistance * kSightDistance) {
            dangers.push_back({Around(at, kHalfBodySize + half), 0, kForesightTime,
                               each->Rigidbody->Velocity(), kGravity * each->Rigidbody->GravityScale});
        }
    }
}

void AvoidLasers(std::vector<Danger>& dangers) {
    constexpr float kApart = 0.2f;
    for (const Beam& beam : SeeLasers()) {
        for (float along = 0; along <= 1; along += kApart / Distance(beam.From, beam.To)) {
            dangers.push_back({Around(beam.From + (beam.To - beam.From) * along, kHalfBodySize), 0.2f});
        }
    }
}

}  // namespace

bool IsInLaser(Vec2 place) {
    constexpr float kNear = 0.25f;  // units
    return std::ranges::any_of(SeeLasers(), [&](const Beam& beam) {
        const Vec2 way = beam.To - beam.From;
        const float along = std::clamp(Dot(place - beam.From, way) / way.LengthSquared(), 0.0f, 1.0f);
        return Distance(place, beam.From + way * along) < kNear;
    });
}

void RememberMuzzles(const Monster& boss) {
    constexpr float kNear = 1.5f, kApart = 0.1f;  // units from the boss; seconds of the clip
    constexpr float kMaxAge = 0.1f;               // seconds
    const host::Clip* clip = ClipOf(boss);
    if (!clip) {
        return;
    }
    const auto now = static_cast<float>(boss.Graph->Playable().Current(0).Time());
    for (const auto& pool : pellorin::BulletHellFaction::Monster.Managers()) {
        for (int i = 0; pool && i < pool->Count(); ++i) {
            const size_t row = static_cast<size_t>(i);
            const float age = pool->BulletData[row].Time;
            Vec2 from = pool->Position[row] - boss.WorldPosition();
            if (!pool->IsActive(i) || age > kMaxAge || from.Length() > kNear) {
                continue;
            }
            std::vector<Blow>& known = Recall(boss, *clip);
            Vec2 to = from + pool->Velocity[row] * kNoticingTime;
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

std::vector<Danger> SeeDangers() {
    std::vector<Danger> dangers;
    SeeBlows(dangers);
    SeeMarks(dangers);
    SeeGhosts(dangers);
    SeeAims(dangers);
    AvoidLasers(dangers);
    ExpectBlows(dangers);
    SeeBullets(dangers);
    SeeThrown(dangers);
    return dangers;
}

}  // namespace player
