/*
 * Turns a picture's path into a person's name in two steps: a figure's picture under "stage/" is
 * first led back to the usual one, then the name is cut out and dropped if several people share
 * it.
 */
#include "figures.h"

#include <algorithm>

#include "content/people/faces.h"

namespace player {
namespace {

// People of whom there are several, and things that talk.
constexpr std::string_view kMany[] = {"skeleton",    "computer", "soul_loose", "soul_man",
                                      "soul_woman",  "shadow",   "sleepers",   "on_television",
                                      "hero_in_bed", "turd",     "flower",     "bee"};

}  // namespace

std::string_view PersonOn(std::string_view picture) {
    constexpr std::string_view kPeoplePrefix = "npc/", kCarPrefix = "stage/", kSick = "npc/grill_sick";
    // Another picture under "npc/" isn't replaced here and keeps its own name.
    for (const auto& [usual, other] : content::OtherFigures()) {
        picture = picture == other && other.starts_with(kCarPrefix) ? usual : picture;
    }
    const std::string_view name = picture == kSick                     ? "grill"
                                  : picture.starts_with(kPeoplePrefix) ? picture.substr(kPeoplePrefix.size())
                                                                       : "";
    // The result is a view into the caller's text or the table, so it mustn't outlive them.
    return std::ranges::find(kMany, name) == std::end(kMany) ? name : "";
}

}  // namespace player
