#include <gtest/gtest.h>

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
        Devices().ReleaseAll();
        EndWorld();
    }
    Object* Root() { return &_canvas->Owner(); }
    Image& Box(std::string_view name, Vec2 size, Vec2 place, Object* parent = nullptr) {
        return CreateRect(name, parent ? parent : Root(), size, place).Owner().Add<Image>();
    }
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
    corner.SetPivot({1, 1}).SetAnchor({1, 1});
    EXPECT_LT(Distance(corner.Owner().Position(), Vec3{830, 450}), 0.01f);
    panel.SetSizeDelta({600, 200});
    EXPECT_LT(Distance(corner.Owner().Position(), Vec3{930, 450}), 0.01f);
    Rect& filling = CreateRect("Filling", &panel.Owner()).Stretch(20);
    EXPECT_EQ(filling.Size(), (Vec2{560, 160}));
    // Whoever moves the object moves the rectangle.
    corner.Owner().SetPosition({900, 450});
    EXPECT_LT(Distance(corner.AnchoredPosition(), Vec2{-40, -10}), 0.01f);
    panel.SetSizeDelta({400, 200});
    EXPECT_LT(Distance(corner.Owner().Position(), Vec3{800, 450}), 0.01f);
    Rect& copy = *Copy(corner.Owner(), &panel.Owner()).Get<Rect>();
    EXPECT_LT(Distance(copy.Owner().Position(), Vec3{800, 450}), 0.01f);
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
        EXPECT_EQ(event.Under.Get(), &icon.Owner());
    });
    ear.Enter.push_back([&](auto&) { heard += "in "; });
    ear.Exit.push_back([&](auto&) { heard += "out "; });
    Click({640, 360});
    Click({640, 360});
    EXPECT_EQ(clicks, 2);
    EXPECT_EQ(last, 2);
    Devices().MoveMouse({640 + 40, 360});  // off the icon, still on the card
    StepFrame();
    EXPECT_EQ(heard, "in ");
    Devices().MoveMouse({640 + 90, 360});
    StepFrame();
    EXPECT_EQ(heard, "in out ");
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
    button.Clicked.push_back([&] { DestroyNow(&image.Owner()); });
    Click({640, 360});
    EXPECT_EQ(pressed, 1);
    Click({640, 360});
    EXPECT_EQ(pressed, 1);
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
    EXPECT_NEAR(items[2]->Owner().LocalPosition().x, -150 + 5 + 100 + 20, 0.01f);
    EXPECT_NEAR(items[2]->Owner().LocalPosition().y, 50 - 10, 0.01f);
    items[0]->Owner().SetActive(false);
    StepFrame();
    EXPECT_NEAR(items[2]->Owner().LocalPosition().x, -150 + 5 + 50 + 20, 0.01f);

    Rect& page = CreateRect("Page", Root(), {230, 100}, {0, 0});
    auto& grid = page.Owner().Add<GridLayout>();
    grid.Spacing = {10, 10};
    page.Owner().Add<FitContent>();
    for (int i = 0; i < 5; ++i) {
        CreateRect("Cell", &page.Owner());
    }
    RebuildLayout(page.Owner());
    EXPECT_EQ(grid.ColumnCount(), 2);
    EXPECT_EQ(page.Size().y, 320);
    EXPECT_NEAR(page.Owner().Child(4)->LocalPosition().x, -115 + 50, 0.01f);
}

TEST_F(Interface, ScrollViewsStayWithinTheirContent) {
    Image& view = Box("View", {200, 100}, {0, 0});
    view.Owner().Add<Mask>();
    auto& scroll = view.Owner().Add<ScrollView>();
    Rect& content = CreateRect("Content", &view.Owner(), {200, 400});
    scroll.Content = content;
    scroll.SetPosition({0, 1});
    EXPECT_NEAR(content.Owner().LocalPosition().y, 50 - 200, 0.01f);
    Devices().MoveMouse({640, 360});
    Devices().TurnWheel({0, -1});
    StepFrame();
    EXPECT_NEAR(content.Owner().LocalPosition().y, 50 - 200 + scroll.WheelStep, 0.01f);
    Rect& last = CreateRect("Last", &content.Owner(), {200, 20}, {0, -190});
    scroll.Reveal(last);
    EXPECT_NEAR(scroll.Position().y, 0, 0.01f);
    // The mask keeps the pointer from what it hides.
    last.Owner().Add<Image>();
    EXPECT_EQ(InterfaceAt({640, 360 - 60}), nullptr);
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
    EXPECT_EQ(told, 7);

    Image& frame = Box("Name", {200, 40}, {0, 100});
    auto& field = frame.Owner().Add<InputField>();
    auto& words = CreateRect("Words", &frame.Owner()).Stretch().Owner().Add<Text>();
    field.Words = words;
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
    EXPECT_FALSE(field.IsFocused());
    EXPECT_EQ(words.Words, "胃a");
}

}  // namespace
}  // namespace host
