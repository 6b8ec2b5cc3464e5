/*
 * Tests the interface on a screen of 1280 by 720 whose middle is {640, 360} and whose y grows
 * upwards. The fixture starts the input and the interface and hangs one canvas into the world; the
 * tests put rectangles on it, feed the devices and step frames, and then read places, callbacks or
 * what InterfaceAt finds. Input and layout take effect as a frame is stepped, whereas places and
 * InterfaceAt can be asked at once. Most expected numbers are sums of half sizes and offsets from
 * a middle.
 */
#include <gtest/gtest.h>

#include "host/drawing/camera.h"
#include "host/input/devices.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"
#include "host/ui/controls.h"
#include "host/ui/layout.h"

namespace host {
namespace {

class Interface : public testing::Test {
protected:
    void SetUp() override {
        StartInput();
        StartInterface();
        _canvas = CreateObject("Canvas").Add<Canvas>();
    }
    void TearDown() override {
        // Some tests end with a key or mouse button still down, which must not reach the next one.
        Devices().ReleaseAll();
        EndWorld();
    }
    Object* Root() { return &_canvas->Owner(); }
    // The place is measured from the parent's middle, and without a parent the box hangs on the
    // canvas.
    Image& Box(std::string_view name, Vec2 size, Vec2 place, Object* parent = nullptr) {
        return CreateRect(name, parent ? parent : Root(), size, place).Owner().Add<Image>();
    }
    // The move, the press and the release get a frame each, so that the interface sees them one
    // after the other.
    static void Click(Vec2 place) {
        Devices().MoveMouse(place);
        StepFrame();
        Devices().Key(KeyCode::Mouse0, true);
        StepFrame();
        Devices().Key(KeyCode::Mouse0, false);
        StepFrame();
    }

private:
    Ref<Canvas> _canvas;
};

TEST_F(Interface, RectsFollowTheirParentsAreaAndTheirObjects) {
    Rect& panel = CreateRect("Panel", Root(), {400, 200}, {0, 0});
    EXPECT_LT(Distance(panel.Owner().Position(), Vec3{640, 360}), 0.01f);
    Rect& corner = CreateRect("Corner", &panel.Owner(), {50, 50}, {-10, -10});
    // Pivot and anchor both go to the upper right corner. The panel's corner is at {640 + 200, 360
    // + 100}, and 10 less each way gives {830, 450}.
    corner.SetPivot({1, 1}).SetAnchor({1, 1});
    EXPECT_LT(Distance(corner.Owner().Position(), Vec3{830, 450}), 0.01f);
    panel.SetSizeDelta({600, 200});
    // Half of 600 is 300, so the corner moves along to 640 + 300 - 10.
    EXPECT_LT(Distance(corner.Owner().Position(), Vec3{930, 450}), 0.01f);
    Rect& filling = CreateRect("Filling", &panel.Owner()).Stretch(20);
    // The border of 20 is taken off on both sides: 600 - 40 and 200 - 40.
    EXPECT_EQ(filling.Size(), (Vec2{560, 160}));
    // Moving the object moves the rectangle.
    corner.Owner().SetPosition({900, 450});
    // The panel's corner is at {940, 460} now, so the new offset is {900 - 940, 450 - 460}. It is
    // kept when the panel shrinks: 840 - 40 = 800.
    EXPECT_LT(Distance(corner.AnchoredPosition(), Vec2{-40, -10}), 0.01f);
    panel.SetSizeDelta({400, 200});
    EXPECT_LT(Distance(corner.Owner().Position(), Vec3{800, 450}), 0.01f);
    Rect& copy = *Copy(corner.Owner(), &panel.Owner()).Get<Rect>();
    EXPECT_LT(Distance(copy.Owner().Position(), Vec3{800, 450}), 0.01f);
    // Below another parent it stays where it is, or hangs at the same corner.
    copy.Owner().SetParent(Root());
    EXPECT_LT(Distance(copy.Owner().Position(), Vec3{800, 450}), 0.01f);
    // The place is kept and the offset worked out anew, from the canvas's corner at {1280, 720}.
    EXPECT_LT(Distance(copy.AnchoredPosition(), Vec2{800 - 1280, 450 - 720}), 0.01f);
    // With false it's the other way round: the offset of {-40, -10} is kept and the place changes.
    corner.Owner().SetParent(Root(), false);
    EXPECT_LT(Distance(corner.Owner().Position(), Vec3{1280 - 40, 720 - 10}), 0.01f);
}

TEST_F(Interface, CanvasesCoverEachOtherByOrderWhereverTheyHang) {
    Image& low = Box("Low", {100, 100}, {0, 0});
    Canvas& inner = CreateRect("Inner", Root()).Owner().Add<Canvas>();
    Image& high = Box("High", {100, 100}, {0, 0}, &inner.Owner());
    Image& last = Box("Last", {100, 100}, {0, 0});
    Vec2 middle{640, 360};
    // While both canvases have the same order, the later sibling covers the earlier one, and Last
    // was made last.
    EXPECT_EQ(InterfaceAt(middle), &last.Owner());
    inner.Order = 1;
    EXPECT_EQ(InterfaceAt(middle), &high.Owner());
    // The inner canvas is still drawn on top, but the pointer goes through it to Last.
    inner.TakesPointer = false;
    EXPECT_EQ(InterfaceAt(middle), &last.Owner());
    // As the first sibling Last lies behind Low.
    last.Owner().SetSiblingIndex(0);
    EXPECT_EQ(InterfaceAt(middle), &low.Owner());
    // A parent group that keeps the pointer out does so for a canvas with its own order, too.
    inner.TakesPointer = true;
    Root()->Add<CanvasGroup>().BlocksPointer = false;
    EXPECT_EQ(InterfaceAt(middle), nullptr);
    // A canvas over the screen stays there while its owner walks about and turns.
    Object& walker = CreateObject("Walker");
    Canvas& hud = CreateCanvas("Hud", 2);
    hud.Owner().SetParent(&walker, false);
    Image& bar = Box("Bar", {100, 20}, {0, 0}, &hud.Owner());
    walker.SetPosition({300, 4, 0});
    walker.SetLocalScale({-1, 1, 1});
    // Neither the walker's place nor its mirrored scale moves the bar. The group that shuts the
    // pointer out of Root() doesn't reach it either, as the bar hangs below the walker.
    EXPECT_EQ(InterfaceAt(middle), &bar.Owner());
}

TEST_F(Interface, CanvasesInTheWorldAreHitThroughTheCamera) {
    auto& camera = CreateObject("Camera").Add<Camera>();
    camera.Owner().SetPosition({10, 0, -10});
    Object& speaker = CreateObject("Speaker");
    speaker.SetPosition({12, 1, 0});
    // 270 units of the canvas are 2 in the world, so the track reaches from x = 11 to x = 13
    // around the speaker.
    Canvas& bubble = CreateWorldCanvas("Bubble", &speaker, {270, 135});
    auto& track = Box("Track", {270, 20}, {0, 0}, &bubble.Owner());
    auto& slider = track.Owner().Add<Slider>();
    Vec2 place = camera.WorldToScreen({12.5f, 1, 0});
    EXPECT_EQ(InterfaceAt(place), &track.Owner());
    Click(place);
    // The click at 12.5 is 1.5 of 2 along the track, which makes 0.75.
    EXPECT_NEAR(slider.Value(), 0.75f, 0.001f);
    // 13.5 lies beyond the track's right end at 13.
    EXPECT_EQ(InterfaceAt(camera.WorldToScreen({13.5f, 1, 0})), nullptr);
    EXPECT_NEAR(bubble.Bounds().Size().x, 2, 0.001f);
}

TEST_F(Interface, TheTopmostGraphicIsHitAndClicksRiseToWhoListens) {
    Image& below = Box("Below", {200, 200}, {0, 0});
    Image& card = Box("Card", {100, 100}, {0, 0});
    Image& icon = Box("Icon", {50, 50}, {0, 0}, &card.Owner());
    int clicks = 0, last = 0;
    std::string heard;
    auto& ear = card.Owner().Add<PointerCallbacks>();
    ear.Click.push_back([&](const PointerEvent& event) {
        ++clicks;
        last = event.Clicks;
        // The card listens, but the event still names the icon as what was hit.
        EXPECT_EQ(event.Under.Get(), &icon.Owner());
    });
    ear.Enter.push_back([&](auto&) { heard += "in "; });
    ear.Exit.push_back([&](auto&) { heard += "out "; });
    Click({640, 360});
    Click({640, 360});
    EXPECT_EQ(clicks, 2);
    // Two quick clicks in one place are counted together, so the second event carries a 2.
    EXPECT_EQ(last, 2);
    Devices().MoveMouse({640 + 40, 360});  // off the icon, still on the panel
    StepFrame();
    // The icon reaches 25 from the middle and the card 50. At 40 the pointer is still within the
    // card, so going from the icon to the card is neither an exit nor a new entry.
    EXPECT_EQ(heard, "in ");
    Devices().MoveMouse({640 + 90, 360});
    StepFrame();
    EXPECT_EQ(heard, "in out ");
    // 730 is 90 from the middle: off the card, but within the 100 of the box below.
    EXPECT_EQ(InterfaceAt({730, 360}), &below.Owner());
    below.Owner().Add<CanvasGroup>().BlocksPointer = false;
    EXPECT_EQ(InterfaceAt({730, 360}), nullptr);
    // A finger clicks too.
    Devices().TouchDown(3, {640, 360});
    StepFrame();
    Devices().TouchUp(3);
    StepFrame();
    StepFrame();
    EXPECT_EQ(clicks, 3);
}

TEST_F(Interface, OnlyAPointerThatMovesOrPressesEnters) {
    Devices().MoveMouse({640, 360});
    StepFrame();
    int entered = 0;
    for (const char* page : {"First", "Second"}) {
        auto& ear = Box(page, {200, 200}, {0, 0}).Owner().Add<PointerCallbacks>();
        ear.Enter.push_back([&](auto&) { ++entered; });
    }
    StepFrame();
    // The pages appeared under a mouse at rest. That doesn't count as entering, though the pointer
    // is known to be over them.
    EXPECT_EQ(entered, 0);
    EXPECT_TRUE(IsPointerOverInterface());
    Devices().MoveMouse({641, 360});
    StepFrame();
    // The two pages cover each other, and the upper one alone is entered.
    EXPECT_EQ(entered, 1);
    Root()->Find("Second")->SetActive(false);
    StepFrame();
    // Hiding the second page bares the first one, which waits for a move or a press before it is
    // entered.
    EXPECT_EQ(entered, 1);
    Devices().Key(KeyCode::Mouse0, true);
    StepFrame();
    EXPECT_EQ(entered, 2);
}

TEST_F(Interface, ButtonsWorkUnlessAGroupForbidsAndMayEndThemselves) {
    Image& image = Box("Button", {100, 40}, {0, 0});
    auto& button = image.Owner().Add<Button>();
    int pressed = 0;
    button.Clicked.push_back([&] { ++pressed; });
    auto& group = Root()->Add<CanvasGroup>();
    group.Interactable = false;
    Click({640, 360});
    EXPECT_EQ(pressed, 0);
    group.Interactable = true;
    // Added after the counter, so the press is counted before the button destroys itself in the
    // midst of its own callbacks.
    button.Clicked.push_back([&] { DestroyNow(&image.Owner()); });
    Click({640, 360});
    EXPECT_EQ(pressed, 1);
    Click({640, 360});
    EXPECT_EQ(pressed, 1);
}

TEST_F(Interface, WhoPressesOnInHasteMeansWhatHeHasPressedFirst) {
    int pressed = 0;
    Box("Below", {300, 300}, {0, 0}).Owner().Add<Button>().Clicked.push_back([&] { ++pressed; });
    Image& above = Box("Above", {100, 40}, {0, 0});
    // The first tap removes the upper button, so the next taps in that place would fall on the one
    // below.
    above.Owner().Add<Button>().Clicked.push_back([&] { DestroyNow(&above.Owner()); });
    const auto tap = [](Vec2 place) {
        Devices().TouchDown(3, place);
        StepFrame();
        Devices().TouchUp(3);
        StepFrame();
    };
    tap({640, 360});
    for (int i = 0; i < 20; ++i) {
        // Only {20, 10} away from the first tap, so these are taken for more of the same and
        // dropped, though the button below lies under them.
        tap({660, 350});  // each tap begins the time anew
    }
    EXPECT_EQ(pressed, 0);
    // 100 above the middle is still on the lower button, which reaches 150.
    tap({640, 460});  // a tap in another place counts
    EXPECT_EQ(pressed, 1);
    // After a pause the first place works again.
    for (int i = 0; i < 60; ++i) {
        StepFrame();
    }
    tap({640, 360});
    EXPECT_EQ(pressed, 2);
}

TEST_F(Interface, GroupsArrangeWhatIsShown) {
    Rect& list = CreateRect("List", Root(), {300, 100}, {0, 0});
    auto& line = list.Owner().Add<LineLayout>();
    line.Spacing = 10;
    line.Margin.Left = 5;
    Rect* items[3];
    for (Rect*& item : items) {
        item = &CreateRect("Item", &list.Owner(), {40, 20});
    }
    StepFrame();
    // The left edge is at -150 and the margin 5. Two items of 40 with a gap of 10 after each make
    // 100, and 20 is half of the third. Hiding the first item takes 50 away.
    EXPECT_NEAR(items[2]->Owner().LocalPosition().x, -150 + 5 + 100 + 20, 0.01f);
    EXPECT_NEAR(items[2]->Owner().LocalPosition().y, 50 - 10, 0.01f);
    items[0]->Owner().SetActive(false);
    StepFrame();
    EXPECT_NEAR(items[2]->Owner().LocalPosition().x, -150 + 5 + 50 + 20, 0.01f);
    // A list that is refilled within a frame has no gap where the old items were.
    for (Rect* item : items) {
        Destroy(&item->Owner());
    }
    // Made in the same frame in which the old items were given up, and yet it stands right at the
    // margin.
    Rect& only = CreateRect("Only", &list.Owner(), {40, 20});
    StepFrame();
    EXPECT_NEAR(only.Owner().LocalPosition().x, -150 + 5 + 20, 0.01f);

    Rect& page = CreateRect("Page", Root(), {230, 100}, {0, 0});
    auto& grid = page.Owner().Add<GridLayout>();
    grid.Spacing = {10, 10};
    page.Owner().Add<FitContent>();
    for (int i = 0; i < 5; ++i) {
        CreateRect("Cell", &page.Owner());
    }
    RebuildLayout(page.Owner());
    // Cells are 100 wide: two and their gap need 210 of the 230, and a third would need 320.
    EXPECT_EQ(grid.ColumnCount(), 2);
    // Five cells in two columns make three rows: 3 * 100 + 2 * 10.
    EXPECT_EQ(page.Size().y, 320);
    // The fifth cell begins the third row, at the left edge of -115 plus half a cell.
    EXPECT_NEAR(page.Owner().Child(4)->LocalPosition().x, -115 + 50, 0.01f);
}

TEST_F(Interface, ListsOfWordsSettleWithinTheFrame) {
    Rect& list = CreateRect("List", Root(), {300, 10});
    auto& line = list.Owner().Add<LineLayout>();
    // The list sets the width of the words, the words' height follows from that width, and the
    // list's height from theirs. One frame has to be enough for the whole chain.
    line.Vertical = line.ControlWidth = true;
    list.Owner().Add<FitContent>();
    Rect& first = CreateRect("First", &list.Owner(), {10, 10});
    auto& words = first.Owner().Add<Text>();
    first.Owner().Add<FitContent>();
    Rect& second = CreateRect("Second", &list.Owner(), {10, 40});
    for (const char* said : {"一道菜", "一道很長很長很長很長很長很長很長很長很長很長的菜"}) {
        words.Words = said;
        StepFrame();
        EXPECT_NEAR(first.Size().y, words.WantedSize(300).y, 0.1f);
        EXPECT_NEAR(list.Size().y, first.Size().y + 40, 0.1f);
        // The second item is 40 high, so its middle is 20 below the end of the words.
        EXPECT_NEAR(list.Inner().max.y - second.Owner().LocalPosition().y, first.Size().y + 20, 0.1f);
    }
}

TEST_F(Interface, ScrollViewsStayWithinTheirContent) {
    Image& view = Box("View", {200, 100}, {0, 0});
    view.Owner().Add<Mask>();
    auto& scroll = view.Owner().Add<ScrollView>();
    Rect& content = CreateRect("Content", &view.Owner(), {200, 400});
    scroll.Content = content;
    Vec2 told;
    scroll.Changed.push_back([&](Vec2 position) { told = position; });
    scroll.SetPosition({0, 1});
    // Position 1 is the top: the content's upper edge, 200 above its middle, lies at the view's,
    // which is at 50.
    EXPECT_NEAR(content.Owner().LocalPosition().y, 50 - 200, 0.01f);
    Devices().MoveMouse({640, 360});
    Devices().TurnWheel({0, -1});
    StepFrame();
    EXPECT_NEAR(content.Owner().LocalPosition().y, 50 - 200 + scroll.WheelStep, 0.01f);
    Rect& last = CreateRect("Last", &content.Owner(), {200, 20}, {0, -190});
    // The last item ends at the content's lower edge, so showing it takes the view to the very
    // bottom, position 0.
    scroll.Reveal(last);
    EXPECT_NEAR(scroll.Position().y, 0, 0.01f);
    StepFrame();
    EXPECT_NEAR(told.y, 0, 0.01f);
    // A drag throws it, and it comes to rest.
    Devices().Key(KeyCode::Mouse0, true);
    StepFrame();
    for (float y : {350.0f, 330.0f, 310.0f}) {
        Devices().MoveMouse({640, y});
        StepFrame();
    }
    // At the bottom the content's middle is at 150, and the mouse has pulled it down by 360 - 310
    // = 50.
    EXPECT_NEAR(content.Owner().LocalPosition().y, 150 - 50, 0.01f);
    Devices().Key(KeyCode::Mouse0, false);
    StepFrame();
    // After the release it goes on by more than 1 within the next frame.
    EXPECT_LT(content.Owner().LocalPosition().y, 150 - 51);
    // A content still gliding would leave the position that is set next.
    scroll.StopGliding();
    scroll.SetPosition({0, 0});
    // The mask keeps the pointer from things that it hides.
    last.Owner().Add<Image>();
    EXPECT_EQ(InterfaceAt({640, 360 - 60}), nullptr);
    // At the bottom the item's middle is at 150 - 190 = -40, so it covers 310 to 330 on the
    // screen, and 315 hits it.
    EXPECT_EQ(InterfaceAt({640, 360 - 45}), &last.Owner());
}

TEST_F(Interface, SlidersAndFieldsTakeWhatThePlayerDoes) {
    Image& track = Box("Slider", {200, 20}, {0, 0});
    auto& slider = track.Owner().Add<Slider>();
    slider.Max = 10;
    slider.WholeNumbers = true;
    float told = -1;
    slider.Changed.push_back([&](float value) { told = value; });
    Click({640 + 41, 360});
    // 141 of 200 along a range of 10 is 7.05, which whole numbers make 7.
    EXPECT_EQ(told, 7);

    Image& frame = Box("Name", {200, 40}, {0, 100});
    auto& field = frame.Owner().Add<InputField>();
    auto& words = CreateRect("Words", &frame.Owner()).Stretch().Owner().Add<Text>();
    field.Words = words;
    // Letters are counted and not bytes: of the four typed the first three stay, though one of
    // them takes several bytes.
    field.MostLetters = 3;
    Click({640, 460});
    Devices().Text("胃ab袋");
    StepFrame();
    EXPECT_EQ(field.Typed(), "胃ab");
    Devices().Key(KeyCode::Backspace, true);
    StepFrame();
    Devices().Key(KeyCode::Backspace, false);
    EXPECT_EQ(field.Typed(), "胃a");
    Devices().Key(KeyCode::Return, true);
    StepFrame();
    // Return ends the typing, and the text that was typed stays on show.
    EXPECT_FALSE(field.IsFocused());
    EXPECT_EQ(words.Words, "胃a");
}

}  // namespace
}  // namespace host
