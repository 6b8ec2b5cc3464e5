#pragma once

#include <array>
#include <memory>
#include <vector>

#include "engine/input_state.h"
#include "localization/text_localizer.h"
#include "ui/framework/scene_loader.h"

namespace pellorin {

class Ui;

// The pause page, where the player can continue, change the settings or leave. The quit key opens it during
// play. It loads its own scene and unloads it again.
class PauseUi : public UserInputState, public std::enable_shared_from_this<PauseUi> {
public:
    static constexpr std::string_view ConfirmSfx = "event:/UISfx/MouseClickButton",
                                      HoverSfx = "event:/UISfx/MouseHoverButton";

    void Enter(pellorin::MainEngine& engine) override;
    void Update(float deltaTime, pellorin::MainEngine& engine) override;
    void Exit() override;
    void Close(pellorin::MainEngine& engine);
    void Click(Rect& rect, pellorin::MainEngine& engine) override;
    void Hover(Rect& rect, pellorin::MainEngine& engine) override;

private:
    void Bind();
    void ShowChoices();
    void MoveFrame();
    void ReportController(Ui& ui);
    void Confirm(pellorin::MainEngine& engine);

    SceneLoader _sceneLoader{"systemUiRemake"};
    int _index = 0;
    bool _closed = false;
    bool _isPadMissing = false;
    bool _wasPaused = false;  // true: the game was already paused when the page opened
    Ref<Scene> _stage;        // the stage in which the page was opened
    Ref<Object> _root;        // null until the page's scene is loaded
    std::array<TextLocalizer, 4> _mainTexts;
    Ref<Rect> _mainSelection;
    std::vector<Ref<Rect>> _mainRects;  // the rectangles of the choices
};

}  // namespace pellorin
