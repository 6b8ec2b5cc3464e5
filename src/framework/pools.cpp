/*
 * Moves pooled objects out of their parents and back, and switches them on and off. The pools
 * decide which instance is next; the code here only changes parent, place and active state.
 */
#include "framework/pools.h"

namespace redev {

// Doesn't deactivate the object: only the distant place keeps it out of view.
void detail::Park(Object& object, Vec3 place) {
    object.SetParent(nullptr);
    object.SetPosition(place);
}

void GameObjectPool::UnparentAll() {
    for (const Ref<Object>& instance : Instances) {
        instance->SetParent(nullptr);
        instance->SetActive(false);
    }
}

void GameObjectPool::Toggle(bool onOff) {
    for (const Ref<Object>& instance : Instances) {
        instance->SetActive(onOff);
    }
}

void PoolMananger::Start() {
    for (const Ref<Object>& instance : Instances) {
        instance->SetParent(nullptr);
    }
}

void PoolParentBank::Update(float) {
    // The flags are requests that wait for this Update. They are cleared below, so each request
    // sets the parents once.
    if (ToAttach || ToDetach) {
        for (const Ref<Component>& component : Pool->Components()) {
            component->Owner().SetParent(ToDetach ? nullptr : Parent.Get());
        }
        ToAttach = ToDetach = false;
    }
}

void UnparentInstancesWhenStart::Fields(FieldList& fields) {
    fields.Add("Pool", Pool).Add("ActiveSync", ActiveSync);
    fields.Method("GoWild", &UnparentInstancesWhenStart::GoWild);
    fields.Method("GoHome", &UnparentInstancesWhenStart::GoHome);
}

void UnparentInstancesWhenStart::OnDisable() {
    if (ActiveSync) {
        // Components returns a new list, so callbacks that run during the switching can't change
        // the list of this loop.
        for (const Ref<Component>& component : Pool->Components()) {
            if (component) {
                component->Owner().SetActive(false);
            }
        }
    }
}

void UnparentInstancesWhenStart::GoWild() {
    // The pool component is off while its instances are away. FifoSpawn of PoolComponent doesn't
    // check this.
    Pool->SetEnabled(false);
    Move(nullptr);
}

void UnparentInstancesWhenStart::GoHome() {
    Pool->SetEnabled(true);
    // All instances go under the pool's own object, even if they had other parents before.
    Move(&Pool->Owner());
}

void UnparentInstancesWhenStart::Move(Object* parent) {
    for (const Ref<Component>& component : Pool->Components()) {
        if (component) {
            component->Owner().SetParent(parent);
        }
    }
}

}  // namespace redev
