#pragma once

#include <functional>
#include <string>
#include <vector>

#include "components/creatures.h"
#include "host/animation/animator.h"

// Components that set a parameter of an animator, and those through which clips and animators reach others.
namespace redev {

// Stands beside an animator for components that need it elsewhere. The animator's clip tells all subscribers.
class RedevAnimatorProxy : public Component {
public:
    Ref<Animator> animator;
    std::vector<std::function<void()>> callback;

    void Fields(FieldList& fields) override;
    void exectureEvent();
};

// Sets its parameter each time it is enabled.
class RedevAnimator : public Component {
public:
    Ref<Animator> animator;         // its own object's unless set
    Ref<RedevAnimatorProxy> proxy;  // if there is one, its animator counts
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
    float value = 0;  // the parameter grows by it, but not beyond 1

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
    int steps = 0;  // so many values from 0 to below 1; 0: any

    void Fields(FieldList& fields) override;
    void execute() override;
};

// How fast a figure goes, each frame; 0 when it is disabled.
class RedevAnimatorSpeed : public RedevAnimator {
public:
    Ref<CharacterController> ccr;

    void Fields(FieldList& fields) override;
    void Update(float) override;
    void OnDisable() override { animator->SetFloat(parameterName, 0); }
};

// How fast a creature rises, each frame.
class RedevAnimatorSpeedVertical : public RedevAnimator {
public:
    Ref<RedevCreature> ccc;

    void Fields(FieldList& fields) override;
    void Update(float) override { animator->SetFloat(parameterName, ccc->rateFall()); }
};

// Restarts an object whenever the proxy's clip says so.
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

// Begins the animator's present state anew whenever it is enabled.
class RedevAnimatorReEntryOnEnable : public Component {
public:
    void OnEnable() override;
};

}  // namespace redev
