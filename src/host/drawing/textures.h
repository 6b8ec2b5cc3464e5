#pragma once

#include <SDL.h>

#include <chrono>
#include <memory>
#include <vector>

#include "host/drawing/collage.h"
#include "host/drawing/paper_sheet.h"

// Textures of pictures, for the files in this folder that draw them.
namespace host::device {

struct Look {
    bool IsWhite = false;  // only the picture's shape, filled with white
    PaperShadow Shadow;
    bool IsPaper = false;  // pixels for Paste (see collage.h) instead of a texture
    bool operator==(const Look&) const = default;
};

// The pixels of a picture at one of the scales in `kScales`.
struct Texture {
    int Level = 0;  // index in kScales
    Look As;
    SDL_Texture* Pixels = nullptr;
    std::shared_ptr<const Paper> Sheet;  // used instead of `Pixels` if `As.IsPaper` is true
    int Width = 0, Height = 0;
    bool IsOpaque = false;
    // True: the colours are premultiplied by alpha. Otherwise smoothing would draw a dark line between a
    // light background layer and its shadow. The software renderer can't blend such colours, so its textures
    // never have them.
    bool IsWeakened = false;
    // The visible parts of a large picture: opaque ones, which needn't be blended with what is behind them,
    // and partly transparent ones. Empty for smaller pictures.
    std::vector<SDL_Rect> Solid, Mixed;
};

// Returns the picture as a texture, which is valid until the next call. `scale` is the number of screen
// pixels per unit of the picture's file. Returns null while another thread still makes the texture, or if the
// picture can't be read, which is logged once.
const Texture* TextureFor(const Picture& picture, float scale, const Look& look = {});
// True if a picture was missing in the last frame because it wasn't ready.
bool WerePicturesMissing();
// A picture for `MakeTextures`. This function makes the textures of several pictures for this frame at the
// same time, on all processors. It skips pictures that have their texture already.
struct Wanted {
    const Picture* What;
    float Scale;
    Look As;
};
void MakeTextures(const std::vector<Wanted>& wanted);
// Makes another thread create the texture for a later frame. Call this in each frame until the picture is
// drawn.
void PrepareTexture(const Picture& picture, float scale, const Look& look = {});

// `HasTimeToMake` returns whether this frame has time to make one more picture or letter. If not, the next
// frame makes it. Letters have their own time limit and don't wait for pictures, because nobody can read a
// text with gaps.
enum class New : size_t { Picture, Letter };
bool HasTimeToMake(New what);
// Returns whether pictures may be missing in this frame. False while drawing an image that will be kept, such
// as a screenshot.
bool MayPicturesBeMissing();
// Measures the time from its construction to its destruction, and counts it as time that this frame has used
// for new pictures or letters.
class CountMaking {
public:
    explicit CountMaking(New what) : _what(what) {}
    ~CountMaking();
    CountMaking(const CountMaking&) = delete;
    CountMaking& operator=(const CountMaking&) = delete;

private:
    const New _what;
    const std::chrono::steady_clock::time_point _begin = std::chrono::steady_clock::now();
};

}  // namespace host::device
