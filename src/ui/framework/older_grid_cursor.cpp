/*
 * Moves cursors to the highlighted cell and builds menus from rows. The index of a
 * UINavigationGrid is the shared state: the cursors poll it in each frame and ease an object
 * towards the matching place. ActiveCursorIndexerTransforms rewrites the lists of locators,
 * pointer cells and rects in each frame, and one index has to mean the same cell in all three. In
 * a menu of rows, a vertical grid holds the row index, and its Refresh makes
 * UINavigationHorizontals enable the matching row.
 */
#include "ui/framework/older_grid_cursor.h"

#include "framework/collections.h"
#include "framework/game_side.h"
#include "host/base/log.h"
#include "host/ui/layout.h"

namespace redev::quastel {
namespace {

// Returns `member`. If it isn't set yet, first sets it to the component of this class on the same object.
template <class T>
T* GetOrSibling(const Component& component, Ref<T>& member) {
    if (!member) {
        member = component.Owner().Get<T>();
    }
    return member.Get();
}

// The limit on `share` keeps the result between the two points. With 0.2 and a distance of 100,
// the first frame moves 20 and the next 16.
Vec3 Towards(Vec3 from, Vec3 to, float share) {
    return from + (to - from) * Clamp01(share);
}

}  // namespace

// --- Cursors ---

void CursorIndexer::Fields(FieldList& fields) {
    fields.Add("UINavigation2D", UINavigation2D).Add("Cursor", Cursor);
    fields.Add("Space", Space).Add("Lerping", Lerping);
}

void CursorIndexer::LateUpdate(float) {
    const int index = UINavigation2D->Index(), width = UINavigation2D->Width();
    // Index 5 in 3 columns is column 2, row 1, so with the default Space the target is (200, 100).
    // Cell 0 is at the origin of the cursor's parent.
    Vec2 cell{static_cast<float>(index % width), static_cast<float>(index / width)};
    Cursor->SetLocalPosition(Towards(Cursor->LocalPosition(), Space * cell, Lerping));
}

void CursorIndexerTransforms::Fields(FieldList& fields) {
    fields.Add("UINavigation2D", UINavigation2D).Add("Locaotrs", Locaotrs).Add("Cursor", Cursor);
    fields.Add("UINavigationCellForMouseManager", UINavigationCellForMouseManager).Add("Lerping", Lerping);
    fields.Method("EditorSetup", &CursorIndexerTransforms::EditorSetup);
    fields.Method("CollectChildren", &CursorIndexerTransforms::CollectChildren);
    fields.Method("GenerateLocators", &CursorIndexerTransforms::GenerateLocators);
}

void CursorIndexerTransforms::RuntimeUpdate() {
    // A Max of -1 means an empty grid, where Count is 0 and the modulo would divide by zero.
    // Otherwise an index left over from a longer list wraps: 7 with 5 cells becomes 2.
    if (UINavigation2D->Max() != -1) {
        UINavigation2D->SetIndex(UINavigation2D->Index() % UINavigation2D->Count());
    }
    if (Ref<Object> cell = GetOrDefault(Locaotrs, UINavigation2D->Index())) {
        Cursor->SetPosition(Towards(Cursor->Position(), cell->Position(), Lerping));
    }
}

void CursorIndexerTransforms::EditorSetup() {
    Ref<Object> cell = GetOrDefault(Locaotrs, UINavigation2D->Index());
    // Without a cell for the current index, nothing is set up. Past this point the list can't be
    // empty, which the helpers below need because they start from Locaotrs[0].
    if (!cell) {
        return;
    }
    Cursor->SetPosition(cell->Position());
    auto* group = Cursor->GetBelow<CanvasGroup>(true);
    if (!group) {
        group = &Cursor->Add<CanvasGroup>();
    }
    // The cursor lies over its cell, and would otherwise catch the pointer events meant for the
    // cell.
    group->BlocksPointer = group->Interactable = false;
    AttachMouseCellToLocators();
    CheckGridLayout();
    UINavigation2D->OwnMax = CountOf(Locaotrs) - 1;
    // A layout can have room for more columns than there are cells: 5 columns with 3 cells give a
    // width of 3.
    if (UINavigation2D->Count() < UINavigation2D->Width()) {
        UINavigation2D->OwnWidth = UINavigation2D->Count();
    }
    UINavigationCellForMouseManager->Init();
}

void CursorIndexerTransforms::AttachMouseCellToLocators() {
    if (!UINavigationCellForMouseManager) {
        Object& list = *Locaotrs[0]->Parent();
        auto* manager = list.GetBelow<redev::quastel::UINavigationCellForMouseManager>(true);
        UINavigationCellForMouseManager =
            manager ? *manager : list.Add<redev::quastel::UINavigationCellForMouseManager>();
    }
    UINavigationCellForMouseManager->UINavigation2D = UINavigation2D;
    UINavigationCellForMouseManager->SetEnabled(false);
    auto& cells = UINavigationCellForMouseManager->UINavigationCellForMouses;
    // Has one entry per locator, so that position i means the same cell in both lists. An empty
    // locator leaves a gap.
    cells.assign(Locaotrs.size(), {});
    for (size_t i = 0; i < Locaotrs.size(); ++i) {
        if (Locaotrs[i]) {
            auto* cell = Locaotrs[i]->GetBelow<UINavigationCellForMouse>(true);
            cells[i] = cell ? *cell : Locaotrs[i]->Add<UINavigationCellForMouse>();
            cells[i]->UINavigation2D = UINavigation2D;
            cells[i]->Index = static_cast<int>(i);
        }
    }
}

void CursorIndexerTransforms::CollectChildren() {
    Locaotrs.assign(Owner().Children().begin(), Owner().Children().end());
}

void CursorIndexerTransforms::GenerateLocators() {
    Locaotrs.clear();
    for (int i = 0; i < UINavigation2D->Count(); ++i) {
        Locaotrs.emplace_back(CreateRect(std::to_string(i), &Owner()).Owner());
    }
}

bool CursorIndexerTransforms::CheckGridLayout() {
    const Object& list = *Locaotrs[0]->Parent();
    const auto* grid = list.Get<GridLayout>();
    if (!grid) {
        return false;
    }
    // A list 340 wide with cells of 100 and a spacing of 10 gives 3.09, cut to 3 columns. The
    // minimum is 1 because the width is used as a divisor.
    float columns = list.Get<Rect>()->Size().x / (grid->CellSize.x + grid->Spacing.x);
    UINavigation2D->OwnWidth = std::max(1, static_cast<int>(columns));
    return true;
}

void CursorIndexerSpaceSetter::Fields(FieldList& fields) {
    fields.Add("CursorIndexer", CursorIndexer).Add("Target", Target);
}

void CursorIndexerTransformsCellSizeEqualer::Fields(FieldList& fields) {
    fields.Add("CursorIndexerTransforms", CursorIndexerTransforms).Add("Cursor", Cursor);
    fields.Add("ToAddOffeset", ToAddOffeset).Add("Rects", Rects);
}

void CursorIndexerTransformsCellSizeEqualer::CollectRects() {
    Rects.clear();
    for (const Ref<Object>& cell : GetOrSibling(*this, CursorIndexerTransforms)->Locaotrs) {
        Rects.emplace_back(cell ? cell->Get<Rect>() : nullptr);
    }
}

void CursorIndexerTransformsCellSizeEqualer::Update(float) {
    const auto& cells = *GetOrSibling(*this, CursorIndexerTransforms);
    if (!Cursor && cells.Cursor) {
        Cursor = cells.Cursor->Get<Rect>();
    }
    Ref<Rect> cell = GetOrDefault(Rects, cells.UINavigation2D->Index());
    if (cell && Cursor) {
        // The cursor moves to the cell's position, so equal pivots make the two rects line up.
        // With the pivot in the middle, a ToAddOffeset of 10 adds 5 on each side.
        Cursor->SetAnchor({0.5f, 0.5f}).SetPivot(cell->Pivot()).SetSize(cell->Size() + ToAddOffeset);
    }
}

void ActiveCursorIndexerTransforms::Fields(FieldList& fields) {
    fields.Add("CursorIndexerTransforms", CursorIndexerTransforms).Add("All", All);
    fields.Add("CursorIndexerTransformsCellSizeEqualer", CursorIndexerTransformsCellSizeEqualer);
}

void ActiveCursorIndexerTransforms::Update(float) {
    auto& places = CursorIndexerTransforms->Locaotrs;
    auto& cells = CursorIndexerTransforms->UINavigationCellForMouseManager->UINavigationCellForMouses;
    auto* sizes = GetOrSibling(*this, CursorIndexerTransformsCellSizeEqualer);
    // The lists keep the length of All, with the visible cells at the front. If the second of four
    // is hidden, indexes 0 to 2 stand for the first, third and fourth, and the last entry stays
    // empty.
    places.assign(All.size(), {});
    cells.assign(All.size(), {});
    if (sizes) {
        sizes->Rects.assign(All.size(), {});
    }
    ActiveCount = 0;
    for (const Ref<Rect>& one : All) {
        if (!one || !one->Owner().IsActive()) {
            continue;
        }
        places[ActiveCount] = one->Owner();
        cells[ActiveCount] = one->Owner().Get<UINavigationCellForMouse>();
        if (cells[ActiveCount]) {
            cells[ActiveCount]->Index = ActiveCount;
        }
        if (sizes) {
            sizes->Rects[ActiveCount] = one;
        }
        ++ActiveCount;
    }
}

// --- Rows ---

void UINavigationHorizontal::Close() {
    Navs->UINavigationGrid->Close();
}

void UINavigationHorizontalUIButton::Fields(FieldList& fields) {
    UINavigationHorizontal::Fields(fields);
    fields.Add("Buttons", Buttons);
}
void UINavigationHorizontalUIButton::Use() {
    if (Ref<Button> button = GetOrDefault(Buttons, Index())) {
        button->Press();
    }
}

void UINavigationHorizontals::Fields(FieldList& fields) {
    fields.Add("Navs", Navs).Add("UINavigationGrid", UINavigationGrid);
    fields.Add("CursorIndexerTransforms", CursorIndexerTransforms);
}

void UINavigationHorizontals::Refresh(int index) {
    // Read again on each call because ActiveCursorIndexerTransforms can move rows to other
    // indexes. An index outside the list disables every row found.
    const auto& rows = GetOrSibling(*this, CursorIndexerTransforms)->Locaotrs;
    Navs.assign(rows.size(), {});
    for (size_t i = 0; i < rows.size(); ++i) {
        if (rows[i]) {
            Navs[i] = rows[i]->GetBelow<UINavigationHorizontal>(true);
        }
        if (Navs[i]) {
            Navs[i]->SetEnabled(static_cast<int>(i) == index);
        }
    }
}

void UINavigationGridForHorizontals::Fields(FieldList& fields) {
    UINavigationGrid::Fields(fields);
    fields.Add("UINavigationHorizontals", UINavigationHorizontals);
    fields.Add("ActiveCursorIndexerTransforms", ActiveCursorIndexerTransforms);
}

int UINavigationGridForHorizontals::Max() const {
    // Looked up on each call if unset, since a const method can't store it the way GetOrSibling
    // does. If no row is visible, the result is -1, the value that RuntimeUpdate checks for.
    const auto* shown = ActiveCursorIndexerTransforms
                            ? ActiveCursorIndexerTransforms.Get()
                            : Owner().Get<redev::quastel::ActiveCursorIndexerTransforms>();
    return shown ? shown->ActiveCount - 1 : OwnMax;
}

void UINavigationGridForHorizontals::Close() {
    if (IFlowManager::Instance) {
        IFlowManager::Instance->SetCurrent(1);
    }
}

}  // namespace redev::quastel
