#pragma once

#include <algorithm>
#include <span>
#include <vector>

#include "framework/behaviour.h"
#include "framework/collections.h"
#include "framework/hierarchy.h"

// Pools of objects for bullets, effects, marks and so on. All objects are created at the start, and none is
// destroyed during the game. A pool returns its objects in turn, even if they are still in use: if all are in
// use, the oldest one is used again. The code that takes an object places it and switches it on. An empty
// pool returns null.
namespace redev {

class ISpawnee {
public:
    virtual ~ISpawnee() = default;
    virtual void Spawning() = 0;  // called when the pool returns this object
};

// For pools that only return objects that aren't in use.
class ILimitedSpawnee : public ISpawnee {
public:
    virtual bool IsSpawned() const = 0;
    virtual void SetIsSpawned(bool spawned) = 0;
};

namespace detail {
// Moves an object that isn't in use far away, and removes it from its parent.
void Park(Object& object, Vec3 place);
// Returns the objects of all instances that still exist.
template <class T>
std::span<const Ref<Object>> ObjectsOf(const std::vector<Ref<T>>& instances, std::vector<Ref<Object>>& list) {
    list.clear();
    for (const Ref<T>& instance : instances) {
        if (instance) {
            list.push_back(ObjectOf(*instance));
        }
    }
    return list;
}
}  // namespace detail

// --- Pools that a component holds ---

// A pool whose Spawn returns the instances in turn. The first call returns the second one, because
// `NextLooply` increases the index first.
template <class T>
class Pool {
public:
    std::vector<Ref<T>> Instances;
    int SpawningIndex = 0;

    void Fields(FieldList& fields) { fields.Add("Instances", Instances); }
    int Count() const { return static_cast<int>(Instances.size()); }
    T* Spawn() { return NextLooply(Instances, SpawningIndex).Get(); }
};

template <class T>
class ComponentsPool : public Pool<T> {
public:
    static constexpr Vec3 kIdlePlace{0, -10000, 0};

    void UnparentAll() {
        for (const Ref<T>& instance : this->Instances) {
            if (instance) {
                detail::Park(ObjectOf(*instance), kIdlePlace);
            }
        }
    }
};

class GameObjectPool : public Pool<Object> {
public:
    // Removes all instances from their parents, and switches them off. They stay at their places.
    void UnparentAll();
    void Toggle(bool onOff);
};

// A pool of effects. The class of the effects must have a method End.
template <class Fx>
class PoolFx : public ComponentsPool<Fx> {
public:
    void EndAll() {
        for (const Ref<Fx>& fx : this->Instances) {
            fx->End();
        }
    }
};

// --- Pools that are components ---

class PoolBase : public Component {
public:
    virtual std::vector<Ref<Component>> Components() const = 0;
};

// A pool that uses its instances in turn, beginning with the first one. `SimplePoolBase` begins with the
// second one.
template <class T>
class PoolComponent : public PoolBase {
public:
    std::vector<Ref<T>> Instances;
    int Index = 0;

    void Fields(FieldList& fields) override { fields.Add("Instances", Instances); }
    std::vector<Ref<Component>> Components() const override { return {Instances.begin(), Instances.end()}; }
    T* FifoSpawn() {
        if (Instances.empty()) {
            return nullptr;
        }
        int i = Index % static_cast<int>(Instances.size());
        Index = i + 1;
        return Instances[i].Get();
    }
};

// A pool that returns its instances in turn. At the start it moves them out of sight. The first spawn returns
// the second instance of the list.
template <class T>
class SimplePoolBase : public Component, public IUnparenter {
public:
    static constexpr Vec3 kIdlePlace{0, -101111, 0};

    std::vector<Ref<T>> Instances;
    int Index = 0;

    void Fields(FieldList& fields) override { fields.Add("Instances", Instances); }
    void Start() override {
        for (const Ref<T>& instance : Instances) {
            detail::Park(ObjectOf(*instance), kIdlePlace);
        }
    }
    T* FifoSpawn() {
        ++Index;
        if (Instances.empty()) {
            return nullptr;
        }
        Index %= static_cast<int>(Instances.size());
        return Instances[Index].Get();
    }
    std::span<const Ref<Object>> ChildrenIncludingDetached() override {
        return detail::ObjectsOf(Instances, _list);
    }

private:
    std::vector<Ref<Object>> _list;
};

// A list of objects that are used in turn, beginning with the second one. Several pools can share this list.
// Each pool has one component of each object, in the same order.
class PoolMananger : public Component {
public:
    std::vector<Ref<Object>> Instances;

    void Fields(FieldList& fields) override { fields.Add("Instances", Instances); }
    void Start() override;

    template <class T>
    T* FifoSpawn(const std::vector<Ref<T>>& list) {
        if (Instances.empty()) {
            return nullptr;
        }
        _index = Next();
        T& instance = *list[_index];
        instance.Spawning();
        return &instance;
    }
    // Fills the list with the T of each instance, in the order of the instances.
    template <class T>
    void GetSpawnees(std::vector<Ref<T>>& list) const {
        list.clear();
        for (const Ref<Object>& instance : Instances) {
            list.push_back(instance->Get<T>());
        }
    }

    template <class T>
    void Init(const std::vector<Ref<T>>& list) {
        for (const Ref<T>& instance : list) {
            instance->SetIsSpawned(false);
        }
    }
    // Returns the next instance that isn't in use. Returns null if all are in use.
    template <class T>
    T* TrySpawn(const std::vector<Ref<T>>& list) {
        for (size_t probes = 0; probes < Instances.size(); ++probes, _index = Next()) {
            T& instance = *list[_index];
            if (!instance.IsSpawned()) {
                instance.SetIsSpawned(true);
                instance.Spawning();
                return &instance;
            }
        }
        return nullptr;
    }

private:
    int Next() const { return (_index + 1) % static_cast<int>(Instances.size()); }

    int _index = 0;
};

// A pool of components of one type. `PoolMananger` chooses the instance that Spawn returns.
template <class T>
class FifoPool : public Component {
public:
    Ref<redev::PoolMananger> PoolMananger;
    std::vector<Ref<T>> Instances;

    void Fields(FieldList& fields) override {
        fields.Add("PoolMananger", PoolMananger).Add("Instances", Instances);
    }
    T* Spawn() { return PoolMananger->FifoSpawn(Instances); }
};

// A pool that finds its instances by itself: `Start` adds those on this object and its children to
// `Instances`. The first spawn removes all instances from their parents, so that an instance doesn't move
// with its parent.
template <class T>
class DetachingPool : public RedevBehaviour, public IUnparenter {
public:
    ComponentsPool<T> Instances;
    bool Unparented = false;

    void Fields(FieldList& fields) override { fields.Add("Instances", Instances); }
    void Start() override {
        std::vector<T*> below;
        Owner().CollectBelow(below, true);
        std::vector<Ref<T>> given = std::exchange(Instances.Instances, {});
        given.insert(given.end(), below.begin(), below.end());
        for (const Ref<T>& instance : given) {
            if (instance && !Contains(Instances.Instances, instance)) {
                Instances.Instances.push_back(instance);
            }
        }
    }
    T* Spawn() {
        if (!Unparented) {
            UnparentAll();
        }
        return Instances.Spawn();
    }
    void UnparentAll() {
        Instances.UnparentAll();
        Unparented = true;
    }
    std::span<const Ref<Object>> ChildrenIncludingDetached() override {
        return detail::ObjectsOf(Instances.Instances, _list);
    }

private:
    std::vector<Ref<Object>> _list;
};

// --- Where pooled objects live while their owner is away ---

// When `ToAttach` is set, the next Update makes the pool's instances children of `Parent`. When `ToDetach` is
// set, it makes them objects without a parent.
class PoolParentBank : public Component {
public:
    Ref<Object> Parent;
    Ref<PoolBase> Pool;
    bool ToAttach = false, ToDetach = false;  // if both are true, ToDetach is used

    void Fields(FieldList& fields) override { fields.Add("Parent", Parent).Add("Pool", Pool); }
    void Update(float) override;
};

// While this object is active, the instances of the bank's pool have no parent. Otherwise they are children
// of the bank's `Parent`.
class PoolParentBankee : public Component {
public:
    Ref<redev::PoolParentBank> PoolParentBank;

    void Fields(FieldList& fields) override { fields.Add("PoolParentBank", PoolParentBank); }
    void OnEnable() override { PoolParentBank->ToDetach = true; }
    void OnDisable() override { PoolParentBank->ToAttach = true; }
};

// At the start, moves the instances of a pool out of the pool's object, so that they don't move with this
// object. When this component is disabled, switches the instances off.
class UnparentInstancesWhenStart : public Component {
public:
    Ref<PoolBase> Pool;
    bool ActiveSync = true;

    void Fields(FieldList& fields) override;
    void Start() override { GoWild(); }
    void OnDisable() override;
    void GoWild();
    void GoHome();

private:
    void Move(Object* parent);
};

}  // namespace redev
