#pragma once

#include "components/ropes.h"
#include "host/animation/clip.h"
#include "weapons/animation_callbacks.h"
#include "weapons/chain_dishes.h"
#include "weapons/weapon_data2.h"

// Hooks that the hero throws with his sub weapon's hand. If a hook has caught a monster, it can pull the hero
// to the monster.
namespace pellorin {

class IHookLauncher {
public:
    virtual ~IHookLauncher() = default;
    virtual void Launch(Vec2 from) = 0;
};

// Launches the hook when the clip of the throw activates the object at `path`.
class LaunchHook : public WeaponAnimationCallback {
public:
    LaunchHook(std::string path, IHookLauncher& hook)
        : WeaponAnimationCallback(std::move(path)), _hook(hook) {}
    void OnEnable() override { _hook.Launch(Transform->Position().XY()); }

private:
    IHookLauncher& _hook;
};

// The base class of both hooks. It contains the head that flies, its rope, and the effects that dishes add to
// a pull. The weapon moves the head itself, without physics. The head and the rope are created once in each
// stage.
class PullingHook : public WeaponData2Base, public IHookLauncher {
public:
    // Paths in the weapon's template: the hook's head, and a link of the chain.
    std::string PathHead = "HookHead", ChainNodePath = "ChainNode";
    float LinkLength = 0.3f;  // units
    // Path relative to the hero's animator; this sprite is visible while the hook is in the hero's hand.
    std::string OnHandSprite;
    float ShieldAfterwards = 0;  // how many seconds the shield from a dish stays after a pull

    PullingHook();
    void Destroy() override;
    bool IsChainMeleeActive() const override { return _chainMeleeCounter > 0; }

protected:
    virtual void Dock() = 0;  // returns the hook to the hero's hand, and ends the pull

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
    void Reward();  // applies the effects of dishes when a pull has ended
    // Returns whether the hook still pulls the hero. Returns false if something else pulls him or has
    // released him, or if a wall stops him.
    bool Pulls() const;
    void UpdateCounters(float dt);

    Ref<Object> _head, _onHand;
    Ref<quastel::Offensive> _offensive;  // the attack of the hook's head
    RopeSimple _rope;

private:
    ElectricChainEffect _electricChain;
    ChainShield _chainShield;
    Ref<Object> _pullingTo;
    // The shortest distance between the hero and the target during this pull, and the seconds since the hero
    // last came closer.
    float _nearest = 0, _heldUp = 0;
    float _shieldCounter = -1;     // seconds until the shield is removed; below 0 there is no shield
    float _chainMeleeCounter = 0;  // how many more seconds the hero's attacks are stronger
};

// A hook that flies farther if the player has held the key longer. If it catches a monster, it doesn't let
// go, and the next press of the key pulls the hero to the monster.
class WeaponChainHookVruna : public PullingHook {
public:
    static constexpr int Damage = 20;
    static constexpr float Duration = 1;  // how long a monster is stunned, in seconds

    std::string ChargingClip, ThrowClip, PullClip;
    float MaxDistance = 4, MinDistance = 2;  // the longest and the shortest throw, in units
    float MaxDistanceToBreak = 4;  // in units; if the monster is farther away than this, the hook loses it

    WeaponChainHookVruna() { ShieldAfterwards = 0.5f; }
    void UpdateWith(float dt, MainEngine& engine) override;
    void Render(float dt, MainEngine& engine) override;
    void Launch(Vec2 from) override;
    // called when the monster has freed itself from the hook
    void ReleasePrey(const quastel::Defensive& hooked);

protected:
    void Initialize() override;
    void Hit(const quastel::AttackFormulaBelt& belt) override;
    void Dock() override;

private:
    enum class State { Ready, Flying, Returning, Holding, Pulling };

    void WindUp(float dt);
    void Fly(float dt, Vec2 hero);
    void UpdateHeldPrey(Vec2 hero);
    void StartPull();
    void Pull(float dt, quastel::HeroManager& hero);
    bool HasPrey() const;

    const host::Clip *_chargingClip = nullptr, *_throwClip = nullptr, *_pullClip = nullptr;
    State _state = State::Ready;
    Ref<quastel::Defensive> _hooked;
    Vec2 _velocity;
    float _reach = 0;    // how far this throw can go, in units
    float _pulling = 0;  // how many more seconds the pull lasts
};

// A hook that flies as soon as the player presses the key. It always flies the same distance. If it catches a
// monster, it pulls the hero to the monster at once.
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
