#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "host/sound/instruments.h"

// The music that the game doesn't generate itself. Each piece is a text file in the folder `music`, written
// with numbers as notes. The README there explains them, and names.txt lists which events play which piece.
// Each piece is read only once.
namespace host {

inline constexpr int kMaxJoining = 2;

// A musician plays the lines with the musician's name. Several musicians with the same name play the same
// notes.
struct Musician {
    std::string Name;
    Instrument On = Instrument::Kalimba;
    float Home = 4;  // octave of the note that is written as 1; for drums their pitch in Hz
    float Volume = 0.3f;
    float Pan = 0;
    float Ring = 0.7f;  // the shortest time in seconds for which a struck note sounds
    int Group = 0;  // 0: always plays; 1, 2: joins after a third, two thirds of the growth (see `GrowsBy`)
};

struct Section {
    struct Line {
        std::string Who;
        std::vector<std::string> Bars;  // repeated if the section has more bars
    };
    std::string Name;
    float Tempo = 0;  // beats per minute; 0: the same as the piece
    std::string Key;
    std::vector<Line> Lines;

    const std::vector<std::string>* BarsOf(std::string_view who) const;
};

struct Piece {
    std::string Family;  // name of the original piece; another arrangement of it can continue at the same bar
    float Tempo = 100;   // beats per minute
    int Beats = 4;       // beats per bar
    std::string Key = "C major";
    float Swing = 0;  // fraction of half a beat by which notes between the beats are late
    float Room = 0.12f;
    float Loudness = 0.05f;
    bool Once = false;
    std::string GrowsBy;             // the stage's parameter that makes more musicians join
    float FullAt = 1;                // value of the parameter at which all musicians play
    float GrowsFrom = 0;             // value of the parameter at which the growth begins
    std::vector<std::string> Order;  // the order in which sections are played; empty: as in the file
    std::vector<Musician> Band;
    std::vector<Section> Sections;

    std::vector<const Section*> Played() const;
    float Seconds() const;  // length of one loop, without the ringing of the last notes
    // Returns all notes of one loop, in any order, including the musicians who have joined. `chance` makes
    // the notes slightly inexact, as when people play.
    std::vector<Note> Notes(SoundChance& chance, int joined = 0) const;
};

// Returns the piece for a name from the folder `music`. Returns null if there is none; the game then
// generates the music.
const Piece* FindPiece(std::string_view name);

}  // namespace host
