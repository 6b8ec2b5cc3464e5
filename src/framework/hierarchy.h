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

// How components find, add and arrange what they work with. They search once, when they start, and keep a
// Ref: nothing here is for every frame. T may be an interface where it is only looked for.
namespace redev {

// Something that can be shown and hidden.
class IShowing {
public:
    virtual ~IShowing() = default;
    virtual bool Showing() const = 0;
    virtual void SetShowing(bool showing) = 0;
};

// Something that has put children elsewhere and still answers for them.
class IUnparenter {
public:
    virtual ~IUnparenter() = default;
    virtual std::span<const Ref<Object>> ChildrenIncludingDetached() = 0;
};

// Says that something elsewhere belongs to its object.
class ParentPair : public Component {
public:
    Ref<Object> Target;

    void Fields(FieldList& fields) override { fields.Add("Target", Target); }
};

// The object that a component, or an interface of one, sits on.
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

// Fills the caller's cache at the first call only; inactive ones are in it too.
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

// Clears the list first. Inactive ones are found too.
template <class T>
void GetInterfacesInChildren(const Object& object, std::vector<T*>& list) {
    list.clear();
    object.CollectBelow(list, true);
}

// Fills a setting that an editor may have left empty: with the first below that is active, else with a new
// one here.
template <class T>
void FindOrAddIfNull(Component& owner, Ref<T>& member) {
    if (!member) {
        T* found = owner.Owner().GetBelow<T>();
        member = found ? *found : owner.Owner().Add<T>();
    }
}

// The same with a child of that name, or of any name if it is empty. A new child is then named after the
// class.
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
// Looks in the object's own scene, inactive ones included, root by root.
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

// Looks below, above, anywhere active, and at last anywhere in the scene. A member that is set already stays;
// true only if one was found now.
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

// The same search, where inactive ancestors count as well.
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

// The first of its kind in the loaded scenes, looked for again once that is gone. Another one takes over by
// being assigned.
template <class T>
Ref<T>& FindOnce(bool inactiveToo = false) {
    static Ref<T> found;
    if (!found) {
        found = FindFirst<T>(inactiveToo);
    }
    return found;
}

// The nearest in a list of components: of equally near ones the first, none if none lives.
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

// True if there was one.
template <class T>
bool RemoveAll(Object& object) {
    bool any = false;
    while (T* found = object.Get<T>()) {
        DestroyNow(found);
        any = true;
    }
    return any;
}

// A new component with the same class and settings.
template <class T>
T& CopyComponentAndAttachTo(const T& source, Object& destination) {
    Component& copy = destination.AddComponent(source.Class());
    CopyFields(source, copy);
    return static_cast<T&>(copy);
}

// --- Creating, arranging and clearing objects ---

// Puts the object back to its parent's place, upright and at full size.
void Freeze(Object& object);

// The copy's counterpart of the template component, on a copy of its whole object.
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

// `otherwise` where the path is empty or leads nowhere.
Object* FindOrDefault(const Object* object, std::string_view path, Object* otherwise);

// Destroys all children at the end of the frame, or in the call.
void cleanChildren(Object* object, bool immediatly = false);

// Switches all its siblings off, and it on. A root has none: that is logged, and nothing changes.
void IsolateInSiblings(Object& object);
// One of its children by chance; itself if it has none.
Object* chooseChild(Object* object);

// Makes `size` copies of the first child in place of all children, which go at the end of the frame.
std::vector<Rect*> ReconstructRects(Object& parent, int size);

// Switches off every object below that has a T, itself included.
template <class T>
void DespawnChildren(Object& parent) {
    std::vector<T*> found;
    parent.CollectBelow(found, true);
    for (T* part : found) {
        ObjectOf(*part).SetActive(false);
    }
}

// The T of each direct child that has one.
template <class T>
void PreSpawn(const Object& parent, std::vector<Ref<T>>& instances) {
    instances.clear();
    for (const Object* child : parent.Children()) {
        if (T* found = child->Get<T>()) {
            instances.push_back(found);
        }
    }
}

// If asked to, refills the list with what is active below and is both a T and a T2. Answers false, which is
// what the asking flag becomes.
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

// Shows the one at `index` and hides the others; all of them where there is no such position.
template <class L>
void Isolate(const L& list, int index) {
    int i = 0;
    for (const auto& showing : list) {
        showing->SetShowing(i++ == index);
    }
}

// --- Sounds and buttons ---

// Left to the caller to play. None, and nothing is added, where there is no such event.
SoundEmitter* AddAudioEvent(Object& object, std::string_view eventName);

// Makes this the only thing that a click does.
void ResetOnClick(Button& button, std::function<void()> onClick);

// --- Following links that the tree doesn't show ---

// The objects that every IUnparenter below the root answers for, and the root itself as the last; each once.
// Further generations go on from each of those.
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

// All T on the targets of the pairs below the object, then on and below itself. Some may come twice.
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
