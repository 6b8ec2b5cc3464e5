#pragma once

#include "host/scene/object.h"

// Templates of the first chapter's small monsters, and of plants and things there that the hero strikes.
namespace content::wild {

host::Object& BuildCrab();
host::Object& BuildSlime();
host::Object& BuildSpider();
host::Object& BuildSpiderNest();
host::Object& BuildCobra();
host::Object& BuildMantis();
host::Object& BuildSamurice();
host::Object& BuildMushroom();
constexpr float kMuzzleHeight = 0.25f;  // above the ground, of monsters that shoot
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
