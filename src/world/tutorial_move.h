#pragma once

#include <vector>

#include "framework/names.h"
#include "host/scene/object.h"

namespace redev::quastel {

// Hints at how to move, for the device in use.
class TutorialMove : public Component {
public:
    std::vector<Ref<Object>> Hints;  // index 0 is never switched, 1 is for a controller, 2 for the keyboard

    void Fields(FieldList& fields) override { fields.Add("Hints", Hints); }
    void OnEnable() override { Refresh(); }
    void Update(float) override { Refresh(); }

    void Refresh();
};

}  // namespace redev::quastel
