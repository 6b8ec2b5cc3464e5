#include "content/monsters/kinds/kinds.h"
#include "content/monsters/moves.h"

namespace content::kinds {

constexpr host::Vec2 kMouth{0, 0.5f};
constexpr host::Vec2 kForwardMouth{0.35f, 0.45f};  // the mouth while the boss leans forward
constexpr host::Vec2 kRail{0, 3.5f};               // the rail is above the view
constexpr host::Vec2 kBeforeHim{1.3f, -0.2f}, kBehindHim{-1.3f, -0.2f};

std::vector<MonsterDetails> Shawama() {
    return {
        {
            .Look = {"Shawama", "shawama", Throws},
            .Poses =
                {
                    // First pose: as a warning, Shawama leans in the direction in which he will spit, with an
                    // open mouth. Second pose: while he is weak after the attack, he hangs lower, and his
                    // knives point down.
                    {"Spit", {{0, -38}, -24}, {{0, -84}, 3}},
                    {"Spit/Meat/Jaw", {{-1, -129}}, {{-1, -112}, -14}},
                    {"Spit/Meat/Knife", {{-67, -36}, -20}, {{-67, -36}, 82}},
                    {"Spit/Meat/BackKnife", {{68, -36}, -110}, {{68, -36}, -262}},
                    {"Spit/Meat/Onion", {{0, 0}, 3}, {{-15, -3}, 24}},
                },
            .Signs =
                {
                    // one knife is raised, and the mouth stays shut
                    {"Melee_0", "Spit/Meat/Jaw", {{-1, -103}}},
                    {"Melee_0", "Spit/Meat/Knife", {{-67, -36}, -80}},
                    {"Melee_1", "Spit", {{0, -20}, 16}},  // the body is pulled up, and both knives are spread
                    {"Melee_1", "Spit/Meat/Jaw", {{-1, -103}}},
                    {"Melee_1", "Spit/Meat/Knife", {{-67, -36}, -60}},
                    {"Melee_1", "Spit/Meat/BackKnife", {{68, -36}, -70}},
                    // Before a helper jumps out, Shawama hangs low and still, drops the jaw, and lifts the
                    // onion like a lid.
                    {"Spawn", "Spit", {{0, -64}, 0}},
                    {"Spawn", "Spit/Meat/Jaw", {{-1, -150}}},
                    {"Spawn", "Spit/Meat/Onion", {{0, 36}, 0}},
                    {"Spawn", "Spit/Meat/Knife", {{-67, -36}, 60}},
                    {"Spawn", "Spit/Meat/BackKnife", {{68, -36}, -240}},
                    {"Shoot_0", "Spit", {{0, -38}, 0}},
                    {"Shoot_1", "Spit", {{0, -38}, 14}},
                    {"SpellCard_0", "Spit", {{0, -30}, 0}},
                    {"SpellCard_3", "Spit", {{0, -24}, 20}},
                },
            .Fallen =
                {
                    {"Spit/Meat/Knife", {{-67, -36}, 72}},
                    {"Spit/Meat/BackKnife", {{68, -36}, -262}},
                },
            .FallenPose = {{26, -200}, kOnItsBack},
            .Timings =
                {
                    {"Melee_0", 1.1f, 0.15f, 1.8f},
                    {"Melee_1", 1.1f, 0.15f, 1.8f},
                    {"Shoot_0", 0.6f, 1.3f, 1.6f, Holds},
                    {"Shoot_1", 0.7f, 0.2f, 1.6f, Holds},
                    {"Shoot_2", 0.7f, 0.8f, 1.6f, Holds},
                    {"SpellCard_0", 0.8f, 10, 4, Holds},
                    {"SpellCard_1", 0.8f, 10, 6, Holds},
                    {"SpellCard_3", 1, 0.2f, 3, Holds},
                },
            .Moments =
                {
                    {"Shoot_0", "Shoot_0_Gunpoint", 0.5f, 0.55f, 0.1f, 13},
                    {"SpellCard_3", "VolleyMark", 0.4f, 2},
                },
            .Parts =
                {
                    {"Melee_0_Range", {1.1f, 0.5f}, {}, {2, 2}},  // reaches from the floor to the planks
                    {"Melee_1_Range", {0, 0.5f}, {}, {3.2f, 2}},
                    {"Melee_0_Attack", {0.8f, 0.6f}, {}, {2, 2.2f}},
                    {"Melee_1_Attack", {0, 0.6f}, {}, {3, 2.2f}},
                    {"Shoot_0_Range", {}, {}, kRoomSize},
                    {"Shoot_1_Range", {}, {}, kRoomSize},
                    {"Shoot_2_Range", {}, {}, kRoomSize},
                    {"Shoot_0_Gunpoint", kForwardMouth},
                    {"Shoot_1_Gunpoint", kForwardMouth},
                    {"[keyed]MassSpit", kForwardMouth},
                    {"[SpellCard0]", kMouth, "boss/shawama/onion"},
                    {"[SpellCard1]", {0.45f, 0.5f}},  // the boss leans forward
                    {"[SpellCard3]", kMouth},
                    {"VolleyMark", {}, "boss/mark"},
                },
            .Ways =
                {
                    // The boss waits at the rail, slides down, and swings a little.
                    {"WaitsAtRail", kStage, 0, kRail},
                    {"DropsFromRail", kStage, 0, kRail},
                    {"DropsFromRail", kStage, 0.35f, {0, -0.25f}},
                    {"DropsFromRail", kStage, 0.5f, {0, 0.12f}, 4},
                    {"DropsFromRail", kStage, 0.6f, {}, -2},
                    {"DropsFromRail", kStage, 0.7f, {}},
                    // The boss swings on his rail, faster and faster, while he spits for ten seconds. When
                    // the blobs of his second spell card land far away, he has swung forward.
                    {"SpellCard_0", kStage, 0.8f, {}},
                    {"SpellCard_0", kStage, 2.96f, {}, 5},
                    {"SpellCard_0", kStage, 4.75f, {}, -5},
                    {"SpellCard_0", kStage, 6.13f, {}, 5},
                    {"SpellCard_0", kStage, 7.4f, {}, -5},
                    {"SpellCard_0", kStage, 8.66f, {}, 5},
                    {"SpellCard_0", kStage, 10.02f, {}, -5},
                    {"SpellCard_0", kStage, 10.8f, {}},
                    // The bullets come out of Shawama's onion. The onion rolls to one side of Shawama, and
                    // then to the other side. So the hero is safe on neither side for the whole spell card.
                    {"SpellCard_0", "[SpellCard0]", 0.8f, kMouth},
                    {"SpellCard_0", "[SpellCard0]", 2.2f, kBehindHim, 400},
                    {"SpellCard_0", "[SpellCard0]", 4.4f, kBehindHim, 440},
                    {"SpellCard_0", "[SpellCard0]", 6.2f, kBeforeHim, -400},
                    {"SpellCard_0", "[SpellCard0]", 10.8f, kBeforeHim, -480},
                    {"SpellCard_1", kStage, 0.8f, {}},
                    {"SpellCard_1", kStage, 2.96f, {}, 8},
                    {"SpellCard_1", kStage, 4.75f, {}, -8},
                    {"SpellCard_1", kStage, 6.13f, {}, 8},
                    {"SpellCard_1", kStage, 7.4f, {}, -8},
                    {"SpellCard_1", kStage, 8.66f, {}, 8},
                    {"SpellCard_1", kStage, 10.02f, {}, -8},
                    {"SpellCard_1", kStage, 10.8f, {}},
                },
            .Flown = {{"SpellCard_0", "Spit/Meat/Onion", 0.8f, 10.8f}},
            .Effects = {{"Shoot_0_Bullet", "bullet/soft_small"}, {"Shoot_1_Bullet", "bullet/soft_small"}},
            .Guns = {{"Spit/Meat/Throat", HoldGlow, "Glow Shoot_0_Gunpoint"},
                     {"Spit/Meat/Throat", HoldGlow, "Glow Shoot_1_Gunpoint"},
                     {"Spit/Meat/Throat", HoldGlow, "Glow [keyed]MassSpit"},
                     {"Spit/Meat/Throat", HoldGlow, "Glow [SpellCard1]"},
                     {"Spit/Meat/Throat", HoldGlow, "Glow [SpellCard3]"}},
            .FollowsHero = true,
            .HurtWidth = 1.4f,  // the meat and a little more, without the knives
        },
    };
}

}  // namespace content::kinds
