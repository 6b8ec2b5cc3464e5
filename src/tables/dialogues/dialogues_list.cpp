/*
 * Turns the constant dialogue rows into `Dialogues2` records and hands out lists of pointers to
 * them. Made converts one row, AllOf stores the results, and `Table` and `Examples` each keep
 * their list after the first call.
 */
#include "tables/dialogues/dialogues_list.h"

#include <deque>
#include <vector>

#include "tables/dialogues/dialogue_rows.h"

namespace pellorin {
namespace {

Dialogues2 Made(const DialogueRow& row) {
    Dialogues2 dialogue;
    dialogue.Key = row.Key;
    dialogue.Exp = row.Exp;
    for (const LineRow& line : row.Lines) {
        Sentence& sentence = dialogue.Sentences.emplace_back();
        sentence.Text = line.Text;
        sentence.Name = line.Who.Name;
        // Only a null pointer falls back to the speaker's portrait; an empty string would be kept.
        sentence.Portrait = line.Portrait ? line.Portrait : line.Who.Portrait;
        sentence.Position = line.Who.Side;
        sentence.XFlip = line.Who.IsTurnedAway;
        sentence.Sfx = line.Sfx;
        sentence.ReplacingBGM = line.Music;
        // The meaning is inverted here: a line that leaves `MusicStays` false gets true.
        sentence.BgmResuminig = !line.MusicStays;
        sentence.Actor = line.Actor;
        sentence.State = line.State;
    }
    return dialogue;
}

// Creates the conversations. Pointers to them are valid until the program ends.
std::vector<Dialogues2*> AllOf(std::initializer_list<const std::vector<DialogueRow>*> chapters) {
    // Both tables share this deque. It doesn't move its elements when it grows at the end, so
    // pointers handed out earlier stay valid; a vector could move them.
    static std::deque<Dialogues2> records;
    std::vector<Dialogues2*> all;
    for (const auto* rows : chapters) {
        for (const DialogueRow& row : *rows) {
            all.push_back(&records.emplace_back(Made(row)));
        }
    }
    return all;
}

}  // namespace

std::span<Dialogues2* const> DialoguesList::Table() {
    static const std::vector<Dialogues2*> table = AllOf({&NamedDialogues(), &Chater1Dias()});
    return table;
}

std::span<Dialogues2* const> DialoguesList::Examples() {
    static const std::vector<Dialogues2*> table = AllOf({&ExampleDialogues()});
    return table;
}

}  // namespace pellorin
