#pragma once

#include <span>

#include "framework/names.h"
#include "host/ui/rect.h"

namespace pellorin {

class MainEngine;
class Ui;

// The place of a rectangle in the list; -1 if it isn't there.
int IndexOf(std::span<const Ref<Rect>> rects, const Rect& rect);

// For pages that move through a plain list of rectangles, laid out in rows of `width`: moves the index by the
// direction that went down in this frame, and the hover frame with it. False if none did.
bool GridNavigate(int width, std::span<const Ref<Rect>> rects, int& index, MainEngine& engine);

// Takes the index round the ends of the list, and the hover frame to it.
void RefreshHover(int& index, Ui& ui, std::span<const Ref<Rect>> rects);

}  // namespace pellorin
