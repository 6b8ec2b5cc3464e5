#pragma once

#include <functional>
#include <string_view>
#include <typeinfo>

#include "host/scene/fields.h"
#include "host/scene/ref.h"
#include "host/scene/routine.h"

namespace host {

class Collider;
class Object;
struct Contact;

// One bit for each callback that a class overrides. Callbacks that aren't overridden are never called.
enum CallbackBits : uint32_t {
    kHasStart = 1,
    kHasFixedUpdate = 2,
    kHasUpdate = 4,
    kHasLateUpdate = 8,
    kHasTriggers = 16,
    kHasCollisions = 32,
    kHasVisibility = 64,
};

// Returns the name of a class with its namespaces, for the log and for scripts. The name is created only once
// for each class.
const std::string& NameOfType(const std::type_info& type);

// The host's data about a component class. It is created together with the first instance of the class.
struct ComponentClass {
    std::string Name;
    int Index;           // the classes are numbered without gaps, so tables can use this as an index
    int Order;           // the class's kOrder, see Component
    uint32_t Callbacks;  // the callbacks that the class overrides, as CallbackBits
    size_t Size;
    Component* (*Construct)(void* memory);
    FieldList Fields;
    bool Described = false;
    std::vector<Component*> Living;  // all instances except those in templates, in no particular order
    std::vector<void*> Free;         // free memory for further instances
};

// A component gives an object its behaviour. The host owns it and calls its callbacks. If a callback throws,
// the exception is logged once with the object's path, and the game continues.
//
// Awake is called once, when the component is activated for the first time. OnEnable is called at each
// activation, before the call that activates the component returns. Start is called once, before the first
// FixedUpdate, Update or LateUpdate.
//
// Update, FixedUpdate and LateUpdate are only called while the component is active. Classes with a lower
// `static constexpr int kOrder` are called first (the default is 0); within the same order, older components
// are called first. If a component is activated while these calls run, it is called from the next frame on.
//
// A constructor must not call Owner(), because the owner is only set after the constructor has run.
class Component : public Entity {
public:
    virtual void Fields(FieldList&) {}

    virtual void Awake() {}
    virtual void OnEnable() {}
    virtual void Start() {}
    virtual void FixedUpdate(float /*dt*/) {}
    virtual void Update(float /*dt*/) {}
    virtual void LateUpdate(float /*dt*/) {}
    virtual void OnDisable() {}
    virtual void OnDestroy() {}  // only if Awake was called
    // Called when the object has got another parent, even if Awake was never called. `stayed`: whether the
    // object has kept its position in the world.
    virtual void OnParentChanged(bool /*stayed*/) {}

    // Called when a collider on this object touches another collider. If this object has a Body, also called
    // for all colliders of that Body. Disabled components are called, too, so that a touch can enable them.
    virtual void OnTriggerEnter(Collider& /*other*/) {}
    virtual void OnTriggerStay(Collider& /*other*/) {}
    virtual void OnTriggerExit(Collider& /*other*/) {}
    virtual void OnCollisionEnter(const Contact&) {}
    virtual void OnCollisionStay(const Contact&) {}
    virtual void OnCollisionExit(const Contact&) {}
    virtual void OnBecameVisible() {}
    virtual void OnBecameInvisible() {}

    Object& Owner() const { return *_owner; }
    ComponentClass& Class() const { return *_class; }

    bool Enabled() const { return _enabled; }
    void SetEnabled(bool enabled);
    // True if the component is enabled, its object is active, and the object isn't part of a template.
    bool IsActive() const { return _active; }

    // Starts a routine. It runs until it ends or is stopped, or until the object is deactivated or destroyed.
    // Its first part, up to the first wait, runs before StartRoutine returns. The function and its captures
    // exist as long as the routine.
    RoutineHandle StartRoutine(std::function<Routine()> routine);
    void StopRoutines();

    // Calls a method after some seconds of game time, even if the component has been disabled in the
    // meantime. `method` is a name that Fields declares; an unknown name is logged.
    void CallLater(std::string_view method, float seconds);
    void CallRepeatedly(std::string_view method, float seconds, float interval);
    void CallLater(std::function<void()> call, float seconds);
    void CancelCalls();
    void CancelCalls(std::string_view method);

    // Calls the method that Fields declares under this name. Returns false if there is none.
    bool Call(std::string_view method, const EventArgument& argument = {});

private:
    friend class Object;
    friend class StepList;
    friend struct RoutineState;
    friend struct WorldState;

    Object* _owner = nullptr;
    ComponentClass* _class = nullptr;
    bool _enabled = true;
    bool _active = false;
    bool _awake = false;
    bool _started = false;
    uint8_t _listed = 0;        // one bit for each StepList that contains this component
    uint32_t _livingIndex = 0;  // index of this component in `_class->Living`
    int _routines = 0;          // how many routines of this component are running
};

namespace detail {

ComponentClass& RegisterClass(const std::type_info& type, int order, uint32_t callbacks, size_t size,
                              Component* (*construct)(void*));

// True if T, or a base class between T and Component, overrides the callback. If the callback can't be named
// here, it is private, and so it must have been overridden.
#define HOST_OVERRIDES(callback) \
    (!requires { requires std::is_same_v<decltype(&T::callback), decltype(&Component::callback)>; })
template <class T>
constexpr uint32_t CallbacksOf() {
    return (HOST_OVERRIDES(Start) ? kHasStart : 0) | (HOST_OVERRIDES(FixedUpdate) ? kHasFixedUpdate : 0) |
           (HOST_OVERRIDES(Update) ? kHasUpdate : 0) | (HOST_OVERRIDES(LateUpdate) ? kHasLateUpdate : 0) |
           (HOST_OVERRIDES(OnTriggerEnter) || HOST_OVERRIDES(OnTriggerStay) || HOST_OVERRIDES(OnTriggerExit)
                ? kHasTriggers
                : 0) |
           (HOST_OVERRIDES(OnCollisionEnter) || HOST_OVERRIDES(OnCollisionStay) ||
                    HOST_OVERRIDES(OnCollisionExit)
                ? kHasCollisions
                : 0) |
           (HOST_OVERRIDES(OnBecameVisible) || HOST_OVERRIDES(OnBecameInvisible) ? kHasVisibility : 0);
}
#undef HOST_OVERRIDES

// `As<T>` has a table with an entry for each class: the offset of the T in a component of this class, in
// bytes. The entry is kUnknownDistance until `As` has calculated the offset, and kNoSuchPart if the class
// isn't a T. AddClasses adds entries for new classes.
constexpr ptrdiff_t kUnknownDistance = PTRDIFF_MIN, kNoSuchPart = PTRDIFF_MIN + 1;
void AddClasses(std::vector<ptrdiff_t>& distances);

template <class T>
constexpr int OrderOf() {
    if constexpr (requires { T::kOrder; }) {
        return T::kOrder;
    } else {
        return 0;
    }
}

}  // namespace detail

template <class T>
ComponentClass& ClassOf() {
    static_assert(alignof(T) <= alignof(std::max_align_t));
    static ComponentClass& info =
        detail::RegisterClass(typeid(T), detail::OrderOf<T>(), detail::CallbacksOf<T>(), sizeof(T),
                              [](void* memory) -> Component* { return new (memory) T(); });
    return info;
}

// Returns the component as a T, or null if it isn't a T. T may be a base class or an interface. This is as
// fast as reading a table, because the offset is the same for all instances of a class.
template <class T>
T* As(Component& component) {
    static std::vector<ptrdiff_t> distances;
    auto index = static_cast<size_t>(component.Class().Index);
    if (index >= distances.size()) {
        detail::AddClasses(distances);
    }
    ptrdiff_t& distance = distances[index];
    auto* start = reinterpret_cast<char*>(&component);
    if (distance == detail::kUnknownDistance) {
        T* cast = dynamic_cast<T*>(&component);
        distance = cast ? reinterpret_cast<char*>(cast) - start : detail::kNoSuchPart;
    }
    return distance == detail::kNoSuchPart ? nullptr : reinterpret_cast<T*>(start + distance);
}

}  // namespace host
