#pragma once

#include <span>
#include <string>

#include "cuisine/older/buffs.h"
#include "dialogue/dialogues.h"
#include "progress/item_data.h"
#include "progress/older_recipes.h"
#include "progress/older_weapons.h"

// The lists of the older content: items, dialogues, recipes for dishes, and weapons. `src/content` fills them
// from the tables. Most tests run without `src/content`, so there the lists are missing.
namespace redev {

// The dialogues of bosses. When the player starts the game again at the next difficulty, the hero can hear
// them again.
struct BossRecoreds : DataAsset {
    std::vector<std::shared_ptr<Dialogues>> BossDialogues;
};

// A list of things for which the player gets experience points.
template <class T>
class WorthList : public AllDataList<T> {
public:
    // Returns false if the list has no entry with this name.
    bool TryGetValue(std::string_view name, AchievementData& record) const {
        auto data = this->Find(name);
        record = data ? data->AchievementData() : AchievementData{};
        return data != nullptr;
    }

    // --- For the code that fills it ---
    void PrintAllKeys() const {  // writes all keys to the log
        std::vector<std::string> keys;
        for (const auto& data : this->Datas) {
            if (data) {
                keys.push_back(data->AchievementData().Key);
            }
        }
        LogMessage(Join(keys, ","));
    }
    // Removes empty and duplicate entries.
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

    // Returns the texts of all items, for translators.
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
    // Sorts the recipes, first by whether they are released, then by whether an item reveals them, then by
    // the position of that item's scene in `scenes`, and last by number.
    void SortBySortingOrder(std::span<const std::string> scenes);

private:
    std::vector<std::shared_ptr<BuffRecipe>> _readies;
};

class WeaponDataList : public WorthList<WeaponData> {
public:
    static WeaponDataList* Instance() { return dynamic_cast<WeaponDataList*>(AllDataList::Instance); }

    // The templates for the hero's hands while they hold no weapon.
    Ref<quastel::arms::HandheldComponent> BareHandMainPrefab, BareHandSubPrefab;
    std::vector<std::shared_ptr<WeaponData>> Readies;  // the released weapons

    void Init() override;
    std::shared_ptr<WeaponData> Find(const ItemData& item) const;
    using AllDataList::Find;
    void SortByCategory();
};

// All lists of the older content. QSManager owns them.
struct OlderLists {
    redev::AllItem AllItem;
    redev::AllDialogues AllDialogues;
    redev::AllBuffs AllBuffs;
    redev::AllBuffRecipes AllBuffRecipes;
    redev::WeaponDataList Weapons;
    std::vector<std::shared_ptr<BuffRecipe>> OtherRecipes;  // recipes that aren't in AllBuffRecipes
    std::vector<std::shared_ptr<quastel::Recipe>> Recipes;  // recipes for the older cooking stations
    std::shared_ptr<quastel::Recipe> NoRecipe;  // placeholder if the cookbook has no recipe to show
};

namespace quastel {
// Returns the recipes for the older cooking stations. Returns an empty list if there are no OlderLists.
std::span<const std::shared_ptr<Recipe>> AllRecipes();
}  // namespace quastel

}  // namespace redev
