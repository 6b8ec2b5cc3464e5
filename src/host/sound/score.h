#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "host/sound/instruments.h"

// The composed music: pieces in numbered notation, one text file each in the folder `music`. The README there
// explains the notation, and a table assigns pieces to names. Each piece is read only once.
namespace host {

inline constexpr int kMaxJoining = 2;

// A musician plays the lines that have the musician's name. Several with the same name play in unison.
struct Musician {
    std::string Name;
    Instrument On = Instrument::Kalimba;
    float Home = 4;  // the octave of the musician's note 1; for drums their pitch in Hz
    float Volume = 0.3f;
    float Pan = 0;
    float Ring = 0.7f;  // seconds for which a struck note sounds at least
    int Joins = 0;      // joins when the piece has grown by 1: a third, 2: two thirds; 0: always plays
};

struct Section {
    struct Line {
        std::string Who;
        std::vector<std::string> Bars;  // if there are fewer than in the section, they are repeated
    };
    std::string Name;
    float Tempo = 0;  // 0: the piece's
    std::string Key;
    std::vector<Line> Lines;

    const std::vector<std::string>* BarsOf(std::string_view who) const;
};

struct Piece {
    std::string Family;  // the piece of which this is an arrangement: all have the same bars
    float Tempo = 100;   // beats per minute
    int Beats = 4;       // per bar
    std::string Key = "C major";
    float Swing = 0;  // fraction of half a beat by which off-beats are late
    float Room = 0.12f;
    float Loudness = 0.05f;
    bool Once = false;
    std::string GrowsBy;             // the stage's parameter that makes more musicians join
    float FullAt = 1;                // its value at the end
    float GrowsFrom = 0;             // its value at the beginning
    std::vector<std::string> Order;  // of the sections; empty: as they are written
    std::vector<Musician> Band;
    std::vector<Section> Sections;

    std::vector<const Section*> Played() const;
    float Seconds() const;  // of one loop, without the last notes' ringing
    // Returns all notes of one loop, in no order, with the later musicians up to `joined`. `chance` makes
    // them sound less exact, like people.
    std::vector<Note> Notes(SoundChance& chance, int joined = 0) const;
};

// Returns null if the score has no piece for the name, which then gets an invented tune.
const Piece* FindPiece(std::string_view name);

}  // namespace host
