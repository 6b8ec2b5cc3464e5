#include "stages/final_boss/records.h"

namespace pellorin::final_boss {
namespace {

using Data::Action;
using Data::Spell;
using Data::Stage;

Data::DeathOfTheHonest Honest() {
    return {.prefab = "Honest",
            .fadeIn = 1,
            .location = "HonestPlace",
            .gunPointName = "Gun",
            .speed = 2.5f,
            .rate = 0.2f,
            .prefabHand = "HonestHand",
            .damage = 8,
            .laserSpeed = 14};
}

Stage Shaft() {
    return {.actions = {{.className = "Hand", .cooldown = 6, .damage = 8},
                        {.className = "SpinString", .cooldown = 8, .prefab = "NoodleBall"},
                        {.className = "PutridActionEyes", .cooldown = 8}},
            .spells = {{.health = 3000, .duration = 30, .deathOfTheHonest = Honest()},
                       {.className = "ImplositionSpell", .health = 3000, .duration = 30},
                       {.className = "GravityFieldSpell", .health = 3000, .duration = 30}}};
}

Stage ShaftWithoutTurrets() {
    return {
        .actions = {{.className = "Implosion", .cooldown = 8},
                    {.className = "GravityField", .cooldown = 10, .duration = 8},
                    {.className = "SoulLadders", .cooldown = 10},
                    {.className = "SummonMinion", .cooldown = 20}},
        .spells = {{.health = 3000,
                    .duration = 30,
                    .scarletZovizuvu =
                        Data::ScarletZovizuvu{.bigBullet = "ScarletTomato", .rate = 3.2f, .rateEnd = 2.6f}},
                   {.className = "BatteryArmy", .health = 3000, .duration = 30}}};
}

Stage Arena() {
    return {.actions = {{.cooldown = 1, .duration = 3, .webOfHands = Data::WebOfHand{.prefab = "WebHand"}},
                        {.cooldown = 1, .duration = 3, .handGrab = Data::HandGrab{.prefab = "PutridGrab"}},
                        {.className = "PouringShit", .cooldown = 1},
                        {.cooldown = 1,
                         .duration = 4,
                         .errorLogs = Data::ErrorLog{.active = true},
                         .handToTap = "HandToTapBag",
                         .durationEnd = 2.6f}}};
}

}  // namespace

const Root& FinalStageRecord() {
    static const Root record{.putridStages = {Shaft(), ShaftWithoutTurrets(), Arena()}};
    return record;
}

}  // namespace pellorin::final_boss
