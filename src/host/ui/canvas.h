#pragma once

#include "host/drawing/renderer.h"
#include "host/ui/rect.h"

namespace host {

// The root of an interface. One over the screen is 1280 x 720 points large, and its objects' places in the
// world are the screen's points; canvases of higher Order cover lower ones. One in the world is drawn by the
// camera among the renderers, a hundred points to a unit.
class Canvas : public Renderer {
public:
    bool InWorld = false;

    void Fields(FieldList& fields) override;
    void Awake() override;
    void OnEnable() override;
    void OnDisable() override;

    Area Bounds() const override;
    void Draw(const Mat& toScreen) override;
};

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

    void Fields(FieldList& fields) override;
    // `alpha` is what the groups above leave of it.
    virtual void Paint(const Mat& toScreen, const Area& area, float alpha) = 0;
};

// Whether every group above lets it work.
bool IsInteractable(const Object& object);

// Joins the frame and the screen, after StartInput and StartDrawing; once a world.
void StartInterface();

}  // namespace host
