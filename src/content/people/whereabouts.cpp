#include "content/people/whereabouts.h"

#include <fmt/format.h>

#include <algorithm>
#include <functional>
#include <iterator>
#include <utility>

#include "content/people/people.h"
#include "dialogue/bubble_talkers.h"
#include "dialogue/dialogues2.h"
#include "framework/text.h"
#include "host/drawing/camera.h"
#include "host/drawing/sprite.h"
#include "host/physics/collider.h"
#include "progress/game_manager.h"
#include "tables/scenes/scene_table.h"

namespace content {
namespace {

using host::Object;
using pellorin::Dialogues2;

using Row = std::pair<std::string_view, std::string_view>;

// Friends travel with the hero. When he has met a friend in a later stage, this friend is no longer in the
// earlier stages.
constexpr std::string_view kFriends[] = {"npc/grill", "npc/simmer", "npc/khamur", "npc/nickle",
                                         "npc/cone",  "npc/wei",    "npc/yating"};
// Exceptions to this rule. Most rows contain a stage and the friend who stays there. If no friend is named,
// all friends stay. The other rows contain a conversation that teaches the hero something. Its speakers stay
// until he has heard it.
constexpr Row kStay[] = {
    {"Tur_Food", ""},
    {"Tur_Weapon", ""},
    {"_5_Home2", "npc/khamur"},                    // Khamur has his shop here
    {"_6_BauZhanYen", "npc/simmer"},               // Simmer has breakfast here
    {"_Chpt02_mountain_C04", "npc/grill"},         // Grill is ill, and rides in the car
    {"_NangRenMt_groundDashThing", "npc/simmer"},  // the steps of Simmer's own story are in this stage
    {"_Chpt02_18_GovermentBase", ""},
    // from this row on: friends stay because they have a scene that plays again at each visit
    {"_Chpt03_2_BossRoom_SoulWallCrack", ""},
    {"_Chpt03_07_UncleZsOffice", ""},
    {"_Chpt03_04_1_Train_TO_TowerDefence", ""},
    {"_Chpt03_towerDefence_Start", ""},
};

// `kGone` has two kinds of rows:
// - People who are missing everywhere for a time. They are named by their sprites.
// - Conversations that end forever, either because the story has moved on, or because they are only news for
//   a beginner. News for a beginner ends when the hero has heard it once. Its speakers stay, because they
//   also have other conversations.
//
// The second text of a row says when the people are missing, or when the conversation ends, in the form that
// `LeaveAfter` explains.
constexpr std::string_view kHerSoulIsLost = "DroneNickelCutScene..SimmerBossEndcutscene2";
constexpr Row kGone[] = {
    {"npc/simmer", kHerSoulIsLost},
    {"npc/simmer_work", kHerSoulIsLost},
    {"npc/pineapple", "_Chpt03_Desert02Putrid_2.._Chpt03_Desert02Putrid02_2"},  // he is inside a tin
    {"Tur_Food", "Tur_Food,GrillBossDefeated"},  // after this boss the hero no longer needs these lessons
    {"Tur_Weapon", "Tur_Weapon,GrillBossDefeated"},
    {"Bau01Chat", "Bau01Chat"},
    {"Bau01Carrot01", "Bau01Carrot01"},
    {"Bau02Chat", "Bau02Chat"},
    {"FindBag", "FindBag"},
    {"_1C04Farm_WeaponShop", "_1C04Farm_WeaponShop"},
    {"_1C04Farm_GrillRevive", "_1C04Farm_GrillRevive"},
    {"_1C04Farm_GrillVineChat", "GrillRevive01"},  // ends then, because its speakers go to Grill's house
    {"Bau01Chat 2", "GrillBossDefeated"},          // this conversation is about the Forest King
    {"TunnelCityChat 2", "GrillBossDefeated"},
    {"BauAfterGrillChat", "GrillBossDefeated"},
    {"FarmerTreeChat_Cone", "GrillBossDefeated"},
};

// Returns true for conversations that can wait. If their speakers also have something else to say that is
// new, these conversations only begin at a later visit to the camp. Otherwise a new player would stand there
// and listen for minutes.
bool IsForAnotherVisit(std::string_view conversation) {
    constexpr std::string_view kLater[] = {"Default", "WeaponStoreChat2", "WeaponStoreChat3"};
    return std::ranges::find(kLater, conversation) != std::end(kLater);
}

// A time in which somebody is away. It begins when one conversation ends, and lasts until another one ends,
// or forever. The second one must not be the conversation of a defeated boss, because a new fight against
// this boss resets such conversations.
struct Absence {
    const Dialogues2* Since;
    const Dialogues2* Until = nullptr;

    bool IsNow() const { return Since->IsTalked() && !(Until && Until->IsTalked()); }
};

std::vector<Absence> AbsencesIn(std::string_view times) {
    constexpr std::string_view kUntil = "..";
    std::vector<Absence> absences;
    for (std::string_view time : redev::Split(times, ',')) {
        const size_t end = time.find(kUntil);
        absences.push_back({&Dialogues2::Named(time.substr(0, end))});
        if (end != time.npos) {
            absences.back().Until = &Dialogues2::Named(time.substr(end + kUntil.size()));
        }
    }
    return absences;
}

std::vector<Absence> AbsencesOf(std::string_view what) {
    const auto* row = std::ranges::find(kGone, what, &Row::first);
    return row != std::end(kGone) ? AbsencesIn(row->second) : std::vector<Absence>();
}

bool IsGone(std::string_view what) {
    return std::ranges::any_of(AbsencesOf(what), &Absence::IsNow);
}

// Removes people from a stage when they are somewhere else according to the story. If this happens during the
// hero's visit, they disappear as soon as the camera doesn't show them.
class FollowsStory : public host::Component {
public:
    std::vector<Absence> Absences;
    bool AreInLaterStage = false;  // true: the friends wait for the hero in a later stage

    bool IsAway() const {
        const auto* talker = Owner().Get<redev::quastel::BubbleTalker>();
        return AreInLaterStage || (talker && talker->IsOver()) ||
               std::ranges::any_of(Absences, &Absence::IsNow);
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
        // People who say nothing have no collider, so their sprite shows where they are.
        const auto* picture = Owner().Get<host::Sprite>();
        if (!camera || (!reach && !picture)) {
            return false;
        }
        const host::Area place = reach ? reach->Bounds() : picture->Bounds();
        return camera->VisibleArea().Overlaps(place) && !IsInMoment();
    }
    // Returns whether a scene of the story shows all these people at another place now. Their sprites here
    // are hidden during that scene.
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
    // Hides the people and switches off their collider. Their parent object stays active, because the stage's
    // description looks for it. Things stay visible, too, for example a ladder that Simmer has built. But a
    // can telephone disappears when nobody speaks through it any more.
    void Leave() {
        if (Owner().Get<host::Sprite>() && !Owner().GetBelow<host::Collider>(true)) {
            // this person is only a sprite; if it stayed active, `OneOfEach` could show the person here again
            Owner().SetActive(false);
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

bool MustStay(std::string_view where, std::string_view who = "") {
    return std::ranges::find(kStay, Row(where, who)) != std::end(kStay);
}

using Friends = std::vector<std::string_view>;

// Returns the friends among the figures. Those who live in this stage are left out.
Friends FriendsAmong(const std::vector<std::string>& figures, std::string_view stage = "") {
    Friends friends;
    std::ranges::copy_if(kFriends, std::back_inserter(friends), [&](std::string_view who) {
        return !MustStay(stage, who) &&
               std::ranges::any_of(figures, [who](const auto& one) { return one.starts_with(who); });
    });
    return friends;
}

// Returns the name of a note in the saved game. It says that the hero has been in this stage, and that this
// friend waits for him there.
std::string MarkOf(std::string_view who, std::string_view stage) {
    return fmt::format("[{} in {}]", who, stage);
}

// A conversation, the friends who take part in it, and the first stage whose description contains it.
struct Step {
    const Dialogues2* Said;
    Friends Who;
    std::string_view Stage;
};

// Returns all conversations with friends, in the order of the story.
const std::vector<Step>& ConversationsOfFriends() {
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
    return std::ranges::any_of(friends, waits) || std::ranges::any_of(ConversationsOfFriends(), hasSpoken);
}

// Returns all conversations for which `isLeftOut` is false.
std::string Without(std::string_view conversations, const std::function<bool(std::string_view)>& isLeftOut) {
    std::string rest;
    for (std::string_view key : redev::Split(conversations, ',')) {
        if (!isLeftOut(key)) {
            rest.append(rest.empty() ? "" : ",").append(key);
        }
    }
    return rest;
}

// Returns whether friends wait until the hero has heard this conversation. This is so if it teaches him
// something, or if the player plays the story again.
bool IsAwaited(std::string_view conversation) {
    return !conversation.empty() && !Dialogues2::Named(conversation).IsTalked() &&
           (redev::UserData::Current().HasTrigger(redev::UserData::StoryAgain) || MustStay(conversation));
}

bool HaveTravelledOn(const Friends& friends, std::string_view conversations, std::string_view stage) {
    const auto stages = pellorin::SceneData2::Table();
    const auto here = std::ranges::find(stages, stage, &redev::Pair<pellorin::SceneData*>::Name);
    return here != stages.end() && !MustStay(stage) &&
           std::any_of(here + 1, stages.end(),
                       [&friends](const auto& later) { return WereIn(later.Name, friends); }) &&
           std::ranges::none_of(redev::Split(CurrentConversations(conversations), ','), IsAwaited);
}

}  // namespace

void LeaveAfter(Object& company, std::string_view times) {
    auto& absences = company.GetOrAdd<FollowsStory>().Absences;
    std::ranges::copy(AbsencesIn(times), std::back_inserter(absences));
}

bool IsFriend(std::string_view figure) {
    return !FriendsAmong({"npc/" + std::string(figure)}).empty();
}

bool HaveTravelledOn(std::string_view conversations, std::string_view stage) {
    return HaveTravelledOn(FriendsAmong(FiguresOf(conversations)), conversations, stage);
}

bool HasTravelledOn(std::string_view figure, std::string_view stage) {
    const Friends friends = FriendsAmong({std::string(figure)}, stage);
    return !friends.empty() && HaveTravelledOn(friends, "", stage);
}

bool HasLeft(const Object& company) {
    const auto* story = company.Get<FollowsStory>();
    return story && story->IsAway();
}

std::string CurrentConversations(std::string_view conversations) {
    if (conversations.empty()) {
        return {};  // the figure says nothing here
    }
    std::string news, known;
    for (std::string_view key : redev::Split(conversations, ',')) {
        const bool isHeard = Dialogues2::Named(key).IsTalked();
        const bool waits = !isHeard && !news.empty() && IsForAnotherVisit(key);
        if (!waits && !IsGone(key)) {
            std::string& talks = isHeard ? known : news;
            talks.append(talks.empty() ? "" : ",").append(key);
        }
    }
    return news + (news.empty() || known.empty() ? "" : ",") + known;
}

Gathering PeopleNowAt(std::string_view conversations, std::string_view stage) {
    Gathering now{CurrentConversations(conversations), {}};
    const auto comesLater = [said = redev::Split(now.Said, ',')](std::string_view key) {
        return IsForAnotherVisit(key) && std::ranges::find(said, key) == said.end();
    };
    now.Figures = FiguresOf(Without(conversations, comesLater));
    const bool areFurtherOn = HaveTravelledOn(conversations, stage);
    const auto isGone = [areFurtherOn, stage](const std::string& who) {
        return IsGone(who) || (areFurtherOn && !FriendsAmong({who}, stage).empty());
    };
    const std::string without =
        Without(now.Said, [&](std::string_view key) { return std::ranges::any_of(FiguresOf(key), isGone); });
    if (!without.empty()) {
        std::erase_if(now.Figures, isGone);
        now.Said = without;
    }
    return now;
}

void LeaveWhileOneIsMissing(Object& company, const std::vector<std::string>& figures) {
    for (std::string_view who : figures) {
        for (const Absence& absence : AbsencesOf(who)) {
            company.GetOrAdd<FollowsStory>().Absences.push_back(absence);
        }
    }
}

void FollowStory(Object& company, const Gathering& people) {
    LeaveWhileOneIsMissing(company, people.Figures);
    const std::string& stage = company.InScene().Name();
    const Friends friends = FriendsAmong(people.Figures, stage);
    if (!friends.empty()) {
        company.GetOrAdd<FollowsStory>().AreInLaterStage = HaveTravelledOn(friends, people.Said, stage);
    }
    for (std::string_view who : friends) {
        redev::UserData::Current().SetTrigger(MarkOf(who, stage));
    }
}

}  // namespace content
