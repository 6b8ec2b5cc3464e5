#include "progress/boss_records.h"

#include <string>

#include "progress/game_manager.h"
#include "progress/older_lists.h"
#include "progress/user_status.h"

namespace pellorin {
namespace {

constexpr std::string_view kTalks[] = {
    "WancaiDefeated",        "GrillBossRetreated",
    "CancerBossDefeated",    "DefeatDroneBoss",
    "PlantBossDefeated",     "SimmerBossEnd",
    "DefeatPutrid",          "TowerDefenceEnd",
    "DeepRuinBossFightEnd",  "_Chpt03_2_GovermentBase_RuinBossEnd",
    "_Chpt03_2_ConeBossEnd",
};
// Dialogues in which the hero meets or beats the bosses of chapter 1. DeleteBossRecords removes all of them
// from `UserData`, the older part of the saved game. But from UserStatus it only removes those in `kTalks`,
// so that the player can skip the others.
constexpr std::string_view kOlderTalks[] = {
    "VineBossFirstContact", "VineBossSeen1", "VineBossSeen2",      "VineBossDefeated",  "WanCaiToFight",
    "WancaiDefeated",       "GrillBossSeen", "GrillBossRetreated", "GrillBossDefeated",
};
constexpr std::string_view kTriggers[] = {
    "_17_FrozenSoilShawamaBossRoom:Shawama",
    "_Chpt02_02_mountain_CancerBossRoom:FightClub",
    "_Chpt02_06_PlantRebel_BossRoom:FightClub",
    "_Chpt02_16_HighWay:FightClub01",
    "_Chpt02_16_HighWay:FightClub02",
    "_Chpt02_16_HighWay:FightClub03",
    "_Chpt02_17_HighWay_SimmerBossRoom:FightClub01",
    "_Chpt03_06_Desert_BossRoom_ConeBoss:FightClub01",
    "_Chpt03_2_BossRoom_SoulWallCrack:FightClub01",
    "_Chpt03_FinalBoss:Putrid",
};

}  // namespace

void DeleteBossRecords() {
    UserData& record = QSManager::Instance->UserData;
    BossRecoreds bosses;
    for (std::string_view talk : kOlderTalks) {
        bosses.BossDialogues.push_back(std::make_shared<Dialogues>(Dialogues2::Named(talk)));
    }
    record.DeleteBossRecord(bosses);
    for (std::string_view talk : kTalks) {
        if (Dialogues2* dialogue = Dialogues2::FindByKey(talk)) {
            UserStatus::Current().SetHeard(*dialogue, false);
        }
    }
    for (std::string_view trigger : kTriggers) {
        std::erase(record.Triggerd, trigger);
    }
}

}  // namespace pellorin
