#pragma once

#include <vector>

#include "engine/input_manager.h"
#include "host/ui/graphics.h"

// Shows on the screen what the player presses: for test scenes and for recordings. Each object of the display
// is named after its key. No stage has it.
namespace redev::quastel {

// Shows an axis as a knob between two ends.
class AxisPair : public Component {
public:
    Ref<Object> Min, Max, Knot;

    void Fields(FieldList& fields) override;
    void Refresh(float lerp);  // -1 to 1
};

// Shows a key of the scheme in use. The cover over it is hidden while the key is held.
class ButtonPair : public Component {
public:
    std::vector<Ref<InputKey>> Keys;  // the scheme's keys with the name of this object
    Ref<Object> Show;                 // the cover over the key

    void Fields(FieldList& fields) override;
    void Press(bool down);
};

class InputViewer : public Component {
public:
    std::vector<Ref<AxisPair>> Axes;
    std::vector<Ref<ButtonPair>> Buttons;

    void Fields(FieldList& fields) override;
    void Update(float dt) override;

    // Gives each button its keys of the scheme in use.
    void Gather();
    // Replaces the buttons by new ones without an image, one for each key of the scheme in use.
    void Generate();
};

// Shows the name of the button that is held on the first controller.
class JoystickInputViewer : public Component {
public:
    Ref<Text> Label;

    void Fields(FieldList& fields) override { fields.Add("Label", Label); }
    void Update(float dt) override;
};

}  // namespace redev::quastel
