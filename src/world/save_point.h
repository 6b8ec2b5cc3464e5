#pragma once

#include "components/fx_manager.h"
#include "host/physics/collider.h"

namespace redev::quastel {

// Saves the game when the hero touches it, and heals him. The game goes on here, and he revives here: saved
// games know it by its object's name, which is unique in its stage. The one used last is lit, and saves again
// only after another one has. If the game couldn't be saved it stays dark, and the next touch tries again.
class SavePointTrigger : public Component {
public:
    // Its animator's parameter: a wounded hero touches the lit save point, which won't heal him again, and a
    // slip tells him so.
    static constexpr const char* kHungry = "Hungry";

    void Start() override;
    void Update(float dt) override;

private:
    void EndAtCeiling();
    bool Save();

    static inline Ref<SavePointTrigger> _last;  // used, or arrived at

    bool _isTouched = false;
    Ref<Collider> _Collider2D;
    Ref<FxManager> _FxManager;  // shows that it is lit
};

}  // namespace redev::quastel
