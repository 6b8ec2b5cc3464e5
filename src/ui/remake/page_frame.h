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

// The building blocks of the pages for dishes, weapons, the bag and the pause. Each page has its own scene,
// which was painted in layers. Some layers are shown as they are, others are templates of cells and rows, or
// only mark positions.
namespace pellorin {

class Ingredient3;
class IngredientPairs3;

// --- The page's root ---

// CanvasOf returns the canvas with the layers of a page, and TemplateOf a template of its scene. Both throw
// an exception if there is none.
Object& CanvasOf(const SceneLoader& page);
Object& TemplateOf(const Object& root, std::string_view path);
// Moves the active children of the canvas to a new object. This object waits below the screen until the page
// moves it up.
Rect& WrapNewRoot(Object& canvas);
// Moves the root a little closer to its target. Called in each frame.
void GlideRoot(Rect& root, Vec2 target);

// --- Labels and layers ---

inline constexpr Color kUnchosenTint{0.5f, 0.5f, 0.5f};

// Like TextLabelSnap, but hides the layer, which only marks the position of the label.
Text& CreateTextLabel(const ColorMap& colors, const Object& root, std::string_view layer,
                      std::string_view templatePath, Color unknown = {0, 0, 0, 0});
// Shows `words`, the translation of `source`. If `source` has no translation, `words` is still Chinese, and
// is shown in the default font instead of the font for the player's language.
void Describe(TextLocalizer& label, std::string_view source, std::string_view words);
// Changes the text of a button or a panel. `words` is untranslated.
void Rename(const Object& captioned, std::string_view words);
// Creates an empty image at the position of the layer.
Image& ImageSnap(const Object& root, std::string_view layer);
void Hide(const Object& root, std::span<const std::string_view> layers);
// Changes the height of a rectangle. Its upper edge stays in place or, if `keepsTop` is false, its lower
// edge.
void SetHeight(Rect& rect, float height, bool keepsTop = true);
// Moves the frame so that its middle is at the middle of the target. Also sets the frame's pivot to its
// middle.
void MoveOnto(Rect& frame, const Rect& target);
// Shows a number in the colour `enough`. If the player doesn't have enough, the number is red with a light
// edge.
void ShowNumber(Text& label, std::string_view number, bool isEnough, Color enough);

// --- The grid of 7 x 7 cells ---

struct MainCell {
    Ref<Object> Equiped;
    Ref<Image> Bg, Icon;  // the pointer only reacts to Bg
    Ref<Object> New;
};

// The layers that define the looks and positions of cells.
struct CellLayers {
    std::string_view Bg, Icon;            // the background and the icon of the first cell
    std::string_view RightTop, LeftDown;  // last cells of the first row and column; they set the spacing
    std::string_view Equiped, New;
};

// The largest font size of a description. English text is 1.5 times as large as Chinese text, and without
// this limit it would be larger than the item's name.
inline constexpr float kMaxFontSize = 32;
inline constexpr int kGridWidth = 7, kGridCells = kGridWidth * kGridWidth;

// Creates the 7 x 7 cells of the page's grid, row by row.
std::vector<MainCell> Cells7X7(Object& root, const CellLayers& layers);
// Shows the state of a dish or weapon by the background of its cell: bright if it can be made now, dark if
// something is missing, and plain if it was already made or if the player doesn't know it.
template <class Thing>
void ShowCard(const MainCell& cell, Thing* thing) {
    const bool isKnown = thing && thing->IsRevealed() && !thing->IsCrafted();
    cell.Bg->Show(!isKnown ? "ui/dish_cell" : thing->CanCraft() ? "ui/dish_ready" : "ui/dish_known");
}

// --- What a dish or a weapon is made of ---

struct IngredientCell {
    Ref<Rect> Root;
    Ref<Image> Icon, Bg;
    // the monster that drops the ingredient; visible while the player doesn't have enough
    Ref<Image> Dropper;
    TextLocalizer IngredentName;
    Ref<Text> NameLabel, RequriedCount, CurrentCount;
    std::array<Ref<Image>, 2> Brackets;
    Ref<Object> NotEnough, Enough;
};

// Creates three rows for ingredients: one at the position of the painted row, and two others.
std::array<IngredientCell, 3> IngredientCells(const Object& root, const ColorMap& colors,
                                              std::string_view textTemplate, std::string_view numberTemplate);
// Shows in each row how many of this ingredient the player has, and how many are needed.
void RefreshIngredientsCells(std::span<const IngredientCell> rows, bool show, const IngredientPairs3* pairs);

// --- Who drops an ingredient ---

struct DropBox {
    Ref<Object> MonsterDefaultIcon;  // only exists on an older page
    Ref<Image> MonsterIcon, IngredientIcon;
    TextLocalizer Title;
    std::vector<Ref<Object>> Parts;

    DropBox() = default;
    DropBox(const Object& root, TextLocalizer title);
    void SetShowing(bool showing) const { Toggle(Parts, showing); }
};
// Shows which monster drops the ingredient. Hides the box if no monster does.
void RefreshMonsterInfo(DropBox& box, const Ingredient3& ingredient);
// returns the monster's portrait, or null if no monster drops the ingredient
const Picture* DropperPortrait(const Ingredient3& ingredient);
const Picture* GetSprite(std::string_view name);

// --- The pointer ---

// Makes each rectangle pass the pointer's events to its input state, until ForgetNavs is called. Returns all
// these rectangles.
std::vector<Ref<Rect>> RegisterNavs(std::span<const UiRemakeNav> navs);
void ForgetNavs(std::vector<Ref<Rect>>& rects);

}  // namespace pellorin
