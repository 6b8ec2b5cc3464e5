#include "host/drawing/text.h"

#include <charconv>
#include <cmath>

#include "host/drawing/device.h"
#include "host/drawing/line_breaks.h"

namespace host {
namespace {

// Height of a letter's middle above the base line, as a fraction of the letter's size.
constexpr float kMiddleOfLetter = 0.38f;
constexpr float kRoundingTolerance = 0.01f;  // how far a line may extend beyond its box, in units
constexpr int kShrinkSteps = 7;
constexpr char32_t kDots = U'…';

// How many letters the last line of a paragraph should have at least, including punctuation.
constexpr float kMinLettersOnLastLine = 4.5f;
// Full-width punctuation marks, which already include a blank. An extra blank beside them, for example around
// a number, would make a gap. ！ and ？ aren't listed, because Japanese puts a blank after them.
constexpr std::u32string_view kMarksWithBlank = U"，。、；：";

struct NamedColor {
    std::string_view Name;
    uint32_t Value;
};
constexpr NamedColor kColors[] = {{"red", 0xff0000},    {"green", 0x008000},  {"blue", 0x0000ff},
                                  {"white", 0xffffff},  {"black", 0x000000},  {"yellow", 0xffff00},
                                  {"orange", 0xffa500}, {"purple", 0x800080}, {"grey", 0x808080}};

bool ReadColor(std::string_view value, Color& color) {
    for (const NamedColor& named : kColors) {
        if (named.Name == value) {
            color = Color::Hex(named.Value, color.a);
            return true;
        }
    }
    uint32_t number = 0;
    if ((value.size() != 7 && value.size() != 9) || value[0] != '#' ||
        std::from_chars(value.data() + 1, value.data() + value.size(), number, 16).ptr !=
            value.data() + value.size()) {
        return false;
    }
    color = value.size() == 7 ? Color::Hex(number, color.a)
                              : Color::Hex(number >> 8, color.a * static_cast<float>(number & 255) / 255);
    return true;
}

// The style of the letters at one position in the text. Each tag adds a Look to a stack, and its end tag
// removes it.
struct Look {
    float Size;
    Color Tint;
    bool Bold;
    std::string_view Tag;
};

// If the text starts with a tag, applies the tag and removes it from the text. Anything else between angle
// brackets is normal text.
bool TakeTag(std::string_view& text, std::vector<Look>& looks, bool& newLine) {
    size_t end = text.find('>');
    if (end == std::string_view::npos || end > 32) {
        return false;
    }
    std::string_view tag = text.substr(1, end - 1);
    Look look = looks.back();
    if (tag.starts_with('/')) {
        tag.remove_prefix(1);
        if (tag != "color" && tag != "b" && tag != "size" && tag != "i" && tag != "u") {
            return false;
        }
        if (looks.size() > 1 && looks.back().Tag == tag) {
            looks.pop_back();
        }
    } else {
        size_t equals = std::min(tag.find('='), tag.size());
        std::string_view value = tag.substr(std::min(equals + 1, tag.size()));
        look.Tag = tag.substr(0, equals);
        if (value.size() > 1 && value.front() == '"' && value.back() == '"') {
            value = value.substr(1, value.size() - 2);
        }
        if (tag == "br") {
            newLine = true;
            text.remove_prefix(end + 1);
            return true;
        }
        if (tag == "b") {
            look.Bold = true;
        } else if (look.Tag == "color") {
            if (!ReadColor(value, look.Tint)) {
                return false;
            }
        } else if (look.Tag == "size") {
            float size = 0;
            if (std::from_chars(value.data(), value.data() + value.size(), size).ec != std::errc() ||
                size <= 0) {
                return false;
            }
            look.Size = value.ends_with('%') ? looks.front().Size * size / 100 : size;
            // The font has no italic and no underlined letters, so these tags are ignored.
        } else if (tag != "i" && tag != "u") {
            return false;
        }
        looks.push_back(look);
    }
    text.remove_prefix(end + 1);
    return true;
}

using Letter = TextLayout::Letter;

struct TextLine {
    size_t First, End;  // index of the first letter, and index after the last letter
    float Width;        // without blanks at the end of the line
    float Height;
};
// The best way to break the text before a certain letter into lines. `Harm` is the sum of how bad these lines
// are. `Start` is the index of the first letter in the last of these lines.
struct Way {
    float Harm;
    size_t Start;
};
std::vector<TextLine> lines;  // lines of the current text; kept to reuse its memory
std::vector<Way> ways;
std::vector<Look> looks;

// Measures letters in the given style.
struct Pen {
    const TextStyle& Style;
    int Faces[2] = {device::FaceOf(false, Style.Serif, Style.Region),
                    device::FaceOf(true, Style.Serif, Style.Region)};

    float Advance(const Letter& letter) const {
        return letter.Code < ' ' ? 0 : device::Advance(Faces[letter.Bold], letter.Code) * letter.Size;
    }
    // Returns the right end of the last letter. The line begins with the letter at index `first`.
    float End(const std::vector<Letter>& letters, size_t first) const {
        return letters.size() > first ? letters.back().Place.x + Advance(letters.back()) : 0;
    }
};

void ReadLetters(std::string_view text, const TextStyle& style, float size, std::vector<Letter>& letters) {
    letters.clear();
    looks.clear();
    looks.push_back({size, style.Tint, style.Bold, {}});
    while (!text.empty()) {
        bool newLine = false;
        if (style.Tags && text.front() == '<' && TakeTag(text, looks, newLine) && !newLine) {
            continue;
        }
        const char32_t code = newLine ? U'\n' : TakeLetter(text);
        while (kMarksWithBlank.find(code) != kMarksWithBlank.npos && !letters.empty() &&
               letters.back().Code == ' ') {
            letters.pop_back();
        }
        const bool isHole = code == ' ' && !letters.empty() &&
                            kMarksWithBlank.find(letters.back().Code) != kMarksWithBlank.npos;
        if (code != '\r' && !isHole) {
            const Look& look = looks.back();
            // The font puts the ellipsis at half the height of a Chinese character. Texts in Latin letters
            // need it on the base line, so three dots replace it. These texts use the font region `Korean`,
            // too.
            const bool low = code == kDots && style.Region == FontRegion::Korean;
            letters.insert(letters.end(), low ? 3 : 1,
                           {low ? U'.' : code, {}, look.Size, look.Tint, look.Bold});
        }
    }
}

// Sets each letter's x as if the whole paragraph were one line.
void PutInARow(std::span<Letter> letters, const Pen& pen) {
    float x = 0;
    for (Letter& letter : letters) {
        letter.Place.x = x;
        x += pen.Advance(letter);
    }
}

// Makes a line of the letters from `first` to `end`. Their x then counts from the start of this line.
TextLine MakeLine(std::vector<Letter>& letters, size_t first, size_t end, const Pen& pen) {
    TextLine line{first, end, 0, 0};
    const float start = letters[first].Place.x;
    for (Letter& letter : std::span(letters).subspan(first, end - first)) {
        letter.Place.x -= start;
        line.Height = std::max(line.Height, letter.Size * pen.Style.LineHeight);
        if (letter.Code > ' ') {
            line.Width = letter.Place.x + pen.Advance(letter);
        }
    }
    return line;
}

// Returns how bad a line break at `place` is if it splits a name. Only names and titles have a font with
// serifs, so the font shows whether the text is a name. A break after a colon, as in "Recipe: Boiled
// Broccoli", or after an exclamation mark, as in "Surgery! Tiny hands!", is fine.
float HarmToName(const std::vector<Letter>& letters, size_t place, const Pen& pen) {
    constexpr float kHarmWithinName = 0.3f;
    constexpr std::u32string_view kMarks = U":：!！";
    const bool isBlank = letters[place - 1].Code == ' ' && place > 1;
    const char32_t mark = letters[place - (isBlank ? 2 : 1)].Code;
    return pen.Style.Serif && kMarks.find(mark) == kMarks.npos ? kHarmWithinName : 0;
}

// Finds the best line breaks for a paragraph: few lines, no split word, an even edge, and a last line that
// fills at least half of the width.
void FindLineBreaks(const std::vector<Letter>& letters, size_t first, size_t end, const Pen& pen,
                    float room) {
    const float few = std::min(std::max(kMinLettersOnLastLine * letters[first].Size, room / 2), room);
    ways.assign(end - first + 1, {INFINITY, first});
    ways[0].Harm = 0;
    float right = 0;  // right end of the last letter that isn't a blank
    for (size_t next = first + 1; next <= end; ++next) {
        const Letter& last = letters[next - 1];
        right = last.Code > ' ' ? last.Place.x + pen.Advance(last) : right;
        const float harm =
            next < end ? BreakPenalty(letters, next, pen.Style.Region) + HarmToName(letters, next, pen) : 0;
        for (size_t start = next; start-- > first;) {
            const float width = right - letters[start].Place.x;
            if (width > room && start + 1 < next) {
                break;
            }
            const float empty = std::max(1 - width / (next < end ? room : few), 0.0f);
            const float all = ways[start - first].Harm + harm + 1 + empty * empty;
            if (all < ways[next - first].Harm) {
                ways[next - first] = {all, start};
            }
        }
    }
}

// Breaks a paragraph into lines. Returns true if no word is split and all lines fit.
bool AddParagraph(std::vector<Letter>& letters, size_t first, size_t end, const Pen& pen, float room) {
    PutInARow(std::span(letters).subspan(first, end - first), pen);
    const TextLine whole = MakeLine(letters, first, end, pen);
    if (whole.Width <= room || !pen.Style.Wrap) {
        lines.push_back(whole);
        return whole.Width <= room;
    }
    FindLineBreaks(letters, first, end, pen, room);
    const size_t above = lines.size();
    for (size_t last = end; last > first; last = ways[last - first].Start) {
        lines.push_back(MakeLine(letters, ways[last - first].Start, last, pen));
    }
    std::reverse(lines.begin() + static_cast<ptrdiff_t>(above), lines.end());
    return ways[end - first].Harm < kSplitWordHarm;
}

// Returns true if all lines fit into the height. If the text mustn't extend beyond its box, removes the lines
// that don't fit, but never the first line.
bool KeepLinesWithin(float height, bool mayStickOut) {
    bool fits = true;
    float used = 0;
    for (size_t i = 0; i < lines.size(); ++i) {
        if (used + lines[i].Height > height) {
            fits = false;
            if (!mayStickOut && i > 0) {
                lines.resize(i);
                break;
            }
        }
        used += lines[i].Height;
    }
    return fits;
}

// Removes letters from the end of the last line until it fits. If lines are missing after it, adds an
// ellipsis, which must fit, too.
void ShortenLastLine(std::vector<Letter>& letters, const Pen& pen, float room, bool isCut) {
    TextLine& last = lines.back();
    const bool isTooWide = last.Width > room;
    const bool dots = pen.Style.Overflow == TextOverflow::Dots && (isCut || isTooWide);
    Letter dot = letters[std::min(last.First, letters.size() - 1)];
    dot.Code = kDots;
    const float dotsWidth = dots ? pen.Advance(dot) : 0;
    letters.resize(last.End);
    while (letters.size() > last.First &&
           (pen.End(letters, last.First) + dotsWidth > room || (dots && letters.back().Code <= ' '))) {
        letters.pop_back();
    }
    if (dots) {
        dot.Place.x = pen.End(letters, last.First);
        letters.push_back(dot);
    }
    if (dots || isTooWide) {
        last.Width = pen.End(letters, last.First);
    }
    last.End = letters.size();
}

void PlaceLines(std::vector<Letter>& letters, const TextStyle& style, const Area& box, float height) {
    float top = style.Row == TextRow::Top      ? box.max.y
                : style.Row == TextRow::Middle ? box.Center().y + height / 2
                                               : box.min.y + height;
    for (const TextLine& line : lines) {
        const float left = style.Align == TextAlign::Left     ? box.min.x
                           : style.Align == TextAlign::Center ? box.Center().x - line.Width / 2
                                                              : box.max.x - line.Width;
        const float largest = line.Height / style.LineHeight;
        const float base = top - line.Height / 2 - kMiddleOfLetter * largest;
        for (size_t i = line.First; i < line.End; ++i) {
            letters[i].Place = {left + letters[i].Place.x, base};
        }
        top -= line.Height;
    }
}

}  // namespace

void TextLayout::Set(std::string_view text, const TextStyle& style, const Area& box) {
    if (_text == text && _style == style && _box == box) {
        return;
    }
    _text = text;
    _style = style;
    _box = box;
    _isWhole = false;
    Compose(style.Size);
    if (!_fits && style.SmallestSize > 0 && style.SmallestSize < style.Size) {
        // Finds the largest size that fits, by halving the range of sizes.
        float fitting = style.SmallestSize, tooLarge = style.Size;
        for (int i = 0; i < kShrinkSteps; ++i) {
            float middle = (fitting + tooLarge) / 2;
            Compose(middle);
            (_fits ? fitting : tooLarge) = middle;
        }
        Compose(fitting);
    }
}

void TextLayout::Compose(float size) {
    const Pen pen{_style};
    const float room = _box.Size().x > 0 ? _box.Size().x + kRoundingTolerance : INFINITY;
    const float height = _box.Size().y > 0 ? _box.Size().y + kRoundingTolerance : INFINITY;
    const bool mayStickOut = _style.Overflow == TextOverflow::Show;
    _letterSize = size;
    _fits = true;
    ReadLetters(_text, _style, size, _letters);
    lines.clear();
    for (size_t first = 0, end = 0; first < _letters.size(); first = end) {
        while (end < _letters.size() && _letters[end++].Code != '\n') {
        }
        _fits = AddParagraph(_letters, first, end, pen, room) && _fits;
    }
    if (!_letters.empty() && _letters.back().Code == '\n') {
        lines.push_back({_letters.size(), _letters.size(), 0, size * _style.LineHeight});
    }
    const size_t all = lines.size();
    _fits = KeepLinesWithin(height, mayStickOut) && _fits;
    if (!mayStickOut && !lines.empty()) {
        ShortenLastLine(_letters, pen, room, lines.size() < all);
    }
    _size = {};
    for (const TextLine& line : lines) {
        _size = {std::max(_size.x, line.Width), _size.y + line.Height};
    }
    PlaceLines(_letters, _style, _box, _size.y);
}

}  // namespace host
