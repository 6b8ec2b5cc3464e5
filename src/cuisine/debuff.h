#pragma once

#include <memory>
#include <string>
#include <vector>

#include "components/game/fx_pool.h"
#include "framework/text.h"

namespace pellorin {

// A state that a hit leaves on its target. It ticks once a second, and may change what the target suffers.
// One object serves all targets; defenders keep the time by classes. Stuns are no debuffs: see StunDuration
// in combat/defensive.h.
class DeBuff {
public:
    std::string Name;
    std::string Description;          // the template of it
    std::string FxActivePath;         // the tick's effect below the template
    Ref<Object> FxPrefab;             // or the template of the effect itself
    std::string FxDuringPrefabsPath;  // of the effect that shows for the whole time
    std::shared_ptr<Fx> FxActive, FxDuring;
    std::shared_ptr<quastel::DefensiveModule> DefensiveModule;  // on the target while it lasts
    CuisineData* Cuisine = nullptr;
    WeaponData2Base* Weapon = nullptr;
    bool Log = false;

    virtual ~DeBuff() = default;
    virtual float Duration() const { return _duration; }  // seconds
    virtual void SetDuration(float duration) { _duration = duration; }
    virtual void Execute(quastel::Defensive& /*defensive*/) {}  // a tick
    virtual void Removed(quastel::Defensive& /*defensive*/) {}
    virtual std::vector<DescribedValue> GetValues() const { return {}; }

    virtual void SetPrefabRoot(Object& root);  // finds the effects
    std::string GetDescription() const;
    std::string GetDescriptionsInline() const;  // with its name

    static void TryAppendTo(const quastel::Offensive& offensive, quastel::Defensive& defensive,
                            std::shared_ptr<DeBuff> debuff);

private:
    float _duration = 2;
};

}  // namespace pellorin
