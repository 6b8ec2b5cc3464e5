#pragma once

#include <functional>
#include <span>

#include "host/scene/fields.h"

// Changes of a whole finished picture, as for a hero whose head swims.
namespace host {

// The picture's rows sway in waves that run down the screen. It stands still while the game does.
struct ScreenPass {
    float Sway = 0;          // points to each side
    float WaveLength = 300;  // points
    float WaveSeconds = 2;
    float Split = 0;  // of a wave, by which red runs ahead of green and blue behind it
    Color Tint;

    void Fields(FieldList& fields);
};

// Draws the picture through all of them, the first one first.
void DrawThrough(std::span<const ScreenPass* const> passes, const std::function<void()>& draw);

}  // namespace host
