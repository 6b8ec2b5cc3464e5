/*
 * Steers the input through a book whose chapters each have a grid of things. The grid's navigator
 * is the central state: it leads to the chapter labels, the row of worn things and the ingredients
 * of the chosen thing, and each of these can lead back to it. The navigators only keep indices and
 * switch states, while the chapter's `Display` does the choosing and drawing. The chosen label and
 * worn slot are kept in the book and the ingredient index is static, so chapters share them, but
 * each grid remembers its own cell.
 */
#include "ui/status_book/older/book_chapter.h"

#include <algorithm>

#include "engine/extension.h"
#include "engine/main_engine.h"
#include "engine/ui.h"
#include "engine/user_input.h"
#include "framework/collections.h"
#include "host/input/input.h"
#include "progress/debug_switches.h"
#include "ui/framework/grid_navigate.h"
#include "ui/framework/mouse_navigator.h"
#include "ui/status_book/older/status_book.h"
#include "ui/status_book/ui_pages.h"

namespace pellorin {
namespace {

// `kLastRow` is the index of a cell, not of a row: 42 / 7 = 6, so it is the first cell of the
// seventh row.
constexpr int kColumns = 7, kLastRow = 42;

bool DebugMode() {
    return redev::quastel::DebugSwitches::DebugMode();
}

}  // namespace

// Keeps the order of the children, because a rect's position here serves as the index of its cell.
// The path must exist below `root`.
std::vector<Ref<Rect>> RectsBelow(const Object& root, std::string_view path) {
    std::vector<Ref<Rect>> rects;
    for (const Object* child : root.Find(path)->Children()) {
        rects.emplace_back(child->Get<Rect>());
    }
    return rects;
}

BookNavigator* BookOfChapters::Shown() const {
    const auto shown =
        std::ranges::find_if(Chapters, [](const auto& chapter) { return chapter->Display->Showing(); });
    return shown == Chapters.end() ? nullptr : shown->get();
}

// The chapter is matched by its address, so it has to be the object in `Chapters`, not a copy.
// Only the visible chapter is refreshed, after the others are hidden.
void BookOfChapters::Show(const BookNavigator& chapter) const {
    for (const auto& each : Chapters) {
        each->Display->SetShowing(each.get() == &chapter);
    }
    chapter.Display->Refresh();
}

// --- The labels on the left: moving through them turns to their chapters at once ---

class BookNavigator::ChapterSwitch : public UserInputState {
public:
    ChapterSwitch(BookNavigator& grid, BookOfChapters& book) : _grid(grid), _book(book) {}

    void Enter(pellorin::MainEngine& engine) override {
        UserInputState::Enter(engine);
        engine.Ui->Hover(Rects()[_book.Label].Get());
    }
    void Update(float, pellorin::MainEngine& engine) override {
        if (engine.Input->Deny.IsDown()) {
            // Goes back to the chapter from which the labels were entered, whose `Enter` shows it
            // again. Coming from chapter 0 and moving to label 2, a deny thus returns to chapter
            // 0, while a confirm enters chapter 2.
            engine.SetNextInputState(_grid.shared_from_this());
        }
        if (engine.Input->Confirm.IsDown() || engine.Input->Right.IsDown()) {
            engine.SetNextInputState(_book.Chapters.at(_book.Label));
        }
        if (GridNavigate(1, Rects(), _book.Label, engine)) {
            Turn();
        }
    }
    void Hover(Rect& rect, pellorin::MainEngine&) override {
        // A rect that isn't found counts as the first label, which keeps the index valid. Hovering
        // only marks the label; the click turns to its chapter.
        _book.Label = std::max(0, IndexOf(Rects(), rect));
    }
    void Click(Rect& rect, pellorin::MainEngine& engine) override {
        Hover(rect, engine);
        Turn();
    }

private:
    const std::vector<Ref<Rect>>& Rects() const { return _grid.Display->LabelRects; }
    void Turn() const { _book.Show(*_book.Chapters.at(_book.Label)); }

    BookNavigator& _grid;
    BookOfChapters& _book;
};

// --- The row of what the hero wears ---

class BookNavigator::RowNavigator : public UserInputState {
public:
    RowNavigator(UIStatus& ui, BookNavigator& grid, BookOfChapters& book)
        : _ui(ui), _grid(grid), _book(book) {}

    void Enter(pellorin::MainEngine& engine) override {
        UserInputState::Enter(engine);
        engine.Ui->Hover(Rects()[_book.Slot].Get());
        engine.Ui->SetDebugDescription(_grid.Display->RowHelp());
        if (_grid.Display->ChoosesOnEnteringRow()) {
            Choose();
        }
    }
    void Exit() override { Engine->Ui->SetDebugDescription(""); }
    void Update(float, pellorin::MainEngine& engine) override {
        if (engine.Input->Up.IsDown()) {
            engine.SetNextInputState(_grid.shared_from_this());
        } else if (engine.Input->Down.IsDown() || engine.Input->Deny.IsDown()) {
            engine.SetNextInputState(_ui.Entrance);
        } else if (GridNavigate(CountOf(Rects()), Rects(), _book.Slot, engine)) {
            // With as many columns as there are rects, the whole row is a single line, and up and
            // down have already been used for leaving.
            Choose();
        }
        if (DebugMode()) {
            _grid.Display->DebugRow(_book.Slot);
        }
    }
    void Hover(Rect& rect, pellorin::MainEngine&) override {
        _book.Slot = std::max(0, IndexOf(Rects(), rect));
    }
    void Click(Rect& rect, pellorin::MainEngine& engine) override {
        Hover(rect, engine);
        Choose();
    }

private:
    const std::vector<Ref<Rect>>& Rects() const { return _grid.Display->RowRects; }
    void Choose() const {
        _grid.Display->ChooseWorn(_book.Slot);
        _grid.Display->Refresh();
    }

    UIStatus& _ui;
    BookNavigator& _grid;
    BookOfChapters& _book;
};

// --- The chosen thing's ingredients: two beside each other, each with a description that pops up ---

class BookNavigator::IngredientNavigator : public UserInputState {
public:
    IngredientNavigator(UIStatus& ui, BookNavigator& grid, Object& popUp)
        : _ui(ui), _grid(grid), _popRoot(popUp), _popText(*popUp.Find("Text")->Get<Text>()) {
        popUp.SetActive(false);
    }

    void Enter(pellorin::MainEngine& engine) override {
        UserInputState::Enter(engine);
        // The index may come from a thing with more ingredients. If it is 3 and this one has two,
        // it becomes 1; with none it becomes 0, and no cell is framed.
        index = std::clamp(index, 0, std::max(0, CountOf(Rects()) - 1));
        engine.Ui->Hover(Rects().empty() ? nullptr : Rects()[index].Get());
        Refresh();
    }
    void Update(float, pellorin::MainEngine& engine) override {
        const UserInput& input = *engine.Input;
        if ((input.Left.IsDown() && index % 2 == 0) || input.Deny.IsDown()) {
            engine.SetNextInputState(_grid.shared_from_this());
        } else if (input.Down.IsDown() && index > CountOf(Rects()) - 3) {
            // Nothing lies below when index + 2 reaches the count. Of three ingredients, index 0
            // still has index 2 below it, while 1 and 2 leave downwards.
            engine.SetNextInputState(_ui.Entrance);
        } else {
            _ui.Entrance->CheckClose();
            if (GridNavigate(2, Rects(), index, engine)) {
                Refresh();
            }
        }
    }
    void Exit() override { _popRoot->SetActive(false); }
    void Hover(Rect& rect, pellorin::MainEngine& engine) override { Click(rect, engine); }
    void Click(Rect& rect, pellorin::MainEngine&) override {
        index = std::max(0, IndexOf(Rects(), rect));
        Refresh();
    }

private:
    // Returns only the cells with an ingredient.
    std::span<const Ref<Rect>> Rects() const {
        const std::span<const Ref<Rect>> cells = _grid.Display->IngredientRects;
        const IngredientPairs3* pairs = _grid.Display->Ingredients();
        // Without ingredients the span is empty. The minimum is needed because `first` must not be
        // asked for more cells than there are.
        return cells.first(std::min(cells.size(), pairs ? static_cast<size_t>(pairs->Count()) : 0));
    }
    void Refresh() {
        const bool isThere = index < CountOf(Rects());
        // The index is out of range only if there are no ingredients, and then the pop-up stays
        // hidden. A pair without an ingredient does show it, with the locked text.
        const Ingredient3* ingredient = isThere ? (*_grid.Display->Ingredients())[index].Ingredient : nullptr;
        _popRoot->SetActive(isThere);
        _popText.SetOriginText(ingredient ? std::string_view(ingredient->Description) : UiPages::locked);
    }

    static inline int index = 0;  // index of the chosen ingredient; all chapters share it

    UIStatus& _ui;
    BookNavigator& _grid;
    const Ref<Object> _popRoot;
    TextLocalizer _popText;
};

// --- The grid ---

BookNavigator::BookNavigator(UIStatus& ui, BookOfChapters& book, std::unique_ptr<ChapterDisplay> display,
                             std::string_view popUp)
    : Display(std::move(display)),
      _ui(ui),
      _book(book),
      _labels(std::make_shared<ChapterSwitch>(*this, book)),
      _row(std::make_shared<RowNavigator>(ui, *this, book)),
      _ingredients(std::make_shared<IngredientNavigator>(ui, *this, *ui.Root->Find(popUp))) {}

// Can't be part of the constructor: `shared_from_this` works only once a `shared_ptr` owns the
// navigator.
void BookNavigator::AddMouse() {
    const auto add = [](const std::vector<Ref<Rect>>& rects, const std::shared_ptr<UserInputState>& state) {
        for (const Ref<Rect>& rect : rects) {
            redev::quastel::MouseNavigator::Dictionary[rect] = state;
        }
    };
    add(Display->GridRects, shared_from_this());
    add(Display->LabelRects, _labels);
    add(Display->RowRects, _row);
    add(Display->IngredientRects, _ingredients);
}

void BookNavigator::Enter(pellorin::MainEngine& engine) {
    UserInputState::Enter(engine);
    // Whichever state leads here, this makes the navigator's own chapter the visible one before
    // its cell is framed.
    _book.Show(*this);
    engine.Ui->Hover(Display->GridRects[_index].Get());
    engine.Ui->SetDebugDescription(Display->Help());
}

void BookNavigator::Exit() {
    Engine->Ui->SetDebugDescription("");
}

void BookNavigator::Update(float, pellorin::MainEngine& engine) {
    const UserInput& input = *engine.Input;
    // Left in the first column, such as at index 14, would have no cell to go to. If the display
    // has no labels to show, the key falls through to the grid.
    if (input.Left.IsDown() && _index % kColumns == 0 && Display->ShowLabels()) {
        engine.SetNextInputState(_labels);
    } else if (input.Down.IsDown() && _index >= kLastRow) {
        engine.SetNextInputState(_row);
    } else if (input.Confirm.IsDown() && Display->CanRead(_index)) {
        // Hovering may have moved `_index` without choosing, and the ingredient state reads the
        // ingredients of the chosen thing as it is entered, so the choice must come first.
        Choose();
        engine.SetNextInputState(_ingredients);
    } else {
        if (GridNavigate(kColumns, Display->GridRects, _index, engine)) {
            Choose();
        }
        if (input.Deny.IsDown()) {
            engine.SetNextInputState(_ui.Entrance);
            // Skips `CheckClose` and the debug step in a frame that already leaves for the
            // entrance.
            return;
        }
        _ui.Entrance->CheckClose();
        if (DebugMode()) {
            Display->Debug();
        }
    }
}

void BookNavigator::Choose() {
    Display->Choose(_index);
    Display->Refresh();
}

void BookNavigator::Hover(Rect& rect, pellorin::MainEngine&) {
    // Only moves the index. The details change with a click, a confirm or a move by key, all of
    // which go through `Choose`.
    _index = std::max(0, IndexOf(Display->GridRects, rect));
}

void BookNavigator::Click(Rect& rect, pellorin::MainEngine& engine) {
    Hover(rect, engine);
    Choose();
}

}  // namespace pellorin
