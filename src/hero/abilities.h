#pragma once

#include "components/fx_manager.h"
#include "framework/after_images.h"
#include "framework/locomotion.h"
#include "host/animation/clip_graph.h"
#include "world/ground_checks.h"

// The hero's moves besides walking and jumping. HeroManager updates them in each frame in which the player
// controls the hero. Some need a key item. Each move starts a clip, which calls the method that moves him.
namespace redev::quastel {

class DashState;

// Whether the player owns the key item with this key.
bool HasKeyItem(std::string_view key);

// Dashes on the ground, and checks whether the hero stands on the ground.
class GroundDash : public Component {
public:
    static inline Ref<GroundDash> Instance;  // the enabled instance
    static inline ClipPlayer Play;           // clip of the last dash
    static inline bool IsGrounded = false;   // result of the last GroundCheck
    static inline Ref<Object> TheGround;

    Ref<FxManager> Fx;

    void Fields(FieldList& fields) override { fields.Add("Fx", Fx); }
    void OnEnable() override { Instance = *this; }
    void OnDisable() override { Instance = nullptr; }

    void Initialize();
    bool GroundCheck();
    static bool CanTrigger();
    void UpdateRuntime();

private:
    GroundChecker _feet;
};

class AirDash : public Component {
public:
    static inline Ref<AirDash> Instance;  // the enabled instance
    static inline ClipPlayer Play;        // clip of the last dash

    Ref<FxManager> Fx;

    void Fields(FieldList& fields) override { fields.Add("Fx", Fx); }
    void OnEnable() override { Instance = *this; }
    void OnDisable() override { Instance = nullptr; }

    static int DashingCount();  // dashes left until the hero lands
    static int MaxDashingCount();
    static bool TriggerAirDash();
    bool TryDash();  // returns whether the dash has begun
    void RealDash();
};

// Jumps in the air.
class AirJumpOnece : public Component {
public:
    int JumpCount = 0;  // jumps left until the hero lands

    void UpdateWith();
    int ResetJumpCount() { return JumpCount = JumpCountMax(); }
    static int JumpCountMax();

private:
    bool _lastFalling = false;
};

// Throws the hero straight down.
class QuickFallEventLisenter : public Component {
public:
    Ref<redev::Locomotion> Locomotion;
    Ref<redev::AfterImageFx> AfterImageFx;
    Ref<quastel::DashState> DashState;

    void Fields(FieldList& fields) override;
    void Execute();
};

}  // namespace redev::quastel
