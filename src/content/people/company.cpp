#include "content/people/company.h"

#include <algorithm>
#include <cmath>
#include <iterator>
#include <string_view>
#include <utility>

#include "content/people/people.h"
#include "content/stages/stage_parts.h"
#include "content/stages/stage_things.h"
#include "dialogue/talking_bubble.h"
#include "framework/layers.h"
#include "hero/hero_manager.h"
#include "host/animation/animator.h"
#include "host/animation/clip.h"
#include "host/base/smooth.h"
#include "host/drawing/sprite.h"
#include "host/physics/collider.h"
#include "host/physics/physics.h"
#include "host/scene/scene.h"

namespace content {
namespace {

using host::Vec2;
using redev::quastel::HeroManager;

constexpr std::string_view kRooted[] = {
    "npc/cactus",        "npc/computer", "npc/flower", "npc/flower_big", "npc/hero_in_bed",
    "npc/on_television", "npc/peas",     "npc/rob",    "npc/sleepers",
};

constexpr std::string_view kPeople = "npc/";

bool CanWalk(std::string_view name) {
    return name.starts_with(kPeople) && name.find('/', kPeople.size()) == std::string_view::npos &&
           std::ranges::find(kRooted, name) == std::end(kRooted);
}

// Returns how far the figure will still move to the right until the end of the current clip. Negative: to the
// left. Returns INFINITY if the clip ends with the figure hidden.
float WayInFilm(const host::Object& figure) {
    using Target = host::ClipTrack::Target;
    auto* film = figure.GetAbove<host::Animator>();
    const host::Clip* clip = film ? film->StateClip() : nullptr;
    if (!clip) {
        return 0;
    }
    float way = 0;
    for (const host::ClipTrack& track : clip->Tracks()) {
        const bool moves = track.What == Target::Position, switches = track.What == Target::Active;
        if ((moves || switches) && film->Owner().Find(track.Path) == &figure) {
            const float end = track.At(clip->TimeInClip(clip->Length())).Numbers[0];
            way = moves ? way + end - figure.LocalPosition().x : end == 0 ? INFINITY : way;
        }
    }
    return way;
}

// Returns the area that contains the place, or null. Each area counts as if it were wider by `beside` on each
// side.
const host::Area* AreaAt(const std::vector<host::Area>& areas, Vec2 place, float beside) {
    const float middle = place.y + kHeroCenter.y;
    const auto found = std::ranges::find_if(areas, [=](const host::Area& area) {
        return area.min.x - beside < place.x && place.x < area.max.x + beside && area.min.y < middle &&
               middle < area.max.y;
    });
    return found != areas.end() ? &*found : nullptr;
}

}  // namespace

std::string_view Company::Sign() const {
    return Said.empty() ? "" : HasPlayerHeardAll() ? "ui/hint/talk_heard" : "ui/hint/talk";
}

bool Company::HasPlayerHeardAll() const {
    return !Said.empty() && std::ranges::all_of(Said, &pellorin::Dialogues2::IsTalked);
}

float Company::Aside() const {
    float way = 0;
    for (const Talker& one : People) {
        way += one.IsAway ? one.Figure->Position().x - one.Home.x : 0;
    }
    return People.empty() ? 0 : way / static_cast<float>(People.size());
}

void Company::Start() {
    for (host::Object* child : Owner().Children()) {
        if (const auto* figure = child->Get<host::Sprite>(); figure && figure->Image) {
            const std::string& looks = figure->Image->Name();
            const Vec2 home = child->Position().XY();
            People.push_back({*child, looks, CanWalk(looks), home, figure->Bounds().Size().x / 2, home.x});
        }
    }
    std::vector<Workplace*> stations;
    host::CollectAll(stations);
    std::ranges::transform(stations, std::back_inserter(_stations), [](const Workplace* station) {
        return station->Owner().Get<host::Collider>()->Bounds();
    });
    for (const host::Object* loner : Owner().InScene().Roots()) {
        const auto* figure = loner->Get<host::Sprite>();
        if (figure && figure->Image && figure->Image->Name().starts_with(kPeople) && loner->ActiveSelf()) {
            _loners.push_back(figure->Bounds());  // people who step aside must keep away from this figure
        }
    }
    if ((_reach = Owner().Get<host::BoxCollider>())) {
        _left = _reach->Offset.x - _reach->Size.x / 2;
        _right = _reach->Offset.x + _reach->Size.x / 2;
    }
    SetEnabled(!People.empty());
}

void Company::LateUpdate(float dt) {
    constexpr float kSpeed = 4;  // units per second
    // In units. People only go back to their places when the hero is at least this far away. Otherwise they
    // would walk into him, or below him while he jumps.
    constexpr Vec2 kGoneDistance{1.8f, 3};
    const HeroManager* hero = HeroManager::Instance.Get();
    if (!hero || !IsWithin(kGoneDistance, hero->WorldPosition())) {
        std::ranges::for_each(People, [](Talker& one) { one.Goal = one.Home.x; });
    } else if (HidesSpeaker(*hero, dt)) {
        StepAside(hero->WorldPosition().x, hero->FacesRight(), kMinCrowdSpacing);
        // counts from 0 again: if there was no space for the people, they will try again a moment later
        _hidden = 0;
    }
    std::ranges::for_each(People, [=, this](Talker& one) { Walk(one, kSpeed * dt); });
    WidenTalkArea();
}

bool Company::IsWithin(Vec2 reach, Vec2 hero) const {
    return std::ranges::any_of(People, [=](const Talker& one) {
        const float away = std::min(std::abs(hero.x - one.Home.x), std::abs(hero.x - one.Goal));
        return away < reach.x && std::abs(hero.y - one.Home.y) < reach.y;
    });
}

// Returns whether the hero has been standing for a moment in front of the person whose speech bubble is
// shown. A hero who only walks past doesn't count.
bool Company::HidesSpeaker(const HeroManager& hero, float dt) {
    constexpr Vec2 kHidingRange{0.5f, 0.6f};
    constexpr float kMaxStillSpeed = 0.1f, kStayTime = 0.25f;  // units per second, and seconds
    const auto* bubble = redev::quastel::TalkingBubbleManager::Instance();
    const host::Object* speaker = bubble && !bubble->IsEnd() ? bubble->Speaker() : nullptr;
    const bool hides = speaker && (speaker == &Owner() || speaker->Parent() == &Owner()) &&
                       hero.Velocity().Length() < kMaxStillSpeed &&
                       IsWithin(kHidingRange, hero.WorldPosition());
    _hidden = hides ? _hidden + dt : 0;
    return _hidden > kStayTime;
}

// If there is little space, the people first stand closer together. If there still isn't enough space, some
// also go to the hero's other side.
bool Company::StepAside(float hero, bool facesRight, float closest) {
    for (bool pass : {false, true}) {
        for (float share : {1.0f, 0.75f, kMinCrowdSpacing}) {
            if (share >= closest &&
                FindPlaces(hero, facesRight, share * DistanceBetweenTalkers(People.size()), pass)) {
                return true;
            }
        }
    }
    return false;
}

// Finds a place for each person. Those who are nearest to the hero choose first. Nobody goes farther than to
// the hero's other side. Returns false if somebody finds no free place within this distance.
bool Company::FindPlaces(float hero, bool facesRight, float between, bool pass) {
    // space in units for the hero and for everything that he wears and holds
    constexpr float kSpaceForHero = 0.75f;
    const float before = facesRight ? 1.0f : -1.0f;
    std::ranges::sort(People, {}, [=](const Talker& one) { return std::abs(one.Home.x - hero); });
    float nearest[] = {hero - kSpaceForHero,
                       hero + kSpaceForHero};  // x of the next free place on the hero's left and on his right
    bool isRoom = true;
    for (Talker& one : People) {
        if (!one.CanWalk) {
            continue;
        }
        one.Goal = one.Home.x;
        constexpr float kInTheMiddle = 0.1f;
        const float away = one.Home.x - hero;
        const float own = std::abs(away) < kInTheMiddle ? before : away < 0 ? -1.0f : 1.0f;
        const auto goTo = [&](float side) {
            float& next = nearest[side > 0];
            const float wish = side > 0 ? std::max(one.Home.x, next) : std::min(one.Home.x, next);
            const float x = Free(one, wish, side);
            if (std::abs(x - one.Home.x) > 2 * kSpaceForHero || !CanGo(one.Home, x)) {
                return false;
            }
            one.Goal = x;
            one.IsAway = true;
            next = x + side * between;
            return true;
        };
        isRoom &= goTo(own) || (pass && goTo(-own));
    }
    return isRoom;
}

// Returns x if this place is free. Otherwise returns the next free place in the direction `side`. Places near
// signs and people who can't walk are taken, and so are places at the hero's stove or anvil, and at people
// who don't belong to the group. A person's own place is always free, even in a crowd.
float Company::Free(const Talker& one, float x, float side) const {
    constexpr float kMinDistance = 0.9f * kTalkerDistance, kHalfWidth = 0.1f;
    if (x == one.Home.x) {
        return x;
    }
    const auto thing = std::ranges::find_if(People, [=](const Talker& each) {
        return !each.CanWalk && std::abs(each.Home.x - x) < kMinDistance;
    });
    if (thing != People.end()) {
        return Free(one, thing->Home.x + side * kTalkerDistance, side);
    }
    for (const auto* areas : {&_stations, &_loners}) {
        if (const host::Area* taken = AreaAt(*areas, {x, one.Home.y}, kHalfWidth)) {
            return Free(one, side > 0 ? taken->max.x + kHalfWidth : taken->min.x - kHalfWidth, side);
        }
    }
    return x;
}

void Company::Walk(Talker& one, float step) {
    const host::Vec3 now = one.Figure->Position();
    if (!one.IsAway || now.x == one.Goal) {
        return;
    }
    const float x = host::MoveTowards(now.x, one.Goal, step);
    one.Figure->SetPosition({x, now.y, now.z});
    one.IsAway = x != one.Home.x;
}

// Widens the area in which the hero can talk to the group, so that it contains people who have stepped aside.
// Ignores people beside a stove or an anvil, because there the player wants to cook or forge.
void Company::WidenTalkArea() {
    constexpr float kPersonHalfWidth = 0.45f, kStationHalfWidth = 0.9f;  // units
    if (!_reach) {
        return;
    }
    float left = _left, right = _right;
    for (const Talker& one : People) {
        const float x = one.Figure->Position().x;
        if (one.IsAway && !AreaAt(_stations, {x, one.Home.y}, kStationHalfWidth)) {
            left = std::min(left, x - Owner().Position().x - kPersonHalfWidth);
            right = std::max(right, x - Owner().Position().x + kPersonHalfWidth);
        }
    }
    _reach->Size.x = right - left;
    _reach->Offset.x = (left + right) / 2;
}

Vec2 WayOf(const host::Object& figure) {
    const auto* company = figure.Parent() ? figure.Parent()->Get<Company>() : nullptr;
    if (company) {
        const auto one = std::ranges::find_if(
            company->People, [&](const Talker& each) { return each.Figure.Get() == &figure; });
        if (one != company->People.end()) {
            return Vec2{one->Goal, one->Home.y} - figure.Position().XY();
        }
    }
    return {WayInFilm(figure), 0};
}

bool CanGo(Vec2 from, float x) {
    constexpr float kKneeHeight = 0.2f, kHalfWidth = 0.2f, kCastDepth = 0.35f;
    const Vec2 knees = from + Vec2{0, kKneeHeight}, down{0, -1};
    const float way = x - from.x, side = way < 0 ? -1.0f : 1.0f;
    const Vec2 outside{x + side * kHalfWidth, knees.y};
    return !host::CastRay(knees, {side, 0}, std::abs(way) + kHalfWidth, redev::GroundFilter) &&
           (host::CastRay(outside, down, kCastDepth, redev::GroundFilter) ||
            !host::CastRay(knees, down, kCastDepth, redev::GroundFilter));
}

}  // namespace content
