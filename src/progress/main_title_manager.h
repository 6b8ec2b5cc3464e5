#pragma once

#include <memory>

#include "framework/names.h"
#include "host/scene/component.h"

namespace pellorin {
class HeroControlState;
class MainEngine;
}  // namespace pellorin

namespace redev {

// The title screen. The hero control state finds it in the title's scene, starts it once, and runs it until
// the player is in a stage.
class MainTitleManager : public Component {
public:
    static inline Ref<MainTitleManager> instance;  // the one started last
    static inline Ref<Object> States,
        EarlyAccess;  // its menu and its notice, hidden while pages lie over them

    std::weak_ptr<pellorin::HeroControlState> State;  // that runs it

    static bool IsLoaded() { return static_cast<bool>(instance); }

    void Initialize(pellorin::MainEngine& engine);
    void UpdateWith(pellorin::MainEngine& engine);
    void OnDestroy() override;
};

}  // namespace redev
