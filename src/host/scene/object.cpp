/*
 * Keeps the tree of objects and runs the life of each object and component, from allocation
 * through waking and sleeping to the release of its memory. Changes to name, parent or scene go
 * through WorldState, which keeps the sibling lists, the name lists and the lists of living
 * components in step. New or moved objects are linked first and then passed to Refresh, which
 * compares the wanted active state with the current one and calls the callbacks down the tree.
 * World matrices are computed on demand and checked against a global move counter. Destroying has
 * two stages: entities first become dead, so that references to them turn null, and FreeDead later
 * runs destructors and releases the blocks.
 */
#include "host/scene/object.h"

#include "host/base/log.h"
#include "host/scene/world_state.h"

namespace host {
namespace {

auto& freeObjects = *new std::vector<void*>;  // never deleted, or leak checkers would report its blocks
std::vector<Ref<Object>> movedObjects;

// Removes the first name from the path and returns it: for "A/B/C" it returns "A" and leaves "B/C" in `path`.
std::string_view NextSegment(std::string_view& path) {
    size_t slash = path.find('/');
    std::string_view segment = path.substr(0, slash);
    // If the slash is the last character, the rest is empty, so "A/" is handled like "A".
    path = slash == std::string_view::npos ? std::string_view{} : path.substr(slash + 1);
    return segment;
}

// A parent scale of 0 gives a local scale of 0 instead of infinity or NaN, which would spread into
// every matrix below.
float SafeRatio(float a, float b) {
    return b != 0 ? a / b : 0;
}

// Calls the callback. If it throws, the exception is logged, and the game continues.
void Guard(Component& component, void (Component::*callback)(), std::string_view name) {
    try {
        (component.*callback)();
    } catch (...) {
        TheWorld().LogException(component, name);
    }
}

}  // namespace

// Starts at 1 while `_checked` starts at 0, so the first World() of a new object computes its
// matrix.
uint64_t Object::moves = 1;
uint64_t Object::arrangements = 0;

// --- The object's own interface ---

const std::string& Object::Name() const {
    return _name->Text;
}
void Object::SetName(std::string_view name) {
    TheWorld().Name(*this, name);
}

std::string Object::Path() const {
    return _parent ? _parent->Path() + "/" + Name() : Name();
}

// Only sets the object's own switch; Refresh decides what follows. Below an inactive parent the
// switch changes, but no callback runs until the parent becomes active.
void Object::SetActive(bool active) {
    _activeSelf = active;
    TheWorld().Refresh(*this);
}

// If the object is active, Awake and OnEnable run before this returns. Otherwise the component
// stays asleep until Refresh activates the object.
Component& Object::AddComponent(ComponentClass& info) {
    Component& component = TheWorld().NewComponent(info, *this);
    TheWorld().Activate(component);
    return component;
}

// Uses `Walk` as a stack shared by nested calls: this call owns the entries from `base` to `end`,
// and a nested call appends behind them and cuts the list back to its own base. The entries are
// references, so a component destroyed by an earlier one is skipped, and a component added
// meanwhile is not called.
int Object::Send(std::string_view method, const EventArgument& argument) {
    WorldState& world = TheWorld();
    size_t base = world.Walk.size();
    for (Component* component : _components) {
        world.Walk.emplace_back(*component);
    }
    size_t end = world.Walk.size();
    int reached = 0;
    // Goes by index, because a nested call may enlarge `Walk` and move its memory.
    for (size_t i = base; i < end; ++i) {
        if (Component* component = world.Walk[i].Get()) {
            reached += component->Call(method, argument);
        }
    }
    world.Walk.resize(base);
    return reached;
}

Object* Object::Find(std::string_view path) const {
    if (path.empty()) {
        return nullptr;
    }
    std::string_view rest = path;
    std::string_view name = NextSegment(rest);
    for (Object* child : _children) {
        if (child->Name() == name) {
            // Siblings may share a name, so a dead end doesn't stop the search. With two children
            // "A" of which only the second has a "B", "A/B" fails in the first and is found in the
            // second.
            Object* found = rest.empty() ? child : child->Find(rest);
            if (found) {
                return found;
            }
        }
    }
    return nullptr;
}

bool Object::IsBelow(const Object& ancestor) const {
    const Object* object = this;
    while (object && object != &ancestor) {
        object = object->_parent;
    }
    return object != nullptr;
}

void Object::SetParent(Object* parent, bool keepWorldPlace) {
    if (parent == _parent) {
        return;
    }
    // Without this check the object could become its own ancestor, and every walk up the parents
    // would run forever. IsBelow is also true for the object itself, so it can't become its own
    // parent either.
    if (parent && parent->IsBelow(*this)) {
        LogError("can't be put below '" + parent->Path() + "', which is part of it", Path());
        return;
    }
    // Read before Place, because afterwards these values would be computed from the new parent.
    Vec3 position = Position(), scale = Scale();
    Quat rotation = Rotation();
    // The object moves to the scene of its new parent; without a parent it stays in its scene as a
    // root.
    TheWorld().Place(*this, parent, parent ? *parent->_scene : *_scene);
    if (keepWorldPlace) {
        Vec3 above = parent ? parent->Scale() : Vec3{1, 1, 1};
        // Divides the old world scale by that of the new parent: a scale of 6 below a parent of
        // scale 2 becomes a local scale of 3.
        _localScale = {SafeRatio(scale.x, above.x), SafeRatio(scale.y, above.y), SafeRatio(scale.z, above.z)};
        SetRotation(rotation);
        SetPosition(position);
    }
    Moved();
    // Reads the size again in each round, because a callback may add or remove components.
    for (size_t i = 0; i < _components.size(); ++i) {
        _components[i]->OnParentChanged(keepWorldPlace);
    }
    // The new parent or its scene may differ in being active, so the object may have to wake or
    // sleep now. This comes last, so that OnEnable sees the final place.
    TheWorld().Refresh(*this);
}

size_t Object::SiblingIndex() const {
    auto& siblings = _parent ? _parent->_children : _scene->_roots;
    return static_cast<size_t>(std::find(siblings.begin(), siblings.end(), this) - siblings.begin());
}

// The index counts in the list without this object: in A, B, C, moving A to index 1 gives B, A, C.
// An index of 9 is cut to 2, the size after the removal.
void Object::SetSiblingIndex(size_t index) {
    auto& siblings = TheWorld().Siblings(*this);
    siblings.erase(std::find(siblings.begin(), siblings.end(), this));
    siblings.insert(siblings.begin() + static_cast<ptrdiff_t>(std::min(index, siblings.size())), this);
}

Object& Object::Root() {
    Object* object = this;
    while (object->_parent) {
        object = object->_parent;
    }
    return *object;
}

void Object::SetLocalPosition(Vec3 position) {
    _localPosition = position;
    Moved();
}

void Object::SetLocalRotation(Quat rotation) {
    _localRotation = rotation;
    Moved();
}

void Object::SetLocalScale(Vec3 scale) {
    _localScale = scale;
    Moved();
}

Quat Object::Rotation() const {
    return _parent ? _parent->Rotation() * _localRotation : _localRotation;
}

// Turns the axes of the world matrix back by the world rotation and reads the diagonal. An object
// turned by 90 degrees about z with an x scale of 2 has the right axis (0, 2, 0); turned back it
// is (2, 0, 0), which gives 2. A plain length would lose the sign of a negative scale.
Vec3 Object::Scale() const {
    if (!_parent) {
        return _localScale;
    }
    const Mat& world = World();
    Quat back = Rotation().Inverse();
    return {(back * world.right).x, (back * world.up).y, (back * world.forward).z};
}

void Object::SetPosition(Vec3 position) {
    SetLocalPosition(_parent ? _parent->ToLocal(position) : position);
}

void Object::SetRotation(Quat rotation) {
    // Rotation() multiplies the parent's rotation by the local one, so the parent's inverse in
    // front cancels out and leaves the wanted rotation.
    SetLocalRotation(_parent ? _parent->Rotation().Inverse() * rotation : rotation);
}

// Brings the parents up to date first, and then rebuilds the matrix only if the local values
// changed or the parent's version differs from the one used last. So a move anywhere makes every
// object check once on its next World(), but only the moved object and those below it compute a
// new matrix.
void Object::Refresh() const {
    uint32_t parentVersion = 0;
    if (_parent) {
        _parent->World();
        parentVersion = _parent->_worldVersion;
    }
    if (_localChanged || parentVersion != _parentVersion) {
        Mat local = Mat::From(_localPosition, _localRotation, _localScale);
        _world = _parent ? _parent->_world * local : local;
        _parentVersion = parentVersion;
        _localChanged = false;
        ++_worldVersion;
    }
    // Set even if nothing was rebuilt, so that further calls return at once until something moves
    // again.
    _checked = moves;
}

// Marks the parents too, because their moves also change the place of this object. The walk may
// stop at the first marked object, since the parents of a marked object are always marked; Place
// keeps this true when an object gets a new parent.
void Object::RecordMoves() {
    for (Object* object = this; object && !object->_notesMoves; object = object->_parent) {
        object->_notesMoves = true;
    }
}

// `_isNoted` keeps the object from being recorded again until the list is taken, however often it
// moves.
void Object::RecordMove() {
    _isNoted = true;
    movedObjects.emplace_back(*this);
}

// Swaps the lists, so the caller's memory is reused for the next records. A moved parent is listed
// itself; the objects below it are not added for its move.
void Object::TakeMovedObjects(std::vector<Ref<Object>>& moved) {
    moved.clear();
    moved.swap(movedObjects);
    // Without this reset, these objects would never be recorded again.
    for (const Ref<Object>& ref : moved) {
        if (Object* object = ref.Get()) {
            object->_isNoted = false;
        }
    }
}

// --- Making and placing ---

Object& CreateObject(std::string_view name, Object* parent) {
    WorldState& world = TheWorld();
    Object& object = world.NewObject(name, parent, parent ? parent->InScene() : world.SceneForNewObjects());
    world.Refresh(object);
    return object;
}

// Doesn't call Refresh, so the template stays inactive. Children created below it stay inactive
// too, because Refresh requires an active parent.
Object& CreateTemplate(std::string_view name) {
    return TheWorld().NewObject(name, nullptr, TheWorld().Templates);
}

// The scene must be set before Name, which looks at it to decide whether to list the object, and
// the parent before Siblings, which chooses the list by it. The caller has to call Refresh to make
// the object active.
Object& WorldState::NewObject(std::string_view name, Object* parent, Scene& scene) {
    auto* object = new (AllocateBlock(freeObjects, sizeof(Object))) Object;
    object->_scene = &scene;
    Name(*object, name);
    object->_parent = parent;
    Siblings(*object).push_back(object);
    ++Objects;
    return *object;
}

// Only builds and lists the component; no callback runs until Activate. Owner and class must be
// set before List, which reads both.
Component& WorldState::NewComponent(ComponentClass& info, Object& owner) {
    Component* component = info.Construct(AllocateBlock(info.Free, info.Size));
    component->_owner = &owner;
    component->_class = &info;
    component->_started = !(info.Callbacks & kHasStart);  // a class without Start counts as started
    // The field list is made once, from the first component of the class, and then serves all
    // components of that class.
    if (!info.Described) {
        info.Described = true;
        info.Fields = FieldList::Of(*component);
    }
    owner._components.push_back(component);
    ++Object::arrangements;
    List(*component);
    return *component;
}

std::vector<Object*>& WorldState::Siblings(Object& object) {
    return object._parent ? object._parent->_children : object._scene->_roots;
}

// Objects with the same name share one entry, which holds the text and the list of its holders.
// The entry is allocated on its own, so `_name` stays valid when the map grows.
void WorldState::Name(Object& object, std::string_view name) {
    if (object._name) {
        RemoveFromLists(object);
    }
    auto& entry = Names[std::string(name)];
    if (!entry) {
        entry = std::make_unique<NameEntry>();
        entry->Text = name;
    }
    object._name = entry.get();
    ++Object::arrangements;
    List(object);
}

void WorldState::List(Object& object) {
    if (object._scene != &Templates) {
        object._nameIndex = static_cast<uint32_t>(object._name->Holders.size());
        object._name->Holders.push_back(&object);
    }
}

// Removes in constant time by moving the last holder into the gap: from A, B, C, removing A leaves
// C, B, and C gets index 0. The order of holders is therefore not kept. Removing the last one only
// writes it onto itself.
void WorldState::RemoveFromLists(Object& object) {
    if (object._scene != &Templates) {
        auto& holders = object._name->Holders;
        holders.back()->_nameIndex = object._nameIndex;
        holders[object._nameIndex] = holders.back();
        holders.pop_back();
    }
}

void WorldState::List(Component& component) {
    if (component._owner->_scene != &Templates) {
        component._livingIndex = static_cast<uint32_t>(component._class->Living.size());
        component._class->Living.push_back(&component);
    }
}

// Works like the removal of an object, with the list of living components of the class. It needs
// the owner's scene to be the one in which the component was listed.
void WorldState::RemoveFromLists(Component& component) {
    if (component._owner->_scene != &Templates) {
        auto& living = component._class->Living;
        living.back()->_livingIndex = component._livingIndex;
        living[component._livingIndex] = living.back();
        living.pop_back();
    }
}

// Siblings depends on the parent and the scene, so the object must leave its old list before these
// change and enter the new one after. It becomes the last sibling. Active state is left to the
// caller.
void WorldState::Place(Object& object, Object* parent, Scene& scene) {
    std::erase(Siblings(object), &object);
    if (object._scene != &scene) {
        ChangeScene(object, scene);
    }
    object._parent = parent;
    // The new parent may by chance have the same version number as the old one, so the old number
    // must not be kept.
    object._parentVersion = 0;
    // Keeps the rule that all parents of a marked object are marked, on which RecordMoves relies.
    if (parent && object._notesMoves) {
        parent->RecordMoves();
    }
    object.Moved();
    ++Object::arrangements;
    Siblings(object).push_back(&object);
}

// Entries are removed under the old scene and added under the new one, because templates are in no
// list and the scene decides this. The children follow, so that a whole tree is always in one
// scene.
void WorldState::ChangeScene(Object& object, Scene& scene) {
    RemoveFromLists(object);
    for (Component* component : object._components) {
        RemoveFromLists(*component);
    }
    object._scene = &scene;
    List(object);
    for (Component* component : object._components) {
        List(*component);
    }
    for (Object* child : object._children) {
        ChangeScene(*child, scene);
    }
}

// --- Copying ---

// Makes a copy without activating it, so that it can be moved first.
static Object& CopyAsleep(const Object& original, Object* parent) {
    WorldState& world = TheWorld();
    Object& copy = world.CopyTree(original, parent, parent ? parent->InScene() : world.SceneForNewObjects());
    // Only the top object gets the suffix; its children keep their names.
    copy.SetName(original.Name() + "(Clone)");
    world.CopyTreeFields(original, copy);
    return copy;
}

Object& Copy(const Object& original, Object* parent) {
    Object& copy = CopyAsleep(original, parent);
    TheWorld().Refresh(copy);
    return copy;
}

Object& CopyAt(const Object& original, Vec3 position, Quat rotation, Object* parent) {
    Object& copy = CopyAsleep(original, parent);
    // Placed before Refresh, so that Awake and OnEnable already see the final position.
    copy.SetRotation(rotation);
    copy.SetPosition(position);
    TheWorld().Refresh(copy);
    return copy;
}

// Does nothing if the classes differ, because the field list of one class doesn't fit another.
void CopyFields(const Component& from, Component& to) {
    if (&from.Class() == &to.Class()) {
        from.Class().Fields.CopyAll(&to, &from);
    }
}

// Builds the objects and components in the original order, so that CopyTreeFields can match them
// by index. Each original is linked to its copy here, while field values are copied only once the
// whole tree exists.
Object& WorldState::CopyTree(const Object& original, Object* parent, Scene& scene) {
    Object& copy = NewObject(original.Name(), parent, scene);
    CopyScope::Pair(original, &copy);
    copy.Tag = original.Tag;
    copy.Layer = original.Layer;
    copy._activeSelf = original._activeSelf;
    copy._localPosition = original._localPosition;
    copy._localRotation = original._localRotation;
    copy._localScale = original._localScale;
    copy._components.reserve(original._components.size());
    for (Component* component : original._components) {
        Component& other = NewComponent(*component->_class, copy);
        other._enabled = component->_enabled;
        CopyScope::Pair(*component, &other);
    }
    copy._children.reserve(original._children.size());
    for (size_t i = 0; i < original._children.size(); ++i) {
        if (original._children[i] != &copy) {  // skips the new copy, because a tree may be copied into itself
            CopyTree(*original._children[i], &copy, scene);
        }
    }
    return copy;
}

// Copies the fields of all components, and then removes the links from the originals to their copies. The
// links are needed until all fields are copied, because a reference may point to any place in the tree.
void WorldState::CopyTreeFields(const Object& original, Object& copy) {
    auto copyBelow = [](auto& self, const Object& from, Object& to) -> void {
        for (size_t i = 0; i < from._components.size(); ++i) {
            from._components[i]->_class->Fields.CopyAll(to._components[i], from._components[i]);
        }
        // Counts the children of the copy, not of the original. If the original X with child A is
        // copied into itself, it has the children A and the new copy, while the copy has only one;
        // the loop then ends after A.
        for (size_t i = 0; i < to._children.size(); ++i) {
            self(self, *from._children[i], *to._children[i]);
        }
    };
    auto forget = [](auto& self, const Object& from) -> void {
        CopyScope::Pair(from, nullptr);
        for (Component* component : from._components) {
            CopyScope::Pair(*component, nullptr);
        }
        for (Object* child : from._children) {
            self(self, *child);
        }
    };
    copyBelow(copyBelow, original, copy);
    forget(forget, original);
}

// --- Waking, sleeping, ending ---

void WorldState::Refresh(Object& object) {
    bool active = object._activeSelf && object._scene->_live &&
                  (!object._parent || object._parent->_active) && !object._dying;
    if (active == object._active) {
        return;
    }
    object._active = active;
    if (!active) {
        StopRoutinesOf(object);
    }
    // Callbacks may change these lists, and may activate or deactivate this object again. So both loops use a
    // copy of their list, and check the state before each call.
    size_t base = Walk.size();
    for (Component* component : object._components) {
        Walk.emplace_back(*component);
    }
    size_t end = Walk.size();
    for (size_t i = base; i < end; ++i) {
        // If a callback has switched the object back, the nested Refresh has already handled the
        // components, so the rest of this loop is skipped.
        if (Component* component = Walk[i].Get(); component && object._active == active) {
            active ? Activate(*component) : Deactivate(*component);
        }
    }
    Walk.resize(base);

    base = WalkObjects.size();
    for (Object* child : object._children) {
        WalkObjects.emplace_back(*child);
    }
    end = WalkObjects.size();
    for (size_t i = base; i < end; ++i) {
        if (Object* child = WalkObjects[i].Get()) {
            // Needs no check of the state, because the child computes its own from the current
            // state of its parent.
            Refresh(*child);
        }
    }
    WalkObjects.resize(base);
}

// Awake runs once the owner is active, even if the component itself is disabled; OnEnable also
// needs it to be enabled. `_awake` is set before the call, so that a nested activation doesn't run
// Awake twice.
void WorldState::Activate(Component& component) {
    if (!component._owner->_active) {
        return;
    }
    if (!component._awake) {
        component._awake = true;
        Guard(component, &Component::Awake, "Awake");
    }
    // Checks everything again, because Awake may have destroyed or disabled the component, put its
    // owner to sleep, or activated it through a nested call.
    if (component._active || !component.Alive() || !component._enabled || !component._owner->_active) {
        return;
    }
    component._active = true;
    uint32_t callbacks = component._class->Callbacks;
    if (callbacks & kHasFixedUpdate) {
        Fixed.Join(component);
    }
    if (callbacks & kHasUpdate) {
        Frame.Join(component);
    }
    if (callbacks & kHasLateUpdate) {
        Late.Join(component);
    }
    if (!component._started) {
        Starting.emplace_back(component);
    }
    Guard(component, &Component::OnEnable, "OnEnable");
}

// The flag is cleared first, so a nested call from OnDisable returns at once. The component is not
// taken out of the update lists here; FreeDead has this done before the memory is released.
void WorldState::Deactivate(Component& component) {
    if (!component._active) {
        return;
    }
    component._active = false;
    Guard(component, &Component::OnDisable, "OnDisable");
}

// Only queues a reference. If the object is queued twice or dies earlier, the reference is null
// when its turn comes, and DestroyNow ignores it.
void Destroy(Object* object) {
    if (object) {
        TheWorld().DyingObjects.emplace_back(*object);
    }
}

void Destroy(Component* component) {
    if (component) {
        TheWorld().DyingComponents.emplace_back(*component);
    }
}

void Destroy(Object* object, float seconds) {
    if (object) {
        // At a time of 10, a delay of 2.5 seconds makes the object due in the first
        // CarryOutDestroys with a time of 12.5 or more.
        TheWorld().DyingLater.emplace_back(*object, Time().Now + seconds);
    }
}

void DestroyNow(Object* object) {
    if (object && object->Alive()) {
        TheWorld().End(*object);
    }
}

void DestroyNow(Component* component) {
    if (component && component->Alive()) {
        TheWorld().End(*component);
    }
}

// `_dying` blocks a second call and makes Refresh treat the object as inactive. So OnDisable runs
// through the tree first, then OnDestroy, and only then do the references turn null.
void WorldState::End(Object& object) {
    if (object._dying) {
        return;
    }
    object._dying = true;
    Refresh(object);
    CallOnDestroy(object);
    if (object.Alive()) {  // false if a callback has already destroyed the object together with its parent
        std::erase(Siblings(object), &object);
        MoveToDead(object);
    }
}

void WorldState::End(Component& component) {
    Deactivate(component);
    if (component._awake && component.Alive()) {
        // Cleared before the call, so that a DestroyNow from within OnDestroy doesn't call it a
        // second time.
        component._awake = false;
        Guard(component, &Component::OnDestroy, "OnDestroy");
    }
    Deactivate(component);  // a second time, because a callback may have enabled the component again
    if (component.Alive()) {
        std::erase(component._owner->_components, &component);
        MoveToDead(component);
    }
}

// Calls the object's own components before its children. Components that never woke get no
// OnDestroy. The loops go by index, because callbacks may change both lists.
void WorldState::CallOnDestroy(Object& object) {
    for (size_t i = 0; i < object._components.size(); ++i) {
        Component& component = *object._components[i];
        Deactivate(component);  // still active if the OnDisable of an earlier component destroyed the object
        if (component._awake) {
            component._awake = false;
            Guard(component, &Component::OnDestroy, "OnDestroy");
        }
    }
    for (size_t i = 0; i < object._children.size(); ++i) {
        CallOnDestroy(*object._children[i]);
    }
}

// Handles the whole tree without callbacks. Links inside the tree stay, and the memory remains
// until FreeDead, so callbacks still running on these entities can finish.
void WorldState::MoveToDead(Object& object) {
    object._dying = true;
    for (Component* component : object._components) {
        MoveToDead(*component);
    }
    for (Object* child : object._children) {
        MoveToDead(*child);
    }
    RemoveFromLists(object);
    object.Die();
    DeadObjects.push_back(&object);
    --Objects;
}

void WorldState::MoveToDead(Component& component) {
    RemoveFromLists(component);
    component.Die();
    component._active = false;
    DeadComponents.push_back(&component);
}

// Delayed objects that are due join the queue first, so they end in this same call. Single
// components go before whole objects.
void WorldState::CarryOutDestroys() {
    for (size_t i = 0; i < DyingLater.size();) {
        if (DyingLater[i].second <= Time.Now) {
            DyingObjects.push_back(DyingLater[i].first);
            // The next entry slides into place `i`, so the index must not advance here.
            DyingLater.erase(DyingLater.begin() + static_cast<ptrdiff_t>(i));
        } else {
            ++i;
        }
    }
    // Loops by index, because callbacks may destroy more entities. These are handled in the same frame.
    for (size_t i = 0; i < DyingComponents.size(); ++i) {
        DestroyNow(DyingComponents[i].Get());
    }
    DyingComponents.clear();
    for (size_t i = 0; i < DyingObjects.size(); ++i) {
        DestroyNow(DyingObjects[i].Get());
    }
    DyingObjects.clear();
}

void WorldState::FreeDead() {
    size_t component = 0, object = 0;
    while (component < DeadComponents.size() || object < DeadObjects.size()) {
        // A destructor may destroy further objects and components. They are only freed in the next round of
        // this loop, because they must first be removed from the lists of components to update.
        const size_t components = DeadComponents.size(), objects = DeadObjects.size();
        // Looks only at the dead of this round, and spares the pass over the update lists if none
        // of them is still in one.
        const bool listed =
            std::any_of(DeadComponents.begin() + static_cast<ptrdiff_t>(component), DeadComponents.end(),
                        [](const Component* dead) { return dead->_listed != 0; });
        if (listed) {
            Fixed.RemoveInactive();
            Frame.RemoveInactive();
            Late.RemoveInactive();
        }
        for (; component < components; ++component) {
            Component* dead = DeadComponents[component];
            // Class and size are read before the destructor runs, because the component can't be
            // used after it. The block goes back to the list of its own class, as NewComponent
            // took it from there.
            ComponentClass& info = *dead->_class;
            dead->~Component();
            FreeBlock(info.Free, dead, info.Size);
        }
        for (; object < objects; ++object) {
            Object* dead = DeadObjects[object];
            dead->~Object();
            FreeBlock(freeObjects, dead, sizeof(Object));
        }
    }
    // Cleared only after the last round, because the two counters index into these lists while
    // destructors may still append to them.
    DeadComponents.clear();
    DeadObjects.clear();
}

}  // namespace host
