#pragma once

#include "host/ui/rect.h"

// Groups that put the Rects below them in order. They work at the end of a frame in which something has
// changed, or at once when asked to; code that needs their numbers reads the fields.
namespace host {

// Puts something in order by what lies in or below its object.
class Arranger : public Component {
public:
    void OnEnable() override;
    void OnDisable() override;
    // Does its work now.
    virtual void Apply() = 0;
    // The same, unless nothing has changed since. Answers whether it did anything.
    virtual bool ApplyChanged() = 0;
};

struct Padding {
    float Left = 0, Right = 0, Top = 0, Bottom = 0;
};

class LayoutGroup : public Arranger {
public:
    Padding Margin;
    // Where the children lie in the room that is left: (0, 1) is the upper left.
    Vec2 Align{0, 1};

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void Apply() override;
    bool ApplyChanged() override;
    // The size that the children need, with the margin.
    virtual Vec2 WantedSize() const = 0;

protected:
    virtual void Arrange(const std::vector<Rect*>& children, Vec2 room) = 0;
    // Grows with anything that the places depend on.
    virtual uint64_t Fingerprint() const;
    std::vector<Rect*>& ActiveChildren() const;
    void PutAt(Rect& child, Vec2 fromTopLeft, Vec2 size);

private:
    uint64_t _seen = 0;
};

// Lays the children out one behind the other, to the right or downwards.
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

// Sizes its Rect by what the object needs: a layout group's children, or a text's words.
class FitContent : public Arranger {
public:
    bool Width = false;
    bool Height = true;
    void Fields(FieldList& fields) override;
    void Apply() override { ApplyChanged(); }
    bool ApplyChanged() override;
};

// Takes its object out of the group's order.
class IgnoreLayout : public Component {};

// All groups and fitted sizes below, from the inside outwards, now.
void RebuildLayout(Object& object);

}  // namespace host
