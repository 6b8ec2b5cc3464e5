#include "content/people/talking_window.h"

#include <algorithm>
#include <string>

#include "components/fx_items.h"
#include "components/game/sfx.h"
#include "content/pages/page_templates.h"
#include "content/paper/slips.h"
#include "content/people/counter.h"
#include "content/people/people.h"
#include "dialogue/talking_bubble.h"
#include "dialogue/talking_ui_manager.h"
#include "engine/extension.h"
#include "framework/utility.h"
#include "hero/hero_manager.h"
#include "host/animation/animator.h"
#include "host/base/smooth.h"
#include "host/ui/controls.h"
#include "localization/translated_words.h"
#include "progress/game_manager.h"
#include "scene/camera_controller.h"
#include "ui/chapter/battle_ui_manager.h"
#include "ui/chapter/key_item_pop_up.h"
#include "ui/chapter/papers.h"

// The talking window is a strip of paper along the lower edge of the screen. The portraits are behind it,
// like people behind a counter.
namespace content {
namespace {

using host::Clip;
using host::Color;
using host::Image;
using host::Object;
using host::Rect;
using host::Text;
using host::TextAlign;
using host::Vec2;
using redev::quastel::TalkingUIManager;

// in front of the battle's display, so that the black strips of cut-scenes don't cover the text
constexpr int kOrder = 150;
constexpr Vec2 kStrip{1240, 192};
// In points above the lower edge of the screen: where the strip begins, and where the portraits begin behind
// it.
constexpr float kStripBottom = 14, kCounterHeight = 172;
constexpr float kPortraitDistance = 372;  // distance of the outer portraits from the middle, in points
constexpr float kLetters = 32;

Object& Hang(Object& parent, std::string_view name, Vec2 size, Vec2 place) {
    return host::CreateRect(name, &parent, size).SetAnchor({0.5f, 0}).SetAnchoredPosition(place).Owner();
}

Image& AddPortrait(Object& people, std::string_view name, float x) {
    Image& portrait = Hang(people, name, {100, 100}, {x, 0}).Add<Image>();
    portrait.TakesPointer = false;
    portrait.Owner().SetActive(false);
    return portrait;
}

// The label with the speaker's name, below the portrait. Signs and voices have none, because some of their
// names are only a blank or a number. The label is red. If the name itself is red, the label is pale, so that
// players can read the name.
class NameTag : public host::Component {
public:
    Vec2 Left;  // place of the label if the speaker is the left portrait

    void Fields(host::FieldList& fields) override { fields.Add("Left", Left); }
    void LateUpdate(float) override {
        Owner().Get<Rect>()->SetAnchoredPosition(Left + Vec2{Aside(), 0});
        Text& label = *Owner().Child(0)->Get<Text>();
        const std::string& name = label.Words;
        Image& tag = *Owner().Get<Image>();
        const bool isName = name.find_first_not_of(" 0123456789") != std::string::npos;
        tag.SetEnabled(isName);
        label.SetEnabled(isName);
        const bool isColored = name.find("<color") != std::string::npos;
        tag.Look = host::FindPicture(isColored ? "ui/slip" : "ui/talk_name");
    }

private:
    static float Aside() {
        constexpr float kMinX = -60, kMaxX = 862;
        const TalkingUIManager& talk = *TalkingUIManager::Instance;
        for (const host::Ref<Image>& portrait :
             {talk._prtraitLeft, talk._prtraitCenter, talk._prtraitRight}) {
            if (portrait->Look && portrait->Owner().IsActive() && portrait->Tint == Color()) {
                const Object& face = portrait->Owner();
                const float place = face.Get<Rect>()->AnchoredPosition().x * face.Parent()->LocalScale().x;
                return std::clamp(place + kPortraitDistance, kMinX, kMaxX);
            }
        }
        return 0;
    }
};

Text& AddName(Object& strip) {
    Object& tag = Add(strip, "Name", {94, -26}, {250, 56});
    Draw(tag, "ui/talk_name", 20).TakesPointer = false;
    tag.SetLocalAngles({0, 0, 1});
    tag.Add<NameTag>().Left = tag.Get<Rect>()->AnchoredPosition();
    Text& name = Write(Add(tag, "Text", {16, 5}, {218, 40}), "", 25);
    name.Tint = kPaper;
    name.Style.Serif = true;
    name.Style.Wrap = false;
    name.TakesPointer = false;
    return name;
}

Text& AddWords(Object& strip) {
    Text& words = Write(Add(strip, "Text", {80, 40}, {966, 123}), "", kLetters, TextAlign::Left);
    words.Style.SmallestSize = 18;
    words.Style.Row = host::TextRow::Top;
    words.TakesPointer = false;
    return words;
}

void LetArrowNod(Object& next) {
    static const Clip* const nods = KeepClip(
        Clip("Arrow nods").Loops().Scale("Arrow", {{0, {1, 1}}, {0.4f, {1.12f, 0.86f}}, {0.8f, {1, 1}}}));
    auto& animator = next.Add<host::Animator>();
    animator.Plan = host::PlanOf(*nods);
    animator.Unscaled = true;
}

redev::FxManager& AddNext(Object& strip) {
    Object& corner = Add(strip, "ToContinue", {1064, 70}, {104, 90});
    Object& next = AddStretched(corner, "Next");
    Object& arrow = Add(next, "Arrow", {34, 4}, {36, 32});
    Draw(arrow, "ui/hint/arrow").TakesPointer = false;
    AddKeyToGoOn(next, {4, 42});
    next.SetActive(false);
    LetArrowNod(next);
    corner.Add<redev::FxGameObject>().TheGameObject = next;
    return corner.Add<redev::FxManager>();
}

// The button is at the lower edge of the strip, because the label with the speaker's name is at the upper
// edge.
Object& AddSkip(Object& strip) {
    const bool hasKey = !redev::Porting::IsMobile;
    const float high = hasKey ? 50 : 66;  // the button is higher if players press it with the thumb
    Object& skip = Add(strip, "Skip", {792, 198 - high}, {256, high});
    Object& button = AddStretched(skip, "SkipText");
    Draw(button, "ui/slip", kSlipBorder);
    Text& words = Write(Add(button, "Words", {20, high / 2 - 19}, {hasKey ? 146.0f : 216.0f, 34}), "", 22);
    // Translates the text before it is drawn. Otherwise players would see the Chinese text for one frame.
    words.Owner().Add<redev::LocalizeOnStart>().Original = "跳過";
    words.TakesPointer = false;
    Text& key = Write(Add(skip, "IconInText", {168, 6}, {78, 34}), "", 24);
    key.Tint = kAccentShade;
    key.TakesPointer = false;
    return skip;
}

// Shows the text letter by letter. Most lines take about a second, in any language. While a page or the panel
// of a found item covers the text, it pauses, and there is no sound.
class Voice : public redev::quastel::TypeWriterFx {
public:
    Voice() { BreathScale = kPace; }
    void Start() override {}  // the base class would hide the text here, but signs show theirs at once
    void Update(float dt) override {
        if (redev::QSManager::Instance->AnyUIOpened() || redev::quastel::ImportantUIOpener::Showing()) {
            return;
        }
        const host::TextLayout& line = _Text->Layout();
        const float letters = static_cast<float>(std::max(line.LetterCount(), 1));
        TimeScale = kPace * std::max(redev::quastel::LatinLetters(line) / letters, 1.0f);
        TypeWriterFx::Update(dt);
    }

private:
    // factor for the usual time between letters; with it, one Latin letter appears in each frame
    static constexpr float kPace = 0.5f;
};

redev::quastel::TypeWriterFx& AddTypeWriter(Text& words) {
    Object& object = words.Owner();
    auto& sound = object.Add<host::SoundSource>();
    sound.Clip = "Letter of a talk";
    sound.Volume = 0.25f;
    sound.PlayOnAwake = false;
    sound.Output = pellorin::Sfx::Output();
    auto& writer = object.Add<Voice>();
    writer._Text = words;
    writer._se = sound;
    return writer;
}

// Shows the interact key on the speech bubble while the player can continue the talk with this key. On a
// phone it shows the word "Tap".
class KeyOfBubble : public host::Component {
public:
    void OnEnable() override { Update(0); }  // the label is already visible in the first frame
    void Update(float) override {
        constexpr Vec2 kKey{36, 38}, kWord{84, 38};
        Text& label = *Owner().Find("Key/Text")->Get<Text>();
        redev::quastel::BattleUiManager::ShowInteractKey(label, *Owner().Find("Button")->Get<Image>());
        Owner().Get<Rect>()->SetSize(redev::Porting::IsMobile ? kWord : kKey);
        if (redev::Porting::IsMobile) {
            redev::ShowTranslated(label, pellorin::Translate("點一下"));
        }
    }
};

// Adds the image of the interact key at the lower right corner of the paper. Half of it is below the paper,
// so that it covers no text.
Object& AddKeyOfBubble(Rect& paper) {
    constexpr Vec2 kCorner{1, 0}, kRightEdge{1, 0.5f}, kPlace{-4, -4};
    Rect& place = host::CreateRect("KeyToGoOn", &paper.Owner());
    place.SetAnchor(kCorner).SetPivot(kRightEdge).SetAnchoredPosition(kPlace);
    Object& cap = AddStretched(place.Owner(), "Key");
    Draw(cap, "ui/prompt_key", 12).TakesPointer = false;
    Text& key = Write(host::CreateRect("Text", &cap).Stretch(4).Owner(), "", 20);
    key.Tint = kPaper;
    key.Style.SmallestSize = 7;
    key.Style.Wrap = false;
    AddStretched(place.Owner(), "Button").Add<Image>().KeepAspect = true;
    place.Owner().Add<KeyOfBubble>();
    return place.Owner();
}

}  // namespace

TalkingUIManager& AddTalkingWindow(Object& parent) {
    Object& window = AddStretched(parent, "TalkingUI");
    window.SetActive(false);
    auto& talk = window.Add<TalkingUIManager>();

    // All portraits stand at this height, behind the text strip. So there is no gap between the strip and
    // small portraits.
    Object& people = Hang(window, "People", {}, {0, kCounterHeight});
    people.Add<Counter>();
    talk._prtraitLeft = AddPortrait(people, "Left", -kPortraitDistance);
    talk._prtraitRight = AddPortrait(people, "Right", kPortraitDistance);
    talk._prtraitCenter = AddPortrait(people, "Center", 0);

    Object& strip = Hang(window, "Strip", kStrip, {0, kStripBottom + kStrip.y / 2});
    Draw(strip, "ui/talk").TakesPointer = false;
    talk._name = AddName(strip);
    talk._Text = AddWords(strip);
    talk._typerWriterFx = AddTypeWriter(*talk._Text);
    talk._eToContinue = AddNext(strip);
    talk.SkipGroup = AddSkip(strip);

    static const Clip* const comes =
        KeepClip(Clip("Somebody talks")
                     .Scale("Strip", {{0, {0.9f, 0.7f}}, {0.1f, {1.01f, 1.04f}}, {0.16f, {1, 1}}})
                     .Turn("Strip", {{0, -2}, {0.16f, 0}}));
    auto& animator = window.Add<host::Animator>();
    animator.Plan = host::PlanOf(*comes);
    animator.Unscaled = true;
    return talk;
}

TalkingUIManager& BuildTalkingWindow() {
    Object& root = host::CreateCanvas("TalkingRoot", kOrder).Owner();
    TalkingUIManager& talk = AddTalkingWindow(root);
    root.Add<redev::quastel::TalkingUIOpener>().TalkingUIManager = talk;
    return talk;
}

void BuildSpeechBubble() {
    // Size of a bubble with one line of text, and its offset from the speaker. With more lines the bubble
    // grows upwards, so that it doesn't cover the prompt above the hero's head.
    constexpr Vec2 kPaper{300, 60}, kAboveHero{0, 178};
    constexpr Vec2 kUpperEdge{0.5f, 1}, kMargin{0, -13.5f};
    constexpr Vec2 kFrame{92, 92}, kInFrame{78, 78};
    Object& root = host::CreateObject("TalkingBubble");
    host::Canvas& canvas = host::CreateWorldCanvas("Bubble", &root, {420, 200});
    canvas.Sorting = host::SortingLayer::UI;
    Object& shown = AddStretched(canvas.Owner(), "Shown");
    Rect& paper =
        host::CreateRect("Paper", &shown, kPaper).SetPivot({0.5f, 0}).SetAnchoredPosition(kAboveHero);
    Object& sheet = AddStretched(paper.Owner(), "Sheet");
    // a dark image, because the text is white or grey
    Draw(sheet, "ui/bubble", 18);
    Rect& room = host::CreateRect("Text", &paper.Owner(), {kPaper.x - 36, 40});
    room.SetAnchor(kUpperEdge).SetPivot(kUpperEdge).SetAnchoredPosition(kMargin);
    Text& words =
        // centred text would move to the left with each new letter
        Write(room.Owner(), "", 22, TextAlign::Left);
    words.Style.Outline = 4;
    Object& frame = host::CreateRect("Frame", &shown, kFrame, kAboveHero + Vec2{-198, 46}).Owner();
    Draw(frame, "ui/bubble", 18);
    auto& portrait = host::CreateRect("Portrait", &frame, kInFrame).Owner().Add<Image>();
    portrait.KeepAspect = true;
    Object& key = AddKeyOfBubble(paper);
    const std::vector<host::Ref<Rect>> places{paper, *frame.Get<Rect>()};
    FadeOverOthers(key, pellorin::Paper::Bubble, places);
    FadeOverOthers(sheet, pellorin::Paper::Bubble, places);
    FadeOverOthers(frame, pellorin::Paper::Bubble, places);
    FadeOverOthers(room.Owner(), pellorin::Paper::BubbleWords, places);

    using redev::quastel::CameraController, redev::quastel::TalkingBubbleManager;
    // The bubble must be updated after the camera. Otherwise it would be one frame behind.
    static_assert(TalkingBubbleManager::kOrder > CameraController::kOrder);
    auto& bubble = root.Add<TalkingBubbleManager>();
    bubble._root = root;
    bubble._BubbleRoot = paper;
    bubble._Text = words;
    bubble._tachie = portrait;
    bubble.Frame = frame;
    bubble._characters = PeopleOfBubbles();
    bubble._TypeWriterFx = AddTypeWriter(words);
    bubble.KeyToGoOn = key;
    bubble._fx = shown.Add<redev::Fx>();
}

}  // namespace content
