#include <optional>
#include <string>
#include <string_view>
#include <unordered_set>
#include <utility>
#include <vector>

#include "engine/settings.h"
#include "framework/text.h"
#include "localization/localization_manager.h"
#include "seen_texts.h"
#include "state.h"

// Texts in another language than the one that the player has chosen.
namespace player {
namespace {

using host::Json;
using redev::LocalizationManager;

// Returns the text without tags, numbers, marks and the values of placeholders. So a text with its values
// equals the table's row from which it was made.
std::string LettersOf(std::string_view text) {
    std::string letters;
    for (size_t i = 0; i < text.size(); ++i) {
        const char c = text[i];
        const char end = c == '<' ? '>' : c == '{' ? '}' : 0;
        const size_t closed = end ? text.find(end, i) : std::string_view::npos;
        const bool isLetter = (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z') || (c & 0x80) != 0;
        if (closed != std::string_view::npos) {
            i = closed;
        } else if (isLetter) {
            letters += c;
        }
    }
    return letters;
}

// The first and last letter of a script, all of three bytes.
struct Script {
    std::string_view First, Last;
};
constexpr Script kHan{"一", "鿿"}, kKana{"ぁ", "ヺ"}, kHangul{"가", "힣"};

bool HasAny(std::string_view text, Script script) {
    for (size_t i = 0; i < text.size(); ++i) {
        const std::string_view letter = text.substr(i, script.First.size());
        if ((text[i] & 0xC0) == 0xC0 && letter >= script.First && letter <= script.Last) {
            return true;
        }
    }
    return false;
}

// Whether the letters alone show that the text is in another language.
bool HasForeignLetters(std::string_view letters, std::string_view language) {
    const bool isJapanese = language == LocalizationManager::LanguageJapanese;
    const bool isKorean = language == LocalizationManager::LanguageKorean;
    const bool isChinese = language == LocalizationManager::LanguageTraditionalChinese ||
                           language == LocalizationManager::LanguageSimpifedChinsese;
    return (HasAny(letters, kHan) && !isChinese && !isJapanese) || (HasAny(letters, kKana) && !isJapanese) ||
           (HasAny(letters, kHangul) && !isKorean);
}

// All lines of the table: those of the current language, and those of others.
class KnownLines {
public:
    explicit KnownLines(const std::string& language) {
        using redev::FromJsonRow;
        const std::string_view own =
            language == LocalizationManager::LanguageTraditionalChinese ? FromJsonRow::kColumns[0] : language;
        for (const auto& [key, row] : LocalizationManager::Instance->TheDictionary()) {
            for (size_t i = 0; i < row.Texts.size(); ++i) {
                auto& lines = FromJsonRow::kColumns[i] == own ? _own : _others;
                for (std::string_view line : redev::Split(row.Texts[i], '\n')) {
                    lines.insert(LettersOf(line));
                }
            }
        }
    }
    bool AreForeign(const std::string& letters) const {
        return !_own.contains(letters) && _others.contains(letters);
    }

private:
    std::unordered_set<std::string> _own, _others;
};

constexpr std::string_view kGame = "Leftovers";  // the title's sign shows this in every language

// Letters and marks whose shapes differ between the languages.
constexpr Script kShaped{"‐", "￯"};

// Lines in another language or its letters. Joined, so that a script can expect none: texts_foreign == "".
const StateSection kForeign("texts_foreign", [] {
    const auto* manager = LocalizationManager::Instance;
    if (!manager) {
        return Json("");
    }
    const std::string& language = redev::SaveUniversal::Current.Language_String;
    const host::FontRegion region = manager->CurrentFont().Region;
    static std::string knownLanguage;  // cached, because the lines take long to collect
    static std::optional<KnownLines> known;
    if (language != std::exchange(knownLanguage, language)) {
        known.emplace(language);
    }
    std::string foreign;
    for (const SeenText& text : SeenTexts()) {
        for (std::string_view line : redev::Split(text.Words, '\n')) {
            const std::string letters = LettersOf(line);
            if ((known->AreForeign(letters) && line != kGame) || HasForeignLetters(letters, language) ||
                (text.Region != region && HasAny(letters, kShaped))) {
                foreign.append(foreign.empty() ? "" : " | ").append(line);
            }
        }
    }
    return Json(foreign);
});

}  // namespace
}  // namespace player
