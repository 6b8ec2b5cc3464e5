/*
 * Builds the title scene and three page templates: save slots, difficulties and credits.
 * MakeTitlePages puts the templates into the asset manager, while RegisterTitle only names
 * BuildTitle as the builder of the scene. In that scene both menus start switched off, and
 * MenuEntrance, which sits on a sibling of theirs, switches them on after a short wait. The
 * manager component on the canvas is given the version text and the black cover. Rows are placed
 * by fixed steps, so a new row must also fit the height of its parent.
 */
#include "content/title_pages.h"

#include "components/fx_manager.h"
#include "content/slips.h"
#include "content/title_stage.h"
#include "host/animation/animator.h"
#include "host/scene/scene.h"
#include "progress/main_title_manager.h"

namespace content {
namespace {

using host::Color;
using host::Object;
using host::Text;
using host::TextAlign;
using host::Vec2;

constexpr int kSlots = 4;

struct Difficulty {
    std::string_view Name, Caption;
    Color Tint;
};
constexpr Difficulty kDifficulties[] = {
    {"學徒", "我只想看看會發生什麼事！", Color::Hex(0x2f7f7a)},
    {"乙等", "推薦。", Color::Hex(0xd9480f)},
    {"甲等", "給我一點挑戰。", Color::Hex(0xa01c3a)},
};

// The text ignores the pointer, so a press on it goes to the frame or button behind. The reference
// is returned so that callers can still set the tint or the style.
Text& Words(Object& parent, std::string_view name, Vec2 place, Vec2 size, std::string_view words,
            float letters, TextAlign align = TextAlign::Left) {
    Text& text = Write(Add(parent, name, place, size), words, letters, align);
    text.TakesPointer = false;
    return text;
}

// --- The slots ---

void AddSlot(Object& content, int slot) {
    // The frame leaves room at the right of the cell for the delete button, which begins at 912
    // and ends at 912 + 168 = 1080. The button is a child of the cell, so it stays outside the
    // frame.
    constexpr Vec2 kCell{1080, 132}, kFrame{890, 132};
    constexpr float kStep = 148;
    Object& cell = Add(content, "Slot", {0, static_cast<float>(slot) * kStep}, kCell);
    Object& frame = Add(cell, "Frame", {0, 0}, kFrame);
    Draw(frame, "ui/slip", kSlipBorder);
    Words(frame, "Index", {16, 30}, {100, 64}, "", 30, TextAlign::Center).Tint = kAccentShade;
    Object& picture = Add(frame, "ScreenShot", {130, 16}, {170, 92});
    auto& look = picture.Add<host::Image>();
    look.TakesPointer = false;
    look.SetEnabled(false);  // until there is a picture
    Words(frame, "SceneName", {330, 14}, {380, 46}, "", 24);
    Words(frame, "Diffculty", {330, 62}, {380, 46}, "", 24);
    Words(frame, "Version", {720, 66}, {140, 36}, "", 16, TextAlign::Right);
    Words(frame, "NewGamePlus", {720, 20}, {140, 36}, "NG+", 22, TextAlign::Right).Tint = kAccent;
    // It begins at the same place as the difficulty's text above, so only one of the two can be
    // shown at a time. The text has a parent of its own, which switches it as a whole.
    Words(Add(frame, "Empty", {330, 62}, {500, 46}), "Text", {0, 0}, {500, 46}, "新遊戲", 24).Tint = kAccent;
    Object& remove = Add(cell, "Delete", {912, 30}, {168, 72});
    Draw(remove, "ui/slip", kSlipBorder);
    Words(remove, "Text", {10, 6}, {148, 52}, "刪除", 20, TextAlign::Center);
}

Object& MakeSlotPage() {
    Object& page = host::CreateTemplate("SaveSlots");
    BeginMenu(page, "Center");
    AddStretched(page, "CancelClicker");
    Object& center = host::CreateRect("Center", &page, {1080, 580}).Owner();
    Object& content = AddStretched(center, "Content");
    // The last slot begins at 3 * 148 = 444 and ends at 576, just inside the height of 580. A
    // fifth slot needs a higher page.
    for (int slot = 0; slot < kSlots; ++slot) {
        AddSlot(content, slot);
    }
    return page;
}

// --- The difficulties ---

// The chosen one comes a little closer.
const host::AnimatorPlan* Choosing() {
    host::AnimatorPlan plan("Difficulty");
    // One key at time 0 makes this a fixed size and not a movement: a cell 760 wide is shown 722
    // wide.
    plan.State("Normal ", KeepClip(host::Clip("Difficulty rests").Scale("", {{0, {0.95f, 0.95f}}})));
    plan.State("Show", KeepClip(host::Clip("Difficulty chosen").Scale("", {{0, {1, 1}}})));
    return KeepPlan(plan);
}

Object& MakeDifficultyPage() {
    Object& page = host::CreateTemplate("Difficulty");
    BeginMenu(page, "Diffes");
    // The image comes from BeginMenu, so that call has to stay before this line: the pointer is
    // used unchecked.
    page.Get<host::Image>()->Tint = kInk.WithAlpha(0.9f);  // the slots lie below it
    AddStretched(page, "CancelClick");
    constexpr Vec2 kCell{760, 140};
    Object& choices = host::CreateRect("Diffes", &page, {kCell.x, 500}).Owner();
    float top = 0;
    // The rows of the table go from top to bottom in their order. They begin at 0, 180 and 360,
    // and the last one ends at 500, the height of the parent.
    for (const Difficulty& difficulty : kDifficulties) {
        Object& cell = Add(choices, "Difficulty", {0, top}, kCell);
        top += 180;
        Draw(cell, "ui/slip", kSlipBorder);
        cell.Add<host::Animator>().Plan = Choosing();
        for (const char* name : {"Original", "English"}) {
            Text& title = Words(cell, name, {40, 16}, {680, 58}, difficulty.Name, 34, TextAlign::Center);
            title.Tint = difficulty.Tint;
            title.Style.Serif = true;
            // The caption hangs below its title, not below the cell, so it is hidden and moved
            // together with the title. In the cell it begins at 16 + 56 = 72.
            Words(title.Owner(), "Caption", {0, 56}, {680, 42}, difficulty.Caption, 20, TextAlign::Center);
        }
    }
    return page;
}

// --- The credits ---

Object& MakeCredits() {
    Object& page = host::CreateTemplate("Credits");
    page.Add<host::Rect>().Stretch();
    page.Add<host::Image>().Tint = kInk.WithAlpha(0.92f);
    host::Rect& scroll = host::CreateRect("scroll", &page, {900, 640});
    scroll.SetAnchor({0.5f, 1}).SetPivot({0.5f, 1});
    float top = 0;
    for (std::string_view line :
         {"Leftovers", "", "SDL", "Box2D", "Noto CJK", "JSON for Modern C++", "{fmt}"}) {
        // Only the first line has a top of exactly 0, so it alone gets the large letters of a
        // heading.
        Words(scroll.Owner(), "Line", {0, top}, {900, 70}, line, top == 0 ? 52 : 28, TextAlign::Center).Tint =
            kPaper;
        top += 90;
    }
    return page;
}

// --- The scene ---

// The menu comes a moment after the title.
class MenuEntrance : public host::Component {
public:
    void OnEnable() override {
        StartRoutine([this]() -> host::Routine {
            constexpr float kAfter = 0.15f;
            // The menus are looked up after the wait and not before it, because BuildTitle adds
            // this component before it adds the two menus.
            co_await host::UnscaledSeconds(kAfter);
            for (const char* name : {"Menu2", "Menu"}) {
                // A menu that isn't there is skipped, and the other one still appears.
                if (Object* menu = Owner().Parent()->Find(name)) {
                    menu->SetActive(true);
                }
            }
        });
    }
};

Object& AddBlackCover(Object& canvas) {
    using Group = host::CanvasGroup;
    Object& cover = AddStretched(canvas, "BlackCover");
    cover.Add<Group>().Alpha = 0;
    cover.Add<host::Image>().Tint = Color(0, 0, 0);
    host::AnimatorPlan plan("Title ends");
    // The cover is fully black at 0.4 seconds and the callback comes at 0.5, so whatever follows
    // begins behind a screen that is already black.
    plan.State(
        "Cover",
        KeepClip(
            host::Clip("Title ends").Drive("", &Group::Alpha, {{0, 0}, {0.4f, 1}}).Call("Callback", 0.5f)));
    cover.Add<host::Animator>().Plan = KeepPlan(plan);
    return cover;
}

void BuildTitle(std::string_view) {
    BuildTitleStage();
    Object& states = host::CreateCanvas("Staes", 9).Owner();
    Text& version = Words(states, "Version", {1090, 680}, {170, 30}, "", 15, TextAlign::Right);
    version.Tint = kPaper;

    Object& canvas = host::CreateCanvas("Canvas", 10).Owner();
    Object& notice = AddStretched(canvas, "Early AccessWanring");
    notice.Add<redev::FxManager>();
    notice.Add<MenuEntrance>();
    AddStretched(canvas, "Menu").SetActive(false);
    AddStretched(canvas, "Warning");
    constexpr Vec2 kEntry{340, 56};
    Object& menu = Add(canvas, "Menu2", {512, 326}, {kEntry.x, 260});
    menu.SetActive(false);
    float top = 0;
    // Four entries with a step of 66 end at 3 * 66 + 56 = 254, within the menu's height of 260.
    for (std::string_view words : {"開始遊戲", "選項", "製作名單", "離開遊戲"}) {
        Object& entry = Add(menu, "Entry", {0, top}, kEntry);
        top += 66;
        Draw(entry, "ui/slip", kSlipBorder);
        Words(entry, "Text", {10, 2}, {320, 44}, words, 20, TextAlign::Center);
    }
    Object& cursor = host::CreateRect("Cursor(Clone)", &canvas).Owner();
    // The cursor must not take the pointer, or it would catch the presses meant for the entries
    // below it. It waits far outside the screen until it is given a place.
    Draw(cursor, "ui/cursor", kCursorBorder).TakesPointer = false;
    cursor.SetPosition({-1000, 0, 0});

    auto& title = canvas.Add<redev::MainTitleManager>();
    title.Version = version;
    title.BlackCover = AddBlackCover(canvas).Add<redev::AnimationEvent>();
}

}  // namespace

void MakeTitlePages(pellorin::AssetManager& assets) {
    assets.autoAsset.uiAsset.saveSlots = MakeSlotPage();
    assets.autoAsset.uiAsset.difficulty = MakeDifficultyPage();
    assets.autoAsset.uiAsset.credits = MakeCredits();
    assets.autoAsset.uiAsset.screenShotPlaceholder = host::FindPicture("ui/no_picture");
}

void RegisterTitle() {
    host::RegisterScene("_title", BuildTitle);
}

}  // namespace content
