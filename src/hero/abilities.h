#pragma once

#include "components/fx_manager.h"
#include "framework/after_images.h"
#include "framework/locomotion.h"
#include "host/animation/clip_graph.h"
#include "world/ground_checks.h"

// The hero's moves beyond walking and jumping. The hero updates them in each frame that the player controls;
// some need a key item. They begin clips, and the clips bring the motion.
namespace redev::quastel {

class DashState;

// Whether the saved game holds a key item, by its key.
bool HasKeyItem(std::string_view key);

// Dashes on the ground, and tells whether the hero stands on it.
class GroundDash : public Component {
public:
    static inline Ref<GroundDash> Instance;  // the enabled one
    static inline ClipPlayer Play;           // the last dash
    static inline bool IsGrounded = false;   // by the last GroundCheck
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
    static inline Ref<AirDash> Instance;  // the enabled one
    static inline ClipPlayer Play;        // the last dash

    Ref<FxManager> Fx;

    void Fields(FieldList& fields) override { fields.Add("Fx", Fx); }
    void OnEnable() override { Instance = *this; }
    void OnDisable() override { Instance = nullptr; }

    static int DashingCount();  // that are left until the hero lands
    static int MaxDashingCount();
    static bool TriggerAirDash();
    bool TryDash();  // true when it has begun
    void RealDash();
};

// Jumps in the air.
class AirJumpOnece : public Component {
public:
    int JumpCount = 0;  // that are left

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
