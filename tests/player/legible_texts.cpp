#include <fmt/format.h>

#include "host/scene/scene.h"
#include "host/ui/canvas.h"
#include "host/ui/graphics.h"
#include "seen_texts.h"
#include "state.h"

// What a player can't read on a page although it is in his language. Joined, so that a script can expect
// none.
namespace player {
namespace {

constexpr float kSmallest = 13;  // points of a letter's height that can be read at arm's length

// How large the screen shows the label's points.
float ScaleOf(const host::Text& text) {
    const auto* room = text.Owner().Get<host::Rect>();
    host::Vec3 corners[4];
    room->WorldCorners(corners);
    return room->Size().y > 0 ? (corners[1] - corners[0]).Length() / room->Size().y : 1;
}

template <class Condition>
host::Json Those(Condition condition) {
    std::vector<host::Text*> all;
    host::CollectAll(all);
    std::string found;
    for (const host::Text* text : all) {
        if (!text->Words.empty() && text->Enabled() && IsSeen(text->Owner()) && condition(*text)) {
            found += fmt::format("{}{:.0f} {}", found.empty() ? "" : " | ",
                                 text->Layout().LetterSize() * ScaleOf(*text), text->Words);
        }
    }
    return host::Json(found);
}

// Past their room, or with a word torn apart.
const StateSection kCut("texts_cut",
                        [] { return Those([](const host::Text& text) { return !text.Layout().Fits(); }); });

const StateSection kSmall("texts_small", [] {
    return Those(
        [](const host::Text& text) { return text.Layout().LetterSize() * ScaleOf(text) < kSmallest; });
});

}  // namespace
}  // namespace player
