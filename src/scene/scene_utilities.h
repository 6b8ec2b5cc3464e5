#pragma once

#include <functional>

#include "components/game/path.h"
#include "host/physics/collider.h"

namespace pellorin {

struct PotToDefence;

// Finds an object of the stage by its name. Templates are ignored.
class RelativeToScene : public PathBase {
public:
    using PathBase::PathBase;
    Object* GetChild(Object& prefab) const override;
    bool CanGetChild(Object& prefab) const override;
};

// Returns an object that the stage's description uses, even if the object is hidden. If it doesn't exist,
// that is logged, null is returned, and the stage continues without it.
Object* FindDescribed(std::string_view path);

// Returns the object's collider. If there is none, adds a trigger with the size of the object's sprite.
Collider& AreaOf(Object& object);

// Returns true if the collider belongs to the hero himself, not to his weapon or anybody else.
bool IsHero(const Collider& other);

// Creates copies of objects from other scenes.
struct CoroutineRunner {
    // Copies an object from another scene. If that scene isn't loaded yet, loads it, and unloads it after the
    // copy. If the object doesn't exist, logs an error and doesn't call the callback.
    static RoutineHandle InstantiateFrom(std::string scene, std::string path,
                                         std::function<void(Object&)> callback);
};

// Belongs on a pot's sprite, and updates `IsVisible` of the pot.
class Visible : public Component {
public:
    PotToDefence* Pot = nullptr;

    void OnBecameVisible() override;
    void OnBecameInvisible() override;
};

}  // namespace pellorin
