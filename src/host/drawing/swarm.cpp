#include "host/drawing/swarm.h"

#include "host/drawing/camera.h"
#include "host/drawing/device.h"
#include "host/drawing/textures.h"
#include "host/scene/object.h"
#include "host/scene/scene.h"

namespace host {
namespace {

constexpr Area kEverywhere{{-1e30f, -1e30f}, {1e30f, 1e30f}};
constexpr Color kSheetShadow{30 / 255.0f, 20 / 255.0f, 40 / 255.0f, 40 / 255.0f};

}  // namespace

void Swarm::Fields(FieldList& fields) {
    Renderer::Fields(fields);
    fields.Add("Image", Image);
}
void Swarm::OnDisable() {
    Renderer::OnDisable();
    Copies = {};
}
Area Swarm::Bounds() const {
    return Copies.Places.empty() ? Area{} : kEverywhere;
}
void Swarm::Draw(const Mat& toScreen) {
    if (Image) {
        DrawMany(*Image, toScreen, Copies);
    }
}

void Backdrop::Fields(FieldList& fields) {
    Renderer::Fields(fields);
    fields.Add("Image", Image).Add("Depth", Depth).Add("Offset", Offset).Add("Drift", Drift);
    fields.Add("ShadowDrop", ShadowDrop).Add("Repeats", Repeats);
    fields.Add("MostSink", MostSink).Add("Between", Between);
}

void Backdrop::Update(float dt) {
    _drifted += Drift * dt;
}

Area Backdrop::Bounds() const {
    return Image ? kEverywhere : Area{};
}

PaperShadow Backdrop::ShadowInPicture() const {
    const bool isRaised = ShadowDrop > 0 && Repeats && Tint == Color{} &&
                          Owner().LocalScale() == Vec3{1, 1, 1} && Owner().Rotation() == Quat{};
    return isRaised ? PaperShadow{ShadowDrop, kSheetShadow} : PaperShadow{};
}

// A stage has about ten background layers, and making the picture of each takes longer than a frame. So all
// are made together while the screen is still dark, even those that only appear later in the stage.
void Backdrop::MakeSheets() {
    std::vector<Backdrop*> sheets;
    CollectAll(sheets);
    std::vector<device::Wanted> wanted;
    for (Backdrop* sheet : sheets) {
        sheet->_isMade = true;
        for (const Picture* picture : {sheet->Image, sheet->Between}) {
            if (picture) {
                wanted.push_back({picture,
                                  std::abs(sheet->Owner().LocalScale().x) * device::PixelsPerPoint(),
                                  {.Shadow = sheet->ShadowInPicture(), .IsPaper = device::CombinesLayers()}});
            }
        }
    }
    device::MakeTextures(wanted);
}

void Backdrop::Draw(const Mat& toScreen) {
    if (!_isMade) {
        MakeSheets();
    }
    // Converts the object's position to the screen. A deep layer moves less on the screen than the rest of
    // the stage, so its distance from the middle of the screen is multiplied by 1 - Depth. The zoom has no
    // effect on the layer.
    Vec2 middle = kScreenSize * 0.5f;
    Vec2 away = (toScreen.Point(Owner().Position()).XY() - middle) / toScreen.up.Length() * kPointsPerUnit;
    Vec2 moved = away * (1 - Depth);
    if (std::isfinite(MostSink)) {
        const float far = MostSink > 0 ? MostSink * (1 - std::exp(-std::abs(moved.y) / MostSink)) : 0;
        moved.y = std::copysign(far, moved.y);
    }
    if (Depth < 0) {
        moved.y = std::min(moved.y, 0.0f);
    }
    // Moves x to the middle between two multiples of 1/64 point. Otherwise a rounding error would leave a gap
    // if two copies meet in the middle of a pixel.
    constexpr float kStepsPerPoint = 64;
    Vec2 place = middle + moved + Offset + _drifted;
    place.x = (std::floor(place.x * kStepsPerPoint) + 0.5f) / kStepsPerPoint;
    Vec2 size = Image->Size();
    int first = 0, last = 0;
    if (Repeats) {
        first = static_cast<int>(std::floor((size.x / 2 - place.x) / size.x));
        last = static_cast<int>(std::ceil((kScreenSize.x - size.x / 2 - place.x) / size.x));
    }
    const Area own{-Image->Pivot(), size - Image->Pivot()};
    const Vec3 scale = Owner().LocalScale();
    const Quat turn = Owner().Rotation();
    const PaperShadow shadow = ShadowInPicture();
    auto drawCopies = [&](float drop, const Color& tint) {
        for (int i = first; i <= last; ++i) {
            const bool between = i % 2 != 0;
            const Picture& picture = between && Between ? *Between : *Image;
            const Vec3 sides{between && !Between ? -scale.x : scale.x, scale.y, 1};
            const Mat map =
                Mat::From({place.x + static_cast<float>(i) * size.x, place.y - drop}, turn, sides);
            DrawSheet(picture, map, own, tint, shadow);
        }
    };
    if (ShadowDrop > 0 && shadow.Drop == 0) {
        drawCopies(ShadowDrop, kSheetShadow.WithAlpha(kSheetShadow.a * Tint.a));
    }
    drawCopies(0, Tint);
}

}  // namespace host
