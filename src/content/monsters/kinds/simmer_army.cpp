#include "content/monsters/kinds/kinds.h"

namespace content::kinds {
namespace {

// The pyro's gas bottle while it slides along the floor. It lies on its side.
constexpr const char* kBottle = "Gas bottle";
constexpr float kLying = 90;  // degrees
constexpr host::Vec2 kBottleAtFeet{0.5f, kFloorHeight + 0.15f}, kBottleAtWall{3.5f, kBottleAtFeet.y};

}  // namespace

std::vector<MonsterDetails> SimmerArmy() {
    return {
        {
            .Look = {"SimmerArmy_Swat", "SimmerArmy_Swat", Shoots, "Gun"},
            .Styles = {{"Throw", Throws}},
            .Effects = {{"BulletSmokeBomb", "bullet/fall"}, {"BulletSmokeBombEnd", "fx/blast_smoke", 0.7f}},
        },
        {.Look = {"SimmerArmy_SwatMelee", "SimmerArmy_SwatMelee", Strikes, "Pin"}},
        {
            .Look = {"SimmerArmy_Pyro", "SimmerArmy_Pyro", Shoots, "Torch"},
            // These styles are only used for their gestures, which keep the nozzle off the ground. The pyro
            // doesn't really leap, cling or lie.
            .Styles = {{"Shoot01", Leaps}, {"Shoot03", Clings}, {"Shoot04", Lies}},
            .Timings =
                {
                    {"Shoot01", 0.9f, 0.35f, 2.2f},
                    {"Shoot02", 0.9f, 0.2f, 0.2f},
                    {"Shoot03", 0.9f, 0.35f, 2.2f},
                    {"Shoot04", 0.9f, 0.35f, 2.2f},
                    {"SpellCardStart", 0.8f, 0.1f, 0.2f},
                    {"SpellCardLoop", 0.8f, 1, 2.5f},
                },
            // During the spell card the pyro's gas bottle slides along the floor and back. As it starts, it
            // shoots about twelve flames, which the player can jump over. One blow returns only about seven
            // flames.
            .Moments = {{"Shoot03", "Dash_callback", 0.9f, 2.4f},
                        {"SpellCardLoop", kBottle, 0.6f, 3.6f},
                        {"SpellCardLoop", "SpellCardShoot", 0.8f, 0.95f}},
            // The pyro uses "Shoot02" only against a near hero, and moves backwards in it. The other ranges
            // are long, so that he uses all attacks equally often, wherever the hero stands. In "Shoot03" he
            // runs forward, even past the hero, and so gets out of a corner.
            .Parts =
                {
                    {"Shoot01_Range", {2.3f, 0}, {}, {3.4f, 2.4f}},
                    {"Shoot02_Range", {0.6f, 0}, {}, {1.2f, 2.4f}},
                    {"Shoot03_Range", {2, 0}, {}, {4, 2.4f}},
                    {"Shoot04_Range", {1.9f, 0}, {}, {3.8f, 2.4f}},
                    {kBottle, kBottleAtFeet, "monster/SimmerArmy_Pyro_gas"},
                    {"SpellCardShoot", kBottleAtFeet},
                },
            .Ways = {{"SpellCardLoop", kBottle, 0.8f, kBottleAtFeet, kLying},
                     {"SpellCardLoop", kBottle, 1.8f, kBottleAtWall, kLying},
                     {"SpellCardLoop", kBottle, 2.4f, kBottleAtWall, kLying},
                     {"SpellCardLoop", kBottle, 3.4f, kBottleAtFeet, kLying},
                     {"SpellCardLoop", "SpellCardShoot", 0.8f, kBottleAtFeet},
                     {"SpellCardLoop", "SpellCardShoot", 1.8f, kBottleAtWall}},
            .Flown = {{"SpellCardLoop", "Gas", 0.6f, 3.6f}},
            .Effects = {{"Bullet01", "bullet/flame"},
                        {"Bullet02", "bullet/flame_small"},
                        {"Bullet03", "bullet/flame_small"},
                        {"Bullet04", "bullet/flame"}},
        },
        {
            .Look = {"SimmerArmy_Warlock", "SimmerArmy_Warlock", Casts, "Ladle"},
            .Timings =
                {
                    {"Cast02", 0.5f, 0.5f, 3.4f, Pants},
                    // The warlock rests for a long time, because the soldiers whom he has called fight in the
                    // meantime.
                    {"Cast03", 0.5f, 0.5f, 5, Pants},
                    {"Cast04", 0.5f, 0.5f, 5, Pants},
                    {"SpellCardStart", 0.8f, 0.1f, 0.2f},
                    {"SpellCardLoop", 0.5f, 1.2f, 3.8f, Pants},
                },
            .Moments = {{"SpellCardLoop", "SpellCardShoot", 0.5f, 1.7f}},
            .Effects = {{.Name = "SkullChainCage",
                         .Picture = "fx/hook_bite",
                         .Size = 0.5f,
                         .Comes = Rises,
                         .HoldingPicture = "fx/chain_skull",
                         .Bites = true}},
        },
        {
            .Look = {"SimmerArmy_WarlockGhost", "SimmerArmy_WarlockGhost", Flies, "Cup"},
            // The ghosts' attacks must be shorter than 1.2 s. A new attack can begin every 0.6 s, and the
            // warlock must wait while two others run. The ghosts don't wait. So with longer attacks, two of
            // them would always run, and the warlock could never attack.
            .Timings = {{"Melee", 0.7f, 0.3f, 0.15f}},
        },
        {
            .Look = {"SimmerArmy_General", "SimmerArmy_General", Strikes, "Knife"},
            .Styles = {{"Cast", Casts}, {"FastSlash", SwingsUp}},
            .Timings =
                {
                    // The general fights alone, and the hero nearly dies from two of his heavy blows. So the
                    // general rests after each blow.
                    {"Melee", 0.7f, 0.4f, 2.2f},
                    {"Melee02", 0.5f, 0.5f, 2.2f},
                    {"FastSlash", 0.8f, 0.5f, 2.4f},
                    {"SpellCardStart", 0.8f, 0.1f, 0.2f},
                    {"SpellCardLoop", 1, 0.15f, 3.2f},
                },
            .Moments =
                {
                    {"Cast", "Cast_callback", 1.45f, 1.6f},
                    {"SpellCardLoop", "Teleport_callback", 0.1f, 0.2f},
                    {"SpellCardLoop", "Cast_callback", 1.45f, 1.6f},
                },
            .Effects = {{"BulletSlash", "fx/swing", 0.9f}},
        },
        {.Look = {"SimmerSkeleton", "SimmerSkeleton", Strikes, "Bone"}},
    };
}

}  // namespace content::kinds
