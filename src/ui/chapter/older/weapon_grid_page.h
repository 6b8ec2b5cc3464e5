#pragma once

#include <array>
#include <memory>
#include <vector>

#include "host/ui/graphics.h"
#include "localization/text_localizer.h"
#include "ui/framework/grid_navigation.h"
#include "ui/framework/navigation_cursor.h"
#include "ui/framework/scene_loader.h"
#include "ui/status_book/older/book_cells.h"

namespace pellorin {

class WeaponUI;

// The grid of weapons, with 49 on each page. Moving beyond the left or right edge turns the page.
class WeaponUIListNavigator : public redev::quastel::UINavigationGridIndexer {
public:
    explicit WeaponUIListNavigator(WeaponUI& page);

    void RefreshLite() override;
    void Confirm() override;
    void Cancel() override;
    void OnRight() override;
    void OnLeft() override;

private:
    WeaponUI& _page;
};

// The cells for the weapons in the hero's two hands, below the grid.
class WeaponUIDock : public redev::quastel::UINavigationGridIndexer {
public:
    explicit WeaponUIDock(WeaponUI& page);

    void RefreshLite() override;
    void Confirm() override;  // removes the weapon from the hand
    void Cancel() override;

private:
    WeaponUI& _page;
};

// All weapons of the game on one older page. A station in a stage opens it. It is created when it is needed
// for the first time, and then kept.
class WeaponUI {
public:
    static bool Showing();
    static void SetShowing(bool showing);
    static void Update();  // called in each frame; the page opens when its template is loaded

private:
    friend WeaponUIListNavigator;
    friend WeaponUIDock;

    explicit WeaponUI(Object& root);
    void ListenToPointer();
    void Turn(void (NodeCellGenerator::*way)());
    void Show();
    void Hide();
    void Choose(WeaponData2Base* weapon, Rect& cell);
    void Refresh();

    static inline std::unique_ptr<WeaponUI> _instance;
    static inline bool _opens = false;

    const Ref<Object> _root;
    const UINode<void, WeaponData2Base> _detailNode;
    UICell _detail;
    NodeCellGenerator _grid;
    redev::quastel::OwnCursor _cursor;
    std::vector<TextLocalizer> _captions;
    std::array<Ref<Rect>, 2> _hands;
    std::array<Ref<Image>, 2> _handIcons;
    WeaponUIListNavigator _list;
    WeaponUIDock _dock;
};

}  // namespace pellorin
