#pragma once

#include <cstddef>
#include <string>
#include <vector>

#include "host/base/math.h"

// The window or, without a display, an image in memory. All drawing code uses a screen of 1280 x 720 points,
// whatever the real size is. (0, 0) is the lower left corner, and y points up.
namespace host {

inline constexpr Vec2 kScreenSize{1280, 720};

enum class WindowMode { Window, Borderless, Fullscreen };

struct Resolution {
    int Width = 1280, Height = 720;
    bool operator==(const Resolution&) const = default;
};

// An area in pixels. (0, 0) is the upper left corner.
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

// Returns false and logs an error if there is no display.
bool OpenWindow(const WindowOptions& options);
// Shows a message box. It tells the player why no window has opened.
void ShowNote(const std::string& title, const std::string& text);
// Opens a screen that exists only in memory. It needs neither a display nor a graphics card.
void OpenOffscreen();
void CloseScreen();
bool IsWindowOpen();

// Without a window, SetWindow only stores these values.
void SetWindow(Resolution size, WindowMode mode);
Resolution WindowSize();
WindowMode CurrentWindowMode();
Resolution DisplaySize();  // size of the whole display; without a display, the size of the window
// Adds the resolutions that the display offers to the list, the smallest first. If there is no window, adds
// some common ones.
void CollectResolutions(std::vector<Resolution>& resolutions);
void ShowPointer(bool shown);
bool IsPointerShown();  // returns the last value passed to ShowPointer, even without a window
void ConfinePointer(bool confined);

// The level of quality, from 0 to kBestQuality. At 0 pictures are coarse and there are no paper shadows.
// Other values are clamped. After a change all pictures are made again.
inline constexpr int kBestQuality = 2;
void SetQuality(int level);
int Quality();

// Adds a function that draws a part of each frame. Functions with a lower order draw first. Adding the same
// function twice has no effect.
enum DrawingOrder { kDrawWorld = 0, kDrawInterface = 100, kDrawDebug = 200, kDrawEnd = 1000 };
void AddDrawing(int order, void (*draw)());

// Draws everything and shows it in the window.
void DrawFrame();
// Makes the next frame wait until all new letters are ready. Normally each frame makes only as many letters
// as it has time for. If all texts change at once, for example to another language, a page would have no text
// for a moment.
void WaitForTexts();
// Draws everything again and returns it as a PNG file of 1280 x 720 pixels. If no screen is open, opens one
// in memory.
std::vector<std::byte> CapturePng();
Resolution DrawnPixels();
// Returns false and logs an error if the file can't be written.
bool SavePng(const std::string& file);

}  // namespace host
