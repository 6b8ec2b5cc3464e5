#pragma once

#include <memory>
#include <vector>

#include "host/ui/controls.h"
#include "localization/text_localizer.h"
#include "progress/item_data.h"
#include "ui/chapter/flow_steps.h"
#include "ui/framework/cells.h"
#include "ui/framework/dock.h"
#include "ui/framework/master_cells.h"

// The items that the player has, according to the older part of the saved game. There is a page with details,
// which leaves out weapons and dishes, and a simple panel with all items.
namespace redev::quastel::UI {

using ItemPointer = std::shared_ptr<redev::ItemData>;

// Converts an item to the values that a cell can show.
class ItemUiDataGenerate : public UIDataGenerator<ItemPointer> {
public:
    DataForUI Format() const override;
    void RefreshWithoutAlloc(DataForUI& forUI, const ItemPointer& data) const override;
};

// The items in the page's list, and the values for their cells.
class SuperUIItemsModel {
public:
    std::vector<ItemPointer> Items;
    std::vector<std::shared_ptr<DataForUI>> Datas;  // one for each item

    void Refresh();
};

// Shows the items of the current page in the cells.
class ItemListDisplayer : public Component {
public:
    Ref<redev::MasterCellsDisplayer> MasterCellsDisplayer;

    void Fields(FieldList& fields) override { fields.Add("MasterCellsDisplayer", MasterCellsDisplayer); }
    void OnEnable() override { Refresh(); }
    void Refresh();
    redev::Pager& Pager() const { return *MasterCellsDisplayer->Pager; }
    // Returns the item in a cell of the current page, or null after the end of the list.
    ItemPointer ItemAt(int cell) const;

private:
    SuperUIItemsModel _model;
};

// Shows the details of the chosen item. After that the item is no longer marked as new.
class ItemDetailDisplayer : public Component {
public:
    ItemPointer ItemData;
    Ref<Text> Name, Description;
    Ref<Image> Icon;
    const Picture* DefaultIcon = nullptr;

    void Fields(FieldList& fields) override;
    void OnEnable() override { Refresh(); }
    void Refresh();
};

// A simple image of an item. It is black until the player knows the item. Its owner must call Refresh.
class ItemListDisplayerCell : public Component {
public:
    Ref<host::Image> Image;
    ItemPointer ItemData;

    void Fields(FieldList& fields) override { fields.Add("Image", Image); }
    void Refresh();
};

// The player chooses an item with the keys. Its details are shown beside the list.
class SuperUIItemsNav : public UINavigation2DNavigationHorizontal {
public:
    Ref<ItemListDisplayer> List;
    Ref<ItemDetailDisplayer> Detail;

    void Fields(FieldList& fields) override;
    void Refresh() override;
    void Use() override {}
    void ScrollDown() override { List->Pager().NextPage(); }
    void ScrollUp() override { List->Pager().PrePage(); }
    void Debug_Delete() override;
};

// Opens the page when the key for the hero's ingredients is pressed.
class SuperUIOpener : public Component {
public:
    Ref<FlowStep> Page;

    void Fields(FieldList& fields) override { fields.Add("Page", Page); }
    void Update(float dt) override;
    static SuperUIOpener* Instance();  // returns null if no loaded scene has this component
    void Open();

private:
    Ref<SuperUIItemsNav> _nav;
};

// A button that shows the page while the player holds it. The button appears when the hero has found the bag.
class IngredientsOpener : public Component {
public:
    static inline Ref<IngredientsOpener> Instance;

    Ref<FlowStep> IngredientsViewer;
    Ref<Object> IngredientButton;
    std::string ItemUnlocker;  // the button appears when the hero has this key item

    void Fields(FieldList& fields) override;
    void Start() override;
    void Toggle(bool yes);

private:
    Ref<SuperUIItemsNav> _nav;
};

// Allows the player to press the button of `IngredientsOpener` with the pointer.
class IngredientsOpenerMouse : public Component, public PointerPressListener {
public:
    Ref<UI::IngredientsOpener> IngredientsOpener;

    void Fields(FieldList& fields) override { fields.Add("IngredientsOpener", IngredientsOpener); }
    void OnPointerDown(const PointerEvent&) override { IngredientsOpener->Toggle(true); }
    void OnPointerUp(const PointerEvent&) override { IngredientsOpener->Toggle(false); }
};

// --- The plain panel ---

// A list of the items that the player owns, with the count of each.
class IngredientsViewer : public Component {
public:
    Ref<redev::Cells> CellManager;
    Ref<redev::Pager> Pager;

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void Refresh();
    void Toggle() { Owner().SetActive(!Owner().ActiveSelf()); }
    // If the player has this item, shows it in the next free cell.
    void Each(int index, const ItemPointer& item);
    // Shows an item in a cell, which has an image, a text for the number, and a text for the name. If there
    // is no item, the cell is hidden.
    static void CellRefresh(redev::ItemData* data, int count, const redev::Cell& cell);

private:
    std::vector<Ref<redev::Cell>> _cells;
    std::vector<ItemPointer> _held;
    int _next = 0;  // index of the next free cell
};

// The cell of one ingredient. Its label already contains the name, so Refresh only translates the name.
class IngredientCell : public Component {
public:
    Ref<Image> Icon;
    Ref<Text> Count, Name;

    void Fields(FieldList& fields) override;
    void Awake() override { _name = TextLocalizer(*Name); }
    void Refresh(const redev::ItemData* data, int count);  // if `data` is null, the cell is hidden

private:
    TextLocalizer _name;
};

// Allows the player to turn the pages of an IngredientsViewer with keys.
class IngredientsGrid : public UINavigationGrid {
public:
    Ref<IngredientsViewer> Viewer;

    void Fields(FieldList& fields) override;
    void Refresh() override { Viewer->Refresh(); }
    void Use() override {}
    void Close() override;
    void NextPage() override { Viewer->Pager->NextPage(); }
    void PrePage() override { Viewer->Pager->PrePage(); }
};

}  // namespace redev::quastel::UI
