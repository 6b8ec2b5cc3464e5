#include "engine/ui.h"

#include "engine/asset_manager.h"
#include "engine/dialogue_boxes.h"
#include "engine/hero_control_state.h"
#include "engine/joystick_detection.h"
#include "engine/main_engine.h"
#include "engine/options_menu.h"
#include "host/scene/scene.h"
#include "progress/game_manager.h"
#include "ui/chapter/battle_overlay.h"
#include "ui/chapter/older/chapter_cooking_page.h"
#include "ui/chapter/older/chapter_weapon_page.h"
#include "ui/chapter/older/temple_list.h"
#include "ui/chapter/older/weapon_grid_page.h"
#include "ui/framework/mouse_navigator.h"
#include "ui/remake/pause_page.h"
#include "ui/remake/status_hub.h"
#include "ui/status_book/older/status_book.h"
#include "ui/status_book/older/stop_list.h"
#include "ui/status_book/ui_pages.h"

namespace pellorin {
namespace {

constexpr float kFrameMargin = 1;  // how far the frame extends beyond the rectangle inside it, in points
constexpr Vec3 kFarAway{-23424423936, -343245225984, 0};  // far outside of the screen
constexpr std::string_view kDebugHelp = "按 backspace 可以刪除該資料，按G獲得";

}  // namespace

Ui::Ui(pellorin::MainEngine& engine, pellorin::AssetManager& assets) : AssetManager(assets), Engine(engine) {}
Ui::~Ui() {
    MouseNavigator::Dictionary.clear();
}

void Ui::Initialize() {
    const AutoAsset& templates = AssetManager.autoAsset;
    Object& canvas = Copy(*templates.canvasRoot);
    canvas.SetName("MainEngineCanvas");
    _canvasRoot = canvas;
    Status = std::make_unique<UIStatus>(Engine, Copy(*templates.uiAsset.status, &canvas));
    UiPages::Instance().TeleportingUi2->Initialize(Copy(*templates.uiAsset.telportingUI, &canvas));
    _temples = std::make_unique<TelportingUI>(Copy(*templates.uiAsset.telportingUI, &canvas));
    _systemOptions =
        std::make_unique<SystemOptionsUiMainNav>(Copy(*templates.uiAsset.systemSetting, &canvas), Engine);
    Object& controllers = Copy(*templates.uiAsset.joystickDecective, &canvas);
    controllers.SetActive(false);
    JoystickDetective = std::make_shared<JoystickDetecive>(controllers);
    _diaBox = std::make_shared<DiaBox>(Copy(*templates.uiAsset.diaBox, &canvas));
    for (const Ref<Rect>& answer : _diaBox->Rects()) {
        MouseNavigator::Dictionary[answer] = _diaBox;
    }
    MouseNavigator::Initialize(Engine);

    Object& hover = *canvas.Find("Hover");
    _hover = hover.Get<Rect>();
    hover.SetSiblingIndex(canvas.Children().size());
    _debugDescription = canvas.Find("DebugDescription")->Get<Text>();
    SetDebugDescription(kDebugHelp);

    Object& message = Copy(*templates.uiPopMessage, &canvas);
    message.SetActive(true);
    _popFx = message.Get<FxManager>();
    _popText = TextLocalizer(*message.GetBelow<Text>(true));

    KeepForever(canvas);
    Chater3CookingUi = std::make_unique<Chapter3CookingUI>(Engine);
    Chater1CookingUi = std::make_unique<Chapter1CookingUI>(Engine);
    Chapter3WeaponUI = std::make_unique<pellorin::Chapter3WeaponUI>(Engine);
}

void Ui::Update(float deltaTime) {
    _systemOptions->Update(deltaTime);
    if (Status->Showing()) {
        Status->Update(deltaTime);
    }
    Chater3CookingUi->Update();
    Chater1CookingUi->Update();
    Chapter3WeaponUI->Update();
    WeaponUI::Update();
    BattleManager2Ui::Instance().Update();
}

void Ui::Hover(Rect* rect) {
    _hovered = rect;
    PutFrame(*_hover, rect);
}

void Ui::PutFrame(Rect& frame, const Rect* around) {
    if (!around) {
        frame.Owner().SetPosition(kFarAway);
        return;
    }
    Vec3 corners[4];
    around->WorldCorners(corners);  // unlike the rectangle's size, the corners include the page's scale
    const Vec2 size = (corners[2] - corners[0]).XY();
    frame.SetSize(size + Vec2{kFrameMargin, kFrameMargin}).SetPivot({0.5f, 0.5f});
    frame.Owner().SetPosition((corners[0] + corners[2]) * 0.5f);
}

void Ui::FollowHover() {
    if (_hovered) {
        Hover(_hovered.Get());
    }
}

// Returns where a message appears on a page. Usually it covers the page's title, because the buttons are at
// the bottom, and the message is about something on the right. There are three exceptions:
// - On a detail panel that looks like a ticket, it lies along the tear line between image and text, because
//   the text may explain the message.
// - On the ticket with the difficulty, it lies in the empty lower part.
// - On the small pause page, it lies below the panel.
static Vec2 PlaceOnPage(const MainEngine& engine) {
    constexpr Vec2 kAbove{0, -56}, kTitle{-356, -42}, kTicket{305, -197}, kBlank{305, -440}, kBelow{0, -678};
    if (engine.SystemSettingUi) {
        return kAbove;
    }
    if (dynamic_cast<const PauseUi*>(engine.CurrentState().get())) {
        return kBelow;
    }
    if (const auto* status = dynamic_cast<const StatusUiRemake*>(engine.StatusUi.get())) {
        return status->CraftUi ? kTicket + StatusUiRemake::RootLocalPosition : kBlank;
    }
    return engine.CookingUi || engine.WeaponUi ? kTicket : kTitle;
}

static void PlaceMessage(Object& message, const MainEngine& engine) {
    constexpr Vec2 kDuringPlay{0, 42};
    // If another state is requested, for example after an answer, the player will see the message in that
    // state. So that state decides where the message appears.
    const bool plays = (engine.NextInputState() ? engine.NextInputState() : engine.CurrentState()) ==
                       engine.HeroControlState;
    message.Get<Rect>()->SetAnchor({0.5f, plays ? 0.0f : 1.0f});
    message.Get<Rect>()->SetAnchoredPosition(plays ? kDuringPlay : PlaceOnPage(engine));
}

void Ui::PopMessage(std::string_view message) {
    PlaceMessage(_popFx->Owner(), Engine);
    _popFx->Toggle(true);
    _popText.SetOriginText(message);
}

void Ui::ShowTranslatedMessage(std::string_view words) {
    PlaceMessage(_popFx->Owner(), Engine);
    _popFx->Toggle(true);
    _popText.SetText(words);
}

void Ui::HideMessage() {
    _popFx->Toggle(false);
}

void Ui::Dialogue(std::string_view text, UiDialogueCallback callback) {
    HideMessage();  // otherwise the message could cover the answers
    _diaBox->SetText(text);
    _diaBox->Show();
    _diaBox->Callback = std::move(callback);
    Engine.SetNextInputState(_diaBox);
}

void Ui::SetDebugDescription(std::string_view text) {
    _debugDescription->Words = text;
    _debugDescription->Owner().SetActive(QSManager::Instance->DebugMode);
}

}  // namespace pellorin
