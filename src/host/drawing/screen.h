#pragma once

#include <cstddef>
#include <string>
#include <vector>

#include "host/base/math.h"

// The window or, without a display, an image in memory. Whatever its size, everything draws on 1280 x 720
// points with (0, 0) in the lower left corner and y up.
namespace host {

inline constexpr Vec2 kScreenSize{1280, 720};

enum class WindowMode { Window, Borderless, Fullscreen };

struct Resolution {
    int Width = 1280, Height = 720;
    bool operator==(const Resolution&) const = default;
};

// In pixels, from the upper left corner.
struct PixelArea {
    int X = 0, Y = 0, Width = 0, Height = 0;
    bool operator==(const PixelArea&) const = default;
};

struct WindowOptions {
    std::string Title = "Leftovers";
    Resolution Size;
    WindowMode Mode = WindowMode::Window;
    bool WaitForDisplay = true;  // vertical sync
};

// Returns false, and logs it, if there is no display.
bool OpenWindow(const WindowOptions& options);
// Shows a message box, for a player who waits for a window that can't open.
void ShowNote(const std::string& title, const std::string& text);
// Draws into memory: needs no display and no device.
void OpenOffscreen();
void CloseScreen();
bool IsWindowOpen();

// Without a window these are only remembered.
void SetWindow(Resolution size, WindowMode mode);
Resolution WindowSize();
WindowMode CurrentWindowMode();
Resolution DisplaySize();  // of the whole display; without one, the window's
// The sizes that the display offers, smallest first; a fixed list without a display.
void CollectResolutions(std::vector<Resolution>& resolutions);
void ShowPointer(bool shown);
bool IsPointerShown();  // the last value of ShowPointer, even without a window
void ConfinePointer(bool confined);

// The level of quality: from 0, with coarse pictures and without paper shadows, to the usual level. Other
// values are clamped. A change makes all pictures again.
inline constexpr int kBestQuality = 2;
void SetQuality(int level);
int Quality();

// Functions that draw a part of each frame, lower orders first. Adding one twice is harmless.
enum DrawingOrder { kDrawWorld = 0, kDrawInterface = 100, kDrawDebug = 200, kDrawEnd = 1000 };
void AddDrawing(int order, void (*draw)());

// Draws everything and shows it.
void DrawFrame();
// Makes the next frame wait for all new letters. Otherwise the time for new letters is limited in each frame,
// and after a change of all texts at once, such as another language, a page would have no text for a moment.
void WaitForTexts();
// Draws everything again and returns it as a PNG file of 1280 x 720 points; opens a screen in memory if there
// is none.
std::vector<std::byte> CapturePng();
Resolution DrawnPixels();
// Returns false, and logs it, if the file can't be written.
bool SavePng(const std::string& file);

}  // namespace host
