#pragma once

#include <functional>

#include "components/game/path.h"
#include "host/physics/collider.h"

namespace pellorin {

struct PotToDefence;

// Finds an object of the stage by its name, and ignores the template.
class RelativeToScene : public PathBase {
public:
    using PathBase::PathBase;
    Object* GetChild(Object& prefab) const override;
    bool CanGetChild(Object& prefab) const override;
};

// Returns an object that the stage's description names, even if it is hidden. If it is missing, logs that and
// returns null, and the stage goes on without it.
Object* FindDescribed(std::string_view path);

// Returns the object's collider. If it has none, adds a trigger as large as its sprite.
Collider& AreaOf(Object& object);

// Returns whether the collider is the hero himself, and not his weapon or anybody else.
bool IsHero(const Collider& other);

// Gets copies of objects that live in other scenes.
struct CoroutineRunner {
    // Unless the scene is already loaded, loads it only while the object is copied. If the object is missing,
    // the log says so, and the callback isn't called.
    static RoutineHandle InstantiateFrom(std::string scene, std::string path,
                                         std::function<void(Object&)> callback);
};

// Belongs on a pot's sprite, and sets `IsVisible` in the pot.
class Visible : public Component {
public:
    PotToDefence* Pot = nullptr;

    void OnBecameVisible() override;
    void OnBecameInvisible() override;
};

}  // namespace pellorin
