#include "content/monsters/kinds/kinds.h"

namespace content::kinds {

using enum Style;

std::vector<MonsterDetails> Lab() {
    return {
        {.Look = {"Lab_DeadlyBall", "Lab_DeadlyBall", Rolls}},
        {.Look = {"Lab_SmallVirusDrone", "Lab_SmallVirusDrone", Clings, "Cup"}},
        {.Look = {"Lab_FlyingDrone", "Lab_FlyingDrone", Shoots, "Barrel"}},
        {.Look = {"Lab_PulseDrone", "Lab_PulseDrone", Strikes, "Paddle"}},
        {.Look = {"Lab_VirusDrone", "Lab_VirusDrone", Throws, "Lid"}},
        {
            .Look = {"Lab_LaserDrone", "Lab_LaserDrone", Shoots, "Lid"},
            .Timings =
                {
                    {"RedlineAimingThenShootLaser", 1.8f, 0.3f, 2.2f},  // most of his health
                },
        },
        {
            .Look = {"Lab_SniperDrone", "Lab_SniperDrone", Shoots},
            .Timings =
                {
                    {"RedlineAimingThenShootLaser", 1.1f, 0.3f, 1.5f},
                },
        },
        {.Look = {"Lab_MissileDrone", "Lab_MissileDrone", Throws, "Rocket"}},
        {
            .Look = {"Lab_ShieldDrone", "Lab_ShieldDrone", Lies, "Umbrella"},
            .Timings =
                {
                    {"Shield", 0.5f, 2.5f, 0.6f},
                },
        },
    };
}

}  // namespace content::kinds
