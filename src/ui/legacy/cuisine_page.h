#pragma once

#include <string>
#include <vector>

#include "cuisine/cuisine_data.h"
#include "host/animation/animator.h"
#include "ui/chapter/flow_steps.h"
#include "ui/framework/cells.h"
#include "ui/framework/grid_navigation.h"
#include "ui/framework/navigation_cursor.h"

// The very first menu for cooking. It has a grid of dishes with tabs, and the seven slots of the older
// stomach. If the player cooks a dish here, it counts as cooked everywhere. If the hero eats a dish here,
// this is only stored in the older part of the saved game.
namespace redev::quastel::UI {

using pellorin::CuisineData;

class CuisineUI : public FlowStep {
public:
    static constexpr int kColumns = 7, kRows = 7, kCells = kColumns * kRows, kTabs = 2;

    struct CusineCell {
        Ref<Rect> Place;
        Ref<Image> Icon, Frame, Equipt, New, Recommanded;
    };
    struct StomachFood {
        Ref<Rect> Place;
        Ref<Image> Icon, DeletingHint;
    };
    struct IngredientRow {
        Ref<Object> Row;
        Ref<Image> Icon;
        Ref<Text> Number, Total, Name;
    };

    Ref<Object> _root;
    std::vector<CusineCell> CusineCells;
    Ref<Cells> CellGroup;  // the cells of all dishes
    std::vector<StomachFood> StomachFoods;
    std::vector<IngredientRow> IngredientCells;
    std::vector<Ref<Animator>> Tabs;  // need the animator states "Active" and "Deactive"
    Ref<Image> Icon, UnlockerIcon;
    Ref<Text> Name, Description, ExpRequired, MyExp, UnlockerName;
    Ref<Object> ExpGroup, UnlockerHint, Cook, NotEnouthIngredients;
    Ref<Rect> Cursor;

    void Fields(FieldList& fields) override;
    void Awake() override;
    static CuisineUI* Instance() { return _instance.Get(); }

    bool Showing() const override { return _root && _root->ActiveSelf(); }
    void SetShowing(bool showing) override;

    void Refresh();  // updates the whole page
    void RefreshCusineList();
    void RefreshSelection(CuisineData* dish);
    void RefreshStomach();

    void Craft(CuisineData& dish);
    void Craft();  // pays for the chosen dish and cooks it; the hero doesn't eat it
    void Eqiup();  // the hero eats the chosen dish
    void RemoveSelected();
    // Shows the masks of all dishes in the older stomach on the hero, and hides all other masks. Also adds or
    // removes the effects of the shield dishes (see `ApplyShieldDish`).
    static void RefreshHero();

    CuisineData* CurrentSelected = nullptr;

private:
    // The player can move through three parts of the page with keys. Each part is a grid.
    struct Grid : UINavigationGridIndexer {
        explicit Grid(CuisineUI& page) : Page(page) {}
        void Cancel() override { Page.SetShowing(false); }
        void PutCursor(const Ref<Rect>& cell, Vec2 size) const;
        CuisineUI& Page;
    };
    struct DishGrid : Grid {
        using Grid::Grid;
        void Confirm() override;
        void RefreshLite() override;
    };
    struct StomachRow : Grid {
        using Grid::Grid;
        void Confirm() override;
        void RefreshLite() override;
    };
    struct TabColumn : Grid {
        using Grid::Grid;
        void Confirm() override;
        void RefreshLite() override;
    };

    CuisineData* DishAt(int cell) const;
    void RefreshTabs();
    void RefreshIngredients();
    void Ask(std::string_view question, void (CuisineUI::*agreed)());

    static inline Ref<CuisineUI> _instance;

    std::vector<CuisineData*> _list;
    DishGrid _dishes{*this};
    StomachRow _stomach{*this};
    TabColumn _tabs{*this};
    int _tab = 0;
    OwnCursor _cursor;
};

}  // namespace redev::quastel::UI
