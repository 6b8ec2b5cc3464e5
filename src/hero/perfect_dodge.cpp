#include "hero/perfect_dodge.h"

#include "bullets/boss_effects.h"
#include "combat/defensive.h"
#include "combat/fight_rests.h"
#include "components/game/music.h"
#include "components/game/sfx.h"
#include "cuisine/event_conditions.h"
#include "cuisine/guards.h"
#include "cuisine/hurt_effects.h"
#include "cuisine/older/charges.h"
#include "dialogue/last_words.h"
#include "dialogue/talking_ui_manager.h"
#include "hero/keys.h"
#include "host/input/input.h"
#include "host/scene/world.h"
#include "monsters/monster.h"
#include "progress/experience.h"
#include "progress/game_manager.h"
#include "tables/cuisines/cuisine_tables.h"
#include "weapons/energy.h"
#include "weapons/older/held_shield.h"
#include "weapons/raising_shield.h"

namespace redev::quastel {
namespace {

constexpr float kDodgeWindow = 0.07f;  // seconds after a hit in which the hero can still dodge it
// seconds after a conversation, a cut-scene or a panel in which nothing can hit the hero
constexpr float kGraceTime = 1;
// experience for a perfect dodge; the hero gets it once for each attacker
constexpr int kDodgeExperience = 13, kExperiencePerDifficulty = 10;

// seconds for which a monster is stunned after it has hit the raised shield
constexpr float kParryStunTime = 2;

constexpr InputName kDirections[] = {InputName::Left, InputName::Right, InputName::Up, InputName::Down};

// Returns whether the player moves the hero. `AnyKeyHeld` ignores sticks, so this also checks the directions.
bool PlayerMovesHero() {
    return IGameManager::Instance && IGameManager::Instance->HeroCanMove() &&
           (AnyKeyHeld() || std::ranges::any_of(kDirections, keys::Press));
}

// Returns whether the player's keys control the hero. They don't while a page or a conversation is open.
bool PlayerControlsHero() {
    const QSManager* game = QSManager::Instance;
    return !TalkingUIManager::Showing() && !(game && (game->Pause() || game->AnyUIOpened()));
}

// Returns whether the hero has raised a shield at the moment of the hit.
bool Parries() {
    const auto* older = arms::InputToUseShield::Instance();
    return pellorin::RaisingShield::WasJustRaised() || (older && older->IsActive());
}

constexpr std::string_view kSlowMotionReason = "a perfect dodge";
constexpr float kSlowSeconds = 0.45f;
constexpr float kSlowTimeScale = 0.1f;
constexpr float kSlowMusicPitch = 0.5f;

}  // namespace

// --- BulletTimeFx ---

void BulletTimeFx::Execute() {
    End();
    _timeSlowFx = kSlowSeconds;
    SetTimeScale(kSlowTimeScale, kSlowMotionReason);
    _bgm = BGMManager::Instance() ? BGMManager::Instance()->Current : nullptr;
    if (_bgm) {
        _originBGMPitch = _bgm->Pitch;
        _bgm->Pitch *= kSlowMusicPitch;
    }
}

void BulletTimeFx::Update(float) {
    if (_timeSlowFx > 0 && (_timeSlowFx -= Time().UnscaledDelta) <= 0) {
        End();
    }
}

void BulletTimeFx::OnDisable() {
    if (_timeSlowFx > 0) {
        End();
    }
}

void BulletTimeFx::End() {
    _timeSlowFx = 0;
    SetTimeScale(1, kSlowMotionReason);
    if (_bgm) {
        _bgm->Pitch = _originBGMPitch;
        _bgm = nullptr;
    }
}

// --- DefensiveDodgeAbort ---

void DefensiveDodgeAbort::Fields(FieldList& fields) {
    fields.Add("cooldown", cooldown).Add("Defensive", Defensive);
    fields.Add("DamageModuleCounter", DamageModuleCounter).Add("DodgeFx", DodgeFx);
    fields.Add("ParryFx", ParryFx);
    fields.Add("BulletTimeFx", BulletTimeFx).Add("BulletTimeDodgeModules", BulletTimeDodgeModules);
}

void DefensiveDodgeAbort::Update(float dt) {
    const float health = Defensive->CurrentHealth.value;
    if (DamageModuleCounter->Count >= 1) {
        _counter = kDodgeWindow;
        DamageModuleCounter->Count = 0;
        _healthRecorded = health;
    }
    Wakes = Wakes && !PlayerMovesHero();
    _graceTimeLeft = IsFightPaused() ? kGraceTime : _graceTimeLeft - dt;
    const bool hasWon = pellorin::BossDefeatFx::Defating || pellorin::LastWords::AreUnheard();
    Defensive->ApplyingAborted = Wakes || _graceTimeLeft > 0 || hasWon;
    if (_counter > 0 && KeyOkay() && health == _healthRecorded && _cooldownCounter <= 0) {
        _cooldownCounter = cooldown;
        Defensive->ApplyingAborted = true;  // until the next update, delayed hits do no damage
        Abort();
    }
    _cooldownCounter -= dt;
    _counter -= dt;
}

bool DefensiveDodgeAbort::KeyOkay() {
    return PlayerControlsHero() && (keys::Down(InputName::Dodge) || Parries());
}

void DefensiveDodgeAbort::Abort() {
    const Ref<Offensive> attacker = DamageModuleCounter->TranportingBelt.Offensive;
    if (_rewarded.insert(attacker).second && ExpManager::Instance()) {
        const int difficulty = ISavedGame::Instance ? ISavedGame::Instance->Difficulty() : 0;
        ExpManager::Instance()->Generate(difficulty * kExperiencePerDifficulty + kDodgeExperience,
                                         Owner().Position().XY());
    }
    if (BulletTimeDodgeModules) {
        BulletTimeDodgeModules->Input = {};
        BulletTimeDodgeModules->Calculate();
    }
    if (DodgeFx) {
        DodgeFx->Toggle(true);
    }
    if (BulletTimeFx) {
        BulletTimeFx->Execute();
    }
    pellorin::CountPerfectDodge();
    if (auto& dish = pellorin::CuisineData2List_c2::ManaSacrifice; dish.IsEquipt()) {
        const auto most = static_cast<float>(pellorin::Mana::Instance().Max());
        pellorin::HurtingToMana::Instance->Restore(most * dish.GetValueByLevel(2) / 100, dish, *Defensive);
    }
    if (Parries()) {
        dishes::ShieldRevenge::Fill();
        pellorin::Sfx::PlayOneShot("event:/Weapon/Shield/Parry", {});
        pellorin::ShieldEmpEffect::Instance->Launch(Defensive->WolrdPosition());
        if (ParryFx) {
            ParryFx->Toggle(true);
        }
        if (attacker && attacker->Monster) {
            attacker->Monster->Defensive->TryStun(kParryStunTime);
        }
    }
}

}  // namespace redev::quastel
