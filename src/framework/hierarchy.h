#pragma once

#include <functional>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "framework/names.h"
#include "host/scene/scene.h"
#include "host/sound/source.h"
#include "host/ui/controls.h"
#include "host/ui/rect.h"

// Functions with which components find, add and arrange other components and objects. They are too slow for
// each frame: call them once at the start, and store the result in a Ref. For functions that only search, T
// may be an interface.
namespace redev {

// Something that can be shown and hidden.
class IShowing {
public:
    virtual ~IShowing() = default;
    virtual bool Showing() const = 0;
    virtual void SetShowing(bool showing) = 0;
};

// A component that has given its children other parents, but still has a list of these children.
class IUnparenter {
public:
    virtual ~IUnparenter() = default;
    virtual std::span<const Ref<Object>> ChildrenIncludingDetached() = 0;
};

// Marks `Target` as a part of this component's object, although it has another parent.
class ParentPair : public Component {
public:
    Ref<Object> Target;

    void Fields(FieldList& fields) override { fields.Add("Target", Target); }
};

// Returns the object of a component. The argument may also be an interface of the component.
template <class T>
Object& ObjectOf(T& part) {
    if constexpr (std::is_same_v<std::remove_const_t<T>, Object>) {
        return part;
    } else if constexpr (std::is_base_of_v<Component, T>) {
        return part.Owner();
    } else {
        return dynamic_cast<Component&>(part).Owner();
    }
}

// --- Finding components ---

// Returns all components of class T on the object and its children, including inactive ones. The first call
// searches, and stores the result in `array`. Later calls return `array`.
template <class T>
const std::vector<Ref<T>>& GetComponentsInChildren(const Object& object,
                                                   std::optional<std::vector<Ref<T>>>& array) {
    if (!array) {
        std::vector<T*> found;
        object.CollectBelow(found, true);
        array.emplace(found.begin(), found.end());
    }
    return *array;
}

// Clears the list. Then adds each T on the object and its children, including inactive ones.
template <class T>
void GetInterfacesInChildren(const Object& object, std::vector<T*>& list) {
    list.clear();
    object.CollectBelow(list, true);
}

// Sets `member` if it is null. Uses the first active component on this object or its children. If there is
// none, adds a new component to this object.
template <class T>
void FindOrAddIfNull(Component& owner, Ref<T>& member) {
    if (!member) {
        T* found = owner.Owner().GetBelow<T>();
        member = found ? *found : owner.Owner().Add<T>();
    }
}

// Like FindOrAddIfNull, but uses a component on a child with this name, or on any child if the name is empty.
// If it must create a child and there is no name, the child gets the name of the class.
template <class T>
void FindOrAddChidlIfNull(Component& owner, Ref<T>& member, std::string_view name = {}) {
    if (member) {
        return;
    }
    member = owner.Owner().GetBelow<T>();
    if (!member || (!name.empty() && member->Owner().Name() != name)) {
        Object& child = CreateObject(name.empty() ? ClassOf<T>().Name : name);
        member = child.Add<T>();
        child.SetParent(&owner.Owner());
    }
}

namespace detail {
// Searches the scene of the object, one root after the other. Also finds inactive objects.
template <class T>
T* FindInScene(const Object& object) {
    for (const Object* root : object.InScene().Roots()) {
        if (T* found = root->GetBelow<T>(true)) {
            return found;
        }
    }
    return nullptr;
}
}  // namespace detail

// Sets `member` if it is null. Searches the object's children first, then its parents, then all active
// objects, and at last the whole scene. Returns true only if this call has set `member`.
template <class T>
bool FindIfNull(const Component& component, Ref<T>& member) {
    if (member) {
        return false;
    }
    const Object& own = component.Owner();
    member = own.GetBelow<T>(true);
    for (const Object* above = &own; above && !member; above = above->Parent()) {
        member = above->IsActive() ? above->Get<T>() : nullptr;
    }
    if (!member) {
        member = FindFirst<T>();
    }
    if (!member) {
        member = detail::FindInScene<T>(own);
    }
    return static_cast<bool>(member);
}

// Searches like FindIfNull, but also finds inactive parents.
template <class T>
T* FindNearest(const Object& object) {
    if (T* below = object.GetBelow<T>(true)) {
        return below;
    }
    if (T* above = object.Parent() ? object.Parent()->GetAbove<T>() : nullptr) {
        return above;
    }
    T* active = FindFirst<T>();
    return active ? active : detail::FindInScene<T>(object);
}

// Returns the first component of this class in the loaded scenes. When it is destroyed, the next call
// searches again. A component can make itself the result: `FindOnce<T>() = *this`.
template <class T>
Ref<T>& FindOnce(bool inactiveToo = false) {
    static Ref<T> found;
    if (!found) {
        found = FindFirst<T>(inactiveToo);
    }
    return found;
}

// Returns the component that is nearest to the position. Returns the first one if several are equally near,
// and null if all are destroyed.
template <class T>
T* FindNearest(std::span<const Ref<T>> components, Vec3 position) {
    T* nearest = nullptr;
    float least = std::numeric_limits<float>::infinity();
    for (const Ref<T>& component : components) {
        T* living = component.Get();
        float distance = living ? (ObjectOf(*living).Position() - position).LengthSquared() : 0;
        if (living && (!nearest || distance < least)) {
            nearest = living;
            least = distance;
        }
    }
    return nearest;
}

template <class T>
bool IsValid(const std::vector<Ref<T>>& array) {
    return !array.empty() && array.front();
}

template <class T>
void RemoveIfExists(Object& object) {
    DestroyNow(object.Get<T>());
}

// Removes all components of class T. Returns whether the object had any.
template <class T>
bool RemoveAll(Object& object) {
    bool any = false;
    while (T* found = object.Get<T>()) {
        DestroyNow(found);
        any = true;
    }
    return any;
}

// Adds a new component to `destination`. It has the class and the settings of `source`.
template <class T>
T& CopyComponentAndAttachTo(const T& source, Object& destination) {
    Component& copy = destination.AddComponent(source.Class());
    CopyFields(source, copy);
    return static_cast<T&>(copy);
}

// --- Creating, arranging and clearing objects ---

// Resets the object's position, rotation and scale relative to its parent.
void Freeze(Object& object);

// Copies the object with all its components. Returns the copy of this component.
template <class T>
T& Instantiate(const T& original, Object* parent = nullptr) {
    const Object& source = original.Owner();
    Object& copy = Copy(source, parent);
    for (size_t i = 0; i < source.Components().size(); ++i) {
        if (source.Components()[i] == static_cast<const Component*>(&original)) {
            return static_cast<T&>(*copy.Components()[i]);
        }
    }
    throw std::logic_error("a component isn't on its own object");
}
template <class T>
T& InstantiateAsChild(Component& owner, const T& original) {
    T& copy = Instantiate(original, &owner.Owner());
    Freeze(copy.Owner());
    return copy;
}
template <class T>
void FindOrInstantiateIfNull(Component& owner, Ref<T>& member, const T& original) {
    if (!member) {
        member = owner.Owner().GetBelow<T>();
    }
    if (!member) {
        member = InstantiateAsChild(owner, original);
    }
}

// Returns the object at the path. Returns `otherwise` if the path is empty or if there is no such object.
Object* FindOrDefault(const Object* object, std::string_view path, Object* otherwise);

// Destroys all children. This happens at the end of the frame, or during this call if `immediatly` is true.
void cleanChildren(Object* object, bool immediatly = false);

// Switches the object on, and all its siblings off. If the object has no parent, only writes an error to the
// log.
void IsolateInSiblings(Object& object);
// Returns a random child. Returns the object itself if it has no children.
Object* chooseChild(Object* object);

// Replaces all children with `size` copies of the first child. The old children are destroyed at the end of
// the frame.
std::vector<Rect*> ReconstructRects(Object& parent, int size);

// Switches off all objects that have a T. This applies to the parent and to all objects below it.
template <class T>
void DespawnChildren(Object& parent) {
    std::vector<T*> found;
    parent.CollectBelow(found, true);
    for (T* part : found) {
        ObjectOf(*part).SetActive(false);
    }
}

// Fills the list with the components of class T on the direct children.
template <class T>
void PreSpawn(const Object& parent, std::vector<Ref<T>>& instances) {
    instances.clear();
    for (const Object* child : parent.Children()) {
        if (T* found = child->Get<T>()) {
            instances.push_back(found);
        }
    }
}

// If `autoFinding` is true, fills the list again: with all active components on the root and below it that
// are both a T and a T2. Always returns false, which the caller stores as the new value of its flag.
template <class T, class T2>
bool AutoFinding(bool autoFinding, std::vector<Ref<T2>>& list, const Object& root) {
    if (autoFinding) {
        std::vector<T2*> found;
        root.CollectBelow(found);
        std::erase_if(found, [](T2* part) { return !dynamic_cast<T*>(part); });
        list.assign(found.begin(), found.end());
    }
    return false;
}

template <class T>
void ToggleAll(const std::vector<Ref<T>>& list, bool toggle) {
    for (const Ref<T>& part : list) {
        ObjectOf(*part).SetActive(toggle);
    }
}

// Shows the element with this index, and hides all other elements. If the index is out of range, hides all.
template <class L>
void Isolate(const L& list, int index) {
    int i = 0;
    for (const auto& showing : list) {
        showing->SetShowing(i++ == index);
    }
}

// --- Sounds and buttons ---

// Adds a sound to the object. The caller must play it. If there is no such sound event, returns null.
SoundEmitter* AddAudioEvent(Object& object, std::string_view eventName);

// Removes all other callbacks of the button, and adds `onClick`.
void ResetOnClick(Button& button, std::function<void()> onClick);

// --- Following links that the tree doesn't show ---

// Returns the root and all objects that an IUnparenter on it or below it lists as its children, even if they
// have another parent now. Then does the same for each object that it has found, up to `generations` times.
std::vector<Object*> GetRoots(Object& root, int generations = 0);

template <class T>
T* GetComponentInRoots(Object& object) {
    constexpr int kGenerations = 3;
    for (const Object* root : GetRoots(object, kGenerations)) {
        if (T* found = root->GetBelow<T>(true)) {
            return found;
        }
    }
    return nullptr;
}

// Returns all T on the object and its children. Before them it returns all T on parts that belong to the
// object but have another parent (see ParentPair). Some may be in the list twice.
template <class T>
std::vector<T*> GetChildrenWithParentPair(const Object& object) {
    std::vector<ParentPair*> pairs;
    object.CollectBelow(pairs, true);
    std::vector<T*> found;
    for (const ParentPair* pair : pairs) {
        if (pair->Target) {
            pair->Target->CollectBelow(found, true);
        }
    }
    object.CollectBelow(found, true);
    return found;
}
template <class T>
T* GetChildWithParentPair(const Object& object) {
    std::vector<T*> found = GetChildrenWithParentPair<T>(object);
    return found.empty() ? nullptr : found.front();
}

}  // namespace redev
