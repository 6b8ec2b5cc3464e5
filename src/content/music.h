#pragma once

#include <string_view>

#include "host/base/math.h"

// What scenes need to be heard: a manager that leads from one tune to the next, a tune of their own where no
// stage description names one, and the mix for what the game is doing.
namespace content {

void BuildMusicManager();
// Begins as soon as there is a manager. The piece is one of the score's.
void PlayTune(std::string_view piece);
// Who comes through hears that piece from there on, in a stage that plays tunes of this kind.
void PlaceTuneGate(std::string_view piece, host::Vec2 place);
void BuildSoundMix();

}  // namespace content
