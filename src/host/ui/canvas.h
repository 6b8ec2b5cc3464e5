#pragma once

#include "host/drawing/renderer.h"
#include "host/ui/rect.h"

namespace host {

// The root of a user interface. A canvas over the screen has 1280 x 720 points, and its objects use these
// points as positions; a canvas with a higher Order is in front of others. A canvas in the world is drawn by
// the camera together with the renderers. A canvas inside another one is drawn like any other child, unless
// its Order differs: then it is drawn separately.
class Canvas : public Renderer {
public:
    // true: the canvas is in the world. Set this before Awake is called, or use CreateWorldCanvas
    bool InWorld = false;
    bool TakesPointer = true;  // false: the pointer ignores the canvas

    void Fields(FieldList& fields) override;
    void Awake() override;
    void OnEnable() override;
    void OnDisable() override;

    // Returns true if the canvas is drawn in the world, not on the screen. For a canvas inside others, the
    // outermost one decides this.
    bool IsInWorld() const;

    Area Bounds() const override;
    void Draw(const Mat& toScreen) override;
};

Canvas& CreateCanvas(std::string_view name, int order = 0);
// Creates a canvas in the world. `size` is in points; a unit has 135 points, as on the screen with the
// camera's usual size.
Canvas& CreateWorldCanvas(std::string_view name, Object* parent, Vec2 size);

// Converts a position on the screen to the local space of an object, for any kind of canvas.
Vec2 ScreenToLocal(const Object& object, Vec2 place);

// Changes the opacity of its object and all children, or makes the pointer ignore them.
class CanvasGroup : public Component {
public:
    float Alpha = 1;
    bool Interactable = true;   // true: buttons and text fields of the children work
    bool BlocksPointer = true;  // false: the pointer ignores the children
    bool IgnoresParents = false;

    void Fields(FieldList& fields) override;
};

// Hides the parts of its children that are outside its own area. The area must not be rotated.
class Mask : public Component {};

// Base class of everything that is drawn in the area of a Rect. Children are drawn in front of their parent,
// and later siblings in front of earlier ones. The pointer hits the graphic in front.
class Graphic : public Component {
public:
    Color Tint;
    bool TakesPointer = true;
    Color Shade;  // is multiplied with Tint; shows how a control reacts to the pointer

    void Fields(FieldList& fields) override;
    // Draws the graphic. `tint` already includes Shade and the opacity of all groups.
    virtual void Paint(const Mat& toScreen, const Area& area, const Color& tint) = 0;
};

// Returns true if all groups of the object and its parents are interactable.
bool IsInteractable(const Object& object);

// Lets a new world update and draw the user interface in each frame. Call this once for each world, after
// StartInput and StartDrawing.
void StartInterface();

}  // namespace host
