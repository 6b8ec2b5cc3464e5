#pragma once

#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "host/base/math.h"
#include "host/scene/component.h"

namespace host {

class Scene;
struct NameEntry;

// A node of a scene: a name, a place in space, children and components, each in order. The host owns it; it
// is made by CreateObject or Copy, destroyed by Destroy, and other code refers to it by a Ref<Object>.
class Object final : public Entity {
public:
    const std::string& Name() const;
    void SetName(std::string_view name);
    std::string Tag;
    int Layer = 0;  // one of 32, for collisions, queries and cameras
    // "Root/Child/This", for log lines.
    std::string Path() const;
    Scene& InScene() const { return *_scene; }

    // ActiveSelf is the object's own switch. IsActive is true if the object and all its parents are on, in a
    // loaded scene. SetActive runs the OnEnable or OnDisable callbacks of the object and its children before
    // it returns.
    bool ActiveSelf() const { return _activeSelf; }
    bool IsActive() const { return _active; }
    void SetActive(bool active);

    // --- Components ---
    template <class T>
    T& Add() {
        return static_cast<T&>(AddComponent(ClassOf<T>()));
    }
    Component& AddComponent(ComponentClass& info);
    std::span<Component* const> Components() const { return _components; }
    // Returns the first component that is a T, or null. T may be a base class or an interface.
    template <class T>
    T* Get() const {
        for (Component* component : _components) {
            if (T* found = As<T>(*component)) {
                return found;
            }
        }
        return nullptr;
    }
    template <class T>
    T& GetOrAdd() {
        T* found = Get<T>();
        return found ? *found : Add<T>();
    }
    // Searches this object first, then its descendants in order, each before its own children.
    template <class T>
    T* GetBelow(bool inactiveToo = false) const {
        if (!inactiveToo && !_active) {
            return nullptr;
        }
        if (T* found = Get<T>()) {
            return found;
        }
        for (Object* child : _children) {
            if (T* found = child->GetBelow<T>(inactiveToo)) {
                return found;
            }
        }
        return nullptr;
    }
    // Appends to `found`, which the caller clears and keeps.
    template <class T>
    void CollectBelow(std::vector<T*>& found, bool inactiveToo = false) const {
        if (!inactiveToo && !_active) {
            return;
        }
        for (Component* component : _components) {
            if (T* cast = As<T>(*component)) {
                found.push_back(cast);
            }
        }
        for (Object* child : _children) {
            child->CollectBelow(found, inactiveToo);
        }
    }
    // Searches this object first, then its parents.
    template <class T>
    T* GetAbove() const {
        for (const Object* object = this; object; object = object->_parent) {
            if (T* found = object->Get<T>()) {
                return found;
            }
        }
        return nullptr;
    }
    // Calls the declared method of that name on each component; returns how many have it.
    int Send(std::string_view method, const EventArgument& argument = {});

    // --- Hierarchy ---
    Object* Parent() const { return _parent; }
    std::span<Object* const> Children() const { return _children; }
    Object* Child(size_t index) const { return index < _children.size() ? _children[index] : nullptr; }
    // Finds "A/B" below this object, also among inactive ones; returns null if there is none.
    Object* Find(std::string_view path) const;
    bool IsBelow(const Object& ancestor) const;  // an object is below itself
    // By default the object keeps its position in the world. With null it becomes a root of its scene.
    void SetParent(Object* parent, bool keepWorldPlace = true);
    size_t SiblingIndex() const;
    void SetSiblingIndex(size_t index);  // beyond the end means last
    Object& Root();

    // --- Place in space ---
    Vec3 LocalPosition() const { return _localPosition; }
    Quat LocalRotation() const { return _localRotation; }
    Vec3 LocalAngles() const { return _localRotation.Euler(); }
    Vec3 LocalScale() const { return _localScale; }
    void SetLocalPosition(Vec3 position);
    void SetLocalRotation(Quat rotation);
    void SetLocalAngles(Vec3 degrees) { SetLocalRotation(Quat::FromEuler(degrees)); }
    void SetLocalScale(Vec3 scale);

    Vec3 Position() const { return World().place; }
    Quat Rotation() const;
    Vec3 Angles() const { return Rotation().Euler(); }
    Vec3 Scale() const;  // in the world; approximate for rotated objects below an unevenly scaled one
    void SetPosition(Vec3 position);
    void SetRotation(Quat rotation);
    void SetAngles(Vec3 degrees) { SetRotation(Quat::FromEuler(degrees)); }
    Vec3 Right() const { return Rotation() * Vec3{1, 0, 0}; }
    Vec3 Up() const { return Rotation() * Vec3{0, 1, 0}; }
    Vec3 ToWorld(Vec3 point) const { return World().Point(point); }
    Vec3 ToLocal(Vec3 point) const { return World().Inverse().Point(point); }

    const Mat& World() const {
        if (_checked != moves) {
            Refresh();
        }
        return _world;
    }
    // Changes whenever the world matrix changes.
    uint32_t WorldVersion() const {
        World();
        return _worldVersion;
    }

    // For physics, which follows moved objects without looking at all of them: from the first call on, each
    // change of position or parent, of this object or one above it, is noted. TakeMoved returns the notes and
    // clears them.
    void NoteMoves();
    bool NotesMoves() const { return _notesMoves; }
    static void TakeMoved(std::vector<Ref<Object>>& moved);
    // Grows when any object gets a name, a component or another parent. While it is unchanged, every path
    // leads to the same object as before.
    static uint64_t Arrangements() { return arrangements; }

private:
    friend class Component;
    friend class Scene;
    friend struct WorldState;

    Object() = default;
    void Moved() {
        _localChanged = true;
        ++moves;
        if (_notesMoves && !_isNoted) {
            NoteMove();
        }
    }
    void NoteMove();
    void Refresh() const;

    static uint64_t moves;  // grows when any object moves
    static uint64_t arrangements;

    mutable Mat _world;
    mutable uint64_t _checked = 0;  // the value of `moves` at which _world was known to be right
    mutable uint32_t _worldVersion = 0;
    mutable uint32_t _parentVersion = 0;
    mutable bool _localChanged = true;
    bool _activeSelf = true;
    bool _active = false;
    bool _dying = false;
    bool _notesMoves = false;  // true: changes of its position are noted, and so are those of all its parents
    bool _isNoted = false;

    Vec3 _localPosition;
    Quat _localRotation;
    Vec3 _localScale{1, 1, 1};

    Object* _parent = nullptr;
    Scene* _scene = nullptr;
    NameEntry* _name = nullptr;
    uint32_t _nameIndex = 0;  // index in the list of objects with the same name
    std::vector<Object*> _children;
    std::vector<Component*> _components;
};

// Makes an object in the active scene (while a scene is being built: in that one), or below the parent.
Object& CreateObject(std::string_view name, Object* parent = nullptr);
// Makes an object outside all scenes: it and its children never wake, and no search finds them.
Object& CreateTemplate(std::string_view name);

// Copies the tree with the values that Fields declare; references inside the tree point into the copy. The
// copy is named "Name(Clone)", keeps its local position, and wakes before the call returns.
Object& Copy(const Object& original, Object* parent = nullptr);
// Like Copy, but at a position and rotation in the world.
Object& CopyAt(const Object& original, Vec3 position, Quat rotation = {}, Object* parent = nullptr);
// Copies the declared values of one component to another of the same class.
void CopyFields(const Component& from, Component& to);

// Destroys it at the end of the frame; until then it works as before. Destroying it twice is harmless, and
// null does nothing.
void Destroy(Object* object);
void Destroy(Component* component);
void Destroy(Object* object, float seconds);  // game time
// Destroys it before the call returns. The memory stays until the frame ends, so that a callback may destroy
// its own object.
void DestroyNow(Object* object);
void DestroyNow(Component* component);

}  // namespace host
