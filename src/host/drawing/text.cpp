#include "host/drawing/text.h"

#include <charconv>
#include <cmath>

#include "host/drawing/device.h"

namespace host {
namespace {

constexpr float kMiddleOfLetter = 0.38f;  // above the base line, for size 1
constexpr float kRounding = 0.01f;        // units by which a line may pass its box
constexpr int kShrinkSteps = 7;
constexpr char32_t kDots = U'…';

// What never begins a line (marks, small kana), and what never ends one.
constexpr std::u32string_view kClosing =
    U"，。、；：！？…」』）》〉】〕”’,.;:!?)]}%ー～・々"
    U"ぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮ";
constexpr std::u32string_view kOpening = U"「『（《〈【〔“‘([{";

struct NamedColor {
    std::string_view Name;
    uint32_t Value;
};
constexpr NamedColor kColors[] = {{"red", 0xff0000},    {"green", 0x008000},  {"blue", 0x0000ff},
                                  {"white", 0xffffff},  {"black", 0x000000},  {"yellow", 0xffff00},
                                  {"orange", 0xffa500}, {"purple", 0x800080}, {"grey", 0x808080}};

// Takes the next letter off a UTF-8 text; a broken one reads as the replacement mark.
char32_t TakeLetter(std::string_view& text) {
    auto first = static_cast<uint8_t>(text.front());
    text.remove_prefix(1);
    int more = first < 0x80 ? 0 : first >= 0xf0 ? 3 : first >= 0xe0 ? 2 : first >= 0xc0 ? 1 : -1;
    if (more < 0) {
        return 0xfffd;
    }
    char32_t letter = more == 0 ? first : first & (0x3f >> more);
    for (; more > 0; --more) {
        if (text.empty() || (static_cast<uint8_t>(text.front()) & 0xc0) != 0x80) {
            return 0xfffd;
        }
        letter = letter << 6 | (static_cast<uint8_t>(text.front()) & 0x3f);
        text.remove_prefix(1);
    }
    return letter;
}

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

// The look of the letters at one place of the text; each tag pushes one, its end pops it.
struct Look {
    float Size;
    Color Tint;
    bool Bold;
    std::string_view Tag;
};

// Obeys a tag at the start of the text and takes it off; anything else between angle brackets is text.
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
        } else if (tag != "i" && tag != "u") {  // neither exists in this font
            return false;
        }
        looks.push_back(look);
    }
    text.remove_prefix(end + 1);
    return true;
}

// Between these a line may break anywhere. Korean is written in words, with blanks between them.
bool IsWide(char32_t letter) {
    bool korean = (letter >= 0xac00 && letter < 0xd7b0) || (letter >= 0x3130 && letter < 0x3190);
    return letter >= 0x2e80 && !korean;
}
// Japanese writes foreign words in these letters; such a word stays whole, too. Its dot parts two of them.
bool IsKatakana(char32_t letter) {
    return letter >= U'ァ' && letter <= U'ー' && letter != U'・';
}
bool CanBreakBetween(char32_t left, char32_t right) {
    if (right == ' ' || (IsKatakana(left) && IsKatakana(right))) {
        return false;
    }
    if (left == ' ' || left == '-') {
        return true;
    }
    return (IsWide(left) || IsWide(right)) && kClosing.find(right) == kClosing.npos &&
           kOpening.find(left) == kOpening.npos;
}

struct TextLine {
    size_t First, End;  // letters
    float Width;        // without blanks at its end
    float Height;
};
std::vector<TextLine> lines;  // of the text at work, kept for its memory
std::vector<Look> looks;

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
        // The largest size that fits, by halving.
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
    _letters.clear();
    lines.clear();
    looks.clear();
    looks.push_back({size, _style.Tint, _style.Bold, {}});
    _letterSize = size;
    int faces[] = {device::FaceOf(false, _style.Serif, _style.Region),
                   device::FaceOf(true, _style.Serif, _style.Region)};
    auto advance = [&](const Letter& letter) {
        return letter.Code < ' ' ? 0 : device::Advance(faces[letter.Bold], letter.Code) * letter.Size;
    };

    for (std::string_view rest = _text; !rest.empty();) {
        bool newLine = false;
        if (_style.Tags && rest.front() == '<' && TakeTag(rest, looks, newLine)) {
            if (!newLine) {
                continue;
            }
        }
        char32_t code = newLine ? U'\n' : TakeLetter(rest);
        if (code != '\r') {
            const Look& look = looks.back();
            // The face's dots hang in the middle of a Chinese letter; texts in Latin letters have them below.
            bool low = code == kDots && _style.Region == FontRegion::Korean;
            _letters.insert(_letters.end(), low ? 3 : 1,
                            {low ? U'.' : code, {}, look.Size, look.Tint, look.Bold});
        }
    }

    float room = _box.Size().x > 0 ? _box.Size().x + kRounding : INFINITY;
    float height = _box.Size().y > 0 ? _box.Size().y + kRounding : INFINITY;
    bool wrap = _style.Wrap && _box.Size().x > 0;
    _fits = true;

    // Lines: x is the distance from the line's start for now.
    for (size_t first = 0; first < _letters.size();) {
        TextLine line{first, first, 0, _letters[first].Size * _style.LineHeight};
        size_t lastBreak = first;
        float x = 0;
        size_t i = first;
        for (; i < _letters.size(); ++i) {
            Letter& letter = _letters[i];
            if (i > first && CanBreakBetween(_letters[i - 1].Code, letter.Code)) {
                lastBreak = i;
            }
            letter.Place.x = x;
            if (letter.Code == '\n') {
                ++i;
                break;
            }
            x += advance(letter);
            if (x > room && letter.Code != ' ') {
                if (wrap && i > first) {
                    _fits = _fits && lastBreak > first;  // a word torn apart asks for smaller letters
                    i = lastBreak > first ? lastBreak : i;
                    break;
                }
                _fits = false;
            }
        }
        line.End = i;
        for (size_t k = first; k < i; ++k) {
            const Letter& letter = _letters[k];
            line.Height = std::max(line.Height, letter.Size * _style.LineHeight);
            if (letter.Code > ' ') {
                line.Width = letter.Place.x + advance(letter);
            }
        }
        lines.push_back(line);
        first = i;
    }
    if (!_letters.empty() && _letters.back().Code == '\n') {
        lines.push_back({_letters.size(), _letters.size(), 0, size * _style.LineHeight});
    }

    _size = {};
    size_t fitting = 0;
    for (const TextLine& line : lines) {
        if (_size.y + line.Height > height) {
            _fits = false;
            if (_style.Overflow != TextOverflow::Show && fitting > 0) {
                break;
            }
        }
        _size.x = std::max(_size.x, line.Width);
        _size.y += line.Height;
        ++fitting;
    }
    bool cut = fitting < lines.size();
    lines.resize(fitting);
    if (_style.Overflow != TextOverflow::Show && !lines.empty()) {
        TextLine& last = lines.back();
        bool dots = _style.Overflow == TextOverflow::Dots && (cut || last.Width > room);
        Letter dot = _letters[std::min(last.First, _letters.size() - 1)];
        dot.Code = kDots;
        float dotsWidth = dots ? advance(dot) : 0;
        // Letters go from the end until the line has room, with the dots if there are any.
        _letters.resize(last.End);
        while (_letters.size() > last.First) {
            const Letter& end = _letters.back();
            float right = end.Place.x + advance(end) + dotsWidth;
            if (right <= room && !(dots && end.Code <= ' ')) {
                break;
            }
            _letters.pop_back();
        }
        if (dots) {
            dot.Place.x =
                _letters.size() > last.First ? _letters.back().Place.x + advance(_letters.back()) : 0;
            _letters.push_back(dot);
        }
        if (dots || last.Width > room) {
            last.Width =
                _letters.size() > last.First ? _letters.back().Place.x + advance(_letters.back()) : 0;
        }
        last.End = _letters.size();
        _size.x = 0;
        for (const TextLine& line : lines) {
            _size.x = std::max(_size.x, line.Width);
        }
    }

    // Into the box.
    float top = _style.Row == TextRow::Top      ? _box.max.y
                : _style.Row == TextRow::Middle ? _box.Center().y + _size.y / 2
                                                : _box.min.y + _size.y;
    for (const TextLine& line : lines) {
        float left = _style.Align == TextAlign::Left     ? _box.min.x
                     : _style.Align == TextAlign::Center ? _box.Center().x - line.Width / 2
                                                         : _box.max.x - line.Width;
        float largest = line.Height / _style.LineHeight;
        float base = top - line.Height / 2 - kMiddleOfLetter * largest;
        for (size_t i = line.First; i < line.End; ++i) {
            _letters[i].Place = {left + _letters[i].Place.x, base};
        }
        top -= line.Height;
    }
}

}  // namespace host
