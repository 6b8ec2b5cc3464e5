#pragma once

#include <vector>

#include "components/creatures.h"
#include "components/script_conditions.h"
#include "host/physics/collider.h"

// Input for scenes that work without the game's engine: the pointer, a finger or one of a few fixed keys
// presses, holds and lets go.
namespace redev {

// Tells its own object's components ("OnInputDown", "OnInputUp"), and moves markers to where the pointer is
// over a collider.
class RedevInput : public RedevBehaviour {
public:
    Ref<Object> locator;                 // where the pointer was over the collider last
    Ref<Object> locatorOnHold;           // the same, only while something is held
    std::vector<Ref<Object>> onDown;     // switched on by a press
    std::vector<Ref<Object>> onHolding;  // on while something is held
    Ref<RedevHVSAction> onInputDown, onInputHold;
    Ref<Collider> colTarget;
    Ref<RedevCreature> ccc;   // walks to the locator while something is held
    bool mouseRight = false;  // the right button counts as well, and also cancels

    void Fields(FieldList& fields) override;
    void Update(float dt) override;

    // Looks where the pointer is. False without a collider there.
    bool hover();
    Vec3 hit() const { return _hit; }  // where it was over the collider last

    virtual bool isHover() { return hover(); }
    virtual bool isClick() const { return isDown(); }
    virtual bool isDown() const;
    virtual bool isUp() const;
    virtual bool isHold() const;
    virtual bool isCancel() const;
    virtual bool isSkip() const;

    // The place of the finger, or else the mouse, counted from the screen's upper left corner.
    static Vec2 coorMouse();

private:
    bool AnyPress(bool (*asked)(KeyCode)) const;
    Vec3 _hit;
};

// Remembers objects for an input that scenes switch by themselves.
class RedevInputToggler : public RedevBehaviour {
public:
    std::vector<Ref<Object>> onHolding;
    Ref<RedevInput> input;

    void Fields(FieldList& fields) override;
    int add(Object& object);  // in place of those before it; how many there are
};

}  // namespace redev
