#include "world/one_of_each.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <utility>
#include <vector>

#include "framework/game_side.h"
#include "framework/layers.h"
#include "host/animation/animator.h"
#include "host/drawing/camera.h"
#include "host/physics/physics.h"
#include "host/scene/object.h"

namespace redev::quastel {
namespace {

// In seconds: the time between two checks, and how long a run to another place takes.
constexpr float kLookInterval = 0.1f, kRunTime = 0.6f;
constexpr float kHalfTurn = 0.5f;  // value of `_way` at which a turning person is too thin to be seen
constexpr float kMinDistanceGain = 1, kMeetingDistance = 1.5f, kTalkingDistance = 4.6f,
                kLeapHeight = 1;  // in units

// Returns this figure and all others at the same place, because people who stand together appear and
// disappear together. The list is valid until the next call.
const std::vector<const Sprite*>& FiguresAtSamePlace(const Sprite& figure) {
    static std::vector<const Sprite*> company;  // keeps its memory between calls
    company.assign(1, &figure);
    if (const Object* place = figure.Owner().Parent()) {
        for (const Object* other : place->Children()) {
            if (const auto* sprite = other->Get<Sprite>(); sprite && sprite != &figure) {
                company.push_back(sprite);
            }
        }
    }
    return company;
}

float Away(const Sprite& figure, Vec2 from) {
    float nearest = std::numeric_limits<float>::infinity();
    for (const Sprite* one : FiguresAtSamePlace(figure)) {
        nearest = std::min(nearest, (one->Owner().Position().XY() - from).Length());
    }
    return nearest;
}

float ToHero(const Sprite& figure) {
    return Away(figure, IHero::Instance->WorldPosition());
}

bool IsFigureActive(const Ref<Sprite>& figure) {
    return figure && figure->Owner().IsActive();
}

// Returns true if the figure's place is in the camera's view, even if the figure is hidden.
bool IsInView(const Sprite& figure) {
    const Camera* camera = Camera::Main();
    return camera && camera->VisibleArea().Overlaps(figure.Bounds());
}
bool IsGroupInView(const Sprite& figure) {
    return std::ranges::any_of(FiguresAtSamePlace(figure), [](const Sprite* one) { return IsInView(*one); });
}

// The person runs between `place` and `other`. Returns the position of `place` or, if it is out of view, a
// position just outside of the view, at the height of `other`.
Vec2 EndOfRun(const Sprite& place, const Sprite& other) {
    if (IsInView(place)) {
        return place.Owner().Position().XY();
    }
    const Area seen = Camera::Main()->VisibleArea();
    const Vec2 inside = other.Owner().Position().XY();
    const float outside = other.Bounds().Size().x;
    return {inside.x < seen.Center().x ? seen.min.x - outside : seen.max.x + outside, inside.y};
}

bool IsRockBetween(Vec2 from, Vec2 to) {
    const Vec2 way = to - from;
    return bool(CastRay(from + Vec2{0, kLeapHeight}, way, way.Length(), GroundFilter));
}

// The person can only run to a place that is in view, that is at most one jump higher or lower, and that
// isn't behind rock.
bool CanRun(const Sprite& from, const Sprite& to) {
    const Vec2 start = EndOfRun(from, to), end = EndOfRun(to, from);
    return IsGroupInView(to) && std::abs(end.y - start.y) <= kLeapHeight && !IsRockBetween(start, end);
}

}  // namespace

void OneOfEach::OnEnable() {
    _all.emplace_back(*this);
    _timeUntilCheck = kLookInterval;  // waits first, because the hero isn't yet at the place where he arrives
    for (const Ref<Sprite>& figure : Figures) {
        // If there are several places, all figures are hidden until the first check.
        figure->SetEnabled(Figures.size() == 1);
    }
}
void OneOfEach::OnDisable() {
    std::erase(_all, Ref<OneOfEach>(*this));
}

const Sprite* OneOfEach::CurrentFigureOf(const Object& place) {
    const auto isThere = [&place](const Ref<Sprite>& figure) {
        return figure && figure->Owner().Parent() == &place;
    };
    for (const Ref<OneOfEach>& one : _all) {
        if (std::ranges::any_of(one->Figures, isThere)) {
            return one->_shown.Get();
        }
    }
    return nullptr;
}

void OneOfEach::LateUpdate(float dt) {
    Run(dt);
    _timeUntilCheck -= dt;
    const bool talks = IGameManager::Instance->Talking();
    // True if a dialogue has just begun. Then the figures must change at once, because the camera moves to
    // the speakers now.
    const bool beginsTalk = !std::exchange(_talks, talks) && talks;
    const bool acts = std::ranges::any_of(InStory, IsFigureActive);
    // True if a scene of the story has just begun or ended. Then the figures must change at once. Otherwise
    // the person would be missing, or visible twice, until `_timeUntilCheck` is over.
    const bool changesPart = std::exchange(_acts, acts) != acts;
    if ((_timeUntilCheck > 0 && !beginsTalk && !changesPart) || !IHero::Instance) {
        return;
    }
    _timeUntilCheck = kLookInterval;
    Sprite* chosen = acts ? nullptr : Choose(beginsTalk);
    for (const Ref<Sprite>& figure : Figures) {
        if (figure) {
            figure->SetEnabled(figure.Get() == chosen);
        }
    }
    if (chosen && _shown.Get() != chosen) {
        GoTo(*chosen);
    }
}

// Shows the person at another place. The person runs there if the player can see one of the two places, and
// otherwise appears there at once. The person also appears at once if a cutscene moves the person, or if a
// cutscene has deactivated the old figure itself and not only a parent of it.
void OneOfEach::GoTo(Sprite& figure) {
    auto* film = figure.Owner().GetAbove<Animator>();
    const bool wasSeen = _shown && IsInView(*_shown);
    const bool runs = _shown && (wasSeen || IsInView(figure)) && _shown->Owner().ActiveSelf() &&
                      !(film && film->StateClip());
    const Vec2 home = figure.Owner().Position().XY();
    if (runs) {
        _from = EndOfRun(*_shown, figure);
        _to = EndOfRun(figure, *_shown);
        _turns = IsRockBetween(_from, _to);
        _timeUntilCheck = kRunTime;  // no check during the run, because the person isn't near either place
    }
    Run(kRunTime);  // ends the previous run if it isn't over yet
    if (_shown && _shown == Patient) {
        std::erase(Figures, Patient);
    }
    _shown = figure;
    _home = home;
    // If the player couldn't see the person at the old place, her turn (see `Run`) begins in the middle, when
    // she appears at the new place.
    const float begins = _turns && !wasSeen ? kHalfTurn : 0;
    _way = runs ? begins : 1;
    Run(0);
}

// Moves the person to the new place: by running if both places have the same height, and otherwise by a jump.
// If there is rock between the places, the figure turns like a sheet of paper until it is invisible, and
// appears at the new place in the same way.
void OneOfEach::Run(float dt) {
    constexpr float kMaxLevelDifference = 0.1f;  // in units
    if (!_shown || _way >= 1) {
        return;
    }
    _way = std::min(1.0f, _way + dt / kRunTime);
    const Vec2 way = _to - _from;
    const float leap = std::abs(way.y) > kMaxLevelDifference ? kLeapHeight : 0;
    const Vec2 runs = _from + way * _way + Vec2{0, leap * 4 * _way * (1 - _way)};
    const Vec2 turns = _way < kHalfTurn ? _from : _to;
    _shown->Owner().SetPosition(_way >= 1 ? _home : _turns ? turns : runs);
    _shown->Owner().SetLocalScale({_turns ? std::abs(1 - _way / kHalfTurn) : 1, 1, 1});
}

bool OneOfEach::IsGuest(const Ref<Sprite>& figure) const {
    return std::ranges::find(Guests, figure) != Guests.end();
}

bool OneOfEach::MayShowPerson(const Ref<Sprite>& figure) const {
    if (!IsFigureActive(figure)) {
        return false;
    }
    const Object* place = figure->Owner().Parent();
    const bool isCalled = IGameManager::Instance->Talking() && ToHero(*figure) < kTalkingDistance;
    return _shown == figure || isCalled || !(IsGuest(figure) || (place && IsOver && IsOver(*place)));
}

// Returns the nearest figure at a place where the story still needs the person. If there is no such place,
// returns the nearest of the other figures, except `Guests`.
Sprite* OneOfEach::NearestTo(Vec2 place) const {
    Sprite *nearest = nullptr, *old = nullptr;
    const auto isNearer = [place](const Sprite& one, const Sprite* other) {
        return !other || Away(one, place) < Away(*other, place);
    };
    for (const Ref<Sprite>& figure : Figures) {
        if (MayShowPerson(figure)) {
            nearest = isNearer(*figure, nearest) ? figure.Get() : nearest;
        } else if (IsFigureActive(figure) && !IsGuest(figure)) {
            old = isNearer(*figure, old) ? figure.Get() : old;
        }
    }
    return nearest ? nearest : old;
}

// Returns the figure that shows the person from now on, which is usually the one nearest to the hero. If the
// player can see the old or the new figure, the new one must be clearly nearer. Otherwise the person would
// change places each time the hero jumps. She must also be able to run there, or the hero must be right
// beside the new figure. When a conversation begins, the new figure only has to be nearer. If the player can
// see neither figure, the person goes to the place nearest to the middle of the view. The camera is ahead of
// the hero, so she is already there when the place comes into view.
Sprite* OneOfEach::Choose(bool beginsTalk) const {
    Sprite* met = NearestTo(IHero::Instance->WorldPosition());
    const Camera* camera = Camera::Main();
    if (!IsFigureActive(_shown) || !camera) {
        return met;
    }
    if (IsGroupInView(*_shown) || IsGroupInView(*met)) {
        const bool talks = IGameManager::Instance->Talking();
        // Figures without a parent object, such as a cook at a stove, can't talk to the hero. So the person
        // doesn't move to such a figure when the hero comes near it.
        const bool isAsked = met->Owner().Parent() && _shown != Patient;
        const bool isNearer = ToHero(*met) + (beginsTalk ? 0 : kMinDistanceGain) < ToHero(*_shown);
        const bool goes = talks || (isAsked && (ToHero(*met) < kMeetingDistance || CanRun(*_shown, *met)));
        return isNearer && goes ? met : _shown.Get();
    }
    Sprite* next = NearestTo(camera->VisibleArea().Center());
    return IsGroupInView(*next) ? _shown.Get() : next;
}

}  // namespace redev::quastel
