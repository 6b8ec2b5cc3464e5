#pragma once

#include <string>

namespace player {

// Cells of two of a kind, one on each side of the hero: at all that they do and suffer.
void ShowBesideHero(const std::string& monster);

}  // namespace player
