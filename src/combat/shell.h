#pragma once

#include "framework/names.h"
#include "host/physics/collider.h"

namespace redev::quastel {

// A cover around a fighter, such as the glass lid over a boss. A blow or shot that hits the collider on this
// object hits the fighter inside. There is at most one shell at a time.
class Shell : public Component {
public:
    Ref<Collider> Inside;  // the fighter's own collider

    void Fields(FieldList& fields) override { fields.Add("Inside", Inside); }
    void OnEnable() override { _active = *this; }
    void OnDisable() override { _active = {}; }

    // Returns the collider of the fighter inside if `touched` is a shell, and otherwise `touched` itself.
    static Collider& InsideOf(Collider& touched);
    // Returns the area in which a shot hits the fighter. If there is a shell around the fighter, it counts.
    static Area AreaAround(const Collider& fighter);

private:
    static inline Ref<Shell> _active;
};

}  // namespace redev::quastel
