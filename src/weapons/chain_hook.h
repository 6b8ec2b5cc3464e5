#pragma once

#include "components/ropes.h"
#include "host/physics/body.h"
#include "weapons/hooks.h"

// A heavy hook on a chain. The physics makes it fall and swing. It drags the monster that it has caught to
// the hero.
namespace pellorin {

// Hook and chain. The weapon or dish that throws the hook owns it and updates it each frame.
class ChainHook : public quastel::IHitCallback2 {
public:
    std::string PathHead = "HookHead", ChainNodePath = "ChainNode";  // paths of child objects of the template
    std::shared_ptr<AttackData2> AttackData = std::make_shared<AttackData2>();
    bool Launched = false;
    Ref<quastel::Defensive> TheHooked;
    float DisableConter = 0;  // seconds until the hook can catch a monster again
    RopeSimple Rope;

    ChainHook();
    void Install(Object& prefab);  // creates head and chain
    bool IsInstalled() const { return static_cast<bool>(_head); }
    void Launch(float speed, Vec2 lookingTarget, Object& hand);
    void Update(bool pressing, float dt);  // `pressing`: the hook is pulled back to the hand
    void UnHook();
    void Dock();
    void Destroy();
    void Callback(const quastel::AttackFormulaBelt& belt) override;

    // Releases the target from whichever of the hero's chains holds it.
    static void BreakFrom(const quastel::Defensive& hooked);

private:
    void UpdateRope(bool pressing, float dt);
    void Drag(Vec2 way);

    Ref<Body> _head;
    Ref<Collider> _headCollider;
    Ref<quastel::Offensive> _offensive, _offensivePullback;
    Ref<Object> _hand;
    ElectricChainEffect _electricChain;
    float _holdingDistance = 0;  // units from the hand; a target farther off is dragged
    float _counterNodes = 0, _cooldownCounter = 0;
};

// A second chain hook. When the hero dashes, it flies to where he aims. The battle updates the only instance.
// This is an effect of the dish ExtraChain.
class ExtraChain {
public:
    static ExtraChain& Instance();
    ChainHook TheChain;

    void Launch();  // does nothing if the dish isn't eaten
    void Update(float dt, bool isPressing) { TheChain.Update(isPressing, dt); }
    void Destroy() { TheChain.Destroy(); }
};

// A weapon that throws a chain hook: releasing the key throws the hook; holding the key pulls it back and
// whirls it.
class WeaponChainHook : public WeaponData2Base, public IHookLauncher {
public:
    std::string ChargingClip, ThrowClip, PullClip;
    std::string OnHandSprite;  // path from the hero's animator to the sprite of the hook in his hand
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
    float _dockingCounter = 0;      // seconds until a hook that has caught nothing comes back
    float _pressToDockCounter = 0;  // seconds for which the key must still be held to pull the hook back
};

}  // namespace pellorin
