#pragma once

#include <memory>
#include <string_view>

#include "components/fx_manager.h"
#include "host/animation/animator.h"
#include "host/ui/graphics.h"
#include "host/ui/pointer.h"
#include "ui/framework/grid_navigation.h"
#include "ui/framework/page_registry.h"

namespace pellorin {

// Connects a page to UINavigatorInput. The only instance serves the page that was opened last.
class NaviWrapper2 : public UINavigationGridIndexer {
public:
    IPage2* Page2;

    explicit NaviWrapper2(IPage2& page) : Page2(&page) {}

    void Confirm() override;
    void Cancel() override;
    void OnRight() override { Leave(&IPage2::OnRight); }
    void OnLeft() override { Leave(&IPage2::OnLeft); }
    void OnUp() override { Leave(&IPage2::OnUp); }
    void OnDown() override { Leave(&IPage2::OnDown); }
    void RefreshLite() override;
    void Exit() override { Page2->Exit(); }
    using UINavigationGridIndexer::Hover;
    void Hover(Rect& rect) override { Page2->Hover(rect); }
    void Click(Rect& rect) override { Page2->Click(rect); }
    void ReHover() override;
    void DoubleClick(Rect& rect) override { Page2->DoubleClick(rect); }
    void LateUpdate(UINavigatorInput& input) override { Page2->LateUpdate(input); }

private:
    void Leave(void (IPage2::*edge)());

    static constexpr int kNowhere = -1;
    int _transitingIndex = 0;  // the cell to which the next refresh moves the cursor
};

// One instance for the whole program: shows short refusals, lets an icon fly into its slot above a battle's
// pages, and knows which page is open.
class BattleManager2Ui {
public:
    static BattleManager2Ui& Instance();

    // Binds the canvas of a scene, until the scene ends.
    void Init(Object& root);
    void Update();  // call it in each frame

    // Translates the message and shows it in place of the previous one.
    static void ShowDenyMsg(std::string_view content);
    // There is only one icon: a new flight ends the one before.
    void Fly(const Object& from, const Object& to, const Picture* icon);

    // Closes all other pages, and gives this one the input. The page must be initialized.
    void OpenPage(IPage2& page);
    void Toggle(IPage2& page);
    void HideAll();

private:
    std::unique_ptr<NaviWrapper2> _nav;
    Ref<Canvas> _canvas;
    int _order = 0;  // sorting order of the canvas, except during a flight
    Ref<Object> _flyingItem;
    Ref<Image> _flyingItemImage;
    Ref<Animator> _flyAnimator;
    Vec2 _currentPosition, _to, _vel;
};

// An object of a page: a click on it closes all pages.
class ClickToClose : public Component, public PointerClickListener {
public:
    void OnPointerClick(const PointerEvent&) override { BattleManager2Ui::Instance().HideAll(); }
};

}  // namespace pellorin
