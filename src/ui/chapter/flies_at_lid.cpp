#include "ui/chapter/flies_at_lid.h"

#include <algorithm>

#include "framework/hierarchy.h"
#include "host/physics/body.h"
#include "host/scene/scene.h"
#include "ui/chapter/boss_display.h"
#include "ui/chapter/glass_lid.h"

namespace pellorin {
namespace {

constexpr float kFlightTime = 0.35f, kHighFlightTime = 0.6f;  // seconds
constexpr float kHelperCrack = 0.12f;  // fraction that the lid loses when one of the boss's helpers hits it
constexpr float kHelperHeight = 0.8f, kBackfireHeight = 2;  // height of the flight's arc, in units

// Returns the lid that can be damaged now, or null.
const GlassLid* Lid() {
    const BossFight* fight = BossDisplay::Shown();
    return fight && fight->Crack && fight->Lid && !fight->IsAway ? redev::FindOnce<GlassLid>().Get()
                                                                 : nullptr;
}

}  // namespace

FliesAtLid& FliesAtLid::Make(Vec2 from, const Picture* look) {
    constexpr int kOrder = 13;  // in front of the lid
    constexpr float kSize = 1.6f;
    Object& thrown = host::CreateObject("Thrown at lid");
    thrown.SetPosition(from);
    thrown.SetLocalScale({kSize, kSize, 1});
    auto& sprite = thrown.Add<host::Sprite>();
    sprite.Image = look ? look : host::FindPicture("bullet/yours_round");
    sprite.Order = kOrder;
    return thrown.Add<FliesAtLid>();
}

bool FliesAtLid::ThrowShot(Vec2 from) {
    const GlassLid* lid = Lid();
    if (!lid || lid->Glass->Bounds().Contains(from)) {
        return false;
    }
    Make(from, nullptr).Throw(BossDisplay::Shown()->ShotCrack, 0);
    lid->Stars->EmitAt(from, 1);
    return true;
}

void FliesAtLid::Backfire(Vec2 aim, Vec2 from, const Picture* look, float crack) {
    constexpr float kBesideLid = 0.6f;  // units from the glass to a hero who can just strike it
    const GlassLid* lid = Lid();
    const Area glass = lid ? lid->Glass->Bounds() : Area{};
    if (lid && aim.x > glass.min.x - kBesideLid && aim.x < glass.max.x + kBesideLid) {
        Make(from, look).Throw(crack, kBackfireHeight);
    }
}

void FliesAtLid::ThrowHelper(Object& body) {
    if (Lid()) {
        body.GetOrAdd<FliesAtLid>().Throw(kHelperCrack, kHelperHeight);
    }
}

void FliesAtLid::Throw(float crack, float height) {
    _crack = crack;
    _height = height;
    _passed = 0;
    _from = Owner().Position().XY();
}

void FliesAtLid::LateUpdate(float dt) {
    constexpr float kTurnsPerSecond = 2;
    const GlassLid* lid = Lid();
    if (!lid) {
        End();
        return;
    }
    const Area glass = lid->Glass->Bounds();
    // A high flight ends on top of the lid.
    const Vec2 to{glass.Center().x, _height > 0 ? glass.max.y : glass.Center().y};
    _passed += dt;
    const float way = std::min(_passed / (_height > 0 ? kHighFlightTime : kFlightTime), 1.0f);
    const Vec2 place = Lerp(_from, to, way) + Vec2{0, _height * 4 * way * (1 - way)};
    Owner().SetPosition(place);
    lid->Trail->EmitAt(place, 1);
    if (!Owner().Get<host::Body>()) {
        Owner().SetLocalAngles({0, 0, 360 * kTurnsPerSecond * _passed});
    }
    if (way >= 1 || (_height == 0 && glass.Contains(place))) {
        BossDisplay::CrackLid(place, _crack);
        End();
    }
}

// Ends the flight: a bullet disappears, but one of the boss's helpers bounces off the lid and falls.
void FliesAtLid::End() {
    constexpr Vec2 kBounce{2, 2};  // units per second
    if (auto* body = Owner().Get<host::Body>()) {
        const bool fromLeft = _from.x < Owner().Position().x;
        body->SetVelocity({fromLeft ? -kBounce.x : kBounce.x, kBounce.y});
        Destroy(this);
    } else {
        Destroy(&Owner());
    }
}

}  // namespace pellorin
