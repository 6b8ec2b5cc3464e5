#pragma once

#include "host/drawing/renderer.h"
#include "host/ui/rect.h"

namespace host {

// The root of an interface. One over the screen is 1280 x 720 points large, and its objects' places in the
// world are the screen's points; canvases of higher Order cover lower ones. One in the world is drawn by the
// camera among the renderers. A canvas below another is drawn at its place among the siblings, unless its
// Order differs: then it has a turn of its own.
class Canvas : public Renderer {
public:
    bool InWorld = false;      // set it before the canvas wakes, or use CreateWorldCanvas
    bool TakesPointer = true;  // false: nothing on it is ever hit

    void Fields(FieldList& fields) override;
    void Awake() override;
    void OnEnable() override;
    void OnDisable() override;

    // Canvases below another lie where that one lies.
    bool IsInWorld() const;

    Area Bounds() const override;
    void Draw(const Mat& toScreen) override;
};

Canvas& CreateCanvas(std::string_view name, int order = 0);
// Its size is in points: 135 to a world unit, as on the screen at the camera's usual size.
Canvas& CreateWorldCanvas(std::string_view name, Object* parent, Vec2 size);

// Where a place of the screen lies in the space of an object of the interface, whatever canvas it is on.
Vec2 ScreenToLocal(const Object& object, Vec2 place);

// Fades, or takes from the pointer, all that lies below it.
class CanvasGroup : public Component {
public:
    float Alpha = 1;
    bool Interactable = true;   // buttons and fields below work
    bool BlocksPointer = true;  // what lies below can be hit at all
    bool IgnoresParents = false;

    void Fields(FieldList& fields) override;
};

// Shows only what lies within its own area. That area must not be turned.
class Mask : public Component {};

// Something drawn in a Rect. Children are drawn after their parent, later siblings after earlier ones, and
// the last drawn is the first hit.
class Graphic : public Component {
public:
    Color Tint;
    bool TakesPointer = true;
    Color Shade;  // on top of the tint: how a control answers the pointer

    void Fields(FieldList& fields) override;
    // `tint` is its own, with the shade and what the groups above leave of it.
    virtual void Paint(const Mat& toScreen, const Area& area, const Color& tint) = 0;
};

// Whether every group above the object lets it work.
bool IsInteractable(const Object& object);

// Joins the frame and the screen, after StartInput and StartDrawing; once a world.
void StartInterface();

}  // namespace host
