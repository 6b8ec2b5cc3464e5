/*
 * Turns the layers of a loaded page into parts that the program can fill, and connects them to the
 * pointer. The layers serve as patterns: labels, images, grid cells and ingredient rows are
 * created at their places, and many of the originals are then hidden. So the building functions
 * have to run before the refreshing ones, which only change the parts that were built.
 * `RegisterNavs` and `ForgetNavs` form a pair around the time in which the page takes input.
 */
#include "ui/remake/page_frame.h"

#include <algorithm>
#include <unordered_map>

#include "components/game/fx_pool.h"
#include "engine/extension.h"
#include "engine/main_engine.h"
#include "framework/text.h"
#include "host/base/log.h"
#include "host/drawing/sprite.h"
#include "localization/localization_manager.h"
#include "monsters/monster_data2.h"
#include "progress/user_status.h"

namespace pellorin {
namespace {

using FxExtenstion::IgnoreMouse;

// In points. A new page starts this far below its final position, and then glides up.
constexpr float kWaitingDepth = 600;
constexpr float kGlidePerFrame = 0.2f;  // fraction of the remaining distance
constexpr Color kRed{1, 0, 0}, kGreen{0, 1, 0};

// Makes the rectangle a child of `root` with this index, and moves its centre to `place` in the world.
void SetRect(Object& root, Rect& rect, Vec2 place, size_t index) {
    // The position of a rectangle is that of its pivot. With the pivot in the middle, `place`
    // becomes the centre. The index is set last, because it counts among the children of the new
    // parent.
    rect.SetPivot({0.5f, 0.5f});
    rect.Owner().SetParent(&root);
    rect.Owner().SetLocalScale({1, 1, 1});
    rect.Owner().SetPosition(place);
    rect.Owner().SetSiblingIndex(index);
}

Image& CreateImage(Object& root, std::string_view name, const Picture* picture) {
    Image& image = CreateRect(name, &root).Owner().Add<Image>();
    image.Look = picture;
    image.SetNativeSize();
    return image;
}

// Adds a small image in front of the cell's icon. The pointer ignores it.
Object& AddMark(Object& root, const Object& original, const Object& icon, Vec2 place) {
    Object& mark = Copy(original, &root);
    IgnoreMouse(mark);
    // A later sibling is drawn in front. The mark goes directly after the icon, so a mark that is
    // added later to the same icon lies between the icon and the earlier mark.
    mark.SetSiblingIndex(icon.SiblingIndex() + 1);
    mark.Get<Rect>()->SetPivot({0.5f, 0.5f});
    mark.SetPosition(place);
    return mark;
}

}  // namespace

// --- The page's root ---

Object& CanvasOf(const SceneLoader& page) {
    const auto roots = page.GetRoots();
    const auto canvas = std::ranges::find(roots, "CanvasMain", &Object::Name);
    if (canvas == roots.end()) {
        throw std::invalid_argument("a page lacks CanvasMain");
    }
    return **canvas;
}

// Searches the whole scene that contains `root`, not only the objects below it. A missing template
// throws, so callers get a valid reference.
Object& TemplateOf(const Object& root, std::string_view path) {
    Object* found = Find(root.InScene(), path);
    if (!found) {
        throw std::invalid_argument("can not found:" + std::string(path));
    }
    return *found;
}

Rect& WrapNewRoot(Object& canvas) {
    // The layers are collected before the new root exists. Otherwise the root would be in its own
    // list. The list also keeps the loop below independent of the canvas's children, which change
    // while the layers move. Inactive layers stay directly under the canvas and don't glide with
    // the page.
    std::vector<Object*> layers;
    std::ranges::copy_if(canvas.Children(), std::back_inserter(layers), &Object::ActiveSelf);
    Rect& root = CreateRect("OffsetRoot", &canvas).Stretch();
    for (Object* layer : layers) {
        layer->SetParent(&root.Owner(), false);
    }
    root.Owner().SetLocalPosition({0, -kWaitingDepth, 0});
    return root;
}

// Each call covers a fifth of the distance that is left. On the way from -600 to 0, the root is at
// -480 after one call and at -384 after two, so it slows down as it comes near. Call this once in
// each frame.
void GlideRoot(Rect& root, Vec2 target) {
    const Vec3 place = root.Owner().LocalPosition();
    root.Owner().SetLocalPosition(place + (Vec3(target) - place) * kGlidePerFrame);
}

// --- Labels and layers ---

Text& CreateTextLabel(const ColorMap& colors, const Object& root, std::string_view layer,
                      std::string_view templatePath, Color unknown) {
    Text& label = TextLabelSnap(colors, root, layer, templatePath, unknown);
    IgnoingNumberFind(&root, layer).SetActive(false);
    return label;
}

void Describe(TextLocalizer& label, std::string_view source, std::string_view words) {
    std::string translated;
    const LocalizationManager* texts = LocalizationManager::Instance;
    label.SetText(words);
    // The lookup only decides whether the label gets its default setting. The text on the label
    // comes from `words`, and `translated` isn't read afterwards.
    if (!texts || !texts->TryTranslate(source, translated)) {
        label.DefaultSetting();
    }
    label.SetAutoSize(true);
}

void Rename(const Object& captioned, std::string_view words) {
    auto* caption = captioned.GetBelow<LocalizeOnStart>(true);
    // A caption that already has these words is left alone, so repeated calls don't apply the
    // language again. An object without a caption is ignored.
    if (caption && caption->Original != words) {
        caption->Original = words;
        caption->ChangeLanguage();
    }
}

// Creates an image without a picture at the place of the layer and beside it. The layer itself
// stays as it is, so the caller sets the picture and hides the layer if necessary.
Image& ImageSnap(const Object& root, std::string_view layer) {
    const Object& place = IgnoingNumberFind(&root, layer);
    Image& image = CreateRect(LayerKey(layer), place.Parent()).Owner().Add<Image>();
    Snap(*image.Owner().Get<Rect>(), *place.Get<Rect>());
    return image;
}

void Hide(const Object& root, std::span<const std::string_view> layers) {
    for (std::string_view layer : layers) {
        IgnoingNumberFind(&root, layer).SetActive(false);
    }
}

void SetHeight(Rect& rect, float height, bool keepsTop) {
    // A rectangle with its pivot in the middle grows equally up and down, so the centre must move
    // by half the growth to hold one edge. From height 100 to 160, it moves 30 down to keep the
    // top, or 30 up to keep the bottom.
    const float grows = height - rect.Size().y, middle = keepsTop ? -grows / 2 : grows / 2;
    rect.SetSize({rect.Size().x, height}).SetAnchoredPosition(rect.AnchoredPosition() + Vec2{0, middle});
}

void MoveOnto(Rect& frame, const Rect& target) {
    frame.SetPivot({0.5f, 0.5f});
    frame.Owner().SetPosition(GetCenter(target));
}

void ShowNumber(Text& label, std::string_view number, bool isEnough, Color enough) {
    constexpr Color kEdge{1, 0.93f, 0.82f};
    label.Words = number;
    label.Tint = isEnough ? enough : kRed;
    // The outline is also set when there is enough, because the label may still have the one from
    // an earlier number that was too low.
    label.Style.Outline = isEnough ? 0 : 2;
    label.Style.OutlineTint = kEdge;
}

// --- The grid of 7 x 7 cells ---

std::vector<MainCell> Cells7X7(Object& root, const CellLayers& layers) {
    auto layer = [&root](std::string_view name) -> Object& { return IgnoingNumberFind(&root, name); };
    auto centerOf = [&layer](std::string_view name) { return GetCenter(*layer(name).Get<Rect>()); };
    const Picture* background = layer(layers.Bg).Get<Image>()->Look;
    // This picture fills the icons until a cell gets its own. If the object is missing, the icons
    // start without a picture.
    const Object* unknown = host::Find("Defaulticon");
    const Picture* icon = unknown ? unknown->Get<Sprite>()->Image : nullptr;
    const Object& last = layer(layers.LeftDown);
    // `badge` is the offset of the "new" mark from the centre of the first icon. Added to the
    // place of any cell, it puts the mark in the same corner there.
    const Vec2 origin = centerOf(layers.Icon), badge = centerOf(layers.New) - origin;
    // Three layers define the grid: the first icon, the right end of the top row and the bottom of
    // the left column. Seven cells have six gaps between them. If the first centre is at x = 100
    // and the right one at x = 700, the step is 100. The vertical step keeps its sign, so the rows
    // run towards the bottom layer.
    const Vec2 step = Vec2{centerOf(layers.RightTop).x - origin.x, centerOf(layers.LeftDown).y - origin.y} /
                      (kGridWidth - 1);
    std::vector<MainCell> cells;
    for (int i = 0; i < kGridCells; ++i) {
        // Cells are numbered row by row. Index 9 is column 2 in row 1, and its objects are named
        // with "2_1", column first.
        const int column = i % kGridWidth, row = i / kGridWidth;
        const std::string number = std::to_string(column) + "_" + std::to_string(row);
        const Vec2 place = origin + step * Vec2(static_cast<float>(column), static_cast<float>(row));
        MainCell& cell = cells.emplace_back();
        cell.Bg = CreateImage(root, "CellBg_" + number, background);
        cell.Icon = CreateImage(root, "Cell" + number, icon);
        // Icon and marks ignore the pointer, so that they don't cover the background, which lies
        // behind them.
        IgnoreMouse(cell.Icon->Owner());
        SetRect(root, *cell.Icon->Owner().Get<Rect>(), place, last.SiblingIndex());
        // The background takes the index of the icon and pushes the icon one place up, so it is
        // drawn behind. The icon must therefore be placed first.
        SetRect(root, *cell.Bg->Owner().Get<Rect>(), place, cell.Icon->Owner().SiblingIndex());
        cell.New = AddMark(root, layer(layers.New), cell.Icon->Owner(), place + badge);
        cell.Equiped = AddMark(root, layer(layers.Equiped), cell.Icon->Owner(), place);
    }
    return cells;
}

// --- What a dish or a weapon is made of ---

namespace {

// Builds one row at the place of the first slot. The parts become children of `row`, so moving the
// row moves them all. The layers themselves aren't changed, which allows several rows to be made
// from them.
IngredientCell CreateIngredientCell(const Object& root, const ColorMap& colors, std::string_view textTemplate,
                                    std::string_view numberTemplate) {
    constexpr std::string_view kPaper = "036_ingredients_SlotBG";
    const Object& paper = IgnoingNumberFind(&root, kPaper);
    Rect& row = CreateRect("IngredientCell", paper.Parent());
    Snap(row, *paper.Get<Rect>());
    auto copy = [&](std::string_view layer) -> Object& {
        Object& part = Copy(IgnoingNumberFind(&root, layer), paper.Parent());
        part.SetParent(&row.Owner());
        return part;
    };
    auto label = [&](std::string_view layer, std::string_view original, Color unknown) -> Text& {
        Text& words = TextLabelSnap(colors, root, layer, original, unknown);
        words.Owner().SetParent(&row.Owner());
        return words;
    };
    auto count = [&](std::string_view layer, Color unknown) -> Text& {
        Text& number = label(layer, numberTemplate, unknown);
        number.Style.Wrap = false;
        return number;
    };
    IngredientCell cell;
    cell.Root = row;
    // The paper is the first child of the row, so the parts that are added after it lie in front.
    cell.Bg = copy(kPaper).Get<Image>();
    cell.Icon = copy("033_ingredientsIcon").Get<Image>();
    cell.NameLabel = label("028_ingredients_Name", textTemplate, kBlack);
    cell.IngredentName = TextLocalizer(*cell.NameLabel);
    cell.RequriedCount = count("029_ingredients_Require", kGreen);
    cell.RequriedCount->Style.Align = TextAlign::Left;
    cell.CurrentCount = count("032_ingredients_own", kWhite);
    cell.CurrentCount->Style.Align = TextAlign::Right;
    cell.Brackets = {copy("031_]").Get<Image>(), copy("030_[").Get<Image>()};
    cell.NotEnough = copy("035_ingredients__NotEnough");
    cell.Enough = copy("034_ingredients__Enough");
    cell.Dropper = copy("039_ingredients_Dropper").Get<Image>();
    cell.Dropper->KeepAspect = true;
    return cell;
}

}  // namespace

std::array<IngredientCell, 3> IngredientCells(const Object& root, const ColorMap& colors,
                                              std::string_view textTemplate,
                                              std::string_view numberTemplate) {
    std::array<IngredientCell, 3> rows;
    for (IngredientCell& row : rows) {
        row = CreateIngredientCell(root, colors, textTemplate, numberTemplate);
    }
    // All rows were built on top of each other in the first slot. The second and third now move to
    // their own slots.
    MoveOnto(*rows[1].Root, *IgnoingNumberFind(&root, "ingredients_Slot2").Get<Rect>());
    MoveOnto(*rows[2].Root, *IgnoingNumberFind(&root, "ingredients_Slot3").Get<Rect>());
    constexpr std::string_view kOriginals[] = {
        "ingredients_SlotBG",
        "ingredients_Slot2",
        "ingredients_Slot3",
        "ingredientsIcon",
        "ingredients_Name",
        "ingredients_own",
        "ingredients_Require",
        "[",
        "]",
        "ingredients__NotEnough",
        "ingredients__Enough",
        "ingredients_Dropper",
    };
    // Hiding comes last, because the rows are copied from these layers and placed by them.
    Hide(root, kOriginals);
    return rows;
}

void RefreshIngredientsCells(std::span<const IngredientCell> rows, bool show, const IngredientPairs3* pairs) {
    for (int i = 0; i < CountOf(rows); ++i) {
        // The copy refers to the same objects on the page, so changes through it are visible
        // there.
        IngredientCell row = rows[i];
        // Without `pairs`, or with `show` false, every row is hidden. With two ingredients, the
        // third row is hidden.
        const bool used = show && pairs && i < pairs->Count();
        row.Root->Owner().SetActive(used);
        if (!used) {
            continue;
        }
        const auto& [ingredient, required] = (*pairs)[i];
        // Stays 0 if the hero has none of this ingredient.
        int own = 0;
        UserStatus::Current().Ingredients.TryGetValue(*ingredient, own);
        // Having exactly the required number is enough. With 2 of 3, both numbers and the brackets
        // turn red, the "not enough" mark appears, and the row shows who drops the ingredient.
        // With 3 of 3, no portrait is passed, because the hero needn't look for more.
        const bool enough = own >= required;
        SetSpriteAndEnable(*row.Icon, ingredient->IconSprite());
        row.IngredentName.SetOriginText(ingredient->Name);
        row.IngredentName.SetAutoSize(true);
        ShowNumber(*row.CurrentCount, ToStringCache(own), enough, kWhite);
        ShowNumber(*row.RequriedCount, ToStringCache(required), enough, kGreen);
        row.NotEnough->SetActive(!enough);
        row.Enough->SetActive(enough);
        SetSpriteAndEnable(*row.Dropper, enough ? nullptr : DropperPortrait(*ingredient));
        for (const Ref<Image>& bracket : row.Brackets) {
            bracket->Tint = enough ? kWhite : kRed;
        }
    }
}

// --- Who drops an ingredient ---

const Picture* GetSprite(std::string_view name) {
    // The results are kept for the rest of the program, across all pages. A name that wasn't found
    // stays in the map as null: each later call searches again, but the warning is logged only for
    // the first one.
    static std::unordered_map<std::string, const Picture*> found;
    const auto [known, isNew] = found.try_emplace(std::string(name));
    const Picture*& icon = known->second;
    for (const char* icons : {"[EditorGenerated]MonsterIcons/", "MonsterIconsExtra/"}) {
        // Once an icon is known, no search takes place. So the first folder has priority over the
        // second.
        const Object* object = icon ? nullptr : host::Find(icons + std::string(name));
        icon = object ? object->Get<Sprite>()->Image : icon;
    }
    // "unknown" is the name for places where nobody has been seen yet
    if (isNew && !icon && name != "unknown") {
        LogWarning("no monster or animal with this name has a face in art/monster_icon", name);
    }
    return icon;
}

// Returns the portrait that the ingredient defines. If there is none, returns that of the first monster in
// the table that drops the ingredient.
const Picture* DropperPortrait(const Ingredient3& ingredient) {
    if (!ingredient.DropIcon.empty()) {
        return GetSprite(ingredient.DropIcon);
    }
    const auto all = MonsterData2::Datas();
    const auto monster = std::ranges::find_if(
        all, [&](const MonsterData2* kind) { return kind->ToDrops3.Contains(ingredient); });
    return monster == all.end() ? nullptr : GetSprite((*monster)->Key());
}

DropBox::DropBox(const Object& root, TextLocalizer title) : Title(std::move(title)) {
    auto layer = [&root](std::string_view name) -> Object& { return IgnoingNumberFind(&root, name); };
    MonsterIcon = layer("DropInfo_MonsterIcon").Get<Image>();
    IngredientIcon = layer("DropInfo_Ingredient").Get<Image>();
    MonsterIcon->KeepAspect = IngredientIcon->KeepAspect = true;
    // This uses the member `Title`, because the parameter `title` was moved from and no longer
    // holds the label.
    Parts = {layer("DropInfo_BG"), *Title.Owner(), MonsterIcon->Owner(), IngredientIcon->Owner()};
}

void RefreshMonsterInfo(DropBox& box, const Ingredient3& ingredient) {
    const Picture* icon = DropperPortrait(ingredient);
    box.SetShowing(icon);
    box.Title.SetOriginText("掉落魔物");
    SetSpriteAndEnable(*box.MonsterIcon, icon);
    SetSpriteAndEnable(*box.IngredientIcon, ingredient.IconSprite());
    // The default icon is the counterpart of the portrait: it is turned on exactly when no
    // portrait was found.
    Toggle(box.MonsterDefaultIcon.Get(), !icon);
}

// --- The pointer ---

std::vector<Ref<Rect>> RegisterNavs(std::span<const UiRemakeNav> navs) {
    // The caller has to keep the returned list, because `ForgetNavs` needs it to undo the
    // registration. If a rectangle is in several entries, the state of the last one receives its
    // input.
    std::vector<Ref<Rect>> all;
    for (const auto& [rects, state] : navs) {
        for (const Ref<Rect>& rect : rects) {
            // Enabling matters for a rectangle that was registered before, because `ForgetNavs`
            // leaves its input component in place but disabled.
            rect->Owner().GetOrAdd<MouseInput>().SetEnabled(true);
            if (auto* graphic = rect->Owner().Get<Graphic>()) {
                graphic->TakesPointer = true;  // the pointer ignores copied labels by default
            }
            MainEngine::RectToInputState[rect] = state;
            all.push_back(rect);
        }
    }
    return all;
}

void ForgetNavs(std::vector<Ref<Rect>>& rects) {
    for (const Ref<Rect>& rect : rects) {
        // The map belongs to the engine and outlives the page, so each entry must be removed here.
        // This also happens for a reference that is null by now; only the step below needs the
        // object.
        MainEngine::RectToInputState.erase(rect);
        // The rectangle may stay visible for a moment, but the page's input state is gone. So it must no
        // longer react to the pointer.
        if (auto* input = rect ? rect->Owner().Get<MouseInput>() : nullptr) {
            input->SetEnabled(false);
        }
    }
    // With an empty list, a second call does nothing.
    rects.clear();
}

}  // namespace pellorin
