#pragma once

#include <vector>

#include "framework/names.h"
#include "host/ui/canvas.h"

namespace redev::quastel::BuffBook {

// Belongs to the original parent of images that `CanvasOptimizer` has moved. Stores whether this parent is
// active, so that `CanvasOptimizer` can hide the images together with it.
class ParentTrigger : public Component {
public:
    bool Changed = true;  // true: the object was switched on or off since the last `RefreshActives`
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

// Moves all images of a canvas behind its texts, so that the images can be drawn together. Each image still
// follows its original parent when that is moved or hidden.
class CanvasOptimizer {
public:
    std::vector<OldParientPair> Pairs;

    void Optimize(Canvas& canvas);
    // hides and shows images together with their original parents; call this in each frame
    void RefreshActives();
};

}  // namespace redev::quastel::BuffBook
