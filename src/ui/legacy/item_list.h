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

// The items that the player has gathered, as the older part of the saved game counts them: a page with
// details for all but weapons and dishes, and a plain panel of all items.
namespace redev::quastel::UI {

using ItemPointer = std::shared_ptr<redev::ItemData>;

// Turns an item into the values that a cell displays.
class ItemUiDataGenerate : public UIDataGenerator<ItemPointer> {
public:
    DataForUI Format() const override;
    void RefreshWithoutAlloc(DataForUI& forUI, const ItemPointer& data) const override;
};

// The items that the page lists, and the values that their cells show.
class SuperUIItemsModel {
public:
    std::vector<ItemPointer> Items;
    std::vector<std::shared_ptr<DataForUI>> Datas;  // by item

    void Refresh();
};

// Fills the cells with the items of the present page.
class ItemListDisplayer : public Component {
public:
    Ref<redev::MasterCellsDisplayer> MasterCellsDisplayer;

    void Fields(FieldList& fields) override { fields.Add("MasterCellsDisplayer", MasterCellsDisplayer); }
    void OnEnable() override { Refresh(); }
    void Refresh();
    redev::Pager& Pager() const { return *MasterCellsDisplayer->Pager; }
    ItemPointer ItemAt(int cell) const;  // of the current page; null past the end

private:
    SuperUIItemsModel _model;
};

// Shows the chosen item, which is no longer new then.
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

// A plain image of an item, black as long as the player doesn't know it. Its owner refreshes it.
class ItemListDisplayerCell : public Component {
public:
    Ref<host::Image> Image;
    ItemPointer ItemData;

    void Fields(FieldList& fields) override { fields.Add("Image", Image); }
    void Refresh();
};

// The keys choose an item, whose details show beside the list.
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
    static SuperUIOpener* Instance();  // null if no such page is loaded
    void Open();

private:
    Ref<SuperUIItemsNav> _nav;
};

// A button that shows the page while it is held down. It is shown once the hero has found the bag.
class IngredientsOpener : public Component {
public:
    static inline Ref<IngredientsOpener> Instance;

    Ref<FlowStep> IngredientsViewer;
    Ref<Object> IngredientButton;
    std::string ItemUnlocker;  // the key item that makes the button appear

    void Fields(FieldList& fields) override;
    void Start() override;
    void Toggle(bool yes);

private:
    Ref<SuperUIItemsNav> _nav;
};

// Lets the pointer press and release the button of `IngredientsOpener`.
class IngredientsOpenerMouse : public Component, public PointerPressListener {
public:
    Ref<UI::IngredientsOpener> IngredientsOpener;

    void Fields(FieldList& fields) override { fields.Add("IngredientsOpener", IngredientsOpener); }
    void OnPointerDown(const PointerEvent&) override { IngredientsOpener->Toggle(true); }
    void OnPointerUp(const PointerEvent&) override { IngredientsOpener->Toggle(false); }
};

// --- The plain panel ---

// Lists the items that the player has some of, with numbers.
class IngredientsViewer : public Component {
public:
    Ref<redev::Cells> CellManager;
    Ref<redev::Pager> Pager;

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void Refresh();
    void Toggle() { Owner().SetActive(!Owner().ActiveSelf()); }
    // Fills the next free cell with the item, if the player has some.
    void Each(int index, const ItemPointer& item);
    // A cell has an image, and texts for the number and the name. It is hidden if there is no item.
    static void CellRefresh(redev::ItemData* data, int count, const redev::Cell& cell);

private:
    std::vector<Ref<redev::Cell>> _cells;
    std::vector<ItemPointer> _held;
    int _next = 0;  // the free cell
};

// A cell whose item is set by other code; its label has the name from the start.
class IngredientCell : public Component {
public:
    Ref<Image> Icon;
    Ref<Text> Count, Name;

    void Fields(FieldList& fields) override;
    void Awake() override { _name = TextLocalizer(*Name); }
    void Refresh(const redev::ItemData* data, int count);  // null hides the cell

private:
    TextLocalizer _name;
};

// Lets keys turn the pages of an IngredientsViewer.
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
