#pragma once

#include <string>
#include <vector>

#include "host/scene/object.h"
#include "host/ui/controls.h"
#include "ui/framework/grid_navigation.h"

// Small components for menus and for the interface of battles. They don't depend on each other.
namespace redev::quastel {

// --- The pointer ---

// Calls Cancel on a grid when the player clicks on this object and no other object takes the click.
class MouseToToCancel : public Component, public PointerPressListener {
public:
    redev::quastel::UINavigationGridIndexer* UINavigationGridIndexer = nullptr;

    static void Apply(Object& root, redev::quastel::UINavigationGridIndexer& indexer) {
        root.GetOrAdd<MouseToToCancel>().UINavigationGridIndexer = &indexer;
    }
    void OnPointerDown(const PointerEvent&) override { UINavigationGridIndexer->Cancel(); }
};

class UIMouseEventHover;

class IUIMouseEventHover {
public:
    virtual ~IUIMouseEventHover() = default;
    virtual void Hover(UIMouseEventHover& cell) = 0;
};

// Tells a page which of its cells the pointer has entered.
class UIMouseEventHover : public Component, public PointerHoverListener {
public:
    IUIMouseEventHover* IUIMouseEventDown = nullptr;
    void OnPointerEnter(const PointerEvent&) override;
};

// Writes to the log each time its target is dragged.
class RunTimeEventReciever : public Component {
public:
    Ref<Object> _target;

    void Fields(FieldList& fields) override { fields.Add("_target", _target); }
    void Start() override;
};

// Opens a web page in the browser.
class RedevUiButtonUrl : public Component, public PointerClickListener {
public:
    std::string url;

    void Fields(FieldList& fields) override {
        fields.Add("url", url).Method("OnClick", &RedevUiButtonUrl::OnClick);
    }
    void OnClick();
    void OnPointerClick(const PointerEvent&) override { OnClick(); }
};

// A button that disappears when the player clicks on it.
class RedevUIClickOff : public Component {
public:
    void Start() override;
};

// --- Numbers ---

// A gradient between several colours. The distances between the colours are equal.
struct ColorGradient {
    std::vector<Color> Colors{Color()};
    Color At(float share) const;
    void Fields(FieldList& fields) { fields.Add("Colors", Colors); }
};

// One aspect of the player's progress, in percent. A derived class calculates the value.
class AchiementNavData : public Component {
public:
    float Percent = 0;
    virtual void Calculate() = 0;
};

class AchiementNavCell : public Component {
public:
    Ref<Text> Percent;
    Ref<redev::quastel::AchiementNavData> AchiementNavData;
    ColorGradient Gradient;  // the colours for 0 to 100 percent

    void Fields(FieldList& fields) override;
    void OnEnable() override { Refresh(); }
    void Refresh();
};

// The experience points that the player has got for one kind of thing, such as conversations. A derived class
// adds them up.
class ExpSumCalculatorData : public Component {
public:
    int Exp = 0;
    virtual void Calculate() = 0;
};

class ExpSumCell : public Component {
public:
    Ref<ExpSumCalculatorData> ExpSumCalculator;
    Ref<host::Text> Text;

    void Fields(FieldList& fields) override;
    void Refresh();
};

class KeyValuePairCell : public Component {
public:
    Ref<Text> Key, Value;
    void Fields(FieldList& fields) override { fields.Add("Key", Key).Add("Value", Value); }
};
class KeyValuePairCells : public Component {
public:
    std::vector<Ref<KeyValuePairCell>> KeyValuePairs;
    void Fields(FieldList& fields) override { fields.Add("KeyValuePairs", KeyValuePairs); }
};

// Shows how long the player has played.
class GameTimeDisplayer : public Component {
public:
    Ref<Object> Column;         // the colon between the two texts, which blinks
    Ref<Text> Minute, Seconds;  // despite their names, these show hours and minutes

    void Fields(FieldList& fields) override;
    void Update(float dt) override;

private:
    float conter = 0;  // seconds until the next refresh
};

// --- The older input ---

// Shows the name of the current key scheme.
class InputScenarioDisplay : public Component {
public:
    Ref<host::Text> Text;
    void Fields(FieldList& fields) override { fields.Add("Text", Text); }
    void Update(float dt) override;
};

// A menu whose entries form a circle. It reads the current key scheme instead of using UINavigatorInput.
class CircleNavigation : public Component {
public:
    virtual void Confirm() = 0;
    virtual void Cancel() = 0;
    virtual void Refresh() = 0;
    void Update(float dt) override;
};

// --- Looks ---

// A frame whose colour changes gradually between two colours.
class FrameFx : public Component {
public:
    Color ColorHover{1, 1, 1, 0.4392157f}, ColorNormal{0, 0, 0, 0};
    Ref<Image> frame;
    bool Hover = false;

    void Fields(FieldList& fields) override;
    void Update(float dt) override;
};

// A ring that fills up again and again. The percentage is shown beside it.
class RadialEnergyBar : public Component {
public:
    float speed = 0.5f;  // percent per frame

    void Fields(FieldList& fields) override { fields.Add("speed", speed); }
    void Start() override;
    void Update(float dt) override;

private:
    float _precent = 5;
    Ref<Image> _ring;
    Ref<Text> _text;
};

// Shows health as a row of hearts.
class HealthHeart : public Component {
public:
    std::vector<Ref<Object>> hearts;

    void Fields(FieldList& fields) override { fields.Add("hearts", hearts); }
    void Refresh(float health);
};

// Slows the game down while this component is enabled.
class UITimeSlow : public Component {
public:
    bool DebugLog = false;

    void Fields(FieldList& fields) override { fields.Add("DebugLog", DebugLog); }
    void OnEnable() override;
    void Update(float) override { On(); }
    void OnDisable() override;
    static void On();
};

// The colours of prices.
struct ColorPreset {
    static constexpr Color Enough{0, 0.7421875f, 0, 1};
    static constexpr Color Exp{0.98046875f, 0.99609375f, 0.55078125f, 1};
    static constexpr Color Shortage{0.8203125f, 0.21484375f, 0.16015625f, 1};
};

}  // namespace redev::quastel
