/*
 * Moves a hover frame over a flat list of cells. GridNavigate handles one direction key per call,
 * and RefreshHover brings the index back into range.
 */
#include "ui/framework/grid_navigate.h"

#include <algorithm>

#include "engine/main_engine.h"
#include "engine/ui.h"
#include "engine/user_input.h"

namespace pellorin {

int IndexOf(std::span<const Ref<Rect>> rects, const Rect& rect) {
    const auto found = std::ranges::find(rects, &rect, &Ref<Rect>::Get);
    return found == rects.end() ? -1 : static_cast<int>(found - rects.begin());
}

bool GridNavigate(int width, std::span<const Ref<Rect>> rects, int& index, MainEngine& engine) {
    if (width < 1) {
        return false;
    }
    const UserInput& input = *engine.Input;
    const int column = index % width;
    if (input.Left.IsDown()) {
        // The comparison counts as 0 or 1, so left and right stop at the ends of the row.
        index -= column > 0;
    } else if (input.Right.IsDown()) {
        index += column < width - 1;
    } else if (input.Down.IsDown()) {
        index += width;
    } else if (input.Up.IsDown()) {
        index -= width;
    } else {
        return false;
    }
    RefreshHover(index, *engine.Ui, rects);
    return true;
}

void RefreshHover(int& index, Ui& ui, std::span<const Ref<Rect>> rects) {
    if (rects.empty()) {
        return;
    }
    auto count = static_cast<int>(rects.size());
    // The remainder of a negative index is negative, so `count` is added: with 5 cells, -2 becomes
    // 3 and 6 becomes 1.
    index = ((index % count) + count) % count;
    ui.Hover(rects[static_cast<size_t>(index)].Get());
}

}  // namespace pellorin
