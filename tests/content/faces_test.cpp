/*
 * Checks which portrait and which standing figure a line of dialogue gets. Three tests run over
 * the whole dialogue table, so new or rewritten lines are checked without a change here; the other
 * two feed in lines made by hand to pin down single rules. The name, the portrait key and the text
 * of a line can each change the result, which is why the handmade lines carry all three.
 */
#include "content/people/faces.h"

#include <fmt/format.h>
#include <gtest/gtest.h>

#include <algorithm>
#include <set>
#include <string>
#include <string_view>

#include "content/people/people.h"
#include "framework/text.h"
#include "host/base/log.h"
#include "host/drawing/picture.h"
#include "host/storage/files.h"
#include "tables/dialogues/dialogues_list.h"

namespace content {
namespace {

pellorin::Sentence Line(const char* name, const char* portrait, const char* text) {
    pellorin::Sentence line;
    line.Name = name;
    line.Portrait = portrait;
    line.Text = text;
    return line;
}

TEST(Faces, EverybodyWhoIsSeenHasOne) {
    // Errors are compared with the count from before the loop, because a portrait can be returned
    // although one of its parts was not found. Only the log tells of that.
    const int errors = host::LogErrors();
    for (const pellorin::Dialogues2* dialogue : pellorin::DialoguesList::Table()) {
        for (const pellorin::Sentence& line : dialogue->Sentences) {
            // These lines may go without a portrait. The prefixes are compared with their case, so
            // "Npc_none" and "npc_" are two separate rules.
            const bool isVoice = line.Portrait.empty() || line.Portrait.starts_with("Npc_none") ||
                                 line.Portrait.starts_with("npc_") ||
                                 line.Portrait == "Dish_Speak";  // a voice from a pot
            EXPECT_TRUE(isVoice || PortraitOf(line)) << dialogue->Key << ": " << line.Portrait;
        }
    }
    EXPECT_EQ(host::LogErrors(), errors) << "a part is missing: " << host::LastLogError();
}

TEST(Faces, ShowWhatTheHeroDoes) {
    constexpr std::string_view kHeroActs = "（殭屍",
                               kBelowHim = "（殭屍腳下";  // only tells what lies there
    for (const pellorin::Dialogues2* dialogue : pellorin::DialoguesList::Table()) {
        for (const pellorin::Sentence& line : dialogue->Sentences) {
            // The longer prefix begins with the shorter one, so the lines about what lies below
            // him would otherwise count as acts.
            const bool acts = line.Text.starts_with(kHeroActs) && !line.Text.starts_with(kBelowHim);
            EXPECT_TRUE(!acts || !HeroMoodIn(line).empty()) << dialogue->Key << ": " << line.Text;
        }
    }
}

// A line that is rewritten would otherwise lose the portrait that only this line has.
TEST(Faces, OfOneLineAreShown) {
    std::set<std::string> shown;
    for (const pellorin::Dialogues2* dialogue : pellorin::DialoguesList::Table()) {
        for (const pellorin::Sentence& line : dialogue->Sentences) {
            const host::Picture* portrait = PortraitOf(line);
            // Lines without a portrait leave an empty name in the set, which matches nothing
            // below, as the names looked up there begin with "portrait/".
            shown.insert(portrait ? portrait->Name() : "");
        }
    }
    const std::string table = host::ReadFile(host::ArtFolder() + "/face/faces.tsv").value_or("");
    for (std::string_view row : redev::Split(table, '\n')) {
        const auto name = redev::Split(row, '\t')[0];
        // Without a space `find` gives npos, which `substr` would throw on. Clamped to the size it
        // gives an empty string, and the row is passed over: "a b" yields " b", "a" yields "".
        const auto whose = name.substr(std::min(name.find(' '), name.size()));  // with the space before it
        const bool isForMark = whose == " ？" || whose == " ！" || whose == " …";
        EXPECT_TRUE(whose.empty() || isForMark || shown.contains(fmt::format("portrait/{}", name))) << name;
    }
}

TEST(Faces, FollowTheLine) {
    const host::Picture* calm = PortraitOf(Line("奈珂", "Nickle", "更新完成。"));
    ASSERT_TRUE(calm);
    // Compares pointers: two calm lines have to share one picture object, not merely look alike.
    EXPECT_EQ(PortraitOf(Line("奈珂", "Nickle", "已更新。")), calm);
    EXPECT_NE(PortraitOf(Line("奈珂", "Nickle", "為什麼？")), calm);
    EXPECT_FALSE(PortraitOf(Line("", "Npc_none", "一張紙。")));
    EXPECT_TRUE(PortraitOf(Line("電腦", "Npc_none", "錯誤。"))) << "a voice with a face";
    // The window cuts people off at the counter.
    EXPECT_EQ(calm->Pivot(), (host::Vec2{calm->Size().x / 2, 0}));
}

TEST(Faces, KnowWhoStandsAbout) {
    EXPECT_EQ(FigureOf(Line("奈珂", "Nickle", "")), "npc/nickle");
    // Here the portrait key matters beside the name: its ending picks another figure of the same
    // person.
    EXPECT_EQ(FigureOf(Line("腐爛香蕉", "BananaDia_old", "")), "npc/banana_old");
    EXPECT_EQ(FigureOf(Line("橘兒", "Grill_FuckedUp", "")), "npc/grill_sick");
    EXPECT_EQ(FigureOf(Line("電腦", "Npc_none", "")), "npc/computer");
    EXPECT_EQ(FigureOf(Line("大總統", "Npc_none", "")), "npc/president");
    EXPECT_EQ(FigureOf(Line("？？？", "Npc_none", "")), "") << "a voice from somewhere else";
    // Several conversations in one place; in the second the pineapple has been cured.
    EXPECT_EQ(FiguresOf("_Chpt03_Desert02Putrid,_Chpt03_Desert02Putrid_2,SoulTalk02"),
              (std::vector<std::string>{"npc/pineapple", "npc/putrid_tree", "npc/soul_loose"}));
}

}  // namespace
}  // namespace content
