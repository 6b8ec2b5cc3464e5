#pragma once

#include <span>

#include "framework/names.h"
#include "host/ui/rect.h"

namespace pellorin {

class MainEngine;
class Ui;

// Returns the index of a rectangle in the list, or -1.
int IndexOf(std::span<const Ref<Rect>> rects, const Rect& rect);

// For pages that move through a plain list of rectangles, laid out in rows of `width`: if a direction key was
// pressed in this frame, moves the index and the hover frame, otherwise returns false.
bool GridNavigate(int width, std::span<const Ref<Rect>> rects, int& index, MainEngine& engine);

// Wraps the index around at the ends of the list, and moves the hover frame to it.
void RefreshHover(int& index, Ui& ui, std::span<const Ref<Rect>> rects);

}  // namespace pellorin
