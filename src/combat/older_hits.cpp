#include "combat/older_hits.h"

#include <algorithm>

#include "combat/attack_formula.h"
#include "combat/battle_manager.h"
#include "combat/corpses.h"
#include "combat/defensive_fx.h"
#include "combat/fight_rests.h"
#include "combat/offensive.h"
#include "combat/older_bullets.h"
#include "framework/layers.h"
#include "hero/hero_manager.h"
#include "host/physics/physics.h"
#include "progress/user_status.h"
#include "ui/chapter/flies_at_lid.h"
#include "world/water.h"

namespace redev::quastel {
namespace {

// Shakes the camera when the hero's own older blows (`IHero::Melee`) hit something.
void HeroHitShakeCamera(const IOffensive& offensive) {
    if (IHero::Instance && IHero::Instance->Melee() == &offensive) {
        BattleManager::Instance().CameraShake("Hit");
    }
}

}  // namespace

// --- AttackSender ---

void AttackSender::Touch(const host::Collider& collider) {
    _colliders.clear();
    host::Overlap(collider, _colliders, ReceiverFilter);
    // The cap limits how many entries Overlap can write to `_defensives`; colliders beyond it are
    // dropped without regard to distance.
    _colliders.resize(std::min(_colliders.size(), kMaxFound));
}

// Leaves only the fitting colliders in `_colliders` and returns their number. `fits` must handle
// null, for a collider without a receiver.
int AttackSender::Find(const host::Collider& collider, bool (*fits)(IDefensive* found)) {
    Touch(collider);
    std::erase_if(_colliders, [fits](const host::Collider* touched) {
        return !fits(BattleManager::Instance().GetReciever(*touched));
    });
    return CountOf(_colliders);
}

// Stops at the first touched collider that belongs to the hero's side. Count is the number of all
// touched colliders, while Defensives holds that one match; without a match the result is empty.
OverlapResult AttackSender::HasHero(const host::Collider& collider) {
    Touch(collider);
    for (const host::Collider* touched : _colliders) {
        if (FactionManager::Instance().Hero.TryGet(*touched, _defensives[0])) {
            return {.Count = CountOf(_colliders),
                    .Nearest = _defensives[0]->Collider(),
                    .Defensives = std::span(_defensives).first(1)};
        }
    }
    return {};
}

OverlapResult AttackSender::Overlap(const ICaster& caster, const Faction* faction) {
    if (!faction) {
        throw std::invalid_argument("caster.Faction");
    }
    host::Collider& range = *caster.Collider();
    range.SetEnabled(true);
    Touch(range);

    OverlapResult result;
    float nearest = 0, farthest = 0;
    for (host::Collider* collider : _colliders) {
        IDefensive* found = BattleManager::Instance().GetReciever(*collider);
        if (!found || !faction->FilterCheck(caster.Self(), caster.Filter(), *found)) {
            continue;
        }
        const float distance = Distance(range, *collider);
        // The first match sets both distances, so their initial 0 is never compared. Distances of
        // 3, 1 and 5 leave nearest at 1 and farthest at 5; on a tie the earlier collider stays.
        if (!result.Nearest || distance < nearest) {
            result.Nearest = collider;
            nearest = distance;
        }
        if (!result.Farest || distance > farthest) {
            result.Farest = collider;
            farthest = distance;
        }
        _defensives[static_cast<size_t>(result.Count++)] = found;
    }
    result.Defensives = std::span(_defensives).first(static_cast<size_t>(result.Count));
    return result;
}

void AttackSender::SendAttack(const ICaster& caster, const Faction* faction, IOffensive& offensive) {
    const OverlapResult found = Overlap(caster, faction);
    const Vec2 from = offensive.PositionFrom().XY();
    if (WaterChecker::Check(from)) {
        WaterCheckerManager::BubbleDash(from, from * -1);
    }
    AttackFormulaOldToNewBridge* bridge = AttackFormulaOldToNewBridge::Instance.Get();
    for (IDefensive* receiver : found.Defensives) {
        if (bridge) {
            bridge->AttackFormula(offensive, *receiver);
        }
    }
    // One shake for the whole attack, however many targets it finds.
    if (found.Count > 0) {
        HeroHitShakeCamera(offensive);
    }
}

// --- BattleManager's part ---

void BattleManager::SendAttack(const Collider& collider, IOffensive& sender, const Faction& faction,
                               int filter, const IDefensive* self) {
    IDefensive* receiver = GetReciever(collider);
    if (receiver && faction.FilterCheck(self, filter, *receiver)) {
        const AttackResult result = AttackFormula(sender, *receiver);
        // The target is hurt before the sender hears of the hit; the bridge's AttackFormula does
        // it the other way round.
        receiver->Hurt(result);
        sender.HitCallback(result);
        HeroHitShakeCamera(sender);
    }
}

AttackResult BattleManager::AttackFormula(IOffensive& offensive, IDefensive& defensive) {
    const DamageTypes raw = offensive.AttackData()->Damage, scaled = raw * defensive.Scaler();
    const float whole = raw.Sum();
    // Percentage of the raw damage that gets through: raw 40 scaled to 30 gives 75, and 2 out of 3
    // gives 66, cut off rather than rounded. A raw sum of 0 counts as 100, which avoids a division
    // by zero.
    const int effectiveness = whole == 0 ? 100 : TruncateToInt(scaled.Sum() / whole * 100);
    AttackFormulaOldToNewBridge* bridge = AttackFormulaOldToNewBridge::Instance.Get();
    if (bridge && bridge->HitFx) {
        bridge->HitFx->Fx(scaled, defensive.Collider()->Bounds().Center(), effectiveness);
    }
    return {offensive, defensive, scaled, effectiveness};
}

// Count covers targets of both kinds, but Defensives isn't extended for the newer ones, so don't
// use Count as the length of that list. The caster's collider and faction must not be null.
OverlapResult BattleManager::AttackOverlap(const ICaster& caster) {
    OverlapResult result = Sender.Overlap(caster);
    static std::vector<host::Collider*> around;  // static, to reuse its memory
    around.clear();
    Overlap(*caster.Collider(), around, ReceiverFilter);
    FactionManager& sides = FactionManager::Instance();
    const FactionDic& others = caster.Faction()->IsHeroFaction() ? sides.Monsters : sides.Hero;
    for (host::Collider* collider : around) {
        // Counts only targets of the newer code, because `Sender` has already counted the others.
        if (others.Contains(*collider) && !GetReciever(*collider)) {
            ++result.Count;
            result.Nearest = collider;
        }
    }
    return result;
}

// --- Between the older and the newer fighting code ---

void DefenceBackwardCompatibility::Fields(FieldList& fields) {
    fields.Add("Defensive", Defensive).Add("Faction", Side);
}

void DefenceBackwardCompatibility::Start() {
    BattleManager::Instance().AddDefensive(*this);
    if (Defensive && Defensive->IsHero) {
        FactionManager::Instance().Hero.Join(*this);  // so that AttackSender::HasHero finds the hero
    }
}

DamageTypes DefenceBackwardCompatibility::Scaler() const {
    return Defensive->BasicScaler;
}

host::Collider* DefenceBackwardCompatibility::Collider() const {
    return Defensive ? Defensive->Collider.Get() : nullptr;
}

void AttackFormulaOldToNewBridge::Fields(FieldList& fields) {
    fields.Add("Attacker", Attacker).Add("Defender", Defender).Add("Formula", Formula).Add("HitFx", HitFx);
}

namespace {

// Makes the defender look like the older target at this moment. A target without a gauge leaves
// the defender's health values as they are. The target must have a collider, because the place
// comes from it.
quastel::Defensive& CopyOlderTarget(quastel::Defensive& defender, IDefensive& older) {
    host::Collider& collider = *older.Collider();
    if (const RedevRadioData* health = older.HealthGauge()) {
        defender.CurrentHealth.SetMax(health->max);
        defender.CurrentHealth.value = health->value;
    }
    defender.Owner().SetPosition(collider.Bounds().Center());
    defender.BasicScaler = older.Scaler();
    defender.Collider = collider;
    defender.Position = collider.Owner();
    defender.PostModules = nullptr;
    defender.ShowingNumber = false;
    const IHero* hero = IHero::Instance.Get();
    const Faction* side = older.Faction();  // null if the target belongs to no side
    defender.IsHero = (hero && hero->DamageReciever() == &collider) || (side && side->IsHeroFaction());
    return defender;
}

// A newer defender represents each older target (see FindStandIn). This module of the defender passes each
// hit on to the older target, together with the position from which the hit came.
class PassToOlderTarget : public ToOldDefensive {
public:
    explicit PassToOlderTarget(IDefensive& older) { OldDef = older; }
    void HitCallback(const AttackFormulaBelt& belt) override {
        const quastel::Offensive* attacker = belt.offensive.Get();
        // IsDot attacks and hits without an attacker go through the base class, which passes on
        // the damage alone.
        if (!OldDef || !attacker || attacker->IsDot) {
            ToOldDefensive::HitCallback(belt);
            return;
        }
        _blow.Data = attacker->AttackData;
        _blow.From = attacker->PositionFrom();
        OldDef->Hurt({_blow, *OldDef, belt.Result, 0});
    }

private:
    PlainOffensive _blow;
};

}  // namespace

// A plain older target is copied into the one shared Defender, so the result describes it only
// until the next call. A target that wraps a newer defender gives that defender itself.
quastel::Defensive& AttackFormulaOldToNewBridge::Apply(IDefensive& older) {
    auto* newer = dynamic_cast<DefenceBackwardCompatibility*>(&older);
    return newer ? *newer->Defensive : CopyOlderTarget(*Defender, older);
}

// Unlike Apply, keeps one defender per collider for plain older targets, so that debuffs last from
// hit to hit and don't mix between targets. The values are copied afresh on each call, since the
// target's own health can change in between.
quastel::Defensive& AttackFormulaOldToNewBridge::FindStandIn(IDefensive& older) {
    if (auto* newer = dynamic_cast<DefenceBackwardCompatibility*>(&older)) {
        return *newer->Defensive;
    }
    Ref<quastel::Defensive>& found = _standIns[*older.Collider()];
    if (!found) {
        Object& object = CreateObject("StandIn", &Owner());
        found = object.Add<quastel::Defensive>();
        // Disabled, so that attacks find the older target and not this object.
        found->SetEnabled(false);
        found->UsingKindnessHealthComsumer = false;
        found->AddModuleDistinctly(std::make_shared<PassToOlderTarget>(older));
        object.Add<StandIn>().Older = older;
    }
    return CopyOlderTarget(*found, older);
}

void StandIn::Update(float dt) {
    const RedevRadioData* health = Older ? Older->HealthGauge() : nullptr;
    auto& defender = *Owner().Get<quastel::Defensive>();
    // Stores the new state and yields the former one. With min at 0, a gauge that goes from 5 to 0
    // gives `lived` true and `_lives` false for one update, so the corpse below is summoned once
    // per death.
    const bool lived = std::exchange(_lives, health && health->value > health->min);
    if (_lives && defender.Collider->Owner().IsActive()) {
        Owner().SetPosition(defender.Bounds().Center());
        defender.CurrentHealth.value = health->value;
        defender.StunDuration = 0;  // older creatures can't be stunned
        defender.RuntimeUpdate(dt);
        return;
    }
    // Also reached when the creature lives but its object is inactive: the debuffs go, and no
    // corpse comes.
    defender.ClearDeBuffs();
    if (health && lived && !_lives && pellorin::UserStatus::Current().HasCorpseHarvesters()) {
        Corpses::Instance().Summon(Owner().Position().XY(), health->max);
    }
}

// Fills the shared Attacker and the defender before the formula runs, then tells the attacker
// about the result before the target is hurt. The position is set explicitly because Attacker only
// represents the older attack.
AttackResult AttackFormulaOldToNewBridge::AttackFormula(IOffensive& offensive, IDefensive& defensive) {
    Attacker->AttackData = offensive.AttackData();
    Attacker->SetPositionFrom(offensive.PositionFrom());
    Formula->offensive = Attacker;
    Formula->defensive = Apply(defensive);
    Formula->Calculate();
    const AttackResult result{offensive, defensive, Formula->Result, Formula->effectiveness};
    offensive.HitCallback(result);
    defensive.Hurt(result);
    if (HitFx) {
        HitFx->Fx(Formula->Result, defensive.Collider()->Bounds().Center(), result.Effectiveness);
    }
    return result;
}

bool NewOffensiveToOldIDefensive::SendAttack(const Collider& other, quastel::Offensive& offensive) {
    IDefensive* receiver = BattleManager::Instance().GetReciever(other);
    AttackFormulaOldToNewBridge* bridge = AttackFormulaOldToNewBridge::Instance.Get();
    if (IsFightPaused() || !receiver || !bridge || !OffensiveFaction ||
        !OffensiveFaction->FilterCheck(nullptr, FactionFilter::Basic, *receiver)) {
        return false;
    }
    auto& formula = Owner().GetOrAdd<quastel::AttackFormula>();
    formula.offensive = offensive;
    formula.defensive = bridge->FindStandIn(*receiver);
    // Kind and place are read before Calculate, because the hit can use up a bullet's last
    // piercing and end it.
    const bool isShot = dynamic_cast<const Bullet*>(receiver);
    const Vec2 place = other.Bounds().Center();
    formula.Calculate();
    if (isShot) {
        pellorin::FliesAtLid::ThrowShot(place);
    }
    return true;
}

// Passes on only the damage. The attacker and the target aren't set in this result, so Hurt must
// not count on them.
void ToOldDefensive::HitCallback(const AttackFormulaBelt& belt) {
    if (OldDef) {
        OldDef->Hurt({.Damage = belt.Result});
    }
}

}  // namespace redev::quastel
