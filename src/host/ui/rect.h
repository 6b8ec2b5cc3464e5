#pragma once

#include <cmath>

#include "host/scene/component.h"

namespace host {

// Gives an object of the user interface an area, and places it within its parent's. The object's transform
// follows: moving the object itself changes AnchoredPosition, too. All values are the parent's units, which
// are points of the screen unless something is scaled.
class Rect : public Component {
public:
    void Fields(FieldList& fields) override;
    void Awake() override;
    void OnParentChanged(bool stayed) override;

    // The points of the parent's area to which the four sides are fixed: (0, 0) is its lower left corner, (1,
    // 1) its upper right.
    Vec2 AnchorMin() const { return _anchorMin; }
    Vec2 AnchorMax() const { return _anchorMax; }
    // The object's position within its own area, and the point about which it rotates and scales.
    Vec2 Pivot() const { return _pivot; }
    // The size in addition to the distance of the anchors; the whole size if they are one point.
    Vec2 SizeDelta() const { return _sizeDelta; }
    // The pivot's position, relative to the same point between the anchors.
    Vec2 AnchoredPosition() const;

    Rect& SetAnchors(Vec2 min, Vec2 max);
    Rect& SetAnchor(Vec2 point) { return SetAnchors(point, point); }
    Rect& SetPivot(Vec2 pivot);
    Rect& SetSizeDelta(Vec2 size);
    Rect& SetAnchoredPosition(Vec2 position);
    Rect& SetSize(Vec2 size);  // whatever the anchors span
    // Fills the parent but for a margin.
    Rect& Stretch(float margin = 0);

    Vec2 Size() const;
    // The area in its own space, around the pivot.
    Area Inner() const { return {-Size() * _pivot, Size() * (Vec2{1, 1} - _pivot)}; }
    // Sets `corners` to the lower left, upper left, upper right and lower right corner in the world.
    void WorldCorners(Vec3 (&corners)[4]) const;
    // `point` is in the world or, for a canvas over the screen, on the screen.
    bool Contains(Vec2 point) const;

private:
    void Place();
    Vec2 AnchorPoint() const;
    const Rect* Outer() const;

    Vec2 _anchorMin{0.5f, 0.5f}, _anchorMax{0.5f, 0.5f}, _pivot{0.5f, 0.5f};
    Vec2 _sizeDelta{100, 100};
    mutable Vec2 _anchored;
    mutable Vec2 _placed;                    // the local position that it last gave its object
    Vec2 _sizeBelow{NAN, NAN}, _pivotBelow;  // the area for which the children were last placed
};

// Creates an object with a Rect below a parent.
Rect& CreateRect(std::string_view name, Object* parent, Vec2 size = {100, 100}, Vec2 position = {});

}  // namespace host
