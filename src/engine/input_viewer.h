#pragma once

#include <vector>

#include "engine/input_manager.h"
#include "host/ui/graphics.h"

// Shows on the screen which keys the player presses, for test scenes and recordings. An object that shows a
// key must have the name of the input, such as "Jump". No stage uses these classes.
namespace redev::quastel {

// Shows a stick's axis as a knob between two ends.
class AxisPair : public Component {
public:
    Ref<Object> Min, Max, Knot;

    void Fields(FieldList& fields) override;
    void Refresh(float lerp);  // moves the knob; `lerp` is its position, from -1 to 1
};

// Shows a key of the current key scheme. A cover lies over the key, and is hidden while the key is held.
class ButtonPair : public Component {
public:
    std::vector<Ref<InputKey>> Keys;  // the keys in the current scheme that have the same name as this object
    Ref<Object> Show;                 // covers the key, and is hidden while the player holds the key

    void Fields(FieldList& fields) override;
    void Press(bool down);
};

class InputViewer : public Component {
public:
    std::vector<Ref<AxisPair>> Axes;
    std::vector<Ref<ButtonPair>> Buttons;

    void Fields(FieldList& fields) override;
    void Update(float dt) override;

    // Finds the keys of the current key scheme for each button.
    void Gather();
    // Replaces the buttons by new ones without an image, one for each key of the current key scheme.
    void Generate();
};

// Shows the name of the button that the player holds on the first controller.
class JoystickInputViewer : public Component {
public:
    Ref<Text> Label;

    void Fields(FieldList& fields) override { fields.Add("Label", Label); }
    void Update(float dt) override;
};

}  // namespace redev::quastel
