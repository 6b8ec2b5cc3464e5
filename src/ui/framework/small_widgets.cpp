/*
 * Drives independent widgets that turn game state into text, colours and visibility. Some
 * calculate only when their Refresh is called, such as the percentage, the experience and the
 * hearts, while others take one step in each Update. Those that need the key scheme or the play
 * time read them through QSManager::Instance, which must exist before their first Update.
 */
#include "ui/framework/small_widgets.h"

#include <cmath>

#include "engine/input_manager.h"
#include "framework/geometry.h"
#include "framework/text.h"
#include "host/base/log.h"
#include "host/browser.h"
#include "host/scene/world.h"
#include "progress/game_manager.h"

namespace redev::quastel {
namespace {

// in each frame the colour changes by this fraction of the remaining difference
constexpr float kFadePerFrame = 0.2f;
constexpr float kFirstPercent = 5;  // after 100 percent, the ring starts again here
constexpr float kHealthOfHeart = 60;
constexpr float kBlinkSeconds = 0.5f;
constexpr float kSlowScale = 0.1f;

// Returns null before the first key is pressed.
InputManager* CurrentScheme() {
    return QSManager::Instance->InputScenarioDecider->Current.Get();
}

}  // namespace

void UIMouseEventHover::OnPointerEnter(const PointerEvent&) {
    LogMessage("UIMouseEventHover.OnPointerEnter", Owner().Path());
    if (IUIMouseEventDown) {
        IUIMouseEventDown->Hover(*this);
    }
}

void RunTimeEventReciever::Start() {
    _target->GetOrAdd<DragCallbacks>().Drag.emplace_back(
        [](const PointerEvent&) { LogMessage("entry.callback.AddListener"); });
}

void RedevUiButtonUrl::OnClick() {
    OpenInBrowser(url);
}

void RedevUIClickOff::Start() {
    Owner().Get<Button>()->Clicked.emplace_back([this] { Owner().SetActive(false); });
}

Color ColorGradient::At(float share) const {
    // Needs at least one colour, which the default list supplies. With 3 colours, a share of 0.75
    // gives place 1.5, which is halfway between the colours 1 and 2.
    float place = Clamp01(share) * static_cast<float>(Colors.size() - 1);
    auto before = static_cast<size_t>(place);
    // At a share of 1, `before` is already the last colour, so the limit keeps `after` inside the
    // list.
    size_t after = std::min(before + 1, Colors.size() - 1);
    return Lerp(Colors[before], Colors[after], place - static_cast<float>(before));
}

void AchiementNavCell::Fields(FieldList& fields) {
    fields.Add("Percent", Percent).Add("AchiementNavData", AchiementNavData).Add("Gradient", Gradient);
}
void AchiementNavCell::Refresh() {
    // Calculate sets Percent, so it must run before the value is read. The text drops the
    // fraction, so 99.9 appears as 99, but the tint uses the full value.
    AchiementNavData->Calculate();
    float percent = AchiementNavData->Percent;
    Percent->Words = ToStringCache(TruncateToInt(percent));
    Percent->Tint = Gradient.At(percent * 0.01f);
}

void ExpSumCell::Fields(FieldList& fields) {
    fields.Add("ExpSumCalculator", ExpSumCalculator).Add("Text", Text);
}
void ExpSumCell::Refresh() {
    ExpSumCalculator->Calculate();
    Text->Words = ToStringCache(ExpSumCalculator->Exp);
}

void InputScenarioDisplay::Update(float) {
    if (const InputManager* scheme = CurrentScheme()) {
        Text->Words = scheme->Owner().Name();
    }
}

void CircleNavigation::Update(float) {
    auto wentDown = [](InputName name) {
        InputManager* scheme = CurrentScheme();
        const InputKey* key = scheme ? scheme->GetKey(name) : nullptr;
        return key && key->Down();
    };
    // Both keys can act in the same frame, Confirm first. Refresh comes last, so it shows the
    // result of either.
    if (wentDown(InputName::Confirm)) {
        Confirm();
    }
    if (wentDown(InputName::Cancel)) {
        Cancel();
    }
    Refresh();
}

void FrameFx::Fields(FieldList& fields) {
    fields.Add("ColorHover", ColorHover)
        .Add("ColorNormal", ColorNormal)
        .Add("frame", frame)
        .Add("Hover", Hover);
}
void FrameFx::Update(float) {
    // Each frame keeps 0.8 of the difference, so after 10 frames about 11 percent of it is left.
    // The speed depends on the frame rate.
    frame->Tint = Lerp(frame->Tint, Hover ? ColorHover : ColorNormal, kFadePerFrame);
}

void GameTimeDisplayer::Fields(FieldList& fields) {
    fields.Add("Column", Column).Add("Minute", Minute).Add("Seconds", Seconds);
}
void GameTimeDisplayer::Update(float) {
    // Unscaled time keeps the colon blinking at the same pace while the game is slowed down. The
    // texts change only at these moments too.
    if (!IsTimesUpLoop(conter, kBlinkSeconds, Time().UnscaledDelta)) {
        return;
    }
    constexpr int kMinute = 60;
    // For example, 7384 seconds are 123 whole minutes, shown as 2 hours and 3 minutes.
    const int minutes = static_cast<int>(QSManager::Instance->UserData.PlayTimeInSeconds) / kMinute;
    Column->SetActive(!Column->ActiveSelf());
    Minute->Words = ToStringCache(minutes / kMinute);
    Seconds->Words = ToStringCache(minutes % kMinute);
}

void RadialEnergyBar::Start() {
    _text = Owner().GetBelow<Text>();
    _ring = Owner().GetBelow<Image>();
    if (_ring) {
        _ring->Method = Image::Fill::Round;
    }
}
void RadialEnergyBar::Update(float) {
    _text->Words = std::to_string(RoundToInt(_precent)) + "%";
    if (_ring) {
        _ring->Filled = _precent / 100;
    }
    // The value grows after it has been shown, so the limit itself never appears: at a speed of
    // 0.5, the ring shows 99.5 and then 5.
    _precent += speed;
    if (_precent >= 100) {
        _precent = kFirstPercent;
    }
}

void HealthHeart::Refresh(float health) {
    // A heart is visible as soon as health exceeds the sum of the hearts before it. With 60 health
    // one heart is visible, with 61 two, and with 0 none.
    for (float reached = 0; const Ref<Object>& heart : hearts) {
        heart->SetActive(reached < health);
        reached += kHealthOfHeart;
    }
}

void UITimeSlow::On() {
    // Update repeats this in each frame, so the slow scale returns if something else has changed
    // it meanwhile.
    SetTimeScale(kSlowScale, "slow motion");
}
void UITimeSlow::OnEnable() {
    On();
    if (DebugLog) {
        LogMessage("UITimeSlow.OnEnable", Owner().Path());
    }
}
void UITimeSlow::OnDisable() {
    if (DebugLog) {
        LogMessage("UITimeSlow.OnDisable", Owner().Path());
    }
    // Sets the normal speed, whatever the scale was before this component was enabled.
    SetTimeScale(1, "slow motion");
}

}  // namespace redev::quastel
