#include "host/drawing/camera.h"

#include "host/scene/object.h"
#include "host/scene/world.h"

namespace host {
namespace {

constexpr float kShakesPerSecond = 17;
constexpr float kSmallestSize = 1e-3f;

std::vector<Camera*> cameras;  // the active cameras

}  // namespace

void Camera::Fields(FieldList& fields) {
    fields.Add("OrthographicSize", OrthographicSize).Add("Background", Background);
}

void Camera::OnEnable() {
    cameras.push_back(this);
}
void Camera::OnDisable() {
    std::erase(cameras, this);
}
// A shake ends in real time, because most shakes come from hits, and hits also stop the game's time.
void Camera::Update(float) {
    _left = std::max(0.0f, _left - Time().UnscaledDelta);
}

Camera* Camera::Main() {
    Camera* best = nullptr;
    bool bestIsTagged = false;
    for (Camera* camera : cameras) {
        bool tagged = camera->Owner().Tag == "MainCamera";
        if (!best || tagged > bestIsTagged ||
            (tagged == bestIsTagged && camera->Sequence() < best->Sequence())) {
            best = camera;
            bestIsTagged = tagged;
        }
    }
    return best;
}

Mat Camera::ToScreen() const {
    float scale = kScreenSize.y / 2 / std::max(OrthographicSize, kSmallestSize);
    Mat view = Mat::From(Owner().Position(), Owner().Rotation(), {1, 1, 1}).Inverse();
    return Mat::From(kScreenSize * 0.5f, {}, {scale, scale, 1}) * view;
}

Area Camera::VisibleArea() const {
    Vec2 half = Vec2{kScreenSize.x / kScreenSize.y, 1} * OrthographicSize;
    // if the camera is rotated, it sees more along both axes
    Vec3 right = Owner().Right(), up = Owner().Up();
    Vec2 reach{std::abs(right.x) * half.x + std::abs(up.x) * half.y,
               std::abs(right.y) * half.x + std::abs(up.y) * half.y};
    return Area::Around(Owner().Position().XY(), reach * 2);
}

Vec2 Camera::WorldToScreen(Vec3 place) const {
    return ToScreen().Point(place).XY();
}
Vec3 Camera::ScreenToWorld(Vec2 point) const {
    Vec3 place = ToScreen().Inverse().Point(point);
    return {place.x, place.y, 0};
}

void Camera::Shake(float strength, float seconds) {
    if (seconds > 0 && strength >= (_left > 0 ? _strength * _left / _seconds : 0)) {
        _strength = strength;
        _seconds = _left = seconds;
    }
}
// The shaking consists of two waves of different lengths. This looks random, but uses none of the game's
// random numbers, so it doesn't change what happens next.
Vec2 Camera::ShakeOffset() const {
    if (_left <= 0) {
        return {};
    }
    float angle = (_seconds - _left) * kShakesPerSecond * 2 * kPi;
    return Vec2{std::sin(angle * 0.83f), std::cos(angle)} * (_strength * _left / _seconds);
}

}  // namespace host
