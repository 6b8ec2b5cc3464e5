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

// One bit for each callback that a class overrides, so that nothing is called in vain.
enum CallbackBits : uint32_t {
    kHasStart = 1,
    kHasFixedUpdate = 2,
    kHasUpdate = 4,
    kHasLateUpdate = 8,
    kHasTriggers = 16,
    kHasCollisions = 32,
    kHasVisibility = 64,
};

// A class's name with its namespaces, for the log and for scripts. Made once for each.
const std::string& NameOfType(const std::type_info& type);

// What the host knows about a component class. Created with the first instance.
struct ComponentClass {
    std::string Name;
    int Index;           // dense, for tables by class
    int Order;           // see Component
    uint32_t Callbacks;  // CallbackBits
    size_t Size;
    Component* (*Construct)(void* memory);
    FieldList Fields;
    bool Described = false;
    std::vector<Component*> Living;  // all instances outside templates, in no order
    std::vector<void*> Free;         // free memory for further instances, cut from pages
};

// Behaviour on an object. The host owns it and calls its callbacks. If one of them throws, the exception is
// logged once with the object's path, and the game goes on.
//
// Awake is called once, at the first activation; OnEnable at each activation, inside the call that activates;
// Start before the first step. Update, FixedUpdate and LateUpdate run only while the component is active,
// sorted by the class's `static constexpr int kOrder` (0 unless declared, lower is earlier), then by age. A
// component that is activated during such a pass joins the next one. A constructor must not call Owner().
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
    // Called when the object has got another parent, even if the component never woke. `stayed`: the object
    // kept its position in the world.
    virtual void OnParentChanged(bool /*stayed*/) {}

    // Called when a collider on this object touches another, or any collider of the Body on this object.
    // Disabled components are called too, so that a touch can switch them on.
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
    // Enabled on an active object, and not in a template.
    bool IsActive() const { return _active; }

    // Starts a routine, which runs until it ends, is stopped, or the object is switched off or destroyed. Its
    // first step runs inside the call; the callable and its captures live as long as the routine.
    RoutineHandle StartRoutine(std::function<Routine()> routine);
    void StopRoutines();

    // Delayed calls, in game time. They come even if the component is disabled by then. `method` is a name
    // that Fields declares; an unknown one is logged.
    void CallLater(std::string_view method, float seconds);
    void CallRepeatedly(std::string_view method, float seconds, float interval);
    void CallLater(std::function<void()> call, float seconds);
    void CancelCalls();
    void CancelCalls(std::string_view method);

    // Calls the declared method of that name; returns false if there is none.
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
    uint8_t _listed = 0;        // the step lists that contain this component, one bit for each
    uint32_t _livingIndex = 0;  // index in the class's `Living`
    int _routines = 0;          // number of its running routines
};

namespace detail {

ComponentClass& RegisterClass(const std::type_info& type, int order, uint32_t callbacks, size_t size,
                              Component* (*construct)(void*));

// True if T, or a base class between T and Component, overrides the callback. A callback that can't be named
// here is private, and therefore overridden.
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

// `As` keeps a table with a pointer offset for each class. This adds entries for all classes that are known
// by now.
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

// Returns the component as a T, which may be a base class or an interface; null if it isn't one. As cheap as
// a table look-up, since the offset is the same for all instances of a class.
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
