#pragma once

#include <vector>

#include "framework/names.h"
#include "host/scene/object.h"

namespace redev::quastel {

// Hints at how to move, for the device that was used last.
class TutorialMove : public Component {
public:
    std::vector<Ref<Object>> Hints;  // 0 stays as it is, 1 is for a controller, 2 for the keyboard

    void Fields(FieldList& fields) override { fields.Add("Hints", Hints); }
    void Update(float) override { Refresh(); }

    void Refresh();
    bool IsJoystick();
    bool GetOnOff(int index) const { return (index == 1 && _isJoystick) || (index == 2 && !_isJoystick); }

private:
    bool _isJoystick = false;
};

}  // namespace redev::quastel
