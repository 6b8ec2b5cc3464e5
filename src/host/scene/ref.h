#pragma once

#include <cstddef>
#include <cstdint>
#include <functional>
#include <stdexcept>
#include <type_traits>

// Everything in a scene is an Entity: objects, components, and the scene itself. The host owns them. All
// other code keeps a Ref, which becomes null when the entity is destroyed, even if a new entity gets the same
// memory.
namespace host {

class Entity {
public:
    Entity(const Entity&) = delete;
    Entity& operator=(const Entity&) = delete;
    virtual ~Entity();

    bool Alive() const;
    // Returns a number that grows with each new entity. So of two entities the older one has the smaller
    // number.
    uint64_t Sequence() const { return _sequence; }

protected:
    Entity();

private:
    template <class T>
    friend class Ref;
    friend class CopyScope;
    friend struct WorldState;

    void Die();  // after this call every Ref to this entity is null

    uint32_t _slot;
    uint32_t _generation;
    uint64_t _sequence;
    mutable Entity* _copy = nullptr;  // its copy, while a tree is being copied
};

// Thrown when code uses a reference to a destroyed entity. The host catches the exception around each
// callback, and the game continues.
class DeadReference : public std::runtime_error {
public:
    DeadReference() : std::runtime_error("a destroyed object or component was used") {}
};

namespace detail {
struct Slot {
    Entity* Target;
    uint32_t Generation;
};
// One for each living entity; a slot can be used again with a new generation number; slot 0 is never used.
extern Slot* slots;
}  // namespace detail

// A reference to an entity. T is an object, a component, or an interface that components implement.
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
    // Converts to a reference that can only read the target. Both references are equal, even after the target
    // was destroyed.
    template <class U>
        requires(std::is_same_v<const U, T>)
    Ref(const Ref<U>& other) : _target(other._target), _slot(other._slot), _generation(other._generation) {}

    // Returns null if the target was destroyed.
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

    // Compares which entities the references were made for, even if these were destroyed. So a map still
    // finds the key of a destroyed entity. Only `== nullptr` and the conversion to bool check whether the
    // target exists.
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
