#pragma once

#include <vector>

#include "host/physics/collider.h"
#include "world/interactable.h"

// What somebody who walks by himself can see and use. No stage uses it; whom animals see is in
// `wildlife/brain.h`, whom monsters reach in `monsters/range_finder.h`.
namespace redev::quastel {

// As wide as what the camera shows is high; then its work is done.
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

// Chooses the first thing in sight that he hasn't dealt with.
class InteractableChooser : public Component {
public:
    Ref<quastel::InteractableFinder> InteractableFinder;
    std::vector<Ref<Interactable>> InteratingTargets, Interated;
    Ref<Interactable> TheTarget;  // none where nothing is left

    void Fields(FieldList& fields) override { fields.Add("InteractableFinder", InteractableFinder); }
    void Update(float dt) override;
};

}  // namespace redev::quastel
