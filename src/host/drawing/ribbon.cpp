#include "host/drawing/ribbon.h"

#include "host/drawing/paint.h"
#include "host/scene/object.h"

namespace host {
namespace {

// In units. If the object moves farther than this in one frame, code has moved it to another place. The trail
// then begins anew, so that no band is drawn between the two places.
constexpr float kMinJumpDistance = 4;
// Limits how wide the band can be at sharp bends, as a multiple of its normal width.
constexpr float kMaxCornerStretch = 3;

std::vector<PaintCorner> corners;  // kept to reuse its memory

}  // namespace

void Ribbon::Fields(FieldList& fields) {
    Renderer::Fields(fields);
    fields.Add("Width", Width).Add("EndWidth", EndWidth).Add("EndTint", EndTint);
}

Area Ribbon::Bounds() const {
    if (_band.size() < 2) {
        return {};
    }
    float edge = std::max(Width, EndWidth);
    Area area{_band[0], _band[0]};
    for (Vec2 point : _band) {
        area.min = {std::min(area.min.x, point.x), std::min(area.min.y, point.y)};
        area.max = {std::max(area.max.x, point.x), std::max(area.max.y, point.y)};
    }
    return {area.min - Vec2{edge, edge}, area.max + Vec2{edge, edge}};
}

void Ribbon::Draw(const Mat& toScreen) {
    corners.clear();
    PaintCorner left{}, right{};
    for (size_t i = 0; i < _band.size(); ++i) {
        Vec2 before = (_band[i] - _band[i > 0 ? i - 1 : 0]).Normalized();
        Vec2 after = (_band[std::min(i + 1, _band.size() - 1)] - _band[i]).Normalized();
        Vec2 along = (before + after).Normalized();
        if (along == Vec2{}) {
            along = before;
        }
        float part = static_cast<float>(i) / static_cast<float>(_band.size() - 1);
        // At a bend the edges must be farther apart, so that the band keeps its width.
        Vec2 straight = before == Vec2{} ? after : before;
        float stretch = 1 / std::max(1 / kMaxCornerStretch, std::abs(Dot(along, straight)));
        Vec2 side = Vec2{-along.y, along.x} * (Lerp(Width, EndWidth, part) / 2 * stretch);
        Color tint = Lerp(Tint, EndTint, part);
        PaintCorner nextLeft{_band[i] + side, tint, {}}, nextRight{_band[i] - side, tint, {}};
        if (i > 0) {
            corners.insert(corners.end(), {left, right, nextRight, left, nextRight, nextLeft});
        }
        left = nextLeft;
        right = nextRight;
    }
    DrawTriangles(nullptr, toScreen, corners);
}

void Line::Fields(FieldList& fields) {
    Ribbon::Fields(fields);
    fields.Add("Points", Points).Add("InWorld", InWorld).Add("Closed", Closed);
}

void Line::LateUpdate(float) {
    _band.clear();
    for (Vec2 point : Points) {
        _band.push_back(InWorld ? point : Owner().ToWorld(point).XY());
    }
    if (Closed && !_band.empty()) {
        _band.push_back(_band.front());
    }
}

void Trail::Fields(FieldList& fields) {
    Ribbon::Fields(fields);
    fields.Add("Life", Life).Add("PointEvery", PointEvery).Add("Emitting", Emitting);
}

void Trail::OnEnable() {
    Ribbon::OnEnable();
    Clear();
}
void Trail::Clear() {
    _band.clear();
    _ages.clear();
}

void Trail::LateUpdate(float dt) {
    Vec2 place = Owner().Position().XY();
    if (!_band.empty() && !(Distance(place, _band.front()) < kMinJumpDistance)) {
        Clear();
    }
    for (float& age : _ages) {
        age += dt;
    }
    while (!_ages.empty() && _ages.back() > Life) {
        _ages.pop_back();
        _band.pop_back();
    }
    if (!Emitting || !IsFinite(place)) {
        return;
    }
    // The first point moves with the object until it is far enough from the second point.
    if (_band.size() < 2 || Distance(place, _band[1]) > PointEvery) {
        _band.insert(_band.begin(), place);
        _ages.insert(_ages.begin(), 0.0f);
    }
    _band.front() = place;
    _ages.front() = 0;
}

}  // namespace host
