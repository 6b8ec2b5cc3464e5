#pragma once

#include <vector>

#include "components/creatures.h"
#include "components/script_conditions.h"
#include "host/physics/collider.h"

// Input for scenes without the game's engine: presses, holds and releases of the pointer, a finger or a few
// fixed keys.
namespace redev {

// Calls "OnInputDown" and "OnInputUp" on its own object's components, and moves markers to the pointer's
// position over a collider.
class RedevInput : public RedevBehaviour {
public:
    Ref<Object> locator;                 // moved to the pointer's last position over the collider
    Ref<Object> locatorOnHold;           // the same, but only moved while a press lasts
    std::vector<Ref<Object>> onDown;     // switched on by a press
    std::vector<Ref<Object>> onHolding;  // on while a press lasts, otherwise off
    Ref<RedevHVSAction> onInputDown, onInputHold;
    Ref<Collider> colTarget;
    Ref<RedevCreature> ccc;   // walks to the locator while a press lasts
    bool mouseRight = false;  // true: the right mouse button counts as a press, and also as cancelling

    void Fields(FieldList& fields) override;
    void Update(float dt) override;

    // Updates the pointer's position over the collider. Returns false if the pointer isn't over it.
    bool hover();
    Vec3 hit() const { return _hit; }  // the pointer's last position over the collider

    virtual bool isHover() { return hover(); }
    virtual bool isClick() const { return isDown(); }
    virtual bool isDown() const;
    virtual bool isUp() const;
    virtual bool isHold() const;
    virtual bool isCancel() const;
    virtual bool isSkip() const;

    // Returns the position of the finger or, without one, of the mouse, from the screen's upper left corner.
    static Vec2 coorMouse();

private:
    bool AnyPress(bool (*asked)(KeyCode)) const;
    Vec3 _hit;
};

// Holds a list of objects and a RedevInput for a scene's scripts. It doesn't switch them itself.
class RedevInputToggler : public RedevBehaviour {
public:
    std::vector<Ref<Object>> onHolding;
    Ref<RedevInput> input;

    void Fields(FieldList& fields) override;
    int add(Object& object);  // replaces the list by this object; returns the list's length
};

}  // namespace redev
