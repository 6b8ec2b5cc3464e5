#pragma once

#include <vector>

#include "components/creatures.h"
#include "components/script_conditions.h"
#include "host/physics/collider.h"

// Input for scenes that don't use the game's engine: from a mouse, a finger or a few fixed keys.
namespace redev {

// Calls "OnInputDown" and "OnInputUp" on the components of its object. While the pointer is over `colTarget`,
// also moves markers to the pointer.
class RedevInput : public RedevBehaviour {
public:
    Ref<Object> locator;                 // is moved to the pointer's last position over the collider
    Ref<Object> locatorOnHold;           // the same, but it only moves while the player presses the pointer
    std::vector<Ref<Object>> onDown;     // switched on when the player presses the pointer
    std::vector<Ref<Object>> onHolding;  // active while the player presses the pointer
    Ref<RedevHVSAction> onInputDown, onInputHold;
    Ref<Collider> colTarget;
    Ref<RedevCreature> ccc;   // walks to `locator` while the player presses the pointer
    bool mouseRight = false;  // true: the right mouse button also triggers isDown and isCancel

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

    // Returns the position of the finger, or of the mouse if there is no finger, measured from the upper left
    // corner of the screen.
    static Vec2 coorMouse();

private:
    bool AnyPress(bool (*asked)(KeyCode)) const;
    Vec3 _hit;
};

// Stores a list of objects and a RedevInput. No code uses this class.
class RedevInputToggler : public RedevBehaviour {
public:
    std::vector<Ref<Object>> onHolding;
    Ref<RedevInput> input;

    void Fields(FieldList& fields) override;
    // replaces the whole list by this object, and returns the length of the list (1)
    int add(Object& object);
};

}  // namespace redev
