#pragma once

#include <vector>

#include "framework/names.h"
#include "host/scene/object.h"

namespace redev::quastel {

// Shows the player how to move, for the device that the player uses.
class TutorialMove : public Component {
public:
    // The hint for controllers is at index 1, the one for the keyboard at index 2. Index 0 isn't used.
    std::vector<Ref<Object>> Hints;

    void Fields(FieldList& fields) override { fields.Add("Hints", Hints); }
    void OnEnable() override { Refresh(); }
    void Update(float) override { Refresh(); }

    void Refresh();
};

}  // namespace redev::quastel
