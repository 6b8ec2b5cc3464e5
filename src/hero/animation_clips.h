#pragma once

#include <string_view>
#include <vector>

#include "framework/names.h"
#include "host/animation/clip.h"

namespace redev::quastel {

// The layers of the hero's animation graph. Each weapon and each action names the layer that plays its clips.
enum class AnimationLayer {
    Main,
    SubMelee,
    MainStrong,
    SubStrong,
    Hurting,
    Bow,
    MainCharging,
    SubCharging,
    Reload,
    Undefined,
    ExtraArm,
    Count,
};

// All clips of the hero, set by src/content; any may be null. The class also chooses the sword chops in turn,
// and finds clips by their older names.
class HeroAnimations {
public:
    struct Played {
        const Clip* Clip;
        AnimationLayer Layer;
    };

    std::vector<const Clip*> SwordChops;
    const Clip *FallingSlash = nullptr, *Idle = nullptr, *Move = nullptr, *Roll = nullptr, *Jump = nullptr,
               *Fall = nullptr, *Grounded = nullptr, *Die = nullptr, *Telporting = nullptr,
               *Telported = nullptr, *Summon = nullptr, *Dash = nullptr, *JumperSlash = nullptr,
               *AirJUmp = nullptr, *QuickFall = nullptr, *KatanaDash = nullptr, *SwordDash = nullptr,
               *Katana = nullptr, *TurnAround = nullptr, *Chop = nullptr, *ChopDagger = nullptr,
               *EnSuiZan = nullptr, *Spear = nullptr, *ChopAxe = nullptr, *SubSword = nullptr,
               *SubAxe = nullptr, *LitPunch = nullptr, *Throw = nullptr, *StaffCast = nullptr,
               *StaffShoot = nullptr, *ShieldDefence = nullptr, *ShieldPunch = nullptr;
    std::vector<const Clip*> DrawTheBows;  // poses from an undrawn to a fully drawn bow
    const Clip *ReleaseTheBow = nullptr, *BowIdle = nullptr, *Untouchable = nullptr, *Tochable = nullptr,
               *HeroMachineGun = nullptr;

    // Throws std::out_of_range for an unknown name.
    Played FindKeyByOldAnimatorParameter(std::string_view name);
    // A second after the last chop, the series of chops starts again.
    void UpdateWith(float dt);
    // All single clips, without duplicates.
    std::vector<const Clip*> Clips() const;

private:
    Played NextChop();

    int _swordChopsIndex = 0;
    float _swordRestingCounter = 0;  // seconds until the series of chops starts again
};

}  // namespace redev::quastel
