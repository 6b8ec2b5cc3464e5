#include "host/drawing/collage.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <cstring>
#include <utility>

#include "host/base/share_work.h"
#include "host/drawing/device.h"
#include "host/drawing/screen.h"

namespace host::device {
namespace {

// number of rows that are drawn together; so few that they stay in the processor's cache
constexpr int kBandHeight = 16;
constexpr int kPixelsAtOnce = 4;
constexpr int kStepsPerPixel = 256;
constexpr float kStraightTolerance = 0.05f;  // a layer with a smaller slant, in pixels, counts as straight

struct Span {
    int Begin, End;
};

// --- Four pixels at once ---

// The warning `-Wpsabi` is about how these types are passed to functions. All functions here are inlined, so
// it doesn't matter.
#pragma clang diagnostic ignored "-Wpsabi"
using Bytes = uint8_t __attribute__((vector_size(4 * kPixelsAtOnce)));
using Words = uint16_t __attribute__((vector_size(8 * kPixelsAtOnce)));

[[gnu::always_inline]] inline Words Read(const uint32_t* pixels) {
    Bytes bytes;
    std::memcpy(&bytes, pixels, sizeof bytes);
    return __builtin_convertvector(bytes, Words);
}
[[gnu::always_inline]] inline void Write(uint32_t* pixels, const Words& words) {
    const Bytes bytes = __builtin_convertvector(words, Bytes);
    std::memcpy(pixels, &bytes, sizeof bytes);
}
// Multiplies two fractions. 255 stands for 1.
[[gnu::always_inline]] inline Words Times(const Words& a, const Words& b) {
    const Words product = a * b + 128;
    return (product + (product >> 8)) >> 8;
}
[[gnu::always_inline]] inline Words Between(const Words& a, const Words& b, uint16_t steps) {
    return (a * static_cast<uint16_t>(kStepsPerPixel - steps) + b * steps + kStepsPerPixel / 2) >> 8;
}
[[gnu::always_inline]] inline Words Over(const Words& upper, const Words& lower) {
    const Words alpha =
        __builtin_shufflevector(upper, upper, 3, 3, 3, 3, 7, 7, 7, 7, 11, 11, 11, 11, 15, 15, 15, 15);
    return upper + Times(lower, 255 - alpha);
}

// --- A background layer on the screen ---

struct Pasted {
    std::shared_ptr<const Paper> What;
    PaperPlace Place;
    std::array<uint16_t, 4> Ink{};  // colour of the tint; its bytes have the same order as those of a pixel
    bool IsTinted = false, IsStraight = false, IsMirrored = false;
    // Only for a layer that isn't rotated: the offset from a pixel on the screen to its pixel of the Paper.
    // `Left` and `Top` are whole pixels, `Across` and `Down` the fractions that are added.
    int Left = 0, Top = 0;
    uint16_t Across = 0, Down = 0;
    SDL_Rect Whole{};  // the area of the layer on the screen

    SDL_Rect OnScreen(const SDL_Rect& part) const;
    // May write up to 2 * kPixelsAtOnce more pixels than `count`, so `row` must have space for them.
    void ReadRow(int x, int y, int count, uint32_t* row) const;

private:
    void ReadTurned(int x, int y, int count, uint32_t* row) const;
};

// Returns the first pixel that belongs to a layer with this edge. A pixel belongs to a layer if the layer
// covers the pixel's middle.
int FirstPixel(float edge) {
    return static_cast<int>(std::ceil(edge - 0.5f));
}

SDL_Rect PixelsIn(Vec2 least, Vec2 most) {
    const int x = FirstPixel(least.x), y = FirstPixel(least.y);
    return {x, y, FirstPixel(most.x) - x, FirstPixel(most.y) - y};
}

SDL_Rect Pasted::OnScreen(const SDL_Rect& part) const {
    if (!IsStraight) {
        return Whole;
    }
    // The image is drawn without stretching. So its edge can be half a pixel away from the edge of `Whole`,
    // the layer's area on the screen. Parts at the edge of the image therefore end exactly at the edge of
    // `Whole`.
    auto end = [](int at, int length, float corner, int first, int count) {
        return at == 0 ? first : at == length ? first + count : FirstPixel(corner + static_cast<float>(at));
    };
    auto across = [&](int x) { return end(x, What->Width, Place.Corner.x, Whole.x, Whole.w); };
    auto down = [&](int y) { return end(y, What->Height, Place.Corner.y, Whole.y, Whole.h); };
    const int x = IsMirrored ? What->Width - part.x - part.w : part.x;
    const int left = across(x), top = down(part.y);
    return {left, top, across(x + part.w) - left, down(part.y + part.h) - top};
}

void Pasted::ReadTurned(int x, int y, int count, uint32_t* row) const {
    const float area = Cross(Place.Right, Place.Down);
    const auto width = static_cast<float>(What->Width), height = static_cast<float>(What->Height);
    for (int i = 0; i < count; ++i) {
        const Vec2 from = Vec2{static_cast<float>(x + i) + 0.5f, static_cast<float>(y) + 0.5f} - Place.Corner;
        const float across = Cross(from, Place.Down) / area * width,
                    down = Cross(Place.Right, from) / area * height;
        if (!(across >= 0 && down >= 0 && across < width && down < height)) {
            row[i] = 0;
            continue;
        }
        const float left = std::floor(across - 0.5f), top = std::floor(down - 0.5f);
        const auto right = static_cast<uint16_t>((across - 0.5f - left) * kStepsPerPixel);
        const auto lower = static_cast<uint16_t>((down - 0.5f - top) * kStepsPerPixel);
        const uint32_t* above = What->At(static_cast<int>(left), static_cast<int>(top));
        const uint32_t* below = What->At(static_cast<int>(left), static_cast<int>(top) + 1);
        uint32_t pixel = 0;
        for (int shift = 0; shift < 32; shift += 8) {
            auto mix = [&](const uint32_t* two) {
                return (two[0] >> shift & 255) * (kStepsPerPixel - right) + (two[1] >> shift & 255) * right;
            };
            pixel |= (mix(above) * (kStepsPerPixel - lower) + mix(below) * lower + (1 << 15)) >> 16 << shift;
        }
        row[i] = pixel;
    }
}

void Pasted::ReadRow(int x, int y, int count, uint32_t* row) const {
    if (!IsStraight) {
        ReadTurned(x, y, count, row);
        return;
    }
    const int first = IsMirrored ? What->Width - (x + count) + Left : x + Left;
    const uint32_t* above = What->At(first, y + Top);
    const uint32_t* below = What->At(first, y + Top + 1);
    for (int i = 0; i < count + 1; i += kPixelsAtOnce) {
        Write(row + i, Between(Read(above + i), Read(below + i), Down));
    }
    for (int i = 0; i < count; i += kPixelsAtOnce) {
        Write(row + i, Between(Read(row + i), Read(row + i + 1), Across));
    }
    if (IsMirrored) {
        std::reverse(row, row + count);
    }
}

void Tint(const Pasted& sheet, uint32_t* row, int count) {
    const auto& ink = sheet.Ink;
    const Words inks = {ink[0], ink[1], ink[2], ink[3], ink[0], ink[1], ink[2], ink[3],
                        ink[0], ink[1], ink[2], ink[3], ink[0], ink[1], ink[2], ink[3]};
    for (int i = 0; i < count; i += kPixelsAtOnce) {
        Write(row + i, Times(Read(row + i), inks));
    }
}

void Lay(const uint32_t* upper, uint32_t* lower, int count) {
    int i = 0;
    for (; i + kPixelsAtOnce <= count; i += kPixelsAtOnce) {
        Write(lower + i, Over(Read(upper + i), Read(lower + i)));
    }
    if (i < count) {
        uint32_t rest[kPixelsAtOnce] = {};
        std::copy(lower + i, lower + count, rest);
        Write(rest, Over(Read(upper + i), Read(rest)));
        std::copy_n(rest, count - i, lower + i);
    }
}

// --- All layers together ---

enum class Covers { Nothing, Partly, All };

struct Strip {
    const Pasted* Sheet;
    SDL_Rect Where;
    bool IsSolid;
};

struct Collage {
    int Width = 0, Height = 0;  // in pixels
    std::vector<Pasted> Sheets;
    std::vector<uint32_t> Pixels;
    std::vector<Covers> Bands;
    // textures for finished collages; each frame uses them again, beginning with the first one
    std::vector<SDL_Texture*> Shown;
    size_t Count = 0;  // number of textures that this frame has used
} collage;

void TakeOut(std::vector<Span>& spans, Span hidden) {
    const size_t count = spans.size();
    for (size_t i = 0; i < count; ++i) {
        const Span whole = spans[i];
        if (hidden.Begin < whole.End && hidden.End > whole.Begin) {
            spans[i].End = std::max(whole.Begin, hidden.Begin);
            spans.push_back({std::min(whole.End, hidden.End), whole.End});
        }
    }
    std::erase_if(spans, [](const Span& span) { return span.Begin >= span.End; });
}

void PaintStrip(const Strip& strip, std::vector<uint32_t>& row) {
    const auto& [x, y, width, height] = strip.Where;
    for (int i = 0; i < height; ++i) {
        uint32_t* target = &collage.Pixels[static_cast<size_t>((y + i) * collage.Width + x)];
        strip.Sheet->ReadRow(x, y + i, width, row.data());
        if (strip.Sheet->IsTinted) {
            Tint(*strip.Sheet, row.data(), width);
        }
        strip.IsSolid ? void(std::copy_n(row.data(), width, target)) : Lay(row.data(), target, width);
    }
}

// First checks the layers from front to back, to leave out what is hidden. Then paints them from back to
// front.
void PaintBand(int index) {
    const SDL_Rect band{0, index * kBandHeight, collage.Width,
                        std::min(kBandHeight, collage.Height - index * kBandHeight)};
    std::vector<Span> open{{0, collage.Width}};
    std::vector<Strip> strips;
    auto look = [&](const Pasted& sheet, const SDL_Rect& part, bool isSolid) {
        const SDL_Rect whole = sheet.OnScreen(part);
        SDL_Rect seen;
        if (!SDL_IntersectRect(&whole, &band, &seen)) {
            return;
        }
        for (const Span& span : open) {
            const int begin = std::max(span.Begin, seen.x), end = std::min(span.End, seen.x + seen.w);
            if (begin < end) {
                strips.push_back({&sheet, {begin, seen.y, end - begin, seen.h}, isSolid});
            }
        }
        if (isSolid && seen.h == band.h) {
            TakeOut(open, {seen.x, seen.x + seen.w});
        }
    };
    for (size_t i = collage.Sheets.size(); i-- > 0 && !open.empty();) {
        const Pasted& sheet = collage.Sheets[i];
        if (!sheet.IsStraight) {
            look(sheet, {}, false);
            continue;
        }
        for (const SDL_Rect& part : sheet.What->Solid) {
            look(sheet, part, sheet.Ink[3] == 255);
        }
        for (const SDL_Rect& part : sheet.What->Mixed) {
            look(sheet, part, false);
        }
    }
    for (const Span& span : open) {
        for (int y = band.y; y < band.y + band.h; ++y) {
            std::fill_n(&collage.Pixels[static_cast<size_t>(y * collage.Width + span.Begin)],
                        span.End - span.Begin, 0);
        }
    }
    std::vector<uint32_t> row(static_cast<size_t>(collage.Width + 4 * kPixelsAtOnce));
    std::for_each(strips.rbegin(), strips.rend(), [&](const Strip& strip) { PaintStrip(strip, row); });
    collage.Bands[static_cast<size_t>(index)] = open.empty()     ? Covers::All
                                                : strips.empty() ? Covers::Nothing
                                                                 : Covers::Partly;
}

void Measure(const Vec2& size) {
    const int width = static_cast<int>(std::lround(size.x)), height = static_cast<int>(std::lround(size.y));
    if (width != collage.Width || height != collage.Height) {
        DropCollages();
        collage.Width = width;
        collage.Height = height;
        collage.Pixels.resize(static_cast<size_t>(width * height));
        collage.Bands.resize(static_cast<size_t>((height + kBandHeight - 1) / kBandHeight));
    }
}

// Copies the painted bands of the collage to the screen, and skips the empty ones. The colours of the pixels
// are already multiplied by alpha.
void Show(SDL_Renderer* renderer, SDL_Texture* texture) {
    const auto& bands = collage.Bands;
    Vec2 scale;
    SDL_RenderGetScale(renderer, &scale.x, &scale.y);
    const bool isExact = std::abs(kScreenSize.y * scale.y - static_cast<float>(collage.Height)) < 0.5f;
    SDL_SetTextureScaleMode(texture, isExact ? SDL_ScaleModeNearest : SDL_ScaleModeLinear);
    for (auto from = bands.begin(); from != bands.end();) {
        const auto to = std::find_if(from, bands.end(), [&](Covers covers) { return covers != *from; });
        const int top = static_cast<int>(from - bands.begin()) * kBandHeight;
        const int bottom = std::min(static_cast<int>(to - bands.begin()) * kBandHeight, collage.Height);
        const SDL_Rect part{0, top, collage.Width, bottom - top};
        const float points = kScreenSize.y / static_cast<float>(collage.Height);
        const SDL_FRect where{0, static_cast<float>(top) * points, kScreenSize.x,
                              static_cast<float>(part.h) * points};
        if (*from != Covers::Nothing) {
            SDL_UpdateTexture(texture, &part, &collage.Pixels[static_cast<size_t>(top * collage.Width)],
                              collage.Width * static_cast<int>(sizeof(uint32_t)));
            SDL_SetTextureBlendMode(texture, *from == Covers::All ? SDL_BLENDMODE_NONE : WeakenedBlend());
            SDL_RenderCopyF(renderer, texture, &part, &where);
        }
        from = to;
    }
}

}  // namespace

Paper::Paper(SDL_Surface& pixels, std::vector<SDL_Rect> solid, std::vector<SDL_Rect> mixed)
    : Width(pixels.w),
      Height(pixels.h),
      Solid(std::move(solid)),
      Mixed(std::move(mixed)),
      _pitch(pixels.w + 2),
      _pixels(static_cast<size_t>(_pitch * (pixels.h + 2) + 2 * kPixelsAtOnce)) {
    for (int y = -1; y <= Height; ++y) {
        const int from = std::clamp(y, 0, Height - 1);
        auto* row =
            reinterpret_cast<const uint32_t*>(static_cast<const char*>(pixels.pixels) + from * pixels.pitch);
        uint32_t* own = &_pixels[static_cast<size_t>((y + 1) * _pitch)];
        own[0] = row[0];
        std::copy_n(row, Width, own + 1);
        own[Width + 1] = row[Width - 1];
    }
}

SDL_BlendMode WeakenedBlend() {
    return SDL_ComposeCustomBlendMode(SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA,
                                      SDL_BLENDOPERATION_ADD, SDL_BLENDFACTOR_ONE,
                                      SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD);
}

void Paste(std::shared_ptr<const Paper> paper, const PaperPlace& place, const Color& tint) {
    Measure(kScreenSize * PixelsPerPoint());
    auto byte = [](float part) { return static_cast<uint16_t>(Clamp01(part) * 255 + 0.5f); };
    Pasted sheet{.What = std::move(paper), .Place = place};
    sheet.Ink = {byte(tint.b * tint.a), byte(tint.g * tint.a), byte(tint.r * tint.a), byte(tint.a)};
    sheet.IsTinted = !(tint == Color{});
    // If a layer has almost its original size, it is drawn without stretching. Nobody sees a difference of
    // half a pixel, but stretching makes an image less sharp.
    const Vec2 size{static_cast<float>(sheet.What->Width), static_cast<float>(sheet.What->Height)};
    const Vec2 longer{std::abs(place.Right.x) - size.x, place.Down.y - size.y};
    const Vec2 ends[] = {place.Corner, place.Corner + place.Right, place.Corner + place.Down,
                         place.Corner + place.Right + place.Down};
    const auto [left, right] = std::ranges::minmax(ends, {}, &Vec2::x);
    const auto [top, bottom] = std::ranges::minmax(ends, {}, &Vec2::y);
    // These values are rounded. Otherwise a small error could leave a gap between two layers that touch.
    auto inSteps = [](float edge) { return std::round(edge * kStepsPerPixel) / kStepsPerPixel; };
    sheet.Whole = PixelsIn({inSteps(left.x), inSteps(top.y)}, {inSteps(right.x), inSteps(bottom.y)});
    sheet.IsStraight = std::abs(longer.x) < 1 && std::abs(longer.y) < 1 &&
                       std::abs(place.Right.y) < kStraightTolerance &&
                       std::abs(place.Down.x) < kStraightTolerance;
    if (sheet.IsStraight) {
        sheet.IsMirrored = place.Right.x < 0;
        const Vec2 corner{inSteps(left.x + longer.x / 2), inSteps(top.y + longer.y / 2)};
        sheet.Place.Corner = corner;
        const float across = sheet.IsMirrored ? corner.x : -corner.x;
        sheet.Left = static_cast<int>(std::floor(across));
        sheet.Top = static_cast<int>(std::floor(-corner.y));
        sheet.Across = static_cast<uint16_t>((across - std::floor(across)) * kStepsPerPixel);
        sheet.Down = static_cast<uint16_t>((-corner.y - std::floor(-corner.y)) * kStepsPerPixel);
    }
    collage.Sheets.push_back(std::move(sheet));
}

void DrawPasted(SDL_Renderer* renderer) {
    if (collage.Sheets.empty()) {
        return;
    }
    RunInParallel(static_cast<int>(collage.Bands.size()), PaintBand);
    collage.Sheets.clear();
    if (collage.Count == collage.Shown.size()) {
        SDL_Texture* texture = SDL_CreateTexture(renderer, SDL_PIXELFORMAT_ARGB8888, SDL_TEXTUREACCESS_STATIC,
                                                 collage.Width, collage.Height);
        if (!texture) {
            return;
        }
        collage.Shown.push_back(texture);
    }
    Show(renderer, collage.Shown[collage.Count++]);
}

void EndCollage() {
    collage.Count = 0;
}

void DropCollages() {
    std::ranges::for_each(collage.Shown, SDL_DestroyTexture);
    collage = {};
}

}  // namespace host::device
