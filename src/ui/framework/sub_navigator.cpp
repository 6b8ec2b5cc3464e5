/*
 * Moves a cursor between the lists of a page and reports what is under it. SubNavigators owns the
 * lists, and Apply adds a plain list for a path that has none. Apply also keeps a pointer to the
 * collection, which must therefore outlive later calls of Shift. Shift finds the neighbour in the
 * table of paths, and that list then puts its own Index at the edge. Hover works separately, on
 * handlers and markers found by path, and needs Initalize first to find the markers.
 */
#include "ui/framework/sub_navigator.h"

#include <algorithm>
#include <stdexcept>

#include "framework/collections.h"
#include "host/scene/object.h"
#include "host/ui/layout.h"

namespace pellorin {

// --- Lists ---

void SubNavigator::TransitFrom(NEWS news) {
    // Needs a Width above 0. With Width 4, Height 3 and Index 6, the cursor is in column 2, row 1.
    // A move to the north enters at the bottom, so Index becomes 2 + 2 * 4 = 10.
    int column = Index % Width, row = Index / Width;
    switch (news) {
        case NEWS::North:
            row = Height - 1;
            break;
        case NEWS::East:
            column = 0;
            break;
        case NEWS::West:
            column = Width - 1;
            break;
        case NEWS::South:
            row = 0;
            break;
    }
    Index = column + row * Width;
}

void SubNavigator::SetSizeByLayoutGroup(int cells, const Object& parent) {
    Width = std::max(1, cells);
    Height = 1;
    // Five cells in a vertical line give Width 1 and Height 5.
    if (auto* line = parent.Get<LineLayout>(); line && line->Vertical) {
        std::swap(Width, Height);
    }
    if (auto* grid = parent.Get<GridLayout>()) {
        const float room = parent.Get<Rect>()->Size().x, cell = grid->CellSize.x, gap = grid->Spacing.x;
        int columns = 0;
        // If cell + gap were 0, the sum would stay the same for any number of columns and the loop
        // might not end. With cells of 100, gaps of 10 and a width of 330, three columns need 320
        // and fit, but four need 430.
        while (cell + gap > 0 &&
               cell * static_cast<float>(columns + 1) + gap * static_cast<float>(columns) < room) {
            ++columns;
        }
        Width = std::max(1, columns);
        // Rounds up, so that a partly filled last row counts: 7 children in 3 columns give 3 rows.
        Height = (CountOf(parent.Children()) + Width - 1) / Width;
    }
}

SubNavigatorPlain::SubNavigatorPlain(std::string path, const Object& root) : _path(std::move(path)) {
    const Object* list = root.Find(_path);
    if (!list) {
        throw std::invalid_argument("a page has no list '" + _path + "'");
    }
    for (Object* child : list->Children()) {
        _rects.emplace_back(child->Get<Rect>());
    }
    SetSizeByLayoutGroup(CountOf(_rects), *list);
}

Rect* SubNavigatorPlain::CurrentHover() const {
    return GetOrDefault(_rects, Index).Get();
}

SubNavigatorCellGenerator::SubNavigatorCellGenerator(NodeCellGenerator& cells) : _cells(cells) {
    // Without a parent object, Width and Height keep their defaults. The generator is held by
    // reference and must outlive this navigator.
    if (cells.Parent) {
        SetSizeByLayoutGroup(CountOf(cells.Cells), *cells.Parent);
    }
}

// Includes hidden cells, so a position in this result can differ from Index, which counts only
// active cells.
std::vector<Ref<Rect>> SubNavigatorCellGenerator::Rects() const {
    std::vector<Ref<Rect>> rects;
    for (const auto& cell : _cells.Cells) {
        rects.push_back(cell->RectTransform);
    }
    return rects;
}

const UICell* SubNavigatorCellGenerator::Current() const {
    int shown = 0;
    for (const auto& cell : _cells.Cells) {
        // The counter grows only for active cells, because && stops earlier for the others. If the
        // second of three cells is hidden, Index 1 means the third.
        if (cell->RectTransform && cell->RectTransform->Owner().ActiveSelf() && shown++ == Index) {
            return cell.get();
        }
    }
    return nullptr;
}
Rect* SubNavigatorCellGenerator::CurrentHover() const {
    const UICell* cell = Current();
    return cell ? cell->RectTransform.Get() : nullptr;
}
PageItem SubNavigatorCellGenerator::GetCurrentData() const {
    const UICell* cell = Current();
    return cell ? cell->Data : PageItem();
}

SubNavigator* SubNavigators::Find(std::string_view path) const {
    auto found = std::ranges::find_if(_all, [path](const auto& one) { return one->Path() == path; });
    return found == _all.end() ? nullptr : found->get();
}
void SubNavigators::Add(std::unique_ptr<SubNavigator> one) {
    if (!Find(one->Path())) {
        // The vector holds pointers, so a SubNavigator* from Find stays valid when more lists are
        // added, until Clear.
        _all.push_back(std::move(one));
    }
}

// --- Which list lies beside which ---

std::vector<SubNavigator*> NavigatorLayoutSibling::Apply(SubNavigators& lists, const Object& root) {
    _lists = &lists;
    size_t width = 0;
    for (const auto& row : _paths) {
        width = std::max(width, row.size());
    }
    std::vector<SubNavigator*> applied;
    for (int column = 0; column < static_cast<int>(width); ++column) {
        for (int row = 0; row < CountOf(_paths); ++row) {
            const std::string* path = PathAt({column, row});
            if (!path) {
                continue;
            }
            if (!lists.Find(*path)) {
                lists.Add(std::make_unique<SubNavigatorPlain>(*path, root));
            }
            // A list that spans several rows is returned once for each of them: the rows {A, B}
            // and {A, C} give A, A, B, C.
            applied.push_back(lists.Find(*path));
        }
    }
    return applied;
}

const std::string* NavigatorLayoutSibling::PathAt(Place place) const {
    // The row is checked before it is used to read the row's length, because rows can have
    // different lengths.
    if (place.Row < 0 || place.Row >= CountOf(_paths) || place.Column < 0 ||
        place.Column >= CountOf(_paths[place.Row]) || _paths[place.Row][place.Column].empty()) {
        return nullptr;
    }
    return &_paths[place.Row][place.Column];
}

SubNavigator* NavigatorLayoutSibling::At(Place place) const {
    const std::string* path = PathAt(place);
    return path && _lists ? _lists->Find(*path) : nullptr;
}

// The leftmost column wins, and the upper row if columns are equal. An unknown path gives column
// 0, row 0.
NavigatorLayoutSibling::Place NavigatorLayoutSibling::PlaceOf(std::string_view path) const {
    Place first;
    int firstColumn = std::numeric_limits<int>::max();
    for (int row = 0; row < CountOf(_paths); ++row) {
        auto found = std::ranges::find(_paths[row], path);
        int column = static_cast<int>(found - _paths[row].begin());
        if (found != _paths[row].end() && column < firstColumn) {
            first = {column, row};
            firstColumn = column;
        }
    }
    return first;
}

SubNavigator* NavigatorLayoutSibling::Shift(NEWS news, std::string_view path) {
    // A list can fill several places, so the remembered one is kept while it still has this path.
    // With the rows {A, B} and {A, C}, a cursor that came from C to A returns to C, whereas
    // PlaceOf would choose the upper row and lead to B.
    if (const std::string* known = PathAt(_index); !known || *known != path) {
        _index = PlaceOf(path);
    }
    Place next = _index;
    next.Column += (news == NEWS::East) - (news == NEWS::West);
    next.Row += (news == NEWS::South) - (news == NEWS::North);
    if (PathAt(next)) {
        _index = next;
    }
    SubNavigator* target = At(_index);
    // This also runs if there was no neighbour. The cursor then wraps to the opposite edge of the
    // same list.
    if (target) {
        target->TransitFrom(news);
    }
    return target;
}

// --- Reports to the page ---

void NavigatorHover::Add(std::string list, std::string toToggle,
                         std::function<void(const PageItem&)> callback) {
    // `list` is copied, not moved, because the error message still needs it.
    if (!_entries.try_emplace(list, std::move(toToggle), std::move(callback)).second) {
        throw std::invalid_argument("two handlers for the list '" + list + "'");
    }
}

void NavigatorHover::Initalize(const Object& canvasRoot) {
    for (auto& [list, entry] : _entries) {
        entry.Toggle = entry.TogglePath.empty() ? nullptr : canvasRoot.Find(entry.TogglePath);
    }
}

void NavigatorHover::Hover(const PageItem& hovered, std::string_view list) {
    auto current = _entries.find(list);
    if (current != _entries.end() && current->second.Callback) {
        current->second.Callback(hovered);
    }
    for (auto& [path, entry] : _entries) {
        if (entry.Toggle) {
            bool isAbove = list.find(entry.TogglePath) != std::string_view::npos;
            // Compares the objects, because several lists can share one marker. Otherwise the
            // entry of another list could switch off the marker that the active list has just
            // switched on. If the active list has no entry, all markers are switched off.
            entry.Toggle->SetActive(current != _entries.end() &&
                                    (entry.Toggle == current->second.Toggle || isAbove));
        }
    }
}

}  // namespace pellorin
