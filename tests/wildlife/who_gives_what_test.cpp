#include <map>
#include <set>

#include "content/stage_maker.h"
#include "content/stage_map.h"
#include "framework/text.h"
#include "host/drawing/camera.h"
#include "tables/cuisines/cuisine_tables.h"
#include "tables/cuisines/dish_rows.h"
#include "tables/weapons/makers.h"
#include "tables/weapons/weapon_tables.h"
#include "wild_fixture.h"

namespace redev::quastel {
namespace {

using pellorin::Ingredient3;

class WhoGivesWhat : public WildTest {
protected:
    // What falls out of it in some of its lives, by keys.
    static std::set<std::string> LeftBy(std::string_view animal) {
        constexpr int kLives = 12, kBlows = 5;
        std::set<std::string> left;
        Object& creature = content::PlaceCreature(animal, {});
        for (int life = 0; life < kLives; ++life) {
            Pass(0.1f);
            std::vector<IDefensive*> parts;
            creature.CollectBelow(parts, true);
            for (int blow = 0; blow < kBlows; ++blow) {
                for (IDefensive* part : parts) {
                    part->Hurt({nullptr, *part, DamageTypes::OfMass(30), 100});
                }
                Pass(0.2f);
            }
            Pass(2.5f);
            std::vector<DropItem*> drops;
            CollectAll(drops);
            for (DropItem* drop : drops) {
                left.insert(drop->ItemData->Key());
                drop->Root->SetActive(false);
            }
            creature.SetActive(false);
            creature.SetActive(true);
        }
        DestroyNow(&creature);
        return left;
    }

private:
    static void Pass(float seconds) {
        for (float left = seconds; left > 0; left -= 1.0f / 60) {
            BattleManager::Instance().Update(1.0f / 60);
            BattleManager::Instance().FixedUpdate(1.0f / 60);
            Run(1);
        }
    }
};

// Animals and plants give theirs in each visit, chests and what lies about only once.
TEST_F(WhoGivesWhat, EveryDishAndWeaponOfTheFirstChapterCanBeMade) {
    Ingredient3::Initialize();
    CreateObject("Camera").Add<Camera>();  // some die only where they are seen
    std::map<std::string, int> needed;
    const auto need = [&needed](const auto& rows) {
        for (const auto& row : rows) {
            for (const pellorin::IngredientPair3& pair : row.Ingredients) {
                needed[pair.Ingredient->Key] += pair.Count;
            }
        }
    };
    need(pellorin::CuisineData2List_c1::Rows());
    need(pellorin::WeaponDataChapter1::Rows());
    EXPECT_EQ(needed.size(), 64u);

    std::map<std::string, int> once;
    std::map<std::string, std::set<std::string>> again;  // with the stages
    std::map<std::string, std::set<std::string>, std::less<>> animals;
    for (const content::StagePlan& plan : content::AllStages()) {
        const content::StageMap map(plan.Map);
        if (!plan.Scene.starts_with("_") || plan.Scene.starts_with("_Chpt0")) {
            continue;
        }
        for (const content::StagePlace& place : plan.Places) {
            const std::string_view name = place.Name;
            const int count = static_cast<int>(map.Marks(place.Mark).size());
            if (name.starts_with("wild/")) {
                const auto [animal, isNew] = animals.try_emplace(std::string(name.substr(5)));
                if (isNew) {
                    animal->second = LeftBy(animal->first);
                }
                for (const std::string& key : animal->second) {
                    again[key].emplace(plan.Scene);
                }
            } else if (name.starts_with("Wood tree")) {
                again[name == "Wood tree" ? "Wood" : std::string(name.substr(10))].emplace(plan.Scene);
            } else if (name.starts_with("Chest ") || name.starts_with("Item ")) {
                for (std::string_view key : Split(name.substr(name.find(' ') + 1), ',')) {
                    once[std::string(key)] += count;
                }
            } else if (name == "First weapon" || name == "Second weapon") {
                ++once[name == "First weapon" ? "WoodenRod" : "MorningTestical"];
            }
        }
    }
    for (const auto& [key, count] : needed) {
        EXPECT_TRUE(again.contains(key) || once[key] >= count)
            << key << ": " << count << " are needed, " << once[key] << " lie about";
    }
}

}  // namespace
}  // namespace redev::quastel
