/*
 * Builds templates from rects, pictures and texts, and gives them clips that play under the name
 * of a state. The functions with clips end in AnimatePage, which keeps their plan and attaches an
 * animator. Clips address child objects by path, such as "Center/Icon", so the names given while
 * building and the paths in the clips must change together. The key hint has no clip: its
 * component refreshes it on each update.
 */
#include "content/pages/page_templates.h"

#include <vector>

#include "content/paper/slips.h"
#include "engine/asset_manager.h"
#include "engine/extension.h"
#include "engine/key_labels.h"
#include "framework/utility.h"
#include "hero/keys.h"
#include "host/animation/animator.h"
#include "localization/text_localizer.h"
#include "localization/translated_words.h"

namespace content {

using host::Clip;
using host::Color;
using host::Image;
using host::Object;
using host::Vec2;

namespace {

// Shows the key with which the player continues. If several keys do this, it shows the largest one. On touch
// screens it shows nothing.
class KeyToGoOn : public host::Component {
public:
    void OnEnable() override { Update(0); }  // the key is already visible in the first frame
    void Update(float) override {
        const auto* assets = pellorin::AssetManager::Instance;
        // Null without a controller or without an asset manager. The null also makes the choice
        // below: the key is active exactly when there is no picture for the button.
        const host::Picture* button =
            assets && redev::quastel::keys::IsUsingJoystick()
                ? assets->joystickButtons.GetSprite(redev::quastel::InputName::Confirm)
                : nullptr;
        pellorin::SetSpriteAndEnable(*Owner().Find("Button")->Get<Image>(), button);
        Owner().Find("Key")->SetActive(!button);
        redev::ShowTranslated(
            *Owner().Find("Key/Text")->Get<host::Text>(),
            redev::Porting::IsMobile ? pellorin::Translate("點一下") : redev::KeyLabel(host::KeyCode::Space));
    }
};

}  // namespace

void AnimatePage(Object& object, const host::AnimatorPlan& plan) {
    auto& animator = object.Add<host::Animator>();
    // Callers pass a plan that is a local variable, so the animator gets the kept one.
    animator.Plan = KeepPlan(plan);
    animator.Unscaled = true;
}

Object& AddPicture(Object& parent, std::string_view name, std::string_view picture, Vec2 size, Vec2 place) {
    // The place is the middle of the picture, counted from the parent's middle with y upwards.
    // Add, in contrast, takes the upper left corner.
    Object& object = host::CreateRect(name, &parent, size, place).Owner();
    Draw(object, picture).TakesPointer = false;
    return object;
}

const Clip* FaceClip(std::string_view name, std::initializer_list<const char*> pictures) {
    constexpr float kFrameTime = 1.0f / 12;
    std::vector<host::Key<const host::Picture*>> keys;
    for (const char* picture : pictures) {
        // The number of keys so far is the picture's index: the first starts at 0 s, the second at
        // 1/12 s, the third at 2/12 s.
        keys.push_back({kFrameTime * static_cast<float>(keys.size()), host::FindPicture(picture)});
    }
    return KeepClip(Clip(name).Drive("", &Image::Look, keys));
}

void AddFlyingIcon(Object& templates) {
    Object& item = host::CreateRect("FlyingItem", &templates, {110, 110}).Owner();
    // The clips scale and turn only this child, so they leave the place of "FlyingItem" alone.
    Image& icon = AddStretched(item, "Icon").Add<Image>();
    icon.KeepAspect = true;
    icon.TakesPointer = false;
    host::AnimatorPlan plan("Dish flies");
    // Scale 0 hides the icon while its object stays active. "Arrival" ends at the same scale, so a
    // change from there to this state shows no jump.
    plan.State("Nothing", KeepClip(Clip("No dish flies").Scale("Icon", {{0, {0, 0}}})));
    plan.State("FlyingFxItem",
               KeepClip(Clip("Dish flies")
                            .Scale("Icon", {{0, {0.5f, 0.5f}}, {0.12f, {1.3f, 1.3f}}, {0.5f, {0.9f, 0.9f}}})
                            .Turn("Icon", {{0, -30}, {0.4f, 8}})));
    plan.State("Arrival",
               KeepClip(Clip("Dish is eaten").Scale("Icon", {{0, {1.2f, 1.2f}}, {0.16f, {0, 0}}})));
    AnimatePage(item, plan);
}

Object& AddKeyToGoOn(Object& parent, Vec2 place) {
    Object& both = Add(parent, "ToGoOn", place, {96, 52});
    Object& key = AddStretched(both, "Key");
    Draw(key, "prop/key_cap_wide").TakesPointer = false;
    host::Text& name = Write(Add(key, "Text", {10, 3}, {76, 38}), "", 19);
    name.Tint = kPaper;
    name.TakesPointer = false;
    Draw(Add(both, "Button", {26, -2}, {44, 44}), "ui/slip").TakesPointer = false;
    // Comes after the children, because OnEnable already looks up "Button", "Key" and "Key/Text".
    both.Add<KeyToGoOn>();
    return both;
}

// Adds the panel that shows a new dish, weapon or item. Pages copy it, and show it at two thirds of its size.
void AddNewThing(Object& templates, std::string_view learned) {
    constexpr Vec2 kCard{810, 876};
    Object& popUp = host::CreateRect("ObtainImportantItem", &templates, {1280, 720}).Owner();
    AddStretched(popUp, "Dark").Add<Image>().Tint = kDim;
    popUp.Add<host::CanvasGroup>();
    Object& center = host::CreateRect("Center", &popUp, kCard).Owner();
    AddPicture(center, "Rays", "ui/rays", {2500, 2500}, {});
    AddPicture(center, "Card", "ui/recipe", kCard, {});
    AddPicture(center, "Icon", "ui/dish_unknown", {270, 270}, {0, 270}).Get<Image>()->KeepAspect = true;
    // Centres a box between the card's sides: a width of 690 starts at (810 - 690) / 2 = 60. `top`
    // counts down from the card's upper edge.
    auto write = [&center](std::string_view name, float top, Vec2 size, float letters, Color tint) -> auto& {
        host::Text& text = Write(Add(center, name, {(kCard.x - size.x) / 2, top}, size), "", letters);
        text.Tint = tint;
        return text;
    };
    host::Text& name = write("Name", 318, {690, 140}, 62, kInk);
    name.Style.Serif = true;
    // with this line height a long name fits in two lines and keeps its font size
    name.Style.LineHeight = 1.1f;
    write("Descripotion", 480, {700, 220}, 40, kInk);
    write("Learned", 700, {690, 80}, 36, kAccentShade).Owner().Add<redev::LocalizeOnStart>().Original =
        learned;
    // The scale of 1.5 cancels the two thirds at which pages show the panel. The key is centred on
    // the card: 357 + 96 / 2 = 405, half of 810.
    AddKeyToGoOn(center, {357, 786}).SetLocalScale({1.5f, 1.5f, 1});
    using Group = host::CanvasGroup;
    host::AnimatorPlan plan("New dish");
    plan.State("Nothing", KeepClip(Clip("No new dish")
                                       .Drive("", &Group::Alpha, {{0, 0}})
                                       .Drive("", &Group::BlocksPointer, {{0, false}})));
    // The card settles after 0.3 s and the icon after 0.5 s, which is when "End" is called. The
    // last key of the rays is at 20 s, so they go on turning long after that call.
    plan.State(
        "ImportantItemUIShow",
        KeepClip(Clip("New dish shows")
                     .Drive("", &Group::Alpha, {{0, 0}, {0.1f, 1}})
                     .Drive("", &Group::BlocksPointer, {{0, true}})
                     .Move("Center", {{0, {0, -160}}, {0.2f, {0, 14}}, {0.3f, {0, 0}}})
                     .Turn("Center", {{0, -9}, {0.3f, 1}})
                     .Turn("Center/Rays", {{0, 0}, {20, 120}})
                     .Scale("Center/Icon", {{0, {0.4f, 0.4f}}, {0.35f, {1.25f, 1.25f}}, {0.5f, {1, 1}}})
                     .Call("End", 0.5f)));
    // The pointer is released at once, although the panel takes another 0.15 s to fade.
    plan.State("ImportantItemUIEnd", KeepClip(Clip("New dish goes")
                                                  .Drive("", &Group::BlocksPointer, {{0, false}})
                                                  .Drive("", &Group::Alpha, {{0, 1}, {0.15f, 0}})));
    AnimatePage(popUp, plan);
}

}  // namespace content
