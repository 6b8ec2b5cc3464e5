/*
 * Runs the menu of the title screen and the credits, and turns scene keys into place names for the
 * slots. MainUINavigation collects the active entries once, in its constructor, and Confirm
 * chooses the action by the cursor's position among them. The credits are an input state of their
 * own: Confirm requests it, Update moves the text, and End gives the input back to
 * HeroControlState.
 */
#include "progress/title/title_menu.h"

#include "engine/asset_manager.h"
#include "engine/extension.h"
#include "engine/hero_control_state.h"
#include "engine/main_engine.h"
#include "engine/ui.h"
#include "engine/user_input.h"
#include "host/app.h"
#include "host/input/input.h"
#include "host/ui/controls.h"
#include "progress/title/main_title_manager.h"
#include "tables/scenes/scene_table.h"
#include "ui/framework/mouse_navigator.h"
#include "ui/framework/navigation_cursor.h"
#include "ui/remake/settings_page.h"

namespace pellorin {

// --- The credits ---

void CreditState::Initialize(pellorin::MainEngine& engine) {
    Object& page = Copy(*engine.AssetManager->autoAsset.uiAsset.credits, engine.Ui->CanvasRoot());
    _rect = page.Get<Rect>();
    _scroll = page.Find("scroll")->Get<Rect>();
    _scrollLength = _scroll->Size().y;
    page.Find("Back")->Get<Text>()->TakesPointer = true;
    page.Find("Back")->GetOrAdd<Button>().Clicked = {[this] { End(); }};
}

void CreditState::Enter(pellorin::MainEngine& engine) {
    UserInputState::Enter(engine);
    // With a page of 600 points and a text of 1500, the text moves from -600 to 1500. These 2100
    // points take 70 seconds, or 14 while a key is held.
    _position = -_rect->Size().y;
    // Comes before the page is activated, so that the text doesn't appear where it stopped last
    // time.
    Place();
    _rect->Owner().SetActive(true);
}

void CreditState::Update(float deltaTime, pellorin::MainEngine& engine) {
    // Speed in points per second. While a key is held, the speed is multiplied by the factor.
    constexpr float kSpeed = 30, kHurryFactor = 5;
    if (engine.Input->Deny.IsDown()) {
        End();
    }
    _position += (AnyKeyHeld() ? kHurryFactor : 1) * kSpeed * deltaTime;
    Place();
    if (_position > _scrollLength) {
        End();
    }
}

void CreditState::Exit() {
    _rect->Owner().SetActive(false);
}

void CreditState::Place() {
    _scroll->SetAnchoredPosition({0, _position});
}

void CreditState::End() {
    // Only requests the change of state; hiding the page is left to Exit.
    Engine->SetNextInputState(Engine->HeroControlState);
}

// --- The menu ---

MainUINavigation::MainUINavigation(Object& menu, redev::MainTitleManager& title, pellorin::MainEngine& engine)
    : _title(title), _engine(engine) {
    for (Object* entry : menu.Children()) {
        // Inactive entries get no position. Confirm relies on the order of the others, from 0 for
        // start to 3 for quit.
        if (entry->ActiveSelf()) {
            _rects.push_back(entry->Get<Rect>());
            auto& words = *entry->GetBelow<Text>(true);
            // Must come before the label is cleared, or the localizer would be given an empty
            // text.
            _localized.emplace_back(words);
            words.Words.clear();  // the label stays empty until the text is translated in the next frame
        }
    }
    Width = 1;
    Height = static_cast<int>(_rects.size());
    quastel::MouseInputCallback::Apply(_rects, *this);
}

void MainUINavigation::Confirm() {
    switch (Index()) {
        case 0:
            _title.OpenSaveSlotsUi();
            break;
        case 1:
            if (!_engine.SystemSettingUi) {
                _engine.SystemSettingUi = std::make_shared<SystemUi>();
            }
            break;
        case 2:
            _engine.SetNextInputState(_credit);
            break;
        case 3:
            host::Quit();
            break;
        default:
            break;
    }
}

std::string SceneNameMapping::GetNameForHuman(std::string_view key) {
    if (key.empty()) {
        return "--";
    }
    SceneData* stage = SceneData2::Find(key);
    // An unknown key and a scene without a name both give an empty string, so the check below
    // covers both.
    const std::string name = stage ? stage->GetName(*AssetManager::Instance) : "";
    return name.empty() ? std::string(key) : Translate(name);
}

void MainUINavigation::Cancel() {
    // With four entries this is 3, the number for which Confirm quits.
    SetIndex(Height - 1);
    RefreshLite();
}

void MainUINavigation::RefreshLite() {
    // There is one shared cursor, so each refresh claims it for this menu before fitting it to the
    // selected entry.
    auto& cursor = quastel::UINavigatorCursor::Instance();
    cursor.Cursor = _title.Cursor();
    cursor.SizeSync(_rects.at(Index()).Get());
    redev::Refresh(_localized);
}

}  // namespace pellorin
