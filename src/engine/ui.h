#pragma once

#include <memory>
#include <string_view>

#include "components/fx_manager.h"
#include "framework/names.h"
#include "host/ui/rect.h"
#include "localization/text_localizer.h"

namespace redev::quastel {
class TelportingUI;
}

namespace pellorin {

class AssetManager;
class Chapter1CookingUI;
class Chapter3CookingUI;
class Chapter3WeaponUI;
class DiaBox;
class JoystickDetecive;
class MainEngine;
class SystemOptionsUiMainNav;
class UIStatus;
struct UiDialogueCallback;

// The part of the interface that exists as long as the program runs: the canvas, the frame around the
// selected button or cell, and the message that pops up. The engine creates it and updates it with unscaled
// time.
class Ui {
public:
    pellorin::AssetManager& AssetManager;
    pellorin::MainEngine& Engine;
    std::shared_ptr<JoystickDetecive> JoystickDetective;  // the page that asks for the controller's make
    std::unique_ptr<Chapter3CookingUI> Chater3CookingUi;
    std::unique_ptr<Chapter1CookingUI> Chater1CookingUi;
    std::unique_ptr<pellorin::Chapter3WeaponUI> Chapter3WeaponUI;
    std::unique_ptr<UIStatus> Status;  // the older status book, which lists everything that the hero has

    Ui(pellorin::MainEngine& engine, pellorin::AssetManager& assets);
    ~Ui();

    void Initialize();
    void Update(float deltaTime);

    Object* CanvasRoot() const { return _canvasRoot.Get(); }
    // Puts the frame around a rectangle, until the next call. Null hides the frame.
    void Hover(Rect* rect);
    Rect* Hovered() const { return _hovered.Get(); }
    static void PutFrame(Rect& frame, const Rect* around);
    void FollowHover();  // moves the frame to the new position of its rectangle
    // Translates the message and shows it.
    void PopMessage(std::string_view message);
    void ShowTranslatedMessage(std::string_view words);  // shows a text that is already translated
    void HideMessage();  // hides the message; call this when the page that has shown the message closes
    // Asks the player a question. `text` must already be translated, and `callback` must request the next
    // input state.
    void Dialogue(std::string_view text, UiDialogueCallback callback);
    // Shows a line of text for developers, in debug mode only.
    void SetDebugDescription(std::string_view text);

private:
    std::unique_ptr<SystemOptionsUiMainNav> _systemOptions;
    std::unique_ptr<redev::quastel::TelportingUI> _temples;
    std::shared_ptr<DiaBox> _diaBox;
    Ref<Object> _canvasRoot;
    Ref<Rect> _hover, _hovered;
    Ref<Text> _debugDescription;
    Ref<FxManager> _popFx;
    TextLocalizer _popText;
};

}  // namespace pellorin
