#pragma once

#include <cstddef>
#include <cstdint>
#include <functional>
#include <stdexcept>
#include <type_traits>

// Everything that a scene holds is an Entity: objects, components, the scene itself. The host owns them; all
// other code keeps a Ref, which becomes null once the entity is destroyed, and never refers to another one in
// the same memory.
namespace host {

class Entity {
public:
    Entity(const Entity&) = delete;
    Entity& operator=(const Entity&) = delete;
    virtual ~Entity();

    bool Alive() const;
    // Grows with each new entity, so the older of two has the smaller number.
    uint64_t Sequence() const { return _sequence; }

protected:
    Entity();

private:
    template <class T>
    friend class Ref;
    friend class CopyScope;
    friend struct WorldState;

    void Die();  // from now on every Ref to it is null

    uint32_t _slot;
    uint32_t _generation;
    uint64_t _sequence;
    mutable Entity* _copy = nullptr;  // its copy while a tree is copied
};

// Thrown when code uses a reference to a destroyed entity. The host catches it around each callback, and the
// game goes on.
class DeadReference : public std::runtime_error {
public:
    DeadReference() : std::runtime_error("a destroyed object or component was used") {}
};

namespace detail {
struct Slot {
    Entity* Target;
    uint32_t Generation;
};
extern Slot* slots;  // one for each living entity, reused with a new generation; slot 0 is never used
}  // namespace detail

// T is an object, a component, or an interface that components implement.
template <class T>
class Ref {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* target) {
        if (target) {
            *this = Ref(*target);
        }
    }
    Ref(T& target) : _target(&target) {
        const Entity* entity;
        if constexpr (std::is_base_of_v<Entity, T>) {
            entity = &target;
        } else {
            entity = &dynamic_cast<const Entity&>(target);
        }
        _slot = entity->_slot;
        _generation = entity->_generation;
    }
    template <class U>
        requires(std::is_convertible_v<U*, T*> && !std::is_same_v<const U, const T>)
    Ref(const Ref<U>& other) : Ref(other.Get()) {}
    // For code that only reads the target. The reference keeps its identity, even if the target is destroyed.
    template <class U>
        requires(std::is_same_v<const U, T>)
    Ref(const Ref<U>& other) : _target(other._target), _slot(other._slot), _generation(other._generation) {}

    // Returns null once the target is destroyed.
    T* Get() const { return detail::slots[_slot].Generation == _generation ? _target : nullptr; }
    explicit operator bool() const { return Get() != nullptr; }
    T* operator->() const { return &**this; }
    T& operator*() const {
        T* target = Get();
        if (!target) {
            throw DeadReference();
        }
        return *target;
    }

    // Compares identities, which outlive the target: a destroyed key is still found in its map. Only `==
    // nullptr` and the conversion to bool check whether the target exists.
    bool operator==(const Ref& other) const {
        return _slot == other._slot && _generation == other._generation;
    }
    bool operator==(std::nullptr_t) const { return Get() == nullptr; }
    bool operator<(const Ref& other) const { return Identity() < other.Identity(); }
    uint64_t Identity() const { return uint64_t{_generation} << 32 | _slot; }

private:
    friend class CopyScope;
    friend class Ref<const T>;

    T* _target = nullptr;
    uint32_t _slot = 0;
    uint32_t _generation = 0;
};

}  // namespace host

template <class T>
struct std::hash<host::Ref<T>> {
    size_t operator()(const host::Ref<T>& ref) const { return std::hash<uint64_t>()(ref.Identity()); }
};
