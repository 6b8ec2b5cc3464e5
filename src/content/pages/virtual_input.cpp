#include "content/pages/virtual_input.h"

#include "content/paper/region.h"
#include "content/paper/slips.h"
#include "content/weapons/weapon_scenes.h"
#include "host/drawing/sprite.h"
#include "host/scene/scene.h"
#include "host/ui/graphics.h"
#include "localization/text_localizer.h"
#include "weapons/weapon_data2.h"

namespace content {
namespace {

using host::Object;
using host::Vec2;

constexpr int kOrder = 390;                        // above the battle's interface, below what blacks it out
constexpr host::Color kSeeThrough{1, 1, 1, 0.3f};  // one fights behind them

struct ScreenButton {
    const char* Name;
    Vec2 FromCorner;  // of its middle, to the left and up
    float Size;
    const char* Word;  // while no weapon's icon is there
};
constexpr ScreenButton kRightButtons[] = {
    {"Jump", {110, 110}, 120, "跳躍"},          {"MainAttack", {250, 90}, 104, "主手武器"},
    {"SubAttack", {230, 210}, 104, "副手武器"}, {"Dash", {100, 250}, 96, "衝刺"},
    {"SpecialMove", {350, 190}, 88, nullptr},
};

Object& AddPicture(std::string_view name, Object& parent, Vec2 size, std::string_view picture) {
    Object& object = host::CreateRect(name, &parent, size).Owner();
    auto& image = object.Add<host::Image>();
    image.Show(picture);
    image.Tint = kSeeThrough;
    return object;
}

void AddWord(Object& button, std::string_view word, float letters) {
    constexpr float kEdge = 10;
    Object& label = host::CreateRect("Label", &button).Stretch(kEdge).Owner();
    WriteOnScene(label, word, letters).Style.SmallestSize = 9;
    label.Add<redev::LocalizeOnStart>();
}

void BuildControls(std::string_view) {
    Object& canvas = host::CreateCanvas("CanvasVirtualInput", kOrder).Owner();

    Object& area = host::CreateRect("LeftArea", &canvas, {240, 240}).Owner();
    area.Get<host::Rect>()->SetAnchor({0, 0}).SetPivot({0, 0}).SetAnchoredPosition({});
    area.Add<host::Image>().Tint = {0, 0, 0, 0};
    for (const char* name : {"MovingStickRoot", "MovingStickTip"}) {
        bool isRoot = std::string_view(name) == "MovingStickRoot";
        float size = isRoot ? 140 : 64;
        Object& part = AddPicture(name, canvas, {size, size}, "ui/card");
        part.Get<host::Image>()->TakesPointer = false;
        part.Get<host::Rect>()->SetAnchor({0, 0}).SetAnchoredPosition({150, 150});
        if (isRoot) {
            constexpr Vec2 kAroundThumb{290, 290};
            Object& arm = host::CreateRect("Rotation", &part).Owner();
            Object& arrow = host::CreateRect("Arrow", &arm, kAroundThumb).Owner();
            arrow.SetLocalAngles({0, 0, -90});  // the picture points up
            Draw(arrow, "ui/stick_way").TakesPointer = false;
            arm.SetActive(false);
        }
    }

    host::Rect& buttons = host::CreateRect("RightButtons", &canvas, {0, 0});
    buttons.SetAnchor({1, 0}).SetAnchoredPosition({});
    for (const ScreenButton& one : kRightButtons) {
        Object& button = AddPicture(one.Name, buttons.Owner(), {one.Size, one.Size}, "ui/slip");
        button.Get<host::Image>()->Border = kSlipBorder;
        button.Get<host::Rect>()->SetAnchoredPosition({-one.FromCorner.x, one.FromCorner.y});
        if (one.Word) {
            AddWord(button, one.Word, one.Size / 6);
        }
        const std::string_view name = one.Name;
        if (name == "Jump" || name == "Dash") {
            continue;
        }
        const bool isSpecial = name == "SpecialMove";
        host::Rect& icon = host::CreateRect(isSpecial ? "GameObject" : "Icon", &button).Stretch(one.Size / 6);
        auto& look = icon.Owner().Add<host::Image>();
        look.TakesPointer = false;
        look.SetEnabled(false);
        button.SetActive(!isSpecial);
    }

    Object& center = host::CreateRect("Center", &canvas, {0, 0}).Owner();
    Object& interact = AddPicture("Interact", center, {180, 64}, "ui/slip");
    interact.Get<host::Image>()->Border = kSlipBorder;
    interact.Get<host::Rect>()->SetAnchoredPosition({0, -270});  // below him, where no thumb rests
    WriteOnScene(AddStretched(interact, "Label"), "", 22);       // what it does just then
    interact.SetActive(false);
}

// Nobody sees this scene; menus and buttons take the pictures of its sprites.
void BuildWeaponIcons(std::string_view) {
    constexpr Vec2 kFarAway{0, -1000};
    Object& icons = host::CreateObject("WeaponIcons");
    icons.SetPosition(kFarAway);
    for (const pellorin::WeaponData2Base* weapon : pellorin::WeaponData2Base::AllData()) {
        host::CreateObject(weapon->Key(), &icons).Add<host::Sprite>().Show(WeaponPicture(weapon->Key()));
    }
    Object& other = host::CreateObject("DefaultWeaponIcon");
    other.SetPosition(kFarAway);
    other.Add<host::Sprite>().Show("weapon/WoodRod");
}

}  // namespace

void RegisterVirtualInput() {
    host::RegisterScene("VirtualInput", BuildControls);
    host::RegisterScene("WeaponIcons", BuildWeaponIcons);
}

}  // namespace content
