/*
 * Runs the older weapon book as a page: opening it, choosing, making and equipping weapons, and
 * moving between chapters by the labels. A request to open is held back until LateUpdate finds the
 * icon scenes ready, refreshes the page and shows it. Clicks on cells change the shared
 * WeaponData2Base::Selected and redraw, while the buttons and double clicks pass that selection to
 * WeaponSelect or WeaponUnequip. Initialize has to succeed first, since refreshing does nothing
 * until Inited() is true.
 */
#include "ui/status_book/older/weapon_pages.h"

#include "components/game/sfx.h"
#include "engine/extension.h"
#include "engine/main_engine.h"
#include "engine/settings.h"
#include "engine/ui.h"
#include "localization/text_localizer.h"
#include "progress/game_manager.h"
#include "progress/user_status.h"
#include "ui/chapter/battle_overlay.h"
#include "ui/chapter/older/chapter_weapon_page.h"
#include "ui/status_book/older/book_pointer.h"
#include "ui/status_book/ui_pages.h"
#include "weapons/weapon_data2.h"

namespace pellorin {
namespace {

constexpr std::string_view kLabelTrigger = "[ShowWeaponChapter2Labels]";

// The buttons that make a weapon, or put it into the hand.
class ClickToEquip : public Component, public PointerClickListener {
public:
    // Initialize sets this right after adding the component, because a click uses it without a
    // null check.
    UIPage2WeaponUI3* Page = nullptr;

    void OnPointerClick(const PointerEvent&) override {
        WeaponSelect::Instance().Execute(WeaponData2Base::Selected);
        Page->Refresh();
    }
};

}  // namespace

// --- The chapters' labels ---

void WeaponUISwitch::Label0() {
    BattleManager2Ui::Instance().OpenPage(*UiPages::Instance().WeaponUI_c1);
}

void WeaponUISwitch::Label1() {
    BattleManager2Ui::Instance().OpenPage(*UiPages::Instance().WeaponUI_c2);
}

void WeaponUISwitch::Label2() {
    BattleManager2Ui::Instance().HideAll();
    MainEngine::Instance()->Ui->Chapter3WeaponUI->TryOpen();
}

bool UIPage2WeaponUI3::ShowLabels() {
    return UserStatus::Current().NewGamePlus || QSManager::Instance->UserData.HasTrigger(kLabelTrigger);
}

void UIPage2WeaponUI3::NewMethod() {
    const Object* labels = Inited() ? Root->Find(_labelsPath) : nullptr;
    if (Object* third = labels ? labels->Child(2) : nullptr) {
        third->SetActive(UserStatus::Current().NewGamePlus ||
                         QSManager::Instance->UserData.HasTrigger(OpenedThird));
    }
}

// --- The page ---

void UIPage2WeaponUI3::Initialize(Object& uiRoot, MainEngine& engine) {
    // Cleared first, so that an early return below leaves no references to the buttons of an
    // earlier initialization.
    _buttonCraft = _buttonEquip = _buttonNotEnough = nullptr;
    UIPage2::Initialize(uiRoot, engine);
    if (!Inited()) {
        return;
    }
    Root->Find("Center/Left/Close")->GetOrAdd<ClickToClose>();
    const Object& pager = *Root->Find("Center/Left/pager");
    TurnByArrows(*this, Grid(), *pager.Find("Prev"), *pager.Find("Next"));
    NewMethod();
    const auto button = [this](std::string_view name) -> Object& {
        Object& found = *Root->Find("Center/Buttons")->Find(name);
        found.GetBelow<Text>(true)->Owner().GetOrAdd<LocalizeOnStart>();
        return found;
    };
    _buttonEquip = button("Equip");
    _buttonCraft = button("Craft");
    _buttonNotEnough = button("NotEnoughIngredents");
    for (const Ref<Object>& works : {_buttonEquip, _buttonCraft}) {
        works->GetOrAdd<ClickToEquip>().Page = this;
    }
}

// Drops a request to show while _ready is false; LateUpdate repeats it once the icons are there.
// Hiding always goes through and resets _ready, so the next opening waits for LateUpdate and
// refreshes again.
void UIPage2WeaponUI3::SetShowing(bool showing) {
    if (!showing || _ready) {
        UIPage2::SetShowing(showing);
    }
    _ready = _ready && showing;
}

// Saves the flag at the first request to open, even if the icons aren't loaded yet. When
// LateUpdate calls this again to show the page, ShowLabels() is already true, so the game isn't
// saved a second time.
void UIPage2WeaponUI3Chapter2::SetShowing(bool showing) {
    if (showing && !ShowLabels()) {
        QSManager::Instance->UserData.SetTrigger(kLabelTrigger);
        SaveUniversal::Current.Save();
    }
    UIPage2WeaponUI3::SetShowing(showing);
}

// Hidden labels don't count: if two of three labels are active, the height is 2 while the cursor
// is on them. Elsewhere the height of the weapon grid applies.
int UIPage2WeaponUI3::GridHeight() const {
    const Object& labels = *Root->Find(_labelsPath);
    const bool isOnLabels = ActiveNav()->Path().ends_with(_labelsPath);
    return isOnLabels ? static_cast<int>(std::ranges::count_if(labels.Children(), &Object::ActiveSelf))
                      : UIPage2::GridHeight();
}

bool UIPage2WeaponUI3::IsReady() const {
    return AllReady(_sceneLoader);
}

void UIPage2WeaponUI3::LateUpdate(UINavigatorInput& input) {
    UIPage2::LateUpdate(input);
    if (!input.Current()) {
        return;
    }
    std::ranges::for_each(_sceneLoader, &SceneLoader::Update);
    // The order matters. Refresh fills the page before it is shown, and SetShowing(true) would be
    // ignored if _ready weren't set before it.
    if (!_ready && IsReady()) {
        Refresh();
        _ready = true;
        SetShowing(true);
        input.Current()->ReHover();
    }
}

void UIPage2WeaponUI3::Refresh() {
    if (Inited()) {
        UIPage2::Refresh();
        RefreshButtons();
    }
}

void UIPage2WeaponUI3::RefreshDetail() {
    if (Inited()) {
        RefreshDetailOnly();
        RefreshButtons();
    }
}

// With no weapon selected, all three buttons are switched off. Each call also runs Read() on the
// selected weapon, so a refresh does more than draw.
void UIPage2WeaponUI3::RefreshButtons() {
    WeaponData2Base* weapon = WeaponData2Base::Selected;
    Toggle(_buttonCraft.Get(), weapon && weapon->ShowCraftingButton());
    Toggle(_buttonEquip.Get(), weapon && weapon->ShowEquippingButton());
    Toggle(_buttonNotEnough.Get(), weapon && weapon->ShowNotEnoughButton());
    if (weapon) {
        weapon->Read();
    }
}

void UIPage2WeaponUI3::Click(Rect& rect) {
    // Clicking an empty cell of the grid leaves the selection as it is.
    if (const UICell* cell = CellAt(Grid(), rect); cell && cell->Data) {
        WeaponData2Base::Selected = cell->Data.As<WeaponData2Base>();
        Refresh();
    }
    ClickLabel(*Root->Find(_labelsPath), rect, *_switch);
    if (const UICell* hand = CellAt(Hands(), rect)) {
        WeaponData2Base::Selected = hand->Data.As<WeaponData2Base>();
        Refresh();
    }
}

// Acts on the shared selection, not on the data of the cell, so a Click must have selected this
// weapon before.
void UIPage2WeaponUI3::DoubleClick(Rect& rect) {
    if (const UICell* cell = CellAt(Grid(), rect); cell && cell->Data) {
        _weaponSelect.Execute(WeaponData2Base::Selected);
    } else if (CellAt(Hands(), rect)) {
        WeaponUnequip::Execute(WeaponData2Base::Selected);
    }
}

bool UIPage2WeaponUI3::Cancel() {
    const bool closes = UIPage2::Cancel();
    if (closes) {
        Sfx::PlayOneShot("event:/UISfx/WeaponBookClose", {});
    }
    return closes;
}

Rect* UIPage2WeaponUI3::CellOf(WeaponData2Base& weapon) const {
    const UICell* cell = Inited() ? Grid().GetCell(&weapon) : nullptr;
    return cell ? cell->RectTransform.Get() : nullptr;
}

Rect* UIPage2WeaponUI3::HandOf(WeaponData2Base& weapon) const {
    return Inited() ? Hands().Cells.at(weapon.MainHand() ? 0 : 1)->RectTransform.Get() : nullptr;
}

}  // namespace pellorin
