#include <algorithm>
#include <set>
#include <unordered_set>

#include "content/stages/stage_maker.h"
#include "content/stages/stop_neighbours.h"
#include "engine/asset_manager.h"
#include "engine/engine_fixture.h"
#include "monsters/monster_data2.h"
#include "progress/ingredients.h"
#include "progress/key_items.h"
#include "progress/teleport_stops.h"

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

// A dish's panel says which monster drops an ingredient, so the panel of a travel stop has to say which
// monsters live there.
TEST_F(Engine, WhoDropsSomethingIsOnAStopsCard) {
    content::SetStopNeighbours();
    std::set<std::string> told{"unknown", "VampireAttack_00000"};  // the icons of items that nobody drops
    for (const TelportingStopData* stop : TelportingStopData::Datas()) {
        constexpr size_t kMaxIcons = 6;  // on a panel
        const auto& faces = stop->MonsterIcons;
        told.insert(faces.begin(), faces.begin() + static_cast<ptrdiff_t>(std::min(faces.size(), kMaxIcons)));
    }
    for (const Ingredient3* ingredient : Ingredient3::AllDatas()) {
        if (!ingredient->DropIcon.empty()) {
            EXPECT_TRUE(told.contains(ingredient->DropIcon)) << ingredient->DropIcon;
            continue;
        }
        const auto all = MonsterData2::Datas();
        const auto monster = std::ranges::find_if(
            all, [&](const MonsterData2* kind) { return kind->ToDrops3.Contains(*ingredient); });
        EXPECT_TRUE(monster == all.end() || told.contains((*monster)->Key())) << ingredient->Key;
    }
}

// Players recognise a key item in a stage by its image, so two items must not look alike.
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
