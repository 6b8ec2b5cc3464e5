#pragma once

#include <vector>

#include "host/physics/collider.h"
#include "world/interactable.h"

// For a figure that walks by itself: finds the things that it can see and use. No stage uses these classes.
// For what animals see, look into `wildlife/brain.h`; for the range of monsters, into
// `monsters/range_finder.h`.
namespace redev::quastel {

// When the scene starts, gives its collider the proportions of the screen, and 28 % of the width and height
// of the camera's view.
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

// Chooses the first thing in sight that isn't in the list `Interated`.
class InteractableChooser : public Component {
public:
    Ref<quastel::InteractableFinder> InteractableFinder;
    std::vector<Ref<Interactable>> InteratingTargets, Interated;
    Ref<Interactable> TheTarget;  // null if the figure sees nothing that it hasn't used yet

    void Fields(FieldList& fields) override { fields.Add("InteractableFinder", InteractableFinder); }
    void Update(float dt) override;
};

}  // namespace redev::quastel
