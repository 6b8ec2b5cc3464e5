/*
 * Runs the tabbed status page from loading to closing. `Update` waits until the first scene is
 * loaded, then `Initialize` builds the tabs and `Entrance` receives the input. `StatusEntrance`
 * turns keys and clicks into calls of `Refresh`, which swaps the visible page, and of `Confirm`,
 * which enters that page or, on the last tab, closes the menu. An index counts the visible buttons
 * in `_navigationButtons`, not the entries of `_tabs`; `SubPageOf` translates it.
 */
#include "ui/remake/status_hub.h"

#include <algorithm>

#include "components/game/fx_pool.h"
#include "engine/dialogue_boxes.h"
#include "engine/extension.h"
#include "engine/hero_control_state.h"
#include "engine/ui.h"
#include "engine/user_input.h"
#include "host/sound/sound.h"
#include "scene/menu_openers.h"
#include "tables/cuisine_items/key_item_catalogues.h"
#include "ui/chapter/battle_ui_manager.h"
#include "ui/framework/grid_navigate.h"
#include "ui/remake/bag.h"
#include "ui/remake/cooking_page.h"
#include "ui/remake/player_statistics.h"
#include "ui/remake/stomach_builds.h"
#include "ui/remake/weapon_page.h"

namespace pellorin {
namespace {

// The layer of the button that leads back to the game, on the last tab.
constexpr std::string_view kBackToGame = "BackToGame";

// A tab with the dishes or weapons of the first chapter. The player can look at them, and eat or hold them.
template <class Page>
class CraftSubPage : public StatusUiSubPage {
public:
    explicit CraftSubPage(StatusUiRemake& ui) : _ui(ui) {}

    // The tabs for dishes and for weapons share `CraftUi`, so a page is created only while it is
    // null. `Refresh` therefore hides all other tabs before it calls this method. A repeated call,
    // as from `Confirm`, keeps the page.
    void Show() override {
        if (!_ui.CraftUi) {
            _ui.CraftUi = std::make_shared<Page>();
            _ui.CraftUi->CanCraft = false;
            _ui.CraftUi->HasCloseButton = false;
            _ui.CraftUi->Entrance.Back = _ui.Share(_ui.Entrance);
        }
    }
    void Hide() override {
        // The cast gives null if `CraftUi` holds the page of the other tab, so hiding this tab
        // doesn't destroy that page.
        if (std::dynamic_pointer_cast<Page>(_ui.CraftUi)) {
            _ui.CraftUi->Destroy();
            _ui.CraftUi = nullptr;
        }
    }
    void Confirm(MainEngine& engine) override {
        Show();
        engine.SetNextInputState(_ui.CraftUi->Share(_ui.CraftUi->Entrance));
    }

private:
    StatusUiRemake& _ui;
};

class CloseSubPage : public StatusUiSubPage {
public:
    explicit CloseSubPage(StatusUiRemake& ui) : _ui(ui), _words(IgnoingNumberFind(&ui.Root(), kBackToGame)) {
        Hide();
    }
    void Show() override { _words->SetActive(true); }
    void Hide() override { _words->SetActive(false); }
    void Confirm(MainEngine& engine) override { _ui.Close(engine); }

private:
    StatusUiRemake& _ui;
    Ref<Object> _words;  // a text that tells what the confirm key does on this tab
};

}  // namespace

StatusUiRemake::StatusUiRemake() {
    std::ranges::for_each(SceneLoaders, &SceneLoader::Update);
}
StatusUiRemake::~StatusUiRemake() = default;

void StatusUiRemake::Close(MainEngine& engine) {
    // The engine's pointer, cleared below, may be the last one that owns the page. This copy keeps
    // the members valid until the method ends, and callers return right after it.
    const std::shared_ptr<StatusUiRemake> staysUntilTheEnd = shared_from_this();
    engine.Ui->HideMessage();
    engine.SetNextInputState(engine.HeroControlState);
    ForgetNavs(_routed);
    if (CraftUi) {
        CraftUi->Destroy();
        CraftUi = nullptr;
    }
    Destroy();
    engine.StatusUi = nullptr;
}

void StatusUiRemake::Destroy() {
    std::ranges::for_each(SceneLoaders, &SceneLoader::Unload);
}

// --- A frame ---

void StatusUiRemake::Update(MainEngine& engine) {
    // `_root` is also null while the page waits for its scene. `_bag` tells the two cases apart,
    // because `Initialize` sets it and nothing clears it.
    if (!_root && _bag) {
        Close(engine);  // the page was unloaded together with its stage
        return;
    }
    if (!_root) {
        std::ranges::for_each(SceneLoaders, &SceneLoader::Update);
        // The first scene is enough to build the page. The icons of the other two may come later,
        // so the end of `Update` refreshes once more.
        if (SceneLoaders[0].IsLoaded()) {
            Initialize();
            Refresh(_index);
            engine.SetNextInputState(Share(Entrance));
            PlayOnce(UiOpener::CookBookOpenSfx);
        }
        return;
    }
    // The key that has opened the page also closes it at any time, except while the player is asked a
    // question.
    if (engine.Input->OpenStatusUi.IsDown() && !dynamic_cast<DiaBox*>(engine.CurrentState().get())) {
        Close(engine);
        return;
    }
    // The copy keeps this page alive until its `Update` returns, even if the call leads to
    // `Close`, which clears `CraftUi`.
    if (const std::shared_ptr<CraftPage> page = CraftUi) {
        page->RootTarget = RootLocalPosition;
        page->Update(engine);
    }
    if (!_firstRefreshed && AllReady(SceneLoaders)) {
        _firstRefreshed = true;
        _stomachBuilds->Refresh();
        Refresh(_index);
    }
}

// --- Binding ---

void StatusUiRemake::Initialize() {
    Object& canvas = CanvasOf(SceneLoaders[0]);
    _root = canvas;
    // The plain pointers stay valid after the `unique_ptr` moves into `_tabs`, because only the
    // ownership moves and not the object.
    auto bag = std::make_unique<Bag>(*_root, *this);
    _bag = bag.get();
    auto metas = std::make_unique<PlayerMetaPage>(*this, *_root);
    _metas = metas.get();
    auto builds = std::make_unique<StomachBuildPage>(*this, *_root);
    _stomachBuilds = builds.get();
    auto add = [this](std::string_view layer, std::unique_ptr<StatusUiSubPage> page, bool isOpen = true) {
        Rect& button = *IgnoingNumberFind(_root.Get(), layer).Get<Rect>();
        isOpen = isOpen && page;
        _tabs.push_back({button, std::move(page), isOpen});
    };
    add("006_PlayerStatusButton", std::move(metas));
    add("005_ItemButton", std::move(bag));
    add("004_CookBookButton", std::make_unique<CraftSubPage<CookingUiRemake>>(*this),
        ImportantItems::FirstCuisine().IsObtained());
    add("003_WeaponBookButton", std::make_unique<CraftSubPage<WeaponUIRemake>>(*this),
        ImportantItems::FirstCuisine().IsObtained());
    add("002_BuildManagerButton", std::move(builds), SpecialItems::CanSwitchBuildItem.IsObtained());
    add("001_Exit", std::make_unique<CloseSubPage>(*this), !Porting::IsConsole);
    _navSelction = IgnoingNumberFind(_root.Get(), "001_MenuButtonSelect").Get<Rect>();
    _navSelction->Owner().SetActive(false);
    SceneLoaders[0].HidePrefabs();
    // `LineUpTabs` fills the list of buttons that `InitMoseNav` registers, so it comes first.
    // `InitMoseNav` can't run in the constructor, because `Share` needs a `shared_ptr` that
    // already owns the page.
    LineUpTabs();
    InitMoseNav();
}

// Hides the tabs that aren't available yet, and moves the others together.
void StatusUiRemake::LineUpTabs() {
    std::vector<Vec3> places;
    for (const Tab& tab : _tabs) {
        // Stores the original place of each button, even of a hidden one, before it can move. If
        // tabs 2 and 3 are closed and tab 4 is open, two buttons are lined up when tab 4 comes, so
        // it moves to `places[2]`.
        places.push_back(tab.Button->Owner().Position());
        tab.Button->Owner().SetActive(tab.IsOpen);
        if (tab.IsOpen) {
            tab.Button->Owner().SetPosition(places[_navigationButtons.size()]);
            _navigationButtons.push_back(tab.Button);
        }
    }
}

void StatusUiRemake::InitMoseNav() {
    FxExtenstion::IgnoreMouse(_navSelction->Owner());
    std::vector<UiRemakeNav> navs = {
        {_navigationButtons, Share(Entrance)},
        {{IgnoingNumberFind(_root.Get(), kBackToGame).Get<Rect>()}, Share(Entrance)},
    };
    _bag->AddNavs(navs);
    _metas->AddNavs(navs);
    _stomachBuilds->AddNavs(navs);
    _routed = RegisterNavs(navs);
}

// --- Tabs ---

StatusUiSubPage* StatusUiRemake::SubPageOf(int index) const {
    // A negative index from `IndexOf` gives an empty reference, which matches no tab, so the
    // result is null. While tabs 2 and 3 are hidden, index 2 leads to `_tabs[4]`.
    const Ref<Rect> button = GetOrDefault(_navigationButtons, index);
    const auto found = std::ranges::find(_tabs, button, &Tab::Button);
    return found == _tabs.end() ? nullptr : found->Page.get();
}

void StatusUiRemake::Refresh(int index) {
    if (index != _index) {
        MainEngine::Instance()->Ui->HideMessage();  // the message would cover the tabs
    }
    if (StatusUiSubPage* current = SubPageOf(index)) {
        Hover(index);
        for (const Tab& tab : _tabs) {
            if (tab.Page && tab.Page.get() != current) {
                tab.Page->Hide();
            }
        }
        current->Show();
        // The tab that closes the menu is shown but not stored. If the player moves there from tab
        // 1, `_index` stays 1, and the next `StatusEntrance::Enter` opens tab 1 again.
        if (!dynamic_cast<CloseSubPage*>(current)) {
            _index = index;
        }
    }
    for (int i = 0; i < CountOf(_navigationButtons); ++i) {
        _navigationButtons[i]->Owner().Get<Image>()->Tint = i == index ? kWhite : kUnchosenTint;
    }
}

void StatusUiRemake::Hover(int index) {
    MoveOnto(*_navSelction, *_navigationButtons.at(index));
}

void StatusUiRemake::ShowSelection(bool on) const {
    Toggle(_navSelction.Get(), on);
}

// --- WaiAFrame ---

namespace {

void FadeBlackCover() {
    if (quastel::BattleUiManager* display = quastel::BattleUiManager::Instance()) {
        display->BlackCoverFade();
    }
}

}  // namespace

void WaiAFrame::Enter(pellorin::MainEngine& engine) {
    UserInputState::Enter(engine);
    FadeBlackCover();
}

void WaiAFrame::Update(float, pellorin::MainEngine& engine) {
    engine.SetNextInputState(engine.HeroControlState);
    FadeBlackCover();
}

// --- StatusEntrance ---

void StatusEntrance::Enter(pellorin::MainEngine& engine) {
    UserInputState::Enter(engine);
    _ui.ShowSelection(true);
    _index = _ui.CurrentTab();
    _ui.Refresh(_index);
}

void StatusEntrance::Exit() {
    _ui.ShowSelection(false);
}

void StatusEntrance::Update(float, pellorin::MainEngine& engine) {
    const UserInput& input = *engine.Input;
    if (input.Deny.IsDown()) {
        _ui.Close(engine);
        return;
    }
    if (input.Confirm.IsDown() || input.Down.IsDown()) {
        // `_index` comes from `CurrentTab`, from the navigation or from a click that has found a
        // page, so there is a page to enter. Down is free for this, because the tabs form one row.
        _ui.SubPageOf(_index)->Confirm(engine);
        return;
    }
    if (GridNavigateWithOutHover(CountOf(_ui.Tabs()), _ui.Tabs(), _index, engine)) {
        _ui.Refresh(_index);
    }
}

void StatusEntrance::Hover(Rect& rect, pellorin::MainEngine& engine) {
    const int index = IndexOf(_ui.Tabs(), rect);
    // The text on the last tab is routed here too, but it isn't a tab, so its index is negative
    // and the frame stays.
    if (!engine.IsOtherState(rect, *this) && index >= 0) {
        _ui.Hover(index);
    }
}

// When the pointer leaves a tab, the frame returns to the open tab, because Confirm enters the open tab.
void StatusEntrance::HoverExit(Rect&, pellorin::MainEngine&) {
    _ui.Hover(_index);
}

void StatusEntrance::Click(Rect& rect, pellorin::MainEngine& engine) {
    const int index = IndexOf(_ui.Tabs(), rect);
    if (StatusUiSubPage* page = _ui.SubPageOf(index)) {
        // The page must be shown before `Click`, which by default calls `Confirm`. One click thus
        // opens a tab and enters it, or closes the menu on the last tab.
        _index = index;
        _ui.Refresh(index);
        page->Click(engine);
    } else {
        _ui.SubPageOf(_index)->Confirm(engine);  // the player has clicked on a button of this tab
    }
}

void StatusEntrance::DoubleClick(Rect& rect, pellorin::MainEngine& engine) {
    Click(rect, engine);
}

}  // namespace pellorin
