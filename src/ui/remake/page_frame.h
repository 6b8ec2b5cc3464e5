#pragma once

#include <array>
#include <span>
#include <string_view>
#include <vector>

#include "engine/extension.h"
#include "engine/input_state.h"
#include "host/base/colors.h"
#include "host/ui/graphics.h"
#include "localization/text_localizer.h"
#include "ui/framework/layer_labels.h"

// The parts of which the remade pages (dishes, weapons, the bag, the pause) are made. Each page has a scene
// of its own, painted in layers: some stay as they are, others are the originals of cells and rows, or only
// mark the places of things.
namespace pellorin {

class Ingredient3;
class IngredientPairs3;

// --- The page's root ---

// Return the canvas with the page's layers, and a template of its scene. Both throw if the scene lacks it.
Object& CanvasOf(const SceneLoader& page);
Object& TemplateOf(const Object& root, std::string_view path);
// Moves the canvas's active children below a new object, which waits under the screen's edge until its page
// moves it up.
Rect& WrapNewRoot(Object& canvas);
// Moves the root towards its target, by one frame.
void GlideRoot(Rect& root, Vec2 target);

// --- Labels and layers ---

inline constexpr Color kAside{0.5f, 0.5f, 0.5f};  // things that aren't chosen

// The same as TextLabelSnap, but hides the layer, which only marks the place.
Text& CreateTextLabel(const ColorMap& colors, const Object& root, std::string_view layer,
                      std::string_view templatePath, Color unknown = {0, 0, 0, 0});
// Shows words that are put together already. They have the font of the player's language if `source` is
// translated.
void Describe(TextLocalizer& label, std::string_view source, std::string_view words);
// Changes the caption of a button or a card. `words` is a source text.
void Rename(const Object& captioned, std::string_view words);
// Adds an empty image in the layer's place.
Image& ImageSnap(const Object& root, std::string_view layer);
void Hide(const Object& root, std::span<const std::string_view> layers);
// Keeps the rectangle's upper edge where it is, or its lower one.
void SetHeight(Rect& rect, float height, bool keepsTop = true);
// Puts a frame around the target, whatever the pivots of both are.
void MoveOnto(Rect& frame, const Rect& target);
// Shows a number in the colour `enough`, or in red with a light edge if the player has too little.
void ShowNumber(Text& label, std::string_view number, bool isEnough, Color enough);

// --- The grid of 7 x 7 cells ---

struct MainCell {
    Ref<Object> Equiped;
    Ref<Image> Bg, Icon;  // only the first reacts to the pointer
    Ref<Object> New;
};

// The layers that say how cells look and where they lie.
struct CellLayers {
    std::string_view Bg, Icon;            // of the first cell
    std::string_view RightTop, LeftDown;  // the last column, and the last row
    std::string_view Equiped, New;
};

// The size of a description's letters. English ones grow by half, and would otherwise be larger than the
// name's.
inline constexpr float kLargestWords = 32;
inline constexpr int kGridWidth = 7, kGridCells = kGridWidth * kGridWidth;

// Makes the cells, row by row.
std::vector<MainCell> Cells7X7(Object& root, const CellLayers& layers);
// The warmest card shows that the thing can be made now, a dark one that something is still missing. A thing
// that was made, and one that the player doesn't know, have the plain card.
template <class Thing>
void ShowCard(const MainCell& cell, Thing* thing) {
    const bool isKnown = thing && thing->IsRevealed() && !thing->IsCrafted();
    cell.Bg->Show(!isKnown ? "ui/dish_cell" : thing->CanCraft() ? "ui/dish_ready" : "ui/dish_known");
}

// --- What a dish or a weapon is made of ---

struct IngredientCell {
    Ref<Rect> Root;
    Ref<Image> Icon, Bg;
    Ref<Image> Dropper;  // shown while there isn't enough
    TextLocalizer IngredentName;
    Ref<Text> NameLabel, RequriedCount, CurrentCount;
    std::array<Ref<Image>, 2> Brackets;
    Ref<Object> NotEnough, Enough;
};

// Makes three rows: one where the row is painted, and two at other places.
std::array<IngredientCell, 3> IngredientCells(const Object& root, const ColorMap& colors,
                                              std::string_view textTemplate, std::string_view numberTemplate);
// Shows how much is needed beside how much the player has.
void RefreshIngredientsCells(std::span<const IngredientCell> rows, bool show, const IngredientPairs3* pairs);

// --- Who drops an ingredient ---

struct DropBox {
    Ref<Object> MonsterDefaultIcon;  // only an older page has one
    Ref<Image> MonsterIcon, IngredientIcon;
    TextLocalizer Title;
    std::vector<Ref<Object>> Parts;

    DropBox() = default;
    DropBox(const Object& root, TextLocalizer title);
    void SetShowing(bool showing) const { Toggle(Parts, showing); }
};
// Hides the box for an ingredient that is found, or is a present.
void RefreshMonsterInfo(DropBox& box, const Ingredient3& ingredient);
const Picture* WhoDrops(const Ingredient3& ingredient);  // the monster's face; null if it is found or bought
const Picture* GetSprite(std::string_view name);

// --- The pointer ---

// Makes the pointer on these rectangles reach the states that they belong to, until the page closes. Returns
// all of them.
std::vector<Ref<Rect>> RegisterNavs(std::span<const UiRemakeNav> navs);
void ForgetNavs(std::vector<Ref<Rect>>& rects);

}  // namespace pellorin
