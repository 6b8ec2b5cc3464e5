/*
 * Builds the older form of a conversation from a `Dialogues2`, and exchanges its translations with
 * translators as a table of text. The constructor copies each sentence, then adds translations and
 * portraits where they can be found. `Export` and `Import` have to agree on the order of rows and
 * columns, because rows are matched with `Lines` by position alone. The character lookups at the
 * end search by name and emotion.
 */
#include "dialogue/dialogues.h"

#include <algorithm>

#include "framework/text.h"
#include "host/base/log.h"
#include "host/drawing/sprite.h"
#include "host/scene/scene.h"

namespace redev {
namespace {

// Returns the text without characters that aren't allowed in a cell of a table. If the text is blank, returns
// `noneText`.
std::string Replace(std::string_view line, std::string_view noneText = {}) {
    // A blank line has no character outside the given set, so `noneText` takes its place. The
    // removal below then applies to either text, since a tab or line break inside a cell would
    // shift all the cells after it.
    std::string text(line.find_first_not_of(" \t\r\n") == std::string::npos ? noneText : line);
    std::erase_if(text, [](char c) { return c == '\n' || c == '\r' || c == '\t' || c == '"'; });
    return text;
}

// Adds the translations of the line that exist in the table.
void Translate(quastel::TalkData& line) {
    const LocalizationManager* manager = LocalizationManager::Instance;
    if (!manager) {
        return;
    }
    // The untranslated text itself is the key of the dictionary. If it has no row, both
    // translations stay empty, and `Export` writes a note in their place.
    if (auto row = manager->TheDictionary().find(line.Text); row != manager->TheDictionary().end()) {
        line.TextInEnglish = *row->second.Column(LocalizationManager::LanguageEnglish);
        line.TextInSimplfiedChinese = *row->second.Column(LocalizationManager::LanguageSimpifedChinsese);
    }
}

// Splits at tabs and line breaks alike, so the rows become one flat list. There is always one cell
// more than there are separators: an empty text gives one empty cell, and a line break at the very
// end adds another. The cells point into `csv` and are valid only as long as its text.
std::vector<std::string_view> CellsOf(std::string_view csv) {
    std::vector<std::string_view> cells;
    for (size_t end; (end = csv.find_first_of("\t\n")) != csv.npos; csv.remove_prefix(end + 1)) {
        cells.push_back(csv.substr(0, end));
    }
    cells.push_back(csv);
    return cells;
}

}  // namespace

Dialogues::Dialogues(const pellorin::Dialogues2& dialogues) : Key(dialogues.Key), Exp(dialogues.Exp) {
    AssetName = Key;
    const Scene* scene = FindScene("dialogues_" + Key);
    for (size_t i = 0; i < dialogues.Sentences.size(); ++i) {
        const pellorin::Sentence& sentence = dialogues.Sentences[i];
        // This copies the line, so the changes below don't reach the copy that is cached in the
        // sentence. `GetTalkData` only fills in the text and the name; the rest is set here.
        quastel::TalkData& line = Lines.emplace_back(sentence.GetTalkData());
        line.Emotion = sentence.Portrait;
        line.Position = sentence.Position;
        line.XFlip = sentence.XFlip;
        Translate(line);
        // The root object with the same index as the line holds its portrait. Lines beyond the
        // last root keep a null image.
        if (scene && i < scene->Roots().size()) {
            const Sprite* portrait = scene->Roots()[i]->Get<Sprite>();
            line.EmotionFile = portrait ? portrait->Image : nullptr;
        }
    }
}

std::string Dialogues::Export() const {
    std::vector<std::string> rows;
    for (const quastel::TalkData& line : Lines) {
        rows.push_back(Join(
            std::vector<std::string>{
                AssetName, line.Name, line.Emotion, Replace(line.Text),
                Replace(line.TextInSimplfiedChinese, "簡中未翻譯：" + line.Text),  // untranslated
                Replace(line.TextInEnglish, "英文未翻譯：" + line.Text)},          // untranslated
            "\t"));
    }
    return Join(rows, "\n");
}

const Picture* Character::GetPortraitSprite(std::string_view emotion) const {
    for (const auto& [name, portrait] : EmotionPair) {
        if (name == emotion) {
            return portrait;
        }
    }
    // An unknown emotion still shows a face. The result is null only if the person has no
    // portraits, or if the stored pointer is null.
    return EmotionPair.empty() ? nullptr : EmotionPair.front().second;
}

const Character* CharacterList::GetCharacter(std::string_view talker) const {
    for (const auto& somebody : Characters) {
        if (std::ranges::find(somebody->Names, talker) != somebody->Names.end()) {
            return somebody.get();
        }
    }
    return nullptr;
}

bool Dialogues::Import(std::string_view csv) {
    const std::vector<std::string_view> cells = CellsOf(csv);
    // Both checks come before the first change, so a rejected table leaves the lines as they were.
    // With 3 lines, exactly 18 cells are accepted.
    if (cells.size() % Columns != 0) {
        LogError("輸入格式不合，請先 Export 參考正確的格式, :length:" +  // untranslated
                 std::to_string(cells.size()));
        return false;
    }
    const size_t rows = cells.size() / Columns;
    if (rows != Lines.size()) {
        LogError("length not equal,length:" + std::to_string(rows) + " : " + std::string(csv));
        return false;
    }
    for (size_t i = 0; i < rows; ++i) {
        // Columns 4 and 5 are the last two that `Export` writes. For the second row, i = 1, these
        // are cells 10 and 11. The first four columns are ignored, so the rows must stay in the
        // exported order.
        Lines[i].TextInSimplfiedChinese = cells[i * Columns + 4];
        Lines[i].TextInEnglish = cells[i * Columns + 5];
    }
    return true;
}

}  // namespace redev
