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

// Draws the key to which an input is bound now: a key cap with the key's name, or a mouse. If an input has
// two keys, two of these objects stand side by side, with a slash between them.
class ShownKey : public Component {
public:
    InputName Input = InputName::None;
    int Which = 0;      // 0: shows the input's first key; 1: shows its second key
    bool Alone = true;  // no other object shows the input's second key
    Ref<Label> Name;    // the key's name, on the cap
    Ref<Sprite> Cap;    // the image of a keycap
    Ref<Sprite> Mouse;  // the image of a mouse with its left button marked
    Ref<Label> Slash;   // between two keys; only the object of the second key has it

    void Fields(FieldList& fields) override;
    void OnEnable() override { Show(); }
    void Update(float) override { Show(); }

private:
    using Keys = std::array<KeyCode, 2>;

    Keys Wanted() const;
    void Show();

    Keys _shown{};
    std::string _language;  // the language of the text on the cap
};

// Shows the controller's button on a sign instead of the key, while the player uses a controller.
class TutorialButton {
public:
    // All references are null if the stage has no such sign.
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
