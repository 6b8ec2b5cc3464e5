#pragma once

#include "framework/behaviour.h"
#include "host/ui/rect.h"

// Layout components for the older pages. If a component has a Layout function, its page must call it. The
// others work by themselves.
namespace redev {

// Places its children on a circle, counter-clockwise, beginning at the top.
class CircleLayout : public Component {
public:
    std::vector<Ref<Object>> Children;
    float Raidus = 100;
    bool OnlyActive = true;
    std::vector<Ref<Object>> ActiveChildren;  // the children that Layout has last placed

    void Fields(FieldList& fields) override;
    void GetChilrden();
    void Layout();
};

// Places its children in rows of cells with the same size, and changes the size of its own area so that they
// fit.
class GridSnap : public RedevBehaviour {
public:
    Vec2 Space;  // distances between the cells
    Vec2 Size;   // size of a cell; if there are children, replaced by the size of the first one
    int Columns = 4;

    void Fields(FieldList& fields) override;
    void Layout();
};

// Makes Parent as wide as all Children together.
class HorizontalContentSizeLayout : public Component {
public:
    std::vector<Ref<Rect>> Children;
    Ref<Rect> Parent;

    void Fields(FieldList& fields) override { fields.Add("Children", Children).Add("Parent", Parent); }
    void Update(float dt) override;
};

// Keeps its own rectangle at the size of another rectangle.
class RectSyncer : public Component {
public:
    Ref<Rect> Target;

    void Fields(FieldList& fields) override { fields.Add("Target", Target); }
    void Update(float dt) override;
};

// Switches to full screen, with the widest resolution that the display offers.
class AutoAdjustResolution : public Component {
public:
    void Start() override;
};

}  // namespace redev
