#pragma once

#include <vector>

#include "framework/names.h"
#include "host/ui/canvas.h"

namespace redev::quastel::BuffBook {

// Tells whether the object that once held some pictures is shown.
class ParentTrigger : public Component {
public:
    bool Changed = true;  // since the pictures were last told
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

// Gathers all pictures of a canvas behind its words, so that they are drawn in a row. Each goes on as if its
// parent still held it: it moves with it, and hides with it as soon as somebody refreshes them.
class CanvasOptimizer {
public:
    std::vector<OldParientPair> Pairs;

    void Optimize(Canvas& canvas);
    void RefreshActives();  // once a frame; costs nothing while no parent is switched
};

}  // namespace redev::quastel::BuffBook
