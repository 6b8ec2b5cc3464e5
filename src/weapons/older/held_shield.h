#pragma once

#include "framework/locomotion.h"
#include "weapons/shield_guard.h"

namespace redev::quastel::arms {

class HandheldComponent;

// A component of an older shield, which is held up while the other hand's key is held.
class InputToUseShield : public Component, public IDescribeForUI {
public:
    static InputToUseShield* Instance() { return _instance.Get(); }

    Ref<Shield2> Shield;
    Ref<HandheldComponent> Handheld;  // strikes when the key is released
    Ref<HealthBar> Bar;
    Ref<FxManager> FxActive, FxDeacative;
    // Seconds from full to empty while held up, and from empty to full while lowered.
    float FallingTime = 1, RegenrateDuration = 1.5f;

    void Fields(FieldList& fields) override;
    void Start() override;
    void OnEnable() override { _instance = *this; }
    void Update(float dt) override;
    void OnDisable() override;
    void Describe(std::string& text) const override;

    // Whether the hero holds up a shield that isn't empty. Such a shield may parry a hit.
    bool IsActive() const;
    float GetRegenrateDuration() const;  // the older difficulty raises the value

private:
    void Show();

    static inline Ref<InputToUseShield> _instance;  // the one that was enabled last

    ShieldGuard _guard;
    bool _shown = false;
};

}  // namespace redev::quastel::arms
