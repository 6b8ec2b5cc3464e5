#include "content/people/listener.h"

#include <algorithm>
#include <cmath>

#include "content/people/people.h"
#include "content/stages/stage_parts.h"
#include "dialogue/talking_ui_manager.h"
#include "host/base/smooth.h"
#include "host/physics/physics.h"

namespace content {
namespace {

using host::Vec2;
using redev::quastel::HeroManager;

constexpr host::QueryFilter kGround{.Layers = 1, .Triggers = false};

bool HasFloorAt(Vec2 place) {
    constexpr Vec2 kKnees{0, 0.2f};
    constexpr float kDeep = 0.3f;
    return static_cast<bool>(host::CastRay(place + kKnees, {0, -1}, kDeep, kGround));
}

// Whether he touches nothing there that he doesn't touch now: an exit, a page to pick up.
bool TouchesNothingAt(float x, const HeroManager& hero) {
    const host::Area now = hero.TriggerArea->Bounds();
    const float way = x - hero.WorldPosition().x;
    std::vector<host::Collider*> touched, there;
    host::Overlap(*hero.TriggerArea, touched);
    host::OverlapArea({now.min + Vec2{std::min(way, 0.0f), 0}, now.max + Vec2{std::max(way, 0.0f), 0}},
                      there);
    return std::ranges::none_of(there, [&](const host::Collider* thing) {
        return thing->IsTrigger && std::ranges::find(touched, thing) == touched.end() &&
               !thing->Owner().GetAbove<HeroManager>();
    });
}

// The nearest place where he hides nothing that speaks there and can't walk, still within its reach.
float FindPlace(const HeroManager& hero, const Company& company, const pellorin::Dialogues2& talk) {
    constexpr float kBeside = 0.35f, kFurthest = 1.2f, kHair = 0.01f;
    const Vec2 stands = hero.WorldPosition() - kHeroStands;
    const std::vector<std::string> speakers = FiguresOf(talk.Key);
    const auto isHiddenFrom = [&](float x) {
        return std::ranges::any_of(company, [&](const Talker& one) {
            return !one.CanWalk && std::ranges::find(speakers, one.Looks) != speakers.end() &&
                   std::abs(one.Home.x - x) < one.Half + kBeside - kHair;
        });
    };
    if (!isHiddenFrom(stands.x)) {
        return stands.x;
    }
    float best = stands.x, least = kFurthest;
    for (const Talker& one : company) {
        for (float side : {-1.0f, 1.0f}) {
            const float x = one.Home.x + side * (one.Half + kBeside), way = std::abs(x - stands.x);
            if (way < least && !isHiddenFrom(x) && CanGo(stands, x) && TouchesNothingAt(x, hero)) {
                best = x;
                least = way;
            }
        }
    }
    return best;
}

// Who falls past the end of their ledge, since he had jumped or run as it began, would leave the picture.
std::optional<Vec2> FindLedge(const HeroManager& hero, const Company& company) {
    constexpr float kFalls = -0.5f;                                 // units a second
    constexpr float kBelow = 0.7f, kStep = 0.1f, kFurthest = 1.2f;  // units
    const Vec2 feet = hero.WorldPosition() - kHeroStands;
    const Vec2 nearest =
        std::ranges::min(company, {}, [=](const Talker& one) { return (one.Home - feet).Length(); }).Home;
    const float fall = feet.y - nearest.y + kBelow;
    if (hero.Velocity().y > kFalls || hero.InWater() || !HasFloorAt(nearest) ||
        (fall > 0 && host::CastRay(feet, {0, -1}, fall, kGround))) {
        return {};
    }
    const float side = nearest.x < feet.x ? -1.0f : 1.0f;
    for (float way = 0; way < kFurthest; way += kStep) {
        const Vec2 stands{feet.x + side * way, nearest.y};
        if (HasFloorAt(stands)) {
            return stands + Vec2{side * kStep, 0};
        }
    }
    return {};
}

}  // namespace

bool CanGo(Vec2 from, float x) {
    constexpr float kKnees = 0.2f, kHalf = 0.2f, kDeep = 0.35f;
    const Vec2 knees = from + Vec2{0, kKnees}, down{0, -1};
    const float way = x - from.x, side = way < 0 ? -1.0f : 1.0f;
    const Vec2 outside{x + side * kHalf, knees.y};
    return !host::CastRay(knees, {side, 0}, std::abs(way) + kHalf, kGround) &&
           (host::CastRay(outside, down, kDeep, kGround) || !host::CastRay(knees, down, kDeep, kGround));
}

void Listener::Begin(const HeroManager& hero, const Company& company, const pellorin::Dialogues2& talk) {
    _place = FindPlace(hero, company, talk);
    _ledge = {};
    _goes = true;
}

void Listener::Update(HeroManager& hero, const Company& company, float step) {
    if (!_ledge && (_ledge = FindLedge(hero, company))) {
        _place = _ledge->x;
        _goes = true;
    }
    if (hero.InWater()) {
        hero.SetVelocity({});  // if he sank, they would leave the picture
    }
    // The window lets him stand as it opens. Then he goes there, if only to turn to the nearest.
    if (_goes && !hero.IsDead() && (_ledge || redev::quastel::TalkingUIManager::Showing())) {
        Go(hero, company, step);
    }
}

void Listener::End(const HeroManager* hero) {
    if (hero && _walk.IsPlaying()) {  // the talk was skipped before he got there
        hero->HeroAnimationGraph->PlayMainLoop(hero->HeroAnimationGraph->HeroAnimations.Idle);
    }
    _walk = {};
}

void Listener::Turn(HeroManager& hero, const Company& company) const {
    const float nearest =
        std::ranges::min(company, {}, [this](const Talker& one) { return std::abs(one.Goal - _place); }).Goal;
    hero.FaceManager->SetFaceRight(nearest > _place);
}

void Listener::Go(HeroManager& hero, const Company& company, float step) {
    pellorin::HeroAnimationGraph& graph = *hero.HeroAnimationGraph;
    const Vec2 now = hero.WorldPosition();
    const float x = host::MoveTowards(now.x, _place, step);
    const float rise = _ledge ? (*_ledge + kHeroStands).y - now.y : 0;
    hero.SetWorldPosition({x, now.y + std::clamp(rise, -step, step)});
    if (_ledge) {
        hero.SetVelocity({});
    }
    _goes = x != _place || std::abs(rise) > step;
    Turn(hero, company);
    if (!_goes) {
        graph.PlayMainLoop(graph.HeroAnimations.Idle);
        _walk = {};  // from then on it would read as playing whenever the player walks
    } else if (!_walk.IsPlaying()) {
        _walk = graph.PlayMainLoop(graph.HeroAnimations.Move);
    }
}

}  // namespace content
