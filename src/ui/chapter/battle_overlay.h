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

// Passes the player's inputs from UINavigatorInput to the page that was opened last. There is only one
// instance.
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
    int _transitingIndex = 0;  // the cell to which the next update moves the cursor
};

// Shows short messages when something isn't allowed, and icons that fly to their slots, in front of a
// battle's pages. Also knows which page is open. There is one instance for the whole program.
class BattleManager2Ui {
public:
    static BattleManager2Ui& Instance();

    // Uses the canvas of a scene until the scene ends.
    void Init(Object& root);
    void Update();  // called in each frame

    // Translates a message and shows it. It replaces the previous one.
    static void ShowDenyMsg(std::string_view content);
    // Lets an icon fly between two objects. There is only one icon, so a new flight ends the previous one.
    void Fly(const Object& from, const Object& to, const Picture* icon);

    // Closes all other pages, and lets this page receive the input. The page must already be initialized.
    void OpenPage(IPage2& page);
    void Toggle(IPage2& page);
    void HideAll();

private:
    std::unique_ptr<NaviWrapper2> _nav;
    Ref<Canvas> _canvas;
    int _order = 0;  // drawing order of the canvas when no icon flies
    Ref<Object> _flyingItem;
    Ref<Image> _flyingItemImage;
    Ref<Animator> _flyAnimator;
    Vec2 _currentPosition, _to, _vel;
};

// Closes all pages when the player clicks on this object.
class ClickToClose : public Component, public PointerClickListener {
public:
    void OnPointerClick(const PointerEvent&) override { BattleManager2Ui::Instance().HideAll(); }
};

}  // namespace pellorin
