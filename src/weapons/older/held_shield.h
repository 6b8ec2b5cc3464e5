#pragma once

#include "framework/locomotion.h"
#include "weapons/shield_guard.h"

namespace redev::quastel::arms {

class HandheldComponent;

// A component of an older shield. The hero holds the shield up while the player holds the key for the sub
// weapon.
class InputToUseShield : public Component, public IDescribeForUI {
public:
    static InputToUseShield* Instance() { return _instance.Get(); }

    Ref<Shield2> Shield;
    Ref<HandheldComponent> Handheld;  // attacks when the player releases the key
    Ref<HealthBar> Bar;
    Ref<FxManager> FxActive, FxDeacative;
    // In seconds: how long a full shield lasts while the hero holds it up, and how long an empty one needs to
    // recover.
    float FallingTime = 1, RegenrateDuration = 1.5f;

    void Fields(FieldList& fields) override;
    void Start() override;
    void OnEnable() override { _instance = *this; }
    void Update(float dt) override;
    void OnDisable() override;
    void Describe(std::string& text) const override;

    // Returns whether the hero holds up a shield that can still absorb damage.
    bool IsActive() const;
    float GetRegenrateDuration() const;  // longer on higher levels of the older difficulty

private:
    void Show();

    static inline Ref<InputToUseShield> _instance;  // the instance that was last enabled

    ShieldGuard _guard;
    bool _shown = false;
};

}  // namespace redev::quastel::arms
