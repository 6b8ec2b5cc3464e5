#pragma once

#include "combat/built_in_modules.h"
#include "combat/damage_numbers.h"
#include "engine/asset_manager.h"

// All that is visible in a fight besides the fighters: numbers, sparks, bars, icons.
namespace content {

// Builds the damage numbers that fly up over monsters and over the hero. Called once, by the battle's scene.
redev::quastel::DamageNumberManagers& BuildDamageNumbers();

// Builds the sparks of hits, a template for each kind of damage. Called once, by the battle's scene.
redev::quastel::DefaultFxManager& BuildHitSparks();

// Returns the template of the health bar over a boss of the older generation.
host::Object& BossBar();

// How a flash looks if it isn't the usual star of a hit.
struct FlashLook {
    const char* Picture = nullptr;
    float Turns = 8;  // degrees by which it swings to either side
    float Seconds = 0.3f;
    float Hurts = 0.1f;    // seconds for which it hurts, from its start
    bool Between = false;  // true: the star is turned, so that its points show between those of a usual star
};

// Adds a flash below the template of a weapon or a dish. It shows where the weapon or dish has hit, and may
// hurt everything within its reach.
host::Object& AddFlash(host::Object& root, std::string_view name, float size, host::Color tint = {1, 1, 1, 1},
                       float reach = 0, const FlashLook& look = {});

// "fx/hit" and "fx/swing" have a golden middle, which would look muddy in a green or blue tint. For such a
// tint this returns the name of their pale version, otherwise `picture` itself.
std::string ToTint(std::string_view picture, host::Color tint);

// Makes the templates of an orb that heals the hero, and of the flash in which it ends.
void MakeHealthSouls(pellorin::AssetManager& assets);
// Makes the template of the pale wisps that rise from a fresh corpse.
void MakeCorpse(pellorin::AssetManager& assets);

// Makes the template of the fried eggs that circle around a stunned fighter's head.
host::Object& MakeStunStars();

// Makes the template of the icons over a fighter who burns, bleeds, is poisoned, infected or weak.
host::Object& MakeWoundSigns();

// Adds the dizziness effect to a camera: the whole view sways. It is disabled at first.
void AddDizziness(host::Object& camera);

// Makes the sprites of the first five dishes that improve shields: a mask, an effect on the shield and a
// spark, in each dish's colour.
void MakeShieldMasks(pellorin::AssetManager& assets);

}  // namespace content
