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

// Small components of the battle's display: lines of messages, the hero's revival, and the curtain that hides
// a stage until the display is there.
namespace redev::quastel {

// One of the lines on which the display tells the player what happens, in three columns.
class ConsoleLine : public Component {
public:
    static constexpr std::string_view Show = "Show", Clear = "Clear";
    static constexpr float kMargin = 14;  // points between the text and the panel's left and right edges
    // Fraction of the clip "Show" after which the line is fully visible.
    static constexpr float kShownProgress = 0.04f;

    Ref<Text> _Text, _Center, _Right;
    Ref<Rect> Paper;  // the panel behind the text
    Ref<Animator> _animator;

    void Fields(FieldList& fields) override;
    void Refresh(std::string_view content, std::string_view center, std::string_view right);
    void Stay();  // restarts the time for which the line is visible
};

// Shows the last messages, the newest at the bottom. If the newest message is repeated, its line only stays
// longer. A group on its object lays the lines out.
class ScreenConsole : public Component {
public:
    static inline Ref<ScreenConsole> Instance;

    void Awake() override;
    // Takes untranslated texts.
    void Log(std::string_view text, std::string_view center = {}, std::string_view right = {});

private:
    std::vector<Ref<ConsoleLine>> _qLines;  // the oldest first
    std::array<std::string, 3> _newest;     // the newest message, translated
};

// --- After the hero's death ---

// Revives the hero. A stage with a revival of its own replaces this event until the stage ends.
class ReviveEvent {
public:
    virtual ~ReviveEvent() = default;
    virtual void Revive();
};

// The death message calls CanRevive when it has been read: the screen is covered, and a moment later
// `ReviveEvent` revives the hero.
class ReviveAvailibleReciever : public Component {
public:
    static inline std::shared_ptr<quastel::ReviveEvent> ReviveEvent =
        std::make_shared<quastel::ReviveEvent>();

    void Fields(FieldList& fields) override;
    void CanRevive();
    void Update(float dt) override;

private:
    float _counter = 0;  // seconds until the revival
};

// Revives the hero a moment after it is enabled, even if the stage has a ReviveEvent of its own. No stage
// uses it.
class DelayRevive : public Component {
public:
    void OnEnable() override;
    void Update(float dt) override;

private:
    float _counter = 0;  // seconds until the revival
};

// A button for heroes who are stuck: held for three seconds it ends the hero's life, and he begins again at
// his last save point.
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
    void LateUpdate(float dt) override;  // runs after the display's `Update`, whose progress it replaces

private:
    float _timeCounter = 0;  // seconds for which the button must still be held
};

// --- The start of a stage ---

// Covers the stage's camera until the battle's display is loaded, which has a cover of its own.
class CameraBlackBlocker : public Component {
public:
    static CameraBlackBlocker* Instance();
};
class EanbleMainCameraWhenStart : public Component {
public:
    void Start() override;
};

}  // namespace redev::quastel
