#pragma once

#include <array>
#include <vector>

#include "progress/user_status.h"
#include "ui/remake/status_hub.h"

namespace pellorin {

class StomachBuildPage;

// The input state for choosing one of the player's sets of dishes and weapons. The confirm key makes the set
// under the cursor the present one.
class StomachBuildSelection : public UserInputState {
public:
    explicit StomachBuildSelection(StomachBuildPage& ui) : _ui(ui) {}

    void Enter(pellorin::MainEngine& engine) override;
    void Update(float deltaTime, pellorin::MainEngine& engine) override;
    void Exit() override;
    void Click(Rect& rect, pellorin::MainEngine& engine) override;
    void Hover(Rect& rect, pellorin::MainEngine& engine) override;

private:
    void Confirm();

    StomachBuildPage& _ui;
    int _index = 0;
};

// The page that lists the player's sets. A set consists of the dishes in the stomach and the weapons in both
// hands.
class StomachBuildPage : public StatusUiSubPage {
public:
    StomachBuildPage(StatusUiRemake& ui, Object& root);

    void Show() override;
    void Hide() override;
    void Confirm(MainEngine& engine) override;
    void Refresh();
    void SnapSelection(int index);

    void AddNavs(std::vector<UiRemakeNav>& navs);
    StatusUiRemake& ParentUI;
    std::vector<Ref<Rect>> Rects;
    Ref<Rect> Selection;
    Ref<Object> SwitchHint;  // a text that tells what Confirm does with the chosen set
    StomachBuildSelection Entrance{*this};

private:
    struct BuildCell {
        Ref<Image> MainWeaponIcon, SubWeaponIcons;
        std::array<Ref<Image>, Stomach2::kSlots> StomachIcons;
    };
    Rect& AddCell(Object& root, const Rect& place);

    TextLocalizer _title, _description;
    std::vector<BuildCell> _cells;
    Ref<Rect> _equipFrame;  // the frame around the build that the hero uses now
    std::vector<Ref<Object>> _toToggles;
};

}  // namespace pellorin
