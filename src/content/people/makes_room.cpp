#include "content/people/makes_room.h"

#include <algorithm>
#include <cmath>
#include <string_view>
#include <vector>

#include "content/people/people.h"
#include "dialogue/talking_ui_manager.h"
#include "hero/hero_manager.h"
#include "host/base/smooth.h"
#include "host/drawing/sprite.h"
#include "host/physics/physics.h"
#include "host/scene/world.h"

namespace content {
namespace {

using host::Vec2;
using redev::quastel::HeroManager;

constexpr std::string_view kRooted[] = {
    "npc/cactus",        "npc/computer", "npc/flower", "npc/flower_big", "npc/hero_in_bed",
    "npc/on_television", "npc/peas",     "npc/rob",    "npc/sleepers",
};

bool CanWalk(const host::Sprite& figure) {
    constexpr std::string_view kPeople = "npc/";
    const std::string_view name = figure.Image->Name();
    return name.starts_with(kPeople) && name.find('/', kPeople.size()) == std::string_view::npos &&
           std::ranges::find(kRooted, name) == std::end(kRooted);
}

// No wall on the way, and something to stand on at its end, unless he swims.
bool CanGo(Vec2 from, float x) {
    constexpr float kKnees = 0.2f, kHalf = 0.2f, kDeep = 0.35f;
    constexpr host::QueryFilter kGround{.Layers = 1, .Triggers = false};
    const Vec2 knees = from + Vec2{0, kKnees}, down{0, -1};
    const float way = x - from.x, side = way < 0 ? -1.0f : 1.0f;
    const Vec2 outside{x + side * kHalf, knees.y};
    return !host::CastRay(knees, {side, 0}, std::abs(way) + kHalf, kGround) &&
           (host::CastRay(outside, down, kDeep, kGround) || !host::CastRay(knees, down, kDeep, kGround));
}

class MakesRoom : public host::Component {
public:
    void Start() override {
        for (host::Object* child : Owner().Children()) {
            const auto* figure = child->Get<host::Sprite>();
            const Vec2 home = child->Position().XY();
            if (figure && figure->Image && CanWalk(*figure)) {
                _people.push_back({*child, home, home.x});
            } else if (figure) {
                _things.push_back(home.x);
            }
        }
        SetEnabled(!_people.empty());
    }

    void LateUpdate(float dt) override {
        constexpr float kSpeed = 4;  // units a second
        const HeroManager* hero = HeroManager::Instance.Get();
        const bool isHere = hero && IsNear(hero->WorldPosition());
        const auto* window = redev::quastel::TalkingUIManager::Instance.Get();
        const bool talks = isHere && window && window->IsBusy();
        if (talks && !_talks) {
            StepAside(*hero);
        } else if (!isHere) {
            std::ranges::for_each(_people, [](Person& person) { person.Goal = person.Home.x; });
        }
        _talks = talks;
        for (Person& person : _people) {
            const host::Vec3 now = person.Figure->Position();
            if (now.x != person.Goal) {
                person.Figure->SetPosition(
                    {host::MoveTowards(now.x, person.Goal, kSpeed * dt), now.y, now.z});
            }
        }
    }

    float WayOf(const host::Object& figure) const {
        const auto person =
            std::ranges::find_if(_people, [&](const Person& each) { return each.Figure.Get() == &figure; });
        return person != _people.end() ? person->Goal - figure.Position().x : 0;
    }

private:
    struct Person {
        host::Ref<host::Object> Figure;
        Vec2 Home;
        float Goal = 0;  // across
    };

    bool IsNear(Vec2 hero) const {
        constexpr Vec2 kNear{0.7f, 0.6f};
        return std::ranges::any_of(_people, [=](const Person& person) {
            return std::abs(hero.x - person.Home.x) < kNear.x && std::abs(hero.y - person.Home.y) < kNear.y;
        });
    }

    // The nearest ones choose first, and go to the other side where there is no room on their own.
    void StepAside(const HeroManager& hero) {
        constexpr float kFromHero = 0.75f;  // for what he wears and holds
        const float middle = hero.WorldPosition().x;
        const float before = hero.FacesRight() ? 1.0f : -1.0f;
        std::ranges::sort(_people, {},
                          [=](const Person& person) { return std::abs(person.Home.x - middle); });
        float nearest[] = {middle - kFromHero, middle + kFromHero};  // free place, left and right of him
        for (Person& person : _people) {
            constexpr float kInTheMiddle = 0.1f;
            const float away = person.Home.x - middle;
            const float own = std::abs(away) < kInTheMiddle ? before : away < 0 ? -1.0f : 1.0f;
            for (const float side : {own, -own}) {
                float& next = nearest[side > 0];
                const float x =
                    Free(side > 0 ? std::max(person.Home.x, next) : std::min(person.Home.x, next), side);
                if (CanGo(person.Home, x)) {
                    person.Goal = x;
                    next = x + side * kBetweenTalkers;
                    break;
                }
            }
        }
    }

    // Or beyond the things that stand there.
    float Free(float x, float side) const {
        constexpr float kTouches = 0.9f * kBetweenTalkers;
        const auto thing =
            std::ranges::find_if(_things, [x](float each) { return std::abs(each - x) < kTouches; });
        return thing == _things.end() ? x : Free(*thing + side * kBetweenTalkers, side);
    }

    std::vector<Person> _people;
    std::vector<float> _things;  // where they stand
    bool _talks = false;
};

}  // namespace

void MakeRoomForHero(host::Object& company) {
    company.Add<MakesRoom>();
}

float WayOf(const host::Object& figure) {
    const auto* company = figure.Parent() ? figure.Parent()->Get<MakesRoom>() : nullptr;
    return company ? company->WayOf(figure) : 0;
}

}  // namespace content
