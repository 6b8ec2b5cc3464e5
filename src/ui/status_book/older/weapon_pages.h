#pragma once

#include <array>

#include "ui/framework/data_page.h"
#include "ui/framework/page_parts.h"
#include "ui/framework/scene_loader.h"
#include "ui/status_book/older/book_page.h"
#include "ui/status_book/older/weapon_rules.h"

namespace pellorin {

// Opens the weapons of another chapter when the player confirms the label of that chapter.
class WeaponUISwitch : public UISwitcherBase {
public:
    explicit WeaponUISwitch(int ownLabel) { BlackList = ownLabel; }
    using UISwitcherBase::Execute;

protected:
    void Label0() override;
    void Label1() override;
    void Label2() override;
};

// The older book with the weapons of one chapter. It shows the list of weapons, the selected weapon, and the
// weapons in both hands. It opens when its icons are loaded. The selected weapon is
// WeaponData2Base::Selected, which all older weapon pages share.
class UIPage2WeaponUI3 : public UIPage2, public IWeaponPage {
public:
    static constexpr std::string_view OpenedThird = "[OpenedChapter3WeaponUI]";  // name of a saved flag

    // Returns true if the labels of the chapters are visible. They appear when the player has opened the book
    // of chapter 2, and are always visible in the second journey.
    static bool ShowLabels();
    // Updates the labels. The third label is visible once the player has opened the page of chapter 3.
    void NewMethod();

    // --- UIPage2 ---
    void Initialize(Object& uiRoot, MainEngine& engine) override;
    bool Showing() const override { return UIPage2::Showing(); }
    void SetShowing(bool showing) override;
    int GridHeight() const override;  // while the cursor is on the labels: the number of visible labels
    void Refresh() override;
    void Click(Rect& rect) override;
    void DoubleClick(Rect& rect) override;
    bool Cancel() override;
    void Exit() override { _ready = false; }
    void LateUpdate(UINavigatorInput& input) override;

    // --- IWeaponPage ---
    void RefreshDetail() override;
    Rect* CellOf(WeaponData2Base& weapon) const override;
    Rect* HandOf(WeaponData2Base& weapon) const override;

protected:
    // `root` is the name of the page's template. `labels` is the path from there to the column of chapter
    // labels.
    UIPage2WeaponUI3(std::string root, std::string labels, int chapter);

private:
    // These functions connect the objects of the page with the data that they show. They are defined in
    // weapon_bindings.cpp.
    void AddHands(const std::string& path);
    void AddDetail(const std::string& root, int chapter);

    NodeCellGenerator& Hands() const { return *RootCell->Generators[0]; }
    NodeCellGenerator& Grid() const { return *RootCell->Generators[1]; }
    bool IsReady() const;
    void RefreshButtons();

    const std::string _labelsPath;
    const std::shared_ptr<WeaponUISwitch> _switch;
    WeaponSelect _weaponSelect;
    std::array<SceneLoader, 2> _sceneLoader{SceneLoader("WeaponIcons"), SceneLoader("IngredientsIcons")};
    bool _ready = false;  // whether the page has been updated with its icons since it was last opened
    Ref<Object> _buttonEquip, _buttonCraft, _buttonNotEnough;
};

class UIPage2WeaponUI3Chpater1 : public UIPage2WeaponUI3 {
public:
    UIPage2WeaponUI3Chpater1() : UIPage2WeaponUI3("WeaponCraftingBook 2", "Center/Left/Labels", 0) {}
};

class UIPage2WeaponUI3Chapter2 : public UIPage2WeaponUI3 {
public:
    UIPage2WeaponUI3Chapter2() : UIPage2WeaponUI3("WeaponUI_c2", "Labels", 1) {}
    void SetShowing(bool showing) override;
};

}  // namespace pellorin
