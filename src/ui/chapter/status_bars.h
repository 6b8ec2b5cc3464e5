#pragma once

#include <vector>

#include "components/sliding_number.h"
#include "framework/gauge.h"
#include "host/animation/animator.h"
#include "host/ui/graphics.h"

// The bars of a battle, and a few other small displays. They draw values that belong to other code.
namespace redev::quastel {

// A bar within a frame: an image that is filled or, without an image, a rectangle that is stretched.
struct SimpleSlider {
    Ref<Rect> _Parent;  // the frame
    Ref<Rect> _Fill;
    Ref<Image> _image;
    float _min = 0, _Max = 1;  // how full the image is when the bar is empty, and when it is full

    void Fields(FieldList& fields);
    void Refresh(float zeroToOne) const;
    bool Showing() const { return _Parent->Owner().ActiveSelf(); }
    void SetShowing(bool showing) const { _Parent->Owner().SetActive(showing); }
};

class BarPair : public Component {
public:
    SimpleSlider _Slider;

    void Fields(FieldList& fields) override { fields.Add("_Slider", _Slider); }
    void Refresh(const RedevRadioData& radio) const { _Slider.Refresh(radio.rate()); }
};

// One segment of a health bar.
class HealthPair : public BarPair {
public:
    static constexpr float kHealthPerSegment = 20;
    static constexpr std::string_view AniShake = "Shake";

    Ref<Animator> _animator;

    void Fields(FieldList& fields) override;
    void Shake() const;
    // Shows as many segments as the gauge's maximum needs. If the value is lower than `lastValue`, shakes the
    // segment that is only partly filled.
    static void Refresh(const std::vector<Ref<HealthPair>>& segments, const RedevRadioData& gauge,
                        float lastValue);
};

// Shows the hero's will, and his health as segments in front of a grey row, which is longer by his shields.
// The battle's display refreshes them.
class StatusBars : public Component {
public:
    std::vector<Ref<HealthPair>> Health;  // from the left
    // The grey row, made in `Start`; each segment is behind one of `Health`.
    std::vector<Ref<HealthPair>> Shield;
    Ref<BarPair> Will;
    RedevRadioData HealthData, WillData;

    void Fields(FieldList& fields) override;
    void Start() override;
    void Update(float dt) override;
    void Refresh();

    // The damage that all of the hero's shields can still take together.
    static float GetShieldValue();

private:
    RedevRadioData _shield;  // health plus shields
    float _lastHealth = 0;
};

// Floats over a monster, and shows for a while whenever its health has changed.
class HealthBar : public Component {
public:
    Ref<Object> HealthBarValue;  // its width shows the health
    Ref<Object> HealthBarGroup;  // the object that is shown and hidden

    void Fields(FieldList& fields) override;
    void Start() override { HealthBarGroup->SetActive(false); }
    void Update(float dt) override;

    void RefreshHealth(const RedevRadioData& health) { RefreshHealth(health.value, health.length()); }
    void RefreshHealth(float current, float max);

private:
    float _displayCounter = 0.1f;  // seconds for which the bar still shows
    float _lastHealth = 0;
};

// The time played, down to the sixtieth of a second.
class SlidingNumberGameTime : public Component {
public:
    Ref<RedevFxSlidingNumber> Hour, Minutes, Seconds, CentSeconds;

    void Fields(FieldList& fields) override;
    void Update(float dt) override;
};

// Shows icons of the weapons in both hands, as the older part of the saved game stores them.
class CurrentWeaponOnHand : public Component {
public:
    Ref<Image> MainWeapon, SubWeapon;

    void Fields(FieldList& fields) override;
    void Update(float dt) override;
};

}  // namespace redev::quastel
