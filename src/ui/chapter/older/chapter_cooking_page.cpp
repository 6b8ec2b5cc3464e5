/*
 * Creates a chapter's page of dishes and carries out what the player does on it. The constructor
 * records which function supplies each displayed value; after the template has loaded, Build
 * copies it, and InitializeKeys ties those functions, the cells and the pointer handlers to the
 * copy. Pointer handlers and input states share CuisineData::Selected: they set it and then call
 * the Refresh methods that redraw the affected areas. Nearly everything works on objects found
 * below _root, so it may run only after Build.
 */
#include "ui/chapter/older/chapter_cooking_page.h"

#include <algorithm>

#include "cuisine/presentation.h"
#include "engine/extension.h"
#include "engine/hero_control_state.h"
#include "engine/main_engine.h"
#include "engine/ui.h"
#include "engine/user_input.h"
#include "framework/text.h"
#include "host/scene/scene.h"
#include "host/ui/controls.h"
#include "progress/game_manager.h"
#include "progress/user_status.h"
#include "ui/chapter/battle_overlay.h"
#include "ui/chapter/older/chapter_cooking_states.h"
#include "ui/chapter/older/page_pointer.h"
#include "ui/status_book/older/smart_cuisine_page.h"
#include "ui/status_book/ui_pages.h"

namespace pellorin {
namespace {

using Dish = CuisineDataBase;

constexpr std::string_view kShown = "Up", kHidden = "Down";
const std::string kBook = "Buffbook/Root/Book", kPage = kBook + "/PageDetail",
                  kStomach = "Buffbook/Buffes/BuffUIRoot/BuffUI";

std::vector<Ref<Rect>> RectsOf(std::span<Object* const> objects) {
    std::vector<Ref<Rect>> rects;
    for (const Object* object : objects) {
        rects.emplace_back(object->Get<Rect>());
    }
    return rects;
}

// Keeps the order of the cells, because the same index is later used for the rectangle and for its
// dish or stomach slot.
std::vector<Ref<Rect>> RectsOf(const NodeCellGenerator& list) {
    std::vector<Ref<Rect>> rects;
    for (const auto& cell : list.Cells) {
        rects.push_back(cell->RectTransform);
    }
    return rects;
}

}  // namespace

// No object of the page exists yet. Describe only records paths and functions, which
// InitializeKeys later hands to the UICell together with the copied page.
CookingUIBase::CookingUIBase(MainEngine& engine, int chapter, std::string path, std::string background)
    : Engine(engine),
      _chapter(chapter),
      _path(std::move(path)),
      _detailNode([] { return CuisineData::Selected; }) {
    Describe(background);
}

std::span<CuisineDataBase* const> CookingUIBase::List() const {
    // Chapters are counted from 0, so the page of chapter 3 passes 2.
    return CuisineData::Chapters.at(_chapter);
}

// --- Opening and closing ---

bool CookingUIBase::TryOpen() {
    if (_root) {
        Open();
        return true;
    }
    // Both flags are set because creation takes several frames. Calling TryOpen again in the
    // meantime only sets them again.
    _building = _openDelay = true;
    return false;
}

void CookingUIBase::Update() {
    if (_building) {
        _uiScene.Update();
        // In the frame in which the scene is loaded the page is only built. _openDelay is still
        // set, so the other branch opens it in the next frame.
        if (_uiScene.IsLoaded()) {
            Build();
            _building = false;
        }
    } else if (_openDelay) {
        Open();
        _openDelay = false;
    }
    if (_root && !Hiding()) {
        _icons.Update();
        // The cells may have been drawn before the icons were there, so everything is drawn once
        // more. If no dish is chosen, the first one is shown, which requires a list that isn't
        // empty.
        if (_icons.IsReadyThisFrame) {
            RefreshGrid();
            RefreshStomach();
            Refresh(CuisineData::Selected ? CuisineData::Selected : List().front());
        }
    }
}

void CookingUIBase::Build() {
    const Object* original = Find(*_uiScene.Scene(), _path);
    _root = Copy(*original, Engine.Ui->CanvasRoot());
    _root->SetSiblingIndex(0);
    _root->SetActive(true);
    _animator = _root->Find("Buffbook")->Get<Animator>();
    _animator->Play(kShown);
    // Must come before Refresh, which uses the detail cell, the stars and the upgrade text created
    // here.
    InitializeKeys();
    Refresh(List().front());
    // Unloading comes last, because the original belongs to this scene. From here on only the copy
    // may be used.
    _uiScene.Unload();
}

void CookingUIBase::Open() {
    _animator->Play(kShown);
    // The new state starts at index 0, and its Enter chooses and draws that dish, so each opening
    // begins at the first dish.
    Engine.SetNextInputState(std::make_shared<ChaterCookingUi3GridNavi>(*this));
}

// Leaves the input state alone, so the caller has to pass control on, as Close and ToChapter2 do.
void CookingUIBase::Hide() {
    ConfirmEat& eating = ConfirmEat::Instance();
    // Otherwise the icons of the next page would fly between the cells of this page.
    eating.FlyingFxFrom = eating.FlyingFxTo = nullptr;
    _animator->Play(kHidden);
}

// Reads the state from the animator instead of keeping a flag. The animator exists only after
// Build, which is why Update tests _root first.
bool CookingUIBase::Hiding() const {
    return _animator->IsIn(kHidden);
}

void CookingUIBase::Close() {
    Hide();
    Engine.SetNextInputState(Engine.HeroControlState);
    BattleManager2Ui::Instance().HideAll();
    // Otherwise the cursor would still refer to a rectangle of the hidden page.
    Engine.Ui->Hover(nullptr);
}

bool CookingUIBase::TryClose() {
    const bool closes = Engine.Input->Deny.IsDown() || Engine.Input->Interact.IsDown();
    if (closes) {
        Close();
    }
    return closes;
}

// --- What it shows ---

void CookingUIBase::Describe(const std::string& background) {
    // The result of each function decides what is set at its path: a text, a picture or a colour,
    // or, with Shown::GameObject, whether the object is visible. A path may occur more than once,
    // such as the icon with its picture and its colour. The functions receive null when no dish is
    // chosen.
    UINode<void, Dish>& detail = _detailNode;
    const std::string locked = kPage + "/UnlockerInfor", upgrade = kPage + "/UpgradeRoot";
    // Gives null both without a dish and for a dish that requires no recipe, so the users below
    // need only one test.
    const auto recipe = [](const Dish* dish) { return dish ? dish->RequirdRecipe : nullptr; };

    detail.Add(kBook + "/Exp/ExpNumber",
               [](Dish*) { return ToStringCache(QSManager::Instance->UserData.Exp); });
    detail.Add(kPage + "/Exp", ShowExpRequired, Shown::GameObject);
    detail.Add(kPage + "/Exp/ExpRequired",
               [](const Dish* dish) { return dish ? ToStringCache(dish->ExpRequired) : "--"; });
    detail.Add(kPage + "/Icon", [](const Dish* dish) { return GetCuisineIcon(dish ? dish->Key() : ""); });
    detail.Add(kPage + "/Icon", SelectedIconColor);
    detail.Add(kPage + "/Description/Description", CuisineFormatedDescription, Shown::Localizing);
    detail.Add(
        kPage + "/Name", [](const Dish* dish) { return Translate(NameTextWithoutTranlstated(dish)); },
        Shown::Localizing);
    detail.Add(
        kPage + "/CookButton/Cook", [](Dish* dish) { return dish && dish->ShowCookButton(); },
        Shown::GameObject);
    detail.Add(kPage + "/CookButton/NotEnouthIngredients", WillShowNotEnoughButton, Shown::GameObject);
    detail.Add(
        kPage + "/CookButton/Cook/Text", [](Dish* dish) { return Translate(GetCookButtonText(dish)); },
        Shown::Localizing);
    detail.Add(upgrade, ShowUpgradeSection, Shown::GameObject);
    detail.Add(upgrade + "/Price", ShowUpgradeButton, Shown::GameObject);
    detail.Add(upgrade + "/Price/Value", [](Dish* dish) { return dish ? dish->UpgradePriceInString() : ""; });
    // Reads _priceColor through `this` at each refresh, because InitializeKeys sets it only after
    // this function has been recorded. Without a dish the price is red, too.
    detail.Add(upgrade + "/Price/Value", [this](Dish* dish) {
        return dish && dish->IsExpEnoughForUpgrade() ? _priceColor : Color(1, 0, 0);
    });
    detail.Add(kPage + "/Ingredients", DishIngredients());
    detail.Add(kPage + "/Ingredients", WillShowIngredient, Shown::GameObject);
    detail.Add(locked, [](const Dish* dish) { return dish && dish->IsLocked(); }, Shown::GameObject);
    detail.Add(locked + "/Head/UnlockerInfor (1)", [recipe](const Dish* dish) -> const Picture* {
        return recipe(dish) ? recipe(dish)->IconSprite() : nullptr;
    });
    detail.Add(
        locked + "/Text",
        [recipe](const Dish* dish) { return recipe(dish) ? Translate(recipe(dish)->Name) : ""; },
        Shown::Localizing);
    // Hidden only for a dish that isn't revealed yet; without a dish it is visible.
    detail.Add(background, [](const Dish* dish) { return !dish || dish->IsRevealed(); }, Shown::GameObject);
}

void CookingUIBase::Refresh(CuisineDataBase* dish) {
    _upgradeText.Refresh();
    _detail->Refresh(dish);
    // Level 0 has a star as well. A dish with 2 upgrades at level 1 shows stars 0 to 2, with 0 and
    // 1 lit. Without upgrades, or without a dish, steps is 0 and no star appears.
    const int level = dish ? dish->GetLevel() : 0, steps = dish ? CountOf(dish->Upgrades) : 0;
    for (int i = 0; const LevelStart& star : _stars) {
        star.Root->SetActive(steps > 0 && i <= steps);
        star.OnGameObject->SetActive(i <= level);
        ++i;
    }
}

// Shows the list. Afterwards its new dishes no longer count as new.
void CookingUIBase::RefreshGrid() {
    _grid->Refresh({});
    std::ranges::for_each(List(), &CuisineDataBase::Read);
}

void CookingUIBase::RefreshStomach() {
    _stomach->Refresh({});
}

// --- Its parts, and the pointer on them ---

void CookingUIBase::InitializeKeys() {
    // Has to be read before the first Refresh, which may turn the text red.
    _priceColor = Part(kPage + "/UpgradeRoot/Price/Value")->Get<Text>()->Tint;
    Object& content = *Part(kBook + "/PageList/Content");
    // Adds cells until there is at least one per dish, as the dish at index i is shown and chosen
    // through cell i.
    while (CountOf(content.Children()) < CountOf(List())) {
        CreateRect("Cell", &content);
    }
    _detail = std::make_unique<UICell>(*_root->Get<Rect>(), _detailNode);
    _grid = std::make_unique<NodeCellGenerator>(
        UINodeData::List{kBook + "/PageList/Content", DishCells(_chapter), {}}, *_root);
    _stomach = std::make_unique<NodeCellGenerator>(UINodeData::List{kStomach + "/Cells", StomachCells(), {}},
                                                   *_root);
    _gridRects = RectsOf(*_grid);
    _stomachRects = RectsOf(*_stomach);
    _labelRects = RectsOf(Part(kBook + "/Labels")->Children());
    // Hides the tab of the third chapter, because this page can't open it.
    _labelRects.back()->Owner().SetActive(false);
    // Taken out of the list as well, so that the keys can't move the cursor to the hidden tab.
    _labelRects.pop_back();

    const Object& upgrade = *Part(kPage + "/UpgradeRoot");
    for (Object* star : upgrade.Find("Levels")->Children()) {
        _stars.emplace_back(*star);
    }
    _price = upgrade.Find("Price")->Get<Rect>();
    _upgradeText = TextLocalizer(*upgrade.Find("Price/Upgrade")->Get<Text>());
    _hoverHint = upgrade.Find("HoverHint");
    _hoverHint->SetActive(false);
    _hoverHintText = TextLocalizer(*_hoverHint->Find("Text")->Get<Text>());
    _upgradeFx = upgrade.Find("LevelPerformance")->Get<Animator>();
    _head = Part(kStomach + "/Head")->Get<Animator>();

    // The objects remain after closing, so their handlers have to be switched off while the page
    // is hidden.
    const auto works = [this] { return !Hiding(); };
    // Capturing `works` by reference is enough, because `listen` is only called in this method and
    // HasEffect stores a copy.
    const auto listen = [&works](Object& part, std::function<void()> click,
                                 std::function<void()> twice = {}) {
        auto& pointer = part.Add<PagePointer>();
        pointer.Click = std::move(click);
        pointer.DoubleClick = std::move(twice);
        pointer.HasEffect = works;
    };
    for (int i = 0; const Ref<Rect>& cell : _gridRects) {
        listen(
            cell->Owner(),
            [this, i] {
                // Selected is set before the grid is redrawn. The new state begins at the clicked
                // cell, so the keys continue from there, and its Enter draws the details.
                CuisineData::Selected = List()[i];
                RefreshGrid();
                Engine.SetNextInputState(std::make_shared<ChaterCookingUi3GridNavi>(*this, i));
            },
            [this, i, cell] { Confirm(*cell, List()[i]); });
        ++i;
    }
    for (int i = 0; const Ref<Rect>& slot : _stomachRects) {
        listen(
            slot->Owner(),
            [this, i] {
                // Null if the slot is empty; then no dish is chosen.
                CuisineData::Selected = UserStatus::Current().Stomach()[i];
                RefreshGrid();
                // The pointer didn't come from a grid state, so a new one is supplied for the way
                // back: Up leads to the first dish.
                Engine.SetNextInputState(std::make_shared<StomachNavi>(
                    *this, std::make_shared<ChaterCookingUi3GridNavi>(*this), i));
            },
            [this] { Vomit(); });
        Object& remove = *slot->Owner().Find("DeletingHint");
        remove.GetOrAdd<Button>();
        listen(remove, [this] {
            Vomit();
            RefreshGrid();
        });
        ++i;
    }
    // Chapter1CookingUI keeps the empty ToChapter1, so on its page this tab does nothing.
    listen(_labelRects.at(0)->Owner(), [this] { ToChapter1(); });
    listen(_labelRects.at(1)->Owner(), [this] { ToChapter2(); });
    Object& cook = *Part(kPage + "/CookButton/Cook");
    // The captured reference refers to the object in the page, not to the local name, so it
    // remains valid after this method ends.
    listen(cook, [this, &cook] { Confirm(*cook.Get<Rect>(), CuisineData::Selected); });
    listen(*Part(kBook + "/Close"), [this] { Close(); });
    auto& price = _price->Owner().Add<PointerCallbacks>();
    price.Enter = {[this](const PointerEvent&) { ShowUpgradeHint(); }};
    price.Exit = {[this](const PointerEvent&) { HideUpgradeHint(); }};
    price.Click = {[this](const PointerEvent&) { Upgrade(); }};
}

// --- What the player does ---

void CookingUIBase::SetFlight(Rect& from) const {
    ConfirmEat& eating = ConfirmEat::Instance();
    eating.FlyingFxFrom = from;
    // The icon flies to the first empty slot. If the stomach is full, the index is negative and
    // the target stays as it was.
    if (const int slot = UserStatus::Current().Stomach().IndexOfNull(); slot >= 0) {
        eating.FlyingFxTo = _stomachRects[slot];
    }
}

void CookingUIBase::Confirm(Rect& from, CuisineDataBase* dish) {
    // Has to precede eating, because the target is a slot that is still empty.
    SetFlight(from);
    EatCuisine(dish);
    CuisineData::Selected = dish;
    RefreshStomach();
    RefreshGrid();
    Refresh(dish);
}

void CookingUIBase::EatCuisine(CuisineDataBase* dish) {
    ConfirmEat& eating = ConfirmEat::Instance();
    eating.Use(dish, Engine, false);
    eating.Callback = this;
    // Remembered because the player may choose another dish before PerformFinished draws this one.
    _record = dish;
    RefreshStomach();
    Refresh(dish);
    _head->Play("Stomach_Eat", 0, 0);
}

void CookingUIBase::PerformFinished() {
    RefreshStomach();
    RefreshGrid();
    Refresh(_record);
}

// Takes the dish from Selected, so the caller has to choose it first, as StomachNavi does. The
// grid isn't redrawn here; the handler of DeletingHint does that itself.
void CookingUIBase::Vomit() {
    ConfirmStomach::Execute(CuisineData::Selected);
    Refresh(CuisineData::Selected);
    RefreshStomach();
    _head->Play("Stomach_Vomit", 0, 0);
}

void CookingUIBase::ShowUpgradeHint() {
    if (const CuisineDataBase* dish = CuisineData::Selected) {
        _hoverHint->SetActive(true);
        // Describes the next level: at level 1 the hint shows the text for level 2.
        _hoverHintText.SetText(dish->GetDescription(CuisineData::Selected->GetLevel() + 1));
    }
}

void CookingUIBase::HideUpgradeHint() {
    _hoverHint->SetActive(false);
}

void CookingUIBase::Upgrade() {
    // The hint describes the level being bought and would be out of date after a successful
    // upgrade.
    HideUpgradeHint();
    if (Engine.Upgrade(CuisineData::Selected)) {
        _upgradeFx->Play("LevelUp", 0, 0);
        Refresh(CuisineData::Selected);
    }
}

// --- Other chapters ---

void CookingUIBase::ToChapter2() {
    // Set before Toggle, so that it can't replace an input state that the other page may choose.
    Engine.SetNextInputState(Engine.HeroControlState);
    BattleManager2Ui::Instance().Toggle(*UiPages::Instance().Cuisine_c2);
    Hide();
}

void Chapter3CookingUI::ToChapter1() {
    // The result doesn't matter: if that page is still being created, its own Update opens it
    // later.
    Engine.Ui->Chater1CookingUi->TryOpen();
    Hide();
}

}  // namespace pellorin
