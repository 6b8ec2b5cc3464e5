#pragma once

#include <memory>
#include <span>
#include <vector>

#include "progress/older_lists.h"
#include "ui/framework/dock.h"
#include "ui/framework/master_cells.h"
#include "ui/legacy/recipe_cells.h"

// A list of all dishes of the older generation, with several pages. The buff book also uses it.
namespace redev::quastel::dishes {
class BuffRefresher;
}
namespace redev::quastel::BuffBook {

// Returns the component that gives the hero the effects of the dishes that he has eaten. Returns null if its
// scene isn't loaded.
dishes::BuffRefresher* EffectsOfDishes();
void RefreshEffects();  // call this when the hero has eaten a dish or spat it out

// A book whose cells can be chosen with the pointer.
class IBuffbook {
public:
    virtual ~IBuffbook() = default;
    virtual void SelectCell(int index) = 0;
};

// Describes how a cell shows a dish. `Recipe` is null for cells after the end of the list.
struct BuffStatus {
    std::shared_ptr<BuffRecipe> Recipe;
    bool Availible = false;  // whether the player could cook the dish now
    bool Selected = false;

    BuffStatus(std::shared_ptr<BuffRecipe> recipe, bool selected);
};

// A dish on the page. The player can choose it with the pointer.
class BuffCell : public Component, public PointerPressListener {
public:
    Ref<Image> _icon;
    Ref<Fx> _availible, _beta;
    Ref<FxManager> Equiped;     // plays while the dish is in the hero's stomach
    Ref<IBuffbook> Controller;  // null if the list doesn't belong to a book
    int Index = 0;

    void Fields(FieldList& fields) override;
    void Refresh(const BuffStatus& status);
    void Select();
    void OnPointerDown(const PointerEvent&) override { Select(); }
};

// Shows the dishes of the current page in the cells.
class BuffListDisplayer : public Component {
public:
    std::vector<Ref<BuffCell>> Cells;  // if empty, the cells on child objects are used
    Ref<UINavigationGrid> UINavigation2D;
    Ref<redev::Pager> Pager;

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void Refresh();

    // Returns all released dishes. A beta version also returns the others.
    static std::span<const std::shared_ptr<BuffRecipe>> FilterdDatas() { return _all; }
    static void GetAllBuffes();
    std::span<const std::shared_ptr<BuffRecipe>> BuffesThisPage() const;

private:
    static inline std::vector<std::shared_ptr<BuffRecipe>> _all;
};

// --- Colours and icons on the same cells ---

// Gives each cell a colour. It shows whether the player can cook the dish, and has cooked it before.
class RecipeCellsBuffList : public Component {
public:
    Ref<UIRecipe::RecipeCells> RecipeCells;
    Ref<BuffBook::BuffListDisplayer> BuffListDisplayer;

    void Fields(FieldList& fields) override;
    void OnEnable() override { Refresh(); }
    void Refresh();
};

// Marks a dish that the hero could cook, and that the player hasn't looked at yet.
class BuffInCell : public Component {
public:
    Ref<FxManager> New;
    std::shared_ptr<redev::BuffRecipe> BuffRecipe;

    void Fields(FieldList& fields) override { fields.Add("New", New); }
    void OnEnable() override { Refresh(); }
    void Refresh();
};
// All BuffInCell objects on a page.
class BuffInCells : public Component {
public:
    std::vector<Ref<BuffInCell>> Cells;
    std::vector<std::shared_ptr<BuffRecipe>> buffRecipes;  // one for each cell

    void Fields(FieldList& fields) override { fields.Add("Cells", Cells); }
    void OnEnable() override { Refresh(); }
    void Refresh();
};
// Passes the dishes in the list to BuffInCells.
class BuffInCellsDataForBuffListDisplayer : public Component {
public:
    Ref<BuffBook::BuffListDisplayer> BuffListDisplayer;
    Ref<BuffBook::BuffInCells> BuffInCells;

    void Fields(FieldList& fields) override;
    void OnEnable() override { Refresh(); }
    void Refresh();
};

// Shows a mark if a dish is new. `Index` is the dish's position on the open page of the list.
class BuffbookCellNewDisplayer : public Component {
public:
    int Index = 0;
    Ref<FxManager> fxManager;

    void Fields(FieldList& fields) override { fields.Add("Index", Index).Add("fxManager", fxManager); }
    void OnEnable() override { Refresh(); }
    void Refresh();
};

// --- The list as a column, with details of the dish under the cursor ---

// Shows the name, image, effect and ingredients of a dish.
class BuffRecipeDetailDisplayer : public Component {
public:
    static constexpr std::string_view kNone = "---";

    Ref<Text> _name, _buffDescription;
    Ref<Text> _description;  // description of the recipe; null if the page doesn't show it
    Ref<Image> _icon, _Bufficon;
    const Picture* _defaultIcon = nullptr;
    Ref<IngredientsUI> BuffDetailIngredientsUI;
    std::shared_ptr<BuffRecipe> recipe;

    void Fields(FieldList& fields) override;
    void OnEnable() override { Refresh(); }
    void Refresh();

private:
    std::shared_ptr<BuffRecipe> _last;  // the recipe that is currently shown
};

// With the direction keys, the player moves up and down in the column and turns the pages.
class UINavigation2DNavigationHorizontalBuffbook : public UINavigation2DNavigationHorizontal {
public:
    Ref<BuffBook::BuffListDisplayer> BuffListDisplayer;
    Ref<BuffBook::BuffRecipeDetailDisplayer> BuffRecipeDetailDisplayer;
    Ref<RecipeCellsBuffList> RecipeCells;
    Ref<BuffBook::BuffInCellsDataForBuffListDisplayer> BuffInCellsDataForBuffListDisplayer;

    void Fields(FieldList& fields) override;
    int Width() const override { return 1; }
    void Refresh() override;
    void ScrollDown() override;
    void ScrollUp() override;
    void Use() override {}
    void Debug_Delete() override;  // for developers: makes the player forget the shown recipe
};

}  // namespace redev::quastel::BuffBook
