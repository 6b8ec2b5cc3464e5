#pragma once

#include "wildlife/cattle.h"
#include "wildlife/species.h"

namespace redev::quastel {

// All cows and bulls of a stage. Calves are counted separately.
class MatureCattleSpecies : public SpecisManager {
public:
    static MatureCattleSpecies& FindOrCreate();

    int GetCurrenPopulation() const override;  // returns 0 unless there are both cows and bulls

    // Returns the cow or bull with this `MovingCollider`, or null.
    template <class T>
    T* Find(const host::Collider& body) const {
        for (const Ref<Component>& one : Instances) {
            auto* found = dynamic_cast<T*>(one.Get());
            if (found && found->MovingCollider() == &body) {
                return found;
            }
        }
        return nullptr;
    }
};

}  // namespace redev::quastel
