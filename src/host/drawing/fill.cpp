#include <SDL.h>

#include <algorithm>
#include <array>
#include <cmath>

#include "host/drawing/device.h"

// The software renderer rounds the corners of triangles down to whole pixels. Because of this, thin lines
// tremble, and soft edges disappear. The functions here fill triangles like a graphics card, so that images
// look the same on computers without one.
namespace host::device {
namespace {

constexpr int kChannels = 4;  // red, green, blue, alpha
using Channels = std::array<float, kChannels>;

Channels ColorOf(const SDL_Vertex& corner) {
    return {static_cast<float>(corner.color.r), static_cast<float>(corner.color.g),
            static_cast<float>(corner.color.b), static_cast<float>(corner.color.a)};
}

uint32_t Mixed(uint32_t below, const Channels& color) {
    const float part = color[3] / 255;
    auto mix = [&](int shift, float value) {
        const auto old = static_cast<float>(below >> shift & 255);
        return static_cast<uint32_t>(std::clamp(old + (value - old) * part + 0.5f, 0.0f, 255.0f)) << shift;
    };
    return 0xff000000u | mix(16, color[0]) | mix(8, color[1]) | mix(0, color[2]);
}

// Returns the first pixel whose middle isn't before this position.
int PixelFrom(float place) {
    return static_cast<int>(std::ceil(place - 0.5f));
}

void Fill(SDL_Surface& pixels, const SDL_Rect& limits, const SDL_Vertex* corners) {
    std::array<const SDL_Vertex*, 3> from{corners, corners + 1, corners + 2};
    std::ranges::sort(from, {}, [](const SDL_Vertex* corner) { return corner->position.y; });
    const SDL_FPoint a = from[0]->position, b = from[1]->position, c = from[2]->position;
    const float area = (b.x - a.x) * (c.y - a.y) - (c.x - a.x) * (b.y - a.y);
    const int top = std::max(PixelFrom(a.y), limits.y),
              bottom = std::min(PixelFrom(c.y), limits.y + limits.h);
    if (area == 0 || top >= bottom) {
        return;
    }
    // How the colour changes from one pixel to the next one, to the right and down.
    const Channels first = ColorOf(*from[0]), second = ColorOf(*from[1]), third = ColorOf(*from[2]);
    Channels right{}, down{};
    bool isPlain = true;
    for (size_t i = 0; i < kChannels; ++i) {
        const float toB = second[i] - first[i], toC = third[i] - first[i];
        right[i] = (toB * (c.y - a.y) - toC * (b.y - a.y)) / area;
        down[i] = (toC * (b.x - a.x) - toB * (c.x - a.x)) / area;
        isPlain = isPlain && toB == 0 && toC == 0;
    }
    const uint32_t plain = Mixed(0, first);
    for (int y = top; y < bottom; ++y) {
        const float middle = static_cast<float>(y) + 0.5f;
        auto crossing = [middle](SDL_FPoint upper, SDL_FPoint lower) {
            return upper.x + (lower.x - upper.x) * (middle - upper.y) / (lower.y - upper.y);
        };
        const float onLong = crossing(a, c), onShort = middle < b.y ? crossing(a, b) : crossing(b, c);
        const int left = std::max(PixelFrom(std::min(onLong, onShort)), limits.x);
        const int end = std::min(PixelFrom(std::max(onLong, onShort)), limits.x + limits.w);
        auto* row = reinterpret_cast<uint32_t*>(static_cast<char*>(pixels.pixels) + y * pixels.pitch);
        if (isPlain && first[3] == 255 && left < end) {
            std::fill(row + left, row + end, plain);
            continue;
        }
        for (int x = left; x < end; ++x) {
            const float dx = static_cast<float>(x) + 0.5f - a.x, dy = middle - a.y;
            Channels color;
            for (size_t i = 0; i < kChannels; ++i) {
                color[i] = std::clamp(first[i] + right[i] * dx + down[i] * dy, 0.0f, 255.0f);
            }
            row[x] = Mixed(row[x], color);
        }
    }
}

}  // namespace

void FillTriangles(SDL_Surface& pixels, const SDL_Rect& limits, std::span<const SDL_Vertex> corners) {
    for (size_t i = 0; i + 2 < corners.size(); i += 3) {
        Fill(pixels, limits, &corners[i]);
    }
}

}  // namespace host::device
