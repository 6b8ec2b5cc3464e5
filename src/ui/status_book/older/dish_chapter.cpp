/*
 * Implements the chapter of dishes for reading. Three sets of bindings, for the grid, the slots of
 * the stomach and the details, turn dishes into what the template shows, and DishChapter draws
 * them in Refresh. Choose and ChooseWorn only set CuisineData::Selected, so the caller has to call
 * Refresh before the new choice becomes visible. How much the details tell depends on whether the
 * dish is revealed. The debug keys change the player's progress directly.
 */
#include "cuisine/cuisine_data.h"
#include "engine/extension.h"
#include "framework/collections.h"
#include "framework/text.h"
#include "host/animation/animator.h"
#include "host/input/input.h"
#include "progress/game_manager.h"
#include "progress/recipe_states.h"
#include "progress/user_status.h"
#include "ui/status_book/older/book_displays.h"
#include "ui/status_book/older/ingredient_cells.h"
#include "ui/status_book/older/smart_cuisine_page.h"
#include "ui/status_book/ui_pages.h"

namespace pellorin {
namespace {

using Dish = CuisineDataBase;

// The later paths are built from the earlier ones, so the order of these constants matters.
const std::string kBook = "Buffbook/Root/Book", kPage = kBook + "/PageDetail", kStomach = "Buffbook/Buffes",
                  kSlots = kStomach + "/BuffUIRoot/BuffUI/Cells";

const Picture* IconOf(const Dish* dish) {
    return GetCuisineIcon(dish ? dish->Key() : "");
}

std::string TextOrLocked(const Dish* dish, const std::function<std::string()>& words) {
    // `words` runs only for a revealed dish, so the functions passed in can use the dish without a
    // test. Null and a dish that isn't revealed give the same text.
    return dish && dish->IsRevealed() ? words() : std::string(UiPages::locked);
}

std::shared_ptr<UINode<void, Dish>> Grid(int chapter) {
    auto cell = std::make_shared<UINode<void, Dish>>(
        [chapter]() -> auto& { return CuisineData::Chapters.at(chapter); });
    cell->Add("Icon", IconOf);
    cell->Add("Icon", [](Dish* dish) { return dish ? dish->IconColor() : RecipeStates::Known; });
    cell->Add("Icon", [](const Dish* dish) { return dish != nullptr; });
    cell->Add("Frame", [](Dish* dish) { return dish ? dish->FrameColor() : RecipeStates::Known; });
    cell->Add("New", [](const Dish*) { return false; });  // nothing is marked as new here
    cell->Add("Equpted", [](Dish* dish) { return dish && dish->IsEquipt(); });
    cell->Add("Recoomended", [](const Dish* dish) { return dish && dish == CuisineData::Selected; });
    return cell;
}

std::shared_ptr<UINode<void, Dish>> Slots() {
    auto slot =
        std::make_shared<UINode<void, Dish>>([]() -> auto& { return UserStatus::Current().Stomach(); });
    slot->Add("Cover", IconOf);
    // Tests the picture and not the dish, so a dish without a picture doesn't leave an empty
    // image.
    slot->Add("Cover", [](const Dish* dish) { return IconOf(dish) != nullptr; });
    // The player can't remove dishes in this book, so the hint stays off.
    slot->Add("DeletingHint", [](const Dish*) { return false; });
    return slot;
}

std::shared_ptr<UINode<Dish, IngredientPair3>> Requirements() {
    using Pair = const IngredientPair3*;
    // The list is withheld until the dish is revealed, so the cells have no pairs to show before
    // that.
    auto cell = std::make_shared<UINode<Dish, IngredientPair3>>(
        [](const Dish* dish) { return dish && dish->IsRevealed() ? &dish->Ingredients3 : nullptr; });
    cell->Add("[Root]", [](Pair pair) { return pair != nullptr; });
    cell->Add("Name", IngredientName, Shown::Localizing);
    cell->Add("Icon", GetIcon);
    cell->Add("Icon", [](Pair pair) { return GetIcon(pair) != nullptr; });
    cell->Add("Total", [](Pair pair) { return IsInBag(pair) ? CountInBagText(pair) : "--"; });
    cell->Add("Number", [](Pair pair) { return pair ? ToStringCache(pair->Count) : ""; });
    cell->Add("Number", GetCountColor);
    return cell;
}

UINode<void, Dish> Detail() {
    UINode<void, Dish> detail([] { return CuisineData::Selected; });
    const std::string locked = kPage + "/UnlockerInfor";
    const auto recipe = [](const Dish* dish) { return dish ? dish->RequirdRecipe : nullptr; };
    detail.Add(kPage + "/Exp/ExpRequiredKey", [](const Dish* dish) {
        return TextOrLocked(dish, [dish] { return ToStringCache(dish->ExpRequired); });
    });
    detail.Add(
        kPage + "/NameKey",
        [](const Dish* dish) { return TextOrLocked(dish, [dish] { return Translate(dish->Name); }); },
        Shown::Localizing);
    detail.Add(kPage + "/IconKey", IconOf);
    detail.Add(kPage + "/IconKey", [](const Dish* dish) { return IconOf(dish) != nullptr; });
    // The player can't cook from this book, so the button is always hidden.
    detail.Add(kPage + "/ButtonKey", [](const Dish*) { return false; }, Shown::GameObject);
    detail.Add(
        kPage + "/Description/DescriptionKey",
        [](Dish* dish) { return TextOrLocked(dish, [dish] { return dish->FormatedDescription(); }); },
        Shown::Localizing);
    detail.Add(kBook + "/Exp/ExpCurrentKey",
               [](const Dish*) { return ToStringCache(redev::QSManager::Instance->UserData.Exp); });
    // This needs a dish, so the panel about unlocking stays hidden when nothing is chosen,
    // although the name and description then show the locked text.
    detail.Add(locked, [](const Dish* dish) { return dish && !dish->IsRevealed(); }, Shown::GameObject);
    detail.Add(locked + "/Head/UnlockerIconKey", [recipe](const Dish* dish) -> const Picture* {
        return recipe(dish) ? recipe(dish)->IconSprite() : nullptr;
    });
    detail.Add(
        locked + "/UnlockerDescriptionKey",
        [recipe](const Dish* dish) {
            // Null from `recipe` means that there is no dish or that the dish needs no recipe.
            // Both get the general text.
            return recipe(dish) ? recipe(dish)->LockingMessage() : std::string(UiPages::locked);
        },
        Shown::Localizing);
    detail.Add(kPage + "/Ingredients", Requirements());
    return detail;
}

class DishChapter : public ChapterDisplay {
public:
    DishChapter(Object& root, int chapter)
        : _chapter(chapter),
          _animator(root.Find("Buffbook")->Get<Animator>()),
          _stomach(root.Find(kStomach)),
          _detailNode(Detail()),
          _detail(*root.Get<Rect>(), _detailNode),
          _grid({kBook + "/PageList/Content", Grid(chapter), {}}, root),
          _slots({kSlots, Slots(), {}}, root) {
        // The page itself is active from here on. SetShowing changes only the flag of the animator
        // and the stomach.
        root.SetActive(true);
        // These are the same paths as for _grid and _slots above, so the rectangles belong to the
        // cells that those two fill.
        GridRects = RectsBelow(root, kBook + "/PageList/Content");
        LabelRects = RectsBelow(root, kBook + "/Labels");
        RowRects = RectsBelow(root, kSlots);
        IngredientRects = RectsBelow(root, kPage + "/Ingredients");
    }

    bool Showing() const override { return _animator->GetBool("On/Off"); }
    void SetShowing(bool showing) override {
        _animator->SetBool("On/Off", showing);
        _stomach->SetActive(showing);
    }
    bool ShowLabels() const override { return SmartCuisineUi2::ShowLabels(); }
    void Refresh() override {
        _detail.Refresh(CuisineData::Selected);
        _grid.Refresh({});
        _slots.Refresh({});
        for (const Ref<Rect>& label : LabelRects) {
            label->Owner().SetActive(ShowLabels());
        }
    }

    // A cell after the last dish clears the selection. In a chapter with 10 dishes, cell 9 chooses
    // the last one and cell 10 gives null.
    void Choose(int cell) override { CuisineData::Selected = GetOrDefault(List(), cell); }
    bool CanRead(int cell) const override {
        const Dish* dish = GetOrDefault(List(), cell);
        return dish && dish->IsRevealed();
    }
    void ChooseWorn(int slot) override { CuisineData::Selected = UserStatus::Current().Stomach()[slot]; }
    // The list remains part of the chosen dish, so the caller must not free it.
    const IngredientPairs3* Ingredients() const override {
        return CuisineData::Selected ? &CuisineData::Selected->Ingredients3 : nullptr;
    }

    std::string_view Help() const override {
        return "UserStatus.Cooked Debug 操作：\n    按 backspace 移除素材、需求\n"
               "    按 I 獲得素材、需求\n    按 E 吃到味裡\n    ";  // untranslated
    }
    void Debug() override {
        Dish* dish = CuisineData::Selected;
        UserStatus& player = UserStatus::Current();
        const bool gets = host::KeyDown(host::KeyCode::I), loses = host::KeyDown(host::KeyCode::Backspace);
        // If both keys are pressed in one frame, `gets` wins, because it alone decides the
        // direction for the dish, its ingredients and its recipe.
        if (dish && (gets || loses)) {
            gets ? player.Cooked.Add(dish) : player.Cooked.Remove(dish);
            SetInBag(dish->Ingredients3, gets);
            if (dish->RequirdRecipe) {
                player.SetKeyItem(*dish->RequirdRecipe, gets);
            }
            Refresh();
        }
        // A negative index means that the stomach has no empty slot, and the dish is then not
        // added.
        if (const int empty = player.Stomach().IndexOfNull();
            dish && empty >= 0 && host::KeyDown(host::KeyCode::E)) {
            player.Stomach().Set(empty, dish);
        }
    }
    std::string_view RowHelp() const override { return "按 Backspace 從胃中移除"; }  // untranslated
    void DebugRow(int slot) override {
        if (host::KeyDown(host::KeyCode::Backspace)) {
            UserStatus::Current().Stomach().Set(slot, nullptr);
            Refresh();
        }
    }

private:
    // A view of the chapter's own list, without a copy. The pointers in it can't be replaced, but
    // the dishes can be changed.
    std::span<Dish* const> List() const { return CuisineData::Chapters.at(_chapter); }

    const int _chapter;
    const Ref<Animator> _animator;
    const Ref<Object> _stomach;
    // Must stand before _detail, since members are built in the order of their declaration and
    // _detail is made from this node.
    const UINode<void, Dish> _detailNode;
    UICell _detail;
    NodeCellGenerator _grid, _slots;
};

}  // namespace

std::unique_ptr<ChapterDisplay> MakeDishChapter(Object& root, int chapter) {
    return std::make_unique<DishChapter>(root, chapter);
}

}  // namespace pellorin
