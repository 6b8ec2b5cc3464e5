/*
 * Builds the older status book from a copy of its template and runs its row of tabs. UIStatus owns
 * the pages and the chapters of both recipe books, registers their rectangles for the mouse, and
 * slides one wide content strip sideways so that the chosen page is in view. UiStatusEntrance is
 * the input state of the tabs: confirming asks FocusSubPage for a page's own state and hands
 * control to it, or stays on the tabs if there is none. Entering stops the game time and closing
 * lets it run again. A tab's place in FootRects is also the index of its page, so both must keep
 * the order of Tab.
 */
#include "ui/status_book/older/status_book.h"

#include <algorithm>

#include "cuisine/cuisine_data.h"
#include "engine/hero_control_state.h"
#include "engine/main_engine.h"
#include "engine/ui.h"
#include "engine/user_input.h"
#include "framework/collections.h"
#include "host/base/smooth.h"
#include "host/scene/world.h"
#include "host/ui/controls.h"
#include "progress/game_manager.h"
#include "progress/key_items.h"
#include "ui/framework/grid_navigate.h"
#include "ui/framework/mouse_navigator.h"
#include "ui/status_book/older/book_displays.h"
#include "ui/status_book/older/dialogue_history.h"
#include "ui/status_book/older/smart_cuisine_page.h"
#include "ui/status_book/older/weapon_pages.h"
#include "weapons/weapon_data2.h"

namespace pellorin {
namespace {

using redev::quastel::MouseNavigator;

enum Tab { kHome, kKeyItems, kDishes, kWeapons };

// Pausing and resuming must pass the same name to SetTimeScale, so both take it from here.
constexpr std::string_view kTimeWriter = "the status book";
// The constructor dereferences the result of each lookup, so a path that is missing from the
// template breaks the book at creation.
constexpr std::string_view kCaptions[] = {
    "Foot/Vertical/Weapon/Frame/Text",
    "Foot/Vertical/Cuisine/Frame/Text",
    "Foot/Vertical/ImportantItems/Frame/Text",
    "Foot/Vertical/Paramaters/Frame/Text",
    "Body/Content/HomePage/Center/Status/LI (1)/Key",
    "Body/Content/HomePage/Center/Status/LI/Key",
};
constexpr std::string_view kDishPage = "Body/Content/Page1 (1)", kWeaponPage = "Body/Content/Page1 (2)";

// Closes the book when the player clicks outside of all its parts.
class CloseButton : public Component, public PointerClickListener {
public:
    // Has to be set right after the component is added, because a click uses it without a check.
    UIStatus* Ui = nullptr;
    void OnPointerClick(const PointerEvent&) override { Ui->Entrance->CloseUiStatus(); }
};

// Decides both whether the tabs of dishes and weapons are visible and whether FocusSubPage opens
// their pages.
bool IsTutored() {
    return redev::QSManager::Instance->UserData.Tutored;
}

template <class Recipe>
bool AnyNewIn(std::span<Recipe* const> chapter) {
    return std::ranges::any_of(chapter, [](const Recipe* recipe) { return recipe->IsNewArrival(); });
}

}  // namespace

// --- The book ---

UIStatus::UIStatus(MainEngine& engine, Object& root)
    : Engine(engine),
      Root(root),
      FootRects(RectsBelow(root, "Foot/Vertical")),
      Entrance(std::make_shared<UiStatusEntrance>(*this)),
      _homePage(*root.Find("Body/Content/HomePage")),
      _importantItems(*root.Find("Body/Content/Page1")),
      _importantItemsState(std::make_shared<UiInputStateImportatnItems>(*this, _importantItems)),
      _slidingContent(root.Find("Body/Content")->Get<Rect>()),
      _gridLayout(root.Find("Body/Content")->Get<GridLayout>()),
      _newHints{root.Find("Foot/Vertical/Cuisine/Frame/New"), root.Find("Foot/Vertical/Weapon/Frame/New"),
                root.Find("Foot/Vertical/ImportantItems/Frame/New (1)")} {
    root.SetSiblingIndex(0);
    root.SetActive(false);
    root.Add<Button>();
    root.Add<CloseButton>().Ui = this;

    // The chapters must exist before AddMouse and Refresh below, since both go through the
    // chapters of the two books.
    const Object &dishes = *root.Find(kDishPage), &weapons = *root.Find(kWeaponPage);
    for (int chapter = 0; const char* page : {"Buffbook_1", "Buffbook_c2"}) {
        _cuisineBook.Chapters.push_back(std::make_shared<BookNavigator>(
            *this, _cuisineBook, MakeDishChapter(*dishes.Find(page), chapter++),
            std::string(kDishPage) + "/IngredientPop"));
    }
    // The labels sit deeper in the first weapon page than in the other two, so each page brings
    // its own path to them.
    struct WeaponRoot {
        const char *Name, *Labels;
    };
    constexpr WeaponRoot kWeaponRoots[] = {{"WeaponCraftingBook_c1", "Center/Left/Labels"},
                                           {"WeaponUI_c2 1", "Labels"},
                                           {"WeaponUI_c3", "Labels"}};
    for (int chapter = 0; const WeaponRoot& page : kWeaponRoots) {
        _weaponBook.Chapters.push_back(std::make_shared<BookNavigator>(
            *this, _weaponBook, MakeWeaponChapter(*weapons.Find(page.Name), chapter++, page.Labels),
            std::string(kWeaponPage) + "/IngredientPop (1)"));
    }
    _cuisineBook.Show(*_cuisineBook.Chapters.front());
    _weaponBook.Show(*_weaponBook.Chapters.front());
    for (std::string_view caption : kCaptions) {
        _localizingTexts.emplace_back(*root.Find(caption)->Get<Text>());
    }
    AddMouse();
    Refresh();
}
UIStatus::~UIStatus() = default;

// Must be called before other pages add their rectangles, because it removes all present ones.
void UIStatus::AddMouse() {
    MouseNavigator::Dictionary.clear();
    for (const Ref<Rect>& tab : FootRects) {
        MouseNavigator::Dictionary[tab] = Entrance;
    }
    for (const Ref<Rect>& item : _importantItems.Grids) {
        MouseNavigator::Dictionary[item] = _importantItemsState;
    }
    // Chapters that are not shown are registered as well, so switching chapters needs no new
    // registration.
    for (const BookOfChapters* book : {&_cuisineBook, &_weaponBook}) {
        std::ranges::for_each(book->Chapters, &BookNavigator::AddMouse);
    }
}

void UIStatus::Update(float deltaTime) {
    constexpr float kSlideTime = 0.2f;  // seconds in which the view moves to another page
    // The width of a cell has to equal the distance the view slides per page; otherwise pages
    // would stop off centre.
    _gridLayout->CellSize.x = SubPageSpace;
    // The strip moves left to show pages further right: page 2 has its target at -2 * 1066 =
    // -2132.
    const float target = -SubPageSpace * static_cast<float>(_subPageIndex);
    // _vel carries the speed from one call to the next, so a new target in the middle of a slide
    // doesn't make the movement jump.
    const float x = host::Smooth(_slidingContent->AnchoredPosition().x, target, _vel, kSlideTime, deltaTime);
    // The rectangles move along with the strip, so the hover frame has to follow them; once the
    // strip rests, this is skipped.
    if (x != _slidingContent->AnchoredPosition().x) {
        _slidingContent->SetAnchoredPosition({x, 0});
        Engine.Ui->FollowHover();
    }
    for (SceneLoader& icons : _sceneLoaders) {
        icons.Update();
        // The icons arrive after the book was built, so the cells have to be filled again once a
        // scene is ready.
        if (icons.IsReadyThisFrame) {
            Refresh();
        }
    }
}

void UIStatus::Refresh() {
    // Same order as _newHints: dishes, weapons, key items. This differs from the order of the
    // tabs.
    const bool news[] = {CuisineData::AnyNew(), WeaponData2Base::AnyNew(), ImportantItem2::AnyNew()};
    for (size_t i = 0; i < _newHints.size(); ++i) {
        _newHints[i]->SetActive(news[i]);
    }
    // Hidden tabs stay in FootRects, so the indices of the others don't shift.
    FootRects[kDishes]->Owner().SetActive(IsTutored());
    FootRects[kWeapons]->Owner().SetActive(IsTutored());
    _homePage.Refresh();
    _importantItems.Refresh();
    redev::Refresh(_localizingTexts);
    for (const BookOfChapters* book : {&_cuisineBook, &_weaponBook}) {
        for (const auto& chapter : book->Chapters) {
            chapter->Display->Refresh();
        }
    }
}

std::shared_ptr<UserInputState> UIStatus::FocusSubPage(int index) {
    // Set before the page is chosen, so the view also moves for the home page, which returns null
    // and leaves the input with the tabs.
    _subPageIndex = index;
    if (index == kKeyItems) {
        _importantItems.Refresh();
        return _importantItemsState;
    }
    if (index == kDishes && IsTutored()) {
        return FocusBook(_cuisineBook, SmartCuisineUi2::ShowLabels() &&
                                           AnyNewIn<CuisineDataBase>(CuisineData::Chapters[1]));
    }
    if (index == kWeapons && IsTutored()) {
        return FocusBook(_weaponBook, UIPage2WeaponUI3::ShowLabels() &&
                                          AnyNewIn<WeaponData2Base>(WeaponData2Base::Chapters[1]));
    }
    return nullptr;
}

// Unseen recipes in the second chapter take precedence over the chapter shown last. Without them
// the book reopens where it was, or at its first chapter if none is shown. For example, a player
// who left the weapons at the third chapter returns there, unless the second one has something
// new.
std::shared_ptr<UserInputState> UIStatus::FocusBook(const BookOfChapters& book, bool secondIsNew) {
    BookNavigator* shown = secondIsNew ? book.Chapters[1].get() : book.Shown();
    BookNavigator& chapter = shown ? *shown : *book.Chapters.front();
    book.Show(chapter);
    return chapter.shared_from_this();
}

std::shared_ptr<UserInputState> UIStatus::DialoguePage() {
    // One past kWeapons, so the view slides to -4 * 1066 = -4264.
    constexpr int kDialoguePageIndex = 4;
    // Created at the first visit and kept for later ones.
    if (!_dialogues) {
        _dialogues = std::make_shared<DialogueHistoryNavigator>(*this, *Root->Find("Body/Content/Page1 (3)"));
    }
    _subPageIndex = kDialoguePageIndex;
    return _dialogues;
}

// --- Its tabs ---

void UiStatusEntrance::Enter(pellorin::MainEngine& engine) {
    UserInputState::Enter(engine);
    _ui.Refresh();
    // Only moves the view here. The returned state is dropped, because the input stays with the
    // tabs until the player confirms.
    _ui.FocusSubPage(_index);
    _ui.Root->SetActive(true);
    engine.Ui->Hover(_ui.FootRects[_index].Get());
    engine.Ui->SetDebugDescription("");  // removes the text of the previous page
    SetTimeScale(0, kTimeWriter);
}

void UiStatusEntrance::Update(float, pellorin::MainEngine& engine) {
    const UserInput& input = *engine.Input;
    if (input.Up.IsDown() || input.Confirm.IsDown()) {
        Confirm();
    }
    if (input.Deny.IsDown()) {
        CloseUiStatus();
    }
    CheckClose();
    // As many columns as tabs, so they form a single row.
    if (GridNavigate(CountOf(_ui.FootRects), _ui.FootRects, _index, engine)) {
        _ui.Refresh();
    }
}

void UiStatusEntrance::Confirm() {
    if (std::shared_ptr<UserInputState> page = _ui.FocusSubPage(_index)) {
        Engine->SetNextInputState(std::move(page));
    }
}

void UiStatusEntrance::Click(Rect& rect, pellorin::MainEngine&) {
    // IndexOf is negative for a rectangle that isn't a tab; such a click counts as one on the
    // first tab.
    _index = std::max(0, IndexOf(_ui.FootRects, rect));
    Confirm();
}

void UiStatusEntrance::CheckClose() {
    // Goes through _ui instead of this state's own engine pointer, because pages call this while
    // they have the input themselves.
    if (_ui.Engine.Input->OpenStatusUi.IsDown()) {
        CloseUiStatus();
    }
}

void UiStatusEntrance::CloseUiStatus() {
    _ui.Root->SetActive(false);
    _ui.Engine.SetNextInputState(_ui.Engine.HeroControlState);
    SetTimeScale(1, kTimeWriter);
}

}  // namespace pellorin
