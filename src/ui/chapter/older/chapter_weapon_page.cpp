/*
 * Runs a page that shows a chapter's weapons as a grid of cells above the hero's two hands. Update
 * waits for two scenes, then Build copies a template, wires its cells, hands, labels and buttons,
 * and gives the input to a WeaponC3Navi. Mouse clicks and key states call the same page methods,
 * which read or set the shared Weapon::Selected and redraw the page. A cell's position is also its
 * weapon's index in List(), so both must keep the same order. Hide gives the input back to the
 * hero but leaves the copy, which the next Build destroys.
 */
#include "ui/chapter/older/chapter_weapon_page.h"

#include <algorithm>

#include "engine/extension.h"
#include "engine/hero_control_state.h"
#include "engine/main_engine.h"
#include "engine/ui.h"
#include "engine/user_input.h"
#include "framework/text.h"
#include "host/scene/scene.h"
#include "progress/game_manager.h"
#include "progress/user_status.h"
#include "ui/chapter/battle_overlay.h"
#include "ui/chapter/older/page_pointer.h"
#include "ui/framework/grid_navigate.h"
#include "ui/status_book/older/performances.h"
#include "ui/status_book/older/weapon_pages.h"
#include "ui/status_book/older/weapon_rules.h"
#include "ui/status_book/ui_pages.h"
#include "weapons/presentation.h"

namespace pellorin {
namespace {

using Weapon = WeaponData2Base;

// Counts from zero, so 2 is the third chapter. It is also the index of this page's own tab, which
// ToChapter relies on.
constexpr int kChapter = 2;
// These must match the names of the objects below Center/Buttons in the template, including their
// spelling.
constexpr std::string_view kButtons[] = {"NotEnoughIngredents", "Craft", "Equip"};

// The caller computes `words` before the reveal check runs. An expression that dereferences the
// weapon therefore needs its own null check, as the SubHand entry below has.
std::string TextOrLocked(const Weapon* weapon, std::string words) {
    return weapon && weapon->IsRevealed() ? std::move(words) : std::string(UiPages::locked);
}

}  // namespace

Chapter3WeaponUI::Chapter3WeaponUI(MainEngine& engine)
    : _engine(engine),
      _detailNode(WholeWeaponDetail([](const Weapon& weapon) { return Translate(GetSlotText(&weapon)); })) {}

std::span<WeaponData2Base* const> Chapter3WeaponUI::List() {
    return Weapon::Chapters[kChapter];
}

// --- Opening and closing ---

void Chapter3WeaponUI::Update() {
    if (!_opens) {
        return;
    }
    // The second scene isn't updated until the first is loaded. An early return leaves _opens set,
    // so the next frame continues here.
    for (SceneLoader& scene : _scenes) {
        scene.Update();
        if (!scene.IsLoaded()) {
            return;
        }
    }
    // Cleared before building, so that one request builds the page once.
    _opens = false;
    Build(*Find(*_scenes[1].Scene(), "canvasRoot/Grid/WeaponUI_c3"));
}

void Chapter3WeaponUI::Build(const Object& original) {
    // Hide only deactivates the page, so the copy from the last opening is removed here.
    Destroy(_root.Get());
    _root = Copy(original, _engine.Ui->CanvasRoot());
    _root->SetSiblingIndex(0);
    _root->SetActive(true);
    // Must run before RefreshAll, which uses the grid, the details and the hand icons created
    // here, and before WeaponC3Navi enters, which reads the cell rectangles.
    InitializeKeys();
    RefreshAll();
    _engine.SetNextInputState(std::make_shared<WeaponC3Navi>(*this));
    QSManager::Instance->UserData.SetTrigger(UIPage2WeaponUI3::OpenedThird);
    UiPages::Instance().WeaponUI_c1->NewMethod();
    UiPages::Instance().WeaponUI_c2->NewMethod();
    // Comes last because `original` belongs to this scene. The icon scene stays loaded.
    _scenes[1].Unload();
}

void Chapter3WeaponUI::Hide() {
    WeaponSelect::Instance() = {};  // removes the references to this page's cells, between which icons fly
    // The object stays in _root, inactive, until the page is built again.
    _root->SetActive(false);
    _engine.SetNextInputState(_engine.HeroControlState);
}

bool Chapter3WeaponUI::TryClose() {
    // The result tells ChapterWeaponState::Update to skip navigation, which could otherwise
    // replace the input state that Hide has just set.
    const bool closes = _engine.Input->Deny.IsDown() || _engine.Input->Interact.IsDown();
    if (closes) {
        Hide();
    }
    return closes;
}

// --- What it shows ---

UINode<void, WeaponData2Base> WholeWeaponDetail(std::string (*kind)(const Weapon&)) {
    // Each entry below links a path in the page to a function of the selected weapon. The
    // functions must accept null, because nothing may be selected.
    UINode<void, Weapon> detail([] { return Weapon::Selected; });
    const std::string right = "Right (1)", icon = right + "/Padding/IconBG", buttons = "Center/Buttons";
    detail.Add(
        icon + "/Exp", [](const Weapon* weapon) { return weapon && !weapon->IsCrafted(); },
        Shown::GameObject);
    detail.Add(
        icon + "/SubHand",
        [kind](const Weapon* weapon) { return TextOrLocked(weapon, weapon ? kind(*weapon) : std::string()); },
        Shown::Localizing);
    detail.Add(
        right + "/Padding/Title",
        [](const Weapon* weapon) { return TextOrLocked(weapon, Translate(GetNameText(weapon))); },
        Shown::Localizing);
    detail.Add(icon + "/Icon",
               [](const Weapon* weapon) { return GetWeaponIcon(weapon ? weapon->Key() : ""); });
    detail.Add(icon + "/Icon", GetDetailColor);
    detail.Add(icon + "/Exp/ExpRequired",
               [](const Weapon* weapon) { return TextOrLocked(weapon, GetExpText(weapon)); });
    detail.Add(icon + "/IconBG (1)/Description", GetDescriptionForUi, Shown::Localizing);
    // Shows the player's own points and ignores the weapon, so it has a value even when none is
    // selected.
    detail.Add("Center/Left/Exp/CurrentExp",
               [](Weapon*) { return ToStringCache(QSManager::Instance->UserData.Exp); });
    // The three buttons have separate conditions, and without a weapon all three are hidden.
    detail.Add(
        buttons + "/Craft", [](const Weapon* weapon) { return weapon && weapon->ShowCraftingButton(); },
        Shown::GameObject);
    detail.Add(
        buttons + "/NotEnoughIngredents",
        [](const Weapon* weapon) { return weapon && weapon->ShowNotEnoughButton(); }, Shown::GameObject);
    detail.Add(
        buttons + "/Equip", [](const Weapon* weapon) { return weapon && weapon->ShowEquippingButton(); },
        Shown::GameObject);
    detail.Add(right + "/Ingredients (1)", WeaponIngredients());
    detail.Add(right + "/Ingredients (1)", WillShowIngredients, Shown::GameObject);
    AddLocked(detail, right + "/InforLocked");
    return detail;
}

void Chapter3WeaponUI::Refresh() {
    // Needs the qualifier, because the member function Refresh hides the free function of the same
    // name.
    redev::Refresh(_captions);
    _detail->Refresh(Weapon::Selected);
    if (Weapon::Selected) {
        // Runs after the details are drawn but before RefreshAll draws the grid, so the cells are
        // drawn with the state that Read leaves.
        Weapon::Selected->Read();
    }
}

void Chapter3WeaponUI::RefreshAll() {
    Refresh();
    _grid->Refresh({});
    const auto hands = UserStatus::Current().Weapons();
    // _handIcons has two elements, so the hero must not have more than two weapon places. An empty
    // hand gets a null sprite.
    for (size_t hand = 0; hand < hands.size(); ++hand) {
        SetSpriteAndEnable(*_handIcons[hand], hands[hand] ? hands[hand]->Icon() : nullptr);
    }
}

// --- Its parts, and the pointer on them ---

void Chapter3WeaponUI::InitializeKeys() {
    Object& cells = *Part("Center/Left/Grids");
    // Adds cells until there is one for each weapon; with 30 cells in the template and 32 weapons,
    // it adds two. This must happen before the generator below is created from the same grid
    // object.
    while (CountOf(cells.Children()) < CountOf(List())) {
        CreateRect("Cell", &cells);
    }
    _detail = std::make_unique<UICell>(*_root->Get<Rect>(), _detailNode);
    _grid = std::make_unique<NodeCellGenerator>(
        UINodeData::List{"Center/Left/Grids", WeaponCells(kChapter), {}}, *_root);
    // The old entries refer to texts of the page that Build has destroyed. The lists of rectangles
    // below are cleared for the same reason.
    _captions.clear();
    for (std::string_view button : kButtons) {
        _captions.emplace_back(*Part("Center/Buttons")->Find(button)->GetBelow<Text>(true));
    }
    // Adds a new listener with each call, so a part must be passed once per build. Without
    // `twice`, DoubleClick stays an empty function.
    const auto listen = [](Object& part, std::function<void()> click, std::function<void()> twice = {}) {
        auto& pointer = part.Add<PagePointer>();
        pointer.Click = std::move(click);
        pointer.DoubleClick = std::move(twice);
    };

    _gridRects.clear();
    // The lambda captures i by value, so each cell keeps its own index although the counter goes
    // on.
    for (int i = 0; const auto& cell : _grid->Cells) {
        _gridRects.push_back(cell->RectTransform);
        listen(
            cell->RectTransform->Owner(),
            [this, i] {
                Choose(List()[i]);
                // A new state starts at the clicked cell, so that the keys continue from there.
                // The double click below passes no index: Craft takes Weapon::Selected, so it
                // relies on the click having selected this cell.
                _engine.SetNextInputState(std::make_shared<WeaponC3Navi>(*this, i));
            },
            [this] { Craft(); });
        ++i;
    }
    constexpr std::string_view kHands[] = {"Dock/Cells/Main", "Dock/Cells/Sub"},
                               kIcons[] = {"EquipCell/Icon", "EquipCell (6)/Icon"};
    // The index is the same as in UserStatus::Weapons(): 0 is the main hand, 1 the other one.
    for (int i = 0; i < 2; ++i) {
        Object& hand = *Part(kHands[i]);
        _handRects[i] = hand.Get<Rect>();
        _handIcons[i] = hand.Find(kIcons[i])->Get<Image>();
        listen(
            hand,
            [this, i] {
                ChooseHand(i);
                // The new WeaponC3Navi has index 0, so after a click on a hand, Up leads to the
                // first weapon rather than to the cell used before.
                _engine.SetNextInputState(
                    std::make_shared<WeaponOnHand>(*this, std::make_shared<WeaponC3Navi>(*this)));
            },
            [this] {
                // Unequip reads Weapon::Selected, so the selection may be cleared only afterwards.
                Unequip();
                Choose(nullptr);
            });
    }
    _labelRects.clear();
    for (Object* label : Part("Labels")->Children()) {
        // The size before the insertion is the index of this label: 0 for the first child, 1 for
        // the second. ToChapter therefore depends on the order of the children.
        const int i = CountOf(_labelRects);
        _labelRects.emplace_back(label->Get<Rect>());
        listen(*label, [this, i] { ToChapter(i); });
    }
    listen(*Part("Center/Buttons/Craft"), [this] { Craft(); });
    // Both buttons call Craft, which covers making as well as equipping.
    listen(*Part("Center/Buttons/Equip"), [this] { Craft(); });
    listen(*Part("Center/Left/Close"), [this] { Hide(); });
}

// --- What the player does ---

void Chapter3WeaponUI::Choose(WeaponData2Base* weapon) {
    // Null is allowed and means that no weapon is selected, for example after choosing an empty
    // hand.
    Weapon::Selected = weapon;
    RefreshAll();
}

void Chapter3WeaponUI::ChooseHand(int hand) {
    Choose(UserStatus::Current().Weapons()[hand]);
}

void Chapter3WeaponUI::Craft() {
    Weapon* weapon = Weapon::Selected;
    // Null and weapons of other chapters, which a hand may hold, aren't found and have no cell to
    // fly from. List() returns a new span each time, but its iterators point into the same array,
    // so comparing them is valid.
    const auto found = std::ranges::find(List(), weapon);
    if (found == List().end()) {
        return;
    }
    WeaponSelect& selecting = WeaponSelect::Instance();
    // The start, the target and the callback are set before Execute runs. They refer to this page,
    // which is why Hide resets WeaponSelect.
    selecting.FlyFrom = _gridRects[found - List().begin()];
    selecting.FlyTo = _handIcons[weapon->MainHand() ? 0 : 1]->Owner().Get<Rect>();
    selecting.Made = [this] { RefreshAll(); };
    selecting.Execute(weapon);
    Choose(weapon);
}

void Chapter3WeaponUI::Unequip() {
    WeaponUnequip::Execute(Weapon::Selected);
    RefreshAll();
}

void Chapter3WeaponUI::ToChapter(int label) {
    const UiPages& pages = UiPages::Instance();
    // Label 2 is this page, so it shows a message and stays open. Label 0 opens the first book,
    // and other labels the second.
    if (label == kChapter) {
        _engine.Ui->PopMessage("第三章武器");
        return;
    }
    BattleManager2Ui::Instance().Toggle(label == 0 ? *pages.WeaponUI_c1 : *pages.WeaponUI_c2);
    Hide();
}

// --- Keys and controllers ---

void ChapterWeaponState::Update(float, pellorin::MainEngine& engine) {
    // While FirstMaking is under way, the keys neither close the page nor move the selection.
    if (!FirstMaking::IsUnderWay() && !_display.TryClose()) {
        Navigate(engine);
    }
}

void WeaponC3Navi::Enter(pellorin::MainEngine& engine) {
    UserInputState::Enter(engine);
    // Also runs when the player comes back from the labels or hands. The state object has kept its
    // _index, so the same cell is hovered and selected again. The chapter needs at least one
    // weapon, because index 0 is read without a check.
    engine.Ui->Hover(_display.GridRects()[_index].Get());
    _display.Choose(Chapter3WeaponUI::List()[_index]);
}

void WeaponC3Navi::Navigate(pellorin::MainEngine& engine) {
    constexpr int kColumns = Chapter3WeaponUI::kColumns;
    const UserInput& input = *engine.Input;
    const int cells = CountOf(_display.GridRects());
    if (input.Confirm.IsDown()) {
        _display.Craft();
    }
    // Leaving the grid is tested before moving in it. With 16 cells, Left leaves from 14 (14 % 7 =
    // 0) but moves from 15. Down leaves from 14, as 14 / 7 and 15 / 7 are both 2, but not from 8.
    // Using cells - 1 keeps a full last row right: for 14 cells, it gives row 1.
    if (input.Left.IsDown() && _index % kColumns == 0) {
        // shared_from_this requires that this state is owned by a shared_ptr. The new state keeps
        // it alive, together with its _index.
        engine.SetNextInputState(std::make_shared<WeaponLabelNavi>(_display, shared_from_this()));
    } else if (input.Down.IsDown() && _index / kColumns >= (cells - 1) / kColumns) {
        engine.SetNextInputState(std::make_shared<WeaponOnHand>(_display, shared_from_this()));
    } else if (GridNavigate(std::min(cells, kColumns), _display.GridRects(), _index, engine)) {
        // Moving inside the grid doesn't enter a new state, so the weapon must be selected here.
        _display.Choose(Chapter3WeaponUI::List()[_index]);
    }
}

void WeaponLabelNavi::Enter(pellorin::MainEngine& engine) {
    UserInputState::Enter(engine);
    engine.Ui->Hover(_display.LabelRects()[_index].Get());
}

void WeaponLabelNavi::Navigate(pellorin::MainEngine& engine) {
    // With one column, the labels form a vertical list, which leaves Right free for the way back
    // to the grid.
    GridNavigate(1, _display.LabelRects(), _index, engine);
    if (engine.Input->Right.IsDown()) {
        engine.SetNextInputState(_from);
    }
    if (engine.Input->Confirm.IsDown()) {
        _display.ToChapter(_index);
    }
}

void WeaponOnHand::Choose(int hand, pellorin::MainEngine& engine) {
    engine.Ui->Hover(_display.HandRects()[hand].Get());
    _display.ChooseHand(hand);
}

void WeaponOnHand::Navigate(pellorin::MainEngine& engine) {
    const UserInput& input = *engine.Input;
    if (input.Up.IsDown()) {
        engine.SetNextInputState(_from);
        // Stops here so that no other key pressed in the same frame acts on a hand after the
        // player has left.
        return;
    }
    if (input.Confirm.IsDown()) {
        // Unlike the double click on a hand, this doesn't clear the selection afterwards.
        _display.Unequip();
    }
    if (input.Left.IsDown()) {
        Choose(0, engine);
    }
    if (input.Right.IsDown()) {
        Choose(1, engine);
    }
}

}  // namespace pellorin
