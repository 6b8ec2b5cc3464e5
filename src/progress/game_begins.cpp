#include "progress/game_begins.h"

#include <vector>

namespace pellorin {
namespace {

// The list is made at its first use, because sources fill it before the program begins.
std::vector<void (*)()>& Beginnings() {
    static std::vector<void (*)()> all;
    return all;
}

}  // namespace

AtGamesBegin::AtGamesBegin(void (*begin)()) {
    Beginnings().push_back(begin);
}

void AtGamesBegin::Run() {
    for (const auto begin : Beginnings()) {
        begin();
    }
}

}  // namespace pellorin
