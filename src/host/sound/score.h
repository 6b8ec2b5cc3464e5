#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "host/sound/instruments.h"

// The composed music: pieces in songbook numbers, a text file each in the folder `music`, whose README tells
// the notation. A name finds its piece by the table there; what is read is kept.
namespace host {

inline constexpr int kMostJoining = 2;

// A musician plays the lines of his name. Several of one name play in unison.
struct Musician {
    std::string Name;
    Instrument On = Instrument::Kalimba;
    float Home = 4;  // the octave of the musician's 1; of drums the Hz
    float Volume = 0.3f;
    float Pan = 0;
    float Ring = 0.7f;  // seconds for which a struck note sounds at least
    int Joins = 0;      // with what happens: 1 after a third of it, 2 after two thirds; 0: plays always
};

struct Section {
    struct Line {
        std::string Who;
        std::vector<std::string> Bars;  // fewer than the section has start over
    };
    std::string Name;
    float Tempo = 0;  // 0: the piece's
    std::string Key;
    std::vector<Line> Lines;

    const std::vector<std::string>* BarsOf(std::string_view who) const;
};

struct Piece {
    std::string Family;  // what it is a setting of: those of one family have the same bars
    float Tempo = 100;   // beats a minute
    int Beats = 4;       // a bar
    std::string Key = "C major";
    float Swing = 0;  // share of half a beat by which off-beats are late
    float Room = 0.12f;
    float Loudness = 0.05f;
    bool Once = false;
    std::string GrowsBy;             // the stage's parameter with which further players join
    float FullAt = 1;                // its value at which all is over
    float GrowsFrom = 0;             // the value with which it begins
    std::vector<std::string> Order;  // of the sections; empty: as they are written
    std::vector<Musician> Band;
    std::vector<Section> Sections;

    std::vector<const Section*> Played() const;
    float Seconds() const;  // of one round, without what rings on
    // All notes of one round, in no order, with so many of the musicians who join. Chance makes it a band of
    // people.
    std::vector<Note> Notes(SoundChance& chance, int joined = 0) const;
};

// None if the score has nothing for the name, which then gets an invented tune.
const Piece* FindPiece(std::string_view name);

}  // namespace host
