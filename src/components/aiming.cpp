/*
 * Works out where a creature aims and puts it there. The point starts at the hero's position and
 * passes through the modules one by one, so their order matters. A teleporting creature is placed
 * at the result and then turned. A flying one is put on the hero himself, at a new random slant
 * after each interval, until its clip calls End.
 */
#include "components/aiming.h"

#include "framework/game_side.h"
#include "host/base/random.h"

namespace redev::quastel {
namespace {

constexpr float kHeightAboveTarget = 1;  // units above the target at which the search for ground starts
constexpr float kSearchDepth = 1000;     // how far below that point the search ends, in units
constexpr float kMaxSlant = 27;          // steepest angle of a flight, up or down, in degrees
constexpr float kTurnChance = 0.3f;      // chance that the next flight goes in the opposite direction

}  // namespace

void MirrorOffset::Fields(FieldList& fields) {
    fields.Add("MyPosition", MyPosition).Add("FacingRightOffset", FacingRightOffset);
}
Vec2 MirrorOffset::Calculate(Vec2 point) {
    // A target straight above or below the creature counts as left. With an offset of (2, 1) and
    // the creature at x = 0, x = 5 becomes 7 and x = -5 becomes -7.
    bool right = point.x - MyPosition->Position().x > 0;
    return point + Vec2{right ? FacingRightOffset.x : -FacingRightOffset.x, FacingRightOffset.y};
}

void MirrorOffsetRandomize::Fields(FieldList& fields) {
    fields.Add("MirrorOffset", MirrorOffset).Add("Noise", Noise);
}
void MirrorOffsetRandomize::OnDisable() {
    MirrorOffset->FacingRightOffset = _designed + RandomInBall().XY() * Noise;
}

void TargetDecoratingModuleOnGround::Fields(FieldList& fields) {
    fields.Add("Offset", Offset).Add("GroundLayers", GroundLayers);
}
Vec2 TargetDecoratingModuleOnGround::Calculate(Vec2 point) {
    // The ray starts above the point, so ground up to one unit higher is found too. With the point
    // at y = 5, ground at y = 0 and an offset of (0, 2), the result is y = 2.
    RayHit ground =
        CastRay(point + Vec2{0, kHeightAboveTarget}, {0, -1}, kSearchDepth, {.Layers = GroundLayers});
    return ground ? ground.Point + Offset : point;
}

Vec2 TargetRandomizeSphereModule::Calculate(Vec2 point) {
    return point + RandomInBall().XY() * Noise;
}

Vec2 TargetDecoratingModules::Calculate(Vec2 point) const {
    for (const Ref<TargetDecoratingModule>& module : Modules) {
        point = module->Calculate(point);
    }
    return point;
}

void TelportToHero::Fields(FieldList& fields) {
    fields.Add("Transform", Transform).Add("Fx", Fx).Add("FaceManager", FaceManager);
}
void TelportToHero::Telport() {
    const IHero* hero = IHero::Instance.Get();
    if (!Transform || !hero) {
        return;
    }
    if (!Fx) {
        Fx = Owner().Get<FxManager>();
    }
    Vec2 there = hero->WorldPosition();
    const auto* modules = Owner().Get<TargetDecoratingModules>();
    Transform->SetPosition(modules ? modules->Calculate(there) : there);
    if (Fx) {
        Fx->Play();
    }
    // The position is read after the move, so the creature faces the hero from its new place.
    FaceManager->SetFaceRight(there.x > Transform->Position().x);
}

void CircleFlyer::Fields(FieldList& fields) {
    fields.Add("Target", Target).Add("IntervalsSeconds", IntervalsSeconds);
}
void CircleFlyer::Update(float dt) {
    _counter -= dt;
    if (_counter <= 0) {
        // Adding the interval keeps the overshoot: with 0.1 s left and a frame of 0.3 s, the next
        // flight follows in 0.5 s, not 0.7 s.
        _counter += IntervalsSeconds;
        Execute();
    }
}
void CircleFlyer::Execute() {
    Target->SetAngles({0, 0, RandomRange(-kMaxSlant, kMaxSlant)});
    if (const IHero* hero = IHero::Instance.Get()) {
        Target->SetPosition(hero->WorldPosition());
    }
    if (RandomRange(0.0f, 1.0f) < kTurnChance) {
        Vec3 scale = Target->LocalScale();
        Target->SetLocalScale({-scale.x, scale.y, scale.z});
    }
}

void CircleFlyerAnimationEventListener::Fields(FieldList& fields) {
    fields.Add("CircleFlyer", CircleFlyer);
    fields.Method("End", &CircleFlyerAnimationEventListener::End);
}
void CircleFlyerAnimationEventListener::End() {
    // Disabling ends the timed flights, but the direct call below still gives the creature one
    // last place and slant.
    CircleFlyer->SetEnabled(false);
    CircleFlyer->Execute();
}

void FaceManagerCircleFlyer::SetFaceRight(bool right) {
    Vec3 scale = Flyer().LocalScale();
    Flyer().SetLocalScale({right ? 1.0f : -1.0f, scale.y, scale.z});
}

}  // namespace redev::quastel
