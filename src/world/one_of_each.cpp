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

constexpr float kBetweenLooks = 0.1f, kRuns = 0.6f;  // seconds
constexpr float kTurned = 0.5f;                      // of a way, with which she is out of sight
constexpr float kNearer = 1, kMeets = 1.5f, kTalks = 4.6f, kLeaps = 1;  // units

// A figure, and those that stand there with it: the hero meets or sees all of them or none, so that they come
// and go together. The list holds until the next call.
const std::vector<const Sprite*>& CompanyOf(const Sprite& figure) {
    static std::vector<const Sprite*> company;  // kept for its memory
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
    for (const Sprite* one : CompanyOf(figure)) {
        nearest = std::min(nearest, (one->Owner().Position().XY() - from).Length());
    }
    return nearest;
}

float ToHero(const Sprite& figure) {
    return Away(figure, IHero::Instance->WorldPosition());
}

bool IsThere(const Ref<Sprite>& figure) {
    return figure && figure->Owner().IsActive();
}

// Also who would be, but is elsewhere now.
bool IsInPicture(const Sprite& figure) {
    const Camera* camera = Camera::Main();
    return camera && camera->VisibleArea().Overlaps(figure.Bounds());
}
bool IsCompanyInPicture(const Sprite& figure) {
    return std::ranges::any_of(CompanyOf(figure), [](const Sprite* one) { return IsInPicture(*one); });
}

// One end of a run between two places. Where it is out of the picture she comes in or leaves beside the other
// one, on that one's level.
Vec2 EndOfRun(const Sprite& place, const Sprite& other) {
    if (IsInPicture(place)) {
        return place.Owner().Position().XY();
    }
    const Area seen = Camera::Main()->VisibleArea();
    const Vec2 inside = other.Owner().Position().XY();
    const float outside = other.Bounds().Size().x;
    return {inside.x < seen.Center().x ? seen.min.x - outside : seen.max.x + outside, inside.y};
}

bool IsRockBetween(Vec2 from, Vec2 to) {
    const Vec2 way = to - from;
    return bool(CastRay(from + Vec2{0, kLeaps}, way, way.Length(), GroundFilter));
}

// Not out of the picture, no higher or lower than she leaps, nor through rock.
bool CanRun(const Sprite& from, const Sprite& to) {
    const Vec2 start = EndOfRun(from, to), end = EndOfRun(to, from);
    return IsCompanyInPicture(to) && std::abs(end.y - start.y) <= kLeaps && !IsRockBetween(start, end);
}

}  // namespace

void OneOfEach::OnEnable() {
    _all.emplace_back(*this);
    _untilLook = kBetweenLooks;  // the hero isn't yet where he arrives
    for (const Ref<Sprite>& figure : Figures) {
        figure->SetEnabled(Figures.size() == 1);  // nor is anybody met where she might be
    }
}
void OneOfEach::OnDisable() {
    std::erase(_all, Ref<OneOfEach>(*this));
}

const Sprite* OneOfEach::NowOf(const Object& place) {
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
    _untilLook -= dt;
    const bool talks = IGameManager::Instance->Talking();
    const bool beginsTalk = !std::exchange(_talks, talks) && talks;  // the picture goes there
    const bool acts = std::ranges::any_of(InStory, IsThere);
    const bool changesPart = std::exchange(_acts, acts) != acts;  // or neither would be seen until then
    if ((_untilLook > 0 && !beginsTalk && !changesPart) || !IHero::Instance) {
        return;
    }
    _untilLook = kBetweenLooks;
    Sprite* chosen = acts ? nullptr : Choose();
    for (const Ref<Sprite>& figure : Figures) {
        if (figure) {
            figure->SetEnabled(figure.Get() == chosen);
        }
    }
    if (chosen && _shown.Get() != chosen) {
        GoTo(*chosen);
    }
}

// Where he sees it she runs there, unless a film leads her. Whom one has led out of his sight doesn't come
// back for that; whose whole place is gone runs on from there.
void OneOfEach::GoTo(Sprite& figure) {
    auto* film = figure.Owner().GetAbove<Animator>();
    const bool wasSeen = _shown && IsInPicture(*_shown);
    const bool runs = _shown && (wasSeen || IsInPicture(figure)) && _shown->Owner().ActiveSelf() &&
                      !(film && film->StateClip());
    const Vec2 home = figure.Owner().Position().XY();
    if (runs) {
        _from = EndOfRun(*_shown, figure);
        _to = EndOfRun(figure, *_shown);
        _turns = IsRockBetween(_from, _to);
        _untilLook = kRuns;  // on the way she is near neither place
    }
    Run(kRuns);  // she may still be on her way to the last one
    if (_shown && _shown == Patient) {
        std::erase(Figures, Patient);
    }
    _shown = figure;
    _home = home;
    const float begins = _turns && !wasSeen ? kTurned : 0;  // nobody sees her turn away
    _way = runs ? begins : 1;
    Run(0);
}

// Over level ground, else in one leap. Where rock lies between she turns out of sight, as paper does, and
// into sight at its other end.
void OneOfEach::Run(float dt) {
    constexpr float kLevel = 0.1f;  // units
    if (!_shown || _way >= 1) {
        return;
    }
    _way = std::min(1.0f, _way + dt / kRuns);
    const Vec2 way = _to - _from;
    const float leap = std::abs(way.y) > kLevel ? kLeaps : 0;
    const Vec2 runs = _from + way * _way + Vec2{0, leap * 4 * _way * (1 - _way)};
    const Vec2 turns = _way < kTurned ? _from : _to;
    _shown->Owner().SetPosition(_way >= 1 ? _home : _turns ? turns : runs);
    _shown->Owner().SetLocalScale({_turns ? std::abs(1 - _way / kTurned) : 1, 1, 1});
}

bool OneOfEach::IsGuest(const Ref<Sprite>& figure) const {
    return std::ranges::find(Guests, figure) != Guests.end();
}

bool OneOfEach::IsPlace(const Ref<Sprite>& figure) const {
    if (!IsThere(figure)) {
        return false;
    }
    const Object* place = figure->Owner().Parent();
    const bool isCalled = IGameManager::Instance->Talking() && ToHero(*figure) < kTalks;
    return _shown == figure || isCalled || !(IsGuest(figure) || (place && IsOver && IsOver(*place)));
}

// Where she has told all at each of her places she is at any of them.
Sprite* OneOfEach::NearestTo(Vec2 place) const {
    Sprite *nearest = nullptr, *old = nullptr;
    const auto isNearer = [place](const Sprite& one, const Sprite* other) {
        return !other || Away(one, place) < Away(*other, place);
    };
    for (const Ref<Sprite>& figure : Figures) {
        if (IsPlace(figure)) {
            nearest = isNearer(*figure, nearest) ? figure.Get() : nearest;
        } else if (IsThere(figure) && !IsGuest(figure)) {
            old = isNearer(*figure, old) ? figure.Get() : old;
        }
    }
    return nearest ? nearest : old;
}

// Before the hero's eyes she goes to where he may talk to her, and so once he is distinctly nearer to it, or
// beside it where no free way leads: she would fly up and down with each of his leaps.
// Unseen she goes to where the picture is nearest, which runs ahead of him: by his own way she would still be
// behind him as that place comes into sight.
Sprite* OneOfEach::Choose() const {
    Sprite* met = NearestTo(IHero::Instance->WorldPosition());
    const Camera* camera = Camera::Main();
    if (!IsThere(_shown) || !camera) {
        return met;
    }
    if (IsCompanyInPicture(*_shown) || IsCompanyInPicture(*met)) {
        const bool talks = IGameManager::Instance->Talking();
        const bool isAsked = met->Owner().Parent() && _shown != Patient;  // a cook by his stove has no words
        const bool isNearer = ToHero(*met) + (talks ? 0 : kNearer) < ToHero(*_shown);
        const bool goes = talks || (isAsked && (ToHero(*met) < kMeets || CanRun(*_shown, *met)));
        return isNearer && goes ? met : _shown.Get();
    }
    Sprite* next = NearestTo(camera->VisibleArea().Center());
    return IsCompanyInPicture(*next) ? _shown.Get() : next;
}

}  // namespace redev::quastel
