#pragma once

#include "combat/built_in_modules.h"
#include "combat/damage_numbers.h"
#include "engine/asset_manager.h"

// All that is visible in a fight besides the fighters: numbers, sparks, bars, icons.
namespace content {

// Builds the damage numbers that appear over monsters and over the hero. Called once, by the battle's scene.
redev::quastel::DamageNumberManagers& BuildDamageNumbers();

// Builds the sparks that hits show, one template for each kind of damage. Called once, by the battle's scene.
redev::quastel::DefaultFxManager& BuildHitSparks();

// Returns the template of the health bar over a boss of the older generation.
host::Object& BossBar();

// How a flash looks and hurts if it differs from the usual star of a hit.
struct FlashLook {
    const char* Picture = nullptr;
    float Turns = 8;  // how far the image swings to each side, in degrees
    float Seconds = 0.3f;
    float HurtingTime = 0.1f;  // seconds after its start in which the flash hurts
    // true: the star is turned by half the angle between two points, so that its points are visible between
    // those of another star
    bool Between = false;
};

// Adds a flash to the template of a weapon or a dish. It appears where the weapon or dish has hit something.
// It hurts everything within `reach`.
host::Object& AddFlash(host::Object& root, std::string_view name, float size, host::Color tint = {1, 1, 1, 1},
                       float reach = 0, const FlashLook& look = {});

// Draws the star of a hit behind the hero, so that it never hides him, and in front of everybody else.
void KeepBehindHero(host::Object& star);

// "fx/hit" and "fx/swing" have a golden middle, which looks dirty in a green or blue tint. For such a tint
// this returns the name of the pale version of the image. Otherwise it returns `picture`.
std::string ToTint(std::string_view picture, host::Color tint);

// Makes the templates of an orb that heals the hero, and of the flash at the orb's end.
void MakeHealthSouls(pellorin::AssetManager& assets);
// Makes the template of the pale smoke that rises from a fresh corpse.
void MakeCorpse(pellorin::AssetManager& assets);

// Makes the template of the fried eggs that circle around a stunned fighter's head.
host::Object& MakeStunStars();

// Makes the template of the icons over a fighter who burns, bleeds, or is poisoned, infected or weak.
host::Object& MakeWoundSigns();

// Adds the dizziness effect to a camera: the whole picture sways. The effect is disabled at first.
void AddDizziness(host::Object& camera);

// Makes the sprites for the first five dishes that improve shields. Each dish has a mask, an effect on the
// shield and a spark, all in the dish's colour.
void MakeShieldMasks(pellorin::AssetManager& assets);

}  // namespace content
