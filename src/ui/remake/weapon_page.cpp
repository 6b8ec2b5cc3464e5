#include "ui/remake/weapon_page.h"

#include <algorithm>

#include "components/game/fx_pool.h"
#include "engine/hero_control_state.h"
#include "engine/ui.h"
#include "engine/user_input.h"
#include "framework/text.h"
#include "host/scene/world.h"
#include "host/ui/canvas.h"
#include "progress/game_manager.h"
#include "progress/user_status.h"
#include "tables/cuisine_items/key_item_catalogues.h"
#include "ui/remake/status_hub.h"
#include "weapons/presentation.h"

namespace pellorin {
namespace {

constexpr std::string_view kScene = "weaponUiRemake", kTemplates = "CanvasPrefab";
constexpr std::string_view kWords = "CanvasPrefab/TextSans_14", kSmallWords = "CanvasPrefab/TextSans_8",
                           kNumbers = "CanvasPrefab/TextOrangeKid_14";
constexpr Vec3 kOffScreen{-34242, -42342, 0};
constexpr Color kWhite{1, 1, 1}, kClear{0, 0, 0, 0}, kAside{0.5f, 0.5f, 0.5f};

// Layers that were copied, or only mark a place.
constexpr std::string_view kOriginals[] = {
    "32_WeaponstorekSlot_BG",
    "31_WeaponSlot_WeaponIcon",
    "18_Weapon_Colnum01",
    "12_Weapon_Colnum07",
    "30_WeaponSlot_Equiped",
    "21_New_Icon",
    "50_ingredients_SlotBG",
    "51_ingredients_Slot02",
    "52_ingredients_Slot03",
    "47_ingredientsIcon",
    "42_ingredients_Name",
    "46_ingredients_own",
    "43_ingredients_Require",
    "44_[",
    "45_]",
    "48_ingredients__Enough",
    "49_ingredients__NotEnough",
};

}  // namespace

// --- Opening and closing ---

WeaponUIRemake::WeaponUIRemake()
    : _sceneLoaders{SceneLoader(kScene), SceneLoader("WeaponIcons"), SceneLoader("MonsterIcons")} {
    _sceneLoaders[0].Unload();  // of a page that was closed just now
}

void WeaponUIRemake::OpenInField(MainEngine& engine, int chapter) {
    if (!engine.CanOpenWeaponUi()) {
        return;
    }
    auto page = std::make_shared<WeaponUIRemake>();
    page->SetChapterPage(chapter);
    page->EnterLoaded = true;
    engine.WeaponUi = page;
}

void WeaponUIRemake::Close(MainEngine& engine, std::shared_ptr<UserInputState> next) {
    const std::shared_ptr<WeaponUIRemake> staysUntilTheEnd = shared_from_this();
    engine.Ui->DropMessage();
    engine.SetNextInputState(next ? std::move(next) : engine.HeroControlState);
    Destroy();
    engine.WeaponUi = nullptr;
    if (auto* status = dynamic_cast<StatusUiRemake*>(engine.StatusUi.get())) {
        status->WeaponUi = nullptr;
    }
}

void WeaponUIRemake::Destroy() {
    if (ToEquip) {
        Equip();
    }
    ForgetNavs(_routed);
    _sceneLoaders[0].Unload();
}

// --- Binding ---

Object& WeaponUIRemake::Frame(std::string_view name) const {
    Object& frame = Layer(name);
    FxExtenstion::IgnoreMouse(frame);
    frame.SetActive(false);
    return frame;
}

Text& WeaponUIRemake::Label(std::string_view layer, std::string_view original) const {
    return CreateTextLabel(_colorMap, Root->Owner(), layer, original);
}

void WeaponUIRemake::Initialize() {
    Object& canvas = CanvasOf(_sceneLoaders[0]);
    _colorMap = GetColorMap(_sceneLoaders[0]);
    CraftingPerformance = TemplateOf(canvas, "CanvasPrefab/WeaponCraftingPerformance");
    CraftingPerformance->SetActive(false);
    Root = WrapNewRoot(canvas);
    _flyingItem =
        std::make_unique<FlyingItemEffect>(Root->Owner(), TemplateOf(canvas, "CanvasPrefab/FlyingItem"));
    BindDetail();
    BindGrid();
    BindLabels();
    Refresh();
    RefreshDetail(nullptr);
    Hide(Root->Owner(), kOriginals);
    TemplateOf(canvas, kTemplates).Get<Canvas>()->SetEnabled(false);
    InitializeMouseNavi();
    if (Porting::IsMobile) {
        constexpr std::string_view kLabels[] = {"05_Book_Weapon_Label_C2", "04_Book_Weapon_Label_C1",
                                                "06_Book_Label_NotCurrent", "03_Label_Select",
                                                "07_Book_Weapon_Label_C3"};
        constexpr std::string_view kExit[] = {"01_Exit", "02_Exit_Select"};
        Offset(Root->Owner(), kLabels, {20, 0}, true);
        Offset(Root->Owner(), kExit, {-26, 0});
    }
}

void WeaponUIRemake::BindDetail() {
    auto localized = [this](std::string_view layer, std::string_view original) {
        return TextLocalizer(Label(layer, original));
    };
    _iconDetail = Layer("53_WeaponIcon_Big").Get<Image>();
    _weaponName = localized("67_WeaponName", kWords);
    _weaponSlotName = localized("62_WeaponHand_Text", kWords);
    _weaponDescription = localized("54_WeaponInfo_Text", kSmallWords);
    _weaponExpRequired = Label("59_ExpPointCostText", kNumbers);
    _currentExp = Label("33_ExpPointOwn", kNumbers);
    _requireRecipeName = localized("35_RecipeNeedName", kWords);
    _requiring = localized("36_RecipeNeedText", kWords);
    _drops.Title = localized("43_DropMonster_Text", kWords);
    _drops.MonsterIcon = Layer("38_DropInfo_MonsterIcon").Get<Image>();
    _slotIcons = {Layer("65_WeaponHand_Main").Get<Image>(), Layer("64_WeaponHand_Sub").Get<Image>()};
    _ingredentCells = IngredientCells(Root->Owner(), _colorMap, kSmallWords, kNumbers,
                                      "52_ingredients_Slot03", "51_ingredients_Slot02");
    _requiredRecipeIcon = Layer("37_NeedRecipeIcon").Get<Image>();
    _requredGroup = {_requiredRecipeIcon->Owner(), *_requireRecipeName.Owner(), *_requiring.Owner()};
    _monsterGroup = {_drops.MonsterIcon->Owner(), Layer("40_DropInfo_BG"), *_drops.Title.Owner()};
    _priceGroup = {Layer("61_BrainPointCostIcon"), Layer("60_-"), _weaponExpRequired->Owner()};
    _ingredientDescription = localized("56_Ingredients_Info_Text", kSmallWords);
    IngredientDetail = {Layer("57_Ingredients_Info"), *_ingredientDescription.Owner()};
    Toggle(IngredientDetail, false);
    CraftButton = Layer("69_CraftButton");
    CraftButtonHoverHint = Frame("68_CraftButton_Selected");
}

void WeaponUIRemake::BindGrid() {
    _mainCells = Cells7X7(Root->Owner(), {.Bg = "32_WeaponstorekSlot_BG",
                                          .Icon = "31_WeaponSlot_WeaponIcon",
                                          .RightTop = "18_Weapon_Colnum01",
                                          .LeftDown = "12_Weapon_Colnum07",
                                          .Equiped = "30_WeaponSlot_Equiped",
                                          .New = "21_New_Icon"});
    for (const MainCell& cell : _mainCells) {
        MainCellRects.emplace_back(cell.Bg->Owner().Get<Rect>());
        cell.Icon->KeepAspect = true;
    }
    MainCursor = Frame("28_WeaponSlot_Cursor").Get<Rect>();
    MainSelectedFrame = Frame("29_WeaponSlot_Selected").Get<Rect>();
    const size_t above = _mainCells.back().Icon->Owner().SiblingIndex() + 1;
    for (const Ref<Rect>& frame : {MainCursor, MainSelectedFrame}) {
        frame->SetPivot({0.5f, 0.5f});
        frame->Owner().SetSiblingIndex(above);
    }
    MainHandSlotIcon = Layer("09_MainhandSlot_Icon").Get<Image>();
    SubHandSlotIcon = Layer("06_SubhandSlot_Icon").Get<Image>();
    EquipFrame = Frame("08_Hand_Select").Get<Rect>();
    IngredientSelectionFrame = Frame("41_ingredients_Selected").Get<Rect>();
    ExitHover = Frame("02_Exit_Select");
}

void WeaponUIRemake::BindLabels() {
    _chapterBg = {Layer("74_Menu_Chpt01"), Layer("73_Menu_Chpt02"), Layer("72_Menu_Chpt03")};
    const std::pair<std::string_view, ImportantItem2&> labels[] = {
        {"02_Book_Weapon_Label_C1", CookBooks::GunMenu},
        {"03_Book_Weapon_Label_C2", CookBooks::GunMenu},
        {"05_Book_Weapon_Label_C3", CookBooks::Chpt01UpdateMenu},
    };
    for (size_t i = 0; i < _chapterLabels.size(); ++i) {
        Object& label = Layer(labels[i].first);
        _chapterLabels[i] = label.Get<Image>();
        label.SetActive(labels[i].second.IsObtained());
        if (label.ActiveSelf()) {
            LabelNavi.Rects.emplace_back(label.Get<Rect>());
        }
    }
    ChapterLabelSelectionFrame = Frame("01_Label_Select").Get<Rect>();
}

void WeaponUIRemake::InitializeMouseNavi() {
    for (const IngredientCell& cell : _ingredentCells) {
        IngredientsNav.Rects.push_back(cell.Root);
    }
    std::vector<UiRemakeNav> navs = {
        {LabelNavi.Rects, Share(LabelNavi)},
        {MainCellRects, Share(Entrance)},
        {{MainHandSlotIcon->Owner().Get<Rect>(), SubHandSlotIcon->Owner().Get<Rect>()}, Share(EquipNav)},
        {IngredientsNav.Rects, Share(IngredientsNav)},
        {{CraftButton->Get<Rect>()}, Share(CraftNav)},
    };
    Object& exit = Layer("01_Exit");
    const bool canClose = ShowingCloseButton && !Porting::IsConsole;
    exit.SetActive(canClose);
    if (canClose) {
        navs.push_back({{exit.Get<Rect>()}, Share(CloseNav)});
    }
    _routed = RegisterNavs(navs);
}

// --- A frame ---

void WeaponUIRemake::Update(MainEngine& engine) {
    if (!Root) {
        std::ranges::for_each(_sceneLoaders, &SceneLoader::Update);
        if (_sceneLoaders[0].IsLoaded()) {
            Initialize();
            if (EnterLoaded) {
                engine.SetNextInputState(Share(Entrance));
            }
        }
        return;
    }
    if (!_firtRefresh && _sceneLoaders[1].IsLoaded()) {
        _firtRefresh = true;
        Refresh();
        RefreshDetail(CurrentSelected);
    }
    if (_flyingItem->IsArrived() && ToEquip) {
        Equip();
    }
    GlideRoot(*Root, RootTarget);
}

// --- The weapons ---

std::span<WeaponData2Base* const> WeaponUIRemake::GetData() const {
    return WeaponData2Base::Chapters[_chapterIndex == 0 ? 0 : _chapterIndex == 2 ? 2 : 1];
}

void WeaponUIRemake::SetChapterPage(int chapter) {
    _chapterIndex = chapter;
    if (Root) {
        Refresh();
    }
}

void WeaponUIRemake::SwitchToLabel(const Rect& label) {
    const auto isOn = [&label](const Ref<Image>& image) { return &image->Owner() == &label.Owner(); };
    SetChapterPage(static_cast<int>(std::ranges::find_if(_chapterLabels, isOn) - _chapterLabels.begin()));
}

void WeaponUIRemake::Refresh() {
    MoveSelectFrame();
    RefreshChapterStatus();
    _requiring.SetOriginText("需要");
    const UserStatus& player = UserStatus::Current();
    const auto show = [](Image& slot, const WeaponData2Base* weapon) {
        slot.Look = weapon ? weapon->Icon() : nullptr;
        slot.Tint = weapon ? kWhite : kClear;  // the pointer finds an empty hand, too
    };
    show(*MainHandSlotIcon, player.MainWeapon());
    show(*SubHandSlotIcon, player.SubWeapon());
    _currentExp->Words = ToStringCache(QSManager::Instance->UserData.Exp);
    RefreshCells();
}

void WeaponUIRemake::RefreshCells() {
    for (int i = 0; i < CountOf(_mainCells); ++i) {
        const MainCell& cell = _mainCells[i];
        const WeaponData2Base* weapon = GetOrDefault(GetData(), i);
        SetSpriteAndEnable(*cell.Icon, weapon ? weapon->Icon() : nullptr);
        cell.Icon->Tint = IconColor(weapon);
        cell.Bg->Tint = weapon ? FrameColor(weapon) : kClear;
        cell.Equiped->SetActive(weapon && weapon->IsEquiped());
        cell.New->SetActive(weapon && weapon->IsNewArrival());
    }
}

void WeaponUIRemake::RefreshChapterStatus() {
    for (int i = 0; i < CountOf(_chapterBg); ++i) {
        _chapterBg[i]->SetActive(i == _chapterIndex);
        _chapterLabels[i]->Tint = i == _chapterIndex ? kWhite : kAside;
    }
}

void WeaponUIRemake::MoveSelectFrame() {
    const auto weapons = GetData();
    const auto found = std::ranges::find(weapons, CurrentSelected);
    const bool isShown = found != weapons.end() && found - weapons.begin() < kGridCells;
    MainSelectedFrame->Owner().SetPosition(
        isShown ? MainCellRects[found - weapons.begin()]->Owner().Position() : kOffScreen);
}

// --- The weapon that is looked at ---

void WeaponUIRemake::RefreshDetail(WeaponData2Base* weapon) {
    CurrentSelected = weapon;
    if (weapon) {
        weapon->Read();
    }
    MoveSelectFrame();
    SetSpriteAndEnable(*_iconDetail, weapon ? weapon->Icon() : nullptr);
    _iconDetail->Tint = GetDetailColor(weapon);
    _weaponName.SetOriginText(GetNameText(weapon));
    _weaponSlotName.SetOriginText(GetSlotText(weapon));
    _weaponSlotName.SetAutoSize(true);

    Describe(_weaponDescription, weapon ? weapon->DescriptionTemplate : "", GetDescriptionForUi(weapon));
    _weaponExpRequired->Words = GetExpText(weapon);

    ImportantItem2* recipe = weapon ? weapon->RequirdRecipe : nullptr;
    const std::string recipeName[] = {recipe ? Translate(recipe->Name) : ""};
    _requireRecipeName.SetRawText(FormatText(Translate("需要「{0}」"), recipeName));
    Toggle(_requredGroup, weapon && weapon->IsLocked());
    Toggle(_monsterGroup, WillShowIngredients(weapon));
    Toggle(_priceGroup, weapon && weapon->IsRevealed() && !weapon->IsCrafted());
    if (weapon && weapon->IsLocked()) {
        SetSpriteAndEnable(*_requiredRecipeIcon, recipe->IconSprite());
    }
    if (WillShowIngredients(weapon)) {
        RefreshMonsterInfo(_drops, *weapon->Ingredients3[0].Ingredient);
    }
    _slotIcons[0]->Tint = weapon && weapon->MainHand() ? kWhite : kAside;
    _slotIcons[1]->Tint = weapon && !weapon->MainHand() ? kWhite : kAside;
    RefreshIngredientsCells(_ingredentCells, WillShowIngredients(weapon),
                            weapon ? &weapon->Ingredients3 : nullptr);
    CraftButton->SetActive(weapon && CanCraft && weapon->CanCraft() && !weapon->IsEquiped());
}

void WeaponUIRemake::ShowIngredient(int index) {
    if (CurrentSelected && index >= 0 && index < CurrentSelected->Ingredients3.Count()) {
        const Ingredient3& ingredient = *CurrentSelected->Ingredients3[index].Ingredient;
        _ingredientDescription.SetOriginText(ingredient.Description);
        _ingredientDescription.SetAutoSize(true);
        RefreshMonsterInfo(_drops, ingredient);
    }
    Toggle(IngredientDetail, true);
}

// --- Equipping ---

void WeaponUIRemake::FlyToHand(const Rect& from, WeaponData2Base& weapon) {
    const Ref<Image>& hand = weapon.MainHand() ? MainHandSlotIcon : SubHandSlotIcon;
    _flyingItem->Fly(from.Owner().Position().XY(), *hand->Owner().Get<Rect>(), weapon.Icon());
    ToEquip = &weapon;
}

void WeaponUIRemake::Equip() {
    WeaponData2Base* weapon = std::exchange(ToEquip, nullptr);
    UserStatus& player = UserStatus::Current();
    if (weapon->MainHand()) {
        player.SetMainWeapon(weapon);
    } else {
        player.SetSubWeapon(weapon);
    }
    Refresh();
    RefreshDetail(weapon);
}

}  // namespace pellorin
