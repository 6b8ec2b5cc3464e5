#pragma once

#include "older_bosses/wancai.h"

namespace content::elders {

// drawing order in front of the hero; otherwise he would hide the fire that burns him
inline constexpr int kFireOrder = 9;

// Makes a flame that burns everything that it touches, for `stays` seconds. As a warning, the ground rises a
// little for `sign` seconds before the flame appears.
host::Object& MakeFlame(host::Object& parent, float sign, float stays);

// Adds a pool of flames for a boss who leaves flames behind.
redev::quastel::FxManagerPool& AddFires(host::Object& parent);

// Makes a part of a monster leave flames on the ground while the part is near the ground.
void AddGroundFires(host::Object& carried);

}  // namespace content::elders
