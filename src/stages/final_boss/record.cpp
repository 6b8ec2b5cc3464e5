#include "stages/final_boss/records.h"

namespace pellorin::final_boss {
namespace {

using Data::Action;
using Data::Spell;
using Data::Stage;

// Health of the boss during a spell card. With a blade from the last shops a player needs 10 to 20 seconds to
// bring it to 0. The spell card also lasts at least `kCardDuration`, so that even a strong player sees its
// bullets, but hardly has to wait.
constexpr int kSpellCardHealth = 4500;
constexpr float kCardDuration = 14;  // seconds
constexpr float kHealthBetweenCards = 8000;

Data::DeathOfTheHonest Honest() {
    return {.prefab = "Honest",
            .fadeIn = 1,
            .location = "HonestPlace",
            .gunPointName = "Gun",
            .angle = 100,
            .speed = 3.5f,
            .rate = 0.2f,
            .shaking = 0.1f,
            .rateOfHand = 5,
            .prefabHand = "HonestHand",
            .damage = 8,
            .laserSpeed = 14,
            .rateOfHandEnd = 3};
}

// The boss does nothing for a while, so that the hero can attack.
const Action kRest{.duration = 2.5f};

Stage ShaftStage() {
    return {
        .actions = {kRest,
                    {.className = "Hand", .cooldown = 6},
                    {.className = "SpinString", .cooldown = 12, .prefab = "NoodleBall"},
                    {.className = "PutridActionEyes", .cooldown = 10}},
        .spells = {{.health = kSpellCardHealth, .duration = kCardDuration, .deathOfTheHonest = Honest()},
                   {.className = "ImplositionSpell", .health = kSpellCardHealth, .duration = kCardDuration},
                   {.className = "GravityFieldSpell",
                    .health = kSpellCardHealth,
                    .duration = kCardDuration,
                    .normalHealth = kHealthBetweenCards}}};
}

Stage ShaftWithoutTurrets() {
    // Souls and implosions seldom hit a hero who stands still, so the boss also aims at him.
    Data::DeathOfTheHonest aimed = Honest();
    aimed.count = 4;
    aimed.angle = 24;
    aimed.handDelay = 0.5f;
    aimed.rateOfHand = 3;
    const Data::ScarletZovizuvu scarlet{
        .bigBullet = "ScarletTomato", .rate = 2.5f, .count = 10, .subRate = 0.32f, .rateEnd = 2};
    return {.actions = {kRest,
                        {.className = "Implosion", .cooldown = 10},
                        {.className = "GravityField", .cooldown = 15, .duration = 8},
                        {.className = "SoulLadders", .cooldown = 15},
                        {.className = "SummonMinion", .cooldown = 75},
                        {.cooldown = 2, .deathOfTheHonest = aimed, .duration = 6}},
            .spells = {{.health = kSpellCardHealth,
                        .duration = kCardDuration,
                        .scarletZovizuvu = scarlet,
                        .normalHealth = kHealthBetweenCards},
                       {.className = "BatteryArmy",
                        .health = kSpellCardHealth,
                        .duration = kCardDuration,
                        .normalHealth = kHealthBetweenCards}}};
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
    // There are many bullets in this stage, so each one causes less damage than elsewhere.
    static const Root record{.putridStages = {ShaftStage(), ShaftWithoutTurrets(), ArenaStage()},
                             .bulletDamage = 7,
                             .bulletDamageToShield = 8};
    return record;
}

}  // namespace pellorin::final_boss
