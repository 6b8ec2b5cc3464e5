/*
 * Turns parsed sheet rows into linked game data. Rows come from stored copies or from downloads,
 * and both routes end in `Then`, which removes unusable rows, assigns numeric ids, resolves names
 * to these ids and groups the monsters. Lookups by id or monster are meaningful only after that
 * step. Replacing the older content is a separate last step, which builds items first and then
 * recipes that point to them.
 */
#include "debug/sheet_import.h"

#include <algorithm>
#include <set>

#include "cuisine/cuisine_data.h"
#include "framework/collections.h"
#include "host/base/log.h"
#include "progress/older_lists.h"

namespace pellorin::sheets {
namespace {

// `insert` reports false for an ID that is already in the set, so IDs a, "", b, a leave a and b.
// The set is captured by reference because the algorithm may copy the predicate, and copies must
// share what they have seen.
template <class T>
void KeepFirstOfEach(std::vector<T>& rows) {
    std::set<std::string> known;
    std::erase_if(rows, [&known](const T& row) { return row.ID.empty() || !known.insert(row.ID).second; });
}

// An unknown name gives a value-initialised result: null for a pointer, zero for an id.
template <class Value>
Value IdIn(const std::map<std::string, Value, std::less<>>& ids, std::string_view name) {
    auto found = ids.find(name);
    return found == ids.end() ? Value{} : found->second;
}

using ItemsByName = std::map<std::string, std::shared_ptr<ItemData>, std::less<>>;

// Goes from id to name to item, because the items are keyed by name. The result is null if either
// step finds nothing.
std::shared_ptr<ItemData> ItemOf(IngredientID id, const ItemsByName& items) {
    const auto names = NamesOf(id);
    auto named = std::ranges::find(names, id, &NameOf<IngredientID>::second);
    return named == names.end() ? nullptr : IdIn(items, named->first);
}

std::shared_ptr<BuffRecipe> OlderRecipe(const CusineData& dish, const ItemsByName& items) {
    auto recipe = std::make_shared<BuffRecipe>();
    recipe->AssetName = dish.ID;
    recipe->BetaOnly = dish.Beta;
    recipe->ItemData = std::make_shared<ItemData>();
    recipe->ItemData->Name().Original = dish.Name;
    recipe->BuffDescription.Original = dish.Description;
    recipe->Needs.ExpRequired = dish.ExpRequired;
    recipe->Needs.InfoUnlocker = IdIn(items, dish.InfoUnlocker);
    std::vector<std::shared_ptr<ItemData>> pieces;
    for (IngredientID id : dish.Ingredients) {
        // An ingredient without an item is left out, so the recipe may need fewer pieces than the
        // dish lists.
        if (auto item = ItemOf(id, items)) {
            pieces.push_back(std::move(item));
        }
    }
    recipe->Needs.Ingredients.SetArray(std::move(pieces));
    recipe->Buff = std::make_shared<BuffData>();
    recipe->Buff->AssetName = dish.ID;
    // A plain pointer, so the buff doesn't own the recipe that owns it.
    recipe->Buff->Recipe = recipe.get();
    return recipe;
}

}  // namespace

void JsonDatabaseManager::Init() {
    sheets::HtmlTableDatabaseManager& reader = HtmlTableDatabaseManager;
    for (SheetSource* source :
         std::initializer_list<SheetSource*>{&reader.Cusine, &reader.Ingredient, &reader.MonsterData}) {
        reader.Parse(reader.DefaultCopy(source->FileName), *source);
    }
    Then();
}

void JsonDatabaseManager::Donwload() {
    if (IsDownloading()) {
        return;
    }
    _init = StartLastingRoutine([this]() -> Routine {
        // Lives in the frame of the routine, so the reference in `count` stays valid while the
        // routine waits.
        int completed = 0;
        const auto count = [&completed] { ++completed; };
        HtmlTableDatabaseManager.DownloadIngredient(count);
        HtmlTableDatabaseManager.DownlaodCusine(count);
        HtmlTableDatabaseManager.DownlaodMonster(count);
        // Must equal the number of downloads started above. Failed downloads count too, because
        // `Download` calls back after either outcome.
        co_await Until([&completed] { return completed == 3; });
        LogMessage("Donwload Completd");
        Then();
    });
}

void JsonDatabaseManager::Then() {
    // Comes before the dishes, because `LinkDish` looks up ingredient ids in the map that this
    // fills.
    NumberIngredients();
    std::vector<CusineData>& dishes = HtmlTableDatabaseManager.Cusine.Datas;
    KeepFirstOfEach(dishes);
    FindCusineIdFromString.clear();
    // Ids follow the order of the rows and start at 1, which keeps them apart from the zero of an
    // unknown name. A row inserted in the sheet shifts the ids after it.
    for (int number = 1; CusineData & dish : dishes) {
        dish.CusineID = static_cast<CuisineID>(number++);
        LinkDish(dish);
        FindCusineIdFromString[dish.ID] = dish.CusineID;
    }
    CusineReadies.clear();
    // Copies the dishes after linking, so the copies contain ids and ingredients as well.
    std::ranges::copy_if(dishes, std::back_inserter(CusineReadies), std::logical_not(), &CusineData::Beta);
    GroupMonsters();
}

void JsonDatabaseManager::NumberIngredients() {
    std::vector<redev::Ingredient>& ingredients = HtmlTableDatabaseManager.Ingredient.Datas;
    KeepFirstOfEach(ingredients);
    FindIngridentID.clear();
    for (int number = 1; redev::Ingredient & ingredient : ingredients) {
        ingredient.IngredientID = static_cast<IngredientID>(number++);
        FindIngridentID[ingredient.ID] = ingredient.IngredientID;
    }
}

IngredientID JsonDatabaseManager::IdOf(std::string_view ingredient) const {
    return IdIn(FindIngridentID, ingredient);
}

// Clears the old links first, so it can run again on the same rows. If rice has id 1 and egg id 2,
// the keys rice, egg, rice give the ingredients 1, 2, 1 and the pairs {1, 2} and {2, 1}. Unknown
// keys are dropped.
void JsonDatabaseManager::LinkDish(CusineData& dish) const {
    dish.InfoUnlockerID = IdOf(dish.InfoUnlocker);
    dish.Ingredients.clear();
    dish.IngredientPais.clear();
    for (const std::string& key : dish.IngredientKeys) {
        const IngredientID id = IdOf(key);
        if (id == IngredientID::None) {
            continue;
        }
        dish.Ingredients.push_back(id);
        auto known = std::ranges::find(dish.IngredientPais, id, &IngredientPair2::ID);
        if (known == dish.IngredientPais.end()) {
            dish.IngredientPais.push_back({id, 1});
        } else {
            ++known->Count;
        }
    }
}

// Rows with the same ID become one monster with the highest health and speed among them, and each
// row adds one shot and one melee attack. Rows with health 100 and 150 and melee damage 0 and 20
// give health 150 and melee damages 10 and 20.
void JsonDatabaseManager::GroupMonsters() {
    MonsterDatas.clear();
    for (const MonsterDataRaw& row : HtmlTableDatabaseManager.MonsterData.Datas) {
        auto monster = std::ranges::find(MonsterDatas, row.ID, &MonsterData::ID);
        if (monster == MonsterDatas.end()) {
            const int number = CountOf(MonsterDatas) + 1;
            MonsterDatas.push_back({row.ID, number, row.Health, row.MovingeSpeed});
            // `push_back` may move the elements, so the iterator is taken again.
            monster = MonsterDatas.end() - 1;
        }
        monster->Health = std::max(monster->Health, row.Health);
        monster->MovingSpeed = std::max(monster->MovingSpeed, row.MovingeSpeed);
        monster->Shoots.emplace_back();
        monster->Melees.push_back({row.MeleeDamage == 0 ? MeleeData::Default : row.MeleeDamage});
    }
}

// The pointer refers into `MonsterDatas` and is valid only until the monsters are grouped again.
const MonsterData* JsonDatabaseManager::FindMonsterData(std::string_view monsterID) const {
    auto found = std::ranges::find(MonsterDatas, monsterID, &MonsterData::ID);
    return found == MonsterDatas.end() ? nullptr : &*found;
}

// --- The older content ---

void JsonDatabaseManager::BackCapacity() const {
    auto* items = AllDataList<ItemData>::Instance;
    auto* recipes = AllDataList<BuffRecipe>::Instance;
    if (!items || !recipes) {
        LogWarning("there is no older content that the rows could replace");
        return;
    }
    // Keeps the old items and dishes in memory, because open pages may still refer to them.
    static std::vector<std::shared_ptr<DataAsset>> replaced;
    // Must happen before the lists are cleared below. The static vector grows with each call and
    // releases nothing while the program runs.
    replaced.insert(replaced.end(), items->begin(), items->end());
    replaced.insert(replaced.end(), recipes->begin(), recipes->end());

    items->Datas.clear();
    ItemsByName byName;
    for (redev::Ingredient ingredient : Ingredients()) {
        auto item = std::make_shared<ItemData>();
        item->AssetName = ingredient.ID;
        item->Name().Original = ingredient.Name;
        item->Description().Original = ingredient.Description;
        item->Sprite = ingredient.IconSprite();
        item->Exp = ingredient.Exp;
        // Stores a second owner of the item before the next line moves the first one away.
        byName[ingredient.ID] = item;
        items->Datas.push_back(std::move(item));
    }
    recipes->Datas.clear();
    for (const CusineData& dish : Cusines()) {
        recipes->Datas.push_back(OlderRecipe(dish, byName));
    }
}

}  // namespace pellorin::sheets
