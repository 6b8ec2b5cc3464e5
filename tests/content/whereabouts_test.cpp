/*
 * Checks which friends stand at a place, and what they say, as the story goes on. The first three
 * tests set what the hero has heard, and one of them also his triggers, and then ask PeopleNowAt,
 * CurrentConversations or HaveTravelledOn. The last two walk through the stage tables and compare
 * places in pairs, with TravellersIn reducing each talk to the friends who travel.
 * Dialogues2::Init has to run before talks are looked up, and the list of heard talks is shared,
 * so a test that fills it also empties it.
 */
#include "content/people/whereabouts.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <cmath>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "content/maps/stage_map.h"
#include "content/people/one_of_each.h"
#include "content/people/people.h"
#include "content/stages/stage_maker.h"
#include "dialogue/dialogues2.h"
#include "framework/creature_states.h"
#include "hero/hero_numbers.h"
#include "progress/game_manager.h"
#include "progress/user_status.h"
#include "tables/dialogues/dialogues_list.h"
#include "tables/scenes/scene_table.h"

namespace content {
namespace {

// Each row gives the talks a place can offer, the talks already heard, and the exact text and
// figures expected, order included. At the forge, hearing the first two talks brings up
// WeaponStoreChat2 and npc/simmer; once DroneNickelCutScene is heard as well, both are gone again.
TEST(Whereabouts, APlaceRemembersWhatHasHappened) {
    constexpr std::string_view kForge = "Tur_Weapon,WeaponStoreChat1,WeaponStoreChat2,WeaponStoreChat3";
    constexpr std::string_view kShop = "Bau01Chat,Bau01Chat 1,Bau01Chat 2";
    constexpr std::string_view kClinic =
        "_1C04Farm_WeaponShop,_1C04Farm_GrillVineChat,_1C04Farm_WeaponShop 1";
    const struct {
        std::string_view Mark;
        std::vector<std::string_view> Heard;
        std::string Said;
        std::vector<std::string> Figures;
    } visits[] = {
        // one long talk on each visit, and what is new comes first
        {kForge, {}, "Tur_Weapon,WeaponStoreChat1", {"npc/khamur"}},
        {kForge,
         {"Tur_Weapon", "WeaponStoreChat1"},
         "WeaponStoreChat2,WeaponStoreChat1",
         {"npc/khamur", "npc/simmer"}},
        {kForge,
         {"Tur_Weapon", "WeaponStoreChat1", "DroneNickelCutScene"},
         "WeaponStoreChat1",
         {"npc/khamur"}},
        {kForge,
         {"Tur_Weapon", "WeaponStoreChat1", "WeaponStoreChat2", "DroneNickelCutScene",
          "SimmerBossEndcutscene2"},
         "WeaponStoreChat3,WeaponStoreChat1,WeaponStoreChat2",
         {"npc/khamur", "npc/simmer"}},
        {kShop, {"Bau01Chat", "GrillBossDefeated"}, "Bau01Chat 1", {"npc/simmer", "npc/zhang"}},
        {kShop,
         {"Bau01Chat", "GrillBossDefeated", "DroneNickelCutScene"},
         "Bau01Chat 1",
         {"npc/simmer", "npc/zhang"}},  // Zhang leaves with Simmer
        {kClinic, {"GrillRevive01"}, "_1C04Farm_WeaponShop,_1C04Farm_WeaponShop 1", {"npc/professor"}},
    };
    pellorin::Dialogues2::Init();
    auto& heard = pellorin::UserStatus::Current().Talked;
    for (const auto& visit : visits) {
        // Rows must not build on each other, so the memory starts empty for each.
        heard.Clear();
        for (std::string_view talk : visit.Heard) {
            heard.Add(&pellorin::Dialogues2::Named(talk));
        }
        const Gathering people = PeopleNowAt(visit.Mark, "anywhere");
        EXPECT_EQ(people.Said, visit.Said);
        EXPECT_EQ(people.Figures, visit.Figures) << visit.Said;
    }
    heard.Clear();
}

// Takes the far end of the story, with all talks in the table heard, and demands that a place
// still has something to repeat.
TEST(Whereabouts, NobodyWhoStaysRunsOutOfWords) {
    pellorin::Dialogues2::Init();
    auto& heard = pellorin::UserStatus::Current().Talked;
    for (const pellorin::Dialogues2* talk : pellorin::DialoguesList::Table()) {
        heard.Add(talk);
    }
    for (const StagePlan& plan : AllStages()) {
        for (const StagePlace& place : plan.Places) {
            for (std::string_view kind : {"Chats ", "Simmer ", "Golem "}) {
                // A place with Until set is left out, as it isn't meant to last. What follows the
                // prefix is the list of talks, so "Chats a,b" asks for "a,b".
                if (place.Name.starts_with(kind) && place.Until.empty()) {
                    EXPECT_NE(CurrentConversations(place.Name.substr(kind.size())), "")
                        << plan.Scene << place.Name;
                }
            }
        }
    }
    heard.Clear();
}

// Keeps the figures that move from place to place, so that locals don't count as friends met
// twice.
std::vector<std::string> TravellersIn(std::string_view conversations) {
    constexpr std::string_view kFriends[] = {"npc/grill", "npc/simmer", "npc/simmer_work", "npc/khamur",
                                             "npc/nickle"};
    std::vector<std::string> figures = FiguresOf(conversations);
    std::erase_if(figures, [&](const auto& figure) { return std::ranges::count(kFriends, figure) == 0; });
    return figures;
}

// A hero who goes back home doesn't meet friends there who wait for him further on, unless he has missed
// something.
TEST(Whereabouts, FriendsWaitInOnePlace) {
    using redev::UserData;
    constexpr std::string_view kHome = "_5_Home2", kPonds = "_6_BauZhanYen";
    constexpr std::string_view kAtPonds = "[npc/simmer in _6_BauZhanYen]",
                               kAtHome = "[npc/simmer in _5_Home2]",
                               kAtStarGate = "[npc/simmer in _8_BauZhanYenTunnel_2]";
    constexpr std::string_view kStove = "Tur_Food,Default", kBreakfast = "Bau01Chat,Bau01Chat 1";
    const struct {
        std::string_view Mark, Stage;
        std::vector<std::string_view> Triggers, Heard;
        bool HaveTravelledOn;
    } visits[] = {
        {kStove, kHome, {kAtHome}, {"Tur_Food"}, false},
        {kStove, kHome, {kAtHome, kAtPonds}, {"Tur_Food"}, true},
        {kStove, kHome, {kAtHome, kAtPonds}, {}, false},  // the hero can't cook yet
        {kBreakfast, kPonds, {kAtHome, kAtPonds}, {}, false},
        // Otherwise Simmer's words about somebody who waits at the station would come from nowhere.
        {"BauTunnelCitySkeletonChat1", "_7_BauZhanYenTunnel", {kAtStarGate}, {}, true},
        {kStove, kHome, {kAtPonds, UserData::StoryAgain}, {"Tur_Food"}, false},
        {kStove, kHome, {kAtPonds, UserData::StoryAgain}, {"Tur_Food", "Default"}, true},
    };
    pellorin::Dialogues2::Init();
    redev::QSManager game;
    game.OnEnable();
    auto& heard = pellorin::UserStatus::Current().Talked;
    // The first three rows show that a trigger further on is not enough: with the one at the ponds
    // set, Simmer has left home if Tur_Food is heard, but not otherwise. With StoryAgain, in the
    // last two rows, both talks of the stove must have been heard.
    for (const auto& visit : visits) {
        heard.Clear();
        for (std::string_view talk : visit.Heard) {
            heard.Add(&pellorin::Dialogues2::Named(talk));
        }
        UserData::Current().Triggerd.assign(visit.Triggers.begin(), visit.Triggers.end());
        EXPECT_EQ(HaveTravelledOn(visit.Mark, visit.Stage), visit.HaveTravelledOn)
            << visit.Mark << visit.Triggers.size() << visit.Heard.size();
    }
    for (std::string_view talk : {"Tur_Weapon", "WeaponStoreChat1"}) {
        heard.Add(&pellorin::Dialogues2::Named(talk));
    }
    // With these two talks heard, the forge offered WeaponStoreChat2 with Simmer in the first
    // test. Here the trigger at the ponds places Simmer further on, so that talk falls away and
    // one already heard is repeated.
    UserData::Current().Triggerd = {std::string(kAtHome), std::string(kAtPonds)};
    const Gathering shop = PeopleNowAt("Tur_Weapon,WeaponStoreChat1,WeaponStoreChat2", kHome);
    EXPECT_EQ(shop.Said, "WeaponStoreChat1");  // only the smith is in the shop
    EXPECT_EQ(shop.Figures, std::vector<std::string>{"npc/khamur"});
    heard.Clear();
}

// Friends travel along. If the hero goes back a stage, he doesn't meet a friend there who has just spoken to
// him here, except at home, and where a scene begins anew with each visit.
TEST(Whereabouts, FriendsGoOnWithTheStory) {
    // Talks in these stages still count as heard, but their talkers don't go into the list of
    // places behind, so a friend may be met there again.
    constexpr std::string_view kAlwaysThere[] = {
        "_Chpt02_18_GovermentBase", "_Chpt03_2_BossRoom_SoulWallCrack", "_Chpt03_07_UncleZsOffice",
        "_Chpt03_04_1_Train_TO_TowerDefence", "_Chpt03_towerDefence_Start"};
    pellorin::Dialogues2::Init();
    redev::QSManager game;  // knows where the hero was
    game.OnEnable();
    auto& heard = pellorin::UserStatus::Current().Talked;
    heard.Clear();
    // The talk is copied, because needs lives for just one round of the loop below. The stage name
    // is only a view and relies on the table staying in place.
    std::vector<std::pair<std::string_view, std::string>> behind;  // stages, and what is said there
    for (const auto& [stage, description] : pellorin::SceneData2::Table()) {
        const pellorin::StageNeeds needs = pellorin::NeedsOfStage(stage);
        for (const pellorin::Dialogues2* talk : needs.Said) {
            if (talk->Sentences.empty() || heard.Contains(talk)) {
                continue;
            }
            // Must come before the check, as HaveTravelledOn depends on what has been heard.
            heard.Add(talk);
            for (const auto& [place, said] : behind) {
                const auto here = TravellersIn(talk->Key), there = TravellersIn(said);
                // find_first_of gives here.end() if the two talks share no friend. If they do
                // share one, the earlier place must count as left behind.
                EXPECT_TRUE(std::ranges::find_first_of(here, there) == here.end() ||
                            HaveTravelledOn(said, place))
                    << said << " in " << place << " after " << talk->Key;
            }
        }
        // Talkers are added after this stage's own talks are compared, so they are held against
        // later stages in the table, not against their own.
        for (const pellorin::NeededObject& object : needs.Objects) {
            if (object.Use == pellorin::Use::Talker && std::ranges::count(kAlwaysThere, stage) == 0) {
                behind.emplace_back(stage, object.State);
            }
        }
    }
    // Without this the test would also pass if no talker were found, having compared nothing.
    EXPECT_FALSE(behind.empty());
    heard.Clear();
}

// A friend changes places while nobody sees her. If the next place came into view a moment later, the hero
// would meet her twice.
TEST(Whereabouts, FriendsAreNotMetTwiceWithinSeconds) {
    using redev::StateOutOfHeroSight, redev::quastel::hero_numbers::kWalkingSpeed;
    constexpr float kSeconds = 3, kSameFloor = 1.5f;  // units
    // A view reaches X to either side, so it is twice that wide; the far limit adds the way the
    // hero walks in 3 seconds. If X were 10 and the speed 4, gaps between 20 and 32 would count.
    constexpr float kInOneView = 2 * StateOutOfHeroSight::X,
                    kFarDistance = kInOneView + kSeconds * kWalkingSpeed;
    pellorin::Dialogues2::Init();
    for (const StagePlan& plan : AllStages()) {
        if (IsHomeOfFriends(plan.Scene)) {
            continue;
        }
        const StageMap map(plan.Map);
        const std::vector<pellorin::NeededObject> needs = pellorin::NeedsOfStage(plan.Scene).Objects;
        std::vector<std::pair<host::Vec2, std::vector<std::string>>> places;  // and who is there
        for (const StagePlace& place : plan.Places) {
            std::string_view said;
            // The longer prefix has to come last, because the last match wins. "Company each time
            // a" first matches "Company " and gives "each time a", then the longer prefix corrects
            // it to "a".
            for (std::string_view kind : {"Chats ", "Simmer ", "Company ", "Company each time "}) {
                said = place.Name.starts_with(kind) ? place.Name.substr(kind.size()) : said;
            }
            // A Talker found at this place overrides the name with its State. The view stays good
            // because needs outlives the loop.
            for (const pellorin::NeededObject& need : needs) {
                const bool isHere = need.Use == pellorin::Use::Talker && need.Path == place.Name;
                said = isHere ? std::string_view(need.State) : said;
            }
            if (!said.empty()) {
                places.emplace_back(map.Mark(place.Mark), TravellersIn(said));
            }
        }
        // Pairs come up in both orders, and a place also meets itself. As the gap must be positive
        // and wider than one view, a pair counts in one order and a place never fails against
        // itself.
        for (const auto& [here, people] : places) {
            for (const auto& [there, others] : places) {
                const host::Vec2 way = there - here;
                const bool isNext =
                    way.x > kInOneView && way.x < kFarDistance && std::abs(way.y) < kSameFloor;
                EXPECT_FALSE(isNext && std::ranges::find_first_of(people, others) != people.end())
                    << plan.Scene << " at x " << here.x << " and " << there.x;
            }
        }
    }
}

}  // namespace
}  // namespace content
