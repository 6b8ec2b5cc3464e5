#pragma once

#include "components/camera_prisoner.h"

namespace redev::quastel {

// What the camera may show as long as a fight lasts. Then the room before it is in force again.
class FightRoom : public CameraPrisoner {
public:
    void OnEnable() override {
        _before = TheActive;
        CameraPrisoner::OnEnable();
    }
    void OnDisable() override {
        CameraPrisoner::OnDisable();
        if (!TheActive && _before && _before->IsActive()) {
            TheActive = _before;
        }
    }

private:
    Ref<CameraPrisoner> _before;
};

}  // namespace redev::quastel
