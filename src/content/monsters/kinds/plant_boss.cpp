// The plant boss and his four bodies: one with a blade, one with a drill, one with many arms, and one with a
// beam. Three fruits and vegetables control them: the carrot the first and the last body, the orange the
// second, the strawberry the third. Players see the head of the carrot, orange or strawberry on top of the
// body.

#include "content/monsters/kinds/kinds.h"

namespace content::kinds {

// Where the fists are when the arms are stretched, in units from the boss. The fist of the front arm is at
// `kUpperFist`. That of the back arm is at `kLowerFist`, in front of the boss, or at `kFistBehind`.
static constexpr host::Vec2 kUpperFist{0.78f, 0.54f}, kLowerFist{0.89f, -0.12f}, kFistBehind{-0.48f, 0.64f};
static constexpr host::Vec2 kAtHisFeet{0, -0.02f};
static constexpr host::Vec2 kHeadsMouth{-0.1f, 0.68f};  // of the carrot, orange or strawberry

std::vector<MonsterDetails> PlantBoss() {
    return {
        {
            .Look = {"PlantBoss", "plant_boss_blade", Strikes},
            .Styles = {{"DashAttack", Rams}, {"Melee2", SwingsUp}},
            .Poses =
                {
                    // Pose of the warning: the knife is up. Pose of weakness: the knife lies on the ground.
                    {"BladeBody", {{0, 15}, -8}, {{0, 15}, 6}},
                    {"BladeBody/Head", {{0, 80}}, {{0, 80}, 10}, "", "boss/plant_boss/head_hurt"},
                    {"BladeBody/Blade", {{-29.5f, 56}, -64}, {{-39.5f, 48}, 12}},
                },
            .Signs =
                {
                    // the blade starts low, and strikes upwards
                    {"Melee2", "BladeBody/Blade", {{-30, 60}, 34}},
                    {"Melee3", "BladeBody/Blade", {{-14, 60}, -128}},    // the blade is far behind the head
                    {"DashAttack", "BladeBody/Blade", {{-20, 34}, -4}},  // the blade is horizontal
                    {"Shoot1", "BladeBody/Blade", {{-39.5f, 54}, 28}},   // the head is raised, too
                    {"Shoot1", "BladeBody/Head", {{-8, 94}}},
                    {"Shoot2", "BladeBody/Blade", {{-39.5f, 54}, 34}},
                    {"Shoot2", "BladeBody/Head", {{-8, 88}, 22}},
                    {"Shoot3", "BladeBody/Blade", {{-36, 54}, -30}},
                    {"Shoot3", "BladeBody/Head", {{6, 96}, -26}},
                },
            .Timings =
                {
                    // This is the first of the boss's four bodies, and nothing heals the hero between the
                    // fights. So the boss rests for a long time after each blow, and the hero can strike
                    // back.
                    {"Melee", 0.6f, 0.1f, 1.6f},
                    {"Melee2", 0.6f, 0.1f, 1.6f},
                    {"Melee3", 0.6f, 0.1f, 1.6f},
                    {"DashAttack", 0.9f, 1, 1.8f, Holds},
                    {"Shoot1", 0.5f, 0.3f, 0.6f},
                    {"Shoot2", 0.5f, 1.1f, 0.6f},
                    {"Shoot3", 0.5f, 0.2f, 0.6f},
                },
            .Parts =
                {
                    // These ranges are narrow, with gaps between them. In a gap the boss comes closer instead
                    // of shooting.
                    {"Shoot3_Range", {3.8f, 0}, {}, {1.8f, 2.4f}},
                    {"Shoot2_Range", {2.5f, 0}, {}, {0.8f, 2.4f}},
                    {"Shoot1_Range", {1.8f, 0}, {}, {0.6f, 2.4f}},
                    // The bullets come out of the boss's mouth. If they came out of his knife, a hero close
                    // to the knife would see them too late.
                    {"Shoot1_callback", kHeadsMouth},
                    {"Shoot2_callback", kHeadsMouth},
                    {"Shoot3_callback", kHeadsMouth},
                },
            .Guns = {{"BladeBody/Head", HoldGlow, "Glow Shoot1_callback"},
                     {"BladeBody/Head", HoldGlow, "Glow Shoot2_callback"},
                     {"BladeBody/Head", HoldGlow, "Glow Shoot3_callback"}},
        },
        {
            .Look = {"PlantBoss_1", "plant_boss_beam", Casts},
            .Poses =
                {
                    // Pose of the warning: the eye is wide open. Pose of weakness: the flower hangs down.
                    {"BeamBody", {{0, 16}, -6}, {{0, 16}}},
                    {"BeamBody/Head", {{18.5f, 64}}, {{18.5f, 64}, -8}, "", "boss/plant_boss/head_hurt"},
                    {"BeamBody/Stalk", {{-20.5f, 64}, -22}, {{-20.5f, 67}, 40}},
                    {"BeamBody/Stalk/Beam", {{-48, 60}, 10}, {{-48, 60}, 14}, "boss/plant_boss/beam_hot"},
                },
            .Signs =
                {
                    // While the warning line of the beam is visible, the flower is already at the place where
                    // the beam will start.
                    {"BeammmmMuuuuuLoop", "BeamBody", {{0, 4}}},
                    {"BeammmmMuuuuuLoop", "BeamBody/Stalk", {{-20.5f, 60}, 4}},
                },
            .Timings =
                {
                    {"GetterBeammmmmmMu", 1.2f, 0, 0},
                    {"BeammmmMuuuuuLoop", 1.1f, 0.5f, 3},
                    {"Recover", 0, 0, 2},
                },
            .Moments =
                {
                    {"BeammmmMuuuuuLoop", "Root/[RotatingRoot]", 0, 1.6f},
                    {"BeammmmMuuuuuLoop", "Root/[RotatingRoot]/Beam", 1.1f, 1.6f},
                    {"BeammmmMuuuuuLoop", "Root/Shoot", 1.1f, 1.6f},
                },
            .Parts =
                {
                    {"Root/Shoot", {0.5f, 0.87f}},
                    {"Root/[RotatingRoot]", {0.5f, 0.87f}},
                    // The beam is long enough to reach each corner of the room.
                    {"Root/[RotatingRoot]/Beam", {}, {}, {8, 0.1f}},
                },
            .Beams = {"Root/[RotatingRoot]/Beam"},
        },
        {
            .Look = {"PlantBoss_2", "plant_boss_drill", Stabs},
            .Poses =
                {
                    // First the pose of the warning, with the drill up. Then the pose of weakness, with the
                    // drill stuck in the ground.
                    {"DrillBody", {{0, 17}, -12}, {{0, 17}, 8}},
                    {"DrillBody/Head", {{3, 71}}, {{3, 71}, 8}, "", "boss/plant_boss/orange_hurt"},
                    {"DrillBody/Drill", {{-27, 37}, -24}, {{-39, 32}, 6}},
                },
            .Signs =
                {
                    {"Shoot", "DrillBody/Drill", {{-30, 44}, -8}},
                    {"Shoot", "DrillBody/Head", {{-4, 84}}},
                    {"Trample", "DrillBody/Drill", {{-34, 40}, 34}},  // the drill points into the floor
                    {"Slash", "DrillBody/Drill", {{-24, 48}, -66}},
                    // the drill is horizontal, and drawn back
                    {"DrillShoot", "DrillBody/Drill", {{-20, 34}, 0}},
                },
            .Timings =
                {
                    {"Shoot", 0.7f, 1.6f, 2},
                    {"Trample", 0.6f, 0.15f, 1.4f},
                    {"Slash", 0.6f, 0.15f, 1.4f},
                    {"JampDrill", 0.6f, 0.3f, 1.2f},
                    {"DrillShoot", 0.6f, 0.9f, 1.2f},
                    {"SpellCard", 0.6f, 2.35f, 3.6f},
                },
            .Moments =
                {
                    {"Shoot", "Shoot", 0.7f, 0.8f},
                    {"Shoot", "FinalShoot", 2.1f, 2.2f},
                    {"SpellCard", "Root/SpellCardBulletEmitter", 1.4f, 3.4f},
                    {"SpellCard", "Root/SpellCardFinalBullet", 5, 5.2f},
                },
            .Parts =
                {
                    {"Shoot", kHeadsMouth},
                    {"FinalShoot", kHeadsMouth},
                    {"DrillShoot", {0.6f, 0.3f}},  // bullets come from the drill
                    {"Root/SpellCardBulletEmitter", {0, 0.5f}},
                    {"Root/SpellCardFinalBullet", {0, 0.5f}},
                },
            .Guns = {{"DrillBody/Head", HoldGlow, "Glow Shoot"},
                     {"DrillBody/Head", HoldGlow, "Glow FinalShoot"}},
        },
        {
            .Look = {"PlantBoss_3", "plant_boss_arms", Strikes},
            .Styles = {{"Ram", Rams}},
            .Poses =
                {
                    // First the pose of the warning, with the arms up; then the pose of weakness, with the
                    // arms down.
                    {"ArmsBody", {{0, 20}}, {{0, 17}}},
                    {"ArmsBody/Arm1", {{43, 61}, -104}, {{43, 61}, -218}},
                    {"ArmsBody/Arm2", {{45, 29}, -150}, {{45, 29}, -196}},
                    {"ArmsBody/Arm3", {{-43, 61}, -80}, {{-43, 61}, 38}},
                    {"ArmsBody/Arm4", {{-45, 30}, -40}, {{-45, 30}, 16}},
                    {"ArmsBody/Head", {{0, 73}}, {{0, 73}, -10}, "", "boss/plant_boss/strawberry_hurt"},
                },
            .Signs =
                {
                    {"Shoot", "ArmsBody/Arm1", {{43, 61}, -146}},
                    {"Shoot", "ArmsBody/Arm3", {{-43, 61}, 4}},  // this arm points at the hero
                    {"Ram", "ArmsBody/Arm3", {{-43, 61}, 30}},
                    {"Ram", "ArmsBody/Arm4", {{-45, 30}, 30}},
                    // the boss draws back only this arm, not two arms as for "Ram"
                    {"GetterArm", "ArmsBody/Arm4", {{-45, 30}, 14}},
                },
            .Fallen =
                {
                    {"ArmsBody/Arm1", {{43, 61}, -94}},
                    {"ArmsBody/Arm2", {{45, 29}, -264}},
                    {"ArmsBody/Arm3", {{-43, 61}, -70}},
                    {"ArmsBody/Arm4", {{-45, 30}, 64}},
                },
            .Timings =
                {
                    {"Shoot", 0.7f, 1.4f, 2},
                    {"Ram", 0.6f, 0.6f, 1.4f},
                    {"MissielLaunch", 0.5f, 0.9f, 2},
                    {"GetterArm", 0.5f, 0.5f, 1.4f},
                    {"DaiSeitsuSamOroshi", 0.8f, 2, 0.8f},
                    {"SpellCardLoop", 0.5f, 2.4f, 1},
                    {"SpellCardLoopFall", 0.6f, 4.1f, 2.4f},
                },
            .Moments =
                {
                    {"Shoot", "CannonShoot", 0.7f, 0.8f},
                    {"Shoot", "CannonShoot_Final", 1.9f, 2},
                    {"MissielLaunch", "Missiles/Gunpoint", 0.5f, 0.6f, 0.15f, 6, true},
                    {"DaiSeitsuSamOroshi", "Root/HandFront/SpellCardShoot", 0.8f, 1.2f},
                    {"DaiSeitsuSamOroshi", "Hurrican/Rotator/Shooter", 0.8f, 2.8f},
                    {"DaiSeitsuSamOroshi", "Hurrican/Rotator/ShooterBack", 0.8f, 2.8f},
                    {"SpellCardLoop", "SpellArmNodeShooter", 0.5f, 2.9f},
                    {"SpellCardLoop", "SpellArmNodeShooter2", 0.5f, 2.9f},
                    {"SpellCardLoop", "Hurrican/Rotator/Shooter", 0.5f, 1.7f},
                    {"SpellCardLoop", "Hurrican/Rotator/ShooterBack", 1.7f, 2.9f},
                    {"SpellCardLoopFall", "SpellArmNodeShooter", 0.6f, 4.7f},
                    {"SpellCardLoopFall", "SpellArmNodeShooter2", 0.6f, 4.7f},
                    {"SpellCardLoopFall", "Root/HandFront/Fist", 0.6f, 2.4f},
                    {"SpellCardLoopFall", "Root/HandFront/SpellCardShoot", 1.1f, 1.7f},
                    {"SpellCardLoopFall", "MarkFront", 1, 1.6f},
                    {"SpellCardLoopFall", "Root/HandFront/SpellCardFall", 1.6f, 2},
                    {"SpellCardLoopFall", "Root/HandBack/Fist", 2.2f, 4},
                    {"SpellCardLoopFall", "MarkBack", 2.6f, 3.2f},
                    {"SpellCardLoopFall", "Root/HandBack/SpellCardFall (1)", 3.2f, 3.6f},
                    // The fists hurt on their way out, but not on their way back.
                    {"GetterArm", "Root/HandFront/Fist", 0.5f, 1},
                    {"GetterArm", "Root/HandBack/Fist", 0.05f, 1},
                },
            .Parts =
                {
                    {"CannonShoot", kHeadsMouth},
                    {"CannonShoot_Final", kHeadsMouth},
                    {"Root/Body/ShoulderFront", kUpperFist},
                    {"Root/Body/ShoulderBack", kFistBehind},
                    {"Root/HandFront", kUpperFist},
                    {"Root/HandBack", kFistBehind},
                    {"Root/HandFront/AttackTrigger", {}, "boss/plant_boss/fist", {0.35f, 0.35f}},
                    {"Root/HandBack/AttackTrigger", {}, "boss/plant_boss/fist", {0.35f, 0.35f}},
                    {"Root/HandFront/SpellCardShoot", {}, "boss/plant_boss/fist", {0.35f, 0.35f}},
                    {"Root/HandFront/Fist", {}, "boss/plant_boss/fist"},
                    {"Root/HandBack/Fist", {}, "boss/plant_boss/fist"},
                    {"MarkFront", {2.2f, kFloorHeight}, "boss/mark_up"},
                    {"MarkBack", {-2.2f, kFloorHeight}, "boss/mark_up"},
                    {"Hurrican/Rotator/Shooter", {1, 0}},
                    {"Hurrican/Rotator/ShooterBack", {-1, 0}},
                    {"SpellArmNodeShooter", {0.3f, 0.6f}},
                    {"SpellArmNodeShooter2", {-0.3f, 0.6f}},
                    {"Missiles/Gunpoint", {-0.15f, 1}},  // out of the boss's leaves
                    {"Missiles/Gunpoint (1)", {-0.09f, 1.02f}},
                    {"Missiles/Gunpoint (2)", {-0.03f, 1.05f}},
                    {"Missiles/Gunpoint (3)", {0.03f, 1.05f}},
                    {"Missiles/Gunpoint (4)", {0.09f, 1.02f}},
                    {"Missiles/Gunpoint (5)", {0.15f, 1}},
                },
            .Ways =
                {
                    // The fists of the two front arms fly out and come back. The lower fist is first drawn
                    // back to the boss's feet. From there it flies close to the ground.
                    {"GetterArm", "Root/Body/ShoulderFront", 0.5f, kUpperFist},
                    {"GetterArm", "Root/HandFront", 0.5f, kUpperFist},
                    {"GetterArm", "Root/HandFront", 0.7f, {2.2f, 0.1f}},
                    {"GetterArm", "Root/HandFront", 1, kUpperFist},
                    {"GetterArm", "Root/Body/ShoulderBack", 0.05f, kLowerFist},
                    {"GetterArm", "Root/Body/ShoulderBack", 0.2f, {0.64f, 0.27f}},  // the boss leans back
                    {"GetterArm", "Root/Body/ShoulderBack", 0.5f, {0.64f, 0.27f}},
                    {"GetterArm", "Root/Body/ShoulderBack", 0.55f, kLowerFist},
                    {"GetterArm", "Root/HandBack", 0.05f, kLowerFist},
                    {"GetterArm", "Root/HandBack", 0.2f, kAtHisFeet},
                    {"GetterArm", "Root/HandBack", 0.5f, kAtHisFeet},
                    {"GetterArm", "Root/HandBack", 0.6f, kLowerFist},
                    {"GetterArm", "Root/HandBack", 0.75f, {1.8f, 0.5f}},
                    {"GetterArm", "Root/HandBack", 1, kLowerFist},
                    // The boss throws his fists up high. They come down beside him, one after the other.
                    {"SpellCardLoopFall", "Root/HandFront", 0.6f, kUpperFist},
                    {"SpellCardLoopFall", "Root/HandFront", 1.1f, {1.4f, 2.4f}},
                    {"SpellCardLoopFall", "Root/HandFront", 1.6f, {2.2f, 0}, -90},
                    {"SpellCardLoopFall", "Root/HandFront", 2, {2.2f, 0}, -90},
                    {"SpellCardLoopFall", "Root/HandFront", 2.4f, kUpperFist},
                    {"SpellCardLoopFall", "Root/HandBack", 2.2f, kFistBehind},
                    {"SpellCardLoopFall", "Root/HandBack", 2.7f, {-1.4f, 2.4f}},
                    {"SpellCardLoopFall", "Root/HandBack", 3.2f, {-2.2f, 0}, -90},
                    {"SpellCardLoopFall", "Root/HandBack", 3.6f, {-2.2f, 0}, -90},
                    {"SpellCardLoopFall", "Root/HandBack", 4, kFistBehind},
                    // Columns of leaves fly out and come back.
                    {"SpellCardLoop", "Hurrican/Rotator/Shooter", 0.5f, {0.7f, 0}},
                    {"SpellCardLoop", "Hurrican/Rotator/Shooter", 1.1f, {1.7f, 0}},
                    {"SpellCardLoop", "Hurrican/Rotator/Shooter", 1.7f, {0.7f, 0}},
                    {"SpellCardLoop", "Hurrican/Rotator/ShooterBack", 1.7f, {-0.7f, 0}},
                    {"SpellCardLoop", "Hurrican/Rotator/ShooterBack", 2.3f, {-1.7f, 0}},
                    {"SpellCardLoop", "Hurrican/Rotator/ShooterBack", 2.9f, {-0.7f, 0}},
                },
            .Flown =
                {
                    {"GetterArm", "ArmsBody/Arm3/Fist", 0.5f, 1},
                    {"GetterArm", "ArmsBody/Arm4/Fist", 0.05f, 1},
                    {"SpellCardLoopFall", "ArmsBody/Arm3/Fist", 0.6f, 2.4f},
                    {"SpellCardLoopFall", "ArmsBody/Arm1/Fist", 2.2f, 4},
                },
            .Effects = {{"CaneMissile", "bullet/homing"}},
            .Guns = {{"ArmsBody/Head", HoldGlow, "Glow CannonShoot"},
                     {"ArmsBody/Head", HoldGlow, "Glow CannonShoot_Final"}},
        },
    };
}

}  // namespace content::kinds
