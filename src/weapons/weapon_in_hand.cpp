// How the hero takes a weapon into his hand, strikes with it, and puts it away.

#include <algorithm>

#include "bullets/bullet_attacker.h"
#include "bullets/rigid_bullets.h"
#include "combat/attack_data.h"
#include "combat/battle_manager.h"
#include "combat/built_in_modules.h"
#include "combat/trigger_attack.h"
#include "cuisine/older/on_hits.h"
#include "cuisine/poisons.h"
#include "engine/asset_manager.h"
#include "hero/hero_manager.h"
#include "hero/melee.h"
#include "host/base/log.h"
#include "monsters/monster_asset.h"
#include "progress/debug_switches.h"
#include "progress/game_manager.h"
#include "progress/older_lists.h"
#include "progress/user_status.h"
#include "weapons/animation_callbacks.h"
#include "weapons/older/handheld.h"
#include "weapons/weapon_data2.h"

namespace pellorin {
namespace {

// Loads a weapon's scene, grafts its parts onto the hero's figure and takes them off again.
// UpdateLoading builds the asset and then runs Initialize, which resolves clips and attack data,
// and Show, which copies the objects and turns their colliders into hit boxes. Before a strike,
// ReplaceOffensiveSetting gives those hit boxes new attack data, and Callback receives their hits.
// Hide and Destroy drop the asset, so the next UpdateLoading runs Initialize and Show again;
// whatever these two do must bear repetition on the same weapon object.
constexpr int kMeleeDamage = 10;  // damage of an attack without an AttackData2

// Returns a pointer that doesn't own the object. Used for weapons, because they exist for as long as the
// program runs.
template <class T>
std::shared_ptr<T> Unowned(T& one) {
    // The pointer shares ownership with an empty shared_ptr, so its use count is 0 and nothing is
    // ever deleted through it. A weak_ptr made from it would count as expired at once.
    return {std::shared_ptr<void>(), &one};
}

// Returns all parts of one kind without duplicates. A part may be in several lists.
template <class Kind, class... Lists>
std::vector<Kind*> PartsOfKind(const Lists&... lists) {
    std::vector<Kind*> found;
    // The dynamic_cast goes from one interface of a part to another. It gives null for a null part
    // and for a part that isn't of this kind, and both are skipped.
    auto collect = [&found](const auto& parts) {
        for (const auto& part : parts) {
            auto* one = dynamic_cast<Kind*>(part.get());
            if (one && std::ranges::find(found, one) == found.end()) {
                found.push_back(one);
            }
        }
    };
    (collect(lists), ...);
    return found;
}

// Puts the index into the name from the tables or, if that is empty, into the usual one:
// "Charging_{0}" with index 1 becomes "Charging_1". A name that is already numbered has no
// placeholder left, so a second pass doesn't change it.
std::string Numbered(const std::string& name, std::string_view usual, int index) {
    const std::string number = std::to_string(index);
    return FormatText(name.empty() ? usual : std::string_view(name), {&number, 1});
}

// Removes the weapon's bullets without gravity, because they would float forever after the hero has put the
// weapon away. Falling bullets end by themselves.
void CloseRifts(const std::vector<std::shared_ptr<BulletEmitter2>>& emitters) {
    for (const auto& emitter : emitters) {
        if (const auto* bodies = dynamic_cast<const BulletEmitter2RigidBody*>(emitter.get())) {
            for (const Ref<BulletRigidBody>& body : bodies->Bullets) {
                // A body may have been destroyed since it was shot, so the reference is tested
                // before anything is read from it.
                if (body && body->Alive && body->Rigidbody->GravityScale == 0) {
                    body->MoveOutOfSight();
                }
            }
        }
    }
}

}  // namespace

// --- Into the hand ---

void WeaponData2Base::UpdateLoading() {
    // Once the prefab is there, the calls in later frames end here. Hide and Destroy reset _asset,
    // which opens this path again.
    if (_asset && _asset->Prefab) {
        return;
    }
    // The first call only creates the loader. It is kept afterwards, so taking the weapon again
    // goes on with the same one.
    if (!_sceneLoader) {
        _sceneLoader = std::make_unique<SceneLoader>("weapon_" + _key);
        return;
    }
    _sceneLoader->Update();
    if (!_sceneLoader->IsLoaded()) {
        return;
    }
    auto asset = std::make_unique<WeaponAsset>(WeaponAsset{.Key = _key});
    // Sorts the roots of the scene. A root with Clips gives the animations, and the first other
    // root becomes the prefab. The summoned body is recognised only after the prefab has been
    // found, so it must come later in the scene.
    for (Object* root : _sceneLoader->GetRoots()) {
        if (const auto* clips = root->Get<Clips>()) {
            asset->Clips = clips->Array;
        } else if (asset->Prefab && Summon && root->Name() == Summon->Key()) {
            Summon->BroughtBody = root;
        } else if (!asset->Prefab) {
            asset->Prefab = root;
        }
    }
    // _asset must be set before the next two calls, because FindClip, Energy->Install and
    // InstallAnimationHierarchy read it. Initialize comes before Show, because Show equips the
    // parts and applies attack data that Initialize has prepared.
    _asset = std::move(asset);
    Initialize();
    Show();
    UserStatus::Current().Refresh();
    _sceneLoader->Deactivate();
}

// The weapon's own clip wins over a clip of the hero with the same name. Returns null if neither
// has it, and the callers then choose a substitute. Needs _asset.
const host::Clip* WeaponData2Base::FindClip(std::string_view name) const {
    if (const host::Clip* own = _asset->FindClip(name)) {
        return own;
    }
    const auto clips = QSManager::Instance->HeroAnimations->Clips();
    auto found = std::ranges::find(clips, name, &host::Clip::Name);
    return found != clips.end() ? *found : nullptr;
}

// If the weapon has no attack data, uses the attack of its older version, if there is one.
void WeaponData2Base::UseOlderAttack() {
    const auto* weapons = redev::WeaponDataList::Instance();
    const auto older = weapons ? weapons->Find(_key) : nullptr;
    // A weapon that works through callbacks keeps its missing attack data. After the first load
    // AttackData_Any is set, so a repeated Initialize doesn't replace it.
    if (!older || !older->HandheldComponent || AttackData_Any || !OnEnableToCallbacks.empty()) {
        return;
    }
    for (const Ref<quastel::Offensive>& attacker : older->HandheldComponent->Offensives()) {
        if (attacker->TriggerAttack() && attacker->AttackData) {
            // Makes a new AttackData2 from the first usable attacker, so the debuff set below goes
            // into this weapon's own object.
            AttackData_Any = std::make_shared<AttackData2>(*attacker->AttackData);
            break;
        }
    }
    const auto* dot =
        older->HandheldComponent->Owner().GetBelow<quastel::dishes::DamageModuleHeroDotExecuter>(true);
    if (AttackData_Any && dot) {
        AttackData_Any->DeBuff = dot->DotData->GetDot2();
    }
}

// Runs after each load of the asset. UseOlderAttack has to come first, because the comparison of
// charges and the list of all attack data both read AttackData_Any.
void WeaponData2Base::Initialize() {
    UseOlderAttack();
    const host::Clip* chop = QSManager::Instance->HeroAnimations->Chop;
    // The clip is looked for in three steps: by its name from the tables, then the first clip of
    // the scene, and last the hero's usual chop. So _clip stays null only if the chop is null too.
    _clip = FindClip(AnimationClipName);
    if (!_clip) {
        _clip = _asset->Clips.empty() ? chop : _asset->Clips.front();
    }
    // Only weapons with this kind of energy get a reload clip. For the others _reloadClip stays
    // null, which switches off reloading in UpdateEnergy and PlayReload.
    if (dynamic_cast<WeaponEnergy::Clip*>(Energy.get())) {
        _reloadClip = FindClip(AnimationReload);
        if (!_reloadClip) {
            _reloadClip = AssetManager::Instance->DefaultReloadClip;
        }
    }
    for (int i = 0; i < CountOf(Combos); ++i) {
        // Combo steps look only among the weapon's own clips, not among the hero's as FindClip
        // does.
        Combos[i].Clip = _asset->FindClip(Combos[i].GetAnimationName(i));
        if (!Combos[i].Clip) {
            Combos[i].Clip = chop;
        }
    }
    if (AnimationLayer == quastel::AnimationLayer::Undefined) {
        AnimationLayer = MainHand() ? quastel::AnimationLayer::Main : quastel::AnimationLayer::SubMelee;
    }
    InitializeCharges();
    // Removes the attackers that were destroyed with the last stage. Those in pools still exist.
    std::erase_if(SubOffensive, [](const auto& attacker) { return !attacker; });
    for (const auto& attack : AllAttackDatas()) {
        attack->Initialize(*this);
        // A poison has attack data and an attacker of its own, which need the weapon as well. Add
        // ignores an attacker that is already in the list, so a second load doesn't enter it
        // twice.
        if (auto* poison = dynamic_cast<Poison*>(attack->DeBuff.get())) {
            poison->AttackData().Initialize(*this);
            Add(poison->Attacker());
        }
    }
    // These are raw pointers to parts that the four lists own. If one of the lists changes later,
    // _updaters must be built again.
    _updaters = PartsOfKind<IWeaponUpdater>(OnKeyPress, OnKeyUp, OnKeyDowns, Updaters);
    _initialized = true;
}

void WeaponData2Base::InitializeCharges() {
    for (int i = 0; i < CountOf(Charges); ++i) {
        WeaponCharge& charge = Charges[i];
        charge.WeaponData = this;
        charge.animationCharging = Numbered(charge.animationCharging, "Charging_{0}", i);
        charge.animationRelease = Numbered(charge.animationRelease, "ChargedReleasing_{0}", i);
        charge.ChargingClip = _asset->FindClip(charge.animationCharging);
        charge.ReleaseClip = _asset->FindClip(charge.animationRelease);
        // IsMoreThanQuick is called only if there is a release clip. ReadyStages leaves out the
        // stages that aren't worth it.
        charge.IsWorthIt = charge.ReleaseClip && IsMoreThanQuick(charge);
        if (charge.AnimationLayer == quastel::AnimationLayer::Undefined) {
            charge.AnimationLayer =
                MainHand() ? quastel::AnimationLayer::MainStrong : quastel::AnimationLayer::SubStrong;
        }
    }
}

// Returns true if a charged attack has more effect than a quick one: it has its own clip, or at least twice
// the damage.
bool WeaponData2Base::IsMoreThanQuick(const WeaponCharge& charge) const {
    // With the same clip, a quick attack of 10 damage makes a charged one of 19 too weak, while 20
    // is enough. In a combo, a single step that shares the clip and fails this test is enough to
    // reject the charge. The attack data of the charge and of the quick attacks compared must not
    // be null.
    constexpr int kMinDamageFactor = 2;
    const int damage = charge.AttackData_Any->Damage.AsInt();
    const auto isLess = [&](std::string_view clip, const AttackData2& quick) {
        return clip == charge.animationRelease && damage < kMinDamageFactor * quick.Damage.AsInt();
    };
    if (Combos.empty()) {
        return !isLess(AnimationClipName, *AttackData_Any);
    }
    return std::ranges::none_of(Combos, [&, i = 0](const WeaponCombo& combo) mutable {
        return isLess(combo.GetAnimationName(i++), *combo.AttackData_Any);
    });
}

std::vector<std::shared_ptr<AttackData2>> WeaponData2Base::AllAttackDatas() const {
    std::vector<std::shared_ptr<AttackData2>> all = {AttackData_Any};
    all.insert(all.end(), AttackDatas.begin(), AttackDatas.end());
    for (const WeaponCharge& charge : Charges) {
        all.push_back(charge.AttackData_Any);
        for (const auto& [name, attack] : charge.AttackDatas) {
            all.push_back(attack);
        }
    }
    for (const WeaponCombo& combo : Combos) {
        all.push_back(combo.AttackData_Any);
    }
    // Removes the gaps, so callers may dereference each entry. Attack data that is used in several
    // places still appears more than once.
    std::erase(all, nullptr);
    return all;
}

void WeaponData2Base::Show() {
    quastel::HeroManager& hero = *quastel::HeroManager::Instance;
    // The first reference turns null when its object has been destroyed, for example with the
    // stage. In both cases the parts must be copied to the hero again.
    if (_hierarchy.empty() || !_hierarchy.front()) {
        InstallAnimationHierarchy(hero);
    }
    // Comes after the copying, because a path may lead to a part that the weapon has just added.
    // DontReplacing makes ReplaceOffensiveSetting pass over these hit boxes, so they keep this
    // data during all attacks.
    for (const auto& [path, attack] : FixedAttackData) {
        Object* part = hero.Figure()->Find(path);
        if (auto* offensive = part ? part->Get<quastel::Offensive>() : nullptr) {
            offensive->DontReplacing = true;
            offensive->Apply(attack);
        }
    }
    if (Energy) {
        if (!Energy->IsInstalled()) {
            Energy->Install(*_asset);
        }
        Energy->Show();
    }
    // A part can be in several of these lists, for instance in OnKeyPress and in Updaters.
    // PartsOfKind names it once, so it isn't equipped twice.
    for (auto* part : PartsOfKind<IWeaponEquipping>(Equippings, OnKeyPress, OnKeyUp, OnKeyDowns, Updaters)) {
        part->Equipped(*this);
    }
}

void WeaponData2Base::SetShowing(bool showing) {
    if (_showing == showing) {
        return;
    }
    _showing = showing;
    if (!showing) {
        // If the asset isn't there yet, nothing is shown now, and UpdateLoading calls Show when
        // the scene is ready. This is also the way after a Hide, which drops the asset.
        Hide();
    } else if (_asset && _asset->Prefab && _initialized) {
        Show();
    }
}

void WeaponData2Base::InstallAnimationHierarchy(quastel::HeroManager& hero) {
    // The old entries refer to parts of an earlier showing. Both lists are filled anew below.
    _hierarchy.clear();
    OffensivesMelees.clear();
    const Animator* figure = _asset->Prefab->GetBelow<Animator>(true);
    if (!figure) {
        return;
    }
    // The template of the hero without weapons. CopyAbsent uses it to tell the hero's own parts
    // from those that another weapon has added.
    const Object* known = AssetManager::Instance->heroAnimator.Get();
    CopyAbsent(figure->Owner(), known, *hero.Figure());
    // Collects colliders only below the copied parts, so the hero's own colliders don't become hit
    // boxes of the weapon.
    std::vector<Collider*> colliders;
    for (const Ref<Object>& part : _hierarchy) {
        part->CollectBelow(colliders, true);
    }
    for (Collider* collider : colliders) {
        OffensivesMelees.emplace_back(CreateMelee(*collider));
    }
    for (const auto& callback : OnEnableToCallbacks) {
        callback->WeaponData = this;
        // Skips callbacks that are already installed, because they would run twice.
        if (!callback->IsInstalled()) {
            callback->Install();
        }
    }
    // From here on the hero's figure contains the weapon's parts, so the actions can look for them
    // while they are set up. Attached comes last and finds the hit boxes and callbacks ready.
    for (const auto& action : OnKeyDowns) {
        action->Install(*this, *hero.Figure());
    }
    for (const WeaponCharge& charge : Charges) {
        for (const auto& action : charge.OnKeyUp) {
            action->Initialize(*this, *hero.Figure());
        }
    }
    Attached(hero);
}

// Copies the parts of the template that the hero doesn't have yet. Parts of other weapons don't count as his
// own, even if they have the same name.
void WeaponData2Base::CopyAbsent(const Object& from, const Object* known, Object& to) {
    for (Object* child : from.Children()) {
        // A child that the template knows is matched with the hero's part, and the search goes on
        // below it. Any other child is copied with all that is below it. For a known hand with an
        // unknown blade, the hand is kept and only the blade is copied.
        const Object* own = known ? known->Find(child->Name()) : nullptr;
        if (Object* place = own ? to.Find(child->Name()) : nullptr) {
            CopyAbsent(*child, own, *place);
        } else {
            Object& copy = Copy(*child, &to);
            // The copy needs the exact name, because attack data is found by the name of the
            // collider's object and fixed attack data by its path.
            copy.SetName(child->Name());
            _hierarchy.emplace_back(copy);
        }
    }
}

quastel::Offensive& WeaponData2Base::CreateMelee(Collider& collider) {
    quastel::Offensive& offensive = quastel::Offensive::Create(collider, true, kMeleeDamage);
    quastel::AttackData& older = *offensive.AttackData;
    older.CanTriggerMeleeWeaponEffort = true;
    older.IsAxe = IsAxe;
    older.IsSpear = IsSpear;
    older.IsSword = IsSword;
    older.isDagger = IsDagger;
    older.CanTriggerMagicWeaponEffort = IsStaff;
    offensive.Owner().GetOrAdd<quastel::HeroMelee2>().Setup();
    // The default effect of a hit. It is used if the data of the attack has none.
    offensive.HitFx = offensive.Owner().GetOrAdd<quastel::DamageModuleHitFx>();
    offensive.DamageModules().AppendDistincly(*offensive.HitFx);
    offensive.IsBasicWeaponAttack = true;
    offensive.Weapon = this;
    quastel::HeroManager::Instance->Offesnsives.Add(offensive);
    offensive.Owner().GetOrAdd<BulletAttacker>().TransformFrom = quastel::HeroManager::Instance->Root;
    // For developers: each hit of the pepper shield's fire is logged.
    if (_key == "PepperShield" && collider.Owner().Name() == "Effect") {
        LogMessage("the debug tools watch its fire", collider.Owner().Path());
        quastel::DebugSwitches::Offensive = offensive;
    }
    // The default values, for a collider without attack data of its own: the same swing can't hit a target
    // again within a second, but the next swing can.
    offensive.TriggerAttack()->Cooldown = offensive.AttackData2->HitCooldown;
    offensive.TriggerAttack()->OnEnableToReset = offensive.AttackData2->OnEnableToReset;
    // Attack data from the tables is applied after the defaults so that it can override them.
    if (auto attack = GetOrNull(collider)) {
        offensive.Apply(attack);
    }
    return offensive;
}

// --- Its attacks ---

std::shared_ptr<AttackData2> WeaponData2Base::GetOrNull(const Collider& collider) {
    // Matches attack data to a hit box by the name of its object. Without a match the result is
    // AttackData_Any, which may be null, and then CreateMelee keeps its default values.
    auto found = std::ranges::find(AttackDatas, collider.Owner().Name(), &AttackData2::ColliderName);
    return found != AttackDatas.end() ? *found : AttackData_Any;
}

void WeaponData2Base::ReplaceOffensiveSetting(IAttackSender& sender) {
    for (const Ref<quastel::Offensive>& melee : OffensivesMelees) {
        if (!melee || melee->DontReplacing) {
            continue;
        }
        const Collider* collider = melee->Owner().Get<Collider>();
        // The sender may be the weapon, a combo step or a charge. Data for this one collider goes
        // before the sender's general attack.
        std::shared_ptr<AttackData2> attack = collider ? sender.GetOrNull(*collider) : nullptr;
        if (!attack) {
            attack = sender.AnyAttack();
        }
        // Drops the callbacks of the previous attack, which would otherwise also run for the hits
        // of this one. DecorateOffensive then adds the effects and the weapon's own callback
        // again, so it has to come last.
        melee->ClearCallback();
        if (attack) {
            melee->Apply(attack);
        }
        DecorateOffensive(*melee);
    }
}

void WeaponData2Base::DecorateOffensive(quastel::Offensive& offensive) {
    UserStatus::Current().AppendEffect(offensive);
    offensive.AddHitCallbackDistincly(Unowned<quastel::IHitCallback2>(*this));
    offensive.ImpalerCounter = 0;
}

void WeaponData2Base::Add(quastel::Offensive& offensive) {
    if (!Contains(SubOffensive, offensive)) {
        SubOffensive.emplace_back(offensive);
    }
    offensive.Weapon = this;
}

void WeaponData2Base::AddBulletEmitter(std::shared_ptr<BulletEmitter2> emitter) {
    // An emitter that was entered twice would be updated twice in each frame.
    AddDistinclty(_bulletEmitters, std::move(emitter));
}

void WeaponData2Base::Callback(const quastel::AttackFormulaBelt& belt) {
    // Play sets this to true at the start of an attack. UpdateWith reads it to decide whether a
    // held key strikes again or goes on charging.
    _miss = false;
    for (const auto& callback : HitCallbacks) {
        callback->Callback(*this, belt);
    }
    Hit(belt);
}

bool WeaponData2Base::HasPoison() const {
    return std::ranges::any_of(AllAttackDatas(), [](const auto& attack) {
        // An attack without a debuff gives a null pointer here, which the cast passes on as null.
        return dynamic_cast<const Poison*>(attack->DeBuff.get()) != nullptr;
    });
}

// --- Out of the hand ---

void WeaponData2Base::Hide() {
    if (Energy) {
        Energy->Hide();
    }
    // The hero may already be gone. The hit boxes leave his list before their objects are
    // destroyed below, while the references still lead to them.
    if (quastel::HeroManager* hero = quastel::HeroManager::Instance.Get()) {
        for (const Ref<quastel::Offensive>& melee : OffensivesMelees) {
            hero->Offesnsives.Remove(melee);
        }
    }
    for (const Ref<Object>& part : _hierarchy) {
        host::Destroy(part.Get());
    }
    _hierarchy.clear();
    CloseRifts(_bulletEmitters);
    EndCallbacks();  // stops the callbacks of the clip, so that they no longer start a drink or a shot
    _playable.Pause();
    _chargingAnimation.Pause();
    Mute();
    for (const auto& action : OnKeyPress) {
        action->Hide(*this);
    }
    // If Pressing stayed true, GetInput would report a release in the first frame after the hero
    // takes the weapon again.
    _keys = {};
    // Forgets that the key was pressed. Otherwise the weapon would strike at once when the hero takes it
    // again.
    _pressed = false;
    // Comes last. IsInited is false from now on, and UpdateLoading will build the asset again.
    _asset = nullptr;
}

void WeaponData2Base::Destroy() {
    // The weapon object outlives the stage, so the state of the hand must not reach the next one.
    // The references are only forgotten here; unlike Hide, this destroys no objects.
    IsLanched = false;
    _keys = {};
    DrawTheBowForce = 0;
    _hierarchy.clear();
    _asset = nullptr;
    Mute();
}

void WeaponData2Base::UnEquip() {
    for (const auto& action : Unequippings) {
        action->UnEquipping(*this);
    }
}

// --- Its sounds ---

void WeaponData2Base::PlaySfx(const host::Clip* clip, quastel::AnimationLayer layer) {
    // A clip with an entry in SFXs has its own sound, and any other clip, even null, uses SFX. An
    // empty path means silence.
    auto own = clip ? SFXs.find(clip->Name()) : SFXs.end();
    const std::string& path = own != SFXs.end() ? own->second : SFX;
    if (path.empty()) {
        return;
    }
    // There is one instance for each path, so clips with the same path share it. It is created at
    // first use, and again when it is no longer valid.
    SoundInstance& sound = _sounds[path];
    if (!sound.IsValid()) {
        sound = CreateSound(path);
    }
    quastel::HeroManager& hero = *quastel::HeroManager::Instance;
    sound.Attach(hero.Owner());
    sound.Start();
    hero.HeroAnimationGraph->BindSfx(sound, clip, static_cast<int>(layer));
}

void WeaponData2Base::StopSfx(const host::Clip* clip) {
    // Stops only a sound that belongs to this clip. The general sound SFX goes on, because other
    // clips may be using it.
    auto own = clip ? SFXs.find(clip->Name()) : SFXs.end();
    if (own != SFXs.end()) {
        if (auto sound = _sounds.find(own->second); sound != _sounds.end()) {
            sound->second.FadeOut();
            sound->second.Release();
        }
    }
}

void WeaponData2Base::Mute() {
    // The entries stay in the map after the release. PlaySfx tests them and creates a new instance
    // where it is needed.
    for (auto& [path, sound] : _sounds) {
        sound.FadeOut();
        sound.Release();
    }
}

}  // namespace pellorin
