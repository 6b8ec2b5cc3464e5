/*
 * Checks the way of a text from the tables to the screen: reading rows, choosing by language,
 * writing numbers, adding players' own languages and refreshing labels. The fixture enables its
 * manager before it initializes it. Speak sets the language in the shared settings, where the code
 * under test picks it up without being told.
 */
#include <gtest/gtest.h>

#include "engine/settings.h"
#include "framework/text.h"
#include "host/base/log.h"
#include "host/scene/object.h"
#include "host/scene/world.h"
#include "host/storage/files.h"
#include "localization/custom_languages.h"
#include "localization/localization_manager.h"
#include "localization/text_localizer.h"

namespace redev {
namespace {

class Localization : public testing::Test {
protected:
    void SetUp() override {
        manager.Enable();
        manager.Init();
    }
    void TearDown() override {
        // The settings outlive the test, so the language must not be left for the next one.
        SaveUniversal::Current = {};
        EndWorld();
    }
    static void Speak(std::string_view language) { SaveUniversal::Current.Language_String = language; }

    LocalizationManager manager;
};

TEST(Translations, RowsOfATable) {
    // The blank line and the second row for 飯 are dropped, which leaves three rows, and the first
    // row for a key wins.
    auto rows = ReadTranslations(
        "key\tJapanese\tEnglish\tNotes\r\n飯\tごはん\tRice\tx\r\n\n飯\tno\tno\n湯\tスープ\n兩\\n行\t\ttwo\\nl"
        "ines");
    ASSERT_EQ(rows.size(), 3u);
    EXPECT_EQ(*rows[0].Column("English"), "Rice");
    EXPECT_EQ(*rows[0].Column("Japanese"), "ごはん");
    // A column that isn't a language gives null, while a field missing from a short row gives an
    // empty text.
    EXPECT_EQ(rows[0].Column("Notes"), nullptr);
    EXPECT_EQ(*rows[1].Column("English"), "") << "a short row";
    EXPECT_EQ(rows[2].Key(), "兩\n行");
}

TEST_F(Localization, ShowsTheBestThatThereIs) {
    struct Case {
        std::string_view Language, Text, Shown;
        bool Translated;
    };
    for (const Case& one : {
             Case{"English", "跳躍", "Jump", true},
             {"Japanese", "跳躍", "ジャンプ", true},
             {"Vietnamese", "跳躍", "跳躍", false},
             {"繁體中文", "跳躍", "跳躍", false},
             {"繁體中文", "沒有這句", "沒有這句", false},
             {"English", "沒有這句", "未收錄：沒有這句", false},
             {"English", " ", " ", false},
         }) {
        Speak(one.Language);
        std::string shown;
        // `shown` is filled even when the result is false: with the source text, or in English
        // with a note before it. A blank text gets no note.
        EXPECT_EQ(manager.TryTranslate(one.Text, shown), one.Translated) << one.Language << one.Text;
        EXPECT_EQ(shown, one.Shown);
    }
    EXPECT_EQ(host::LastLogError(), "there is no such text in src/localization/texts");
    EXPECT_EQ(manager.Languages().size(), 7u);
    EXPECT_EQ(manager.Languages()[1], "English");
}

TEST_F(Localization, NumbersHaveTheirLanguagesComma) {
    // Only the dots between digits change, so "v.2" keeps its own.
    const std::string values[] = {"1.5 x 0.25", "v.2"};
    for (auto [language, shown] :
         {std::pair("English", "1.5 x 0.25 v.2"), {"Spanish_EU", "1,5 x 0,25 v.2"}}) {
        Speak(language);
        EXPECT_EQ(FormatText("{0} {1}", values), shown);
    }
}

TEST_F(Localization, PlayersBringTheirOwnLanguages) {
    EXPECT_EQ(LocalizationJson::Languages(), std::vector<std::string>{"CustomLanguage"});
    EXPECT_EQ(ReadFile("Localization/CustomLanguage.json"), R"({"測試":"測試"})");
    // The new file counts at once, without another Init. Its empty entry is treated as missing, so
    // 左 is shown as it is.
    WriteFile("Localization/Pirate.json", R"({"跳躍":"Hop, matey","左":""})");
    EXPECT_EQ(LocalizationJson::Languages().size(), 2u);
    Speak("Pirate");
    EXPECT_EQ(manager.Translate("跳躍"), "Hop, matey");
    EXPECT_EQ(manager.Translate("左"), "左");
    Speak("English");
    EXPECT_EQ(manager.Translate("跳躍"), "Jump");
}

TEST_F(Localization, LabelsFollowWhenTheyAreRefreshed) {
    auto& label = CreateObject("Label").Add<host::Text>();
    label.Words = "跳躍";
    label.Style.Size = 13;
    TextLocalizer localizer(label);
    localizer.Refresh();
    EXPECT_EQ(label.Words, "Jump");
    EXPECT_EQ(label.Style.Size, 19);

    localizer.SetOriginText("沒有這句");
    EXPECT_EQ(label.Words, "未收錄：沒有這句");
    // Back to the label's own size. The size for a language has to be worked out from 13 and not
    // from the 19 of the last refresh.
    EXPECT_EQ(label.Style.Size, 13);

    localizer.SetTextFormated("在水中移動的速度增加 {0}%。", {"20"});
    EXPECT_EQ(label.Words, "You move 20% faster in water.");

    Speak("Japanese");
    // A new language alone changes nothing. The label takes it up with its next text or refresh.
    EXPECT_EQ(label.Words, "You move 20% faster in water.");
    localizer.SetText("<3>");
    EXPECT_EQ(label.Words, "<3>");
    EXPECT_EQ(label.Style.Size, 13);
    EXPECT_EQ(label.Style.Region, FontRegion::Japanese);

    Speak("繁體中文");
    localizer.Refresh();
    // Refresh returns to the words that the label had when the localizer was made, in spite of
    // SetOriginText and SetText since then.
    EXPECT_EQ(label.Words, "跳躍");
}

}  // namespace
}  // namespace redev
