#pragma once

#include "framework/names.h"
#include "host/base/curve.h"
#include "host/scene/component.h"
#include "host/scene/object.h"

// The base class of the game's scene components, and very small components from which scenes are built.
namespace redev {

// A component with a position. This is the position of its object, unless a derived class overrides it.
class RedevBehaviour : public Component {
public:
    virtual Vec3 Position() const { return Owner().Position(); }
    void SetPosition(Vec3 position) { Owner().SetPosition(position); }
};

// Calls `apply` when the object wakes, if `synced` is true. The game has no derived class.
class RedevModelBase : public Component {
public:
    bool synced = true;

    void Fields(FieldList& fields) override {
        fields.Add("synced", synced).Method("apply", &RedevModelBase::apply);
    }
    void Awake() override {
        if (synced) {
            apply();
        }
    }
    virtual void apply() {}
};

// Curves for an animated change. `Output` gives the value at a progress from 0 to 1. No code reads the other
// fields.
struct AnimationCurvePack {
    Curve Input = Curve::EaseInOut(0, 0, 1, 1);
    Curve Output = Curve::EaseInOut(0, 0, 1, 1);
    Vec2 Scaler{1, 1};
    Vec2 Offset;

    void Fields(FieldList& fields) {
        fields.Add("Input", Input).Add("Output", Output).Add("Scaler", Scaler).Add("Offset", Offset);
    }
};

// Base class of components that show a progress from 0 to 1. Other code sets the progress.
class LerperBase : public Component {
public:
    float Progress = 0;

    void Fields(FieldList& fields) override { fields.Add("Progress", Progress); }
};

// Something that faces right or left.
class IFacer {
public:
    virtual ~IFacer() = default;
    virtual bool FaceRight() const = 0;
    virtual void SetFaceRight(bool right) = 0;
};

// Calls its callback once, the next time it is enabled.
class OnEnableToCallback : public Component {
public:
    std::function<void()> Callback;

    void OnEnable() override {
        if (auto call = std::exchange(Callback, nullptr)) {
            call();
        }
    }
};

// Removes its object from the parent when the scene starts. The object keeps its position.
class UnparentWhenStart : public Component {
public:
    void Start() override { Owner().SetParent(nullptr); }
};

}  // namespace redev
