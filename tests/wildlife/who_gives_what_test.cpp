/*
 * Adds up the ingredients of each dish and weapon in two tables and checks that a player can get
 * them all. Finds that can be taken only once are counted over the stage maps and must cover a
 * need in full. What they don't cover has to come from a tree or an animal; those count as
 * endless, so only the key matters there, not the amount. The animals are placed and killed in
 * rounds until no need is left or the rounds run out.
 */
#include <map>
#include <set>

#include "content/maps/stage_map.h"
#include "content/stages/stage_maker.h"
#include "framework/text.h"
#include "host/drawing/camera.h"
#include "tables/cuisines/cuisine_tables.h"
#include "tables/cuisines/dish_rows.h"
#include "tables/weapons/makers.h"
#include "tables/weapons/weapon_tables.h"
#include "wild_fixture.h"

namespace redev::quastel {
namespace {

using Keys = std::set<std::string>;

class WhoGivesWhat : public WildTest {
protected:
    // All that an animal drops if it is struck until it is dead.
    static Keys LeftBy(std::string_view animal) {
        constexpr int kBlows = 5;
        Object& creature = content::PlaceCreature(animal, {});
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
        Keys left;
        std::vector<DropItem*> drops;
        CollectAll(drops);
        for (DropItem* drop : drops) {
            left.insert(drop->ItemData->Key());
            // The drops aren't part of the creature destroyed below, so each is switched off here,
            // or it would still lie about in the next animal's turn.
            drop->Root->SetActive(false);
        }
        DestroyNow(&creature);
        return left;
    }

private:
    // Steps the battle by hand before each frame. A remainder shorter than a frame still costs a
    // whole one, and zero seconds cost none.
    static void Pass(float seconds) {
        for (float left = seconds; left > 0; left -= 1.0f / 60) {
            BattleManager::Instance().Update(1.0f / 60);
            BattleManager::Instance().FixedUpdate(1.0f / 60);
            Run(1);
        }
    }
};

// Animals and plants give their ingredients in each visit, chests and items on the ground only once.
TEST_F(WhoGivesWhat, EveryDishAndWeaponOfTheFirstChapterCanBeMade) {
    pellorin::Ingredient3::Initialize();
    CreateObject("Camera").Add<Camera>();  // some die only where they are seen
    std::map<std::string, int> needed;
    // Sums over rows, as if each were made once: two dishes that take 2 and 3 of an ingredient
    // need 5.
    const auto need = [&needed](const auto& rows) {
        for (const auto& row : rows) {
            for (const pellorin::IngredientPair3& pair : row.Ingredients) {
                needed[pair.Ingredient->Key] += pair.Count;
            }
        }
    };
    need(pellorin::CuisineData2List_c1::Rows());
    need(pellorin::WeaponDataChapter1::Rows());

    std::map<std::string, int> once;
    Keys animals, again{"Wood"};  // from trees
    for (const content::StagePlan& plan : content::AllStages()) {
        const content::StageMap map(plan.Map);
        if (!plan.Scene.starts_with("_") || plan.Scene.starts_with("_Chpt0")) {
            continue;
        }
        for (const content::StagePlace& place : plan.Places) {
            const std::string_view name = place.Name;
            const int count = static_cast<int>(map.Marks(place.Mark).size());
            if (name.starts_with("wild/")) {
                animals.emplace(name.substr(5));
            } else if (name.starts_with("Wood tree ")) {
                again.emplace(name.substr(10));
            } else if (name.starts_with("Chest ") || name.starts_with("Item ")) {
                // The keys after the first space each count once per mark: "Chest A,A,B" with 3
                // marks on the map gives 6 of A and 3 of B.
                for (std::string_view key : Split(name.substr(name.find(' ') + 1), ',')) {
                    once[std::string(key)] += count;
                }
            } else if (name == "First weapon" || name == "Second weapon") {
                ++once[name == "First weapon" ? "WoodenRod" : "MorningTestical"];
            }
        }
    }
    // A need is met in full or not at all: with 4 needed and 3 lying about, all 4 stay open. The
    // lookup also enters a zero for keys that lie nowhere.
    std::erase_if(needed, [&](const auto& each) { return once[each.first] >= each.second; });
    constexpr int kLives = 60;  // chance decides what some of them leave
    for (int life = 0; life < kLives && !needed.empty(); ++life) {
        for (const std::string& animal : animals) {
            again.merge(LeftBy(animal));
        }
        std::erase_if(needed, [&](const auto& each) { return again.contains(each.first); });
    }
    // ADD_FAILURE doesn't end the test, so one run names every ingredient that is lacking.
    for (const auto& [key, count] : needed) {
        ADD_FAILURE() << key << ": " << count << " are needed, " << once[key] << " lie about";
    }
}

}  // namespace
}  // namespace redev::quastel
