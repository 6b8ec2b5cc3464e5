#pragma once

#include "monsters/monster.h"
#include "monsters/on_enable_callback.h"

// Callbacks that move, turn or kill the monster when a clip switches on a part of its body.
namespace pellorin {

class PlatformSpace;

// Not used by any monster.
class AnimationOnEnableCallbackJump : public MonsterAnimationOnEnableCallback {
public:
    int force;

    AnimationOnEnableCallbackJump(std::string path, int force)
        : MonsterAnimationOnEnableCallback(std::move(path)), force(force) {}
    std::shared_ptr<MonsterAnimationOnEnableCallback> Copy() const override { return CopyOf(*this); }
    void OnEnable() override { Monster->SetVelocity({0, static_cast<float>(force)}); }
};

// While the clip shows the part at `Path`, the monster moves towards its target. `Scalar` is the fraction of
// the remaining distance that it moves in each frame.
class MovingForward : public MonsterAnimationOnEnableCallback {
public:
    float Scalar;

    explicit MovingForward(std::string path, float scalar = 0.1f)
        : MonsterAnimationOnEnableCallback(std::move(path)), Scalar(scalar) {}
    std::shared_ptr<MonsterAnimationOnEnableCallback> Copy() const override { return CopyOf(*this); }
    void OnEnable() override {}
    void Update(float dt) override;
};

// Lets the monster move again after a teleport.
class ResumeMoving : public MonsterAnimationOnEnableCallback {
public:
    using MonsterAnimationOnEnableCallback::MonsterAnimationOnEnableCallback;
    std::shared_ptr<MonsterAnimationOnEnableCallback> Copy() const override { return CopyOf(*this); }
    void OnEnable() override { Monster->StopMoving = false; }
};

// Turns the monster towards its target. Not used by any monster.
class FaceToHero : public MonsterAnimationOnEnableCallback {
public:
    using MonsterAnimationOnEnableCallback::MonsterAnimationOnEnableCallback;
    std::shared_ptr<MonsterAnimationOnEnableCallback> Copy() const override { return CopyOf(*this); }
    void OnEnable() override { Monster->FaceToTarget(0); }
};

// Reverses the direction of the monster's present dash.
class ReverseDirection : public MonsterAnimationOnEnableCallback {
public:
    using MonsterAnimationOnEnableCallback::MonsterAnimationOnEnableCallback;
    std::shared_ptr<MonsterAnimationOnEnableCallback> Copy() const override { return CopyOf(*this); }
    void AddNeeds(MonsterNeeds& needs) const override { needs.Add(BodyUse::Halfway, Path); }
    void OnEnable() override;
};

class KillSelf : public MonsterAnimationOnEnableCallback {
public:
    using MonsterAnimationOnEnableCallback::MonsterAnimationOnEnableCallback;
    std::shared_ptr<MonsterAnimationOnEnableCallback> Copy() const override { return CopyOf(*this); }
    void OnEnable() override;
    void AddNeeds(MonsterNeeds& needs) const override { needs.Add(BodyUse::Farewell, Path); }
};

class MonsterAnimationOnEnableShakeCamera : public MonsterAnimationOnEnableCallback {
public:
    std::string Pattern;

    MonsterAnimationOnEnableShakeCamera(std::string path, std::string pattern)
        : MonsterAnimationOnEnableCallback(std::move(path)), Pattern(std::move(pattern)) {}
    std::shared_ptr<MonsterAnimationOnEnableCallback> Copy() const override { return CopyOf(*this); }
    void OnEnable() override;
};

// The monster jumps, lands on its target and stops there.
class LongLeap : public MonsterAnimationOnEnableCallback {
public:
    int UpForce;

    explicit LongLeap(std::string path, int upForce = 3)
        : MonsterAnimationOnEnableCallback(std::move(path)), UpForce(upForce) {}
    std::shared_ptr<MonsterAnimationOnEnableCallback> Copy() const override { return CopyOf(*this); }
    std::string_view Sign() const override { return "Warn_Dash"; }
    std::string_view Sound() const override { return "Jump"; }
    void AddNeeds(MonsterNeeds& needs) const override { needs.Add(BodyUse::Leap, Path); }
    void OnEnable() override;
    void Update(float dt) override;

private:
    float _leapingCounter = 0;
};

// Turns a part of the monster's body so that it aims at the hero.
class Aiming : public MonsterAnimationOnEnableCallback {
public:
    std::string ToRotate;  // path of the part that turns

    Aiming(std::string path, std::string toRotate)
        : MonsterAnimationOnEnableCallback(std::move(path)), ToRotate(std::move(toRotate)) {}
    std::shared_ptr<MonsterAnimationOnEnableCallback> Copy() const override { return CopyOf(*this); }
    void Initialize() override { _toRotate = Monster->FindPart(ToRotate); }
    void OnEnable() override {}
    void Update(float dt) override;
    void AddNeeds(MonsterNeeds& needs) const override;

private:
    Ref<Object> _toRotate;
};

// Frees the monster from the hero's chain hooks.
class BreakHook : public MonsterAnimationOnEnableCallback {
public:
    using MonsterAnimationOnEnableCallback::MonsterAnimationOnEnableCallback;
    std::shared_ptr<MonsterAnimationOnEnableCallback> Copy() const override { return CopyOf(*this); }
    void OnEnable() override;
};

// Moves the monster to the other side of the hero. If `PlatformSpace` is set, moves it to the free place
// nearest to the hero instead.
class Teleport : public MonsterAnimationOnEnableCallback {
public:
    Vec2 Offset;  // offset from the hero; x > 0: on the far side of him, as seen from the monster
    bool OnTheGround = false;
    std::shared_ptr<pellorin::PlatformSpace> PlatformSpace;

    explicit Teleport(std::string path, Vec2 offset = {})
        : MonsterAnimationOnEnableCallback(std::move(path)), Offset(offset) {}
    std::shared_ptr<MonsterAnimationOnEnableCallback> Copy() const override { return CopyOf(*this); }
    std::string_view Sound() const override { return "Teleport"; }
    void AddNeeds(MonsterNeeds& needs) const override { needs.Add(BodyUse::Arrival, Path); }
    void OnEnable() override;
};

}  // namespace pellorin
