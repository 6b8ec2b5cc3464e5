#pragma once

#include <string>
#include <string_view>

#include "host/base/math.h"

// Plain windows for developers, drawn over everything. Code that needs a window describes it anew in each
// frame callback, and the same calls return what was pressed.
//
//     DebugWindow window("Hero");
//     window.Label("health 3");
//     if (window.Button("Heal")) { ... }
//     window.Slider("Speed", speed, 0, 10);
namespace host {

class DebugWindow {
public:
    // The title identifies a window. Position and folding apply until somebody drags or unfolds the window.
    explicit DebugWindow(std::string_view title, Vec2 upperLeft = {20, 700}, float width = 260,
                         bool folded = false);
    ~DebugWindow();
    DebugWindow(const DebugWindow&) = delete;
    DebugWindow& operator=(const DebugWindow&) = delete;

    // A folded window shows only its title, and its parts can't be pressed.
    bool IsOpen() const;

    void Label(std::string_view text);
    bool Button(std::string_view text);
    // Return whether the value has changed.
    bool Toggle(std::string_view text, bool& value);
    bool Slider(std::string_view text, float& value, float least, float most);
    bool Field(std::string_view text, std::string& value);
    // Puts the next `parts` controls side by side, each with an equal share of the width.
    void Row(int parts);

private:
    Area NextCell();

    struct State;
    State* _state;
    float _width;
    Vec2 _at;  // upper left corner of the next cell
    int _parts = 1, _part = 0;
};

// Whether the pointer is over a debug window, so that the game can ignore the click.
bool IsPointerOverDebugWindow();

// Adds the windows to a new world's frame and to the screen's. Call it once for each world.
void StartDebugWindows();

}  // namespace host
