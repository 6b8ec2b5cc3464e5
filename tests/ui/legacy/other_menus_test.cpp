/*
 * Checks two older menus against plain data: recipes put into the game's lists by hand and read
 * back through the cookbook, and a key setup saved and read back as stored text.
 */
#include <gtest/gtest.h>

#include "host/storage/preferences.h"
#include "host_fixture.h"
#include "progress/game_manager.h"
#include "progress/older_lists.h"
#include "ui/chapter/cookbook.h"
#include "ui/legacy/first_key_settings.h"

namespace redev::quastel::UI {
namespace {

class OtherOlderMenus : public HostTest {};

TEST_F(OtherOlderMenus, TheCookbookListsAMethodBackwardsWithoutWhatIsHidden) {
    QSManager game;
    game.OnEnable();
    game.OlderLists = std::make_shared<redev::OlderLists>();
    for (const auto& [name, method, isHidden] : {std::tuple{"Soup", Method::Simmer, false},
                                                 {"Secret", Method::Simmer, true},
                                                 {"Steak", Method::Grill, false},
                                                 {"Known secret", Method::Simmer, true}}) {
        auto recipe = std::make_shared<Recipe>();
        recipe->AssetName = name;
        recipe->Method = method;
        recipe->HideInCookbookWhenLocked = isHidden;
        game.OlderLists->Recipes.push_back(std::move(recipe));
    }
    // The entry has to point at the last recipe pushed, "Known secret", the one hidden recipe that
    // is unlocked.
    game.UserData.Cookbook.Update({.Recipe = game.OlderLists->Recipes.back().get(), .Unlocked = true});
    std::vector<Recipe*> listed;
    std::string names;
    CookbookController::UpdateRecipes(Method::Simmer, listed);
    for (const Recipe* recipe : listed) {
        names += recipe->Key() + ",";
    }
    // Read from the back, the Simmer recipes are Known secret, Secret and Soup; Secret drops out
    // because it is hidden and still locked.
    EXPECT_EQ(names, "Known secret,Soup,");
}

TEST_F(OtherOlderMenus, TheFirstKeysAreStoredByNumber) {
    KeyConfig::Save({KeyCode::Space, KeyCode::J, KeyCode::K, KeyCode::L});
    // The numbers are the codes of the space and of the small letters j, k and l.
    EXPECT_EQ(PreferenceText(KeyConfig::KeyConfigKey),
              R"({"Jump":32,"MainAttack":106,"SubAttack":107,"Dash":108})");
}

}  // namespace
}  // namespace redev::quastel::UI
