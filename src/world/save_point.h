#pragma once

#include "components/fx_manager.h"
#include "host/physics/collider.h"

namespace redev::quastel {

// Saves the game and heals the hero when he touches it. A dead hero revives here, and a loaded game continues
// here: saved games know the save point by its object's name, which is unique in its stage. The save point
// used last is lit, and saves again only after another one was used. If the game couldn't be saved it stays
// dark, and the next touch tries again.
class SavePointTrigger : public Component {
public:
    // Animator parameter that shows a label: this save point won't heal the hero again until he has used
    // another one.
    static constexpr const char* kHungry = "Hungry";

    void Start() override;
    void Update(float dt) override;

private:
    void EndAtCeiling();
    bool Save();

    static inline Ref<SavePointTrigger> _last;  // the save point that the hero used last, or where he arrived

    bool _isTouched = false;
    Ref<Collider> _Collider2D;
    Ref<FxManager> _FxManager;  // shows that the save point is lit
};

}  // namespace redev::quastel
