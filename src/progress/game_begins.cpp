#include "progress/game_begins.h"

#include <vector>

namespace pellorin {
namespace {

// This static variable is inside a function, because AtGamesBegin objects in other files add to it before
// main() runs.
std::vector<void (*)()>& Callbacks() {
    static std::vector<void (*)()> all;
    return all;
}

}  // namespace

AtGamesBegin::AtGamesBegin(void (*begin)()) {
    Callbacks().push_back(begin);
}

void AtGamesBegin::Run() {
    for (const auto begin : Callbacks()) {
        begin();
    }
}

}  // namespace pellorin
