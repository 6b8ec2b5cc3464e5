/*
 * Keeps one place to draw on, either a window or a surface in memory, and runs the registered
 * drawings on it. DrawFrame checks the resolution, runs the drawings through DrawAll and shows the
 * result. Screenshots and photos use the same DrawAll and then read the pixels back. The state is
 * kept in `screen`; OpenWindow and OpenOffscreen both start with CloseScreen, so a window and a
 * memory surface never exist together. The device functions hand out the renderer only while
 * DrawAll is at work.
 */
#include "host/drawing/screen.h"

#include <SDL.h>
#include <SDL_image.h>
#include <fmt/format.h>

#include <cstdio>
#include <utility>

#include "host/base/log.h"
#include "host/drawing/collage.h"
#include "host/drawing/device.h"
#include "host/drawing/photo.h"
#include "host/scene/world.h"

namespace host {
namespace {

constexpr int kWidth = static_cast<int>(kScreenSize.x), kHeight = static_cast<int>(kScreenSize.y);
// Offered by CollectResolutions when SDL can't list the display's own modes.
constexpr Resolution kUsualSizes[] = {{1280, 720}, {1366, 768}, {1600, 900}, {1920, 1080}, {2560, 1440}};

constexpr int kCoarseQuality = 0;
constexpr float kCoarseScale = 0.5f;  // sharpness of pictures at the lowest quality, 1 is the usual one

// A plain function pointer, so that AddDrawing can compare it and recognise a drawing that is
// already in the list.
struct Drawing {
    int Order;
    void (*Draw)();
};

using Pixels = std::shared_ptr<SDL_Surface>;

// At most one of `Window` and `Memory` is set, and `Renderer` draws onto that one. CloseScreen
// resets what depends on the renderer, but the drawings, the quality and the pointer setting
// survive into the next window.
struct Screen {
    SDL_Window* Window = nullptr;
    SDL_Surface* Memory = nullptr;
    SDL_Renderer* Renderer = nullptr;
    bool Software = false;
    // True if OpenGL is in use but the processor does its work; never true together with
    // `Software`.
    bool CombinesLayers = false;
    // True only while DrawAll runs. Outside that time device::Renderer and device::Memory return
    // null.
    bool InFrame = false;
    float PixelsPerPoint = 1;  // resolution at which the pictures were last made
    // What MeasurePixels found in the previous frame, compared with the new value to see whether
    // the size has settled.
    float LastPixels = 1;
    Resolution Size;
    WindowMode Mode = WindowMode::Window;
    std::vector<Drawing> Drawings;
    bool PointerShown = true;
    int Quality = kBestQuality;
    bool WaitsForTexts = false;
    // Measured from the corner of the game's image, not of the window; HandOverPhoto adds the
    // black border.
    PixelArea PhotoPart;
    int PhotoEnd = kDrawEnd;              // the photo contains only drawings whose order is lower than this
    std::function<void(Pixels)> Develop;  // receives the photo; empty if no photo was requested
} screen;

// SDL returns a negative number on failure; the first display is used then.
int DisplayIndex() {
    return std::max(0, SDL_GetWindowDisplayIndex(screen.Window));
}

// The window, with its frame, is never larger than the free area of the display. Otherwise the player
// couldn't reach the title bar to move the window.
void ShowAsWindow() {
    SDL_SetWindowFullscreen(screen.Window, 0);
    const auto width = static_cast<float>(screen.Size.Width), height = static_cast<float>(screen.Size.Height);
    SDL_Rect room;
    // If the free area is unknown, the wanted size is used unchanged and SDL centres the window.
    if (SDL_GetDisplayUsableBounds(DisplayIndex(), &room) != 0) {
        SDL_SetWindowSize(screen.Window, screen.Size.Width, screen.Size.Height);
        SDL_SetWindowPosition(screen.Window, SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED);
        return;
    }
    int top = 0, left = 0, bottom = 0, right = 0;
    SDL_GetWindowBordersSize(screen.Window, &top, &left, &bottom, &right);
    // SDL's window sizes and positions leave out the frame, so the frame is taken off the free
    // area first.
    room = {room.x + left, room.y + top, room.w - left - right, room.h - top - bottom};
    // Never above 1, so a window may shrink but not grow, and one factor for both sides keeps its
    // proportions. For example, 1600 x 900 in a room of 1200 x 800 gives 0.75, the smaller of 0.75
    // and 0.89. The window becomes 1200 x 675 and is then centred, 62 below the top of the room.
    const float fits =
        std::min({1.0f, static_cast<float>(room.w) / width, static_cast<float>(room.h) / height});
    const int w = static_cast<int>(width * fits), h = static_cast<int>(height * fits);
    SDL_SetWindowSize(screen.Window, w, h);
    SDL_SetWindowPosition(screen.Window, room.x + (room.w - w) / 2, room.y + (room.h - h) / 2);
}

// Shows the window on the whole display. Sets its position and size first, because without a window manager
// SDL's full-screen mode may not change them.
void FillDisplay() {
    if (SDL_Rect display; SDL_GetDisplayBounds(DisplayIndex(), &display) == 0) {
        SDL_SetWindowPosition(screen.Window, display.x, display.y);
        SDL_SetWindowSize(screen.Window, display.w, display.h);
    }
    SDL_SetWindowFullscreen(screen.Window, SDL_WINDOW_FULLSCREEN_DESKTOP);
}

// Needs an open window; the callers check that.
void ApplyMode() {
    switch (screen.Mode) {
        case WindowMode::Window:
            ShowAsWindow();
            break;
        case WindowMode::Borderless:
            FillDisplay();
            break;
        case WindowMode::Fullscreen: {
            SDL_DisplayMode wanted{}, closest{};
            wanted.w = screen.Size.Width;
            wanted.h = screen.Size.Height;
            // The display may not offer the wanted size. SDL then picks the closest larger mode,
            // or returns null if there is none, and the window keeps the mode it had.
            if (SDL_GetClosestDisplayMode(DisplayIndex(), &wanted, &closest)) {
                SDL_SetWindowDisplayMode(screen.Window, &closest);
            }
            SDL_SetWindowFullscreen(screen.Window, SDL_WINDOW_FULLSCREEN);
            break;
        }
    }
}

// Makes all pictures again after the size of the window has changed. Waits while the player still drags the
// window.
void MeasurePixels() {
    int width = kWidth, height = kHeight;
    SDL_GetRendererOutputSize(screen.Renderer, &width, &height);
    // The smaller ratio counts, because the whole image must fit. A window twice as wide and three
    // times as high as kScreenSize gives 2 pixels per point.
    float pixels = std::min(width / kScreenSize.x, height / kScreenSize.y);
    // The lowest quality halves the resolution of the pictures, but never below 0.25: 2 becomes 1,
    // and 0.4 becomes 0.25 instead of 0.2.
    pixels = std::max(0.25f, screen.Quality == kCoarseQuality ? pixels * kCoarseScale : pixels);
    // Stores the new value and compares it with that of the frame before. If the ratio jumps from
    // 1 to 1.5, the first frame only notes 1.5; the second finds it unchanged and makes the
    // pictures again. During a drag the value keeps changing, so nothing is remade.
    bool resting = pixels == std::exchange(screen.LastPixels, pixels);
    if (resting && pixels != screen.PixelsPerPoint) {
        screen.PixelsPerPoint = pixels;
        device::InvalidatePictures();
        device::DropSheets();
        device::DropCollages();
    }
}

// Returns null and logs an error if this fails.
Pixels ReadPixels(const PixelArea& part) {
    // The format has no alpha, so the result is opaque. The shared pointer frees the surface when
    // its last owner lets go.
    const Pixels pixels(SDL_CreateRGBSurfaceWithFormat(0, part.Width, part.Height, 24, SDL_PIXELFORMAT_RGB24),
                        SDL_FreeSurface);
    const SDL_Rect area{part.X, part.Y, part.Width, part.Height};
    // Reads from the current render target: the texture set by Capture, or else the window or
    // memory surface. In a window this must happen before SDL_RenderPresent, after which the
    // contents are no longer defined.
    if (!pixels || SDL_RenderReadPixels(screen.Renderer, &area, pixels->format->format, pixels->pixels,
                                        pixels->pitch) != 0) {
        LogError(fmt::format("no picture of the screen: {}", SDL_GetError()), "screen");
        return nullptr;
    }
    return pixels;
}

// Gives the requested photo to its receiver. DrawAll may call this several times in one pass; only
// the first call finds a request, because `Develop` is emptied at the end.
void HandOverPhoto() {
    if (!screen.Develop) {
        return;
    }
    device::DrawPasted(screen.Renderer);
    int width = kWidth, height = kHeight;
    SDL_GetRendererOutputSize(screen.Renderer, &width, &height);
    // The game's image is in the middle of the window; the rest of the window is black.
    const Resolution drawn = DrawnPixels();
    PixelArea part = screen.PhotoPart;
    // Half of the unused width lies to the left of the image. With 1000 pixels of output and an
    // image 800 wide, that is 100, so an X of 20 becomes 120.
    part.X += (width - drawn.Width) / 2;
    part.Y += (height - drawn.Height) / 2;
    if (Pixels pixels = ReadPixels(part)) {
        screen.Develop(std::move(pixels));
    }
    // The request also ends if the pixels couldn't be read; the receiver is not called then.
    screen.Develop = nullptr;
}

// Runs every drawing once, in ascending order, on the current render target. Screenshots and new
// letters can make this run more than once between two shown frames, so a drawing must not count
// on one call per frame.
void DrawAll() {
    SDL_SetRenderDrawColor(screen.Renderer, 0, 0, 0, 255);
    SDL_RenderClear(screen.Renderer);
    screen.InFrame = true;
    // Loops by index, which stays usable if a drawing calls AddDrawing and the list moves in
    // memory.
    for (size_t i = 0; i < screen.Drawings.size(); ++i) {
        // The photo is taken just before the first drawing that no longer belongs to it. With
        // `PhotoEnd` 5 and drawings of order 1, 3, 5 and 7, it shows those of order 1 and 3.
        if (screen.Drawings[i].Order >= screen.PhotoEnd) {
            HandOverPhoto();
        }
        RunGuarded("drawing", screen.Drawings[i].Draw);
    }
    device::DrawPasted(screen.Renderer);
    // Takes the photo if no drawing reached `PhotoEnd`; otherwise there is no request left.
    HandOverPhoto();
    device::EndCollage();
    screen.InFrame = false;
}

// Returns whether OpenGL draws with the processor instead of a graphics card. The name of its renderer shows
// this.
bool PaintsWithProcessor() {
    using GetString = const unsigned char*(SDLCALL*)(unsigned);
    constexpr unsigned kRendererName = 0x1F01;
    constexpr std::string_view kProcessors[] = {"llvmpipe", "softpipe", "swrast", "SwiftShader"};
    // Without a current OpenGL context, for example because SDL draws through another interface,
    // the pointer stays null and the answer is false.
    auto getString = SDL_GL_GetCurrentContext()
                         ? reinterpret_cast<GetString>(SDL_GL_GetProcAddress("glGetString"))
                         : nullptr;
    const unsigned char* name = getString ? getString(kRendererName) : nullptr;
    // Searches within the name, since drivers add details to it after their own name.
    return name && std::ranges::any_of(kProcessors, [&](std::string_view processor) {
               return std::string_view(reinterpret_cast<const char*>(name)).find(processor) !=
                      std::string_view::npos;
           });
}

// Returns an SDL file that appends all written data to `bytes`.
SDL_RWops* OpenBytes(std::vector<std::byte>& bytes) {
    SDL_RWops* file = SDL_AllocRW();
    file->type = SDL_RWOPS_UNKNOWN;
    // Only the address is stored, so the vector must outlive the file.
    file->hidden.unknown.data1 = &bytes;
    // Size, position and reading are refused: the file can only be written from start to end.
    file->size = [](SDL_RWops*) -> Sint64 { return -1; };
    file->seek = [](SDL_RWops*, Sint64, int) -> Sint64 { return -1; };
    file->read = [](SDL_RWops*, void*, size_t, size_t) -> size_t { return 0; };
    file->write = [](SDL_RWops* self, const void* data, size_t size, size_t count) {
        auto* start = static_cast<const std::byte*>(data);
        auto* target = static_cast<std::vector<std::byte>*>(self->hidden.unknown.data1);
        // SDL counts in objects, not bytes. With a size of 4 and a count of 3, this appends 12
        // bytes and returns 3.
        target->insert(target->end(), start, start + size * count);
        return count;
    };
    // Frees only the SDL file; the vector stays with its owner.
    file->close = [](SDL_RWops* self) {
        SDL_FreeRW(self);
        return 0;
    };
    return file;
}

// Opens a surface in memory if there is nothing to draw on yet, so pictures can be taken without a
// window.
bool CanDraw() {
    if (!screen.Renderer) {
        OpenOffscreen();
    }
    return screen.Renderer;
}

// Returns a picture of a part of the screen, with one pixel for each point. For this, everything is drawn
// again.
Pixels Capture(const PixelArea& part) {
    if (!CanDraw()) {
        return nullptr;
    }
    // The window may have any size, but the result has one pixel for each point. So this draws onto a texture
    // of that size.
    SDL_Texture* sheet = nullptr;
    if (screen.Window) {
        sheet = SDL_CreateTexture(screen.Renderer, SDL_PIXELFORMAT_ARGB8888, SDL_TEXTUREACCESS_TARGET, kWidth,
                                  kHeight);
        SDL_SetRenderTarget(screen.Renderer, sheet);
    }
    DrawAll();
    // Must come before the target is switched back, because ReadPixels reads from the current one.
    Pixels pixels = ReadPixels(part);
    if (sheet) {
        SDL_SetRenderTarget(screen.Renderer, nullptr);
        SDL_DestroyTexture(sheet);
    }
    return pixels;
}

}  // namespace

namespace device {

SDL_Renderer* Renderer() {
    if (!screen.InFrame) {
        return nullptr;
    }
    // Draws what has been gathered so far, so that whatever the caller draws directly lands on top
    // of it.
    DrawPasted(screen.Renderer);
    return screen.Renderer;
}
bool IsInFrame() {
    return screen.InFrame;
}
bool CombinesLayers() {
    return screen.CombinesLayers;
}
float PixelsPerPoint() {
    return screen.PixelsPerPoint;
}
bool DrawsInMemory() {
    return screen.Software;
}
// Gives direct access to the pixels of the memory surface. Returns null while a texture is the
// render target, since drawing doesn't go to the surface then.
SDL_Surface* Memory() {
    if (!screen.InFrame || !screen.Memory || SDL_GetRenderTarget(screen.Renderer)) {
        return nullptr;
    }
    // SDL may hold back drawing commands; they must reach the surface before the caller touches
    // its pixels.
    SDL_RenderFlush(screen.Renderer);
    return screen.Memory;
}

}  // namespace device

bool OpenWindow(const WindowOptions& options) {
    CloseScreen();
    // SDL reads this hint when a texture is created and the next one when a renderer is created,
    // so both are set beforehand.
    SDL_SetHint(SDL_HINT_RENDER_SCALE_QUALITY, "1");
    SDL_SetHint(SDL_HINT_RENDER_BATCHING, "1");
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) {
        LogError(fmt::format("no window: {}", SDL_GetError()), "screen");
        return false;
    }
    // If there is no display, SDL chooses a driver without a visible window. That is an error, unless the
    // environment variable asks for this driver.
    if (SDL_GetCurrentVideoDriver() == std::string_view("offscreen") && !SDL_getenv("SDL_VIDEODRIVER")) {
        LogError("no window: there is no display", "screen");
        // CloseScreen shuts down video only if there is a window, so this exit has to do it
        // itself.
        SDL_QuitSubSystem(SDL_INIT_VIDEO);
        return false;
    }
    screen.Size = options.Size;
    screen.Mode = options.Mode;
    screen.Window = SDL_CreateWindow(options.Title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED,
                                     options.Size.Width, options.Size.Height, SDL_WINDOW_RESIZABLE);
    if (screen.Window) {
        Uint32 wait = options.WaitForDisplay ? SDL_RENDERER_PRESENTVSYNC : 0;
        screen.Renderer = SDL_CreateRenderer(screen.Window, -1, SDL_RENDERER_ACCELERATED | wait);
        if (!screen.Renderer) {
            // Without a usable graphics card, SDL's own software renderer still gives a picture.
            screen.Renderer = SDL_CreateRenderer(screen.Window, -1, SDL_RENDERER_SOFTWARE);
        }
    }
    if (!screen.Renderer) {
        // Logged before the cleanup, whose SDL calls could replace the error message.
        LogError(fmt::format("no window: {}", SDL_GetError()), "screen");
        CloseScreen();
        SDL_QuitSubSystem(SDL_INIT_VIDEO);
        return false;
    }
    SDL_RendererInfo info{};
    SDL_GetRendererInfo(screen.Renderer, &info);
    // Asks the renderer itself, because either of the two calls above may have created it.
    screen.Software = info.flags & SDL_RENDERER_SOFTWARE;
    screen.CombinesLayers = !screen.Software && PaintsWithProcessor();
    // Drawings use points of kScreenSize whatever the window's size; SDL scales them and centres
    // the image.
    SDL_RenderSetLogicalSize(screen.Renderer, kWidth, kHeight);
    if (screen.CombinesLayers) {
        // Done before the first frame, so that no frame has to wait for these programs.
        device::PrecompileShaders(screen.Renderer);
    }
    if (screen.Mode != WindowMode::Window) {
        ApplyMode();
    }
    return true;
}

// Doesn't start SDL's video part, so this works without a display. On failure the renderer stays
// null, which CanDraw reports to its callers.
void OpenOffscreen() {
    CloseScreen();
    SDL_SetHint(SDL_HINT_RENDER_SCALE_QUALITY, "1");
    screen.Memory = SDL_CreateRGBSurfaceWithFormat(0, kWidth, kHeight, 32, SDL_PIXELFORMAT_ARGB8888);
    screen.Renderer = screen.Memory ? SDL_CreateSoftwareRenderer(screen.Memory) : nullptr;
    screen.Software = true;
    if (!screen.Renderer) {
        LogError(fmt::format("can't draw into memory: {}", SDL_GetError()), "screen");
    }
}

void ShowNote(const std::string& title, const std::string& text) {
    LogWarning(text);
    SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_INFORMATION, title.c_str(), text.c_str(), nullptr);
}

// Also works when nothing is open. The caches go first, while the renderer still exists, because
// destroying it frees its textures as well. The window and the memory surface go after the
// renderer that draws on them.
void CloseScreen() {
    device::DropPictures();
    device::DropGlyphs();
    device::DropSheets();
    device::DropCollages();
    if (screen.Renderer) {
        SDL_DestroyRenderer(screen.Renderer);
    }
    if (screen.Window) {
        SDL_DestroyWindow(screen.Window);
        SDL_QuitSubSystem(SDL_INIT_VIDEO);
    }
    SDL_FreeSurface(screen.Memory);
    screen.Renderer = nullptr;
    screen.Window = nullptr;
    screen.Memory = nullptr;
    screen.PixelsPerPoint = 1;
    screen.CombinesLayers = false;
    // A photo that is still waiting is dropped without calling its receiver.
    screen.Develop = nullptr;
}

bool IsWindowOpen() {
    return screen.Window;
}

// Without a window the values are only remembered. A size below 1 changes nothing, not even the
// mode.
void SetWindow(Resolution size, WindowMode mode) {
    if (size.Width < 1 || size.Height < 1) {
        LogWarning(fmt::format("a window of {} x {} is impossible", size.Width, size.Height), "screen");
        return;
    }
    screen.Size = size;
    screen.Mode = mode;
    if (screen.Window) {
        ApplyMode();
    }
}

// The size that was asked for; ShowAsWindow may have made the real window smaller.
Resolution WindowSize() {
    return screen.Size;
}
WindowMode CurrentWindowMode() {
    return screen.Mode;
}
Resolution DisplaySize() {
    SDL_Rect display;
    const bool isKnown = screen.Window && SDL_GetDisplayBounds(DisplayIndex(), &display) == 0;
    return isKnown ? Resolution{display.w, display.h} : screen.Size;
}

void CollectResolutions(std::vector<Resolution>& resolutions) {
    // Entries that were already in the list are kept and not compared with the new ones.
    size_t first = resolutions.size();
    int modes = screen.Window ? SDL_GetNumDisplayModes(0) : 0;
    for (int i = modes - 1; i >= 0; --i) {  // SDL lists the largest first
        SDL_DisplayMode mode{};
        SDL_GetDisplayMode(0, i, &mode);
        Resolution found{mode.w, mode.h};
        // SDL lists a size once for each refresh rate, but only the size matters here.
        if (std::find(resolutions.begin() + first, resolutions.end(), found) == resolutions.end()) {
            resolutions.push_back(found);
        }
    }
    if (modes < 1) {
        resolutions.insert(resolutions.end(), std::begin(kUsualSizes), std::end(kUsualSizes));
    }
}

// The wish is remembered without a window, while ConfinePointer has no effect then.
void ShowPointer(bool shown) {
    screen.PointerShown = shown;
    if (screen.Window) {
        SDL_ShowCursor(shown ? SDL_ENABLE : SDL_DISABLE);
    }
}
bool IsPointerShown() {
    return screen.PointerShown;
}
void ConfinePointer(bool confined) {
    if (screen.Window) {
        SDL_SetWindowGrab(screen.Window, confined ? SDL_TRUE : SDL_FALSE);
    }
}

// Limits the level to the known range, so -3 becomes 0. The pictures follow once MeasurePixels has
// seen the new value in two frames.
void SetQuality(int level) {
    screen.Quality = std::clamp(level, 0, kBestQuality);
}
int Quality() {
    return screen.Quality;
}

// A function that is already in the list is not added again, even with another order.
void AddDrawing(int order, void (*draw)()) {
    auto& drawings = screen.Drawings;
    if (std::none_of(drawings.begin(), drawings.end(), [&](const Drawing& d) { return d.Draw == draw; })) {
        auto later =
            std::find_if(drawings.begin(), drawings.end(), [&](const Drawing& d) { return d.Order > order; });
        // Goes before the first drawing with a higher order, and so behind those with the same
        // one. Adding 5 to 1, 5, 5, 9 puts it just before 9, so drawings of equal order run in the
        // order in which they were added.
        drawings.insert(later, {order, draw});
    }
}

void DrawFrame() {
    if (screen.Renderer) {
        MeasurePixels();
        // The request counts for one frame only.
        const bool waits = std::exchange(screen.WaitsForTexts, false);
        if (waits) {
            device::IgnoreLetterTimeLimit();
        }
        DrawAll();
        // Happens before the frame is shown, so the player never sees the first attempt.
        if (waits && device::SendGlyphs()) {
            DrawAll();  // draws the frame again with the new letters
        }
        SDL_RenderPresent(screen.Renderer);
        // Waits until the frame is shown and its drawings no longer need the pictures.
        device::RemoveUnusedPictures();
        device::SendGlyphs();
    }
}

void WaitForTexts() {
    screen.WaitsForTexts = true;
}

std::vector<std::byte> CapturePng() {
    const Pixels pixels = Capture({0, 0, kWidth, kHeight});
    return pixels ? PackPng(*pixels) : std::vector<std::byte>();
}

// With a window, the photo is made the next time everything is drawn; without one, `develop` is
// called before this returns. There is room for one request, so a newer one replaces it.
void TakePhoto(const PixelArea& part, std::function<void(Pixels)> develop, int end) {
    // Must come before the request is stored: opening the memory surface calls CloseScreen, which
    // clears `Develop`.
    if (!CanDraw()) {
        return;
    }
    screen.PhotoPart = part;
    screen.PhotoEnd = end;
    screen.Develop = std::move(develop);
    if (!IsWindowOpen()) {
        DrawAll();
    }
}

std::vector<std::byte> PackPng(SDL_Surface& pixels) {
    std::vector<std::byte> bytes;
    // The last argument makes SDL close the file, which also frees it.
    IMG_SavePNG_RW(&pixels, OpenBytes(bytes), 1);
    return bytes;
}

// Uses the same ratio as MeasurePixels, but without its quality factor and lower limit, since
// those change the sharpness of the pictures and not the size of the image.
Resolution DrawnPixels() {
    int width = kWidth, height = kHeight;
    if (screen.Window) {
        SDL_GetRendererOutputSize(screen.Renderer, &width, &height);
    }
    // The image keeps its proportions; the rest of the window is black.
    float pixels = std::min(width / kScreenSize.x, height / kScreenSize.y);
    return {static_cast<int>(std::lround(kScreenSize.x * pixels)),
            static_cast<int>(std::lround(kScreenSize.y * pixels))};
}

bool SavePng(const std::string& file) {
    std::vector<std::byte> bytes = CapturePng();
    // Without a screenshot the file isn't opened, so an existing one keeps its contents.
    std::FILE* out = bytes.empty() ? nullptr : std::fopen(file.c_str(), "wb");
    bool written = out && std::fwrite(bytes.data(), 1, bytes.size(), out) == bytes.size();
    if (out) {
        // Buffered data may fail to reach the disk only on closing, so that result counts too.
        // fclose stands first so that it runs even after a failed write.
        written = std::fclose(out) == 0 && written;
    }
    if (!written) {
        LogError("can't write the picture", file);
    }
    return written;
}

}  // namespace host
