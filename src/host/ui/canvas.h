#pragma once

#include "host/drawing/renderer.h"
#include "host/ui/rect.h"

namespace host {

// The root of an interface. A canvas over the screen has 1280 x 720 points, and its objects' positions in the
// world are the screen's points; canvases of higher Order cover lower ones. A canvas in the world is drawn by
// the camera among the renderers. A canvas inside another one is drawn among its siblings, unless its Order
// differs: then it is drawn separately.
class Canvas : public Renderer {
public:
    bool InWorld = false;      // set it before the canvas wakes, or use CreateWorldCanvas
    bool TakesPointer = true;  // false: the pointer hits nothing on it

    void Fields(FieldList& fields) override;
    void Awake() override;
    void OnEnable() override;
    void OnDisable() override;

    // A canvas inside another one is where the outer one is.
    bool IsInWorld() const;

    Area Bounds() const override;
    void Draw(const Mat& toScreen) override;
};

Canvas& CreateCanvas(std::string_view name, int order = 0);
// Its size is in points: 135 to a world unit, as on the screen at the camera's usual size.
Canvas& CreateWorldCanvas(std::string_view name, Object* parent, Vec2 size);

// Converts a position on the screen to the space of an interface object, whatever canvas it is on.
Vec2 ScreenToLocal(const Object& object, Vec2 place);

// Fades its object and all children, or makes the pointer ignore them.
class CanvasGroup : public Component {
public:
    float Alpha = 1;
    bool Interactable = true;   // buttons and fields on the children work
    bool BlocksPointer = true;  // the pointer can hit the children at all
    bool IgnoresParents = false;

    void Fields(FieldList& fields) override;
};

// Cuts its children off outside its own area, which must not be rotated.
class Mask : public Component {};

// Something drawn in a Rect. Children are drawn after their parent, later siblings after earlier ones, and
// the last drawn is the first hit.
class Graphic : public Component {
public:
    Color Tint;
    bool TakesPointer = true;
    Color Shade;  // multiplies the tint: how a control reacts to the pointer

    void Fields(FieldList& fields) override;
    // `tint` includes the shade, and the opacity of the groups above.
    virtual void Paint(const Mat& toScreen, const Area& area, const Color& tint) = 0;
};

// Whether all groups above the object are interactable.
bool IsInteractable(const Object& object);

// Adds the interface to a new world's frame and to the screen's. Call it once for each world, after
// StartInput and StartDrawing.
void StartInterface();

}  // namespace host
