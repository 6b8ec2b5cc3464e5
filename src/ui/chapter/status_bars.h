#pragma once

#include <vector>

#include "components/sliding_number.h"
#include "framework/gauge.h"
#include "host/animation/animator.h"
#include "host/ui/graphics.h"

// The bars of a battle, and a few other small displays. They show values that other code owns.
namespace redev::quastel {

// A bar in a frame: an image that is filled or, without an image, a Rect that is stretched.
struct SimpleSlider {
    Ref<Rect> _Parent;  // the frame
    Ref<Rect> _Fill;
    Ref<Image> _image;
    float _min = 0, _Max = 1;  // the filled fraction of the image for an empty and for a full bar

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

// A segment of a health bar.
class HealthPair : public BarPair {
public:
    static constexpr float kHealthPerSegment = 20;
    static constexpr std::string_view AniShake = "Shake";

    Ref<Animator> _animator;

    void Fields(FieldList& fields) override;
    void Shake() const;
    // Shows as many segments as the greatest health needs. If the health is lower than `lastValue`, the
    // segment that is partly filled shakes.
    static void Refresh(const std::vector<Ref<HealthPair>>& segments, const RedevRadioData& gauge,
                        float lastValue);
};

// Shows the hero's will and his health. The segments of health are in front of a grey row, which is longer by
// the value of his shields. The battle's display updates the bars.
class StatusBars : public Component {
public:
    std::vector<Ref<HealthPair>> Health;  // from left to right
    // The grey row. `Start` creates it, with one grey segment behind each segment of `Health`.
    std::vector<Ref<HealthPair>> Shield;
    Ref<BarPair> Will;
    RedevRadioData HealthData, WillData;

    void Fields(FieldList& fields) override;
    void Start() override;
    void Update(float dt) override;
    void Refresh();

    // Returns the damage that all shields of the hero can still stop together.
    static float GetShieldValue();

private:
    RedevRadioData _shield;  // health plus shields
    float _lastHealth = 0;
};

// A health bar above a monster. It is visible for a while after each change.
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
    float _displayCounter = 0.1f;  // seconds until the bar disappears
    float _lastHealth = 0;
};

// Shows the time played, with sixtieths of a second.
class SlidingNumberGameTime : public Component {
public:
    Ref<RedevFxSlidingNumber> Hour, Minutes, Seconds, CentSeconds;

    void Fields(FieldList& fields) override;
    void Update(float dt) override;
};

// Shows icons of the weapons in both hands, from the older part of the saved game.
class CurrentWeaponOnHand : public Component {
public:
    Ref<Image> MainWeapon, SubWeapon;

    void Fields(FieldList& fields) override;
    void Update(float dt) override;
};

}  // namespace redev::quastel
