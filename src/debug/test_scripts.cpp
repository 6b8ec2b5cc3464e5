/*
 * Reports to the log when objects are enabled, disabled, destroyed or touched, when the hero is
 * revived and whether he holds food effects. Two further components move things: one throws a body
 * towards a target, the other steers an object with the input axes. They don't call each other,
 * and each works only from its own fields and the managers that it looks up.
 */
#include "debug/test_scripts.h"

#include "combat/battle_manager.h"
#include "framework/geometry.h"
#include "host/base/log.h"
#include "host/input/input.h"
#include "progress/game_manager.h"
#include "progress/held_buffs.h"

namespace redev {

void TestDestory::OnDisable() {
    LogError("TestDestory.OnDisable", Owner().Path());
}
void TestDestory::OnDestroy() {
    LogError("TestDestory.OnDestroy", Owner().Path());
}

void OnEnableToTest::OnEnable() {
    LogMessage("OnEnableToTest.OnEnable", Owner().Path());
}
void OnEnableToTest::OnDisable() {
    LogMessage("OnEnableToTest.OnDisable", Owner().Path());
}

void ComponentTest::OnEnable() {
    LogMessage("ComponentTest");
}
void ComponentTest::OnDisable() {
    LogMessage("Disable");
}

void TestPhysics::OnCollisionStay(const Contact&) {
    if (Log) {
        LogMessage("Hey");
    }
}

void HeroReviveEventTester::Start() {
    if (auto* display = quastel::BattleUiManager::Instance()) {
        // The manager has a single listener field, so this replaces the listener that was there
        // before.
        display->HeroStatusListener = *this;
    }
}
void HeroReviveEventTester::Revived() {
    LogMessage("Hero Revived");
}

void BuffCheckExample::Check() {
    const auto* hero = dynamic_cast<quastel::dishes::IBuffOwner*>(quastel::BattleManager::Instance().Hero());
    // If the cast gives null, because the hero isn't an `IBuffOwner`, the list in the user data is
    // checked instead.
    const BuffesList& held = hero ? hero->GetBuffes() : QSManager::Instance->UserData.Buffes();
    LogMessage(held.IsEmpty() ? "he has eaten nothing" : "he has eaten");
}

void Tester::Fields(FieldList& fields) {
    fields.Add("_rigidbody", _rigidbody).Add("StartPoint", StartPoint).Add("EndPoint", EndPoint);
    fields.Add("speed", speed).Method("Throw", &Tester::Throw);
}

void Tester::Throw() {
    const Vec3 from = StartPoint->Position();
    // The body has to be at the start first, because the velocity is calculated for a throw from
    // there.
    _rigidbody->Owner().SetPosition(from);
    _rigidbody->SetVelocity(CalculateInitialVelocity(from, EndPoint->Position(), speed).XY());
}

void practiceMover::Fields(FieldList& fields) {
    fields.Add("_transform", _transform).Add("_rotation", _rotation).Add("Speed", Speed);
}

void practiceMover::Update(float) {
    constexpr float kTurnSpeed = -2;  // degrees per frame
    constexpr Area kField{{418, 228}, {422, 230}};
    _rotation->SetRotation(_rotation->Rotation() * Quat::FromEuler({0, 0, kTurnSpeed * Axis("Horizontal")}));
    const Vec3 place = _transform->Position() + _transform->Up() * (Axis("Vertical") * Speed);
    // Each coordinate is limited by itself. An x of 425 becomes 422 while y can still change, so
    // the object slides along the edge instead of stopping.
    _transform->SetPosition({std::clamp(place.x, kField.min.x, kField.max.x),
                             std::clamp(place.y, kField.min.y, kField.max.y), place.z});
}

}  // namespace redev
