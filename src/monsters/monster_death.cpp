#include "combat/battle_manager.h"
#include "combat/defensive.h"
#include "hero/animation_graph.h"
#include "monsters/action_council.h"
#include "monsters/cage.h"
#include "monsters/defensive_modules.h"
#include "monsters/event_delegate.h"
#include "monsters/health_bar.h"
#include "monsters/monster.h"
#include "monsters/monster_actions.h"
#include "monsters/monster_data2.h"
#include "monsters/monster_list.h"
#include "monsters/moving_method.h"
#include "monsters/targets.h"
#include "scene/battle_area.h"
#include "ui/chapter/flies_at_lid.h"

// How a monster dies and comes back.
namespace pellorin {

// A boss without health still lives until his spell card has lasted long enough to be broken.
bool Monster::IsDead() const {
    return _dead || !Root || !Defensive ||
           (Defensive->CurrentHealth.value <= 0 && CanBreakCard() &&
            (_killed || GetNextHealthThreshold() <= 0));
}

void Monster::Kill() {
    if (Defensive) {
        Defensive->CurrentHealth.SetRate(0);
        Defensive->CurrentHealth.value = 0;
        _killed = true;
    }
}

// Kills the minions that were summoned by this monster's actions (`SummonMinion`).
void Monster::KillMinions() {
    for (const auto& action : AllActions) {
        if (auto* summoning = dynamic_cast<CustomeAction2*>(action.get())) {
            for (const auto& minion : summoning->Minions) {
                minion->Kill();
            }
        }
    }
}

// Kills the minions that the monster summons repeatedly (`Spawns` in the data of its kind).
void Monster::KillAllMinions() {
    for (const auto& spawn : _spawns) {
        spawn->KillAll();
    }
}

void Monster::KillAllEnemy() {
    for (const Ref<Monster>& monster : monsters) {
        if (monster && !monster->isHeroFaction()) {
            monster->Kill();
        }
    }
}

void Monster::Die() {
    End(true);
}

// Lets the monster die. If `beaten` is false, it is only removed: it drops nothing, and this doesn't count as
// a victory.
void Monster::End(bool beaten) {
    Fall(beaten);
    EndSpellCard(beaten);
    NotifyOfDeath(beaten);
}

void Monster::Fall(bool beaten) {
    Graph->SetSpeed(1);
    HealthBarUpdater->Hide();
    _inRange = false;
    Defensive->Die();
    Defensive->ClearDeBuffs();
    if (SupervisingFx) {
        SupervisingFx->SetPlaying(false);
    }
    if (StickingStatus) {
        StickingStatus->Detach();
    }
    SetVelocity({});
    if (beaten) {
        Drop2();
    }
    const bool byHero = beaten && !_killed;
    if (byHero && !_isHeroFaction && SpellCards.empty()) {
        FliesAtLid::ThrowHelper(*Root);
    }
    _dead = true;
    AbortAttacks(*this);
    Play(Asset.Die);
    Disable(AllActions);
    for (const auto& action : AllActions) {
        action->Die(*this);
    }
    Defensive->Deactivate();
    KillAllMinions();
    ResetMovingColliderLayer();
}

void Monster::NotifyOfDeath(bool beaten) {
    for (const auto& updater : ExtraUpdaters) {
        updater->Die();
    }
    if (beaten) {
        MonsterData.Died(*this);
    }
    MonsterList::Instance().Remove_(*this);
    for (const auto& plugIn : _delegates) {
        plugIn->Die(*this);
    }
    if (MovingMethod2) {
        MovingMethod2->Died(*this);
    }
    for (const auto& cage : Cages) {
        cage->DeActivate();
    }
    if (DodgeSensor) {
        DodgeSensor->Deactivate();
    }
}

// Drops the monster's item when it dies for the first time. A revived monster drops nothing.
void Monster::Drop2() {
    if (!std::exchange(_dropped, true) && _toDrop3) {
        quastel::BattleManager::Instance().Drop(*_toDrop3, WorldPosition());
    }
}

void Monster::Park() {
    SetWorldPosition(BattleArea::OuterSpace());
}

// Creates a dead monster out of sight, which `Revive` later brings into the fight. Nobody is notified of this
// first death, and the monster drops nothing.
std::shared_ptr<Monster> Monster::MakeParked(MonsterData2& data, bool isHero) {
    auto monster = std::make_shared<Monster>(data.Key(), data, isHero);
    if (monster->IsValid()) {
        monster->Kill();
        monster->Park();
        monster->_dead = true;
        monster->_inRange = false;
        Disable(monster->AllActions);
        monster->Defensive->Deactivate();
        if (monster->DodgeSensor) {
            monster->DodgeSensor->Deactivate();
        }
        MonsterList::Instance().Remove_(*monster);
    }
    return monster;
}

void Monster::Revive(Vec2 position) {
    if (!Root) {
        return;
    }
    if (auto* flies = Root->Get<FliesAtLid>()) {
        DestroyNow(flies);
    }
    if (StickingStatus) {
        StickingStatus->Detach();
    }
    ResetMovingColliderLayer();
    Defensive->CurrentHealth.SetRate(1);
    Defensive->Revive();
    _dead = _killed = false;
    _inRange = true;
    PlaceOnFeet(*this, position);
    Defensive->ClearDeBuffs();
    Defensive->ClearStun();  // the hit that has killed the monster may also have stunned it
    Defensive->Activate();
    if (DodgeSensor) {
        DodgeSensor->Activate();
    }
    Enable(AllActions);
    Play(Asset.Idle);
    if (!Contains(monsters, Ref<Monster>(*this))) {
        monsters.emplace_back(*this);
    }
    MonsterList::Instance().AddMonsterDistinctly(*this);
    for (const auto& plugIn : _delegates) {
        plugIn->Revive(*this);
    }
    if (MovingMethod2) {
        MovingMethod2->Revived(*this);
    }
}

void Monster::Destroy() {
    if (Root && !_dead) {
        End(false);
    }
    TakeAway();
}

void Monster::Clear() {
    for (const Ref<Monster>& monster : std::exchange(monsters, {})) {
        if (monster) {
            monster->Destroy();
        }
    }
}

}  // namespace pellorin
