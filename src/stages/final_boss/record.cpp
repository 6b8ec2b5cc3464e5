#include "stages/final_boss/records.h"

namespace pellorin::final_boss {
namespace {

using Data::Action;
using Data::Spell;
using Data::Stage;

// A good blade of the last shops breaks a card when its time is over, a poor one half as soon again.
constexpr int kHealth = 4500;
constexpr float kLasts = 25;  // seconds

Data::DeathOfTheHonest Honest() {
    return {.prefab = "Honest",
            .fadeIn = 1,
            .location = "HonestPlace",
            .gunPointName = "Gun",
            .speed = 3,
            .rate = 0.3f,
            .shaking = 0.05f,
            .prefabHand = "HonestHand",
            .damage = 8,
            .laserSpeed = 14};
}

Stage Shaft() {
    return {
        .actions = {{.className = "Hand", .cooldown = 6, .damage = 8},
                    {.className = "SpinString", .cooldown = 8, .prefab = "NoodleBall"},
                    {.className = "PutridActionEyes", .cooldown = 8}},
        .spells = {
            {.health = kHealth, .duration = kLasts, .deathOfTheHonest = Honest()},
            {.className = "ImplositionSpell", .health = kHealth, .duration = kLasts},
            {.className = "GravityFieldSpell", .health = kHealth, .duration = kLasts, .normalHealth = 8000}}};
}

Stage ShaftWithoutTurrets() {
    constexpr float kBetweenCards = 8000;
    const Data::ScarletZovizuvu scarlet{.bigBullet = "ScarletTomato", .rate = 3.8f, .rateEnd = 3.2f};
    return {.actions = {{.className = "Implosion", .cooldown = 8},
                        {.className = "GravityField", .cooldown = 10, .duration = 8},
                        {.className = "SoulLadders", .cooldown = 10},
                        {.className = "SummonMinion", .cooldown = 60}},
            .spells = {{.health = kHealth,
                        .duration = kLasts,
                        .scarletZovizuvu = scarlet,
                        .normalHealth = kBetweenCards},
                       {.className = "BatteryArmy",
                        .health = kHealth,
                        .duration = kLasts,
                        .normalHealth = kBetweenCards}}};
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
