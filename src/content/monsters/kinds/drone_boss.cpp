#include "content/monsters/kinds/kinds.h"

namespace content::kinds {

std::vector<MonsterDetails> DroneBoss() {
    const std::vector<FallenPart> fallen{
        {"Body/Pencil", {{43, -15}, -262}},
        {"Body/Baton", {{45, 12}, -254}},
        {"Body/Syringe", {{-47, 4}, 66}},
    };
    return {
        {
            .Look = {"Lab_DroneBoss", "drone_boss", Shoots},
            .Styles = {{"Cast01", Casts}},
            .Poses =
                {
                    // Each row has first the pose of the warning, with an orange visor, and then the pose of
                    // weakness, in which Nickle restarts.
                    {"Body", {{0, 88}, -8}, {{0, 92}, 8}},
                    {"Body/Pencil", {{43, -15}, -170}, {{43, -15}, -216}},
                    {"Body/Baton", {{45, 12}, -96}, {{45, 12}, -236}},
                    {"Body/Head",
                     {{0, 31}, 5},
                     {{-8, 26}, 16},
                     "boss/drone_boss/head_alarm",
                     "boss/drone_boss/head_off"},
                    {"Body/Syringe", {{-35, 1}, -38}, {{-47, 4}, 10}},
                },
            .Signs =
                {
                    // The warning of this blow: Nickle holds the syringe low and lifts the baton.
                    {"Melee2", "Body/Syringe", {{-47, 4}, 8}},
                    {"Melee2", "Body/Baton", {{30, 24}, -60}},
                    {"Shoot", "Body/Syringe", {{-47, 4}, 30}},
                    {"Shoot", "Body/Pencil", {{43, -15}, -150}},
                    {"Cast01", "Body/Syringe", {{-40, -6}, 70}},  // the syringe points into the floor
                },
            .Fallen = fallen,
            .Timings =
                {
                    {"Melee", 0.8f, 0.1f, 2.8f},
                    {"Melee2", 0.8f, 0.15f, 2.8f},
                    {"Shoot", 0.9f, 0.2f, 2.8f},
                    {"Cast01", 0.8f, 0.3f, 2.8f},
                    {"SpellCard1", 0.8f, 15.5f, 1.5f},
                    {"SpellCard2", 0.8f, 4.5f,
                     3.5f},  // a long rest, because silver fountains rise more and more often before it
                },
            .Moments =
                {
                    {"SpellCard1", "[SpellStart]", 1.25f, 1.45f},
                    {"SpellCard1", "[SpellCardEnd]", 14.2f, 14.4f},
                },
            .Parts =
                {
                    // The syringe also reaches a hero who stands above Nickle, on the plank at a switch.
                    {"Melee_callback", {0.4f, 0.6f}, {}, {1.4f, 1.8f}},
                    {"Melee_Range", {0.4f, 0.6f}, {}, {1.4f, 1.8f}},
                    {"[Shoot]", {1.2f, 0.37f}},  // bullets come out of the point of the needle
                                                 // Behind Nickle. The balls glide 4 units from there, and
                                                 // gather where a hero stands who strikes her from the front.
                                                 // So he must change sides before they fall.
                    {"[SpellStart]", {-1.9f, kFloorHeight + 0.2f}},
                    // The silver fountains can attack the hero everywhere in the room, because they also come
                    // up through planks.
                    {"Cast01_Range", {0, 1.5f}, {}, kRoomSize},
                },
            .Sizes =
                {
                    {"TransformToFlyingMode", 1, 0.55f},
                    {"FlyingMode", 0.55f, 0.55f},
                    {"TransformToBigMode", 0.55f, 1},
                    {"SpellCard1", 1, 1},
                    {"SpellCard2", 1, 1},
                },
            .Effects = {{"BarrierFx", "fx/shield_block", 0.8f},
                        // Effects of size 0.9 or more get a long warning. This effect is a little smaller:
                        // there are so many fountains that long warnings would hide both fighters.
                        {"BulletGroundSpike", "boss/drone_boss/silver_spout", 0.85f, Rises, "", 0.85f},
                        {"BulletGroundSpikeEnd", "fx/bolt_hit", 0.4f},
                        {"ControlingFx", "fx/sign_stun", 0, Stays},
                        {"ControlingBreak", "fx/sign_stun"}},
            .FollowsHero = true,
        },
        {
            .Look = {"Lab_DroneBossPhase3", "drone_boss", Casts},
            .Styles = {{"QuickSilverThrow", Throws}},
            .Fallen = fallen,
            .Timings =
                {
                    {"SpellCard", 0.8f, 2, 1.5f},
                    {"QuickSilverThrow", 0.6f, 0.1f, 4},
                    {"Summon", 0.6f, 0.1f, 4},
                },
            .Effects = {{"BulletGroundSpikeEnd", "fx/bolt_hit", 0.4f}},
        },
    };
}

}  // namespace content::kinds
