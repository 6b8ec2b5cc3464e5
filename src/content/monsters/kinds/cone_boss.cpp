#include "content/monsters/kinds/kinds.h"

namespace content::kinds {

std::vector<MonsterDetails> ConeBoss() {
    return {
        {
            .Look = {"Coneboss", "cone", Shoots},
            .Styles = {{"RamboR", Rams}},
            .Poses =
                {
                    // First pose: the spring is pressed together as a warning. Second pose: the cone melts
                    // while the boss is weak after its attack.
                    {"Spring/Cone", {{0, 111}, 6}, {{-15, 123}, 20}},
                    {"Spring/Cone/Mixer", {{-18, -16}, -58}, {{-18, -16}, 12}},
                    {"Spring/Cone/Head", {{-1, -5}, -9}, {{-1, -5}, 8}, "", "boss/cone/head_melt"},
                    {"Spring/Cone/Torch", {{-28, -27}, 36}, {{-28, -30}, 22}},
                    {"Spring/Cone/Head/Wafer", {{36, 65}, -8}, {{36, 65}, -40}},
                },
            .Signs =
                {
                    {"Charge", "Spring/Cone", {{14, 126}, -18}},  // leans back
                    {"ChargeSpellCard", "Spring/Cone", {{14, 126}, -18}},
                    {"RocketPunch", "Spring/Cone", {{0, 133}, -8}},
                    {"TailMissileLaunch", "Spring/Cone", {{-6, 128}, 14}},
                },
            .Timings =
                {
                    // The rests are short, so that the cone attacks again at once. During a spell card his
                    // clips play faster and faster, and with long rests players wouldn't notice this. Only
                    // the saw, which hurts most, has a longer rest, so that the hero has time to get past it.
                    {"HiJump", 1.3f, 0.9f, 0.4f},
                    {"Charge", 0.6f, 0.8f, 0.3f},
                    {"ChargeSpellCard", 1.3f, 0.8f, 0.4f, Pants},
                    {"RocketPunch", 0.5f, 0.9f, 0.3f},
                    {"TailMissileLaunch", 0.5f, 1, 0.2f},
                    {"TailMissleLaunchSpellCard", 0.8f, 3.3f, 1, Pants},
                    {"SpellSaw", 1.2f, 0.2f, 1.8f, Pants},
                    {"RamboR", 0.6f, 0.3f, 0.3f},
                },
            .Moments =
                {
                    // The boss teleports at the start of these two attacks. Without these rows he would
                    // teleport in "RamboR", too, because the last clip of a spell card switches on all parts
                    // that have no row here.
                    {"HiJump", "TeleportingCallback", 0.15f, 0.2f},
                    {"SpellSaw", "TeleportingCallback", 0.15f, 0.2f},
                    // The boss charges in these two attacks, for as long as their blow in `Timings` lasts.
                    // Without these rows the boss would also charge in "RamboR".
                    {"Charge", "ChargeStartCallback", 0.6f, 1.4f},
                    {"ChargeSpellCard", "ChargeStartCallback", 1.3f, 2.1f},
                    {"TailMissleLaunchSpellCard", "BoneRoot/BoneBodyRoot/BoneButt/MissileCallback", 0.8f,
                     0.9f, 0.36f, 9, true},
                    {"TailMissileLaunch", "BoneRoot/BoneBodyRoot/BoneButt/MissileCallback", 0.5f, 0.58f,
                     0.11f, 9, true},
                },
            .Parts =
                {
                    {"[SawEmit]", {-0.8f, 0.9f}},
                    {"BoneRoot/BoneBodyRoot/BoneHandLeft", {0.4f, 0.7f}},
                    {"BoneRoot/BoneBodyRoot/BoneHandLeft/FlameAttack", {}, {}, {1.1f, 0.3f}},
                    // The crosshair. It is too slow to hit a hero who doesn't stop.
                    {"BoneRoot/BoneBodyRoot/BoneGunTarget", {}, "boss/aim"},
                    {"BoneRoot/BoneBodyRoot/BoneGunRight/GunPoint", {0.5f, 0.9f}},
                    {"BoneRoot/BoneBodyRoot/BoneGunLeft/GunPoint (1)", {0.4f, 1}},
                    {"BoneRoot/BoneBodyRoot/BoneButt/MissileCallback", {-0.64f, 0.95f}},
                    // The cone charges at a hero in RocketPunchRange, or pulls him closer with a chain. It
                    // jumps to a hero who is behind it, in TurnBackRange, or outside of DontJumpRange.
                    {"RocketPunchRange", {2.1f, 0}, {}, {3, 2.4f}},
                    {"TurnBackRange", {-2.5f, 0}, {}, {3.4f, 3}},
                    {"DontJumpRange", {0, 0}, {}, {7.6f, 5}},
                },
            .Effects = {{"Missile", "bullet/homing"},
                        {"MissileSmall", "bullet/homing"},
                        {"PutridHitFxNoEffect", "fx/hit"},
                        {"Explode", "fx/blast", 0.9f},
                        {"SmallExplode", "fx/blast", 0.4f},
                        {"FlameThrower", "fx/flame_glob", 0, Pours},
                        {"FlameSmall", "fx/flame_glob"}},
            .Guns = {{"Spring/Cone/Torch", AimFlameThrower, "BoneRoot/BoneBodyRoot/BoneHandLeft"}},
        },
    };
}

}  // namespace content::kinds
