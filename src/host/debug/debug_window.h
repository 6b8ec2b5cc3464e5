#pragma once

#include <string>
#include <string_view>

#include "host/base/math.h"

// Plain windows for developers, drawn over everything. Code that needs a window makes these calls in each
// frame callback. Their results say what was pressed or changed:
//
//     DebugWindow window("Hero");
//     window.Label("health 3");
//     if (window.Button("Heal")) { ... }
//     window.Slider("Speed", speed, 0, 10);
namespace host {

class DebugWindow {
public:
    // The title must be different for each window. `upperLeft` and `folded` are only used until somebody
    // moves or opens the window.
    explicit DebugWindow(std::string_view title, Vec2 upperLeft = {20, 700}, float width = 260,
                         bool folded = false);
    ~DebugWindow();
    DebugWindow(const DebugWindow&) = delete;
    DebugWindow& operator=(const DebugWindow&) = delete;

    // Returns false if the window is folded. Then it shows only its title, and nobody can press its parts.
    bool IsOpen() const;

    void Label(std::string_view text);
    bool Button(std::string_view text);
    // These functions return whether the value has changed.
    bool Toggle(std::string_view text, bool& value);
    bool Slider(std::string_view text, float& value, float least, float most);
    bool Field(std::string_view text, std::string& value);
    // Places the next `parts` controls side by side. All have the same width.
    void Row(int parts);

private:
    Area NextCell();

    struct State;
    State* _state;
    float _width;
    Vec2 _at;  // upper left corner of the next part
    int _parts = 1, _part = 0;
};

// Returns whether the pointer is over a debug window. Then the game can ignore a click.
bool IsPointerOverDebugWindow();

// Lets a new world show debug windows. Call this once for each world.
void StartDebugWindows();

}  // namespace host
