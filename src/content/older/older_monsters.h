#pragma once

#include "host/scene/object.h"

// Templates of the small monsters in the first chapter, and of plants and things there that the hero can
// strike.
namespace content::wild {

host::Object& BuildCrab();
host::Object& BuildSlime();
host::Object& BuildSpider();
host::Object& BuildSpiderNest();
host::Object& BuildCobra();
host::Object& BuildMantis();
host::Object& BuildSamurice();
host::Object& BuildMushroom();
constexpr float kMuzzleHeight = 0.25f;  // height of the muzzle above the ground, for monsters that shoot
host::Object& BuildPeaCannon();
host::Object& BuildDurian();

host::Object& BuildWaterElemental();
host::Object& BuildLootBox();
host::Object& BuildTumour();

host::Object& BuildHappyLeaf();
host::Object& BuildFireFlower();
host::Object& BuildSwordGrass();
host::Object& BuildGlowMushroom();
host::Object& BuildEnlightenedMushroom();
host::Object& BuildMelonVine();
host::Object& BuildHiveTree();
host::Object& BuildCocoPalm();
host::Object& BuildBananaPlant();
host::Object& BuildGuavaPlant();
host::Object& BuildBloodLotus();

}  // namespace content::wild
