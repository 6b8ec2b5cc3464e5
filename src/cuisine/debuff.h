#pragma once

#include <memory>
#include <string>
#include <vector>

#include "components/game/fx_pool.h"
#include "framework/text.h"

namespace pellorin {

// Something bad that a hit leaves on its target, such as poison. Once a second it has an effect (a tick), and
// it may change the damage that the target takes. All targets use the same object: the defender stores how
// long each class of debuff still lasts. Stuns aren't debuffs, see StunDuration in combat/defensive.h.
class DeBuff {
public:
    std::string Name;
    std::string Description;          // template of the description
    std::string FxActivePath;         // path of the effect at each tick, relative to the template
    Ref<Object> FxPrefab;             // template of the effect at each tick, if it isn't a child of the root
    std::string FxDuringPrefabsPath;  // path of the effect that is visible while the debuff lasts
    std::shared_ptr<Fx> FxActive, FxDuring;
    // is added to the target while the debuff lasts
    std::shared_ptr<quastel::DefensiveModule> DefensiveModule;
    CuisineData* Cuisine = nullptr;
    WeaponData2Base* Weapon = nullptr;
    bool Log = false;

    virtual ~DeBuff() = default;
    virtual float Duration() const { return _duration; }  // in seconds
    virtual void SetDuration(float duration) { _duration = duration; }
    virtual void Execute(quastel::Defensive& /*defensive*/) {}  // called at each tick
    virtual void Removed(quastel::Defensive& /*defensive*/) {}
    virtual std::vector<DescribedValue> GetValues() const { return {}; }

    virtual void SetPrefabRoot(Object& root);  // finds `FxActive` and `FxDuring` in the template
    std::string GetDescription() const;
    std::string GetDescriptionsInline() const;  // returns the description, together with the debuff's name

    static void TryAppendTo(const quastel::Offensive& offensive, quastel::Defensive& defensive,
                            std::shared_ptr<DeBuff> debuff);

private:
    float _duration = 2;
};

}  // namespace pellorin
