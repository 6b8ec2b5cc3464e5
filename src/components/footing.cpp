#include "components/footing.h"

#include <algorithm>
#include <cmath>

#include "host/scene/object.h"

namespace redev {

void Footing::Fields(host::FieldList& fields) {
    fields.Add("Needs", Needs);
}

void Footing::Start() {
    _feet = Owner().Get<host::Collider>();
}

void Footing::FixedUpdate(float dt) {
    // speed at which a figure slides or steps, and speed below which a figure counts as standing; units per
    // second
    constexpr float kSpeed = 1, kMaxRestSpeed = 0.1f;
    host::Body* body = _feet && _feet->IsActive() ? _feet->OwnBody() : nullptr;
    if (body && std::abs(body->Velocity().x) < kMaxRestSpeed) {
        if (const float way = StepDirection(); way != 0) {
            body->Owner().SetPosition(body->Owner().Position() + host::Vec2{way * kSpeed * dt, 0});
        }
    }
}

float Footing::StepDirection() const {
    constexpr float kUpright = 0.7f, kSliver = 0.02f;
    static std::vector<host::Contact> touched;  // static, to reuse its memory
    touched.clear();
    _feet->OwnBody()->Contacts(touched);
    const host::Area feet = _feet->Bounds();
    float left = feet.max.x, right = feet.min.x;  // edges of the ground under the feet; swapped if in the air
    for (const host::Contact& contact : touched) {
        if (contact.Other && contact.Normal.y > kUpright) {
            const host::Area ground = contact.Other->Bounds();
            left = std::min(left, std::max(ground.min.x, feet.min.x));
            right = std::max(right, std::min(ground.max.x, feet.max.x));
        }
    }
    const float width = feet.Size().x, leftFoot = left - feet.min.x, rightFoot = feet.max.x - right;
    const bool slidesOff = right - left < width / 2;
    // True if the feet stick out on both sides of the ground. A step to one side wouldn't help then.
    const bool isPerch = !slidesOff && std::min(leftFoot, rightFoot) > kSliver;
    if (left >= right || right - left >= width * Needs - kSliver || isPerch) {
        return 0;
    }
    const float way = (leftFoot < rightFoot) == slidesOff ? 1.0f : -1.0f;
    const bool isBarred = std::ranges::any_of(
        touched, [way](const host::Contact& contact) { return contact.Normal.x * way < -kUpright; });
    return isBarred ? 0 : way;
}

}  // namespace redev
