#pragma once

#include "components/game/fx_pool.h"
#include "weapons/weapon_parts.h"

namespace pellorin {

// The energy that a weapon needs for its attacks. The tables say which energy a weapon has. A bar on the hero
// shows how much is left.
class WeaponEnergy {
public:
    class Clip;

    virtual ~WeaponEnergy() = default;

    virtual float Value() const { return _value; }
    virtual void SetValue(float value) { _value = value; }
    virtual int Max() const { return _max; }
    virtual void SetMax(int max) { _max = max; }
    virtual void Consume(int value) { SetValue(Value() - static_cast<float>(value)); }
    void Clamp();
    void Fill() { SetValue(static_cast<float>(Max())); }
    float Rate() const { return Value() / static_cast<float>(Max()); }
    virtual bool IsEnough(float required) const;
    bool IsEmpty() const { return !IsEnough(1); }
    void PlayNotEnough();  // shows an effect above the hero

    // --- The bar that shows the energy ---
    bool IsInstalled() const { return static_cast<bool>(_bar); }
    void Install(const WeaponAsset& asset);
    void Show();
    void Hide();
    void Update();

protected:
    explicit WeaponEnergy(int max) : _value(static_cast<float>(max)), _max(max) {}
    virtual Object* DefaultNotEnoughFx() const = 0;
    virtual const Object* DefaultBar() const = 0;

private:
    float _value;
    int _max;
    std::shared_ptr<Fx> _fxNotEnough;
    Ref<Object> _bar, _barProgress;
};

// The magazine of a gun. Shots use up its bullets, and reloading fills it.
class WeaponEnergy::Clip : public WeaponEnergy {
public:
    explicit Clip(int max) : WeaponEnergy(max) {}
    void Consume(int value) override;

protected:
    Object* DefaultNotEnoughFx() const override;
    const Object* DefaultBar() const override;
};

// The hero's mana, which all his magic weapons share. It refills over time.
class Mana : public WeaponEnergy {
public:
    static constexpr float kInitialMana = 10;
    static Mana& Instance();

    Mana() : WeaponEnergy(0) { shared = kInitialMana; }
    float Value() const override { return shared; }
    void SetValue(float value) override;
    int Max() const override;
    void SetMax(int) override {}  // does nothing, because the maximum depends on the hero and his dishes
    bool IsEnough(float required) const override;

protected:
    Object* DefaultNotEnoughFx() const override;
    const Object* DefaultBar() const override;

private:
    static inline float shared = kInitialMana;
};

// --- For weapons that stay on until they are switched off ---

class ConsumeEnergyIfActive : public IWeaponUpdater {
public:
    float PerSeconds = 0;
    void Update(float dt, WeaponData2Base& weapon) override;
};

class DeactivateWhenEnergyEmpty : public IWeaponUpdater {
public:
    void Update(float dt, WeaponData2Base& weapon) override;
};

}  // namespace pellorin
