/*
 * Follows experience from the amount asked for, through the flying orbs, to the total in the user
 * data. An orb adds its value when it is disabled, so the test switches orbs off one by one and
 * compares the total with a save written while they flew. After that come a pool that runs out, a
 * second journey and the achievement for a high total. The user status and the store are shared by
 * the whole program, so both are put back at the end.
 */
#include "progress/experience.h"

#include <gtest/gtest.h>

#include <map>

#include "content/hero/experience_orbs.h"
#include "host/app.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"
#include "progress/achievements.h"
#include "progress/game_manager.h"
#include "progress/user_status.h"

namespace redev::quastel {
namespace {

TEST(Experience, AmountsComeAsOrbsOfTwoValues) {
    StartHost();
    QSManager game;
    game.OnEnable();
    RegisterScene("Orbs", [](std::string_view) { content::BuildExperience(); });
    LoadScene("Orbs");
    StepFrame();
    ExpManager& manager = *ExpManager::Instance();
    // In these cases orbs are worth 1 and 10 up to an amount of 100, and 10 and 100 above it,
    // where the remainder is dropped: 1234 gives 12 * 100 + 3 * 10 = 1230.
    const struct {
        int Amount;
        std::map<int, int> Orbs;  // how many of each value
        bool Effect;
    } cases[] = {
        {25, {{1, 5}, {10, 2}}, false}, {57, {{1, 7}, {10, 5}}, true},      {100, {{10, 10}}, true},
        {101, {{100, 1}}, false},       {1234, {{10, 3}, {100, 12}}, true},
    };
    for (const auto& [amount, expected, effect] : cases) {
        const int before = game.UserData.Exp;
        manager.FxGenerated->OnOff = false;
        manager.FxGenerated->Counter = 0;
        manager.Generate(amount, {});
        UserData saved;  // now, while they fly
        UserData::Read(game.UserData.Write(), saved);
        std::map<int, int> orbs;
        int sum = 0;
        for (const auto& pool : {manager.ExpPoolOne, manager.ExpPoolTen}) {
            for (const auto& orb : pool->Instances) {
                if (orb->Enabled()) {
                    ++orbs[orb->Value];
                    sum += orb->Value;
                    // The sum already includes this orb, so its value is taken off again: the
                    // total may hold only the orbs disabled before it.
                    EXPECT_EQ(game.UserData.Exp, before + sum - orb->Value)
                        << "counted before it was collected";
                    orb->SetEnabled(false);
                }
            }
        }
        EXPECT_EQ(orbs, expected) << amount;
        EXPECT_EQ(game.UserData.Exp, before + sum);
        EXPECT_EQ(saved.Exp, before + sum) << amount;
        EXPECT_EQ(manager.FxGenerated->OnOff, effect) << amount;
    }

    // An orb that is needed again while it flies is collected at once.
    game.UserData.Exp = 0;
    const int orbs = static_cast<int>(manager.ExpPoolOne->Instances.size());
    // One orb more than the pool has, so a single flying orb is taken over and its 1 is counted,
    // while the others are still uncollected.
    for (int i = 0; i < orbs + 1; ++i) {
        manager.Generate(1, {});
    }
    EXPECT_EQ(game.UserData.Exp, 1);
    manager.CollectAll();

    // On a second journey an orb is worth more, also in a game that is saved while the orb flies.
    game.UserData.Exp = 0;
    pellorin::UserStatus::Current().NewGamePlus = true;
    manager.Generate(1, {});
    UserData saved;
    UserData::Read(game.UserData.Write(), saved);
    EXPECT_EQ(saved.Exp, 102);
    manager.CollectAll();
    EXPECT_EQ(game.UserData.Exp, 102);
    pellorin::UserStatus::Current().NewGamePlus = false;

    struct Shop : pellorin::Store {
        int Granted = 0;
        bool IsInitialized() override { return true; }
        bool SetAchievement(std::string_view) override { return ++Granted; }
    };
    pellorin::AchievementManager::Store = std::make_unique<Shop>();
    // Refers into the object that Store owns, so it can be read only until Store is reset.
    const int& granted = static_cast<Shop&>(*pellorin::AchievementManager::Store).Granted;
    game.UserData.Exp = 2000;
    StepFrame();
    EXPECT_EQ(granted, 0);
    // The total has to exceed 2000, and the second frame shows that the achievement is granted
    // just once.
    game.UserData.Exp = 2001;
    StepFrame();
    StepFrame();
    EXPECT_EQ(granted, 1);
    pellorin::AchievementManager::Store = nullptr;
    EndWorld();
}

}  // namespace
}  // namespace redev::quastel
