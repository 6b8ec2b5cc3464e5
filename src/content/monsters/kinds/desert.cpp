#include "content/monsters/kinds/kinds.h"
#include "content/monsters/moves.h"

namespace content::kinds {

// For attacks that come out of the ground: how much higher the ground at the target may be than the ground at
// the monster, in units.
constexpr float kMaxStep = 0.55f;

std::vector<MonsterDetails> Desert() {
    return {
        {
            .Look = {"Desert_Scarab", "Desert_Scarab", Bites, "Barbell"},
            .FallenPose = {{26, 78}, kBellyUp},  // the dead monster lies on its barbell
        },
        {.Look = {"Desert_Snake", "Desert_Snake", Stabs, "Head"}},
        {
            .Look = {"Desert_Scorpion", "Desert_Scorpion", Stabs, "Tail"},
            .FallenPose = {{26, 90}, kBellyUp},
            .Timings =
                {
                    // The rests are long, so that a hero who was caught can free himself before he is caught
                    // again.
                    {"Dig", 0.7f, 0.15f, 2.2f},
                    {"Catch", 0.7f, 0.15f, 2.6f},
                },
        },
        {.Look = {"Desert_Shark", "Desert_Shark", Digs}, .Styles = {{"Dash", Rams}, {"Spin", Whirls}}},
        {
            .Look = {"Desert_SweetPotato", "Desert_SweetPotato", Casts, "Root"},
            .Parts =
                {
                    {"MainSprite/tentacleShoot", {0.7f, kMaxStep}},
                    {"MainSprite/tentacleShoot2", {1.3f, kMaxStep}},
                    {"MainSprite/tentacleShoot3", {1.9f, kMaxStep}},
                    {"MainSprite/tentacleShoot4", {2.5f, kMaxStep}},
                },
            .Effects = {{"Bullet", "fx/root", 0.9f, Rises}},
        },
        {.Look = {"Desert_Kiwi", "Desert_Kiwi", Shoots, "Beak"}},
        {
            .Look = {"Desert_Pumpkin", "Desert_Pumpkin", Strikes, "Knife"},
            .Styles = {{"DashAttack", Rams}},
            .Timings =
                {
                    // The pumpkin and the cactus help the cone boss, and hit harder than he does. So their
                    // rests are long, and the player has time to watch the boss.
                    {"BigSlash", 0.8f, 0.15f, 2},
                    {"DashAttack", 1, MonsterMoves::kRunTime, 2},
                },
        },
        {
            .Look = {"Desert_Cactus", "Desert_Cactus", Shoots, "Arm"},
            .Styles = {{"Cast", Casts}},
            .Timings =
                {
                    {"Shoot", 0.8f, 0.5f, 3},
                    {"Cast", 0.8f, 0.5f, 3},
                },
            .Parts =
                {
                    {"MainSprite/CastSandBullet01", {0.7f, kMaxStep}},
                    {"MainSprite/CastSandBullet02", {1.4f, kMaxStep}},
                    {"MainSprite/CastSandBullet03", {2.1f, kMaxStep}},
                },
            .Effects = {{"CastSandBulletFx", "fx/sand_spout", 0.8f, Rises}},
        },
    };
}

}  // namespace content::kinds
