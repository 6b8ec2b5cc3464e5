#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/input_state.h"
#include "localization/text_localizer.h"
#include "progress/ingredients.h"

// The status book's two books: one of dishes and one of weapons, in chapters that lie over each other. They
// are only read: nothing is made, eaten or equipped here. The chosen thing is the same in the whole game.
namespace pellorin {

class UIStatus;

// The display of a chapter: a grid seven wide, the chosen thing in detail, and a row below with what the hero
// has eaten or holds.
class ChapterDisplay {
public:
    std::vector<Ref<Rect>> GridRects, LabelRects, RowRects, IngredientRects;

    virtual ~ChapterDisplay() = default;
    virtual void SetShowing(bool showing) = 0;
    virtual bool Showing() const = 0;
    virtual void Refresh() = 0;
    virtual bool ShowLabels() const = 0;  // true if the player knows of other chapters

    virtual void Choose(int cell) = 0;         // chooses nothing past the last thing
    virtual bool CanRead(int cell) const = 0;  // true if its ingredients may be read
    virtual void ChooseWorn(int slot) = 0;     // does nothing for an empty slot
    // True if the thing in the framed slot is chosen as soon as the cursor enters the row.
    virtual bool RowChooses() const { return false; }
    virtual const IngredientPairs3* Ingredients() const = 0;  // of the chosen thing, or null

    // Help and actions for developers, by keys.
    virtual std::string_view Help() const = 0;
    virtual void Debug() = 0;
    virtual std::string_view RowHelp() const { return ""; }
    virtual void DebugRow(int /*slot*/) {}
};

std::vector<Ref<Rect>> RectsBelow(const Object& root, std::string_view path);

// The state that the chapters of one book share.
class BookNavigator;
struct BookOfChapters {
    std::vector<std::shared_ptr<BookNavigator>> Chapters;
    int Label = 0, Slot = 0;  // the label and the slot on which the frame was last

    BookNavigator* Shown() const;                   // the first one that is open, or null
    void Show(const BookNavigator& chapter) const;  // and hides all others
};

// --- Input ---

// The input state on a chapter's grid, from where keys lead to its other parts.
class BookNavigator : public UserInputState, public std::enable_shared_from_this<BookNavigator> {
public:
    const std::unique_ptr<ChapterDisplay> Display;

    // `popUp` is the path below the status book of the panel that describes an ingredient.
    BookNavigator(UIStatus& ui, BookOfChapters& book, std::unique_ptr<ChapterDisplay> display,
                  std::string_view popUp);
    void AddMouse();  // registers all its rectangles for their input states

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
