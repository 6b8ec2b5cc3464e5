/*
 * Keeps a list of the enabled arrangers and, on each call of StepLayouts, lets them set sizes and
 * positions from the innermost object outwards until nothing changes. Groups notice a change by
 * comparing a hash of their inputs with the one from their last run, while FitContent compares the
 * wanted size with the present one. RebuildLayout does the same work at once for one object and
 * its descendants, without using the list. The groups calculate places from the upper left with y
 * downwards, and PutAt converts these to the Rect's upward y.
 */
#include "host/ui/layout.h"

#include <algorithm>
#include <bit>

#include "host/scene/object.h"
#include "host/ui/graphics.h"
#include "host/ui/interface_state.h"

namespace host {
namespace {

// The greatest number of times that all layouts are checked in one frame. Several may be necessary, because
// the size of one layout may depend on that of another.
constexpr int kMaxPasses = 4;

// Not owned. StepLayouts iterates over this directly, so no arranger may be enabled or disabled
// while ApplyChanged runs.
std::vector<Arranger*> arrangers;

// The result depends on the order of the calls, so children that swap places give a different
// print.
uint64_t Mix(uint64_t print, uint64_t value) {
    return (print ^ value) * 0x100000001b3ull;
}
uint64_t Mix(uint64_t print, float value) {
    return Mix(print, uint64_t{std::bit_cast<uint32_t>(value)});
}
uint64_t Mix(uint64_t print, Vec2 value) {
    return Mix(Mix(print, value.x), value.y);
}

int DepthOf(const Object& object) {
    int depth = 0;
    for (const Object* at = &object; at; at = at->Parent()) {
        ++depth;
    }
    return depth;
}

// Inner layouts come first, because outer ones need their sizes. On the same object, FitContent comes before
// the group, because the group arranges its children in the size that FitContent sets.
bool IsEarlier(const Arranger* a, const Arranger* b) {
    int depthA = DepthOf(a->Owner()), depthB = DepthOf(b->Owner());
    if (depthA != depthB) {
        return depthA > depthB;
    }
    // The flags are true for everything except FitContent. If they differ, `a` is earlier exactly
    // when `b` is the group; otherwise Sequence decides, so that the order is unambiguous.
    bool groupA = a->Class().Index != ClassOf<FitContent>().Index;
    bool groupB = b->Class().Index != ClassOf<FitContent>().Index;
    return groupA != groupB ? groupB : a->Sequence() < b->Sequence();
}

}  // namespace

void StepLayouts() {
    // Checked on every call, because a new parent changes an object's depth without changing this
    // list.
    if (!std::is_sorted(arrangers.begin(), arrangers.end(), IsEarlier)) {
        std::sort(arrangers.begin(), arrangers.end(), IsEarlier);
    }
    // An outer group can resize a child whose own layout has already had its turn in this pass;
    // the next pass catches that. What is still unsettled after the last pass is found again on
    // the next call.
    bool changed = true;
    for (int pass = 0; changed && pass < kMaxPasses; ++pass) {
        changed = false;
        for (Arranger* arranger : arrangers) {
            changed |= arranger->ApplyChanged();
        }
    }
}

void Arranger::OnEnable() {
    arrangers.push_back(this);
}
void Arranger::OnDisable() {
    std::erase(arrangers, this);
}

// Goes through the tree only once: if a group here resizes a child, the child's own layout follows
// in StepLayouts.
void RebuildLayout(Object& object) {
    for (Object* child : object.Children()) {
        if (child->IsActive()) {
            RebuildLayout(*child);
        }
    }
    if (auto* fit = object.Get<FitContent>()) {
        fit->Apply();
    }
    if (auto* group = object.Get<LayoutGroup>()) {
        group->Apply();
    }
}

// --- What all groups share ---

void LayoutGroup::Fields(FieldList& fields) {
    fields.Add("Margin", Margin).Add("Align", Align);
}
void LayoutGroup::OnEnable() {
    Arranger::OnEnable();
    // Makes the next ApplyChanged arrange the children even if no size has changed, since the
    // fingerprint doesn't cover their positions.
    _seen = 0;
}

bool LayoutGroup::ApplyChanged() {
    if (Fingerprint() == _seen) {
        return false;
    }
    Apply();
    return true;
}

// The vector is shared by all groups, and the next call on any of them overwrites it. Callers that
// run other layout code while using it need a copy.
std::vector<Rect*>& LayoutGroup::ActiveChildren() const {
    static std::vector<Rect*> children;
    children.clear();
    for (Object* child : Owner().Children()) {
        Rect* rect = child->ActiveSelf() ? child->Get<Rect>() : nullptr;
        if (rect && !child->Get<IgnoreLayout>()) {
            children.push_back(rect);
        }
    }
    return children;
}

uint64_t LayoutGroup::Fingerprint() const {
    const Rect* own = Owner().Get<Rect>();
    uint64_t print = Mix(0xcbf29ce484222325ull, own ? own->Size() : Vec2{});
    print = Mix(Mix(Mix(print, Align), Vec2{Margin.Left, Margin.Right}), Vec2{Margin.Top, Margin.Bottom});
    for (Rect* child : ActiveChildren()) {
        print = Mix(Mix(print, child->Sequence()), child->Size());
    }
    return print;
}

void LayoutGroup::Apply() {
    Rect* own = Owner().Get<Rect>();
    if (!own) {
        return;
    }
    // A copy, because GridLayout::Arrange calls WantedSize, which refills the shared vector.
    std::vector<Rect*> children = ActiveChildren();
    Arrange(children, own->Size() - Vec2{Margin.Left + Margin.Right, Margin.Top + Margin.Bottom});
    // Taken after arranging, because Arrange may resize the children and their sizes are part of
    // the print. An earlier print would cause a needless second run.
    _seen = Fingerprint();
}

// `fromTopLeft` excludes the margin. Example: with margins of 10, place (0, 0), size (100, 40) and
// a pivot in the middle, the anchored position is (60, -30).
void LayoutGroup::PutAt(Rect& child, Vec2 fromTopLeft, Vec2 size) {
    if (child.AnchorMin() != Vec2{0, 1} || child.AnchorMax() != Vec2{0, 1}) {
        child.SetAnchor({0, 1});
    }
    child.SetSizeDelta(size);
    Vec2 pivot = child.Pivot();
    child.SetAnchoredPosition({Margin.Left + fromTopLeft.x + size.x * pivot.x,
                               -(Margin.Top + fromTopLeft.y + size.y * (1 - pivot.y))});
}

// --- In a line ---

void LineLayout::Fields(FieldList& fields) {
    LayoutGroup::Fields(fields);
    fields.Add("Vertical", Vertical).Add("Spacing", Spacing).Add("Reversed", Reversed);
    fields.Add("ControlWidth", ControlWidth).Add("ControlHeight", ControlHeight);
}

uint64_t LineLayout::Fingerprint() const {
    uint64_t flags = Vertical | ControlWidth << 1 | ControlHeight << 2 | Reversed << 3;
    return Mix(Mix(LayoutGroup::Fingerprint(), Spacing), flags);
}

Vec2 LineLayout::WantedSize() const {
    Vec2 sum, most;
    const std::vector<Rect*>& children = ActiveChildren();
    for (Rect* child : children) {
        Vec2 size = child->Size();
        sum += size;
        most = {std::max(most.x, size.x), std::max(most.y, size.y)};
    }
    // Converted to int before subtracting, since an unsigned 0 - 1 would wrap around to a huge
    // number.
    float gaps = Spacing * static_cast<float>(std::max<int>(0, static_cast<int>(children.size()) - 1));
    return Vec2{Margin.Left + Margin.Right, Margin.Top + Margin.Bottom} +
           (Vertical ? Vec2{most.x, sum.y + gaps} : Vec2{sum.x + gaps, most.y});
}

void LineLayout::Arrange(const std::vector<Rect*>& children, Vec2 room) {
    if (children.empty()) {
        return;
    }
    auto count = static_cast<float>(children.size());
    bool fills = Vertical ? ControlHeight : ControlWidth;
    // The length left for the children without the gaps: 3 children in a row 320 wide with spacing
    // 10 have 300, or 100 each if ControlWidth is set.
    float length = (Vertical ? room.y : room.x) - Spacing * (count - 1);
    float used = 0;
    for (Rect* child : children) {
        used += Vertical ? child->Size().y : child->Size().x;
    }
    // Free length exists only if the children keep their own lengths. It is negative if they don't
    // fit; then an alignment to the end moves the first child out beyond the start.
    float at = fills ? 0 : (length - used) * (Vertical ? 1 - Align.y : Align.x);
    for (size_t i = 0; i < children.size(); ++i) {
        Rect& child = *children[Reversed ? children.size() - 1 - i : i];
        Vec2 size = child.Size();
        size.x = ControlWidth ? (Vertical ? room.x : length / count) : size.x;
        size.y = ControlHeight ? (Vertical ? length / count : room.y) : size.y;
        Vec2 place =
            Vertical ? Vec2{(room.x - size.x) * Align.x, at} : Vec2{at, (room.y - size.y) * (1 - Align.y)};
        PutAt(child, place, size);
        at += (Vertical ? size.y : size.x) + Spacing;
    }
}

// --- In a grid ---

void GridLayout::Fields(FieldList& fields) {
    LayoutGroup::Fields(fields);
    fields.Add("CellSize", CellSize).Add("Spacing", Spacing).Add("Columns", Columns);
}

uint64_t GridLayout::Fingerprint() const {
    return Mix(Mix(Mix(LayoutGroup::Fingerprint(), CellSize), Spacing), static_cast<uint64_t>(Columns));
}

int GridLayout::ColumnCount() const {
    if (Columns > 0) {
        return Columns;
    }
    const Rect* own = Owner().Get<Rect>();
    float width = (own ? own->Size().x : 0) - Margin.Left - Margin.Right;
    // n columns have only n - 1 gaps, so one more spacing is added before dividing: width 320,
    // cells of 100 and spacing 10 give 330 / 110 = 3. The small addend keeps rounding errors from
    // losing a column. The result is at least 1 because other methods divide by it.
    return std::max(1,
                    static_cast<int>((width + Spacing.x + 0.001f) / std::max(1.0f, CellSize.x + Spacing.x)));
}

Vec2 GridLayout::WantedSize() const {
    int count = static_cast<int>(ActiveChildren().size()), columns = ColumnCount();
    // Rounds up: 7 children in 3 columns need (7 + 2) / 3 = 3 rows.
    auto rows = static_cast<float>((count + columns - 1) / columns);
    auto wide = static_cast<float>(std::min(count, columns));
    Vec2 cells = (CellSize + Spacing) * Vec2{wide, rows} - (count > 0 ? Spacing : Vec2{});
    return cells + Vec2{Margin.Left + Margin.Right, Margin.Top + Margin.Bottom};
}

void GridLayout::Arrange(const std::vector<Rect*>& children, Vec2 room) {
    auto columns = static_cast<size_t>(ColumnCount());
    Vec2 used = WantedSize() - Vec2{Margin.Left + Margin.Right, Margin.Top + Margin.Bottom};
    // The block of cells is aligned as a whole, so an incomplete last row still begins at the
    // left.
    Vec2 start = (room - used) * Vec2{Align.x, 1 - Align.y};
    for (size_t i = 0; i < children.size(); ++i) {
        Vec2 cell{static_cast<float>(i % columns), static_cast<float>(i / columns)};
        PutAt(*children[i], start + (CellSize + Spacing) * cell, CellSize);
    }
}

// --- Fitting ---

void FitContent::Fields(FieldList& fields) {
    fields.Add("Width", Width).Add("Height", Height);
}

bool FitContent::ApplyChanged() {
    Rect* rect = Owner().Get<Rect>();
    if (!rect) {
        return false;
    }
    Vec2 size = rect->Size(), wanted = size;
    if (auto* group = Owner().Get<LayoutGroup>()) {
        wanted = group->WantedSize();
    } else if (auto* text = Owner().Get<Text>()) {
        // If the width is fitted too, the text is measured without a limit; otherwise its lines
        // are broken at the present width and only the height follows.
        wanted = text->WantedSize(Width ? 0 : size.x);
    }
    wanted = {Width ? wanted.x : size.x, Height ? wanted.y : size.y};
    // The tolerance keeps tiny rounding differences from counting as changes and using up passes.
    if (Distance(wanted, size) < 0.01f) {
        return false;
    }
    rect->SetSize(wanted);
    return true;
}

}  // namespace host
