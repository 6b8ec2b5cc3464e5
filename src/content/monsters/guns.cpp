#include "content/monsters/guns.h"

#include <algorithm>

#include "framework/geometry.h"
#include "host/drawing/particles.h"
#include "host/drawing/sprite.h"

namespace content {
namespace {

using host::Object;
using host::Vec2;

// Points a gun at a place. Figures face left, so a gun that points to the other side is mirrored: otherwise
// it would be upside down.
void PointTo(Object& gun, host::Vec3 place) {
    const Vec2 drawn = (gun.LocalPosition() - gun.Parent()->ToLocal(place)).XY();
    gun.SetLocalAngles({0, 0, redev::Degree(drawn)});
    gun.SetLocalScale({1, drawn.x < 0 ? -1.0f : 1.0f, 1});
}

class PointsAlong : public host::Component {
public:
    host::Ref<Object> Aim;

    void Fields(host::FieldList& fields) override { fields.Add("Aim", Aim); }
    void LateUpdate(float) override { Owner().SetLocalAngles({0, 0, -Aim->LocalAngles().z}); }
};

class PointsToShot : public host::Component {
public:
    host::Ref<Object> Shot;

    void Fields(host::FieldList& fields) override { fields.Add("Shot", Shot); }
    void LateUpdate(float) override {
        Owner().SetLocalScale({1, 1, 1});
        if (Shot->IsActive()) {
            PointTo(Owner(), Shot->Position());
        }
    }
};

class GlowsAtMuzzle : public host::Component {
public:
    host::Ref<Object> Gun;
    Vec2 Muzzle;

    void Fields(host::FieldList& fields) override { fields.Add("Gun", Gun).Add("Muzzle", Muzzle); }
    void LateUpdate(float) override { Owner().SetPosition(Gun->ToWorld(Muzzle)); }
};

// While the flame thrower burns, points it at the boss's target. If the target is close, also pulls the flame
// thrower back, so that its muzzle doesn't reach past the target.
class AimsFlameThrower : public host::Component {
public:
    host::Ref<Object> Hand, Aim;

    void Fields(host::FieldList& fields) override { fields.Add("Hand", Hand).Add("Aim", Aim); }
    void Awake() override { _rest = Owner().LocalPosition(); }
    void LateUpdate(float) override {
        std::vector<host::Particles*> flames;
        Hand->CollectBelow(flames);
        const bool burns = std::ranges::any_of(flames, &host::Particles::IsPlaying);
        if (burns || _points) {
            Owner().SetLocalPosition(_rest);
            Owner().SetLocalScale({1, 1, 1});
        }
        _points = burns;
        if (burns) {
            Point();
        }
    }

private:
    void Point() {
        constexpr float kMinAimDistance = 0.4f;  // least distance from the muzzle to the aim, in units
        Object& arm = Owner();
        const Vec2 way = (Aim->Position() - arm.Position()).XY();
        PointTo(arm, Aim->Position());
        const Vec2 muzzle = arm.Get<host::Sprite>()->Image->Joint("muzzle");
        const float reach = host::Distance(arm.ToWorld(muzzle), arm.Position());
        const Vec2 back = way.Normalized() * std::max(reach + kMinAimDistance - way.Length(), 0.0f);
        arm.SetPosition(arm.Position() - host::Vec3{back.x, back.y, 0});
        for (Object* flame : Hand->Children()) {
            flame->SetPosition(arm.ToWorld(muzzle));
            flame->SetAngles({0, 0, redev::Degree(way)});
        }
    }

    host::Vec3 _rest;
    bool _points = false;
};

}  // namespace

void PointAlong(Object& gun, Object& aim) {
    aim.SetPosition(gun.Position());
    gun.Add<PointsAlong>().Aim = aim;
}

void PointToShot(Object& gun, Object& muzzle) {
    gun.Add<PointsToShot>().Shot = muzzle;
}

void HoldGlow(Object& gun, Object& glow) {
    auto& glows = glow.Add<GlowsAtMuzzle>();
    glows.Gun = gun;
    glows.Muzzle = gun.Get<host::Sprite>()->Image->Joint("muzzle");
}

void AimFlameThrower(Object& gun, Object& hand) {
    auto& drawn = gun.Add<AimsFlameThrower>();
    drawn.Hand = hand;
    drawn.Aim = *hand.Parent()->Find("BoneGunTarget");
}

}  // namespace content
