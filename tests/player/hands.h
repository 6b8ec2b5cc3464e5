#pragma once

#include <string_view>

// What whoever plays the hero by himself has to do it with: the keys, and time that passes.
namespace player {

extern float passed;      // seconds of the game since he set out, without talks
extern bool isAtRisk;     // else nobody hurts him on the way
extern bool isForgotten;  // monsters let him pass, except where a fight shuts him in

// A frame. He skips what people say.
void Step();
void Press(std::string_view input, bool down);
void Tap(std::string_view input);
bool IsAlive();

}  // namespace player
