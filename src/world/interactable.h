#pragma once

#include <string_view>
#include <unordered_map>
#include <vector>

#include "components/fx_manager.h"
#include "framework/layers.h"
#include "host/physics/collider.h"

// The older things that the hero can use: chests, stations, trees, doors. One of them at a time is within his
// reach, and the interact key uses that one.
namespace redev::quastel {

class IInteract {
public:
    virtual ~IInteract() = default;
    virtual bool Availible() const = 0;  // ready to be used now
    // Called with true by each scan that finds this thing, so repeatedly while the hero stays, and with false
    // once he has left.
    virtual void SetAvailable(bool available) = 0;
    virtual void Interact() = 0;
    virtual std::string_view Verb() const = 0;  // text of the prompt, not yet translated
};

// Links a collider to the component that handles its use. Things that the hero can use register themselves
// when they start.
class Interactable : public Component {
public:
    Ref<IInteract> Delegate;
    Ref<host::Collider> Collider;  // by default that of the same object

    void Fields(FieldList& fields) override;
    void OnEnable() override { Owner().Layer = UsableLayer; }
    void Start() override;
    void OnDestroy() override;

    // Makes the component the delegate of its object's collider.
    template <class T>
    static void Register(T& component) {
        component.Owner().template GetOrAdd<Interactable>().Delegate = component;
    }
    // Sets `Current` to the thing that has this collider, and returns it. Returns null if there is none.
    static IInteract* Check(const host::Collider* collider);
    // Returns the thing that the collider belongs to, or null if the hero can't use it.
    static Interactable* Find(const host::Collider* collider);
    // Call it when the hero has left the collider. Sets `interacable` to null if the collider belongs to it.
    static void Exit(const host::Collider& collider, Ref<IInteract>& interacable);
    // Returns the current thing, or null if it isn't ready or was switched off since the last scan.
    static IInteract* InReach();
    // Uses the thing in reach. One press uses it once, even if several callers notice the press.
    static bool Use();

    static inline Ref<IInteract> Current;  // the thing within the hero's reach
    static inline Ref<IInteract> Opend;    // the thing used last; null once the hero is near nothing usable
    static inline Vec2 Position;           // of the current thing

private:
    // All things that have started and still exist, of any stage, by their colliders.
    static inline std::unordered_map<Ref<const host::Collider>, Ref<Interactable>> _all;
    static inline long _usedInFrame = -1;
};

// Scans the hero's surroundings for something that he can use, highlights it, and uses it when the key is
// pressed. It belongs to the battle's scene, whose runtime updates it.
class InteracableUpdater : public Component {
public:
    float Cooldown = 0.2f;        // seconds between two scans
    int MostFound = 5;            // colliders that one scan considers
    Ref<FxManager> CanInteracFx;  // highlights the current thing

    void Fields(FieldList& fields) override;
    // Returns true if something was used in this frame.
    bool UpdateWith(float dt);

private:
    static bool WillInteract();
    void LookAround();

    float _aSecondCounter = 0;  // seconds until the next scan
    std::vector<host::Collider*> _interactees;
};

}  // namespace redev::quastel
