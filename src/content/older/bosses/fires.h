#pragma once

#include "older_bosses/wancai.h"

namespace content::elders {

inline constexpr int kFireOrder = 9;  // drawing order: in front of the hero, who would hide his own burns

// Makes a flame that burns everything it touches, for `stays` seconds. Before that the ground swells for
// `sign` seconds, as a warning.
host::Object& MakeFlame(host::Object& parent, float sign, float stays);

// Adds a pool of flames for a boss who leaves flames behind.
redev::quastel::FxManagerPool& AddFires(host::Object& parent);

// Makes a monster's part leave flames on the ground wherever the part is carried low.
void AddGroundFires(host::Object& carried);

}  // namespace content::elders
