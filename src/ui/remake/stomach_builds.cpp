/*
 * Shows the player's stored sets of dishes and weapons as rows, and lets the player switch between
 * them. The constructor copies one template row to five places, and `Refresh` fills the copies
 * from `UserStatus`. When the page is entered, `StomachBuildSelection` receives the input and
 * moves its own frame over the rows. Its `Confirm` changes `BuildIndex` and calls `Refresh`, which
 * puts the second frame on the build in use.
 */
#include "ui/remake/stomach_builds.h"

#include <algorithm>

#include "components/game/fx_pool.h"
#include "engine/extension.h"
#include "engine/user_input.h"
#include "ui/framework/grid_navigate.h"

namespace pellorin {
namespace {

constexpr std::string_view kBackground = "087_BuildSlotBG";
// The layers in front of the background, from back to front.
constexpr std::string_view kParts[] = {
    "085_Stomch_Slot_01", "084_Stomch_Slot_02",    "083_Stomch_Slot_03",   "082_Stomch_Slot_04",
    "081_Stomch_Slot_05", "080_Stomch_Slot_06",    "079_Stomch_Slot_07",   "075_MainhandSlot",
    "073_SubhandSlot",    "074_MainhandSlot_Icon", "072_SubhandSlot_Icon",
};
constexpr std::string_view kPlaces[] = {kBackground, "071_BuildSlot02", "070_BuildSlot03", "069_BuildSlot04",
                                        "068_BuildSlot05"};
constexpr Vec2 kDishSize{44, 44};

}  // namespace

StomachBuildPage::StomachBuildPage(StatusUiRemake& ui, Object& root) : ParentUI(ui) {
    auto layer = [&root](std::string_view name) -> Object& { return IgnoingNumberFind(&root, name); };
    const ColorMap colors = GetColorMap(StatusUiRemake::SceneLoaders[0]);
    Text& title = CreateTextLabel(colors, root, "064_BuildManagerNameText", "CanvasPrefab/TextSans_12");
    Text& description = CreateTextLabel(colors, root, "063_BuildManagerInfoText", "CanvasPrefab/TextSans_12");
    _title = TextLocalizer(title);
    _description = TextLocalizer(description);
    Selection = layer("066_BuildSlotsSelect").Get<Rect>();
    SwitchHint = layer("SwitchBuild");
    SwitchHint->SetActive(false);
    _equipFrame = layer("067_BuildSlotsSelect_Euip").Get<Rect>();
    for (const Ref<Rect>& frame : {Selection, _equipFrame}) {
        FxExtenstion::IgnoreMouse(frame->Owner());
    }
    _toToggles = {title.Owner(), description.Owner(), _equipFrame->Owner(), layer("065_BuildSlotsArt"),
                  layer("058_ItemUIBG")};
    for (std::string_view place : kPlaces) {
        Rects.emplace_back(AddCell(root, *layer(place).Get<Rect>()));
        _toToggles.emplace_back(Rects.back()->Owner());
    }
    // `AddCell` copies these layers for each place, so they are hidden after the last copy. The
    // call needs the namespace, because the compiler would otherwise find the member `Hide` first.
    pellorin::Hide(root, kParts);
    layer(kBackground).SetActive(false);
    Selection->Owner().SetActive(false);
}

Rect& StomachBuildPage::AddCell(Object& root, const Rect& place) {
    Object& original = IgnoingNumberFind(&root, kBackground);
    Object& cell = Copy(original, &root);
    // The cell takes the frame's place among the children, so the frame follows it and is drawn in
    // front. The constructor must therefore set `_equipFrame` before it adds cells.
    cell.SetSiblingIndex(_equipFrame->Owner().SiblingIndex());
    std::vector<Object*> parts;
    for (std::string_view name : kParts) {
        Object& part = Copy(IgnoingNumberFind(&root, name), &root);
        // The cell still lies where the original background is, so each part keeps its offset to
        // it. `MoveOnto` comes last and carries the parts along to `place`.
        part.SetParent(&cell);
        // Only the rectangle of the whole cell is registered for the pointer, so the parts in
        // front of it mustn't catch the pointer.
        part.Get<Image>()->TakesPointer = false;
        parts.push_back(&part);
    }
    BuildCell& build = _cells.emplace_back();
    // Relies on the order of `kParts`: the slots for dishes start at index 0, and the icons of the
    // two weapons are the last entries, 9 and 10 of 11 parts.
    for (size_t slot = 0; slot < build.StomachIcons.size(); ++slot) {
        Image& icon = CreateRect("Icon", parts[slot], kDishSize).Owner().Add<Image>();
        icon.TakesPointer = false;
        build.StomachIcons[slot] = icon;
    }
    build.MainWeaponIcon = parts[parts.size() - 2]->Get<Image>();
    build.SubWeaponIcons = parts.back()->Get<Image>();
    Rect& rect = *cell.Get<Rect>();
    MoveOnto(rect, place);
    return rect;
}

void StomachBuildPage::AddNavs(std::vector<UiRemakeNav>& navs) {
    navs.push_back({Rects, ParentUI.Share(Entrance)});
}

void StomachBuildPage::Show() {
    Toggle(_toToggles, true);
    Refresh();
}

void StomachBuildPage::Hide() {
    Toggle(_toToggles, false);
}

void StomachBuildPage::Confirm(MainEngine& engine) {
    engine.SetNextInputState(ParentUI.Share(Entrance));
}

void StomachBuildPage::Refresh() {
    _title.SetOriginText("多重胃袋保存技術！");
    _description.SetOriginText(
        "突然長出了好幾個胃！多重火燒心！嗚噁噁！就靠這個切換正在使用的胃袋、保存胃袋理的食物組合吧！");
    _title.SetAutoSize(true);
    _description.SetAutoSize(true);
    const UserStatus& player = UserStatus::Current();
    MoveOnto(*_equipFrame, *Rects.at(player.BuildIndex));
    for (size_t i = 0; i < _cells.size(); ++i) {
        const StyleBuild& build = player.Builds[i];
        for (int slot = 0; slot < Stomach2::kSlots; ++slot) {
            // An empty slot is null and passes on a null icon, so the dish that was shown there
            // before doesn't stay visible. The weapons below work the same way.
            const CuisineDataBase* dish = build.Stomach[slot];
            SetSpriteAndEnable(*_cells[i].StomachIcons[slot], dish ? dish->Icon() : nullptr);
        }
        SetSpriteAndEnable(*_cells[i].MainWeaponIcon, build.MainWeapon ? build.MainWeapon->Icon() : nullptr);
        SetSpriteAndEnable(*_cells[i].SubWeaponIcons, build.SubWeapon ? build.SubWeapon->Icon() : nullptr);
    }
}

void StomachBuildPage::SnapSelection(int index) {
    MoveOnto(*Selection, *Rects.at(index));
}

// --- StomachBuildSelection ---

void StomachBuildSelection::Enter(pellorin::MainEngine& engine) {
    UserInputState::Enter(engine);
    _ui.Selection->Owner().SetActive(true);
    _ui.SwitchHint->SetActive(!Porting::IsMobile);  // the hint shows a key, and phones have no keys
    // `_index` isn't reset, so the frame returns to the row that was chosen last.
    _ui.SnapSelection(_index);
    _ui.Refresh();
}

void StomachBuildSelection::Exit() {
    Toggle(_ui.Selection.Get(), false);
    Toggle(_ui.SwitchHint.Get(), false);
}

void StomachBuildSelection::Update(float, pellorin::MainEngine& engine) {
    const UserInput& input = *engine.Input;
    // These keys are tested before the navigation, so Up leaves the page from row 0 but moves up
    // from a lower row. The rows form one column, which leaves Left free as a way back to the
    // tabs.
    if (input.Deny.IsDown() || input.Left.IsDown() || (input.Up.IsDown() && _index == 0)) {
        engine.SetNextInputState(_ui.ParentUI.Share(_ui.ParentUI.Entrance));
    } else if (input.Confirm.IsDown()) {
        Confirm();
    } else if (GridNavigateWithOutHover(1, _ui.Rects, _index, engine)) {
        _ui.SnapSelection(_index);
    }
}

void StomachBuildSelection::Hover(Rect& rect, pellorin::MainEngine& engine) {
    const int index = IndexOf(_ui.Rects, rect);
    if (!engine.IsOtherState(rect, *this) && index >= 0) {
        // Unlike the hover on a tab, this changes the choice itself. `Click` ignores its rectangle
        // and relies on the index set here.
        _index = index;
        _ui.SnapSelection(_index);
    }
}

void StomachBuildSelection::Click(Rect&, pellorin::MainEngine&) {
    Confirm();
}

// Takes both weapons from the hero, and makes the chosen build the current one. The hero gets its dishes and
// weapons when the menu closes (see UserStatus::Refresh).
void StomachBuildSelection::Confirm() {
    UserStatus& player = UserStatus::Current();
    // Runs before `BuildIndex` changes, while the old build is still the current one. An empty
    // hand gives null. Choosing the current build again takes the same path, so its weapons are
    // taken off too.
    for (WeaponData2Base* weapon : player.Weapons()) {
        if (weapon) {
            weapon->UnEquip();
        }
    }
    player.BuildIndex = _index;
    _ui.Refresh();
}

}  // namespace pellorin
