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

// The row of tabs at the book's foot, where the player enters and leaves the book.
class UiStatusEntrance : public UserInputState {
public:
    explicit UiStatusEntrance(UIStatus& ui) : _ui(ui) {}

    void Enter(pellorin::MainEngine& engine) override;
    void Update(float deltaTime, pellorin::MainEngine& engine) override;
    void Click(Rect& rect, pellorin::MainEngine& engine) override;
    void CheckClose();  // closes the book if one of its closing keys was pressed; its pages call it, too
    void CloseUiStatus();

private:
    void Confirm();

    UIStatus& _ui;
    int _index = 0;
};

// The older book of all that the player has: statistics, key items, dishes and weapons, side by side. The
// game stands still while it is open. The interface builds it once.
class UIStatus {
public:
    static constexpr float SubPageSpace = 1066;  // points from one page to the next

    MainEngine& Engine;
    const Ref<Object> Root;  // a copy of the book's template
    const std::vector<Ref<Rect>> FootRects;
    const std::shared_ptr<UiStatusEntrance> Entrance;

    UIStatus(MainEngine& engine, Object& root);
    ~UIStatus();

    bool Showing() const { return Root->ActiveSelf(); }
    void Update(float deltaTime);  // while it shows, in unscaled time
    void Refresh();
    // Slides to this page. Returns the state that gets the input; null if the tabs keep it.
    std::shared_ptr<UserInputState> FocusSubPage(int index);
    // The page of the conversations that the player has heard. No tab leads there.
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
    std::array<Ref<Object>, 3> _newHints;  // on the tabs of dishes, weapons and key items
    std::vector<TextLocalizer> _localizingTexts;
    std::array<SceneLoader, 3> _sceneLoaders{SceneLoader("CuisineIconsScene"), SceneLoader("WeaponIcons"),
                                             SceneLoader("IngredientsIcons")};
};

}  // namespace pellorin
