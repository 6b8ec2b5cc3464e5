#pragma once

#include <array>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "framework/names.h"
#include "host/animation/animator.h"
#include "host/ui/controls.h"
#include "host/ui/graphics.h"

// Small parts of the battle's display: lines of messages, the hero's revival, and the cover that hides a
// stage until the display is loaded.
namespace redev::quastel {

// A line in which the display tells the player what happens. It has three columns.
class ConsoleLine : public Component {
public:
    static constexpr std::string_view Show = "Show", Clear = "Clear";
    static constexpr float kMargin = 14;  // points between the text and the left and right edges of the panel
    // The progress of the clip "Show" at which the line is fully visible.
    static constexpr float kShownProgress = 0.04f;

    Ref<Text> _Text, _Center, _Right;
    Ref<Rect> Paper;  // the panel behind the text
    Ref<Animator> _animator;

    void Fields(FieldList& fields) override;
    void Refresh(std::string_view content, std::string_view center, std::string_view right);
    void Stay();  // restarts the time for which the line is visible
};

// Shows the last messages, with the newest one at the bottom. If the newest message is repeated, its line
// only stays longer. A layout group on this object arranges the lines.
class ScreenConsole : public Component {
public:
    static inline Ref<ScreenConsole> Instance;

    void Awake() override;
    // Adds a message. The texts are untranslated.
    void Log(std::string_view text, std::string_view center = {}, std::string_view right = {});

private:
    std::vector<Ref<ConsoleLine>> _qLines;  // the oldest line is first
    std::array<std::string, 3> _newest;     // the newest message, already translated
};

// --- After the hero's death ---

// Revives the hero. A stage can replace this event with its own, which is removed when the stage ends.
class ReviveEvent {
public:
    virtual ~ReviveEvent() = default;
    virtual void Revive();
};

// Revives the hero after his death. When the player has read the death message, the message calls CanRevive.
// Then the screen is covered, and a moment later `ReviveEvent` revives the hero.
class ReviveAvailibleReciever : public Component {
public:
    static inline std::shared_ptr<quastel::ReviveEvent> ReviveEvent =
        std::make_shared<quastel::ReviveEvent>();

    void Fields(FieldList& fields) override;
    void CanRevive();
    void Update(float dt) override;

private:
    float _counter = 0;  // seconds until the hero revives
};

// Revives the hero shortly after this component is enabled, even if the stage has its own ReviveEvent. Not
// used by any stage.
class DelayRevive : public Component {
public:
    void OnEnable() override;
    void Update(float dt) override;

private:
    float _counter = 0;  // seconds until the hero revives
};

// A button for players whose hero is stuck. If it is held for three seconds, the hero dies and starts again
// at his last save point.
class CallSimmer : public Component, public PointerHoverListener, public PointerPressListener {
public:
    static constexpr std::string_view _name = "道路救援",
                                      _description = "您有周轉不靈的問題嗎？長按三秒以呼叫西米！",
                                      NotEnoughFood = "您的胃袋額度不足，請儘速儲值以免損及您的寶貴權益喔！";

    Ref<Text> _nameText, _descriptionText;
    Ref<Button> _button;

    void Fields(FieldList& fields) override;
    void OnPointerEnter(const PointerEvent&) override;
    void OnPointerExit(const PointerEvent&) override;
    void OnPointerDown(const PointerEvent&) override;
    void OnPointerUp(const PointerEvent&) override { _timeCounter = 0; }
    // Shows in the display's progress bar how long the button was held. Runs after the `Update` of the
    // display, which also changes this bar.
    void LateUpdate(float dt) override;

private:
    float _timeCounter = 0;  // seconds for which the button must still be held
};

// --- The start of a stage ---

// Covers the view of the stage until the battle's display is loaded, which has its own cover.
class CameraBlackBlocker : public Component {
public:
    static CameraBlackBlocker* Instance();
};
class EanbleMainCameraWhenStart : public Component {
public:
    void Start() override;
};

}  // namespace redev::quastel
