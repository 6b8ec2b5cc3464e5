#pragma once

#include <string_view>

#include "framework/names.h"
#include "host/base/math.h"

namespace redev {

// Plays a sound of a monster or an animal. `kind` is its species, `gesture` what it does: "Warn_Melee",
// "Warn_Dash" and "Warn_Shoot" come with the first frame of an attack, "Hurt" and "Death" are its own voice.
void Voice(std::string_view kind, std::string_view gesture, Vec2 place);

// Plays the sound of a fired bullet. However many are fired, players hear a soft patter, quieter than all
// sounds that Voice plays.
void Patter(Vec2 place);

}  // namespace redev
