#include "content/monsters/kinds/kinds.h"
#include "content/monsters/moves.h"

namespace content::kinds {

std::vector<MonsterDetails> Lake() {
    return {
        {.Look = {"Lake_Ooze", "Lake_Ooze", Climbs, "Brain"}},
        {.Look = {"Lake_SmallOoze", "Lake_Ooze", Climbs, "Brain", 0.5f}},
        {
            .Look = {"Leech", "Leech", Clings, "Straw"},
            .Parts = {{"StickTo", {0.15f, 0}}},
            // raises the leech, so that its tail stays above the ground while its mouth is on the hero
            .Ways = {{"Sucking", kStage, 0, {0, 0.2f}}},
            .Effects = {{"BulletBig", "bullet/soft_big"}, {"BulletSmall", "bullet/soft_small"}},
        },
        {.Look = {"SmallLeech", "Leech", Clings, "Straw", 0.5f}, .Effects = {{"HitFx", "fx/hit"}}},
        {
            .Look = {"Lake_Crawfish", "Lake_Crawfish", Stabs, "Fist"},
            .Timings =
                {
                    // The crawfish has more health than the monsters around it, and strikes hard. So the hero
                    // needs time to get away: the first number is the length of the warning in seconds.
                    {"Melee", 0.8f, 0.15f, 0.6f},
                    {"Shoot", 0.6f, 0.5f, 0.4f},
                    {"Shoot02", 0.6f, 0.5f, 0.4f},
                    {"Shoot03", 0.6f, 0.5f, 0.4f},
                },
            .Parts =
                {
                    // The crawfish only shoots if the hero is far away, because its bullets push him back. If
                    // he is near, it pinches him.
                    {"Shoot_Range", {2.05f, 0}, {}, {2.3f, 2.4f}},
                    {"Shoot02_Range", {2.05f, 0}, {}, {2.3f, 2.4f}},
                },
            .Effects = {{"BulletWaterBolt", "fx/water_pillar", 1, Rises}},
        },
        {
            .Look = {"Bat", "Bat", Flies, "Wing"},
            // The warning is long, because over planks and water players notice the bat late and have little
            // space to dodge.
            .Timings = {{"Melee", 0.65f, 0.5f, 0}},
            .Moments = {{"Melee", "Mask glows", 0.1f, 0.65f}},
            .Parts = {{"Mask glows", {0.08f, 0.02f}, "bullet/soft"}},
        },
        {.Look = {"Lake_lamprey", "Lake_lamprey", Clings, "Mouth"}},
        {
            .Look = {"Lake_SnailKing", "Lake_SnailKing", Shoots, "Stalk"},
            .Timings =
                {
                    // The snail king swims away from the hero, and has a lot of health. So it rests after
                    // each shot, and the hero can come near.
                    {"Shoot01", 0.7f, 0.5f, 2.6f},
                    {"Shoot02", 0.7f, 0.5f, 2.6f},
                    {"Shoot03", 0.7f, 0.5f, 2.6f},
                },
        },
        {.Look = {"Piranha", "Piranha", Bites, "Jaw"}, .Styles = {{"Dash2", Rams}}},
        {
            .Look = {"ChainFish", "ChainFish", Stabs},
            .Styles = {{"Dash", Rams}},
            .Timings =
                {
                    // The monster rests long after each attack, so that the hero can strike it, although
                    // touching it hurts him.
                    {"Dash", 0.6f, 0.5f, 1.4f},
                    {"BulletShoot", 0.6f, 0.5f, 1.4f},
                },
            .Effects = {{"Head", "monster/ChainFish_link"},
                        {"BodyBig", "monster/ChainFish_link"},
                        {"Body", "monster/ChainFish_link2"},
                        {"BodySmall", "monster/ChainFish_link3"},
                        {"Tail", "monster/ChainFish_tail"},
                        {"Explode", "fx/blast", 0.9f}},
        },
    };
}

}  // namespace content::kinds
