/*
 * Moves the figures below a group's object aside while the hero talks to them or hides one who
 * speaks in a bubble, and sends them back when he is far away or absent. `Start` collects the
 * figures and their homes, and `LateUpdate` decides in each frame whether places must be chosen.
 * `StepAside` tries several arrangements through `FindPlaces`, which sets goals without moving
 * anybody. `Walk` then brings the figures to their goals step by step. Places are searched from
 * the homes, not from where the figures stand at the moment.
 */
#include "content/people/makes_room.h"

#include <algorithm>
#include <cmath>
#include <iterator>
#include <string_view>
#include <utility>

#include "content/people/listener.h"
#include "content/people/people.h"
#include "dialogue/talking_bubble.h"
#include "dialogue/talking_ui_manager.h"
#include "host/base/smooth.h"
#include "host/drawing/sprite.h"

namespace content {
namespace {

using host::Vec2;
using redev::quastel::HeroManager;

// These names are compared as a whole, so a picture that merely begins with one of them isn't
// covered.
constexpr std::string_view kRooted[] = {
    "npc/cactus",        "npc/computer", "npc/flower", "npc/flower_big", "npc/hero_in_bed",
    "npc/on_television", "npc/peas",     "npc/rob",    "npc/sleepers",
};

// A second slash rules a picture out: "npc/wei" can walk, but "npc/wei_revived/half" can't.
bool CanWalk(std::string_view name) {
    constexpr std::string_view kPeople = "npc/";
    return name.starts_with(kPeople) && name.find('/', kPeople.size()) == std::string_view::npos &&
           std::ranges::find(kRooted, name) == std::end(kRooted);
}

class MakesRoom : public host::Component {
public:
    // The homes and looks are read once, here. A child that is added later, or has no picture yet,
    // never becomes part of the group.
    void Start() override {
        for (host::Object* child : Owner().Children()) {
            if (const auto* figure = child->Get<host::Sprite>(); figure && figure->Image) {
                const std::string& looks = figure->Image->Name();
                const Vec2 home = child->Position().XY();
                _company.push_back(
                    {*child, looks, CanWalk(looks), home, figure->Bounds().Size().x / 2, home.x});
            }
        }
        SetEnabled(!_company.empty());
    }

    void LateUpdate(float dt) override {
        constexpr float kSpeed = 4;  // units a second
        // Who comes back only then doesn't run into him, nor below him while he jumps.
        constexpr Vec2 kNear{0.9f, 0.6f}, kGone{1.8f, 3};
        HeroManager* hero = HeroManager::Instance.Get();
        const auto* window = redev::quastel::TalkingUIManager::Instance.Get();
        if (hero && window && window->IsBusy() && IsWithin(kNear, hero->WorldPosition())) {
            // The exchange makes this block run in the first frame of a talk only, so the goals
            // stay the same until the talk ends.
            if (!std::exchange(_talks, true)) {
                _hero.Begin(*hero, _company, *window->Conversation());
                StepAside(_hero.Place(), hero->FacesRight());
                _hero.Turn(*hero, _company);  // so that the picture goes there at once
            }
            _hero.Update(*hero, _company, kSpeed * dt);
        } else {
            if (std::exchange(_talks, false)) {
                _hero.End(hero);
            }
            // Between the two distances the goals are kept. If the hero stands 1.2 units beside
            // the nearest home, the talk is over for this group, but nobody walks back into him
            // yet.
            if (!hero || !IsWithin(kGone, hero->WorldPosition())) {
                std::ranges::for_each(_company, [](Talker& one) { one.Goal = one.Home.x; });
            } else if (HidesSpeaker(*hero, dt)) {
                StepAside(hero->WorldPosition().x, hero->FacesRight());
                _hidden = 0;  // where there was no room they look again later
            }
        }
        std::ranges::for_each(_company, [=, this](Talker& one) { Walk(one, kSpeed * dt); });
    }

    float WayOf(const host::Object& figure) const {
        const auto one =
            std::ranges::find_if(_company, [&](const Talker& each) { return each.Figure.Get() == &figure; });
        return one != _company.end() ? one->Goal - figure.Position().x : 0;
    }

private:
    // Of the place of anybody.
    bool IsWithin(Vec2 reach, Vec2 hero) const {
        return std::ranges::any_of(_company, [=](const Talker& one) {
            return std::abs(hero.x - one.Home.x) < reach.x && std::abs(hero.y - one.Home.y) < reach.y;
        });
    }

    // Who speaks in the bubble does so while the hero goes on, and makes room only where he stays.
    bool HidesSpeaker(const HeroManager& hero, float dt) {
        // Less than the 0.75 units that `FindPlaces` keeps free beside the hero, so people who
        // have found a place there don't count as hidden again.
        constexpr Vec2 kBehind{0.5f, 0.6f};
        constexpr float kStill = 0.1f, kStays = 0.25f;  // units a second, and seconds
        const auto* bubble = redev::quastel::TalkingBubbleManager::Instance();
        const host::Object* speaker = bubble && !bubble->IsEnd() ? bubble->Speaker() : nullptr;
        const Vec2 place = hero.WorldPosition();
        const bool hides = speaker && (speaker == &Owner() || speaker->Parent() == &Owner()) &&
                           hero.Velocity().Length() < kStill &&
                           std::ranges::any_of(_company, [=](const Talker& one) {
                               // The goal counts here, not the present position, so somebody who
                               // is already stepping aside doesn't start another search.
                               return one.CanWalk && std::abs(one.Goal - place.x) < kBehind.x &&
                                      std::abs(one.Home.y - place.y) < kBehind.y;
                           });
        _hidden = hides ? _hidden + dt : 0;
        return _hidden > kStays;
    }

    // Where there is little room they stand closer, and only then go to his other side.
    void StepAside(float hero, bool facesRight) {
        const float between = BetweenTalkers(_company.size());
        constexpr std::pair<float, bool> kTries[] = {{1.0f, false}, {0.75f, false}, {0.5f, false},
                                                     {1.0f, true},  {0.75f, true},  {0.5f, true}};
        // Stops at the first try that has a place for everybody. If all fail, the goals that the
        // tries have set remain, so some people may still step aside.
        std::ranges::any_of(kTries, [&](const auto& attempt) {
            return FindPlaces(hero, facesRight, attempt.first * between, attempt.second);
        });
    }

    // The nearest ones choose first. Answers whether there is one for each.
    bool FindPlaces(float hero, bool facesRight, float between, bool pass) {
        constexpr float kFromHero = 0.75f;  // for what he wears and holds
        const float before = facesRight ? 1.0f : -1.0f;
        // This changes the order of `_company` itself, so an index into it doesn't stay valid.
        std::ranges::sort(_company, {}, [=](const Talker& one) { return std::abs(one.Home.x - hero); });
        float nearest[] = {hero - kFromHero, hero + kFromHero};  // free place, left and right of him
        bool isRoom = true;
        for (Talker& one : _company) {
            if (!one.CanWalk) {
                continue;
            }
            constexpr float kInTheMiddle = 0.1f;
            const float away = one.Home.x - hero;
            const float own = std::abs(away) < kInTheMiddle ? before : away < 0 ? -1.0f : 1.0f;
            // If the way is blocked, neither the goal nor the free place changes, so the next
            // person can still try that place.
            const auto goTo = [&](float side) {
                float& next = nearest[side > 0];
                const float x =
                    Free(side > 0 ? std::max(one.Home.x, next) : std::min(one.Home.x, next), side);
                if (!CanGo(one.Home, x)) {
                    return false;
                }
                one.Goal = x;
                one.IsAway = true;
                next = x + side * between;
                return true;
            };
            // `&=` still evaluates the right side after a failure, so the remaining people get
            // places too.
            isRoom &= goTo(own) || (pass && goTo(-own));
        }
        return isRoom;
    }

    // Or beyond the things that stand there.
    float Free(float x, float side) const {
        constexpr float kTouches = 0.9f * kBetweenTalkers;
        const auto thing = std::ranges::find_if(
            _company, [=](const Talker& one) { return !one.CanWalk && std::abs(one.Home.x - x) < kTouches; });
        return thing == _company.end() ? x : Free(thing->Home.x + side * kBetweenTalkers, side);
    }

    // With his sign, if it is his alone.
    void Walk(Talker& one, float step) {
        const host::Vec3 now = one.Figure->Position();
        if (!one.IsAway || now.x == one.Goal) {
            return;
        }
        const float x = host::MoveTowards(now.x, one.Goal, step);
        one.Figure->SetPosition({x, now.y, now.z});
        one.IsAway = x != one.Home.x;
        // With several people who can walk, the sign stays where it is, because it belongs to all
        // of them.
        if (host::Object* sign = Owner().Find("InteracteeHint");
            sign && std::ranges::count_if(_company, &Talker::CanWalk) == 1) {
            sign->SetPosition({x, sign->Position().y});
        }
    }

    Company _company;
    Listener _hero;
    bool _talks = false;  // in the window
    float _hidden = 0;    // seconds for which he has stood before who speaks in the bubble
};

}  // namespace

void MakeRoomForHero(host::Object& company) {
    company.Add<MakesRoom>();
}

// Looks only at the direct parent, and returns 0 for a figure that belongs to no such group.
float WayOf(const host::Object& figure) {
    const auto* company = figure.Parent() ? figure.Parent()->Get<MakesRoom>() : nullptr;
    return company ? company->WayOf(figure) : 0;
}

}  // namespace content
