#include "dialogue/dialogues.h"

#include <gtest/gtest.h>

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

TEST(Dialogues2, PeopleKeepToTheirSides) {
    const Dialogues2& temple = Dialogues2::Named("Tur_Exit");
    EXPECT_EQ(temple[0].Position, Position::Center);
    EXPECT_EQ(temple[2].Position, Position::Right);
    EXPECT_EQ(Dialogues2::Named("VineBossSeen2")[0].Position, Position::Center) << "alone";
    EXPECT_EQ(Dialogues2::Named("_1C04Farm_GrillAndVineIntro")[0].Position, Position::Left);
}

TEST(Dialogues, TranslatorsGiveBackTwoColumns) {
    redev::Dialogues asset(Dialogues2::Named("BauMr.ChanPicture"));
    asset.Lines[0].Text = "a \"b\"\n";
    asset.Lines[1].Text = "c";
    const std::string rows =
        "BauMr.ChanPicture\t\tNpc_none\ta b\t簡中未翻譯：a b\t英文未翻譯：a b\n"
        "BauMr.ChanPicture\t舊照片\tDia_Picture_SimmerGrill\tc\t簡中未翻譯：c\t英文未翻譯：c";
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
