#include "content/people/makes_room.h"

#include <algorithm>
#include <cmath>
#include <iterator>
#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "content/people/people.h"
#include "content/stages/stage_parts.h"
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

bool HasFloorAt(Vec2 place) {
    constexpr Vec2 kKnees{0, 0.2f};
    constexpr float kDeep = 0.3f;
    return static_cast<bool>(host::CastRay(place + kKnees, {0, -1}, kDeep, {.Layers = 1, .Triggers = false}));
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

class MakesRoom : public host::Component {
public:
    void Start() override {
        for (host::Object* child : Owner().Children()) {
            const auto* figure = child->Get<host::Sprite>();
            const Vec2 home = child->Position().XY();
            if (figure && figure->Image && CanWalk(*figure)) {
                _people.push_back({*child, home, home.x});
            } else if (figure && figure->Image) {
                _things.push_back({figure->Image->Name(), home, figure->Bounds().Size().x / 2});
            }
        }
        SetEnabled(!_people.empty() || !_things.empty());
    }

    void LateUpdate(float dt) override {
        constexpr float kSpeed = 4;  // units a second
        // Who comes back only then doesn't run into him, nor below him while he jumps.
        constexpr Vec2 kNear{0.9f, 0.6f}, kGone{1.8f, 3};
        HeroManager* hero = HeroManager::Instance.Get();
        const bool isHere = hero && IsWithin(kNear, hero->WorldPosition());
        const auto* window = redev::quastel::TalkingUIManager::Instance.Get();
        const bool talks = isHere && window && window->IsBusy();
        if (talks && !_talks) {
            _ledge = {};
            _hero = FindPlaceFor(*hero, *window->Conversation());
            _heroGoes = true;
            StepAside(hero->FacesRight());
            hero->FaceManager->SetFaceRight(Nearest() > _hero);  // so that the picture goes there at once
        } else if (!hero || !IsWithin(kGone, hero->WorldPosition())) {
            std::ranges::for_each(_people, [](Person& person) { person.Goal = person.Home.x; });
        }
        _talks = talks;
        if (talks && !_ledge && (_ledge = FindLedgeFor(*hero))) {  // he ran on past the end of his own
            _hero = _ledge->x;
            _heroGoes = true;
        }
        if (talks && hero->InWater()) {
            hero->SetVelocity({});  // he treads water: if he sank, they would leave the picture
        }
        if (talks) {
            LetHeroGo(*hero, dt * kSpeed);
        } else if (hero && _walk.IsPlaying()) {  // the talk was skipped before he got there
            hero->HeroAnimationGraph->PlayMainLoop(hero->HeroAnimationGraph->HeroAnimations.Idle);
            _walk = {};
        }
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

    struct Thing {
        std::string Looks;
        Vec2 Place;
        float Half;  // its width
    };

    // Of the place of anybody.
    bool IsWithin(Vec2 reach, Vec2 hero) const {
        const auto isNear = [=](Vec2 place) {
            return std::abs(hero.x - place.x) < reach.x && std::abs(hero.y - place.y) < reach.y;
        };
        return std::ranges::any_of(_people, isNear, &Person::Home) ||
               std::ranges::any_of(_things, isNear, &Thing::Place);
    }

    // Who falls past the end of their ledge, since he had jumped or run as it began, would leave the picture.
    // He lands with them instead.
    std::optional<Vec2> FindLedgeFor(const HeroManager& hero) const {
        constexpr float kFalls = -0.5f;                                 // units a second
        constexpr float kBelow = 0.7f, kStep = 0.1f, kFurthest = 1.2f;  // units
        const Vec2 feet = hero.WorldPosition() - kHeroStands;
        std::vector<Vec2> places;
        std::ranges::transform(_people, std::back_inserter(places), &Person::Home);
        std::ranges::transform(_things, std::back_inserter(places), &Thing::Place);
        const Vec2 nearest =
            std::ranges::min(places, {}, [=](Vec2 place) { return (place - feet).Length(); });
        const float fall = feet.y - nearest.y + kBelow;
        if (hero.Velocity().y > kFalls || hero.InWater() || !HasFloorAt(nearest) ||
            (fall > 0 && host::CastRay(feet, {0, -1}, fall, {.Layers = 1, .Triggers = false}))) {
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

    // Beside what speaks and can't step aside, but still within its reach.
    float FindPlaceFor(const HeroManager& hero, const pellorin::Dialogues2& talk) const {
        constexpr float kBeside = 0.35f, kFurthest = 1.2f;
        const Vec2 stands = hero.WorldPosition() - kHeroStands;
        const std::vector<std::string> speakers = FiguresOf(talk.Key);
        const auto hides = [&](const Thing& thing) {
            return std::ranges::find(speakers, thing.Looks) != speakers.end() &&
                   std::abs(thing.Place.x - stands.x) < thing.Half + kBeside;
        };
        const auto thing = std::ranges::find_if(_things, hides);
        if (thing != _things.end()) {
            const float side = stands.x < thing->Place.x ? -1.0f : 1.0f;
            for (float way : {side, -side}) {
                const float x = thing->Place.x + way * (thing->Half + kBeside);
                if (std::abs(x - stands.x) < kFurthest && CanGo(stands, x) && TouchesNothingAt(x, hero)) {
                    return x;
                }
            }
        }
        return stands.x;
    }

    // The window lets him stand as it opens. Then he goes there, if only to turn to the nearest.
    void LetHeroGo(HeroManager& hero, float step) {
        if (!_heroGoes || hero.IsDead() || !(_ledge || redev::quastel::TalkingUIManager::Showing())) {
            return;
        }
        pellorin::HeroAnimationGraph& graph = *hero.HeroAnimationGraph;
        const redev::quastel::HeroAnimations& clips = graph.HeroAnimations;
        const Vec2 now = hero.WorldPosition();
        const float x = host::MoveTowards(now.x, _hero, step);
        const float rise = _ledge ? (*_ledge + kHeroStands).y - now.y : 0;
        hero.SetWorldPosition({x, now.y + std::clamp(rise, -step, step)});
        if (_ledge) {
            hero.SetVelocity({});
        }
        _heroGoes = x != _hero || std::abs(rise) > step;
        hero.FaceManager->SetFaceRight((_heroGoes ? _hero : Nearest()) > x);
        if (!_heroGoes) {
            graph.PlayMainLoop(clips.Idle);
            _walk = {};  // from then on it would read as playing whenever the player walks
        } else if (!_walk.IsPlaying()) {
            _walk = graph.PlayMainLoop(clips.Move);
        }
    }

    float Nearest() const {
        std::vector<float> places;
        for (const Person& person : _people) {
            places.push_back(person.Goal);
        }
        for (const Thing& thing : _things) {
            places.push_back(thing.Place.x);
        }
        return std::ranges::min(places, {}, [this](float x) { return std::abs(x - _hero); });
    }

    // Where there is little room they stand closer, and only then go to his other side.
    void StepAside(bool facesRight) {
        const float between = BetweenTalkers(_people.size() + _things.size());
        constexpr std::pair<float, bool> kTries[] = {{1.0f, false}, {0.75f, false}, {0.5f, false},
                                                     {1.0f, true},  {0.75f, true},  {0.5f, true}};
        std::ranges::any_of(kTries, [&](const auto& attempt) {
            return FindPlaces(facesRight, attempt.first * between, attempt.second);
        });
    }

    // The nearest ones choose first. Answers whether there is one for each.
    bool FindPlaces(bool facesRight, float between, bool pass) {
        constexpr float kFromHero = 0.75f;  // for what he wears and holds
        const float before = facesRight ? 1.0f : -1.0f;
        std::ranges::sort(_people, {},
                          [this](const Person& person) { return std::abs(person.Home.x - _hero); });
        float nearest[] = {_hero - kFromHero, _hero + kFromHero};  // free place, left and right of him
        bool isRoom = true;
        for (Person& person : _people) {
            constexpr float kInTheMiddle = 0.1f;
            const float away = person.Home.x - _hero;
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
        const auto touches = [x](const Thing& thing) { return std::abs(thing.Place.x - x) < kTouches; };
        const auto thing = std::ranges::find_if(_things, touches);
        return thing == _things.end() ? x : Free(thing->Place.x + side * kBetweenTalkers, side);
    }

    std::vector<Person> _people;
    std::vector<Thing> _things;
    float _hero = 0;             // where he stands meanwhile, across
    std::optional<Vec2> _ledge;  // where he lands, who would fall
    bool _talks = false, _heroGoes = false;
    host::ClipPlayer _walk;  // of the hero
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
