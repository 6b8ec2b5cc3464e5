/*
 * Gathers the hero's health, will and shields each frame and draws them as bars, next to small
 * displays for a monster's health, the time played and the weapons in hand. In `StatusBars`,
 * `Update` only copies values into gauges and `Refresh` only draws them, so a drawing is as recent
 * as the last `Update`. Both rows of health go through the static `HealthPair::Refresh`, which
 * cuts one gauge into segments and leaves the drawing of each to `SimpleSlider`. The other
 * components poll their source in `Update`, except `HealthBar`, which is told about changes and
 * only runs a timer.
 */
#include "ui/chapter/status_bars.h"

#include "engine/extension.h"
#include "hero/hero_manager.h"
#include "progress/game_manager.h"
#include "ui/chapter/foes_bar.h"

namespace redev::quastel {
namespace {

constexpr float kMonsterBarSeconds = 2;
constexpr Color kShieldTint{183 / 255.0f, 183 / 255.0f, 183 / 255.0f};

}  // namespace

void SimpleSlider::Fields(FieldList& fields) {
    fields.Add("_Parent", _Parent).Add("_Fill", _Fill).Add("_image", _image);
    fields.Add("_min", _min).Add("_Max", _Max);
}

// The clamp matters because `HealthPair::Refresh` passes fractions such as 2.5 or -0.5. With
// `_min` 0.2 and `_Max` 0.8, a fraction of 0.25 fills 0.2 + 0.25 * 0.6 = 0.35 of the image.
void SimpleSlider::Refresh(float zeroToOne) const {
    if (_image) {
        _image->Filled = _min + Clamp01(zeroToOne) * (_Max - _min);
    } else {
        _Fill->SetSize(_Parent->Size() * Vec2{zeroToOne, 1});
    }
}

// --- Health ---

void HealthPair::Fields(FieldList& fields) {
    BarPair::Fields(fields);
    fields.Add("_animator", _animator);
}

// Grey segments have no animator, so for them this does nothing.
void HealthPair::Shake() const {
    if (_animator) {
        _animator->Play(AniShake, 0, 0);
    }
}

void HealthPair::Refresh(const std::vector<Ref<HealthPair>>& segments, const RedevRadioData& gauge,
                         float lastValue) {
    float before = 0;  // health in all segments further left
    for (const Ref<HealthPair>& segment : segments) {
        const bool shown = gauge.max > before;
        // With 50 of 70 health, `before` is 0, 20, 40 and 60 for the first four segments, and
        // their fills are 2.5, 1.5, 0.5 and -0.5. All four are shown, the last one empty. A fifth
        // segment stays hidden, since 70 isn't above 80. Only the third can shake.
        const float fill = (gauge.value - before) / kHealthPerSegment;
        segment->Owner().SetActive(shown);
        segment->_Slider.Refresh(fill);
        if (shown && fill > 0 && fill < 1 && gauge.value < lastValue) {
            segment->Shake();
        }
        before += kHealthPerSegment;
    }
}

void StatusBars::Fields(FieldList& fields) {
    fields.Add("Health", Health).Add("Will", Will);
    fields.Add("HealthData", HealthData).Add("WillData", WillData);
}

// Each grey segment becomes a child of the "Shake" object of its health segment. It therefore
// moves along when that segment shakes and is hidden together with it.
void StatusBars::Start() {
    for (const Ref<HealthPair>& segment : Health) {
        Object& shield = Copy(segment->Owner(), segment->Owner().Parent());
        shield.SetParent(segment->Owner().Find("Shake"), false);
        shield.Get<Rect>()->Stretch();
        shield.SetSiblingIndex(0);
        shield.Find("Shake/Background")->Get<Image>()->SetEnabled(false);
        shield.Find("Shake/Fill Area/Fill")->Get<Image>()->Tint = kShieldTint;
        Destroy(shield.Get<Animator>());
        Shield.emplace_back(*shield.Get<HealthPair>());
        // The copied component must not keep an animator, because the copy's own one has just been
        // destroyed.
        Shield.back()->_animator = nullptr;
    }
}

void StatusBars::Update(float) {
    const IHero* hero = IHero::Instance.Get();
    // Without a hero or his gauges, the bars keep their last values.
    if (!hero || !hero->HealthGauge() || !hero->WillGauge()) {
        return;
    }
    const RedevRadioData &health = *hero->HealthGauge(), &will = *hero->WillGauge();
    _shield.value = health.value + GetShieldValue();
    _shield.SetMax(_shield.value);
    // The health row must be at least as long as the grey row, because a hidden health segment
    // would hide the grey one inside it. With 50 of 60 health and shields of 30, the grey row
    // needs 80, so four segments are shown instead of three.
    HealthData.SetMax(std::max(health.max, _shield.max));
    HealthData.value = health.value;
    WillData.SetMax(will.max);
    WillData.value = will.value;
}

void StatusBars::Refresh() {
    HealthPair::Refresh(Health, HealthData, _lastHealth);
    // A last value below the present one means that the grey row never counts as hurt.
    HealthPair::Refresh(Shield, _shield, _shield.value - 1);
    Will->Refresh(WillData);
    // Stored after drawing, so that a loss of health shakes the segment in one `Refresh` only.
    _lastHealth = HealthData.value;
}

// Adds up two separate lists of modules. Modules that aren't shields, and empty entries, count as
// 0.
float StatusBars::GetShieldValue() {
    const HeroManager* hero = HeroManager::Instance.Get();
    if (!hero) {
        return 0;
    }
    float sum = 0;
    if (const DamageModules* modules = hero->Defensive->PostModules.Get()) {
        for (const Ref<DamageModule>& module : modules->Modules) {
            const IShield* shield = module ? As<IShield>(*module) : nullptr;
            sum += shield ? shield->GetShieldValue() : 0;
        }
    }
    for (const auto& module : hero->Defensive->Modules2()) {
        const auto* shield = dynamic_cast<const IShield*>(module.get());
        sum += shield ? shield->GetShieldValue() : 0;
    }
    return sum;
}

// --- Others ---

void HealthBar::Fields(FieldList& fields) {
    fields.Add("HealthBarValue", HealthBarValue).Add("HealthBarGroup", HealthBarGroup);
}

void HealthBar::Update(float dt) {
    if (_displayCounter > 0) {
        _displayCounter -= dt;
        if (_displayCounter <= 0) {
            HealthBarGroup->SetActive(false);
        }
    }
}

// Only a changed value restarts the two seconds; repeated calls with the same health let the bar
// disappear. A full or empty bar is hidden at once.
void HealthBar::RefreshHealth(float current, float max) {
    if (current <= 0 || current == max) {
        HealthBarGroup->SetActive(false);
    } else if (current != _lastHealth) {
        HealthBarGroup->SetActive(true);
        _displayCounter = kMonsterBarSeconds;
    }
    HealthBarValue->SetLocalScale({pellorin::VisibleBarFraction(current / max, current <= 0), 1, 1});
    _lastHealth = current;
}

void SlidingNumberGameTime::Fields(FieldList& fields) {
    fields.Add("Hour", Hour).Add("Minutes", Minutes).Add("Seconds", Seconds).Add("CentSeconds", CentSeconds);
}

// Fractions are cut off, not rounded: 3725.5 seconds give 1 hour, 2 minutes, 5 seconds and 0.5 *
// 60 = 30 sixtieths.
void SlidingNumberGameTime::Update(float) {
    const float played = QSManager::Instance->UserData.PlayTimeInSeconds;
    const auto seconds = static_cast<uint32_t>(played);
    Hour->number = seconds / 3600;
    Minutes->number = seconds / 60 % 60;
    Seconds->number = seconds % 60;
    CentSeconds->number = static_cast<uint32_t>((played - static_cast<float>(seconds)) * 60);
}

void CurrentWeaponOnHand::Fields(FieldList& fields) {
    fields.Add("MainWeapon", MainWeapon).Add("SubWeapon", SubWeapon);
}

void CurrentWeaponOnHand::Update(float) {
    for (bool isMain : {true, false}) {
        const RuntimeWeapon* weapon = QSManager::Instance->UserData.GetWeaponList(isMain).Current();
        const auto data = weapon ? weapon->Data() : nullptr;
        Image& icon = *(isMain ? MainWeapon : SubWeapon);
        icon.Look = data ? data->Icon() : nullptr;
        // An empty hand hides the whole object, and the next weapon makes it visible again.
        icon.Owner().SetActive(data != nullptr);
    }
}

}  // namespace redev::quastel
