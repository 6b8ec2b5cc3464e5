/*
 * Exports and imports item texts as JSON, and filters, sorts and searches the lists of older
 * recipes and weapons. The lists may contain null pointers, so the loops skip them and the sorts
 * erase them first. Released entries are kept in separate lists, which `AllBuffRecipes` fills on
 * demand and `WeaponDataList` fills in `Init`. Sorting the main list afterwards doesn't reorder
 * them.
 */
#include "progress/older_lists.h"

#include <tuple>

#include "host/storage/json.h"
#include "progress/game_manager.h"

namespace redev {

namespace {

Json TextsOf(const TranslationRow& row) {
    Json texts = Json::Object();
    texts.Add("Original", row.Original);
    texts.Add("English", row.English);
    texts.Add("SimpifedChinese", row.SimpifedChinese);
    return texts;
}

void TakeTexts(const Json* texts, TranslationRow& row) {
    // If the row has no such object, the item keeps its current texts.
    if (texts) {
        row.Original = texts->Text("Original");
        row.English = texts->Text("English");
        row.SimpifedChinese = texts->Text("SimpifedChinese");
    }
}

template <class T>
std::vector<std::shared_ptr<T>> Released(const AllDataList<T>& list) {
    std::vector<std::shared_ptr<T>> released;
    std::ranges::copy_if(list, std::back_inserter(released),
                         [](const auto& data) { return data && !data->BetaOnly; });
    return released;
}

}  // namespace

std::string AllItem::GetJson() const {
    Json rows = Json::List();
    for (const auto& item : Datas) {
        if (!item) {
            continue;
        }
        Json row = Json::Object();
        row.Add("Key", item->Key());
        row.Add("Beta", item->Beta);
        row.Add("Name", TextsOf(item->Name()));
        row.Add("Description", TextsOf(item->Description()));
        rows.Append(std::move(row));
    }
    Json all = Json::Object();
    all.Add("Datas", std::move(rows));
    return all.Write(4);
}

void AllItem::FromJson(std::string_view json) {
    Json all;
    Json::Read(json, all);
    const Json* rows = all.Find("Datas");
    for (const Json& row : rows ? rows->Items() : std::vector<Json>{}) {
        for (const auto& item : Datas) {
            // The search goes on after a match, so items that share a key all get the texts. A row
            // with an unknown key changes nothing.
            if (item && item->Key() == row.Text("Key")) {
                TakeTexts(row.Find("Name"), item->Name());
                TakeTexts(row.Find("Description"), item->Description());
                item->Beta = row.Bool("Beta");
            }
        }
    }
}

std::span<const std::shared_ptr<BuffRecipe>> AllBuffRecipes::Readies() {
    // Once this list has entries, it isn't rebuilt, so recipes added or released later don't
    // appear in it. While it is empty, each call filters again.
    if (_readies.empty()) {
        _readies = Released(*this);
    }
    return _readies;
}

std::shared_ptr<BuffRecipe> AllBuffRecipes::Find(const BuffData& buff) const {
    // Compares addresses, so a copy of the buff with the same name isn't found.
    auto found =
        std::ranges::find_if(Datas, [&buff](const auto& data) { return data && data->Buff.get() == &buff; });
    return found == Datas.end() ? nullptr : *found;
}

void AllBuffRecipes::SortBySortingOrder(std::span<const std::string> scenes) {
    // The sort key below dereferences each recipe, so null entries have to go first.
    std::erase(Datas, nullptr);
    std::ranges::sort(Datas, {}, [scenes](const auto& recipe) {
        const auto& unlocker = recipe->Needs.InfoUnlocker;
        auto scene = std::ranges::find(scenes, unlocker ? unlocker->SceneName : "");
        auto place = scene == scenes.end() ? -1 : scene - scenes.begin();
        // `false` sorts before `true`, so released recipes come first, and among them those
        // without an unlocker. A scene that isn't in `scenes` has place -1 and comes before the
        // first scene, which has 0.
        return std::tuple(recipe->BetaOnly, unlocker != nullptr, place, recipe->SortingOrder);
    });
}

void WeaponDataList::Init() {
    WorthList::Init();
    for (const auto& weapon : Datas) {
        if (weapon) {
            weapon->OnEnable();
        }
    }
    // Filtered last, after `OnEnable` has run for each weapon. A new call replaces the earlier
    // selection.
    Readies = Released(*this);
}

std::shared_ptr<WeaponData> WeaponDataList::Find(const ItemData& item) const {
    // Compares the names, because a weapon can also be an ingredient. If an item belongs to several weapons,
    // returns the last one.
    auto found = std::find_if(Datas.rbegin(), Datas.rend(), [&item](const auto& weapon) {
        return weapon && weapon->ItemData && weapon->ItemData->AssetName == item.AssetName;
    });
    return found == Datas.rend() ? nullptr : *found;
}

void WeaponDataList::SortByCategory() {
    std::erase(Datas, nullptr);
    // The category decides first: category 1 with number 9 comes before category 2 with number 1.
    // `Readies` keeps its order until the next `Init`.
    std::ranges::sort(Datas, {},
                      [](const auto& weapon) { return std::tuple(weapon->Category, weapon->SortingOrder); });
}

std::span<const std::shared_ptr<quastel::Recipe>> quastel::AllRecipes() {
    const QSManager* game = QSManager::Instance;
    // The span only refers to the manager's vector, so it must not be used after that vector
    // changes or is destroyed.
    return game && game->OlderLists ? std::span(game->OlderLists->Recipes)
                                    : std::span<const std::shared_ptr<Recipe>>();
}

}  // namespace redev
