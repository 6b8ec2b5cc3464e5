#include <unordered_set>

#include "content/stages/stage_maker.h"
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

// A marker in a stage is known by its picture, so two items must not look alike.
TEST_F(Engine, KeyItemsOfStagesAreToldByTheirPictures) {
    constexpr std::string_view kItem = "Item ";
    std::unordered_set<ImportantItem2*, CampareSprite, CampareSprite> looks;
    for (const content::StagePlan& plan : content::AllStages()) {
        for (const content::StagePlace& place : plan.Places) {
            if (place.Name.starts_with(kItem)) {
                ImportantItem2* item = ImportantItem2::FindByKey(place.Name.substr(kItem.size()));
                ASSERT_TRUE(item) << place.Name;
                EXPECT_EQ(ImportantItem2::FindBySprite(item->IconSprite()), item) << place.Name;
                EXPECT_EQ(*looks.insert(item).first, item) << "looks like another one";
            }
        }
    }
    EXPECT_FALSE(looks.empty());
}

}  // namespace
}  // namespace pellorin
