#pragma once

#include <functional>

#include "components/game/path.h"
#include "host/physics/collider.h"

namespace pellorin {

struct PotToDefence;

// An object of the stage by its name, whatever template is given.
class RelativeToScene : public PathBase {
public:
    using PathBase::PathBase;
    Object* GetChild(Object& prefab) const override;
    bool CanGetChild(Object& prefab) const override;
};

// An object that the stage's description names; hidden ones too. A missing one is logged, and the stage goes
// on without it.
Object* FindDescribed(std::string_view path);

// The object's collider. Where it has none it gets a trigger as large as its picture.
Collider& AreaOf(Object& object);

// Whether the hero himself touches something, and not his weapon or anybody else.
bool IsHero(const Collider& other);

// Gets copies of objects that live in other scenes.
struct CoroutineRunner {
    // Loads the scene for as long as that takes, unless it is there already. If the object is missing, the
    // log says so, and the callback isn't called.
    static RoutineHandle InstantiateFrom(std::string scene, std::string path,
                                         std::function<void(Object&)> callback);
};

// Lies on a pot's picture, and tells the pot whether the player sees it.
class Visible : public Component {
public:
    PotToDefence* Pot = nullptr;

    void OnBecameVisible() override;
    void OnBecameInvisible() override;
};

}  // namespace pellorin
