#include "engine/asset_manager.h"
#include "engine/engine_fixture.h"
#include "progress/ingredients.h"
#include "progress/key_items.h"

namespace pellorin {
namespace {

TEST_F(Engine, EverythingThatAPlayerCanHoldHasItsPicture) {
    for (const Ingredient3* ingredient : Ingredient3::AllDatas()) {
        EXPECT_TRUE(ingredient->IconSprite()) << ingredient->Key;
        const std::string& monster = ingredient->DropIcon;
        EXPECT_TRUE(monster.empty() || monster == "unknown" || host::HasPicture("monster_icon/" + monster))
            << monster;
    }
    for (ImportantItem2* item : ImportantItem2::AllDatas()) {
        EXPECT_NE(item->IconSprite(), AssetManager::Instance->DefaultIcon) << item->Key;
    }
}

}  // namespace
}  // namespace pellorin
