#pragma once

#include <vector>

#include "framework/fx_item.h"
#include "framework/game_side.h"
#include "host/physics/body.h"
#include "host/scene/object.h"

// Components that save work: bodies and components rest while nobody sees them, or while they can't matter.
namespace redev {

class IRendererVisibleHandler {
public:
    virtual ~IRendererVisibleHandler() = default;
    virtual void BecameVisible() = 0;
    virtual void BecameInvisible() = 0;
};

// Sits beside a picture and tells another when the camera sees it.
class RendererVisibleEvent : public Component {
public:
    // The handler is a part of the owner, and is told as long as that one lives.
    void SetDelegate(Component& owner, IRendererVisibleHandler& handler);
    void OnBecameVisible() override;
    void OnBecameInvisible() override;

private:
    Ref<Component> _owner;
    IRendererVisibleHandler* _delegate = nullptr;
};

// A creature's way to rest: some seconds after it was last seen its body stops, and it goes on as soon as it
// is seen again. The creature keeps it as a field and asks it whether to think at all.
class DisablingRigidbodyWhenInvisible : public IRendererVisibleHandler {
public:
    static inline bool IsEnabled = true;  // for the whole game

    Ref<Body> Rigidbody;
    Ref<RendererVisibleEvent> Renderer;
    bool IsVisible = false;

    void Fields(FieldList& fields) { fields.Add("Rigidbody", Rigidbody).Add("Renderer", Renderer); }
    void Initialize(Component& owner);  // from the owner's Start
    void UpdateWith(float dt);          // each frame; throws where it was never initialized
    void BecameVisible() override;
    void BecameInvisible() override;

private:
    bool _initialized = false;
    float _disableRigibodyCooldown = 0;
};

// Keeps components and a body off except while a condition holds.
class DisableWhen : public Component {
public:
    Ref<Body> Rigidbody;
    std::vector<Ref<Component>> Monos;

    void Fields(FieldList& fields) override;
    void Update(float) override { RuntimeUpdate(); }
    virtual void RuntimeUpdate();
    virtual bool IsValid() = 0;  // whether they may be on
};

// On while the hero is near. Without a hero everything stays as it is.
class DisableWhenFarFromHero : public DisableWhen {
public:
    void RuntimeUpdate() override;
    bool IsValid() override;
};

// On while something has health. Its body is set going with it and then left alone.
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

// Switches an object off some time after the effect that it belongs to was last toggled, on or off.
class DeactivateAfterAWhile : public FxItem {
public:
    float Cooldown = 5;  // seconds; with 0 it never does
    Ref<Object> Target;

    void Fields(FieldList& fields) override;
    void Toggle(bool) override { _counter = Cooldown; }
    void Update(float dt) override;

private:
    float _counter = 0;
};

}  // namespace redev
