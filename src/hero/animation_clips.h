#pragma once

#include <string_view>
#include <vector>

#include "framework/names.h"
#include "host/animation/clip.h"

namespace redev::quastel {

// The layers of the hero's animation graph. For each weapon and each action there is a layer on which its
// clips play.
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

// All clips of the hero. Code in src/content sets them; some may be null. This class also chooses the next
// clip when he chops with a sword, and finds clips by their older names.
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
    std::vector<const Clip*> DrawTheBows;  // poses of the hero with a bow, from not drawn to fully drawn
    const Clip *ReleaseTheBow = nullptr, *BowIdle = nullptr, *Untouchable = nullptr, *Tochable = nullptr,
               *HeroMachineGun = nullptr;

    // Throws std::out_of_range if there is no such name.
    Played FindKeyByOldAnimatorParameter(std::string_view name);
    // Call this in each frame. If the hero hasn't chopped with his sword for a second, his next chop is the
    // first one of the series again.
    void UpdateWith(float dt);
    // Returns all clips except those in `SwordChops` and `DrawTheBows`. Each is in the list only once.
    std::vector<const Clip*> Clips() const;

private:
    Played NextChop();

    int _swordChopsIndex = 0;
    float _swordRestingCounter = 0;  // seconds until the series begins with its first chop again
};

}  // namespace redev::quastel
