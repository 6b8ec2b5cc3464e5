#pragma once

#include <span>

#include "framework/names.h"
#include "host/ui/rect.h"

namespace pellorin {

class MainEngine;
class Ui;

// Returns the index of the rectangle in the list, or -1 if it isn't there.
int IndexOf(std::span<const Ref<Rect>> rects, const Rect& rect);

// Moves the index and the hover frame if a direction key was pressed in this frame. Returns false if none was
// pressed. For pages whose cells are a list of rectangles in rows of `width`.
bool GridNavigate(int width, std::span<const Ref<Rect>> rects, int& index, MainEngine& engine);

// Moves the hover frame to the index. An index beyond one end of the list continues at the other end.
void RefreshHover(int& index, Ui& ui, std::span<const Ref<Rect>> rects);

}  // namespace pellorin
