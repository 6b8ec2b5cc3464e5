#pragma once

#include <string>

namespace player {

// Takes cells of two monsters of that kind, one on each side of the hero: resting, attacking, stunned, dying.
void ShowBesideHero(const std::string& monster);

}  // namespace player
