#pragma once

#include <array>
#include <memory>
#include <optional>
#include <vector>

#include "engine/input_state.h"
#include "host/ui/layout.h"
#include "localization/text_localizer.h"
#include "ui/framework/scene_loader.h"
#include "ui/status_book/older/book_chapter.h"
#include "ui/status_book/older/home_page.h"
#include "ui/status_book/older/key_items_page.h"

namespace pellorin {

class DialogueHistoryNavigator;
class UIStatus;

// The input state for the row of tabs at the bottom of the book. The player enters and leaves the book there.
class UiStatusEntrance : public UserInputState {
public:
    explicit UiStatusEntrance(UIStatus& ui) : _ui(ui) {}

    void Enter(pellorin::MainEngine& engine) override;
    void Update(float deltaTime, pellorin::MainEngine& engine) override;
    void Click(Rect& rect, pellorin::MainEngine& engine) override;
    void CheckClose();  // closes the book if a key for this was pressed; the pages also call this
    void CloseUiStatus();

private:
    void Confirm();

    UIStatus& _ui;
    int _index = 0;
};

// The older book with everything that the player has: statistics, key items, dishes and weapons, side by
// side. The game is paused while the book is open. It is created only once.
class UIStatus {
public:
    static constexpr float SubPageSpace = 1066;  // points between two pages

    MainEngine& Engine;
    const Ref<Object> Root;  // a copy of the book's template
    const std::vector<Ref<Rect>> FootRects;
    const std::shared_ptr<UiStatusEntrance> Entrance;

    UIStatus(MainEngine& engine, Object& root);
    ~UIStatus();

    bool Showing() const { return Root->ActiveSelf(); }
    void Update(float deltaTime);  // called while the book is visible, in unscaled time
    void Refresh();
    // Moves the view to this page. Returns the page's input state, or null if the page has none.
    std::shared_ptr<UserInputState> FocusSubPage(int index);
    // Returns the state for the page of conversations that the player has heard. There is no tab for it.
    std::shared_ptr<UserInputState> DialoguePage();

private:
    void AddMouse();
    std::shared_ptr<UserInputState> FocusBook(const BookOfChapters& book, bool secondIsNew);

    StatusHomePage _homePage;
    UiImportantItems _importantItems;
    const std::shared_ptr<UiInputStateImportatnItems> _importantItemsState;
    BookOfChapters _cuisineBook, _weaponBook;
    std::shared_ptr<DialogueHistoryNavigator> _dialogues;

    const Ref<Rect> _slidingContent;
    const Ref<GridLayout> _gridLayout;
    int _subPageIndex = 0;
    float _vel = 0;
    std::array<Ref<Object>, 3> _newHints;  // marks on the tabs of dishes, weapons and key items
    std::vector<TextLocalizer> _localizingTexts;
    std::array<SceneLoader, 3> _sceneLoaders{SceneLoader("CuisineIconsScene"), SceneLoader("WeaponIcons"),
                                             SceneLoader("IngredientsIcons")};
};

}  // namespace pellorin
