#pragma once

#include <unordered_set>

#include "combat/fight_frame.h"
#include "combat/hurt_modules.h"
#include "framework/pipeline.h"
#include "host/sound/source.h"

// The hero's perfect dodge. A hit on the hero does its damage a moment later. If the player presses the dodge
// key before this, the hero isn't hurt. The game then runs in slow motion for a moment, and some of his
// dishes have an effect.
namespace redev::quastel {

// Slow motion for a moment of real time.
class BulletTimeFx : public Component {
public:
    void Update(float dt) override;
    void OnDisable() override;  // the game runs at its usual speed again
    void Execute();

private:
    void End();

    float _timeSlowFx = 0;  // seconds of real time until the slow motion ends
    Ref<SoundSource> _bgm;  // the music, which also plays more slowly
    float _originBGMPitch = 1;
};

struct BulletTimeDodgeData {};

// Modules that add further effects to a perfect dodge.
class BulletTimeDodgeModules : public Pipeline<BulletTimeDodgeData> {};

// Checks for hits on the hero and for the dodge key. While a defeated boss falls, all hits are ignored. They
// are also ignored after the hero has woken up at a save point, until the player presses a key, because
// players may not look at the screen yet.
class DefensiveDodgeAbort : public Component {
public:
    static constexpr int kOrder = FightFrame::Dodges;
    // True after the hero has woken up at a save point, until the player presses a key. While this is true,
    // hits on the hero are ignored.
    static inline bool Wakes = false;

    float cooldown = 1;  // seconds after a perfect dodge until the next one is possible
    Ref<quastel::Defensive> Defensive;
    Ref<quastel::DamageModuleCounter> DamageModuleCounter;  // counts the hits on the hero
    Ref<FxManager> DodgeFx, ParryFx;  // DodgeFx plays at a perfect dodge, a parry with a shield plays both
    Ref<quastel::BulletTimeFx> BulletTimeFx;
    Ref<quastel::BulletTimeDodgeModules> BulletTimeDodgeModules;

    void Fields(FieldList& fields) override;
    void Update(float dt) override;

private:
    static bool KeyOkay();
    void Abort();

    float _healthRecorded = 0;  // the hero's health at the moment of the last hit
    float _cooldownCounter = 0;
    // seconds for which hits are still ignored after a conversation, a cut-scene or a panel
    float _graceTimeLeft = 0;
    float _counter = 0;  // seconds for which the player can still avoid the last hit by dodging or parrying
    std::unordered_set<Ref<Offensive>> _rewarded;  // attackers that have already given the hero experience
};

}  // namespace redev::quastel
