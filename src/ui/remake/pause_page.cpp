#include "ui/remake/pause_page.h"

#include <algorithm>
#include <utility>

#include "components/game/fx_pool.h"
#include "engine/asset_manager.h"
#include "engine/extension.h"
#include "engine/hero_control_state.h"
#include "engine/joystick.h"
#include "engine/main_engine.h"
#include "engine/ui.h"
#include "engine/user_input.h"
#include "framework/utility.h"
#include "hero/keys.h"
#include "host/app.h"
#include "host/drawing/still_world.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"
#include "host/sound/sound.h"
#include "progress/game_manager.h"
#include "ui/chapter/battle_ui_manager.h"
#include "ui/framework/grid_navigate.h"
#include "ui/remake/page_frame.h"
#include "ui/remake/settings_page.h"

namespace pellorin {
namespace {

constexpr std::string_view kTimeWriter = "the pause page";

struct Choice {
    std::string_view Layer, Button, Words;
};
constexpr std::array<Choice, 4> kChoices = {{
    {"80_Resume", "76_ExitMenuButton01", "繼續"},
    {"79_Setting", "77_ExitMenuButton02", "設定"},
    {"78_ExitToMenu", "78_ExitMenuButton03", "離開至主選單"},
    {"77_ExitToDeskop", "79_ExitMenuButton04", "離開至桌面"},
}};
enum { kResume, kSettings, kTitle, kDesktop };

}  // namespace

void PauseUi::Enter(pellorin::MainEngine& engine) {
    UserInputState::Enter(engine);
    _stage = ActiveScene();
    SetTimeScale(0, kTimeWriter);
    FreezeWorldImage(true);
    if (!_root) {  // null when the page opens; set when the player returns from the settings
        _wasPaused = QSManager::Instance->Pause();
    }
    // The time already stands still. This tells other code about the pause: for example, sounds under water
    // aren't muffled then.
    QSManager::Instance->SetPause(true);
    if (_root) {
        ShowChoices();
    }
}

void PauseUi::Bind() {
    const auto roots = _sceneLoader.GetRoots();
    _root = *std::ranges::find(roots, "CanvasMain", &Object::Name);
    const ColorMap colors = GetColorMap(_sceneLoader);
    for (size_t i = 0; i < kChoices.size(); ++i) {
        Text& label = CreateTextLabel(colors, *_root, kChoices[i].Layer, "CanvasPrefab/TextSans_14");
        label.Style.Align = TextAlign::Center;
        _mainTexts[i] = TextLocalizer(label);
        _mainRects.emplace_back(label.Owner().Get<Rect>());
    }
    if (Porting::IsConsole || Porting::IsMobile) {  // no choice "to the desktop": these devices have none
        _mainRects.pop_back();
        Toggle(_mainTexts[kDesktop].Owner(), false);
        const auto placeOf = [this](int choice) { return _mainTexts[choice].Owner()->Position(); };
        const Vec3 halfStep = (placeOf(kDesktop) - placeOf(kTitle)) / 2;
        for (size_t i = 0; i < _mainRects.size(); ++i) {  // moves the remaining choices to the middle
            for (Object* part :
                 {_mainTexts[i].Owner(), &IgnoingNumberFind(_root.Get(), kChoices[i].Button)}) {
                part->SetPosition(part->Position() + halfStep);
            }
        }
    }
    _mainSelection = IgnoingNumberFind(_root.Get(), "76_ExitMenuButtonSelect").Get<Rect>();
    FxExtenstion::IgnoreMouse(_mainSelection->Owner());
    const UiRemakeNav navs[] = {{_mainRects, shared_from_this()}};
    RegisterNavs(navs);
    _sceneLoader.HidePrefabs();
    ShowChoices();
}

void PauseUi::ShowChoices() {
    for (size_t i = 0; i < kChoices.size(); ++i) {
        _mainTexts[i].SetOriginText(kChoices[i].Words);
        _mainTexts[i].SetAutoSize(true);
        IgnoingNumberFind(_root.Get(), kChoices[i].Button).SetActive(i < _mainRects.size());
    }
    _mainSelection->Owner().SetActive(true);
}

void PauseUi::MoveFrame() {
    MoveOnto(*_mainSelection, *_mainRects[_index]);
    PlayOnce(HoverSfx);
}

void PauseUi::Update(float, pellorin::MainEngine& engine) {
    if (_closed) {
        return;  // the pointer has closed the page in this frame, so its scene mustn't be loaded again
    }
    if (!_stage) {
        return Close(engine);  // another stage was loaded, and its hero needs the input
    }
    engine.UnloadStatusUi();
    BattleUiRemake::Loader.Unload();
    _sceneLoader.Update();
    if (!_root) {
        if (_sceneLoader.IsLoaded()) {
            Bind();
            MoveFrame();
        }
        return;
    }
    if (engine.SystemSettingUi) {
        return;  // the settings are about to receive the input
    }
    ReportController(*engine.Ui);
    if (engine.Input->Deny.IsDown() || engine.Input->Quit.IsDown()) {
        Close(engine);
        PlayOnce(AssetManager::Instance->UINavigatingCancel);
    } else if (engine.Input->Confirm.IsDown()) {
        Confirm(engine);
    } else if (GridNavigateWithOutHover(1, _mainRects, _index, engine)) {
        MoveFrame();
    }
}

// Tells the player that the controller is disconnected, until it is connected again.
void PauseUi::ReportController(Ui& ui) {
    const bool misses = keys::IsUsingJoystick() && !Joystick::IsConnected();
    if (misses) {
        ui.PopMessage("手把斷線了");
    } else if (std::exchange(_isPadMissing, false)) {
        ui.HideMessage();
    }
    _isPadMissing = misses;
}

void PauseUi::Hover(Rect& rect, pellorin::MainEngine& engine) {
    const int index = IndexOf(_mainRects, rect);
    if (!engine.IsOtherState(rect, *this) && index >= 0) {
        _index = index;
        MoveFrame();
    }
}

void PauseUi::Click(Rect&, pellorin::MainEngine& engine) {
    Confirm(engine);
}

void PauseUi::Confirm(pellorin::MainEngine& engine) {
    PlayOnce(ConfirmSfx);
    switch (_index) {
        case kSettings:
            engine.SystemSettingUi = std::make_shared<SystemUi>(shared_from_this());
            return;
        case kTitle:
            quastel::BattleUiManager::Instance()->GotoMainTitle();
            _wasPaused = false;
            [[fallthrough]];
        case kResume:
            Close(engine);
            break;
        case kDesktop:
            Quit();
            break;
    }
}

void PauseUi::Close(pellorin::MainEngine& engine) {
    _closed = true;
    engine.SetNextInputState(engine.HeroControlState);
}

// Called when another state receives the input. If the player has opened the settings from here, the pause
// continues, because the player will return to this page.
void PauseUi::Exit() {
    if (Engine->SystemSettingUi && !_closed) {
        return;
    }
    _closed = true;
    SetTimeScale(1, kTimeWriter);
    FreezeWorldImage(false);
    QSManager::Instance->SetPause(_wasPaused && _stage);
    ForgetNavs(_mainRects);
    _sceneLoader.Unload();
}

}  // namespace pellorin
