#pragma once

#include <memory>
#include <string>
#include <vector>

#include "combat/attack_data.h"
#include "components/fx_manager.h"
#include "engine/asset_lists.h"

namespace redev::quastel {
class Offensive;
}
namespace pellorin {
class DeBuff;
}

namespace redev {

// A damage over time as older weapons and dishes leave it: how much each second, for how long, and the effect
// at each tick.
class DotData : public DataAsset {
public:
    static constexpr float kTick = 1;  // seconds from one to the next
    static constexpr int kEffects = 10;

    TranslationRow Name{""};  // its asset's name, from the first description on
    std::shared_ptr<quastel::AttackData> AttackData = std::make_shared<quastel::AttackData>();  // of a tick
    Ref<FxManager> HitFx;                   // the template
    std::vector<Ref<FxManager>> HitFxPool;  // played in turn
    int Index = 0;                          // the next of them
    int Duration = 10;                      // seconds

    void Enable() { AttackData->CanTriggerDotEffort = true; }
    void InitalizePool();
    bool IsNeedingInit() const { return HitFxPool.empty() || !HitFxPool.front(); }
    // Describes its effect when that attacker leaves it, in the player's language.
    std::string Describe(quastel::Offensive& offensive);
    // The same as a debuff of the newer kind, which counts as a dagger's bleeding.
    std::shared_ptr<pellorin::DeBuff> GetDot2() const;
};

}  // namespace redev
