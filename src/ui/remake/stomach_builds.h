#pragma once

#include <array>
#include <vector>

#include "progress/user_status.h"
#include "ui/remake/status_hub.h"

namespace pellorin {

class StomachBuildPage;

// The input state on the five builds. A confirm makes one the current one.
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

// The player's builds, one below the other: what lies in each stomach, and the weapons that go with it.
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
    Ref<Object> SwitchHint;  // says what a confirm does with the chosen build
    StomachBuildSelection Entrance{*this};

private:
    struct BuildCell {
        Ref<Image> MainWeaponIcon, SubWeaponIcons;
        std::array<Ref<Image>, Stomach2::kSlots> StomachIcons;
    };
    Rect& AddCell(Object& root, const Rect& place);

    TextLocalizer _title, _description;
    std::vector<BuildCell> _cells;
    Ref<Rect> _equipFrame;  // around the current build
    std::vector<Ref<Object>> _toToggles;
};

}  // namespace pellorin
