#pragma once

#include <memory>
#include <span>
#include <vector>

#include "progress/older_lists.h"
#include "ui/framework/dock.h"
#include "ui/framework/master_cells.h"
#include "ui/legacy/recipe_cells.h"

// All dishes of the older generation, page by page. The buff book is made of this list, too.
namespace redev::quastel::dishes {
class BuffRefresher;
}
namespace redev::quastel::BuffBook {

// Returns the component that lets eaten dishes act on the hero, or null without its scene.
dishes::BuffRefresher* EffectsOfDishes();
void RefreshEffects();  // call it when the hero has eaten something, or spat it out

// A book in which the pointer can choose a cell.
class IBuffbook {
public:
    virtual ~IBuffbook() = default;
    virtual void SelectCell(int index) = 0;
};

// The state of a dish that its cell shows. `Recipe` is null past the end of the list.
struct BuffStatus {
    std::shared_ptr<BuffRecipe> Recipe;
    bool Availible = false;  // the dish could be cooked now
    bool Selected = false;

    BuffStatus(std::shared_ptr<BuffRecipe> recipe, bool selected);
};

// A dish on the page, which the pointer chooses.
class BuffCell : public Component, public PointerPressListener {
public:
    Ref<Image> _icon;
    Ref<Fx> _availible, _beta;
    Ref<FxManager> Equiped;     // plays while the dish is in the hero's stomach
    Ref<IBuffbook> Controller;  // null in a list without a book
    int Index = 0;

    void Fields(FieldList& fields) override;
    void Refresh(const BuffStatus& status);
    void Select();
    void OnPointerDown(const PointerEvent&) override { Select(); }
};

// Fills the cells with the dishes of the present page.
class BuffListDisplayer : public Component {
public:
    std::vector<Ref<BuffCell>> Cells;  // by default those below its object
    Ref<UINavigationGrid> UINavigation2D;
    Ref<redev::Pager> Pager;

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void Refresh();

    // Returns all released dishes; in a beta version the others, too.
    static std::span<const std::shared_ptr<BuffRecipe>> FilterdDatas() { return _all; }
    static void GetAllBuffes();
    std::span<const std::shared_ptr<BuffRecipe>> BuffesThisPage() const;

private:
    static inline std::vector<std::shared_ptr<BuffRecipe>> _all;
};

// --- Colours and icons on the same cells ---

// Tints the cells by whether the player can cook each dish, and has done so before.
class RecipeCellsBuffList : public Component {
public:
    Ref<UIRecipe::RecipeCells> RecipeCells;
    Ref<BuffBook::BuffListDisplayer> BuffListDisplayer;

    void Fields(FieldList& fields) override;
    void OnEnable() override { Refresh(); }
    void Refresh();
};

// Marks a dish that the hero could cook, and that the player hasn't looked at.
class BuffInCell : public Component {
public:
    Ref<FxManager> New;
    std::shared_ptr<redev::BuffRecipe> BuffRecipe;

    void Fields(FieldList& fields) override { fields.Add("New", New); }
    void OnEnable() override { Refresh(); }
    void Refresh();
};
// All BuffInCell marks on a page.
class BuffInCells : public Component {
public:
    std::vector<Ref<BuffInCell>> Cells;
    std::vector<std::shared_ptr<BuffRecipe>> buffRecipes;  // by cell

    void Fields(FieldList& fields) override { fields.Add("Cells", Cells); }
    void OnEnable() override { Refresh(); }
    void Refresh();
};
// Gives BuffInCells the dishes that the list shows.
class BuffInCellsDataForBuffListDisplayer : public Component {
public:
    Ref<BuffBook::BuffListDisplayer> BuffListDisplayer;
    Ref<BuffBook::BuffInCells> BuffInCells;

    void Fields(FieldList& fields) override;
    void OnEnable() override { Refresh(); }
    void Refresh();
};

// Marks the dish at `Index` of the list above its object if that dish is new.
class BuffbookCellNewDisplayer : public Component {
public:
    int Index = 0;
    Ref<FxManager> fxManager;

    void Fields(FieldList& fields) override { fields.Add("Index", Index).Add("fxManager", fxManager); }
    void OnEnable() override { Refresh(); }
    void Refresh();
};

// --- The list as a column, with details of the dish under the cursor ---

// Name, image, effect and ingredients of one dish.
class BuffRecipeDetailDisplayer : public Component {
public:
    static constexpr std::string_view kNone = "---";

    Ref<Text> _name, _buffDescription;
    Ref<Text> _description;  // of the recipe; null on a page that doesn't show it
    Ref<Image> _icon, _Bufficon;
    const Picture* _defaultIcon = nullptr;
    Ref<IngredientsUI> BuffDetailIngredientsUI;
    std::shared_ptr<BuffRecipe> recipe;

    void Fields(FieldList& fields) override;
    void OnEnable() override { Refresh(); }
    void Refresh();

private:
    std::shared_ptr<BuffRecipe> _last;  // the recipe that was shown last
};

// The keys go down the column and turn its pages.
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
    void Debug_Delete() override;  // forgets that the player knows the dish
};

}  // namespace redev::quastel::BuffBook
