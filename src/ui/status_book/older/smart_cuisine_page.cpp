/*
 * Runs the cookbook page for the dishes of a chapter: it finds the parts of the page, shows the
 * selected dish, and turns clicks into cooking, spitting out and upgrading. CuisineData::Selected
 * is shared by nearly everything here: a click on a cell sets it, the buttons act on it, and
 * opening or closing the page clears it. Initialize must come first, because the refreshing
 * methods do nothing before it has succeeded. Cooking and eating are left to ConfirmEat, which
 * calls back through CellOf, SlotAt, PlayStomach and Cooked, while upgrades are paid for here.
 */
#include "ui/status_book/older/smart_cuisine_page.h"

#include "components/game/sfx.h"
#include "cuisine/presentation.h"
#include "engine/extension.h"
#include "engine/main_engine.h"
#include "engine/settings.h"
#include "engine/ui.h"
#include "host/scene/world.h"
#include "host/ui/controls.h"
#include "localization/translated_words.h"
#include "progress/game_manager.h"
#include "progress/user_status.h"
#include "ui/chapter/battle_overlay.h"
#include "ui/chapter/older/chapter_cooking_page.h"
#include "ui/framework/navigation_cursor.h"
#include "ui/status_book/older/book_pointer.h"
#include "ui/status_book/older/dish_rules.h"
#include "ui/status_book/ui_pages.h"

namespace pellorin {
namespace {

constexpr std::string_view kLabelTrigger = "[ShowCuisineLabel]";
constexpr const char* kPriceText = "/Buffbook/Root/Book/PageDetail/UpgradeRoot/Price/Value";
constexpr float kUpgradeDelay = 0.7f;  // seconds after cooking in which a click doesn't upgrade the dish

// Cooks or eats the selected dish. If it is already eaten or the stomach is full, Use turns to the
// upgrade button instead.
class ClickToCook : public Component, public PointerClickListener {
public:
    void OnPointerClick(const PointerEvent&) override {
        ConfirmEat::Instance().Use(CuisineData::Selected, *MainEngine::Instance(), true);
    }
};

class ClickToVomit : public Component, public PointerClickListener {
public:
    void OnPointerClick(const PointerEvent&) override { ConfirmStomach::Execute(CuisineData::Selected); }
};

// The label with the price of the next level. A click on it upgrades the dish.
class UpgradeButton : public Component, public PointerClickListener, public PointerHoverListener {
public:
    // Must be set as soon as the button is attached, because the handlers use it without a check.
    SmartCuisineUi2* Page = nullptr;

    void OnPointerClick(const PointerEvent&) override { Page->ClickUpgrade(); }
    void OnPointerEnter(const PointerEvent&) override { Page->ShowUpgradeHint(); }
    void OnPointerExit(const PointerEvent&) override { Page->HideUpgradeHint(); }
};

CuisineDataBase* DishAt(const NodeCellGenerator& list, const Rect& rect) {
    const UICell* cell = CellAt(list, rect);
    return cell ? cell->Data.As<CuisineDataBase>() : nullptr;
}

// Passes null on, so that a part that is missing on a page leaves its pointer empty.
template <class T>
T* PartOf(Object* object) {
    return object ? object->Get<T>() : nullptr;
}

}  // namespace

// --- The chapters' labels ---

void SwitchCuisineUiChapter::Label0() {
    Engine->OpenChapter1CuisineUi();
}

void SwitchCuisineUiChapter::Label1() {
    // The selection is shared by the chapters' pages, so a dish of this page must not stay
    // selected on the next one.
    CuisineData::Selected = nullptr;
    BattleManager2Ui::Instance().OpenPage(*UiPages::Instance().Cuisine_c2);
}

void SwitchCuisineUiChapter::Label2() {
    CuisineData::Selected = nullptr;
    for (const auto& page : {&UiPages::Instance().Cuisine_c1, &UiPages::Instance().Cuisine_c2}) {
        (*page)->SetShowing(false);
    }
    UINavigatorCursor::Hide();
    Engine->Ui->Chater3CookingUi->TryOpen();
}

bool SmartCuisineUi2::ShowLabels() {
    // The labels appear in New Game +, or after the page of chapter 2 has been opened once, which
    // sets the trigger.
    return UserStatus::Current().NewGamePlus || QSManager::Instance->UserData.HasTrigger(kLabelTrigger);
}

// --- The page and its parts ---

void SmartCuisineUi2::Initialize(Object& uiRoot, MainEngine& engine) {
    _switch->SetEngine(engine);
    // Cleared first, so that no animators of an earlier page are left if the page isn't found this
    // time.
    _page = _book = nullptr;
    if (const Object* price = uiRoot.Find(std::string(RootPath()) + kPriceText)) {
        UpgradeOkayColor = price->Get<Text>()->Tint;
    }
    UIPage2::Initialize(uiRoot, engine);
    if (Inited()) {
        Root->SetActive(true);
        FindParts();
        // Needs the animators from FindParts. The root stays active from here on, and SetShowing
        // opens and closes the book by animation.
        SetShowing(false);
    }
}

// Can run again for a new page: GetOrAdd doesn't attach a second handler to the same object, and
// the optional parts are reset before they are looked for. The close button and the arrows are
// required, but the buttons for cooking and upgrading may be missing.
void SmartCuisineUi2::FindParts() {
    _page = Root->GetBelow<Animator>(true);
    _book = PartOf<Animator>(Part("Buffbook/Root/Book"));
    _head = PartOf<Animator>(Part("Buffbook/Buffes/BuffUIRoot/BuffUI/Head"));
    Part("Buffbook/Root/Book/Close")->GetOrAdd<ClickToClose>();
    const Object& arrows = *Part("Buffbook/Root/Book/PageList/Page/Arrow");
    TurnByArrows(*this, Grid(), *arrows.Find("Arrow Pre"), *arrows.Find("Arrow Next"));
    for (const auto& slot : Stomach().Cells) {
        if (Object* hint = slot->RectTransform->Owner().Find("DeletingHint")) {
            hint->GetOrAdd<Button>();
            hint->GetOrAdd<ClickToVomit>();
        }
    }
    _cookButton = nullptr;
    if (Object* cook = Part("Buffbook/Root/Book/PageDetail/CookButton/Cook")) {
        cook->GetOrAdd<ClickToCook>();
        _cookButton = cook->Get<Rect>();
        _cookText = TextLocalizer(*cook->Find("Text")->Get<Text>());
    }

    const Object* upgrade = Part("Buffbook/Root/Book/PageDetail/UpgradeRoot");
    _levelStars.clear();
    _hint = upgrade ? upgrade->Find("HoverHint") : nullptr;
    _hintText = _hint ? PartOf<Text>(_hint->Find("Text")) : nullptr;
    _levelUp = upgrade ? PartOf<Animator>(upgrade->Find("LevelPerformance")) : nullptr;
    _upgradeButton = nullptr;
    if (const Object* levels = upgrade ? upgrade->Find("Levels") : nullptr) {
        for (Object* star : levels->Children()) {
            _levelStars.emplace_back(*star);
        }
    }
    if (Object* price = upgrade ? upgrade->Find("Price") : nullptr) {
        price->GetOrAdd<UpgradeButton>().Page = this;
        _upgradeButton = price->Get<Rect>();
        _priceLabel = TextLocalizer(*price->Find("Upgrade")->Get<Text>());
    }
}

void SmartCuisineUi2::SetShowing(bool showing) {
    // Happens both on opening and on closing, so the book opens without a selected dish.
    CuisineData::Selected = nullptr;
    if (_page) {
        // FindParts sets _page and _book together, so one check stands for both.
        _page->SetBool("On/Off", showing);
        _book->Play(showing ? "Open" : "Close");
    }
    if (Object* stomach = Inited() ? Part("Buffbook/Buffes") : nullptr) {
        stomach->SetActive(showing);
    }
    _showing = showing;
}

void SmartCuisineUi2Chapter2::SetShowing(bool showing) {
    // The first opening sets the trigger and saves it at once. It comes before the page is shown,
    // so ShowLabels is already true by then. In New Game + the labels are there anyway and no
    // trigger is needed.
    if (showing && !ShowLabels()) {
        QSManager::Instance->UserData.SetTrigger(kLabelTrigger);
        SaveUniversal::Current.Save();
    }
    SmartCuisineUi2::SetShowing(showing);
}

void SmartCuisineUi2::Refresh() {
    if (Inited()) {
        UIPage2::Refresh();
        RefreshOwnParts();
    }
}

void SmartCuisineUi2::RefreshDetail() {
    if (Inited()) {
        RefreshDetailOnly();
        RefreshOwnParts();
    }
}

void SmartCuisineUi2::RefreshOwnParts() {
    CuisineDataBase* dish = CuisineData::Selected;
    const int level = dish ? dish->GetLevel() : 0;
    RefreshStars(dish, level);
    if (_cookText) {
        _cookText.SetOriginText(GetCookButtonText(dish));
    }
    if (dish) {
        dish->Read();
    }
    if (_hint && _hintText) {
        // Level 0 is the dish without upgrades. With 3 upgrades, level 2 shows the text of level
        // 3. At level 3 there is nothing more to buy, so the text is emptied and a hint that is
        // still open is closed.
        const bool canGrow = dish && level < CountOf(dish->Upgrades);
        ShowTranslated(*_hintText, canGrow ? dish->GetDescription(level + 1) : "");
        if (!canGrow) {
            _hint->SetActive(false);
        }
    }
    if (_priceLabel) {
        _priceLabel.Refresh();
    }
}

// Updates the stars. There is one more than there are upgrades, because the first one stands for the dish
// itself.
void SmartCuisineUi2::RefreshStars(const CuisineDataBase* dish, int level) {
    for (int i = 0; LevelStart & star : _levelStars) {
        if (star.Root) {
            // With 2 upgrades and level 1, stars 0 to 2 are visible and stars 0 and 1 are lit.
            // Without a dish only star 0 is visible, and it isn't lit.
            star.Root->SetActive(i <= (dish ? CountOf(dish->Upgrades) : 0));
            star.OnGameObject->SetActive(dish && i <= level);
        }
        // Also counts a star without a root, so that the later stars keep their levels.
        ++i;
    }
}

// --- The pointer and the keys ---

void SmartCuisineUi2::Click(Rect& rect) {
    // A dish can be chosen in the grid or in the stomach. A cell without a dish leaves the
    // selection as it is.
    for (const NodeCellGenerator* list : {&Grid(), &Stomach()}) {
        if (CuisineDataBase* dish = DishAt(*list, rect)) {
            CuisineData::Selected = dish;
            Refresh();
        }
    }
    ClickLabel(*Part("Buffbook/Root/Book/Labels"), rect, *_switch);
}

void SmartCuisineUi2::DoubleClick(Rect& rect) {
    // The grid acts on Selected, which Click sets, while the stomach takes the dish from the cell
    // itself.
    if (CellAt(Grid(), rect)) {
        ConfirmEat::Instance().Use(CuisineData::Selected, *Engine, true);
    } else if (const CuisineDataBase* eaten = DishAt(Stomach(), rect)) {
        ConfirmStomach::Execute(eaten);
    }
}

bool SmartCuisineUi2::Cancel() {
    const bool closes = UIPage2::Cancel();
    // The base class decides whether the page closes, and the sound belongs only to a real
    // closing.
    if (closes) {
        Sfx::PlayOneShot("event:/UISfx/CookBookClose", {});
    }
    return closes;
}

void SmartCuisineUi2::LateUpdate(UINavigatorInput& input) {
    UIPage2::LateUpdate(input);
    for (SceneLoader& icons : _icons) {
        icons.Update();
        // The dishes' pictures can arrive after the page was drawn, so it is drawn again in the
        // frame in which they are ready.
        if (icons.IsReadyThisFrame) {
            Refresh();
        }
    }
    // Unscaled, so that the delay also runs out while the game is paused. It goes on below 0,
    // which ClickUpgrade treats as over.
    _delayUpgrade -= Time().UnscaledDelta;
}

// --- Upgrades ---

void SmartCuisineUi2::Upgrade(CuisineDataBase& dish) {
    // The level is also the index of the next upgrade: at level 1, Upgrades[1].Price is paid and
    // the level becomes 2. A dish at its last level would make `at` throw, so the caller must
    // check the level. A dish without upgrades costs nothing here.
    const int level = dish.GetLevel();
    QSManager::Instance->UserData.Exp -= dish.Upgrades.empty() ? 0 : dish.Upgrades.at(level).Price;
    UserStatus::Current().CuisineLevel.Set(&dish, level + 1);
}

// Checks the level but not the experience. ClickUpgrade checks that before it calls this.
void SmartCuisineUi2::UpgradeSelected() {
    CuisineDataBase* dish = CuisineData::Selected;
    if (!dish || dish->GetLevel() >= CountOf(dish->Upgrades)) {
        return;
    }
    Upgrade(*dish);
    if (_levelUp) {
        _levelUp->Play("LevelUp", 0, 0);
    }
    Refresh();
}

void SmartCuisineUi2::ClickUpgrade() {
    CuisineDataBase* dish = CuisineData::Selected;
    // Too little experience is reported even during the delay. Otherwise a click 0.3 seconds after
    // cooking finds about 0.4 seconds left and is ignored without a message.
    if (dish && !dish->IsExpEnoughForUpgrade()) {
        BattleManager2Ui::ShowDenyMsg(CuisineDataBase::NotEnoughInsights);
    } else if (_delayUpgrade <= 0) {
        UpgradeSelected();
    }
}

void SmartCuisineUi2::ShowUpgradeHint() {
    Toggle(_hint.Get(), true);
}
void SmartCuisineUi2::HideUpgradeHint() {
    Toggle(_hint.Get(), false);
}

// --- For the rules of eating ---

Rect* SmartCuisineUi2::CellOf(CuisineDataBase& dish) const {
    // Null if the page isn't ready or doesn't list the dish. The dish's icon then doesn't fly.
    const UICell* cell = Inited() ? Grid().GetCell(&dish) : nullptr;
    return cell ? cell->RectTransform.Get() : nullptr;
}

Rect* SmartCuisineUi2::SlotAt(int index) const {
    // Accepts the -1 that IndexEat has after a dish was only cooked, and returns null for it.
    return Inited() && index >= 0 && index < CountOf(Stomach().Cells)
               ? Stomach().Cells[index]->RectTransform.Get()
               : nullptr;
}

void SmartCuisineUi2::PlayStomach(std::string_view animation) {
    if (_head) {
        // Starts at time 0, so that eating two dishes quickly plays the animation again from its
        // beginning.
        _head->Play(animation, 0, 0);
    }
}

void SmartCuisineUi2::Cooked() {
    // Called when the first cooking is recorded, so that a late click meant for cooking doesn't
    // buy an upgrade.
    _delayUpgrade = kUpgradeDelay;
}

}  // namespace pellorin
