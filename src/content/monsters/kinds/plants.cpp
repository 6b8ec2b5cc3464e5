// Fruits and vegetables that are monsters in the new town, the stages with `PlantRebel` in their names.

#include "content/monsters/kinds/kinds.h"

namespace content::kinds {

std::vector<MonsterDetails> Plants() {
    return {
        {.Look = {"Pineapple", "Pineapple", Strikes, "Hammer"}},
        {
            .Look = {"WaterMelon", "WaterMelon", Stabs, "Vine"},
            .Parts = {{"Shoot_callback", {0, 0.25f}}},  // bullets come out of the melon's lid
        },
        {
            .Look = {"Catapult", "Catapult", Throws, "Lever"},
            // the minions appear in front of the plant, not inside it
            .Parts = {{"Summon_callback", {0.6f, 0.3f}}},
            // place of the glow: in the ladle of the catapult
            .Ways = {{"Shoot", "Glow Shoot_callback", 0, {-0.5f, 0}}},
            .Effects = {{"SpawningPineapple", "fx/rise_earth", 0, Rises}},
        },
        {
            .Look = {"SpearCorn", "SpearCorn", Stabs, "Spear"},
            .Timings =
                {
                    // Spear corns appear in pairs, and have a lot of health. So they rest for a long time
                    // after each blow, in which the hero can strike back.
                    {"Melee", 0.9f, 0.15f, 2},
                    {"Melee2", 0.7f, 0.15f, 1.5f},
                },
            .Parts =
                {
                    // The spear is shorter than the hero's sword, so that he can hit these monsters first.
                    {"Melee_callback", {0.35f, 0}, {}, {0.5f, 0.3f}},
                    {"MeleeSpearStorm_callback", {0.35f, 0}, {}, {0.5f, 0.3f}},
                    {"Melee_Range", {0.3f, 0}, {}, {0.55f, 0.5f}},
                    {"Melee_RangeBig", {0.3f, 0}, {}, {0.55f, 0.5f}},
                },
        },
        {
            .Look = {"Rambroccoli", "Rambroccoli", Shoots, "Bow"},
            .Timings =
                {
                    {"ShootArrow", 0.9f, 0.5f, 2.4f},
                    {"ShootExpldingArrow", 1, 0.5f, 2.4f},
                    {"ShootArrow02", 0.9f, 0.5f, 2.4f},
                },
            .Parts =
                {
                    // These archers don't shoot before the hero comes near.
                    {"ShootArrow_Range", {0.7f, 0}, {}, {1, 1}},
                    {"ShootArrowEXP_Range", {0.7f, 0}, {}, {1, 1}},
                    {"ShootArrow02_Range", {0.7f, 0}, {}, {1, 1}},
                },
            .Effects = {{"Arrow", "bullet/hard_needle"},
                        {"ArrowExplding", "bullet/hard_needle"},
                        {"Explode", "fx/blast", 0.9f}},
        },
        {
            .Look = {"RedHotChiliPepper", "RedHotChiliPepper", Casts, "Flame"},
            .Styles = {{"Throw", Throws}},
            .Timings =
                {
                    {"Cast", 1.1f, 0.5f, 3},
                    {"Throw", 0.9f, 0.5f, 2.6f},
                },
            .Parts =
                {
                    {"Cast_Range", {0.5f, 0}, {}, {0.6f, 0.8f}},
                    // not for a hero who stands close, because the thrown thing would fly over him
                    {"Throw_Range", {0.85f, 0}, {}, {1.3f, 0.8f}},
                    {"Throw_callback", {0.2f, 0.25f}},  // comes out of the monster's mouth
                },
            .Effects = {{"BulletFirePillar", "fx/fire_pillar_1", 1.4f, Rises}},
        },
        {
            .Look = {"Tomato", "Tomato", Strikes, "Axe", 1, false, 0.25f},
            .Styles = {{"Spin", Whirls}, {"Throw", Throws}},
            .Timings =
                {
                    {"Melee", 0.8f, 0.2f, 2.4f},
                    {"Spin", 0.9f, 0.25f, 2.4f},
                    {"Throw", 0.8f, 0.2f, 2.4f},
                },
            .Parts =
                {
                    {"Melee_callback", {0.35f, 0}, {}, {0.5f, 0.35f}},
                    {"Melee_Range", {0.35f, 0}, {}, {0.55f, 0.5f}},
                    {"Throw_Range", {0.35f, 0}, {}, {0.55f, 0.5f}},
                    {"Spine_Range", {0.35f, 0}, {}, {0.55f, 0.5f}},
                    {"SpinginAxe", {0.4f, 0}, {}, {0.5f, 0.35f}},
                    {"Spine_callback", {0.1f, 0}, {}, {0.5f, 0.35f}},
                },
        },
    };
}

}  // namespace content::kinds
