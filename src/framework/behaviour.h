#pragma once

#include "framework/names.h"
#include "host/base/curve.h"
#include "host/scene/component.h"
#include "host/scene/object.h"

// The base of the game's scene components, and the smallest pieces from which scenes are put together.
namespace redev {

// A component with a position of its own, which is its object's unless a class overrides it.
class RedevBehaviour : public Component {
public:
    virtual Vec3 Position() const { return Owner().Position(); }
    void SetPosition(Vec3 position) { Owner().SetPosition(position); }
};

// Settings that are applied as soon as the object wakes.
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

// The course of a change: the `Output` curve at a progress from 0 to 1.
struct AnimationCurvePack {
    Curve Input = Curve::EaseInOut(0, 0, 1, 1);
    Curve Output = Curve::EaseInOut(0, 0, 1, 1);
    Vec2 Scaler{1, 1};
    Vec2 Offset;

    void Fields(FieldList& fields) {
        fields.Add("Input", Input).Add("Output", Output).Add("Scaler", Scaler).Add("Offset", Offset);
    }
};

// Base of components that show a progress from 0 to 1, which other code sets.
class LerperBase : public Component {
public:
    float Progress = 0;

    void Fields(FieldList& fields) override { fields.Add("Progress", Progress); }
};

// Something that looks to the right or to the left.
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

// Removes its object from the parent at the start; the object keeps its position.
class UnparentWhenStart : public Component {
public:
    void Start() override { Owner().SetParent(nullptr); }
};

}  // namespace redev
