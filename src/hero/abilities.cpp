/*
 * Decides whether the hero may dash, jump in mid-air or fall fast, and starts the clip or sets the
 * speed for it. GroundCheck stores its result in the static `GroundDash::IsGrounded`, which the
 * dashes and the mid-air jump read, so it has to run before them; otherwise they act on the
 * previous result. The air dash and the mid-air jump also need a count above 0, and key items
 * raise the limits of both.
 */
#include "hero/abilities.h"

#include "cuisine/event_conditions.h"
#include "cuisine/sword_arts.h"
#include "hero/hero_manager.h"
#include "hero/keys.h"
#include "tables/cuisines/cuisine_tables.h"

namespace redev::quastel {
namespace {

using pellorin::AnimationPriority;
using pellorin::CuisineData;
using pellorin::CuisineData2List_c1;

constexpr float kQuickFallVelocity = -5;  // units per second
constexpr float kWaterQuickFallVelocity = -6;

}  // namespace

// Without a saved game, the hero owns no key item.
bool HasKeyItem(std::string_view key) {
    return ISavedGame::Instance && ISavedGame::Instance->HasKeyItem(key);
}

// --- On the ground ---

void GroundDash::Initialize() {
    // If this object or its collider is missing, `_feet.Collider` is null and GroundCheck returns
    // false at each call.
    const Object* checker = HeroManager::Instance->Root->Find("FaceRoot/GroundChecker");
    _feet.Collider = checker ? checker->Get<Collider>() : nullptr;
    if (_feet.Collider) {
        _feet.Collider->IsTrigger = true;
    }
}

bool GroundDash::GroundCheck() {
    if (!_feet.Collider) {
        return false;
    }
    IsGrounded = _feet.Check();
    if (IsGrounded) {
        // While the hero is in the air, `TheGround` still refers to the ground that was found
        // last.
        TheGround = _feet.TheGround();
    }
    return IsGrounded;
}

bool GroundDash::CanTrigger() {
    return HeroManager::CanControlled() && IsGrounded && keys::Down(InputName::Dodge);
}

void GroundDash::UpdateRuntime() {
    if (pellorin::SwordArt::DashSlash.IsPlaying() || !CanTrigger() || keys::Press(InputName::Down)) {
        return;
    }
    pellorin::HeroAnimationGraph& graph = *HeroManager::Instance->HeroAnimationGraph;
    const HeroAnimations& clips = graph.HeroAnimations;
    // TryPlayOnce refuses a clip unless its priority is above the one that the layer holds, and
    // QuickFall ranks above GroundDash. Clear sets the layers back to Base, so that the dash can
    // start.
    if (graph.IsActive(clips.QuickFall, 0) || graph.IsActive(clips.Grounded, 0)) {
        graph.Clear();
    }
    if (!graph.TryPlayOnce(clips.Dash, clips.Idle, 0, AnimationPriority::GroundDash, Play)) {
        return;
    }
    if (Fx) {
        Fx->Play();
    }
    // This comes after the dash has started, so a refused dash doesn't stop the whirlwind.
    pellorin::PerformWhirlwind::Stop();
}

// --- In the air ---

int AirDash::DashingCount() {
    return HeroManager::Instance->AirDashingCount;
}

int AirDash::MaxDashingCount() {
    return HasKeyItem("DoubleAirDash") ? 2 : 1;
}

bool AirDash::TriggerAirDash() {
    return HeroManager::CanControlled() && keys::Down(InputName::Dodge) && !keys::Press(InputName::Down) &&
           DashingCount() > 0;
}

bool AirDash::TryDash() {
    if (!HeroManager::CanControlled() || GroundDash::IsGrounded || !keys::Down(InputName::Dodge) ||
        DashingCount() <= 0 || HeroManager::Instance->Dead) {
        return false;
    }
    pellorin::HeroAnimationGraph& graph = *HeroManager::Instance->HeroAnimationGraph;
    const HeroAnimations& clips = graph.HeroAnimations;
    if (!graph.TryPlayOnce(clips.Dash, clips.Fall, 0, AnimationPriority::AirDash, Play)) {
        return false;
    }
    RealDash();
    return true;
}

void AirDash::RealDash() {
    if (Fx) {
        Fx->Play();
    }
}

// For example, with the key item and a dish whose value is 1.9, the result is 2 + 1 = 3, because
// the cast drops the fraction. A dish at level 0 adds nothing.
int AirJumpOnece::JumpCountMax() {
    CuisineData& dish = CuisineData2List_c1::DoubleJump;
    const int more = dish.IsEquipt() && dish.GetLevel() > 0 ? static_cast<int>(dish.GetValueByLevel(0)) : 0;
    return (HasKeyItem("TripleJump") ? 2 : 1) + more;
}

void AirJumpOnece::UpdateWith() {
    if (!HeroManager::CanControlled() ||
        !(CuisineData2List_c1::DoubleJump.IsEquipt() || HasKeyItem("ImportantItem_DoubleJump"))) {
        return;
    }
    HeroManager& hero = *HeroManager::Instance;
    float rise = hero.Velocity().y;
    bool supported = GroundDash::IsGrounded || hero.InWater() || hero.IsWallClimbing;
    bool jump = JumpCount >= 1 && keys::Down(InputName::Jump) && !supported && !keys::Press(InputName::Down);
    // Refills the jumps on landing: the speed was 0 or less at the last call and isn't negative
    // now. Just after a jump from the ground, the feet may still touch it, but `_lastFalling` is
    // false by then, so nothing is refilled. A wall refills them at any speed.
    if ((supported && rise >= 0 && _lastFalling) || hero.IsWallClimbing) {
        ResetJumpCount();
    } else if (jump) {
        pellorin::HeroAnimationGraph& graph = *hero.HeroAnimationGraph;
        graph.PlayMainOnce(graph.HeroAnimations.AirJUmp, graph.HeroAnimations.Fall);
        hero.StopDash();
        --JumpCount;
    }
    _lastFalling = rise <= 0;
}

// --- Down ---

void QuickFallEventLisenter::Fields(FieldList& fields) {
    fields.Add("Locomotion", Locomotion).Add("AfterImageFx", AfterImageFx).Add("DashState", DashState);
}

void QuickFallEventLisenter::Execute() {
    DashState->DashingCounter = 0;
    bool dives = HeroManager::Instance->InWater() && HasKeyItem("WaterQuickFall");
    // The sideways speed becomes 0, too. Water alone doesn't change the fall: without the key item
    // it stays at -5.
    Locomotion->SetVelocity({0, dives ? kWaterQuickFallVelocity : kQuickFallVelocity, 0});
    AfterImageFx->SetEnabled(true);
    pellorin::CountMove();
}

}  // namespace redev::quastel
