/*
 * Gives a figure sight in steps: one component sizes a box from the camera, another collects what
 * overlaps a collider, and the last picks a target from that list.
 */
#include "world/sight.h"

#include "framework/collections.h"
#include "host/drawing/camera.h"
#include "host/physics/physics.h"
#include "host/ui/canvas.h"

namespace redev::quastel {

void SightModifier::Update(float) {
    Collider->IsTrigger = true;
    if (const Camera* camera = Camera::Main()) {
        const float size = camera->OrthographicSize;
        Collider->Size = {size, size / kScreenSize.x * kScreenSize.y};
        // Without a camera it stays enabled and tries again at the next update.
        SetEnabled(false);
    }
}

void InteractableFinder::Update(float) {
    constexpr size_t kMaxFound = 30;
    InteractablesInSight.clear();
    _found.clear();
    Overlap(*Sight, _found);
    // The limit counts colliders, not interactables. The minimum keeps a shorter list from being
    // filled up with null pointers.
    _found.resize(std::min(_found.size(), kMaxFound));
    for (const host::Collider* collider : _found) {
        if (Interactable* thing = Interactable::Find(collider)) {
            InteractablesInSight.emplace_back(*thing);
        }
    }
}

void InteractableChooser::Update(float) {
    InteratingTargets = InteractableFinder->InteractablesInSight;
    std::erase_if(InteratingTargets, [this](const auto& thing) { return Contains(Interated, thing); });
    TheTarget = InteratingTargets.empty() ? nullptr : InteratingTargets.front();
}

}  // namespace redev::quastel
