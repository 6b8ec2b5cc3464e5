#pragma once

#include "components/fx_manager.h"
#include "framework/after_images.h"
#include "framework/locomotion.h"
#include "host/animation/clip_graph.h"
#include "world/ground_checks.h"

// The hero's moves besides walking and jumping. HeroManager updates these components in each frame in which
// the player can move the hero. Some moves need a key item. Each move starts a clip, and the clip calls the
// method that moves the hero.
namespace redev::quastel {

class DashState;

// Returns whether the player owns the key item with this key.
bool HasKeyItem(std::string_view key);

// Lets the hero dash on the ground. It also checks whether he stands on the ground.
class GroundDash : public Component {
public:
    static inline Ref<GroundDash> Instance;  // the component that is enabled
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
    static inline Ref<AirDash> Instance;  // the component that is enabled
    static inline ClipPlayer Play;        // clip of the last dash

    Ref<FxManager> Fx;

    void Fields(FieldList& fields) override { fields.Add("Fx", Fx); }
    void OnEnable() override { Instance = *this; }
    void OnDisable() override { Instance = nullptr; }

    static int DashingCount();  // returns how many more times the hero can dash before he lands
    static int MaxDashingCount();
    static bool TriggerAirDash();
    bool TryDash();  // returns whether the dash has started
    void RealDash();
};

// Lets the hero jump in mid-air.
class AirJumpOnece : public Component {
public:
    int JumpCount = 0;  // how many more times the hero can jump in mid-air before he lands

    void UpdateWith();
    int ResetJumpCount() { return JumpCount = JumpCountMax(); }
    static int JumpCountMax();

private:
    bool _lastFalling = false;
};

// Makes the hero fall straight down, very fast.
class QuickFallEventLisenter : public Component {
public:
    Ref<redev::Locomotion> Locomotion;
    Ref<redev::AfterImageFx> AfterImageFx;
    Ref<quastel::DashState> DashState;

    void Fields(FieldList& fields) override;
    void Execute();
};

}  // namespace redev::quastel
