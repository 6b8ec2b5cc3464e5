#pragma once

#include "host/ui/rect.h"

// Groups that arrange the Rects of their children. They work at the end of a frame in which something has
// changed, or when Apply is called; code that needs their numbers reads the fields.
namespace host {

// Base of components that set positions or sizes by their object's content.
class Arranger : public Component {
public:
    void OnEnable() override;
    void OnDisable() override;
    // Does its work now.
    virtual void Apply() = 0;
    // The same, but only if something has changed since the last time. Returns whether it did anything.
    virtual bool ApplyChanged() = 0;
};

struct Padding {
    float Left = 0, Right = 0, Top = 0, Bottom = 0;
};

class LayoutGroup : public Arranger {
public:
    Padding Margin;
    // Where the children are if there is space left: (0, 1) is the upper left.
    Vec2 Align{0, 1};

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void Apply() override;
    bool ApplyChanged() override;
    // The size that the children need, with the margin.
    virtual Vec2 WantedSize() const = 0;

protected:
    virtual void Arrange(const std::vector<Rect*>& children, Vec2 room) = 0;
    // A hash of everything on which the positions depend.
    virtual uint64_t Fingerprint() const;
    std::vector<Rect*>& ActiveChildren() const;
    void PutAt(Rect& child, Vec2 fromTopLeft, Vec2 size);

private:
    uint64_t _seen = 0;
};

// Lays the children out in a row, to the right or downwards.
class LineLayout : public LayoutGroup {
public:
    bool Vertical = false;
    float Spacing = 0;
    bool ControlWidth = false;  // children get the width of the group, or their equal share of it
    bool ControlHeight = false;
    bool Reversed = false;

    void Fields(FieldList& fields) override;
    Vec2 WantedSize() const override;

protected:
    void Arrange(const std::vector<Rect*>& children, Vec2 room) override;
    uint64_t Fingerprint() const override;
};

// Cells of one size, row by row.
class GridLayout : public LayoutGroup {
public:
    Vec2 CellSize{100, 100};
    Vec2 Spacing;
    int Columns = 0;  // 0: as many as fit

    void Fields(FieldList& fields) override;
    Vec2 WantedSize() const override;
    int ColumnCount() const;  // as they fit now

protected:
    void Arrange(const std::vector<Rect*>& children, Vec2 room) override;
    uint64_t Fingerprint() const override;
};

// Sets its Rect's size to what the object needs: for a layout group's children, or a text's words.
class FitContent : public Arranger {
public:
    bool Width = false;
    bool Height = true;
    void Fields(FieldList& fields) override;
    void Apply() override { ApplyChanged(); }
    bool ApplyChanged() override;
};

// Excludes its object from the group's layout.
class IgnoreLayout : public Component {};

// Applies all groups and fitted sizes of the object and its children at once, from the inside outwards.
void RebuildLayout(Object& object);

}  // namespace host
