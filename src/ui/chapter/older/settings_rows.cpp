/*
 * Implements the rows of the settings for controller, language, volumes and screen. The volume
 * rows share one base class, which reads and writes through `Value` and `SetValue`, so that a row
 * only names its own volume. The screen row groups the available sizes by aspect ratio and keeps
 * two positions, `_ratio` and `_scaler`. Its buttons advance them, `Refresh` wraps them into
 * range, and `Apply` sets the window.
 */
#include "ui/chapter/older/settings_rows.h"

#include <algorithm>
#include <numeric>
#include <string>

#include "components/game/music.h"
#include "engine/joystick.h"
#include "progress/game_manager.h"

namespace redev::quastel {
namespace {

constexpr int kMaxVolume = 100;
constexpr int kMinWidth = 100;  // in points; the window never gets narrower than this

}  // namespace

void UINavigationJoystick::Init() {
    // The bool becomes the index: 1 for PlayStation, 0 otherwise. `Apply` reads it in the same
    // way.
    SetIndex(Joystick::IsPlayStation());
}

void UINavigationJoystick::Apply() const {
    Joystick::SetScenario(Index() ? JoystickScenario::PlayStation : JoystickScenario::XBox);
}

std::span<const Language> UINavigationLanguage::Languages() {
    using enum Language;
    // The first entry must stay the one for developers, because the others get the list without
    // it. Position 0 is therefore a different language for each group. The array is static, so the
    // returned span stays valid.
    static constexpr Language kLanguages[] = {Alien, TraditionalChinese, SimpifedChinsese, English, Japanese};
    const bool forDevelopers = QSManager::Instance && QSManager::Instance->DebugMode;
    return std::span(kLanguages).subspan(forDevelopers ? 0 : 1);
}

// --- Volumes ---

void UINavigationMusicSliderBase::Fields(FieldList& fields) {
    UINavigationHorizontal::Fields(fields);
    fields.Add("Slider", Slider).Add("Text", Text);
}

void UINavigationMusicSliderBase::IndexToCurrentState() {
    Slider->Changed = {[this](float value) {
        SetValue(static_cast<int>(value));
        Refresh();
    }};
    Refresh();
}

void UINavigationMusicSliderBase::Refresh() {
    Slider->Min = 0;
    Slider->Max = kMaxVolume;
    // The quiet setter matters because the slider's `Changed` handler itself calls `Refresh`; a
    // change reported from here would start it again.
    Slider->SetValueQuietly(static_cast<float>(Value()));
    Text->Words = std::to_string(Value());
}

void UINavigationMusicSliderBase::Change(int step) {
    SetValue(std::clamp(Value() + step, 0, kMaxVolume));
    Refresh();
}

void UINavigationMusicSliderBase::Use() {
    // The earlier volume isn't remembered: 35 becomes 0, and the next use gives 100.
    SetValue(Value() < 1 ? kMaxVolume : 0);
}

int UINavigationMusicSlider::Value() const {
    return BGMManager::BGMUserVolume();
}
void UINavigationMusicSlider::SetValue(int value) {
    BGMManager::SetBGMUserVolume(value);
}

void UINavigationSoundSlider::Fields(FieldList& fields) {
    UINavigationMusicSliderBase::Fields(fields);
    fields.Add("Exmaple", Exmaple);
}
int UINavigationSoundSlider::Value() const {
    return BGMManager::SFXUserVolume();
}
void UINavigationSoundSlider::SetValue(int value) {
    BGMManager::SetSFXUserVolume(value);
    // The example comes after the new volume is stored, and plays for every call, so also for each
    // change of the slider.
    if (Exmaple) {
        Exmaple->Play();
    }
}

// --- The screen ---

void UINavigationResolution::Fields(FieldList& fields) {
    UINavigationHorizontal::Fields(fields);
    fields.Add("Ratio", Ratio).Add("Scaler", Scaler).Add("FullScren", FullScren);
    fields.Add("RatioButton", RatioButton).Add("ScalerButton", ScalerButton);
    fields.Add("FullScrenCheckmark", FullScrenCheckmark).Add("fxDeny", fxDeny);
}

void UINavigationResolution::Setup() {
    std::vector<host::Resolution> sizes;
    host::CollectResolutions(sizes);
    // At least one size is needed, because `Refresh` divides by the number of shapes.
    if (sizes.empty()) {
        sizes.push_back({854, 480});
    }
    // Sorting first gives each shape its widest size first, and also orders the shapes by their
    // widest size.
    std::ranges::sort(sizes, std::greater(), &host::Resolution::Width);
    _shapes.clear();
    for (const host::Resolution& size : sizes) {
        // Dividing by the greatest common divisor gives the ratio: 1920x1080 has 120 and becomes
        // 16:9. The match is exact, so 1366x768 becomes 683:384, a shape of its own.
        const int part = std::gcd(size.Width, size.Height);
        const int width = size.Width / part, height = size.Height / part;
        auto shape = std::ranges::find_if(
            _shapes, [&](const Shape& each) { return each.Width == width && each.Height == height; });
        if (shape == _shapes.end()) {
            shape = _shapes.insert(shape, {width, height, {}});
        }
        shape->Sizes.push_back(size);
    }
    // Must be read before `Refresh` can turn the text grey.
    _colorOrigin = Scaler->Tint;
    FullScren->Clicked = {[this] { FullScreen(); }};
    RatioButton->Clicked = {[this] { RatioChange(); }};
    ScalerButton->Clicked = {[this] { ScalerChange(); }};
}

void UINavigationResolution::IndexToCurrentState() {
    if (_shapes.empty()) {
        Setup();
    }
    const host::Resolution now = host::WindowSize();
    // If the window's size isn't in the list, both positions keep their values.
    for (int i = 0; const Shape& shape : _shapes) {
        if (const auto size = std::ranges::find(shape.Sizes, now); size != shape.Sizes.end()) {
            _ratio = i;
            _scaler = static_cast<int>(size - shape.Sizes.begin());
        }
        ++i;
    }
    Refresh();
}

void UINavigationResolution::Refresh() {
    constexpr Color kGrey{0.3f, 0.3f, 0.3f};
    if (_shapes.empty()) {
        Setup();  // necessary because the menu may call `Refresh` before `Start`
    }
    // Wraps the position after `RatioChange` has moved it past the end: with three shapes, 3
    // becomes 0.
    _ratio %= static_cast<int>(_shapes.size());
    const Shape& shape = _shapes[_ratio];
    const bool hasChoice = shape.Sizes.size() > 1;
    Scaler->Tint = hasChoice ? _colorOrigin : kGrey;
    // The size can't be chosen here, so the cursor moves from it to the aspect ratio.
    if (!hasChoice && Index() == 2) {
        SetIndex(1);
    }
    // The position carries over from the previous shape and may be too large: 4 becomes 1 if this
    // shape has three sizes.
    _scaler %= static_cast<int>(shape.Sizes.size());
    const host::Resolution& size = shape.Sizes[_scaler];
    Ratio->Words = std::to_string(shape.Width) + ":" + std::to_string(shape.Height);
    Scaler->Words = std::to_string(size.Width) + "x" + std::to_string(size.Height);
    FullScrenCheckmark->SetActive(host::CurrentWindowMode() != host::WindowMode::Window);
}

void UINavigationResolution::Use() {
    // The order must match the indices that the three methods set: 0, 1 and 2.
    constexpr void (UINavigationResolution::* kUses[])() = {&UINavigationResolution::FullScreen,
                                                            &UINavigationResolution::RatioChange,
                                                            &UINavigationResolution::ScalerChange};
    (this->*kUses[std::clamp(Index(), 0, 2)])();
}

void UINavigationResolution::FullScreen() {
    SetIndex(0);
    // Every mode except `Window` counts as full screen, here and for the checkmark.
    const bool isFull = host::CurrentWindowMode() != host::WindowMode::Window;
    host::SetWindow(host::WindowSize(), isFull ? host::WindowMode::Window : host::WindowMode::Borderless);
    Refresh();
}

void UINavigationResolution::RatioChange() {
    SetIndex(1);
    ++_ratio;
    Apply();
}

void UINavigationResolution::ScalerChange() {
    if (_shapes[_ratio].Sizes.size() < 2) {
        if (fxDeny) {
            fxDeny->Play();
        }
        return;
    }
    SetIndex(2);
    ++_scaler;
    Apply();
}

void UINavigationResolution::Apply() {
    // Has to come before the lookup, since the callers may have moved a position past the end.
    Refresh();
    const host::Resolution& size = _shapes[_ratio].Sizes[_scaler];
    // A narrower size is shown in the row, but the window keeps its size.
    if (size.Width >= kMinWidth) {
        host::SetWindow(size, host::CurrentWindowMode());
        Refresh();
    }
}

}  // namespace redev::quastel
