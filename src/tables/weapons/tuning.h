#pragma once

// Numbers that a weapon's data shares with its description, or with the code that uses it in a fight.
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
    static constexpr int Damage = 12;  // of a bullet
};

// The charged attack of two weapons. The lighter weapon also makes the hero's minions stronger.
struct StunMaceEffect {
    static constexpr int MaxDamage = 800;
    static constexpr float MaxDuration = 1;  // seconds of stun
    static constexpr float IncreaseMinionDamagePercent = 10;
};

struct WeaponIceAxe {
    static constexpr float HitsToFreeze = 5;
    static constexpr float FreezeDuration = 0.5f;
};

struct HealingOrb {
    static constexpr float GainManaPerSeconds = 3;
    static constexpr int HealPercent = 50;  // health that it restores, in percent of the mana that it costs
};

// Damage and seconds of stun: when a hook hits, and when it pulls its target.
struct SubHook {
    static constexpr float Damage = 10, ControlDuration = 2;
    static constexpr float PullingDamage = 2, PullingControlDuration = 0.2f;
};

}  // namespace pellorin
