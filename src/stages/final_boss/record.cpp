#include "stages/final_boss/records.h"

namespace pellorin::final_boss {
namespace {

using Data::Action;
using Data::Spell;
using Data::Stage;

// A good blade of the last shops breaks a card when its time is over, a poor one half as soon again.
constexpr int kHealth = 4500;
constexpr float kLasts = 18;  // seconds
constexpr float kBetweenCards = 8000;

Data::DeathOfTheHonest Honest() {
    return {.prefab = "Honest",
            .fadeIn = 1,
            .location = "HonestPlace",
            .gunPointName = "Gun",
            .angle = 120,
            .speed = 3.5f,
            .rate = 0.4f,
            .shaking = 0.05f,
            .rateOfHand = 5,
            .prefabHand = "HonestHand",
            .damage = 6,
            .laserSpeed = 14,
            .rateOfHandEnd = 3};
}

// The boss looks, and does nothing: time to strike.
const Action kRest{.duration = 5};

Stage ShaftStage() {
    return {.actions = {kRest,
                        {.className = "Hand", .cooldown = 20, .damage = 6},
                        {.className = "SpinString", .cooldown = 35, .prefab = "NoodleBall"},
                        {.className = "PutridActionEyes", .cooldown = 30}},
            .spells = {{.health = kHealth, .duration = kLasts, .deathOfTheHonest = Honest()},
                       {.className = "ImplositionSpell", .health = kHealth, .duration = kLasts},
                       {.className = "GravityFieldSpell",
                        .health = kHealth,
                        .duration = kLasts,
                        .normalHealth = kBetweenCards}}};
}

Stage ShaftWithoutTurrets() {
    const Data::ScarletZovizuvu scarlet{
        .bigBullet = "ScarletTomato", .rate = 4, .count = 8, .subRate = 0.4f, .rateEnd = 3.2f};
    return {.actions = {kRest,
                        {.className = "Implosion", .cooldown = 10},
                        {.className = "GravityField", .cooldown = 15, .duration = 8},
                        {.className = "SoulLadders", .cooldown = 15},
                        {.className = "SummonMinion", .cooldown = 75}},
            .spells = {{.health = kHealth,
                        .duration = kLasts,
                        .scarletZovizuvu = scarlet,
                        .normalHealth = kBetweenCards},
                       {.className = "BatteryArmy",
                        .health = kHealth,
                        .duration = kLasts,
                        .normalHealth = kBetweenCards}}};
}

Stage ArenaStage() {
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
    // Shots come in numbers here, so a single one hurts less than elsewhere.
    static const Root record{.putridStages = {ShaftStage(), ShaftWithoutTurrets(), ArenaStage()},
                             .bulletDamage = 4,
                             .bulletDamageToShield = 5};
    return record;
}

}  // namespace pellorin::final_boss
