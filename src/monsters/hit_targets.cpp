/*
 * Lets hits wear down objects that have health, and decides what happens when it is gone: items
 * fall, a plant regrows or a jellyfish bursts. Start registers a target with the battle manager,
 * except for the plant, which gets a newer defensive whose module points back to it. A hit arrives
 * in Hurt, which lowers the health. The base class calls Die from there, while the jellyfish
 * leaves that to its Update.
 */
#include "monsters/hit_targets.h"

#include "combat/defensive.h"
#include "host/base/log.h"

namespace redev::quastel::newtype {
namespace {

constexpr float kWeakThreshold = 0.5f;

void DropAll(const std::vector<std::shared_ptr<ItemData>>& items, Vec2 place) {
    for (const auto& item : items) {
        BattleManager::Instance().Drop(item, place);
    }
}

}  // namespace

// --- HitTarget ---

void HitTarget::Fields(FieldList& fields) {
    fields.Add("DamageReciever", DamageReciever)
        .Add("Faction", Side)
        .Add("DefensiveFx", DefensiveFx)
        .Add("Health", Health)
        .Add("Animator", Animator);
}

// Health isn't clamped, so Die runs again on further hits: with 3 health left, a hit of 5 leaves
// -2, and another leaves -7. A Die that is called from here must therefore bear repeated calls.
void HitTarget::Hurt(const AttackResult& result) {
    Health.value -= result.Damage.Sum();
    if (Health.value <= 0) {
        Die();
    }
    if (DefensiveFx) {
        DefensiveFx->Hurt(result);
    }
}

// --- RewardDropper ---

void RewardDropper::Fields(FieldList& fields) {
    HitTarget::Fields(fields);
    fields.Add("ToDrop", ToDrop);
}

void RewardDropper::Start() {
    BattleManager::Instance().AddDefensive(*this);
}

void RewardDropper::Die() {
    Animator->SetBool(kDead, true);
    // Reads and clears the flag in one step. The plant sets it again when it regrows, so that it
    // can drop its items once more.
    if (std::exchange(_holdsItems, false)) {
        DropAll(ToDrop, Position().XY());
    }
}

// --- RewardDropper_Plant ---

void RewardDropper_Plant::Fields(FieldList& fields) {
    RewardDropper::Fields(fields);
    fields.Add("ReviveTime", ReviveTime);
}

void RewardDropper_Plant::Start() {
    Defensive& newer = Defensive::Append(*DamageReciever, false, *this);
    auto proxy = std::make_shared<ToOldDefensive>();
    proxy->OldDef = *this;
    newer.AddModuleDistinctly(std::move(proxy));
}

void RewardDropper_Plant::Die() {
    RewardDropper::Die();
    _isDead = true;
    // A hit on the dead plant ends up here again, because its health is still not above zero, and
    // so the wait starts anew.
    _reviveCounter = ReviveTime;
}

void RewardDropper_Plant::Update(float dt) {
    if (!_isDead) {
        return;
    }
    _reviveCounter -= dt;
    if (_reviveCounter <= 0) {
        Animator->SetBool(kDead, false);
        _holdsItems = true;
        _isDead = false;
        // Without this refill, the next hit would kill the plant again, however small it is.
        Health.SetRate(1);
    }
}

// --- Turmor ---

void Turmor::Start() {
    BattleManager::Instance().AddDefensive(*this);
}

// --- JellyFish ---

void JellyFish::Fields(FieldList& fields) {
    HitTarget::Fields(fields);
    fields.Add("ToDrop", ToDrop)
        .Add("AttackRange", AttackRange)
        .Add("AttackSide", AttackSide)
        .Add("Damage", Damage)
        .Add("HeroPosition", HeroPosition)
        .Add("JellyFishPosition", JellyFishPosition)
        .Add("HealthBar", HealthBar)
        .Add("Weak", Weak)
        .Add("Speed", Speed)
        .Method("Attack", &JellyFish::Attack);
}

void JellyFish::Start() {
    BattleManager::Instance().AddDefensive(*this);
    _attack.Range = AttackRange;
    _attack.Own = *this;
    _attack.Side = AttackSide;
    _attack.OwnFilter = FactionFilter::Enemy;
    _attack.Data = std::make_shared<AttackData>();
    _attack.Data->Filter = FactionFilter::Enemy;
    _attack.Data->Damage = Damage;
}

void JellyFish::Update(float) {
    const IHero* hero = BattleManager::Instance().Hero();
    // Tried in each frame until a hero exists. A target that is already set is kept.
    if (!HeroPosition && hero) {
        HeroPosition = hero->DamageReciever()->Owner();
    }
    const bool talks = IGameManager::Instance && IGameManager::Instance->Talking();
    // The jellyfish waits during dialogue. Otherwise it would be right above the hero afterwards.
    if (HeroPosition && !talks) {
        SetVelocity((HeroPosition->Position() - JellyFishPosition->Position()).Normalized() * Speed);
        SetPosition(Position() + Velocity());
    }
    // Health can fall below zero, and a negative scale would mirror the bar.
    const float left = std::clamp(Health.rate(), 0.0f, 1.0f);
    const bool weak = left < kWeakThreshold;
    // Plays only when the share drops below the threshold: from 0.6 to 0.4 it plays, from 0.4 to
    // 0.3 it doesn't. Exactly 0.5 isn't weak yet.
    if (weak && !_isHealthLow) {
        Weak->Play();
    }
    _isHealthLow = weak;
    if (left <= 0) {
        Die();
    }
    HealthBar->SetLocalScale({left, 1, 1});
}

DamageTypes JellyFish::Scaler() const {
    DamageTypes scaler = DamageTypes::One;
    scaler.Poison = 0;
    scaler.Water = 0.5f;
    return scaler;
}

void JellyFish::Hurt(const AttackResult& result) {
    LogMessage("被打了", Owner().Path());  // untranslated
    Animator->Play("JellyFishHurt", host::Animator::kAnyLayer, 0);
    Health.value -= result.Damage.Sum();
}

void JellyFish::Attack() {
    if (!Enabled()) {
        return;  // the jellyfish is inactive or dead
    }
    // The rest of the attack is set once in Start, but the jellyfish moves, so the origin must be
    // renewed for each attack.
    _attack.From = Position();
    BattleManager::Instance().SendAttack(_attack, _attack);
}

void JellyFish::Die() {
    Animator->Play("JellyDead");
    DropAll(ToDrop, Position().XY());
    // Attack and HealthGauge check this flag, so the burst jellyfish neither strikes nor shows a
    // gauge.
    SetEnabled(false);
}

}  // namespace redev::quastel::newtype
