#include "faces.h"

#include <algorithm>

#include "dialogue/talking_ui_manager.h"
#include "host/drawing/camera.h"
#include "host/ui/controls.h"
#include "solid.h"

namespace player {
namespace {

using host::Area, host::Picture, host::Vec2, host::Vec3;

bool Hides(const host::Image& image, Vec2 place) {
    if (!image.Owner().IsActive() || !image.Enabled() || !image.Look) {
        return false;
    }
    Vec3 corners[4];  // from the lower left one over the upper left one; a mirrored one lies the other way
    image.Owner().Get<host::Rect>()->WorldCorners(corners);
    const Vec2 from = corners[0].XY(), size = corners[2].XY() - from;
    return IsSolid(*image.Look, {(place.x - from.x) / size.x, (place.y - from.y) / size.y});
}

}  // namespace

float BehindFaces(const Area& part) {
    constexpr int kSteps = 8;
    const auto* window = redev::quastel::TalkingUIManager::Instance.Get();
    const host::Camera* camera = host::Camera::Main();
    if (!window || !window->Owner().IsActive() || !camera) {
        return 0;
    }
    const host::Image* sheets[] = {window->_prtraitLeft.Get(), window->_prtraitCenter.Get(),
                                   window->_prtraitRight.Get(),
                                   window->_Text->Owner().Parent()->Get<host::Image>()};
    int hidden = 0;
    for (int i = 0; i < kSteps * kSteps; ++i) {
        const Vec2 share{(static_cast<float>(i % kSteps) + 0.5f) / kSteps,
                         (static_cast<float>(i / kSteps) + 0.5f) / kSteps};
        const Vec2 place =
            camera->WorldToScreen(part.min + Vec2{part.Size().x * share.x, part.Size().y * share.y});
        hidden += std::ranges::any_of(sheets, [&](const host::Image* sheet) { return Hides(*sheet, place); });
    }
    return static_cast<float>(hidden) / (kSteps * kSteps);
}

}  // namespace player
