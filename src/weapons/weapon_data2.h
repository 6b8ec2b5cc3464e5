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
// object of each weapon for as long as the program runs. The hero's weapon refresher loads, shows and updates
// the two weapons that he holds. Menus read here whether the player knows the weapon and has crafted it.
class WeaponData2Base : public WeaponRecord,
                        public INewArrival,
                        public IAttackSender,
                        public quastel::IHitCallback2 {
public:
    // --- In the hero's hand ---
    bool Active = false;            // whether the weapon is on, if it has a switch
    bool IsLanched = false;         // true: the weapon's hook or bomb has been thrown and isn't back
    float charge = 0;               // number of full stages, plus the fraction of the next one
    float DrawTheBowForce = 0;      // seconds for which the string has been pulled
    std::shared_ptr<Fx> FxPulling;  // shown while the string is pulled
    std::vector<Ref<quastel::Offensive>> OffensivesMelees;
    std::vector<Ref<quastel::Offensive>> SubOffensive;  // bullets, poisons, chains
    std::vector<Ref<Monster>> Monsters;                 // summoned by the weapon

    WeaponData2Base();
    explicit WeaponData2Base(WeaponRecord record);
    ~WeaponData2Base() override;

    const std::string& Key() const { return _key; }
    void SetKey(std::string_view key) { _key = key; }
    bool MainHand() const { return WeaponSlot == pellorin::WeaponSlot::Main; }
    bool IsMelee() const { return !OffensivesMelees.empty(); }
    // Returns whether the hit boxes of both weapons overlap. Near the hero's hands, those of any two blades
    // do.
    bool IsIntersecdWith(const WeaponData2Base& other) const { return IsMelee() && other.IsMelee(); }
    pellorin::RaisingShield* RaisingShield() const;  // null: the weapon is no shield
    bool IsShield() const { return RaisingShield() != nullptr; }
    // Returns the data of the usual attack, or of a bow's arrows; null if the weapon doesn't strike by
    // itself.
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
    void Read();  // called when the player has looked at the weapon
    bool ShowCraftingButton() const { return CanCraft() && !IsCrafted(); }
    bool ShowEquippingButton() const { return CanEquip(); }
    bool ShowNotEnoughButton() const { return !IsLocked() && !CanCraft() && !IsEquiped() && !IsCrafted(); }
    bool IsRecommended(const CuisineData& dish) const;

    // --- The weapon's texts, in the player's language ---
    std::string DescriptionFormated();
    std::string LockingDescription() const;

    const Picture* Icon() const;

    // --- In the hero's hand. The weapon refresher calls these each frame for both weapons. ---
    void UpdateLoading();  // called until the weapon's scene is loaded; then shows the weapon
    virtual void UpdateWith(float /*dt*/, MainEngine& /*engine*/) {}
    virtual void UpdateAfterInited(float /*dt*/, MainEngine& /*engine*/) {}
    virtual void Render(float /*dt*/, MainEngine& /*engine*/) {}
    bool IsInited() const { return _asset != nullptr; }
    const WeaponAsset* Asset() const { return _asset.get(); }
    bool Showing() const { return _showing; }
    void SetShowing(bool showing);
    virtual void UnEquip();
    virtual void Destroy();          // called when the stage ends
    virtual bool HasPoison() const;  // whether one of the weapon's attacks poisons
    bool IsCorpseHarvester() const { return CorpseHarvest; }
    // Whether the weapon's hook has just pulled the hero.
    virtual bool IsChainMeleeActive() const { return false; }

    // --- For the weapon's parts ---
    ClipPlayer Play(quastel::AnimationLayer layer, const host::Clip* clip,
                    const std::vector<std::shared_ptr<WeaponAnimationCallback>>& callbacks);
    ClipPlayer Play(const host::Clip* clip) { return Play(AnimationLayer, clip, {}); }
    void PlayReload();
    bool IsKeyDown() const { return GetInput().Down; }  // whether the weapon's key was pressed in this frame
    bool IsActive(const WeaponAnimationCallback& callback) const;  // whether the current clip runs `callback`
    // Gives all hit boxes the sender's attack data, and adds the effects of the hero's dishes.
    void ReplaceOffensiveSetting(IAttackSender& sender);
    void Add(quastel::Offensive& offensive);  // adds an attack that isn't one of the weapon's hit boxes
    void AddBulletEmitter(std::shared_ptr<BulletEmitter2> emitter);  // the weapon updates it from now on
    void PlaySfx(const host::Clip* clip, quastel::AnimationLayer layer);
    void StopSfx(const host::Clip* clip);
    void Mute();
    float GetAttackSpeed() const;
    // Returns the number of bullets of an attack. `count` is the number without the effects of dishes.
    int GetExtraBulletCount(float count) const;
    bool IsCharging() const;  // whether the attack has charged long enough to be shown
    int ReadyStages() const;  // number of charged stages that are ready and stronger than a quick blow

    const std::shared_ptr<AttackData2>& AnyAttack() const override { return AttackData_Any; }
    std::shared_ptr<AttackData2> GetOrNull(const Collider& collider) override;
    void Callback(const quastel::AttackFormulaBelt& belt) override;  // called when the weapon's attack hits

    // --- All weapons. The chapters' tables fill these two, in order. ---
    static inline std::vector<Pair<WeaponData2Base*>> AllPairs;
    static inline std::array<std::vector<WeaponData2Base*>, 3> Chapters;
    static WeaponData2Base &BareHand_main(), &BareHandSub();

    static void InitializeDataOnly();  // gives the weapons their keys
    static std::span<WeaponData2Base* const> AllData();
    static WeaponData2Base* FindByKey(std::string_view key);  // null for an unknown key
    static void Clear();  // forgets which weapons are new, and which were read
    static bool AnyNew() { return false; }
    static inline WeaponData2Base* Selected = nullptr;  // the weapon selected on an older page

protected:
    // The state of the weapon's own key.
    struct Keys {
        bool Pressing = false, Down = false, Up = false;
    };

    virtual void Initialize();
    virtual void Show();
    virtual void Hide();
    virtual void Attached(quastel::HeroManager& /*hero*/) {}
    virtual void Hit(const quastel::AttackFormulaBelt& /*belt*/) {}
    virtual const host::Clip* UsualClip() const { return _clip; }
    virtual void RunKeyUps(float dt);  // called when the weapon's key is released

    // --- Steps of a frame in the hand ---
    Keys GetInput() const;  // a key that was released while the hero couldn't act counts as released now
    void UpdateOnEnableToCallbacks();
    void UpdateParts(float dt);
    void UpdateEnergy();
    void UpdateCombo(float dt);
    bool UpdateCharging(float dt, Keys keys);  // returns true if a charged attack was released
    void UpdateBasicAttack();
    void PlayClip();

    Keys _keys;             // the keys of this frame, once they were read
    ClipPlayer _playable;   // the last attack
    bool _pressed = false;  // the key was pressed, and no clip has played since
    bool _miss = false;     // the attack has hit nobody so far

private:
    const host::Clip* FindClip(std::string_view name) const;
    void TakeOlderAttack();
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
    std::unique_ptr<WeaponAsset> _asset;  // null if the weapon isn't in the hand
    bool _initialized = false, _showing = false;
    const host::Clip *_clip = nullptr, *_reloadClip = nullptr;
    std::vector<Ref<Object>> _hierarchy;  // objects that the weapon has added below the hero
    std::vector<std::shared_ptr<BulletEmitter2>> _bulletEmitters;
    std::vector<IWeaponUpdater*> _updaters;  // parts that are updated each frame

    int _comboIndex = 0;
    float _comboResettingCounter = 0;  // seconds until the combo starts anew
    int _lastChargingLevel = 0;
    ClipPlayer _chargingAnimation, _reloading, _callbacksPlayable;
    float _poseWeight = 0;  // weight of the charging clip
    bool _lastReloading = false;
    std::vector<std::shared_ptr<WeaponAnimationCallback>> _callbacks;  // callbacks of the current clip
    std::map<std::string, SoundInstance> _sounds;                      // key: the path of the sound event
};

// The usual kind of weapon: quick attacks in a chain, charged attacks, and the effects of its parts.
class WeaponData2 : public WeaponData2Base {
public:
    using WeaponData2Base::WeaponData2Base;

    // True: quick attacks needn't wait after a charged attack that has missed.
    bool WillChopDuratingCharging = false;

    void UpdateWith(float dt, MainEngine& engine) override;
};

}  // namespace pellorin
