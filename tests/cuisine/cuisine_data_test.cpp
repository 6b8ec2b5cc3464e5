/*
 * Checks how a dish's text gets its numbers, colour and language, and how two such texts are
 * compared.
 */
#include "cuisine/cuisine_data.h"

#include <gtest/gtest.h>

#include "cuisine/presentation.h"
#include "engine/settings.h"
#include "localization/localization_manager.h"

namespace pellorin {
namespace {

TEST(Dish, ItsDescriptionFollowsTheLevelAndTheLanguage) {
    LocalizationManager translations;
    translations.Enable();
    translations.Init();
    SaveUniversal::Current.Language_String = LocalizationManager::LanguageTraditionalChinese;
    CuisineData dish;
    dish.Description = "需要「{0}」";
    dish.Values = {2.5f};
    // Level 0 reads Values and level 1 this first upgrade; level 2 has no upgrade, so its text is
    // empty.
    dish.Upgrades = {{100, {40}}};
    EXPECT_EQ(dish.GetDescription(0), "需要「<color=#C18072>2.5</color>」");
    dish.DontColor = {0};
    EXPECT_EQ(dish.GetDescription(1), "需要「40」");
    SaveUniversal::Current.Language_String = LocalizationManager::LanguageEnglish;
    EXPECT_EQ(dish.GetDescription(1), "Needs \"40\"");
    EXPECT_EQ(dish.GetDescription(2), "");
    dish.Values.clear();
    EXPECT_EQ(dish.GetDescription(0), "Needs \"{0}\"");
    // Current is shared by the whole program, so a language left in it would reach later tests.
    SaveUniversal::Current = SaveUniversal::Default;
}

TEST(Dish, WhatAnImprovementChangesStandsOut) {
    // The 3 is the same in both texts and loses its colour; 15 gets one, though 10 had none.
    EXPECT_EQ(HighlightChanges("每 <color=#C18072>3</color> 秒+<color=#C18072>2.5</color>, 10%.",
                               "每 <color=#C18072>3</color> 秒+<color=#C18072>4</color>, 15%."),
              "每 3 秒+<size=125%><color=#C18072>4</color></size>, "
              "<size=125%><color=#C18072>15</color></size>%.");
    EXPECT_EQ(HighlightChanges("a", ""), "");
}

}  // namespace
}  // namespace pellorin
