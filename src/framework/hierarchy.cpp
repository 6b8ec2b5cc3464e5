/*
 * Rearranges, copies and clears objects in the tree, and collects parts that have moved to another
 * parent. Functions that destroy or switch several children work on a copy of the list, since the
 * parent's own list can change during the loop. GetRoots works in rounds: each round asks the
 * objects found so far for their listed children, until a round finds nothing new or the rounds
 * are used up.
 */
#include "framework/hierarchy.h"

#include <algorithm>

#include "host/base/log.h"
#include "host/base/random.h"

namespace redev {

void Freeze(Object& object) {
    object.SetLocalPosition({});
    object.SetLocalRotation({});
    object.SetLocalScale({1, 1, 1});
}

Object* FindOrDefault(const Object* object, std::string_view path, Object* otherwise) {
    Object* found = object && !path.empty() ? object->Find(path) : nullptr;
    return found ? found : otherwise;
}

void cleanChildren(Object* object, bool immediatly) {
    if (!object) {
        return;
    }
    std::vector<Ref<Object>> children(object->Children().begin(), object->Children().end());
    for (const Ref<Object>& child : children) {
        if (immediatly) {
            DestroyNow(child.Get());
        } else {
            Destroy(child.Get());
        }
    }
}

void IsolateInSiblings(Object& object) {
    if (!object.Parent()) {
        LogWarning("dont isolate a root gameObject", object.Path());
        return;
    }
    std::vector<Ref<Object>> siblings(object.Parent()->Children().begin(), object.Parent()->Children().end());
    // Switching one sibling can run component code that destroys another, so each Ref is tested
    // before use.
    for (const Ref<Object>& sibling : siblings) {
        if (sibling) {
            sibling->SetActive(sibling.Get() == &object);
        }
    }
}

Object* chooseChild(Object* object) {
    if (!object) {
        LogMessage("tra==null");
        return nullptr;
    }
    auto children = object->Children();
    // This relies on RandomRange leaving out its upper bound: with 3 children, the index must be
    // from 0 to 2.
    return children.empty() ? object : children[RandomRange(0, static_cast<int>(children.size()))];
}

std::vector<Rect*> ReconstructRects(Object& parent, int size) {
    if (parent.Children().empty()) {
        throw std::out_of_range(parent.Path() + " has no child to copy");
    }
    // Remembers the old children before copying, because the copies join the same parent and must
    // not be destroyed below. The first child must last until all copies are made.
    std::vector<Object*> former(parent.Children().begin(), parent.Children().end());
    std::vector<Rect*> rects;
    for (int i = 0; i < size; ++i) {
        rects.push_back(Copy(*former.front(), &parent).Get<Rect>());
    }
    for (Object* child : former) {
        Destroy(child);
    }
    return rects;
}

SoundEmitter* AddAudioEvent(Object& object, std::string_view eventName) {
    // Tested first, so that an unknown event leaves no useless emitter on the object.
    if (!SoundExists(eventName)) {
        return nullptr;
    }
    SoundEmitter& emitter = object.Add<SoundEmitter>();
    emitter.Event = eventName;
    return &emitter;
}

void ResetOnClick(Button& button, std::function<void()> onClick) {
    button.Clicked.clear();
    button.Clicked.push_back(std::move(onClick));
}

std::vector<Object*> GetRoots(Object& root, int generations) {
    std::vector<Object*> roots;
    auto addOnce = [&roots](Object* object) {
        if (object && std::find(roots.begin(), roots.end(), object) == roots.end()) {
            roots.push_back(object);
        }
    };
    auto addRootsOf = [&addOnce](Object& object) {
        std::vector<IUnparenter*> unparenters;
        object.CollectBelow(unparenters, true);
        for (IUnparenter* unparenter : unparenters) {
            for (const Ref<Object>& child : unparenter->ChildrenIncludingDetached()) {
                addOnce(child.Get());
            }
        }
        // The object comes after its listed children, so GetComponentInRoots looks at detached
        // parts first.
        addOnce(&object);
    };

    addRootsOf(root);
    for (int i = 0; i < generations; ++i) {
        // The loop needs a copy, because addRootsOf appends to `roots`, which can invalidate
        // iterators into it.
        std::vector<Object*> before = roots;
        for (Object* object : before) {
            addRootsOf(*object);
        }
        if (roots.size() == before.size()) {
            break;
        }
    }
    return roots;
}

}  // namespace redev
