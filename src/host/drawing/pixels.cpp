#include "host/drawing/pixels.h"

#include <SDL_image.h>
#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <map>

#include "host/drawing/drawings.h"

namespace host::device {
namespace {

constexpr int kMinCutArea = 1 << 17, kCellSize = 64;  // pixels; smaller pictures aren't cut into cells
constexpr uint32_t kOpaque = 0xff000000;

uint32_t* RowOf(SDL_Surface& pixels, int y) {
    return reinterpret_cast<uint32_t*>(static_cast<char*>(pixels.pixels) + y * pixels.pitch);
}

// Reads the picture. The result has the same pixel format as the file.
SDL_Surface* Read(const Picture& picture, float scale) {
    const std::string& content = picture.Content();
    SDL_RWops* file = content.empty() ? SDL_RWFromFile(picture.File().c_str(), "rb")
                                      : SDL_RWFromConstMem(content.data(), static_cast<int>(content.size()));
    if (!file || !picture.IsDrawing()) {
        return file ? IMG_Load_RW(file, 1) : nullptr;
    }
    const Vec2 size = picture.Size() * scale;
    SDL_Surface* read =
        IMG_LoadSizedSVG_RW(file, std::max(1L, std::lround(size.x)), std::max(1L, std::lround(size.y)));
    SDL_RWclose(file);
    return read;
}

SDL_Surface* Load(const Picture& picture, float scale) {
    SDL_Surface* read = Read(picture, scale);
    SDL_Surface* pixels = read ? SDL_ConvertSurfaceFormat(read, SDL_PIXELFORMAT_ARGB8888, 0) : nullptr;
    SDL_FreeSurface(read);
    return pixels;
}

void Whiten(SDL_Surface& pixels) {
    for (int y = 0; y < pixels.h; ++y) {
        uint32_t* row = RowOf(pixels, y);
        std::transform(row, row + pixels.w, row, [](uint32_t pixel) { return pixel | 0x00ffffff; });
    }
}

// Returns the colour of `upper` when it is drawn in front of `lower`, with its alpha.
uint32_t Over(uint32_t upper, uint32_t lower) {
    // All products below fit into 32 bits, because `alpha` is at most 255, and `below` at most 255 * 255.
    const uint32_t alpha = upper >> 24, below = (lower >> 24) * (255 - alpha);
    const uint32_t sum = alpha * 255 + below;
    if (sum == 0) {
        return 0;
    }
    auto mix = [&](int shift) {
        const uint32_t parts = (upper >> shift & 255) * alpha * 255 + (lower >> shift & 255) * below;
        return (parts + sum / 2) / sum << shift;
    };
    return (sum + 127) / 255 << 24 | mix(16) | mix(8) | mix(0);
}

uint32_t Tinted(uint32_t pixel, const uint32_t (&ink)[4]) {
    uint32_t result = 0;
    for (int i = 0; i < 4; ++i) {
        result |= ((pixel >> 8 * i & 255) * ink[i] + 127) / 255 << 8 * i;
    }
    return result;
}

// Adds the shadow below the picture, which makes the picture higher. Changes the existing pixels and doesn't
// make a copy: the background layers of a stage are large, and allocating a copy would take longer than
// drawing the shadow.
SDL_Surface* LoadWithShadow(const Picture& picture, float scale, const PaperShadow& shadow) {
    SDL_Surface* read = Read(picture, scale);
    if (!read) {
        return nullptr;
    }
    const float sharpness = static_cast<float>(read->h) / picture.Size().y;
    const int drop = static_cast<int>(std::lround(shadow.Drop * sharpness));
    SDL_Surface* raised =
        SDL_CreateRGBSurfaceWithFormat(0, read->w, read->h + drop, 32, SDL_PIXELFORMAT_ARGB8888);
    SDL_SetSurfaceBlendMode(read, SDL_BLENDMODE_NONE);
    SDL_BlitSurface(read, nullptr, raised, nullptr);
    SDL_FreeSurface(read);
    if (!raised) {
        return nullptr;
    }
    auto byte = [](float part) { return static_cast<uint32_t>(Clamp01(part) * 255 + 0.5f); };
    const uint32_t ink[] = {byte(shadow.Ink.b), byte(shadow.Ink.g), byte(shadow.Ink.r), byte(shadow.Ink.a)};
    // from the bottom to the top, because each row needs the unchanged row above it
    for (int y = raised->h - 1; y >= drop; --y) {
        uint32_t* row = RowOf(*raised, y);
        const uint32_t* above = RowOf(*raised, y - drop);
        for (int x = 0; x < raised->w; ++x) {
            if (row[x] < kOpaque && above[x] >= 1 << 24) {
                row[x] = Over(row[x], Tinted(above[x], ink));
            }
        }
    }
    return raised;
}

void Weaken(SDL_Surface& pixels) {
    for (int y = 0; y < pixels.h; ++y) {
        uint32_t* row = RowOf(pixels, y);
        std::transform(row, row + pixels.w, row, [](uint32_t pixel) {
            const uint32_t alpha = pixel >> 24;
            const uint32_t ink[] = {alpha, alpha, alpha, 255};
            return alpha == 255 ? pixel : Tinted(pixel, ink);
        });
    }
}

enum class Shows { Nothing, Solid, Mixed };

// Returns whether the cell is empty, completely opaque, or neither. Also checks one more pixel on each side,
// because smoothing mixes neighbouring pixels.
Shows ContentOf(SDL_Surface& pixels, const SDL_Rect& cell) {
    const int left = std::max(cell.x - 1, 0), right = std::min(cell.x + cell.w + 1, pixels.w);
    const int top = std::max(cell.y - 1, 0), bottom = std::min(cell.y + cell.h + 1, pixels.h);
    uint32_t common = kOpaque, any = 0;
    for (int y = top; y < bottom && (common == kOpaque || any == 0); ++y) {
        const uint32_t* row = RowOf(pixels, y);
        for (int x = left; x < right; ++x) {
            common &= row[x];
            any |= row[x] & kOpaque;
        }
    }
    return common == kOpaque ? Shows::Solid : any == 0 ? Shows::Nothing : Shows::Mixed;
}

// These functions join cells to larger parts, so that fewer parts must be drawn. Put joins a cell to the part
// on its left. JoinRows joins the parts of a row to equally wide parts directly above them.
void Put(std::vector<SDL_Rect>& parts, size_t firstOfRow, const SDL_Rect& cell) {
    if (parts.size() > firstOfRow && parts.back().x + parts.back().w == cell.x) {
        parts.back().w += cell.w;
    } else {
        parts.push_back(cell);
    }
}
void JoinRows(std::vector<SDL_Rect>& parts, size_t firstOfRow) {
    auto joins = [&](const SDL_Rect& part) {
        auto above = std::find_if(parts.begin(), parts.begin() + firstOfRow, [&](const SDL_Rect& other) {
            return other.x == part.x && other.w == part.w && other.y + other.h == part.y;
        });
        if (above == parts.begin() + firstOfRow) {
            return false;
        }
        above->h += part.h;
        return true;
    };
    parts.erase(std::remove_if(parts.begin() + firstOfRow, parts.end(), joins), parts.end());
}

void Cut(SDL_Surface& pixels, Texture& texture) {
    for (int y = 0; y < pixels.h; y += kCellSize) {
        const size_t solid = texture.Solid.size(), mixed = texture.Mixed.size();
        for (int x = 0; x < pixels.w; x += kCellSize) {
            const SDL_Rect cell{x, y, std::min(kCellSize, pixels.w - x), std::min(kCellSize, pixels.h - y)};
            const Shows shows = ContentOf(pixels, cell);
            if (shows != Shows::Nothing) {
                shows == Shows::Solid ? Put(texture.Solid, solid, cell) : Put(texture.Mixed, mixed, cell);
            }
        }
        JoinRows(texture.Solid, solid);
        JoinRows(texture.Mixed, mixed);
    }
}

bool IsOpaque(SDL_Surface& pixels) {
    uint32_t common = kOpaque;
    for (int y = 0; y < pixels.h && common == kOpaque; ++y) {
        const uint32_t* row = RowOf(pixels, y);
        for (int x = 0; x < pixels.w; ++x) {
            common &= row[x];
        }
    }
    return common == kOpaque;
}

}  // namespace

SDL_Surface* MakePixels(const Picture& picture, float scale, Texture& texture) {
    const PaperShadow& shadow = texture.As.Shadow;
    SDL_Surface* pixels = shadow.Drop > 0 ? LoadWithShadow(picture, scale, shadow) : Load(picture, scale);
    if (!pixels) {
        return nullptr;
    }
    if (texture.As.IsWhite) {
        Whiten(*pixels);
    }
    if (texture.IsWeakened) {
        Weaken(*pixels);
    }
    texture.Width = pixels->w;
    texture.Height = pixels->h;
    texture.IsOpaque = IsOpaque(*pixels);
    if (texture.As.IsPaper || (!texture.IsOpaque && pixels->w * pixels->h >= kMinCutArea)) {
        Cut(*pixels, texture);
    }
    if (texture.As.IsPaper) {
        texture.Sheet = std::make_shared<Paper>(*pixels, std::move(texture.Solid), std::move(texture.Mixed));
    }
    return pixels;
}

}  // namespace host::device

namespace host {

// Joins all pixels of the same colour to one shape. To draw an SVG, the program goes through the whole
// picture for each shape, which would take too long with a thousand small shapes.
std::string InCoarsePixels(const Picture& drawing, int across) {
    constexpr uint32_t kColorMask = 0x00f0f0f0, kHalfOpacity = 128u << 24;
    constexpr float kOverlap = 0.5f;  // in file units; with it there are no visible gaps between the pixels
    SDL_Surface* pixels = device::Load(drawing, static_cast<float>(across) / drawing.Size().x);
    if (!pixels) {
        return {};
    }
    const Vec2 size{drawing.Size().x / static_cast<float>(pixels->w),
                    drawing.Size().y / static_cast<float>(pixels->h)};
    std::map<uint32_t, std::string> shapes;
    for (int y = 0; y < pixels->h; ++y) {
        const uint32_t* row = device::RowOf(*pixels, y);
        for (int x = 0, end = 0; x < pixels->w; x = end) {
            const uint32_t color = row[x] & kColorMask;
            while (end < pixels->w && row[end] >= kHalfOpacity && (row[end] & kColorMask) == color) {
                ++end;
            }
            if (end == x) {
                ++end;  // transparent pixels aren't part of any shape
                continue;
            }
            const float width = static_cast<float>(end - x) * size.x + kOverlap;
            shapes[color] +=
                fmt::format("M{:.1f} {:.1f}h{:.1f}v{:.1f}h{:.1f}z", static_cast<float>(x) * size.x,
                            static_cast<float>(y) * size.y, width, size.y + kOverlap, -width);
        }
    }
    SDL_FreeSurface(pixels);
    std::string text;
    for (const auto& [color, shape] : shapes) {
        text += fmt::format("<path d=\"{}\" fill=\"#{:06x}\"/>\n", shape, color | color >> 4);
    }
    return text;
}

}  // namespace host
