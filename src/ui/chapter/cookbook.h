#pragma once

#include <memory>
#include <span>
#include <vector>

#include "components/fx.h"
#include "components/fx_manager.h"
#include "dialogue/type_writer_fx.h"
#include "host/base/curve.h"
#include "host/ui/graphics.h"
#include "host/ui/pointer.h"
#include "progress/older_recipes.h"
#include "ui/chapter/flow_steps.h"
#include "ui/chapter/status_bars.h"
#include "ui/framework/older_grid.h"
#include "ui/remake/page_frame.h"

// The cookbook of the older cooking stations. It shows all recipes for one way of cooking, with twelve on
// each page.
namespace redev::quastel::UI {

// The button of the book. It shows whether there are recipes that the player hasn't seen yet.
class CookbookButton : public Component {
public:
    Ref<Fx> _New;

    void Fields(FieldList& fields) override { fields.Add("_New", _New); }
    void Start() override { Refresh(); }
    void Refresh();
};

class CookbookController;

// A recipe in the list of the book.
class RecipeCell : public Component, public PointerPressListener {
public:
    Ref<Text> _inBeta;
    Ref<Fx> _newPractice, _newUnlocked, _Availible, _fx;  // the last one marks the chosen recipe
    Ref<Image> _icon;
    Ref<CookbookController> _Cookbook;

    void Fields(FieldList& fields) override;
    bool Showing() const { return _showing; }
    void SetShowing(bool showing);
    void Refresh(Recipe& recipe, bool selected);
    void OnPointerDown(const PointerEvent&) override;

private:
    bool _showing = false;
    Recipe* _recipe = nullptr;
};

// The tab for a way of cooking. It is hidden while the book has no such recipes.
class Label : public Component, public PointerPressListener {
public:
    Ref<CookbookController> Book;
    int Method = Method::None;
    Ref<Fx> New;

    void Fields(FieldList& fields) override;
    void Refresh();
    void OnPointerDown(const PointerEvent&) override;

private:
    std::vector<Recipe*> _recipes;
};

// An ingredient, with the monsters that drop it.
struct IngredientSource {
    Ref<Object> Row;
    Ref<Text> Name;
    pellorin::DropBox Drops;
};

// The book. The key B opens and closes it; if there are several books, this only works for the one from
// FindCookbook. Code that teaches a recipe opens the book, then turns to the recipe's page.
class CookbookController : public FlowStep {
public:
    static constexpr int CellsAPage = 12;
    static constexpr std::string_view Unknown = "？？？";
    static constexpr std::string_view Up = "Up", Down = "Down";        // animation states of Root
    static constexpr std::string_view Open = "Open", Close = "Close";  // animation states of Book

    Ref<CookbookButton> _CookbookButton;
    std::vector<Ref<Label>> Labels;
    Ref<Object> NextPageHint, PrePageHint;
    Ref<Animator> Root, Book;
    Ref<Text> Title, Description, RecipeDescription, MethodName;
    Ref<Text> UnlockedCount, MaxCount, CurrentPageText, TotalPagesText;
    Ref<Image> Icon;
    std::vector<Ref<Image>> Ingredients;
    std::vector<IngredientSource> Sources;
    std::vector<Ref<RecipeCell>> Cells;
    SimpleSlider Progress;
    std::shared_ptr<Recipe> NoneRecipe;  // shown if there is no other recipe

    void Fields(FieldList& fields) override;
    void Update(float dt) override;

    static CookbookController* FindCookbook();  // returns null if no book is loaded
    // Teaches the hero a recipe, and shows it in the book. If the stage has no book, one is loaded.
    static void Teach(const std::shared_ptr<Recipe>& recipe);
    void ShowAt(Recipe& recipe);

    bool Showing() const override { return _showing; }
    void SetShowing(bool showing) override;

    void Page(Recipe* recipe);
    void PageWithoutChangeGrid(Recipe* recipe);
    void GoToLabel(int method);
    void NextPage() { TurnTo(_page + 1); }
    void PrePage() { TurnTo(_page - 1); }
    int CurrentPage() const { return _page; }
    int TotalPages() const;
    int Method() const { return _method; }
    const Recipe* Current() const { return _current; }

    // Sets `recipes` to the recipes that the book shows for this way of cooking, in the reverse order of the
    // list of all recipes.
    static void UpdateRecipes(int method, std::vector<Recipe*>& recipes);
    std::span<Recipe* const> SameMethodRecipes() const { return _recipes; }
    void Refresh();

    // --- For the code that builds the book: finds its parts ---
    void GetAllLabels();
    void GetAllCells();

    // --- For keys and controllers ---
    int SelectedCell() const;   // returns -1 if the recipe isn't on this page
    bool SelectCell(int cell);  // returns false if the cell is empty
    void TurnPages(int step);   // after the last page of a cooking method, the next method follows

protected:
    virtual void ShowNames(bool isRevealed);

private:
    void UpdateRecipes(int method);
    void TurnTo(int page);
    Recipe* RecipeAt(int index) const;  // returns `NoneRecipe` if there is no such index
    void RefreshProgress() const;

    bool _showing = false;
    int _method = Method::Simmer;  // the way of cooking that is shown, as flags
    int _page = 0;
    Recipe* _current = nullptr;
    std::vector<Recipe*> _recipes;  // all recipes for `_method`
};

// The first version of the book. It shows neither the name nor the description of the chosen dish.
class CookbookController_old : public CookbookController {
    void ShowNames(bool) override {}
};

// Lets keys move the cursor over the recipes. The recipe under the cursor is always the chosen one.
class CookbookGrid : public UINavigationGrid {
public:
    Ref<CookbookController> Book;

    void Fields(FieldList& fields) override;
    void Start() override {}
    void Update(float dt) override;
    void Refresh() override;
    void Use() override {}
    void Close() override { Book->SetShowing(false); }
    void NextPage() override { TurnPages(1); }
    void PrePage() override { TurnPages(-1); }

private:
    void TurnPages(int step);
};

// A button that calls Simmer, who takes the hero back to where the game was last saved. Only in versions that
// aren't released.
class CallSimmerButton : public Component, public PointerHoverListener {
public:
    Ref<FxManager> Hint;
    Ref<TypeWriterFx> Words;
    Curve Cover = Curve::EaseInOut(0, 0, 1, 1);  // opacity of the black cover by time

    void Fields(FieldList& fields) override;
    void Start() override;
    void OnPointerEnter(const PointerEvent&) override;
    void OnPointerExit(const PointerEvent&) override { Hint->Stop(); }
    void Execute();
};

}  // namespace redev::quastel::UI
