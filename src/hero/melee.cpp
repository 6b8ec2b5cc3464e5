/*
 * Turns the object of a weapon into a hit box and reacts to its hits. HeroMelee2::Setup adds the
 * parts of the attack and puts HitStuckFx among its damage modules. Calculate then plays the hit
 * effect and may start a hit stop, which Update counts down. Bind gives HitStuckFx the parts of
 * the hero that a hit stop affects.
 */
#include "hero/melee.h"

#include "combat/attack_data.h"
#include "combat/battle_manager.h"
#include "combat/built_in_modules.h"
#include "combat/trigger_attack.h"
#include "framework/hierarchy.h"
#include "hero/hero_manager.h"
#include "progress/user_status.h"
#include "world/water.h"

namespace redev::quastel {

// --- HitStuckFx ---

void HitStuckFx::Fields(FieldList& fields) {
    fields.Add("hitStuckCooldown", hitStuckCooldown)
        .Add("DefensiveFx", DefensiveFx)
        .Add("HeroLookingTarget", HeroLookingTarget)
        .Add("Offensive", Offensive);
}

void HitStuckFx::OnDestroy() {
    // Effects made by Replace have no parent, so they wouldn't disappear together with this
    // object.
    if (FxManager) {
        Destroy(&FxManager->Owner());
    }
}

void HitStuckFx::Replace(const redev::FxManager& effects) {
    // If the old effects sit on this very object, destroying their owner would destroy this
    // component too.
    if (FxManager && &FxManager->Owner() != &Owner()) {
        DestroyNow(&FxManager->Owner());
    }
    FxManager = Instantiate(effects);  // has no parent, so it stays where the blow has hit
}

void HitStuckFx::ReplaceBy(const DamageTypes& damage) {
    const DefaultFxManager* usual = DefaultFxManager::Instance();
    if (!usual) {
        return;
    }
    const float highest = damage.Highest();
    const std::pair<float, const Ref<redev::FxManager>&> kinds[] = {
        {damage.Poison, usual->PoisonHit}, {damage.Sharpness, usual->Sharpness},
        {damage.Spike, usual->Spike},      {damage.Electricity, usual->Eletric},
        {highest, usual->MassHit},
    };
    // The first kind with the highest value wins: with poison 2 and spike 2, the poison effect is
    // used. The last entry holds the highest value itself, so the search also ends well when a
    // kind that isn't listed is highest.
    const auto& strongest = *std::ranges::find(kinds, highest, [](const auto& kind) { return kind.first; });
    if (strongest.second) {
        Replace(*strongest.second);
    }
}

// Returns the damage unchanged. As a damage module it only learns of the hit.
DamageTypes HitStuckFx::Calculate(DamageTypes input) {
    quastel::Defensive* target = Defensive();
    if (!target || !Offensive || target->ApplyingAborted) {
        return input;
    }
    if (FxManager) {
        FxManager->PlayAt(target->Place());
    }
    const bool stops = Offensive->HitStuck() && !pellorin::UserStatus::Current().GrowingStatus.RemoveHitStuck;
    // The cooldown restarts at each hit that gets this far, even if the hero isn't stopped.
    // HitStuck() is read before, so that this hit's own cooldown can't affect it.
    Offensive->HitStuckCoolDownCounter = kHitStopCooldown;
    if (stops && target->HitStuck) {
        if (DefensiveFx) {
            DefensiveFx->HitStuck(hitStuckCooldown);
        }
        if (HeroLookingTarget) {
            HeroLookingTarget->SetEnabled(false);
        }
        _counter = hitStuckCooldown;
    }
    return input;
}

void HitStuckFx::Update(float dt) {
    // Without this test, aiming would be enabled in each frame, even while a dash keeps it
    // disabled.
    if (_counter <= 0) {
        return;
    }
    _counter -= dt;
    if (_counter <= 0 && HeroLookingTarget) {
        HeroLookingTarget->SetEnabled(true);
    }
}

// A hit stop disables aiming, and `Update` enables it again afterwards. If the hero changes his weapon during
// the hit stop, `Update` no longer runs, so this must enable aiming.
void HitStuckFx::OnDisable() {
    if (std::exchange(_counter, 0.0f) > 0 && HeroLookingTarget) {
        HeroLookingTarget->SetEnabled(true);
    }
}

// --- HeroMelee2 ---

void HeroMelee2::Fields(FieldList& fields) {
    fields.Add("HitStuckFx", HitStuckFx).Add("Offensive", Offensive).Add("Fx", Fx);
}

void HeroMelee2::OnEnable() {
    // Before Setup has run, HitStuckFx can be null. Setup then calls Bind itself.
    if (HeroManager::Instance && HitStuckFx) {
        Bind(*HeroManager::Instance);
    }
}

// Can run more than once for the same object: GetOrAdd reuses the parts that exist, and the module
// is added only if it isn't in the list.
void HeroMelee2::Setup() {
    std::vector<Collider*> colliders;
    Owner().CollectBelow(colliders, true);
    for (Collider* collider : colliders) {
        collider->Owner().Layer = BattleManager::AttackerLayer;
        collider->IsTrigger = true;
    }
    Owner().GetOrAdd<TriggerAttack_2>().Setup();
    Offensive = Owner().GetOrAdd<quastel::Offensive>();
    Offensive->Setup();
    HitStuckFx = Owner().GetOrAdd<quastel::HitStuckFx>();
    HitStuckFx->Offensive = Offensive;
    Owner().GetOrAdd<WaterSwingFx>();
    if (!HitStuckFx->FxManager && Offensive->AttackData && !Offensive->AttackData2) {
        HitStuckFx->ReplaceBy(Offensive->AttackData->Damage);
    }
    Offensive->SetEnabled(true);
    if (!Offensive->DamageModules().Contains(*HitStuckFx)) {
        Offensive->DamageModules().AppendDistincly(*HitStuckFx);
    }
    if (HeroManager::Instance) {
        Bind(*HeroManager::Instance);
    }
}

void HeroMelee2::Bind(HeroManager& hero) {
    HitStuckFx->DefensiveFx = hero.DefensiveFx;
    HitStuckFx->HeroLookingTarget =
        hero.Animator2 ? hero.Animator2->Owner().GetBelow<HeroLookingTarget>(true) : nullptr;
}

void WaterSwingFx::Toggle(bool) {
    const HeroManager* hero = HeroManager::Instance.Get();
    if (hero && hero->InWater()) {
        const Vec2 place = Owner().Position().XY();
        WaterCheckerManager::BubbleDash(place, place * -1);
    }
}

}  // namespace redev::quastel
