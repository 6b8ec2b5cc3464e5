#pragma once

#include "combat/built_in_modules.h"
#include "combat/damage_numbers.h"
#include "engine/asset_manager.h"

// The looks of a fight besides its fighters.
namespace content {

// The numbers that fly up over monsters and over the hero. The battle's scene needs them once.
redev::quastel::DamageNumberManagers& BuildDamageNumbers();

// The sparks of hits, a template for each kind of damage. The battle's scene needs them once, too.
redev::quastel::DefaultFxManager& BuildHitSparks();

// The template of the bar over an older boss.
host::Object& BossBar();

// The look of a flash that isn't the star of a hit.
struct FlashLook {
    const char* Picture = nullptr;
    float Turns = 8;  // degrees by which it swings to either side
    float Seconds = 0.3f;
    float Hurts = 0.1f;    // seconds, from its beginning
    bool Between = false;  // the star's points show between those of a usual one at the same place
};

// Adds a flash below the template of a weapon or a dish. It shows where the weapon or dish has hit, and may
// hurt everything within its reach.
host::Object& AddFlash(host::Object& root, std::string_view name, float size, host::Color tint = {1, 1, 1, 1},
                       float reach = 0, const FlashLook& look = {});

// "fx/hit" and "fx/swing" have a golden middle, which a cold tint would turn to mud. For such a tint this
// returns their pale version, otherwise the picture itself.
std::string ToTint(std::string_view picture, host::Color tint);

// The templates of an orb that heals the hero, and of its end.
void MakeHealthSouls(pellorin::AssetManager& assets);
void MakeCorpse(pellorin::AssetManager& assets);

// The template of the fried eggs round the head of somebody who is stunned.
host::Object& MakeStunStars();

// The template of the signs over somebody who burns, bleeds, is poisoned, infected or weak.
host::Object& MakeWoundSigns();

// Adds the effect of dizziness to a camera: the whole picture sways. It is disabled at first.
void AddDizziness(host::Object& camera);

// Makes the looks of the first dishes for shields: a mask, an effect on the shield and a spark, in each
// dish's colour.
void MakeShieldMasks(pellorin::AssetManager& assets);

}  // namespace content
