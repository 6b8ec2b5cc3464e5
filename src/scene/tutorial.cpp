#include "scene/tutorial.h"

#include <algorithm>

#include "engine/asset_manager.h"
#include "engine/user_input.h"
#include "hero/keys.h"
#include "host/base/log.h"
#include "host/scene/scene.h"

namespace pellorin {
namespace {

struct Sign {
    std::string_view Path, Keyboard;
    InputName Input;
};
constexpr Sign kSigns[] = {
    {"Tutorial/Jump", "Tutorial/Jump/WtoJump", InputName::Jump},
    {"Tutorial/tutorialItemBag", "Tutorial/tutorialItemBag/WASD", InputName::UIIngredients},
    {"Tutorial/tutorialRoll", "Tutorial/tutorialRoll/WASD", InputName::Dodge},
    {"Tutorial/Attack (1)", "Tutorial/Attack (1)/MouseAttaack", InputName::MainAttack},
    {"Tutorial/Attack", "Tutorial/Attack/MouseAttaack", InputName::SubAttack},
};

constexpr size_t kLettersOnCap = 3;
constexpr float kButtonSize = 2;  // pictures of buttons are made for menus, where they are shown in full size

}  // namespace

void ShownKey::Fields(FieldList& fields) {
    fields.Add("Input", Input).Add("Name", Name).Add("Cap", Cap).Add("Mouse", Mouse);
}

void ShownKey::Show() {
    const UserInputKey* input = InputKey::GetInputKey(Input);
    const KeyCode key = input && !input->Keys().empty() ? input->Keys().front() : KeyCode::None;
    if (key == _shown) {
        return;
    }
    _shown = key;
    const bool isMouse = key == KeyCode::Mouse0 || key == KeyCode::Mouse1;
    Mouse->SetEnabled(isMouse);
    Mouse->FlipX = key == KeyCode::Mouse1;
    Cap->SetEnabled(!isMouse);
    Cap->Show(KeyName(key).size() > kLettersOnCap ? "prop/key_cap_wide" : "prop/key_cap");
    Name->SetEnabled(!isMouse);
    Name->Text = KeyName(key);
}

TutorialButton::TutorialButton(std::string_view sign, std::string_view keyboard, quastel::InputName input)
    : _inputName(input) {
    const Object* place = FindBelowActive(sign);
    if (!place) {
        LogError("the tutorial has no such sign", sign);
        return;
    }
    _jumpKeyboard = FindBelowActive(keyboard);
    const std::string_view name = std::ranges::find(NamesOf(input), input, &NameOf<InputName>::second)->first;
    Object& button = CreateObject(std::string(name) + " Button");
    button.SetPosition(place->Position());
    button.SetLocalScale({kButtonSize, kButtonSize, 1});
    _jumpSpriteRender = button.Add<Sprite>();
    _jumpSpriteRender->Sorting = SortingLayer::UI;
}

void TutorialButton::Update() {
    const bool isPad = keys::IsUsingJoystick();
    if (_jumpKeyboard && _jumpKeyboard->ActiveSelf() == isPad) {
        _jumpKeyboard->SetActive(!isPad);
    }
    if (_jumpSpriteRender) {
        _jumpSpriteRender->SetEnabled(isPad);
        _jumpSpriteRender->Image = AssetManager::Instance->joystickButtons.GetSprite(_inputName);
    }
}

Routine SceneDataTutorial::Init(BattleManager2Component& runtime) {
    _buttons.clear();
    for (const Sign& sign : kSigns) {
        _buttons.emplace_back(sign.Path, sign.Keyboard, sign.Input);
    }
    return SceneData::Init(runtime);
}

StageNeeds SceneDataTutorial::Needs() const {
    StageNeeds needs = SceneData::Needs();
    for (const Sign& sign : kSigns) {
        needs.Add(Use::Object, sign.Path);
        needs.Add(Use::Object, sign.Keyboard);
    }
    return needs;
}

void SceneDataTutorial::Update(float dt) {
    SceneData::Update(dt);
    for (TutorialButton& button : _buttons) {
        button.Update();
    }
}

}  // namespace pellorin
