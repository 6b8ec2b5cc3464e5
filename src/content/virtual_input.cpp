/*
 * Lays out the controls that are drawn on the screen: a stick at the lower left, five
 * round-the-thumb buttons at the lower right and a prompt near the middle. Only rects, pictures
 * and a label are made here, without any component that reacts to a press, so the names of the
 * objects are what other code has to find them by. A second, almost empty scene is registered
 * beside it.
 */
#include "content/virtual_input.h"

#include "host/drawing/sprite.h"
#include "host/scene/scene.h"
#include "host/ui/graphics.h"

namespace content {
namespace {

using host::Object;
using host::Vec2;

constexpr int kOrder = 500;  // above the battle's interface, below the pages
constexpr host::Color kSeeThrough{1, 1, 1, 0.7f};

struct ScreenButton {
    const char* Name;
    Vec2 FromCorner;  // of its middle, to the left and up
    float Size;
    const char* Icon;
};
// Distances are between middles and the corner. Jump covers 50 to 170 from the right edge and
// MainAttack begins at 198, so a larger size or a smaller distance soon makes two buttons overlap.
constexpr ScreenButton kRightButtons[] = {
    {"Jump", {110, 110}, 120, nullptr},       {"MainAttack", {250, 90}, 104, "weapon/cleaver"},
    {"SubAttack", {230, 210}, 104, nullptr},  {"Dash", {100, 250}, 96, nullptr},
    {"SpecialMove", {350, 190}, 88, nullptr},
};

Object& AddPicture(std::string_view name, Object& parent, Vec2 size, std::string_view picture) {
    Object& object = host::CreateRect(name, &parent, size).Owner();
    auto& image = object.Add<host::Image>();
    image.Show(picture);
    image.Tint = kSeeThrough;
    return object;
}

void BuildControls(std::string_view) {
    Object& canvas = host::CreateCanvas("CanvasVirtualInput", kOrder).Owner();

    Object& area = host::CreateRect("LeftArea", &canvas, {240, 240}).Owner();
    area.Get<host::Rect>()->SetAnchor({0, 0}).SetPivot({0, 0}).SetAnchoredPosition({});
    // This image isn't told to ignore the pointer, unlike the stick's parts, so a touch on the
    // stick reaches the area below it.
    area.Add<host::Image>();
    for (const char* name : {"MovingStickRoot", "MovingStickTip"}) {
        // Through a string_view the letters are compared; two plain pointers would be compared by
        // address.
        bool isRoot = std::string_view(name) == "MovingStickRoot";
        float size = isRoot ? 140 : 64;
        Object& part = AddPicture(name, canvas, {size, size}, "ui/card");
        part.Get<host::Image>()->TakesPointer = false;
        // Root and tip share one middle but are both children of the canvas, so the tip can move
        // while the root stays.
        part.Get<host::Rect>()->SetAnchor({0, 0}).SetAnchoredPosition({150, 150});
        if (isRoot) {
            Object& arm = host::CreateRect("Rotation", &part).Owner();
            Object& arrow = AddPicture("Arrow", arm, {36, 10}, "ui/link");
            // The arrow is 36 long, so it begins at 88 - 18 = 70, right at the rim of the root.
            // Turning its parent leads it around the stick.
            arrow.Get<host::Rect>()->SetAnchoredPosition({88, 0});
            arrow.Get<host::Image>()->TakesPointer = false;
        }
    }

    host::Rect& buttons = host::CreateRect("RightButtons", &canvas, {0, 0});
    buttons.SetAnchor({1, 0}).SetAnchoredPosition({});
    for (const ScreenButton& one : kRightButtons) {
        Object& button = AddPicture(one.Name, buttons.Owner(), {one.Size, one.Size}, "ui/card");
        // The parent is a point in the lower right corner, so x has to be negative to go left.
        button.Get<host::Rect>()->SetAnchoredPosition({-one.FromCorner.x, one.FromCorner.y});
        bool isSpecial = std::string_view(one.Name) == "SpecialMove";
        host::Rect& icon = host::CreateRect(isSpecial ? "GameObject" : "Icon", &button).Stretch(one.Size / 6);
        icon.Owner().Add<host::Image>().TakesPointer = false;
    }

    Object& center = host::CreateRect("Center", &canvas, {0, 0}).Owner();
    Object& interact = AddPicture("Interact", center, {180, 64}, "ui/prompt");
    interact.Get<host::Rect>()->SetAnchoredPosition({0, -120});
    auto& label = host::CreateRect("Label", &interact).Stretch().Owner().Add<host::Text>();
    label.Words = "互動";
    label.Style = {.Size = 20, .Align = host::TextAlign::Center, .Row = host::TextRow::Middle};
    label.TakesPointer = false;
}

// PENDING: a child for each weapon of the tables
void BuildWeaponIcons(std::string_view) {
    host::CreateObject("WeaponIcons").SetPosition({0, -1000, 0});
}

}  // namespace

void RegisterVirtualInput() {
    host::RegisterScene("VirtualInput", BuildControls);
    host::RegisterScene("WeaponIcons", BuildWeaponIcons);
}

}  // namespace content
