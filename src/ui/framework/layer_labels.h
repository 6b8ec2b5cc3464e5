#pragma once

#include <string>
#include <string_view>
#include <unordered_map>

#include "host/ui/graphics.h"
#include "ui/framework/scene_loader.h"

// The newer pages are painted in layers; each layer is an object with a name such as "10_Title". Where words
// can change, a text label stands in for the painted ones.
namespace pellorin {

// Colours by the name of the layer without its number, such as "Title".
using ColorMap = std::unordered_map<std::string, Color>;

// The colours in which the words of a page were painted. The page's scene keeps them as sprites below
// "[EditorGenerates]SpriteColors". Throws if that is missing.
ColorMap GetColorMap(const SceneLoader& page);

// Copies the label at `templatePath` to the place of a layer below `root`, right behind the layer, which
// stays visible. The copy shrinks its text to fit and takes the layer's colour from `colors`; if the layer is
// a text itself, the copy also takes its style.
Text& TextLabelSnap(const ColorMap& colors, const Object& root, std::string_view layer,
                    std::string_view templatePath, Color unknown = {0, 0, 0, 0});

}  // namespace pellorin
