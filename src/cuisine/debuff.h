#pragma once

#include <memory>
#include <string>
#include <vector>

#include "components/game/fx_pool.h"
#include "framework/text.h"

namespace pellorin {

// A state that a hit leaves on its target. It ticks once a second, and may change the damage that the target
// takes. One object serves all targets; defenders store the time for each class. Stuns are no debuffs: see
// StunDuration in combat/defensive.h.
class DeBuff {
public:
    std::string Name;
    std::string Description;          // template of the description
    std::string FxActivePath;         // path of the tick's effect below the template
    Ref<Object> FxPrefab;             // template of the tick's effect, if it isn't below the root
    std::string FxDuringPrefabsPath;  // path of the effect that is shown while the debuff lasts
    std::shared_ptr<Fx> FxActive, FxDuring;
    std::shared_ptr<quastel::DefensiveModule> DefensiveModule;  // added to the target while the debuff lasts
    CuisineData* Cuisine = nullptr;
    WeaponData2Base* Weapon = nullptr;
    bool Log = false;

    virtual ~DeBuff() = default;
    virtual float Duration() const { return _duration; }  // seconds
    virtual void SetDuration(float duration) { _duration = duration; }
    virtual void Execute(quastel::Defensive& /*defensive*/) {}  // called at each tick
    virtual void Removed(quastel::Defensive& /*defensive*/) {}
    virtual std::vector<DescribedValue> GetValues() const { return {}; }

    virtual void SetPrefabRoot(Object& root);  // finds the effects below the template
    std::string GetDescription() const;
    std::string GetDescriptionsInline() const;  // description with the debuff's name

    static void TryAppendTo(const quastel::Offensive& offensive, quastel::Defensive& defensive,
                            std::shared_ptr<DeBuff> debuff);

private:
    float _duration = 2;
};

}  // namespace pellorin
