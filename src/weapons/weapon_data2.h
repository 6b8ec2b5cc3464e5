#pragma once

#include <array>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "host/animation/clip_graph.h"
#include "host/sound/sound.h"
#include "monsters/monster.h"
#include "progress/ingredient_bag.h"
#include "ui/framework/scene_loader.h"
#include "weapons/weapon_record.h"

namespace redev::quastel {
class HeroManager;
}

namespace pellorin {

class BulletEmitter2;
class MainEngine;
class RaisingShield;

// A weapon: its data from the tables and, while the hero carries it, the weapon in his hand. There is one
// object for each weapon, which exists until the program ends. HeroWeaponComponentRefresher loads, shows and
// updates the two weapons that the hero holds. Menus ask this object whether the player knows the weapon and
// has made it.
class WeaponData2Base : public WeaponRecord,
                        public INewArrival,
                        public IAttackSender,
                        public quastel::IHitCallback2 {
public:
    // --- In the hero's hand ---
    bool Active = false;            // for a weapon that can be switched on and off: whether it is on
    bool IsLanched = false;         // whether the weapon's hook or bomb was thrown and hasn't come back
    float charge = 0;               // charged steps; 2.5: two steps, and half of the third
    float DrawTheBowForce = 0;      // how long the bow has been drawn, in seconds
    std::shared_ptr<Fx> FxPulling;  // visible while the bow is drawn
    std::vector<Ref<quastel::Offensive>> OffensivesMelees;
    std::vector<Ref<quastel::Offensive>> SubOffensive;  // attacks of the weapon's bullets, poisons and chains
    std::vector<Ref<Monster>> Monsters;                 // monsters that the weapon has summoned

    WeaponData2Base();
    explicit WeaponData2Base(WeaponRecord record);
    ~WeaponData2Base() override;

    const std::string& Key() const { return _key; }
    void SetKey(std::string_view key) { _key = key; }
    bool MainHand() const { return WeaponSlot == pellorin::WeaponSlot::Main; }
    bool IsMelee() const { return !OffensivesMelees.empty(); }
    // Returns whether the hit boxes of the two weapons overlap. This is the case for any two blades, because
    // both are near the hero's hands.
    bool IsIntersecdWith(const WeaponData2Base& other) const { return IsMelee() && other.IsMelee(); }
    pellorin::RaisingShield* RaisingShield() const;  // returns null if the weapon isn't a shield
    bool IsShield() const { return RaisingShield() != nullptr; }
    // Returns the data of the usual attack or, for a bow, that of the arrows. Returns null if the weapon has
    // no attack of its own.
    const AttackData2* FirstAttackData() const;

    // --- Known, crafted or equipped ---
    bool IsRevealed() const;
    bool IsLocked() const { return !IsRevealed(); }
    bool IsCrafted() const override;
    bool IsEquiped() const;
    bool CanEquip() const { return IsCrafted() && !IsEquiped(); }
    bool CanCraft() const override;
    bool IsNewArrival() const override { return _isNewArrival; }
    void SetIsNewArrival(bool isNewArrival) override { _isNewArrival = isNewArrival; }
    void Read();  // call this when the player has looked at the weapon; it no longer counts as new
    bool ShowCraftingButton() const { return CanCraft() && !IsCrafted(); }
    bool ShowEquippingButton() const { return CanEquip(); }
    bool ShowNotEnoughButton() const { return !IsLocked() && !CanCraft() && !IsEquiped() && !IsCrafted(); }
    bool IsRecommended(const CuisineData& dish) const;

    // --- The weapon's texts, in the player's language ---
    std::string DescriptionFormated();
    std::string LockingDescription() const;

    const Picture* Icon() const;

    // --- In the hero's hand. The weapon refresher calls these each frame for both weapons. ---
    void UpdateLoading();  // loads the weapon's scene over several frames, and then shows the weapon
    virtual void UpdateWith(float /*dt*/, MainEngine& /*engine*/) {}
    virtual void UpdateAfterInited(float /*dt*/, MainEngine& /*engine*/) {}
    virtual void Render(float /*dt*/, MainEngine& /*engine*/) {}
    bool IsInited() const { return _asset != nullptr; }
    const WeaponAsset* Asset() const { return _asset.get(); }
    bool Showing() const { return _showing; }
    void SetShowing(bool showing);
    virtual void UnEquip();
    virtual void Destroy();          // called when the stage ends
    virtual bool HasPoison() const;  // whether one of the weapon's attacks can poison the target
    bool IsCorpseHarvester() const { return CorpseHarvest; }
    // Returns whether the weapon's hook has just pulled the hero.
    virtual bool IsChainMeleeActive() const { return false; }

    // --- For the weapon's parts ---
    ClipPlayer Play(quastel::AnimationLayer layer, const host::Clip* clip,
                    const std::vector<std::shared_ptr<WeaponAnimationCallback>>& callbacks);
    ClipPlayer Play(const host::Clip* clip) { return Play(AnimationLayer, clip, {}); }
    void PlayReload();
    bool IsKeyDown() const { return GetInput().Down; }  // whether the weapon's key was pressed in this frame
    bool IsActive(const WeaponAnimationCallback& callback) const;  // true while the callback's clip plays
    // Gives each hit box the attack data that `sender` has for it, and adds the effects of the hero's dishes.
    void ReplaceOffensiveSetting(IAttackSender& sender);
    void Add(quastel::Offensive& offensive);  // adds an attack of a bullet, a poison or a chain
    void AddBulletEmitter(std::shared_ptr<BulletEmitter2> emitter);  // the weapon updates it from now on
    void PlaySfx(const host::Clip* clip, quastel::AnimationLayer layer);
    void StopSfx(const host::Clip* clip);
    void Mute();
    float GetAttackSpeed() const;
    // Returns how many bullets an attack has. `count` is the number without the effects of dishes.
    int GetExtraBulletCount(float count) const;
    bool IsCharging() const;  // whether the player has held the key long enough for the charge to be visible
    // Returns how many steps of the charge are complete. Steps that aren't stronger than a quick attack don't
    // count.
    int ReadyStages() const;

    const std::shared_ptr<AttackData2>& AnyAttack() const override { return AttackData_Any; }
    std::shared_ptr<AttackData2> GetOrNull(const Collider& collider) override;
    void Callback(const quastel::AttackFormulaBelt& belt) override;  // called when an attack has hit

    // --- All weapons. The chapters' tables fill these two, in order. ---
    static inline std::vector<Pair<WeaponData2Base*>> AllPairs;
    static inline std::array<std::vector<WeaponData2Base*>, 3> Chapters;
    static WeaponData2Base &BareHand_main(), &BareHandSub();

    static void InitializeDataOnly();  // gives all weapons their keys
    static std::span<WeaponData2Base* const> AllData();
    static WeaponData2Base* FindByKey(std::string_view key);  // returns null if the key is unknown
    static void Clear();  // resets which weapons are new, and which ones the player has looked at
    static bool AnyNew() { return false; }
    static inline WeaponData2Base* Selected = nullptr;  // the weapon that is selected on an older page

protected:
    // The state of the key that belongs to this weapon.
    struct Keys {
        bool Pressing = false, Down = false, Up = false;
    };

    virtual void Initialize();
    virtual void Show();
    virtual void Hide();
    virtual void Attached(quastel::HeroManager& /*hero*/) {}
    virtual void Hit(const quastel::AttackFormulaBelt& /*belt*/) {}
    virtual const host::Clip* UsualClip() const { return _clip; }
    virtual void RunKeyUps(float dt);  // called when the player releases the weapon's key

    // --- Steps of a frame in the hand ---
    Keys GetInput() const;  // a key released while the hero couldn't act counts as released now
    void UpdateOnEnableToCallbacks();
    void UpdateParts(float dt);
    void UpdateEnergy();
    void UpdateCombo(float dt);
    bool UpdateCharging(float dt, Keys keys);  // returns true if the player has released a charged attack
    void UpdateBasicAttack();
    void PlayClip();

    Keys _keys;             // the last result of GetInput
    ClipPlayer _playable;   // the clip of the last attack
    bool _pressed = false;  // whether the key was pressed and no clip has played since then
    bool _miss = false;     // whether the attack hasn't hit anybody yet

private:
    const host::Clip* FindClip(std::string_view name) const;
    void UseOlderAttack();
    void InitializeCharges();
    bool IsMoreThanQuick(const WeaponCharge& charge) const;
    void EndCallbacks();
    std::vector<std::shared_ptr<AttackData2>> AllAttackDatas() const;
    void InstallAnimationHierarchy(quastel::HeroManager& hero);
    void CopyAbsent(const Object& from, const Object* known, Object& to);
    quastel::Offensive& CreateMelee(Collider& collider);
    void DecorateOffensive(quastel::Offensive& offensive);

    std::string _key;
    bool _isNewArrival = false;

    std::unique_ptr<SceneLoader> _sceneLoader;
    std::unique_ptr<WeaponAsset> _asset;  // null if the hero doesn't hold the weapon
    bool _initialized = false, _showing = false;
    const host::Clip *_clip = nullptr, *_reloadClip = nullptr;
    std::vector<Ref<Object>> _hierarchy;  // objects that the weapon has added to the hero
    std::vector<std::shared_ptr<BulletEmitter2>> _bulletEmitters;
    std::vector<IWeaponUpdater*> _updaters;  // parts of the weapon that must be updated in each frame

    int _comboIndex = 0;
    float _comboResettingCounter = 0;  // seconds until the combo begins again with its first step
    int _lastChargingLevel = 0;
    ClipPlayer _chargingAnimation, _reloading, _callbacksPlayable;
    float _poseWeight = 0;  // weight of the clip for charging
    bool _lastReloading = false;
    std::vector<std::shared_ptr<WeaponAnimationCallback>> _callbacks;  // callbacks of the current clip
    std::map<std::string, SoundInstance> _sounds;  // the key is the path of the sound event
};

// The usual kind of weapon. It has a combo of quick attacks, charged attacks, and the effects of its parts.
class WeaponData2 : public WeaponData2Base {
public:
    using WeaponData2Base::WeaponData2Base;

    // If true, the player can start quick attacks at once after a charged attack that has missed.
    bool WillChopDuratingCharging = false;

    void UpdateWith(float dt, MainEngine& engine) override;
};

}  // namespace pellorin
