#include "content/pages/title_pages.h"

#include "components/fx_manager.h"
#include "content/music.h"
#include "content/pages/title_stage.h"
#include "content/paper/slips.h"
#include "host/animation/animator.h"
#include "host/drawing/ready_picture.h"
#include "host/scene/scene.h"
#include "localization/text_localizer.h"
#include "progress/title/main_title_manager.h"
#include "ui/framework/page_parts.h"

namespace content {
namespace {

using host::Color;
using host::Object;
using host::Text;
using host::TextAlign;
using host::Vec2;

constexpr int kSlots = 4;

struct Difficulty {
    std::string_view Name, Caption, Changes, Dish;
    Color Tint;
};
constexpr Difficulty kDifficulties[] = {
    {"學徒", "我只想看看會發生什麼事！", "挨打只痛三成。", "dish/pudding", Color::Hex(0x2f7f7a)},
    {"乙等", "推薦。", "遊戲原本的樣子。", "dish/claw_rice", Color::Hex(0xd9480f)},
    {"甲等", "給我一點挑戰。", "挨打多痛四成。", "dish/chili_fish", Color::Hex(0xa01c3a)},
};

// Adds text. If it doesn't fit into `size`, its letters get smaller. English letters start 1.5 times as
// large, so this often happens in English.
Text& Words(Object& parent, std::string_view name, Vec2 place, Vec2 size, std::string_view words,
            float letters, TextAlign align = TextAlign::Left) {
    Text& text = Write(Add(parent, name, place, size), words, letters, align);
    text.TakesPointer = false;
    return text;
}

host::Image& Show(Object& parent, std::string_view name, Vec2 place, Vec2 size, std::string_view picture) {
    host::Image& image = Draw(Add(parent, name, place, size), picture);
    image.TakesPointer = false;
    return image;
}

// Lets a page cover the title screen, with the kitchen at night as its background. `cards` is the name of the
// panel that pops up.
void BeginPage(Object& page, const std::string& cards) {
    AddMenuPanel(page, cards);
    auto& wall = *page.Get<host::Image>();
    wall.Show("ui/menu_back");
    wall.Tint = {};
}

Text& AddHeading(Object& page, std::string_view name, std::string_view words) {
    Text& heading = Words(page, name, {54, 22}, {1100, 66}, words, 48);
    heading.Tint = kPaper;
    heading.Style.Serif = true;
    return heading;
}

// Adds a label that closes the page. A click beside the panels does the same.
void AddBack(Object& page) {
    Text& back = Words(page, "Back", {1060, 32}, {160, 46}, "返回", 32, TextAlign::Right);
    back.Tint = kPaper;
    back.Owner().Add<redev::LocalizeOnStart>();
}

// Adds the object for a column of panels in the middle of the page. The object is larger than the panels, so
// that a finger that just misses a panel doesn't close the page.
Object& AddCards(Object& page, std::string_view name, Vec2 size, float lower) {
    constexpr Vec2 kFingerMargin{30, 30};
    host::Rect& around = host::CreateRect("Around", &page, size + kFingerMargin * 2, {0, -lower});
    around.Owner().Add<host::Image>().Tint = {0, 0, 0, 0};
    return host::CreateRect(name, &page, size, {0, -lower}).Owner();
}

// --- The slots ---

void AddSlot(Object& content, int slot, bool canBeDeleted) {
    constexpr Vec2 kFrame{1000, 128}, kPhoto{190, 107}, kStub{112, 128};
    constexpr float kSlotDistance = 142, kWordsLeft = 358;
    Object& cell = Add(content, "Slot", {0, static_cast<float>(slot) * kSlotDistance}, {1150, kFrame.y});
    Object& frame = Add(cell, "Frame", {0, 0}, kFrame);
    Draw(frame, "ui/save_slot");
    Words(frame, "Index", {4, 18}, {104, 82}, "", 38, TextAlign::Center).Tint = kPaper;

    Object& photo = Show(frame, "ScreenShot", {136, 9}, kPhoto, "ui/no_picture").Owner();
    Show(photo, "Edge", {-8, -8}, kPhoto + Vec2{16, 16}, "ui/photo");
    photo.SetLocalAngles({0, 0, slot % 2 == 0 ? 1.5f : -1.5f});

    Words(frame, "SceneName", {kWordsLeft, 12}, {470, 50}, "", 40).Style.Serif = true;
    Words(frame, "Diffculty", {kWordsLeft, 62}, {400, 40}, "", 28);
    Words(frame, "Version", {780, 66}, {180, 32}, "", 18, TextAlign::Right).Tint = kAccentShade;
    Object& stamp = Show(frame, "NewGamePlus", {846, 16}, {112, 50}, "ui/stamp").Owner();
    Words(stamp, "Text", {6, 4}, {100, 42}, "NG+", 26, TextAlign::Center).Tint = kAccentShade;
    stamp.SetLocalAngles({0, 0, 5});

    Object& empty = Show(frame, "Empty", {kStub.x, 0}, {888, 128}, "ui/save_slot_empty").Owner();
    Words(empty, "Text", {40, 32}, {790, 54}, "新遊戲", 38, TextAlign::Center).Tint = kPaper;

    Object& remove = Add(cell, "Delete", {1018, 32}, {132, 62});
    if (canBeDeleted) {
        Draw(remove, "ui/slip", kSlipBorder);
        Words(remove, "Text", {20, 4}, {92, 44}, "刪除", 27, TextAlign::Center).Tint = kAccentShade;
    } else {
        Words(remove, "Text", {0, 0}, {132, 62}, "", 20);
    }
}

Object& FillSlotPage(Object& page, bool canBeDeleted) {
    BeginPage(page, "Center");
    // Renders this image in advance. Otherwise an empty slot would look like a saved game until its image is
    // ready.
    page.Add<host::ReadyPicture>().Image = host::FindPicture("ui/save_slot_empty");
    AddStretched(page, "CancelClicker");
    AddBack(page);
    Object& content = AddStretched(AddCards(page, "Center", {1150, 560}, 30), "Content");
    for (int slot = 0; slot < kSlots; ++slot) {
        AddSlot(content, slot, canBeDeleted);
    }
    return page;
}

Object& MakeSlotPage() {
    Object& page = FillSlotPage(host::CreateTemplate("SaveSlots"), true);
    AddHeading(page, "Heading", "遊戲紀錄").Owner().Add<redev::LocalizeOnStart>();
    return page;
}

// Makes the page that appears after the credits. On it the player chooses a slot for the next game.
Object& MakeNewGameSlots() {
    Object& page = host::CreateTemplate("NewGameSlots");
    page.Add<host::Rect>().Stretch();
    FillSlotPage(host::CreateRect("saveSlots", &page).Owner(), false);
    AddHeading(page, "Title", "選擇新遊戲的存檔位置");
    return page;
}

// --- The difficulties ---

// Returns an animator plan with two states. In the state "Show" a difficulty is a little larger, because the
// player has chosen it.
const host::AnimatorPlan* Choosing() {
    host::AnimatorPlan plan("Difficulty");
    plan.State("Normal ", KeepClip(host::Clip("Difficulty rests").Scale("", {{0, {0.94f, 0.94f}}})));
    plan.State("Show", KeepClip(host::Clip("Difficulty chosen").Scale("", {{0, {1, 1}}})));
    return KeepPlan(plan);
}

Object& MakeDifficultyPage() {
    Object& page = host::CreateTemplate("Difficulty");
    BeginPage(page, "Diffes");
    AddHeading(page, "Heading", "選擇難度").Owner().Add<redev::LocalizeOnStart>();
    AddBack(page);
    AddStretched(page, "CancelClick");
    constexpr Vec2 kCell{840, 158};
    constexpr float kSlotDistance = 172, kWordsLeft = 204, kWordsWidth = 610;
    Object& choices = AddCards(page, "Diffes", {kCell.x, 2 * kSlotDistance + kCell.y}, 8);
    const host::AnimatorPlan* choosing = Choosing();
    float top = 0;
    for (const Difficulty& difficulty : kDifficulties) {
        Object& cell = Add(choices, "Difficulty", {0, top}, kCell);
        top += kSlotDistance;
        Draw(cell, "ui/choice");
        cell.Add<host::Animator>().Plan = choosing;
        for (const char* name : {"Original", "English"}) {
            Text& title = Words(cell, name, {kWordsLeft, 13}, {kWordsWidth, 56}, difficulty.Name, 44);
            title.Tint = difficulty.Tint;
            title.Style.Serif = true;
            Text& caption =
                Words(title.Owner(), "Caption", {0, 55}, {kWordsWidth, 36}, difficulty.Caption, 27);
            if (std::string_view(name) == "Original") {
                // This object is only visible in Chinese, so it only needs a translation into simplified
                // Chinese. In all other languages the object "English" is visible instead.
                title.Owner().Add<redev::LocalizeOnStart>();
                caption.Owner().Add<redev::LocalizeOnStart>();
            }
        }
        Text& changes = Words(cell, "Changes", {kWordsLeft, 105}, {kWordsWidth, 34}, difficulty.Changes, 24);
        changes.Tint = kAccentShade;
        changes.Owner().Add<redev::LocalizeOnStart>();
        Show(cell, "Dish", {35, 16}, {122, 122}, difficulty.Dish);
    }
    Text& later =
        Words(page, "Later", {140, 652}, {1000, 44}, "之後隨時可以在背包裡調低難度。", 26, TextAlign::Center);
    later.Tint = kPaper;
    later.Owner().Add<redev::LocalizeOnStart>();
    return page;
}

// --- The credits ---

Object& MakeCredits() {
    struct Line {
        std::string_view Words;
        float Letters;
        std::string_view Picture = {};
        bool Translated = false;
    };
    constexpr Line kLines[] = {
        {"Leftovers", 64},
        {"", 0, "dish/claw_rice"},
        {"製作過程中沒有浪費任何怪物。", 30, {}, true},
        {"", 0, "dish/eye_noodles"},
        {"使用工具", 30, {}, true},
        {"SDL, SDL_image, SDL_ttf", 32},
        {"Box2D", 32},
        {"Noto CJK", 32},
        {"JSON for Modern C++", 32},
        {"{fmt}", 32},
        {"curl", 32},
        {"Gumbo", 32},
        {"", 0, "dish/pudding"},
        {"謝謝你全部吃完。", 30, {}, true},
    };
    constexpr float kWidth = 1000, kPictureSize = 128, kGap = 40;
    // In points. The credits begin this far above the lower edge of the screen, so that their title is
    // visible at once.
    constexpr float kMarginAbove = 150;
    Object& page = host::CreateTemplate("Credits");
    page.Add<host::Rect>()
        .Stretch()
        .SetPivot({0.5f, 1})
        .SetSizeDelta({0, -kMarginAbove})
        .SetAnchoredPosition({});
    host::Rect& wall = host::CreateRect("Wall", &page).Stretch();
    wall.SetPivot({0.5f, 1}).SetSizeDelta({0, kMarginAbove}).SetAnchoredPosition({});
    Draw(wall.Owner(), "ui/menu_back").Tint = Color(0.45f, 0.45f, 0.45f);
    host::Rect& scroll = host::CreateRect("scroll", &page);
    float top = 0;
    for (const Line& line : kLines) {
        if (!line.Picture.empty()) {
            top += kGap;
            Show(scroll.Owner(), "Dish", {(kWidth - kPictureSize) / 2, top}, {kPictureSize, kPictureSize},
                 line.Picture);
            top += kPictureSize + kGap;
            continue;
        }
        const float height = line.Letters * 2;
        Text& words = Words(scroll.Owner(), "Line", {0, top}, {kWidth, height}, line.Words, line.Letters,
                            TextAlign::Center);
        words.Tint = kPaper;
        words.Style.Serif = top == 0;
        if (line.Translated) {
            words.Owner().Add<redev::LocalizeOnStart>();
        }
        top += height;
    }
    scroll.SetSize({kWidth, top}).SetAnchor({0.5f, 1}).SetPivot({0.5f, 1});
    AddBack(page);
    return page;
}

// --- The scene ---

// Shows the menu a moment after the title screen has appeared.
class MenuEntrance : public host::Component {
public:
    void OnEnable() override {
        StartRoutine([this]() -> host::Routine {
            constexpr float kDelay = 0.15f;
            co_await host::UnscaledSeconds(kDelay);
            for (const char* name : {"Menu2", "Menu"}) {
                if (Object* menu = Owner().Parent()->Find(name)) {
                    menu->SetActive(true);
                }
            }
        });
    }
};

// Adds an image that shows in which direction the player moves the controller's stick. The image is hidden
// until there is a controller: otherwise it would appear for a moment on phones.
void AddStick(Object& parent) {
    constexpr Vec2 kSize{88, 88};
    Object& stick = Show(parent, "StickImage", {26, 618}, kSize, "ui/stick").Owner();
    float turn = 0;
    for (const char* way : {"Up", "Left", "Down", "Right"}) {
        Show(stick, way, {0, 0}, kSize, "ui/stick_way").Owner().SetLocalAngles({0, 0, turn});
        turn += 90;
    }
    stick.SetActive(false);
}

Object& AddBlackCover() {
    using Group = host::CanvasGroup;
    // drawing order of the cover; higher than that of all pages, so that the cover hides them
    constexpr int kAbovePages = 1100;
    Object& cover = AddStretched(host::CreateCanvas("CanvasCover", kAbovePages).Owner(), "BlackCover");
    cover.Add<Group>().Alpha = 0;
    cover.Add<host::Image>().Tint = Color(0, 0, 0);
    host::AnimatorPlan plan("Title ends");
    plan.State(
        "Cover",
        KeepClip(
            host::Clip("Title ends").Drive("", &Group::Alpha, {{0, 0}, {0.4f, 1}}).Call("Callback", 0.5f)));
    cover.Add<host::Animator>().Plan = KeepPlan(plan);
    return cover;
}

void BuildTitle(std::string_view) {
    BuildTitleStage();
    BuildMusicManager();
    StageTunes().Begin("title");
    Object& states = host::CreateCanvas("Staes", 9).Owner();
    Text& version = Words(states, "Version", {1090, 680}, {170, 30}, "", 18, TextAlign::Right);
    version.Tint = kPaper;

    AddStick(states);

    Object& canvas = host::CreateCanvas("Canvas", 10).Owner();
    Object& notice = AddStretched(canvas, "Early AccessWanring");
    notice.Add<redev::FxManager>();
    notice.Add<MenuEntrance>();
    AddStretched(canvas, "Menu").SetActive(false);
    AddStretched(canvas, "Warning");
    constexpr Vec2 kEntry{340, 60};
    Object& menu = Add(canvas, "Menu2", {512, 322}, {kEntry.x, 264});
    menu.SetActive(false);
    float top = 0;
    for (std::string_view words : {"開始遊戲", "設定", "製作名單", "離開遊戲"}) {
        Object& entry = Add(menu, "Entry", {0, top}, kEntry);
        top += 68;
        Draw(entry, "ui/slip", kSlipBorder);
        Words(entry, "Text", {10, 3}, {320, 48}, words, 32, TextAlign::Center);
    }
    Object& cursor = host::CreateRect("Cursor(Clone)", &canvas).Owner();
    Draw(cursor, "ui/cursor", kCursorBorder).TakesPointer = false;
    cursor.SetPosition({-1000, 0, 0});

    auto& title = canvas.Add<redev::MainTitleManager>();
    title.Version = version;
    title.JoystickDisplayer = std::make_unique<redev::quastel::JoystickDisplayer>(states);
    title.BlackCover = AddBlackCover().Add<redev::AnimationEvent>();
}

}  // namespace

void MakeTitlePages(pellorin::AssetManager& assets) {
    assets.autoAsset.uiAsset.saveSlots = MakeSlotPage();
    assets.autoAsset.uiAsset.newGameSlots = MakeNewGameSlots();
    assets.autoAsset.uiAsset.difficulty = MakeDifficultyPage();
    assets.autoAsset.uiAsset.credits = MakeCredits();
    assets.autoAsset.uiAsset.screenShotPlaceholder = host::FindPicture("ui/no_picture");
}

void RegisterTitle() {
    host::RegisterScene("_title", BuildTitle);
}

}  // namespace content
