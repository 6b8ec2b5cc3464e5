#include "content/people/whereabouts.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <string>
#include <string_view>
#include <vector>

#include "content/people/people.h"
#include "content/stages/stage_maker.h"
#include "dialogue/dialogues2.h"
#include "progress/user_status.h"
#include "tables/dialogues/dialogues_list.h"
#include "tables/scenes/scene_table.h"

namespace content {
namespace {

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
        {kForge, {}, std::string(kForge), {"npc/khamur", "npc/simmer"}},
        {kForge, {"Tur_Weapon"}, std::string(kForge.substr(11)), {"npc/khamur", "npc/simmer"}},
        {kForge, {"Tur_Weapon", "DroneNickelCutScene"}, "WeaponStoreChat1", {"npc/khamur"}},
        {kShop, {"Bau01Chat", "GrillBossDefeated"}, "Bau01Chat 1", {"npc/simmer", "npc/zhang"}},
        {kShop, {"GrillBossDefeated", "DroneNickelCutScene"}, "", {"npc/zhang"}},
        {kClinic, {"GrillRevive01"}, "_1C04Farm_WeaponShop,_1C04Farm_WeaponShop 1", {"npc/professor"}},
    };
    pellorin::Dialogues2::Init();
    auto& heard = pellorin::UserStatus::Current().Talked;
    for (const auto& visit : visits) {
        heard.Clear();
        for (std::string_view talk : visit.Heard) {
            heard.Add(&pellorin::Dialogues2::Named(talk));
        }
        const Gathering people = GatheringNow(visit.Mark);
        EXPECT_EQ(people.Said, visit.Said);
        EXPECT_EQ(people.Figures, visit.Figures) << visit.Said;
    }
    heard.Clear();
}

TEST(Whereabouts, NobodyWhoStaysRunsOutOfWords) {
    pellorin::Dialogues2::Init();
    auto& heard = pellorin::UserStatus::Current().Talked;
    for (const pellorin::Dialogues2* talk : pellorin::DialoguesList::Table()) {
        heard.Add(talk);
    }
    for (const StagePlan& plan : AllStages()) {
        for (const StagePlace& place : plan.Places) {
            for (std::string_view kind : {"Chats ", "Simmer ", "Golem "}) {
                if (place.Name.starts_with(kind) && place.Until.empty()) {
                    EXPECT_NE(StillSaid(place.Name.substr(kind.size())), "") << plan.Scene << place.Name;
                }
            }
        }
    }
    heard.Clear();
}

// From the second chapter on they travel along. Whoever comes back chapters later doesn't find them where
// they spoke of what lay ahead, except at home, and where a scene begins anew with each visit.
TEST(Whereabouts, FriendsGoOnWithTheStory) {
    constexpr std::string_view kAlwaysThere[] = {
        "_Chpt03_2_BossRoom_SoulWallCrack", "_Chpt03_07_UncleZsOffice", "_Chpt03_04_1_Train_TO_TowerDefence",
        "_Chpt03_11_EndingArkShip"};
    constexpr std::string_view kFriends[] = {"npc/grill", "npc/simmer", "npc/khamur", "npc/nickle"};
    pellorin::Dialogues2::Init();
    for (const StagePlan& plan : AllStages()) {
        if (!plan.Scene.starts_with("_Chpt0") || std::ranges::count(kAlwaysThere, plan.Scene) > 0) {
            continue;
        }
        const pellorin::StageNeeds needs = pellorin::NeedsOfStage(plan.Scene);
        for (const StagePlace& place : plan.Places) {
            const auto talker =
                std::ranges::find_if(needs.Objects, [&](const pellorin::NeededObject& object) {
                    return object.Use == pellorin::Use::Talker && object.Path == place.Name;
                });
            if (talker != needs.Objects.end() && place.Until.empty()) {
                const std::vector<std::string> figures = FiguresOf(talker->State);
                EXPECT_EQ(std::ranges::find_first_of(figures, kFriends), figures.end())
                    << place.Name << " in " << plan.Scene;
            }
        }
    }
}

}  // namespace
}  // namespace content
