#include "content/people/makes_room.h"

#include <algorithm>
#include <cmath>
#include <string_view>
#include <utility>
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
        // Who comes back only then doesn't run into him, nor below him while he jumps.
        constexpr Vec2 kNear{0.7f, 0.6f}, kGone{1.8f, 3};
        const HeroManager* hero = HeroManager::Instance.Get();
        const bool isHere = hero && IsWithin(kNear, hero->WorldPosition());
        const auto* window = redev::quastel::TalkingUIManager::Instance.Get();
        const bool talks = isHere && window && window->IsBusy();
        if (talks && !_talks) {
            StepAside(*hero);
        } else if (!hero || !IsWithin(kGone, hero->WorldPosition())) {
            std::ranges::for_each(_people, [](Person& person) { person.Goal = person.Home.x; });
        }
        _talks = talks;
        for (Person& person : _people) {
            const host::Vec3 now = person.Figure->Position();
            if (person.IsAway && now.x != person.Goal) {
                const float x = host::MoveTowards(now.x, person.Goal, kSpeed * dt);
                person.Figure->SetPosition({x, now.y, now.z});
                person.IsAway = x != person.Home.x;
                if (host::Object* sign = Owner().Find("InteracteeHint"); sign && _people.size() == 1) {
                    sign->SetPosition({x, sign->Position().y});
                }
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
        float Goal = 0;       // across
        bool IsAway = false;  // else a film may move him
    };

    // Of the place of anybody.
    bool IsWithin(Vec2 reach, Vec2 hero) const {
        return std::ranges::any_of(_people, [=](const Person& person) {
            return std::abs(hero.x - person.Home.x) < reach.x && std::abs(hero.y - person.Home.y) < reach.y;
        });
    }

    // Where there is little room they stand closer, and only then go to his other side.
    void StepAside(const HeroManager& hero) {
        constexpr std::pair<float, bool> kTries[] = {{1.0f, false}, {0.75f, false}, {0.5f, false},
                                                     {1.0f, true},  {0.75f, true},  {0.5f, true}};
        std::ranges::any_of(kTries, [&](const auto& attempt) {
            return FindPlaces(hero, attempt.first * kBetweenTalkers, attempt.second);
        });
        const float nearest = std::ranges::min(_people, {}, [&](const Person& person) {
                                  return std::abs(person.Goal - hero.WorldPosition().x);
                              }).Goal;
        hero.FaceManager->SetFaceRight(nearest > hero.WorldPosition().x);
    }

    // The nearest ones choose first. Answers whether there is one for each.
    bool FindPlaces(const HeroManager& hero, float between, bool pass) {
        constexpr float kFromHero = 0.75f;  // for what he wears and holds
        const float middle = hero.WorldPosition().x;
        const float before = hero.FacesRight() ? 1.0f : -1.0f;
        std::ranges::sort(_people, {},
                          [=](const Person& person) { return std::abs(person.Home.x - middle); });
        float nearest[] = {middle - kFromHero, middle + kFromHero};  // free place, left and right of him
        bool isRoom = true;
        for (Person& person : _people) {
            constexpr float kInTheMiddle = 0.1f;
            const float away = person.Home.x - middle;
            const float own = std::abs(away) < kInTheMiddle ? before : away < 0 ? -1.0f : 1.0f;
            const auto goTo = [&](float side) {
                float& next = nearest[side > 0];
                const float x =
                    Free(side > 0 ? std::max(person.Home.x, next) : std::min(person.Home.x, next), side);
                if (!CanGo(person.Home, x)) {
                    return false;
                }
                person.Goal = x;
                person.IsAway = true;
                next = x + side * between;
                return true;
            };
            isRoom &= goTo(own) || (pass && goTo(-own));
        }
        return isRoom;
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
