/*
 * Plays the hero through input keys and frames. Waiting, tapping and settling all go through Step,
 * which sets the Return key for talks, heals the hero or stuns monsters as the shared flags
 * demand, runs one frame and then advances `passed`. Press changes a key without running a frame,
 * so several keys can be set for the same frame, as Legs does.
 */
#include "hands.h"

#include <algorithm>
#include <cmath>
#include <string>

#include "combat/defensive.h"
#include "dialogue/talking_ui_manager.h"
#include "engine/hero_control_state.h"
#include "engine/main_engine.h"
#include "hero/hero_manager.h"
#include "host/input/devices.h"
#include "host/input/key_code.h"
#include "host/scene/world.h"
#include "monsters/monster.h"
#include "progress/game_manager.h"
#include "scene/camera_tunnels.h"
#include "script.h"
#include "speakers.h"
#include "state.h"
#include "ui/chapter/key_item_pop_up.h"

namespace player {

using redev::quastel::HeroManager;

float passed = 0;
bool isAtRisk = false, isForgotten = false, isOnJourney = false, isSpared = false, isWatched = false;
double readSeconds = 0;

namespace {

void HoldMonsters() {
    constexpr float kStunTime = 0.3f;  // seconds
    for (const host::Ref<pellorin::Monster>& foe : pellorin::Monster::monsters) {
        if (foe && foe->IsValid() && !foe->isHeroFaction()) {
            // Renewed at each step while isForgotten holds; max keeps a longer stun that the
            // monster already has.
            foe->Defensive->StunDuration = std::max(foe->Defensive->StunDuration, kStunTime);
        }
    }
}

// Adds up reading time once per text, though Step passes the same words in frame after frame. A
// text of 34 bytes adds 2 seconds. The same words twice in a row count once.
void Read(const std::string& words) {
    constexpr double kBytesPerSecond = 17;  // six characters
    static std::string last;
    if (words != last) {
        last = words;
        readSeconds += static_cast<double>(words.size()) / kBytesPerSecond;
    }
}

}  // namespace

void Step() {
    constexpr int kTapInterval = 6;  // frames
    static int frame = 0;
    const auto* talks = redev::quastel::TalkingUIManager::Instance.Get();
    const bool isTalk = talks && talks->Owner().ActiveSelf();
    const bool isCard =
        (isOnJourney || isWatched) && redev::quastel::ImportantUIOpener::Showing();  // a key item's
    // Down in one frame of six and up in the other five, so that each press is a new one. The
    // counter stands still when there is nothing to skip, because && stops before it.
    host::Devices().Key(host::KeyCode::Return,
                        (isTalk || isCard) && !AwaitsPicture() && ++frame % kTapInterval == 0);
    if (isTalk) {
        Read(talks->_Text->Words);
    }
    if (HeroManager* hero = HeroManager::Instance.Get(); hero && !isAtRisk && !isOnJourney) {
        hero->Defender()->Heal();
    }
    if (isForgotten && !pellorin::DetainCamera::IsHeroLockedIn()) {
        HoldMonsters();
    }
    StepFrame();
    // isTalk was read before the frame, so the frame in which a talk opens still counts.
    passed += isTalk ? 0 : host::kFrameSeconds;
}

void Wait(float seconds) {
    // Rounds to the nearest whole frame; less than half a frame runs none.
    for (long frames = std::lround(seconds / host::kFrameSeconds); frames > 0; --frames) {
        Step();
    }
}

void Press(std::string_view input, bool down) {
    using host::KeyCode;
    if (AreLinesPictured() && redev::quastel::TalkingUIManager::Showing()) {
        down = false;  // the hero's keys would turn the page
    }
    // By key, because a click would strike towards the pointer.
    const bool isBlow = input == "MainAttack" || input == "SubAttack";
    host::Devices().Key(!isBlow ? KeyOf(input) : input == "MainAttack" ? KeyCode::J : KeyCode::K, down);
}

void Tap(std::string_view input) {
    Press(input, true);
    Step();
    Press(input, false);
}

bool IsAlive() {
    return HeroManager::Instance && HeroManager::Instance->Defender() &&
           HeroManager::Instance->Defender()->CurrentHealth.value > 0;
}

bool CanMove() {
    return IsAlive() && HeroManager::CanControlled();
}

bool IsNewcomer() {
    constexpr int kThirdDifficulty = 2;
    return isOnJourney && redev::QSManager::Instance->UserData.difficulty2 < kThirdDifficulty;
}

// True in the last 1.5 of every 7.5 seconds: at passed = 14 the remainder is 6.5, which is above
// 6, but at passed = 8 it is 0.5.
bool IsGreedy() {
    constexpr float kCalmTime = 6, kGreedyTime = 1.5f;  // seconds
    return IsNewcomer() && std::fmod(passed, kCalmTime + kGreedyTime) > kCalmTime;
}

void LetGo() {
    for (const char* key : {"Left", "Right", "Down", "Jump", "Dodge", "MainAttack", "SubAttack"}) {
        Press(key, false);
    }
}

bool Settle(float seconds) {
    constexpr float kQuietTime = 0.4f, kTryInterval = 0.5f;
    float quiet = 0, open = 0;
    // The limit is measured in `passed`, so talks don't use it up. Control must last 0.4 seconds
    // without a break, as one frame without it sets `quiet` back to 0.
    for (const float end = passed + seconds; passed < end && quiet < kQuietTime;) {
        Step();
        quiet = CanMove() ? quiet + host::kFrameSeconds : 0;
        const pellorin::MainEngine* engine = pellorin::MainEngine::Instance();
        const pellorin::UserInputState* state = engine ? engine->CurrentState().get() : nullptr;
        const bool isPage = state && state != engine->HeroControlState.get();
        open = isPage ? open + host::kFrameSeconds : 0;
        if (open > kTryInterval) {
            open = 0;
            Tap("Deny");
        }
    }
    return CanMove();
}

void Legs::Do(const Plan& plan) {
    Press("Left", plan.Way < 0);
    Press("Right", plan.Way > 0);
    const bool swims = HeroManager::Instance->InWater();  // stroke by stroke while the key is held
    Press("Jump", plan.Jumps && (swims || !_jumped));
    // With a steady Jumps on land, the key goes down at one call and up at the next. In water it
    // stays down.
    _jumped = plan.Jumps && !_jumped;
    Press("Down", plan.Drops);
    // Diving also holds the dodge key, but doesn't start the cooldown.
    Press("Dodge", plan.Dashes || (plan.Drops && swims));
    if (plan.Dashes) {
        // Do doesn't check this time itself; whoever makes the plan must compare it with `passed`.
        DashesAgain = passed + kDashCooldown;
    }
}

}  // namespace player
