/*
 * Decides at intervals what the hero can use, and passes a key press on to it. Each started
 * Interactable with a collider enters itself in a shared map under that collider. The updater
 * collects the colliders around the hero, sorts them, and lets Check look them up in this map. The
 * winner becomes Current, which is static, so a key press acts on the result of the last search.
 */
#include "world/interactable.h"

#include <algorithm>

#include "combat/battle_manager.h"
#include "dialogue/story_triggers.h"
#include "framework/layers.h"
#include "hero/keys.h"
#include "host/physics/physics.h"
#include "host/scene/world.h"

namespace redev::quastel {
namespace {

constexpr float kReachRadius = 0.3f;  // units around the hero
constexpr size_t kMaxChecked = 10;

// Finds the objects that the hero can use. Events of the story come first, because they start as soon as they
// are found. Then come the closest objects: a hero at the anvil wants to make weapons, even if the smith is
// also near.
void FindThings(Vec2 hero, std::vector<host::Collider*>& found) {
    OverlapCircle(hero, kReachRadius, found, {1u << UsableLayer});
    std::ranges::sort(found, {}, [hero](const host::Collider* collider) {
        const Interactable* thing = Interactable::Find(collider);
        const bool isMoment = thing && dynamic_cast<const StoryTrigger*>(thing->Delegate.Get());
        // false sorts before true, and the distance only decides within a group: a story trigger
        // 0.25 units away gives (false, 0.0625) and comes before an anvil at 0.1 units with (true,
        // 0.01).
        return std::pair(!isMoment, (collider->Owner().Position().XY() - hero).LengthSquared());
    });
}

}  // namespace

void Interactable::Fields(FieldList& fields) {
    fields.Add("Delegate", Delegate).Add("Collider", Collider);
}

void Interactable::Start() {
    if (!Collider) {
        Collider = Owner().Get<host::Collider>();
    }
    if (Collider) {
        _all[Collider] = *this;
    }
}

void Interactable::OnDestroy() {
    // Another Interactable with the same collider may have replaced this entry in its Start. That
    // entry must stay.
    if (auto found = _all.find(Collider); found != _all.end() && found->second.Get() == this) {
        _all.erase(found);
    }
}

Interactable* Interactable::Find(const host::Collider* collider) {
    auto found = _all.find(collider);
    return found != _all.end() ? found->second.Get() : nullptr;
}

IInteract* Interactable::Check(const host::Collider* collider) {
    const Interactable* found = collider ? Find(collider) : nullptr;
    if (!found) {
        return nullptr;
    }
    if (Current && Current != found->Delegate) {
        Current->SetAvailable(false);
    }
    Current = found->Delegate;
    if (Current) {
        Current->SetAvailable(true);
        Position = collider->Owner().Position().XY();
    }
    return Current.Get();
}

void Interactable::Exit(const host::Collider& collider, Ref<IInteract>& interacable) {
    const Interactable* left = Find(&collider);
    if (left && interacable && left->Delegate == interacable) {
        interacable->SetAvailable(false);
        interacable = nullptr;
    }
}

IInteract* Interactable::InReach() {
    const auto* thing = dynamic_cast<const Component*>(Current.Get());
    const bool isThere = Current && (!thing || thing->Owner().IsActive());
    return isThere && Current->Availible() ? Current.Get() : nullptr;
}

bool Interactable::Use() {
    if (!InReach() || _usedInFrame == Time().Frame) {
        return false;
    }
    _usedInFrame = Time().Frame;
    // A copy, because Interact may change Current. The frame is stored before the call, so a
    // nested call of Use returns false.
    const Ref<IInteract> used = Current;
    used->Interact();
    Opend = used;
    return true;
}

void InteracableUpdater::Fields(FieldList& fields) {
    fields.Add("Cooldown", Cooldown).Add("MostFound", MostFound).Add("CanInteracFx", CanInteracFx);
}

bool InteracableUpdater::WillInteract() {
    return IGameManager::Instance && IGameManager::Instance->HeroCanMove() &&
           keys::Down(InputName::Interact) && Interactable::InReach();
}

bool InteracableUpdater::UpdateWith(float dt) {
    _aSecondCounter -= dt;
    if (WillInteract()) {
        BattleManager::Instance().ToggleUI(true);
        Interactable::Use();
        return true;
    }
    if (_aSecondCounter <= 0) {
        // With a Cooldown of 0.2 and steps of 0.03, the seventh step reaches -0.01 and starts a
        // search, so the real interval is 0.21 seconds.
        _aSecondCounter = Cooldown;
        FindInteractables();
    }
    return false;
}

void InteracableUpdater::FindInteractables() {
    _interactees.clear();
    if (IHero::Instance) {
        FindThings(IHero::Instance->WorldPosition(), _interactees);
    }
    // Twelve colliders with a MostFound of 5 leave the first five. The minimum never exceeds the
    // present size, so no null pointers are added.
    _interactees.resize(std::min({_interactees.size(), static_cast<size_t>(MostFound), kMaxChecked}));
    // Check also sets Current, and any_of stops at the first collider for which it returns a
    // component. So the sort order decides which object wins.
    const bool isFound = std::ranges::any_of(_interactees, &Interactable::Check);
    if (CanInteracFx) {
        if (CanInteracFx->OnOff != isFound) {
            CanInteracFx->Toggle(isFound);
        }
        if (isFound) {
            CanInteracFx->SetPosition(Interactable::Position);
        }
    }
    // Check leaves Current alone for a collider without an Interactable, so the object that the
    // hero has left is switched off here.
    if (!isFound) {
        if (Interactable::Current) {
            Interactable::Current->SetAvailable(false);
        }
        Interactable::Current = nullptr;
        Interactable::Opend = nullptr;
    }
}

}  // namespace redev::quastel
