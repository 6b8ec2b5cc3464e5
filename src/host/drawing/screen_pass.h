#pragma once

#include <functional>
#include <span>

#include "host/scene/fields.h"

// Effects on the whole finished frame, for example when the hero is dizzy.
namespace host {

// Makes the rows of pixels sway in waves that run down the screen. The waves stop while the game is paused.
struct ScreenPass {
    float Sway = 0;          // points to each side
    float WaveLength = 300;  // points
    float WaveSeconds = 2;
    float Split = 0;  // fraction of a wave by which red is ahead of green, and blue behind it
    Color Tint;

    void Fields(FieldList& fields);
};

// Calls `draw` and applies all passes to the result, the first one first.
void DrawThrough(std::span<const ScreenPass* const> passes, const std::function<void()>& draw);

}  // namespace host
