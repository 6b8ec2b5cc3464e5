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

// Damage over time that older weapons and dishes cause: the damage per second, the duration, and the effect
// at each tick.
class DotData : public DataAsset {
public:
    static constexpr float kTickInterval = 1;  // seconds between two ticks
    static constexpr int kMaxEffects = 10;

    TranslationRow Name{""};  // if empty, the first call of Describe sets this to the asset's name
    // The attack that each tick does.
    std::shared_ptr<quastel::AttackData> AttackData = std::make_shared<quastel::AttackData>();
    Ref<FxManager> HitFx;                   // template of the effect that each tick shows
    std::vector<Ref<FxManager>> HitFxPool;  // copies of HitFx, which are used in turn
    int Index = 0;                          // index of the next effect
    int Duration = 10;                      // seconds that the damage lasts

    void Enable() { AttackData->CanTriggerDotEffort = true; }
    void InitalizePool();
    bool IsNeedingInit() const { return HitFxPool.empty() || !HitFxPool.front(); }
    // Returns a text about the damage over time that this attacker would cause, in the player's language.
    std::string Describe(quastel::Offensive& offensive);
    // Returns a debuff of the newer kind with the same damage and duration. It counts as damage by a dagger,
    // so dishes that need a dagger also react to it.
    std::shared_ptr<pellorin::DeBuff> GetDot2() const;
};

}  // namespace redev
