/*
 * Reads the items that the player holds from the saved game and shows them in two ways: a page
 * with a list and details, and a plain panel with pages. Both start from `CollectHeld`, and the
 * page then drops what `HasOtherMenu` reports. In the page, the list must be refreshed before the
 * details, because the chosen item is looked up in the list's freshly built model. Both openers go
 * through `ShowFromStart`, which shows the page and puts the choice on the first cell. Whether an
 * item is known is stored apart from its count, so a held item can still appear black.
 */
#include "ui/legacy/item_list.h"

#include <algorithm>

#include "engine/input_manager.h"
#include "framework/collections.h"
#include "framework/hierarchy.h"
#include "framework/text.h"
#include "localization/translated_words.h"
#include "progress/game_manager.h"
#include "progress/older_lists.h"

namespace redev::quastel::UI {
namespace {

constexpr std::string_view kUnknown = "？？？";
constexpr Color kUnseen{0, 0, 0, 1};

bool IsKnown(ItemData& item) {
    return UserData::Current().ImportantItems().Contains(item.Key());
}

// Returns true for weapons and dishes. The list leaves them out, because they have their own menus.
bool HasOtherMenu(const ItemPointer& item) {
    const WeaponDataList* weapons = WeaponDataList::Instance();
    const AllBuffRecipes* dishes = AllBuffRecipes::Registered();
    // A missing list excludes nothing. Dishes are compared by pointer, so an item counts as a dish
    // only if the recipe refers to the same object.
    return (weapons && weapons->Find(*item)) ||
           (dishes && std::ranges::any_of(
                          *dishes, [&item](const auto& dish) { return dish && dish->ItemData == item; }));
}

// Collects the items that the player has at least one of, in the order in which they were first found.
void CollectHeld(std::vector<ItemPointer>& held) {
    held.clear();
    const IngredientsDic& store = UserData::Current().Ingredients();
    for (int i = 0; i < store.Count(); ++i) {
        // Entries with a count of 0 are skipped, so an item that `Debug_Delete` has set to 0 is
        // gone after the next collection.
        if (const ItemPointer item = store[i]; item && store.CountOf(item.get()) > 0) {
            held.push_back(item);
        }
    }
}

}  // namespace

DataForUI ItemUiDataGenerate::Format() const {
    // `RefreshWithoutAlloc` writes to these entries by index, not by name. If the order changes
    // here, it must change there too.
    return {.Texts = {{"Count"}}, .Images = {{"Icon"}}, .Toggles = {{"New"}}, .Colors = {{"Icon"}}};
}

void ItemUiDataGenerate::RefreshWithoutAlloc(DataForUI& forUI, const ItemPointer& data) const {
    const int count = UserData::Current().Ingredients().CountOf(data.get());
    // A single item shows no number: a count of 1 gives an empty text, a count of 2 gives "2".
    forUI.Texts[0].Value = count >= 2 ? ToStringCache(count) : "";
    forUI.Images[0].Value = data->Sprite;
    forUI.Toggles[0].Value = Contains(UserData::Current().NewItems, data->Key());
    forUI.Colors[0].Value = IsKnown(*data) ? Color() : kUnseen;
}

void SuperUIItemsModel::Refresh() {
    CollectHeld(Items);
    // Must run before the generator is made, because the generator gets the number of items that
    // remain. `ItemAt` also reads this filtered list, so its order has to match that of the cells.
    std::erase_if(Items, HasOtherMenu);
    UIDatasGenerator<ItemPointer> generator(CountOf(Items), std::make_shared<ItemUiDataGenerate>());
    Datas = generator.Generate(std::span<const ItemPointer>(Items));
}

void ItemListDisplayer::Refresh() {
    _model.Refresh();
    MasterCellsDisplayer->AllData.Max = CountOf(_model.Datas);
    MasterCellsDisplayer->Refresh(_model.Datas);
}

ItemPointer ItemListDisplayer::ItemAt(int cell) const {
    return GetOrDefault(_model.Items, MasterCellsDisplayer->PlaceOf(cell));
}

void ItemDetailDisplayer::Fields(FieldList& fields) {
    fields.Add("Name", Name).Add("Description", Description).Add("Icon", Icon);
    fields.Add("DefaultIcon", DefaultIcon);
}

// There are three cases. Without an item, the default icon is shown in black with question marks.
// An unknown item shows its own picture in black, also with question marks. A known item shows
// everything.
void ItemDetailDisplayer::Refresh() {
    const bool isKnown = ItemData && IsKnown(*ItemData);
    ShowTranslated(*Name, isKnown ? ItemData->Name().Text() : std::string(kUnknown));
    ShowTranslated(*Description, isKnown ? ItemData->DescriptionText() : std::string(kUnknown));
    Icon->Look = ItemData ? ItemData->Sprite : DefaultIcon;
    Icon->Tint = isKnown ? Color() : kUnseen;
    // An unknown item stays marked as new, because the player has not seen its details yet.
    if (isKnown) {
        std::erase(UserData::Current().NewItems, ItemData->Key());
    }
}

// `ItemData` must be set before this is called.
void ItemListDisplayerCell::Refresh() {
    Image->Look = ItemData->Sprite;
    Image->Tint = IsKnown(*ItemData) ? Color() : kUnseen;
}

void SuperUIItemsNav::Fields(FieldList& fields) {
    UINavigation2DNavigationHorizontal::Fields(fields);
    fields.Add("List", List).Add("Detail", Detail);
}

void SuperUIItemsNav::Refresh() {
    List->Refresh();
    // If the chosen cell is after the end of the list, the details keep the item that they had
    // before.
    if (ItemPointer item = List->ItemAt(Index())) {
        Detail->ItemData = std::move(item);
    }
    Detail->Refresh();
}

// Forgets the item and also sets its count to 0. Both are needed, because knowing an item and
// holding it are stored separately. Nothing is redrawn here.
void SuperUIItemsNav::Debug_Delete() {
    if (const ItemPointer& item = Detail->ItemData) {
        UserData::Current().ImportantItems().Remove(item->Key());
        UserData::Current().Ingredients().SetCount(item.get(), 0);
    }
}

// --- The key and the button that open it ---

namespace {

void ShowFromStart(FlowStep& page, Ref<SuperUIItemsNav>& nav) {
    page.SetShowing(true);
    if (FlowManager* pages = FlowManager::Get()) {
        pages->HideOther(page);
    }
    // Each opener passes its own reference, so the search below the page is done only while that
    // reference is empty.
    if (!nav) {
        nav = page.Owner().GetBelow<SuperUIItemsNav>(true);
    }
    // The index must be set before the refresh, which takes the item for the details from it.
    nav->SetIndex(0);
    nav->Refresh();
}

}  // namespace

void SuperUIOpener::Update(float) {
    InputManager* keys = QSManager::Instance->InputScenarioDecider->Current.Get();
    // Without current input there is no key to ask, and the lookup itself may also return null. In
    // both cases nothing opens.
    const InputKey* key = keys ? keys->GetKey(InputName::UIIngredients) : nullptr;
    if (key && key->Down()) {
        Open();
    }
}

SuperUIOpener* SuperUIOpener::Instance() {
    return FindOnce<SuperUIOpener>().Get();
}

void SuperUIOpener::Open() {
    ShowFromStart(*Page, _nav);
}

void IngredientsOpener::Fields(FieldList& fields) {
    fields.Add("IngredientsViewer", IngredientsViewer).Add("IngredientButton", IngredientButton);
    fields.Add("ItemUnlocker", ItemUnlocker);
}

void IngredientsOpener::Start() {
    // The key item is checked here and not again in `Toggle`.
    IngredientButton->SetActive(UserData::Current().ImportantItems().Contains(ItemUnlocker));
    Instance = *this;
}

void IngredientsOpener::Toggle(bool yes) {
    if (yes) {
        // Each press starts again at the first cell, whatever was chosen during the last one.
        ShowFromStart(*IngredientsViewer, _nav);
    } else {
        IngredientsViewer->SetShowing(false);
    }
}

// --- The plain panel ---

void IngredientsViewer::Fields(FieldList& fields) {
    fields.Add("CellManager", CellManager).Add("Pager", Pager).Method("Toggle", &IngredientsViewer::Toggle);
}

void IngredientsViewer::OnEnable() {
    // The cells must be collected before the refresh, because their number is the size of a page.
    CellManager->GetCells(_cells);
    Refresh();
}

void IngredientsViewer::Refresh() {
    CollectHeld(_held);
    Pager->SetTotalPages(CountOf(_held), CountOf(_cells));
    Pager->Refresh();
    _next = 0;
    // The first item of the page is the number of cells times the page index. With 8 cells and 20
    // items, page 2 starts at item 16, so four cells are filled. The other four get null, and
    // `CellRefresh` hides them.
    for (int i = CountOf(_cells) * Pager->CurrentPage; const Ref<redev::Cell>& cell : _cells) {
        const ItemPointer item = GetOrDefault(_held, i++);
        CellRefresh(item.get(), UserData::Current().Ingredients().CountOf(item.get()), *cell);
    }
}

// Moves on to the next cell only when an item is really shown, so skipped items leave no gaps.
// Items that come after the last cell is used are ignored. `Refresh` sets the position back to the
// first cell.
void IngredientsViewer::Each(int, const ItemPointer& item) {
    const int count = UserData::Current().Ingredients().CountOf(item.get());
    if (count > 0 && _next < CountOf(_cells)) {
        CellRefresh(item.get(), count, *_cells[static_cast<size_t>(_next++)]);
    }
}

void IngredientsViewer::CellRefresh(redev::ItemData* data, int count, const redev::Cell& cell) {
    cell.Owner().SetActive(data);
    if (data) {
        cell.Images[0]->Look = data->Sprite;
        cell.Texts[0]->Words = ToStringCache(count);
        ShowTranslated(*cell.Texts[1], data->Name().Text());
    }
}

void IngredientCell::Fields(FieldList& fields) {
    fields.Add("Icon", Icon).Add("Count", Count).Add("Name", Name);
}

// `_name` is created in `Awake`, which must have run before an item is shown.
void IngredientCell::Refresh(const redev::ItemData* data, int count) {
    Owner().SetActive(data);
    if (data) {
        Icon->Look = data->Sprite;
        Count->Words = ToStringCache(count);
        _name.Refresh();
    }
}

void IngredientsGrid::Fields(FieldList& fields) {
    UINavigationGrid::Fields(fields);
    fields.Add("Viewer", Viewer);
}

void IngredientsGrid::Close() {
    FlowManager::Get()->SetCurrent(1);
}

}  // namespace redev::quastel::UI
