// The game without a window or a sound device, as fast as the machine can, played by a script:
//     player FILE [--data DIR] [--seed N] [--window]
//     player --subjects | --show SUBJECT FOLDER | --lay FOLDER [OTHER]   for contact sheets, see sheets.h
//     player --hear SUBJECT FOLDER | --music                             the same for the ear, see sounds.h
// Without --data the player's files begin empty, in a folder of the script's name beside this program.
// Another seed gives the same game other random numbers. --window shows the game, and prints what that costs.

#include <fmt/format.h>

#include <chrono>
#include <cstdlib>
#include <cstring>
#include <filesystem>

#include "content/game.h"
#include "host/app.h"
#include "host/base/log.h"
#include "host/base/random.h"
#include "host/scene/world.h"
#include "host/storage/files.h"
#include "script.h"
#include "sheets.h"
#include "sounds.h"
#include "state.h"
#include "watched.h"

namespace {

namespace fs = std::filesystem;

std::string FreshDataFolder(const char* program, const std::string& script) {
    fs::path folder = fs::canonical(program).parent_path() / "played" / fs::path(script).stem();
    std::error_code ignored;
    fs::remove_all(folder, ignored);
    return folder.string();
}

// A task from ./test --sheets or --sounds, with the arguments that follow its name.
struct Task {
    std::string_view Name;
    int Arguments;
    int (*Run)(char** arguments);
};
constexpr Task kTasks[] = {
    {"--subjects", 0, [](char**) { return player::ListSubjects(); }},
    {"--show", 2, [](char** arguments) { return player::ShowSubject(arguments[0], arguments[1]); }},
    {"--hear", 2, [](char** arguments) { return player::HearSubject(arguments[0], arguments[1]); }},
    {"--music", 0, [](char**) { return player::TellMusic(); }},
};

// Carries out a task in a game of its own, with the same random numbers each time.
int Carry(const Task& task, const char* program, char** arguments) {
    host::SetDataFolder(FreshDataFolder(program, task.Arguments > 0 ? arguments[0] : "subjects"));
    host::SeedRandom(1);
    host::StartHost();
    player::PrepareGame();
    content::BeginGame();
    const int code = task.Run(arguments);
    host::EndWorld();
    return code;
}

}  // namespace

int main(int count, char** arguments) {
    const std::string_view first = count > 1 ? arguments[1] : "";
    if (first == "--lay" && count > 2) {
        return player::LaySheets(arguments[2], count > 3 ? arguments[3] : "");
    }
    for (const Task& task : kTasks) {
        if (first == task.Name && count == task.Arguments + 2) {
            return Carry(task, arguments[0], arguments + 2);
        }
    }
    std::string script, data;
    uint64_t seed = 1;
    bool watched = false;
    for (int i = 1; i < count; ++i) {
        if (std::strcmp(arguments[i], "--data") == 0 && i + 1 < count) {
            data = arguments[++i];
        } else if (std::strcmp(arguments[i], "--seed") == 0 && i + 1 < count) {
            seed = std::strtoull(arguments[++i], nullptr, 10);
        } else if (std::strcmp(arguments[i], "--window") == 0) {
            watched = true;
        } else {
            script = arguments[i];
        }
    }
    if (script.empty()) {
        fmt::print(stderr, "player FILE [--data DIR] [--seed N] [--window]\n");
        return 2;
    }

    auto begin = std::chrono::steady_clock::now();
    host::SetDataFolder(data.empty() ? FreshDataFolder(arguments[0], script) : fs::absolute(data).string());
    host::SeedRandom(seed);
    if (watched && !player::OpenWatched()) {
        return 1;
    }
    host::StartHost();
    player::PrepareGame();
    content::BeginGame();
    player::Outcome outcome = player::PlayScript(script);

    double played = host::Time().UnscaledNow;
    player::TellCost();
    host::EndWorld();
    std::chrono::duration<double> taken = std::chrono::steady_clock::now() - begin;
    if (!outcome.Passed) {
        fmt::print(stderr, "{}\n", outcome.Failure);
    }
    fmt::print("{}: {} lines, {:.1f} s of the game in {:.2f} s, {} errors, files in {}\n",
               outcome.Passed ? "played" : "failed", outcome.Lines, played, taken.count(), host::LogErrors(),
               host::DataFolder());
    return outcome.Passed ? 0 : 1;
}
