/*
 * Directs the player's input to one open page at a time and moves an icon across the screen.
 * Opening a page hides the others, points the single navigation wrapper at it and makes that
 * wrapper the receiver of input. The wrapper passes inputs on to the page and then brings its own
 * grid, index and cursor into line with it. The icon is independent of this: Fly sets its start
 * and goal, and Update moves it in each frame until it arrives.
 */
#include "ui/chapter/battle_overlay.h"

#include <stdexcept>

#include "engine/main_engine.h"
#include "engine/page_sounds.h"
#include "engine/ui.h"
#include "host/base/smooth.h"
#include "host/drawing/camera.h"
#include "host/scene/world.h"
#include "ui/framework/navigation_cursor.h"

namespace pellorin {
namespace {

constexpr int kCursorMargin = 12;
constexpr int kFlyingOrder = 1100;  // drawing order while an icon flies: in front of the battle's pages
constexpr float kFlyingSeconds = 0.2f;
// Compared with a squared length, so the factor is squared too: the icon has arrived within about
// 0.03 units, the root of 0.001.
constexpr float kArrivalDistanceSquared = 0.001f * kPointsPerUnit * kPointsPerUnit;
constexpr Vec2 kParked{-23424, -23424};
constexpr std::string_view Arrival = "Arrival";

}  // namespace

// --- The page that is open ---

void NaviWrapper2::RefreshLite() {
    Width = Page2->GridWidth();
    Height = Page2->GridHeight();
    if (_transitingIndex != kNowhere) {
        // The exchange clears the request, so the jump happens once and later refreshes keep the
        // player's position.
        SetIndex(std::exchange(_transitingIndex, kNowhere));
    }
    Clamp();
    Page2->SetIndex(Index());
    Page2->Refresh();
    UINavigatorCursor& cursor = UINavigatorCursor::Instance();
    cursor.Cursor = cursor.CursorDefault;
    if (Page2->Showing()) {
        ReHover();
    }
}

void NaviWrapper2::ReHover() {
    if (Rect* cell = Page2->CurrentHover()) {
        UINavigatorCursor::Instance().SizeSync2(cell, kCursorMargin, kCursorMargin);
    }
}

void NaviWrapper2::Confirm() {
    Page2->Confirm();
    RefreshLite();
}

void NaviWrapper2::Cancel() {
    const bool closes = Page2->Cancel();
    RefreshLite();
    if (closes) {
        UINavigatorInput::Instance().SetCurrent(nullptr);
        Page2->SetShowing(false);
    }
}

void NaviWrapper2::Leave(void (IPage2::*edge)()) {
    (Page2->*edge)();
    if (Page2->Transited()) {
        // The page has already changed its index here. It is only remembered, and RefreshLite
        // applies it once the grid has its new size.
        _transitingIndex = Page2->Index();
    }
}

void BattleManager2Ui::OpenPage(IPage2& page) {
    UIPagesBase::HideAll();
    if (!page.Inited()) {
        throw std::logic_error("the page '" + std::string(page.RootPath()) + "' isn't initialized");
    }
    page.SetShowing(true);
    if (!_nav) {
        _nav = std::make_unique<NaviWrapper2>(page);
    }
    // The wrapper is made once and reused, so it must be pointed at each new page.
    _nav->Page2 = &page;
    UINavigatorInput::Isolate(_nav.get());
}

void BattleManager2Ui::Toggle(IPage2& page) {
    page.Showing() ? HideAll() : OpenPage(page);
}

void BattleManager2Ui::HideAll() {
    UIPagesBase::HideAll();
    UINavigatorInput::Instance().SetCurrent(nullptr);
    UINavigatorCursor::Hide();
}

// --- Messages and the flying icon ---

BattleManager2Ui& BattleManager2Ui::Instance() {
    // Never deleted, so no destructor runs at exit, when objects it refers to may be gone.
    static BattleManager2Ui& instance = *new BattleManager2Ui;
    return instance;
}

void BattleManager2Ui::ShowDenyMsg(std::string_view content) {
    MainEngine::Instance()->Ui->PopMessage(content);
    PageSounds::Refuse();
}

void BattleManager2Ui::Init(Object& root) {
    _canvas = root.Get<Canvas>();
    _order = _canvas->Order;
    _flyingItem = root.Find("FlyingItem");
    if (_flyingItem) {
        // With equal positions, Update regards the icon as arrived and leaves the canvas at its
        // normal order until the first flight.
        _currentPosition = _to = kParked;
        _flyingItemImage = _flyingItem->Find("Icon")->Get<Image>();
        _flyAnimator = _flyingItem->Get<Animator>();
    }
}

// Init must have found a FlyingItem, since the pointers aren't tested here. The raised order lasts
// until Update sees the arrival.
void BattleManager2Ui::Fly(const Object& from, const Object& to, const Picture* icon) {
    _canvas->Order = kFlyingOrder;
    _currentPosition = from.Position().XY();
    _to = to.Position().XY();
    _flyingItemImage->Look = icon;
    _flyingItem->SetPosition(_currentPosition);
    _flyAnimator->Play("", 0, 0);
}

void BattleManager2Ui::Update() {
    if (!_flyAnimator) {
        return;
    }
    _currentPosition = Smooth(_currentPosition, _to, _vel, kFlyingSeconds, Time().Delta);
    _flyingItem->SetPosition(_currentPosition);
    if ((_currentPosition - _to).LengthSquared() < kArrivalDistanceSquared) {
        _flyAnimator->Play(Arrival);
        _canvas->Order = _order;
    }
}

}  // namespace pellorin
