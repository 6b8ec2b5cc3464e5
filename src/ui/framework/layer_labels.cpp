/*
 * Replaces painted layers of a page with text labels that keep the painted colour. GetColorMap
 * reads the colours from the scene, and TextLabelSnap looks them up by the layer's name without
 * its number.
 */
#include "ui/framework/layer_labels.h"

#include <algorithm>
#include <stdexcept>

#include "engine/extension.h"
#include "host/drawing/sprite.h"

namespace pellorin {
namespace {

constexpr std::string_view kColors = "[EditorGenerates]SpriteColors";
constexpr std::string_view kSample = "8888";  // untranslated
constexpr float kMinFontSize = 4;

}  // namespace

ColorMap GetColorMap(const SceneLoader& page) {
    const auto roots = page.GetRoots();
    const auto colors = std::ranges::find(roots, kColors, &Object::Name);
    if (colors == roots.end()) {
        throw std::invalid_argument("a page lacks " + std::string(kColors));
    }
    std::vector<Sprite*> swatches;
    (*colors)->CollectBelow(swatches);
    ColorMap map;
    for (const Sprite* swatch : swatches) {
        // If two names differ only in their number, emplace keeps the first colour. The alpha is
        // set to 1, so a transparent swatch still gives a visible text.
        map.emplace(LayerKey(swatch->Owner().Name()), swatch->Tint.WithAlpha(1));
    }
    return map;
}

Text& TextLabelSnap(const ColorMap& colors, const Object& root, std::string_view layer,
                    std::string_view templatePath, Color unknown) {
    Object& place = IgnoingNumberFind(&root, layer);
    const Object* original = Find(root.InScene(), templatePath);
    if (!original) {
        throw std::invalid_argument("can not found:" + std::string(templatePath));
    }
    Object& object = Copy(*original, place.Parent());
    Snap(*object.Get<Rect>(), *place.Get<Rect>());
    object.SetSiblingIndex(place.SiblingIndex());
    Text& label = *object.Get<Text>();
    if (const Text* painted = place.Get<Text>()) {
        // Replaces the whole style, so the row and the smallest size must be set afterwards.
        label.Style = painted->Style;
    }
    label.Words = kSample;
    label.Style.Row = TextRow::Middle;
    label.Style.SmallestSize = kMinFontSize;
    const auto known = colors.find(std::string(LayerKey(place.Name())));
    // With the default for `unknown`, a layer without a stored colour gets a fully transparent
    // label.
    label.Tint = known != colors.end() ? known->second : unknown;
    return label;
}

}  // namespace pellorin
