#include "content/people/whereabouts.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <functional>
#include <iterator>
#include <ranges>
#include <utility>

#include "content/people/people.h"
#include "dialogue/bubble_talkers.h"
#include "dialogue/dialogues2.h"
#include "dialogue/talking_ui_manager.h"
#include "framework/text.h"
#include "host/base/smooth.h"
#include "host/drawing/camera.h"
#include "host/drawing/sprite.h"
#include "host/physics/collider.h"
#include "monsters/targets.h"
#include "progress/game_manager.h"
#include "scene/talk.h"
#include "tables/scenes/scene_table.h"

namespace content {
namespace {

using host::Object;
using host::Vec2;
using pellorin::Dialogues2;

// From the end of one conversation to that of another, or for good. It isn't a beaten boss's that brings
// somebody back: those are forgotten for a rematch.
struct Absence {
    const Dialogues2* Since;
    const Dialogues2* Until = nullptr;

    bool IsNow() const { return Since->IsTalked() && !(Until && Until->IsTalked()); }
};

struct Traveller {
    std::string_view Who;  // a figure, or a company, by the first of its conversations
    Absence Away;
};

const std::vector<Traveller>& Travellers() {
    const auto between = [](std::string_view since, std::string_view until) {
        return Absence{&Dialogues2::Named(since), &Dialogues2::Named(until)};
    };
    static const Absence simmerIsLost = between("DroneNickelCutScene", "SimmerBossEndcutscene2");
    static const Absence forestBurns = between("SurfaceSimmerStarGate_2", "Act1End");
    static const std::vector<Traveller> travellers{
        {"npc/simmer", simmerIsLost},
        {"npc/simmer_work", simmerIsLost},
        {"SurfaceSimmerChat", forestBurns},  // they have run there from the surface
        {"SurfaceSimmerChat 2", forestBurns},
        {"SurfaceSimmerChat 3", forestBurns},
        {"SurfaceSimmerStarGate_BackUp", forestBurns},
        {"npc/flying/yating", forestBurns},
        {"npc/pineapple", between("_Chpt03_Desert02Putrid_2", "_Chpt03_Desert02Putrid02_2")},  // in a tin
    };
    return travellers;
}

bool IsAway(std::string_view who) {
    return std::ranges::any_of(Travellers(),
                               [who](const Traveller& each) { return each.Who == who && each.Away.IsNow(); });
}

// Nobody sees them go: in the course of a visit they leave as soon as they aren't in the picture.
class FollowsStory : public host::Component {
public:
    std::vector<Absence> Absences;
    bool IsFurtherOn = false;  // by the place that they have reached

    bool IsAway() const {
        const auto* talker = Owner().Get<redev::quastel::BubbleTalker>();
        return IsFurtherOn || (talker && talker->IsOver()) || std::ranges::any_of(Absences, &Absence::IsNow);
    }
    void Start() override {
        if (IsAway()) {
            Leave();
        }
    }
    void Update(float) override {
        if (IsAway() && !IsSeen()) {
            Leave();
        }
    }

private:
    bool IsSeen() const {
        const auto* camera = host::Camera::Main();
        const auto* reach = Owner().Get<host::Collider>();
        const auto* picture = Owner().Get<host::Sprite>();  // of who has nothing to say
        if (!camera || (!reach && !picture)) {
            return false;
        }
        const host::Area place = reach ? reach->Bounds() : picture->Bounds();
        return camera->VisibleArea().Overlaps(place) && !IsInMoment();
    }
    // A moment of the story shows all of them elsewhere.
    bool IsInMoment() const {
        bool hides = false;
        for (const Object* child : Owner().Children()) {
            if (const auto* picture = child->Get<host::Sprite>()) {
                if (picture->Enabled()) {
                    return false;
                }
                hides = true;
            }
        }
        return hides;
    }
    // The object itself stays, since the stage's description looks for it, and so do things, such as a ladder
    // that she built. But a can on a string through which nobody speaks goes, too.
    void Leave() {
        if (Owner().Get<host::Sprite>() && !Owner().GetBelow<host::Collider>(true)) {
            Owner().SetActive(false);  // a picture alone, or he would be seen there as the one of his name
            return;
        }
        if (auto* reach = Owner().Get<host::Collider>()) {
            reach->SetEnabled(false);
        }
        if (auto* shine = Owner().Get<host::Sprite>()) {
            shine->SetEnabled(false);
        }
        for (Object* child : Owner().Children()) {
            const auto* picture = child->Get<host::Sprite>();
            const bool stays = picture && picture->Image->Name().starts_with("prop/") &&
                               !Owner().Get<redev::quastel::BubbleTalker>();
            if (!stays && !child->GetBelow<host::Collider>(true)) {
                child->SetActive(false);
            }
        }
        SetEnabled(false);
    }
};

// They travel along with the hero.
constexpr std::string_view kFriends[] = {"npc/grill", "npc/simmer", "npc/khamur", "npc/nickle",
                                         "npc/cone",  "npc/wei",    "npc/yating"};
// But there one of them is at home, or all stay: in a stage, or until the hero has heard a lesson.
constexpr std::pair<std::string_view, std::string_view> kStay[] = {
    {"Tur_Food", ""},
    {"Tur_Weapon", ""},
    {"_5_Home2", "npc/khamur"},                    // he minds his shop
    {"_6_BauZhanYen", "npc/simmer"},               // and she has breakfast in another
    {"_NangRenMt_groundDashThing", "npc/simmer"},  // a story of her own, for whoever comes by
    {"_Chpt02_18_GovermentBase", ""},
    {"_Chpt03_2_BossRoom_SoulWallCrack", ""},  // here and below a scene begins anew with each visit
    {"_Chpt03_07_UncleZsOffice", ""},
    {"_Chpt03_04_1_Train_TO_TowerDefence", ""},
    {"_Chpt03_towerDefence_Start", ""},
};
bool Stays(std::string_view where, std::string_view who = "") {
    return std::ranges::find(kStay, std::pair(where, who)) != std::end(kStay);
}

using Friends = std::vector<std::string_view>;

// Without those who are at home in that stage.
Friends FriendsAmong(const std::vector<std::string>& figures, std::string_view stage = "") {
    Friends friends;
    std::ranges::copy_if(kFriends, std::back_inserter(friends), [&](std::string_view who) {
        return !Stays(stage, who) &&
               std::ranges::any_of(figures, [who](const auto& one) { return one.starts_with(who); });
    });
    return friends;
}

// In the saved game: he was in that stage, where this friend waits until he talks to him.
std::string MarkOf(std::string_view who, std::string_view stage) {
    return fmt::format("[{} in {}]", who, stage);
}

// What friends say by a stage's description, in the stage that has it first.
struct Step {
    const Dialogues2* Said;
    Friends Who;
    std::string_view Stage;
};

// In the order of the story.
const std::vector<Step>& TheirWay() {
    static const std::vector<Step> way = [] {
        std::vector<Step> steps;
        for (const auto& [name, stage] : pellorin::SceneData2::Table()) {
            for (const Dialogues2* said : stage->Needs().Said) {
                if (!said->Sentences.empty() && std::ranges::find(steps, said, &Step::Said) == steps.end()) {
                    steps.push_back({said, FriendsAmong(FiguresOf(said->Key)), name});
                }
            }
        }
        return steps;
    }();
    return way;
}

bool WereIn(std::string_view stage, const Friends& friends) {
    const auto waits = [stage](std::string_view who) {
        return redev::UserData::Current().HasTrigger(MarkOf(who, stage));
    };
    const auto hasSpoken = [&](const Step& step) {
        return step.Stage == stage && step.Said->IsTalked() &&
               std::ranges::find_first_of(step.Who, friends) != step.Who.end();
    };
    return std::ranges::any_of(friends, waits) || std::ranges::any_of(TheirWay(), hasSpoken);
}

// Who goes aside from a company while the others speak about him, and then comes back: they may say all
// again. Once `Gone` was said he is somewhere else.
struct Aside {
    std::string_view Said, Who, Gone;
};
constexpr Aside kAsides[] = {{"DroneNickelChat03", "npc/simmer_work", "DroneNickelCutScene"}};

class StepsAside : public host::Component {
public:
    const Dialogues2 *Said = nullptr, *Gone = nullptr;
    host::Ref<Object> Who;

    void Start() override {
        const auto& triggers = pellorin::SceneData2::Find(Owner().InScene().Name())->Triggers;
        const auto own =
            std::ranges::find(triggers, Owner().Name(), [](const auto& each) { return each.first; });
        _talk = own != triggers.end() ? dynamic_cast<const pellorin::Talk*>(own->second.get()) : nullptr;
        TurnTo(GoalNow());
    }
    void Update(float dt) override {
        constexpr float kTurns = 0.35f;  // seconds, as paper does, out of sight
        const auto* window = redev::quastel::TalkingUIManager::Instance.Get();
        if (Who && !(window && window->IsBusy())) {
            TurnTo(host::MoveTowards(Who->LocalScale().x, GoalNow(), dt / kTurns));
        }
    }

private:
    float GoalNow() const { return Gone->IsTalked() || (_talk && _talk->Next() == Said) ? 0.0f : 1.0f; }
    void TurnTo(float width) {
        Who->SetLocalScale({width, 1, 1});
        Who->SetActive(width > 0);
    }

    const pellorin::Talk* _talk = nullptr;  // the stage's
};

// A conversation, and the one since which nobody says it any more.
struct Past {
    std::string_view Said, Since;
};

// It isn't true any more, or only news for a beginner: that is said in one visit, so it ends with itself. Who
// said it stays, and has more to say.
constexpr Past kOver[] = {
    {"Tur_Food", "Tur_Food"},
    {"Tur_Weapon", "Tur_Weapon"},
    {"Bau01Chat", "Bau01Chat"},
    {"Bau01Carrot01", "Bau01Carrot01"},
    {"Bau02Chat", "Bau02Chat"},
    {"FindBag", "FindBag"},
    {"_1C04Farm_WeaponShop", "_1C04Farm_WeaponShop"},
    {"_1C04Farm_GrillRevive", "_1C04Farm_GrillRevive"},
    {"_1C04Farm_GrillVineChat", "GrillRevive01"},  // his guests have gone on to Grill's house
    {"Tur_Food", "GrillBossDefeated"},             // whoever got so far can cook and forge
    {"Tur_Weapon", "GrillBossDefeated"},
    {"Bau01Chat 2", "GrillBossDefeated"},  // who was the Forest King
    {"TunnelCityChat 2", "GrillBossDefeated"},
    {"BauAfterGrillChat", "GrillBossDefeated"},
    {"FarmerTreeChat_Cone", "GrillBossDefeated"},
};

bool IsOver(std::string_view conversation) {
    return std::ranges::any_of(kOver, [conversation](const Past& each) {
        return each.Said == conversation && Dialogues2::Named(each.Since).IsTalked();
    });
}

// Those of the conversations for which it doesn't hold.
std::string Without(std::string_view conversations, const std::function<bool(std::string_view)>& isLeftOut) {
    std::string rest;
    for (std::string_view key : redev::Split(conversations, ',')) {
        if (!isLeftOut(key)) {
            rest.append(rest.empty() ? "" : ",").append(key);
        }
    }
    return rest;
}

// Who sees the story again goes wherever he likes, and misses nothing there.
bool IsAwaited(std::string_view conversation) {
    return !conversation.empty() && !Dialogues2::Named(conversation).IsTalked() &&
           (redev::UserData::Current().HasTrigger(redev::UserData::StoryAgain) || Stays(conversation));
}

bool AreFurtherOn(const Friends& friends, std::string_view conversations, std::string_view stage) {
    const auto stages = pellorin::SceneData2::Table();
    const auto here = std::ranges::find(stages, stage, &redev::Pair<pellorin::SceneData*>::Name);
    return here != stages.end() && !Stays(stage) &&
           std::any_of(here + 1, stages.end(),
                       [&friends](const auto& later) { return WereIn(later.Name, friends); }) &&
           std::ranges::none_of(redev::Split(StillSaid(conversations), ','), IsAwaited);
}

}  // namespace

void LeaveAfter(Object& company, std::string_view conversations) {
    for (std::string_view conversation : redev::Split(conversations, ',')) {
        company.GetOrAdd<FollowsStory>().Absences.push_back({&Dialogues2::Named(conversation)});
    }
}

bool IsFriend(std::string_view figure) {
    return !FriendsAmong({"npc/" + std::string(figure)}).empty();
}

bool AreFurtherOn(std::string_view conversations, std::string_view stage) {
    return AreFurtherOn(FriendsAmong(FiguresOf(conversations)), conversations, stage);
}

void GoOnWithHero(Object& company, const Gathering& people) {
    const std::string& stage = company.InScene().Name();
    const Friends friends = FriendsAmong(people.Figures, stage);
    if (friends.empty()) {
        return;
    }
    company.GetOrAdd<FollowsStory>().IsFurtherOn = AreFurtherOn(friends, people.Said, stage);
    for (std::string_view who : friends) {
        redev::UserData::Current().SetTrigger(MarkOf(who, stage));
    }
}

void GoOnWithHero(Object& company, std::string_view conversations) {
    GoOnWithHero(company, Gathering{std::string(conversations), FiguresOf(conversations)});
}

bool HasLeft(const Object& company) {
    const auto* story = company.Get<FollowsStory>();
    return story && story->IsAway();
}

std::string StillSaid(std::string_view conversations) {
    return Without(conversations, IsOver);
}

Gathering GatheringNow(std::string_view conversations, std::string_view stage) {
    Gathering now{StillSaid(conversations), FiguresOf(conversations)};
    const bool areFurtherOn = AreFurtherOn(conversations, stage);
    const auto isGone = [areFurtherOn, stage](const std::string& who) {
        return IsAway(who) || (areFurtherOn && !FriendsAmong({who}, stage).empty());
    };
    const std::string without =
        Without(now.Said, [&](std::string_view key) { return std::ranges::any_of(FiguresOf(key), isGone); });
    if (!without.empty()) {
        std::erase_if(now.Figures, isGone);
        now.Said = without;
    }
    return now;
}

void FollowStory(Object& company, std::string_view conversations, const std::vector<std::string>& figures) {
    const std::string_view first = conversations.substr(0, conversations.find(','));
    for (const Traveller& traveller : Travellers()) {
        if (traveller.Who == first || std::ranges::find(figures, traveller.Who) != figures.end()) {
            company.GetOrAdd<FollowsStory>().Absences.push_back(traveller.Away);
        }
    }
    const auto keys = redev::Split(conversations, ',');
    for (const auto& [said, who, gone] : kAsides) {
        for (Object* child : company.Children()) {
            const auto* picture = child->Get<host::Sprite>();
            if (std::ranges::find(keys, said) != keys.end() && picture && picture->Image->Name() == who) {
                auto& aside = company.Add<StepsAside>();
                aside.Said = &Dialogues2::Named(said);
                aside.Gone = &Dialogues2::Named(gone);
                aside.Who = *child;
            }
        }
    }
}

void RunsOff::OnEnable() {
    _feet = Owner().Position().XY() - Vec2{0, Above};
}

void RunsOff::LateUpdate(float dt) {
    constexpr float kAhead = 0.35f, kSlope = 0.2f, kStep = 0.45f, kHighest = 1.05f;  // units
    constexpr float kLeaps = 5.5f, kPull = 12;                                       // a second; each second
    constexpr float kToes = 0.05f;
    const Vec2 ahead = _feet + Vec2{std::copysign(kAhead, Speed), 0};
    const bool isBarred = _falls == 0 && pellorin::IsInGround(ahead + Vec2{0, kStep});
    if (isBarred && !pellorin::IsInGround(ahead + Vec2{0, kHighest})) {
        _falls = -kLeaps;
    }
    const Vec2 toes{0, _falls == 0 ? kSlope : kToes};
    Vec2 next = _feet + Vec2{Speed * dt, 0};
    if ((isBarred && _falls == 0) || pellorin::IsInGround(next + toes)) {
        next.x = _feet.x;
    }
    _falls += kPull * dt;
    const float lowest = pellorin::GroundBelow(next + toes).value_or(next).y;
    next.y = std::max(lowest, _feet.y - _falls * dt);
    _falls = next.y == lowest ? 0 : _falls;
    _feet = next;
    Owner().SetPosition(_feet + Vec2{0, Above});
}

}  // namespace content
