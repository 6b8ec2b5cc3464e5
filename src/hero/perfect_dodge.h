#pragma once

#include <unordered_set>

#include "combat/fight_frame.h"
#include "combat/hurt_modules.h"
#include "framework/pipeline.h"
#include "host/sound/source.h"

// The hero's perfect dodge: a hit on the hero counts a moment after it lands, and he escapes it if the player
// presses the dodge key in that moment. Time slows down, and his dishes reward him.
namespace redev::quastel {

// Slows the game down for a moment of real time.
class BulletTimeFx : public Component {
public:
    void Update(float dt) override;
    void OnDisable() override;  // restores the usual speed of the game
    void Execute();

private:
    void End();

    float _timeSlowFx = 0;  // seconds that are left, of real time
    Ref<SoundSource> _bgm;  // the music, which plays slower meanwhile
    float _originBGMPitch = 1;
};

struct BulletTimeDodgeData {};

// Modules that add further effects to each perfect dodge.
class BulletTimeDodgeModules : public Pipeline<BulletTimeDodgeData> {};

// Watches the hits on the hero and the dodge key. Ignores all hits while a defeated boss collapses. After the
// hero has woken at a save point, it also ignores hits until the player presses a key, because the player may
// still be looking away.
class DefensiveDodgeAbort : public Component {
public:
    static constexpr int kOrder = FightFrame::Dodges;
    // True after the hero has woken at a save point, until the player presses a key.
    static inline bool Wakes = false;

    float cooldown = 1;  // seconds between two perfect dodges
    Ref<quastel::Defensive> Defensive;
    Ref<quastel::DamageModuleCounter> DamageModuleCounter;  // counts the hits on the hero
    Ref<FxManager> DodgeFx, ParryFx;  // ParryFx: shown as well if a shield parried the hit
    Ref<quastel::BulletTimeFx> BulletTimeFx;
    Ref<quastel::BulletTimeDodgeModules> BulletTimeDodgeModules;

    void Fields(FieldList& fields) override;
    void Update(float dt) override;

private:
    static bool KeyOkay();
    void Abort();

    float _healthRecorded = 0;  // the hero's health when the last hit landed
    float _cooldownCounter = 0;
    float _looksUp = 0;  // seconds for which hits are still ignored, after a conversation, cutscene or panel
    float _counter = 0;  // seconds in which the last hit can still be dodged
    std::unordered_set<Ref<Offensive>> _rewarded;  // attackers for which the hero got experience
};

}  // namespace redev::quastel
