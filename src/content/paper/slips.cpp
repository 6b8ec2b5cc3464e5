/*
 * Builds the parts of pages from objects with a rectangle, to which pictures, text or sounds are
 * added. Add and AddStretched make the rectangle; Draw and Write put a component on it and return
 * that, so that the caller can change it further. For a page, AddMenuPanel prepares the menu
 * object and gives it the animations from Unfolding, which find the panel by the name `card`.
 */
#include "content/paper/slips.h"

#include "components/fx_items.h"
#include "framework/utility.h"
#include "host/animation/animator.h"
#include "host/sound/source.h"
#include "host/ui/canvas.h"

namespace content {

using host::Image;
using host::Object;
using host::Rect;
using host::Text;
using host::TextAlign;
using host::Vec2;

Object& Add(Object& parent, std::string_view name, Vec2 place, Vec2 size) {
    Rect& rect = host::CreateRect(name, &parent, size);
    rect.SetAnchor({0, 1}).SetPivot({0.5f, 0.5f});
    // Converts from the upper left corner with y going down to the middle of the object with y
    // going up. For example, place {10, 20} and size {100, 40} give {60, -40}.
    rect.SetAnchoredPosition({place.x + size.x / 2, -place.y - size.y / 2});
    return rect.Owner();
}

Object& AddStretched(Object& parent, std::string_view name) {
    return host::CreateRect(name, &parent).Stretch().Owner();
}

Image& Draw(Object& object, std::string_view picture, float border) {
    auto& image = object.Add<Image>();
    image.Show(picture);
    image.Border = border;
    return image;
}

Text& Write(Object& object, std::string_view words, float size, TextAlign align) {
    auto& text = object.Add<Text>();
    text.Words = words;
    text.Style = {
        .Size = size, .SmallestSize = 12, .Bold = true, .Align = align, .Row = host::TextRow::Middle};
    text.Tint = kInk;
    return text;
}

Text& WriteOnScene(Object& object, std::string_view words, float size, TextAlign align) {
    Text& text = Write(object, words, size, align);
    text.Tint = kPaper;
    text.Style.Outline = size / 6;
    text.TakesPointer = false;
    return text;
}

void WidenForFingers(Object& button, Vec2 beyond) {
    if (redev::Porting::IsMobile) {
        Object& reach = AddStretched(button, "Reach");
        // The rectangle is stretched, so this is added to the button's size: {20, 20} makes it 40
        // wider and higher, 20 on each side.
        reach.Get<Rect>()->SetSizeDelta(beyond * 2);
        reach.Add<Image>().Tint = {0, 0, 0, 0};
    }
}

Rect& AddHeart(Object& slip, int place) {
    constexpr Vec2 kSize{24, 24};
    constexpr float kEndMargin = 20, kOverlap = 4;
    // Place 0 is the rightmost: on a bar 300 wide, the hearts start at x = 256, 232 and so on. The
    // negative y puts them above the bar, whose upper edge they overlap by 4.
    const float x = slip.Get<Rect>()->Size().x - kEndMargin - kSize.x * static_cast<float>(place + 1);
    Object& heart = Add(slip, "Heart " + std::to_string(place), {x, kOverlap - kSize.y}, kSize);
    Image& look = Draw(heart, "ui/heart");
    look.KeepAspect = true;
    look.TakesPointer = false;
    return *heart.Get<Rect>();
}

redev::FxManager& AddSound(Object& parent, std::string_view name, std::string_view event) {
    Object& sound = host::CreateObject(name, &parent);
    sound.Add<host::SoundEmitter>().Event = event;
    sound.Get<host::SoundEmitter>()->SetEnabled(false);
    sound.Add<redev::FxAudioEventEmitter>();
    return sound.Add<redev::FxManager>();
}

// Returns the animations of a panel that appears as if somebody put it on a table. While the panel is hidden,
// it ignores the pointer.
const host::AnimatorPlan* Unfolding(const std::string& card) {
    using host::Clip;
    using Group = host::CanvasGroup;
    // The empty path is the menu object itself. The card grows slightly too large, to 1.02 after
    // 0.14 seconds, and settles at 0.2.
    const Clip* show =
        KeepClip(Clip(card + " shows")
                     .Drive("", &Group::BlocksPointer, {{0, true}})
                     .Drive("", &Group::Alpha, {{0, 0}, {0.12f, 1}})
                     .Turn(card, {{0, -3}, {0.2f, 0}})
                     .Scale(card, {{0, {0.92f, 0.92f}}, {0.14f, {1.02f, 1.02f}}, {0.2f, {1, 1}}}));
    // There is only a key at 0, so the page vanishes at once, without a fade.
    const Clip* hide = KeepClip(Clip(card + " hides")
                                    .Drive("", &Group::BlocksPointer, {{0, false}})
                                    .Drive("", &Group::Alpha, {{0, 0}}));
    host::AnimatorPlan plan(card);
    plan.State("Hide", hide);
    plan.State("Show", show);
    return KeepPlan(plan);
}

void AddMenuPanel(Object& menu, const std::string& card) {
    menu.GetOrAdd<Rect>().Stretch();
    // Keeps the page invisible until the state "Show" raises the value.
    menu.Add<host::CanvasGroup>().Alpha = 0;
    menu.Add<Image>().Tint = kDim;
    auto& animator = menu.Add<host::Animator>();
    animator.Plan = Unfolding(card);
    animator.Unscaled = true;
}

void AddCursor(Object& card) {
    Object& cursor = host::CreateRect("Cursor", &card).Owner();
    Draw(cursor, "ui/cursor", kCursorBorder).TakesPointer = false;
}

}  // namespace content
