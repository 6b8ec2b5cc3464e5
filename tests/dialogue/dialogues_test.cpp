#include "dialogue/dialogues.h"

#include <gtest/gtest.h>

#include <map>
#include <set>

#include "host/base/log.h"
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
    EXPECT_FALSE(Dialogues2::FindByKey("AreShanSkeletonChat2"));
    EXPECT_THROW(Dialogues2::Named("nobody"), std::invalid_argument);
    EXPECT_EQ(DialoguesList::Table().size(), 418u);
}

TEST(Dialogues2, TheStoryIsWhole) {
    std::map<std::string, int> speakers;
    std::map<Position, int> sides;
    std::set<std::string> portraits, sounds;
    int lines = 0, mirrored = 0, heard = 0, withMusic = 0, musicStays = 0, colored = 0;
    for (const Dialogues2* dialogue : DialoguesList::Table()) {
        for (const Sentence& line : dialogue->Sentences) {
            ++lines;
            ++speakers[line.Name];
            ++sides[line.Position];
            mirrored += line.XFlip;
            colored += line.Text.find("<color=") != std::string::npos;
            withMusic += !line.ReplacingBGM.empty();
            musicStays += !line.BgmResuminig;
            if (!line.Portrait.empty()) {
                portraits.insert(line.Portrait);
            }
            if (!line.Sfx.empty()) {
                ++heard;
                sounds.insert(line.Sfx);
            }
        }
    }
    EXPECT_EQ(lines, 3485);
    EXPECT_EQ(speakers.size(), 80u);
    const std::map<std::string, int> most{{"西米", 872}, {"橘兒", 623}, {"", 429}, {"奈珂", 238},
                                          {"克哈穆爾", 106}, {"志偉", 96}, {"阿祥", 89}, {"大藤蔓", 83},
                                          {"？？？", 71}, {"甜筒", 64}, {"棘笆", 64}, {"蕈菇教授", 55},
                                          {"電腦", 55}, {"雅婷", 52}, {"執政官卓平", 40}, {"森林之王", 34}};
    for (const auto& [name, count] : most) {
        EXPECT_EQ(speakers[name], count) << name;
    }
    EXPECT_EQ(sides, (std::map<Position, int>{
                         {Position::Left, 787}, {Position::Center, 2229}, {Position::Right, 469}}));
    EXPECT_EQ(mirrored, 25);
    EXPECT_EQ(portraits.size(), 476u);
    EXPECT_EQ(heard, 151);
    EXPECT_EQ(sounds.size(), 92u);
    EXPECT_EQ(withMusic, 24);
    EXPECT_EQ(musicStays, 6);
    EXPECT_EQ(colored, 52);
}

TEST(CharacterList, KnowsPeopleByAllTheirNames) {
    const host::Picture calm, angry;
    auto simmer = std::make_shared<redev::Character>();
    simmer->Names = {"西米", "Simmer"};
    simmer->EmotionPair = {{"calm", &calm}, {"angry", &angry}};
    redev::CharacterList people;
    people.Characters = {std::make_shared<redev::Character>(), simmer};
    ASSERT_EQ(people.GetCharacter("Simmer"), simmer.get());
    EXPECT_FALSE(people.GetCharacter("nobody"));
    EXPECT_EQ(simmer->GetPortraitSprite("angry"), &angry);
    EXPECT_EQ(simmer->GetPortraitSprite("unknown"), &calm);
    EXPECT_FALSE(people.Characters[0]->GetPortraitSprite("calm"));
}

TEST(Dialogues, TranslatorsGiveBackTwoColumns) {
    redev::Dialogues asset(Dialogues2::Named("BauMr.ChanPicture"));
    asset.Lines[0].Text = "a \"b\"\n";
    asset.Lines[1].Text = "c";
    const std::string rows =
        "BauMr.ChanPicture\t\tNpc_none\ta b\t簡中未翻譯：a b\t英文未翻譯：a b\n"
        "BauMr.ChanPicture\t舊照片\tDia_Picture_PlayTogether\tc\t簡中未翻譯：c\t英文未翻譯：c";
    EXPECT_EQ(asset.Export(), rows);
    EXPECT_TRUE(asset.Import("x\tx\tx\tx\tS\tE\r\nx\tx\tx\tx\tS2\tE2"));
    EXPECT_EQ(asset.Lines[0].TextInEnglish, "E\r");
    EXPECT_EQ(asset.Lines[1].TextInSimplfiedChinese, "S2");
    EXPECT_EQ(asset.Lines[1].Text, "c");
    const int errors = LogErrors();
    EXPECT_FALSE(asset.Import("x\tx"));
    EXPECT_FALSE(asset.Import("x\tx\tx\tx\tS\tE"));
    EXPECT_EQ(LogErrors(), errors + 2);
    EXPECT_EQ(asset.Lines[1].TextInEnglish, "E2");
}

}  // namespace
}  // namespace pellorin
