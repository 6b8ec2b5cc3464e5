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

// Lets the grids' driver work a page. There is one for the page that was opened last.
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
    int _transitingIndex = 0;  // where the cursor goes with the next refresh
};

// Everything that lies over the battle's pages, for the whole program: short messages that refuse something,
// an icon that flies into its slot, and which page is open.
class BattleManager2Ui {
public:
    static BattleManager2Ui& Instance();

    // Binds the canvas of a scene, until that goes.
    void Init(Object& root);
    void Update();  // each frame

    // The message is a source text. It replaces the one before.
    static void ShowDenyMsg(std::string_view content);
    // There is one such icon: another flight takes it over.
    void Fly(const Object& from, const Object& to, const Picture* icon);

    // Closes all other pages, and gives this one the input. The page must be initialized.
    void OpenPage(IPage2& page);
    void Toggle(IPage2& page);
    void HideAll();

private:
    std::unique_ptr<NaviWrapper2> _nav;
    Ref<Canvas> _canvas;
    int _order = 0;  // of the canvas, except during a flight
    Ref<Object> _flyingItem;
    Ref<Image> _flyingItemImage;
    Ref<Animator> _flyAnimator;
    Vec2 _currentPosition, _to, _vel;
};

// A part of a page that closes them all.
class ClickToClose : public Component, public PointerClickListener {
public:
    void OnPointerClick(const PointerEvent&) override { BattleManager2Ui::Instance().HideAll(); }
};

}  // namespace pellorin
