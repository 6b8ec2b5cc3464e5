#include "ui/remake/cooking_page.h"

#include <algorithm>

#include "components/game/fx_pool.h"
#include "cuisine/presentation.h"
#include "engine/extension.h"
#include "engine/hero_control_state.h"
#include "engine/ui.h"
#include "engine/user_input.h"
#include "host/base/smooth.h"
#include "host/drawing/sprite.h"
#include "host/scene/world.h"
#include "host/sound/sound.h"
#include "host/ui/layout.h"
#include "progress/game_manager.h"
#include "progress/user_status.h"
#include "tables/cuisine_items/key_item_catalogues.h"
#include "ui/framework/grid_navigate.h"
#include "ui/remake/status_hub.h"

namespace pellorin {
namespace {

constexpr std::string_view kScene = "cookingUiRemake";
constexpr std::string_view kWords = "Canvas (1)/Text (2)", kNumbers = "Canvas (1)/TextOrangeKid";
constexpr Vec3 kOffScreen{-34242, -43242, 0};
constexpr Vec2 kInStomach{70, 70};
constexpr Color kWhite{1, 1, 1}, kBlack{0, 0, 0}, kRed{1, 0, 0}, kClear{0, 0, 0, 0}, kAside{0.5f, 0.5f, 0.5f};
constexpr Color kBrown{0.7764707f, 0.482353f, 0.3647059f}, kAffordable{1, 0.92156863f, 0.015686275f};
constexpr float kFlashSeconds = 1.5f, kFlashRise = 200, kFlashSmoothing = 0.2f;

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
constexpr std::string_view kStomachSlots[] = {
    "079_Stomch_Slot_04", "076_Stomch_Slot_07", "081_Stomch_Slot_02", "082_Stomch_Slot_01",
    "078_Stomch_Slot_05", "080_Stomch_Slot_03", "077_Stomch_Slot_06",
};
// Layers that were copied, or only mark a place.
constexpr std::string_view kRowOriginals[] = {
    "036_ingredients_SlotBG",
    "034_ingredients__Enough",
    "037_ingredients_Slot2",
    "038_ingredients_Slot3",
    "028_ingredients_Name",
    "029_ingredients_Require",
    "032_ingredients_own",
    "033_ingredientsIcon",
    "031_]",
    "030_[",
    "042_NeedRecipeIcon",
    "035_ingredients__NotEnough",
    "012_Star_Off",
    "018_FoodUpgradeStar_On_01",
};
constexpr std::string_view kCellOriginals[] = {
    "104_FoodSlot_BG",       "103_FoodSlot_Icon",     "095_FoodIcon_Small07",
    "089_FoodIcon_Colnum07", "087_Food_Slot_Equiped", "080_New_Icon",
};

int PlayersExp() {
    return QSManager::Instance->UserData.Exp;
}

}  // namespace

// --- Opening and closing ---

CookingUiRemake::CookingUiRemake()
    : _sceneLoaders{SceneLoader(kScene), SceneLoader("CuisineIconsScene"), SceneLoader("MonsterIcons")} {
    _sceneLoaders[0].Unload();  // of a page that was closed just now
}

void CookingUiRemake::OpenInField(MainEngine& engine, int chapter) {
    if (!engine.CanOpenCookingUi()) {
        return;
    }
    auto page = std::make_shared<CookingUiRemake>();
    page->Chapter = chapter;
    page->EnterWhenLoaded = true;
    engine.CookingUi = page;
}

void CookingUiRemake::Open() {
    if (!Root) {
        Initialize();
    }
    SwitchChapter(Chapter);
    Root->Owner().SetActive(true);
    RefreshDetail(nullptr);
    MainEngine& engine = *MainEngine::Instance();
    if (EnterWhenLoaded) {
        engine.SetNextInputState(Share(Entrance));
    } else if (engine.CurrentState().get() == &Entrance) {
        Entrance.Enter(engine);  // the input was here first
    }
}

void CookingUiRemake::Close(MainEngine& engine, std::shared_ptr<UserInputState> next) {
    const std::shared_ptr<CookingUiRemake> staysUntilTheEnd = shared_from_this();
    engine.Ui->DropMessage();
    Exit();
    engine.SetNextInputState(next ? std::move(next) : engine.HeroControlState);
    Destroy();
    engine.CookingUi = nullptr;
    if (auto* status = dynamic_cast<StatusUiRemake*>(engine.StatusUi.get())) {
        status->CookingUi = nullptr;
    }
}

void CookingUiRemake::Destroy() {
    ForgetNavs(_routed);
    _sceneLoaders[0].Unload();
}

void CookingUiRemake::Exit() {
    if (_toEquip) {
        Eat();
    }
}

// --- Binding ---

Object& CookingUiRemake::Frame(std::string_view name) const {
    Object& frame = Layer(name);
    FxExtenstion::IgnoreMouse(frame);
    return frame;
}

Text& CookingUiRemake::Label(std::string_view layer, std::string_view original, Color unknown) const {
    return CreateTextLabel(_colorMap, Root->Owner(), layer, original, unknown);
}

void CookingUiRemake::Initialize() {
    Object& canvas = CanvasOf(_sceneLoaders[0]);
    _colorMap = GetColorMap(_sceneLoaders[0]);
    _defaultSprite = TemplateOf(canvas, "Defaulticon").Get<Sprite>()->Image;
    TemplateOf(canvas, "Canvas (1)").Get<Canvas>()->SetEnabled(false);
    PrefabCookingPerformance = TemplateOf(canvas, "Canvas (1)/CookPerformance");
    PrefabCookingPerformance->SetActive(false);
    Root = WrapNewRoot(canvas);
    BindEffects();
    BindStomach();
    BindLabels();
    BindStars();
    BindGrid();
    Refresh();
    BindStates();
    ClearCursor();
    if (Porting::IsMobile) {
        constexpr std::string_view kLabels[] = {"045_Book_Label_C3", "047_Book_Label_C2", "048_Book_Label_C1",
                                                "044_BookLabel_Select"};
        constexpr std::string_view kExit[] = {"051_Exit_Select", "050_Exit"};
        constexpr std::string_view kCook[] = {"020_CookButtonSelect", "021_CookButton_CanCook",
                                              "022_CookButton_CanNotCook"};
        Offset(Root->Owner(), kLabels, {20, 0}, true);
        Offset(Root->Owner(), kExit, {-26, 0});
        Offset(Root->Owner(), kCook, {0, 10});
    }
}

void CookingUiRemake::BindEffects() {
    auto animator = [this](std::span<const std::string_view> names) {
        std::vector<Object*> frames;
        for (std::string_view name : names) {
            frames.push_back(&Layer(name));
        }
        return SeqAnimator(frames);
    };
    _upgradeFxes = {Frame("003_LevelUpFx_Chpt1").Get<Rect>(), Frame("004_LevelUpFx_Chpt2").Get<Rect>()};
    for (const Ref<Rect>& flash : _upgradeFxes) {
        flash->Owner().SetActive(false);
    }
    _eatingAnimator = animator(kEating);
    _vomitAnimator = animator(kVomiting);
    _vomitAnimator.HideCompleted = true;
    _vomitAnimator.Hide();
    _flyingItemEffect =
        std::make_unique<FlyingItemEffect>(Root->Owner(), TemplateOf(Root->Owner(), "Canvas (1)/FlyingItem"));
}

void CookingUiRemake::BindStomach() {
    _stomachSelectionFrame = Frame("074_Stomch_Select").Get<Rect>();
    Frame("076_Stomch_Body");
    std::vector<Image*> icons;
    for (std::string_view slot : kStomachSlots) {
        const Rect& place = *Layer(slot).Get<Rect>();
        Image& icon = CreateRect("CuisineInStaomchCell", &Root->Owner()).Owner().Add<Image>();
        Snap(*icon.Owner().Get<Rect>(), place);
        icon.Owner().Get<Rect>()->SetSize(kInStomach);
        icons.push_back(&icon);
    }
    std::ranges::sort(icons, {}, [](const Image* icon) { return icon->Owner().Position().x; });
    for (size_t i = 0; i < icons.size(); ++i) {
        _stomachSlots[i] = icons[i];
        _stomachSlotsRects.emplace_back(icons[i]->Owner().Get<Rect>());
    }
}

void CookingUiRemake::BindLabels() {
    auto localized = [this](std::string_view layer, Color unknown = {0, 0, 0, 0}) {
        return TextLocalizer(Label(layer, kWords, unknown));
    };
    _ingredientDescription = localized("020_Ingredients_Info_Text");
    _requiredText = localized("040_RecipeNeedText");
    _nextLevelDescription = localized("005_FoodInfoText");
    _requiredRecipeName = localized("040_RecipeNeedName", kAffordable);
    _upgradePrice = Label("009_UpgradeExpCostNumber", kNumbers, kWhite);
    _currentExp = Label("045_ExpPointOwn", kNumbers, kBrown);
    _cuisineNameSelected = localized("082_FoodName", kBrown);
    _expRequired = Label("083_ExpCost", kNumbers, kWhite);
    _expRequiredOriginColor = _expRequired->Tint;
    _descriptionSelected = localized("039_FoodInfo", kBlack);
    Drops.Title = TextLocalizer(Label("025_DropMonster_Text", "Canvas (1)/Text_18", kWhite));

    _ingredientSelection = Frame("027_ingredients_Selected").Get<Rect>();
    _ingredientDetail = {Layer("021_Ingredients_Info"), *_ingredientDescription.Owner()};
    _upgradeDetailGroup = {Layer("006_FoodUpgradeInfo"), Frame("007_UpgradeButtonSelect"),
                           *_nextLevelDescription.Owner()};
    _requiredRecipe = ImageSnap(Root->Owner(), "042_NeedRecipeIcon");
    _requiredRecipsGroup = {*_requiredRecipeName.Owner(), _requiredRecipe->Owner(), *_requiredText.Owner()};
    _expRequiredGroup = {Layer("087_ExpCostX"), Layer("089_Exp02"), _expRequired->Owner()};
    Drops.MonsterIcon = Layer("024_DropInfo_MonsterIcon").Get<Image>();
    Drops.MonsterDefaultIcon = Layer("023_DropInfo_Unknown");
    _droppingMonsterInfo = {Layer("026_DropInfo_BG"), *Drops.Title.Owner(), Drops.MonsterIcon->Owner(),
                            *Drops.MonsterDefaultIcon};
    _ingredientCells = IngredientCells(Root->Owner(), _colorMap, kWords, kNumbers, "038_ingredients_Slot3",
                                       "037_ingredients_Slot2");
    std::ranges::transform(_ingredientCells, _rectsIngredients.begin(), &IngredientCell::Root);

    const Object& place = Layer("081_FoodIcon_Big");
    Rect& icon = CreateRect("IconSelected", &Root->Owner(), place.Get<Rect>()->Size());
    MoveOnto(icon, *place.Get<Rect>());
    icon.Owner().SetSiblingIndex(place.SiblingIndex());
    _iconSelected = icon.Owner().Add<Image>();
    Layer("081_FoodIcon_Big").SetActive(false);
}

void CookingUiRemake::BindStars() {
    Object& background = Layer("019_FoodUpgrade_BG");
    background.GetOrAdd<LineLayout>().Align = {0.5f, 0.5f};
    for (StarGroup& star : _stars) {
        star.Off = Copy(Layer("012_Star_Off"), &background);
        star.On = Copy(Layer("018_FoodUpgradeStar_On_01"), star.Off.Get());
        star.Off->Get<Image>()->SetNativeSize();
        star.On->Get<Rect>()->SetAnchor({0.5f, 0.5f}).SetPivot({0.5f, 0.5f}).SetAnchoredPosition({});
    }
    _upgradeSection = background;

    Object& button = Layer("011_UpgradeButton");
    _upgradeButtons = {_upgradePrice->Owner(), Layer("010_UpgradeText"), Layer("008_FoodUpgradeExp")};
    for (const Ref<Object>& part : _upgradeButtons) {
        part->SetParent(&button);
    }
    _upgradeButtons.emplace_back(button);
}

void CookingUiRemake::BindGrid() {
    Hide(Root->Owner(), kRowOriginals);
    _frameSelected = Frame("086_FoodSlot_Selected").Get<Rect>();
    _gridCursor = Frame("085_FoodSlot_Cursor").Get<Rect>();
    CuisineCells = Cells7X7(Root->Owner(), {.Bg = "104_FoodSlot_BG",
                                            .Icon = "103_FoodSlot_Icon",
                                            .RightTop = "095_FoodIcon_Small07",
                                            .LeftDown = "089_FoodIcon_Colnum07",
                                            .Equiped = "087_Food_Slot_Equiped",
                                            .New = "080_New_Icon"});
    Hide(Root->Owner(), kCellOriginals);
    for (const MainCell& cell : CuisineCells) {
        _rectsRecipes.emplace_back(cell.Bg->Owner().Get<Rect>());
    }
}

void CookingUiRemake::BindStates() {
    CookButton_CanNotCook = Layer("022_CookButton_CanNotCook");
    CookButton_CanCook = Layer("021_CookButton_CanCook");
    CookButtonSelect = Frame("020_CookButtonSelect");
    ChapterLabelSelection = Frame("044_BookLabel_Select").Get<Rect>();
    CloseHover = Frame("051_Exit_Select");
    for (const Ref<Object>& frame : {Ref(ChapterLabelSelection->Owner()), CloseHover, CookButtonSelect}) {
        frame->SetActive(false);
    }
    SelectIngredietHide();
    ShowIngredientDetail(false);
    ShowUpgradeDetail(false);

    const std::pair<std::string_view, ImportantItem2&> labels[] = {
        {"048_Book_Label_C1", CookBooks::GrillCusineMenu_01},
        {"047_Book_Label_C2", CookBooks::GrillCusineMenu_01},
        {"045_Book_Label_C3", CookBooks::Chatper3Cookbook},
    };
    for (size_t i = 0; i < _chapterLabels.size(); ++i) {
        Object& label = Layer(labels[i].first);
        _chapterLabels[i] = label.Get<Image>();
        label.SetActive(labels[i].second.IsObtained());
        if (label.ActiveSelf()) {
            LabelNavi.Rects.emplace_back(label.Get<Rect>());
        }
    }

    auto rectsOf = [](const auto& list) { return std::vector<Ref<Rect>>(list.begin(), list.end()); };
    std::vector<UiRemakeNav> navs = {
        {_rectsRecipes, Share(Entrance)},
        {_stomachSlotsRects, Share(StomachNav)},
        {LabelNavi.Rects, Share(LabelNavi)},
        {rectsOf(_rectsIngredients), Share(IngredienNav)},
        {{_upgradeButtons.back()->Get<Rect>()}, Share(UpgradeNav)},
        {{CookButton_CanCook->Get<Rect>()}, Share(CookButtonNav)},
    };
    Object& close = Layer("050_Exit");
    const bool canClose = HasCloseState && !Porting::IsConsole;
    close.SetActive(canClose);
    if (canClose) {
        navs.push_back({{close.Get<Rect>()}, Share(CloseState)});
    }
    _routed = RegisterNavs(navs);
}

// --- A frame ---

void CookingUiRemake::Update(MainEngine& engine) {
    engine.Input->Destroy();
    if (!Root) {
        std::ranges::for_each(_sceneLoaders, &SceneLoader::Update);
        if (_sceneLoaders[0].IsLoaded()) {
            Open();
        }
    }
    if (!IsReady()) {
        return;
    }
    if (!_firrtRefresh && _sceneLoaders[1].IsLoaded()) {
        _firrtRefresh = true;
        Refresh();
        RefreshGridIcons();
        RefreshDetail(CuisineData::Selected);
    }
    if (_flyingItemEffect->IsArrived()) {
        Eat();
    }
    _eatingAnimator.Update();
    _vomitAnimator.Update();
    FadeUpgradeFx();
    GlideRoot(*Root, RootTarget);
}

void CookingUiRemake::FadeUpgradeFx() {
    _durationUpgradeFx -= Time().UnscaledDelta;
    const Vec3 place =
        Smooth(_upgradeFxes[0]->Owner().LocalPosition(), Vec3{}, _velFx, kFlashSmoothing, Time().Delta);
    for (const Ref<Rect>& flash : _upgradeFxes) {
        flash->Owner().SetLocalPosition(place);
        flash->Owner().Get<Image>()->Tint = kWhite.WithAlpha(std::clamp(_durationUpgradeFx, 0.0f, 1.0f));
    }
}

void CookingUiRemake::PlayUpgradeFx() {
    _durationUpgradeFx = kFlashSeconds;
    for (int i = 0; i < CountOf(_upgradeFxes); ++i) {
        Object& flash = _upgradeFxes[i]->Owner();
        flash.SetActive(i == Chapter);
        flash.SetLocalPosition({0, -kFlashRise, 0});
        flash.Get<Image>()->Tint = kWhite;
    }
}

// --- The dishes ---

std::span<CuisineDataBase* const> CookingUiRemake::GetData() const {
    return Chapter >= 0 && Chapter < CountOf(CuisineData::Chapters)
               ? std::span<CuisineDataBase* const>(CuisineData::Chapters[Chapter])
               : std::span<CuisineDataBase* const>();
}

CuisineDataBase* CookingUiRemake::GetCuisineByIndex(int index) const {
    return GetOrDefault(GetData(), index);
}

void CookingUiRemake::SwitchChapter(int index) {
    Chapter = index;
    constexpr std::array<std::string_view, 3> kBooks = {"112_CookBook_Chpt1", "111_CookBook_Chpt2",
                                                        "110_CookBook_Chpt3"};
    for (int i = 0; i < CountOf(kBooks); ++i) {
        Layer(kBooks[i]).SetActive(i == Chapter);
    }
    Refresh();
    RefreshGridIcons();
}

void CookingUiRemake::SwitchToLabel(const Rect& label) {
    const auto isOn = [&label](const Ref<Image>& image) { return &image->Owner() == &label.Owner(); };
    SwitchChapter(static_cast<int>(std::ranges::find_if(_chapterLabels, isOn) - _chapterLabels.begin()));
}

void CookingUiRemake::Refresh() {
    _currentExp->Words = ToStringCache(PlayersExp());
    RefreshSelectedInCells();
    _requiredText.SetOriginText("需要");
    const Stomach2& stomach = UserStatus::Current().Stomach();
    for (int i = 0; i < CountOf(_stomachSlots); ++i) {
        SetSpriteAndEnable(*_stomachSlots[i], stomach[i] ? stomach[i]->Icon() : nullptr);
    }
    for (int i = 0; i < CountOf(_chapterLabels); ++i) {
        if (_chapterLabels[i]) {
            _chapterLabels[i]->Tint = i == Chapter ? kWhite : kAside;
        }
    }
}

void CookingUiRemake::RefreshSelectedInCells() {
    for (int i = 0; i < CountOf(CuisineCells); ++i) {
        const MainCell& cell = CuisineCells[i];
        CuisineDataBase* dish = GetCuisineByIndex(i);
        cell.Equiped->SetActive(dish && dish->IsEquipt());
        cell.New->SetActive(dish && dish->IsNewArrival());
        cell.Icon->Tint = dish ? dish->IconColor() : kClear;
        cell.Bg->Tint = dish ? dish->FrameColor() : kClear;
    }
}

void CookingUiRemake::RefreshGridIcons() {
    const auto dishes = GetData();
    for (int i = 0; i < std::min(CountOf(dishes), kGridCells); ++i) {
        CuisineCells[i].Icon->Look = dishes[i]->Icon();
    }
}

void CookingUiRemake::SetSelected(MainEngine& engine, int index) {
    Refresh();
    engine.Ui->Hover(nullptr);
    SwitchSelectionFrame(index);
    RefreshDetail(GetCuisineByIndex(index));
}

int CookingUiRemake::RefreshCurrentSelected(MainEngine& engine) {
    Refresh();
    engine.Ui->Hover(nullptr);
    const auto dishes = GetData();
    const auto found = std::ranges::find(dishes, CuisineData::Selected);
    const int index = found == dishes.end() ? -1 : static_cast<int>(found - dishes.begin());
    SwitchSelectionFrame(index);
    RefreshDetail(CuisineData::Selected);
    return index;
}

// --- The dish that is looked at ---

void CookingUiRemake::RefreshDetail(CuisineDataBase* dish) {
    CuisineData::Selected = dish;
    if (dish) {
        dish->Read();
    }
    const Picture* icon = dish ? dish->Icon() : nullptr;
    _iconSelected->Look = icon ? icon : _defaultSprite;
    _iconSelected->Tint = SelectedIconColor(dish);
    _cuisineNameSelected.SetOriginText(NameTextWithoutTranlstated(dish));
    _cuisineNameSelected.SetAutoSize(true);
    Describe(_descriptionSelected, dish ? dish->Description : "", CuisineFormatedDescription(dish));
    _expRequired->Words = dish ? ToStringCache(dish->ExpRequired) : "";
    _expRequired->Tint = dish && PlayersExp() >= dish->ExpRequired ? _expRequiredOriginColor : kRed;
    Toggle(_expRequiredGroup, ShowExpRequired(dish));
    RefreshIngredients(dish);
    RefreshRecipe(dish);
    RefreshUpgrade(dish);
    CookButton_CanCook->SetActive(CanCook && dish && dish->ShowCookButton());
    CookButton_CanNotCook->SetActive(CanCook && WillShowNotEnoughButton(dish));
    ShowButtonCookSelected(false);
}

void CookingUiRemake::RefreshIngredients(CuisineDataBase* dish) {
    const bool shown = WillShowIngredient(dish);
    const bool dropped = shown && dish->Ingredients3.Count() > 0;
    Toggle(_droppingMonsterInfo, dropped);
    if (dropped) {
        RefreshMonsterInfo(Drops, *dish->Ingredients3[0].Ingredient);
    }
    RefreshIngredientsCells(_ingredientCells, shown, dish ? &dish->Ingredients3 : nullptr);
}

void CookingUiRemake::RefreshRecipe(const CuisineDataBase* dish) {
    const bool locked = dish && dish->IsLocked();
    Toggle(_requiredRecipsGroup, locked);
    SetSpriteAndEnable(*_requiredRecipe, locked ? dish->RequirdRecipe->IconSprite() : nullptr);
    _requiredRecipeName.SetOriginText(locked ? std::string_view(dish->RequirdRecipe->Name) : "");
    _requiredRecipeName.SetAutoSize(true);
}

void CookingUiRemake::RefreshUpgrade(CuisineDataBase* dish) {
    const bool possible = MainEngine::CanUpgrade(*this, dish);
    const int level = dish ? dish->GetLevel() : 0, upgrades = dish ? CountOf(dish->Upgrades) : 0;
    _upgradeSection->SetActive(possible || !dish || (upgrades > 0 && level == upgrades));
    for (int i = 0; i < CountOf(_stars); ++i) {
        _stars[i].Off->SetActive(upgrades > 0 && upgrades >= i);
        _stars[i].On->SetActive(dish && level >= i);
    }
    Toggle(_upgradeButtons, possible);
    _upgradePrice->Words = dish ? dish->UpgradePriceInString() : "";
    _upgradePrice->Tint = dish && dish->IsExpEnoughForUpgrade() ? kAffordable : kRed;
}

void CookingUiRemake::ShowNextLevel(CuisineDataBase& dish) {
    Describe(_nextLevelDescription, dish.Description, dish.GetDescription(dish.GetLevel() + 1));
}

// --- Cursors ---

void CookingUiRemake::SwitchSelectionFrame(int index) {
    const MainCell* cell = index >= 0 && index < CountOf(CuisineCells) ? &CuisineCells[index] : nullptr;
    _frameSelected->Owner().SetPosition(cell ? cell->Bg->Owner().Position() : kOffScreen);
}

void CookingUiRemake::CenterHover(const Rect& rect) {
    ClearCursor();
    _gridCursor->Owner().SetPosition(rect.Owner().Position());
}

void CookingUiRemake::HoverStomach(int index) {
    ClearCursor();
    MoveOnto(*_stomachSelectionFrame, *_stomachSlotsRects.at(index));
}

void CookingUiRemake::ClearCursor() {
    for (const Ref<Rect>& frame :
         {ChapterLabelSelection, _gridCursor, _stomachSelectionFrame, _frameSelected}) {
        if (frame) {
            frame->Owner().SetPosition(kOffScreen);
        }
    }
}

int CookingUiRemake::CuisineCellsIndexOf(const Rect& rect) const {
    return IndexOf(_rectsRecipes, rect);
}

void CookingUiRemake::SelectIngredients(int index, const CuisineDataBase* dish) {
    if (index < 0 || index >= CountOf(_ingredientCells)) {
        return;
    }
    _ingredientSelection->Owner().SetActive(true);
    MoveOnto(*_ingredientSelection, *_ingredientCells[index].Root);
    if (dish && index < dish->Ingredients3.Count()) {
        _ingredientDescription.SetOriginText(dish->Ingredients3[index].Ingredient->Description);
        _ingredientDescription.SetAutoSize(true);
    }
}

std::span<const Ref<Rect>> CookingUiRemake::GetIngredientRects(const CuisineDataBase* dish) const {
    const int count = dish ? std::min(dish->Ingredients3.Count(), CountOf(_rectsIngredients)) : 0;
    return std::span(_rectsIngredients).first(static_cast<size_t>(count));
}

// --- Eating ---

void CookingUiRemake::Equip(CuisineDataBase* dish) {
    if (_toEquip) {
        const bool isSame = dish == _toEquip;
        Eat();
        if (isSame) {
            return;
        }
    }
    const auto dishes = GetData();
    const auto found = std::ranges::find(dishes, dish);
    const int index = static_cast<int>(found - dishes.begin());
    const int slot = UserStatus::Current().Stomach().IndexOfNull();
    if (found == dishes.end() || index >= kGridCells || slot < 0) {
        return;
    }
    _flyingItemEffect->Fly(CuisineCells[index].Icon->Owner().Position().XY(), *_stomachSlotsRects[slot],
                           dish->Icon());
    _stomachIndex = slot;
    _toEquip = dish;
}

void CookingUiRemake::Eat() {
    if (!_toEquip) {
        return;
    }
    CuisineDataBase* dish = std::exchange(_toEquip, nullptr);
    UserStatus& player = UserStatus::Current();
    player.Stomach().Set(_stomachIndex, dish);
    player.ImportantItems.Add(&ImportantItems::FirstCuisine());
    RefreshDetail(dish);
    Refresh();
    _eatingAnimator.Play();
    PlayOnce("event:/UISfx/Eat");
}

}  // namespace pellorin
