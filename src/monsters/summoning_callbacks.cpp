/*
 * Turns the switching on of a body part into an attack: OnEnable starts bullets, an effect, foam
 * or minions, and Update continues or repeats some of them as time passes. Emitters and effects
 * are installed on first use, with the prefab and side of the monster that uses them. Emitters are
 * copied for each callback in Initialize, while effects are shared. Minions are created parked,
 * stored in the action's list and revived from there.
 */
#include "monsters/summoning_callbacks.h"

#include "components/game/sfx.h"
#include "cuisine/shot_effects.h"
#include "framework/game_side.h"
#include "monsters/melee_callbacks.h"
#include "monsters/monster_actions.h"
#include "monsters/targets.h"
#include "progress/growing_status.h"
#include "tables/cuisines/cuisine_tables.h"
#include "weapons/attack_data2.h"
#include "weapons/minions.h"
#include "world/water.h"

namespace pellorin {
namespace {

// The monster aims this many units straight ahead if its target is behind it.
constexpr float kAimDistanceAhead = 2;

// Reduces the damage of each bullet while one of the hero's dishes multiplies the bullets of his allies.
class SplitBullets : public quastel::IOffensivePipeNode {
public:
    explicit SplitBullets(Monster& monster) : _monster(monster) {}
    quastel::DamageTypes Calculate(quastel::DamageTypes damage, quastel::Offensive&,
                                   quastel::Defensive&) override {
        // The monster may be gone when the damage is calculated, so the reference is tested first;
        // the damage then stays unchanged.
        const bool isAlly = _monster && _monster->isHeroFaction();
        return isAlly ? damage * (1 - SplitBulletCost() / 100) : damage;
    }

private:
    Ref<Monster> _monster;
};

BulletHellFaction& SideOf(const Monster& monster) {
    return monster.isHeroFaction() ? BulletHellFaction::Hero : BulletHellFaction::Monster;
}

void InstallFor(BulletEmitter2& emitter, Monster& monster) {
    // Returns early on later calls, or each launch would add the hit and damage handlers again.
    if (emitter.IsInstalled()) {
        return;
    }
    emitter.Install(*monster.Asset.Prefab, monster.isHeroFaction());
    if (!monster.isHeroFaction()) {
        return;
    }
    for (const Ref<quastel::Offensive>& attacker : emitter.Offensives()) {
        if (attacker) {
            attacker->AddHitCallbackDistincly(std::make_shared<ExplodeHandForMonster>(monster));
            attacker->AddOffensivePipeLineNode(std::make_shared<SplitBullets>(monster));
            attacker->AddOffensivePipeLineNode(std::make_shared<GlassCannon>());
            attacker->AddOffensivePipeLineNode(std::make_shared<PeoplesHammer>());
        }
    }
}

void InstallFor(Fx& fx, Monster& monster) {
    // Monsters of a kind share the effect, so the one that finds it invalid becomes its Monster
    // and sets its side.
    if (!fx.IsValid()) {
        fx.Monster = monster;
        fx.Install(*monster.Asset.Prefab, monster.isHeroFaction());
    }
}

}  // namespace

// --- Bullets ---

void MonsterBulletLaunch::OnEnable() {
    InstallFor(*BulletEmitter, *Monster);
    BulletEmitPattern& pattern = *BulletEmitter->EmitPattern;
    const Vec2 place = Monster->WorldPosition();
    const bool right = Monster->FaceToRight();
    Vec2 target = TargetOf(*Monster);
    // Replaces a target behind the monster: facing right at x = 10 with the target at x = 7, it
    // aims at x = 12, at its own height.
    if (right ? target.x < place.x : target.x > place.x) {
        target = place + Vec2{right ? kAimDistanceAhead : -kAimDistanceAhead, 0};
    }
    pattern.Time = 0;
    pattern.FaceToRight = right;
    pattern.Target = target;
    pattern.SelfPosition = place;
    BulletEmitter->Launch(SideOf(*Monster), Transform->Position().XY());
    if (const Collider* hero = IHero::Instance ? IHero::Instance->DamageReciever() : nullptr) {
        BulletEmitter->BulletHellManager->TargetTransform = hero->Owner();
    }
}

void MonsterBulletLaunch::Enter(pellorin::Monster& monster) {
    // Without a clip there is no switched-on part, so the animator's object takes its place.
    // OnEnable needs this binding.
    Bind(monster, monster.Animator->Owner(), nullptr);
    OnEnable();
}

void MonsterBulletLaunch::Update(float dt) {
    BulletEmitter->EmitPattern->FaceToRight = Monster->FaceToRight();
    BulletEmitter->RecordGunpoint = Transform->Position().XY();
    if (Transform->IsActive()) {
        BulletEmitter->Update(dt);
    } else {
        // The clip has switched the muzzle off, so no bullets are shot. But the time of the pattern must
        // continue, because the pattern changes in the course of the spell card.
        BulletEmitter->EmitPattern->Time += dt;
    }
}

void MonsterBulletLaunch::AddNeeds(MonsterNeeds& needs) const {
    needs.Add(BodyUse::Muzzle, Path);
    needs.Add(*BulletEmitter);
}

void ChainNodeBulletEmitter::OnEnable() {
    InstallFor(*BulletEmitter, *Monster);
    _chainIndex = 0;
    _chainCounter = 0;
}

void ChainNodeBulletEmitter::Update(float dt) {
    // The counter starts at 0, so the first Update with dt above 0 shoots, and then one link
    // follows per interval. A chain of 5 is used in the order 4, 3, 2, 1, 0; a missing link uses
    // up its turn without a shot.
    _chainCounter -= dt;
    const auto& chain = Monster->ChainNodes;
    if (_chainCounter >= 0 || _chainIndex >= chain.size()) {
        return;
    }
    const Object* link = chain[chain.size() - 1 - _chainIndex].Get();
    ++_chainIndex;
    _chainCounter = kVolleyInterval;
    if (link) {
        BulletEmitter->Launch(SideOf(*Monster), link->Position().XY());
    }
}

void ChainNodeBulletEmitter::AddNeeds(MonsterNeeds& needs) const {
    needs.Add(BodyUse::Callback, Path);
    needs.Add(*BulletEmitter);
}

// --- Bubbles ---

void BubbleFx::Bubble(Vec2 place) const {
    WaterCheckerManager::BubbleDash(place,
                                    {Monster->FaceToRight() ? Direction.x : -Direction.x, Direction.y});
}

void BubbleFx::OnEnable() {
    Bubble(Transform->Position().XY());
}

void BubbleFx::Update(float dt) {
    if (EmittingCountPerSeconds < 1) {
        return;
    }
    _counter -= dt;
    if (_counter < 0) {
        // A rate of 4 gives 0.25 seconds; without the cast, the integer division would give 0.
        _counter = 1 / static_cast<float>(EmittingCountPerSeconds);
        Bubble(Monster->WorldPosition());
    }
}

// --- Effects ---

void MonsterSummonFxAt::OnEnable() {
    constexpr Vec2 kMaxStepUp{0, 0.5f};  // units by which an effect inside the ground is moved up
    InstallFor(*Fx, *Monster);
    Vec2 place = Transform->Position().XY();
    bool isInWall = false;
    if (SnapOnGround) {
        // A part 0.3 below the surface is lifted out by the step of 0.5 and then set down onto the
        // surface. A part 0.8 below is still inside after the step, which marks it as being in a
        // wall.
        if (IsInGround(place)) {
            place += kMaxStepUp;
        }
        isInWall = IsInGround(place);
        place = GroundBelow(place).value_or(place);
    }
    const std::shared_ptr<FxItem> item = Fx->Launch(place);
    if (isInWall && item) {
        item->Hide();  // hides an effect inside a wall, because it must not hit a hero who stands at the wall
    }
}

void MonsterSummonFxAt::AddNeeds(MonsterNeeds& needs) const {
    needs.Add(BodyUse::Callback, Path);
    needs.Add(*Fx);
}

void SummonFxAtHeroPosition::OnEnable() {
    InstallFor(*Fx, *Monster);
    Summon(GetPosition());
}

void SummonFxAtHeroPosition::Update(float dt) {
    if (EmistionRate_CounterPerSeconds <= 0) {
        return;
    }
    _counter -= dt;
    if (_counter < 0) {
        // At most one effect starts in each call, so the frame rate limits high rates.
        _counter = 1 / EmistionRate_CounterPerSeconds;
        Summon(GetPosition());
    }
}

Vec2 SummonFxAtHeroPosition::GetPosition() const {
    return HeroPlace();
}

void SummonFxAtHeroPosition::AddNeeds(MonsterNeeds& needs) const {
    needs.Add(BodyUse::Callback, Path);
    needs.Add(*Fx);
}

void SummonFxAtGround_AlignToHeroX::Summon(Vec2 position) {
    SummonFxAtHeroPosition::Summon(position);
    if (!Sfx.empty()) {
        // Qualified, because the member Sfx hides the class of the same name.
        pellorin::Sfx::PlayOneShot(Sfx, position);
    }
}

Vec2 SummonFxAtGround_AlignToHeroX::GetPosition() const {
    // If no ground is found, the effect appears at the hero himself.
    return GroundBelow(HeroPlace()).value_or(HeroPlace());
}

// --- Monsters ---

std::span<const std::shared_ptr<pellorin::Monster>> SummonMinion::Own() const {
    const std::span all(std::as_const(Action->Minions));
    // The action's list can also hold minions of other callbacks: with 4 already there and a
    // MaxCount of 3, this callback owns the indices 4 to 6. The span is empty before the first
    // summoning.
    return _first ? all.subspan(*_first, static_cast<size_t>(MaxCount)) : all.first(0);
}

void SummonMinion::OnEnable() {
    if (Own().empty() || !Own().front()->IsValid()) {
        // Must be taken before the new minions are appended. Own() is called again afterwards,
        // because push_back can move the list's memory and leave an older span dangling.
        _first = Action->Minions.size();
        for (int i = 0; i < MaxCount; ++i) {
            Action->Minions.push_back(pellorin::Monster::MakeParked(_monsterData, Monster->isHeroFaction()));
        }
    }
    // With Count 2 and MaxCount 5, four living minions leave only one to revive.
    int left = Count;
    for (const auto& minion : Own()) {
        if (left > 0 && minion->CanRevive()) {
            minion->Revive(Transform->Position().XY());
            --left;
        }
    }
}

bool SummonMinion::CanExecute() {
    // Before the first summoning there are no minions to ask. The action must be allowed then,
    // because only OnEnable creates them.
    return Own().empty() || std::ranges::any_of(Own(), &pellorin::Monster::CanRevive);
}

void SummonMinion::Die() {
    for (const auto& minion : Own()) {
        minion->Kill();
    }
}

void SummonMinion::AddNeeds(MonsterNeeds& needs) const {
    needs.Add(BodyUse::Callback, Path);
    needs.AddSummoned(_monsterData);
}

}  // namespace pellorin
