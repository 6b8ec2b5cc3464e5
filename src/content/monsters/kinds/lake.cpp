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
            // keeps the leech's tail above the ground while its mouth is on the hero
            .Ways = {{"Sucking", kStage, 0, {0, 0.2f}}},
            .Effects = {{"BulletBig", "bullet/soft_big"}, {"BulletSmall", "bullet/soft_small"}},
        },
        {.Look = {"SmallLeech", "Leech", Clings, "Straw", 0.5f}, .Effects = {{"HitFx", "fx/hit"}}},
        {
            .Look = {"Lake_Crawfish", "Lake_Crawfish", Stabs, "Fist"},
            .Timings =
                {
                    // The crawfish bears more blows than the monsters around it, and strikes hard. So the
                    // hero gets time to get away.
                    {"Melee", 0.8f, 0.15f, 0.6f},
                    {"Shoot", 0.6f, 0.5f, 0.4f},
                    {"Shoot02", 0.6f, 0.5f, 0.4f},
                    {"Shoot03", 0.6f, 0.5f, 0.4f},
                },
            .Parts =
                {
                    // The crawfish only shoots from afar, because its shots push the hero away. It pinches a
                    // hero who is near.
                    {"Shoot_Range", {2.05f, 0}, {}, {2.3f, 2.4f}},
                    {"Shoot02_Range", {2.05f, 0}, {}, {2.3f, 2.4f}},
                },
            .Effects = {{"BulletWaterBolt", "fx/water_pillar", 1, Rises}},
        },
        {
            .Look = {"Bat", "Bat", Flies, "Wing"},
            // The warning is long: over planks and water the player sees the bat late, and has no space to
            // dodge.
            .Timings = {{"Melee", 0.65f, 0.5f, 0}},
            .Moments = {{"Melee", "Mask glows", 0.1f, 0.65f}},
            .Parts = {{"Mask glows", {0.08f, 0.02f}, "bullet/soft"}},
        },
        {.Look = {"Lake_lamprey", "Lake_lamprey", Clings, "Mouth"}},
        {
            .Look = {"Lake_SnailKing", "Lake_SnailKing", Shoots, "Stalk"},
            .Timings =
                {
                    // The snail king keeps away from a hero who swims after it, and bears many blows. So it
                    // rests after a shot, and he can come near.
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
                    // The body of this monster hurts a hero who touches it. So it rests long enough for
                    // coming near to be worth it.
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
