#pragma once

#include <string>
#include <string_view>

#include "host/input/input.h"
#include "host/input/pads.h"

// Receives all input. The window's events, the scripts that play the game and the tests all report here, so
// the game can't tell them apart. Reports take effect in the next frame.
namespace host {

class InputFeed {
public:
    // Mouse buttons are keys, too. JoystickButton codes press the buttons of the first controller. If a key
    // is reported as pressed twice without a release, this counts as the keyboard's repeat.
    void Key(KeyCode code, bool down);
    void Text(std::string_view typed);
    void ComposeText(std::string_view composed);
    void MoveMouse(Vec2 place);
    void TurnWheel(Vec2 notches);

    // The caller chooses the number of a finger. Finger 0 also moves the mouse, for pages that ask for the
    // position of the pointer.
    static constexpr int kPointingFinger = 0;
    void TouchDown(int finger, Vec2 place);
    void TouchMove(int finger, Vec2 place);
    void TouchUp(int finger);

    // Returns the controller's number, from 0 to 7. Returns -1 if there are already eight controllers.
    int PlugIn(std::string_view name, PadMake make);
    void PlugOut(int pad);
    // Reports how far a control is pressed, from 0 to 1. A stick is four controls, one for each direction.
    // The controller's numbered buttons are updated automatically.
    void MovePad(int pad, PadControl control, float amount);

    // Call this when another window gets the keyboard, because keys that are released there are never
    // reported.
    void ReleaseAll();

private:
    void ReleasePads();
};
InputFeed& Devices();

// Turns everything that the devices have reported into the input of this frame. StartInput makes this a step
// of every frame.
void ReadInput(float seconds);

}  // namespace host
