#include <fmt/format.h>

#include "covered_texts.h"
#include "host/drawing/camera.h"
#include "host/scene/scene.h"
#include "host/ui/canvas.h"
#include "host/ui/graphics.h"
#include "seen_texts.h"
#include "state.h"

// Texts that a player can't read although they are in his language.
namespace player {
namespace {

constexpr float kMinLetterSize = 14;  // points of a letter's height that can be read at arm's length

const host::Canvas* CanvasOf(const host::Object& object) {
    const host::Object* above = &object;
    while (!above->Get<host::Canvas>()) {
        above = above->Parent();
    }
    return above->Get<host::Canvas>();
}

// The scale at which the screen shows the label's points, at the camera's usual size.
float ScaleOf(const host::Text& text) {
    const auto* room = text.Owner().Get<host::Rect>();
    host::Vec3 corners[4];
    room->WorldCorners(corners);
    const float scale = room->Size().y > 0 ? (corners[1] - corners[0]).Length() / room->Size().y : 1;
    return CanvasOf(text.Owner())->IsInWorld() ? scale * host::kPointsPerUnit : scale;
}

bool IsMasked(const host::Object& object) {
    const host::Object* above = &object;
    while (above && !above->Get<host::Mask>()) {
        above = above->Parent();
    }
    return above;
}

// Where the screen shows the text's letters.
host::Area LettersOf(const host::Text& text) {
    const host::Area letters = LettersIn(text);
    const host::Mat& world = text.Owner().World();
    return {world.Point(letters.min).XY(), world.Point(letters.max).XY()};
}

struct Seen {
    const host::Text* Text;
    host::Area Letters;
};

// Returns all visible texts, without digits that roll past a window, which are no fault, and without texts
// that have no size yet.
std::vector<Seen> TextsInSight() {
    std::vector<host::Text*> all;
    host::CollectAll(all);
    std::vector<Seen> seen;
    for (const host::Text* text : all) {
        if (!text->Words.empty() && text->Enabled() && text->Tint.a > 0 && IsSeen(text->Owner()) &&
            !IsMasked(text->Owner()) && ScaleOf(*text) > 0) {
            seen.push_back({text, LettersOf(*text)});
        }
    }
    return seen;
}

bool Cross(const host::Area& one, const host::Area& other) {
    return one.min.x < other.max.x && other.min.x < one.max.x && one.min.y < other.max.y &&
           other.min.y < one.max.y;
}

// Texts that don't fit into their area, have a word torn apart, are too small, overlap another text of the
// same page, or are below an image. Joined, so that a script can expect none: texts_illegible == "".
const StateSection kIllegible("texts_illegible", [] {
    const std::vector<Seen> seen = TextsInSight();
    std::string found = CoveredTexts();
    for (size_t i = 0; i < seen.size(); ++i) {
        const host::Text& text = *seen[i].Text;
        const float letters = text.Layout().LetterSize() * ScaleOf(text);
        if (!text.Layout().Fits()) {
            found += fmt::format("cut: {}\n", text.Words);
        }
        if (letters < kMinLetterSize) {
            found += fmt::format("{:.0f} points: {}\n", letters, text.Words);
        }
        for (size_t k = i + 1; k < seen.size(); ++k) {
            const host::Text& other = *seen[k].Text;
            if (text.Owner().Parent() == other.Owner().Parent() && Cross(seen[i].Letters, seen[k].Letters)) {
                found += fmt::format("on each other: {} / {}\n", text.Words, other.Words);
            }
        }
    }
    return host::Json(found);
});

}  // namespace
}  // namespace player
