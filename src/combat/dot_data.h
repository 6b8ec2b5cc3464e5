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

// Damage over time by older weapons and dishes: the damage each second, the duration, and the effect at each
// tick.
class DotData : public DataAsset {
public:
    static constexpr float kTickInterval = 1;  // seconds
    static constexpr int kMaxEffects = 10;

    TranslationRow Name{""};  // set to the asset's name by the first description
    // The attack of a tick.
    std::shared_ptr<quastel::AttackData> AttackData = std::make_shared<quastel::AttackData>();
    Ref<FxManager> HitFx;                   // template of the effect at each tick
    std::vector<Ref<FxManager>> HitFxPool;  // played in turn
    int Index = 0;                          // index of the next effect
    int Duration = 10;                      // seconds

    void Enable() { AttackData->CanTriggerDotEffort = true; }
    void InitalizePool();
    bool IsNeedingInit() const { return HitFxPool.empty() || !HitFxPool.front(); }
    // Describes the damage over time that this attacker would leave, in the player's language.
    std::string Describe(quastel::Offensive& offensive);
    // Returns a newer debuff with the same damage and duration. Dishes treat it like the bleeding that a
    // dagger causes.
    std::shared_ptr<pellorin::DeBuff> GetDot2() const;
};

}  // namespace redev
