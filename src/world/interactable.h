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
    // True at each look around that finds it, so again and again while the hero stays; false once when he is
    // gone.
    virtual void SetAvailable(bool available) = 0;
    virtual void Interact() = 0;
    virtual std::string_view Verb() const = 0;  // for the prompt, as a source text
};

// Ties a collider to the component that answers for it. Things that the hero can use register themselves when
// they start.
class Interactable : public Component {
public:
    Ref<IInteract> Delegate;
    Ref<host::Collider> Collider;  // its object's own if none is set

    void Fields(FieldList& fields) override;
    void OnEnable() override { Owner().Layer = UsableLayer; }
    void Start() override;
    void OnDestroy() override;

    // Makes the component answer for its object's collider.
    template <class T>
    static void Register(T& component) {
        component.Owner().template GetOrAdd<Interactable>().Delegate = component;
    }
    // Makes the thing that the collider belongs to the current one, if there is such a thing.
    static IInteract* Check(const host::Collider* collider);
    // The thing that the collider belongs to; none if the hero can't use it.
    static Interactable* Find(const host::Collider* collider);
    // The hero has left the collider. Forgets the thing if the collider was its own.
    static void Exit(const host::Collider& collider, Ref<IInteract>& interacable);
    // The current thing, if it is ready. One that was switched off since the last look around isn't.
    static IInteract* InReach();
    // Uses the thing in reach. One press uses it once, even if several callers notice the press.
    static bool Use();

    static inline Ref<IInteract> Current;  // within reach
    static inline Ref<IInteract> Opend;    // used last, for as long as the hero stays near something
    static inline Vec2 Position;           // of the current one

private:
    // Of all that have started and still exist, whichever stage they belong to.
    static inline std::unordered_map<Ref<const host::Collider>, Ref<Interactable>> _all;
    static inline long _usedInFrame = -1;
};

// Looks around the hero for something that he can use, marks it, and uses it when the key is pressed. Lies in
// the battle's scene, whose runtime drives it.
class InteracableUpdater : public Component {
public:
    float Cooldown = 0.2f;        // seconds from one look to the next
    int MostFound = 5;            // colliders that one look takes in
    Ref<FxManager> CanInteracFx;  // marks the current thing

    void Fields(FieldList& fields) override;
    // True when something was used in this frame.
    bool UpdateWith(float dt);

private:
    static bool WillInteract();
    void LookAround();

    float _aSecondCounter = 0;  // seconds until the next look
    std::vector<host::Collider*> _interactees;
};

}  // namespace redev::quastel
