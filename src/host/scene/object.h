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

// An object in a scene. It has a name, a position, children and components; the order of children and
// components matters. The host owns it. CreateObject and Copy create objects, Destroy removes them, and other
// code refers to them by a Ref<Object>.
class Object final : public Entity {
public:
    const std::string& Name() const;
    void SetName(std::string_view name);
    std::string Tag;
    int Layer = 0;  // one of 32 layers, for collisions, queries and cameras
    // Returns a path such as "Root/Child/This", for the log.
    std::string Path() const;
    Scene& InScene() const { return *_scene; }

    // ActiveSelf is the object's own switch. IsActive is true if the object and all its parents are switched
    // on and their scene is loaded. SetActive calls OnEnable or OnDisable on the object and its children
    // before it returns.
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
    // Returns the first component that is a T, or null. T may also be a base class or an interface.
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
    // Searches this object first, and then its children. Each child is searched together with its own
    // children before the next child.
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
    // Appends all T on this object and its children to `found`. The caller clears the list, so its memory can
    // be reused.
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
    // Searches this object first, and then its parents.
    template <class T>
    T* GetAbove() const {
        for (const Object* object = this; object; object = object->_parent) {
            if (T* found = object->Get<T>()) {
                return found;
            }
        }
        return nullptr;
    }
    // Calls the method on each component whose Fields declare a method with this name. Returns the number of
    // these components.
    int Send(std::string_view method, const EventArgument& argument = {});

    // --- Hierarchy ---
    Object* Parent() const { return _parent; }
    std::span<Object* const> Children() const { return _children; }
    Object* Child(size_t index) const { return index < _children.size() ? _children[index] : nullptr; }
    // Finds a child by a path such as "A/B", even if it is inactive. Returns null if there is none.
    Object* Find(std::string_view path) const;
    bool IsBelow(const Object& ancestor) const;  // true for the ancestor itself, too
    // If `parent` is null, the object becomes a root of its scene. By default the object keeps its position
    // in the world.
    void SetParent(Object* parent, bool keepWorldPlace = true);
    size_t SiblingIndex() const;
    void SetSiblingIndex(size_t index);  // an index that is too large makes the object the last child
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
    // In the world; only approximate if the object is rotated and a parent has different scales for x and y.
    Vec3 Scale() const;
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
    // Returns a number that changes whenever the world matrix changes.
    uint32_t WorldVersion() const {
        World();
        return _worldVersion;
    }

    // For physics, which has to find moved objects quickly. After the first call of RecordMoves, each change
    // of this object's position or parent is recorded; changes of its parents count, too. TakeMovedObjects
    // returns the recorded objects and clears the record.
    void RecordMoves();
    bool RecordsMoves() const { return _notesMoves; }
    static void TakeMovedObjects(std::vector<Ref<Object>>& moved);
    // Returns a number that grows whenever any object gets a new name, component or parent. While the number
    // stays the same, every path leads to the same object as before.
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
            RecordMove();
        }
    }
    void RecordMove();
    void Refresh() const;

    static uint64_t moves;  // grows whenever any object moves
    static uint64_t arrangements;

    mutable Mat _world;
    mutable uint64_t _checked = 0;  // the value of `moves` when `_world` was last correct
    mutable uint32_t _worldVersion = 0;
    mutable uint32_t _parentVersion = 0;
    mutable bool _localChanged = true;
    bool _activeSelf = true;
    bool _active = false;
    bool _dying = false;
    bool _notesMoves = false;  // true: moves of this object and of its parents are recorded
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

// Creates an object as a child of `parent`. Without a parent, it becomes a root of the active scene or, while
// a scene is being built, of that scene.
Object& CreateObject(std::string_view name, Object* parent = nullptr);
// Creates an object outside of all scenes. The callbacks of this object and its children are never called,
// and no search finds them.
Object& CreateTemplate(std::string_view name);

// Copies the object and all its children, with the values that Fields declare. References to something inside
// the original then point to the same thing inside the copy. The copy has the name "Name(Clone)" and keeps
// its position relative to the parent. It is active when the call returns.
Object& Copy(const Object& original, Object* parent = nullptr);
// Like Copy, but at the given position and rotation in the world.
Object& CopyAt(const Object& original, Vec3 position, Quat rotation = {}, Object* parent = nullptr);
// Copies all values that Fields declares from one component to another of the same class.
void CopyFields(const Component& from, Component& to);

// Destroys the object or component at the end of the frame. Until then it works as before. Null, or a second
// call for the same object, does nothing.
void Destroy(Object* object);
void Destroy(Component* component);
void Destroy(Object* object, float seconds);  // after so many seconds of game time
// Destroys the object or component before the call returns. Its memory is freed at the end of the frame, so a
// callback may destroy its own object.
void DestroyNow(Object* object);
void DestroyNow(Component* component);

}  // namespace host
