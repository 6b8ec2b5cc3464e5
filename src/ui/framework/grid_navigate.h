#pragma once

#include <span>

#include "framework/names.h"
#include "host/ui/rect.h"

namespace pellorin {

class MainEngine;
class Ui;

// Returns the index of the rectangle in the list, or -1 if the list doesn't contain it.
int IndexOf(std::span<const Ref<Rect>> rects, const Rect& rect);

// For pages whose cells are a list of rectangles, with `width` cells in each row. If a direction key was
// pressed in this frame, moves the index and the hover frame. Otherwise returns false.
bool GridNavigate(int width, std::span<const Ref<Rect>> rects, int& index, MainEngine& engine);

// Moves the hover frame to the rectangle with this index. An index that is out of range wraps around.
void RefreshHover(int& index, Ui& ui, std::span<const Ref<Rect>> rects);

}  // namespace pellorin
