#pragma once

#include <memory>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "framework/names.h"
#include "host/animation/animator.h"
#include "host/drawing/picture.h"
#include "host/physics/collider.h"
#include "host/scene/ref.h"

// Things that the hero can use in a stage: people to talk to, stations, exits, triggers. Touching a thing's
// collider shows a hint, the interact key uses it. The battle's runtime owns the stage's list and checks it
// in each frame.
namespace pellorin {

class Dialogues2;
class MainEngine;
class TelportingStopData;

class IInteractable {
public:
    virtual ~IInteractable() = default;
    virtual void Enter(MainEngine& engine) = 0;  // called when the hero comes to touch the thing
    virtual void Exit() = 0;                     // called when he leaves, or another thing takes over
    virtual void Interact(MainEngine& engine) = 0;
    // The key's action here, as a source text for the prompt above the hero. Empty: there is no prompt.
    virtual std::string_view Verb() const = 0;
};

// The icon that floats above a thing while the hero touches it.
class HoverHintInteractable {
public:
    // The icon is shown at the place of the child "InteracteeHint", or else of the first sprite below the
    // root that shows `picture`. Without either, it floats above the root.
    HoverHintInteractable(Object& root, const Picture* picture);
    virtual ~HoverHintInteractable() = default;

    virtual void Enter(MainEngine& engine);
    virtual void Exit();

    Ref<Animator> InteraceeHint;
    static inline Ref<Animator> Latest;  // the hint of the thing that the hero touched last
};

// A station, such as a stove: a hint, a collider, and an icon that is shown while there are new recipes.
class UIOpenerComponent : public HoverHintInteractable, public IInteractable {
public:
    UIOpenerComponent(Object& root, const Picture* picture);

    void Enter(MainEngine& engine) override { HoverHintInteractable::Enter(engine); }
    void Exit() override { HoverHintInteractable::Exit(); }
    void Update(bool anyNewRecipe);

    static Animator& CreateOrGetNewHint(Object& root);

    Ref<pellorin::Collider> Collider;
    Ref<Animator> NewHint;
};

class SimpleTalkerTrigger : public UIOpenerComponent {
public:
    Dialogues2* Data = nullptr;  // what the talker has to say

    explicit SimpleTalkerTrigger(Object& root);
    void Interact(MainEngine& engine) override;
    std::string_view Verb() const override { return "交談"; }
};

// A stop from which the hero can travel to other stops. His first touch unlocks it.
class TelportingUIOPener2 : public UIOpenerComponent {
public:
    TelportingStopData* Datum = nullptr;  // the stop's row in the table

    explicit TelportingUIOPener2(Object& root);
    void Enter(MainEngine& engine) override;
    void Interact(MainEngine& engine) override;
    std::string_view Verb() const override { return "旅行"; }
};

// The stations where the hero changes weapons, and where he cooks.
class WeaponUiOpenerComponent : public UIOpenerComponent {
public:
    explicit WeaponUiOpenerComponent(Object& root);
    void Interact(MainEngine& engine) override;
    std::string_view Verb() const override { return "打造"; }
};
class CuisineUiOpenerComponent : public UIOpenerComponent {
public:
    explicit CuisineUiOpenerComponent(Object& root);
    void Interact(MainEngine& engine) override;
    std::string_view Verb() const override { return "下廚"; }
};

// Returns the objects in the active scene that have the tag in their names, in the order of the scene's tree.
std::vector<Object*> FindTagged(std::string_view tag, bool inactiveToo);

// The interactables of one stage. It ends with the stage, and nothing that was touched there outlives it.
class Interactables {
public:
    static inline Interactables* Current = nullptr;  // of the running stage

    Interactables() { Current = this; }
    Interactables(const Interactables&) = delete;
    ~Interactables();

    // Makes the collider a trigger for the item, in place of any older one. The item must live until it is
    // removed or the stage ends.
    void Add(Collider& collider, IInteractable& item);
    // Like the other `Add`, but this object owns the item.
    void Add(Collider& collider, std::unique_ptr<IInteractable> item);
    void Remove(const Collider& collider);

    // Collects the stations of the active scene, by "[CuisineUIOpener]" or "[WeaponUIOpener]" in their names.
    void CollectOpeners();
    // Collects the active scene's visible teleport stops and talkers. Their names contain the key of their
    // data after "[TelportingStop]" or "[Talker]".
    void CollectStopsAndTalkers();

    // The runtime calls the next three functions in each frame, in this order.
    void UpdateOpeners(bool anyNewRecipe);
    // Finds the nearest thing that the hero touches, and calls `Enter` or `Exit` if it has changed. A dead
    // hero touches nothing.
    void CheckInteracable(MainEngine& engine);
    // Uses the touched thing if the key went down, the game isn't paused and no page has the input.
    void Interact(MainEngine& engine);

    IInteractable* LastInteractable() const { return _last; }

private:
    struct Entry {
        Ref<pellorin::Collider> Area;
        IInteractable* Item;
    };

    using Openers = std::vector<std::unique_ptr<UIOpenerComponent>>;

    void Keep(Openers& openers, std::unique_ptr<UIOpenerComponent> opener);
    IInteractable* Touched();

    std::unordered_map<const Collider*, Entry> _items;
    Openers _stations, _others;
    std::vector<std::unique_ptr<IInteractable>> _kept;
    std::vector<Collider*> _overlapping;  // kept to save allocations
    IInteractable* _last = nullptr;
};

}  // namespace pellorin
