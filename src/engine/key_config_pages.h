#pragma once

#include <memory>

#include "engine/input_name.h"
#include "engine/input_state.h"
#include "engine/option_pages.h"
#include "host/input/key_code.h"

// The part of the options menu that changes keys: a button that brings back the defaults, and below it a row
// for each input whose keys can be changed.
namespace pellorin {

class SetKey;

class OptionSubPageKeyConfigCells : public OptionSubPage {
public:
    // `root` holds the templates of a row: "Pair" has the colour of a pressed one, "Pair (1)" the normal one.
    OptionSubPageKeyConfigCells(Object& root, pellorin::MainEngine& engine);

    // Call it in each frame while the menu is open, with unscaled time.
    void Update(float deltaTime);
    void Show() override;
    // Asks for the row's new key.
    void Confirm() override;
    void Cancel() override { BackToList(); }
    void RefreshLite() override;
    // Shows all rows in the present language and with the present keys.
    void RefreshRows();

private:
    friend class SetKey;
    struct KeyboardInputPair {
        quastel::InputName InputName;
        TextLocalizer Name;
        Ref<Text> Keys;
        Ref<Image> Frame, ButtonIcon;
    };
    // Takes the input back from the question for a key.
    void Resume();

    pellorin::MainEngine& _mainEngine;
    std::vector<KeyboardInputPair> _keyboardInputPairs;
    Color _colorPress, _colorNormal;
    float _disableDelay = 0;  // seconds in which the newly chosen key can't confirm anything
    Ref<Object> _configuring;
    TextLocalizer _configuringText;
    std::shared_ptr<SetKey> _setKey;
    std::shared_ptr<UserInputState> _asker;  // had the input before the question, and gets it back
};

class OptionSubPageKeyConfig : public OptionSubPage {
public:
    // The cursor moves down from here to `cells`.
    OptionSubPageKeyConfig(Object& root, OptionSubPageKeyConfigCells& cells);

    void Confirm() override;
    void Cancel() override { BackToList(); }
    void RefreshLite() override;

private:
    OptionSubPageKeyConfigCells& _cells;
};

// Waits for the key that an input is to have. The key is taken away from all others.
class SetKey : public UserInputState {
public:
    explicit SetKey(OptionSubPageKeyConfigCells& page) : _page(page) {}

    void Ask(quastel::InputName input);
    void Update(float deltaTime, pellorin::MainEngine& engine) override;

private:
    static void Bind(KeyCode key, quastel::InputName input);

    OptionSubPageKeyConfigCells& _page;
    quastel::InputName _input = quastel::InputName::None;
    float _cooldown = 0;  // seconds in which the key that confirmed the row doesn't count
};

}  // namespace pellorin
