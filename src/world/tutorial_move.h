#pragma once

#include <vector>

#include "framework/names.h"
#include "host/scene/object.h"

namespace redev::quastel {

// Shows the player how to move, for the device that the player uses.
class TutorialMove : public Component {
public:
    // Index 1 is for a controller, 2 is for the keyboard; the object at index 0 never changes.
    std::vector<Ref<Object>> Hints;

    void Fields(FieldList& fields) override { fields.Add("Hints", Hints); }
    void OnEnable() override { Refresh(); }
    void Update(float) override { Refresh(); }

    void Refresh();
};

}  // namespace redev::quastel
