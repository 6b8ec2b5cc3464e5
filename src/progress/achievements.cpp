/*
 * Reports achievements to the store under their textual identifiers, and adds up the time played.
 */
#include "progress/achievements.h"

#include "host/scene/world.h"
#include "progress/game_manager.h"

namespace pellorin {
namespace {

// Indexed by the number of the enum value, so both lists need the same order:
// `ACHIEVEMENT_WangCai` is 6 and its name stands at index 6. A value inserted into only one list
// gives all later ones the wrong name.
constexpr std::string_view kNames[] = {
    "None",
    "ACHIEVEMENT_Tutored",
    "ACHIEVEMENT_Chapter_1",
    "ACHIEVEMENT_Chp1Food",
    "ACHIEVEMENT_Chp1Weapon",
    "ACHIEVEMENT_VineGolum",
    "ACHIEVEMENT_WangCai",
    "ACHIEVEMENT_Lord_of_Forest",
    "ACHIEVEMENT_ExpMax",
    "ACHIEVEMENT_EvilNeverDie",
    "ACHIEVEMENT_FirstCooking",
    "ACHIEVEMENT_Guava",
    "ACHIEVEMENT_Surface",
    "ACHIEVEMENT_Diffculty1",
    "ACHIEVEMENT_Diffculty2",
    "ACHIEVEMENT_Diffculty3",
    "ACHIEVEMENT_Chp2Food",
    "ACHIEVEMENT_Chp2Weapon",
    "ACHIEVEMENT_SaveGrill",
    "ACHIEVEMENT_Chapter_2",
    "ACHIEVEMENT_MeatTurret",
    "ACHIEVEMENT_PlantBoss",
    "ACHIEVEMENT_Nickle",
    "ACHIEVEMENT_Simmer",
    "ACHIEVEMENT_Putrid_Is_Watching",
    "ACHIEVEMENT_GoodChef",
    "NEW_ACHIEVEMENT_CookLevelUp",
    "NEW_ACHIEVEMENT_GOFaster",
    "NEW_ACHIEVEMENT_Putrid_Revived",
    "NEW_ACHIEVEMENT_CookChpt01LevelUp",
    "NEW_ACHIEVEMENT_AllFood",
    "NEW_ACHIEVEMENT_AllWeapon",
    "NEW_ACHIEVEMENT_legendaryDish",
    "NEW_ACHIEVEMENT_WarpMessage",
    "NEW_ACHIEVEMENT_GiveItUp",
    "NEW_ACHIEVEMENT_Angel",
    "NEW_ACHIEVEMENT_ConeBoss",
    "NEW_ACHIEVEMENT_Putrid_Boss",
    "NEW_ACHIEVEMENT_GoodEnd",
};

}  // namespace

std::string_view NameOfAchievement(Achievement achievement) {
    return kNames[static_cast<int>(achievement)];
}

void AchievementManager::GainAchievement(Achievement achievement) {
    // An achievement earned while there is no initialized store is dropped here, not kept for
    // later.
    if (Init()) {
        Store->SetAchievement(NameOfAchievement(achievement));
    }
}

void PlayTimeRecorder::Update(float /*dt*/) {
    if (QSManager::Instance) {
        // Uses the unscaled time instead of `dt`, so that slowed or stopped game time counts in
        // full.
        QSManager::Instance->UserData.PlayTimeInSeconds += static_cast<float>(Time().UnscaledDelta);
    }
}

}  // namespace pellorin
