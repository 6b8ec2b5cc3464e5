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

// A weapon: what the tables say of it and, while the hero carries it, the weapon itself. There is one object
// of each for the whole run. The hero's weapon refresher loads, shows and updates the two that he holds;
// menus ask what the player has of all of them.
class WeaponData2Base : public WeaponRecord,
                        public INewArrival,
                        public IAttackSender,
                        public quastel::IHitCallback2 {
public:
    // --- In the hero's hand ---
    bool Active = false;            // switched on, for those that can be
    bool IsLanched = false;         // a part of it is out
    float charge = 0;               // whole stages, and how far the next one is
    float DrawTheBowForce = 0;      // seconds for which the string has been pulled
    std::shared_ptr<Fx> FxPulling;  // shows meanwhile
    std::vector<Ref<quastel::Offensive>> OffensivesMelees;
    std::vector<Ref<quastel::Offensive>> SubOffensive;  // bullets, poisons, chains
    std::vector<Ref<Monster>> Monsters;                 // that it summoned

    WeaponData2Base();
    explicit WeaponData2Base(WeaponRecord record);
    ~WeaponData2Base() override;

    const std::string& Key() const { return _key; }
    void SetKey(std::string_view key) { _key = key; }
    bool MainHand() const { return WeaponSlot == pellorin::WeaponSlot::Main; }
    bool IsMelee() const { return !OffensivesMelees.empty(); }
    // Whether the reaches of both weapons meet: those of any two blades do, at the hands that hold them.
    bool IsIntersecdWith(const WeaponData2Base& other) const { return IsMelee() && other.IsMelee(); }
    pellorin::RaisingShield* RaisingShield() const;  // none: it is no shield
    bool IsShield() const { return RaisingShield() != nullptr; }
    // The record of its usual attack, or of a bow's arrows; none: it doesn't strike by itself.
    const AttackData2* FirstAttackData() const;

    // --- What the player has of it ---
    bool IsRevealed() const;
    bool IsLocked() const { return !IsRevealed(); }
    bool IsCrafted() const override;
    bool IsEquiped() const;
    bool CanEquip() const { return IsCrafted() && !IsEquiped(); }
    bool CanCraft() const override;
    bool IsNewArrival() const override { return _isNewArrival; }
    void SetIsNewArrival(bool isNewArrival) override { _isNewArrival = isNewArrival; }
    void Read();  // the player has looked at it
    bool ShowCraftingButton() const { return CanCraft() && !IsCrafted(); }
    bool ShowEquippingButton() const { return CanEquip(); }
    bool ShowNotEnoughButton() const { return !IsLocked() && !CanCraft() && !IsEquiped() && !IsCrafted(); }
    bool IsRecommended(const CuisineData& dish) const;

    // --- Its texts, in the player's language ---
    std::string DescriptionFormated();
    std::string LockingDescription() const;

    const Picture* Icon() const;

    // --- Its life in the hand. The refresher calls these each frame for the two that the hero carries. ---
    void UpdateLoading();  // until its scene is there; then it is shown
    virtual void UpdateWith(float /*dt*/, MainEngine& /*engine*/) {}
    virtual void UpdateAfterInited(float /*dt*/, MainEngine& /*engine*/) {}
    virtual void Render(float /*dt*/, MainEngine& /*engine*/) {}
    bool IsInited() const { return _asset != nullptr; }
    const WeaponAsset* Asset() const { return _asset.get(); }
    bool Showing() const { return _showing; }
    void SetShowing(bool showing);
    virtual void UnEquip();
    virtual void Destroy();          // the stage ends
    virtual bool HasPoison() const;  // one of its attacks leaves one
    bool IsCorpseHarvester() const { return CorpseHarvest; }
    virtual bool IsChainMeleeActive() const { return false; }  // its hook has just pulled the hero

    // --- For its parts ---
    ClipPlayer Play(quastel::AnimationLayer layer, const host::Clip* clip,
                    const std::vector<std::shared_ptr<WeaponAnimationCallback>>& callbacks);
    ClipPlayer Play(const host::Clip* clip) { return Play(AnimationLayer, clip, {}); }
    void PlayReload();
    bool IsKeyDown() const { return GetInput().Down; }             // its own, in this frame
    bool IsActive(const WeaponAnimationCallback& callback) const;  // the clip that plays may set it off
    // The attacks strike as the sender says, with all that the hero's dishes add.
    void ReplaceOffensiveSetting(IAttackSender& sender);
    void Add(quastel::Offensive& offensive);                         // one more attack of its own
    void AddBulletEmitter(std::shared_ptr<BulletEmitter2> emitter);  // updated with it from now on
    void PlaySfx(const host::Clip* clip, quastel::AnimationLayer layer);
    void StopSfx(const host::Clip* clip);
    void Mute();
    float GetAttackSpeed() const;
    int GetExtraBulletCount(float count) const;  // of an attack with `count` bullets, after all dishes
    bool IsCharging() const;                     // long enough to show it
    int ReadyStages() const;                     // charged stages that are reached and worth letting go

    const std::shared_ptr<AttackData2>& AnyAttack() const override { return AttackData_Any; }
    std::shared_ptr<AttackData2> GetOrNull(const Collider& collider) override;
    void Callback(const quastel::AttackFormulaBelt& belt) override;  // one of its attacks has hit

    // --- All weapons. The chapters' tables fill these two, in order. ---
    static inline std::vector<Pair<WeaponData2Base*>> AllPairs;
    static inline std::array<std::vector<WeaponData2Base*>, 3> Chapters;
    static WeaponData2Base &BareHand_main(), &BareHandSub();

    static void InitializeDataOnly();  // gives the records their keys
    static std::span<WeaponData2Base* const> AllData();
    static WeaponData2Base* FindByKey(std::string_view key);  // none for an unknown key
    static void Clear();                                      // nothing is read or new any more
    static bool AnyNew() { return false; }
    static inline WeaponData2Base* Selected = nullptr;  // on an older page

protected:
    // Of its own key.
    struct Keys {
        bool Pressing = false, Down = false, Up = false;
    };

    virtual void Initialize();
    virtual void Show();
    virtual void Hide();
    virtual void Attached(quastel::HeroManager& /*hero*/) {}
    virtual void Hit(const quastel::AttackFormulaBelt& /*belt*/) {}
    virtual const host::Clip* UsualClip() const { return _clip; }
    virtual void RunKeyUps(float dt);  // its key was let go

    // --- Steps of a frame in the hand ---
    Keys GetInput() const;  // a key that was let go while the hero couldn't act counts as let go now
    void UpdateOnEnableToCallbacks();
    void UpdateParts(float dt);
    void UpdateEnergy();
    void UpdateCombo(float dt);
    bool UpdateCharging(float dt, Keys keys);  // true: a charged attack was let go
    void UpdateBasicAttack();
    void PlayClip();

    Keys _keys;             // of this frame, once it has read them
    ClipPlayer _playable;   // the last attack
    bool _pressed = false;  // the key was held, and no clip has followed yet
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
    std::unique_ptr<WeaponAsset> _asset;  // while it is in the hand
    bool _initialized = false, _showing = false;
    const host::Clip *_clip = nullptr, *_reloadClip = nullptr;
    std::vector<Ref<Object>> _hierarchy;  // its parts on the hero
    std::vector<std::shared_ptr<BulletEmitter2>> _bulletEmitters;
    std::vector<IWeaponUpdater*> _updaters;  // all parts that want each frame

    int _comboIndex = 0;
    float _comboResettingCounter = 0;  // seconds until the chain begins anew
    int _lastChargingLevel = 0;
    ClipPlayer _chargingAnimation, _reloading, _callbacksPlayable;
    float _poseWeight = 0;  // of the charging clip
    bool _lastReloading = false;
    std::vector<std::shared_ptr<WeaponAnimationCallback>> _callbacks;  // of the clip that plays
    std::map<std::string, SoundInstance> _sounds;                      // by path
};

// The usual weapon: quick attacks in a chain, held ones, and whatever its parts do.
class WeaponData2 : public WeaponData2Base {
public:
    using WeaponData2Base::WeaponData2Base;

    bool WillChopDuratingCharging = false;  // a held attack that missed doesn't keep quick ones back

    void UpdateWith(float dt, MainEngine& engine) override;
};

}  // namespace pellorin
