#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/input_state.h"
#include "localization/text_localizer.h"
#include "progress/ingredients.h"

// The book of dishes and the book of weapons, which are parts of the status book. Each has several chapters,
// of which one is visible. The player can only read them, not make, eat or hold anything. The chosen dish or
// weapon is the same on all pages of the game.
namespace pellorin {

class UIStatus;

// The display of a chapter: a grid with seven columns, the details of the chosen dish or weapon, and a row at
// the bottom with what the hero has eaten or holds.
class ChapterDisplay {
public:
    std::vector<Ref<Rect>> GridRects, LabelRects, RowRects, IngredientRects;

    virtual ~ChapterDisplay() = default;
    virtual void SetShowing(bool showing) = 0;
    virtual bool Showing() const = 0;
    virtual void Refresh() = 0;
    virtual bool ShowLabels() const = 0;  // returns whether the labels of the chapters are visible

    virtual void Choose(int cell) = 0;         // chooses what is in a cell, or nothing if it is empty
    virtual bool CanRead(int cell) const = 0;  // returns true if the dish or weapon in the cell is unlocked
    virtual void ChooseWorn(int slot) = 0;     // chooses what is in a slot; does nothing if the slot is empty
    // Returns true if the cursor already chooses the content of a slot when it enters the row at the bottom,
    // and not only when it moves within this row.
    virtual bool ChoosesOnEnteringRow() const { return false; }
    // returns the ingredients of the chosen dish or weapon, or null
    virtual const IngredientPairs3* Ingredients() const = 0;

    // For developers: Help and RowHelp list the debug keys; Debug and DebugRow check these keys in each
    // frame. The functions with "Row" are for the row of slots.
    virtual std::string_view Help() const = 0;
    virtual void Debug() = 0;
    virtual std::string_view RowHelp() const { return ""; }
    virtual void DebugRow(int /*slot*/) {}
};

std::vector<Ref<Rect>> RectsBelow(const Object& root, std::string_view path);

// The chapters of a book, and the data that they share.
class BookNavigator;
struct BookOfChapters {
    std::vector<std::shared_ptr<BookNavigator>> Chapters;
    int Label = 0, Slot = 0;  // indices of the tab and the slot that the cursor marked last

    BookNavigator* Shown() const;                   // returns the first open chapter, or null
    void Show(const BookNavigator& chapter) const;  // shows this chapter and hides all others
};

// --- Input ---

// The input state for the grid of a chapter. Keys lead from there to the other parts.
class BookNavigator : public UserInputState, public std::enable_shared_from_this<BookNavigator> {
public:
    const std::unique_ptr<ChapterDisplay> Display;

    // `popUp` is the path of the panel that describes an ingredient, relative to the status book.
    BookNavigator(UIStatus& ui, BookOfChapters& book, std::unique_ptr<ChapterDisplay> display,
                  std::string_view popUp);
    void AddMouse();  // lets all rectangles of the chapter react to the pointer

    void Enter(pellorin::MainEngine& engine) override;
    void Update(float deltaTime, pellorin::MainEngine& engine) override;
    void Exit() override;
    void Click(Rect& rect, pellorin::MainEngine& engine) override;
    void Hover(Rect& rect, pellorin::MainEngine& engine) override;

private:
    class ChapterSwitch;
    class RowNavigator;
    class IngredientNavigator;

    void Choose();

    UIStatus& _ui;
    BookOfChapters& _book;
    int _index = 0;
    std::shared_ptr<ChapterSwitch> _labels;
    std::shared_ptr<RowNavigator> _row;
    std::shared_ptr<IngredientNavigator> _ingredients;
};

}  // namespace pellorin
