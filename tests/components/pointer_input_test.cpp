/*
 * Plays key presses and mouse moves through the devices and checks what the input component makes
 * of them on the next frames. Listener takes two messages by name on the same object and notes
 * them as letters, so the order and number of presses and releases can be compared as one string.
 */
#include "components/pointer_input.h"

#include <gtest/gtest.h>

#include "host/app.h"
#include "host/drawing/camera.h"
#include "host/input/devices.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"

namespace redev {
namespace {

class Listener : public Component {
public:
    std::string Heard;
    void Fields(FieldList& fields) override {
        fields.Method("OnInputDown", &Listener::Down).Method("OnInputUp", &Listener::Up);
    }

private:
    void Down() { Heard += 'd'; }
    void Up() { Heard += 'u'; }
};

TEST(PointerInput, PressesHoldsAndPoints) {
    StartHost();
    CreateObject("Camera").Add<Camera>();
    Object& owner = CreateObject("Input");
    auto& input = owner.Add<RedevInput>();
    auto& listener = owner.Add<Listener>();
    Object &marker = CreateObject("Marker"), &held = CreateObject("Held");
    Object& ground = CreateObject("Ground");
    ground.SetPosition({2, 1, 0});
    input.colTarget = ground.Add<BoxCollider>();
    input.locator = marker;
    input.onHolding = {held};
    StepFrame();
    EXPECT_FALSE(held.IsActive());

    Devices().MoveMouse(Camera::Main()->WorldToScreen({2.25f, 1, 0}));
    Devices().Key(KeyCode::Z, true);
    StepFrame();
    // The key stays down for two frames, yet Heard later reads "du": holding must not send a
    // second 'd'.
    StepFrame();
    EXPECT_TRUE(held.IsActive());
    EXPECT_NEAR(marker.Position().x, 2.25f, 1e-3f);

    Devices().MoveMouse({0, 700});
    Devices().Key(KeyCode::Z, false);
    StepFrame();
    EXPECT_EQ(listener.Heard, "du");
    EXPECT_FALSE(held.IsActive());
    EXPECT_NEAR(marker.Position().x, 2.25f, 1e-3f) << "beside the collider it stays";
    EXPECT_EQ(RedevInput::coorMouse(), (Vec2{0, 20}));

    Devices().Key(KeyCode::Mouse1, true);
    StepFrame();
    EXPECT_FALSE(input.isDown() || input.isCancel());
    // The right button is already down, but counts as press and cancel once mouseRight is set. No
    // frame is needed in between.
    input.mouseRight = true;
    EXPECT_TRUE(input.isDown() && input.isCancel());
    Devices().ReleaseAll();
    EndWorld();
}

}  // namespace
}  // namespace redev
