#pragma once

#include "host/scene/object.h"

// The actors (people who play scenes) in the rooms of the later bosses, and the shutters that close these
// rooms. Each function builds the contents of one object, which the stage's script uses.
namespace content {

void DressGolem(host::Object& actor);
// shutters that close, and a plate that marks where the monster will land
void DressArena(host::Object& actor);

void DressPlants(host::Object& actor);  // three plants that merge into one boss
void DressDrill(host::Object& actor);
void DressTrain(host::Object& actor);

void DressSimmersStart(host::Object& actor);
void DressSimmersEnd(host::Object& actor);

void DressClericsStart(host::Object& actor);
void DressClericsEnd(host::Object& actor);
void DressZhangsPlace(host::Object& talker);
void HangPlatforms(host::Object& air);

void DressConesStart(host::Object& actor);

}  // namespace content
