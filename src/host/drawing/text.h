#pragma once

#include <climits>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "host/base/math.h"

// Text set in lines: plain data that labels in the world and in the user interface keep and draw with
// DrawText. Measuring needs no screen. Tags: <color=#RRGGBB>, <b>, <size=30>, <size=80%>, each with its end,
// and <br>.
namespace host {

// The region whose forms of the Chinese characters are used; other scripts look the same in all regions.
enum class FontRegion { TraditionalChinese, SimplifiedChinese, Japanese, Korean };
enum class TextAlign { Left, Center, Right };
enum class TextRow { Top, Middle, Bottom };
enum class TextOverflow {
    Show,  // text may exceed the box
    Cut,   // lines that don't fit are left out
    Dots,  // the same, and the last one that fits ends in an ellipsis
};

struct TextStyle {
    float Size = 24;           // height of a character, in the units of the box
    float SmallestSize = 0;    // above 0: the text shrinks down to it until it fits
    float LineHeight = 1.25f;  // times the size
    Color Tint;
    float Outline = 0;  // its width, for text on a busy background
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
        Vec2 Place;  // on the base line
        float Size;
        Color Tint;
        bool Bold;
    };

    // Only this many letters are drawn: for text that types itself.
    int VisibleLetters = INT_MAX;

    // Sets the text into the box. A box without width is a point that the lines are aligned to; they don't
    // wrap then. Costs a comparison when nothing has changed.
    void Set(std::string_view text, const TextStyle& style, const Area& box);

    std::span<const Letter> Letters() const { return _letters; }
    // Number of letters, with blanks but without tags.
    int LetterCount() const { return static_cast<int>(_letters.size()); }
    Vec2 Size() const { return _size; }               // of all lines together
    float LetterSize() const { return _letterSize; }  // after shrinking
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
    // The scale for which its letters were last made, and the scale of the last drawing: while a label grows,
    // its letters are stretched; when the size rests, they are made again and sharp.
    mutable float _pixelScale = 0;
    mutable float _lastScale = 0;
    mutable bool _isWhole = false;  // all its letters have been made once
};

}  // namespace host
