#include "content/pages/virtual_input.h"

#include "content/paper/region.h"
#include "content/paper/slips.h"
#include "content/weapons/weapon_scenes.h"
#include "framework/hierarchy.h"
#include "host/drawing/sprite.h"
#include "host/scene/scene.h"
#include "host/ui/graphics.h"
#include "localization/text_localizer.h"
#include "ui/chapter/boss_display.h"
#include "ui/chapter/papers.h"
#include "weapons/weapon_data2.h"

namespace content {
namespace {

using host::Object;
using host::Vec2;

constexpr int kOrder = 390;  // in front of the battle's display, behind the black cover
// transparent, so that players can see the fight behind the controls
constexpr host::Color kSeeThrough{1, 1, 1, 0.3f};
constexpr float kIconAlpha = 0.5f;  // opacity of icons; text isn't transparent

// Size of a button in points. Two rows of buttons fit below the ground on which the hero usually stands, so
// they don't cover him. There are no gaps between the buttons, because a tap on a gap would do nothing.
constexpr Vec2 kButton{132, 86};
constexpr float kMargin = 10;  // distance in points between the edge of a button and its icon or text
struct ScreenButton {
    const char* Name;
    // Distance in points from the screen's lower right corner to the middle of the button: x to the left, y
    // upwards.
    Vec2 FromCorner;
    const char* Word;  // the button's text while it shows no weapon's icon
};
constexpr ScreenButton kRightButtons[] = {
    {"Jump", {68, 45}, "跳躍"},  {"MainAttack", {200, 45}, "主手武器"}, {"SubAttack", {200, 131}, "副手武器"},
    {"Dash", {68, 131}, "衝刺"}, {"SpecialMove", {332, 45}, nullptr},
};

Object& AddPicture(std::string_view name, Object& parent, Vec2 size, std::string_view picture) {
    Object& object = host::CreateRect(name, &parent, size).Owner();
    auto& image = object.Add<host::Image>();
    image.Show(picture);
    image.Tint = kSeeThrough;
    return object;
}

host::Text& AddLabel(Object& button) {
    host::Text& text = WriteOnScene(host::CreateRect("Label", &button).Stretch(kMargin).Owner(), "", 22);
    text.Style.SmallestSize = 9;
    return text;
}

// Moves the controls at the lower edge of the screen up while a boss's health bar is there.
class ClearOfBossBar : public host::Component {
public:
    void LateUpdate(float) override {
        constexpr float kHeightAboveBar = 42;  // points
        const auto* bar = redev::FindOnce<pellorin::BossDisplay>().Get();
        const bool isInTheWay = bar && bar->Card->ActiveSelf() && bar->Place.y > 0;
        const float higher =
            isInTheWay ? bar->Card->Get<host::Rect>()->AnchoredPosition().y + kHeightAboveBar : 0;
        Owner().Get<host::Rect>()->SetAnchoredPosition({0, higher});
    }
};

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
        part.Get<host::Rect>()->SetAnchor({0, 0}).SetAnchoredPosition({130, 90});
        if (isRoot) {
            constexpr Vec2 kAroundThumb{290, 290};
            Object& arm = host::CreateRect("Rotation", &part).Owner();
            Object& arrow = host::CreateRect("Arrow", &arm, kAroundThumb).Owner();
            arrow.SetLocalAngles({0, 0, -90});  // the image points up; at 0 degrees it must point right
            host::Image& look = Draw(arrow, "ui/stick_way");
            look.TakesPointer = false;
            look.Tint.a = kIconAlpha;
            arm.SetActive(false);
        }
    }

    host::Rect& buttons = host::CreateRect("RightButtons", &canvas, {0, 0});
    buttons.SetAnchor({1, 0}).SetAnchoredPosition({});
    std::vector<host::Ref<host::Rect>> places;
    for (const ScreenButton& one : kRightButtons) {
        Object& button = AddPicture(one.Name, buttons.Owner(), kButton, "ui/slip");
        button.Get<host::Image>()->Border = kSlipBorder;
        button.Get<host::Rect>()->SetAnchoredPosition({-one.FromCorner.x, one.FromCorner.y});
        places.emplace_back(*button.Get<host::Rect>());
        if (one.Word) {
            AddLabel(button).Owner().Add<redev::LocalizeOnStart>().Original = one.Word;
        }
        const std::string_view name = one.Name;
        if (name == "Jump" || name == "Dash") {
            continue;
        }
        const bool isSpecial = name == "SpecialMove";
        host::Rect& icon = host::CreateRect(isSpecial ? "GameObject" : "Icon", &button).Stretch(kMargin);
        auto& look = icon.Owner().Add<host::Image>();
        look.TakesPointer = false;
        look.KeepAspect = true;
        look.Tint.a = kIconAlpha;
        look.SetEnabled(false);
        button.SetActive(!isSpecial);
    }

    FadeOverOthers(buttons.Owner(), pellorin::Paper::Card, places);

    Object& center = host::CreateRect("Center", &canvas, {0, 0}).Owner();
    center.Add<ClearOfBossBar>();
    Object& interact = AddPicture("Interact", center, {230, 82}, "ui/slip");
    interact.Get<host::Image>()->Border = kSlipBorder;
    // The button is below the hero, where the player's thumbs don't cover it.
    interact.Get<host::Rect>()->SetAnchoredPosition({0, -270});
    AddLabel(interact);  // the label says what the button does now
    interact.SetActive(false);
}

// This scene is never in view. Menus and buttons take the images from its sprites.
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
