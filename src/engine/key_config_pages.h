#pragma once

#include <memory>

#include "engine/input_name.h"
#include "engine/input_state.h"
#include "engine/option_pages.h"
#include "host/input/key_code.h"

// The part of the options menu that changes keys: a button that restores the defaults, and below it a cell
// for each input whose keys can be changed.
namespace pellorin {

class SetKey;

class OptionSubPageKeyConfigCells : public OptionSubPage {
public:
    // `root` has two cells as templates: "Pair" has the colour of a cell whose key is pressed, "Pair (1)" has
    // the normal colour.
    OptionSubPageKeyConfigCells(Object& root, pellorin::MainEngine& engine);

    // Call this in each frame while the menu is open, with unscaled time.
    void Update(float deltaTime);
    void Show() override;
    // Asks the player for a new key for the chosen input.
    void Confirm() override;
    void Cancel() override { BackToList(); }
    void RefreshLite() override;
    // Updates the texts of all cells to the current language and keys.
    void RefreshRows();

private:
    friend class SetKey;
    struct KeyboardInputPair {
        quastel::InputName InputName;
        TextLocalizer Name;
        Ref<Text> Keys;
        Ref<Image> Frame, ButtonIcon;
    };
    // Closes the message that asks for a new key, and gives the input back to this menu.
    void Resume();

    pellorin::MainEngine& _mainEngine;
    std::vector<KeyboardInputPair> _keyboardInputPairs;
    Color _colorPress, _colorNormal;
    float _disableDelay = 0;  // seconds for which the newly chosen key can't confirm anything
    Ref<Object> _configuring;
    TextLocalizer _configuringText;
    std::shared_ptr<SetKey> _setKey;
    std::shared_ptr<UserInputState> _asker;  // the input state before the question; it continues afterwards
};

class OptionSubPageKeyConfig : public OptionSubPage {
public:
    // If the player moves down from here, the cursor goes to `cells`.
    OptionSubPageKeyConfig(Object& root, OptionSubPageKeyConfigCells& cells);

    void Confirm() override;
    void Cancel() override { BackToList(); }
    void RefreshLite() override;

private:
    OptionSubPageKeyConfigCells& _cells;
};

// Waits until the player presses a new key for an input. If another input had this key, that other input
// loses the key.
class SetKey : public UserInputState {
public:
    explicit SetKey(OptionSubPageKeyConfigCells& page) : _page(page) {}

    void Ask(quastel::InputName input);
    void Update(float deltaTime, pellorin::MainEngine& engine) override;

private:
    static void Bind(KeyCode key, quastel::InputName input);

    OptionSubPageKeyConfigCells& _page;
    quastel::InputName _input = quastel::InputName::None;
    float _cooldown = 0;  // seconds for which the key that opened the question is ignored
};

}  // namespace pellorin
