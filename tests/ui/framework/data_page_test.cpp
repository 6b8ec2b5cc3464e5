/*
 * Tests a page that fills its cells from records and leads a cursor through several lists. The
 * Book page binds nodes to object paths, and setup builds an object tree with exactly these names.
 * Moving the cursor sets the hovered dish, and a Refresh then writes the visible page, the details
 * and the sides into the texts. Tests steer the page through its public moves and compare the
 * joined words, or the path and index of the cursor.
 */
#include "ui/framework/data_page.h"

#include <gtest/gtest.h>

#include <numeric>

#include "engine/main_engine.h"
#include "host/base/log.h"
#include "host/scene/scene.h"
#include "host/ui/layout.h"
#include "host_fixture.h"

namespace pellorin {
namespace {

struct Dish {
    std::string Name;
    std::vector<Dish*> Sides;
};

// Notes what each confirm was given: the name of the dish, or a dash where the cell has no record.
struct Eat : INaviEndConfirm {
    std::string Eaten;
    void Execute(const PageItem& data, MainEngine&) override {
        Eaten += data.As<Dish>() ? data.As<Dish>()->Name : "-";
    }
};

// Ten dishes in two rows of two, three labels to their left, and two slots below the dishes.
class DataPage : public HostTest {
protected:
    struct Book : UIPage2 {
        std::shared_ptr<Eat> Eats = std::make_shared<Eat>(), Uses = std::make_shared<Eat>();
        Dish* Hovered = nullptr;

        explicit Book(std::vector<Dish>& dishes) {
            // With no dish hovered there is no list of sides, and the cells below show a dash.
            auto side = std::make_shared<UINode<Dish, Dish>>(
                [](const Dish* dish) { return dish ? &dish->Sides : nullptr; });
            side->Add("Name", [](const Dish* dish) { return dish ? dish->Name : "-"; });
            // Returns the test's own list by reference, so the pointers to dishes that the page
            // hands out point into that list.
            auto cell = std::make_shared<UINode<void, Dish>>([&dishes]() -> auto& { return dishes; });
            cell->Add("Name", [](const Dish* dish) { return dish ? dish->Name : ""; })
                .Add("[Root]", [](const Dish* dish) { return dish != nullptr; });
            Add("Book/List", cell, Pager2("Book/Prev", "Book/Next", "Book/Page", "Book/Pages"));
            // Reads Hovered through this at each refresh, so a Book has to stay where it was
            // built.
            UINode<void, Dish> detail([this] { return Hovered; });
            detail.Add("Book/Detail", [](const Dish* dish) { return dish ? dish->Name : "--"; });
            detail.Add("Book/Sides", side);
            Add(detail);
            // The labels have two neighbours on their right, the list and the slots. Which one a
            // move to the right reaches depends on where the cursor came from.
            Add(NavigatorLayoutSibling({{"Book/Labels", "Book/List"}, {"Book/Labels", "Book/Slots"}}));
            NavigatorConfirmingStack steps;
            // A confirm in the list only leads on to the slots, and the confirm there runs Uses.
            // The labels have a single step, so Eats runs at once.
            steps.Add("Book/List", "Book/Slots", Uses);
            steps.Add("Book/Labels", Eats);
            Add(steps);
            NavigatorHover hover;
            hover.Add<Dish>("Book/List", [this](Dish* dish) { Hovered = dish; });
            Add(std::move(hover));
        }
        // The list was added first, so its generator has index 0.
        NodeCellGenerator& List() const { return *RootCell->Generators[0]; }
        std::string At() const { return ActiveNav()->Path() + std::to_string(Index()); }
    };

    void SetUp() override {
        HostTest::SetUp();
        Canvas = &CreateRect("Canvas", nullptr).Owner();
        Object& book = CreateRect("Book", Canvas).Owner();
        auto list = [&](const char* name, int cells) -> Object& {
            Object& object = CreateRect(name, &book, {230, 500}).Owner();
            for (int i = 0; i < cells; ++i) {
                CreateRect("Name", &CreateRect("Cell", &object).Owner()).Owner().Add<Text>();
            }
            return object;
        };
        // Two cells and a gap take 100 + 10 + 100 = 210 of the width of 230, and a third would not
        // fit. Four cells therefore make two rows of two.
        auto& grid = list("List", 4).Add<GridLayout>();
        grid.CellSize = {100, 40};
        grid.Spacing = {10, 10};
        list("Labels", 3).Add<LineLayout>().Vertical = true;
        list("Slots", 2);
        list("Sides", 2);
        for (const char* name : {"Prev", "Next", "Page", "Pages", "Detail"}) {
            CreateRect(name, &book).Owner().Add<Text>();
        }
        for (char name = 'a'; name < 'k'; ++name) {
            Dishes.push_back({std::string(1, name), {}});
        }
        // Taken only after the last dish is added, since a growing vector moves its elements and
        // would leave the pointer dangling. Dish a gets h as its one side.
        Dishes[0].Sides = {&Dishes[7]};
    }
    std::string Words(const char* path) const {
        std::vector<Text*> texts;
        Canvas->Find(path)->CollectBelow(texts, true);
        return std::accumulate(texts.begin(), texts.end(), std::string(),
                               [](std::string all, Text* text) { return std::move(all) + text->Words; });
    }

    MainEngine Engine;
    std::vector<Dish> Dishes;
    Object* Canvas = nullptr;
};

TEST_F(DataPage, ShowsItsRecordsPageByPage) {
    Book book(Dishes);
    book.Initialize(*Canvas, Engine);
    EXPECT_TRUE(book.Inited());
    EXPECT_FALSE(book.Showing());
    book.SetShowing(true);
    // Leaves the labels for the first dish, which sets Hovered; the Refresh after it brings the
    // details up to date.
    book.OnRight();
    book.Refresh();
    EXPECT_EQ(Words("Book/List"), "abcd");
    EXPECT_EQ(Words("Book/Detail"), "a");
    // Dish a has one side for two cells, so the second shows a dash.
    EXPECT_EQ(Words("Book/Sides"), "h-");
    // The current page, 1, followed by the number of pages, 3: ten dishes at four to a page.
    EXPECT_EQ(Words("Book/Page") + Words("Book/Pages"), "13");
    EXPECT_FALSE(Canvas->Find("Book/Prev")->ActiveSelf());
    // Each call means leaving the right edge, so it turns a page. Two turns reach the last page,
    // and the third has nowhere to go.
    for (int i = 0; i < 3; ++i) {  // there are three pages
        book.OnRight();
    }
    book.Refresh();
    EXPECT_EQ(Words("Book/List"), "ij");
    EXPECT_FALSE(Canvas->Find("Book/List")->Child(2)->ActiveSelf());
    EXPECT_FALSE(Canvas->Find("Book/Next")->ActiveSelf());
}

TEST_F(DataPage, TwoButtonsTurnItsPages) {
    Book book(Dishes);
    book.Initialize(*Canvas, Engine);
    book.SetShowing(true);
    book.Refresh();
    NaviPagerHorizontal turns([&book]() -> auto& { return book.List(); });
    // The two cells under Sides serve as buttons here: index 0 turns back and index 1 turns
    // forward.
    SubNavigatorPlain buttons("Book/Sides", *Canvas);
    struct Press {
        int Button;
        const char* Shown;
    };
    for (auto [button, shown] : {Press{1, "efgh"}, Press{1, "ij"}, Press{1, "ij"}, Press{0, "efgh"}}) {
        buttons.Index = button;
        turns.Execute(&buttons, Engine);
        EXPECT_EQ(Words("Book/List"), shown);
    }
    // Without a navigator there is no button to read, and the page stays as it is.
    turns.Execute({}, Engine);
    EXPECT_EQ(Words("Book/List"), "efgh");
}

TEST_F(DataPage, TheCursorGoesFromListToList) {
    Book book(Dishes);
    book.Initialize(*Canvas, Engine);
    book.SetShowing(true);
    EXPECT_EQ(book.At(), "Book/Labels0");
    book.SetIndex(2);
    struct Move {
        void (UIPage2::*Go)();
        const char* To;
    };
    // These moves leave a list; they don't step inside it. So down from List0 goes to the slots
    // although a second row lies below, and up from the slots enters the list at its bottom row,
    // index 2. From the labels, right leads back to the slots, where the cursor was last, and a
    // further right finds no neighbour.
    for (auto [go, to] : {Move{&UIPage2::OnRight, "Book/List0"}, Move{&UIPage2::OnDown, "Book/Slots0"},
                          Move{&UIPage2::OnLeft, "Book/Labels2"}, Move{&UIPage2::OnRight, "Book/Slots0"},
                          Move{&UIPage2::OnRight, "Book/Slots0"}, Move{&UIPage2::OnUp, "Book/List2"}}) {
        (book.*go)();
        EXPECT_EQ(book.At(), to);
    }
    EXPECT_EQ(book.GridWidth(), 2);
    EXPECT_EQ(book.GridHeight(), 2);
}

TEST_F(DataPage, AConfirmActsOrLeadsToASecondList) {
    Book book(Dishes);
    book.Initialize(*Canvas, Engine);
    book.SetShowing(true);
    book.Confirm();
    // The labels have no records, so the action gets an empty item and notes a dash.
    EXPECT_EQ(book.Eats->Eaten, "-");
    book.OnRight();
    book.Confirm();
    EXPECT_EQ(book.At(), "Book/Slots0");
    EXPECT_EQ(book.Uses->Eaten, "");
    // The slots are the last step. Each confirm there runs the action once and leaves the cursor
    // in place, and two confirms give two dashes.
    book.Confirm();
    book.Confirm();
    EXPECT_EQ(book.Uses->Eaten, "--");
    EXPECT_FALSE(book.Cancel()) << "back to the first list";
    EXPECT_EQ(book.At(), "Book/List0");
    EXPECT_TRUE(book.Cancel()) << "the page closes";
}

TEST_F(DataPage, WithoutItsObjectItIsNotInitialized) {
    Book book(Dishes);
    int errors = LogErrors();
    // The given object has no Book below it, so the page can't find its parts. This must leave it
    // uninitialised with a single logged error.
    book.Initialize(CreateRect("Other", nullptr).Owner(), Engine);
    EXPECT_FALSE(book.Inited());
    EXPECT_EQ(LogErrors(), errors + 1);
}

}  // namespace
}  // namespace pellorin
