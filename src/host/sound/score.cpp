#include "host/sound/score.h"

#include <fmt/format.h>

#include <algorithm>
#include <cctype>
#include <charconv>
#include <cmath>
#include <fstream>
#include <map>
#include <memory>
#include <optional>
#include <sstream>
#include <stdexcept>
#include <utility>

#include "host/base/log.h"
#include "host/base/shipped.h"

namespace host {
namespace {

constexpr float kMinBassHz = 65;              // lower strings sound muddy
constexpr float kStrumInterval = 0.012f;      // seconds from one string of a chord to the next
constexpr float kStruckLengthScale = 1.3f;    // factor for the length of struck notes
constexpr float kBlownLeadFraction = 0.125f;  // blown notes swell; they begin this part of their length early
constexpr float kMaxHumanDelay = 0.006f;  // greatest random delay of a note in seconds, as when people play

constexpr std::pair<std::string_view, Instrument> kInstruments[] = {
    {"kalimba", Instrument::Kalimba}, {"pluck", Instrument::Pluck}, {"block", Instrument::Block},
    {"drum", Instrument::Drum},       {"bell", Instrument::Bell},   {"reed", Instrument::Reed},
    {"brush", Instrument::Brush},     {"hum", Instrument::Hum},
};

// A scale. Steps are half tones above the first note of the key.
struct Scale {
    std::string_view Name;
    int Steps[7];
};
constexpr Scale kScales[] = {
    {"major", {0, 2, 4, 5, 7, 9, 11}},  {"minor", {0, 2, 3, 5, 7, 8, 10}},
    {"dorian", {0, 2, 3, 5, 7, 9, 10}}, {"lydian", {0, 2, 4, 6, 7, 9, 11}},
    {"rotten", {0, 1, 4, 5, 7, 8, 10}},
};

// --- Reading ---

std::vector<std::string> WordsOf(std::string_view text) {
    std::istringstream stream{std::string(text)};
    std::vector<std::string> words;
    for (std::string word; stream >> word;) {
        words.push_back(word);
    }
    return words;
}

float Number(const std::string& word) {
    float number = 0;
    auto [end, error] = std::from_chars(word.data(), word.data() + word.size(), number);
    if (error != std::errc() || end != word.data() + word.size()) {
        throw std::invalid_argument("not a number: " + word);
    }
    return number;
}

template <class Table>
auto& Entry(Table& table, std::string_view name, auto nameOf) {
    auto found = std::ranges::find(table, name, nameOf);
    if (found == std::end(table)) {
        throw std::invalid_argument("unknown: " + std::string(name));
    }
    return *found;
}

struct Key {
    int Root = 0;  // half tones above C
    const Scale* In = nullptr;

    explicit Key(std::string_view name) {
        constexpr int kLetters[] = {9, 11, 0, 2, 4, 5, 7};  // half tones above C for the letters A to G
        const std::vector<std::string> words = WordsOf(name);
        const bool known = words.size() == 2 && words[0][0] >= 'A' && words[0][0] <= 'G';
        if (!known) {
            throw std::invalid_argument("no key: " + std::string(name));
        }
        Root = kLetters[words[0][0] - 'A'] - (words[0].ends_with('b') ? 1 : 0);
        In = &Entry(kScales, words[1], &Scale::Name);
    }
    // Returns the name of the key. Throws an exception if there is no such key.
    static const std::string& Checked(const std::string& name) {
        Key{name};
        return name;
    }
    // Returns how many semitones a note is above the first note of the key. `step` is the note's index in the
    // scale: 0 is the first note, 7 the same note one octave higher.
    int HalfTones(int step) const {
        const int octave = step >= 0 ? step / 7 : (step - 6) / 7;
        return In->Steps[step - 7 * octave] + 12 * octave;
    }
};

std::vector<std::string> BarsIn(std::string_view text) {
    std::vector<std::string> bars;
    std::istringstream stream{std::string(text)};
    for (std::string bar; std::getline(stream, bar, '|');) {
        std::erase(bar, ' ');
        bars.push_back(bar);
    }
    return bars;
}

// Changes a setting of the piece. Returns false if there is no setting with this name.
bool Set(Piece& piece, std::string_view name, const std::string& value) {
    if (name == "tempo") {
        piece.Tempo = Number(value);
    } else if (name == "beats") {
        piece.Beats = static_cast<int>(Number(value));
    } else if (name == "swing") {
        piece.Swing = Number(value);
    } else if (name == "room") {
        piece.Room = Number(value);
    } else if (name == "loudness") {
        piece.Loudness = Number(value);
    } else if (name == "key") {
        piece.Key = Key::Checked(value);
    } else if (name == "play") {
        piece.Order = WordsOf(value);
    } else if (name == "once") {
        piece.Once = true;
    } else if (name == "grows") {
        const std::vector<std::string> words = WordsOf(value);
        piece.GrowsBy = words.at(0);
        piece.FullAt = Number(words.at(1));
        piece.GrowsFrom = words.size() > 2 ? Number(words[2]) : 0;
    } else {
        return false;
    }
    return true;
}

void AddMusician(Piece& piece, const std::string& name, const std::vector<std::string>& words) {
    Musician musician{.Name = name};
    musician.On = Entry(kInstruments, words.at(0), &std::pair<std::string_view, Instrument>::first).second;
    musician.Home = Number(words.at(1));
    musician.Volume = Number(words.at(2)) / 100;
    musician.Pan = words.size() > 3 ? Number(words[3]) / 100 : 0;
    musician.Ring = words.size() > 4 ? Number(words[4]) : musician.Ring;
    musician.Group = words.size() > 5 ? static_cast<int>(Number(words[5])) : 0;
    piece.Band.push_back(musician);
}

// Begins a section. In the heading "[B A] why", B is the name of the section, A the section that it copies,
// and "why" a comment. Without A, it copies the previous section. If B already exists, the next lines change
// it.
Section& Begin(Piece& piece, std::string_view heading, size_t& current) {
    const std::vector<std::string> names = WordsOf(heading.substr(1, heading.find(']') - 1));
    const auto known = std::ranges::find(piece.Sections, names.at(0), &Section::Name);
    if (known == piece.Sections.end()) {
        Section fresh;
        if (names.size() > 1) {
            fresh = Entry(piece.Sections, names[1], &Section::Name);
        } else if (!piece.Sections.empty()) {
            fresh = piece.Sections[current];
        }
        fresh.Name = names[0];
        current = piece.Sections.size();
        return piece.Sections.emplace_back(std::move(fresh));
    }
    current = static_cast<size_t>(known - piece.Sections.begin());
    return *known;
}

void Set(Section& section, const std::string& name, const std::string& value) {
    if (name == "tempo") {
        section.Tempo = Number(value);
    } else if (name == "key") {
        section.Key = Key::Checked(value);
    } else {
        std::erase_if(section.Lines, [&name](const Section::Line& line) { return line.Who == name; });
        section.Lines.push_back({name, BarsIn(value)});
    }
}

const std::string& Folder() {
    static const std::string folder = ShippedFolder("music");
    return folder;
}

std::optional<Piece> Read(const std::string& name) {
    std::ifstream file(Folder() + "/" + name + ".txt");
    if (!file) {
        return std::nullopt;
    }
    Piece piece;
    piece.Family = name;
    Section* section = nullptr;
    size_t current = 0;
    std::string line;
    std::getline(file, line);  // skips the title
    for (int number = 2; std::getline(file, line); ++number) {
        const std::string word = line.substr(0, line.find(' '));
        const size_t rest = line.find_first_not_of(' ', word.size());
        const std::string value = rest == std::string::npos ? "" : line.substr(rest);
        try {
            if (word.empty()) {
                continue;
            }
            if (line.starts_with('[')) {
                section = &Begin(piece, line, current);
            } else if (section) {
                Set(*section, word, value);
            } else if (word == "with") {
                piece = Read(value).value();
            } else if (!Set(piece, word, value)) {
                AddMusician(piece, word, WordsOf(value));
            }
        } catch (const std::exception& error) {
            LogError(fmt::format("line {}: {}", number, error.what()), "music/" + name + ".txt");
        }
    }
    return piece;
}

// --- Playing ---

struct Sign {
    char What = '.';
    int Sharp = 0;   // half tones by which the note is raised; -1: lowered
    int Octave = 0;  // octaves by which the note is higher
};

std::vector<Sign> SignsOf(std::string_view bar) {
    std::vector<Sign> signs;
    int sharp = 0;
    for (char c : bar) {
        if (c == '#' || c == 'b') {
            sharp = c == '#' ? 1 : -1;
        } else if ((c == '\'' || c == ',') && !signs.empty()) {
            signs.back().Octave += c == '\'' ? 1 : -1;
        } else {
            signs.push_back({c, std::exchange(sharp, 0)});
        }
    }
    return signs;
}

struct Chord {
    bool Waits = true;  // true: there is no chord here, so only notes written as `1` to `7` play
    int Root = 0;       // half tones above the first note of the key, like `Third` and `Fifth`
    int Third = 0, Fifth = 0;
};

// Returns the chords of one bar. All have the same length.
std::vector<Chord> ChordsOf(std::string_view bar, const Key& key) {
    std::vector<Chord> chords;
    for (const Sign& sign : SignsOf(bar)) {
        if (sign.What == '-') {
            chords.push_back(chords.empty() ? Chord() : chords.back());
        } else if ((sign.What == 'M' || sign.What == 'm') && !chords.empty()) {
            Chord& named = chords.back();
            named.Third = named.Root + (sign.What == 'M' ? 4 : 3);
            named.Fifth = named.Root + 7;
        } else if (sign.What >= '1' && sign.What <= '7') {
            // High chords are played an octave lower, so that the accompaniment doesn't get too high.
            const int step = sign.What - '1', lower = step >= 5 ? step - 7 : step;
            chords.push_back({false, key.HalfTones(lower) + sign.Sharp, key.HalfTones(lower + 2),
                              key.HalfTones(lower + 4)});
        } else {
            chords.push_back({});
        }
    }
    return chords;
}

bool IsDrum(Instrument instrument) {
    return instrument == Instrument::Drum || instrument == Instrument::Block ||
           instrument == Instrument::Brush;
}

// Collects the notes of a piece. Each call of `Play` adds all notes of one musician.
class Performance {
public:
    Performance(const Piece& piece, SoundChance& chance)
        : _piece(piece), _chance(chance), _seconds(piece.Seconds()) {}

    std::vector<Note> Played;

    void Play(const Musician& musician) {
        _begins = 0;
        _held = {};
        for (const Section* section : _piece.Played()) {
            _beat = 60 / (section->Tempo > 0 ? section->Tempo : _piece.Tempo);
            Play(musician, *section);
            _begins += _beat * static_cast<float>(_bars * _piece.Beats);
        }
        LetGo(musician, _begins);
    }

private:
    struct Held {
        std::vector<int> Notes;  // half tones above C in the musician's octave; empty: no note is held
        float At = 0, Volume = 1;
    };

    // Returns the volume factor for a position in the bar. The first beat is the loudest, and notes between
    // the beats are the softest.
    static float Accent(float share, int beats) {
        const float beat = share * static_cast<float>(beats);
        return share == 0 ? 1.1f : std::abs(beat - std::round(beat)) < 1e-3f ? 1 : 0.88f;
    }

    void Play(const Musician& musician, const Section& section) {
        const Key key(section.Key.empty() ? _piece.Key : section.Key);
        const std::vector<std::string>& chords = *section.BarsOf("chords");
        const std::vector<std::string>* line = section.BarsOf(musician.Name);
        _bars = static_cast<int>(chords.size());
        for (int bar = 0; bar < _bars && line && !line->empty(); ++bar) {
            const std::vector<Chord> over = ChordsOf(chords[static_cast<size_t>(bar)], key);
            const std::vector<Sign> signs = SignsOf((*line)[static_cast<size_t>(bar) % line->size()]);
            for (size_t i = 0; i < signs.size(); ++i) {
                const float share = static_cast<float>(i) / static_cast<float>(signs.size());
                const auto chord = static_cast<size_t>(share * static_cast<float>(over.size()));
                _accent = Accent(share, _piece.Beats);
                Read(musician, signs[i], over.at(chord), key, At(static_cast<float>(bar) + share));
            }
        }
    }

    // Returns the time in seconds of a position in the section, which is measured in bars. With swing, the
    // notes between the beats are late.
    float At(float bars) const {
        const float beats = bars * static_cast<float>(_piece.Beats);
        const float whole = std::floor(beats + 1e-3f), part = std::max(beats - whole, 0.0f);
        const float middle = 0.5f + 0.5f * _piece.Swing;
        const float moved = part < 0.5f ? part * 2 * middle : middle + (part - 0.5f) * 2 * (1 - middle);
        return _begins + (whole + moved) * _beat;
    }

    void Read(const Musician& musician, const Sign& sign, const Chord& chord, const Key& key, float at) {
        if (sign.What == '-') {
            return;
        }
        LetGo(musician, at);
        const bool isNumber = sign.What >= '1' && sign.What <= '7';
        if (sign.What == '.' || (chord.Waits && !isNumber)) {
            return;
        }
        std::vector<int> notes;
        if (isNumber) {
            notes = {key.HalfTones(sign.What - '1') + sign.Sharp};
        } else if (sign.What == 'r') {
            notes = {chord.Root};
        } else if (sign.What == 't') {
            notes = {chord.Third};
        } else if (sign.What == 'f') {
            notes = {chord.Fifth};
        } else {
            notes = {chord.Root, chord.Third, chord.Fifth};
        }
        for (int& note : notes) {
            note += key.Root + 12 * sign.Octave;
        }
        _held = {std::move(notes), at, _accent * (sign.What == 'o' ? 0.5f : 1)};
    }

    void LetGo(const Musician& musician, float at) {
        const Held held = std::exchange(_held, {});
        if (held.Notes.empty()) {
            return;
        }
        if (IsDrum(musician.On)) {
            Strike(musician, held);
            return;
        }
        const float length = at - held.At;
        const bool struck = musician.On <= Instrument::Bell;
        Note note{.On = musician.On, .Pan = musician.Pan};
        note.At = held.At + (struck ? _chance.Between(0, kMaxHumanDelay) : -kBlownLeadFraction * length);
        note.Seconds =
            struck ? std::max(kStruckLengthScale * length, musician.Ring) : (1 + kBlownLeadFraction) * length;
        note.Volume = musician.Volume * held.Volume * _chance.Between(0.92f, 1.03f);
        for (int halfTones : held.Notes) {
            constexpr float kMiddleA = 440;
            note.Hz = kMiddleA * std::exp2(static_cast<float>(halfTones - 9) / 12 + musician.Home - 4);
            if (musician.On == Instrument::Pluck && note.Hz < kMinBassHz) {
                note.Hz *= 2;
            }
            Lay(note);
            note.At += struck ? kStrumInterval : 0;
        }
    }

    void Strike(const Musician& musician, const Held& held) {
        Note note{.On = musician.On, .At = held.At, .Hz = musician.Home, .Pan = musician.Pan};
        note.Volume = musician.Volume * held.Volume * _chance.Between(0.9f, 1.05f);
        if (musician.On == Instrument::Drum) {
            note.Seconds = 0.28f;
        } else if (musician.On == Instrument::Block) {
            note.Seconds = 0.06f;
            note.Stray = 0.4f;
        } else {
            note.Seconds = 0.11f;
            note.ToHz = 0.73f * musician.Home;
        }
        Lay(note);
    }

    void Lay(Note note) {
        if (note.At < 0) {
            // In a loop, a note that would begin before the start is heard at the end.
            note.At = _piece.Once ? 0 : note.At + _seconds;
        }
        Played.push_back(note);
    }

    const Piece& _piece;
    SoundChance& _chance;
    const float _seconds;
    float _begins = 0, _beat = 0;  // start of the section and length of a beat, in seconds
    int _bars = 0;
    float _accent = 1;
    Held _held;
};

// --- Which piece a name means ---

// For each music event: the name of the piece that it plays, and changes to the settings of this piece. A row
// of names.txt is `piece, setting value, ...: event event ...`.
using EventPieces = std::map<std::string, std::string, std::less<>>;

const EventPieces& Table() {
    static const EventPieces pieces = [] {
        EventPieces read;
        std::ifstream file(Folder() + "/names.txt");
        for (std::string line; std::getline(file, line);) {
            const size_t colon = line.find(':');
            if (colon == std::string::npos) {
                continue;
            }
            const std::string piece = line.substr(0, line.find_first_of(",:"));
            if (!std::ifstream(Folder() + "/" + piece + ".txt")) {
                LogError("there is no such piece", "music/names.txt: " + piece);
            }
            for (const std::string& event : WordsOf(line.substr(colon + 1))) {
                if (!read.emplace(event, line.substr(0, colon)).second) {
                    LogError("two rows have this event", "music/names.txt: " + event);
                }
            }
        }
        return read;
    }();
    return pieces;
}

std::optional<Piece> ReadChanged(const std::string& asked) {
    std::istringstream changes(asked);
    std::string change;
    std::getline(changes, change, ',');
    std::optional<Piece> piece = Read(change);
    while (piece && std::getline(changes, change, ',')) {
        const std::string name = WordsOf(change).at(0);
        Set(*piece, name, change.substr(change.find(name) + name.size() + 1));
    }
    return piece;
}

// Returns the piece, or nothing if it doesn't exist or can't be played, which is logged.
std::optional<Piece> ReadWhole(const std::string& asked) {
    try {
        std::optional<Piece> piece = ReadChanged(asked);
        return piece && piece->Seconds() > 0 ? std::move(piece) : std::nullopt;
    } catch (const std::exception& error) {
        LogError(error.what(), "music/" + asked);
        return std::nullopt;
    }
}

const Piece* Kept(const std::string& asked) {
    static std::map<std::string, std::optional<Piece>> pieces;
    auto known = pieces.find(asked);
    if (known == pieces.end()) {
        known = pieces.emplace(asked, ReadWhole(asked)).first;
    }
    return known->second ? &*known->second : nullptr;
}

// Returns the name of a piece's file: "rain city" becomes "rain_city".
std::string OwnName(std::string_view name) {
    std::string own(name);
    std::ranges::transform(own, own.begin(), [](unsigned char c) {
        return c == ' ' ? '_' : static_cast<char>(std::tolower(c));
    });
    return own;
}

}  // namespace

const std::vector<std::string>* Section::BarsOf(std::string_view who) const {
    auto line = std::ranges::find(Lines, who, &Line::Who);
    return line == Lines.end() ? nullptr : &line->Bars;
}

std::vector<const Section*> Piece::Played() const {
    std::vector<const Section*> played;
    for (const Section& section : Sections) {
        if (Order.empty()) {
            played.push_back(&section);
        }
    }
    for (const std::string& name : Order) {
        played.push_back(&Entry(Sections, name, &Section::Name));
    }
    return played;
}

float Piece::Seconds() const {
    float seconds = 0;
    for (const Section* section : Played()) {
        const std::vector<std::string>* chords = section->BarsOf("chords");
        if (!chords) {
            throw std::invalid_argument("no chords in section " + section->Name);
        }
        const auto bars = static_cast<float>(chords->size());
        seconds += bars * static_cast<float>(Beats) * 60 / (section->Tempo > 0 ? section->Tempo : Tempo);
    }
    return seconds;
}

std::vector<Note> Piece::Notes(SoundChance& chance, int joined) const {
    Performance performance(*this, chance);
    for (const Musician& musician : Band) {
        if (musician.Group <= joined) {
            performance.Play(musician);
        }
    }
    return std::move(performance.Played);
}

const Piece* FindPiece(std::string_view name) {
    for (std::string_view before : {"BGM ", "event:/", "BGM/"}) {
        name.remove_prefix(name.starts_with(before) ? before.size() : 0);
    }
    const auto event = Table().find(name);
    return Kept(event != Table().end() ? event->second : OwnName(name));
}

}  // namespace host
