#include "host/drawing/textures.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>
#include <chrono>
#include <future>
#include <utility>

#include "host/base/log.h"
#include "host/base/share_work.h"
#include "host/drawing/device.h"
#include "host/drawing/picture.h"
#include "host/drawing/pixels.h"
#include "host/drawing/screen.h"
#include "host/scene/scene.h"

namespace host::device {
namespace {

// An SVG file is drawn at the first of these scales that doesn't have to be stretched too much.
constexpr float kScales[] = {0.25f, 0.5f, 1, 2, 4};
constexpr int kScaleCount = std::size(kScales);
constexpr int kOwnScaleLevel = 2;  // index of the scale 1 in kScales
constexpr float kMaxStretch = 1.3f;
// In points. A picture is only enlarged if its longer side stays below this. A larger texture would have
// sharper edges, but would need too much memory.
constexpr float kMaxEnlargedSide = 1400;
constexpr float kMaxSide = 4096;  // the longest side that a texture may have, in pixels

// In frames: how long a large picture must be unused before it is deleted, how often this is checked, and
// when the pictures for the window's previous size are deleted.
constexpr uint32_t kRestDelay = 1800, kLookInterval = 300, kOutgrownDelay = 600;
constexpr int kMinLargeArea = 1 << 19;  // in pixels; smaller pictures aren't deleted when they are unused

// Each frame makes only as many new pictures and letters as it has time for. If many things appear at once,
// another thread makes the rest, and they appear a frame or two later. Only large pictures, whose absence the
// player would notice, are made at once.
using Milliseconds = std::chrono::duration<double, std::milli>;
constexpr Milliseconds kMaxMakingTime{8};
constexpr float kMaxSmallArea = 1 << 17;  // pixels; smaller pictures may appear a few frames late
// Pixels of a large picture that are sent to the renderer in one frame.
constexpr int kPixelsSentPerFrame = 1 << 19;

struct PictureTextures {
    std::vector<Texture> Made;
    uint32_t LastDrawn = 0;  // number of the last frame in which the picture was drawn
    bool Failed = false;
};

std::vector<PictureTextures> textures;  // the textures of each picture, at the picture's index
std::vector<PictureTextures> outgrown;  // textures for the window's previous size, until new ones are ready
uint32_t frame = 0, outgrownSince = 0;
uint32_t lastIncompleteFrame = 0;  // number of the last frame in which a picture was missing
std::string stage;                 // name of the current stage; `stageSince` is the frame in which it began
uint32_t stageSince = 0;
std::array<Milliseconds, 2> making{};  // time spent in this frame on new pictures, and on new letters

// A texture that another thread makes. Until it is ready, only that thread may use `Begun` and `Pixels`.
struct Order {
    const Picture What;  // a copy, because the game may replace the picture
    const int Level;
    const Look As;
    std::future<void> Done;
    Texture Begun;
    SDL_Surface* Pixels = nullptr;
    int SentRows = 0;

    ~Order() {
        SDL_FreeSurface(Pixels);
        if (Begun.Pixels) {
            SDL_DestroyTexture(Begun.Pixels);
        }
    }
    bool IsDone() const { return Done.wait_for(std::chrono::seconds(0)) == std::future_status::ready; }
    bool SendSome();
};
std::vector<std::shared_ptr<Order>> orders;

int LevelFor(const Picture& picture, float scale) {
    int level = 0;
    const float longest = std::max(picture.Size().x, picture.Size().y), sharpness = PixelsPerPoint();
    while (picture.IsDrawing() && level + 1 < kScaleCount &&
           kScales[level] * sharpness * kMaxStretch < scale &&
           (level < kOwnScaleLevel || kScales[level + 1] * longest < kMaxEnlargedSide) &&
           kScales[level + 1] * sharpness * longest <= kMaxSide) {
        ++level;
    }
    return level;
}

float SharpnessOf(int level) {
    return kScales[level] * PixelsPerPoint();
}

bool IsSmallDrawing(const Picture& picture, int level) {
    const Vec2 pixels = picture.Size() * SharpnessOf(level);
    return picture.IsDrawing() && pixels.x * pixels.y <= kMaxSmallArea;
}

PictureTextures& TexturesOf(const Picture& picture) {
    const auto index = static_cast<size_t>(picture.Index());
    if (index >= textures.size()) {
        textures.resize(index + 1);
    }
    textures[index].LastDrawn = frame;
    return textures[index];
}

const Texture* Find(const PictureTextures& own, int level, const Look& look) {
    const auto found = std::ranges::find_if(
        own.Made, [&](const Texture& texture) { return texture.Level == level && texture.As == look; });
    return found != own.Made.end() ? &*found : nullptr;
}

// Returns a texture that can be stretched until the right one is ready: it has another sharpness, or was made
// for the previous size of the window.
const Texture* FindOther(const Picture& picture, const Look& look) {
    const auto index = static_cast<size_t>(picture.Index());
    for (const std::vector<PictureTextures>* all : {&textures, &outgrown}) {
        if (index >= all->size()) {
            continue;
        }
        const std::vector<Texture>& made = (*all)[index].Made;
        if (const auto found = std::ranges::find(made, look, &Texture::As); found != made.end()) {
            return &*found;
        }
    }
    lastIncompleteFrame = frame;
    return nullptr;
}

auto FindOrder(const Picture& picture, int level, const Look& look) {
    return std::ranges::find_if(orders, [&](const std::shared_ptr<Order>& order) {
        return order->What.Index() == picture.Index() && order->Level == level && order->As == look;
    });
}

Texture Describe(int level, const Look& look) {
    const bool isWeakened = look.IsPaper || (look.Shadow.Drop > 0 && !DrawsInMemory());
    return {.Level = level, .As = look, .IsWeakened = isWeakened};
}

const Texture* Finish(const Picture& picture, Texture texture, SDL_Surface* pixels) {
    if (pixels && !texture.Sheet && !texture.Pixels) {
        texture.Pixels = SDL_CreateTextureFromSurface(Renderer(), pixels);
    }
    SDL_FreeSurface(pixels);
    PictureTextures& own = TexturesOf(picture);
    own.Failed = !texture.Pixels && !texture.Sheet;
    if (own.Failed) {
        LogError(fmt::format("can't read the picture: {}", SDL_GetError()), picture.Name());
        return nullptr;
    }
    return &own.Made.emplace_back(std::move(texture));
}

// Sends some of the pixels to the renderer. Returns true when all are sent. Errors are reported by Finish.
bool Order::SendSome() {
    if (!Pixels || Begun.Sheet || Pixels->w * Pixels->h <= kPixelsSentPerFrame) {
        return true;
    }
    if (!Begun.Pixels) {
        Begun.Pixels = SDL_CreateTexture(Renderer(), Pixels->format->format, SDL_TEXTUREACCESS_STATIC,
                                         Pixels->w, Pixels->h);
        return !Begun.Pixels;
    }
    const SDL_Rect rows{0, SentRows, Pixels->w,
                        std::min(kPixelsSentPerFrame / Pixels->w, Pixels->h - SentRows)};
    SDL_UpdateTexture(Begun.Pixels, &rows, static_cast<char*>(Pixels->pixels) + SentRows * Pixels->pitch,
                      Pixels->pitch);
    SentRows += rows.h;
    return SentRows == Pixels->h;
}

void Destroy(const Texture& texture) {
    if (texture.Pixels) {
        SDL_DestroyTexture(texture.Pixels);
    }
}

void DropAll(std::vector<PictureTextures>& all) {
    for (const PictureTextures& own : all) {
        std::ranges::for_each(own.Made, Destroy);
    }
    all.clear();
}

}  // namespace

bool MayPicturesBeMissing() {
    return IsWindowOpen() && !SDL_GetRenderTarget(Renderer());
}

bool HasTimeToMake(New what) {
    return making[static_cast<size_t>(what)] < kMaxMakingTime || !MayPicturesBeMissing();
}

bool WerePicturesMissing() {
    return lastIncompleteFrame + 1 == frame;
}

void IgnoreLetterTimeLimit() {
    making[static_cast<size_t>(New::Letter)] = Milliseconds::min();
}

CountMaking::~CountMaking() {
    making[static_cast<size_t>(_what)] += std::chrono::steady_clock::now() - _begin;
}

const Texture* TextureFor(const Picture& picture, float scale, const Look& look) {
    const PictureTextures& own = TexturesOf(picture);
    const int level = LevelFor(picture, scale);
    const Texture* known = Find(own, level, look);
    if (known || own.Failed) {
        return known;
    }
    const bool canWait = !HasTimeToMake(New::Picture) && IsSmallDrawing(picture, level);
    auto ordered = FindOrder(picture, level, look);
    // The other thread may still be busy with large pictures. So if this frame has enough time, a small
    // picture is made here at once. Without this, a boss could appear without his head, for example.
    if (ordered != orders.end() && !canWait && IsSmallDrawing(picture, level) && !(*ordered)->IsDone()) {
        orders.erase(ordered);
        ordered = orders.end();
    }
    if (ordered == orders.end()) {
        if (canWait) {
            PrepareTexture(picture, scale, look);
            return FindOther(picture, look);
        }
        const CountMaking counted(New::Picture);
        Texture texture = Describe(level, look);
        SDL_Surface* pixels = MakePixels(picture, SharpnessOf(level), texture);
        return Finish(picture, std::move(texture), pixels);
    }
    const std::shared_ptr<Order> order = *ordered;
    if (canWait || (!order->IsDone() && MayPicturesBeMissing())) {
        return FindOther(picture, look);
    }
    order->Done.wait();
    const CountMaking counted(New::Picture);
    while (!order->SendSome()) {
        if (MayPicturesBeMissing()) {
            return FindOther(picture, look);
        }
    }
    orders.erase(ordered);
    return Finish(picture, std::exchange(order->Begun, {}), std::exchange(order->Pixels, nullptr));
}

void MakeTextures(const std::vector<Wanted>& wanted) {
    struct Fresh {
        const Picture* What;
        Texture Begun;
        SDL_Surface* Pixels = nullptr;
    };
    std::vector<Fresh> made;
    for (const auto& [picture, scale, look] : wanted) {
        const int level = LevelFor(*picture, scale);
        const PictureTextures& own = TexturesOf(*picture);
        const bool isAsked = std::ranges::any_of(made, [&](const Fresh& other) {
            return other.What == picture && other.Begun.Level == level && other.Begun.As == look;
        });
        if (!isAsked && !own.Failed && !Find(own, level, look) &&
            FindOrder(*picture, level, look) == orders.end()) {
            made.push_back({picture, Describe(level, look)});
        }
    }
    RunInParallel(static_cast<int>(made.size()), [&](int i) {
        Fresh& each = made[static_cast<size_t>(i)];
        each.Pixels = MakePixels(*each.What, SharpnessOf(each.Begun.Level), each.Begun);
    });
    for (Fresh& each : made) {
        Finish(*each.What, std::move(each.Begun), each.Pixels);
    }
}

void PrepareTexture(const Picture& picture, float scale, const Look& look) {
    const int level = LevelFor(picture, scale);
    const bool isNew =
        !Find(TexturesOf(picture), level, look) && FindOrder(picture, level, look) == orders.end();
    if (!isNew || !picture.IsDrawing()) {
        if (HasTimeToMake(New::Picture)) {
            TextureFor(picture, scale, look);
        }
        return;
    }
    const auto& order = orders.emplace_back(new Order{picture, level, look, {}, Describe(level, look)});
    order->Done = RunOnThread([sharpness = SharpnessOf(level), wanted = std::weak_ptr(order)] {
        if (const std::shared_ptr<Order> order = wanted.lock()) {
            order->Pixels = MakePixels(order->What, sharpness, order->Begun);
        }
    });
}

void DropPicture(int index) {
    std::erase_if(orders, [&](const std::shared_ptr<Order>& order) { return order->What.Index() == index; });
    for (std::vector<PictureTextures>* all : {&textures, &outgrown}) {
        if (static_cast<size_t>(index) < all->size()) {
            const PictureTextures own = std::exchange((*all)[static_cast<size_t>(index)], {});
            std::ranges::for_each(own.Made, Destroy);
        }
    }
}

void DropPictures() {
    orders.clear();
    DropAll(textures);
    DropAll(outgrown);
}

void InvalidatePictures() {
    orders.clear();
    outgrown.resize(std::max(outgrown.size(), textures.size()));
    for (size_t i = 0; i < textures.size(); ++i) {
        // If the window's size changes several times in a row, some pictures have no texture for the last
        // size yet. Their older textures are kept, and shown until the new ones are ready.
        const std::vector<Texture>& newer = textures[i].Made;
        std::erase_if(outgrown[i].Made, [&](const Texture& older) {
            const bool isReplaced = std::ranges::find(newer, older.As, &Texture::As) != newer.end();
            if (isReplaced) {
                Destroy(older);
            }
            return isReplaced;
        });
        std::ranges::move(textures[i].Made, std::back_inserter(outgrown[i].Made));
    }
    textures.clear();
    outgrownSince = frame;
}

void RemoveUnusedPictures() {
    making = {};
    if (frame - outgrownSince > kOutgrownDelay) {
        DropAll(outgrown);
    }
    if (++frame % kLookInterval != 0) {
        return;
    }
    if (const std::string& now = ActiveScene().Name(); now != stage) {
        stage = now;
        stageSince = frame - kLookInterval;
    }
    for (PictureTextures& own : textures) {
        if (own.LastDrawn < stageSince && frame - own.LastDrawn > kRestDelay) {
            std::erase_if(own.Made, [](const Texture& texture) {
                const bool rests = texture.Width * texture.Height >= kMinLargeArea;
                if (rests) {
                    Destroy(texture);
                }
                return rests;
            });
        }
    }
}

}  // namespace host::device
