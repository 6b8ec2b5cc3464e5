#pragma once

#include <vector>

#include "framework/fx_item.h"
#include "framework/game_side.h"
#include "host/physics/body.h"
#include "host/scene/object.h"

// Components that save processor time: bodies and components rest while nobody sees them, or while they have
// no effect.
namespace redev {

class IRendererVisibleHandler {
public:
    virtual ~IRendererVisibleHandler() = default;
    virtual void BecameVisible() = 0;
    virtual void BecameInvisible() = 0;
};

// For the object of a sprite: calls a handler when the sprite enters or leaves the camera's view.
class RendererVisibleEvent : public Component {
public:
    // The handler is a part of the owner, and is called as long as the owner exists.
    void SetDelegate(Component& owner, IRendererVisibleHandler& handler);
    void OnBecameVisible() override;
    void OnBecameInvisible() override;

private:
    Ref<Component> _owner;
    IRendererVisibleHandler* _delegate = nullptr;
};

// Lets a creature rest: some seconds after it was last seen its body stops, and moves again as soon as it is
// seen. The creature keeps this as a field, and only thinks while it is visible.
class DisablingRigidbodyWhenInvisible : public IRendererVisibleHandler {
public:
    static inline bool IsEnabled = true;  // for the whole game

    Ref<Body> Rigidbody;
    Ref<RendererVisibleEvent> Renderer;
    bool IsVisible = false;

    void Fields(FieldList& fields) { fields.Add("Rigidbody", Rigidbody).Add("Renderer", Renderer); }
    void Initialize(Component& owner);  // from the owner's Start
    void UpdateWith(float dt);          // in each frame; throws if Initialize wasn't called
    void BecameVisible() override;
    void BecameInvisible() override;

private:
    bool _initialized = false;
    float _disableRigibodyCooldown = 0;
};

// Keeps components and a body on only while a condition holds.
class DisableWhen : public Component {
public:
    Ref<Body> Rigidbody;
    std::vector<Ref<Component>> Monos;

    void Fields(FieldList& fields) override;
    void Update(float) override { RuntimeUpdate(); }
    virtual void RuntimeUpdate();
    virtual bool IsValid() = 0;  // whether the components and the body may be on
};

// Keeps its components and body on while the hero is near. Without a hero everything stays as it is.
class DisableWhenFarFromHero : public DisableWhen {
public:
    void RuntimeUpdate() override;
    bool IsValid() override;
};

// Keeps components on while something has health. The body is only switched on when this is enabled.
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

// Switches an object off some time after the effect to which it belongs was last toggled, on or off.
class DeactivateAfterAWhile : public FxItem {
public:
    float Cooldown = 5;  // seconds; 0: never
    Ref<Object> Target;

    void Fields(FieldList& fields) override;
    void Toggle(bool) override { _counter = Cooldown; }
    void Update(float dt) override;

private:
    float _counter = 0;
};

}  // namespace redev
