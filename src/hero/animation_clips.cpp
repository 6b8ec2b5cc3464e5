/*
 * Maps older names to the hero's clips and their layers, and keeps the position in his series of
 * sword chops. Most names are looked up in a fixed table, but "ChopForward" takes the next clip of
 * `SwordChops` and starts a timer. UpdateWith counts that timer down and returns to the first chop
 * when it runs out, so the series depends on both being called.
 */
#include "hero/animation_clips.h"

#include <stdexcept>

namespace redev::quastel {
namespace {

// If the hero hasn't chopped for this many seconds, his next chop is the first one of the combo again.
constexpr float kChopRest = 1;

using Member = const Clip* HeroAnimations::*;
// Clips reads this list, so a new clip member has to be added here or Clips leaves it out. These
// are pointers to members, so the clips that are set at the time of the call count.
constexpr Member kClips[] = {
    &HeroAnimations::FallingSlash,   &HeroAnimations::Idle,        &HeroAnimations::Move,
    &HeroAnimations::Roll,           &HeroAnimations::Jump,        &HeroAnimations::Fall,
    &HeroAnimations::Grounded,       &HeroAnimations::Die,         &HeroAnimations::Telporting,
    &HeroAnimations::Telported,      &HeroAnimations::Summon,      &HeroAnimations::Dash,
    &HeroAnimations::JumperSlash,    &HeroAnimations::AirJUmp,     &HeroAnimations::QuickFall,
    &HeroAnimations::KatanaDash,     &HeroAnimations::SwordDash,   &HeroAnimations::Katana,
    &HeroAnimations::TurnAround,     &HeroAnimations::Chop,        &HeroAnimations::ChopDagger,
    &HeroAnimations::EnSuiZan,       &HeroAnimations::Spear,       &HeroAnimations::ChopAxe,
    &HeroAnimations::SubSword,       &HeroAnimations::SubAxe,      &HeroAnimations::LitPunch,
    &HeroAnimations::Throw,          &HeroAnimations::StaffCast,   &HeroAnimations::StaffShoot,
    &HeroAnimations::ShieldDefence,  &HeroAnimations::ShieldPunch, &HeroAnimations::ReleaseTheBow,
    &HeroAnimations::BowIdle,        &HeroAnimations::Untouchable, &HeroAnimations::Tochable,
    &HeroAnimations::HeroMachineGun,
};

struct OldName {
    std::string_view Name;
    Member Clip;
    AnimationLayer Layer;
};
constexpr OldName kOldNames[] = {
    {"Jump", &HeroAnimations::Jump, AnimationLayer::Main},
    {"Roll", &HeroAnimations::Roll, AnimationLayer::Main},
    {"QuickFall", &HeroAnimations::QuickFall, AnimationLayer::Main},
    {"HeroChopDagger", &HeroAnimations::ChopDagger, AnimationLayer::Main},
    {"Axe", &HeroAnimations::ChopAxe, AnimationLayer::Main},
    {"OneHandSpear", &HeroAnimations::Spear, AnimationLayer::Main},
    {"Katana", &HeroAnimations::Katana, AnimationLayer::Main},
    {"HeroKatanaDash", &HeroAnimations::KatanaDash, AnimationLayer::Main},
    {"SubSwordHack", &HeroAnimations::SubSword, AnimationLayer::SubMelee},
    {"SubAxeHack", &HeroAnimations::SubAxe, AnimationLayer::SubMelee},
    {"LitPunch", &HeroAnimations::LitPunch, AnimationLayer::SubMelee},
    {"HeroMachineGun", &HeroAnimations::HeroMachineGun, AnimationLayer::SubMelee},
    {"HeroThrow", &HeroAnimations::Throw, AnimationLayer::MainStrong},
    {"HeroSpellCast", &HeroAnimations::StaffCast, AnimationLayer::MainStrong},
    {"HeroStaffShootBullet", &HeroAnimations::StaffShoot, AnimationLayer::MainStrong},
    {"HeroSummon", &HeroAnimations::Summon, AnimationLayer::MainStrong},
};

}  // namespace

// A lookup of "ChopForward" moves the series on by one chop, so ask once per blow and keep the
// result. The returned clip is null if its member isn't set.
HeroAnimations::Played HeroAnimations::FindKeyByOldAnimatorParameter(std::string_view name) {
    if (name == "ChopForward") {
        return NextChop();
    }
    for (const OldName& old : kOldNames) {
        if (old.Name == name) {
            return {this->*old.Clip, old.Layer};
        }
    }
    throw std::out_of_range(std::string(name));
}

HeroAnimations::Played HeroAnimations::NextChop() {
    // Leaves before the modulo below, which would divide by zero.
    if (SwordChops.empty()) {
        return {nullptr, AnimationLayer::Main};
    }
    // The stored index may equal the size of the list, and the modulo brings it back to 0. With
    // three chops, the calls return 0, 1, 2 and then 0 again. It also keeps the index in range if
    // the list has become shorter.
    auto chop = static_cast<size_t>(_swordChopsIndex) % SwordChops.size();
    _swordChopsIndex = static_cast<int>(chop) + 1;
    // The time runs from the start of this chop, not from the end of its clip, and each chop
    // starts it anew.
    _swordRestingCounter = kChopRest;
    return {SwordChops[chop], AnimationLayer::Main};
}

void HeroAnimations::UpdateWith(float dt) {
    // Once the time is up, the counter is 0 or less, so the index is reset just once per pause.
    if (_swordRestingCounter > 0) {
        _swordRestingCounter -= dt;
        if (_swordRestingCounter <= 0) {
            _swordChopsIndex = 0;
        }
    }
}

std::vector<const Clip*> HeroAnimations::Clips() const {
    std::vector<const Clip*> clips;
    for (Member member : kClips) {
        const Clip* clip = this->*member;
        // Two members may share a clip; the search keeps the second one out.
        if (clip && std::find(clips.begin(), clips.end(), clip) == clips.end()) {
            clips.push_back(clip);
        }
    }
    return clips;
}

}  // namespace redev::quastel
