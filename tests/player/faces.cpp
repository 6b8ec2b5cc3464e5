/*
 * Judges how the large portraits of the dialogue window lie over the stage. The functions read the
 * live window, and where needed the camera and the sprites, anew in each call; only `DoFacesMove`
 * keeps something, the last places of the portraits. Movement and crowding are measured in points
 * from the screen's middle, whereas `BehindFaces` takes samples on the screen and asks whether a
 * solid part of a picture covers them. Without a window the answers are false and 0.
 */
#include "faces.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <utility>
#include <vector>

#include "dialogue/talking_ui_manager.h"
#include "hero/hero_manager.h"
#include "host/drawing/camera.h"
#include "host/drawing/sprite.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"
#include "host/ui/controls.h"
#include "solid.h"

namespace player {
namespace {

using host::Area, host::Picture, host::Vec2, host::Vec3;

bool Hides(const host::Image& image, Vec2 place) {
    if (!image.Owner().IsActive() || !image.Enabled() || !image.Look) {
        return false;
    }
    Vec3 corners[4];  // clockwise from the lower left one; the other way round if mirrored
    image.Owner().Get<host::Rect>()->WorldCorners(corners);
    // Dividing by the signed size gives shares of the picture even if it is mirrored: with the
    // first corner at 500 and a width of -200, a point at 450 has the share 0.25. Beside the
    // image, a share lies outside 0 to 1 and is passed on as it is, so `IsSolid` decides about
    // those points too.
    const Vec2 from = corners[0].XY(), size = corners[2].XY() - from;
    return IsSolid(*image.Look, {(place.x - from.x) / size.x, (place.y - from.y) / size.y});
}

// Left, center, right.
std::array<const host::Image*, 3> Portraits(const redev::quastel::TalkingUIManager& window) {
    return {window._prtraitLeft.Get(), window._prtraitCenter.Get(), window._prtraitRight.Get()};
}

// The scale of all three faces: less than 1 where there is little space.
float SizeOfFaces(const redev::quastel::TalkingUIManager& window) {
    return window._prtraitLeft->Owner().Parent()->LocalScale().x;
}

// The face's place, in points from the screen's middle.
float PlaceOf(const host::Image& face) {
    return face.Owner().Get<host::Rect>()->AnchoredPosition().x * face.Owner().Parent()->LocalScale().x;
}

}  // namespace

// The threshold is meant for one frame, so this has to be called in each; after a gap, the
// movement of several frames adds up. The first call compares with 0.
bool DoFacesMove() {
    constexpr float kMinMovement = 1;  // points in a frame
    static std::array<float, 3> last;
    const auto* window = redev::quastel::TalkingUIManager::Instance.Get();
    bool moves = false;
    for (size_t i = 0; window && i < last.size(); ++i) {
        const host::Image& face = *Portraits(*window).at(i);
        const float now = PlaceOf(face);
        // The exchange stands before the check for activity, and the loop doesn't stop early, so
        // the places of all three faces stay current. A hidden face that shifts thus doesn't count
        // as moving once it appears.
        moves |= std::abs(now - std::exchange(last.at(i), now)) > kMinMovement && face.Owner().IsActive();
    }
    return moves;
}

bool DoFacesCrowd(float width) {
    constexpr float kCoverFraction = 0.85f, kBodyWidth = 54, kEdgeDistance = 630,
                    kStep = 15;  // points, and of a width
    const auto* window = redev::quastel::TalkingUIManager::Instance.Get();
    // The places of the faces include the window's scale, so the width needs it too before the two
    // can be compared.
    width *= window ? SizeOfFaces(*window) : 1;
    std::vector<float> faces;  // from the screen's middle
    for (size_t i = 0; window && i < 3; ++i) {
        const host::Image& face = *Portraits(*window).at(i);
        if (face.Owner().IsActive() && face.Look) {
            faces.push_back(PlaceOf(face));
        }
    }
    // Sorted, so that looking at neighbours is enough. At a width of 200 the limit is 170: faces
    // at 100 and 260 crowd, faces at 100 and 280 don't.
    std::ranges::sort(faces);
    const auto covers = [=](float one, float other) { return other - one < kCoverFraction * width; };
    if (std::ranges::adjacent_find(faces, covers) == faces.end()) {
        return false;
    }
    std::vector<host::Sprite*> sprites;
    host::CollectAll(sprites);
    std::vector<float> people;
    const Area seen = host::Camera::Main()->VisibleArea();
    for (const host::Sprite* sprite : sprites) {
        const std::string_view name = sprite->Image ? std::string_view(sprite->Image->Name()) : "";
        const bool isSomebody = name.starts_with("npc/") || name.starts_with("boss/");
        if (isSomebody && sprite->IsVisible() && seen.Contains(sprite->Bounds().Center())) {
            people.push_back((sprite->Bounds().Center() - seen.Center()).x * host::kPointsPerUnit);
        }
    }
    // The hero is added by himself, because the names above cover only other characters.
    if (const auto* hero = redev::quastel::HeroManager::Instance.Get()) {
        people.push_back((hero->WorldPosition() - seen.Center()).x * host::kPointsPerUnit);
    }
    // Measures between centers. At a width of 200, a free place is at least 200 from every face,
    // including the two that crowd, and at least (200 + 54) / 2 = 127 from everybody on the stage.
    const auto isFree = [&](float place) {
        return std::ranges::none_of(faces, [=](float x) { return std::abs(x - place) < width; }) &&
               std::ranges::none_of(people,
                                    [=](float x) { return std::abs(x - place) < (width + kBodyWidth) / 2; });
    };
    // Keeps the whole face within 630 points of the middle: at a width of 200, its center goes
    // from -530 to 530.
    for (float place = width / 2 - kEdgeDistance; place <= kEdgeDistance - width / 2; place += kStep) {
        if (isFree(place)) {
            return true;
        }
    }
    return false;
}

float BehindFaces(const Area& part) {
    constexpr int kSamplesPerSide = 8;
    const auto* window = redev::quastel::TalkingUIManager::Instance.Get();
    const host::Camera* camera = host::Camera::Main();
    if (!window || !window->Owner().IsActive() || !camera) {
        return 0;
    }
    const auto [left, center, right] = Portraits(*window);
    const host::Image* sheets[] = {left, center, right, window->_Text->Owner().Parent()->Get<host::Image>()};
    int hidden = 0;
    // Takes 64 samples in the middles of an 8 by 8 grid, so the shares run from 1/16 to 15/16 and
    // none lies on the edge. A sample behind two sheets counts once; 16 hidden samples give 0.25.
    for (int i = 0; i < kSamplesPerSide * kSamplesPerSide; ++i) {
        const Vec2 share{(static_cast<float>(i % kSamplesPerSide) + 0.5f) / kSamplesPerSide,
                         (static_cast<float>(i / kSamplesPerSide) + 0.5f) / kSamplesPerSide};
        const Vec2 place =
            camera->WorldToScreen(part.min + Vec2{part.Size().x * share.x, part.Size().y * share.y});
        hidden += std::ranges::any_of(sheets, [&](const host::Image* sheet) { return Hides(*sheet, place); });
    }
    return static_cast<float>(hidden) / (kSamplesPerSide * kSamplesPerSide);
}

}  // namespace player
