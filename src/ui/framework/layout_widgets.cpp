/*
 * Sizes and places interface objects by computing values from their children, another rectangle or
 * the display. The circle and the grid work only when Layout is called, so a later change to their
 * children has no effect until the next call. The width sum and the size copy are computed again
 * in each Update, and the resolution is chosen once, in Start.
 */
#include "ui/framework/layout_widgets.h"

#include <algorithm>

#include "host/drawing/screen.h"

namespace redev {

void CircleLayout::Fields(FieldList& fields) {
    fields.Add("Children", Children).Add("Raidus", Raidus).Add("OnlyActive", OnlyActive);
}

void CircleLayout::GetChilrden() {
    Children.assign(Owner().Children().begin(), Owner().Children().end());
}

void CircleLayout::Layout() {
    // Without this, children from the last call would be placed twice. Inactive children that are
    // left out get no gap on the circle.
    ActiveChildren.clear();
    std::ranges::copy_if(Children, std::back_inserter(ActiveChildren),
                         [this](const Ref<Object>& child) { return !OnlyActive || child->ActiveSelf(); });
    for (size_t i = 0; i < ActiveChildren.size(); ++i) {
        Object& child = *ActiveChildren[i];
        if (auto* rect = child.Get<Rect>()) {
            rect->SetPivot({0.5f, 0.5f});
        }
        // Adds a quarter turn to each child's share of the full circle. Four children get 90, 180,
        // 270 and 360 degrees: top, left, bottom, right.
        float angle = 2 * kPi * static_cast<float>(i) / static_cast<float>(ActiveChildren.size()) + kPi / 2;
        child.SetLocalPosition(Vec2{std::cos(angle), std::sin(angle)} * Raidus);
    }
}

void GridSnap::Fields(FieldList& fields) {
    fields.Add("Space", Space).Add("Size", Size).Add("Columns", Columns);
}

void GridSnap::Layout() {
    const auto count = static_cast<int>(Owner().Children().size());
    for (int i = 0; i < count; ++i) {
        Object& child = *Owner().Children()[i];
        auto* rect = child.Get<Rect>();
        // Must come before the first place is computed, because Size is part of it. If the first
        // child has no Rect, Size keeps its value.
        if (rect && i == 0) {
            Size = rect->Size();
        }
        // Rows go downwards, so y is negative. With 4 columns, child 5 gets the cell {1, -1}.
        Vec2 cell{static_cast<float>(i % Columns), -static_cast<float>(i / Columns)};
        Vec2 place = (Size + Space) * cell;
        if (rect) {
            rect->SetAnchor({0, 1}).SetPivot({0, 1}).SetSize(Size).SetAnchoredPosition(place);
        } else {
            child.SetLocalPosition(place);
        }
    }
    if (auto* own = Owner().Get<Rect>()) {
        // Rounds up: 5 children in 4 columns need (5 + 3) / 4 = 2 rows. One Space is subtracted
        // below because there is none after the last cell.
        int rows = (count + Columns - 1) / Columns;
        own->SetSize((Size + Space) * Vec2{static_cast<float>(Columns), static_cast<float>(rows)} - Space);
    }
}

void HorizontalContentSizeLayout::Update(float) {
    float width = 0;
    for (const Ref<Rect>& child : Children) {
        width += child->Size().x;
    }
    Parent->SetSize({width, Parent->Size().y});
}

void RectSyncer::Update(float) {
    Owner().Get<Rect>()->SetSize(Target->Size());
}

void AutoAdjustResolution::Start() {
    std::vector<Resolution> offered;
    CollectResolutions(offered);
    // Throws std::out_of_range if the list is empty. In the loop, `>=` lets the last of several
    // equally wide resolutions win.
    Resolution widest = offered.at(0);
    for (const Resolution& one : offered) {
        if (one.Width >= widest.Width) {
            widest = one;
        }
    }
    SetWindow(widest, WindowMode::Fullscreen);
}

}  // namespace redev
