#pragma once

#include "components/ropes.h"
#include "host/physics/body.h"
#include "weapons/hooks.h"

// A heavy hook on a chain. Physics makes it fall and swing. If it catches a monster, it drags the monster to
// the hero.
namespace pellorin {

// The hook with its chain. It belongs to the weapon or dish that throws the hook, which must also update it
// in each frame.
class ChainHook : public quastel::IHitCallback2 {
public:
    // Paths in the template: the hook's head, and a link of the chain.
    std::string PathHead = "HookHead", ChainNodePath = "ChainNode";
    std::shared_ptr<AttackData2> AttackData = std::make_shared<AttackData2>();
    bool Launched = false;
    Ref<quastel::Defensive> TheHooked;
    float DisableConter = 0;  // seconds until the hook can catch a monster again
    RopeSimple Rope;

    ChainHook();
    void Install(Object& prefab);  // creates the head and the chain
    bool IsInstalled() const { return static_cast<bool>(_head); }
    void Launch(float speed, Vec2 lookingTarget, Object& hand);
    void Update(bool pressing, float dt);  // `pressing`: true pulls the hook back to the hand
    void UnHook();
    void Dock();
    void Destroy();
    void Callback(const quastel::AttackFormulaBelt& belt) override;

    // If one of the hero's chains holds this target, releases it.
    static void ReleaseTarget(const quastel::Defensive& hooked);

private:
    void UpdateRope(bool pressing, float dt);
    void Drag(Vec2 way);

    Ref<Body> _head;
    Ref<Collider> _headCollider;
    Ref<quastel::Offensive> _offensive, _offensivePullback;
    Ref<Object> _hand;
    ElectricChainEffect _electricChain;
    float _holdingDistance = 0;  // in units; if the target is farther than this from the hand, it is dragged
    float _counterNodes = 0, _cooldownCounter = 0;
};

// An effect of the dish ExtraChain: a second hook. When the hero dashes, this hook flies to the point at
// which he aims. There is only one instance, which the battle updates.
class ExtraChain {
public:
    static ExtraChain& Instance();
    ChainHook TheChain;

    void Launch();  // does nothing if the hero hasn't eaten the dish ExtraChain
    void Update(float dt, bool isPressing) { TheChain.Update(isPressing, dt); }
    void Destroy() { TheChain.Destroy(); }
};

// A weapon that throws a hook on a chain. The hero throws the hook when the player releases the key. While
// the player holds the key, the hero swings the hook, or pulls it back if it is still out.
class WeaponChainHook : public WeaponData2Base, public IHookLauncher {
public:
    std::string ChargingClip, ThrowClip, PullClip;
    std::string OnHandSprite;  // sprite of the hook in the hero's hand, relative to his animator
    ChainHook TheChain;

    explicit WeaponChainHook(std::string onEnableToLaunch = "ChainHook_Luanch");
    void UpdateWith(float dt, MainEngine& engine) override;
    void Launch(Vec2 from) override;
    void Destroy() override;

protected:
    void Initialize() override;
    void Attached(quastel::HeroManager& hero) override;
    void Hide() override;

private:
    Ref<Object> _onHand;
    ClipPlayer _charging;
    float _dockingCounter = 0;      // seconds until the hook comes back if it hasn't caught anything
    float _pressToDockCounter = 0;  // how many more seconds the key must be held to pull the hook back
};

}  // namespace pellorin
