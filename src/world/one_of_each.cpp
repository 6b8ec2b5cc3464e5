#include "world/one_of_each.h"

#include <algorithm>
#include <limits>
#include <utility>
#include <vector>

#include "framework/game_side.h"
#include "host/drawing/camera.h"
#include "host/scene/object.h"

namespace redev::quastel {
namespace {

constexpr float kBetweenLooks = 0.1f;          // seconds
constexpr float kMeets = 1.5f, kTalks = 4.6f;  // units
constexpr int kPuffs = 7;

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
    return camera && std::ranges::any_of(CompanyOf(figure), [&](const Sprite* one) {
               return camera->VisibleArea().Overlaps(one->Bounds());
           });
}

}  // namespace

void OneOfEach::OnEnable() {
    _all.emplace_back(*this);
    _untilLook = kBetweenLooks;  // the hero isn't yet where he arrives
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
    if (!chosen || _shown.Get() == chosen) {
        return;
    }
    if (_shown) {
        for (const Sprite* figure : {_shown.Get(), chosen}) {
            const Vec2 middle = figure->Bounds().Center();
            Puff->EmitAt({middle.x, middle.y, 0}, kPuffs);
        }
        if (_shown == Patient) {
            std::erase(Figures, Patient);
        }
    }
    _shown = *chosen;
}

bool OneOfEach::IsPlace(const Ref<Sprite>& figure) const {
    return IsThere(figure) && (std::ranges::find(Guests, figure) == Guests.end() || _shown == figure ||
                               (IGameManager::Instance->Talking() && ToHero(*figure) < kTalks));
}

Sprite* OneOfEach::NearestTo(Vec2 place) const {
    Sprite* nearest = nullptr;
    for (const Ref<Sprite>& figure : Figures) {
        if (IsPlace(figure) && (!nearest || Away(*figure, place) < Away(*nearest, place))) {
            nearest = figure.Get();
        }
    }
    return nearest;
}

// Unseen she goes to where the picture is nearest, which runs ahead of the hero: by his own way she would
// still be behind him as that place comes into sight.
Sprite* OneOfEach::Choose() const {
    Sprite* met = NearestTo(IHero::Instance->WorldPosition());
    const Camera* camera = Camera::Main();
    if (!IsThere(_shown) || !camera) {
        return met;
    }
    const bool isSeen = IsInPicture(*_shown);
    const bool talks = IGameManager::Instance->Talking();
    const float meets = talks && !isSeen ? kTalks : talks || _shown != Patient ? kMeets : 0;
    if (ToHero(*met) <= meets) {
        return met;
    }
    Sprite* next = NearestTo(camera->VisibleArea().Center());
    return isSeen || IsInPicture(*next) ? _shown.Get() : next;
}

}  // namespace redev::quastel
