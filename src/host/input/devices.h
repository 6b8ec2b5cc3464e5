#pragma once

#include <string>
#include <string_view>

#include "host/input/input.h"
#include "host/input/pads.h"

// The source of all input: the window's events, the scripted player and the tests all report here, and the
// game can't tell them apart. Reports take effect in the next frame.
namespace host {

class InputFeed {
public:
    // Mouse buttons are keys too. JoystickButton codes press the first controller's button. A second press
    // without a release is the keyboard's repeat.
    void Key(KeyCode code, bool down);
    void Text(std::string_view typed);
    void ComposeText(std::string_view composed);
    void MoveMouse(Vec2 place);
    void TurnWheel(Vec2 notches);

    // The caller chooses a finger's number. Finger 0 also moves the mouse, for pages that ask where the
    // pointer is.
    static constexpr int kPointingFinger = 0;
    void TouchDown(int finger, Vec2 place);
    void TouchMove(int finger, Vec2 place);
    void TouchUp(int finger);

    // Returns the controller's number, 0 to 7, or -1 when all are taken.
    int PlugIn(std::string_view name, PadMake make);
    void PlugOut(int pad);
    // A control's amount from 0 to 1. A stick is four controls, one for each direction. The controller's
    // numbered buttons follow.
    void MovePad(int pad, PadControl control, float amount);

    // Call it when the window loses the keyboard: a key that is released elsewhere is never reported.
    void ReleaseAll();

private:
    void ReleasePads();
};
InputFeed& Devices();

// Turns what the devices have reported into the input of this frame. The world's frame calls it; see
// StartInput.
void ReadInput(float seconds);

}  // namespace host
