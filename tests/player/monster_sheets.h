#pragma once

#include <string>

namespace player {

// Takes cells of two monsters of that kind, one on each side of the hero, in all that they do and suffer.
void ShowBesideHero(const std::string& monster);

}  // namespace player
