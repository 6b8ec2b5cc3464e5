#pragma once

#include <array>
#include <string>
#include <vector>

#include "engine/input_name.h"
#include "host/drawing/sprite.h"
#include "host/input/key_code.h"
#include "scene/scene_data.h"

// The first stage. Its signs show which keys to press.
namespace pellorin {

// Shows the key or mouse button that belongs to an input at present. If an input has two keys, two of these
// objects are next to each other, with a slash between them.
class ShownKey : public Component {
public:
    InputName Input = InputName::None;
    int Which = 0;      // 0: shows the first key of the input; 1: the second one
    bool Alone = true;  // false: another ShownKey is beside this one if the input has two keys
    Ref<Label> Name;    // the name of the key
    Ref<Sprite> Cap;    // the image of a key
    Ref<Sprite> Mouse;  // the image of a mouse with a marked left button
    Ref<Label> Slash;   // the slash between two keys; null except for the second key

    void Fields(FieldList& fields) override;
    void OnEnable() override { Show(); }
    void Update(float) override { Show(); }

private:
    using Keys = std::array<KeyCode, 2>;

    Keys KeysToShow() const;
    void Show();

    Keys _shown{};
    std::string _language;  // language of the key's name on the sign; a change updates the sign
};

// Shows a controller's button on a sign instead of a key, while the player uses a controller.
class TutorialButton {
public:
    // If the stage doesn't have this sign, all references are null.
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
