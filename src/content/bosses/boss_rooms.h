#pragma once

#include "host/scene/object.h"

// The actors in the rooms of the later bosses, and the shutters that close these rooms. Each function makes
// one object of its stage's script.
namespace content {

void DressGolem(host::Object& actor);
void DressArena(host::Object& actor);  // a fight behind shutters and nothing more

void DressPlants(host::Object& actor);  // three plants who become one boss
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
