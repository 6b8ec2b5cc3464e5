/*
 * Makes the tutorial's signs match the player's input device. `ShownKey` draws the keys bound to
 * an input and redraws them when the binding or language changes. `TutorialButton` hides a sign's
 * keyboard picture and shows a button image while a controller is in use. `SceneDataTutorial`
 * creates one such button for each entry of `kSigns` and updates them in each frame; `Needs` reads
 * the same table, so a new entry is also required of the stage.
 */
#include "scene/tutorial.h"

#include <algorithm>

#include "engine/asset_manager.h"
#include "engine/key_labels.h"
#include "engine/settings.h"
#include "engine/user_input.h"
#include "framework/utility.h"
#include "hero/keys.h"
#include "host/base/log.h"
#include "host/scene/scene.h"
#include "localization/translated_words.h"
#include "progress/save_slots.h"
#include "progress/user_data.h"

namespace pellorin {
namespace {

// `Path` gives the place of the button image, `Keyboard` is the object that it replaces, and
// `Input` selects the image.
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

constexpr size_t kMaxBytesOnCap = 3;  // an arrow has 3 bytes; a key with a longer label is drawn wider
// `ShownKey::Show` centres pairs of keys with these widths, so they must match the images.
constexpr float kCapWidth = 0.47f, kWideCapWidth = 0.68f, kMouseWidth = 0.37f, kKeySpacing = 0.16f;
constexpr float kButtonScale = 2;  // factor for the images of buttons, which are made for menus

bool IsOnMouse(KeyCode key) {
    return key == KeyCode::Mouse0 || key == KeyCode::Mouse1;
}

bool IsWide(KeyCode key) {
    return KeyLabel(key).size() > kMaxBytesOnCap;
}

float WidthOf(KeyCode key) {
    return IsOnMouse(key) ? kMouseWidth : IsWide(key) ? kWideCapWidth : kCapWidth;
}

}  // namespace

void ShownKey::Fields(FieldList& fields) {
    fields.Add("Input", Input).Add("Which", Which).Add("Alone", Alone);
    fields.Add("Name", Name).Add("Cap", Cap).Add("Mouse", Mouse).Add("Slash", Slash);
}

ShownKey::Keys ShownKey::KeysToShow() const {
    Keys keys{};
    const UserInputKey* input = InputKey::GetInputKey(Input);
    if (input && !Porting::IsMobile) {
        size_t count = 0;
        // Skips unbound entries, so a key that is only bound in second place moves to the first:
        // {None, E} becomes {E, None}. Keys after the second are ignored.
        for (KeyCode key : input->Keys()) {
            if (key != KeyCode::None && count < keys.size()) {
                keys[count++] = key;
            }
        }
    }
    return keys;
}

void ShownKey::Show() {
    const std::string& language = SaveUniversal::Current.Language_String;
    // `Show` runs in each frame, so it stops here unless the keys or the language have changed.
    if (const Keys wanted = KeysToShow(); wanted == _shown && language == _language) {
        return;
    } else {
        _shown = wanted;
        _language = language;
    }
    // `Which` must be 0 or 1, because it is an index here and `1 - Which` selects the neighbour.
    const KeyCode key = _shown[Which], other = _shown[1 - Which];
    const bool isShown = key != KeyCode::None, isMouse = IsOnMouse(key);
    Mouse->SetEnabled(isShown && isMouse);
    // The image marks the left button, so it is mirrored for the right one.
    Mouse->FlipX = key == KeyCode::Mouse1;
    Cap->SetEnabled(isShown && !isMouse);
    Cap->Show(IsWide(key) ? "prop/key_cap_wide" : "prop/key_cap");
    Name->SetEnabled(isShown && !isMouse);
    ShowTranslated(*Name, KeyLabel(key));

    const bool isPair = isShown && !Alone && other != KeyCode::None;
    const float side = Which == 0 ? -1.0f : 1.0f;
    // Each key moves by half of the gap plus the other key's width, which centres the pair as a
    // whole. With a normal key (0.47) and then a wide one (0.68), the first goes to -0.42 and the
    // second to 0.315. The outer edges are then at -0.655 and 0.655, with a gap of 0.16 between
    // the keys.
    Owner().SetLocalPosition({isPair ? side * (kKeySpacing + WidthOf(other)) / 2 : 0, 0});
    if (Slash) {
        Slash->SetEnabled(isPair);
        // Measured from this key's centre, half its width plus half the gap is the middle of the
        // gap.
        Slash->Owner().SetLocalPosition({-(kKeySpacing + WidthOf(key)) / 2, 0});
    }
}

TutorialButton::TutorialButton(std::string_view sign, std::string_view keyboard, quastel::InputName input)
    : _inputName(input) {
    const Object* place = FindBelowActive(sign);
    if (!place) {
        LogError("the tutorial has no such sign", sign);
        return;
    }
    _jumpKeyboard = FindBelowActive(keyboard);
    // The input must have an entry in the table of names, because the result of the search is used
    // without a check.
    const std::string_view name = std::ranges::find(NamesOf(input), input, &NameOf<InputName>::second)->first;
    Object& button = CreateObject(std::string(name) + " Button");
    // The position is copied once, so the button doesn't follow a sign that moves later.
    button.SetPosition(place->Position());
    button.SetLocalScale({kButtonScale, kButtonScale, 1});
    _jumpSpriteRender = button.Add<Sprite>();
    _jumpSpriteRender->Sorting = SortingLayer::UI;
}

void TutorialButton::Update() {
    const bool isPad = keys::IsUsingJoystick();
    // True only if the picture is in the wrong state: visible with a controller, or hidden without
    // one. This avoids setting the same state in each frame.
    if (_jumpKeyboard && _jumpKeyboard->ActiveSelf() == isPad) {
        _jumpKeyboard->SetActive(!isPad);
    }
    if (_jumpSpriteRender) {
        _jumpSpriteRender->SetEnabled(isPad);
        _jumpSpriteRender->Image = AssetManager::Instance->joystickButtons.GetSprite(_inputName);
    }
}

Routine SceneDataTutorial::Init(BattleManager2Component& runtime) {
    if (UserData::Current().SavePointName.empty()) {
        // Requests the screenshot for the saved game, because no save point in this stage takes one.
        SaveSlotsUi::IsPictureDue = true;
    }
    // Drops the buttons of an earlier `Init`, which would otherwise stay in the list beside the
    // new ones.
    _buttons.clear();
    for (const Sign& sign : kSigns) {
        // Lets the sign show the right button before the screen becomes visible.
        _buttons.emplace_back(sign.Path, sign.Keyboard, sign.Input).Update();
    }
    // Passes on the base routine without being a coroutine itself, so the code above runs at once
    // when `Init` is called.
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
