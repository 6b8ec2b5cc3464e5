#pragma once

#include <string>
#include <string_view>
#include <unordered_map>

#include "host/ui/graphics.h"
#include "ui/framework/scene_loader.h"

// The newer pages are painted in layers, each an object named "10_Title". Words that change take the place of
// the painted ones.
namespace pellorin {

// Colours by the layers' names, without their numbers.
using ColorMap = std::unordered_map<std::string, Color>;

// The colours in which the words of a page were painted: its scene keeps them as sprites below
// "[EditorGenerates]SpriteColors". Throws if that is missing.
ColorMap GetColorMap(const SceneLoader& page);

// Copies a label from a path of the page's scene to the place of one of the root's layers, right behind the
// layer, which stays visible. The label shrinks to fit, and has the layer's colour; if the layer is a text
// itself, the label also has its style.
Text& TextLabelSnap(const ColorMap& colors, const Object& root, std::string_view layer,
                    std::string_view templatePath, Color unknown = {0, 0, 0, 0});

}  // namespace pellorin
