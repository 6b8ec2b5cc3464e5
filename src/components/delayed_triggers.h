#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "components/placement.h"
#include "framework/behaviour.h"
#include "host/physics/body.h"

// Components that do something once, some time after they are switched on or off.
namespace redev {

class RedevTriggerBase : public Component {
public:
    float delay = 0, noise = 0;  // seconds until the component acts, and up to how many more at random
    bool log = false;
    bool cancelInvoke = false;  // true: switching the component on or off cancels all its delayed calls
    bool onEnable = true, onDisable = false;

    void Fields(FieldList& fields) override;
    void OnEnable() override { Switched(onEnable); }
    void OnDisable() override { Switched(onDisable); }
    virtual void execute();
    void invokeExecute();

private:
    void Switched(bool executes);
};

// Switches an object on or off. If `trigger` is set, the object is switched back immediately.
class RedevActivator : public RedevTriggerBase {
public:
    Ref<Object> target;
    // The name of the target, which is used if `target` isn't set. If there is no name either, the target is
    // the object of this component.
    std::string findTarget;
    bool toggle = false, trigger = false;

    void Fields(FieldList& fields) override;
    void Awake() override;
    void execute() override;
};

// Like RedevActivator, but also acts when its object touches something.
class RedevActivatorCollision : public RedevActivator {
public:
    // only objects whose names contain one of these texts count; if the list is empty, all objects count
    std::vector<std::string> include;
    bool onEnter = true, onExit = false;
    bool onTrigger = false;  // true: triggers count, too, not only solid colliders

    void Fields(FieldList& fields) override;
    void OnTriggerEnter(Collider& other) override { OnContact(onEnter && onTrigger, other, "trigger"); }
    void OnTriggerExit(Collider& other) override { OnContact(onExit && onTrigger, other, "trigger"); }
    void OnCollisionEnter(const Contact& contact) override;
    void OnCollisionExit(const Contact& contact) override;
    void filter(Collider& col);

private:
    void OnContact(bool counts, Collider& other, std::string_view how);
};

// Enables `target`, or disables it if `enable` is false. If `trigger` is true, does the opposite directly
// afterwards.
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
    std::string findTarget;  // the name of the target, which is used if `target` isn't set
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

// Sets the time scale of the game. The game stores a time scale under the name of its holder. All these
// components use the same name, so each can undo what another one has set.
class RedevTimeScale : public RedevTriggerBase {
public:
    static constexpr std::string_view Holder = "a script";

    float value = 0;

    void Fields(FieldList& fields) override;
    void execute() override;
};

// Sends a message again and again while this component is enabled. Pauses while the target is inactive.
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

    float _wavesLeft = 0;  // number of messages that are still to come; infinite if `length` is 0
};

}  // namespace redev
