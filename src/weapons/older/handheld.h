#pragma once

#include <array>

#include "bullets/older/bullet_attacks.h"
#include "components/game/game_fx_items.h"
#include "hero/melee.h"
#include "progress/older_lists.h"
#include "weapons/older/parent_pairs.h"

// The hero's older weapons. Each weapon is an object with children. The two weapons in his hands are attached
// to him, and the others wait in the scene. The saved game's lists of older weapons say which two he holds.
// They are only used while he holds no newer weapon.
namespace redev::bullethell2d {
class BulletEmitter;
}
namespace redev::quastel {
class SummonPool;
}

namespace redev::quastel::arms {

using bullethell2d::BulletEmitter;
class BowControl;

// An older weapon. Each `ParentPair` on its child objects attaches one piece of the weapon to the hero's body
// while he holds the weapon.
class HandheldComponent : public Component {
public:
    static constexpr std::string_view HeroSpellCast = "HeroSpellCast", GunShoot = "GunShoot";

    std::string AnimatorTrigger;
    // True: the attack key plays the clip of the bare hand, which also swings this weapon. False: the weapon
    // reads the key itself, and the bare hand plays no clip.
    bool Swings = true;
    std::vector<Ref<FxAnimatorTrigger>> FxAnimatorTriggerToHero;
    Ref<quastel::SummonPool> SummonPool;
    std::shared_ptr<redev::WeaponData> WeaponData;

    // --- Found by Setup ---
    std::vector<Ref<HeroMelee2>> Melees;
    std::vector<Ref<ShootProjectile>> Shoots;
    std::vector<Ref<ParentPair>> Pairs;

    void Fields(FieldList& fields) override;
    void Start() override { ArraySetup(); }
    void OnEnable() override;
    void Update(float dt) override;

    void Setup();
    void ArraySetup();
    const std::vector<Ref<Offensive>>& Offensives();
    const std::vector<Ref<BulletEmitter>>& BulletEmitters() const { return _bulletEmitters; }
    arms::BowControl* BowControl() const { return _bowControl.Get(); }
    redev::ItemData* ItemData() const { return WeaponData ? WeaponData->ItemData.get() : nullptr; }
    bool HasHeroTrigger(std::string_view name) const;

    bool Attached() const { return _attached; }
    void Attach();
    void Detach();
    // Starts a swing. The swing ends by itself, so `on` isn't used.
    void Active(bool on);

private:
    void ApplyWeaponData();
    void GiveToHero();

    std::vector<Ref<BulletEmitter>> _bulletEmitters;
    std::vector<Ref<Offensive>> _offensives;
    Ref<arms::BowControl> _bowControl;
    bool _attached = true;
};

// Contains all older weapons, not only the two in the hero's hands. Dishes change the attacks of all of them,
// because the player may change weapons at any time.
class HandheldComponentManager : public Component {
public:
    static constexpr int Main = 0, Sub = 1;
    static HandheldComponentManager* Instance() { return _instance.Get(); }

    std::array<Ref<HandheldComponent>, 2> Currents;
    std::vector<Ref<HandheldComponent>> HandheldComponents;
    std::vector<Ref<HitStuckFx>> HitStuckFxes;
    bool DebugLog = false;

    void Fields(FieldList& fields) override;
    void Awake() override;
    void Start() override;

    // Finds all older weapons below this object, and the `Offensive` of each of their attacks.
    void Initialize();
    // Attaches the two current weapons to the hero. Detaches all others from him.
    void Refresh();
    void DetachAll();
    void Setup();  // lets each weapon collect its parts, and detaches it from the hero

    const std::vector<Ref<Offensive>>& Offensives() const { return _offensives; }
    const std::vector<Ref<DamageModules>>& DamagePipelines() const { return _damagePipelines; }
    bool IsCurrent(const HandheldComponent& component) const;
    // Returns the weapon in this hand, or null if the hand is empty or holds a newer weapon.
    HandheldComponent* Held(int hand) const;
    // Returns the damage of the first attack of each weapon that the player has, added together.
    static DamageTypes WeaponDamageSum();

private:
    static inline Ref<HandheldComponentManager> _instance;

    std::vector<Ref<Offensive>> _offensives;
    std::vector<Ref<DamageModules>> _damagePipelines;
};

// Puts the older weapons that are listed in the saved game into the hero's hands. Does nothing while he holds
// a newer weapon.
class SaveFileToHandHeldManager : public Component {
public:
    std::array<Ref<HandheldComponent>, 2> BareHands;

    void Fields(FieldList& fields) override;
    void Update(float dt) override;
    void Refresh();
    void Clear();  // the next update chooses both weapons again

private:
    bool Check(int hand);

    std::array<std::optional<std::string>, 2> _lastKeys;
    bool _rests = false;  // true: the hero holds a newer weapon, so the older ones aren't attached to him
};

// Creates all older weapons from the templates in the list of weapons, and sorts them by their kinds.
class HandheldAutoCreate : public Component {
public:
    WeaponDataList* AllWeaponDataList = nullptr;  // if null, the registered list is used
    std::vector<Ref<Object>> Categories;

    void Start() override;

private:
    void Create(HandheldComponentManager& manager, SaveFileToHandHeldManager& choice);

    static inline Ref<HandheldAutoCreate> _instance;
};

}  // namespace redev::quastel::arms
