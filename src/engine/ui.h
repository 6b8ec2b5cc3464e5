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

// The interface that lives as long as the program: its canvas, the frame around what the player points at,
// and the message that pops up. The engine makes it and runs it in unscaled time.
class Ui {
public:
    pellorin::AssetManager& AssetManager;
    pellorin::MainEngine& Engine;
    std::shared_ptr<JoystickDetecive> JoystickDetective;  // the page that asks for the controller's make
    std::unique_ptr<Chapter3CookingUI> Chater3CookingUi;
    std::unique_ptr<Chapter1CookingUI> Chater1CookingUi;
    std::unique_ptr<pellorin::Chapter3WeaponUI> Chapter3WeaponUI;
    std::unique_ptr<UIStatus> Status;  // the older book of everything that the hero has

    Ui(pellorin::MainEngine& engine, pellorin::AssetManager& assets);
    ~Ui();

    void Initialize();
    void Update(float deltaTime);

    Object* CanvasRoot() const { return _canvasRoot.Get(); }
    // Puts the frame around a rectangle, where it stays; null hides it.
    void Hover(Rect* rect);
    Rect* Hovered() const { return _hovered.Get(); }
    static void PutFrame(Rect& frame, const Rect* around);
    void FollowHover();  // moves the frame along after its rectangle has moved
    // Translates the message and shows it.
    void PopMessage(std::string_view message);
    void PopWords(std::string_view words);  // shows a text that is already translated
    void DropMessage();  // hides the message; call it when the page that has shown it closes
    // Asks the player a question. The text is translated already; the callback chooses the next input state.
    void Dialogue(std::string_view text, UiDialogueCallback callback);
    // A line for developers, shown in the debug mode only.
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
