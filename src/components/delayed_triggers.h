#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "components/placement.h"
#include "framework/behaviour.h"
#include "host/physics/body.h"

// Components that do one thing some time after they are switched on, or off.
namespace redev {

class RedevTriggerBase : public Component {
public:
    float delay = 0, noise = 0;  // seconds, and the maximum of a random addition
    bool log = false;
    bool cancelInvoke = false;  // true: enabling or disabling it cancels all delayed calls
    bool onEnable = true, onDisable = false;

    void Fields(FieldList& fields) override;
    void OnEnable() override { Switched(onEnable); }
    void OnDisable() override { Switched(onDisable); }
    virtual void execute();
    void invokeExecute();

private:
    void Switched(bool executes);
};

// Switches an object on or off. If `trigger` is set, switches it back at once.
class RedevActivator : public RedevTriggerBase {
public:
    Ref<Object> target;
    // The target's name, if `target` isn't set; if both are missing, the target is its own object.
    std::string findTarget;
    bool toggle = false, trigger = false;

    void Fields(FieldList& fields) override;
    void Awake() override;
    void execute() override;
};

// A RedevActivator that also acts when its own object touches something.
class RedevActivatorCollision : public RedevActivator {
public:
    std::vector<std::string> include;  // parts of names that count; if empty, all names do
    bool onEnter = true, onExit = false;
    bool onTrigger = false;  // true: triggers count too, not only solid colliders

    void Fields(FieldList& fields) override;
    void OnTriggerEnter(Collider& other) override { Meet(onEnter && onTrigger, other, "trigger"); }
    void OnTriggerExit(Collider& other) override { Meet(onExit && onTrigger, other, "trigger"); }
    void OnCollisionEnter(const Contact& contact) override;
    void OnCollisionExit(const Contact& contact) override;
    void filter(Collider& col);

private:
    void Meet(bool counts, Collider& other, std::string_view how);
};

// Enables or disables a component. If `trigger` is set, switches it back at once.
class RedevEnabler : public RedevTriggerBase {
public:
    Ref<Component> target;
    bool enable = false, trigger = false;

    void Fields(FieldList& fields) override;
    void execute() override;
};

class RedevCallMethod : public RedevTriggerBase {
public:
    Ref<Object> target;
    std::string findTarget;  // the target's name, if `target` isn't set
    std::string methodName;

    void Fields(FieldList& fields) override;
    void Awake() override;
    void execute() override;
};

class RedevPositionSet : public RedevTriggerBase {
public:
    Ref<Object> target;
    CoordinateSpace space = CoordinateSpace::local;
    Vec3 pos;
    Ref<Object> posWorld;  // if set, the target moves to this object's position

    void Fields(FieldList& fields) override;
    void execute() override;
};

class RedevResetPosition : public RedevTriggerBase {
public:
    Ref<Object> target;

    void Fields(FieldList& fields) override;
    void execute() override { target->SetLocalPosition({}); }
};

// Sets the game's time scale. All these components set it under the same name (Holder), so that one can undo
// what another has set.
class RedevTimeScale : public RedevTriggerBase {
public:
    static constexpr std::string_view Holder = "a script";

    float value = 0;

    void Fields(FieldList& fields) override;
    void execute() override;
};

// Sends a message repeatedly while it is enabled, but not while the target is inactive.
class RedevRepeater : public Component {
public:
    Ref<Component> target;
    std::string nameMethod = "execute";
    float delay = 1, noise = 0;  // seconds between two messages, and up to how many more at random
    int length = 0;              // number of messages; 0: no end
    bool log = false;

    void Fields(FieldList& fields) override;
    void OnEnable() override { start(); }
    void OnDisable() override { CancelCalls(); }
    void start();

private:
    void wave();
    void Schedule();

    float _waveNow = 0;  // messages left
};

}  // namespace redev
