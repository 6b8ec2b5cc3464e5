#pragma once

// Numbers that the data of a weapon shares with its description or with other code.
namespace pellorin {

struct ToadPoisonVialData {
    static constexpr int Duration = 20, TotalDamage = 100;
};
struct MushRoomPoisonVialData {
    static constexpr int Duration = 10, Damage = 120;
};
struct SnailDagger {
    static constexpr int Duration = 10, TotalDamage = 100;
};

struct Smg {
    static constexpr int Damage = 12;  // damage of a bullet
};

// The charged attack of two weapons. The lighter one also makes the hero's minions stronger.
struct StunMaceEffect {
    static constexpr int MaxDamage = 800;
    static constexpr float MaxDuration = 1;  // seconds for which the target is stunned
    static constexpr float IncreaseMinionDamagePercent = 10;
};

struct WeaponIceAxe {
    static constexpr float HitsToFreeze = 5;
    static constexpr float FreezeDuration = 0.5f;
};

struct HealingOrb {
    static constexpr float GainManaPerSeconds = 3;
    static constexpr int HealPercent = 50;  // health that is restored, in percent of the mana that this costs
};

// Damage and seconds of stun: first when a hook hits, then when it pulls its target.
struct SubHook {
    static constexpr float Damage = 10, ControlDuration = 2;
    static constexpr float PullingDamage = 2, PullingControlDuration = 0.2f;
};

}  // namespace pellorin
