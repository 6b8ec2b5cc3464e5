#include "content/people/whereabouts.h"

#include <gtest/gtest.h>

#include <string>
#include <string_view>
#include <vector>

#include "content/stages/stage_maker.h"
#include "dialogue/dialogues2.h"
#include "progress/user_status.h"
#include "tables/dialogues/dialogues_list.h"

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

}  // namespace
}  // namespace content
