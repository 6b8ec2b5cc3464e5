/*
 * Runs the page where the player cooks, eats, upgrades and spits out dishes. `Bind` looks up the
 * layers and makes the copies that the other methods fill. `RefreshDetail` stores the dish in
 * `CuisineData::Selected`, and `Selected`, `PlaceKey` and `UpgradeNav` read it from there. Eating
 * takes two steps: `Equip` starts a flight and notes the dish and its slot, and `Finish` puts the
 * dish into the stomach. While the upgrade button is highlighted, `UpgradeNav` takes the confirm
 * key, and it returns to the grid once the dish can't be upgraded further.
 */
#include "ui/remake/cooking_page.h"

#include <algorithm>

#include "components/game/fx_pool.h"
#include "cuisine/presentation.h"
#include "engine/ui.h"
#include "engine/user_input.h"
#include "hero/keys.h"
#include "host/base/smooth.h"
#include "host/scene/world.h"
#include "host/sound/sound.h"
#include "host/ui/layout.h"
#include "progress/game_manager.h"
#include "progress/user_status.h"
#include "tables/cuisine_items/key_item_catalogues.h"
#include "ui/chapter/battle_overlay.h"

namespace pellorin {
namespace {

// Layers are looked up by these names, so a layer renamed in the stage must be renamed here too.
// The first two chapters name the same book, and the third has its own.
const CraftPageLayers kLayers = {
    .Scene = "cookingUiRemake",
    .Icons = "CuisineIconsScene",
    .Templates = "Canvas (1)",
    .Performance = "CookPerformance",
    .Words = "Text (2)",
    .SmallWords = "Text (2)",
    .Numbers = "TextOrangeKid",
    .Chapters = {{{"112_CookBook_Chpt1", "048_Book_Label_C1", &CookBooks::GrillCusineMenu_01},
                  {"111_CookBook_Chpt2", "047_Book_Label_C2", &CookBooks::GrillCusineMenu_01},
                  {"110_CookBook_Chpt3", "045_Book_Label_C3", &CookBooks::Chatper3Cookbook}}},
    .LabelFrame = "044_BookLabel_Select",
    .Cells = {.Bg = "104_FoodSlot_BG",
              .Icon = "103_FoodSlot_Icon",
              .RightTop = "095_FoodIcon_Small07",
              .LeftDown = "089_FoodIcon_Colnum07",
              .Equiped = "087_Food_Slot_Equiped",
              .New = "080_New_Icon"},
    .Cursor = "085_FoodSlot_Cursor",
    .Chosen = "086_FoodSlot_Selected",
    .Icon = "081_FoodIcon_Big",
    .Name = "082_FoodName",
    .Description = "039_FoodInfo",
    .Needs = {"087_ExpCostX", "089_Exp02", "083_ExpCost"},
    .Button = "021_CookButton_CanCook",
    .ButtonFrame = "020_CookButtonSelect",
};

constexpr Vec2 kStomachDishSize{70, 70};
constexpr Color kClear{0, 0, 0, 0}, kAffordable{1, 0.92156863f, 0.015686275f};
constexpr double kReadingTime = 0.8;  // seconds that a player needs to read a message
// The seconds left also serve as the opacity, clamped to 1. So a flash of 1.5 seconds stays opaque
// for 0.5 seconds and fades during the last second.
constexpr float kFlashSeconds = 1.5f, kFlashRise = 200, kFlashSmoothing = 0.2f;

// Frames in playing order. Frames 00005 to 00007 run three times before the last one, so 9
// pictures make 15 steps.
constexpr std::string_view kEating[] = {
    "063_UI_Eat_00000", "064_UI_Eat_00001", "065_UI_Eat_00002", "066_UI_Eat_00003", "067_UI_Eat_00004",
    "068_UI_Eat_00005", "069_UI_Eat_00006", "070_UI_Eat_00007", "068_UI_Eat_00005", "069_UI_Eat_00006",
    "070_UI_Eat_00007", "068_UI_Eat_00005", "069_UI_Eat_00006", "070_UI_Eat_00007", "071_UI_Eat_00008",
};
constexpr std::string_view kVomiting[] = {
    "052_UI_Vomit_00000", "053_UI_Vomit_00001", "054_UI_Vomit_00002", "055_UI_Vomit_00003",
    "056_UI_Vomit_00004", "057_UI_Vomit_00005", "058_UI_Vomit_00006", "059_UI_Vomit_00007",
    "060_UI_Vomit_00008", "061_UI_Vomit_00009", "062_UI_Vomit_00010",
};
// The position in this list is the slot's index in the stomach. The number at the front of a name
// falls while the slot number rises, so sorting the names would reverse the slots. `BindStomach`
// reads one name for each slot of the stomach.
constexpr std::string_view kStomachSlots[] = {
    "082_Stomch_Slot_01", "081_Stomch_Slot_02", "080_Stomch_Slot_03", "079_Stomch_Slot_04",
    "078_Stomch_Slot_05", "077_Stomch_Slot_06", "076_Stomch_Slot_07",
};

}  // namespace

CookingUiRemake::CookingUiRemake() : CraftPage(kLayers) {}

void CookingUiRemake::OpenInField(MainEngine& engine, int chapter) {
    if (!engine.CanOpenCookingUi()) {
        return;
    }
    auto page = std::make_shared<CookingUiRemake>();
    // Both fields are set before the engine gets the page, so its first `Update` already sees
    // them.
    page->Chapter = chapter;
    page->EnterWhenLoaded = true;
    engine.CookingUi = page;
}

// --- Binding ---

void CookingUiRemake::Bind() {
    _cannotCook = Layer("022_CookButton_CanNotCook");
    BindStomach();
    BindUpgrades();
}

void CookingUiRemake::BindStomach() {
    // Turns names into layers, keeping their order. A name may occur more than once; its layer is
    // then simply listed again.
    auto animator = [this](std::span<const std::string_view> names) {
        std::vector<Object*> frames;
        for (std::string_view name : names) {
            frames.push_back(&Layer(name));
        }
        return SeqAnimator(frames);
    };
    _eatingAnimator = animator(kEating);
    _vomitAnimator = animator(kVomiting);
    _vomitAnimator.HideCompleted = true;
    // The frames stay hidden until `EmptySlot` plays them.
    _vomitAnimator.Hide();

    SlotFrame = Frame("074_Stomch_Select").Get<Rect>();
    FxExtenstion::IgnoreMouse(Layer("076_Stomch_Body"));
    for (size_t i = 0; i < _stomachSlots.size(); ++i) {
        Rect& link = *Layer(kStomachSlots[i]).Get<Rect>();
        // The dish gets a rectangle of its own over the slot, so that its size doesn't depend on
        // the slot's. `SlotRects` keeps the slot's rectangle, which is also the target of the
        // flight in `Equip`.
        Rect& rect = CreateRect("CuisineInStaomchCell", &Root->Owner());
        Snap(rect, link);
        rect.SetSize(kStomachDishSize);
        _stomachSlots[i] = rect.Owner().Add<Image>();
        FxExtenstion::IgnoreMouse(rect.Owner());
        // The player can click anywhere in the slot, not just on its dish.
        SlotRects.emplace_back(link);
    }
}

void CookingUiRemake::BindUpgrades() {
    _upgradeFxes = {Frame("003_LevelUpFx_Chpt1").Get<Rect>(), Frame("004_LevelUpFx_Chpt2").Get<Rect>()};
    Object& background = Layer("019_FoodUpgrade_BG");
    background.GetOrAdd<LineLayout>().Align = {0.5f, 0.5f};
    for (StarGroup& star : _stars) {
        star.Off = Copy(Layer("012_Star_Off"), &background);
        // The light is a child of the frame, so hiding the frame hides the light too.
        // `RefreshUpgrade` relies on this.
        star.On = Copy(Layer("018_FoodUpgradeStar_On_01"), star.Off.Get());
        star.Off->Get<Image>()->SetNativeSize();
        // Anchor, pivot and a zero offset put the light exactly in the middle of its frame.
        star.On->Get<Rect>()->SetAnchor({0.5f, 0.5f}).SetPivot({0.5f, 0.5f}).SetAnchoredPosition({});
    }
    // The two originals only served as patterns for the copies.
    constexpr std::string_view kOriginals[] = {"012_Star_Off", "018_FoodUpgradeStar_On_01"};
    Hide(Root->Owner(), kOriginals);
    _upgradeSection = background;

    _upgradeButton = Layer("011_UpgradeButton");
    _upgradePrice = Label("009_UpgradeExpCostNumber", kLayers.Numbers);
    _upgradeButtonGroup = {_upgradePrice->Owner(), Layer("010_UpgradeText"), Layer("008_FoodUpgradeExp")};
    // As children of the button, the price and the texts disappear together with it, for example
    // when `LookAtSlot` hides only the button.
    for (const Ref<Object>& part : _upgradeButtonGroup) {
        part->SetParent(_upgradeButton.Get());
    }
    // Added after the loop, which would otherwise make the button its own parent.
    _upgradeButtonGroup.push_back(_upgradeButton);

    _nextLevelDescription = TextLocalizer(Label("005_FoodInfoText", kLayers.Words));
    // `PlaceKey` checks whether the first part of this group is active to learn whether the
    // details are shown. So the group must not be empty.
    _upgradeDetailGroup = {Layer("006_FoodUpgradeInfo"), Frame("007_UpgradeButtonSelect"),
                           *_nextLevelDescription.Owner()};
    // Has to come last: it also calls `PlaceKey`, which uses the button and the group bound above.
    ShowUpgradeDetail(false);
}

void CookingUiRemake::AddNavs(std::vector<UiRemakeNav>& navs) {
    navs.push_back({{_upgradeButton->Get<Rect>()}, Share(UpgradeNav)});
}

// --- A frame ---

void CookingUiRemake::Update(MainEngine& engine) {
    CraftPage::Update(engine);
    // The animators and the flashes are set up in `Bind`, so they can't be used before the page is
    // ready.
    if (IsReady()) {
        _eatingAnimator.Update();
        _vomitAnimator.Update();
        FadeUpgradeFx();
    }
}

void CookingUiRemake::FadeUpgradeFx() {
    // Unscaled time keeps the flash moving even if the game time is slowed or stopped. The counter
    // may run below zero, where the clamp below keeps the flash invisible.
    _durationUpgradeFx -= Time().UnscaledDelta;
    // Both flashes follow the place of the first one, so a single velocity is enough.
    const Vec3 place = Smooth(_upgradeFxes[0]->Owner().LocalPosition(), Vec3{}, _velFx, kFlashSmoothing,
                              Time().UnscaledDelta);
    for (const Ref<Rect>& flash : _upgradeFxes) {
        flash->Owner().SetLocalPosition(place);
        flash->Owner().Get<Image>()->Tint = kWhite.WithAlpha(std::clamp(_durationUpgradeFx, 0.0f, 1.0f));
    }
}

void CookingUiRemake::PlayUpgradeFx() {
    _durationUpgradeFx = kFlashSeconds;
    // Only the flash of the current chapter is activated. There are two flashes, so chapter index
    // 2 matches neither and shows none. The flash starts 200 below its place, and `FadeUpgradeFx`
    // lets it rise to zero.
    for (int i = 0; i < CountOf(_upgradeFxes); ++i) {
        Object& flash = _upgradeFxes[i]->Owner();
        flash.SetActive(i == Chapter);
        flash.SetLocalPosition({0, -kFlashRise, 0});
        flash.Get<Image>()->Tint = kWhite;
    }
}

// --- The dishes ---

std::span<CuisineDataBase* const> CookingUiRemake::GetData() const {
    // A chapter out of range gives an empty list, so that callers see a count of 0 and no dish
    // instead of reading past the array.
    return Chapter >= 0 && Chapter < CountOf(CuisineData::Chapters)
               ? std::span<CuisineDataBase* const>(CuisineData::Chapters[Chapter])
               : std::span<CuisineDataBase* const>();
}

void CookingUiRemake::Refresh() {
    CraftPage::Refresh();
    const Stomach2& stomach = UserStatus::Current().Stomach();
    for (int i = 0; i < CountOf(_stomachSlots); ++i) {
        SetSpriteAndEnable(*_stomachSlots[i], stomach[i] ? stomach[i]->Icon() : nullptr);
    }
}

void CookingUiRemake::RefreshCell(int index, const MainCell& cell) {
    // The grid can have more cells than the chapter has dishes. For an index past the last dish
    // this is null, and the cell is emptied and made transparent.
    CuisineDataBase* dish = GetOrDefault(GetData(), index);
    cell.Icon->Look = dish ? dish->Icon() : nullptr;
    cell.Icon->Tint = dish ? dish->IconColor() : kClear;
    cell.Bg->Tint = dish ? dish->FrameColor() : kClear;
    ShowCard(cell, dish);
    cell.Equiped->SetActive(dish && dish->IsEquipt());
    cell.New->SetActive(dish && dish->IsNewArrival());
}

void CookingUiRemake::LookAt(int index) {
    // Must come before `Refresh`, because it calls `Read` on the dish, and `Refresh` then redraws
    // the mark.
    RefreshDetail(GetOrDefault(GetData(), index));
    Refresh();  // the dish is no longer marked as new after the player has seen it
}

void CookingUiRemake::LookAtSlot(int index) {
    // Must come first: it calls `RefreshUpgrade`, which may show the button and its key icon again
    // and would undo what follows. An empty slot gives null, which clears the details.
    RefreshDetail(UserStatus::Current().Stomach()[index]);
    // While the cursor is on a slot, the confirm key empties the slot. The upgrade button can then only be
    // clicked. So it is hidden if the player uses a controller; otherwise only the icon of its key is hidden.
    if (redev::quastel::keys::IsUsingJoystick()) {
        _upgradeButton->SetActive(false);
    } else {
        Toggle(_upgradeButton->Find("KeyCap"), false);
    }
}

CraftThing CookingUiRemake::Selected() const {
    CuisineDataBase* dish = CuisineData::Selected;
    if (!dish) {
        // Without a dish the remaining fields keep their default values.
        return {.Icon = GetCuisineIcon(""), .Name = std::string(NameTextWithoutTranlstated(dish))};
    }
    return {.Icon = dish->Icon(),
            .Tint = SelectedIconColor(dish),
            .Name = std::string(NameTextWithoutTranlstated(dish)),
            .Source = dish->Description,
            .Description = CuisineFormatedDescription(dish),
            .ExpRequired = dish->ExpRequired,
            .MissingRecipe = dish->IsLocked() ? dish->RequirdRecipe : nullptr,
            .Ingredients = &dish->Ingredients3,
            .IsNew = ShowExpRequired(dish),
            .IsUsed = dish->IsEquipt(),
            // Also true if the stomach is full. If the player then takes the dish, a message says that the
            // hero must spit out another one first.
            .CanTake = dish->IsCrafted() && !dish->IsEquipt(),
            .CanImprove = MainEngine::CanUpgrade(*this, dish)};
}

void CookingUiRemake::RefreshDetail(CuisineDataBase* dish) {
    // Set before anything else, because `Selected` and `PlaceKey`, both called below, read it
    // instead of taking the dish as a parameter.
    CuisineData::Selected = dish;
    if (dish) {
        dish->Read();
    }
    CraftButton->SetActive(CanCraft && dish && dish->ShowCookButton());
    // The index is also negative for a dish of another chapter, which can be chosen through a
    // stomach slot.
    ShowThing(Selected(), dish ? redev::IndexOf(GetData(), dish) : -1);
    RefreshUpgrade(dish);
    Rename(*CraftButton, GetCookButtonText(dish));
    // The button for a dish that was already cooked lets the hero eat it. If his stomach is full, the button
    // is grey.
    const bool hasRoom = !dish || !dish->IsCrafted() || !UserStatus::Current().Stomach().IsFull();
    for (const Object* button : {CraftButton.Get(), &Layer("TakeButton")}) {
        button->Get<Image>()->Look = host::FindPicture(hasRoom ? "ui/red_slip" : "ui/grey_slip");
    }
    _cannotCook->SetActive(CanCraft && WillShowNotEnoughButton(dish));
}

void CookingUiRemake::RefreshUpgrade(CuisineDataBase* dish) {
    const bool possible = MainEngine::CanUpgrade(*this, dish);
    const int level = dish ? dish->GetLevel() : 0, upgrades = dish ? CountOf(dish->Upgrades) : 0;
    // The section is shown if the dish can be upgraded now, if it has reached its last level, or
    // if there is no dish. It is hidden for a dish without upgrades and for one whose next upgrade
    // isn't possible yet.
    _upgradeSection->SetActive(possible || !dish || (upgrades > 0 && level == upgrades));
    _upgradeSection->Get<Image>()->SetEnabled(upgrades > 0);  // without stars there would be an empty panel
    for (int i = 0; i < CountOf(_stars); ++i) {
        // Levels count from 0, so a dish with n upgrades has n + 1 stars. With 3 upgrades at level
        // 1, the frames 0 to 3 are shown and the lights 0 and 1 are on. The seven stars suffice
        // for 6 upgrades.
        _stars[i].Off->SetActive(upgrades > 0 && upgrades >= i);
        // For a dish without upgrades this still activates star 0, but its frame is hidden and
        // hides the light as well.
        _stars[i].On->SetActive(dish && level >= i);
    }
    Toggle(_upgradeButtonGroup, possible);
    PlaceKey();
    ShowNumber(*_upgradePrice, dish ? dish->UpgradePriceInString() : "",
               dish && dish->IsExpEnoughForUpgrade(), kAffordable);
}

// Shows the icon of the confirm key on the button that this key presses.
void CookingUiRemake::PlaceKey() const {
    // The button is null until `BindUpgrades` has found it.
    if (!_upgradeButton) {
        return;
    }
    CuisineDataBase* dish = CuisineData::Selected;
    // Follows the order in `Cook`, where eating comes before upgrading. An uncooked dish also
    // counts here if there is room, which keeps the icon on the craft button.
    const bool eats = dish && !dish->IsEquipt() && !UserStatus::Current().Stomach().IsFull();
    const bool improves =
        _upgradeDetailGroup.front()->ActiveSelf() || (!eats && MainEngine::CanUpgrade(*this, dish));
    CraftPage::PlaceKey();
    // Comes after the base class, so that this choice wins. One of the two buttons has the icon,
    // but not both.
    Toggle(_upgradeButton->Find("KeyCap"), improves);
    Toggle(CraftButton->Find("KeyCap"), !improves);
}

void CookingUiRemake::HideKey() const {
    CraftPage::HideKey();
    Toggle(_upgradeButton->Find("KeyCap"), false);
}

void CookingUiRemake::ShowUpgradeDetail(bool on) const {
    // Must come before `PlaceKey`, which reads from this group whether the details are shown.
    Toggle(_upgradeDetailGroup, on);
    PlaceKey();
}

void CookingUiRemake::ShowNextLevel(CuisineDataBase& dish) {
    // Compares the text of the current level with that of the next, for example level 1 with level
    // 2.
    Describe(_nextLevelDescription, dish.Description,
             HighlightChanges(dish.FormatedDescription(), dish.GetDescription(dish.GetLevel() + 1)));
}

// --- Cooking ---

void CookingUiRemake::Cook(CuisineDataBase* dish) {
    if (!dish) {
        return;
    }
    // The order decides what the key does: cook an uncooked dish, eat it if there is room, upgrade
    // it if possible, otherwise explain that the stomach is full. A dish that is already eaten and
    // can't be upgraded causes nothing.
    if (!dish->IsCrafted()) {
        CookForTheFirstTime(*dish);
    } else if (!dish->IsEquipt() && !UserStatus::Current().Stomach().IsFull()) {
        Equip(dish);
    } else if (MainEngine::CanUpgrade(*this, dish)) {
        if (!dish->IsEquipt()) {
            BattleManager2Ui::ShowDenyMsg("胃裝滿了。升級它，還是吐掉一道？");
            // A player who presses the key again hasn't read the message yet, and wants to eat the dish, not
            // to upgrade it. So the key is ignored for a moment.
            MainEngine::Instance()->Input->Confirm.Spend(kReadingTime);
        }
        MainEngine::Instance()->SetNextInputState(Share(UpgradeNav));
    } else if (!dish->IsEquipt()) {
        BattleManager2Ui::ShowDenyMsg("胃裝滿了。先在下面吐一道菜出來。");
    }
}

void CookingUiRemake::CookForTheFirstTime(CuisineDataBase& dish) {
    MainEngine& engine = *MainEngine::Instance();
    if (!CanCraft) {
        BattleManager2Ui::ShowDenyMsg("需要尋找廚房");
    } else if (dish.CanCraft()) {
        // `shared_from_this` requires that a shared pointer owns the page, as `OpenInField`
        // arranges.
        engine.SetNextInputState(std::make_shared<CraftPerformance>(shared_from_this()));
    } else {
        const bool lacksExp = QSManager::Instance->UserData.Exp < dish.ExpRequired;
        // If both experience and ingredients are lacking, the message names only the experience.
        BattleManager2Ui::ShowDenyMsg(lacksExp ? "所需領悟點不足" : "素材不足");
        if (dish.IsRevealed()) {
            LookAtFirstMissing();
        }
    }
}

bool& CookingUiRemake::PerformanceSeen() {
    // Returned by reference, so that the caller can set the flag as well as read it.
    return QSManager::Instance->UserData.CookPerformanced;
}

void CookingUiRemake::RememberMade() {
    // Relies on the selection still being the dish that was just cooked.
    UserStatus::Current().Cooked.Add(CuisineData::Selected);
}

// --- Eating ---

void CookingUiRemake::Equip(CuisineDataBase* dish) {
    // Has to be read before `Finish`, which clears `_toEquip`.
    const bool isSame = dish == _toEquip;
    // Lands the dish that is still flying, so that its slot counts as taken below. With slots 0
    // and 1 full and a dish on its way to slot 2, the next dish goes to slot 3.
    Finish();
    const int from = redev::IndexOf(GetData(), dish), slot = UserStatus::Current().Stomach().IndexOfNull();
    // Choosing the flying dish again only lands it, and doesn't put it into a second slot. The
    // dish must also be in a visible cell, because the flight starts there.
    if (isSame || from < 0 || from >= kGridCells || slot < 0) {
        return;
    }
    Fly(from, *SlotRects[slot], dish->Icon());
    // The stomach itself is not changed yet. `Finish` does that with these two values.
    _stomachIndex = slot;
    _toEquip = dish;
}

void CookingUiRemake::Finish() {
    // Cleared at once, so that a second call does nothing and the dish is eaten only once.
    CuisineDataBase* dish = std::exchange(_toEquip, nullptr);
    if (!dish) {
        return;
    }
    UserStatus& player = UserStatus::Current();
    // Done even if the page is gone, so that the dish is not lost with it.
    player.Stomach().Set(_stomachIndex, dish);
    player.SetKeyItem(ImportantItems::FirstCuisine(), true);
    if (Root) {  // null if the stage and the page were unloaded while the dish was flying
        RefreshDetail(CuisineData::Selected);  // the player may have chosen another dish in the meantime
        Refresh();
        _eatingAnimator.Play();
        PlayOnce("event:/UISfx/Eat");
    }
}

void CookingUiRemake::EmptySlot(int index) {
    UserStatus::Current().Stomach().Set(index, nullptr);
    _vomitAnimator.Play();
    Refresh();
    // The slot is empty now, so no dish may stay selected.
    RefreshDetail(nullptr);
    PlayOnce("event:/UISfx/Vomit");
}

// Shows the dish's chapter and chooses the dish in the grid. Otherwise the page would go back to the dish
// that was chosen in the grid before, and the player might pay for that one.
void CookingUiRemake::TurnTo(CuisineDataBase* dish) {
    for (int chapter = 0; chapter < CountOf(CuisineData::Chapters); ++chapter) {
        // Searches all chapters, because a dish chosen from the stomach may belong to another one
        // than the page shows. If none has it, the page stays as it is.
        if (const int cell = redev::IndexOf(CuisineData::Chapters[chapter], dish); cell >= 0) {
            SwitchChapter(chapter);
            return Entrance.StartAt(cell);
        }
    }
}

// --- UpgradeNav ---

void UpgradeNav::Enter(pellorin::MainEngine& engine) {
    UserInputState::Enter(engine);
    // Without a dish nothing is shown. `Exit` hides the details in either case.
    if (CuisineDataBase* dish = CuisineData::Selected) {
        _ui.ShowUpgradeDetail(true);
        _ui.ShowNextLevel(*dish);
    }
}

void UpgradeNav::Exit() {
    _ui.ShowUpgradeDetail(false);
}

void UpgradeNav::Confirm(pellorin::MainEngine& engine) {
    CuisineDataBase* dish = CuisineData::Selected;
    if (!engine.Upgrade(dish)) {
        return;
    }
    // hides the question about the upgrade, because the player has just answered it
    engine.Ui->HideMessage();
    PlayOnce("event:/UISfx/Buy");
    _ui.PlayUpgradeFx();
    _ui.RefreshDetail(dish);
    _ui.Refresh();
    // The state stays active as long as another upgrade is possible, so that the player can buy
    // several levels in a row.
    if (dish->CanUpgrade()) {
        _ui.ShowNextLevel(*dish);
    } else {
        // Sets the start cell before the grid state takes over.
        _ui.TurnTo(dish);
        engine.SetNextInputState(_ui.Share(_ui.Entrance));
    }
}

void UpgradeNav::Update(float, pellorin::MainEngine& engine) {
    // If both keys go down in the same frame, the confirm key wins.
    if (engine.Input->Confirm.IsDown()) {
        Confirm(engine);
    } else if (IsLeavingKeyDown(*engine.Input)) {
        engine.SetNextInputState(_ui.Share(_ui.Entrance));
    }
}

}  // namespace pellorin
