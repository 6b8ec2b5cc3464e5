#pragma once

#include <string_view>

#include "framework/names.h"
#include "host/base/math.h"

namespace redev {

// Plays a sound of a monster or an animal. `kind` is the species, and `gesture` is what the creature does.
// The gestures "Warn_Melee", "Warn_Dash" and "Warn_Shoot" are for the first frame of an attack, "Hurt" and
// "Death" for the creature's voice.
void Voice(std::string_view kind, std::string_view gesture, Vec2 place);

// Plays the sound of a shot. Even if hundreds of bullets are shot, players only hear a soft patter, which is
// quieter than all sounds of Voice.
void PlayBulletSound(Vec2 place);

}  // namespace redev
