#pragma once

#include "components/fx_manager.h"
#include "host/physics/collider.h"

namespace redev::quastel {

// Saves the game when the hero touches it, and heals him. The game goes on here, and he revives here: saved
// games know the save point by its object's name, which is unique in its stage. The save point used last is
// lit, and saves again only after another one was used. If the game couldn't be saved it stays dark, and the
// next touch tries again.
class SavePointTrigger : public Component {
public:
    // Animator parameter that shows a slip: the lit save point won't heal a wounded hero again.
    static constexpr const char* kHungry = "Hungry";

    void Start() override;
    void Update(float dt) override;

private:
    void EndAtCeiling();
    bool Save();

    static inline Ref<SavePointTrigger> _last;  // the save point that the hero used last, or where he arrived

    bool _isTouched = false;
    Ref<Collider> _Collider2D;
    Ref<FxManager> _FxManager;  // shows that it is lit
};

}  // namespace redev::quastel
