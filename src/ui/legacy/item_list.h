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

// What the player has gathered, as the older records count it: all but weapons and dishes on a page with
// details, and a plain panel of all of it.
namespace redev::quastel::UI {

using ItemPointer = std::shared_ptr<redev::ItemData>;

class ItemUiDataGenerate : public UIDataGenerator<ItemPointer> {
public:
    DataForUI Format() const override;
    void RefreshWithoutAlloc(DataForUI& forUI, const ItemPointer& data) const override;
};

// Which items the page lists, and what their cells show.
class SuperUIItemsModel {
public:
    std::vector<ItemPointer> Items;
    std::vector<std::shared_ptr<DataForUI>> Datas;  // by item

    void Refresh();
};

class ItemListDisplayer : public Component {
public:
    Ref<redev::MasterCellsDisplayer> MasterCellsDisplayer;

    void Fields(FieldList& fields) override { fields.Add("MasterCellsDisplayer", MasterCellsDisplayer); }
    void OnEnable() override { Refresh(); }
    void Refresh();
    redev::Pager& Pager() const { return *MasterCellsDisplayer->Pager; }
    ItemPointer ItemAt(int cell) const;  // of the current page; none beyond the end

private:
    SuperUIItemsModel _model;
};

// The chosen one. Who looks at it knows it: it is no longer new.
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

// Opens the page by the key for what he carries.
class SuperUIOpener : public Component {
public:
    Ref<FlowStep> Page;

    void Fields(FieldList& fields) override { fields.Add("Page", Page); }
    void Update(float dt) override;
    static SuperUIOpener* Instance();  // none where no such page is loaded
    void Open();

private:
    Ref<SuperUIItemsNav> _nav;
};

// A button that shows the page while it is held down. Who has found the bag has it.
class IngredientsOpener : public Component {
public:
    static inline Ref<IngredientsOpener> Instance;

    Ref<FlowStep> IngredientsViewer;
    Ref<Object> IngredientButton;
    std::string ItemUnlocker;  // a key item

    void Fields(FieldList& fields) override;
    void Start() override;
    void Toggle(bool yes);

private:
    Ref<SuperUIItemsNav> _nav;
};

class IngredientsOpenerMouse : public Component, public PointerPressListener {
public:
    Ref<UI::IngredientsOpener> IngredientsOpener;

    void Fields(FieldList& fields) override { fields.Add("IngredientsOpener", IngredientsOpener); }
    void OnPointerDown(const PointerEvent&) override { IngredientsOpener->Toggle(true); }
    void OnPointerUp(const PointerEvent&) override { IngredientsOpener->Toggle(false); }
};

// --- The plain panel ---

class IngredientsViewer : public Component {
public:
    Ref<redev::Cells> CellManager;
    Ref<redev::Pager> Pager;

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void Refresh();
    void Toggle() { Owner().SetActive(!Owner().ActiveSelf()); }
    // A cell has a picture, and texts for the number and the name. It hides without an item.
    static void CellRefresh(redev::ItemData* data, int count, const redev::Cell& cell);

private:
    std::vector<Ref<redev::Cell>> _cells;
    std::vector<ItemPointer> _held;
};

// The keys turn its pages.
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
