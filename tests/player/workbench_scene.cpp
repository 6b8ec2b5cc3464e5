// "Workbench": parts for weapons and dishes that no weapon or dish uses yet, tried on a row of onions. F6
// gives the hero a hook that is moved by clips, F7 a sword without moves, F8 sends off a wave, F9 turns a
// spray into the air on and off, F10 lays a trap at the first onion, F11 hangs up a chain of bodies and a
// loose link, F12 gives him a sword that shoots, Insert a dish that shoots, Delete a shield with points of
// its own, PageUp and PageDown the two unfinished hooks.

#include "bullets/bullet_emitter.h"
#include "combat/trigger_attack.h"
#include "content/paper/figure.h"
#include "cuisine/dish_clips.h"
#include "debug/support_components.h"
#include "dummy_scene.h"
#include "hero/hero_manager.h"
#include "host/input/input.h"
#include "host/scene/scene.h"
#include "progress/user_status.h"
#include "state.h"
#include "tables/weapons/weapon_tables.h"
#include "tables/weapons/weapons_in_progress.h"
#include "weapons/guns.h"
#include "weapons/launched_hook.h"
#include "weapons/launching.h"
#include "weapons/shield_weapon.h"
#include "weapons/sword.h"

namespace {

using host::KeyCode;
using host::Object;
using host::Ref;
using host::Vec2;
using pellorin::UserStatus;
using redev::quastel::HeroManager;

// Gives the hook's head a body and a collider, which the unfinished hooks need. The leech hook's head flies
// without physics.
void GiveBody(const pellorin::WeaponAsset& hook) {
    Object& head = *hook.Prefab->Find("HookHead");
    head.GetOrAdd<host::Body>();
    head.GetOrAdd<host::CircleCollider>().Size = 0.05f;
}

// A hook with the looks and clips of the leech hook. The first tap throws it, the next one pulls.
class ClipHook : public pellorin::WeaponData2ChainHook {
public:
    ClipHook() {
        constexpr const char *kOpenHandClip = "Hand/ChainHook_Luanch", *kThrowClip = "ChargedReleasing_1";
        SetKey("ChainHook");
        WeaponSlot = pellorin::WeaponSlot::Sub;
        AnimationLayer = redev::quastel::AnimationLayer::SubStrong;
        AnimationClipName = kThrowClip;
        PullAnimation = "";
        Rope.NodeDegreeOffset = 0;
        HookHead = std::make_shared<pellorin::LaunchChainHook>(kOpenHandClip);
        OnEnableToCallbacks = {HookHead};
        auto pull = std::make_shared<pellorin::PullIfLanched>(kThrowClip);
        _tug = std::make_shared<pellorin::ChainPull>(kOpenHandClip);
        pull->OnEnableToCallbacks = {_tug};
        OnKeyDowns = {pull};
    }

protected:
    void Initialize() override {
        GiveBody(*Asset());
        _tug->Hook = HookHead.get();
        WeaponData2ChainHook::Initialize();
    }

private:
    std::shared_ptr<pellorin::ChainPull> _tug;
};

// An unfinished hook, with the looks and clips of the leech hook.
class UnfinishedHook : public pellorin::WeaponChainHook {
public:
    explicit UnfinishedHook(const pellorin::WeaponChainHook& hook)
        : WeaponChainHook("Hand/ChainHook_Luanch") {
        const auto launches = OnEnableToCallbacks;
        static_cast<pellorin::WeaponRecord&>(*this) = hook;
        OnEnableToCallbacks = launches;
        ChargingClip = hook.ChargingClip;
        ThrowClip = hook.ThrowClip;
        PullClip = hook.PullClip;
        OnHandSprite = hook.OnHandSprite;
        SetKey("ChainHook");
    }

protected:
    void Initialize() override {
        GiveBody(*Asset());
        WeaponChainHook::Initialize();
    }
};

// A blade whose charge fires a bullet, and whose edge strikes only while the clip shows it.
class ShootingSword : public pellorin::WeaponData2 {
public:
    ShootingSword() : WeaponData2(pellorin::WeaponRecord(pellorin::WeaponDataChapter1::GrassSword)) {
        SetKey("GrassSword");
        auto shot = std::make_shared<pellorin::WeaponChargeKeyUpToShootBullet>();
        shot->GunpointPath.Path = "Hand";
        shot->BulletEmitter = std::make_shared<pellorin::BulletEmitter2>();
        shot->BulletEmitter->BulletHellManager->AttackData->Damage = 33;
        Charges.emplace_back(0.3f).OnKeyUp = {shot};
        OnEnableToCallbacks = {std::make_shared<pellorin::WeaponWeaponAnimationOnEnableCallbackMelee>(
            "Hand/Weapon/GrassSword/HitBox", 10)};
    }
};

// A shield with the looks and clips of the wooden one.
class PointShield : public pellorin::WeaponData2Shield {
public:
    PointShield() {
        SetKey("WoodShield");
        ShieldHitAnimationName = "HeroLitPunch";
        AnimationClipName = "HeroHandDefense";
    }

protected:
    void Initialize() override {
        Object& bar = host::CreateObject("Bar", Asset()->Prefab.Get());
        bar.SetLocalPosition({-0.18f, 0.45f});
        bar.SetLocalScale({30, 2, 1});
        content::PlaceProp("fx/dot_left", {}, 0, 0, &host::CreateObject("BG", &bar)).SetName("Value");
        WeaponData2Shield::Initialize();
    }
};

// A dish that keeps whirling the hero around. Each whirl fires a bullet.
class ShootingDish : public pellorin::CuisineData {
public:
    ShootingDish() {
        IdInString = "EnSuiZanRecipe";
        Values = {7};
        ActiveFxPath = "none";
        auto whirl = std::make_shared<pellorin::CuisinePlayAnimationClip>();
        whirl->AnimationClipName = IdInString;
        whirl->OnEnableToCallbacks = {
            std::make_shared<pellorin::CuisinePlayAnimationClipCallbackBulletLaunch>(
                "HitFx_DontMoveWithHand/" + IdInString)};
        Updaters2 = {whirl};
    }
};

class Bench : public host::Component {
public:
    void Start() override {
        _spray.BulletHellManager->AttackData->Damage = 3;
        _spray.Install(Owner(), true);
    }
    void Update(float dt) override {
        HeroManager* hero = HeroManager::Instance.Get();
        if (!hero) {
            return;
        }
        if (host::KeyDown(KeyCode::F6)) {
            static ClipHook hook;
            UserStatus::Current().SetSubWeapon(&hook);
            UserStatus::Current().Refresh();
        }
        if (host::KeyDown(KeyCode::F7)) {
            static pellorin::Sword sword(pellorin::WeaponDataChapter1::GrassSword);
            sword.SetKey("GrassSword");
            UserStatus::Current().SetMainWeapon(&sword);
            UserStatus::Current().Refresh();
        }
        if (host::KeyDown(KeyCode::F12)) {
            static ShootingSword sword;
            UserStatus::Current().SetMainWeapon(&sword);
            UserStatus::Current().Refresh();
        }
        if (host::KeyDown(KeyCode::Insert)) {
            static ShootingDish dish;
            UserStatus::Current().Stomach().Set(0, &dish);
        }
        if (host::KeyDown(KeyCode::Delete)) {
            static PointShield shield;
            UserStatus::Current().SetSubWeapon(&shield);
            UserStatus::Current().Refresh();
        }
        if (host::KeyDown(KeyCode::PageUp)) {
            static UnfinishedHook hook(pellorin::WeaponDataWorkInProgress::ChainHook_oldBackup);
            UserStatus::Current().SetSubWeapon(&hook);
            UserStatus::Current().Refresh();
        }
        if (host::KeyDown(KeyCode::PageDown)) {
            static UnfinishedHook hook(pellorin::WeaponDataWorkInProgress::ChainHook_main);
            UserStatus::Current().SetMainWeapon(&hook);
            UserStatus::Current().Refresh();
        }
        if (host::KeyDown(KeyCode::F8)) {
            LetWaveGo(hero->WorldPosition());
        }
        _wave.Update(dt);
        if (host::KeyDown(KeyCode::F9)) {
            _sprays = !_sprays;
            const Vec2 from = hero->WorldPosition();
            pellorin::EmeraldSplash::Launch(_spray, from + Vec2{0, 1}, from);
        }
        if (_sprays) {
            pellorin::EmeraldSplash::Update(dt, _spray);
        }
        if (host::KeyDown(KeyCode::F10)) {
            LayTrap();
        }
        if (host::KeyDown(KeyCode::F11)) {
            HangChain(hero->WorldPosition() + Vec2{0.8f, 1.2f});
        }
        if (_loose.Transform) {
            _loose.UpdateSelfPosition(dt);
        }
    }
    void OnDestroy() override {
        for (const pellorin::ChainNode& node : _chain) {
            host::Destroy(node.Transform.Get());
        }
    }

private:
    void LetWaveGo(Vec2 from) {
        Object& wave = content::PlaceProp("fx/swing", from);
        auto& shape = wave.Add<host::CircleCollider>();
        shape.Size = 0.3f;
        shape.IsTrigger = true;
        _wave.Transform = wave;
        _wave.Offensive = redev::quastel::Offensive::Create(shape, true, 25);
        _wave.StartPosition = from;
        _wave.Velocity = {6, 0};
        _wave.distance = 4;
    }
    static void LayTrap() {
        Object& trap = content::PlaceProp("fx/root", host::Find("Onion/Body")->Position().XY());
        trap.Add<host::CircleCollider>().Size = 0.2f;
        trap.Add<redev::quastel::WhoEnableMe>();
        trap.Add<redev::quastel::TriggerAttack_3>().Setup(7);
    }
    void HangChain(Vec2 place) {
        for (int i = 0; i < 4; ++i) {
            Object& link = content::PlaceProp("weapon/chain_link", place - Vec2{0, 0.2f * i});
            link.Add<host::Body>();
            auto& joint = link.Add<host::DistanceJoint>();
            joint.Distance = 0.2f;
            joint.OtherAnchor = place + Vec2{0, 0.2f};
            const pellorin::ChainNode node(joint, i);
            if (i > 0) {
                joint.Other = _chain.back().Rigidbody;
                joint.OtherAnchor = {};
            }
            _chain.push_back(node);
        }
        _loose.Transform = content::PlaceProp("weapon/chain_link", place);
        _loose.Position = place;
        _loose.HeadPosition = place + Vec2{0.3f, 0};
        _loose.TailPosition = place + Vec2{0.5f, 0};
    }

    pellorin::BulletEmitter2 _spray;
    bool _sprays = false;
    pellorin::BulletWave2 _wave;
    std::vector<pellorin::ChainNode> _chain;
    pellorin::ChainNode2 _loose;
};

void Build(std::string_view scene) {
    player::BuildRow(scene);
    host::CreateObject("Bench").Add<Bench>();
}

const player::BeforeGame kScene([] { host::RegisterScene("Workbench", Build); });

}  // namespace
