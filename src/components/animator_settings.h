#pragma once

#include <functional>
#include <string>
#include <vector>

#include "components/creatures.h"
#include "host/animation/animator.h"

// Components that set a parameter of an animator, and components that connect clips and animators with other
// objects.
namespace redev {

// Gives components on other objects access to the animator. The animator's clips can call `exectureEvent`,
// which calls all subscribers.
class RedevAnimatorProxy : public Component {
public:
    Ref<Animator> animator;
    std::vector<std::function<void()>> callback;

    void Fields(FieldList& fields) override;
    void exectureEvent();
};

// Sets a parameter of an animator each time that this component is enabled.
class RedevAnimator : public Component {
public:
    Ref<Animator> animator;         // by default the Animator on the same object
    Ref<RedevAnimatorProxy> proxy;  // if set, the proxy's animator is used
    std::string parameterName = "speed";

    void Fields(FieldList& fields) override;
    void Awake() override { setup(); }
    void OnEnable() override;
    virtual void execute() {}

protected:
    void setup();
};

class RedevAnimatorAdd : public RedevAnimator {
public:
    float value = 0;  // each call of `execute` adds this to the parameter, up to 1

    void Fields(FieldList& fields) override;
    void execute() override;
};

class RedevAnimatorBool : public RedevAnimator {
public:
    bool yes = true;

    void Fields(FieldList& fields) override;
    void execute() override { animator->SetBool(parameterName, yes); }
};

class RedevAnimatorRandom : public RedevAnimator {
public:
    int steps = 0;  // number of possible values, in equal steps from 0 to below 1; 0: any value in this range

    void Fields(FieldList& fields) override;
    void execute() override;
};

// Sets the parameter to the speed of a figure in each frame. Sets it to 0 when this component is disabled.
class RedevAnimatorSpeed : public RedevAnimator {
public:
    Ref<CharacterController> ccr;

    void Fields(FieldList& fields) override;
    void Update(float) override;
    void OnDisable() override { animator->SetFloat(parameterName, 0); }
};

// Sets the parameter to a creature's vertical speed in each frame.
class RedevAnimatorSpeedVertical : public RedevAnimator {
public:
    Ref<RedevCreature> ccc;

    void Fields(FieldList& fields) override;
    void Update(float) override { animator->SetFloat(parameterName, ccc->rateFall()); }
};

// Each time that a clip of the proxy's animator calls `exectureEvent`, activates an object and deactivates it
// at once. So the callbacks of the object's components run.
class RedevAnimatorProxySubscribe : public Component {
public:
    Ref<RedevAnimatorProxy> proxy;
    Ref<Object> targetToggle;

    void Fields(FieldList& fields) override;
    void OnEnable() override;

private:
    void Toggle();
    bool _subscribed = false;
};

// Restarts the animator's current state each time that this component is enabled.
class RedevAnimatorReEntryOnEnable : public Component {
public:
    void OnEnable() override;
};

}  // namespace redev
