#include "content/monsters/kinds/kinds.h"

namespace content::kinds {

std::vector<MonsterDetails> RuinCleric() {
    return {
        {
            .Look = {"Ruin_Cleric", "ruin_cleric", Casts},
            .Styles = {{"Throw_L", Throws}, {"Throw_R", Throws}},
            .Poses =
                {
                    // First pose: during the warning, the mitre opens like a mouth. Second pose: while the
                    // cleric is weak, his crozier hangs down.
                    {"Robe", {{0, 98}}, {{0, 81}, 6}},
                    {"Robe/Tail", {{0, -40}, 10}, {{0, -40}, -34}},
                    {"Robe/BackSleeve", {{41, 19}, -150}, {{41, 19}, -236}},
                    {"Robe/Face", {{0, 27}}, {{0, 27}, 4}, "", "boss/ruin_cleric/face_hurt"},
                    {"Robe/Sleeve", {{-40, 20}, -30}, {{-40, 20}, 64}},
                    {"Robe/Face/Mitre", {{0.5f, 33}, 14}, {{-5.5f, 27}, 22}},
                    {"Robe/Sleeve/Crozier", {{-54, -11}, 12}, {{-54, -11}, 10}},
                    {"Robe/Face/Mitre/MitreJaw", {{19, 10}, -36}, {{16, 10}, -6}},
                },
            .Signs =
                {
                    {"Throw_L", "Robe/Sleeve", {{-40, 20}, -50}},  // one hand is raised
                    {"Throw_R", "Robe/BackSleeve", {{41, 19}, -110}},
                    {"Laser", "Robe/Sleeve", {{-40, 20}, 0}},  // the staff points at the hero
                    {"Laser_Single", "Robe/Sleeve", {{-40, 20}, 0}},
                },
            .Fallen = {{"Robe/BackSleeve", {{41, 19}, -256}}},
            .Timings =
                {
                    {"Throw_L", 0.5f, 0.2f, 0.6f},
                    {"Throw_R", 0.5f, 0.2f, 0.6f},
                    {"CircularSkull", 0.5f, 0.2f, 2.4f, Pants},
                    {"SkullGun", 0.5f, 0.3f, 2.4f, Pants},
                    {"Laser_Single", 0.8f, 0.3f, 2.4f, Pants},
                    {"Laser", 0.8f, 0.3f, 2.4f, Pants},
                    {"Bite", 0.9f, 0.2f, 2, Pants},
                    {"SpellCard1_1", 0.6f, 0.2f, 0.8f},
                    {"SpellCard1_2", 0.6f, 0.2f, 0.8f},
                    {"SpellCard1_3", 0.6f, 0.2f, 3, Pants},
                    {"SpellCard2_1", 0.8f, 0.3f, 3, Pants},
                    {"SpellCard3_1", 0.6f, 0.2f, 3, Pants},
                },
            .Moments =
                {
                    {"SpellCard1_1", "SpellCard_1_callback", 0.6f, 0.8f},
                    {"SpellCard1_2", "SpellCard_1_callback2", 0.6f, 0.8f},
                    {"SpellCard1_3", "SpellCard_1_callback3", 0.6f, 0.8f},
                },
            .Parts =
                {
                    // The range is higher than the cleric's position, because it begins at his chest.
                    {"Global_Range", {0, 0.8f}, {}, kRoomSize},
                    {"Throw_L_callback", {0.5f, 0.6f}},
                    {"Throw_R_callback", {-0.5f, 0.6f}},
                    // The lasers begin at the staff, and reach to the wall.
                    {"Laser_callback", {0.72f, 0.9f}, {}, {8, 0.1f}},
                    {"Laser_callback_2", {0.72f, 0.9f}, {}, {8, 0.1f}},
                    {"Laser_callback_3", {0.72f, 0.9f}, {}, {8, 0.1f}},
                    {"Laser_callback_4", {0.72f, 0.9f}, {}, {8, 0.1f}},
                    // The bullets come out of the mitre. If they came out of the staff, where the hero
                    // strikes, players wouldn't see them.
                    {"SkullGun_L_callback", {0.1f, 1.45f}},
                    {"SkullGun_R_callback", {-0.1f, 1.45f}},
                    {"CircularSkull_callback", {0.1f, 1.45f}},
                    {"SpellCard_1_callback", {0.1f, 1.45f}},
                    {"SpellCard_1_callback2", {0.1f, 1.45f}},
                    {"SpellCard_1_callback3", {0.1f, 1.45f}},
                },
            .Beams = {"Laser_callback", "Laser_callback_2", "Laser_callback_3", "Laser_callback_4"},
            .Effects = {{"BulletDrip", "bullet/fall"},
                        {.Name = "BulletBite", .Picture = "fx/hook_bite", .Size = 0.7f, .Bites = true},
                        {"EmergingSpike", "boss/ruin_cleric/spike", 0.45f, Rises},
                        // The warning is long. There are so many bites that players first have to find the
                        // gap between them.
                        {.Name = "FullScreenBite",
                         .Picture = "fx/hook_bite",
                         .Size = 0.6f,
                         .Sign = 0.9f,
                         .Bites = true}},
            .FollowsHero = true,
        },
    };
}

}  // namespace content::kinds
