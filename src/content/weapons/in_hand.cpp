#include "content/weapons/in_hand.h"

#include <algorithm>
#include <cmath>
#include <optional>

#include "content/weapons/weapon_kinds.h"
#include "framework/geometry.h"
#include "framework/layers.h"
#include "host/drawing/sprite.h"
#include "host/physics/physics.h"
#include "weapons/charge_light.h"

namespace content {

using host::Object;
using host::Vec2;

// Returns the distance from this place down to the ground, in units. Returns no value if it is greater than
// `farthest`. Planks don't count, because weapons strike through them.
static std::optional<float> ToGround(Vec2 from, float farthest) {
    const host::RayHit ground = host::CastRay(from, {0, -1}, farthest, redev::GroundFilter);
    return ground && !ground.Hit->Owner().Get<host::OneWayPlatform>() ? std::optional(ground.Distance)
                                                                      : std::nullopt;
}

void InHand::LateUpdate(float) {
    // A weapon that rests behind the hero isn't lifted above the ground. When it has turned by this angle
    // from its resting position, in degrees, it is lifted fully.
    constexpr float kSwungAngle = 40;
    Object &weapon = Owner(), &hand = *weapon.Parent()->Parent();
    const auto* sprite = weapon.Find("WeaponSprite")->Get<host::Sprite>();
    const float turn = weapon.LocalAngles().z;
    const bool rests = Behind != 0 && !IsOn(kFree) && !IsOn(kIgnoresAim);
    const float swung = rests ? std::min(std::abs(turn - Behind) / kSwungAngle, 1.0f) : 1;
    const float lift = Lift(weapon.ToWorld({sprite->Image->WorldArea().max.x, 0})) * swung;

    // The sprite turns around the hero's hand, even if a thrust has moved the sprite away from the hand.
    const Vec2 held = weapon.LocalPosition().XY(), lifted = redev::Rotate(held, lift);
    const float upright = -std::remainder(hand.LocalAngles().z, 360.0f) * (1 - swung);
    for (const char* part : {"WeaponSprite", pellorin::ChargeLight::kGlow, kThrust}) {
        if (Object* picture = weapon.Find(part)) {
            picture->SetLocalPosition(redev::Rotate(lifted - held, -turn));
            picture->SetLocalAngles({0, 0, upright + lift});
        }
    }
    if (Behind == 0 && lift != 0 && held != Vec2{}) {
        hand.Parent()->Find(kFist)->SetLocalPosition(lifted);
    }
    if (Object* trail = weapon.Find("Swing"); trail && trail->ActiveSelf()) {
        PlaceTrail(*trail, lift);
    }
}

// Moves the trail with the blade. Hides the trail of a downward cut where it is inside the ground. An upward
// cut begins there, so its trail is always visible.
void InHand::PlaceTrail(Object& trail, float lift) const {
    constexpr Vec2 kMiddle{0.48f, 0.53f};
    const bool rises = trail.LocalScale().y < 0;
    trail.SetLocalAngles({0, 0, (rises ? -kTrailTurn : kTrailTurn) + lift});
    const Vec2 middle = trail.ToWorld(kMiddle).XY();
    const Vec2 above{middle.x, Owner().Parent()->Parent()->Position().y};
    trail.Get<host::Sprite>()->Tint.a = !rises && ToGround(above, above.y - middle.y) ? 0 : 1;
}

bool InHand::IsOn(std::string_view part) const {
    const Object* found = Owner().Find(part);
    return found && found->ActiveSelf();
}

float InHand::Lift(host::Vec3 point) const {
    // How deep a weapon may be in the ground, in units. The grass hides this part of it.
    constexpr float kMaxDepth = 0.06f;
    constexpr float kMinAngle = -170;  // degrees; below this the blade is behind the hero, and isn't lifted
    const Object& hand = *Owner().Parent()->Parent();
    const Vec2 way = hand.Parent()->ToLocal(point).XY() - hand.LocalPosition().XY();
    if (way.y > 0 || IsOn(kFree) || IsOn(kIgnoresAim)) {
        return 0;
    }
    const std::optional<float> ground = ToGround({point.x, hand.Position().y}, way.Length());
    if (!ground) {
        return 0;
    }
    const float edge = Owner().Find("WeaponSprite")->Get<host::Sprite>()->Image->WorldArea().min.y;
    const float room = (*ground + edge + kMaxDepth) / way.Length();
    const float lowest = -std::asin(std::clamp(room, -0.3f, 1.0f)) * host::kRadToDeg;
    const float turn = redev::Degree(way);
    return turn < lowest && turn > kMinAngle ? lowest - turn : 0;
}

}  // namespace content
