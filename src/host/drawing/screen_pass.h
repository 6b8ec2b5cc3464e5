#pragma once

#include <functional>
#include <span>

#include "host/scene/fields.h"

// Effects that change the whole finished frame, for example when the hero is dizzy.
namespace host {

// Makes the image sway sideways in waves that run down the screen. The waves stop while the game is paused.
struct ScreenPass {
    float Sway = 0;          // how far the image sways to each side, in points
    float WaveLength = 300;  // distance between two waves, in points
    float WaveSeconds = 2;
    // How far the wave for red is ahead of the wave for green, as a fraction of a wave. The wave for blue is
    // behind by the same amount.
    float Split = 0;
    Color Tint;

    void Fields(FieldList& fields);
};

// Calls `draw`, and applies all passes to the result, in their order in the list.
void DrawThrough(std::span<const ScreenPass* const> passes, const std::function<void()>& draw);

}  // namespace host
