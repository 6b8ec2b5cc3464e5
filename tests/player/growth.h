#pragma once

namespace player {

// Remembers how many objects there are and how much memory is in use. Scripts then ask for "grown.objects"
// and "grown.kilobytes".
void MarkLevel();

}  // namespace player
