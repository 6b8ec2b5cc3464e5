#include <SDL.h>
#include <SDL_ttf.h>
#include <fcntl.h>
#include <fmt/format.h>
#include <sys/mman.h>
#include <unistd.h>

#include <array>
#include <filesystem>
#include <unordered_map>
#include <utility>

#include "host/base/log.h"
#include "host/drawing/device.h"
#include "host/drawing/screen.h"
#include "host/drawing/textures.h"

namespace host::device {
namespace {

constexpr const char* kFontFolders[] = {"/usr/share/fonts/opentype/noto", "/usr/share/fonts/noto-cjk",
                                        "/usr/share/fonts/google-noto-cjk", "/usr/local/share/fonts"};
// Each row has the fonts for one style: regular, bold, regular with serifs, and bold with serifs. The first
// file that exists is used.
constexpr std::array<std::array<const char*, 3>, 4> kFiles = {{
    {"NotoSansCJK-Regular.ttc", "NotoSansCJK-Bold.ttc", "NotoSerifCJK-Regular.ttc"},
    {"NotoSansCJK-Bold.ttc", "NotoSansCJK-Regular.ttc", "NotoSerifCJK-Bold.ttc"},
    {"NotoSerifCJK-Regular.ttc", "NotoSerifCJK-Bold.ttc", "NotoSansCJK-Regular.ttc"},
    {"NotoSerifCJK-Bold.ttc", "NotoSerifCJK-Regular.ttc", "NotoSansCJK-Bold.ttc"},
}};
constexpr int kRegions = 4;
// index of the font inside the file, for each FontRegion
constexpr int kPlaceInFile[kRegions] = {3, 2, 0, 1};
constexpr int kMeasureSize = 200;  // widths are measured at this font size, in pixels
constexpr int kPageSide = 1024;    // width and height of a texture with letters, in pixels
// greatest number of such textures; after that the one that wasn't used for the longest time is removed
constexpr size_t kMaxPages = 12;

struct Face {
    TTF_Font* Font = nullptr;
    bool Tried = false;
    int Pixels = 0;
    std::unordered_map<char32_t, float> Advances;
};
std::array<Face, 4 * kRegions> faces;

struct Page {
    SDL_Texture* Texture;
    int X = 0, Y = 0, RowHeight = 0;
    uint32_t LastDrawn = 0;  // number of the last frame in which a letter of this texture was drawn
};
std::vector<Page> pages;
std::unordered_map<uint64_t, Glyph> glyphs;
uint32_t frame = 0;

// A letter that is made, but not yet on its texture. If a texture was used in this frame, the renderer must
// first finish its drawing before the texture can change. This takes longer than making a hundred letters. So
// all new letters are copied together, between two frames.
struct Waiting {
    uint64_t Key;
    Glyph Letter;
    SDL_Surface* Image;
    int Top;  // the first row of pixels that isn't empty
};
std::vector<Waiting> waiting;

std::string FindFile(int kind) {
    std::error_code error;
    for (const char* file : kFiles[static_cast<size_t>(kind)]) {
        for (const char* folder : kFontFolders) {
            std::string path = fmt::format("{}/{}", folder, file);
            if (std::filesystem::exists(path, error)) {
                return path;
            }
        }
    }
    return {};
}

// Each new letter is read from a file of 20 MB. With the file mapped into memory this takes half the time,
// and the system loads only the parts that are needed.
SDL_RWops* OpenInMemory(const std::string& file) {
    const int opened = open(file.c_str(), O_RDONLY);
    const off_t size = opened >= 0 ? lseek(opened, 0, SEEK_END) : 0;
    void* content =
        size > 0 ? mmap(nullptr, static_cast<size_t>(size), PROT_READ, MAP_PRIVATE, opened, 0) : MAP_FAILED;
    if (opened >= 0) {
        close(opened);
    }
    return content != MAP_FAILED ? SDL_RWFromConstMem(content, static_cast<int>(size)) : nullptr;
}

TTF_Font* Open(int index, int pixels) {
    Face& face = faces[static_cast<size_t>(index)];
    if (!face.Tried) {
        face.Tried = true;
        std::string file = FindFile(index / kRegions);
        if (!file.empty() && TTF_Init() == 0) {
            face.Font = TTF_OpenFontIndexRW(OpenInMemory(file), 1, pixels, kPlaceInFile[index % kRegions]);
        }
        if (face.Font) {
            TTF_SetFontHinting(face.Font, TTF_HINTING_LIGHT);
        } else {
            static bool told = false;
            if (!std::exchange(told, true)) {
                LogError("no font for the texts: install the package fonts-noto-cjk", file);
            }
        }
        face.Pixels = pixels;
        // Opening a font takes as long as a frame. So the other fonts of the language are also opened now,
        // and not during a fight. This is only necessary if there is a window.
        for (int other = index % kRegions; IsWindowOpen() && other < static_cast<int>(faces.size());
             other += kRegions) {
            Open(other, pixels);
        }
    }
    if (face.Font && face.Pixels != pixels) {
        TTF_SetFontSize(face.Font, pixels);
        face.Pixels = pixels;
    }
    return face.Font;
}

// Finds space for a letter on a texture. The letters are in rows from top to bottom. Each row is as high as
// its highest letter.
Page* FindRoom(int width, int height) {
    if (!pages.empty()) {
        Page& page = pages.back();
        if (page.X + width > kPageSide) {
            page.Y += page.RowHeight;
            page.X = page.RowHeight = 0;
        }
        if (page.Y + height <= kPageSide) {
            return &page;
        }
    }
    SDL_Texture* texture = SDL_CreateTexture(Renderer(), SDL_PIXELFORMAT_ARGB8888, SDL_TEXTUREACCESS_STATIC,
                                             kPageSide, kPageSide);
    if (!texture) {
        return nullptr;
    }
    SDL_SetTextureBlendMode(texture, SDL_BLENDMODE_BLEND);
    return &pages.emplace_back(Page{.Texture = texture, .LastDrawn = frame});
}

Glyph Make(uint64_t key, int face, int pixels, int outline, char32_t letter) {
    Glyph glyph;
    TTF_Font* font = Open(face, pixels);
    if (!font) {
        return glyph;
    }
    int left = 0;
    TTF_GlyphMetrics32(font, letter, &left, nullptr, nullptr, nullptr, nullptr);
    TTF_SetFontOutline(font, outline);
    SDL_Surface* image = TTF_RenderGlyph32_Blended(font, letter, {255, 255, 255, 255});
    TTF_SetFontOutline(font, 0);
    if (!image) {
        return glyph;
    }
    // The image is as high as a line of text. Only the rows of pixels that aren't empty are copied.
    auto rowIsEmpty = [&](int y) {
        auto* row = reinterpret_cast<uint32_t*>(static_cast<char*>(image->pixels) + y * image->pitch);
        return std::none_of(row, row + image->w, [](uint32_t pixel) { return pixel >> 24; });
    };
    int top = 0, bottom = image->h;
    while (top < bottom && rowIsEmpty(top)) {
        ++top;
    }
    while (bottom > top && rowIsEmpty(bottom - 1)) {
        --bottom;
    }
    Page* page = bottom > top ? FindRoom(image->w + 1, bottom - top + 1) : nullptr;
    if (page) {
        glyph = {page->Texture,
                 page->X,
                 page->Y,
                 image->w,
                 bottom - top,
                 std::min(0, left) - outline,
                 TTF_FontAscent(font) + outline - top};
        page->X += glyph.Width + 1;
        page->RowHeight = std::max(page->RowHeight, glyph.Height + 1);
        waiting.push_back({key, glyph, image, top});
        return {.IsReady = false};
    }
    SDL_FreeSurface(image);
    return glyph;
}

// Removes the texture that wasn't used for the longest time. Its letters are made again when they are needed.
void DropOldestPage() {
    SendGlyphs();
    const auto oldest = std::ranges::min_element(pages, {}, &Page::LastDrawn);
    std::erase_if(glyphs, [&](const auto& letter) { return letter.second.Page == oldest->Texture; });
    SDL_DestroyTexture(oldest->Texture);
    pages.erase(oldest);
}

}  // namespace

int FaceOf(bool bold, bool serif, FontRegion region) {
    return (serif * 2 + bold) * kRegions + static_cast<int>(region);
}

float Advance(int index, char32_t letter) {
    Face& face = faces[static_cast<size_t>(index)];
    auto [known, isNew] = face.Advances.try_emplace(letter, letter < 0x2e80 ? 0.55f : 1.0f);
    int width = 0;
    if (isNew && Open(index, kMeasureSize) &&
        TTF_GlyphMetrics32(face.Font, letter, nullptr, nullptr, nullptr, nullptr, &width) == 0) {
        known->second = static_cast<float>(width) / kMeasureSize;
    }
    return known->second;
}

bool SendGlyphs() {
    ++frame;
    const auto fresh = std::exchange(waiting, {});
    for (const auto& [key, letter, image, top] : fresh) {
        const SDL_Rect room{letter.X, letter.Y, letter.Width, letter.Height};
        SDL_UpdateTexture(letter.Page, &room, static_cast<char*>(image->pixels) + top * image->pitch,
                          image->pitch);
        SDL_FreeSurface(image);
        glyphs[key] = letter;
    }
    return !fresh.empty();
}

const Glyph& FindGlyph(int face, int pixels, int outline, char32_t letter) {
    uint64_t key = static_cast<uint64_t>(outline) << 56 | static_cast<uint64_t>(face) << 48 |
                   static_cast<uint64_t>(pixels) << 32 | letter;
    auto found = glyphs.find(key);
    if (found == glyphs.end()) {
        static const Glyph later{.IsReady = false};
        if (!HasTimeToMake(New::Letter)) {
            return later;
        }
        const CountMaking counted(New::Letter);
        if (pages.size() > kMaxPages) {
            DropOldestPage();
        }
        // Makes all digits at once, because a number that changes will need the other digits soon.
        constexpr std::u32string_view kDigits = U"0123456789";
        const bool isDigit = kDigits.find(letter) != kDigits.npos;
        for (char32_t one : isDigit ? kDigits : std::u32string_view(&letter, 1)) {
            if (const uint64_t its = key - letter + one; !glyphs.contains(its)) {
                glyphs.emplace(its, Make(its, face, pixels, outline, one));
            }
        }
        found = glyphs.find(key);
    }
    if (const auto page = std::ranges::find(pages, found->second.Page, &Page::Texture); page != pages.end()) {
        page->LastDrawn = frame;
    }
    if (!waiting.empty() && !MayPicturesBeMissing()) {
        SendGlyphs();
    }
    return found->second;
}

void DropGlyphs() {
    SendGlyphs();
    for (Page& page : pages) {
        SDL_DestroyTexture(page.Texture);
    }
    pages.clear();
    glyphs.clear();
}

}  // namespace host::device
