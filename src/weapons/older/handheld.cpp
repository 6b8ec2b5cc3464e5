/*
 * Creates the hero's older weapons, chooses the two that the saved game names, and attaches them
 * to his body. HandheldAutoCreate copies the templates below the manager, which then lists them.
 * SaveFileToHandHeldManager compares the saved keys with the last ones it saw, writes its choice
 * into the manager's Currents, and asks for a refresh. The refresh detaches all weapons and
 * attaches the current ones, which then enter their shots and summons into the hero's clip events.
 * The manager's list must be filled before a choice is made, because the choice searches that
 * list.
 */
#include "weapons/older/handheld.h"

#include "bullets/older/bullet_emitter.h"
#include "combat/defensive.h"
#include "combat/trigger_attack.h"
#include "hero/hero_manager.h"
#include "older_bosses/clip_listeners.h"
#include "older_bosses/wancai.h"
#include "progress/game_manager.h"
#include "progress/user_status.h"
#include "weapons/older/held_keys.h"
#include "weapons/older/shooting_events.h"

namespace redev::quastel::arms {
namespace {

constexpr int kGenerations = 3;

// Returns all components of type T on the object and its children, each only once. Includes parts of the
// object that are currently attached to other parents.
template <class T>
std::vector<Ref<T>> AllOf(Object& object) {
    std::vector<T*> found;
    for (const Object* root : GetRoots(object, kGenerations)) {
        root->CollectBelow(found, true);
    }
    std::vector<Ref<T>> distinct;
    for (T* part : found) {
        // If two roots lead to the same part, it is found twice: A, B, A becomes A, B. The order
        // of the first finds is kept.
        if (!Contains(distinct, *part)) {
            distinct.emplace_back(part);
        }
    }
    return distinct;
}

// Returns the component of type `T` on the target of each pair, in the order of the pairs.
template <class T>
std::vector<Ref<T>> OnTargets(const std::vector<Ref<ParentPair>>& pairs) {
    std::vector<Ref<T>> found;
    for (const Ref<ParentPair>& pair : pairs) {
        // Pairs without a target, or whose target has no T, leave no gap. If just the second of
        // three pairs has one, the result has one entry at index 0, so its indexes aren't those of
        // the pairs.
        if (T* part = pair->Target ? pair->Target->Get<T>() : nullptr) {
            found.emplace_back(part);
        }
    }
    return found;
}

}  // namespace

// --- HandheldComponent ---

void HandheldComponent::Fields(FieldList& fields) {
    fields.Add("AnimatorTrigger", AnimatorTrigger)
        .Add("Swings", Swings)
        .Add("FxAnimatorTriggerToHero", FxAnimatorTriggerToHero)
        .Add("SummonPool", SummonPool)
        .Add("WeaponData", WeaponData);
    fields.Method("Setup", &HandheldComponent::Setup);
}

void HandheldComponent::ArraySetup() {
    _bulletEmitters = AllOf<BulletEmitter>(Owner());
    _offensives = AllOf<Offensive>(Owner());
}

const std::vector<Ref<Offensive>>& HandheldComponent::Offensives() {
    // Fills the list at the first use, because this can be called before Start. The returned
    // reference is to the member, so a later ArraySetup changes what the caller sees.
    if (_offensives.empty()) {
        ArraySetup();
    }
    return _offensives;
}

void HandheldComponent::OnEnable() {
    // Has to run first, because it fills Shoots and finds the bow control, and both decide whether
    // the throw clip gets this weapon's projectile.
    Setup();
    if (auto* event = Shoots.empty() || BowControl() ? nullptr : HeroEvent<ThrowAnimationEvent>()) {
        event->shootProjectile = Shoots.front();
    }
}

// Updates the weapon's melee attacks. For newer weapons, the hero does this.
void HandheldComponent::Update(float dt) {
    for (const Ref<HeroMelee2>& melee : Melees) {
        melee->Offensive->UpdateWith(dt);
    }
}

void HandheldComponent::Setup() {
    std::vector<ParentPair*> pairs;
    Owner().CollectBelow(pairs, true);
    Pairs.assign(pairs.begin(), pairs.end());
    // Searches the targets of the pairs and not the children, because an attached piece hangs on
    // the hero's body and wouldn't be found below this object. The lists are replaced, so Setup
    // can run repeatedly.
    Melees = OnTargets<HeroMelee2>(Pairs);
    Shoots = OnTargets<ShootProjectile>(Pairs);
    // A pool that was set in the fields is kept, and the search is just the fallback.
    if (!SummonPool) {
        SummonPool = Owner().GetBelow<quastel::SummonPool>(true);
    }
    _bowControl = Owner().Get<arms::BowControl>();
    if (WeaponData) {
        ApplyWeaponData();
    }
    // Comes after ApplyWeaponData, so that each melee is set up when its object already has the
    // Offensive and the attack data from the weapon's data.
    for (const Ref<HeroMelee2>& melee : Melees) {
        melee->Setup();
    }
}

void HandheldComponent::ApplyWeaponData() {
    Owner().SetName(WeaponData->AssetName);
    // Matches melees and attack data by index, up to the shorter list. With three melees and two
    // data entries, the third melee keeps what it had.
    for (size_t i = 0; i < std::min(Melees.size(), WeaponData->AttackDatas.size()); ++i) {
        Melees[i]->Owner().GetOrAdd<Offensive>().AttackData = WeaponData->AttackDatas[i];
    }
    std::vector<TriggerAttack_2*> attacks;
    Owner().CollectBelow(attacks, true);
    // Setup runs more than once for the same weapon, for example at each OnEnable. Without
    // clearing, the list would grow with duplicates each time.
    WeaponData->AutoCollectedAttackDatas.clear();
    for (TriggerAttack_2* attack : attacks) {
        if (const Offensive* offensive = attack->offensive()) {
            WeaponData->AutoCollectedAttackDatas.push_back(offensive->AttackData);
        }
    }
}

bool HandheldComponent::HasHeroTrigger(std::string_view name) const {
    return std::ranges::any_of(FxAnimatorTriggerToHero, [name](const Ref<FxAnimatorTrigger>& trigger) {
        return trigger && trigger->TriggerName == name;
    });
}

void HandheldComponent::Attach() {
    // Called for its side effect: it fills the part lists if they are still empty, before the
    // pairs move pieces to the hero.
    Offensives();
    _attached = true;
    // A weapon that was inactive since its creation may not have run Setup yet, and without pairs
    // nothing would be attached.
    if (Pairs.empty()) {
        Setup();
    }
    for (const Ref<ParentPair>& pair : Pairs) {
        pair->Attach();
    }
    // If the object was inactive, this runs OnEnable and with it Setup, which rebuilds Shoots.
    // GiveToHero comes afterwards, so that it uses the new list.
    Owner().SetActive(true);
    GiveToHero();
}

// Connects this weapon to the hero's clips. Then the shots, spells and summons in these clips come from this
// weapon.
void HandheldComponent::GiveToHero() {
    for (const Ref<FxAnimatorTrigger>& trigger : FxAnimatorTriggerToHero) {
        trigger->Hero = IHero::Instance;
    }
    // Stands before the check of Shoots, because a weapon can summon without shooting anything.
    if (auto* summoning = SummonPool ? HeroEvent<SummonAnimationEvent>() : nullptr) {
        summoning->Pool = SummonPool;
    }
    if (Shoots.empty()) {
        return;
    }
    // The weapon takes over just those clips that its triggers name. With HeroSpellCast but no
    // GunShoot in the list, the gun clip keeps its projectile.
    if (auto* gun = HasHeroTrigger(GunShoot) ? HeroEvent<ShootAnimationEvent>() : nullptr) {
        gun->GunshootProjectile = Shoots.front();
    }
    using behaviour::SpellCastAnimationEvent;
    if (auto* spell = HasHeroTrigger(HeroSpellCast) ? HeroEvent<SpellCastAnimationEvent>() : nullptr) {
        spell->ShootProjectile = Shoots.front();
        spell->LookintTarget = IHero::Instance->LookingTarget();
        // The point is created once on the event's object, and weapons that are attached later use
        // the same one.
        if (!spell->GunPoint) {
            spell->GunPoint = CreateObject("SpellPoint", &spell->Owner());
        }
    }
}

void HandheldComponent::Detach() {
    _attached = false;
    // The pieces go back before the object is switched off. A piece that still hung on the hero's
    // body wouldn't be switched off with it.
    for (const Ref<ParentPair>& pair : Pairs) {
        if (pair) {
            pair->Detach();
        }
    }
    Owner().SetActive(false);
}

void HandheldComponent::Active(bool) {
    for (const Ref<HeroMelee2>& melee : Melees) {
        if (melee) {
            melee->Active(true);
        }
    }
}

// --- HandheldComponentManager ---

void HandheldComponentManager::Fields(FieldList& fields) {
    fields.Add("Currents", Currents).Add("DebugLog", DebugLog);
    fields.Method("Setup", &HandheldComponentManager::Setup);
}

void HandheldComponentManager::Awake() {
    // The first manager stays. A later one removes its whole object, including the weapons below
    // it.
    if (_instance && _instance.Get() != this) {
        Destroy(&Owner());
    } else {
        _instance = *this;
    }
}

void HandheldComponentManager::Start() {
    auto& sides = Owner().GetOrAdd<FactionAssigner>();
    sides.BelongToHeroFaction = true;
    sides.Refresh();
    // DetachAll goes through the list that Initialize fills, so the order matters. Afterwards no
    // listed weapon is attached until Refresh is called.
    Initialize();
    DetachAll();
}

void HandheldComponentManager::Initialize() {
    std::vector<HandheldComponent*> components;
    Owner().CollectBelow(components, true);
    HandheldComponents.assign(components.begin(), components.end());
    HitStuckFxes = AllOf<HitStuckFx>(Owner());
    _offensives = AllOf<Offensive>(Owner());
    // Holds one entry for each Offensive, at the same index. All these lists are snapshots, so
    // Initialize has to run again after weapons are created or destroyed, as HandheldAutoCreate
    // does.
    _damagePipelines.clear();
    for (const Ref<Offensive>& offensive : _offensives) {
        _damagePipelines.emplace_back(offensive->DamageModules());
    }
    if (DebugLog) {
        LogMessage("Initialize", Owner().Path());
    }
}

void HandheldComponentManager::Refresh() {
    DetachAll();
    // Attaches the main weapon first, then the sub weapon. If both enter a projectile into the
    // same clip event, the one of the sub weapon stays.
    for (const Ref<HandheldComponent>& current : Currents) {
        if (current) {
            current->Attach();
        }
    }
}

void HandheldComponentManager::DetachAll() {
    for (const Ref<HandheldComponent>& component : HandheldComponents) {
        if (component) {
            component->Detach();
        }
    }
}

void HandheldComponentManager::Setup() {
    for (const Ref<HandheldComponent>& component : HandheldComponents) {
        component->Owner().SetActive(true);
        if (component->WeaponData) {
            // Links the data back to its component. HandheldAutoCreate::Create reads this link as
            // the template to copy.
            component->WeaponData->HandheldComponent = component;
        }
        component->Setup();
        component->Detach();
    }
}

bool HandheldComponentManager::IsCurrent(const HandheldComponent& component) const {
    return std::ranges::any_of(Currents, [&](const auto& current) { return current.Get() == &component; });
}

HandheldComponent* HandheldComponentManager::Held(int hand) const {
    HandheldComponent* current = Currents[hand].Get();
    // Currents keeps its entries when DetachAll runs, for example for a newer weapon, so Attached
    // has to be checked too. A bare hand without WeaponData also gives null. The hand must be Main
    // or Sub, because the index isn't checked.
    return current && current->Attached() && current->WeaponData ? current : nullptr;
}

DamageTypes HandheldComponentManager::WeaponDamageSum() {
    return RuntimWeaponExtension::WeaponDamageSum(QSManager::Instance->UserData.AllWeapons());
}

// --- SaveFileToHandHeldManager ---

void SaveFileToHandHeldManager::Fields(FieldList& fields) {
    fields.Add("BareHands", BareHands);
}

void SaveFileToHandHeldManager::Update(float) {
    auto* manager = HandheldComponentManager::Instance();
    if (!manager) {
        return;
    }
    const pellorin::UserStatus& status = pellorin::UserStatus::Current();
    const bool rests = status.MainWeapon() || status.SubWeapon();
    // Runs once, when the hero takes a newer weapon. Clearing the keys matters for later: when he
    // puts that weapon away, Check finds no last key and attaches the older weapons again.
    if (rests && !_rests) {
        manager->DetachAll();
        Clear();
    }
    _rests = rests;
    // Both results are stored first, so that both hands are checked. With a direct || a change in
    // the main hand would skip the sub hand until the next update, and the weapons would be
    // attached twice.
    const bool changes[] = {Check(HandheldComponentManager::Main), Check(HandheldComponentManager::Sub)};
    if (changes[0] || changes[1]) {
        manager->Refresh();
    }
    if (HeroManager* hero = HeroManager::Instance.Get()) {
        hero->HeroAnimationDelegate->Handhelds = rests ? decltype(manager->Currents)() : manager->Currents;
    }
}

void SaveFileToHandHeldManager::Refresh() {
    Check(HandheldComponentManager::Main);
    Check(HandheldComponentManager::Sub);
    if (auto* manager = HandheldComponentManager::Instance()) {
        // Unlike Update, this attaches the current weapons again even if neither key has changed.
        manager->Refresh();
    }
}

void SaveFileToHandHeldManager::Clear() {
    // An unset key differs from whatever key Check computes, so both hands are chosen again, bare
    // ones too.
    _lastKeys = {};
}

// Puts the weapon of the saved game into this hand, and returns whether the weapon has changed.
bool SaveFileToHandHeldManager::Check(int hand) {
    auto* manager = HandheldComponentManager::Instance();
    pellorin::UserStatus& status = pellorin::UserStatus::Current();
    if (!manager || !QSManager::Instance || status.MainWeapon() || status.SubWeapon()) {
        return false;
    }
    const bool isMain = hand == HandheldComponentManager::Main;
    const RuntimeWeapon* weapon = QSManager::Instance->UserData.GetWeaponList(isMain).Current();
    const std::string_view key = weapon ? std::string_view(weapon->DataKey) : "";
    // Compares keys and not weapon objects, so changing to another copy of the same weapon isn't a
    // change.
    if (_lastKeys[hand] == key) {
        return false;
    }
    _lastKeys[hand] = std::string(key);
    // The bare hand is the fallback. It stays if the hand has no saved weapon, or if no component
    // belongs to the saved one.
    manager->Currents[hand] = BareHands[hand];
    const auto item = weapon ? weapon->ItemData() : nullptr;
    for (const Ref<HandheldComponent>& component : manager->HandheldComponents) {
        // Without the check of item, a component without data would match a hand without a weapon,
        // because both have null.
        if (item && component && component->ItemData() == item.get()) {
            manager->Currents[hand] = component;
        }
    }
    return true;
}

// --- HandheldAutoCreate ---

void HandheldAutoCreate::Start() {
    if (_instance && _instance.Get() != this) {
        // Removes just this component, not its object. The return keeps the second creator from
        // building the weapons again.
        Destroy(this);
        return;
    }
    _instance = *this;
    StartRoutine([this]() -> Routine {
        // Gives the manager time to register itself in Awake and to run its Start before the
        // weapons are created.
        co_await NextFrame();
        auto* manager = HandheldComponentManager::Instance();
        if (!AllWeaponDataList) {
            AllWeaponDataList = WeaponDataList::Instance();
        }
        if (manager && AllWeaponDataList) {
            auto& choice = Owner().GetOrAdd<SaveFileToHandHeldManager>();
            Create(*manager, choice);
            // The order matters: Initialize puts the new copies into the manager's list, Clear
            // forgets the keys chosen from the old list, and Refresh then searches the new one.
            manager->Initialize();
            choice.Clear();
            choice.Refresh();
        }
    });
}

void HandheldAutoCreate::Create(HandheldComponentManager& manager, SaveFileToHandHeldManager& choice) {
    // Removes the earlier weapons and categories, so that the new copies don't stand beside old
    // ones.
    cleanChildren(&manager.Owner(), true);
    Categories.clear();
    // Finds a category by its name or creates it at the first use: weapons of the kinds A, B, A
    // give two objects. The result refers to the object and not to the vector's entry, so it stays
    // valid when Categories grows.
    const auto categoryOf = [&](const std::string& name) -> Object& {
        for (const Ref<Object>& category : Categories) {
            if (category->Name() == name) {
                return *category;
            }
        }
        return *Categories.emplace_back(CreateObject(name, &manager.Owner()));
    };
    auto& copies = Owner().GetOrAdd<PrefabCreator>();
    const auto make = [&copies](const Ref<HandheldComponent>& original, Object& parent) {
        HandheldComponent& made = Instantiate(*original, &parent);
        Freeze(made.Owner());
        made.Owner().SetName(original->Owner().Name());
        copies.Create(made.Owner(), original->Owner());
        return Ref<HandheldComponent>(made);
    };
    for (const std::shared_ptr<redev::WeaponData>& weapon : *AllWeaponDataList) {
        // Entries without a template are skipped. If the saved game names such a weapon, Check
        // leaves the hand bare.
        if (weapon && weapon->HandheldComponent) {
            make(weapon->HandheldComponent, categoryOf(weapon->Category));
        }
    }
    // The order must match Main = 0 and Sub = 1, because the index is also used for BareHands.
    const Ref<HandheldComponent> bare[] = {AllWeaponDataList->BareHandMainPrefab,
                                           AllWeaponDataList->BareHandSubPrefab};
    for (size_t hand = 0; hand < std::size(bare); ++hand) {
        if (bare[hand]) {
            // The bare hands are also below the manager, so Initialize lists them and DetachAll
            // takes them off like the other weapons.
            choice.BareHands[hand] = make(bare[hand], manager.Owner());
        }
    }
}

}  // namespace redev::quastel::arms
