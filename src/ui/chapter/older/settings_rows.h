#pragma once

#include <vector>

#include "components/fx_manager.h"
#include "host/drawing/screen.h"
#include "host/sound/source.h"
#include "host/ui/controls.h"
#include "localization/localization_manager.h"
#include "ui/framework/older_grid_cursor.h"

// The rows of the older settings. Left and right change a value, Confirm uses the row, and Cancel closes the
// settings.
namespace redev::quastel {

// A row in which the player only chooses a value. Other code applies it.
class SettingsRow : public UINavigationHorizontal {
public:
    void NextPage() override {}
    void PrePage() override {}
    void Use() override {}
    void Refresh() override {}
};
using UINavigationJoystickMusicMute = SettingsRow;

// The row for the brand of the controller.
class UINavigationJoystick : public SettingsRow {
public:
    void OnEnable() override { Init(); }
    void Close() override {}
    int Max() const override { return 1; }
    void Init();  // selects the brand of controller that is set at the moment
    void Apply() const;
};

class UINavigationLanguage : public SettingsRow {
public:
    static std::span<const Language> Languages();  // developers have one more language
    int Max() const override { return static_cast<int>(Languages().size()) - 1; }
};

// --- Volumes ---

class UINavigationMusicSliderBase : public UINavigationHorizontal, public ISystemOptionIndex {
public:
    Ref<host::Slider> Slider;
    Ref<host::Text> Text;

    void Fields(FieldList& fields) override;
    void Start() override { IndexToCurrentState(); }
    void IndexToCurrentState() override;
    void Refresh() override;
    void NextPage() override { Change(1); }
    void PrePage() override { Change(-1); }
    void Use() override;  // switches between silence and full volume

    virtual int Value() const = 0;
    virtual void SetValue(int value) = 0;

private:
    void Change(int step);
};

class UINavigationMusicSlider : public UINavigationMusicSliderBase {
public:
    int Value() const override;
    void SetValue(int value) override;
};

class UINavigationSoundSlider : public UINavigationMusicSliderBase {
public:
    Ref<SoundSource> Exmaple;  // a sound that is played with the new volume

    void Fields(FieldList& fields) override;
    int Value() const override;
    void SetValue(int value) override;
};

// --- The screen: full screen or window, aspect ratio, size ---

class UINavigationResolution : public UINavigationHorizontal, public ISystemOptionIndex {
public:
    Ref<Text> Ratio, Scaler;
    Ref<Button> FullScren, RatioButton, ScalerButton;
    Ref<Object> FullScrenCheckmark;
    Ref<FxManager> fxDeny;  // played if there is only one size with this aspect ratio

    void Fields(FieldList& fields) override;
    void Start() override { IndexToCurrentState(); }
    void IndexToCurrentState() override;
    int Width() const override { return 3; }
    int Max() const override { return 2; }
    void NextPage() override {}
    void PrePage() override {}
    void Refresh() override;
    void Use() override;

    void FullScreen();
    void RatioChange();
    void ScalerChange();

private:
    struct Shape {
        int Width = 0, Height = 0;            // the aspect ratio, such as 16 and 9
        std::vector<host::Resolution> Sizes;  // the widest one is first
    };

    void Setup();
    void Apply();

    std::vector<Shape> _shapes;
    int _ratio = 0, _scaler = 0;
    Color _colorOrigin;
};

}  // namespace redev::quastel
