#include "content/monsters/kinds/kinds.h"

namespace content::kinds {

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
                    {"SpellCardLoop", 0.6f, 0.5f, 3.2f},
                },
            .Moments = {{"Shoot03", "Dash_callback", 0.9f, 2.4f},
                        {"SpellCardLoop", "SpellCardShoot", 0.6f, 1.1f}},
            // These ranges make the pyro change places, so that the player has to follow. The pyro uses
            // "Shoot02" against a near hero. Most other attacks need a distance, so the pyro walks away from
            // the hero before them. In "Shoot03" the pyro runs forward, even past the hero, and so gets out
            // of a corner.
            .Parts =
                {
                    {"Shoot01_Range", {2.7f, 0}, {}, {2.6f, 2.4f}},
                    {"Shoot02_Range", {0.6f, 0}, {}, {1.2f, 2.4f}},
                    {"Shoot03_Range", {2, 0}, {}, {4, 2.4f}},
                    {"Shoot04_Range", {2.5f, 0}, {}, {2.6f, 2.4f}},
                },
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
