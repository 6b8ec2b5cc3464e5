#pragma once

#include <vector>

#include "framework/fx_item.h"
#include "framework/game_side.h"
#include "host/physics/body.h"
#include "host/scene/object.h"

// Components that save computing time. They switch bodies and components off while nobody can see them, or
// while they have no effect.
namespace redev {

class IRendererVisibleHandler {
public:
    virtual ~IRendererVisibleHandler() = default;
    virtual void BecameVisible() = 0;
    virtual void BecameInvisible() = 0;
};

// A component on the object of a sprite. It calls a handler when the sprite comes into view or leaves it.
class RendererVisibleEvent : public Component {
public:
    // The handler must be a member of the owner. It is called as long as the owner exists.
    void SetDelegate(Component& owner, IRendererVisibleHandler& handler);
    void OnBecameVisible() override;
    void OnBecameInvisible() override;

private:
    Ref<Component> _owner;
    IRendererVisibleHandler* _delegate = nullptr;
};

// Lets an animal rest when it is out of view. After some seconds its body stops. When it is in view again, it
// continues. This is a member of the animal. The animal's brain runs only while the animal is visible.
class DisablingRigidbodyWhenInvisible : public IRendererVisibleHandler {
public:
    static inline bool IsEnabled = true;  // applies to the whole game

    Ref<Body> Rigidbody;
    Ref<RendererVisibleEvent> Renderer;
    bool IsVisible = false;

    void Fields(FieldList& fields) { fields.Add("Rigidbody", Rigidbody).Add("Renderer", Renderer); }
    void Initialize(Component& owner);  // call this in the owner's Start
    void UpdateWith(float dt);          // call this in each frame; throws if Initialize wasn't called
    void BecameVisible() override;
    void BecameInvisible() override;

private:
    bool _initialized = false;
    float _disableRigibodyCooldown = 0;
};

// Switches components and a body on while IsValid returns true, and off while it returns false.
class DisableWhen : public Component {
public:
    Ref<Body> Rigidbody;
    std::vector<Ref<Component>> Monos;

    void Fields(FieldList& fields) override;
    void Update(float) override { RuntimeUpdate(); }
    virtual void RuntimeUpdate();
    virtual bool IsValid() = 0;  // returns whether the components and the body should be on
};

// Keeps components and a body switched on while the hero is near. If there is no hero, nothing changes.
class DisableWhenFarFromHero : public DisableWhen {
public:
    void RuntimeUpdate() override;
    bool IsValid() override;
};

// Keeps components switched on while `DefensiveStatus` has health left, and off otherwise. The body is
// switched on when this component is enabled, and never switched off.
class DisableWhenDie : public Component {
public:
    Ref<IMortal> DefensiveStatus;
    std::vector<Ref<Component>> Monos;
    Ref<Body> Rigidbody2D;

    void Fields(FieldList& fields) override;
    void OnEnable() override { Rigidbody2D->Simulated = true; }
    void Update(float) override { RuntimeUpdate(); }
    void RuntimeUpdate();
};

// Switches `Target` off some time after the last call of `Toggle`.
class DeactivateAfterAWhile : public FxItem {
public:
    float Cooldown = 5;  // seconds until it is switched off; 0: never
    Ref<Object> Target;

    void Fields(FieldList& fields) override;
    void Toggle(bool) override { _counter = Cooldown; }
    void Update(float dt) override;

private:
    float _counter = 0;
};

}  // namespace redev
