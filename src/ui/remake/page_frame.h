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

// The building blocks of the remade pages (dishes, weapons, the bag, the pause). Each page has a scene of its
// own, painted in layers: some stay as they are, others are templates of cells and rows, or only mark places.
namespace pellorin {

class Ingredient3;
class IngredientPairs3;

// --- The page's root ---

// CanvasOf returns the canvas with the page's layers, TemplateOf a template of its scene. Both throw if there
// is none.
Object& CanvasOf(const SceneLoader& page);
Object& TemplateOf(const Object& root, std::string_view path);
// Moves the canvas's active children below a new object, which waits under the screen's edge until its page
// moves it up.
Rect& WrapNewRoot(Object& canvas);
// Moves the root towards its target, by one frame.
void GlideRoot(Rect& root, Vec2 target);

// --- Labels and layers ---

inline constexpr Color kUnchosenTint{0.5f, 0.5f, 0.5f};

// Like TextLabelSnap, but hides the layer, which only marks the place.
Text& CreateTextLabel(const ColorMap& colors, const Object& root, std::string_view layer,
                      std::string_view templatePath, Color unknown = {0, 0, 0, 0});
// Shows `words`, a finished text. It has the font of the player's language only if `source`, the text before
// its translation, has one.
void Describe(TextLocalizer& label, std::string_view source, std::string_view words);
// Changes the caption of a button or a panel. `words` is untranslated.
void Rename(const Object& captioned, std::string_view words);
// Adds an empty image in the layer's place.
Image& ImageSnap(const Object& root, std::string_view layer);
void Hide(const Object& root, std::span<const std::string_view> layers);
// Changes the height. The upper edge stays where it is, or the lower one if `keepsTop` is false.
void SetHeight(Rect& rect, float height, bool keepsTop = true);
// Puts a frame around the target, whatever the pivots of both are.
void MoveOnto(Rect& frame, const Rect& target);
// Shows a number in the colour `enough`, or in red with a light edge if the player has too little.
void ShowNumber(Text& label, std::string_view number, bool isEnough, Color enough);

// --- The grid of 7 x 7 cells ---

struct MainCell {
    Ref<Object> Equiped;
    Ref<Image> Bg, Icon;  // only Bg reacts to the pointer
    Ref<Object> New;
};

// The layers that say how cells look and where they lie.
struct CellLayers {
    std::string_view Bg, Icon;            // of the first cell
    std::string_view RightTop, LeftDown;  // the last column, and the last row
    std::string_view Equiped, New;
};

// The largest font size of a description. English text is enlarged by half, and would otherwise be larger
// than the item's name.
inline constexpr float kMaxFontSize = 32;
inline constexpr int kGridWidth = 7, kGridCells = kGridWidth * kGridWidth;

// Makes the cells, row by row.
std::vector<MainCell> Cells7X7(Object& root, const CellLayers& layers);
// Shows the state of a dish or weapon by its cell's background: the warmest colour if it can be made now, a
// dark one if something is still missing, a plain one if it was made already or the player doesn't know it.
template <class Thing>
void ShowCard(const MainCell& cell, Thing* thing) {
    const bool isKnown = thing && thing->IsRevealed() && !thing->IsCrafted();
    cell.Bg->Show(!isKnown ? "ui/dish_cell" : thing->CanCraft() ? "ui/dish_ready" : "ui/dish_known");
}

// --- What a dish or a weapon is made of ---

struct IngredientCell {
    Ref<Rect> Root;
    Ref<Image> Icon, Bg;
    Ref<Image> Dropper;  // the monster that drops it; shown while the player has too little
    TextLocalizer IngredentName;
    Ref<Text> NameLabel, RequriedCount, CurrentCount;
    std::array<Ref<Image>, 2> Brackets;
    Ref<Object> NotEnough, Enough;
};

// Makes three rows for ingredients: one in the place of the painted row, and two at other places.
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
// Shows who drops the ingredient. Hides the box if the ingredient is found somewhere or is a present.
void RefreshMonsterInfo(DropBox& box, const Ingredient3& ingredient);
const Picture* WhoDrops(const Ingredient3& ingredient);  // the monster's face; null if it is found or bought
const Picture* GetSprite(std::string_view name);

// --- The pointer ---

// Registers the rectangles, so that their input states get the pointer's events until the page closes.
// Returns all of the rectangles.
std::vector<Ref<Rect>> RegisterNavs(std::span<const UiRemakeNav> navs);
void ForgetNavs(std::vector<Ref<Rect>>& rects);

}  // namespace pellorin
