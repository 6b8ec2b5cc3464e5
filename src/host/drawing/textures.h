#pragma once

#include <SDL.h>

#include <chrono>
#include <memory>
#include <vector>

#include "host/drawing/collage.h"
#include "host/drawing/paper_sheet.h"

// Pictures in pixels, for the files of this folder that paint them.
namespace host::device {

struct Look {
    bool IsWhite = false;  // the shape alone
    PaperShadow Shadow;
    bool IsPaper = false;  // to be pasted
    bool operator==(const Look&) const = default;
};

// A picture in pixels, as sharp as one of its sizes on the screen needs it.
struct Texture {
    int Level = 0;  // of sharpness
    Look As;
    SDL_Texture* Pixels = nullptr;
    std::shared_ptr<const Paper> Sheet;  // in its place, if that was asked for
    int Width = 0, Height = 0;
    bool IsOpaque = false;
    // Its colours are weakened by its alpha already: smoothing would else draw a dark line between a light
    // sheet and its shadow. Only a window can mix such ones.
    bool IsWeakened = false;
    // The parts of a large picture that can be seen; empty for others. Solid parts needn't be mixed with what
    // lies below.
    std::vector<SDL_Rect> Solid, Mixed;
};

// `scale`: pixels of the screen for each file unit. It stays where it is until the next call. None if the
// picture can't be read, which is logged once, and as long as it is being prepared.
const Texture* TextureFor(const Picture& picture, float scale, const Look& look = {});
// Whether the last frame had to leave out a picture that wasn't made yet.
bool LackedPictures();
// Makes several pictures that this frame needs, on as many processors as there are. Pictures that are there
// already cost nothing.
struct Wanted {
    const Picture* What;
    float Scale;
    Look As;
};
void MakeTextures(const std::vector<Wanted>& wanted);
// Lets another thread make it for a later frame. Call it in each frame until then.
void PrepareTexture(const Picture& picture, float scale, const Look& look = {});

// Whether one more new picture or letter fits into this frame. If it doesn't, it comes with the next one.
// Letters have a time of their own: they wait for no picture, since nobody can read a text with holes.
enum class New : size_t { Picture, Letter };
bool HasTimeToMake(New what);
// False while a picture is drawn that will be kept, because nothing may be missing there.
bool MayBeLate();
// The time for which it lives is taken off this frame's.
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
