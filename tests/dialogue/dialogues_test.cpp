/*
 * Checks the story's text as data, along with the types that look it up. Conversations are found
 * by key through Dialogues2, and three tests walk DialoguesList::Table() line by line for unknown
 * names and sounds, changed counts and misplaced narration. The last two cover characters with
 * their portraits, and the table that goes to translators and comes back.
 */
#include "dialogue/dialogues.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <array>
#include <iterator>
#include <map>
#include <string>
#include <string_view>
#include <utility>

#include "host/base/log.h"
#include "host/sound/recipe.h"
#include "localization/localization_manager.h"
#include "tables/dialogues/dialogues_list.h"

namespace pellorin {
namespace {

TEST(Dialogues2, KeysAreFoundAsWritten) {
    Dialogues2::Init();
    for (const char* key :
         {"Tur_Exit", "AreShanSkeletonChat 2", "_1C04Farm_GrillChat 1", "_Chpt03_GOODEnd"}) {
        ASSERT_TRUE(Dialogues2::FindByKey(key)) << key;
        EXPECT_EQ(Dialogues2::FindByKey(key), &Dialogues2::Named(key));
    }
    EXPECT_FALSE(Dialogues2::FindByKey(""));
    // A key must match to the letter: with a space before the 2 it is found, without it it isn't.
    EXPECT_FALSE(Dialogues2::FindByKey("AreShanSkeletonChat2"));
}

TEST(Dialogues2, NobodySaysAWordInAMisspeltOne) {
    // An unknown key logs an error and yields an empty conversation, which stays registered under
    // that key even after another Init(). The caller gets a reference it can use, but no lines.
    Dialogues2& misspelt = Dialogues2::Named("Tur_Exitt");
    EXPECT_EQ(host::LastLogError(), "there is no such conversation");
    EXPECT_EQ(misspelt.Count(), 0);
    Dialogues2::Init();
    EXPECT_EQ(Dialogues2::FindByKey("Tur_Exitt"), &misspelt) << "whoever waits for its end waits in vain";
}

TEST(Dialogues2, TheStoryIsWhole) {
    redev::LocalizationManager texts;
    texts.Init();
    std::string misspelt;
    // PlanSound() reports a misspelt sound through the log, so the listener gathers what the
    // entries are about. It holds a reference to misspelt and must be taken off before that string
    // goes out of scope.
    host::ListenToLog([&misspelt](const host::LogEntry& entry) { misspelt += entry.About + "\n"; });
    for (const Dialogues2* dialogue : DialoguesList::Table()) {
        for (const Sentence& line : dialogue->Sentences) {
            SCOPED_TRACE(dialogue->Key + ": " + line.Text);
            EXPECT_FALSE(line.Text.empty());
            EXPECT_TRUE(line.Name.empty() || line.Name == " " || texts.TheDictionary().contains(line.Name))
                << "nobody is called " << line.Name;
            for (const std::string& sound : {line.Sfx, line.ReplacingBGM}) {
                if (!sound.empty()) {
                    host::PlanSound(sound);
                }
            }
        }
    }
    host::ListenToLog({});
    EXPECT_EQ(misspelt, "") << "sounds";
}

// A line that is rewritten keeps its speaker, the name of its portrait, and its side of the window. What a
// portrait shows may change in faces.tsv.
TEST(Dialogues2, KeepTheirSpeakersPortraitsAndSides) {
    std::map<std::string, int> lines, portraits;
    std::array<int, 3> sides{};
    for (const Dialogues2* dialogue : DialoguesList::Table()) {
        for (const Sentence& line : dialogue->Sentences) {
            ++lines[line.Name];
            ++portraits[line.Portrait];
            // at() throws for a position outside the three sides, instead of counting past the
            // array.
            ++sides.at(static_cast<size_t>(line.Position));
        }
    }
    EXPECT_EQ(sides, (std::array{787, 2229, 469})) << "left, center, right";
    // This access makes the entry for lines without a portrait if there is none yet, so taking 1
    // off the size below holds either way.
    EXPECT_EQ(portraits[""], 3) << "lines without a portrait";
    EXPECT_EQ(portraits.size() - 1, 476u) << "no line may bring a new portrait's name, or lose the last one";
    // A line moved from one speaker to another changes two of these counts, or one if the other
    // speaker isn't listed.
    for (const auto& [speaker, count] : {std::pair{"西米", 872},
                                         {"橘兒", 623},
                                         {"", 429},
                                         {"奈珂", 238},
                                         {"克哈穆爾", 106},
                                         {"志偉", 96},
                                         {"阿祥", 89},
                                         {"大藤蔓", 83},
                                         {"？？？", 71},
                                         {"電腦", 55}}) {
        EXPECT_EQ(lines[speaker], count) << speaker;
    }
}

// Each line shows the speaker's name and lights his face, so a line that describes what happens would seem to
// be said by him. Only figures that can't speak have such lines.
TEST(Dialogues2, NobodyWhoSpeaksTellsWhatHappens) {
    constexpr std::string_view kSilent[] = {"", "殭屍", "旺財", "小蕈菇", "靈魂碎片", "記憶碎片"};
    for (const Dialogues2* dialogue : DialoguesList::Table()) {
        for (const Sentence& line : dialogue->Sentences) {
            // A text counts as narration if it both opens and closes with full-width brackets, so
            // a bracketed aside within a speech is allowed.
            const bool isTold = line.Text.starts_with("（") && line.Text.ends_with("）");
            EXPECT_TRUE(!isTold || std::ranges::find(kSilent, line.Name) != std::end(kSilent))
                << dialogue->Key << ": " << line.Name << " would say " << line.Text;
        }
    }
}

TEST(CharacterList, KnowsPeopleByAllTheirNames) {
    const host::Picture calm, angry;
    auto simmer = std::make_shared<redev::Character>();
    simmer->Names = {"西米", "Simmer"};
    simmer->EmotionPair = {{"calm", &calm}, {"angry", &angry}};
    redev::CharacterList people;
    // The nameless character comes first, so the search must pass over it; having no pictures, it
    // also yields none below.
    people.Characters = {std::make_shared<redev::Character>(), simmer};
    ASSERT_EQ(people.GetCharacter("Simmer"), simmer.get());
    EXPECT_FALSE(people.GetCharacter("nobody"));
    EXPECT_EQ(simmer->GetPortraitSprite("angry"), &angry);
    // An unknown emotion falls back on the first pair, calm.
    EXPECT_EQ(simmer->GetPortraitSprite("unknown"), &calm);
    EXPECT_FALSE(people.Characters[0]->GetPortraitSprite("calm"));
}

TEST(Dialogues, TranslatorsGiveBackTwoColumns) {
    redev::Dialogues asset(Dialogues2::Named("BauMr.ChanPicture"));
    // Tabs and line breaks divide the exported table, so a break within a text must go. The quotes
    // are dropped as well, which leaves a b.
    asset.Lines[0].Text = "a \"b\"\n";
    asset.Lines[1].Text = "c";
    const std::string rows =
        "BauMr.ChanPicture\t\tNpc_none\ta b\t簡中未翻譯：a b\t英文未翻譯：a b\n"
        "BauMr.ChanPicture\t舊照片\tDia_Picture_PlayTogether\tc\t簡中未翻譯：c\t英文未翻譯：c";
    EXPECT_EQ(asset.Export(), rows);
    // Of the six columns the last two are read back: the x in the text column doesn't replace c.
    EXPECT_TRUE(asset.Import("x\tx\tx\tx\tS\tE\r\nx\tx\tx\tx\tS2\tE2"));
    EXPECT_EQ(asset.Lines[0].TextInEnglish, "E\r");
    EXPECT_EQ(asset.Lines[1].TextInSimplfiedChinese, "S2");
    EXPECT_EQ(asset.Lines[1].Text, "c");
    const int errors = LogErrors();
    // Both tables are refused, with one error each, and change nothing: the first has too few
    // columns, the second has one row for two lines.
    EXPECT_FALSE(asset.Import("x\tx"));
    EXPECT_FALSE(asset.Import("x\tx\tx\tx\tS\tE"));
    EXPECT_EQ(LogErrors(), errors + 2);
    EXPECT_EQ(asset.Lines[1].TextInEnglish, "E2");
}

}  // namespace
}  // namespace pellorin
