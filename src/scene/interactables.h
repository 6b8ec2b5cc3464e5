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

// Objects of a stage that the hero can use: people, cooking places, exits, triggers. When he touches the
// object's collider, a hint appears, and the interact key uses the object. The battle owns the stage's list
// and checks it in each frame.
namespace pellorin {

class Dialogues2;
class MainEngine;
class TelportingStopData;

class IInteractable {
public:
    virtual ~IInteractable() = default;
    virtual void Enter(MainEngine& engine) = 0;  // called when the hero begins to touch the object
    virtual void Exit() = 0;  // called when the hero leaves the object, or touches a closer one
    virtual void Interact(MainEngine& engine) = 0;
    // Returns what the interact key does here, as untranslated text for the prompt above the hero. Empty:
    // there is no prompt.
    virtual std::string_view Verb() const = 0;
};

// The icon that floats above an object while the hero touches it.
class HoverHintInteractable {
public:
    // Creates the icon at the child "InteracteeHint", or else at the first sprite among the root's children
    // that shows `picture`. If there is neither, the icon floats above the root.
    HoverHintInteractable(Object& root, const Picture* picture);
    virtual ~HoverHintInteractable() = default;

    virtual void Enter(MainEngine& engine);
    virtual void Exit();

    Ref<Animator> InteraceeHint;
    static inline Ref<Animator> Latest;  // the hint of the object that the hero has touched last
};

// A station, such as a stove, with a hint and a collider. Another icon is visible while there are new
// recipes.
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
    Dialogues2* Data = nullptr;  // what the person says

    explicit SimpleTalkerTrigger(Object& root);
    void Interact(MainEngine& engine) override;
    std::string_view Verb() const override { return "交談"; }
};

// A stop from which the hero can travel to other stops. It is unlocked when he touches it for the first time.
class TelportingUIOPener2 : public UIOpenerComponent {
public:
    TelportingStopData* Datum = nullptr;  // the data of the stop

    explicit TelportingUIOPener2(Object& root);
    void Enter(MainEngine& engine) override;
    void Interact(MainEngine& engine) override;
    std::string_view Verb() const override { return "旅行"; }
};

// Two stations: the forge, where the hero makes weapons, and the stove, where he cooks.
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

// Returns the objects of the active scene with this tag in their names, in the order of the scene.
std::vector<Object*> FindTagged(std::string_view tag, bool inactiveToo);

// The objects of one stage that the hero can use. The list is destroyed when he leaves the stage.
class Interactables {
public:
    static inline Interactables* Current = nullptr;  // the list of the present stage

    Interactables() { Current = this; }
    Interactables(const Interactables&) = delete;
    ~Interactables();

    // Makes the collider a trigger for the item. If the collider already has an item, the new item replaces
    // it. The item must exist until it is removed or the stage ends.
    void Add(Collider& collider, IInteractable& item);
    // Like the other `Add`, but the list owns the item.
    void Add(Collider& collider, std::unique_ptr<IInteractable> item);
    void Remove(const Collider& collider);

    // Adds the stations of the active scene. Their names contain "[CuisineUIOpener]" or "[WeaponUIOpener]".
    void CollectOpeners();
    // Adds the visible teleport stops and people of the active scene. Their names contain "[TelportingStop]"
    // or "[Talker]", followed by the key of their data.
    void CollectStopsAndTalkers();

    // The battle calls the next three functions in each frame, in this order.
    void UpdateOpeners(bool anyNewRecipe);
    // Finds the closest object that the hero touches. If it has changed, `Exit` and `Enter` are called. A
    // dead hero touches nothing.
    void CheckInteracable(MainEngine& engine);
    // Uses the object that the hero touches, if the interact key was just pressed, the game isn't paused and
    // no page is open.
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
    std::vector<Collider*> _overlapping;  // kept between calls, to reuse its memory
    IInteractable* _last = nullptr;
};

}  // namespace pellorin
