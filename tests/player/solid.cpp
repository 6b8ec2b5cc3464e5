/*
 * Answers whether a point of a picture is opaque. CellsOf draws the picture once at quarter size
 * into a grid of booleans, and IsSolid keeps that grid by the picture's address, so later changes
 * to the picture aren't seen.
 */
#include "solid.h"

#include <SDL.h>

#include <map>
#include <vector>

#include "host/drawing/pixels.h"

namespace player {
namespace {

// An image in a few hundred cells, row by row from below.
struct Cells {
    std::vector<bool> Solid;
    int Width = 0, Height = 0;
};

Cells CellsOf(const host::Picture& picture) {
    constexpr float kScale = 0.25f;
    constexpr uint32_t kMinOpacity = 128;  // up to 255
    host::device::Texture texture;
    SDL_Surface* pixels = host::device::MakePixels(picture, kScale, texture);
    if (!pixels) {
        return {};
    }
    Cells cells{{}, pixels->w, pixels->h};
    // SDL's first row is the top one, so the last row goes first to make cell 0 the lower left.
    for (int y = pixels->h - 1; y >= 0; --y) {
        const auto* row =
            reinterpret_cast<const uint32_t*>(static_cast<char*>(pixels->pixels) + y * pixels->pitch);
        for (int x = 0; x < pixels->w; ++x) {
            cells.Solid.push_back(row[x] >> 24 > kMinOpacity);
        }
    }
    SDL_FreeSurface(pixels);
    return cells;
}

}  // namespace

bool IsSolid(const host::Picture& picture, host::Vec2 place) {
    static std::map<const host::Picture*, Cells> known;
    auto found = known.find(&picture);
    if (found == known.end()) {
        found = known.emplace(&picture, CellsOf(picture)).first;
    }
    const Cells& cells = found->second;
    // Floor keeps places just outside from slipping in: at 40 cells, -0.01 gives -1, where a bare
    // cast would give 0. Place 1 gives 40, which is outside, too.
    const int x = static_cast<int>(std::floor(place.x * static_cast<float>(cells.Width)));
    const int y = static_cast<int>(std::floor(place.y * static_cast<float>(cells.Height)));
    return x >= 0 && y >= 0 && x < cells.Width && y < cells.Height &&
           cells.Solid[static_cast<size_t>(y * cells.Width + x)];
}

}  // namespace player
