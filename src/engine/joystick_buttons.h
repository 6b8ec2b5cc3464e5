#pragma once

#include "engine/input_name.h"
#include "engine/joystick.h"
#include "host/drawing/picture.h"
#include "host/input/pads.h"

// The images of a controller's buttons. If a button has no image, the caller shows the key's name or nothing.
namespace redev {

struct Xbox {
    const Picture *A_Button = nullptr, *B_Button = nullptr, *X_Button = nullptr, *Y_Button = nullptr;
    const Picture *LeftBumper = nullptr, *Right_Bumper = nullptr;
    const Picture *Back_Button = nullptr, *Start_Button = nullptr;
    const Picture *LeftTrigger = nullptr, *RightTrigger = nullptr;

    const Picture* GetSprite(PadControl control) const;
};

struct PlayStation {
    const Picture *L1 = nullptr, *o = nullptr, *x = nullptr, *square = nullptr, *triangle = nullptr;
    const Picture *r1 = nullptr, *l2 = nullptr, *r2 = nullptr;
    const Picture *share = nullptr, *options = nullptr, *PS = nullptr;
    const Picture *L3 = nullptr, *R3 = nullptr;

    const Picture* GetSprite(PadControl control) const;
};

// The images of all buttons. AssetManager has the only instance. All functions return images for the make of
// the player's controller.
class JoyStickButtons {
public:
    redev::Xbox Xbox;
    redev::PlayStation PlayStation;
    // Shown for an input that has no button, because the player gave its button to another input.
    const Picture* Nothing = nullptr;

    // Returns the image of the controller's button for this input. If no controller is in use, returns the
    // image of the first controller button that the player has set as a key for this input. Returns null if
    // there is none.
    const Picture* GetSprite(quastel::InputName name) const;
    const Picture* GetInteractButton() const { return GetSprite(quastel::InputName::Interact); }
    const Picture* GetSprite(PadControl control) const;
    const Picture* GetSprite(KeyCode numberedButton) const;
};

}  // namespace redev
