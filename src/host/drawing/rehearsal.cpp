#include <SDL.h>

#include "host/drawing/collage.h"
#include "host/drawing/device.h"

namespace host::device {
namespace {

// Side lengths in pixels of the textures that are drawn here. OpenGL needs one program for textures whose
// sides are powers of two, and another for all other sizes, so there are textures of both kinds.
constexpr int kUnevenSize = 3, kPowerOfTwoSize = 4;

using Mixes = std::span<const SDL_BlendMode>;

void TryPictures(SDL_Renderer* renderer, int width, int height, SDL_ScaleMode scaling, Mixes mixes) {
    SDL_Texture* picture =
        SDL_CreateTexture(renderer, SDL_PIXELFORMAT_ARGB8888, SDL_TEXTUREACCESS_STATIC, width, height);
    SDL_SetTextureScaleMode(picture, scaling);
    for (const SDL_BlendMode mix : mixes) {
        SDL_SetTextureBlendMode(picture, mix);
        SDL_RenderCopy(renderer, picture, nullptr, nullptr);
    }
    SDL_DestroyTexture(picture);  // SDL carries out the copies above before it destroys the texture
}

void TryAll(SDL_Renderer* renderer) {
    const SDL_BlendMode mixes[] = {SDL_BLENDMODE_NONE, WeakenedBlend(), SDL_BLENDMODE_BLEND,
                                   SDL_BLENDMODE_ADD};
    for (const SDL_BlendMode mix : {SDL_BLENDMODE_NONE, SDL_BLENDMODE_BLEND}) {
        SDL_SetRenderDrawBlendMode(renderer, mix);
        SDL_RenderFillRect(renderer, nullptr);
    }
    const Mixes usual = Mixes(mixes).first(3);
    for (const int width : {kUnevenSize, kPowerOfTwoSize}) {
        for (const int height : {kUnevenSize, kPowerOfTwoSize}) {
            TryPictures(renderer, width, height, SDL_ScaleModeLinear, usual);
        }
    }
    TryPictures(renderer, kUnevenSize, kUnevenSize, SDL_ScaleModeLinear,
                Mixes(mixes).last(1));  // ScreenPass only uses the last blend mode
    TryPictures(renderer, kUnevenSize, kUnevenSize, SDL_ScaleModeNearest,
                Mixes(mixes).first(2));  // the blend modes for images of the whole screen
}

}  // namespace

void PrecompileShaders(SDL_Renderer* renderer) {
    SDL_Texture* sheet = SDL_CreateTexture(renderer, SDL_PIXELFORMAT_ARGB8888, SDL_TEXTUREACCESS_TARGET,
                                           kUnevenSize, kUnevenSize);
    TryAll(renderer);
    if (SDL_SetRenderTarget(renderer, sheet) == 0) {
        TryAll(renderer);
        SDL_SetRenderTarget(renderer, nullptr);
    }
    SDL_DestroyTexture(sheet);
}

}  // namespace host::device
