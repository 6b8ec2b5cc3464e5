/*
 * Checks what pictures know about themselves, how text is broken into lines, and that a frame can
 * be drawn and saved with no window open. The two line-breaking tests run tables of strings
 * through TextLayout and flatten each result with Lines(), so a whole layout is compared as one
 * short string. The list of unbreakable words outlives a test, so both of them set it before their
 * first layout. The last test registers a drawing function and switches it on through a shared
 * flag.
 */
#include <gtest/gtest.h>

#include "host/base/log.h"
#include "host/drawing/line_breaks.h"
#include "host/drawing/paint.h"
#include "host/drawing/picture.h"
#include "host/drawing/screen.h"
#include "host/drawing/text.h"

namespace host {
namespace {

TEST(Picture, KnowsSizePivotAndJointsWithoutAScreen) {
    const Picture* body = FindPicture("hero/body");
    ASSERT_TRUE(body);
    EXPECT_EQ(body->Size(), (Vec2{136, 66}));
    EXPECT_EQ(body->Pivot(), (Vec2{96, 10}));  // the file counts from the top
    // Joints are given in world units while Size and Pivot stay in file units, hence the division.
    EXPECT_EQ(body->Joint("shoulders", 1), (Vec2{18, 20} / kFileUnitsPerUnit));
    EXPECT_EQ(FindPicture("weapon/cleaver")->Pivot().x, 22);  // "grip"
    EXPECT_EQ(FindPicture("tile/plank")->Pivot().y,           // "walking line"
              FindPicture("tile/plank")->Size().y - 24);
    EXPECT_EQ(FindPicture("dish/pudding")->Pivot(), FindPicture("dish/pudding")->Size() * 0.5f);

    // The error count may already be above zero, so it is compared with its value before the
    // lookups. Both lookups of the missing name get a usable picture, but together they log one
    // error.
    int errors = LogErrors();
    EXPECT_GT(FindPicture("hero/wings")->Size().x, 0);  // a bright square in place of the missing picture
    EXPECT_GT(FindPicture("hero/wings")->Size().x, 0);
    EXPECT_EQ(LogErrors(), errors + 1);
    EXPECT_FALSE(HasPicture("hero/wings"));
}

// Flattens a layout for comparison: ASCII letters stay as they are, an ellipsis becomes '~',
// anything else 'x', and '|' marks a new line. Blanks and line feeds are letters of the layout
// too, so they show at the end of the line they close, as in "one |two".
std::string Lines(const TextLayout& text) {
    std::string lines;
    float y = 0;
    for (const TextLayout::Letter& letter : text.Letters()) {
        // Heights grow upwards, so a lower letter begins a new line. The first letter has no
        // predecessor and may lie below the initial 0, so it must not add a bar.
        if (!lines.empty() && letter.Place.y < y) {
            lines += '|';
        }
        y = letter.Place.y;
        lines += letter.Code < 128 ? static_cast<char>(letter.Code) : letter.Code == U'…' ? '~' : 'x';
    }
    return lines;
}

TEST(Text, BreaksLinesAndKeepsToItsBox) {
    struct Case {
        const char* Text;
        Area Box;
        TextOverflow Overflow;
        const char* Lines;
    };
    constexpr auto kShow = TextOverflow::Show;
    // At size 20 a Chinese letter is 20 wide, so a box of 81 holds four. Six letters could be
    // split 4 and 2, but 3 and 3 is expected. With a comma as the fifth letter, the fourth moves
    // down with it, which gives 3 and 4. An empty box sets no limit, and the box of 41 by 50 has
    // room for two lines of two letters.
    const Case cases[] = {
        {"one two", {{0, 0}, {60, 0}}, kShow, "one |two"},
        {"It hurts him so", {{0, 0}, {133, 0}}, kShow, "It hurts |him so"},
        {"請勿餵食水果", {{0, 0}, {81, 0}}, kShow, "xxx|xxx"},     // no letter or two are left alone
        {"請勿餵食，水果", {{0, 0}, {81, 0}}, kShow, "xxx|xxxx"},  // no line begins with a comma
        {"물고기 먹지", {{0, 0}, {81, 0}}, kShow, "xxx |xx"},      // Korean words stay whole
        {"ちょこちょこ", {{0, 0}, {81, 0}}, kShow, "xxx|xxx"},     // no line begins with a small kana
        {"近接ダメージ", {{0, 0}, {81, 0}}, kShow, "xx|xxxx"},     // foreign words stay whole
        {"死人の心臓", {{0, 0}, {81, 0}}, kShow, "xxx|xx"},        // but a line may end behind a phrase
        {"Ta 10-mal", {{0, 0}, {81, 0}}, kShow, "Ta |10-mal"},     // a hyphen parts words, not numbers
        {"Grill-Bad", {{0, 0}, {81, 0}}, kShow, "Grill-|Bad"},
        {"傷害 -10%", {{0, 0}, {81, 0}}, kShow, "xx |-10%"},
        {"Allen 10 s", {{0, 0}, {81, 0}}, kShow, "Allen |10 s"},  // numbers keep their unit
        {"It costs you 40 coins", {{0, 0}, {141, 0}}, kShow, "It costs you |40 coins"},
        {"Es ist so. Die da oben", {{0, 0}, {141, 0}}, kShow, "Es ist so. |Die da oben"},
        {"請勿餵，水果很多好吃", {{0, 0}, {181, 0}}, kShow, "xxxx|xxxxxx"},  // best after a comma
        {"請勿。餵食水果很多", {{0, 0}, {81, 0}}, kShow, "xxx|xxx|xxx"},
        {"最多二十之50%。", {{0, 0}, {121, 0}}, kShow, "xxxx|x50%x"},
        {"請勿餵食水果", {}, kShow, "xxxxxx"},
        {"傷害 <b>10</b>% 。 傷害 ， 2", {}, kShow, "xx 10%xxxx2"},  // wide marks need no blanks
        {"牛！ 豚", {}, kShow, "xx x"},                              // except after these
        {"a<br>b\n", {}, kShow, "a\n|b\n"},
        {"請勿餵食水果", {{0, 0}, {41, 50}}, TextOverflow::Cut, "xx|xx"},
        {"請勿餵食水果", {{0, 0}, {41, 50}}, TextOverflow::Dots, "xx|x~"},
        {"<color=#FF0000>a</color><what>", {}, kShow, "a<what>"},
    };
    SetUnbreakableWords("");  // the game's own list may be there from another test
    for (const Case& c : cases) {
        TextStyle style;
        style.Size = 20;
        style.Overflow = c.Overflow;
        TextLayout text;
        text.Set(c.Text, style, c.Box);
        EXPECT_EQ(Lines(text), c.Lines) << c.Text;
    }
}

TEST(Text, TearsNoWordsWithoutBlanksApart) {
    // Blanks and line feeds separate the words of this list.
    SetUnbreakableWords("傷害 組立\n");
    struct Case {
        const char* Text;
        FontRegion Region;
        const char* Lines;
    };
    // The box of 121 holds six letters. The first string has seven, and an even split after the
    // fourth would cut through the listed word at places four and five, so the break comes after
    // the third.
    const Case cases[] = {
        {"造成一傷害敵人", FontRegion::TraditionalChinese, "xxx|xxxx"},
        {"請你選 Big Vine ?", FontRegion::TraditionalChinese, "xxx |Big Vine ?"},  // a foreign name
        {"これは組立式の家", FontRegion::Japanese, "xxx|xxxxx"},  // a phrase begins with a kanji
        {"少し入っているよ", FontRegion::Japanese, "xx|xxxxxx"},  // a phrase goes on with kana
        {"敵に触れないで", FontRegion::Japanese, "xx|xxxxx"},
        {"昔の敵を焼き続ける", FontRegion::Japanese, "xxxx|xxxxx"},           // verbs of two parts stay whole
        {"對敵人傷害 10 點", FontRegion::TraditionalChinese, "xxx|xx 10 x"},  // a number stays with its word
        {"剩下的三张票给你", FontRegion::SimplifiedChinese, "xxxxx|xxx"},  // a number stays with its counter
    };
    for (const Case& c : cases) {
        TextStyle style;
        style.Size = 20;
        style.Region = c.Region;
        TextLayout text;
        text.Set(c.Text, style, {{0, 0}, {121, 0}});
        EXPECT_EQ(Lines(text), c.Lines) << c.Text;
    }
}

TEST(Text, TagsAndShrinking) {
    TextStyle style;
    style.Size = 20;
    style.Tint = Color::Hex(0, 0.5f);
    TextLayout text;
    text.Set("<color=#FF0000>a<b>b</b></color><size=50%>c</size>d", style, {});
    auto letters = text.Letters();
    ASSERT_EQ(letters.size(), 4u);
    // The colour tag replaces red, green and blue but keeps the opacity of the style, here a half.
    EXPECT_EQ(letters[1].Tint, Color::Hex(0xff0000, 0.5f));
    EXPECT_TRUE(letters[1].Bold);
    // A percentage counts from the style's size: half of 20.
    EXPECT_EQ(letters[2].Size, 10);
    EXPECT_EQ(letters[3].Tint, style.Tint);

    // A smallest size lets the layout shrink the letters until they fit. Four letters of size 10
    // fill the width of 40 in one line, so about 10 is expected, well above the limit of 8.
    style.SmallestSize = 8;
    text.Set("請勿餵食", style, {{0, 0}, {40, 15}});
    EXPECT_TRUE(text.Fits());
    EXPECT_NEAR(text.LetterSize(), 10, 0.3);
}

const Mat kPoints;
// DrawTestCard stays registered after its test, so this flag keeps it from painting into the
// frames of other tests.
bool cardIsShown = false;

void DrawTestCard() {
    if (!cardIsShown) {
        return;
    }
    // Places a picture by its pivot in screen points. The area is in world units, so the scale is
    // multiplied by the file units in one of them, and a size of 1 shows one file unit per point.
    auto put = [](const char* name, Vec2 at, float turn, float size, Color tint = {}) {
        const Picture* picture = FindPicture(name);
        float scale = size * kFileUnitsPerUnit;
        DrawPicture(*picture, Mat::From(at, Quat::AroundZ(turn), {scale, scale, 1}), picture->WorldArea(),
                    tint);
    };
    put("ui/menu_back", {640, 360}, 0, 1);
    put("hero/head", {200, 200}, 0, 0.5f);
    put("hero/head", {300, 200}, -30, 0.5f);
    put("hero/head", {400, 200}, 0, 1.5f, {1, 0.5f, 0.5f, 0.7f});
    const Picture& crab = *FindPicture("monster/cooker_body");
    // Half a turn about the y axis shows the picture mirrored, so its back has to be drawn as
    // well.
    DrawPicture(crab, Mat::From({700, 150}, Quat::FromEuler({0, 180, 20}), {135, 135, 1}), crab.WorldArea());
    DrawShape(crab, Mat::From({900, 150}, {}, {135, 135, 1}), crab.WorldArea());
    DrawPicture(crab, kPoints, {{1000, 100}, {1100, 150}}, {}, {{0, 0.5f}, {1, 1}});
    DrawArea(kPoints, {{50, 500}, {450, 650}}, Color::Hex(0xfff3d6));
    DrawArea(Mat::From({1100, 500}, Quat::AroundZ(30), {1, 1, 1}), {{0, 0}, {100, 50}}, Color::Hex(0xf0512f));
    DrawLine(kPoints, {500, 400}, {1200, 450}, 4, Color::Hex(0x2fc4d4));
    TextLayout text;
    TextStyle style;
    style.Tint = Color::Hex(0x2a1720);
    style.Align = TextAlign::Center;
    style.Row = TextRow::Middle;
    text.Set(
        "近戰傷害 <color=#F0512F><b>+15%</b></color>。牠本來也想吃你。Melee damage. <size=40>蟹鉗蓋飯</size>",
        style, {{50, 500}, {450, 650}});
    DrawText(text, kPoints);
    style.Tint = {};
    style.Serif = style.Bold = true;
    // Set replaces the earlier text, so each text is drawn before the layout is filled again.
    text.Set("今日配給 Today's rations", style, {});
    DrawText(text, Mat::From({800, 600}, Quat::AroundZ(10), {1, 1, 1}));
    DrawText(text, Mat::From({800, 500}, {}, {2, 2, 1}), {1, 1, 0, 1});
    style.Serif = false;
    style.Outline = 3;
    text.Set("128 暴擊", style, {});
    DrawText(text, Mat::From({1000, 300}, {}, {1.5f, 1.5f, 1}));
    DrawText(text, Mat::From({1150, 320}, Quat::AroundZ(20), {1, 1, 1}));
    // The clip holds until this object goes out of scope at the end of the function. It therefore
    // comes last, and the picture after it is cut to its area.
    PaintClip clip({{500, 550}, {600, 700}});
    put("npc/wei", {590, 540}, 0, 0.6f);
}

TEST(Screen, DrawsWithoutADisplay) {
    AddDrawing(kDrawDebug, DrawTestCard);
    cardIsShown = true;
    std::string file = ::testing::TempDir() + "drawing_test_card.png";
    EXPECT_TRUE(SavePng(file));
    // A plain frame packs into far fewer bytes, so the size is a rough sign that the card was
    // really painted.
    EXPECT_GT(CapturePng().size(), 50000u);
    cardIsShown = false;
    CloseScreen();
}

}  // namespace
}  // namespace host
