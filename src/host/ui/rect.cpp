/*
 * Works out where a rectangle lies within its parent's and writes that to the object's local
 * position. The setters change fields and end in Place, which places the object and then, if its
 * size or pivot has changed, the Rects of its children. Sizes are read up the chain of parents,
 * while placement runs down it. _anchored and _placed belong together: AnchoredPosition compares
 * _placed with the object's real position and adds the difference to _anchored.
 */
#include "host/ui/rect.h"

#include "host/scene/object.h"

namespace host {

void Rect::Fields(FieldList& fields) {
    // _placed goes with _anchored, because AnchoredPosition would take a mismatch between _placed
    // and the object's position for a move.
    fields.Add("AnchorMin", _anchorMin).Add("AnchorMax", _anchorMax).Add("Pivot", _pivot);
    fields.Add("SizeDelta", _sizeDelta).Add("AnchoredPosition", _anchored).Add("Placed", _placed);
}

void Rect::Awake() {
    Place();
}

void Rect::OnParentChanged(bool stayed) {
    // Recomputes the offset from the new parent's anchor point, so that Place leaves the object
    // where it is. Otherwise the offset is kept and the object moves.
    if (stayed) {
        _placed = Owner().LocalPosition().XY();
        _anchored = _placed - AnchorPoint();
    }
    Place();
}

// Returns the Rect of the parent, or null.
const Rect* Rect::Outer() const {
    const Object* parent = Owner().Parent();
    return parent ? parent->Get<Rect>() : nullptr;
}

Vec2 Rect::Size() const {
    const Rect* outer = _anchorMin != _anchorMax ? Outer() : nullptr;
    // In a parent 200 wide, anchors at 0 and 1 with a delta of -20 give 180.
    return outer ? outer->Size() * (_anchorMax - _anchorMin) + _sizeDelta : _sizeDelta;
}

// Returns the point to which AnchoredPosition is relative, in the parent's space.
Vec2 Rect::AnchorPoint() const {
    Vec2 share = _anchorMin + (_anchorMax - _anchorMin) * _pivot;
    const Rect* outer = Outer();
    // The parent's origin is its pivot. In a parent 200 wide with pivot 0.5, a share of 0 gives
    // 200 * (0 - 0.5) = -100, the left edge.
    return outer && share != outer->_pivot ? outer->Size() * (share - outer->_pivot) : Vec2{};
}

Vec2 Rect::AnchoredPosition() const {
    Vec2 place = Owner().LocalPosition().XY();
    _anchored += place - _placed;
    _placed = place;
    return _anchored;
}

// Sets the position of the object. If its area has changed, also places the Rects of its children.
void Rect::Place() {
    AnchoredPosition();  // takes over a position that code has set on the object
    _placed = AnchorPoint() + _anchored;
    if (Owner().LocalPosition().XY() != _placed) {
        Owner().SetLocalPosition({_placed, Owner().LocalPosition().z});
    }
    Vec2 size = Size();
    // Children depend only on this size and pivot, so a mere move ends here. The initial NAN
    // equals nothing, so the first call always goes on to the children.
    if (size == _sizeBelow && _pivot == _pivotBelow) {
        return;
    }
    _sizeBelow = size;
    _pivotBelow = _pivot;
    for (Object* child : Owner().Children()) {
        if (Rect* rect = child->Get<Rect>()) {
            rect->Place();
        }
    }
}

Rect& Rect::SetAnchors(Vec2 min, Vec2 max) {
    AnchoredPosition();
    _anchorMin = min;
    _anchorMax = max;
    Place();
    return *this;
}

Rect& Rect::SetPivot(Vec2 pivot) {
    AnchoredPosition();
    _pivot = pivot;
    Place();
    return *this;
}

Rect& Rect::SetSizeDelta(Vec2 size) {
    if (size != _sizeDelta) {
        _sizeDelta = size;
        Place();
    }
    return *this;
}

Rect& Rect::SetSize(Vec2 size) {
    return SetSizeDelta(_sizeDelta + size - Size());
}

Rect& Rect::SetAnchoredPosition(Vec2 position) {
    // Absorbs an outside move first; otherwise Place would add it to the new position.
    AnchoredPosition();
    _anchored = position;
    Place();
    return *this;
}

Rect& Rect::Stretch(float margin) {
    // Set directly, so that the area is first placed with both the new size and the new anchors.
    _sizeDelta = {-2 * margin, -2 * margin};
    SetAnchors({0, 0}, {1, 1});
    return SetAnchoredPosition({0, 0});
}

void Rect::WorldCorners(Vec3 (&corners)[4]) const {
    Area inner = Inner();
    const Mat& world = Owner().World();
    corners[0] = world.Point(inner.min);
    corners[1] = world.Point({inner.min.x, inner.max.y});
    corners[2] = world.Point(inner.max);
    corners[3] = world.Point({inner.max.x, inner.min.y});
}

bool Rect::Contains(Vec2 point) const {
    return Inner().Contains(Owner().ToLocal(point).XY());
}

Rect& CreateRect(std::string_view name, Object* parent, Vec2 size, Vec2 position) {
    Rect& rect = CreateObject(name, parent).Add<Rect>();
    rect.SetSizeDelta(size);
    rect.SetAnchoredPosition(position);
    return rect;
}

}  // namespace host
