#pragma once

#include <climits>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "host/base/math.h"

// Text that is arranged in lines. Labels in the world and in the user interface each have a block of text and
// draw it with DrawText. Measuring text needs no screen. The text may contain these tags: <color=#RRGGBB>,
// <b>, <size=30> and <size=80%>, each with its end tag, and <br>.
namespace host {

// Chinese characters look different in each of these regions. Other scripts look the same in all of them.
enum class FontRegion { TraditionalChinese, SimplifiedChinese, Japanese, Korean };
enum class TextAlign { Left, Center, Right };
enum class TextRow { Top, Middle, Bottom };
enum class TextOverflow {
    Show,  // text may extend beyond the box
    Cut,   // lines that don't fit are left out
    Dots,  // like Cut, but the last line that fits ends in an ellipsis
};

struct TextStyle {
    float Size = 24;           // height of a character, in the units of the box
    float SmallestSize = 0;    // if above 0, the text shrinks until it fits, but not below this size
    float LineHeight = 1.25f;  // distance between two lines, as a multiple of Size
    Color Tint;
    float Outline = 0;  // width of the outline, for text on a busy background
    Color OutlineTint{42 / 255.0f, 23 / 255.0f, 32 / 255.0f};
    bool Bold = false;
    bool Serif = false;
    bool Wrap = true;
    bool Tags = true;
    FontRegion Region = FontRegion::TraditionalChinese;
    TextAlign Align = TextAlign::Left;
    TextRow Row = TextRow::Top;
    TextOverflow Overflow = TextOverflow::Show;

    bool operator==(const TextStyle&) const = default;
};

class TextLayout {
public:
    struct Letter {
        char32_t Code;
        Vec2 Place;  // where the letter begins on the base line, in the coordinates of the box
        float Size;
        Color Tint;
        bool Bold;
    };

    // Only this many letters are drawn, for text that appears letter by letter.
    int VisibleLetters = INT_MAX;

    // Arranges the text in the box. If the box has no width, it counts as a point to which the lines are
    // aligned, and the lines don't wrap. If nothing has changed since the last call, this is very fast.
    void Set(std::string_view text, const TextStyle& style, const Area& box);

    std::span<const Letter> Letters() const { return _letters; }
    // Returns the number of letters, including blanks but not tags.
    int LetterCount() const { return static_cast<int>(_letters.size()); }
    Vec2 Size() const { return _size; }               // size of all lines together
    float LetterSize() const { return _letterSize; }  // size of the letters after the text has shrunk to fit
    bool Fits() const { return _fits; }
    const TextStyle& Style() const { return _style; }

private:
    friend void DrawText(const TextLayout& text, const Mat& map, const Color& tint);

    void Compose(float size);

    std::string _text;
    TextStyle _style;
    Area _box;
    std::vector<Letter> _letters;
    Vec2 _size;
    float _letterSize = 0;
    bool _fits = true;
    // The scale for which the letters were made, and the scale at the last drawing. While a label grows, its
    // letters are only stretched. When its size stays the same, they are made again and become sharp.
    mutable float _pixelScale = 0;
    mutable float _lastScale = 0;
    mutable bool _isWhole = false;  // false: the text isn't drawn yet, because some letters aren't made
};

}  // namespace host
