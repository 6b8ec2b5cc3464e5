/*
 * Supplies the fixed data for a single boss, as a list with one entry; nothing is computed here.
 * The rows are linked by text: a clip's name ties together its signs, timing and calls, and a
 * part's path ties a pose to the figure. `MonsterMoves` turns the rows into clips: `Attack` uses
 * timings, poses and calls, `Die` the fallen parts, and `SpellBreak` the general poses. So a
 * renamed clip or part must change in each table that mentions it.
 */
#include "content/monsters/kinds/kinds.h"

namespace content::kinds {

std::vector<MonsterDetails> Wangcai() {
    // Designated initialisers must stay in the order in which the fields are declared. With
    // `Holds`, `PoseParts` gets a time 0.05 s before the end of the blow instead of the blow's
    // start: 1.35 s in `SpellCard_0`. No row has `Pants`, so `Attack` clears the weak picture of
    // the head, while `SpellBreak` passes it on. `Die` reads the usual pose of each part in
    // `Fallen` from the figure, so those paths must exist there.
    return {
        {
            .Look = {"WangCaiEx", "wancai", Leaps},
            .Styles = {{"Dash_0", Rams}, {"Dash_1", Rams}},
            .Poses =
                {
                    // Each row has first the pose of the warning, with flat ears, and then the pose of
                    // weakness, in which the dog is out of breath.
                    {"Body", {{-35, 60}, 8}, {{-35, 77}, 14}},
                    {"Body/Tail", {{103, 9}, -34}, {{103, 9}, -70}},
                    {"Body/BackLeg", {{33, -8}, -54}, {{33, -15}, 6}},
                    {"Body/BackHind", {{96, -8}, -22}, {{96, -8}, -8}},
                    {"Body/Hind", {{81, -4}, -28}, {{78, -6}, -16}},
                    {"Body/Leg", {{3, -9}, -62}, {{3, -16}, -28}},
                    {"Body/Neck", {{-7, 17}, 8}, {{-7, 17}}},
                    {"Body/Neck/Head", {{-25, 17}, -14}, {{-29, 10}, 2}, "", "boss/wancai/head_pant"},
                    {"Body/Neck/Head/BackEar", {{-35, 59}, 88}, {{-35, 64}, 50}},
                    {"Body/Neck/Head/Ear", {{29, 60}, -82}, {{29, 65}, -58}},
                    {"Body/Neck/Head/Jaw", {{-8, 15}}, {{-7, -12}}},
                    {"Body/Neck/Head/Bowl", {{-3, 68}, 3}, {{-10, 57}, 16}},
                },
            .Signs =
                {
                    {"SpellCard_0", "Body", {{-35, 97}, -20}},  // howls
                    {"SpellCard_0", "Body/Neck/Head", {{-25, 25}, -40}},
                    {"SpellCard_Slash_Loop", "Body", {{-35, 70}, 0}},
                    {"SpellCard_Slash_Loop", "Body/Neck/Head/Jaw", {{-8, -10}}},
                    {"SpellCard_Slash_End", "Body", {{-35, 107}, -34}},  // on its hind legs
                    {"Dash_1", "Body", {{-25, 93}, -16}},
                    {"CustomActions_2", "Body", {{-35, 73}, 0}},
                },
            .Fallen =
                {
                    {"Body/Neck", {{-7, 17}, 98}},
                    {"Body/Tail", {{103, 9}, -20}},
                },
            .FallenPose = {{26, 122}, kBellyUp},
            .Timings =
                {
                    {"Dash_0", 0.6f, 0.6f, 1},
                    {"Dash_1", 0.6f, 0.5f, 1.5f},
                    {"Telport", 0.6f, 0.1f, 0.8f},
                    {"CustomActions_1", 0.6f, 1.8f, 3},
                    // the rest is long, because the boss's ghost attacks meanwhile
                    {"CustomActions_2", 0.6f, 0.2f, 9.6f},
                    {"SpellCard_0", 0.6f, 0.8f, 2, Holds},
                    {"SpellCard_Slash_Start", 0.9f, 0.3f, 0.8f},
                    {"SpellCard_Slash_Loop", 0.6f, 0.8f, 1.9f, Holds},
                    {"SpellCard_Slash_End", 0.6f, 1.3f, 1.2f, Holds},
                },
            .Calls =
                {
                    // The boss goes to his new place at the beginning of the clip, so that players see his
                    // warning there.
                    {"Telport", "Telport", 0.1f},
                    {"CustomActions_1", "TelportToHeroTop", 0.1f},
                    {"CustomActions_1", "BulletCircleBlade", 0.9f},
                    {"CustomActions_1", "BulletCircleBlade_Stop", 1.4f},
                    {"CustomActions_1", "TelportAway", 2.3f},
                    {"CustomActions_2", "CustomAction2_DashStart", 0.6f},
                    {"SpellCard_Slash_Start", "SpellCard_1_Telport", 0.1f},
                },
            .Parts =
                {
                    {"SpellCard_0", {0.3f, 1}},      // bullets come out of the howling mouth
                    {"[AnimaitonKeyed]DashUp", {}},  // bullets come from the boss's feet
                    {"SpellCard_1", {0, 0.5f}},
                    {"SlopeSlashStart", {-1.6f, 1.9f}},
                    {"SlopeSlashEnd", {1.6f, 0.1f}},
                    {"Stand/BigBullet", {0, 1}},
                    {"Stand/BigBullet/Point0", {-1.8f, 0}},
                    {"Stand/BigBullet/Point1", {-1.2f, 0.4f}},
                    {"Stand/BigBullet/Point2", {-0.6f, 0.7f}},
                    {"Stand/BigBullet/Point3", {0, 0.8f}},
                    {"Stand/BigBullet/Point4", {0.6f, 0.7f}},
                    {"Stand/BigBullet/Point5", {1.2f, 0.4f}},
                    {"Stand/BigBullet/Point6", {1.8f, 0}},
                },
            .Effects = {{"Bullet", "bullet/soft_small"},
                        {"CircleBullet", "bullet/soft_small"},
                        {"WanCaiBullet", "boss/wancai", 0, RunsIn}},
            .Guns = {{"Body/Neck/Head", HoldGlow, "Glow SpellCard_0_Emit"}},
        },
    };
}

}  // namespace content::kinds
