#pragma once

#include <vector>

#include "framework/names.h"
#include "host/ui/canvas.h"

namespace redev::quastel::BuffBook {

// Tracks whether an object is active, for the images that CanvasOptimizer has moved out of it.
class ParentTrigger : public Component {
public:
    bool Changed = true;  // true if the object was switched on or off since the last `RefreshActives`
    bool Active = false;

    void OnEnable() override { Set(true); }
    void OnDisable() override { Set(false); }

private:
    void Set(bool active) {
        Changed = true;
        Active = active;
    }
};

struct OldParientPair {
    Ref<ParentTrigger> OldParent;
    Ref<Object> MySelf;
};

// Moves all images of a canvas behind its texts, so that they are drawn in one batch. Each image still
// follows its former parent: it moves with the parent, and RefreshActives hides it with the parent.
class CanvasOptimizer {
public:
    std::vector<OldParientPair> Pairs;

    void Optimize(Canvas& canvas);
    void RefreshActives();  // call it once a frame; costs nothing while no parent is switched
};

}  // namespace redev::quastel::BuffBook
