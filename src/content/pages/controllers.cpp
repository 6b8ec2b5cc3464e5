/*
 * Looks up the pictures of the controller buttons for one struct, and builds a page template from
 * a slip with a text on it; the two functions share no state.
 */
#include "content/pages/controllers.h"

#include "content/paper/region.h"
#include "host/ui/graphics.h"
#include "host/ui/rect.h"

namespace content {

redev::JoyStickButtons PadButtons() {
    // The names below are relative to one folder: "xbox_a" becomes "ui/pad/xbox_a".
    auto find = [](const char* name) { return host::FindPicture(std::string("ui/pad/") + name); };
    // C++ wants designated initializers in the order in which the struct declares its fields, so a
    // new icon can't go just anywhere. A field that is left out gets its default value.
    return {.Xbox = {.A_Button = find("xbox_a"),
                     .B_Button = find("xbox_b"),
                     .X_Button = find("xbox_x"),
                     .Y_Button = find("xbox_y"),
                     .LeftBumper = find("xbox_left_bumper"),
                     .Right_Bumper = find("xbox_right_bumper"),
                     .Back_Button = find("xbox_back"),
                     .Start_Button = find("xbox_start"),
                     .LeftTrigger = find("xbox_left_trigger"),
                     .RightTrigger = find("xbox_right_trigger")},
            .PlayStation = {.L1 = find("playstation_l1"),
                            .o = find("playstation_circle"),
                            .x = find("playstation_cross"),
                            .square = find("playstation_square"),
                            .triangle = find("playstation_triangle"),
                            .r1 = find("playstation_r1"),
                            .l2 = find("playstation_l2"),
                            .r2 = find("playstation_r2"),
                            .share = find("playstation_share"),
                            .options = find("playstation_options"),
                            .PS = find("playstation_home"),
                            .L3 = find("playstation_l3"),
                            .R3 = find("playstation_r3")},
            .Nothing = find("nothing")};
}

host::Object& MakePadPage() {
    constexpr float kMargin = 48;
    host::Object& page = host::CreateTemplate("JoystickDetective");
    page.Add<host::Rect>().SetSize({800, 260}).SetAnchoredPosition({});
    auto& slip = page.Add<host::Image>();
    slip.Show("ui/slip");
    slip.Border = 16;
    // The text sits on a child, inset from the slip: with 48 on each side, 704 x 164 of the 800 x
    // 260 remain. Owner() leads from the stretched rect back to the new object, which then gets
    // the text.
    auto& text = host::CreateRect("Text", &page).Stretch(kMargin).Owner().Add<host::Text>();
    text.Style = {.Size = 18, .Bold = true, .Align = host::TextAlign::Center, .Row = host::TextRow::Middle};
    text.Tint = kInk;
    return page;
}

}  // namespace content
