/*
 * Decides when a monster may strike, shoot, summon or teleport, and starts the clip for it. Setup
 * looks up clips, ranges and muzzles once; `CanExecute` then tests the conditions, and `Execute`
 * plays the clip and keeps the result in `Playable`. Much of the effect comes later, when the clip
 * reaches back through a hook, such as a callback on a body part, `MeleeCallback` for hit boxes or
 * `ShootAnimationEvent` for shots. The last two are single slots on the owner, so the action
 * executed last holds them.
 */
#include "monsters/monster_actions.h"

#include <fmt/format.h>

#include "bullets/numbered_shots.h"
#include "combat/attack_data.h"
#include "combat/defensive.h"
#include "combat/trigger_attack.h"
#include "components/game/sfx.h"
#include "components/game/voice.h"
#include "framework/behaviour.h"
#include "framework/layers.h"
#include "hero/animation_graph.h"
#include "host/base/log.h"
#include "host/base/random.h"
#include "monsters/figure_events.h"
#include "monsters/monster_data2.h"
#include "monsters/targets.h"
#include "weapons/minion_dishes.h"

namespace pellorin {
namespace {

constexpr int kUsualMeleeDamage = 10;
constexpr float kHappyLeafSpeed = 1;  // is added to the monster's usual speed of 1
constexpr float kSpawnRadius = 0.1f;
// The greatest number of living minions of each kind. Shawama has two kinds, and his data allows ten and
// seven of them. But three minions are already enough to block the hero's way below Shawama.
constexpr int kMaxMinions = 1;

// Plays the sound of a blow each time that a clip switches on the hit box. Belongs on the hit box.
class SwingOfHitBox : public Component {
public:
    std::string Event;

    void OnEnable() override {
        // `Event` is still empty while the component is being added, so an early call stays
        // silent.
        if (!Event.empty()) {
            Sfx::PlayOneShot(Event, Owner().Position().XY());
        }
    }
};

// Plays the sound that warns of an attack, unless the monster is an ally of the hero.
void Warn(const Monster& monster, std::string_view sign) {
    if (!monster.isHeroFaction()) {
        Voice(monster.Asset.ID, sign, monster.WorldPosition());
    }
}

// The pattern takes the asset ID as {0} and the index as {1}: "event:/{0}/Dash_{1}_Swing" with ID
// "Abc" and index 2 gives "event:/Abc/Dash_2_Swing". It is parsed at run time, so a malformed
// pattern throws instead of failing to compile.
std::string Numbered(std::string_view pattern, const Monster& monster, int index) {
    return fmt::format(fmt::runtime(pattern), monster.Asset.ID, index);
}

}  // namespace

// --- Clips with callbacks ---

CustomeAction2::CustomeAction2(Monster& monster, ActionData2& data) : ActionData(data) {
    Owner = monster;
    Name = data.AnimationClipName;
    Weight = data.Weight;
    Cooldown = data.Cooldown;
    IgnoreOverMaxActing = data.IgnoreMaxActing;
    _defesiveFinder.ToFindHero = !monster.isHeroFaction();
    clip = monster.FindClip(data.AnimationClipName);
    // A missing clip is only logged here. `CanExecute` then stays false, which matters because
    // `Execute` uses the clip without a test.
    if (!clip) {
        LogError(monster.Asset.ID + " has no clip " + data.AnimationClipName);
    }
    if (!data.rangeNameRelativeToPrefabRoot.empty()) {
        if (Collider* range = monster.CopyRange(data.rangeNameRelativeToPrefabRoot)) {
            Range = *range;
            // With the range centred at (3, 1) and the monster at (1, 1), the offset is (2, 0). It
            // isn't updated afterwards.
            RangeCenterOffset = range->Bounds().Center() - monster.WorldPosition();
        }
    }
    // `For` gets this action before its constructor has finished, but clip, range and weight are
    // already set by now.
    for (const auto& callback : data.OnEnableToCallback) {
        Callbacks.push_back(callback->For(monster, monster.Animator->Owner(), this));
        Callbacks.back()->Transform->Add<OnEnableCallback>().Data = Callbacks.back();
    }
}

// Asks all callbacks, even if one has already returned false, because callbacks may count these calls.
bool CustomeAction2::CanExecute() {
    bool allowed = !ActionData.Condition || ActionData.Condition->CanExecute(*this);
    for (const auto& callback : Callbacks) {
        // The call must stay on the left of `&&`; on the right it would be skipped once `allowed`
        // is false.
        allowed = callback->CanExecute() && allowed;
    }
    // The search for targets comes last, so it runs only if the other conditions hold.
    return clip && allowed && IsDone() && Action::CanExecute() && InRange();
}

bool CustomeAction2::InRange() {
    if (!Range) {
        return true;
    }
    // Set again before each search, because the monster may have changed sides since the
    // constructor ran.
    _defesiveFinder.ToFindHero = !Owner->isHeroFaction();
    // Without `rangeReverse` a target must be in the range; with it, the range must be free of
    // targets. `FindOffensiveInRange` adds a second way to pass: an attack inside the range is
    // enough, whatever the first test says.
    return _defesiveFinder.Check(Range.Get()) != ActionData.rangeReverse ||
           (ActionData.FindOffensiveInRange && quastel::TriggerAttack_2::Find(*Range));
}

void CustomeAction2::Execute() {
    counter = Cooldown;
    Playable = Owner->PlayOnce(clip, ActionData.Layer);
    // Only the first callback with a sign is heard, so the order in `OnEnableToCallback` decides
    // which warning is played.
    const auto warning =
        std::ranges::find_if(Callbacks, [](const auto& callback) { return !callback->Sign().empty(); });
    if (warning != Callbacks.end()) {
        Warn(*Owner, (*warning)->Sign());
    }
    const auto& sounds = Owner->MonsterData.Sfxs;
    if (auto sound = sounds.find(clip->Name()); sound != sounds.end()) {
        Sfx::PlayOnceAndBind(sound->second, *Owner->Graph, clip);
    }
    // The bonuses are added, not multiplied: an increase of 0.5 together with the leaf gives 1 +
    // 0.5 + 1 = 2.5.
    Playable.SetSpeed(1 + SuperviseEffect::IncreasingAttackSpeed(*Owner) +
                      (Owner->HappyLeaf ? kHappyLeafSpeed : 0));
}

void CustomeAction2::Dodged(Monster&) {
    for (const auto& callback : Callbacks) {
        callback->Dodged();
    }
}

void CustomeAction2::Die(Monster&) {
    for (const auto& callback : Callbacks) {
        callback->Die();
    }
}

bool CustomeAction2::HasMovingComponent() const {
    return std::ranges::any_of(Callbacks, [](const auto& callback) { return callback->KeepsMoving(); });
}

// --- Blows by numbered clips ---

Melee::Melee(Monster& monster, int index, const Clip& clip, Collider* range)
    : Index(index), AnimationClip(&clip) {
    Owner = monster;
    Name = fmt::format("{}_{}", monster.InstanceName, clip.Name());
    if (range) {
        SetupRange(*range);
        Range = *range;
    }
}

void Melee::SetupRange(Collider& collider) {
    collider.IsTrigger = true;
    // The layer belongs to the whole object, so it also changes for other colliders on it.
    collider.Owner().Layer = AttackerLayer;
}

bool Melee::CanExecute() {
    return Owner->CanAct() && _defesiveFinder.Check(Range.Get());
}

void Melee::Execute() {
    Playable = Owner->PlayOnce(AnimationClip);
    Warn(*Owner, Sign());
    Owner->MeleeCallback = this;
}

void Melee::Send(Collider& collider) {
    // `exchange` returns the old value, so only the first call goes on. `Execute` doesn't reset
    // `_set`: the box is prepared once in the life of this action, and later changes to
    // `MeleeDamages` don't reach it.
    if (std::exchange(_set, true)) {
        return;
    }
    const std::vector<int>& damages = Owner->MonsterData.MeleeDamages;
    const auto index = static_cast<size_t>(Index);
    // With damages {5, 8}, index 1 deals 8 and index 2 falls back to 10. The cast turns a negative
    // index into a huge one, which also falls back.
    Apply(collider, *Owner, index < damages.size() ? damages[index] : kUsualMeleeDamage);
    auto& swing = collider.Owner().Add<SwingOfHitBox>();
    swing.Event = Numbered(SwingSound(), *Owner, Index);
    // The box is already on at this point, so the first blow needs a direct call; `Event` must be
    // set before it.
    swing.OnEnable();
}

quastel::Offensive& Melee::Apply(Collider& collider, Monster& monster, int damage) {
    quastel::Offensive& attacker = quastel::Offensive::Create(collider, monster.isHeroFaction(), damage);
    // Each call makes new attack data, so changing the data of one hit box leaves the others
    // alone.
    attacker.AttackData = std::make_shared<quastel::AttackData>();
    attacker.AttackData->SetDamage2(damage);
    attacker.Monster = monster;
    return attacker;
}

void DashAction::Execute() {
    // The base call also registers this action as `MeleeCallback`, so a dash deals damage like a
    // blow; `Sign` and `SwingSound` supply its own sounds.
    Melee::Execute();
    Owner->DashAction = this;
}

// --- Shots by numbered clips ---

Shoot2::Shoot2(Monster& monster, int index, const Clip& clip)
    : AnimationClip(&clip), _sound(Numbered("event:/{0}/Shoot_{1}", monster, index)) {
    Owner = monster;
    Name = fmt::format("{}_{}", monster.InstanceName, clip.Name());
    if (Collider* range = monster.CopyRange(fmt::format("Shoot_{}_Range", index))) {
        Range = *range;
    }
    Object* muzzle = monster.CopyPart(fmt::format("Shoot_{}_Gunpoint", index));
    // Without a gunpoint, shots start at the object that holds the animator.
    GunPoint = muzzle ? *muzzle : monster.Animator->Owner();
    Emiter = CreateEmitter(monster, index);
}

bool Shoot2::CanExecute() {
    return Owner->CanAct() && _defesiveFinder.Check(Range.Get());
}

void Shoot2::Execute() {
    // Numbered shots share this one event, so each takes it over before its clip starts. The
    // lambda holds `this`, so the action must outlive its use as callback.
    Owner->ShootAnimationEvent->Callback = [this] { Callback(); };
    Playable = Owner->PlayOnce(AnimationClip);
    Warn(*Owner, "Warn_Shoot");
    Owner->Shoot = this;
}

void Shoot2::Callback() {
    // Position and direction are read at the moment of the shot, so a move or turn during the clip
    // counts.
    Emiter->Emit(GunPoint->Position().XY(), Owner->FaceToRight());
    Sfx::PlayOneShot(_sound, GunPoint->Position().XY());
}

// --- Small monsters ---

Spawn::Spawn(Monster& monster, MonsterData2& minion, int max) : _max(std::min(max, kMaxMinions)) {
    Owner = monster;
    Name = monster.Asset.ID + "_" + minion.Key();
    _clip = monster.FindClip("Spawn");
    if (!_clip) {
        _clip = monster.FindClip("DesertEagle");
    }
    Object* gunpoint = monster.CopyPart("SpawnGunpoint");
    _gunpoint = gunpoint ? *gunpoint : *monster.Root;
    // The minions are made in advance and reused. A `max` of 10 is cut to 1; with 0 or less the
    // list stays empty and `CanExecute` stays false.
    for (int i = 0; i < _max; ++i) {
        _minions.push_back(Monster::MakeParked(minion, monster.isHeroFaction()));
    }
}

bool Spawn::CanExecute() {
    const auto alive = std::ranges::count_if(_minions, [](const auto& minion) { return !minion->IsDead(); });
    // The monster must face the hero: at x = 3 with the hero at 5 it has to look right. At equal x
    // it has to look left.
    return Owner->CanAct() && alive < _max &&
           Owner->FaceToRight() == (HeroPlace().x > Owner->WorldPosition().x);
}

void Spawn::Execute() {
    if (Object* spawner = Owner->FindPart("Spawner")) {
        // The minion appears when the clip switches this part on. Repeated executions reuse one
        // component and only replace its callback.
        spawner->GetOrAdd<OnEnableToCallback>().Callback = [this] { DoSpawn(); };
    } else {
        DoSpawn();
    }
    if (_clip) {
        Playable = Owner->PlayOnce(_clip);
    }
}

void Spawn::DoSpawn() {
    // Parked minions must count as dead to be found here. If none is dead, nothing happens.
    const auto next = std::ranges::find_if(_minions, &Monster::IsDead);
    if (next != _minions.end()) {
        (*next)->Revive(_gunpoint->Position().XY() + RandomInDisc() * kSpawnRadius);
    }
}

// Killed minions stay in the list, so a later `DoSpawn` can revive them.
void Spawn::KillAll() {
    for (const auto& minion : _minions) {
        minion->Kill();
    }
}

// --- Others ---

void CustomeAction::Init(Monster& monster) {
    // `Index` must be set before this call: 3 selects "CustomActions_3". A missing clip makes the
    // action unusable without an error.
    clip = monster.FindClip(fmt::format("CustomActions_{}", Index));
}

bool CustomeAction::CanExecute() {
    return clip && ActionPlayable::CanExecute();
}

void CustomeAction::Execute() {
    Playable = Owner->PlayOnce(clip);
}

namespace {

// Moves the monster in front of the hero when the clip "Telport" calls the method `Telport`.
class TelporAnimaitonEventCallback : public Component {
public:
    // The qualified name is needed because the member hides the type of the same name.
    Ref<pellorin::Monster> Monster;

    void Fields(FieldList& fields) override {
        fields.Method("Telport", &TelporAnimaitonEventCallback::Telport);
    }
    void Telport() {
        // Comes before the move, so the sound is placed where the monster disappears.
        Voice(Monster->Asset.ID, "Teleport", Monster->WorldPosition());
        Monster->Teleport(kOffsetFromHero.x, kOffsetFromHero.y);
    }

private:
    static constexpr Vec2 kOffsetFromHero{0.6f, 0.4f};
};

}  // namespace

bool TelportToHeroFront::CanExecute() {
    // Needs no test of the clip, because `Init` throws if it is missing.
    return IsDone() && Owner->CanAct();
}

void TelportToHeroFront::Init(Monster& monster) {
    monster.Animator->Owner().GetOrAdd<TelporAnimaitonEventCallback>().Monster = monster;
    clip = monster.FindClip("Telport");
    if (!clip) {
        throw std::invalid_argument("no clip Telport");
    }
}

// Layer 0 keeps its clip, since the loop starts at 1; the caller has to replace it, as `SpellCast`
// does by playing `Asset.Idle` afterwards.
void AbortAttacks(Monster& monster) {
    for (const auto& action : monster.AllActions) {
        action->Abort();
    }
    for (int layer = 1; layer < monster.Graph->LayersCount(); ++layer) {
        monster.PlayOnLayer(nullptr, layer);  // ends the clips on higher layers, such as a shot
    }
}

}  // namespace pellorin
