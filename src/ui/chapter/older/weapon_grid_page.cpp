/*
 * Opens, fills and closes a page with a grid of weapons, the hero's two hands and the details of
 * one weapon. `SetShowing` notes the wish to open, and `Update` loads the scenes, copies the page
 * from its template if there is none yet, and shows it. The navigators of the grid and of the
 * hands both end in `Choose`, which stores the selected weapon and draws the page again.
 * Confirming in the grid hands the weapon to `WeaponSelect`, and confirming on a hand empties it.
 */
#include "ui/chapter/older/weapon_grid_page.h"

#include "engine/extension.h"
#include "engine/main_engine.h"
#include "engine/ui.h"
#include "host/scene/scene.h"
#include "progress/user_status.h"
#include "ui/chapter/older/chapter_weapon_page.h"
#include "ui/chapter/older/page_pointer.h"
#include "ui/framework/mouse_navigator.h"
#include "ui/status_book/older/performances.h"
#include "ui/status_book/older/weapon_rules.h"
#include "weapons/attack_data2.h"
#include "weapons/bows.h"

namespace pellorin {
namespace {

// Together with the columns this must match the cells of one page, because the navigator's
// `Index()` is also used as the index in `_grid.Cells`.
constexpr int kRows = 7;

const AttackData2* BlowOf(const WeaponData2Base& weapon) {
    return weapon.FirstAttackData();
}

struct Kind {
    std::string_view Name;
    bool (*Fits)(const WeaponData2Base& weapon);
};
// The order here is the order of the words in the detail. The kinds don't exclude each other: a
// weapon gets each one that fits.
constexpr Kind kKinds[] = {
    {"斧", [](const WeaponData2Base& weapon) { return weapon.IsAxe; }},
    {"弓", [](const WeaponData2Base& weapon) { return IsBow(weapon); }},
    {"匕首", [](const WeaponData2Base& weapon) { return weapon.IsDagger; }},
    {"盾", [](const WeaponData2Base& weapon) { return weapon.IsShield(); }},
    {"槍矛", [](const WeaponData2Base& weapon) { return weapon.IsSpear; }},
    {"劍",
     [](const WeaponData2Base& weapon) {
         // `BlowOf` may return null, so the flag is read only after the check.
         return weapon.IsSword || (BlowOf(weapon) && BlowOf(weapon)->IsSword);
     }},
    {"近戰", [](const WeaponData2Base& weapon) { return BlowOf(weapon) && BlowOf(weapon)->IsMelee; }},
};

// Returns the weapon's hand and all its kinds, such as "Main weapon/Sword/Melee".
std::string HandAndKinds(const WeaponData2Base& weapon) {
    std::string words = Translate(weapon.MainHand() ? "主手武器" : "副手武器");
    for (const Kind& kind : kKinds) {
        if (kind.Fits(weapon)) {
            words.append("/").append(Translate(kind.Name));
        }
    }
    return words;
}

}  // namespace

// --- The page ---

WeaponUI::WeaponUI(Object& root)
    : _root(root),
      _detailNode(WholeWeaponDetail(HandAndKinds)),
      _detail(*root.Get<Rect>(), _detailNode),
      _grid({"Center/Left/Grids", WeaponCells(kAllChapters),
             Pager2("Center/Left/pager/Prev", "Center/Left/pager/Next", "Center/Left/pager/Current",
                    "Center/Left/pager/Total")},
            root),
      _cursor(*root.Find("Cursor")->Get<Rect>()),
      _hands{root.Find("Dock/Cells/Main")->Get<Rect>(), root.Find("Dock/Cells/Sub")->Get<Rect>()},
      _handIcons{root.Find("Dock/Cells/Main/EquipCell/Icon")->Get<Image>(),
                 root.Find("Dock/Cells/Sub/EquipCell (6)/Icon")->Get<Image>()},
      _list(*this),
      _dock(*this) {
    _list.NavDown = &_dock;
    _dock.NavUp = &_list;
    for (const Object* button : root.Find("Center/Buttons")->Children()) {
        if (Text* caption = button->GetBelow<Text>(true)) {
            _captions.emplace_back(*caption);
        }
    }
    ListenToPointer();
}

void WeaponUI::ListenToPointer() {
    for (int i = 0; const auto& cell : _grid.Cells) {
        redev::quastel::MouseInputCallback::Apply(cell->RectTransform->Owner(), _list, i++);
    }
    redev::quastel::MouseInputCallback::Apply(_hands, _dock);
    const auto listen = [this](std::string_view path, std::function<void()> click) {
        _root->Find(path)->Add<PagePointer>().Click = std::move(click);
    };
    listen("Center/Left/Close", [] { SetShowing(false); });
    listen("Center/Left/pager/Prev", [this] { Turn(&NodeCellGenerator::Prev); });
    listen("Center/Left/pager/Next", [this] { Turn(&NodeCellGenerator::Next); });
    for (const char* button : {"Center/Buttons/Craft", "Center/Buttons/Equip"}) {
        listen(button, [this] { _list.Confirm(); });
    }
}

// The cursor stays on the same cell, and `RefreshLite` then selects the weapon that the new page
// has there.
void WeaponUI::Turn(void (NodeCellGenerator::*way)()) {
    (_grid.*way)();
    _list.RefreshLite();
}

bool WeaponUI::Showing() {
    const auto* current = UINavigatorInput::Instance().Current();
    return _instance && current && (current == &_instance->_list || current == &_instance->_dock);
}

// Opening is only noted here and happens in `Update`, when the scenes are loaded. Closing takes
// effect at once and also cancels an opening that is still waiting.
void WeaponUI::SetShowing(bool showing) {
    _opens = showing;
    if (!showing && _instance) {
        _instance->Hide();
    }
}

void WeaponUI::Update() {
    static std::array scenes{SceneLoader("WeaponIcons"), SceneLoader("uiScene")};
    if (!_opens) {
        return;
    }
    // The second scene gets its first `Update` only when the first one is loaded.
    for (SceneLoader& scene : scenes) {
        scene.Update();
        if (!scene.IsLoaded()) {
            return;
        }
    }
    _opens = false;
    if (!_instance || !_instance->_root) {
        Object& root = Copy(*Find(*scenes[1].Scene(), "canvasRoot/Grid/WeaponUI"),
                            MainEngine::Instance()->Ui->CanvasRoot());
        root.SetSiblingIndex(0);
        root.SetActive(true);
        // `std::make_unique` can't be used here, because the constructor is private.
        _instance.reset(new WeaponUI(root));
    }
    // This has to wait until the copy is made, because the template is in this scene.
    scenes[1].Unload();
    _instance->Show();
}

void WeaponUI::Show() {
    _root->SetActive(true);
    _cursor.Take();
    UINavigatorInput::Isolate(&_list);
}

void WeaponUI::Hide() {
    WeaponSelect::Instance() = {};  // otherwise the next page's icons would fly from this page's cells
    _root->SetActive(false);
    _cursor.Return();
    UINavigatorInput::Instance().SetCurrent(nullptr);
}

// `weapon` is null for an empty cell or hand. It has to be stored before `Refresh`, which reads
// `Selected` for the detail.
void WeaponUI::Choose(WeaponData2Base* weapon, Rect& cell) {
    WeaponData2Base::Selected = weapon;
    Refresh();
    UINavigatorCursor::Instance().SizeSync(&cell);
}

void WeaponUI::Refresh() {
    redev::Refresh(_captions);
    _grid.Refresh({});
    _detail.Refresh(WeaponData2Base::Selected);
    for (size_t hand = 0; hand < _handIcons.size(); ++hand) {
        const WeaponData2Base* held = UserStatus::Current().Weapons()[hand];
        SetSpriteAndEnable(*_handIcons[hand], held ? held->Icon() : nullptr);
    }
}

// --- Its weapons ---

WeaponUIListNavigator::WeaponUIListNavigator(WeaponUI& page) : _page(page) {
    Width = Chapter3WeaponUI::kColumns;
    Height = kRows;
}

void WeaponUIListNavigator::RefreshLite() {
    // The grid is filled before `At` reads from it, so that `Choose` gets the weapon of the
    // present page.
    _page._grid.Refresh({});
    _page.Choose(_page._grid.At(Index()).As<WeaponData2Base>(), *_page._grid.Cells[Index()]->RectTransform);
}

void WeaponUIListNavigator::Confirm() {
    auto* weapon = _page._grid.At(Index()).As<WeaponData2Base>();
    if (!weapon || FirstMaking::IsUnderWay()) {
        return;
    }
    WeaponSelect& selecting = WeaponSelect::Instance();
    // Set before `Execute`: the way leads from the chosen cell to hand 0 for a main weapon and to
    // hand 1 for any other.
    selecting.FlyFrom = _page._grid.Cells[Index()]->RectTransform;
    selecting.FlyTo = _page._hands[weapon->MainHand() ? 0 : 1];
    // A making may end after this function has returned, so the page is drawn again then. `Hide`
    // drops this callback when it resets `WeaponSelect`.
    selecting.Made = [this] { _page.Refresh(); };
    selecting.Execute(weapon);
    _page.Refresh();
}

void WeaponUIListNavigator::Cancel() {
    if (!FirstMaking::IsUnderWay()) {
        WeaponUI::SetShowing(false);
    }
}

void WeaponUIListNavigator::OnRight() {
    _page._grid.Next();
}
void WeaponUIListNavigator::OnLeft() {
    _page._grid.Prev();
}

// --- The hands ---

WeaponUIDock::WeaponUIDock(WeaponUI& page) : _page(page) {
    Width = 2;
    Height = 1;
}

void WeaponUIDock::RefreshLite() {
    _page.Choose(UserStatus::Current().Weapons()[Index()], *_page._hands[Index()]);
}

void WeaponUIDock::Confirm() {
    // `RefreshLite` put the weapon of this hand in `Selected` when the cursor came here. It runs
    // again afterwards, so that `Selected` doesn't keep the removed weapon.
    WeaponUnequip::Execute(WeaponData2Base::Selected);
    RefreshLite();
}

void WeaponUIDock::Cancel() {
    WeaponUI::SetShowing(false);
}

}  // namespace pellorin
