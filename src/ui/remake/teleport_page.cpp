/*
 * Shows the teleport stops as a row of lamps, lets keys or the pointer choose one, and sends the
 * hero there. Open builds the page and hands it to an input state, which owns it and drives its
 * Update. The page first waits for its scene, then binds the layers and fills them. From then on
 * IndexSelection is the shared state: the input state changes it and has to call Refresh
 * afterwards, which redraws the details and sets the target that the selector glides to. When the
 * input state exits, it destroys the page.
 */
#include "ui/remake/teleport_page.h"

#include <algorithm>
#include <cmath>

#include "components/game/fx_pool.h"
#include "engine/hero_control_state.h"
#include "engine/main_engine.h"
#include "engine/ui.h"
#include "engine/user_input.h"
#include "host/base/smooth.h"
#include "host/drawing/sprite.h"
#include "host/input/input.h"
#include "host/scene/world.h"
#include "host/sound/sound.h"
#include "progress/title/title_menu.h"
#include "scene/menu_openers.h"
#include "ui/chapter/battle_overlay.h"
#include "ui/chapter/teleport_list.h"
#include "ui/framework/grid_navigate.h"
#include "ui/framework/layer_labels.h"
#include "ui/remake/page_frame.h"
#include "ui/status_book/older/stop_list.h"

namespace pellorin {
namespace {

constexpr std::string_view kScene = "teleportingUiRemake";
constexpr float kGlideSeconds = 0.1f;
// The range of pointer x. SelectAt divides by it to turn a pointer place into a share of the
// page's width.
constexpr float kScreenWidth = 1280;

// Layers that are only templates, or that are never visible.
constexpr std::string_view kOriginals[] = {"08_TeleportStopSpot_On",
                                           "10_TeleportStopSpot",
                                           "09_TeleportStopSpot_Off",
                                           "02_TeleportCollectPercentText",
                                           "04_TeleportStopNameText",
                                           "03_TeleportStopTextStory",
                                           "01_TeleportCollectPercentTextNumber",
                                           "05_CollectPercent100",
                                           "06_CollectPercentBar",
                                           "11_TeleportMonsterInfoText"};

// Two opposite corners are enough, because corner 0 is the lower left and corner 2 the upper
// right. This holds only for a rect that isn't rotated.
Area AreaOf(const Rect& rect) {
    Vec3 corners[4];  // clockwise from the lower left corner
    rect.WorldCorners(corners);
    return {corners[0].XY(), corners[2].XY()};
}

// Closes the page without knowing it: the change of input state makes TeleportingNavi exit, and
// its Exit destroys the page.
class CloseOnClick : public Component, public PointerClickListener, public PointerHoverListener {
public:
    Ref<Object> Hover;

    void OnPointerEnter(const PointerEvent&) override { Hover->SetActive(true); }
    void OnPointerExit(const PointerEvent&) override { Hover->SetActive(false); }
    void OnPointerClick(const PointerEvent&) override {
        MainEngine& engine = *MainEngine::Instance();
        engine.SetNextInputState(engine.HeroControlState);
    }
};

}  // namespace

// --- The page ---

TeleportingUiRemake::TeleportingUiRemake()
    : _sceneLoaders{SceneLoader(kScene), SceneLoader("TeleportinSnaps"), SceneLoader("MonsterIcons")} {
    _sceneLoaders[0].Unload();  // the last page has changed this scene, so Update must load it again
}

void TeleportingUiRemake::Open(MainEngine& engine, const TelportingStopData* stop) {
    if (engine.StatusUi) {
        return;
    }
    auto page = std::make_unique<TeleportingUiRemake>();
    const auto stops = TelportingStopData::Datas();
    const auto here = stop ? std::ranges::find(stops, stop)
                           : std::ranges::find(stops, ActiveScene().Name(), &TelportingStopData::SceneName);
    page->Here = here != stops.end() ? *here : nullptr;
    // If no stop was found, this is the number of stops, which is one past the last index. Refresh
    // turns it into 0 before it is used.
    page->IndexSelection = static_cast<int>(here - stops.begin());
    engine.SetNextInputState(std::make_shared<TeleportingNavi>(std::move(page)));
    PlayOnce(UiOpener::CookBookOpenSfx);
}

void TeleportingUiRemake::Travel(TelportingStopData& stop) {
    if (!stop.IsLocked()) {
        quastel::TelportingUIOPener::Instance->TelportingUIListNavigator->Use(stop);
        BattleManager2Ui::Instance().HideAll();
    }
}

// Runs in two stages. Until Root is set, it only waits for the first scene, and the frame that
// binds the page ends early. Later frames move the selector.
void TeleportingUiRemake::Update() {
    std::ranges::for_each(_sceneLoaders, &SceneLoader::Update);
    if (!Root) {
        if (_sceneLoaders[0].IsLoaded()) {
            Initialize();
            Refresh();
        }
        return;
    }
    // The first Refresh may have run before the screenshots were loaded. One more Refresh, as soon
    // as they are there, fills in the picture of the chosen stop.
    if (!_fistRefresh && _sceneLoaders[1].IsLoaded()) {
        _fistRefresh = true;
        Refresh();
    }
    // Refresh only sets the target; the movement happens here, a bit in each frame. Unscaled time
    // lets the selector glide even while the game time is slowed or stopped.
    Object& selector = Selector->Owner();
    selector.SetPosition(
        Smooth(selector.Position(), _indexTargetPosition, _vel, kGlideSeconds, Time().UnscaledDelta));
}

void TeleportingUiRemake::Destroy() {
    _sceneLoaders[0].Unload();
    // Update and the input state treat a null Root as a page that isn't ready, so it must not
    // outlive the scene.
    Root = nullptr;
}

void TeleportingUiRemake::Initialize() {
    Object& canvas = CanvasOf(_sceneLoaders[0]);
    Root = canvas;
    const ColorMap colors = GetColorMap(_sceneLoaders[0]);
    auto layer = [this](std::string_view name) -> Object& { return IgnoingNumberFind(Root.Get(), name); };
    auto label = [&](std::string_view name, std::string_view original) {
        return TextLocalizer(TextLabelSnap(colors, *Root, name, original));
    };

    Object& exit = layer("01_Exit");
    Object& hover = layer("02_ExitSelect");
    FxExtenstion::IgnoreMouse(hover);
    hover.SetActive(false);
    exit.Add<CloseOnClick>().Hover = hover;
    exit.SetActive(!Porting::IsConsole);

    _title = label("04_TeleportStopNameText", "CanvasPrefab/TextSans_16");
    _story = label("03_TeleportStopTextStory", "CanvasPrefab/TextSans_12");
    _monsterInfoCaption = label("11_TeleportMonsterInfoText", "CanvasPrefab/TextSans_16");
    _snap = layer("19_TeleportStopImage").Get<Image>();
    Go = layer("25_Go").Get<Rect>();
    Go->Owner().Add<MouseInput>();
    for (int i = 0; i < 6; ++i) {
        // The layer number and the icon number run in parallel: i = 0 gives
        // "12_TeleportMonsterInfoIcon01" and i = 5 gives "17_TeleportMonsterInfoIcon06".
        const std::string name = std::to_string(12 + i) + "_TeleportMonsterInfoIcon0" + std::to_string(i + 1);
        _monsterIcons.emplace_back(layer(name).Get<Image>());
    }
    // Sorts from top to bottom, then from left to right; y is negated because it grows upwards.
    // Centres (5, 20), (40, 50) and (10, 50) have the keys (-20, 5), (-50, 40) and (-50, 10), so
    // the order becomes (10, 50), (40, 50), (5, 20). Refresh fills the icons in this order.
    std::ranges::sort(_monsterIcons, {}, [](const Ref<Image>& icon) {
        const Vec2 center = GetCenter(*icon->Owner().Get<Rect>());
        return std::pair(-center.y, center.x);
    });
    // Must come before Hide, because it measures and copies templates that are hidden there.
    BindSpots();
    Hide(*Root, kOriginals);
    _sceneLoaders[0].HidePrefabs();
}

// Builds a dark and a lit lamp for each stop. Spots and _lit get one entry per stop in the order
// of Datas, so one index serves all three and IndexSelection too.
void TeleportingUiRemake::BindSpots() {
    auto rect = [this](std::string_view name) -> Rect& {
        return *IgnoingNumberFind(Root.Get(), name).Get<Rect>();
    };
    Selector = rect("08_TeleportStopSelect");
    Selector->Owner().GetOrAdd<MouseInput>();
    // The template scene shows how the selector sits on a spot. With the selector's centre at
    // (102, 50) and the spot's at (100, 48), the offset is (2, 2), and a spot at x = 300 later
    // draws the selector to x = 302.
    _selectorOffset = GetCenter(*Selector) - GetCenter(rect("08_TeleportStopSpot_On"));
    Selector->SetPivot({0.5f, 0.5f});
    Object& head = rect("23_TeleportStopHere").Owner();
    const Vec3 headOffset = head.Position() - Vec3(GetCenter(rect("08_TeleportStopSpot_On")));
    // Without a present stop the mark stays hidden, and the loop below never places it.
    head.SetActive(Here);
    FxExtenstion::IgnoreMouse(head);

    const Area row = AreaOf(rect("10_TeleportStopSpot"));
    const int count = CountOf(TelportingStopData::Datas());
    for (int i = 0; i < count; ++i) {
        // Divides by the count and not by count - 1, so the right end of the row stays free. Four
        // stops in a row from 0 to 400 stand at 0, 100, 200 and 300.
        const float part = static_cast<float>(i) / static_cast<float>(count);
        const Vec2 place{row.min.x + (row.max.x - row.min.x) * part, row.max.y};
        // The spots are in front of the selector. Otherwise the selector would receive the player's taps on
        // the chosen spot.
        auto copy = [&](std::string_view original) -> Object& {
            Object& spot = Copy(rect(original).Owner(), Root.Get());
            // With the pivot in the middle, the position set next is the centre of the lamp,
            // whatever pivot the template had.
            spot.Get<Rect>()->SetPivot({0.5f, 0.5f});
            spot.SetPosition(place);
            return spot;
        };
        Object& off = copy("09_TeleportStopSpot_Off");
        off.GetOrAdd<MouseInput>();
        Spots.emplace_back(off.Get<Rect>());
        Object& on = copy("08_TeleportStopSpot_On");
        // The lit lamp lies over the dark one. It lets the pointer through, so that the dark lamp,
        // which is the one listed in Spots, receives it.
        FxExtenstion::IgnoreMouse(on);
        _lit.emplace_back(on.Get<Image>());
        if (TelportingStopData::Datas()[i] == Here) {
            head.SetPosition(off.Position() + headOffset);
        }
    }
    RefreshLegend();
}

// Updates the legend. It explains a colour when the player has lit a lamp with this colour, and dark lamps
// while there are any.
void TeleportingUiRemake::RefreshLegend() const {
    const auto stops = TelportingStopData::Datas();
    for (Object* entry : IgnoingNumberFind(Root.Get(), "24_Legend").Children()) {
        const Image& lamp = *entry->Find("Lamp")->Get<Image>();
        entry->SetActive(std::ranges::any_of(stops, [&lamp](TelportingStopData* stop) {
            // A locked stop counts as the default Color(), so the entry for dark lamps is the one
            // whose Tint equals it. The colours are compared exactly; a legend lamp with a
            // slightly different tint would stay hidden.
            return lamp.Tint == (stop->IsLocked() ? Color() : stop->Color());
        }));
    }
}

const Picture* TeleportingUiRemake::SignOf(const Color& lamp) const {
    for (const Object* entry : IgnoingNumberFind(Root.Get(), "24_Legend").Children()) {
        const Object& shown = *entry->Find("Lamp");
        const Object* sign = shown.Find("Sign");
        // Entries without a sign are passed over, so a colour that has only such entries gives
        // null.
        if (sign && shown.Get<Image>()->Tint == lamp) {
            return sign->Get<Image>()->Look;
        }
    }
    return nullptr;
}

std::string TeleportingUiRemake::AreaWords(const TelportingStopData& stop) const {
    std::string area =
        stop.Story.empty() ? SceneNameMapping::GetNameForHuman(stop.SceneName()) : Translate(stop.Story);
    if (area == Translate(stop.Name) || area == Translate("？？？")) {
        area.clear();  // the heading of the page already shows this name, or the stage hides its name
    }
    if (&stop == Here) {
        // The separator is added only after an area name; if the name was cleared above, the words
        // stand alone.
        area += (area.empty() ? "" : " · ") + Translate("你在這裡");
    }
    return area;
}

void TeleportingUiRemake::Refresh() {
    const auto stops = TelportingStopData::Datas();
    // Catches the index that Open leaves when the present stage has no stop.
    if (IndexSelection < 0 || IndexSelection >= CountOf(stops)) {
        IndexSelection = 0;
    }
    TelportingStopData& stop = *stops[IndexSelection];
    const bool locked = stop.IsLocked();
    _title.SetOriginText(locked ? "--" : std::string_view(stop.Name));
    if (locked) {
        _story.SetOriginText("到那裡點過香，就能旅行過去。");
    } else {
        _story.SetText(AreaWords(stop));
    }
    _story.SetAutoSize(true);
    Go->Owner().SetActive(!locked);
    Rename(Go->Owner(),
           // For the present stop the button says "leave and come back", because this reloads the stage.
           &stop == Here ? "出去再回來" : "旅行");
    SetSpriteAndEnable(*_snap, TeleportingUi3::GetSnap(_sceneLoaders[1], locked ? "" : stop.GetSpriteKey()));
    // Redraws all lamps, not only the chosen one. The sign comes from the legend, so a lamp and
    // its explanation can't differ.
    for (int i = 0; i < CountOf(_lit); ++i) {
        _lit[i]->Owner().SetActive(!stops[i]->IsLocked());
        _lit[i]->Tint = stops[i]->Color();
        SetSpriteAndEnable(*_lit[i]->Owner().Find("Sign")->Get<Image>(), SignOf(stops[i]->Color()));
    }
    bool isInhabited = false;
    for (int i = 0; i < CountOf(_monsterIcons); ++i) {
        // With two monsters, icons 0 and 1 are filled and the others cleared. Monsters beyond the
        // last icon aren't shown, and a locked stop shows none.
        const bool shown = !locked && i < CountOf(stop.MonsterIcons);
        const Picture* icon = shown ? GetSprite(stop.MonsterIcons[i]) : nullptr;
        SetSpriteAndEnable(*_monsterIcons[i], icon);
        // Counts pictures that were found, not names in the list, so the caption never stands
        // above an empty area.
        isInhabited = isInhabited || icon;
    }
    _monsterInfoCaption.SetOriginText(isInhabited ? "出沒魔物" : "");
    SetZombieIndexPosition(*Spots[IndexSelection]);
}

void TeleportingUiRemake::SetZombieIndexPosition(const Rect& spot) {
    _indexTargetPosition = spot.Owner().Position() + Vec3(_selectorOffset);
}

// --- Its state ---

TeleportingNavi::TeleportingNavi(std::unique_ptr<TeleportingUiRemake> ui) : _ui(std::move(ui)) {}
// Defined here, where TeleportingUiRemake is complete, because the unique_ptr has to delete it.
TeleportingNavi::~TeleportingNavi() = default;

void TeleportingNavi::Update(float, pellorin::MainEngine& engine) {
    if (!_stage || engine.IsClosingKeyDown()) {  // another stage was loaded, or the player leaves
        engine.SetNextInputState(engine.HeroControlState);
        return;
    }
    if (_dragging && _ui->Root) {
        FollowPointer();
    }
    _ui->Update();
    // Before the scene is loaded there are no spots to navigate, so until then only the check for
    // leaving above takes effect.
    if (!_ui->Root) {
        return;
    }
    if (engine.Input->Confirm.IsDown()) {
        Confirm(engine);
        return;
    }
    // The number of spots is given as the width of the grid, which makes it a single row.
    if (GridNavigateWithOutHover(CountOf(_ui->Spots), _ui->Spots, _ui->IndexSelection, engine)) {
        _ui->Refresh();
    }
}

// Lets the pointer choose a stop, but only while the pointer moves. Otherwise a resting pointer would undo
// each choice that is made with keys.
void TeleportingNavi::FollowPointer() {
    const Vec2 pointer = host::Pointers().front().Place;
    // The exchange stores the new x even when nothing is chosen. Only sideways movement counts,
    // and the area of Go is left out, so that moving across the button keeps the choice.
    if (std::exchange(_pointerX, pointer.x) != pointer.x && !_ui->Go->Contains(pointer)) {
        SelectAt(pointer.x);
    }
}

// Chooses the stop whose lamp is nearest. On a phone, a lit lamp is preferred to a dark one beside it,
// because a thumb covers both.
void TeleportingNavi::SelectAt(float pointer) {
    constexpr float kLockedPenalty = 40;  // a dark lamp counts as this many points farther away than it is
    const Area page = AreaOf(*_ui->Root->Get<Rect>());
    // Maps the pointer from screen to page: on a page from -8 to 8, pointer 640 of 1280 gives x =
    // 0.
    const float x = page.min.x + pointer / kScreenWidth * (page.max.x - page.min.x);
    const auto stops = TelportingStopData::Datas();
    const auto distance = [&](int index) {
        const bool yields = Porting::IsMobile && stops[index]->IsLocked();
        // On a phone with x = 100, a dark lamp at 110 counts 10 + 40 = 50 and a lit one at 130
        // counts 30, so the lit one wins. A dark lamp at 100 (40) still beats a lit one at 150
        // (50). On a tie the lamp farther left wins.
        return std::abs(_ui->Spots[index]->Owner().Position().x - x) + (yields ? kLockedPenalty : 0);
    };
    const int nearest = *std::ranges::min_element(std::views::iota(0, CountOf(_ui->Spots)), {}, distance);
    if (std::exchange(_ui->IndexSelection, nearest) != nearest) {
        _ui->Refresh();
    }
}

void TeleportingNavi::Hover(Rect& rect, pellorin::MainEngine&) {
    // Once the pointer has been over something other than Go, it is followed until this state
    // ends; nothing here sets the flag back.
    _dragging = _dragging || &rect != _ui->Go.Get();
    if (IndexOf(_ui->Spots, rect) >= 0) {
        // Uses the place of the pointer instead of the lamp that was hit, so that the preference
        // for lit lamps applies here as well.
        SelectAt(host::Pointers().front().Place.x);
    }
}

// Ignores which rect was hit and acts on IndexSelection, so a click on Go and a click on a lamp do
// the same. Hover is what moves the choice to a lamp.
void TeleportingNavi::Click(Rect&, pellorin::MainEngine& engine) {
    Confirm(engine);
}

void TeleportingNavi::Confirm(pellorin::MainEngine& engine) {
    TelportingStopData& stop = *TelportingStopData::Datas()[_ui->IndexSelection];
    // Travel would also refuse a locked stop, but silently. Checking here tells the player why and
    // keeps the page open.
    if (stop.IsLocked()) {
        BattleManager2Ui::ShowDenyMsg("尚未點香");
        return;
    }
    TeleportingUiRemake::Travel(stop);
    engine.SetNextInputState(engine.HeroControlState);
}

void TeleportingNavi::Exit() {
    Engine->Ui->HideMessage();
    _ui->Destroy();
}

}  // namespace pellorin
