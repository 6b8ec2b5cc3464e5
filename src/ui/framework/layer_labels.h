#pragma once

#include <string>
#include <string_view>
#include <unordered_map>

#include "host/ui/graphics.h"
#include "ui/framework/scene_loader.h"

// The newer pages are images in several layers. Each layer is an object with a name such as "10_Title". Where
// a text can change, a text label replaces the painted text.
namespace pellorin {

// Colours of the layers. The key is the name of the layer without its number, such as "Title".
using ColorMap = std::unordered_map<std::string, Color>;

// Returns the colours that the painted texts of a page have. The page's scene stores them as sprites on the
// children of "[EditorGenerates]SpriteColors". Throws if that object is missing.
ColorMap GetColorMap(const SceneLoader& page);

// Copies the label at `templatePath` to the position of a layer below `root`. The copy lies directly behind
// the layer, so the caller must hide the layer. The text shrinks if it doesn't fit, and gets the layer's
// colour from `colors`. If the layer is a text itself, the copy also gets its style.
Text& TextLabelSnap(const ColorMap& colors, const Object& root, std::string_view layer,
                    std::string_view templatePath, Color unknown = {0, 0, 0, 0});

}  // namespace pellorin
