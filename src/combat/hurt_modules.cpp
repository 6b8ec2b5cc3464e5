/*
 * Reacts to hits on the hero through modules in his defender's list. HeroUntouchableCounter lets
 * one hit through and then empties those that follow until its time is over. The other two
 * components show an effect for a while: one is told of each hit by HitCallback, and the other
 * polls the Count of a DamageModuleCounter. These two enter the list when enabled and leave it
 * when disabled, which does nothing if there is no hero.
 */
#include "combat/hurt_modules.h"

#include "combat/attack_formula.h"
#include "framework/geometry.h"
#include "hero/animation_graph.h"

namespace redev::quastel {
namespace {

// Returns the modules that change hits on the hero. Returns null if there is no hero.
DamageModules* HurtModules() {
    Defensive* hero = IHero::Instance ? IHero::Instance->Defender() : nullptr;
    return hero ? hero->PostModules.Get() : nullptr;
}

void Join(DamageModule* module) {
    if (DamageModules* modules = HurtModules(); modules && module) {
        modules->AppendDistincly(*module);
    }
}

void Leave(DamageModule* module) {
    if (DamageModules* modules = HurtModules(); modules && module) {
        modules->Remove(*module);
    }
}

void Show(const Ref<FxManager>& effect, bool on) {
    if (effect) {
        effect->Toggle(on);
    }
}

}  // namespace

// --- HeroUntouchableCounter ---

void HeroUntouchableCounter::Fields(FieldList& fields) {
    fields.Add("fxManager", fxManager).Add("Duration", Duration);
}

void HeroUntouchableCounter::Update(float dt) {
    counter -= dt;
    bool untouchable = counter > 0;
    // Acts only when the state changes, so the effect and the clip start once and not in each
    // frame.
    if (untouchable != _lastHurt) {
        Show(fxManager, untouchable);
        auto* graph = IHero::Instance ? IHero::Instance->AnimationGraph() : nullptr;
        // Only play an existing clip: a null clip would stop what plays on that layer, for example a shot.
        if (graph && graph->HeroAnimations.Untouchable) {
            const HeroAnimations& clips = graph->HeroAnimations;
            graph->PlayHurt(untouchable ? clips.Untouchable : clips.Tochable);
        }
    }
    _lastHurt = untouchable;
}

DamageTypes HeroUntouchableCounter::Calculate(DamageTypes input) {
    if (counter > 0) {
        return {};
    }
    bool isEasy = ISavedGame::Instance && ISavedGame::Instance->EasyMode();
    // The hit that starts the time still does its damage. With a Duration of 0.5, the hero is then
    // untouchable for 0.5 seconds, or 2.5 in the easy mode.
    counter = Duration + (isEasy ? kEasyModeExtraTime : 0);
    return input;
}

DamageTypes HeroUntouchableCounter::CalculateForUI(DamageTypes input) {
    // A preview must not start the time, so this reads the state of the effect and leaves
    // `counter` alone.
    return fxManager && fxManager->OnOff ? DamageTypes() : input;
}

// --- ActiveWhenHeroHitCallback ---

void ActiveWhenHeroHitCallback::Fields(FieldList& fields) {
    fields.Add("Cooldown", Cooldown).Add("ActiveFx", ActiveFx);
}

void ActiveWhenHeroHitCallback::OnEnable() {
    Show(ActiveFx, false);
    Join(this);
}

void ActiveWhenHeroHitCallback::OnDisable() {
    Show(ActiveFx, false);
    Leave(this);
}

void ActiveWhenHeroHitCallback::Update(float dt) {
    if (IsTimesUp(_counter, dt)) {
        Show(ActiveFx, false);
    }
}

void ActiveWhenHeroHitCallback::HitCallback(const AttackFormulaBelt& belt) {
    if (belt.Result.Sum() > 0) {
        Show(ActiveFx, true);
        // A further hit starts the full time again instead of adding to it.
        _counter = Cooldown;
    }
}

// --- ActiveWhenHeroHurt ---

void ActiveWhenHeroHurt::Fields(FieldList& fields) {
    fields.Add("HurtPipeLineModule", HurtPipeLineModule).Add("Cooldown", Cooldown).Add("ActiveFx", ActiveFx);
}

void ActiveWhenHeroHurt::OnEnable() {
    Show(ActiveFx, false);
    Join(HurtPipeLineModule.Get());
}

void ActiveWhenHeroHurt::OnDisable() {
    Show(ActiveFx, false);
    Leave(HurtPipeLineModule.Get());
}

void ActiveWhenHeroHurt::Update(float dt) {
    if (_counter > 0) {
        if (IsTimesUp(_counter, dt)) {
            Show(ActiveFx, false);
        }
    } else if (HurtPipeLineModule && HurtPipeLineModule->Count >= 1) {
        Show(ActiveFx, true);
        // Hits during the effect only raise Count, and any number of them causes one more showing.
        // With a Cooldown of 2 and hits at 0, 0.5 and 1.5 seconds, the effect shows from 0 to 2
        // and again until about 4.
        HurtPipeLineModule->Count = 0;
        _counter += Cooldown;
    }
}

}  // namespace redev::quastel
