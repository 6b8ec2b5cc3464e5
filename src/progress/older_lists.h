#pragma once

#include <span>
#include <string>

#include "cuisine/older/buffs.h"
#include "dialogue/dialogues.h"
#include "progress/item_data.h"
#include "progress/older_recipes.h"
#include "progress/older_weapons.h"

// The lists of the older content: its items, talks, dishes' recipes and weapons. `src/content` fills them
// from the tables; without it, as in most tests, there are none.
namespace redev {

// The talks of bosses. The player can have them again when the game begins anew at the next difficulty.
struct BossRecoreds : DataAsset {
    std::vector<std::shared_ptr<Dialogues>> BossDialogues;
};

// A list whose entries are worth experience to a player who has them.
template <class T>
class WorthList : public AllDataList<T> {
public:
    // Returns false if there is no entry of that name.
    bool TryGetValue(std::string_view name, AchievementData& record) const {
        auto data = this->Find(name);
        record = data ? data->AchievementData() : AchievementData{};
        return data != nullptr;
    }

    // --- For the code that fills it ---
    void PrintAllKeys() const {  // into the log
        std::vector<std::string> keys;
        for (const auto& data : this->Datas) {
            if (data) {
                keys.push_back(data->AchievementData().Key);
            }
        }
        LogMessage(Join(keys, ","));
    }
    // Removes gaps and duplicates.
    void GetAllItems() {
        HashSet2<std::shared_ptr<T>> all;
        for (const auto& data : this->Datas) {
            if (data) {
                all.Add(data);
            }
        }
        this->Datas.assign(all.begin(), all.end());
        this->Init();
    }
};

class AllItem : public WorthList<ItemData> {
public:
    std::vector<std::shared_ptr<ItemData>> Readies, HasScenes;

    // The texts of all items, for translators.
    std::string GetJson() const;
    void FromJson(std::string_view json);
};

class AllDialogues : public WorthList<Dialogues> {
public:
    std::vector<std::shared_ptr<Dialogues>> Readies;
};

using AllBuffs = AllDataList<BuffData>;

class AllBuffRecipes : public WorthList<BuffRecipe> {
public:
    static AllBuffRecipes* Registered() { return dynamic_cast<AllBuffRecipes*>(Instance); }

    std::span<const std::shared_ptr<BuffRecipe>> Readies();  // returns the released recipes
    std::shared_ptr<BuffRecipe> Find(const BuffData& buff) const;
    using AllDataList::Find;
    // Sorts by release, by whether an item reveals the recipe, by where in `scenes` that item is found, then
    // by number.
    void SortBySortingOrder(std::span<const std::string> scenes);

private:
    std::vector<std::shared_ptr<BuffRecipe>> _readies;
};

class WeaponDataList : public WorthList<WeaponData> {
public:
    static WeaponDataList* Instance() { return dynamic_cast<WeaponDataList*>(AllDataList::Instance); }

    // The templates for an empty hand of the hero.
    Ref<quastel::arms::HandheldComponent> BareHandMainPrefab, BareHandSubPrefab;
    std::vector<std::shared_ptr<WeaponData>> Readies;  // the released weapons

    void Init() override;
    std::shared_ptr<WeaponData> Find(const ItemData& item) const;
    using AllDataList::Find;
    void SortByCategory();
};

// One list of each kind. The game manager holds them.
struct OlderLists {
    redev::AllItem AllItem;
    redev::AllDialogues AllDialogues;
    redev::AllBuffs AllBuffs;
    redev::AllBuffRecipes AllBuffRecipes;
    redev::WeaponDataList Weapons;
    std::vector<std::shared_ptr<BuffRecipe>> OtherRecipes;  // recipes that AllBuffRecipes leaves out
    std::vector<std::shared_ptr<quastel::Recipe>> Recipes;  // recipes of the first cooking stations
    std::shared_ptr<quastel::Recipe> NoRecipe;              // used where the cookbook has no recipe
};

namespace quastel {
// Returns the recipes of the first cooking stations; empty without the lists.
std::span<const std::shared_ptr<Recipe>> AllRecipes();
}  // namespace quastel

}  // namespace redev
