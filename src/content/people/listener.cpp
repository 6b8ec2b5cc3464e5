#include "content/people/listener.h"

#include <algorithm>
#include <cmath>
#include <iterator>
#include <utility>

#include "content/people/people.h"
#include "content/stages/stage_parts.h"
#include "framework/layers.h"
#include "host/base/smooth.h"
#include "host/drawing/sprite.h"
#include "host/physics/physics.h"
#include "host/scene/scene.h"
#include "monsters/monster.h"
#include "wildlife/brain.h"
#include "world/interactable.h"

namespace content {
namespace {

using host::Vec2;
using pellorin::Dialogues2;
using redev::quastel::HeroManager;
using People = std::vector<const Talker*>;

// Returns whether the thing belongs to an animal or a monster, for example as the area that it can see.
bool IsCreatures(const host::Object& thing) {
    return thing.GetAbove<redev::quastel::ISensor>() ||
           std::ranges::any_of(pellorin::Monster::monsters, [&](const auto& monster) {
               return monster && monster->Root && thing.IsBelow(*monster->Root);
           });
}

// Returns whether the hero can go to x without touching an exit, an item or another trigger on his way.
// Triggers that he already touches don't count.
bool TouchesNothingAt(float x, const HeroManager& hero) {
    const host::Area now = hero.TriggerArea->Bounds();
    const float way = x - hero.WorldPosition().x;
    std::vector<host::Collider*> touched, there;
    host::Overlap(*hero.TriggerArea, touched);
    host::OverlapArea({now.min + Vec2{std::min(way, 0.0f), 0}, now.max + Vec2{std::max(way, 0.0f), 0}},
                      there);
    return std::ranges::none_of(there, [&](const host::Collider* thing) {
        return thing->IsTrigger && std::ranges::find(touched, thing) == touched.end() &&
               !thing->Owner().GetAbove<HeroManager>() && !IsCreatures(thing->Owner());
    });
}

// Returns the hero's place for this talk. It is the child "Listens" of the thing to which he has just spoken.
// Returns null if there is no such child.
const host::Object* FindSeat() {
    const auto* thing = dynamic_cast<const host::Component*>(redev::quastel::Interactable::Opend.Get());
    return thing ? thing->Owner().Find("Listens") : nullptr;
}

bool IsInAir(const HeroManager& hero) {
    return !HeroManager::IsGrounded() && !hero.InWater();
}

// Returns the nearest place that has ground below both of the hero's feet. At an edge he would slide off
// during the talk.
Vec2 AwayFromEdge(Vec2 feet) {
    constexpr float kStep = 0.01f, kMaxDistance = 0.3f, kToeOffset = 0.1f, kCastDepth = 0.1f;
    const auto stands = [&](float x) {
        return host::CastRay({x, feet.y + kCastDepth}, {0, -1}, 2 * kCastDepth, redev::GroundFilter);
    };
    for (float way = 0; way < kMaxDistance; way += kStep) {
        for (float x : {feet.x + way, feet.x - way}) {
            if (stands(x - kToeOffset) && stands(x + kToeOffset)) {
                return {x, feet.y};
            }
        }
    }
    return feet;
}

// Returns the place of the hero's feet. If he is in the air, returns the place where they will land. If he is
// inside a plank at the moment, this place is below the plank, because he falls through it.
Vec2 FeetOf(const HeroManager& hero) {
    constexpr float kMaxDepth = 3;
    constexpr Vec2 kToeOffset{0, 0.05f};  // the ray starts above the feet, which may be a bit in the ground
    const Vec2 feet = hero.WorldPosition() - kHeroCenter;
    if (!IsInAir(hero)) {
        return hero.InWater() ? feet : AwayFromEdge(feet);
    }
    std::vector<host::RayHit> grounds;
    host::CastRay(feet + kToeOffset, {0, -1}, kMaxDepth, grounds, redev::GroundFilter);
    const auto ground = std::ranges::find_if(grounds, [](const auto& hit) { return hit.Distance > 0; });
    return ground != grounds.end() ? ground->Point : feet - Vec2{0, kMaxDepth};
}

// Returns the speakers whom a script has placed. They belong to no `Company`, and don't step aside for the
// hero. Returns an empty list if the script shows another figure in the hero's place, because then he needs
// no space.
std::vector<Talker> FindActors(const Dialogues2& talk, Vec2 near, const HeroManager& listener, Vec2 feet) {
    // half of the hero's width in units, with everything that he wears and holds
    constexpr float kHeroHalfWidth = 0.4f;
    const Vec2 hero = feet + kHeroCenter;
    if (!listener.Figure() || !listener.Figure()->IsActive()) {
        return {};
    }
    const std::vector<std::string> speakers = FiguresOf(talk.Key);
    std::vector<host::Sprite*> figures;
    host::CollectAll(figures);
    std::vector<Talker> actors;
    for (const host::Sprite* figure : figures) {
        const Vec2 home = figure->Owner().Position().XY();
        if (figure->IsVisible() && figure->Image && !figure->Owner().GetAbove<Company>() &&
            std::abs(home.x - hero.x) < near.x && std::abs(home.y - hero.y) < near.y &&
            std::ranges::find(speakers, figure->Image->Name()) != speakers.end()) {
            actors.push_back({figure->Owner(), figure->Image->Name(), false, home, kHeroHalfWidth, home.x});
        }
    }
    return actors;
}

// Returns the nearest place where the hero can talk. There he covers neither people who can't walk nor a
// thing that speaks, and all other people have enough space to step aside. If the hero has jumped or run over
// the edge of the speakers' floor, the place is on this floor. Otherwise he would fall out of view.
Vec2 FindPlace(const HeroManager& hero, Vec2 feet, const People& people, const Dialogues2& talk,
               const std::vector<Company*>& companies) {
    constexpr float kMinDistance = 0.35f, kMaxDistance = 1.2f, kStep = 0.04f, kMinFall = 0.7f;
    constexpr Vec2 kKneeOffset{0, 0.2f};
    const Vec2 now = hero.WorldPosition();
    const std::vector<std::string> speakers = FiguresOf(talk.Key);
    std::vector<Talker> those;  // copies: StepAside sorts the people, and then `people` points to others
    for (const Talker* one : people) {
        if (one->Looks.starts_with("npc/") || std::ranges::find(speakers, one->Looks) != speakers.end()) {
            those.push_back(*one);
        }
    }
    const auto nearest =
        std::ranges::min_element(those, {}, [=](const Talker& one) { return (one.Home - now).Length(); });
    const Vec2 ledge = nearest != those.end() ? nearest->Home : feet;
    const bool falls = IsInAir(hero) && feet.y < ledge.y - kMinFall &&
                       host::CastRay(ledge + kKneeOffset, {0, -1}, 2 * kKneeOffset.y, redev::GroundFilter);
    const Vec2 from = falls ? ledge : feet;
    const auto hides = [&](float x, float beside) {
        return std::ranges::any_of(those, [&](const Talker& one) {
            return !one.CanWalk && std::abs(one.Home.x - x) < beside * (one.HalfWidth + kMinDistance);
        });
    };
    const auto isRoom = [&](float x, float closest) {
        return std::ranges::all_of(
            companies, [&](Company* company) { return company->StepAside(x, hero.FacesRight(), closest); });
    };
    constexpr std::pair<float, float> kRooms[] = {{1.0f, 0.75f}, {0.34f, 0.75f}, {0.34f, kMinCrowdSpacing}};
    for (const auto& [beside, closest] : kRooms) {  // with each try the people stand closer together
        for (float way = 0; way < kMaxDistance; way += kStep) {
            for (float x : {feet.x + way, feet.x - way}) {
                if (!hides(x, beside) && (x == from.x || (CanGo(from, x) && TouchesNothingAt(x, hero))) &&
                    isRoom(x, closest)) {
                    return {x, from.y};
                }
            }
        }
    }
    // There isn't enough space for everybody. The hero stays where he is, and only people who find a free
    // place step aside.
    for (Company* company : companies) {
        company->StepAside(feet.x, hero.FacesRight(), kMinCrowdSpacing);
    }
    return {feet.x, from.y};
}

}  // namespace

void Listener::Begin(HeroManager& hero, const Dialogues2& talk) {
    // A hero who swims or jumps may still be above the people to whom he talks. So the area in which they are
    // searched is higher then.
    const Vec2 near{0.9f, HeroManager::IsGrounded() ? 0.6f : 1.3f};
    std::vector<Company*> companies;
    host::CollectAll(companies);
    const Vec2 now = hero.WorldPosition(), feet = FeetOf(hero), lands = feet + kHeroCenter;
    std::erase_if(companies, [&](const Company* one) {
        return !one->IsWithin(near, now) && !one->IsWithin(near, lands);
    });
    People people;
    for (const Company* company : companies) {
        std::ranges::transform(company->People, std::back_inserter(people),
                               [](const Talker& one) { return &one; });
    }
    const std::vector<Talker> actors = FindActors(talk, near, hero, feet);
    std::ranges::transform(actors, std::back_inserter(people), [](const Talker& one) { return &one; });
    const host::Object* seat = FindSeat();
    _place = seat             ? Vec2{seat->Position().x, feet.y}
             : people.empty() ? feet
                              : FindPlace(hero, feet, people, talk, companies);
    _isMovingHero = !people.empty() || _place.x != now.x;
    _isCaught = _place.y > feet.y;
    if (seat) {
        LookAt(hero, seat->Parent()->Position().x);
    }
}

void Listener::LookAt(HeroManager& hero, float x) const {
    // In units. If the speaker is less than this to the left or right of the hero, the hero doesn't turn.
    constexpr float kMinDistance = 0.1f;
    const float way = x - Feet(hero).x;
    if (std::abs(way) > kMinDistance) {
        hero.FaceManager->SetFaceRight(way > 0);
    }
}

void Listener::Update(HeroManager& hero, float step) {
    // Turns the hero's weapon upwards. Otherwise its end would be in front of somebody's face.
    constexpr float kUprightAngle = 30, kTurnPerFrame = 6;  // degrees
    if (host::Object* hand = hero.Figure() ? hero.Figure()->Find("Hand") : nullptr) {
        const float now = host::DeltaAngle(0, hand->LocalAngles().z);
        hand->SetLocalAngles({0, 0, host::MoveTowards(now, kUprightAngle, kTurnPerFrame)});
    }
    if (hero.InWater() || (_isMovingHero && _isCaught)) {
        // stops the hero: if he went on falling or sinking, the speakers would be out of view
        hero.SetVelocity({});
    }
    if (!_isMovingHero || hero.IsDead()) {
        return;
    }
    const Vec2 now = hero.WorldPosition();
    const float rise = _isCaught ? (_place + kHeroCenter).y - now.y : 0;
    const float x = host::MoveTowards(now.x, _place.x, step);
    hero.SetWorldPosition({x, now.y + std::clamp(rise, -step, step)});
    // This is false when the hero has arrived.
    _isMovingHero = x != _place.x || std::abs(rise) > step || (IsInAir(hero) && !_isCaught);
    pellorin::HeroAnimationGraph& graph = *hero.HeroAnimationGraph;
    if (!_isMovingHero) {
        graph.PlayMainLoop(graph.HeroAnimations.Idle);
        _walk = {};  // otherwise `End` would interrupt the hero if he already walks again
    } else if (x != _place.x && !_walk.IsPlaying()) {
        _walk = graph.PlayMainLoop(graph.HeroAnimations.Move);
    }
}

void Listener::End(const HeroManager* hero) {
    // this is true if the player has skipped the talk before the hero has arrived
    if (hero && _walk.IsPlaying()) {
        hero->HeroAnimationGraph->PlayMainLoop(hero->HeroAnimationGraph->HeroAnimations.Idle);
    }
    _walk = {};
}

Vec2 Listener::Feet(const HeroManager& hero) const {
    return _isMovingHero ? _place : FeetOf(hero);
}

}  // namespace content
