/*
 * Finds texts of the interface that something drawn later partly covers. CoveredTexts walks the
 * canvases in drawing order and lets Collect flatten each into one list of texts and images, so
 * that whatever stands later in the list lies on top. It then samples a grid of points in each
 * text and asks Hides whether a later entry covers them. The whole result rests on that order:
 * collecting in another one would report the wrong texts.
 */
#include "covered_texts.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <vector>

#include "host/scene/object.h"
#include "host/ui/graphics.h"
#include "host/ui/interface_state.h"
#include "solid.h"

namespace player {
namespace {

using host::Area, host::Image, host::Mat, host::Text, host::Vec2;

constexpr float kMinOpacity = 0.4f;  // texts can be read through anything fainter

// A text or image of the interface, in its own space.
struct Drawn {
    // One of the two pointers is set and the other is null; Hides and CoveredTexts tell texts from
    // images by that.
    const Text* Words;  // either a text or an image
    const Image* Picture;
    Mat ToScreen;
    Area Room;
};

// Collects texts and images in the order in which they are drawn. It leaves out those behind a mask, which
// cuts them with intent, and the frame that glides to the chosen entry.
void Collect(const host::Object& object, const Mat& toScreen, float alpha, std::vector<Drawn>& all) {
    const auto* group = object.Get<host::CanvasGroup>();
    if (group && group->IsActive()) {
        // Opacity multiplies on the way down: 0.5 above and 0.6 here give 0.3, too faint to count.
        // A group that ignores its parents starts again from its own 0.6.
        alpha = group->IgnoresParents ? group->Alpha : alpha * group->Alpha;
    }
    // Returning here drops the children as well.
    if (alpha <= 0 || object.Get<host::Mask>()) {
        return;
    }
    const auto* words = object.Get<Text>();
    const auto* picture = object.Get<Image>();
    const auto* rect = object.Get<host::Rect>();
    const auto isDrawn = [alpha](const host::Graphic* graphic) {
        return graphic && graphic->IsActive() && alpha * graphic->Tint.a * graphic->Shade.a >= kMinOpacity;
    };
    const bool isFrame = picture && picture->Look && picture->Look->Name() == "ui/cursor";
    // The image goes in before the words, so a text counts as lying on top of an image of the same
    // object.
    if (rect && isDrawn(picture) && !isFrame) {
        all.push_back({nullptr, picture, toScreen * object.World(), rect->Inner()});
    }
    if (rect && isDrawn(words) && words->VisibleLetters > 0 &&
        words->Words.find_first_not_of(" \n") != std::string::npos) {
        all.push_back({words, nullptr, toScreen * object.World(), LettersIn(*words)});
    }
    for (const host::Object* child : object.Children()) {
        const auto* canvas = child->Get<host::Canvas>();
        // A canvas that is drawn separately is skipped here, because CoveredTexts starts from it
        // itself; otherwise its texts would be listed twice.
        if (child->IsActive() && (!canvas || (canvas->IsActive() && !host::IsDrawnSeparately(*canvas)))) {
            Collect(*child, toScreen, alpha, all);
        }
    }
}

bool Hides(const Drawn& over, Vec2 place) {
    const Vec2 right = over.ToScreen.right.XY(), up = over.ToScreen.up.XY();
    const Vec2 way = place - over.ToScreen.place.XY();
    const float area = right.x * up.y - right.y * up.x;
    // Solves place = origin + x * right + y * up for x and y. With right (2, 0), up (0, 4) and way
    // (1, 1) the area is 8 and local is (0.5, 0.25). A flat transform divides by zero here, but
    // the next check rejects it before local is used.
    const Vec2 local{(way.x * up.y - way.y * up.x) / area, (right.x * way.y - right.y * way.x) / area};
    if (std::abs(area) < 1e-9f || !over.Room.Contains(local)) {
        return false;
    }
    const Image* picture = over.Picture;
    // Texts, plain images without a sprite and images with a border hide everything in their area.
    // Other images are checked by their pixels.
    if (!picture || !picture->Look || picture->Border > 0) {
        return true;
    }
    Vec2 size = over.Room.Size();
    if (picture->KeepAspect) {
        const Vec2 own = picture->Look->Size();
        // The smaller factor makes the sprite fit: 50 x 50 in a room of 200 x 100 is scaled by 2
        // to 100 x 100 and centred, with 50 free on either side.
        size = own * std::min(size.x / own.x, size.y / own.y);
    }
    const Vec2 from = over.Room.Center() - size / 2;
    const Vec2 share{(local.x - from.x) / size.x, (local.y - from.y) / size.y};
    return picture->Method == Image::Fill::Whole && IsSolid(*picture->Look, share);
}

}  // namespace

Area LettersIn(const Text& text) {
    const host::TextLayout& layout = text.Layout();
    const Area room = text.Owner().Get<host::Rect>()->Inner();
    const host::TextStyle& style = layout.Style();
    const Vec2 free = room.Size() - layout.Size();
    const float left = style.Align == host::TextAlign::Left     ? 0
                       : style.Align == host::TextAlign::Center ? free.x / 2
                                                                : free.x;
    // The y axis points up, so a text at the top has all its free space below it.
    const float below = style.Row == host::TextRow::Top      ? free.y
                        : style.Row == host::TextRow::Middle ? free.y / 2
                                                             : 0;
    const float leading = layout.LetterSize() / 4;  // the free space above and below the letters of a line
    const Vec2 from = room.min + Vec2{left, below + leading};
    return {from, from + layout.Size() - Vec2{0, 2 * leading}};
}

std::string CoveredTexts() {
    constexpr int kColumns = 24, kRows = 3;  // places in a text that are checked
    constexpr int kMinHiddenPlaces = 2;      // places that must be hidden; one alone is just a corner
    std::vector<Drawn> all;
    for (const host::Canvas* canvas : host::SortedCanvases()) {
        if (host::IsDrawnSeparately(*canvas) && !canvas->IsInWorld()) {
            // Starts with the opacity of the canvas's parent, since Collect applies the canvas's
            // own group.
            Collect(canvas->Owner(), host::ScreenMapOf(*canvas), host::AlphaAt(canvas->Owner().Parent()),
                    all);
        }
    }
    std::string found;
    for (auto text = all.begin(); text != all.end(); ++text) {
        int hidden = 0;
        for (int i = 0; text->Words && i < kColumns * kRows; ++i) {
            const Vec2 size = text->Room.Size();
            // Takes the middle of each grid cell. For i = 30 that is column 6, row 1: 6.5 / 24 of
            // the width and half of the height.
            const Vec2 local =
                text->Room.min + Vec2{size.x * (static_cast<float>(i % kColumns) + 0.5f) / kColumns,
                                      size.y * (static_cast<float>(i / kColumns) + 0.5f) / kRows};
            const Vec2 place = text->ToScreen.Point(local).XY();
            hidden +=
                std::any_of(text + 1, all.end(), [place](const Drawn& over) { return Hides(over, place); });
        }
        // Reports 2 to 71 hidden places out of 72. Images never get here, as their count stays 0.
        if (hidden >= kMinHiddenPlaces && hidden < kColumns * kRows) {
            found += fmt::format("covered: {}\n", text->Words->Words);
        }
    }
    return found;
}

}  // namespace player
