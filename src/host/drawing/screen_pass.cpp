#include "host/drawing/screen_pass.h"

#include <SDL.h>

#include <algorithm>
#include <cmath>
#include <vector>

#include "host/drawing/device.h"
#include "host/drawing/screen.h"
#include "host/scene/world.h"

namespace host {
namespace {

constexpr float kRowHeight = 4;  // height of the rows that sway, in points

std::vector<SDL_Texture*> sheets;  // one for each pass, kept for the next frame
SDL_Texture* still = nullptr;
Resolution stillSize;
std::vector<SDL_Vertex> corners;
std::vector<int> order;

// Creates textures until there are `count` of them. Returns false if the renderer can't draw onto textures.
bool MakeSheets(size_t count) {
    while (sheets.size() < count) {
        Vec2 size = kScreenSize * device::PixelsPerPoint();
        SDL_Texture* sheet =
            SDL_CreateTexture(device::Renderer(), SDL_PIXELFORMAT_ARGB8888, SDL_TEXTUREACCESS_TARGET,
                              static_cast<int>(std::ceil(size.x)), static_cast<int>(std::ceil(size.y)));
        if (!sheet) {
            return false;
        }
        sheets.push_back(sheet);
    }
    return true;
}

void DrawOnto(SDL_Texture* sheet) {
    SDL_SetRenderTarget(device::Renderer(), sheet);
    SDL_RenderSetScale(device::Renderer(), device::PixelsPerPoint(), device::PixelsPerPoint());
}

// Draws the frame with waves. `ahead` moves the waves by this fraction of their length, so that red, green
// and blue can be drawn in different places.
void DrawRows(SDL_Texture* sheet, const ScreenPass& pass, float ahead, const Color& tint) {
    auto byte = [](float part) { return static_cast<uint8_t>(Clamp01(part) * 255 + 0.5f); };
    SDL_Color color{byte(tint.r), byte(tint.g), byte(tint.b), 255};
    auto time = static_cast<float>(std::fmod(Time().Now / pass.WaveSeconds, 1));
    // Draws the frame a little larger, so that its edges stay outside the screen.
    float margin = std::abs(pass.Sway) / kScreenSize.x;
    corners.clear();
    order.clear();
    for (float y = 0; y <= kScreenSize.y; y += kRowHeight) {
        float shift = margin * std::sin((y / pass.WaveLength - time + ahead) * 2 * kPi);
        float part = y / kScreenSize.y;
        corners.push_back({{0, y}, color, {margin + shift, part}});
        corners.push_back({{kScreenSize.x, y}, color, {1 - margin + shift, part}});
    }
    for (int i = 0; i + 3 < static_cast<int>(corners.size()); i += 2) {
        order.insert(order.end(), {i, i + 1, i + 3, i, i + 3, i + 2});
    }
    SDL_RenderGeometry(device::Renderer(), sheet, corners.data(), static_cast<int>(corners.size()),
                       order.data(), static_cast<int>(order.size()));
}

void DrawSheet(SDL_Texture* sheet, const ScreenPass& pass) {
    SDL_SetTextureBlendMode(sheet, SDL_BLENDMODE_NONE);
    if (pass.Split == 0) {
        DrawRows(sheet, pass, 0, pass.Tint);
        return;
    }
    DrawRows(sheet, pass, pass.Split, pass.Tint * Color{1, 0, 0});
    SDL_SetTextureBlendMode(sheet, SDL_BLENDMODE_ADD);
    DrawRows(sheet, pass, 0, pass.Tint * Color{0, 1, 0});
    DrawRows(sheet, pass, -pass.Split, pass.Tint * Color{0, 0, 1});
}

}  // namespace

void device::DropSheets() {
    std::ranges::for_each(sheets, SDL_DestroyTexture);
    sheets.clear();
    DropStill();
}
void device::DropStill() {
    if (still) {
        SDL_DestroyTexture(still);
        still = nullptr;
    }
}

void ScreenPass::Fields(FieldList& fields) {
    fields.Add("Sway", Sway).Add("WaveLength", WaveLength).Add("WaveSeconds", WaveSeconds);
    fields.Add("Split", Split).Add("Tint", Tint);
}

void DrawThrough(std::span<const ScreenPass* const> passes, const std::function<void()>& draw) {
    if (!device::Renderer() || passes.empty() || !MakeSheets(passes.size())) {
        draw();
        return;
    }
    SDL_Texture* target = SDL_GetRenderTarget(device::Renderer());
    Vec2 scale;  // the renderer's scale, which SDL resets when the target changes
    SDL_RenderGetScale(device::Renderer(), &scale.x, &scale.y);
    DrawOnto(sheets[0]);
    draw();
    for (size_t i = 1; i < passes.size(); ++i) {
        DrawOnto(sheets[i]);
        DrawSheet(sheets[i - 1], *passes[i - 1]);
    }
    SDL_SetRenderTarget(device::Renderer(), target);
    if (target) {
        SDL_RenderSetScale(device::Renderer(), scale.x, scale.y);
    }
    DrawSheet(sheets[passes.size() - 1], *passes.back());
}

void device::DrawOnce(const std::function<void()>& draw) {
    SDL_Renderer* renderer = device::Renderer();
    if (!renderer || !IsWindowOpen() || SDL_GetRenderTarget(renderer)) {
        draw();
        return;
    }
    const Resolution size = DrawnPixels();
    if (!(size == stillSize)) {
        device::DropStill();
        stillSize = size;
    }
    if (!still) {
        still = SDL_CreateTexture(renderer, SDL_PIXELFORMAT_ARGB8888, SDL_TEXTUREACCESS_TARGET, size.Width,
                                  size.Height);
        if (!still) {
            draw();
            return;
        }
        // The texture is as large as the frame on the screen, so it needs no smoothing.
        SDL_SetTextureScaleMode(still, SDL_ScaleModeNearest);
        SDL_SetRenderTarget(renderer, still);
        SDL_RenderSetScale(renderer, size.Width / kScreenSize.x, size.Height / kScreenSize.y);
        draw();
        SDL_SetRenderTarget(device::Renderer(), nullptr);
    }
    SDL_SetTextureBlendMode(still, SDL_BLENDMODE_NONE);
    SDL_RenderCopy(renderer, still, nullptr, nullptr);
}

}  // namespace host
