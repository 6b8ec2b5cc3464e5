#pragma once

#include "framework/behaviour.h"
#include "host/animation/animator.h"
#include "host/physics/physics.h"
#include "ui/chapter/battle_ui_manager.h"

// Small components for experiments. Most of them write to the log what has happened to them.
namespace redev {

// --- What happens to an object ---

class TestDestory : public Component {
public:
    void OnDisable() override;
    void OnDestroy() override;
};

class OnEnableToTest : public Component {
public:
    void OnEnable() override;
    void OnDisable() override;
};

class ComponentTest : public Component {
public:
    void OnEnable() override;
    void OnDisable() override;
};

class TestPhysics : public Component {
public:
    bool Log = false;

    void Fields(FieldList& fields) override { fields.Add("Log", Log); }
    void OnCollisionStay(const Contact&) override;
};

// Makes the animator leave a state immediately after it has entered it.
class TestBehaviour : public StateBehaviour {
public:
    void OnEnter(Animator& animator) override { animator.SetBool("next", true); }
};

// --- The hero ---

class HeroReviveEventTester : public Component, public quastel::IHeroStatusListener {
public:
    void Start() override;
    void Revived() override;
};

class BuffCheckExample : public Component {
public:
    void Fields(FieldList& fields) override { fields.Method("Check", &BuffCheckExample::Check); }
    void Check();  // writes to the log whether the hero has eaten any food of the older kind
};

// --- Motion ---

// Throws a body from one place to another.
class Tester : public Component {
public:
    Ref<Body> _rigidbody;
    Ref<Object> StartPoint, EndPoint;
    float speed = 4;  // upward speed

    void Fields(FieldList& fields) override;
    void Throw();
};

// Moves and turns an object like a boat. It can't leave a small area.
class practiceMover : public Component {
public:
    Ref<Object> _transform, _rotation;
    float Speed = 1;

    void Fields(FieldList& fields) override;
    void Update(float dt) override;
};

// --- Without behaviour: for seeing how components look in a scene ---

class ExampleCustomeScript : public Component {
public:
    int Integer = 0;
    float Float = 0;
    std::string String;

    void Fields(FieldList& fields) override {
        fields.Add("Integer", Integer).Add("Float", Float).Add("String", String);
    }
};
class SightModifier : public Component {};
class BuffChecker : public Component {};
class SampleEditor : public Component {};

}  // namespace redev
