#pragma once

#include <array>
#include <vector>

#include "cuisine/cuisine_data.h"
#include "host/animation/animator.h"
#include "localization/text_localizer.h"
#include "ui/framework/data_page.h"
#include "ui/framework/page_parts.h"
#include "ui/status_book/older/book_page.h"

namespace pellorin {

class SmartCuisineUi2;

// The labels of the chapters in the book of dishes. Each label opens the book of its chapter.
class SwitchCuisineUiChapter : public UISwitcherBase {
public:
    explicit SwitchCuisineUiChapter(int ownLabel) { BlackList = ownLabel; }
    using UISwitcherBase::Execute;
    void SetEngine(MainEngine& engine) { Engine = &engine; }

protected:
    void Label0() override;
    void Label1() override;
    void Label2() override;
};

// The older book with the dishes of a chapter: the list, the details of the chosen dish, and the stomach at
// the bottom. The book opens and closes with its own animator, so its object always stays active.
// CuisineData::Selected is the chosen dish; all pages of dishes share it.
class SmartCuisineUi2 : public UIPage2, public IDishPage {
public:
    // for a price that the player can pay
    static inline Color UpgradeOkayColor{1, 0.92156863f, 0.015686275f, 1};

    // Returns true if the tabs of the chapters are visible. They appear when the player has opened the book
    // of the second chapter.
    static bool ShowLabels();

    // Raises the level of a dish by one, and pays for it with experience. Before the call, check that there
    // is another level and enough experience.
    static void Upgrade(CuisineDataBase& dish);
    void UpgradeSelected();  // upgrades the chosen dish and shows its new level
    void ShowUpgradeHint();
    void HideUpgradeHint();
    Rect* UpgradeButtonRect() const { return _upgradeButton.Get(); }
    Rect* CookButtonRect() const { return _cookButton.Get(); }
    // Called when the player clicks on the price. Does nothing directly after a dish was cooked, because the
    // click wasn't meant for the price.
    void ClickUpgrade();

    // --- UIPage2 ---
    void Initialize(Object& uiRoot, MainEngine& engine) override;
    bool Showing() const override { return _showing; }
    void SetShowing(bool showing) override;
    void Refresh() override;
    void Click(Rect& rect) override;
    void DoubleClick(Rect& rect) override;
    bool Cancel() override;
    void LateUpdate(UINavigatorInput& input) override;

    // --- IDishPage ---
    void RefreshDetail() override;
    Rect* CellOf(CuisineDataBase& dish) const override;
    Rect* SlotAt(int index) const override;
    void PlayStomach(std::string_view animation) override;
    void Cooked() override;

protected:
    // `root` is the name of the page's template.
    SmartCuisineUi2(const std::string& root, int chapter);

private:
    // Adds everything that describes the selected dish. This function is in dish_bindings.cpp.
    void AddDetail(const std::string& book, int chapter);

    Object* Part(std::string_view path) const { return Root->Find(path); }
    NodeCellGenerator& Stomach() const { return *RootCell->Generators[0]; }
    NodeCellGenerator& Grid() const { return *RootCell->Generators[1]; }
    void FindParts();
    void RefreshOwnParts();
    void RefreshStars(const CuisineDataBase* dish, int level);

    const std::shared_ptr<SwitchCuisineUiChapter> _switch;
    std::array<SceneLoader, 2> _icons{SceneLoader("CuisineIconsScene"), SceneLoader("IngredientsIcons")};
    bool _showing = false;
    float _delayUpgrade = 0;  // unscaled seconds until a click on the price upgrades the dish
    Ref<Animator> _page, _book, _head, _levelUp;
    std::vector<LevelStart> _levelStars;
    Ref<Rect> _upgradeButton, _cookButton;
    Ref<Object> _hint;
    Ref<Text> _hintText;
    TextLocalizer _cookText, _priceLabel;
};

class SmartCuisineUI2Chapter1 : public SmartCuisineUi2 {
public:
    SmartCuisineUI2Chapter1() : SmartCuisineUi2("Buffbook_1", 0) {}
};

class SmartCuisineUi2Chapter2 : public SmartCuisineUi2 {
public:
    SmartCuisineUi2Chapter2() : SmartCuisineUi2("Buffbook_2", 1) {}
    void SetShowing(bool showing) override;
};

}  // namespace pellorin
