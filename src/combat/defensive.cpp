/*
 * Gives an object health, a side in the fight, and its reactions to hits, stuns and debuffs. Setup
 * fills in the references, and Initialize joins the side and creates what is needed while the
 * fight runs. SendAttack2 hands an attack to the AttackFormulaManager; DefensivePipeline lets the
 * modules change damage, and HitCallback passes a hit to the same modules. Debuffs can add modules
 * to that list for as long as they last. RuntimeUpdate drives everything that depends on time.
 * FactionAssigner sets the side for a whole tree of objects, and DPSHealthComsumer slowly weakens
 * monsters near the hero.
 */
#include "combat/defensive.h"

#include "bullets/bullet_hits.h"
#include "bullets/older/bullet_receivers.h"
#include "combat/attack_formula.h"
#include "combat/corpses.h"
#include "combat/defensive_fx.h"
#include "combat/dot_data.h"
#include "combat/faction.h"
#include "combat/trigger_attack.h"
#include "combat/walk.h"
#include "cuisine/wound_signs.h"
#include "engine/asset_manager.h"
#include "framework/hierarchy.h"
#include "framework/layers.h"
#include "host/base/log.h"
#include "host/input/input.h"
#include "monsters/cage.h"
#include "monsters/monster.h"
#include "progress/game_manager.h"
#include "progress/user_status.h"

namespace redev::quastel {
namespace {

constexpr float kStunFxHeight = 0.3f;  // world units
constexpr float kStarsHeight = 0.08f;  // units from the head or health bar to the stars over a stunned target
constexpr float kDebugHealthLoss = 0.2f;  // fraction of the full health that a debug command takes away
// if the player needs help, monsters within this distance of the hero slowly lose health; in units
constexpr float kWearDownRadius = 5;
constexpr float kWearDownTime = 30;  // seconds in which such a monster loses all its health
// The higher the player's record of damage per second is, the less health the monster loses. It loses none if
// he could defeat it within this time, in seconds.
constexpr float kFightSeconds = 10;

}  // namespace

void Defensive::Fields(FieldList& fields) {
    fields.Add("CurrentHealth", CurrentHealth)
        .Add("Collider", Collider)
        .Add("Position", Position)
        .Add("BasicScaler", BasicScaler)
        .Add("PostModules", PostModules)
        .Add("DelayApplyingDuration", DelayApplyingDuration)
        .Add("IsHero", IsHero)
        .Add("ShowingNumber", ShowingNumber)
        .Add("IsWaterShield", IsWaterShield)
        .Add("IsWeaknessSpot", IsWeaknessSpot)
        .Add("isSandBag", isSandBag)
        .Add("UsingKindnessHealthComsumer", UsingKindnessHealthComsumer)
        .Add("HitStuck", HitStuck)
        .Add("DeadFx", DeadFx)
        .Add("Locomotion", Locomotion);
}

void Defensive::Start() {
    if (_initialized) {
        return;
    }
    // Waits for the AssetManager, because CreateStunFx makes no effect without it. An object that
    // was initialized before Start() skips the whole routine, including the check of its name.
    StartRoutine([this]() -> Routine {
        while (!pellorin::AssetManager::Instance) {
            co_await NextFrame();
        }
        Initialize();
        _isMeat = Owner().Name().find("Sandbag") == std::string::npos;
    });
}

// --- Creation ---

Defensive& Defensive::Append(host::Collider& collider, bool isHero, Component& root) {
    auto& defensive = collider.Owner().GetOrAdd<Defensive>();
    defensive.CurrentHealth.SetMax(1);
    defensive.CurrentHealth.clamp();
    // Must come before Setup(), which would otherwise look for a collider itself.
    defensive.Collider = collider;
    defensive.Setup();
    // This changes the side of the other defenders and attacks below `root` too, not just of the
    // new defender.
    FactionAssigner::Asgin(root, isHero, defensive);
    return defensive;
}

Defensive& Defensive::CreateDefensiveStructure(Object& root, Sprite* sprite, host::Collider& collider,
                                               int health, bool isHero) {
    Object& shakerObject = CreateObject("Shaker", &root);
    auto& shaker = shakerObject.Add<RedevFxShake>();
    shaker.curve = Curve::EaseInOut(0, 0, 1, 1);
    if (sprite) {
        // The picture becomes a child of the shaker's object, so it moves along with that object.
        sprite->Owner().SetParent(&shakerObject, false);
    }

    Object& body = collider.Owner();
    auto& defensive = body.GetOrAdd<Defensive>();
    // Only the flag is set here. Initialize() reads it later and joins the side.
    defensive.IsHero = isHero;
    defensive.UsingKindnessHealthComsumer = false;
    // PostModules is filled in by Setup(), and the end of this function needs it.
    defensive.Setup();
    defensive.CurrentHealth.SetMax(static_cast<float>(health));
    defensive.Heal();

    auto& effects = body.Add<DefensiveFx>();
    effects.Shaker = shaker;
    effects.Figure = sprite;
    auto& module = CreateObject("DefensiveFxModule").Add<DefensiveFxModule>();
    module.DefensiveFx = effects;
    defensive.PostModules->AppendDistincly(module);
    return defensive;
}

// References that are already set are kept. This matters because Append() gets here twice, once
// directly and once through Asgin().
void Defensive::Setup() {
    if (!Collider) {
        Collider = Owner().Get<host::Collider>();
    }
    if (Collider) {
        Collider->IsTrigger = true;
        Collider->Owner().Layer = ReceiverLayer;
    }
    if (!Position) {
        Position = Owner();
    }
    bullethell2d::BulletHellDefensive::AddTo(*this);
    FindOrAddChidlIfNull(*this, DeadFx, "DeadFx");
    FindOrAddChidlIfNull(*this, PostModules, "PostModules");
}

void Defensive::Initialize() {
    DotStack = 0;
    if (!Position) {
        Position = Owner();
    }
    // For objects that never went through Setup(). The modules are then on the object itself
    // instead of on a child.
    if (!PostModules) {
        PostModules = Owner().Add<DamageModules>();
    }
    // A defender whose collider is disabled joins no side yet; Activate() makes up for that.
    if (Collider && Collider->Enabled()) {
        SetFaction(IsHero);
        Collider->Owner().Layer = ReceiverLayer;
    }
    BulletHellTrigger = std::make_shared<pellorin::BulletHellTrigger>(*this);
    CreateStunFx();
    _initialized = true;
}

void Defensive::Initialize(redev::Locomotion* locomotion) {
    Locomotion = locomotion;
    Initialize();
}

// --- Queries ---

Vec3 Defensive::Place() const {
    return (Position ? *Position : Owner()).Position();
}

Area Defensive::Bounds() const {
    return Collider ? Collider->Bounds() : Area::Around(WolrdPosition(), {1, 1});
}

bool Defensive::IsMeat() const {
    return Monster ? Monster->IsMeat() : _isMeat;
}

bool Defensive::IsHeroMinions() const {
    return Monster && Monster->isHeroFaction();
}

bool Defensive::CanHurtBullets() const {
    return !IsWeaknessSpot && !IsHeroMinions();
}

// --- Sides ---

void Defensive::SetFaction(bool isHero) {
    IsHero = isHero;
    // Leaves the old side first, so that a defender that changes sides isn't listed in both.
    FactionManager::Instance().Remove(*this, Collider);
    Faction = &GetFaction(isHero);
    if (Collider) {
        Faction->Join(*this, *Collider);
    }
}

FactionDic& Defensive::GetFaction(bool isHero) {
    FactionManager& sides = FactionManager::Instance();
    return isHero ? sides.Hero : sides.Monsters;
}

void Defensive::Activate() {
    if (Collider) {
        Collider->SetEnabled(true);
        SetFaction(IsHero);
    }
    Active = true;
}

// IsHero is kept, so a later Activate() returns the defender to the same side.
void Defensive::Deactivate() {
    if (Collider) {
        Collider->SetEnabled(false);
    }
    FactionManager::Instance().Remove(*this, Collider);
    Active = false;
}

// --- Hits ---

void Defensive::SendAttack2(Offensive* offensive) {
    if (offensive) {
        AttackFormulaManager::Instance().Push(*offensive, *this);
    } else {
        LogError("offensive==null", Owner().Path());
    }
}

void Defensive::AddModuleDistinctly(std::shared_ptr<DefensiveModule> module) {
    module->Defensive = *this;
    AddDistinclty(_modules, std::move(module));
}

// Compares addresses, so another module of the same class stays in the list.
void Defensive::Remove(const DefensiveModule& module) {
    std::erase_if(_modules, [&](const auto& listed) { return listed.get() == &module; });
}

// Each module gets the result of the one before it, so their order matters: halving 100 and then
// subtracting 10 gives 40, the other way round 45. `Result` holds the damage after the module, not
// the module's own share. ActiveFx is launched even if the module left the damage unchanged.
DamageTypes Defensive::DefensivePipeline(DamageTypes damage, Offensive& offensive) {
    ForEachInCopy(_modules, _modulesRoom, [&](DefensiveModule& module) {
        damage = module.Calculate(damage, offensive, *this);
        module.Result = damage;
        if (module.ActiveFx) {
            module.ActiveFx->Launch(WolrdPosition());
        }
    });
    return damage;
}

void Defensive::HitCallback(const AttackFormulaBelt& belt) {
    ForEachInCopy(_modules, _modulesRoom, [&](DefensiveModule& module) { module.HitCallback(belt); });
}

// --- Stuns ---

bool Defensive::TryStun(float duration) {
    // The counter covers the stun itself and the immunity after it. With a stun of 2 seconds and
    // an immunity of 3, the next stun works after 5 seconds. So a running stun can't be renewed or
    // extended. Without a Monster there is no extra immunity, and a new stun works as soon as the
    // old one is over.
    if (_immunityCounter > 0) {
        return false;
    }
    StunDuration = duration;
    _immunityCounter = duration + static_cast<float>(Monster ? Monster->StunImmunityDuration() : 0);
    return true;
}

pellorin::FxToggleGameObject* Defensive::StunFx() const {
    return ControlFx && ControlFx->Controlling ? ControlFx->Controlling.get() : DefaultStunningFx.get();
}

void Defensive::CreateStunFx() {
    const pellorin::AssetManager* assets = pellorin::AssetManager::Instance;
    if (assets && assets->StunFx) {
        // The copy is put next to this object, not below it, so it doesn't follow by itself.
        // UpdateStun() moves it while the stun lasts.
        Object& effect =
            CopyAt(*assets->StunFx, Owner().Position() + Vec3{0, kStunFxHeight, 0}, {}, Owner().Parent());
        DefaultStunningFx = std::make_shared<pellorin::FxToggleGameObject>(effect);
    }
}

void Defensive::UpdateStun(float dt) {
    if (StunDuration > 0) {
        StunDuration -= dt;
    }
    _immunityCounter -= dt;
    bool stunned = StunDuration > 0;
    if (pellorin::FxToggleGameObject* effect = StunFx(); effect && effect->Transform()) {
        if (stunned) {
            effect->Transform()->SetPosition(Place());
            if (Object* stars = effect->Transform()->Find("Stars")) {  // not all stun effects have stars
                const float above = pellorin::WoundSigns::TopOf(*this) + kStarsHeight;
                stars->SetPosition(Vec2{Bounds().Center().x, above});
            }
        }
        // The effect also stops when the target dies during a stun, although the stun's time still
        // runs on.
        effect->SetPlaying(stunned && IsAlive());
    }
    // True only in the frame in which the stun ends, so the break effect is launched once. The
    // pull on the target ends together with the stun.
    if (_lastStunning && !stunned) {
        if (ControlFx && ControlFx->Break) {
            ControlFx->Break->Launch(WolrdPosition());
        }
        PullingTo = nullptr;
    }
    _lastStunning = stunned;
}

// --- Debuffs ---

void Defensive::AddDeBuff(std::shared_ptr<pellorin::DeBuff> debuff) {
    const pellorin::DeBuff& added = *debuff;
    // The kind is the actual class of the debuff, and there is at most one running debuff of each
    // class.
    DeBuffInstance instance{typeid(added), debuff, nullptr, added.Duration()};
    // Renewing a debuff restarts its duration but keeps its visible effect and its tick counter.
    // If the counter started again too, a debuff that is renewed very often would tick at the
    // wrong times. The old module is removed first, or both modules would change the damage.
    // Removed() isn't called for the replaced debuff.
    if (auto running = FindDeBuff(instance.Kind); running != _debuffs.end()) {
        if (const auto& module = running->Data->DefensiveModule) {
            Remove(*module);
        }
        instance.FxDuringItem = running->FxDuringItem;
        instance.Counter = running->Counter;
        _debuffs.erase(running);
    } else if (debuff->FxDuring) {
        instance.FxDuringItem = debuff->FxDuring->Launch(WolrdPosition());
    }
    if (debuff->DefensiveModule) {
        AddModuleDistinctly(debuff->DefensiveModule);
    }
    if (debuff->Log) {
        LogMessage(debuff->Name, Owner().Path());
    }
    _debuffs.push_back(std::move(instance));
    pellorin::WoundSigns::ShowOver(*this);
}

void Defensive::RemoveDeBuff(const pellorin::DeBuff& debuff) {
    // Only the class of the argument counts: the running debuff of that class ends, even if it is
    // another object.
    if (auto running = FindDeBuff(typeid(debuff)); running != _debuffs.end()) {
        End(running);
    }
}

void Defensive::ClearDeBuffs() {
    // Starts from the front each time, because End() erases from the list and Removed() may change
    // it further.
    while (!_debuffs.empty()) {
        End(_debuffs.begin());
    }
}

std::vector<std::shared_ptr<pellorin::DeBuff>> Defensive::DeBuffs() const {
    std::vector<std::shared_ptr<pellorin::DeBuff>> debuffs;
    for (const DeBuffInstance& instance : _debuffs) {
        debuffs.push_back(instance.Data);
    }
    return debuffs;
}

std::vector<Defensive::DeBuffInstance>::iterator Defensive::FindDeBuff(std::type_index kind) {
    return std::ranges::find(_debuffs, kind, &DeBuffInstance::Kind);
}

void Defensive::End(std::vector<DeBuffInstance>::iterator debuff) {
    // The entry is taken out of the list before Removed() is called. That call may then add or end
    // debuffs without touching an iterator that is still in use, and it no longer finds this
    // debuff running.
    DeBuffInstance ended = std::move(*debuff);
    _debuffs.erase(debuff);
    if (ended.Data->DefensiveModule) {
        Remove(*ended.Data->DefensiveModule);
    }
    if (ended.FxDuringItem) {
        ended.FxDuringItem->Hide();
    }
    ended.Data->Removed(*this);
}

void Defensive::UpdateDeBuffs(float dt) {
    if (_debuffs.empty()) {
        return;
    }
    // Loops over a copy of the kinds, because the tick of a debuff may add, renew and end debuffs.
    std::vector<std::type_index> kinds = std::move(_kindsRoom);
    // The vector reuses the memory of the last frame, and gives it back at the end of the
    // function.
    kinds.clear();
    std::ranges::transform(_debuffs, std::back_inserter(kinds), &DeBuffInstance::Kind);
    for (std::type_index kind : kinds) {
        // Looks the kind up again each time, because the tick of an earlier debuff may have ended
        // this one. Debuffs that are added during the loop wait until the next frame.
        auto running = FindDeBuff(kind);
        if (running == _debuffs.end() || running->Duration <= 0) {
            continue;  // a debuff without a duration has no ticks, and stays until it is removed
        }
        running->Duration -= dt;
        running->Counter -= dt;
        if (const auto& effect = running->FxDuringItem; effect && effect->Transform) {
            effect->Transform->SetPosition(Place());
        }
        if (running->Counter < 0) {
            // The counter is set, not increased, so even a very long frame causes one tick only.
            running->Counter = redev::DotData::kTickInterval;
            // This copy keeps the debuff alive if Execute() removes it from the list.
            std::shared_ptr<pellorin::DeBuff> ticking = running->Data;
            ticking->Execute(*this);
            // Execute() may have changed the list, which makes the old iterator invalid.
            running = FindDeBuff(kind);
        }
        // Checked after the tick, so a tick that is due in the last frame still happens.
        if (running != _debuffs.end() && running->Duration <= 0) {
            End(running);
        }
    }
    _kindsRoom = std::move(kinds);
}

// --- Each frame ---

void Defensive::SetVelocity(Vec2 velocity) {
    if (Locomotion) {
        Locomotion->SetVelocity(velocity);
    }
    if (Monster) {
        Monster->SetVelocity(velocity);
    }
}

void Defensive::RefreshFx() {
    // As long as _deadShown is empty it differs from both answers, so the first call sets the
    // effect for living targets too. After that, only a change does.
    if (DeadFx && _deadShown != IsDead()) {
        _deadShown = IsDead();
        DeadFx->Toggle(*_deadShown);
    }
}

// The order matters: debuffs run before the bullets and the stun, so that a target killed by a
// tick takes no more bullets in this frame and shows no stun effect. The modules are updated last,
// and for dead targets too.
void Defensive::RuntimeUpdate(float dt) {
    if (isSandBag) {
        Heal();
    }
    PushingDuration -= dt;
    RefreshFx();
    if (!IsHero && UsingKindnessHealthComsumer) {
        DPSHealthComsumer::Update(CurrentHealth, WolrdPosition(), dt);
    }
    if (!IsHero && QSManager::Instance && QSManager::Instance->DebugMode && KeyDown(KeyCode::F12)) {
        CurrentHealth.SetRate(CurrentHealth.rate() - kDebugHealthLoss);
    }
    if (IsAlive()) {
        UpdateDeBuffs(dt);
    }
    // Asks again whether the target is alive, because a debuff may just have killed it.
    if (IsAlive() && BulletHellTrigger && Collider && Collider->Enabled()) {
        using Side = pellorin::BulletHellFaction;
        // Names the side whose bullets hit this target, which is the opposite of its own.
        BulletHellTrigger->CollideWith(IsHero ? Side::Monster : Side::Hero);
        BulletHellTrigger->ReleaseIgnoring();
    }
    UpdateStun(dt);
    // std::exchange must stay behind IsDead(): it is reached only once the target is dead, and
    // marks the death as handled. So there is at most one corpse. The mark is set even if nobody
    // harvests corpses at that moment.
    if (Monster && !IsHero && IsDead() && !std::exchange(_lastDead, true) &&
        pellorin::UserStatus::Current().HasCorpseHarvesters()) {
        Corpses::Instance().Summon(WolrdPosition(), CurrentHealth.max);
    }
    if (Cage) {
        Cage->Update(Place());
        if (IsDead()) {
            // Clears the reference before the call, so the cage is released only once.
            std::exchange(Cage, nullptr)->DeActivate();
        }
    }
    ForEachInCopy(_modules, _modulesRoom, [&](DefensiveModule& module) { module.Update(*this, dt); });
}

// --- FactionAssigner ---

FactionAssigner& FactionAssigner::Asgin(Component& root, bool isHero, Defensive& defensive) {
    auto& assigner = root.Owner().GetOrAdd<FactionAssigner>();
    // Drops the lists from an earlier search, so that Refresh() also finds components that were
    // added since then.
    assigner._Defensive.reset();
    assigner._TriggerAttack_2.reset();
    assigner.BelongToHeroFaction = isHero;
    defensive.Setup();
    assigner.Refresh();
    return assigner;
}

void FactionAssigner::Refresh() {
    for (const Ref<Defensive>& defensive : GetComponentsInChildren(Owner(), _Defensive)) {
        if (defensive) {
            // Changes the flag only. The defender is entered in the lists of its side by
            // SetFaction().
            defensive->IsHero = BelongToHeroFaction;
        }
    }
    for (const Ref<TriggerAttack_2>& trigger : GetComponentsInChildren(Owner(), _TriggerAttack_2)) {
        if (trigger) {
            // Attacks are aimed at the side that they don't belong to.
            trigger->ToHero = !BelongToHeroFaction;
            trigger->ToMonster = BelongToHeroFaction;
        }
    }
    std::vector<bullethell2d::BulletHellManager*> bullets;
    Owner().CollectBelow(bullets, true);
    for (bullethell2d::BulletHellManager* pool : bullets) {
        pool->BulletHellFaction = &bullethell2d::BulletHellFactions::Instance().Of(BelongToHeroFaction);
    }
}

// --- DPSHealthComsumer ---

void DPSHealthComsumer::Update(RedevRadioData& health, Vec2 position, float dt) {
    // Compares squared distances, which saves a square root: the limit is 5 * 5 = 25.
    if (!IHero::Instance ||
        (IHero::Instance->WorldPosition() - position).LengthSquared() >= kWearDownRadius * kWearDownRadius) {
        return;
    }
    float record = ISavedGame::Instance ? ISavedGame::Instance->DPSRecord() : 0;
    // With a record of 60 and a full health of 1000, the strength is 60 * 10 / 1000 = 0.6. The
    // monster then loses health at 0.4 of the full speed, so all of it would take 75 seconds
    // instead of 30. From a record of 100 on, it loses nothing. Without a saved game the record
    // counts as 0, which gives the full speed.
    float strength = health.max > 0 ? Clamp01(record * kFightSeconds / health.max) : 0;
    float step = dt / kWearDownTime * (1 - strength);
    // The step is left out if it would use up the remaining health, so this loss alone never kills
    // a monster.
    if (health.rate() > step) {
        health.SetRate(health.rate() - step);
    }
}

}  // namespace redev::quastel
