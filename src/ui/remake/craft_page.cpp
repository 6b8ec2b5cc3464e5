/*
 * Drives a page for making dishes or weapons through its whole life. `Update` waits for the scene
 * and then runs `Open`, which finds the layers by name, fills the lists of cells, rows and tabs,
 * and registers them for the pointer. From then on the input states call in: `SwitchChapter` and
 * `Refresh` redraw the grid, while `ShowThing` fills the detail panel. `ShowThing` also stores
 * `_shownIngredients`, on which `ShowIngredient` and `LookAtFirstMissing` rely, so it has to run
 * before them. `Close` passes the input on and lets go of the scene and the page.
 */
#include "ui/remake/craft_page.h"

#include <algorithm>

#include "components/game/fx_pool.h"
#include "engine/hero_control_state.h"
#include "engine/ui.h"
#include "engine/user_input.h"
#include "framework/collections.h"
#include "host/scene/world.h"
#include "host/ui/canvas.h"
#include "progress/game_manager.h"
#include "progress/item_data.h"
#include "progress/key_items.h"
#include "progress/user_status.h"
#include "ui/remake/status_hub.h"

namespace pellorin {
namespace {

std::string PathOf(const CraftPageLayers& layers, std::string_view name) {
    return std::string(layers.Templates) + "/" + std::string(name);
}

// Wraps the single pair in a list, so that each ingredient is judged alone and not the recipe as a
// whole.
bool HasEnoughOf(const IngredientPair3& pair) {
    return UserStatus::Current().Ingredients.IsAvailable(IngredientPairs3{pair});
}

}  // namespace

// Without a list of ingredients the count is 0, so callers may use a positive result as proof that
// `Ingredients` isn't null.
int CraftThing::Kinds() const {
    return Ingredients ? Ingredients->Count() : 0;
}

// --- Opening and closing ---

CraftPage::CraftPage(const CraftPageLayers& layers)
    : _layers(layers),
      _sceneLoaders{SceneLoader(layers.Scene), SceneLoader(layers.Icons), SceneLoader("MonsterIcons")} {
    _sceneLoaders[0].Unload();  // the page needs a fresh scene; one from the last page may still be loaded
}

// The order of the steps matters. The binding methods look up layers below `Root`, `RoutePointer`
// needs the rects that they and `Bind` collect, and `SwitchChapter` ends in `Refresh`, which
// writes to the bound labels and cells.
void CraftPage::Open(MainEngine& engine) {
    Object& canvas = CanvasOf(_sceneLoaders[0]);
    _colorMap = GetColorMap(_sceneLoaders[0]);
    // Only the drawing of the template canvas is turned off; its objects stay, and the lookups
    // below still find them.
    TemplateOf(canvas, _layers.Templates).Get<Canvas>()->SetEnabled(false);
    Performance = TemplateOf(canvas, PathOf(_layers, _layers.Performance));
    Performance->SetActive(false);
    NewItem = TemplateOf(canvas, PathOf(_layers, "ObtainImportantItem"));
    Root = WrapNewRoot(canvas);
    _flyingItem =
        std::make_unique<FlyingItemEffect>(Root->Owner(), TemplateOf(canvas, PathOf(_layers, "FlyingItem")));
    BindChapters();
    BindGrid();
    BindDetail();
    Bind();
    RoutePointer();
    SwitchChapter(Chapter);
    if (EnterWhenLoaded) {
        engine.SetNextInputState(Share(Entrance));
    } else if (engine.CurrentState().get() == &Entrance) {
        Entrance.Enter(engine);  // the page received the input before it was loaded
    } else {
        LookAt(-1);
        // Hides the text about an empty position, because no position is chosen yet.
        _nothingThere->SetActive(false);
    }
}

void CraftPage::Close(MainEngine& engine, std::shared_ptr<UserInputState> next) {
    // Clearing the pointers below may release the last owner of the page while this method is
    // still running. The local pointer delays the destruction until the method returns.
    const std::shared_ptr<CraftPage> staysUntilTheEnd = shared_from_this();
    engine.Ui->HideMessage();
    engine.SetNextInputState(next ? std::move(next) : engine.HeroControlState);
    Destroy();
    Place(engine) = nullptr;
    // The cast gives null if there is no status page or if the object has another type; then only
    // `Place` is cleared.
    if (auto* status = dynamic_cast<StatusUiRemake*>(engine.StatusUi.get())) {
        status->CraftUi = nullptr;
    }
}

// Ends the flight and unregisters the pointer's areas before the scene with their objects goes
// away. `Close` also gets here when the scene has already vanished, so an override of `Finish`
// must cope with a null `Root`.
void CraftPage::Destroy() {
    Finish();
    ForgetNavs(_routed);
    _sceneLoaders[0].Unload();
}

// --- Binding ---

Object& CraftPage::Frame(std::string_view name) const {
    Object& frame = Layer(name);
    FxExtenstion::IgnoreMouse(frame);
    frame.SetActive(false);
    return frame;
}

Text& CraftPage::Label(std::string_view layer, std::string_view original) const {
    return CreateTextLabel(_colorMap, Root->Owner(), layer, PathOf(_layers, original));
}

void CraftPage::BindChapters() {
    for (size_t i = 0; i < _chapterLabels.size(); ++i) {
        Object& label = Layer(_layers.Chapters[i].Label);
        _chapterLabels[i] = label.Get<Image>();
        label.SetActive(_layers.Chapters[i].Book->IsObtained());
        // Only visible tabs are added, so a position in `LabelNavi.Rects` isn't a chapter number.
        // With the books of chapters 0 and 2, `Rects[1]` belongs to chapter 2. `SwitchToLabel`
        // therefore searches for the tab's object.
        if (label.ActiveSelf()) {
            LabelNavi.Rects.emplace_back(label.Get<Rect>());
        }
    }
    LabelFrame = Frame(_layers.LabelFrame).Get<Rect>();
}

void CraftPage::BindGrid() {
    const CellLayers& layers = _layers.Cells;
    _cells = Cells7X7(Root->Owner(), layers);
    for (const MainCell& cell : _cells) {
        // Keeps the same order as `_cells`, so one index serves both lists.
        _cellRects.emplace_back(cell.Bg->Owner().Get<Rect>());
        cell.Icon->KeepAspect = true;
    }
    const std::string_view originals[] = {layers.Bg,       layers.Icon,    layers.RightTop,
                                          layers.LeftDown, layers.Equiped, layers.New};
    Hide(Root->Owner(), originals);
    Cursor = Frame(_layers.Cursor).Get<Rect>();
    _chosenFrame = Frame(_layers.Chosen).Get<Rect>();
}

void CraftPage::BindDetail() {
    const auto localized = [this](std::string_view layer, std::string_view original) {
        return TextLocalizer(Label(layer, original));
    };
    _icon = Layer(_layers.Icon).Get<Image>();
    _name = localized(_layers.Name, _layers.Words);
    _words = Label(_layers.Description, _layers.SmallWords);
    _words->Style.Row = TextRow::Top;
    // Measured once, before `ShareRoom` changes the height. Each later height is computed from
    // this value, so the additions don't pile up.
    _wordsHeight = _words->Owner().Get<Rect>()->Size().y;
    _description = TextLocalizer(*_words);
    _currentExp = Label("ExpPointOwn", _layers.Numbers);
    for (Object* part : {&Layer("ExpTag"), &Layer("ExpIcon"), &_currentExp->Owner()}) {
        part->SetActive(HasHeading());
    }
    _expRequired = Label(_layers.Needs.Number, _layers.Numbers);
    _expMark = Layer("NeedsMark").Get<Image>();
    _priceGroup = {Layer(_layers.Needs.Back), Layer(_layers.Needs.Icon), _expRequired->Owner(),
                   _expMark->Owner()};
    _nothingThere = Layer("NothingThere");

    _recipeIcon = Layer("NeedRecipeIcon").Get<Image>();
    _recipeNeeded = localized("RecipeNeedText", _layers.Words);
    _recipeNeeded.SetOriginText("需要");
    _recipeName = localized("RecipeNeedName", _layers.Words);
    _recipeGroup = {_recipeIcon->Owner(), *_recipeNeeded.Owner(), *_recipeName.Owner()};

    _drops = DropBox(Root->Owner(), localized("DropMonster_Text", _layers.Words));

    _ingredients = IngredientCells(Root->Owner(), _colorMap, PathOf(_layers, _layers.SmallWords),
                                   PathOf(_layers, _layers.Numbers));
    std::ranges::transform(_ingredients, _ingredientRects.begin(), &IngredientCell::Root);
    // Records where the rows lie in the scene. `ShareRoom` moves the rects afterwards, so the
    // original positions can't be read from them later.
    std::ranges::transform(_ingredientRects, _rows.begin(),
                           [](const Ref<Rect>& row) { return row->AnchoredPosition(); });
    _ingredientFrame = Frame("ingredients_Selected").Get<Rect>();
    _ingredientDescription = localized("Ingredients_Info_Text", _layers.SmallWords);
    _ingredientDetail = {Layer("Ingredients_Info"), *_ingredientDescription.Owner()};
    HideIngredient();

    CraftButton = Layer(_layers.Button);
    _slotButton = Layer("SlotButton");
    _slotButton->SetActive(false);
    _takeButton = Layer("TakeButton");
    CraftButtonFrame = Frame(_layers.ButtonFrame);
}

void CraftPage::RoutePointer() {
    // The craft button and the take button share one state, and the slot button leads to the same
    // state as the slots themselves.
    std::vector<UiRemakeNav> navs = {
        {_cellRects, Share(Entrance)},
        {SlotRects, Share(SlotsNav)},
        {{_slotButton->Get<Rect>()}, Share(SlotsNav)},
        {LabelNavi.Rects, Share(LabelNavi)},
        {{_ingredientRects.begin(), _ingredientRects.end()}, Share(IngredienNav)},
        {{CraftButton->Get<Rect>(), _takeButton->Get<Rect>()}, Share(CraftNav)},
    };
    Object& close = Layer("Exit");
    CloseFrame = Frame("Exit_Select");
    const bool canClose = HasCloseButton && !Porting::IsConsole;
    close.SetActive(canClose);
    if (canClose) {
        navs.push_back({{close.Get<Rect>()}, Share(CloseNav)});
    }
    AddNavs(navs);
    // `AddNavs` has to add its areas before this call. The result makes `IsReady` true, and
    // `Destroy` uses it to unregister the same areas.
    _routed = RegisterNavs(navs);
}

// --- A frame ---

void CraftPage::Update(MainEngine& engine) {
    engine.Input->Destroy();  // removes the controls on the touch screen, because they would cover the page
    // `_cellRects` is filled only by `Open`. A null `Root` with cells therefore means that the
    // scene was there and is gone, while a null `Root` without cells means that it is still
    // loading.
    if (!Root && !_cellRects.empty()) {
        Close(engine, nullptr);  // the page was unloaded together with its stage
        return;
    }
    if (!Root) {
        std::ranges::for_each(_sceneLoaders, &SceneLoader::Update);
        // Only the page's own scene is needed for opening; the icons are handled separately below.
        if (_sceneLoaders[0].IsLoaded()) {
            Open(engine);
        }
    }
    if (!IsReady()) {
        return;
    }
    // Runs once. `Refresh` redraws the cells but not the details, so the large icon has to be set
    // separately.
    if (!_hasIcons && _sceneLoaders[1].IsLoaded()) {
        _hasIcons = true;
        Refresh();
        _icon->Look = Selected().Icon;
    }
    if (_flyingItem->IsArrived()) {
        Finish();
        if (engine.CurrentState().get() == &SlotsNav) {
            // Shows the details of the framed slot again, because its content may have changed.
            SlotsNav.Enter(engine);
        }
    }
    // Runs in each frame once the page is ready, so changing `RootTarget` is enough to move the
    // page.
    GlideRoot(*Root, RootTarget);
}

// --- What is shown ---

void CraftPage::SwitchChapter(int index) {
    // Has to be set before `Count()` is asked, because the count is that of the open chapter. If
    // the cursor was on cell 5 and the new chapter has 4 entries, it goes back to cell 0. Before
    // the scene is loaded only the number is stored, and `Open` calls this method again.
    Chapter = index;
    if (Entrance.Index() >= Count()) {
        Entrance.StartAt(0);
    }
    if (Root) {
        Refresh();
    }
}

void CraftPage::SwitchToLabel(const Rect& label) {
    // Compares the objects that own the components, because one is an `Image` and the other a
    // `Rect`. The argument must belong to a tab: for another rect the search ends at 3, which is
    // no chapter.
    const auto isOn = [&label](const Ref<Image>& image) { return &image->Owner() == &label.Owner(); };
    SwitchChapter(static_cast<int>(std::ranges::find_if(_chapterLabels, isOn) - _chapterLabels.begin()));
}

void CraftPage::Refresh() {
    _currentExp->Words = ToStringCache(QSManager::Instance->UserData.Exp);
    for (int i = 0; i < CountOf(_chapterLabels); ++i) {
        Layer(_layers.Chapters[i].Title).SetActive(i == Chapter && HasHeading());
        _chapterLabels[i]->Tint = i == Chapter ? kWhite : kUnchosenTint;
    }
    // Goes through the whole grid, so `RefreshCell` also receives indices of `Count()` and above
    // and has to handle cells without content.
    for (int i = 0; i < CountOf(_cells); ++i) {
        RefreshCell(i, _cells[i]);
    }
}

void CraftPage::ShowThing(const CraftThing& thing, int place) {
    // A place of -1, or one past the grid, hides the frame, and `_cellRects` isn't read.
    _chosenFrame->Owner().SetActive(place >= 0 && place < CountOf(_cellRects));
    if (_chosenFrame->Owner().ActiveSelf()) {
        MoveOnto(*_chosenFrame, *_cellRects[place]);
    }
    SetSpriteAndEnable(*_icon, thing.Icon);
    _icon->Tint = thing.Tint;
    _name.SetOriginText(thing.Name);
    _name.SetAutoSize(true);
    Describe(_description, thing.Source, thing.Description);
    _nothingThere->SetActive(thing.Source.empty());

    const bool canPay = QSManager::Instance->UserData.Exp >= thing.ExpRequired;
    ShowNumber(*_expRequired, ToStringCache(thing.ExpRequired), canPay, kWhite);
    _expMark->Show(canPay ? "ui/enough" : "ui/short");
    // The price disappears after the first making, and also when neither experience nor
    // ingredients are needed.
    Toggle(_priceGroup, thing.IsNew && (thing.ExpRequired > 0 || thing.Kinds() > 0));

    Toggle(_recipeGroup, thing.MissingRecipe != nullptr);
    if (thing.MissingRecipe) {
        SetSpriteAndEnable(*_recipeIcon, thing.MissingRecipe->IconSprite());
        _recipeName.SetOriginText(thing.MissingRecipe->Name);
        _recipeName.SetAutoSize(true);
    }

    const int rows = thing.IsNew ? thing.Kinds() : 0;
    _drops.SetShowing(false);
    if (thing.Ingredients) {
        _shownIngredients = FittingIngredients(*thing.Ingredients);
    }
    // Shows the monster for the first ingredient until another one is looked at. A positive `rows`
    // means that `Ingredients` isn't null, so `_shownIngredients` was filled just above.
    if (rows > 0) {
        RefreshMonsterInfo(_drops, *_shownIngredients[0].Ingredient);
    }
    RefreshIngredientsCells(_ingredients, thing.IsNew, thing.Ingredients ? &_shownIngredients : nullptr);
    // A missing recipe reserves all three rows and the preview of the next level two. Otherwise
    // each ingredient takes one, and nothing is reserved for a thing that was already made.
    ShareRoom(thing.MissingRecipe ? 3 : thing.CanImprove ? 2 : rows);
    Toggle(CraftButtonFrame.Get(), false);
    _slotButton->SetActive(false);
    // The craft button takes precedence, so its visibility has to be set before `ShowThing` is
    // called.
    _takeButton->SetActive(thing.CanTake && !CraftButton->ActiveSelf());
}

// Returns the ingredients that fit into the rows. If there are too many, first leaves out those that the
// player has enough of.
IngredientPairs3 CraftPage::FittingIngredients(const IngredientPairs3& ingredients) const {
    std::vector<IngredientPair3> pairs(ingredients.begin(), ingredients.end());
    while (pairs.size() > _ingredients.size()) {
        // Searches from the back, so the later ingredients go first and the rest keep their order.
        // With A, B, C, D and enough of B and C, only C is removed. If the player lacks all of
        // them, the last one goes.
        const auto enough = std::find_if(pairs.rbegin(), pairs.rend(), HasEnoughOf);
        // `base()` points one past the element that the reverse iterator means, hence the `- 1`.
        pairs.erase(enough == pairs.rend() ? pairs.end() - 1 : enough.base() - 1);
    }
    return IngredientPairs3(std::move(pairs));
}

// Moves the ingredients to the lowest rows, and gives the free space above them to the description. `rows` is
// the number of rows that are needed.
void CraftPage::ShareRoom(int rows) {
    // With one needed row, `free` is 2: the first rect moves to `_rows[2]`, the other two stay
    // where they are, and the description grows by two row distances. A recipe with four kinds
    // would give -1, which `max` turns into 0.
    const int free = std::max(0, CountOf(_rows) - rows);
    for (int i = 0; i + free < CountOf(_rows); ++i) {
        _ingredientRects[i]->SetAnchoredPosition(_rows[i + free]);
    }
    _words->Style.Size = std::min(_words->Style.Size, kMaxFontSize);
    SetHeight(*_words->Owner().Get<Rect>(),
              _wordsHeight + static_cast<float>(free) * (_rows[0].y - _rows[1].y));
}

std::span<const Ref<Rect>> CraftPage::IngredientRects() const {
    // A recipe may have more kinds than there are rows; four kinds still give three rects.
    const int count = std::min(Selected().Kinds(), CountOf(_ingredientRects));
    return std::span(_ingredientRects).first(static_cast<size_t>(count));
}

void CraftPage::LookAtFirstMissing() {
    // Searches the shortened list and not the recipe, so the position found is also the row's
    // index. If nothing is missing, the cursor starts at the first row.
    const auto missing = std::ranges::find_if_not(_shownIngredients, HasEnoughOf);
    IngredienNav.StartAt(
        missing == _shownIngredients.end() ? 0 : static_cast<int>(missing - _shownIngredients.begin()));
    MainEngine::Instance()->SetNextInputState(Share(IngredienNav));
}

void CraftPage::ShowIngredient(int index) {
    // An index without a visible row changes nothing, so the ingredient shown before stays.
    if (index < 0 || index >= CountOf(IngredientRects())) {
        return;
    }
    _ingredientFrame->Owner().SetActive(true);
    MoveOnto(*_ingredientFrame, *_ingredientRects[index]);
    const Ingredient3& ingredient = *_shownIngredients[index].Ingredient;
    _ingredientDescription.SetOriginText(ingredient.Description);
    _ingredientDescription.SetAutoSize(true);
    RefreshMonsterInfo(_drops, ingredient);
    Toggle(_ingredientDetail, true);
}

// Leaves the drop box alone: it keeps showing the monster for the last ingredient until
// `ShowThing` resets it.
void CraftPage::HideIngredient() const {
    Toggle(_ingredientFrame.Get(), false);
    Toggle(_ingredientDetail, false);
}

void CraftPage::ShowSlotButton() const {
    _slotButton->SetActive(Selected().IsUsed);
    // Has to come before the next line, because it also removes the icon from the slot button.
    HideKey();
    Toggle(_slotButton->Find("KeyCap"), true);
}

void CraftPage::PlaceKey() const {
    if (_slotButton) {  // null if the page was unloaded together with its stage
        Toggle(_slotButton->Find("KeyCap"), false);
        // Both buttons get the icon, because `ShowThing` shows the take button only while the
        // craft button is hidden.
        Toggle(CraftButton->Find("KeyCap"), true);
        Toggle(_takeButton->Find("KeyCap"), true);
    }
}

void CraftPage::HideKey() const {
    for (const Ref<Object>& button : {_slotButton, CraftButton, _takeButton}) {
        Toggle(button->Find("KeyCap"), false);
    }
}

// Lets an icon fly from its cell to `target`. If the cell isn't there, because another chapter is open, the
// icon starts at the detail panel.
void CraftPage::Fly(int from, Rect& target, const Picture* icon) {
    // An index outside the grid, such as -1, gives a null `Ref`, which selects the icon in the
    // detail panel.
    const Ref<Rect> cell = GetOrDefault(CellRects(), from);
    const Object& start = cell ? cell->Owner() : _icon->Owner();
    _flyingItem->Fly(start.Position().XY(), target, icon);
}

}  // namespace pellorin
