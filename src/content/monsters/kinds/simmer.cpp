// The boss Simmer, and Richter, whom she holds on a chain.

#include "content/monsters/kinds/kinds.h"

namespace content::kinds {

std::vector<MonsterDetails> Simmer() {
    constexpr PosedPart::At kFaceSign{{0, 55}, -7};
    return {
        {
            .Look = {"SimmerBoss", "simmer", Strikes},
            .Styles = {{"Cast01", Casts},
                       {"Cast02", Casts},
                       {"Cast03", Casts},
                       {"DashSlash", Rams},
                       {"SpellCardDashslash", Rams},
                       {"SummonSkeleton", Casts},
                       {"UpperSlash", SwingsUp}},
            .Poses =
                {
                    // Pose of the warning: the sword is low, the eyes are shut. Pose of weakness: Simmer is
                    // in panic.
                    {"Body", {{0, 22}}, {{0, 22}, -9}},
                    {"Body/Hand", {{31, 49}}, {{31, 49}, 40}},
                    {"Body/Head", kFaceSign, {{0, 58}, 4}, "boss/simmer/head_shut", "boss/simmer/head_panic"},
                    {"Body/Sword", {{-31, 42}, 24}, {{-33, 48}, -66}},
                    {"Body/Hand/BackChain", {{33, -2}, -56}, {{33, -2}, -10}},
                    {"Body/Hand/BackChain/Chain", {{22, 0}, 70}, {{22, 0}, -16}},
                    {"Body/Hand/BackChain/Chain/Hook", {{22, 0}, 96}, {{22, 0}, 66}},
                },
            .Signs =
                {
                    // For the warning of most attacks, Simmer has a special face. The other attacks, such as
                    // "CounterWaiting", use the face with shut eyes from `Poses`.
                    {"UpperSlash", "Body/Head", kFaceSign, "boss/simmer/head_grit"},
                    {"FallingSlash", "Body/Head", kFaceSign, "boss/simmer/head_up"},
                    {"FallingSlash_once", "Body/Head", kFaceSign, "boss/simmer/head_up"},
                    {"DashSlash", "Body/Head", kFaceSign, "boss/simmer/head_aim"},
                    {"SpellCardDashslash", "Body/Head", kFaceSign, "boss/simmer/head_aim"},
                    {"LaunchChain", "Body/Head", kFaceSign, "boss/simmer/head_grin"},
                    {"Cast01", "Body/Head", kFaceSign, "boss/simmer/head_shout"},
                    {"Cast02", "Body/Head", kFaceSign, "boss/simmer/head_shout"},
                    {"Cast03", "Body/Head", kFaceSign, "boss/simmer/head_shout"},
                    {"EnsuiBullets", "Body/Head", kFaceSign, "boss/simmer/head_shout"},
                    // the point of the sword is on the floor, and the sword strikes upwards
                    {"UpperSlash", "Body/Sword", {{-30, 68}, 18}},
                    {"FallingSlash", "Body/Sword", {{-20, 60}, -100}},
                    // leans far back, with the hook above the floor
                    {"FallingSlash_once", "Body/Hand", {{31, 49}, 20}},
                    {"FallingSlash_once", "Body/Sword", {{-20, 60}, -100}},
                    {"DashSlash", "Body/Sword", {{10, 40}, -10}},  // the sword is horizontal, and drawn back
                    {"LaunchChain", "Body/Sword", {{-31, 47}, -26}},
                    {"LaunchChain", "Body/Hand", {{31, 60}, 110}},  // swings the hook
                    {"Cast01", "Body/Sword", {{-34, 52}, -50}},
                    {"Cast02", "Body/Hand", {{31, 56}, 80}},
                    {"Cast03", "Body/Sword", {{-12, 70}, -84}},  // the sword points straight up
                    {"EnsuiBullets", "Body/Sword", {{-36, 46}, 0}},
                },
            .Fallen = {{"Body/Sword", {{-31, 47}, 62}}},
            .FallenPose = {{26, 76}, kOnItsBack},
            .Timings =
                {
                    {"SummonSkeleton", 0.8f, 0.2f, 0.8f, Pants},
                    {"Cast01", 0.75f, 0.2f, 1, Pants},
                    {"Teleport", 0.5f, 0.15f, 1},
                    {"CounterWaiting", 0.5f, 1.5f, 0.8f},
                    {"Ensuizan", 0.5f, 0.15f, 0.8f, Pants},
                    {"UpperSlash", 0.7f, 0.1f, 0.8f, Pants},
                    {"FallingSlash", 0.7f, 0.1f, 0.8f, Pants},
                    {"FallingSlash_once", 0.7f, 0.1f, 0.8f, Pants},
                    {"DashSlash", 0.7f, 0.4f, 0.8f, Pants},
                    {"LaunchChain", 0.75f, 1, 1.5f, Pants},
                    {"EnsuiBullets", 0.7f, 0.5f, 1, Pants},
                    {"Cast02", 0.7f, 2, 1, Pants},
                    {"Cast03", 0.7f, 0.2f, 1, Pants},
                    {"SpellCard01", 0.8f, 0.4f, 0.3f},
                    {"SpellCard00", 0.55f, 0.6f, 0.5f, Pants},
                    {"SpellCardDashslash", 0.8f, 2.15f, 2.2f, Pants},
                    {"SpellCard_ThisIsMyLastHamon", 0.8f, 0.6f, 2.6f},
                },
            .Moments =
                {
                    {"SpellCard01", "SummonRichter", 0.8f, 1},
                    {"SpellCard00", "SpellCard00Telport", 0.15f, 0.2f},
                    {"SpellCard00", "SpellCard00Emit", 1, 1.15f},
                    {"SpellCard00", "MainSprite/SpellCard00Emit Slash", 1, 1.15f},
                    {"SpellCardDashslash", "SpellDashTelport", 0.15f, 0.2f},
                    {"SpellCardDashslash", "SpellDash", 1.25f, 1.5f},
                    {"SpellCardDashslash", "SpellDashTelportBack", 1.85f, 1.9f},
                    {"SpellCardDashslash", "SpellDashExplode", 2.75f, 2.9f},
                    {"SpellCard_ThisIsMyLastHamon", "SpellCardLastEmit", 0.8f, 1},
                    {"SpellCard_ThisIsMyLastHamon", "SpellCardLastEmitBurst", 1.2f, 1.4f},
                },
            .Parts =
                {
                    {"SummonRichter", {1.2f, 0}},
                    // this is only the range in which the attack begins; its bullet flies farther
                    {"UpperSlash_Range", {0.9f, 0}, {}, {2.2f, 1.6f}},
                    {"UpperSlash_callback", {0.9f, 0.3f}},
                    {"Cast01_callback", {1.4f, 0.9f}},  // bullets start at the point of the sword
                    {"Glow Cast01_callback", {0.95f, 1.55f}},
                    {"Cast02Emit", {1.4f, 0.9f}},
                    {"Cast03_callback", {1.4f, 0.9f}},
                    {"Glow Cast03_callback", {-0.1f, 1.95f}},
                    {"EnsuieBulletEmiting", {1.4f, 0.9f}},
                    {"SpellCard00Emit", {0.3f, 0.3f}},
                    {"MainSprite/SpellCard00Emit Slash", {0.6f, 0.3f}},
                    {"SpellDash", {0.5f, 0.2f}},
                    {"SpellDashExplode", {0, 0.3f}},
                    {"SpellCardLastEmit", {0, 0.3f}},
                    {"SpellCardLastEmitBurst", {0, 0.3f}},
                },
            .Effects = {{"Bullet01", "bullet/hard_big"},
                        {"Bullet02", "bullet/hard_small"},
                        {"Bullet03", "bullet/hard_needle"},
                        {"Bullet03_Small", "bullet/hard_small"},
                        {"CounterFx", "fx/shield_parry", 0.9f}},
            .FollowsHero = true,
        },
        {
            .Look = {"Richter", "Richter", Strikes, "Cleaver"},
            .Styles = {{"Eat", Bites}, {"Roll", Rolls}},
            .Timings =
                {
                    // The hero has to defeat Richter, whom Simmer holds on a chain. So after each blow
                    // Richter rests, and the hero can strike. Richter's rolls and meals are short, because
                    // their cooldowns run meanwhile. If they were longer, he could always start the next one
                    // immediately, and would never strike.
                    {"Hack", 0.8f, 0.1f, 0.8f},
                    {"Roll", 0.2f, 0.3f, 1.2f},
                    {"Eat", 0.5f, 0.5f, 0.9f},
                },
            .Moments = {{"Eat", "Cuisine", 0.05f, 0.9f}},  // the dish is visible until Richter has eaten it
            .Parts =
                {
                    // The hit box is high, because the cleaver comes down from above Richter. So the hero
                    // isn't safe on any plank.
                    {"HackAttackTrigger", {0.5f, 0.25f}, {}, {1, 1.5f}},
                    {"HackRange", {0.6f, 0.25f}, {}, {0.8f, 1.5f}},
                    {"FireBallRange", {0.6f, 0.25f}, {}, {0.8f, 1.5f}},
                    // `Cuisine` is the dish that Richter eats now; other code changes its image. The rows
                    // below it show which dishes he has eaten before.
                    {"Cuisine", {-0.45f, 0.32f}, "dish/AxeMasterRecipe"},
                    {"Hand/Weapon/FireStaff/WeaponFX/SharpBuff", {-0.5f, 0.95f}, "worn/WeaknessSpot_Sign"},
                    {"Mask/HappyBuff", {-0.3f, 0.95f}, "worn/SwimFastRecipe_Sign"},
                    {"Mask/ToadBuff", {-0.1f, 0.95f}, "worn/PoisonMasterRecipe_Sign"},
                    {"Hand/Weapon/FireStaff/WeaponFX/FxCharge2",
                     {0.1f, 0.95f},
                     "worn/ExplodeHandRecipe_Sign"},
                    {"Mask/OXBuff", {0.3f, 0.95f}, "worn/DashingAttackRecipe_Sign"},
                    {"Mask/SniperBuff", {0.5f, 0.95f}, "worn/QuickDraw_Sign"},
                    {"Shield/Sprite/DamagerReciever", {0.45f, 0.4f}, "worn/WaterShieldRecipe_Shield"},
                },
            .Ways =
                {
                    // Richter lifts the dish from his tray to his mouth.
                    {"Eat", "Cuisine", 0, {-0.45f, 0.32f}},
                    {"Eat", "Cuisine", 0.2f, {-0.6f, 0.3f}},
                    {"Eat", "Cuisine", 0.45f, {-0.6f, 0.3f}},
                    {"Eat", "Cuisine", 0.6f, {-0.32f, 0.38f}},
                },
            .Effects = {{"MissFx", "fx/dust"},
                        {"FireBall_Hit", "fx/hit"},
                        {"ToadPoisonFx", "fx/sign_poison"}},
            .FollowsHero = true,
        },
    };
}

}  // namespace content::kinds
