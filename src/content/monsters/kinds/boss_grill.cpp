#include "content/monsters/kinds/kinds.h"

namespace content::kinds {

std::vector<MonsterDetails> BossGrill() {
    return {
        {
            .Look = {"BossGrillEx", "grill_king", Shoots},
            .Styles = {{"SummonCatcher", Casts}},
            .Poses =
                {
                    // Pose of the warning: the gun points at the hero and glows. Pose of weakness: the king
                    // sinks down, and his mask slips.
                    {"Kettle", {{0, 107}, -12}, {{0, 78}, 7}},
                    {"Kettle/Body/Cape", {{0, 39}, 8}, {{0, 27}, -8}},
                    {"Kettle/Body/Hand", {{47, 23}, 60}, {{47, 23}, -58}},
                    {"Kettle/Body/Head", {{-1, 33}, 6}, {{-1, 33}, -8}},
                    {"Kettle/Body/Head/Mask", {{-2, 42}}, {{-44, 20}, 34}},
                    {"Kettle/Body/Gun", {{-47, 21}, 58}, {{-47, 21}, 30}, "boss/grill_king/gun_hot"},
                },
            .Signs =
                {
                    {"Melee_Slash", "Kettle/Body/Gun", {{-47, 21}, -60}},  // the gun is held up
                    {"FireOrb", "Kettle", {{0, 120}}},
                    {"HellBurst", "Kettle", {{0, 96}, 14}},
                    {"HellBurst", "Kettle/Body/Gun", {{-47, 21}, 100}},
                    {"ChargeGunStart", "Kettle/Body/Gun", {{-47, 21}, 80}},
                },
            .Timings =
                {
                    {"Melee_Slash", 0.5f, 0.15f, 0.8f},
                    {"FireOrb", 0.6f, 0.3f, 1.2f},
                    {"MachineGun", 0.5f, 0.2f, 0.8f},
                    {"SummonCatcher", 0.5f, 0.1f, 0.8f},
                    {"LaserGroundFire", 0.8f, 3.2f, 1, Holds},
                    {"HellBurst", 0.6f, 1.5f, 2, Holds},
                    {"SpellCard_HellBurst", 0.6f, 1.5f, 1.9f, Holds},
                    {"ChargeGunStart", 0.6f, 6.4f, 0, Holds},
                    {"ChargeGunLoop", 0.1f, 2.9f, 0, Holds},
                },
            .Moments =
                {
                    {"HellBurst", "[Keyed]HellBurst", 0.6f, 2.1f},
                    {"SpellCard_HellBurst", "[Keyed]HellBurst", 0.6f, 2.1f},
                },
            .Parts =
                {
                    {"HandRotationRoot", {0.35f, 0.83f}},  // place of the gun in the figure's image
                    {"HandRotationRoot/Gunpoint", {0.84f, 0}},
                    {"HandRotationRoot/Gunpoint/[Keyd]Shoot (1)", {0, 0}},
                    // The king's eyes while he leans back. His laser starts there.
                    {"LasterStartPoint", {-0.36f, 1.29f}},
                    {"[FireOrbKeyed]", {0, 0.65f}},
                    {"[Keyed]HellBurst", {0, 0.6f}},
                    // The range is the whole room, because the king floats above his target in this attack.
                    {"MachineGunRange", {}, {}, kRoomSize},
                },
            .Effects = {{"BulletBasic", "bullet/soft_small"},
                        {.Name = "FlyCatcher",
                         .Picture = "fx/hook_bite",
                         .Size = 0.7f,
                         .Comes = Rises,
                         .Bites = true},
                        {.Name = "[Keyed]GroundFire", .Comes = Burns}},
            .Guns = {{"Kettle/Body/Gun", PointToShot, "HandRotationRoot/Gunpoint/[Keyd]Shoot (1)"},
                     {"Kettle/Body/Gun", HoldGlow, "HandRotationRoot/Gunpoint/Glow [Keyd]Shoot (1)"},
                     {"Kettle", HoldGlow, "Glow [FireOrbKeyed]"},
                     {"Kettle", HoldGlow, "Glow [Keyed]HellBurst"},
                     {"Kettle/Body/Head/Mask", HoldGlow, "Glow [LaserFirer]LaserGroup"}},
        },
    };
}

}  // namespace content::kinds
