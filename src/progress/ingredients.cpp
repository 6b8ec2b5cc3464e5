/*
 * Looks up ingredients in two forms: the current ones by key, and the older ones by number or key.
 * Ingredient3::Initialize has to run before FindByKey can find anything, and
 * Ingredient::BackwardCapacity before either QuickFind can. BackwardCapacity takes its entries
 * from the older item list, and GetBackwardCapacity_ItemData converts in the other direction, from
 * a current ingredient to an older item. The lookup tables are shared by the whole program and are
 * cleared and refilled when these functions run again.
 */
#include "progress/ingredients.h"

#include "engine/asset_manager.h"
#include "engine/extension.h"
#include "host/base/log.h"
#include "progress/item_data.h"
#include "progress/user_status.h"
#include "tables/cuisine_items/ingredient_datas.h"

namespace pellorin {
namespace {

RecordTable<Ingredient3> ingredients;

}  // namespace

void Ingredient3::Initialize() {
    // Without this, a second call would find the keys already taken and log each ingredient as a
    // duplicate.
    ingredients.Clear();
    for (const auto& [name, ingredient] : IngredientDatas::Table()) {
        ingredient->Key = name;
        if (!ingredients.Add(name, *ingredient)) {
            LogError("two ingredients have this key", name);
        }
    }
}

std::span<Ingredient3* const> Ingredient3::AllDatas() {
    return ingredients.All();
}

Ingredient3* Ingredient3::FindByKey(std::string_view key) {
    return ingredients.Find(key);
}

Ingredient3& Ingredient3::GetOrCreateByKey(std::string_view key, const ItemData* item) {
    Ingredient3* found = FindByKey(key);
    if (!found) {
        // The item only adds a name to the log message, so it may be null.
        LogError("no ingredient is named '" + std::string(key) + "'", item ? item->AssetName : "");
        throw std::invalid_argument("an ingredient is missing");
    }
    return *found;
}

const Picture* Ingredient3::IconSprite() const {
    return GetIngredientIcon(Key, OldSpriteName);
}

void Ingredient3::Read() {
    UserStatus::Current().IngredientRead.Add(this);
}

// Each call makes a new item. Code that compares items by address, such as Items::CountOf, sees
// the results of two calls as different items.
std::shared_ptr<ItemData> Ingredient3::GetBackwardCapacity_ItemData() {
    auto item = std::make_shared<ItemData>();
    item->Apply(*this);
    item->Ingredient3 = this;
    return item;
}

IngredientPairs3::IngredientPairs3(const Items& items) {
    for (const auto& item : items) {
        Ingredient3& ingredient = Ingredient3::GetOrCreateByKey(item->Key(), item.get());
        // The list is searched from the start for each piece. Pieces with the keys A, B, A become
        // A with count 2, then B with count 1.
        auto pair = std::ranges::find(_list, &ingredient, &IngredientPair3::Ingredient);
        if (pair == _list.end()) {
            _list.push_back({&ingredient, 1});
        } else {
            ++pair->Count;
        }
    }
}

}  // namespace pellorin

namespace redev {
namespace {

// BuiltIn uses the number of an ingredient as an index into this array, so the order must match
// the values of the enum.
constexpr NameOf<IngredientID> kIngredientNames[] = {{"None", IngredientID::None},
                                                     {"Guava", IngredientID::Guava}};

// The entry at index i belongs to the item at index i in the older item list.
// ItemData::GetIngredientID relies on this.
std::vector<std::shared_ptr<Ingredient>> fromItems;
std::vector<std::shared_ptr<Ingredient>> byNumber;
std::unordered_map<std::string, IngredientID> numbers;

std::shared_ptr<Ingredient> BuiltIn(IngredientID id, std::string_view name, std::string_view description,
                                    int exp = 0, std::string_view icon = {}) {
    auto ingredient = std::make_shared<Ingredient>();
    ingredient->IngredientID = id;
    ingredient->ID = kIngredientNames[static_cast<int>(id)].first;
    ingredient->Name = name;
    ingredient->Description = description;
    ingredient->Exp = exp;
    ingredient->Icon = icon;
    ingredient->ItemDataCache = std::make_shared<ItemData>();
    // Apply also asks the ingredient for its picture, so Icon must be set before this call.
    ingredient->ItemDataCache->Apply(*ingredient);
    return ingredient;
}

}  // namespace

std::span<const NameOf<IngredientID>> NamesOf(IngredientID) {
    return kIngredientNames;
}

Ingredient Ingredient::Create(std::span<const std::string> cells) {
    Ingredient ingredient;
    // A shorter row gives an ingredient with empty texts. The number stays None in either case,
    // because the row doesn't contain it.
    if (cells.size() >= 5) {
        ingredient.ID = cells[0];
        ingredient.Name = cells[1];
        ingredient.Description = cells[2];
        ingredient.Exp = IntOrDefault(cells[3], 0);
        ingredient.Icon = cells[4];
    }
    return ingredient;
}

void Ingredient::BackwardCapacity() {
    fromItems.clear();
    const auto* items = AllDataList<ItemData>::Instance;
    for (int i = 0; items && i < items->Count(); ++i) {
        const auto& item = (*items)[i];
        auto ingredient = std::make_shared<Ingredient>();
        // The number follows from the position in the list: the third item, at index 2, gets 1002.
        // Reordering the item list therefore changes the numbers.
        ingredient->IngredientID =
            static_cast<redev::IngredientID>(static_cast<int>(IngredientID::FirstOfItems) + i);
        if (item) {  // an empty entry in the list still uses up a number
            ingredient->ID = item->Key();
            ingredient->Name = item->Name().Original;
            ingredient->Description = item->Description().Original;
            ingredient->Exp = item->Exp;
            ingredient->ItemDataCache = item;
            ingredient->_sprite = item->Sprite;
        }
        fromItems.push_back(std::move(ingredient));
    }

    // The built-in ingredients only go into this copy, so that the indexes in fromItems still
    // match the item list.
    auto all = fromItems;
    all.push_back(BuiltIn(IngredientID::None, "--", "--"));
    all.push_back(BuiltIn(IngredientID::Guava, "芭樂", "芝加哥你在上面摘", 3, "Guava_Icon"));
    // This ingredient has the same number as "--", and so replaces it.
    all.push_back(BuiltIn(IngredientID::None, "測試", "測試素材"));
    // With three items the table has 1003 entries. Those from 2 to 999 stay null, so callers of
    // Datas must expect null.
    byNumber.assign(static_cast<int>(IngredientID::FirstOfItems) + fromItems.size(), nullptr);
    numbers.clear();
    for (const auto& ingredient : all) {
        byNumber[static_cast<int>(ingredient->IngredientID)] = ingredient;
        // If two items have the same key, the later one is found by key, but both can be found by
        // number.
        numbers[ingredient->ID] = ingredient->IngredientID;
    }
}

IngredientID Ingredient::QuickFind(std::string_view id) {
    auto found = numbers.find(std::string(id));
    // An empty key needs its own check, because empty entries of the item list are registered
    // under an empty key above.
    return id.empty() || found == numbers.end() ? IngredientID::None : found->second;
}

Ingredient* Ingredient::QuickFind(redev::IngredientID id) {
    // A negative number becomes a huge unsigned one, so the single comparison below rejects it
    // too.
    auto number = static_cast<size_t>(id);
    return number < byNumber.size() ? byNumber[number].get() : nullptr;
}

std::span<const std::shared_ptr<Ingredient>> Ingredient::Datas() {
    return byNumber;
}

std::span<const std::shared_ptr<Ingredient>> Ingredient::IngredientFromItemdata() {
    return fromItems;
}

const Picture* Ingredient::IconSprite() {
    // A picture is looked up once and then kept. While none has been found, each call tries again,
    // so a call before the asset manager exists does no lasting harm.
    if (!_sprite && pellorin::AssetManager::Instance) {
        _sprite = pellorin::AssetManager::Instance->IngredientIcons.FindOlder(Icon);
    }
    return _sprite;
}

Ingredient::Texts Ingredient::GetLocalized() const {
    return {pellorin::Translate(Name), pellorin::Translate(Description)};
}

Ingredient IngredientIDExtenstion::Find(std::span<const Ingredient> list, IngredientID id) {
    // Number 1 is at index 0. None gives -1, which turns into a huge index and so returns an empty
    // ingredient.
    auto i = static_cast<size_t>(static_cast<int>(id) - 1);
    return i < list.size() ? list[i] : Ingredient{};
}

}  // namespace redev
