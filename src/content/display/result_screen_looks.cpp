/*
 * Builds the hidden result screen and attaches it to the last of three steps. BuildPageSteps makes
 * the steps and calls BuildResultScreen. There, BuildScreen lays out the bill from tables, puts
 * values into its lines, and then prepares how its parts appear. After that, the pipeline for the
 * counters, the confirm button and the opener are connected by references, so each object is made
 * before another one refers to it.
 */
#include "content/display/result_screen_looks.h"

#include <initializer_list>
#include <string>
#include <vector>

#include "components/fx_items.h"
#include "components/fx_manager.h"
#include "components/game/music.h"
#include "components/game/sfx.h"
#include "content/display/sliding_digits.h"
#include "content/music.h"
#include "content/pages/bound_page.h"
#include "content/paper/slips.h"
#include "host/scene/scene.h"
#include "host/sound/source.h"
#include "host/ui/controls.h"
#include "ui/chapter/result_screen.h"

// The result screen looks like the bill for a long meal: it has a line for each result, and a total.
namespace content {
namespace {

using host::Object;
using host::TextAlign;
using host::Vec2;
using namespace redev::quastel;

constexpr int kOrder = 160;  // in front of talks, behind the question that follows
constexpr Vec2 kBill{620, 690}, kLine{540, 60};
constexpr float kFirstLine = 120, kLineDistance = 68, kLetters = 25, kDigitLetters = 34;

// Places are relative to the parent, whose row comes before those of its children. The lines are
// 60 high and 68 apart: the sixth starts at 120 + 68 * 5 = 460 and ends at 520, above the foot at
// 544. A seventh would start at 528 and run into the foot.
const PathPart kCenter[] = {
    {"Center", {330, 15}, kBill, "ui/bill"},
    {"Center/Title (1)", {40, 32}, {540, 66}, "", 0, 46},
    {"Center/Time", {40, kFirstLine}, kLine},
    {"Center/Difficullty", {40, kFirstLine + kLineDistance}, kLine},
    {"Center/Total Damage Output", {40, kFirstLine + kLineDistance * 2}, kLine},
    {"Center/Dps", {40, kFirstLine + kLineDistance * 3}, kLine},
    {"Center/Total Hurt", {40, kFirstLine + kLineDistance * 4}, kLine},
    {"Center/DeathCount", {40, kFirstLine + kLineDistance * 5}, kLine},
    {"Center/Foot", {40, 544}, {540, 90}},
    {"Center/Foot/Confirm", {140, 10}, {260, 70}, "ui/red_slip", kSlipBorder},
    {"Center/Foot/Confirm/Text", {20, 6}, {220, 56}, "", 0, 30, kPaper},
};

// Texts that never change. They aren't translated here, because the result screen does this.
struct Words {
    // The path starts at the root of the screen. Paths that end in "Key" have no row in kCenter,
    // so BuildScreen gives those labels their text component.
    const char* Path;
    const char* Text;
};
constexpr Words kFixed[] = {
    {"Center/Title (1)", "結帳"},
    {"Center/Foot/Confirm/Text", "買單"},
    {"Center/Time/Key", "用餐時間"},
    {"Center/Difficullty/Key", "難度"},
    {"Center/Total Damage Output/Key", "總共造成傷害"},
    {"Center/Dps/Key", "最大每秒輸出"},
    {"Center/Total Hurt/Key", "總受到傷害"},
    {"Center/DeathCount/Key", "死亡次數"},
};

// --- How the bill appears ---

Object& Marker(const Object& object, Vec2 away) {
    // Copies the size, anchors and pivot and keeps the same parent, so that an offset of zero
    // gives exactly the object's present place. The copy is made once: later changes to the
    // object's rectangle don't reach the marker.
    const host::Rect& like = *object.Get<host::Rect>();
    host::Rect& marker = host::CreateRect(object.Name() + " marker", object.Parent(), like.Size());
    marker.SetAnchors(like.AnchorMin(), like.AnchorMax()).SetPivot(like.Pivot());
    marker.SetAnchoredPosition(like.AnchoredPosition() + away);
    return marker.Owner();
}

// Makes the object slide and grow into its present place and size.
redev::LerperBase& SlidesIn(Object& object, Vec2 away, Vec2 scale) {
    auto& lerper = object.Add<redev::TransformLerper>();
    lerper.From = Marker(object, away);
    // A scale of {1, 0} lets a line unfold from zero height. The bill itself uses {1, 1}, so it
    // keeps its size and only slides.
    lerper.From->SetLocalScale({scale.x, scale.y, 1});
    lerper.To = Marker(object, {});
    return lerper;
}

// Fades in a dark layer behind the bill. Only "Dark" is meant to be seen; the other two images
// just hold the colors at both ends of the fade. They are inactive, because "Darkest" would
// otherwise cover the screen from the start.
redev::LerperBase& Darkens(Object& screen) {
    auto tint = [&screen](std::string_view name, host::Color color) -> host::Image& {
        Object& object = AddStretched(screen, name);
        object.Add<host::Image>().Tint = color;
        return *object.Get<host::Image>();
    };
    auto& lerper = screen.Add<redev::ImageColorLerper>();
    lerper.Tweener = tint("Dark", kDim.WithAlpha(0));
    // The bill already exists at this point, so the layer must become the first sibling to be
    // drawn behind it.
    lerper.Tweener->Owner().SetSiblingIndex(0);
    lerper.From = tint("Bright", kDim.WithAlpha(0));
    lerper.To = tint("Darkest", kDim);
    lerper.From->Owner().SetActive(false);
    lerper.To->Owner().SetActive(false);
    return lerper;
}

// --- Counters ---

// `right` is the distance between the left end of the line and the right end of the number.
RedevFxSlidingNumberAdder& AddCounter(Object& line, float right, int digits) {
    constexpr Vec2 kDigitSize{22, 44};
    // A number is placed by its right end, so its left end depends on the count of digits. Two
    // digits that end at 518 start at 518 - 22 * 2 = 474.
    const Vec2 place{right - kDigitSize.x * static_cast<float>(digits), 8};
    Object& object = AddSlidingDigits(line, place, kDigitSize, digits, kDigitLetters).Owner();
    auto& counter = object.Add<RedevFxSlidingNumberAdder>();
    counter.SetEnabled(false);
    return counter;
}

// Lines are 540 wide, which leaves 22 points after this edge. The "K" takes 519 to 537 of them.
constexpr float kRight = 518;

RedevFxSlidingNumberAdder& AddNumber(Object& line, float right, int digits) {
    auto& counter = AddCounter(line, right, digits);
    counter.Owner().Add<redev::RedevFxSlidingNumberHideEmptyDigits>();
    return counter;
}

// Adds a counter that can show thousands, with a "K" behind the number. All other counters leave space for
// this letter, so that the numbers are aligned.
RedevFxSlidingNumberAdder& AddLongNumber(Object& line, host::Ref<Object>& kilo) {
    constexpr float kLetterWidth = 18;
    auto& counter = AddNumber(line, kRight, 5);
    // `kilo` is a field of the screen, passed by reference, so that the screen can reach the
    // letter separately from the number.
    kilo = Add(line, "Kilo", {kRight + 1, 12}, {kLetterWidth, 40});
    Write(*kilo, "K", kDigitLetters * 0.7f).TakesPointer = false;
    return counter;
}

// The seconds take 474 to 518, the minutes 416 to 460 and the hours 336 to 402. The two gaps of 14
// points hold the colons, at 460 and 402. Only the hours hide empty digits, so the minutes and
// seconds keep their zeros, as in 1:05:09.
void AddTime(Object& line, ResultUI& screen) {
    screen.PlayTimeHour = AddNumber(line, kRight - 116, 3);
    screen.PlayTimeMinutes = AddCounter(line, kRight - 58, 2);
    screen.PlayTimeSeconds = AddCounter(line, kRight, 2);
    for (float colon : {116.0f, 58.0f}) {
        Write(Add(line, "Colon", {kRight - colon, 6}, {14, 44}), ":", kDigitLetters).TakesPointer = false;
    }
}

// --- The whole screen ---

redev::MasterLerper& AddParts(Object& screen) {
    Object& center = *screen.Find("Center");
    auto& parts = screen.Add<redev::MasterLerper>();
    parts.Lerpers = {Darkens(screen), SlidesIn(center, {0, 760}, {1, 1})};
    for (const char* line : {"Title (1)", "Time", "Difficullty", "Total Damage Output", "Dps", "Total Hurt",
                             "DeathCount", "Foot"}) {
        // The markers of a line become children of the bill, because Marker uses the parent of the
        // line. So they move along with the bill, and the line unfolds at its own place on the
        // paper even while the bill slides.
        parts.Lerpers.emplace_back(SlidesIn(*center.Find(line), {}, {1, 0}));
    }
    return parts;
}

ResultUI& BuildScreen(Object& canvas) {
    Object& root = AddStretched(canvas, "ResultUI");
    root.SetActive(false);
    BuildParts(root, kCenter);
    for (const Words& words : kFixed) {
        Object& label = PartAt(root, words.Path);
        // The title and the button's text have their component from kCenter and keep the size and
        // color given there. The "Key" labels have none yet, and get the left 65% of their line.
        if (!label.Get<host::Text>()) {
            label.Get<host::Rect>()->SetAnchors({0, 0}, {0.65f, 1});
            Write(label, words.Text, kLetters, TextAlign::Left).TakesPointer = false;
        }
        label.Get<host::Text>()->Words = words.Text;
    }
    root.Find("Center/Title (1)")->Get<host::Text>()->Style.Serif = true;
    auto& screen = root.Add<ResultUI>();
    auto line = [&root](const char* name) -> Object& { return *root.Find("Center")->Find(name); };
    AddTime(line("Time"), screen);
    // The difficulty is a text and not a counter. Its box reaches from 218 to 518 and is aligned
    // to the right, so it ends where the numbers end.
    screen.Difficulty =
        Write(Add(line("Difficullty"), "Value", {kRight - 300, 8}, {300, 44}), "", 28, TextAlign::Right);
    screen.TotalDamageOutput = AddLongNumber(line("Total Damage Output"), screen.KiloOuput);
    screen.DPSHighScore = AddNumber(line("Dps"), kRight, 7);
    screen.TotalHurt = AddLongNumber(line("Total Hurt"), screen.KiloHurt);
    screen.DeathCount = AddNumber(line("DeathCount"), kRight, 4);
    screen.MasterLerper = AddParts(root);
    return screen;
}

// Adds what happens when everything has been counted: a frame appears around the button, and a sound plays.
redev::FxManager& AddReady(Object& confirm) {
    Object& frame = AddStretched(confirm, "Frame");
    frame.Get<host::Rect>()->Stretch(-8);
    // The frame covers the button, so it must not take the clicks.
    Draw(frame, "ui/cursor", kCursorBorder).TakesPointer = false;
    Object& ready = host::CreateObject("Ready", &confirm);
    ready.Add<redev::FxGameObject>().TheGameObject = frame;
    ready.Add<host::SoundEmitter>().Event = "event:/UISfx/Confirm";
    ready.Get<host::SoundEmitter>()->SetEnabled(false);
    ready.Add<redev::FxAudioEventEmitter>();
    return ready.Add<redev::FxManager>();
}

ResultUIOpener& BuildResultScreen() {
    Object& canvas = host::CreateCanvas("CanvasResult", kOrder).Owner();
    ResultUI& screen = BuildScreen(canvas);

    // This object and the opener hang under the canvas and not under the screen, because the
    // screen starts inactive and would make its children inactive too.
    Object& counting = host::CreateObject("Counting", &canvas);
    auto& tick = host::CreateObject("Tick", &counting).Add<host::SoundSource>();
    tick.Clip = "Bill cursor move";
    tick.PlayOnAwake = false;
    tick.Output = pellorin::Sfx::Output();
    auto& counters = screen.Owner().Add<RedevFxSlidingNumberAdderPipline>();
    counters.SetEnabled(false);
    counters.FxCountering = counting.Add<redev::FxManager>();

    Object& keys = AddStretched(screen.Owner(), "Keys");
    auto& navigation = keys.Add<ResultUINavigation>();
    navigation.UINavigationKeyboudMouse = screen.Owner().Add<UINavigationKeyboudMouse>();
    keys.Add<redev::FxManager>();
    Object& confirm = *screen.Owner().Find("Center/Foot/Confirm");
    // The handler keeps a reference to a component on "Keys". The button and "Keys" are both below
    // the same screen, so neither should be removed alone.
    confirm.Add<host::Button>().Clicked.push_back([&navigation] { navigation.Use(); });
    counters.Completed = AddReady(confirm);

    auto& opener = host::CreateObject("ResultUIOpener", &canvas).Add<ResultUIOpener>();
    opener.ResultUI = screen;
    opener.Pipeline = counters;
    // The opener and the pipeline share one manager, so a change to the frame or the sound in
    // AddReady affects both.
    opener.FxConfirm = counters.Completed;
    return opener;
}

}  // namespace

Step& BuildPageSteps() {
    Object& steps = host::CreateObject("FlowManager");
    auto& manager = steps.Add<FlowManager>();
    for (const char* name : {"Options", "Play", "Pages"}) {
        manager.Steps.emplace_back(host::CreateObject(name, &steps).Add<Step>());
    }
    // The result screen goes to whichever step is last in the list above. A name added after
    // "Pages" would receive it instead.
    Step& pages = *manager.Steps.back();
    pages.TryAdd(BuildResultScreen());
    return pages;
}

}  // namespace content
