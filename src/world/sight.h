#pragma once

#include <vector>

#include "host/physics/collider.h"
#include "world/interactable.h"

// The sight of a figure that walks by itself: what it can see and use. No stage uses it. For the sight of
// animals see `wildlife/brain.h`, for the reach of monsters `monsters/range_finder.h`.
namespace redev::quastel {

// At the start, sets its collider's width to half the height of the camera's view.
class SightModifier : public Component {
public:
    Ref<BoxCollider> Collider;

    void Fields(FieldList& fields) override { fields.Add("Collider", Collider); }
    void Update(float dt) override;
};

class InteractableFinder : public Component {
public:
    Ref<host::Collider> Sight;
    std::vector<Ref<Interactable>> InteractablesInSight;

    void Fields(FieldList& fields) override { fields.Add("Sight", Sight); }
    void Update(float dt) override;

private:
    std::vector<host::Collider*> _found;
};

// Chooses the first thing in sight that the figure hasn't used yet.
class InteractableChooser : public Component {
public:
    Ref<quastel::InteractableFinder> InteractableFinder;
    std::vector<Ref<Interactable>> InteratingTargets, Interated;
    Ref<Interactable> TheTarget;  // null if nothing is left

    void Fields(FieldList& fields) override { fields.Add("InteractableFinder", InteractableFinder); }
    void Update(float dt) override;
};

}  // namespace redev::quastel
