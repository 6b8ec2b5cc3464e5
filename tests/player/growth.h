#pragma once

namespace player {

// Remembers how many objects there are and how much memory is in use. From then on "grown.objects" and
// "grown.kilobytes" in the state (state.h) are the increase.
void MarkLevel();

}  // namespace player
