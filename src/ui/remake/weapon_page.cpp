/*
 * Fills the shared crafting page with weapons: it supplies the layer names, the weapons of the
 * chosen chapter, the details and the two hands. RefreshDetail sets _selected, which the
 * description, the button and the making of a weapon all read, so it has to run before them.
 * Choose either starts the performance that makes the weapon or calls Take. Take only starts the
 * flight of the icon and remembers the weapon in _toEquip; the hero holds it after Finish.
 */
#include "ui/remake/weapon_page.h"

#include <algorithm>

#include "host/sound/sound.h"
#include "progress/game_manager.h"
#include "progress/user_status.h"
#include "tables/cuisine_items/key_item_catalogues.h"
#include "ui/chapter/battle_overlay.h"
#include "weapons/presentation.h"

namespace pellorin {
namespace {

// The names must match the layers of the scene exactly, since the page finds its parts by them.
// Each chapter entry also points to the flag in CookBooks that belongs to it; the first two share
// one flag.
const CraftPageLayers kLayers = {
    .Scene = "weaponUiRemake",
    .Icons = "WeaponIcons",
    .Templates = "CanvasPrefab",
    .Performance = "WeaponCraftingPerformance",
    .Words = "TextSans_14",
    .SmallWords = "TextSans_8",
    .Numbers = "TextOrangeKid_14",
    .Chapters = {{{"74_Menu_Chpt01", "02_Book_Weapon_Label_C1", &CookBooks::GunMenu},
                  {"73_Menu_Chpt02", "03_Book_Weapon_Label_C2", &CookBooks::GunMenu},
                  {"72_Menu_Chpt03", "05_Book_Weapon_Label_C3", &CookBooks::Chpt01UpdateMenu}}},
    .LabelFrame = "01_Label_Select",
    .Cells = {.Bg = "32_WeaponstorekSlot_BG",
              .Icon = "31_WeaponSlot_WeaponIcon",
              .RightTop = "18_Weapon_Colnum01",
              .LeftDown = "12_Weapon_Colnum07",
              .Equiped = "30_WeaponSlot_Equiped",
              .New = "21_New_Icon"},
    .Cursor = "28_WeaponSlot_Cursor",
    .Chosen = "29_WeaponSlot_Selected",
    .Icon = "53_WeaponIcon_Big",
    .Name = "67_WeaponName",
    .Description = "54_WeaponInfo_Text",
    .Needs = {"60_-", "61_BrainPointCostIcon", "59_ExpPointCostText"},
    .Button = "69_CraftButton",
    .ButtonFrame = "68_CraftButton_Selected",
};

constexpr Color kClear{0, 0, 0, 0};

}  // namespace

WeaponUIRemake::WeaponUIRemake() : CraftPage(kLayers) {}

void WeaponUIRemake::OpenInField(MainEngine& engine, int chapter) {
    if (!engine.CanOpenWeaponUi()) {
        return;
    }
    auto page = std::make_shared<WeaponUIRemake>();
    page->Chapter = chapter;
    // Chapter and this flag are set before the engine gets the page, so they already hold when it
    // is first updated.
    page->EnterWhenLoaded = true;
    engine.WeaponUi = page;
}

void WeaponUIRemake::Bind() {
    // Index 0 is the main hand in _hands, SlotRects and _handMarks. LookAtSlot, EmptySlot and Take
    // rely on this order.
    _hands = {Layer("09_MainhandSlot_Icon").Get<Image>(), Layer("06_SubhandSlot_Icon").Get<Image>()};
    for (const Ref<Image>& hand : _hands) {
        SlotRects.emplace_back(hand->Owner().Get<Rect>());
    }
    SlotFrame = Frame("08_Hand_Select").Get<Rect>();
    _handMarks = {Layer("65_WeaponHand_Main").Get<Image>(), Layer("64_WeaponHand_Sub").Get<Image>()};
    _handName = TextLocalizer(Label("62_WeaponHand_Text", kLayers.Words));
}

// --- The weapons ---

std::span<WeaponData2Base* const> WeaponUIRemake::GetData() const {
    // Every value except 0 and 2 leads to list 1, so the index can't leave the range: chapter 1
    // gives 1, and so would 7.
    return WeaponData2Base::Chapters[Chapter == 0 ? 0 : Chapter == 2 ? 2 : 1];
}

void WeaponUIRemake::Refresh() {
    // Marks weapons as new if they can be made now. This is necessary because the marks aren't saved, and
    // because gaining experience doesn't set them.
    IngredientBag::NewArrivalUpdate(GetData());
    CraftPage::Refresh();
    const UserStatus& player = UserStatus::Current();
    // Same order as _hands; a null entry is an empty hand.
    const WeaponData2Base* held[] = {player.MainWeapon(), player.SubWeapon()};
    for (size_t i = 0; i < _hands.size(); ++i) {
        _hands[i]->Look = held[i] ? held[i]->Icon() : nullptr;
        // transparent instead of hidden, so that the pointer can also hit an empty hand
        _hands[i]->Tint = held[i] ? kWhite : kClear;
    }
}

void WeaponUIRemake::RefreshCell(int index, const MainCell& cell) {
    const WeaponData2Base* weapon = GetOrDefault(GetData(), index);
    SetSpriteAndEnable(*cell.Icon, weapon ? weapon->Icon() : nullptr);
    cell.Icon->Tint = IconColor(weapon);
    // A long and thin weapon is rotated in its cell. Otherwise players could hardly recognise it.
    constexpr float kMinThinRatio = 2.4f, kThinAngle = 33, kThinScale = 1.2f;
    // A cell without a weapon or an icon counts as a square, so it is never thin.
    const Vec2 size = weapon && weapon->Icon() ? weapon->Icon()->WorldArea().Size() : Vec2{1, 1};
    // Only wide icons qualify. A size of 5 by 2 is thin, because 5 > 2 * 2.4 = 4.8; 4 by 2 isn't,
    // and neither is 2 by 5.
    const bool isThin = size.x > size.y * kMinThinRatio;
    Object& icon = cell.Icon->Owner();
    // Angle and scale are set in both cases, because a cell is used again for other weapons.
    // Without the reset, a short weapon would inherit the rotation of a thin one.
    icon.SetLocalAngles({0, 0, isThin ? kThinAngle : 0});
    icon.SetLocalScale(isThin ? Vec3{kThinScale, kThinScale, 1} : Vec3{1, 1, 1});
    cell.Bg->Tint = weapon ? FrameColor(weapon) : kClear;
    ShowCard(cell, weapon);
    cell.Equiped->SetActive(weapon && weapon->IsEquiped());
    cell.New->SetActive(weapon && weapon->IsNews());
}

void WeaponUIRemake::LookAt(int index) {
    RefreshDetail(GetOrDefault(GetData(), index));
    Refresh();  // the weapon is no longer marked as new after the player has seen it
}

void WeaponUIRemake::LookAtSlot(int index) {
    const UserStatus& player = UserStatus::Current();
    // An empty hand passes null, which clears the details.
    RefreshDetail(index == 0 ? player.MainWeapon() : player.SubWeapon());
}

// Translates _selected into the neutral form that the shared page shows. Without a weapon only a
// name is filled in. A missing recipe is named only while the weapon is locked. IsNew means
// revealed but not yet made, which differs from the mark in the cell that IsNews controls.
CraftThing WeaponUIRemake::Selected() const {
    WeaponData2Base* weapon = _selected;
    if (!weapon) {
        return {.Name = std::string(GetNameText(weapon))};
    }
    return {.Icon = weapon->Icon(),
            .Tint = GetDetailColor(weapon),
            .Name = std::string(GetNameText(weapon)),
            .Source = weapon->DescriptionTemplate,
            .Description = GetDescriptionForUi(weapon),
            .ExpRequired = weapon->ExpRequired,
            .MissingRecipe = weapon->IsLocked() ? weapon->RequirdRecipe : nullptr,
            .Ingredients = &weapon->Ingredients3,
            .IsNew = weapon->IsRevealed() && !weapon->IsCrafted(),
            .IsUsed = weapon->IsEquiped(),
            .CanTake = weapon->IsCrafted() && !weapon->IsEquiped()};
}

void WeaponUIRemake::RefreshDetail(WeaponData2Base* weapon) {
    // Must come first, because Selected() below reads it.
    _selected = weapon;
    if (weapon) {
        weapon->Read();
    }
    // The button needs a weapon, a place to forge, everything the weapon requires, and a weapon
    // that isn't already held.
    CraftButton->SetActive(weapon && CanCraft && weapon->CanCraft() && !weapon->IsEquiped());
    // A held weapon may belong to another chapter. It then has no cell in this list, and the index
    // is -1.
    ShowThing(Selected(), weapon ? redev::IndexOf(GetData(), weapon) : -1);
    _handName.SetOriginText(weapon ? GetSlotText(weapon) : "");
    _handName.SetAutoSize(true);
    _handMarks[0]->Tint = weapon && weapon->MainHand() ? kWhite : kUnchosenTint;
    _handMarks[1]->Tint = weapon && !weapon->MainHand() ? kWhite : kUnchosenTint;
    Rename(*CraftButton, weapon && weapon->IsCrafted() ? "拿起來" : "打造！");
}

// --- Forging ---

// Makes a weapon. The hero must have the experience and the ingredients, but keeps both.
void WeaponUIRemake::Choose() {
    // The checks go from the strongest reason to the weakest, so the player gets one message. If
    // both experience and ingredients are lacking, only experience is named.
    MainEngine& engine = *MainEngine::Instance();
    if (!_selected) {
        return;
    }
    if (_selected->IsCrafted()) {
        Take();
    } else if (!CanCraft) {
        BattleManager2Ui::ShowDenyMsg(RequiringCrafter);
    } else if (_selected->CanCraft()) {
        // The shared pointer keeps the page alive while the performance holds it.
        engine.SetNextInputState(std::make_shared<CraftPerformance>(shared_from_this()));
    } else {
        const bool lacksExp = QSManager::Instance->UserData.Exp < _selected->ExpRequired;
        BattleManager2Ui::ShowDenyMsg(lacksExp ? "所需領悟點不足" : "素材不足");
        if (_selected->IsRevealed()) {
            LookAtFirstMissing();
        }
    }
}

// Returns a reference, so the caller can read the flag and also set it in the user data.
bool& WeaponUIRemake::PerformanceSeen() {
    return QSManager::Instance->UserData.WeaponCraftingPerformed;
}

void WeaponUIRemake::RememberMade() {
    // Needs a selected weapon; Choose has checked this before it starts the performance.
    UserStatus::Current().Crafted.Add(_selected);
}

// --- The hero's hands ---

void WeaponUIRemake::Take() {
    WeaponData2Base* weapon = _selected;
    // Compared before Finish, because Finish clears _toEquip. Choosing the flying weapon again
    // thus puts it into the hand at once instead of starting a second flight.
    const bool isSame = weapon == _toEquip;
    Finish();
    if (isSame) {
        return;
    }
    // -1 if the weapon isn't in the chapter shown. The cursor then stays where it is.
    const int from = redev::IndexOf(GetData(), weapon);
    if (from >= 0) {
        Entrance.StartAt(from);  // puts the cursor on this weapon, so that its details stay visible
    }
    Fly(from, *SlotRects[weapon->MainHand() ? 0 : 1], weapon->Icon());
    _toEquip = weapon;
    PlayOnce("event:/UISfx/WeaponEquip");
}

void WeaponUIRemake::Finish() {
    // Cleared before anything else, so a second call finds null and does nothing. The weapon
    // reaches the hand even if the page is already gone; only the redrawing depends on Root.
    WeaponData2Base* weapon = std::exchange(_toEquip, nullptr);
    if (!weapon) {
        return;
    }
    UserStatus& player = UserStatus::Current();
    if (weapon->MainHand()) {
        player.SetMainWeapon(weapon);
    } else {
        player.SetSubWeapon(weapon);
    }
    if (Root) {                    // null if the page was unloaded together with its stage
        RefreshDetail(_selected);  // shows the chosen weapon, which may have changed
        Refresh();
    }
}

void WeaponUIRemake::EmptySlot(int index) {
    UserStatus& player = UserStatus::Current();
    if (index == 0) {
        player.SetMainWeapon(nullptr);
    } else {
        player.SetSubWeapon(nullptr);
    }
    // The selected weapon may be the one just put down, so its button and details have to be
    // worked out again.
    RefreshDetail(_selected);
    Refresh();
    PlayOnce("event:/UISfx/WeaponUnequip");
}

}  // namespace pellorin
