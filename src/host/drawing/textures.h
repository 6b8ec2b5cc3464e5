#pragma once

#include <SDL.h>

#include <chrono>
#include <memory>
#include <vector>

#include "host/drawing/collage.h"
#include "host/drawing/paper_sheet.h"

// Textures of pictures, for the files of this folder that draw them.
namespace host::device {

struct Look {
    bool IsWhite = false;  // only the shape, in white
    PaperShadow Shadow;
    bool IsPaper = false;  // to be pasted (see collage.h)
    bool operator==(const Look&) const = default;
};

// A picture in pixels, as sharp as one of its sizes on the screen requires.
struct Texture {
    int Level = 0;  // level of sharpness, an index in kScales
    Look As;
    SDL_Texture* Pixels = nullptr;
    std::shared_ptr<const Paper> Sheet;  // instead of Pixels, if Look asks for paper
    int Width = 0, Height = 0;
    bool IsOpaque = false;
    // Its colours are premultiplied by alpha: otherwise smoothing would draw a dark line between a light
    // background layer and its shadow. Only a window can blend such colours.
    bool IsWeakened = false;
    // The visible parts of a large picture; empty for others. Solid parts needn't be blended with what is
    // below.
    std::vector<SDL_Rect> Solid, Mixed;
};

// `scale`: screen pixels per file unit. The returned texture stays valid until the next call. Returns null
// while another thread makes it, and if the picture can't be read, which is logged once.
const Texture* TextureFor(const Picture& picture, float scale, const Look& look = {});
// Whether a picture was missing in the last frame because it wasn't made yet.
bool LackedPictures();
// Makes several pictures for this frame on all processors. Pictures that exist already cost nothing.
struct Wanted {
    const Picture* What;
    float Scale;
    Look As;
};
void MakeTextures(const std::vector<Wanted>& wanted);
// Lets another thread make the texture for a later frame. Call it in each frame until then.
void PrepareTexture(const Picture& picture, float scale, const Look& look = {});

// Whether this frame has time to make one more picture or letter. If not, it comes with the next frame.
// Letters have a time budget of their own and don't wait for pictures, since nobody can read a text with
// gaps.
enum class New : size_t { Picture, Letter };
bool HasTimeToMake(New what);
// False while drawing a picture that will be kept, such as a screenshot, because nothing may be missing
// there.
bool MayBeLate();
// Counts its lifetime against this frame's time for new pictures or letters.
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
