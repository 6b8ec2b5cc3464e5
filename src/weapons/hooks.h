#pragma once

#include "components/ropes.h"
#include "host/animation/clip.h"
#include "weapons/animation_callbacks.h"
#include "weapons/chain_dishes.h"
#include "weapons/weapon_data2.h"

// Hooks that the hero throws from his off hand. A hook that has caught a monster can pull the hero to it.
namespace pellorin {

class IHookLauncher {
public:
    virtual ~IHookLauncher() = default;
    virtual void Launch(Vec2 from) = 0;
};

// Launches the hook when the clip of the throw enables the object at `path`.
class LaunchHook : public WeaponAnimationCallback {
public:
    LaunchHook(std::string path, IHookLauncher& hook)
        : WeaponAnimationCallback(std::move(path)), _hook(hook) {}
    void OnEnable() override { _hook.Launch(Transform->Position().XY()); }

private:
    IHookLauncher& _hook;
};

// The base of both hooks: the head that flies, its rope, and the effects of dishes on a pull. The weapon
// moves the head itself, without the physics; head and rope are created once per stage.
class PullingHook : public WeaponData2Base, public IHookLauncher {
public:
    std::string PathHead = "HookHead", ChainNodePath = "ChainNode";  // paths below the weapon's template
    float LinkLength = 0.3f;                                         // units
    std::string OnHandSprite;    // path below the hero's animator; visible while the hero holds the hook
    float ShieldAfterwards = 0;  // seconds for which a dish's shield stays after a pull

    PullingHook();
    void Destroy() override;
    bool IsChainMeleeActive() const override { return _chainMeleeCounter > 0; }

protected:
    virtual void Dock() = 0;  // puts the hook back into the hero's hand, and ends the pull

    void Initialize() override;
    void Attached(quastel::HeroManager& hero) override;
    void Hide() override;

    bool IsReady() const { return _head && _onHand; }
    void ShowHead(Vec2 place, bool strikes);
    void TurnHead(Vec2 way);
    void ShowRope(float sag);
    void HideHead();
    void BeginPull(Object& to, int force);
    void EndPull();
    void Reward();  // applies the effects of dishes at the end of a pull
    // Whether the pull still goes on: false if something else pulls or has released the hero, or if a wall
    // stops him.
    bool Pulls() const;
    void UpdateCounters(float dt);

    Ref<Object> _head, _onHand;
    Ref<quastel::Offensive> _offensive;  // the attack of the hook's head
    RopeSimple _rope;

private:
    ElectricChainEffect _electricChain;
    ChainShield _chainShield;
    Ref<Object> _pullingTo;
    float _nearest = 0, _heldUp = 0;  // shortest distance to the monster so far, and seconds since then
    float _shieldCounter = -1;        // seconds until the shield is removed; below 0: no shield
    float _chainMeleeCounter = 0;     // seconds for which the hero strikes harder
};

// A hook that flies farther if its key was held longer. It holds on to the monster that it has caught, and
// the next press of the key pulls the hero to the monster.
class WeaponChainHookVruna : public PullingHook {
public:
    static constexpr int Damage = 20;
    static constexpr float Duration = 1;  // seconds of stun

    std::string ChargingClip, ThrowClip, PullClip;
    float MaxDistance = 4, MinDistance = 2;  // range of a throw in units
    float MaxDistanceToBreak = 4;            // units beyond which the hook loses the monster

    WeaponChainHookVruna() { ShieldAfterwards = 0.5f; }
    void UpdateWith(float dt, MainEngine& engine) override;
    void Render(float dt, MainEngine& engine) override;
    void Launch(Vec2 from) override;
    void LetGo(const quastel::Defensive& hooked);  // called when the monster shakes the hook off

protected:
    void Initialize() override;
    void Hit(const quastel::AttackFormulaBelt& belt) override;
    void Dock() override;

private:
    enum class State { Ready, Flying, Returning, Holding, Pulling };

    void WindUp(float dt);
    void Fly(float dt, Vec2 hero);
    void Hold(Vec2 hero);
    void StartPull();
    void Pull(float dt, quastel::HeroManager& hero);
    bool HasPrey() const;

    const host::Clip *_chargingClip = nullptr, *_throwClip = nullptr, *_pullClip = nullptr;
    State _state = State::Ready;
    Ref<quastel::Defensive> _hooked;
    Vec2 _velocity;
    float _reach = 0;    // units that this throw can reach
    float _pulling = 0;  // seconds left of the pull
};

// A hook that flies as soon as its key is pressed, always equally far, and pulls the hero to the monster that
// it catches.
class ScorpionHook : public PullingHook {
public:
    ScorpionHook();
    void UpdateWith(float dt, MainEngine& engine) override;
    void Render(float dt, MainEngine& engine) override;
    void Launch(Vec2 from) override;

protected:
    void Hit(const quastel::AttackFormulaBelt& belt) override;
    void Dock() override;

private:
    enum class HookState { Dock, Go, Back, Hooked };

    void Fly(float dt);

    HookState _state = HookState::Dock;
    Vec2 _target;
    float _counterEnd = 0;  // seconds until the hook releases the hero
};

}  // namespace pellorin
