/*
 * Shows the weapons of one chapter in the status book and lets the player pick one. The free
 * functions build two binding trees, one for the grid cells and one for the selected weapon with
 * its ingredients, and WeaponChapter attaches both to the objects below its root. Choosing only
 * writes the shared Weapon::Selected, so a new choice becomes visible when Refresh runs. The grid,
 * the choice by cell number and the check for readable cells rest on the same list,
 * Weapon::Chapters.at(chapter).
 */
#include "engine/asset_manager.h"
#include "engine/extension.h"
#include "framework/collections.h"
#include "framework/text.h"
#include "host/input/input.h"
#include "progress/game_manager.h"
#include "progress/user_status.h"
#include "ui/status_book/older/book_displays.h"
#include "ui/status_book/older/ingredient_cells.h"
#include "ui/status_book/older/weapon_pages.h"
#include "ui/status_book/ui_pages.h"
#include "weapons/presentation.h"

namespace pellorin {
namespace {

using Weapon = WeaponData2Base;

// These paths start at the chapter's root object. The names are initialised from left to right, so
// kRight has to stay ahead of kIcon and kIngredients, which are built from it.
const std::string kRight = "Right (1)", kIcon = kRight + "/Padding/IconBG", kGrid = "Center/Left/Grids",
                  kIngredients = kRight + "/Ingredients (1)";

// Calls `words` only for a weapon that exists and is revealed, so the lambdas passed in can use
// the weapon without a null check. In other cases, also when nothing is selected, the text is
// "--".
std::string TextOrLocked(const Weapon* weapon, const std::function<std::string()>& words) {
    return weapon && weapon->IsRevealed() ? words() : std::string(UiPages::locked);
}

// Falls back to the default icon if the weapon has none of its own. The result can still be null,
// for example while there is no AssetManager, so Detail also binds a null check to the same path.
const Picture* DetailIcon(const Weapon* weapon) {
    const Picture* icon = GetWeaponIcon(weapon ? weapon->Key() : "");
    return icon || !AssetManager::Instance ? icon : AssetManager::Instance->DefaultIcon;
}

std::shared_ptr<UINode<void, Weapon>> Grid(int chapter) {
    // The lambda is still needed after this function returns, so it copies `chapter`. It hands out
    // the list by reference, not as a copy.
    auto cell =
        std::make_shared<UINode<void, Weapon>>([chapter]() -> auto& { return Weapon::Chapters.at(chapter); });
    cell->Add("Frame", FrameColor);
    cell->Add("New", [](const Weapon*) { return false; });  // nothing is marked as new here
    cell->Add("Equped", [](const Weapon* weapon) { return weapon && weapon->IsEquiped(); });
    // Without the first test, an empty cell would count as selected whenever nothing is selected,
    // since both pointers are null.
    cell->Add("Selected", [](const Weapon* weapon) { return weapon && weapon == Weapon::Selected; });
    cell->Add("Icon", [](const Weapon* weapon) { return GetWeaponIcon(weapon ? weapon->Key() : ""); });
    cell->Add("Icon", [](const Weapon* weapon) { return weapon != nullptr; });
    cell->Add("Icon", IconColor);
    return cell;
}

std::shared_ptr<UINode<Weapon, IngredientPair3>> Requirements() {
    using Pair = const IngredientPair3*;
    auto cell = std::make_shared<UINode<Weapon, IngredientPair3>>(
        [](const Weapon* weapon) { return weapon ? &weapon->Ingredients3 : nullptr; });
    cell->Add("[Root]", [](Pair pair) { return pair != nullptr; });
    cell->Add("Name", IngredientName, Shown::Localizing);
    cell->Add("Icon", GetIcon);
    cell->Add("Icon", [](Pair pair) { return GetIcon(pair) != nullptr; });
    cell->Add("Number", [](Pair pair) { return pair ? ToStringCache(pair->Count) : ""; });
    // The amount in the bag appears only if IsInBag is true for the ingredient; otherwise the text
    // is empty, not "0".
    cell->Add("Number/Total", [](Pair pair) { return IsInBag(pair) ? CountInBagText(pair) : ""; });
    return cell;
}

UINode<void, Weapon> Detail() {
    UINode<void, Weapon> detail([] { return Weapon::Selected; });
    const std::string locked = kRight + "/InforLocked";
    // Gives null without a weapon and for a weapon without a recipe, so both users below test the
    // result. They copy this lambda because the local one is gone when Detail returns.
    const auto recipe = [](const Weapon* weapon) { return weapon ? weapon->RequirdRecipe : nullptr; };
    // This panel is for a weapon that exists but isn't revealed, so it stays off when nothing is
    // selected.
    detail.Add(
        locked, [](const Weapon* weapon) { return weapon && !weapon->IsRevealed(); }, Shown::GameObject);
    detail.Add(locked + "/Upper/IconLockerKey", [recipe](const Weapon* weapon) -> const Picture* {
        return recipe(weapon) ? recipe(weapon)->IconSprite() : nullptr;
    });
    detail.Add(
        locked + "/LockerDescriptionKey",
        [recipe](const Weapon* weapon) { return recipe(weapon) ? recipe(weapon)->LockingMessage() : ""; },
        Shown::Localizing);
    detail.Add(
        kIcon + "/IconBG (1)/DescriptionKey",
        [](Weapon* weapon) {
            return TextOrLocked(weapon, [weapon] { return weapon->DescriptionFormated(); });
        },
        Shown::Localizing);
    detail.Add(kIcon + "/IconKey", DetailIcon);
    detail.Add(kIcon + "/IconKey", [](const Weapon* weapon) { return DetailIcon(weapon) != nullptr; });
    detail.Add(kIcon + "/Exp/ExpRequiredKey", [](const Weapon* weapon) {
        return TextOrLocked(weapon, [weapon] { return ToStringCache(weapon->ExpRequired); });
    });
    detail.Add("Center/Left/Exp/ExpCurrentKey",
               [](const Weapon*) { return ToStringCache(redev::QSManager::Instance->UserData.Exp); });
    detail.Add(
        kRight + "/Padding/NameKey",
        [](const Weapon* weapon) {
            return TextOrLocked(weapon, [weapon] { return Translate(GetNameText(weapon)); });
        },
        Shown::Localizing);
    detail.Add(
        kIcon + "/SlotKey",
        [](const Weapon* weapon) {
            return TextOrLocked(weapon, [weapon] { return Translate(GetSlotText(weapon)); });
        },
        Shown::Localizing);
    detail.Add(kIngredients, Requirements());
    return detail;
}

class WeaponChapter : public ChapterDisplay {
public:
    WeaponChapter(Object& root, int chapter, std::string_view labels)
        : _chapter(chapter),
          _root(root),
          _hands{root.Find("Dock/Cells/Main/EquipCell/Icon")->Get<Image>(),
                 root.Find("Dock/Cells/Sub/EquipCell (6)/Icon")->Get<Image>()},
          _detailNode(Detail()),
          _detail(*root.Get<Rect>(), _detailNode),
          _grid({kGrid, Grid(chapter), {}}, root) {
        GridRects = RectsBelow(root, kGrid);
        LabelRects = RectsBelow(root, labels);
        IngredientRects = RectsBelow(root, kIngredients);
        RowRects = RectsBelow(root, "Dock/Cells");
    }

    bool Showing() const override { return _root->ActiveSelf(); }
    void SetShowing(bool showing) override { _root->SetActive(showing); }
    bool ShowLabels() const override { return UIPage2WeaponUI3::ShowLabels(); }
    void Refresh() override {
        _detail.Refresh(Weapon::Selected);
        _grid.Refresh({});
        // The same index picks the image and the worn weapon, so _hands must keep the order main,
        // sub. An empty hand gets a null picture.
        for (size_t hand = 0; hand < _hands.size(); ++hand) {
            const Weapon* worn = UserStatus::Current().Weapons()[hand];
            SetSpriteAndEnable(*_hands[hand], worn ? GetWeaponIcon(worn->Key()) : nullptr);
        }
        for (const Ref<Rect>& label : LabelRects) {
            label->Owner().SetActive(ShowLabels());
        }
    }

    // `cell` is the position in the chapter's list. A null result clears the selection, which the
    // bindings and Ingredients() allow for.
    void Choose(int cell) override { Weapon::Selected = GetOrDefault(List(), cell); }
    bool CanRead(int cell) const override {
        const Weapon* weapon = GetOrDefault(List(), cell);
        return weapon && weapon->IsRevealed();
    }
    void ChooseWorn(int hand) override { Weapon::Selected = UserStatus::Current().Weapons()[hand]; }
    bool ChoosesOnEnteringRow() const override { return true; }
    const IngredientPairs3* Ingredients() const override {
        return Weapon::Selected ? &Weapon::Selected->Ingredients3 : nullptr;
    }

    std::string_view Help() const override {
        return "按 I 取得所需全素材；按 Backspace 移除所有素材";  // untranslated
    }
    void Debug() override {
        const bool gets = host::KeyDown(host::KeyCode::I), loses = host::KeyDown(host::KeyCode::Backspace);
        Weapon* weapon = Weapon::Selected;
        if (!weapon || (!gets && !loses)) {
            return;
        }
        UserStatus& player = UserStatus::Current();
        SetInBag(weapon->Ingredients3, gets);
        if (weapon->RequirdRecipe) {
            player.SetKeyItem(*weapon->RequirdRecipe, gets);
        }
        Weapon* held = gets ? weapon : nullptr;
        weapon->MainHand() ? player.SetMainWeapon(held) : player.SetSubWeapon(held);
    }

private:
    std::span<Weapon* const> List() const { return Weapon::Chapters.at(_chapter); }

    const int _chapter;
    const Ref<Object> _root;
    const std::array<Ref<Image>, 2> _hands;
    // Must stay declared before _detail, which the constructor builds from it: members are
    // initialised in the order of their declaration.
    const UINode<void, Weapon> _detailNode;
    UICell _detail;
    NodeCellGenerator _grid;
};

}  // namespace

std::unique_ptr<ChapterDisplay> MakeWeaponChapter(Object& root, int chapter, std::string_view labels) {
    return std::make_unique<WeaponChapter>(root, chapter, labels);
}

}  // namespace pellorin
