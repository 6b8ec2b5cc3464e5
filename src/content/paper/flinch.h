#pragma once

#include <span>
#include <string_view>

#include "content/paper/figure.h"
#include "host/animation/clip.h"

namespace content {

// Returns the clip for a blow from the figure's right: the figure is thrown back and squeezed. `figure` is
// the path of the object that moves. `strength` is a factor for the whole movement.
host::Clip FlinchClip(std::string_view name, std::string_view figure, float width, float strength = 1);

// Lets the figure squeeze its eyes shut during the clip. `root` is the path of the object below which the
// parts are.
void ShutEyes(host::Clip& clip, std::string_view root, std::span<const FigurePart> parts);

}  // namespace content
