#pragma once

#include <memory>
#include <string_view>

#include "framework/names.h"
#include "host/scene/component.h"

namespace pellorin {

// The achievements that an online store can grant the player. The name of each value is its identifier in the
// store.
enum class Achievement : int {
    None = 0,
    ACHIEVEMENT_Tutored,
    ACHIEVEMENT_Chapter_1,
    ACHIEVEMENT_Chp1Food,
    ACHIEVEMENT_Chp1Weapon,
    ACHIEVEMENT_VineGolum,
    ACHIEVEMENT_WangCai,
    ACHIEVEMENT_Lord_of_Forest,
    ACHIEVEMENT_ExpMax,
    ACHIEVEMENT_EvilNeverDie,
    ACHIEVEMENT_FirstCooking,
    ACHIEVEMENT_Guava,
    ACHIEVEMENT_Surface,
    ACHIEVEMENT_Diffculty1,
    ACHIEVEMENT_Diffculty2,
    ACHIEVEMENT_Diffculty3,
    ACHIEVEMENT_Chp2Food,
    ACHIEVEMENT_Chp2Weapon,
    ACHIEVEMENT_SaveGrill,
    ACHIEVEMENT_Chapter_2,
    ACHIEVEMENT_MeatTurret,
    ACHIEVEMENT_PlantBoss,
    ACHIEVEMENT_Nickle,
    ACHIEVEMENT_Simmer,
    ACHIEVEMENT_Putrid_Is_Watching,
    ACHIEVEMENT_GoodChef,
    NEW_ACHIEVEMENT_CookLevelUp,
    NEW_ACHIEVEMENT_GOFaster,
    NEW_ACHIEVEMENT_Putrid_Revived,
    NEW_ACHIEVEMENT_CookChpt01LevelUp,
    NEW_ACHIEVEMENT_AllFood,
    NEW_ACHIEVEMENT_AllWeapon,
    NEW_ACHIEVEMENT_legendaryDish,
    NEW_ACHIEVEMENT_WarpMessage,
    NEW_ACHIEVEMENT_GiveItUp,
    NEW_ACHIEVEMENT_Angel,
    NEW_ACHIEVEMENT_ConeBoss,
    NEW_ACHIEVEMENT_Putrid_Boss,
    NEW_ACHIEVEMENT_GoodEnd,
};
std::string_view NameOfAchievement(Achievement achievement);

// The online store where the game was bought. The game may grant the same achievement several times; the
// store ignores this.
class Store {
public:
    virtual ~Store() = default;
    virtual bool IsInitialized() = 0;
    virtual bool SetAchievement(std::string_view identifier) = 0;  // returns false if that fails
};

struct AchievementManager {
    // Null if the game has no store, which is the case at present. Then `GainAchievement` does nothing.
    static inline std::unique_ptr<pellorin::Store> Store;

    static bool Init() { return Store && Store->IsInitialized(); }
    static void GainAchievement(Achievement achievement);
};

// Each time it is enabled, grants the achievement for beating the lord of the forest.
class OnEnableToAchiementGrillDefeated : public Component {
public:
    void OnEnable() override { AchievementManager::GainAchievement(Achievement::ACHIEVEMENT_Lord_of_Forest); }
};

class ACHIEVEMENT_Surface : public Component {
public:
    void Start() override { AchievementManager::GainAchievement(Achievement::ACHIEVEMENT_Surface); }
};

// Measures how long the player has played, including pauses.
class PlayTimeRecorder : public Component {
public:
    void Update(float dt) override;
};

}  // namespace pellorin
