#include "content/monsters/kinds/kinds.h"

namespace content::kinds {

std::vector<MonsterDetails> Lab() {
    return {
        {.Look = {"Lab_DeadlyBall", "Lab_DeadlyBall", Rolls}},
        {
            .Look = {"Lab_SmallVirusDrone", "Lab_SmallVirusDrone", Clings, "Cup"},
            .Timings = {{"Land", 0.8f, 0.15f, 0.8f}},
        },
        {
            .Look = {"Lab_FlyingDrone", "Lab_FlyingDrone", Shoots, "Barrel", 1, false, 0.2f},
            // Several drones attack at the same time, each with four bullets. So each has a long rest.
            .Timings = {{"Attack", 0.5f, 0.5f, 1.2f}},
        },
        {
            .Look = {"Lab_PulseDrone", "Lab_PulseDrone", Strikes, "Paddle"},
            .Styles = {{"Cast01", Casts}},
            .Timings =
                {
                    // Each blow stuns the hero. The rest is long, so that the next blow comes only after the
                    // stun has ended.
                    {"Melee", 0.8f, 0.15f, 1.2f},
                    {"Cast01", 0.8f, 0.5f, 1},
                },
            .Effects = {{"BulletPulseSmall", "fx/bolt_hit", 0.8f}},
        },
        {
            .Look = {"Lab_VirusDrone", "Lab_VirusDrone", Throws, "Lid"},
            .Styles = {{"Cast", Casts}},
            // Place of the drone's pot. The minions come out of it.
            .Parts = {{"SummonMinion", {0.05f, 0.6f}}},
            .Effects = {{"GroundToxin", "fx/puddle", 0.25f, Rises}},
        },
        {
            .Look = {"Lab_LaserDrone", "Lab_LaserDrone", Shoots, "Lid"},
            .Timings =
                {
                    // The laser costs most of the hero's health. So it only burns for a moment, and the hero
                    // can jump over it. Then he has time to come near.
                    {"RedlineAimingThenShootLaser", 2.2f, 0.15f, 2.6f},
                    {"Laser01", 0.7f, 0.3f, 2},
                    {"Laser01_2", 0.7f, 0.3f, 2},
                },
            .Beams = {"MainSprite/Laser/Laser01_callback", "[DontKey]HeavyShootRotation/TriggerAttack"},
        },
        {
            .Look = {"Lab_SniperDrone", "Lab_SniperDrone", Shoots},
            .Timings = {{"RedlineAimingThenShootLaser", 1.1f, 0.15f, 0.8f}},
            .Beams = {"[DontKey]HeavyShootRotation/TriggerAttack"},
            .Guns = {{"Barrel", PointAlong, "[DontKey]HeavyShootRotation"}},
        },
        {
            .Look = {"Lab_MissileDrone", "Lab_MissileDrone", Throws, "Rocket"},
            .Timings =
                {
                    {"Laser01", 0.9f, 0.3f, 2.2f},
                    // The rest is long, so that the hero can run away from all six missiles before the next
                    // six come.
                    {"Missile", 0.6f, 0.5f, 2},
                },
            .Beams = {"MainSprite/Laser/Laser01_callback"},
            .Effects = {{"Missile", "bullet/homing"}, {"SmallExplode", "fx/blast", 0.4f}},
        },
        {
            .Look = {"Lab_ShieldDrone", "Lab_ShieldDrone", Lies, "Umbrella"},
            .Timings = {{"Shield", 0.5f, 2.5f, 0.6f}},
            .Effects = {{"ImmuneShield", "fx/shield_dome", 0.8f, Stays}},
        },
    };
}

}  // namespace content::kinds
