#pragma once

#include <array>
#include <string>
#include <vector>

#include "engine/input_name.h"
#include "host/drawing/sprite.h"
#include "host/input/key_code.h"
#include "scene/scene_data.h"

// The first stage, whose signs show which keys to press.
namespace pellorin {

// Shows a key that an input is bound to at present, as a picture in the world: a cap with its name, or a
// mouse. Two of them, with a slash between, share the middle of their place.
class ShownKey : public Component {
public:
    InputName Input = InputName::None;
    int Which = 0;      // of the input's keys
    bool Alone = true;  // no other object shows the other key
    Ref<Label> Name;    // on the cap
    Ref<Sprite> Cap;    // for keys
    Ref<Sprite> Mouse;  // with its left button marked
    Ref<Label> Slash;   // of the second key

    void Fields(FieldList& fields) override;
    void OnEnable() override { Show(); }
    void Update(float) override { Show(); }

private:
    using Keys = std::array<KeyCode, 2>;

    Keys Wanted() const;
    void Show();

    Keys _shown{};
    std::string _language;  // in which the cap is written
};

// Shows on one sign the controller's button in place of the key, while the player has a controller in hand.
class TutorialButton {
public:
    // Its parts are null if the stage has no such sign.
    TutorialButton(std::string_view sign, std::string_view keyboard, quastel::InputName input);
    void Update();

private:
    Ref<Object> _jumpKeyboard;
    Ref<Sprite> _jumpSpriteRender;
    quastel::InputName _inputName;
};

class SceneDataTutorial : public SceneData {
public:
    Routine Init(BattleManager2Component& runtime) override;
    void Update(float dt) override;
    StageNeeds Needs() const override;

private:
    std::vector<TutorialButton> _buttons;
};

}  // namespace pellorin
