#pragma once

#include <string>
#include <string_view>
#include <vector>

// Plays the game from a text file: one command a line, each in game time, so that a script of minutes takes
// seconds. docs/scripts.md explains the commands.
namespace player {

struct Outcome {
    bool Passed = false;
    std::string Failure;  // "file:line: the line: why"
    int Lines = 0;        // how many were carried out
};

// Plays one frame of the game, and saves a picture of it if the script is filming.
void StepFrame();

// Carries out one line of a script. Throws if it fails.
void Do(std::string_view line);
void DoAll(const std::vector<std::string>& lines);

// Stops at the first line that fails.
Outcome PlayScript(const std::string& file);

}  // namespace player
