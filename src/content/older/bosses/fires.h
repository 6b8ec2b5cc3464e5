#pragma once

#include "older_bosses/wancai.h"

namespace content::elders {

inline constexpr int kFireOrder = 9;  // of drawing: before the hero, who would hide what burns him

// Flames up, and burns all that it touches. With a sign the ground swells for so many seconds first.
host::Object& MakeFlame(host::Object& parent, float sign, float stays);

// Flames that lie ready for a boss who leaves them behind.
redev::quastel::FxManagerPool& AddFires(host::Object& parent);

// A monster's part that leaves them where it is carried along low.
void AddGroundFires(host::Object& carried);

}  // namespace content::elders
