#include "hands.h"

#include <algorithm>

#include "combat/defensive.h"
#include "dialogue/talking_ui_manager.h"
#include "hero/hero_manager.h"
#include "host/input/devices.h"
#include "host/input/key_code.h"
#include "host/scene/world.h"
#include "monsters/monster.h"
#include "scene/camera_tunnels.h"
#include "script.h"
#include "state.h"

namespace player {

using redev::quastel::HeroManager;

float passed = 0;
bool isAtRisk = false, isForgotten = false;

namespace {

void HoldMonsters() {
    constexpr float kAWhile = 0.3f;  // seconds
    for (const host::Ref<pellorin::Monster>& foe : pellorin::Monster::monsters) {
        if (foe && foe->IsValid() && !foe->isHeroFaction()) {
            foe->Defensive->StunDuration = std::max(foe->Defensive->StunDuration, kAWhile);
        }
    }
}

}  // namespace

void Step() {
    constexpr int kBetweenTaps = 6;  // frames
    static int frame = 0;
    const auto* talks = redev::quastel::TalkingUIManager::Instance.Get();
    const bool isTalk = talks && talks->Owner().ActiveSelf();
    host::Devices().Key(host::KeyCode::Return, isTalk && ++frame % kBetweenTaps == 0);
    if (!isAtRisk) {
        HeroManager::Instance->Defender()->Heal();
    }
    if (isForgotten && !pellorin::DetainCamera::Holds()) {
        HoldMonsters();
    }
    StepFrame();
    passed += isTalk ? 0 : host::kFrameSeconds;
}

void Press(std::string_view input, bool down) {
    host::Devices().Key(KeyOf(input), down);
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

}  // namespace player
