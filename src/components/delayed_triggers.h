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
    float delay = 0, noise = 0;  // seconds, and how many more by chance
    bool log = false;
    bool cancelInvoke = false;  // each switch puts an end to what is still to come
    bool onEnable = true, onDisable = false;

    void Fields(FieldList& fields) override;
    void OnEnable() override { Switched(onEnable); }
    void OnDisable() override { Switched(onDisable); }
    virtual void execute();
    void invokeExecute();

private:
    void Switched(bool executes);
};

// Switches an object on or off, or with `trigger` there and back again.
class RedevActivator : public RedevTriggerBase {
public:
    Ref<Object> target;
    std::string findTarget;  // its name where none is set; without either it is its own object
    bool toggle = false, trigger = false;

    void Fields(FieldList& fields) override;
    void Awake() override;
    void execute() override;
};

// Does so when its object touches something, too.
class RedevActivatorCollision : public RedevActivator {
public:
    std::vector<std::string> include;  // parts of names that count; without any, all do
    bool onEnter = true, onExit = false;
    bool onTrigger = false;  // triggers count too

    void Fields(FieldList& fields) override;
    void OnTriggerEnter(Collider& other) override { Meet(onEnter && onTrigger, other, "trigger"); }
    void OnTriggerExit(Collider& other) override { Meet(onExit && onTrigger, other, "trigger"); }
    void OnCollisionEnter(const Contact& contact) override;
    void OnCollisionExit(const Contact& contact) override;
    void filter(Collider& col);

private:
    void Meet(bool counts, Collider& other, std::string_view how);
};

// Switches a component, or with `trigger` there and back again.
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
    std::string findTarget;  // its name where none is set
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
    Ref<Object> posWorld;  // if there is one, its place wins

    void Fields(FieldList& fields) override;
    void execute() override;
};

class RedevResetPosition : public RedevTriggerBase {
public:
    Ref<Object> target;

    void Fields(FieldList& fields) override;
    void execute() override { target->SetLocalPosition({}); }
};

// Scripts hold the game's time together: what one step slows down, another one lets go.
class RedevTimeScale : public RedevTriggerBase {
public:
    static constexpr std::string_view Holder = "a script";

    float value = 0;

    void Fields(FieldList& fields) override;
    void execute() override;
};

// Sends a message again and again while it is enabled. A target that is off misses its turn.
class RedevRepeater : public Component {
public:
    Ref<Component> target;
    std::string nameMethod = "execute";
    float delay = 1, noise = 0;  // seconds between two, and how many more by chance
    int length = 0;              // how often; 0 has no end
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
