#pragma once

#include <cmath>

#include "host/scene/component.h"

namespace host {

// Gives an object of the user interface an area, and places it within the area of its parent. If code moves
// the object itself, AnchoredPosition changes, too. All values are in the units of the parent: points on the
// screen, unless something is scaled.
class Rect : public Component {
public:
    void Fields(FieldList& fields) override;
    void Awake() override;
    void OnParentChanged(bool stayed) override;

    // The points of the parent's area to which the sides are fixed: (0, 0) is the lower left corner, (1, 1)
    // the upper right one.
    Vec2 AnchorMin() const { return _anchorMin; }
    Vec2 AnchorMax() const { return _anchorMax; }
    // The point of the area that is at the object's position, and about which the object rotates and scales.
    Vec2 Pivot() const { return _pivot; }
    // The size minus the distance between the anchors. If both anchors are the same point, this is the whole
    // size.
    Vec2 SizeDelta() const { return _sizeDelta; }
    // Returns the position of the pivot relative to the anchors. If the anchors are two points, the position
    // is relative to a point between them: for a pivot of (0.5, 0.5), the middle.
    Vec2 AnchoredPosition() const;

    Rect& SetAnchors(Vec2 min, Vec2 max);
    Rect& SetAnchor(Vec2 point) { return SetAnchors(point, point); }
    Rect& SetPivot(Vec2 pivot);
    Rect& SetSizeDelta(Vec2 size);
    Rect& SetAnchoredPosition(Vec2 position);
    Rect& SetSize(Vec2 size);  // sets the size of the whole area, whatever the anchors are
    // Makes the area as large as the parent's, except for a margin.
    Rect& Stretch(float margin = 0);

    Vec2 Size() const;
    // Returns the area in local space, relative to the pivot.
    Area Inner() const { return {-Size() * _pivot, Size() * (Vec2{1, 1} - _pivot)}; }
    // Sets `corners` to the positions of the corners in the world: lower left, upper left, upper right, lower
    // right.
    void WorldCorners(Vec3 (&corners)[4]) const;
    // Returns true if the area contains the point. `point` is in the world or, for a canvas over the screen,
    // on the screen.
    bool Contains(Vec2 point) const;

private:
    void Place();
    Vec2 AnchorPoint() const;
    const Rect* Outer() const;

    Vec2 _anchorMin{0.5f, 0.5f}, _anchorMax{0.5f, 0.5f}, _pivot{0.5f, 0.5f};
    Vec2 _sizeDelta{100, 100};
    mutable Vec2 _anchored;
    mutable Vec2 _placed;                    // the local position that the Rect has set on its object
    Vec2 _sizeBelow{NAN, NAN}, _pivotBelow;  // the size and pivot with which the children were last placed
};

// Creates an object with a Rect as a child of `parent`.
Rect& CreateRect(std::string_view name, Object* parent, Vec2 size = {100, 100}, Vec2 position = {});

}  // namespace host
