#include "content/monsters/kinds/kinds.h"

namespace content::kinds {

std::vector<MonsterDetails> VineGolem() {
    return {
        {
            .Look = {"VineGolemEx", "vine_golem", Strikes},
            .Styles = {{"Dash_0", Rams}, {"Dash_1", Rams}},
            .Poses =
                {
                    // Pose of the warning: the fist is drawn back. Pose of weakness: the golem falls asleep
                    // on his fist.
                    {"Body", {{0, 37}, -6}, {{0, 32}, 8}},
                    {"Body/Head", {{-8, 47}, 3}, {{-28, 32}, 24}, "", "boss/vine_golem/head"},
                    {"Body/Pillow", {{51, 23}, -80}, {{-102, 60}}},
                    {"Body/BackArm", {{59, 48}, 128}, {{52, 43}, 8}},
                    {"Body/BackArm/BackFist", {{0, -38}, 20}, {{0, -20}, -18}},
                    {"Body/Arm", {{-54, 43}, -34}, {{-54, 33}, -84}},
                    {"Body/Arm/Fist", {{0, -20}, 40}, {{0, -40}, -4}},
                },
            .Signs =
                {
                    {"Melee_1", "Body/Arm", {{-54, 43}, -160}},  // both arms are raised
                    {"Melee_1", "Body/BackArm", {{52, 43}, 160}},
                    // the golem stands on tiptoe, with his arms wide apart
                    {"Melee_2", "Body", {{0, 52}, 0}},
                    {"Melee_2", "Body/Arm", {{-54, 43}, -100}},
                    {"Melee_2", "Body/BackArm", {{52, 43}, 100}},
                    {"Dash_0", "Body", {{0, 24}, -14}},  // crouches
                    {"Dash_0", "Body/BackArm", {{52, 43}, 85}},
                    {"Dash_0", "Body/Pillow", {{51, 34}, -80}},
                    {"Dash_1", "Body", {{0, 20}, 16}},  // he leans forwards, head first
                    {"Dash_1", "Body/Arm", {{-54, 43}, -120}},
                    {"Dash_1", "Body/BackArm", {{52, 43}, 60}},
                    {"Shoot_0", "Body/Arm", {{-54, 43}, -170}},  // he holds a lump of earth over his head
                    {"Shoot_0", "Body/BackArm", {{52, 43}, 58}},
                    {"Shoot_1", "Body", {{0, 48}, 10}},  // he puts a fist on the ground
                    {"Shoot_1", "Body/Arm", {{-54, 43}, -10}},
                    {"Shoot_1", "Body/BackArm", {{52, 43}, 6}},
                    {"SpellCard_0", "Body", {{0, 46}, -4}},
                    {"SpellCard_0", "Body/Arm", {{-54, 43}, -150}},
                    {"SpellCard_0", "Body/BackArm", {{52, 43}, 150}},
                    {"SpellCard_1", "Body", {{0, 48}, 0}},
                    {"SpellCard_1", "Body/Arm", {{-54, 33}, -6}},
                    {"SpellCard_1", "Body/BackArm", {{52, 43}, 30}},
                    {"SpellCard_2", "Body", {{0, 40}, 0}},
                    {"SpellCard_2", "Body/Arm", {{-54, 43}, -90}},
                    {"SpellCard_2", "Body/BackArm", {{52, 43}, 90}},
                },
            .Timings =
                {
                    {"Melee_0", 0.5f, 0.1f, 1.2f},
                    {"Melee_1", 0.7f, 0.15f, 1.2f},
                    {"Melee_2", 0.8f, 0.15f, 1.4f},
                    {"Dash_0", 0.6f, 0.8f, 1.4f},
                    {"Dash_1", 0.7f, 0.8f, 1.4f},
                    {"Shoot_0", 0.5f, 0.2f, 1.2f},
                    {"Shoot_1", 0.6f, 0.3f, 1.2f, Holds},
                    {"SpellCard_0", 0.8f, 0.2f, 2.5f},
                    {"SpellCard_1", 0.6f, 6, 1.4f, Holds},
                    {"SpellCard_2", 0.8f, 4.5f, 2.2f, Holds},
                },
            .Parts =
                {
                    // The hit box is low, so that the hero can jump over the attack.
                    {"Dash_0_Attack", {0, 0.2f}, {}, {1.3f, 0.74f}},
                    {"Dash_1_Attack", {0, 0.2f}, {}, {1.3f, 0.74f}},
                    {"Dash_0_AttackRange", {0, 0.4f}},
                    {"Shoot_0_Gunpoint", {0.55f, 1.15f}},  // the stone is on the golem's fist
                    {"Shoot_1_Gunpoint", {0.5f, 0.1f}},
                    // the boss shoots from his fist, which is on the floor
                    {"SpellCard_0_GunPoint", {0.6f, 0.1f}},
                    {"[SpellCard_1]", {0, 0.1f}},
                    {"[SpellCard_2]", {0, 0.7f}},
                    {"[SpellCard_2]/Right", {0.3f, 0}},
                    {"[SpellCard_2]/Top", {0, 0.3f}},
                    {"[SpellCard_2]/Left", {-0.3f, 0}},
                    {"[SpellCard_2]/Bottom", {0, -0.3f}},
                },
            .Ways =
                {
                    // The four muzzles are children of "[SpellCard_2]", so they turn with it: by 40 degrees
                    // in two seconds.
                    {"SpellCard_2", "[SpellCard_2]", 0.8f, {0, 0.7f}},
                    {"SpellCard_2", "[SpellCard_2]", 2.8f, {0, 0.7f}, 40},
                },
            .Effects = {{"BasicBullet", "bullet/soft_small"},
                        {"BulletTinyRock", "bullet/soft_small"},
                        {"Shoot_0_Bullet", "bullet/soft_big"},
                        {"Shoot_1_Bullet", "bullet/soft_big"},
                        {"Shoot_0_BulletEndFx", "fx/blast_smoke", 0.35f},
                        {"VineSpike", "fx/root", 0.5f, Rises}},
        },
    };
}

}  // namespace content::kinds
