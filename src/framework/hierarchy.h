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

// How components find, add and arrange other components and objects. They search once, when they start, and
// keep a Ref: nothing here is for every frame. T may be an interface if it is only searched.
namespace redev {

// Something that can be shown and hidden.
class IShowing {
public:
    virtual ~IShowing() = default;
    virtual bool Showing() const = 0;
    virtual void SetShowing(bool showing) = 0;
};

// Something that has moved its children to other parents, but still lists them.
class IUnparenter {
public:
    virtual ~IUnparenter() = default;
    virtual std::span<const Ref<Object>> ChildrenIncludingDetached() = 0;
};

// Marks `Target`, an object elsewhere in the tree, as belonging to this component's object.
class ParentPair : public Component {
public:
    Ref<Object> Target;

    void Fields(FieldList& fields) override { fields.Add("Target", Target); }
};

// Returns the object of a component, or of an interface that a component implements.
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

// Fills the caller's cache only at the first call; inactive components are included.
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

// Fills the list with each T on the object and below it, inactive ones included. Clears the list first.
template <class T>
void GetInterfacesInChildren(const Object& object, std::vector<T*>& list) {
    list.clear();
    object.CollectBelow(list, true);
}

// Fills a field that an editor may have left empty: with the first active component on this object or its
// children, otherwise with a new one on this object.
template <class T>
void FindOrAddIfNull(Component& owner, Ref<T>& member) {
    if (!member) {
        T* found = owner.Owner().GetBelow<T>();
        member = found ? *found : owner.Owner().Add<T>();
    }
}

// Like FindOrAddIfNull, but on a child of that name, or of any name if it is empty. A new child without a
// name is named after the class.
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
// Searches the object's own scene, inactive objects included, root by root.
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

// Searches below the object, above it, among all active ones, and finally in the whole scene. A member that
// is already set stays; returns true only if one was found now.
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

// Searches like FindIfNull, but inactive ancestors count as well.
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

// Returns the first component of a class in the loaded scenes, and searches again once that is destroyed.
// Assign another one to replace it.
template <class T>
Ref<T>& FindOnce(bool inactiveToo = false) {
    static Ref<T> found;
    if (!found) {
        found = FindFirst<T>(inactiveToo);
    }
    return found;
}

// Returns the nearest component of a list: of equally near ones the first, null if all are destroyed.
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

// Removes all components of class T, and returns true if there was one.
template <class T>
bool RemoveAll(Object& object) {
    bool any = false;
    while (T* found = object.Get<T>()) {
        DestroyNow(found);
        any = true;
    }
    return any;
}

// Adds a new component with the same class and settings.
template <class T>
T& CopyComponentAndAttachTo(const T& source, Object& destination) {
    Component& copy = destination.AddComponent(source.Class());
    CopyFields(source, copy);
    return static_cast<T&>(copy);
}

// --- Creating, arranging and clearing objects ---

// Resets the object's position, rotation and scale relative to its parent.
void Freeze(Object& object);

// Copies the component's whole object, and returns the copy of the component.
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

// Returns `otherwise` if the path is empty or has no object.
Object* FindOrDefault(const Object* object, std::string_view path, Object* otherwise);

// Destroys all children at the end of the frame, or in this call.
void cleanChildren(Object* object, bool immediatly = false);

// Switches the object on and all its siblings off. A root has none: that is logged, and nothing changes.
void IsolateInSiblings(Object& object);
// Returns a random child, or the object itself if it has none.
Object* chooseChild(Object* object);

// Replaces all children by `size` copies of the first one. The old children are destroyed at the end of the
// frame.
std::vector<Rect*> ReconstructRects(Object& parent, int size);

// Switches off every object that has a T, among the parent and all below it.
template <class T>
void DespawnChildren(Object& parent) {
    std::vector<T*> found;
    parent.CollectBelow(found, true);
    for (T* part : found) {
        ObjectOf(*part).SetActive(false);
    }
}

// Fills the list with the T of each direct child that has one.
template <class T>
void PreSpawn(const Object& parent, std::vector<Ref<T>>& instances) {
    instances.clear();
    for (const Object* child : parent.Children()) {
        if (T* found = child->Get<T>()) {
            instances.push_back(found);
        }
    }
}

// If `autoFinding` is true, refills the list with the active components on the root and below that are both a
// T and a T2. Always returns false, the new value of the caller's flag.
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

// Shows the element at `index` and hides the others; hides all if the index is out of range.
template <class L>
void Isolate(const L& list, int index) {
    int i = 0;
    for (const auto& showing : list) {
        showing->SetShowing(i++ == index);
    }
}

// --- Sounds and buttons ---

// Adds a sound, which the caller then plays. Returns null, and adds nothing, if there is no such event.
SoundEmitter* AddAudioEvent(Object& object, std::string_view eventName);

// Makes `onClick` the only thing that a click does.
void ResetOnClick(Button& button, std::function<void()> onClick);

// --- Following links that the tree doesn't show ---

// Returns each object that an IUnparenter below the root lists, and the root itself as the last. With
// `generations` the search is repeated from each of these objects.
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

// Returns all T on the targets of the ParentPairs below the object, then those on the object and below it.
// Some may be in the list twice.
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
