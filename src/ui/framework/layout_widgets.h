#pragma once

#include "framework/behaviour.h"
#include "host/ui/rect.h"

// Layout components of the older pages. Those without an Update only work when their page calls them.
namespace redev {

// Lays its children on a circle, anticlockwise from the top.
class CircleLayout : public Component {
public:
    std::vector<Ref<Object>> Children;
    float Raidus = 100;
    bool OnlyActive = true;
    std::vector<Ref<Object>> ActiveChildren;  // the children that Layout placed last

    void Fields(FieldList& fields) override;
    void GetChilrden();
    void Layout();
};

// Lays its children in rows of equal cells, and resizes its own area to fit them.
class GridSnap : public RedevBehaviour {
public:
    Vec2 Space;  // distances between the cells
    Vec2 Size;   // size of a cell; if there are children, the size of the first one is used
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

// Keeps its rectangle as large as another one.
class RectSyncer : public Component {
public:
    Ref<Rect> Target;

    void Fields(FieldList& fields) override { fields.Add("Target", Target); }
    void Update(float dt) override;
};

// Switches to full screen, in the widest size that the screen offers.
class AutoAdjustResolution : public Component {
public:
    void Start() override;
};

}  // namespace redev
