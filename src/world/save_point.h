#pragma once

#include "components/fx_manager.h"
#include "host/physics/collider.h"

namespace redev::quastel {

// When the hero touches a save point, the game is saved and he is healed. If he dies, he comes back to life
// here, and a loaded game continues here. Saved games contain the name of the save point's object, which is
// unique in its stage. The save point that was used last is lit. It only works again after the hero has used
// another one. If saving has failed, it stays dark and tries again at the next touch.
class SavePointTrigger : public Component {
public:
    // Animator parameter that shows a label. The label says that the hero must use another save point before
    // this one heals him again.
    static constexpr const char* kHungry = "Hungry";

    void Start() override;
    void Update(float dt) override;

private:
    void EndAtCeiling();
    bool Save();

    // The save point that the hero has used last, or at which he has arrived.
    static inline Ref<SavePointTrigger> _last;

    bool _isTouched = false;
    Ref<Collider> _Collider2D;
    Ref<FxManager> _FxManager;  // plays while the save point is lit
};

}  // namespace redev::quastel
