#include "tables/dialogues/dialogues_list.h"

#include <algorithm>
#include <deque>
#include <map>

#include "tables/dialogues/dialogue_rows.h"

namespace pellorin {
namespace {

using quastel::Position;

// Who talks alone stands in the middle. Of several each keeps to a side: his own, unless another one was
// there before. Voices and signs, which nobody sees, leave people where they are.
class Places {
public:
    explicit Places(const DialogueRow& row) {
        for (const LineRow& line : row.Lines) {
            if (IsSeen(line) && !_taken.contains(WhoIs(line))) {
                _taken.emplace(WhoIs(line), FreePlace(line.Who.Side));
            }
        }
    }
    Position Of(const LineRow& line) const {
        if (!IsSeen(line)) {
            return _taken.size() > 1 ? FreePlace(Position::Right) : Position::Right;
        }
        return _taken.size() == 1 ? Position::Center : _taken.find(WhoIs(line))->second;
    }

private:
    static std::string_view PortraitOf(const LineRow& line) {
        return line.Portrait ? line.Portrait : line.Who.Portrait;
    }
    static bool IsSeen(const LineRow& line) { return PortraitOf(line) != speakers::Nobody.Portrait; }
    // Some have no name, but a face.
    static std::string_view WhoIs(const LineRow& line) {
        const std::string_view name = line.Who.Name, portrait = PortraitOf(line);
        return name.empty() ? portrait.substr(0, portrait.find('_')) : name;
    }
    // The own one if all are taken.
    Position FreePlace(Position own) const {
        for (Position place : {own, Position::Left, Position::Right, Position::Center}) {
            if (std::ranges::none_of(_taken, [place](const auto& taken) { return taken.second == place; })) {
                return place;
            }
        }
        return own;
    }

    std::map<std::string_view, Position> _taken;
};

Dialogues2 Made(const DialogueRow& row) {
    const Places places(row);
    Dialogues2 dialogue;
    dialogue.Key = row.Key;
    dialogue.Exp = row.Exp;
    for (const LineRow& line : row.Lines) {
        Sentence& sentence = dialogue.Sentences.emplace_back();
        sentence.Text = line.Text;
        sentence.Name = line.Who.Name;
        sentence.Portrait = line.Portrait ? line.Portrait : line.Who.Portrait;
        sentence.Position = places.Of(line);
        sentence.Sfx = line.Sfx;
        sentence.ReplacingBGM = line.Music;
        sentence.BgmResuminig = !line.MusicStays;
    }
    return dialogue;
}

}  // namespace

std::span<Dialogues2* const> DialoguesList::Table() {
    static std::deque<Dialogues2> records;
    static const std::vector<Dialogues2*> table = [] {
        std::vector<Dialogues2*> all;
        for (const auto* rows : {&NamedDialogues(), &Chater1Dias()}) {
            for (const DialogueRow& row : *rows) {
                all.push_back(&records.emplace_back(Made(row)));
            }
        }
        return all;
    }();
    return table;
}

}  // namespace pellorin
