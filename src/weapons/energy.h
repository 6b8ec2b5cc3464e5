#pragma once

#include <algorithm>

namespace pellorin {

// What a weapon spends when it strikes or shoots. Its record in the tables has one, or none.
// PENDING: the bar beside the hero, the sign that it doesn't suffice, and what dishes change
class WeaponEnergy {
public:
    class Clip;

    explicit WeaponEnergy(int max) : _value(static_cast<float>(max)), _max(max) {}
    virtual ~WeaponEnergy() = default;

    virtual float Value() const { return _value; }
    virtual void SetValue(float value) { _value = value; }
    virtual int Max() const { return _max; }
    virtual void SetMax(int max) { _max = max; }

    virtual void Consume(int value) { SetValue(Value() - static_cast<float>(value)); }
    void Clamp() { SetValue(std::max(0.0f, std::min(Value(), static_cast<float>(Max())))); }
    void Fill() { SetValue(static_cast<float>(Max())); }
    float Rate() const { return Value() / static_cast<float>(Max()); }
    bool IsEnough(float required) const { return required <= Value(); }
    bool IsEmpty() const { return !IsEnough(1); }

private:
    float _value;
    int _max;
};

// Ammunition, which is reloaded.
class WeaponEnergy::Clip : public WeaponEnergy {
public:
    using WeaponEnergy::WeaponEnergy;
};

// The hero's magic, one pool for all his weapons that use it. Time gives it back.
class Mana : public WeaponEnergy {
public:
    static Mana& Instance();

    Mana();  // leaves him with as much as a game begins with

    float Value() const override { return _shared; }
    void SetValue(float value) override { _shared = value; }
    int Max() const override;
    void SetMax(int) override {}  // it is the hero's

private:
    static inline float _shared = 0;
};

}  // namespace pellorin
