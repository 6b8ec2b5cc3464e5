#pragma once

#include <string_view>
#include <unordered_map>
#include <vector>

#include "components/fx_manager.h"
#include "framework/layers.h"
#include "host/physics/collider.h"

// The older objects that the hero can use: chests, stations, trees, doors. Only one of them is within his
// reach at a time. The interact key uses it.
namespace redev::quastel {

class IInteract {
public:
    virtual ~IInteract() = default;
    virtual bool Availible() const = 0;  // returns true if the hero can use the object now
    // Called with true by each search that finds this object, so repeatedly while the hero stays. Called with
    // false when he has left.
    virtual void SetAvailable(bool available) = 0;
    virtual void Interact() = 0;
    virtual std::string_view Verb() const = 0;  // text of the prompt, as untranslated text
};

// Connects the collider of an object with the component that runs when the hero uses the object. That
// component calls Register when it starts.
class Interactable : public Component {
public:
    Ref<IInteract> Delegate;
    Ref<host::Collider> Collider;  // by default the one on the same object

    void Fields(FieldList& fields) override;
    void OnEnable() override { Owner().Layer = UsableLayer; }
    void Start() override;
    void OnDestroy() override;

    // Lets the hero use `component` at the collider of its object.
    template <class T>
    static void Register(T& component) {
        component.Owner().template GetOrAdd<Interactable>().Delegate = component;
    }
    // Sets `Current` to the component for this collider, and returns it. Returns null if there is none.
    static IInteract* Check(const host::Collider* collider);
    // Returns the Interactable of a collider. Null if the hero can't use this collider.
    static Interactable* Find(const host::Collider* collider);
    // Called when the hero has left the collider. If `interacable` belongs to this collider, it is set to
    // null.
    static void Exit(const host::Collider& collider, Ref<IInteract>& interacable);
    // Returns what the hero can use now. Null if there is nothing, or if it was switched off since the last
    // search.
    static IInteract* InReach();
    // Uses the object within the hero's reach. One key press uses it only once, even if this is called
    // several times.
    static bool Use();

    static inline Ref<IInteract> Current;  // what is within the hero's reach
    // what the hero has used last; null when there is nothing near him that he can use
    static inline Ref<IInteract> Opend;
    static inline Vec2 Position;  // position of the object within reach

private:
    // All started components of this kind, in all loaded stages. The key is the component's collider.
    static inline std::unordered_map<Ref<const host::Collider>, Ref<Interactable>> _all;
    static inline long _usedInFrame = -1;
};

// Searches for something near the hero that he can use, highlights it, and uses it when the key is pressed.
// Belongs to the battle's scene. The battle updates it.
class InteracableUpdater : public Component {
public:
    float Cooldown = 0.2f;        // seconds between two searches
    int MostFound = 5;            // greatest number of colliders in one search
    Ref<FxManager> CanInteracFx;  // highlights the object within reach

    void Fields(FieldList& fields) override;
    // Returns true if the player has pressed the interact key in this frame, for an object within reach.
    bool UpdateWith(float dt);

private:
    static bool WillInteract();
    void FindInteractables();

    float _aSecondCounter = 0;  // seconds until the next search
    std::vector<host::Collider*> _interactees;
};

}  // namespace redev::quastel
