#include "content/monsters/kinds/kinds.h"

namespace content::kinds {

std::vector<MonsterDetails> Snow() {
    return {
        {.Look = {"SnowFlake", "SnowFlake", Flies, "Petal"}},
        {
            .Look = {"SnowPerson", "SnowPerson", Throws, "Twig"},
            // The snow person only throws at a hero who is far away, because its snowballs would fly over a
            // hero who stands close.
            .Parts = {{"Throw_Range", {2, 0}, {}, {1.2f, 2.4f}}},
            .Effects = {{"Explode2", "fx/splat", 0.5f, Bursts}},
        },
        {
            .Look = {"Snow_IceBird", "Snow_IceBird", Shoots, "Beak"},
            .Styles = {{"Cast", Casts}},
            // The rest is long, because this bird also makes ice rain down between two shots.
            .Timings = {{"Shoot", 0.5f, 0.5f, 1.6f}},
            // Its shots fly through rock. So it only attacks a hero who isn't below the ground on which it
            // stands. The ice appears where the hero is, so this range is so short that he still sees the
            // bird then, even if he runs away.
            .Parts = {{"Shoot_Range", {1.6f, 0.35f}, {}, {3.2f, 1.7f}},
                      {"Cast_Range", {1.1f, 0.35f}, {}, {2.2f, 1.7f}}},
            .Effects = {{"BulletIceRain", "bullet/ice", 0.5f}},
        },
        {
            .Look = {"Snow_IceGolem", "Snow_IceGolem", Casts, "Fist"},
            .Timings =
                {
                    // The rests are long. So a hero who was frozen has time to thaw and to strike back before
                    // he is frozen again.
                    {"Cast", 0.9f, 0.3f, 4},
                    {"Cast02", 0.9f, 0.3f, 4},
                },
            .Effects = {{"BulletIcePillar", "fx/ice_pillar", 0.95f, Rises},
                        {"ControlFx", "fx/ice_block", 0.7f},
                        {"ControlingFx", "fx/ice_block", 0.7f, Stays},
                        {"ControlingBreak", "fx/sign_stun"}},
        },
        {.Look = {"Snow_Rabbit", "Snow_Rabbit", Leaps, "Ear"}, .Styles = {{"DashAttack02", Rams}}},
        {.Look = {"Snow_Wendigo", "Snow_Wendigo", Strikes, "Hand"}},
    };
}

}  // namespace content::kinds
