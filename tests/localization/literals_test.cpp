// Every text that a player can see needs its English line in src/localization/texts. This looks through the
// sources for Chinese literals that have none. Where a literal isn't shown, or only as it is, the comment
// "// untranslated" on its line says so.

#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <map>
#include <regex>
#include <sstream>

#include "framework/text.h"
#include "host/drawing/picture.h"
#include "localization/localization_manager.h"
#include "tables/dialogues/dialogues_list.h"

namespace redev {
namespace {

namespace fs = std::filesystem;

// Counts only between the end of a literal and the end of that line, so for a text of several
// lines it belongs behind the last piece.
constexpr std::string_view kMark = "// untranslated";
constexpr std::string_view kTemplate = "ColoredTemplate";

bool IsWord(char c) {
    return std::isalnum(static_cast<unsigned char>(c)) || c == '_';
}

// From the CJK symbols onwards: three bytes in UTF-8 that begin with E3 or more.
bool IsChinese(std::string_view text) {
    // The cast matters where char is signed, as these bytes would be negative. Bytes that continue
    // a character end at BF and can't be mistaken for a first one. A full-width comma begins with
    // EF and counts, an é begins with C3 and doesn't.
    return std::ranges::any_of(text, [](char c) { return static_cast<unsigned char>(c) >= 0xe3; });
}

// Reads just enough of C++ to know what is a literal: neighbours are joined, and so are the pieces of a
// coloured template.
class SourceTexts {
public:
    struct Found {
        std::string Text;
        // The line on which the text begins, even if its pieces run over several.
        int Line;
    };

    explicit SourceTexts(std::string source) : _source(std::move(source)) {}

    // Goes through the source once. The position stays at the end, so a second call would find
    // nothing.
    std::vector<Found> All() {
        std::vector<Found> found;
        while (SkipToNext()) {
            int line = _line;
            std::string text;
            if (_source[_at] == '"') {
                text = JoinedLiterals();
            } else {
                text = Template();
            }
            // On a last line without a line break `end` is npos, and the piece then reaches to the
            // end of the source.
            size_t end = _source.find('\n', _at);
            bool marked = _source.substr(_at, end - _at).find(kMark) != std::string::npos;
            if (!marked && IsChinese(text)) {
                found.push_back({std::move(text), line});
            }
        }
        return found;
    }

private:
    // Near the end of the source compare() takes only what is left, which is then unequal.
    bool Is(std::string_view text) const { return _source.compare(_at, text.size(), text) == 0; }
    // Whatever may contain a line break has to be passed with this, or the reported lines would be
    // wrong.
    void Step() { _line += _source[_at++] == '\n'; }
    // Passes one comment or one blank character and tells whether it moved, so callers repeat it
    // until it returns false.
    bool SkipBlank() {
        size_t before = _at;
        if (Is("//")) {
            while (_at < _source.size() && _source[_at] != '\n') {
                Step();
            }
        } else if (Is("/*")) {
            while (_at < _source.size() && !Is("*/")) {
                Step();
            }
            _at += 2;
        } else if (_at < _source.size() && std::isspace(static_cast<unsigned char>(_source[_at]))) {
            Step();
        }
        return _at != before;
    }

    // Moves on to the next literal's first quote, or to the next template's name.
    bool SkipToNext() {
        while (_at < _source.size()) {
            if (SkipBlank()) {
                continue;
            }
            // Keeps the template's name from being found inside a longer name, and the separator
            // in a number like 1'000 from being taken for the start of a character.
            bool inWord = _at > 0 && IsWord(_source[_at - 1]);
            if (_source[_at] == '"' || (!inWord && Is(kTemplate) && _source[_at + kTemplate.size()] == '(')) {
                return true;
            }
            // Characters are passed as a whole, because the quote in '"' would otherwise open a
            // string. The extra step over a backslash keeps '\'' from ending too early.
            if (_source[_at] == '\'' && !inWord) {
                for (Step(); _source[_at] != '\''; Step()) {
                    if (_source[_at] == '\\') {
                        Step();
                    }
                }
            }
            Step();
        }
        return false;
    }

    // Expects to stand on the opening quote and leaves the position behind the closing one.
    std::string Literal() {
        std::string text;
        // A raw literal ends only at its own delimiter: for R"x(a)x" `end` is )x" and the text is
        // a. Nothing in it is unescaped.
        if (_at > 0 && _source[_at - 1] == 'R') {
            size_t open = _source.find('(', _at);
            std::string end = ")" + _source.substr(_at + 1, open - _at - 1) + "\"";
            size_t close = _source.find(end, open);
            text = _source.substr(open + 1, close - open - 1);
            while (_at < close + end.size()) {
                Step();
            }
            return text;
        }
        for (Step(); _source[_at] != '"'; Step()) {
            if (_source[_at] == '\\') {
                Step();
                // The dictionary is searched for the text as the program has it, so \n and \t are
                // turned into their characters. A quote or a backslash stands for itself.
                text += _source[_at] == 'n' ? '\n' : _source[_at] == 't' ? '\t' : _source[_at];
            } else {
                text += _source[_at];
            }
        }
        Step();
        return text;
    }

    std::string JoinedLiterals() {
        std::string text = Literal();
        for (;;) {
            // Looking for a neighbour also passes comments. If none follows, position and line go
            // back to the end of the literal, or All() would miss an "untranslated" mark right
            // behind it.
            size_t at = _at;
            int line = _line;
            while (SkipBlank()) {
            }
            if (_at >= _source.size() || _source[_at] != '"') {
                _at = at;
                _line = line;
                return text;
            }
            text += Literal();
        }
    }

    std::string Template() {
        std::string text;
        int index = 0;
        int depth = 0;
        // Starts on the opening bracket, so the depth is 1 after the first step and gets back to 0
        // behind the matching bracket. Brackets within literals don't count, since those are read
        // whole.
        for (_at += kTemplate.size(); _at < _source.size();) {
            if (SkipBlank()) {
                continue;
            }
            if (_source[_at] == '"') {
                text += Literal();
                continue;
            }
            if (_source[_at] == 'N' && !IsWord(_source[_at - 1])) {
                // N0 starts again at 0 and a plain N takes the next number, so N0, "秒，", N gives
                // the numbers 0 and 1.
                index = _source[_at + 1] == '0' ? 0 : index + 1;
                text += ColoredNumber(index);
            }
            depth += (_source[_at] == '(') - (_source[_at] == ')');
            Step();
            if (depth == 0) {
                break;
            }
        }
        return text;
    }

    std::string _source;
    size_t _at = 0;
    int _line = 1;
};

TEST(Translations, EveryTextHasAnEnglishLine) {
    LocalizationManager manager;
    manager.Init();
    fs::path sources = fs::path(ArtFolder()).parent_path() / "src";
    for (const auto& entry : fs::recursive_directory_iterator(sources)) {
        std::string file = fs::relative(entry.path(), sources).string();
        if ((entry.path().extension() != ".cpp" && entry.path().extension() != ".h") ||
            file.starts_with("host/")) {
            continue;
        }
        std::stringstream source;
        source << std::ifstream(entry.path()).rdbuf();
        for (const auto& [text, line] : SourceTexts(source.str()).All()) {
            auto row = manager.TheDictionary().find(text);
            // A row whose English is empty fails just like a missing row.
            EXPECT_TRUE(row != manager.TheDictionary().end() && !row->second.Column("English")->empty())
                << "src/" << file << ":" << line << ": " << text;
        }
    }
}

// The marks for values, colours and line breaks. Every language must have the same number of each.
std::map<std::string, int> Marks(const std::string& text) {
    // Matches placeholders of one digit, opening and closing tags, and line breaks. A tag is
    // counted with its value, so a changed colour is a difference, too.
    static const std::regex kMark(R"(\{\d\}|</?(color|size|b|i)\b[^>]*>|\n)");
    std::map<std::string, int> marks;
    for (std::sregex_iterator mark(text.begin(), text.end(), kMark), end; mark != end; ++mark) {
        ++marks[mark->str()];
    }
    return marks;
}

// Names and lines without a Chinese letter need a row, too: without it they would be shown with a note that
// they are missing.
TEST(Translations, EveryNameAndLineOfATalkHasARow) {
    LocalizationManager manager;
    manager.Init();
    for (const pellorin::Dialogues2* dialogue : pellorin::DialoguesList::Table()) {
        for (const pellorin::Sentence& line : dialogue->Sentences) {
            for (const std::string& text : {line.Name, line.Text}) {
                // True for an empty text as well as for one of spaces only. Neither needs a row.
                const bool isBlank = text.find_first_not_of(' ') == text.npos;
                EXPECT_TRUE(isBlank || manager.TheDictionary().contains(text)) << text;
            }
        }
    }
}

TEST(Translations, EveryRowSpeaksAllLanguages) {
    LocalizationManager manager;
    manager.Init();
    for (const auto& [source, row] : manager.TheDictionary()) {
        for (size_t i = 0; i < row.Texts.size(); ++i) {
            std::string_view language = FromJsonRow::kColumns[i];
            EXPECT_FALSE(row.Texts[i].empty()) << language << " of " << source;
            // Compares counts and not positions, so a translation may put {1} before {0}.
            EXPECT_EQ(Marks(row.Texts[i]), Marks(source)) << language << " of " << source;
        }
    }
}

// The game uses the first of two rows, so corrections in the second would have no effect.
TEST(Translations, NoTextHasTwoRows) {
    std::map<std::string, std::string> places;
    const fs::path texts = fs::path(ArtFolder()).parent_path() / "src/localization/texts";
    for (const auto& entry : fs::directory_iterator(texts)) {
        std::ifstream table(entry.path());
        std::string line;
        std::getline(table, line);  // the columns' names
        while (std::getline(table, line)) {
            // The key ends at the first tab. Without a tab it is the whole line.
            const std::string text = line.substr(0, line.find('\t'));
            // An existing entry is left alone, so `first` still names the file that had the text
            // first.
            const auto [first, isNew] = places.try_emplace(text, entry.path().filename());
            EXPECT_TRUE(isNew) << text << ": " << first->second << ", " << entry.path().filename();
        }
    }
}

TEST(Translations, LiteralsAreFoundInSources) {
    SourceTexts source(R"(
        // "註解"
        Say("一" /* "二" */
            "三", '"', "plain");
        f(ColoredTemplate(N0, "秒，", N, "％"));
        Log("四");  // untranslated
    )");
    auto found = source.All();
    ASSERT_EQ(found.size(), 2u);
    EXPECT_EQ(found[0].Text, "一三");
    EXPECT_EQ(found[0].Line, 3);
    // Compares with the real function, so Template() has to number its values in the same way.
    EXPECT_EQ(found[1].Text, ColoredTemplate(N0, "秒，", N, "％"));
}

}  // namespace
}  // namespace redev
