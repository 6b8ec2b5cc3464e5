#pragma once

#include "host/ui/rect.h"

// Groups that arrange the Rects of their children. They do this at the end of a frame in which something has
// changed, or when Apply is called.
namespace host {

// Base class of components that set positions or sizes according to the content of their object.
class Arranger : public Component {
public:
    void OnEnable() override;
    void OnDisable() override;
    // Updates the layout at once.
    virtual void Apply() = 0;
    // Updates the layout if something has changed since the last time. Returns true if it was updated.
    virtual bool ApplyChanged() = 0;
};

struct Padding {
    float Left = 0, Right = 0, Top = 0, Bottom = 0;
};

class LayoutGroup : public Arranger {
public:
    Padding Margin;
    // Where the children are placed if there is space left; (0, 1): at the upper left.
    Vec2 Align{0, 1};

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void Apply() override;
    bool ApplyChanged() override;
    // Returns the size that the children need, including the margin.
    virtual Vec2 WantedSize() const = 0;

protected:
    virtual void Arrange(const std::vector<Rect*>& children, Vec2 room) = 0;
    // Returns a hash of all values on which the layout depends. When it changes, the children are arranged
    // again.
    virtual uint64_t Fingerprint() const;
    std::vector<Rect*>& ActiveChildren() const;
    void PutAt(Rect& child, Vec2 fromTopLeft, Vec2 size);

private:
    uint64_t _seen = 0;
};

// Arranges the children in a line, to the right or downwards.
class LineLayout : public LayoutGroup {
public:
    bool Vertical = false;
    float Spacing = 0;
    bool ControlWidth = false;  // true: children share the group's width; in a column, each gets all of it
    bool ControlHeight = false;
    bool Reversed = false;

    void Fields(FieldList& fields) override;
    Vec2 WantedSize() const override;

protected:
    void Arrange(const std::vector<Rect*>& children, Vec2 room) override;
    uint64_t Fingerprint() const override;
};

// Arranges the children in cells of equal size, row by row.
class GridLayout : public LayoutGroup {
public:
    Vec2 CellSize{100, 100};
    Vec2 Spacing;
    int Columns = 0;  // 0: as many as fit

    void Fields(FieldList& fields) override;
    Vec2 WantedSize() const override;
    int ColumnCount() const;  // how many columns there are at the present width

protected:
    void Arrange(const std::vector<Rect*>& children, Vec2 room) override;
    uint64_t Fingerprint() const override;
};

// Sets the size of its Rect to what the content needs: the children of a layout group, or a text.
class FitContent : public Arranger {
public:
    bool Width = false;
    bool Height = true;
    void Fields(FieldList& fields) override;
    void Apply() override { ApplyChanged(); }
    bool ApplyChanged() override;
};

// Excludes its object from the layout of the parent's group.
class IgnoreLayout : public Component {};

// Updates the layouts of the object and all its children at once, from the inside outwards.
void RebuildLayout(Object& object);

}  // namespace host
