#pragma once

#include <string>
#include <string_view>

#include "host/base/math.h"

// Plain windows for developers, drawn over everything: code that wants one describes it anew in each frame
// callback, and reads at once what was pressed.
//
//     DebugWindow window("Hero");
//     window.Label("health 3");
//     if (window.Button("Heal")) { ... }
//     window.Slider("Speed", speed, 0, 10);
namespace host {

class DebugWindow {
public:
    // Windows are known by their titles; the first place is used until somebody drags or unfolds them.
    explicit DebugWindow(std::string_view title, Vec2 upperLeft = {20, 700}, float width = 260,
                         bool folded = false);
    ~DebugWindow();
    DebugWindow(const DebugWindow&) = delete;
    DebugWindow& operator=(const DebugWindow&) = delete;

    // Folded ones show their title only, and answer no presses.
    bool IsOpen() const;

    void Label(std::string_view text);
    bool Button(std::string_view text);
    // These answer whether the value has changed.
    bool Toggle(std::string_view text, bool& value);
    bool Slider(std::string_view text, float& value, float least, float most);
    bool Field(std::string_view text, std::string& value);
    // The next parts stand beside the last one, each as wide as its share of the row.
    void Row(int parts);

private:
    Area NextCell();

    struct State;
    State* _state;
    float _width;
    Vec2 _at;  // upper left corner of the next cell
    int _parts = 1, _part = 0;
};

// Whether the pointer is over such a window, so that the game can leave the click alone.
bool IsPointerOverDebugWindow();

// Joins the frame and the screen; once a world.
void StartDebugWindows();

}  // namespace host
