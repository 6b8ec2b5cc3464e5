#include "weapons/chain_hook.h"

#include <algorithm>

#include "combat/attack_data.h"
#include "framework/geometry.h"
#include "hero/hero_manager.h"
#include "host/drawing/drawn_aside.h"
#include "host/scene/scene.h"
#include "tables/cuisines/cuisine_tables.h"
#include "tables/weapons/tuning.h"
#include "tables/weapons/weapons_in_progress.h"
#include "weapons/attack_data2.h"

namespace pellorin {
namespace {

constexpr float kReelingSpeed = 13;  // speed of the returning hook while the key is held; units per second
// In units per second. How fast a monster that was caught, or a hook that is far away, is pulled to the hero.
constexpr float kDragSpeed = 3;
// In units. A hook without a monster is pulled back if it is farther from the hand than this; otherwise it
// falls freely. This number is also used as a speed in units per second: a slower hook can't catch a monster.
constexpr float kFreeDistance = 2;
// In units. The hook is back when it is nearer to the hand than this. The first value is for a hook that the
// player reels in, the second one for a hook that has fallen and hardly moves.
constexpr float kHomeDistance = 0.2f, kFallenHomeDistance = 0.5f;
constexpr float kLinkLossInterval = 0.3f;  // seconds until a chain that is too long loses another link
constexpr float kBiteCooldown = 1;  // seconds after releasing a monster until the hook can catch another one

}  // namespace

// --- ChainHook ---

ChainHook::ChainHook() : _electricChain(CuisineData2List_WorkingInProgress::ElectricChain, 1) {
    AttackData->Damage = SubHook::Damage;
    AttackData->ControlDuration = SubHook::ControlDuration;
}

void ChainHook::Install(Object& prefab) {
    Destroy();
    Object& head = Copy(*prefab.Find(PathHead));
    _head = head.Get<Body>();
    _headCollider = head.Get<Collider>();
    _offensive = quastel::Offensive::Create(*head.Find("Hook")->Get<Collider>(), true, kChainDamage);
    _offensive->Apply(AttackData);
    _offensive->AddHitCallbackDistincly({std::shared_ptr<void>(), this});
    auto drag = std::make_shared<AttackData2>();
    drag->Damage = SubHook::PullingDamage;
    drag->ControlDuration = SubHook::PullingControlDuration;
    _offensivePullback = CreateObject("Drag", &head).Add<quastel::Offensive>();
    _offensivePullback->Apply(drag);
    Rope.NodeBridgePrefab = prefab.Find(ChainNodePath);
    Rope.Initialize();
    Dock();
}

void ChainHook::Launch(float speed, Vec2 lookingTarget, Object& hand) {
    const Vec2 from = hand.Position().XY(), way = (lookingTarget - from).Normalized();
    _hand = hand;
    DisableConter = 0;
    Launched = true;
    _head->Owner().SetPosition(from);
    _head->Owner().SetLocalAngles({0, 0, redev::Degree(way)});
    _head->Owner().SetActive(true);
    _head->SetVelocity(way * speed);
    _head->SetSpin(0);
    Rope.SetAllPosition(from);
    Rope.NodesCount = 0;
}

void ChainHook::Callback(const quastel::AttackFormulaBelt& belt) {
    TheHooked = belt.defensive;
    if (TheHooked && _hand) {
        _holdingDistance = (TheHooked->WolrdPosition() - _hand->Position().XY()).Length();
    }
}

void ChainHook::Update(bool pressing, float dt) {
    if (!_hand || !_head || !Launched) {
        return;
    }
    DisableConter -= dt;
    Object& head = _head->Owner();
    const Vec2 way = _hand->Position().XY() - head.Position().XY();
    const float distance = way.Length();
    const bool free = !pressing && !TheHooked;
    _headCollider->SetEnabled(free && distance > 1 && distance <= kFreeDistance);
    _head->Simulated = free;
    _offensive->TriggerAttack()->SetEnabled(free && DisableConter <= 0 &&
                                            _head->Velocity().Length() > kFreeDistance);
    UpdateRope(pressing, dt);
    if (pressing) {
        UnHook();
        head.SetPosition(head.Position() + way.Normalized() * std::min(kReelingSpeed * dt, distance));
        if (distance < kHomeDistance) {
            Dock();
        }
    } else if (TheHooked) {
        head.SetPosition(TheHooked->WolrdPosition());
        _cooldownCounter -= dt;
        if (distance > _holdingDistance) {
            Drag(way.Normalized());
        }
        if (TheHooked && TheHooked->IsDead()) {
            UnHook();
        }
    } else if (distance > kFreeDistance) {
        _head->SetVelocity(way.Normalized() * kDragSpeed);
    } else if (distance < kFallenHomeDistance && _head->Velocity().Length() < 1) {
        Dock();
    }
    if (Launched) {
        _electricChain.Update(dt, Rope);
    }
}

// The chain becomes longer at once when the hook flies away. It becomes shorter link by link.
void ChainHook::UpdateRope(bool pressing, float dt) {
    _counterNodes -= dt;
    if (_counterNodes < 0 && Rope.NodesCount > 0) {
        --Rope.NodesCount;
        _counterNodes = kLinkLossInterval;
    }
    Rope.Head = _head->Owner().Position().XY();
    Rope.Tail = host::DrawnPlace(*_hand).XY();
    const int needed =
        std::min(static_cast<int>((Rope.Head - Rope.Tail).Length() / Rope.Radius()), RopeSimple::kMostNodes);
    if (needed > Rope.NodesCount || pressing || TheHooked) {
        Rope.NodesCount = needed;
    }
    Rope.Update();
}

void ChainHook::Drag(Vec2 way) {
    TheHooked->SetVelocity(way * kDragSpeed);
    if (_cooldownCounter < 0) {
        _cooldownCounter = SubHook::PullingControlDuration;
        TheHooked->SendAttack2(_offensivePullback.Get());
    }
}

void ChainHook::UnHook() {
    TheHooked = nullptr;
    DisableConter = kBiteCooldown;
}

void ChainHook::Dock() {
    UnHook();
    Launched = false;
    Rope.Hide();
    _electricChain.Hide();
    if (_head) {
        _head->Owner().SetActive(false);
    }
}

void ChainHook::Destroy() {
    Rope.Destroy();
    if (_head) {
        host::Destroy(&_head->Owner());
    }
    _head = nullptr;
    Launched = false;
    TheHooked = nullptr;
}

void ChainHook::ReleaseTarget(const quastel::Defensive& hooked) {
    constexpr float kStartledTime = 2;  // seconds until the hook can catch a monster again
    for (ChainHook* chain :
         {&WeaponDataWorkInProgress::ChainHook_main.TheChain, &ExtraChain::Instance().TheChain,
          &WeaponDataWorkInProgress::ChainHook_oldBackup.TheChain}) {
        if (chain->TheHooked.Get() == &hooked) {
            chain->TheHooked = nullptr;
            chain->DisableConter = kStartledTime;
        }
    }
}

// --- ExtraChain ---

ExtraChain& ExtraChain::Instance() {
    static ExtraChain instance;
    return instance;
}

const AtScenesEnd forgetExtraChain([] { ExtraChain::Instance().Destroy(); });

void ExtraChain::Launch() {
    constexpr float kSpeed = 10;  // speed at which the second hook starts, in units per second
    CuisineData& dish = CuisineData2List_WorkingInProgress::ExtraChain;
    if (!dish.IsEquipt() || !dish.Initialized()) {
        return;
    }
    if (!TheChain.IsInstalled()) {
        TheChain.ChainNodePath = "Node";
        TheChain.Install(*dish.GetAsset());
    }
    quastel::HeroManager& hero = *quastel::HeroManager::Instance;
    TheChain.Launch(kSpeed, hero.LookingTarget()->Position().XY(), *hero.Figure());
}

// --- WeaponChainHook ---

namespace {

constexpr float kThrowSpeed = 12;        // units per second
constexpr float kMaxThrowTime = 5;       // in seconds; limits the throw of a hook that hasn't caught anything
constexpr float kDockPressTime = 0.13f;  // seconds that the player must hold the key to pull the hook back

}  // namespace

WeaponChainHook::WeaponChainHook(std::string onEnableToLaunch) {
    IsChain = true;
    OnEnableToCallbacks = {std::make_shared<LaunchHook>(std::move(onEnableToLaunch), *this)};
}

void WeaponChainHook::Initialize() {
    WeaponData2Base::Initialize();
    if (!TheChain.IsInstalled()) {
        TheChain.Install(*Asset()->Prefab);
    }
}

void WeaponChainHook::Attached(quastel::HeroManager& hero) {
    _onHand = hero.Figure()->Find(OnHandSprite);
}

void WeaponChainHook::UpdateWith(float dt, MainEngine&) {
    UpdateOnEnableToCallbacks();
    _keys = GetInput();
    if (_keys.Up) {
        Play(AnimationLayer, Asset()->FindClip(ThrowClip), OnEnableToCallbacks);
    }
    if (_onHand) {
        _onHand->SetActive(!TheChain.Launched);
    }
    _dockingCounter -= dt;
    if (TheChain.TheHooked || !TheChain.Launched || _keys.Pressing) {
        _dockingCounter = kMaxThrowTime;
    }
    const bool pull = _keys.Pressing || _dockingCounter < 0;
    _pressToDockCounter = pull ? _pressToDockCounter - dt : kDockPressTime;
    const bool pulls = _pressToDockCounter <= 0;
    if (pulls && !_charging.IsPlaying()) {
        const int layer = static_cast<int>(AnimationLayer);
        const host::Clip* charging = Asset()->FindClip(ChargingClip);
        _charging = TheChain.Launched
                        ? HeroManager::Graph().PlayOnce(layer, Asset()->FindClip(PullClip), charging)
                        : HeroManager::Graph().Replace(layer, charging);
    }
    TheChain.Update(pulls, dt);
}

void WeaponChainHook::Launch(Vec2) {
    if (!TheChain.Launched) {
        quastel::HeroManager& hero = *quastel::HeroManager::Instance;
        TheChain.Launch(kThrowSpeed, hero.LookingTarget()->Position().XY(),
                        *OnEnableToCallbacks.front()->Transform);
        _dockingCounter = kMaxThrowTime;
    }
}

void WeaponChainHook::Hide() {
    TheChain.Dock();
    WeaponData2Base::Hide();
}

void WeaponChainHook::Destroy() {
    TheChain.Destroy();
    WeaponData2Base::Destroy();
}

}  // namespace pellorin
