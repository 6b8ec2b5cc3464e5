/*
 * Builds the options menu and the question box out of panels, labels and sliders, and fills them
 * with sample entries. MakeMenus stores both as templates in the asset manager, while AddQuestion
 * puts a question box directly on a given canvas. FillQuestion makes the common part of both
 * boxes. Object names and the order of children matter, because colours are taken from the first
 * and second entry of a list, and panels and animations refer to their content by name.
 */
#include "content/pages/menus.h"

#include "content/paper/slips.h"
#include "host/ui/controls.h"
#include "host/ui/graphics.h"
#include "host/ui/layout.h"
#include "localization/text_localizer.h"

// The menus look like ration cards with strips of paper on them. Font sizes are small here, because English
// text is enlarged by half.
namespace content {
namespace {

using host::Color;
using host::Image;
using host::Object;
using host::Rect;
using host::Text;
using host::TextAlign;
using host::Vec2;

constexpr Color kLit = Color::Hex(0xffd56a);  // colour of a row while its key is held down
// The pages on the right reach from 370 to 370 + 730 = 1100, which leaves 40 points to the edge of
// the panel.
constexpr Vec2 kOptionsSize{1140, 640};
// left edge and width of a page on the panel of the options
constexpr float kPageLeft = 370, kPageWidth = 730;

// Adds a heading. LocalizeOnStart translates it, because the page's code never changes it.
void AddHeading(Object& parent, std::string_view words, Vec2 place) {
    Object& heading = Add(parent, "Heading", place, {400, 40});
    Write(heading, words, 22, TextAlign::Left).Tint = kAccentShade;
    heading.Add<redev::LocalizeOnStart>();
}

// Adds a label for one of several choices on a page.
Text& AddChoice(Object& parent, std::string_view words, Vec2 place, Vec2 size, float letters = 18) {
    Object& choice = Add(parent, "Choice", place, size);
    Draw(choice, "ui/slip", kSlipBorder);
    return Write(choice, words, letters);
}

// Adds two choices. The page's code takes the colour of a chosen choice from the first one, and the colour of
// all others from the second one.
void AddPair(Object& parent, std::string_view first, std::string_view second, Vec2 size) {
    AddChoice(parent, first, {0, 0}, size).Tint = kAccent;
    // With a width of 232, the second choice starts at 248. In a parent with a grid layout, the
    // layout decides the places instead.
    AddChoice(parent, second, {size.x + 16, 0}, size);
}

// --- Pages of the options ---

void AddLanguages(Object& page) {
    AddHeading(page, "語言", {0, 0});
    Object& list = Add(page, "Language", {0, 48}, {kPageWidth, 230});
    auto& grid = list.Add<host::GridLayout>();
    // Three columns need 3 * 232 + 2 * 16 = 728 points, which just fits into the page's width of
    // 730. A wider cell or gap would run over the edge.
    grid.CellSize = {232, 64};
    grid.Spacing = {16, 14};
    grid.Columns = 3;
    // Both labels start empty and serve as samples for the colours. The first one also gets larger
    // letters below.
    AddPair(list, "", "", grid.CellSize);
    list.Child(0)->Get<Text>()->Style.Size = 22;
    Object& commands = Add(AddStretched(page, "RuntimeLanguage"), "Left", {0, 330}, {320, 130});
    float top = 0;
    for (std::string_view words : {"自訂語言", "開啟翻譯資料夾"}) {
        AddChoice(commands, words, {0, top}, {320, 58}).Owner().Add<redev::LocalizeOnStart>();
        top += 70;
    }
    // The first command gets the colour of a chosen entry. This must come after the loop, which
    // creates the children.
    commands.Child(0)->Get<Text>()->Tint = kAccent;
}

void AddScreen(Object& page) {
    AddHeading(page, "畫面", {0, 0});
    AddPair(Add(page, "FullScreenToggle", {0, 48}, {kPageWidth, 64}), "全螢幕", "視窗", {232, 64});
    AddHeading(page, "解析度", {0, 150});
    Object& sizes = Add(page, "Resolutions", {0, 198}, {kPageWidth, 60});
    sizes.Add<host::LineLayout>().Spacing = 11;
    // Five labels fit into one line: 5 * 137 + 4 * 11 = 729 of 730 points. Only the first label is
    // renamed to "LI", and the second keeps the name "Choice".
    Text& label = AddChoice(sizes, "", {0, 0}, {137, 60}, 20);
    label.Tint = kAccent;
    label.Owner().SetName("LI");
    AddChoice(sizes, "", {0, 0}, {137, 60}, 20);
}

// `head` names the heading and `row` names the line with the slider, while `words` is the visible
// text. The two names must differ within a page to be found separately.
void AddVolume(Object& page, std::string_view row, std::string_view head, std::string_view words, float top) {
    Write(Add(page, head, {0, top}, {170, 64}), words, 22, TextAlign::Left);
    Object& line = Add(page, row, {180, top}, {540, 64});
    Object& control = Add(line, "Slider", {16, 16}, {420, 32});
    control.Add<Image>().Tint = kInk;
    Rect& fill = host::CreateRect("Fill", &control).Stretch(5);
    auto& look = fill.Owner().Add<Image>();
    look.Tint = kAccent;
    // The fill and the handle ignore the pointer, so it reaches the control that carries the
    // slider. The handle is 54 high on a bar of 32, so it stands out by 11 points above and below.
    look.TakesPointer = false;
    Rect& handle = host::CreateRect("Handle", &control, {30, 54});
    Draw(handle.Owner(), "ui/slip", kSlipBorder).TakesPointer = false;
    auto& slider = control.Add<host::Slider>();
    slider.Fill = fill;
    slider.Handle = handle;
    Write(Add(line, "Value", {446, 8}, {84, 48}), "100", 26);
}

void AddKeys(Object& page) {
    Object& upper = Add(page, "Upper", {0, 0}, {kPageWidth, 56});
    AddHeading(upper, "按鍵", {0, 4});
    Object& right = Add(upper, "right", {390, 0}, {340, 56});
    for (const char* name : {"ResetToDefault", "ResetToDefaultPlaystation"}) {
        // Both buttons have the same place and the same text, so the second one covers the first
        // while both are active.
        Object& button = Add(right, name, {0, 0}, {340, 52});
        Draw(button, "ui/slip", kSlipBorder);
        Write(AddStretched(button, "Text"), "恢復預設按鍵", 20).TakesPointer = false;
    }
    Object& rows = Add(page, "Keybaord&Mouse", {0, 82}, {kPageWidth, 420});
    auto& grid = rows.Add<host::GridLayout>();
    // Four columns need 4 * 174 + 3 * 11 = 729 of the 730 points.
    grid.CellSize = {174, 124};
    grid.Spacing = {11, 14};
    grid.Columns = 4;
    for (const char* name : {"Pair", "Pair (1)"}) {
        Object& row = Add(rows, name, {0, 0}, grid.CellSize);
        // As with the pairs of choices, the first row carries the special colour and the second
        // one the ordinary colour.
        Draw(row, "ui/slip", kSlipBorder).Tint = row.Name() == "Pair" ? kLit : Color();
        Text& action = Write(Add(row, "Action", {12, 9}, {150, 46}), "", 21);
        action.Style.LineHeight = 1.05f;
        action.TakesPointer = false;
        Object& key = Add(row, "BG", {20, 58}, {134, 42});
        key.Add<Image>().Tint = kInk;
        Write(AddStretched(key, "Value"), "", 18).Tint = kPaper;
        // The icon is centred on the key's strip, (134 - 42) / 2 = 46, and lies over the text, so
        // only one of the two should have content at a time.
        Object& icon = Add(key, "Icon", {46, 0}, {42, 42});
        icon.Add<Image>().KeepAspect = true;
        icon.Get<Image>()->TakesPointer = false;
    }
}

// --- The options menu ---

Object& MakeOptions() {
    Object& menu = host::CreateTemplate("SystemSetting");
    // The panel is told the name of its content before that object exists, so this name and the
    // one in the next line must stay the same.
    AddMenuPanel(menu, "Padding");
    Object& card = host::CreateRect("Padding", &menu, kOptionsSize).Owner();
    Draw(card, "ui/options");

    Object& head = Add(card, "Head", {36, 34}, {272, 66});
    // This image is fully transparent. The title above it ignores the pointer, so the pointer
    // meets this image instead.
    head.Add<Image>().Tint = Color(0, 0, 0, 0);
    Text& title = Write(AddStretched(head, "Text"), "設定", 26);
    title.Tint = kPaper;
    title.Style.Serif = true;
    title.TakesPointer = false;

    Object& list = Add(Add(card, "Left", {40, 130}, {262, 420}), "List", {0, 0}, {262, 420});
    auto& lines = list.Add<host::LineLayout>();
    lines.Vertical = true;
    // Five entries need 5 * 62 + 4 * 22 = 398 points of the list's 420, so a sixth entry would not
    // fit.
    lines.Spacing = 22;
    for (std::string_view words : {"語言", "畫面", "音效", "按鍵", "返回"}) {
        Write(Add(list, "Entry", {0, 0}, {262, 62}), words, 24);
    }

    Object& right = Add(card, "Right", {kPageLeft, 50}, {kPageWidth, 530});
    // The four pages are stretched over the same rectangle and would cover each other if they were
    // shown together.
    AddLanguages(AddStretched(right, "Langauge"));
    AddScreen(AddStretched(right, "Graphic"));
    Object& sound = AddStretched(right, "Audio");
    AddVolume(sound, "Sound", "HeadSound (1)", "音效", 40);
    AddVolume(sound, "Music", "HeadMusic (1)", "音樂", 140);
    AddKeys(AddStretched(right, "KeyConfig"));
    AddCursor(card);

    // This layer is created after the card and stretched over the whole menu, so it dims the card
    // and lies in front of it. The text is a sibling of the paper and comes after it, so it is
    // drawn on top.
    Object& question = AddStretched(menu, "Configing");
    question.Add<Image>().Tint = kDim;
    Object& paper = host::CreateRect("Paper", &question, {620, 150}).Owner();
    Draw(paper, "ui/slip", kSlipBorder);
    Text& words = Write(host::CreateRect("Text", &question, {560, 120}).Owner(), "", 22);
    words.TakesPointer = false;
    return menu;
}

// --- Questions ---

// Fills a box with a question and two answers. `letters` is the font size of the question.
Object& FillQuestion(Object& box, float letters) {
    AddMenuPanel(box, "Center");
    Object& card = host::CreateRect("Center", &box, {700, 320}).Owner();
    Draw(card, "ui/question");
    Text& title = Write(Add(card, "Title", {40, 46}, {620, 136}), "", letters);
    title.Style.Serif = true;
    title.TakesPointer = false;
    Object& body = Add(card, "body", {50, 216}, {600, 68});
    float left = 0;
    // The second answer starts at 316, which leaves 32 points after the first. Together they fill
    // the body: 316 + 284 = 600.
    for (auto [name, words] : {std::pair{"Cancel", "取消"}, {"Confirm", "確認"}}) {
        Object& answer = Add(body, name, {left, 0}, {284, 68});
        Draw(answer, "ui/slip", kSlipBorder);
        // Longer translations may shrink to size 14 to stay inside the answer.
        Write(answer, words, 24).Style.SmallestSize = 14;
        left += 316;
    }
    return box;
}

}  // namespace

void MakeMenus(pellorin::AssetManager& assets) {
    assets.autoAsset.uiAsset.systemSetting = MakeOptions();
    Object& question = FillQuestion(host::CreateTemplate("DiaBox"), 34);
    AddCursor(question);
    question.Find("Cursor")->SetSiblingIndex(0);  // draws the cursor's frame behind the answers
    assets.autoAsset.uiAsset.diaBox = question;
    // The animation moves the object called "Center", which FillQuestion creates, so both must use
    // the same name.
    assets.ConfirmDiaBox = {Unfolding("Center"), "Show", "Hide"};
}

// Unlike the template, this box has smaller letters, and its cursor stays in front of the answers
// because its place among the children is not changed.
Object& AddQuestion(Object& canvas) {
    Object& box = FillQuestion(host::CreateRect("DiaBox", &canvas).Owner(), 23);
    AddCursor(box);
    return box;
}

}  // namespace content
