/*
 * Turns tables of layers into the objects of a page and adds captions, key caps and label
 * templates to them. BuildPage makes a canvas for the wall, a canvas for the page and an object
 * that holds the text colours. It must run before AddLayers, which looks up that colour object in
 * the scene. Captions are children of a layer with a fixed name, by which a key cap on the same
 * layer finds the text that it has to move. A new page stays almost invisible until its pictures
 * are ready.
 */
#include "content/pages/page_layers.h"

#include <algorithm>
#include <cmath>
#include <vector>

#include "content/paper/slips.h"
#include "engine/asset_manager.h"
#include "engine/extension.h"
#include "engine/key_labels.h"
#include "engine/user_input.h"
#include "framework/utility.h"
#include "hero/keys.h"
#include "host/animation/animator.h"
#include "host/drawing/ready_picture.h"
#include "host/drawing/sprite.h"
#include "localization/text_localizer.h"
#include "localization/translated_words.h"

namespace content {
namespace {

using host::Vec2;

constexpr int kPageOrder = 520;  // in front of the battle's display and the on-screen controls
constexpr float kSmallestLetters = 12;
// The name of the object that holds one child for each text layer. BuildPage creates it and
// AddLayers finds it again by this name.
constexpr std::string_view kColors = "[EditorGenerates]SpriteColors";

// Adds the wall behind a page. It appears at once. The panels of the page slide in from below.
void AddGround(PageGround ground) {
    // With WallBehindOthers the wall has order 518 and the page 521, so other canvases fit between
    // them at 519 and 520. Otherwise the wall has 519 and the page 520, with no room between them.
    const int order = ground == PageGround::WallBehindOthers ? kPageOrder - 2 : kPageOrder - 1;
    host::Object& canvas = host::CreateCanvas("Wall", order).Owner();
    host::Object& wall = AddStretched(canvas, "Kitchen");
    // Over the running game only a dimming colour is drawn, so the game can still be seen behind
    // the page.
    if (ground == PageGround::Game) {
        wall.Add<host::Image>().Tint = kDim;
    } else {
        Draw(wall, "ui/menu_back");
    }
    canvas.Add<host::CanvasGroup>().Alpha = 0;
    auto& animator = canvas.Add<host::Animator>();
    host::AnimatorPlan plan("Page's ground");
    plan.State(
        "Shows",
        KeepClip(
            host::Clip("A page's ground shows").Drive("", &host::CanvasGroup::Alpha, {{0, 0}, {0.12f, 1}})));
    animator.Plan = KeepPlan(plan);
    // The wall also fades in while the game's time is stopped.
    animator.Unscaled = true;
}

// Hides a page until it is complete. The page's code writes the texts one frame after the page was built, and
// images are only rendered when they are drawn for the first time.
class ShowsOnceReady : public host::Component {
public:
    void Awake() override { Owner().GetOrAdd<host::CanvasGroup>().Alpha = 0; }
    void LateUpdate(float) override {
        constexpr float kHiddenAlpha = 0.002f;  // players see nothing, but drawing makes the images ready
        constexpr int kMaxFrames = 20;
        float& alpha = Owner().Get<host::CanvasGroup>()->Alpha;
        // In the first call alpha is still 0, so nothing has been drawn and the answer about
        // missing pictures would mean nothing. The page then gets the tiny alpha and is tested
        // from the next call on. If pictures are still missing after 20 calls, the 21st shows the
        // page anyway, so it can't stay hidden forever.
        const bool isReady = (alpha > 0 && !host::WerePicturesMissing()) || ++_frames > kMaxFrames;
        alpha = isReady ? 1 : kHiddenAlpha;
        // Once the page is shown, the component turns itself off and leaves alpha alone.
        SetEnabled(!isReady);
    }

private:
    int _frames = 0;
};

// A font size above 0 makes a text layer, and otherwise a picture name makes an image. A layer
// with neither becomes an empty object that only marks a place and a size.
void AddLayer(host::Object& page, host::Object& colors, const PageLayer& layer) {
    host::Object& object = Add(page, layer.Name, layer.Place, layer.Size);
    if (layer.Letters > 0) {
        host::Text& words = Write(object, "", layer.Letters, layer.Align);
        words.Style.Row = layer.Row;
        words.Style.Serif = layer.Serif;
        // The colour is not set on the text. It is kept on a sprite with the layer's name below
        // the colour object.
        host::CreateObject(layer.Name, &colors).Add<host::Sprite>().Tint = layer.Tint;
    } else if (!layer.Picture.empty()) {
        Draw(object, layer.Picture, layer.Border);
    }
}

constexpr float kNarrowestCap = 62, kWidestCap = 104, kCapRim = 28, kCapHeight = 40, kNameHeight = 28;

// Shows the key for an action, or the button if the player uses a controller. It is on a button of the page,
// and moves the text of this button aside.
class KeyCap : public host::Component {
public:
    redev::quastel::InputName Input{};

    void Fields(host::FieldList& fields) override { fields.Add("Input", Input); }
    // Updates at once, so the cap doesn't show an old key for a frame after it was hidden.
    void OnEnable() override { Update(0); }
    // Gives the caption its full room back while the cap is hidden.
    void OnDisable() override { SetMargins({}); }
    void Update(float) override {
        const pellorin::UserInputKey* key = redev::quastel::InputKey::GetInputKey(Input);
        const host::Picture* button = redev::quastel::keys::IsUsingJoystick()
                                          ? pellorin::AssetManager::Instance->joystickButtons.GetSprite(Input)
                                          : nullptr;
        pellorin::SetSpriteAndEnable(*Owner().Find("Button")->Get<host::Image>(), button);
        // A controller button has its own picture, so the empty key behind it is hidden.
        Owner().Get<host::Image>()->SetEnabled(!button);
        host::Text& name = *Owner().Find("Name")->Get<host::Text>();
        // The label stays empty if a button is shown, if the action has no key object, or if its
        // list of keys is empty. Otherwise the first key counts.
        redev::ShowTranslated(
            name, !button && key && !key->Keys().empty() ? redev::KeyLabel(key->Keys().front()) : "");
        // The text must be set before it is measured. A wanted width of 50 gives a cap of 78,
        // while 10 gives the minimum of 62. A width of 90 would need 118 and is limited to 104,
        // which leaves 76 for the text, so its letters have to shrink.
        const float fitting = std::clamp(name.WantedSize().x + kCapRim, kNarrowestCap, kWidestCap);
        const float width = button ? kCapHeight : fitting;
        name.Owner().Get<host::Rect>()->SetSizeDelta({fitting - kCapRim, kNameHeight});
        Owner().Get<host::Rect>()->SetSizeDelta({width, kCapHeight});
        constexpr float kBesideCap = 10, kEdge = 5;
        SetMargins({width + kBesideCap, kEdge});
    }

private:
    void SetMargins(Vec2 margins) {
        // Update calls this again and again, so the caption is only searched for when the margins
        // change. If there is no caption yet, _margins keeps its old value and the next call tries
        // again.
        host::Object* words = margins != _margins ? Owner().Parent()->Find("Caption") : nullptr;
        if (words) {
            // Only the difference to the old margins is applied, so repeated calls don't add up.
            // From {0, 0} to {72, 5}, the text becomes 77 narrower and its centre moves 33.5 to
            // the right, so the left edge moves in by 72 and the right edge by 5.
            const Vec2 more = margins - _margins;
            host::Rect& room = *words->Get<host::Rect>();
            room.SetSizeDelta(room.SizeDelta() - Vec2{more.x + more.y, 0})
                .SetAnchoredPosition(room.AnchoredPosition() + Vec2{(more.x - more.y) / 2, 0});
            _margins = margins;
        }
    }

    Vec2 _margins;  // margins of the text: x on the left, where the key is, and y on the right
};

}  // namespace

void AddLayers(host::Object& layer, std::span<const PageLayer> layers) {
    for (const PageLayer& one : layers) {
        // The page must already be in a scene with the colour object, because the result of Find
        // is used without a test.
        AddLayer(layer, *pellorin::Find(layer.InScene(), kColors), one);
    }
}

host::Object& BuildPage(std::span<const PageLayer> layers, PageGround ground) {
    AddGround(ground);
    const int order = ground == PageGround::WallBehindOthers ? kPageOrder + 1 : kPageOrder;
    host::Object& page = host::CreateCanvas("CanvasMain", order).Owner();
    page.Add<ShowsOnceReady>();
    host::Object& colors = host::CreateObject(kColors);
    for (const PageLayer& layer : layers) {
        AddLayer(page, colors, layer);
    }
    return page;
}

// Joins the lists in the given order before building, so that they share one wall, one canvas and
// one colour object.
host::Object& BuildPage(std::initializer_list<std::span<const PageLayer>> layers) {
    std::vector<PageLayer> all;
    for (const std::span<const PageLayer> some : layers) {
        all.insert(all.end(), some.begin(), some.end());
    }
    return BuildPage(all);
}

namespace {

host::Text& WriteOn(host::Object& page, std::string_view layer, std::string_view words, float letters,
                    host::Color tint, host::TextAlign align, float beside) {
    constexpr float kMargin = 8;
    host::Rect& room = host::CreateRect("Caption", page.Find(layer)).Stretch(kMargin);
    // The sign of `beside` chooses the side that stays free. With 40, the text becomes 40 narrower
    // and moves 20 to the right, so only its left edge moves. With -40, only the right edge does.
    room.SetSizeDelta(room.SizeDelta() - Vec2{std::abs(beside), 0}).SetAnchoredPosition({beside / 2, 0});
    host::Text& text = Write(room.Owner(), words, letters, align);
    text.Tint = tint;
    text.TakesPointer = false;
    return text;
}

}  // namespace

host::Text& Caption(host::Object& page, std::string_view layer, std::string_view words, float letters,
                    host::Color tint, host::TextAlign align, float beside) {
    host::Text& text = WriteOn(page, layer, words, letters, tint, align, beside);
    // Captions are translated from their original words. The chapter numbers use WriteOn directly,
    // because digits need no translation.
    text.Owner().Add<redev::LocalizeOnStart>().Original = words;
    return text;
}

void NumberChapters(host::Object& page, std::initializer_list<std::string_view> bookmarks) {
    int chapter = 0;
    for (std::string_view bookmark : bookmarks) {
        WriteOn(page, bookmark, std::to_string(++chapter), 32, kInk, host::TextAlign::Center, 0);
    }
}

void AddKeyCap(host::Object& page, std::string_view layer, redev::quastel::InputName input) {
    if (redev::Porting::IsMobile) {
        return;  // there are no keys to show on a touch screen
    }
    host::Object& cap = host::CreateRect("KeyCap", page.Find(layer), {kWidestCap, kCapHeight}).Owner();
    // Anchor and pivot are at the middle of the left edge, so the cap grows to the right when
    // KeyCap changes its width.
    cap.Get<host::Rect>()->SetAnchor({0, 0.5f}).SetPivot({0, 0.5f}).SetAnchoredPosition({12, 2});
    Draw(cap, "ui/key").TakesPointer = false;
    host::Text& name = Write(host::CreateRect("Name", &cap, {0, kNameHeight}, {0, 3}).Owner(), "", 18);
    name.Style.SmallestSize = 7;
    name.Style.Wrap = false;
    name.TakesPointer = false;
    auto& button = AddStretched(cap, "Button").Add<host::Image>();
    button.KeepAspect = true;
    button.TakesPointer = false;
    // KeyCap looks up "Name" and "Button" without a test for null, so it is added after both
    // exist.
    cap.Add<KeyCap>().Input = input;
}

host::Object& AddTemplates(std::string_view canvas,
                           std::initializer_list<std::pair<std::string_view, float>> labels) {
    host::Object& templates = host::CreateCanvas(canvas).Owner();
    // invisible, because only copies of these templates are shown
    templates.Add<host::CanvasGroup>().Alpha = 0;
    for (const auto& [name, letters] : labels) {
        host::Text& label = Write(host::CreateRect(name, &templates).Owner(), "", letters);
        label.Style.SmallestSize = kSmallestLetters;
        label.TakesPointer = false;
    }
    return templates;
}

}  // namespace content
