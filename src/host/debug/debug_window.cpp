/*
 * Collects the parts of debug windows during a frame, and paints them together at its end. Each
 * window is built anew in each frame: the constructor looks up the lasting State by title, the
 * controls take cells from top to bottom and append to `items`, and the destructor stores the
 * height for the next frame. Input is read while a control is added, so its result is known at
 * once. Windows must be made after the Input step, which clears `items`, and before Paint.
 */
#include "host/debug/debug_window.h"

#include <deque>
#include <map>
#include <vector>

#include "host/drawing/paint.h"
#include "host/drawing/screen.h"
#include "host/drawing/text.h"
#include "host/input/input.h"
#include "host/scene/world.h"

namespace host {
namespace {

constexpr float kLineHeight = 22, kGap = 4;  // points
constexpr Color kBackColor = Color::Hex(0x2a1720, 0.88f), kCellColor = Color::Hex(0x5b4468),
                kHotColor = Color::Hex(0x8a6a9a), kFull = Color::Hex(0xf0512f), kWords = Color::Hex(0xfff3d6);

struct Item {
    Area Where;
    Color Fill;
    std::string Words;
};
std::vector<Item> items;  // the parts of all windows in this frame, in the order in which they are drawn
std::deque<TextLayout> layouts;
bool pointerOver = false;
std::string typedInto;  // the window and the field that receive the keys
// The address of a State, or null if no window is dragged. It is only compared, never read
// through.
const void* dragged = nullptr;

void Paint() {
    // `layouts[i]` belongs to `items[i]`. The deque only grows, so later frames use the same
    // layouts again.
    while (layouts.size() < items.size()) {
        layouts.emplace_back();
    }
    for (size_t i = 0; i < items.size(); ++i) {
        const Item& item = items[i];
        if (item.Fill.a > 0) {
            DrawArea({}, item.Where, item.Fill);
        }
        if (!item.Words.empty()) {
            TextStyle style;
            style.Size = 14;
            style.Wrap = false;
            style.Tags = false;
            style.Row = TextRow::Middle;
            style.Overflow = TextOverflow::Dots;
            layouts[i].Set(item.Words, style, {item.Where.min + Vec2{5, 0}, item.Where.max - Vec2{5, 0}});
            DrawText(layouts[i], {}, kWords);
        }
    }
}

}  // namespace

// What a window keeps between frames. Nothing removes a State, and a std::map never moves its
// entries, so pointers to them stay valid.
struct DebugWindow::State {
    Vec2 UpperLeft;
    float Height = 0;  // height of the window in the last frame
    bool Folded = false;
    std::string Title;
};

DebugWindow::DebugWindow(std::string_view title, Vec2 upperLeft, float width, bool folded) : _width(width) {
    static std::map<std::string, State, std::less<>> states;
    auto known = states.find(title);
    if (known == states.end()) {
        known = states.emplace(title, State{upperLeft, 0, folded, std::string(title)}).first;
    }
    _state = &known->second;
    Vec2 corner = _state->UpperLeft;
    // y grows upwards, so the window hangs down from its corner. The height comes from the last
    // frame, because the contents aren't known yet. In the first frame, the area is only the bar.
    Area whole{{corner.x, corner.y - std::max(kLineHeight, _state->Height)}, {corner.x + width, corner.y}};
    Area bar{{corner.x, corner.y - kLineHeight}, whole.max};
    pointerOver = pointerOver || whole.Contains(MousePlace());
    if (KeyDown(KeyCode::Mouse0) && bar.Contains(MousePlace())) {
        dragged = _state;
        // With the small square at the right end, developers close or open the window's contents.
        if (MousePlace().x > bar.max.x - kLineHeight) {
            _state->Folded = !_state->Folded;
            dragged = nullptr;
        }
    }
    if (dragged == _state) {
        // `corner` was copied before this, so the parts move in the next frame.
        _state->UpperLeft += {Axis("Mouse X"), Axis("Mouse Y")};
        dragged = KeyHeld(KeyCode::Mouse0) ? dragged : nullptr;
    }
    // The background must come first, because later items cover earlier ones.
    items.push_back({whole, kBackColor, ""});
    items.push_back({bar, kCellColor, _state->Title});
    items.push_back(
        {{{bar.max.x - kLineHeight, bar.min.y}, bar.max}, {0, 0, 0, 0}, _state->Folded ? "+" : "-"});
    _at = {corner.x + kGap, corner.y - kLineHeight - kGap};
}

DebugWindow::~DebugWindow() {
    // An unfinished row hasn't moved `_at` down yet.
    if (_part > 0) {
        _at.y -= kLineHeight + kGap;
    }
    // A still window with three rows gets 22 + 4 + 3 * 26 = 104 points.
    _state->Height = _state->Folded ? kLineHeight : _state->UpperLeft.y - _at.y;
}

bool DebugWindow::IsOpen() const {
    return !_state->Folded;
}

void DebugWindow::Row(int parts) {
    if (_part > 0) {
        _at.y -= kLineHeight + kGap;
    }
    // At least 1, because NextCell divides by it.
    _parts = std::max(1, parts);
    _part = 0;
}

// Each cell gives up a gap at its right. With a width of 260 and two parts, the step is (260 - 4)
// / 2 = 128 and each cell is 124 wide. A full row starts another one with the same number of
// parts, until Row is called.
Area DebugWindow::NextCell() {
    float width = (_width - kGap) / static_cast<float>(_parts);
    Vec2 corner{_at.x + width * static_cast<float>(_part), _at.y};
    if (++_part == _parts) {
        _at.y -= kLineHeight + kGap;
        _part = 0;
    }
    return {{corner.x, corner.y - kLineHeight}, {corner.x + width - kGap, corner.y}};
}

void DebugWindow::Label(std::string_view text) {
    if (IsOpen()) {
        items.push_back({NextCell(), {0, 0, 0, 0}, std::string(text)});
    }
}

bool DebugWindow::Button(std::string_view text) {
    if (!IsOpen()) {
        return false;
    }
    Area cell = NextCell();
    bool over = cell.Contains(MousePlace());
    items.push_back({cell, over ? kHotColor : kCellColor, std::string(text)});
    return over && KeyDown(KeyCode::Mouse0);
}

bool DebugWindow::Toggle(std::string_view text, bool& value) {
    bool pressed = Button((value ? "[x] " : "[ ] ") + std::string(text));
    // Flips the value only if pressed. A folded window never reports a press.
    value = value != pressed;
    return pressed;
}

bool DebugWindow::Slider(std::string_view text, float& value, float least, float most) {
    if (!IsOpen()) {
        return false;
    }
    Area cell = NextCell();
    float before = value;
    if (cell.Contains(MousePlace()) && KeyHeld(KeyCode::Mouse0)) {
        value = Lerp(least, most, (MousePlace().x - cell.min.x) / cell.Size().x);
    }
    // Without this check, an empty range would divide by 0.
    float share = most > least ? Clamp01((value - least) / (most - least)) : 0;
    items.push_back({cell, kCellColor, ""});
    items.push_back({{cell.min, {cell.min.x + cell.Size().x * share, cell.max.y}}, kFull, ""});
    items.push_back({cell, {0, 0, 0, 0}, std::string(text) + " " + std::to_string(value)});
    return value != before;
}

bool DebugWindow::Field(std::string_view text, std::string& value) {
    if (!IsOpen()) {
        return false;
    }
    Area cell = NextCell();
    // Fields in one window need different texts, or they would receive the same keys.
    std::string name = _state->Title + "/" + std::string(text);
    // True for a press inside a field that isn't active, or outside the active one. So a press
    // elsewhere ends the typing.
    if (KeyDown(KeyCode::Mouse0) && cell.Contains(MousePlace()) != (typedInto == name)) {
        typedInto = typedInto == name ? "" : name;
        SetTypingText(!typedInto.empty());
    }
    std::string before = value;
    if (typedInto == name) {
        value += TypedText();
        if (KeyTyped(KeyCode::Backspace)) {
            // Removes a whole UTF-8 character: first its continuation bytes (10xxxxxx), then its
            // first byte. For "é", A9 goes here and C3 below.
            while (!value.empty() && (value.back() & 0xc0) == 0x80) {
                value.pop_back();
            }
            value.resize(value.empty() ? 0 : value.size() - 1);
        }
    }
    items.push_back({cell, typedInto == name ? kHotColor : kCellColor, std::string(text) + ": " + value});
    return value != before;
}

// Covers only the windows made so far in this frame.
bool IsPointerOverDebugWindow() {
    return pointerOver;
}

void StartDebugWindows() {
    AddStep(Stage::Input, [](float) {
        items.clear();
        pointerOver = false;
    });
    AddDrawing(kDrawDebug, Paint);
}

}  // namespace host
