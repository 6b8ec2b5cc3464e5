/*
 * Recognizes two quick blows on one enemy and turns them into a series of cuts. Callback remembers
 * the last blow on each target; a matching second blow sets the damage and plays a clip. Each time
 * the clip switches a part of the hero on, one cut goes to the next enemy nearby. Meanwhile Slash,
 * called in each frame, hides the hero from physics and hits until the clip ends. Equip must come
 * first, since it provides the clip, the effect and the attacker of the cuts.
 */
#include "cuisine/phantom_slash.h"

#include <algorithm>

#include "combat/battle_manager.h"
#include "combat/nearest_monsters.h"
#include "components/game/fx_pool.h"
#include "hero/hero_manager.h"
#include "tables/cuisines/cuisine_tables.h"
#include "weapons/attack_data2.h"

namespace pellorin {
namespace {

constexpr float kBlowInterval = 0.2f;  // seconds within which two blows must hit to start the cuts
// Seconds in which the hero must not use his sword: after each blow, and after a series of cuts.
constexpr float kRestTime = 2, kLongRestTime = 3;
// greatest distance between the hero and an enemy that the cuts hit, in units
constexpr float kMaxDistance = 3;

bool IsDashSlash(const Ref<quastel::Offensive>& attacker) {
    return Contains(CuisineData2List_c1::KatanaDashSlashRecipe.Offensives, attacker);
}

}  // namespace

void FiolRHit::Refresh() {
    quastel::FindNearestMonster::Find(IHero::Instance->WorldPosition(), List, kMaxDistance);
}

void FiolRHit::Equip(CuisineData& dish) {
    _dish = &dish;
    const auto clips = dish.GetClips();
    Clip = clips.empty() ? nullptr : clips.front();
    if (!SlashFx || !SlashFx->IsValid()) {
        SlashFx = Fx::TryCreate(dish.GetAsset()->Find("SlashFx"), 5);
    }
    if (!Blade) {
        auto attack = std::make_shared<AttackData2>();
        attack->IsMelee = attack->IsSword = true;
        Blade = CreateObject("FiolaR").Add<quastel::Offensive>();
        Blade->Apply(attack);
    }
    // GetOrAdd keeps a single callback on the part when Equip runs again; a second one would
    // double the cuts.
    IHero::Instance->Figure()->Find("[FiolaSlash]")->GetOrAdd<FiolaRCallback>();
}

void FiolRHit::Update(float dt, CuisineData&) {
    DontAttackCounter -= dt;
    // True only in the frame in which the window closes. All targets share the window, and each
    // recorded blow restarts it.
    if (_counter > 0 && (_counter -= dt) <= 0) {
        _last.clear();
        DontAttackCounter = kRestTime;
    }
}

void FiolRHit::Callback(const quastel::AttackFormulaBelt& belt) {
    const AttackData2* attack = belt.offensive ? belt.offensive->AttackData2.get() : nullptr;
    if (!_dish || !_dish->IsEquipt() || !attack || !attack->IsMelee) {
        return;
    }
    // A sword hit during the rest isn't recorded and starts the rest anew; other melee hits go on.
    if (DontAttackCounter > 0 && attack->IsSword) {
        DontAttackCounter = kRestTime;
        return;
    }
    const float damage = belt.Result.Sum();
    auto last = std::ranges::find(_last, belt.defensive, &LastHit::Target);
    if (last == _last.end()) {
        last = _last.insert(last, LastHit{belt.defensive});
    } else if (last->Attacker != belt.offensive &&
               (IsDashSlash(last->Attacker) || IsDashSlash(belt.offensive))) {
        const float stronger = std::max(damage, last->Damage);
        _last.erase(last);
        BeginSlashes(stronger);
        return;
    }
    last->Attacker = belt.offensive;
    last->Damage = damage;
    _counter = kBlowInterval;
}

void FiolRHit::BeginSlashes(float damage) {
    // If the dish's number is 50, a stronger blow of 40 gives cuts of 60 each.
    Damage = damage * (1 + _dish->GetValueByLevel(0) / 100);
    Index = 0;
    Refresh();
    HeroAnimationGraph& graph = *quastel::HeroManager::Instance->HeroAnimationGraph;
    graph.Clear();
    ClipPlayer player;
    graph.TryPlayOnce(Clip, graph.HeroAnimations.Idle, 0, AnimationPriority::EndMotion, player);
}

bool FiolRHit::IsSlashing() {
    const quastel::HeroManager* hero = quastel::HeroManager::Instance.Get();
    return hero && hero->HeroAnimationGraph && hero->HeroAnimationGraph->IsActive(Clip, 0);
}

bool FiolRHit::Slash(quastel::HeroManager& hero) {
    const bool isGone = IsSlashing() && CuisineData2List_c2::FiolaR.IsEquipt();
    // Acts only on a change, at the start and at the end, so the long rest counts anew from the
    // end of the cuts.
    if (isGone != IsGone) {
        IsGone = isGone;
        hero.RigidBody2D->Simulated = !isGone;
        hero.HitArea->SetEnabled(!isGone);
        DontAttackCounter = kLongRestTime;
    }
    if (isGone) {
        // The caller skips the rest of the hero's update, so the clip must be advanced here, or it
        // would never end.
        hero.HeroAnimationGraph->Update();
    }
    return isGone;
}

void FiolRHit::SlashNextTarget() {
    if (!List.empty()) {
        // The index moves first: with three enemies the cuts go to 1, 2, 0. The remainder keeps it
        // in range when the list has become shorter.
        Index = (Index + 1) % List.size();
        if (quastel::Defensive* target = List[Index].Get()) {
            SlashFx->Launch(target->WolrdPosition());
            Blade->AttackData2->Damage = Damage;
            target->SendAttack2(Blade.Get());
            quastel::BattleManager::Instance().CameraShake("Hit");
        }
    }
    Refresh();
}

void FiolaRCallback::OnEnable() {
    // The part can also be enabled outside the clip; then there is no cut.
    if (FiolRHit::IsSlashing()) {
        FiolRHit::SlashNextTarget();
    }
}

}  // namespace pellorin
