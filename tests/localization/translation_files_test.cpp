/*
 * Checks that texts survive the way out to translators and back. Batchers write records as
 * tab-separated lines or as blocks of several lines, and their import finds each record by its key
 * and writes into that same object. Other tests read tables in HTML and JSON. The last one goes
 * the whole way with the manager: export, edit the files, import, translate.
 */
#include "localization/translation_files.h"

#include <gtest/gtest.h>

#include "host/base/log.h"
#include "host/storage/files.h"
#include "localization/translation_sources.h"
#include "progress/ingredients.h"
#include "tables/cuisine_items/key_item_catalogues.h"
#include "tables/weapons/weapon_tables.h"

namespace redev {
namespace {

// A record that keeps its text in memory. The text is public so that a test can change it between
// export and import.
class Dialogue : public ITextIO {
public:
    explicit Dialogue(std::string key, std::string text) : Text(std::move(text)), _key(std::move(key)) {}
    const std::string& Key() const override { return _key; }
    std::string Head() const override { return "text"; }
    std::string Export() const override { return Text; }
    void Import(std::string_view text) override { Text = text; }

    std::string Text;

private:
    std::string _key;
};

TEST(TranslationFiles, OneRecordALine) {
    TranslationRow rice("飯"), soup("湯\n熱");
    // A record must stay on one line, so the export drops all these line breaks and keeps the
    // space: "Rice bowl".
    rice.English = "Rice\r\n \u2028bowl";
    soup.DescriptionForTranslator = "hot";
    TextRecords records;
    // The columns refer to `rice` and `soup`, so an import changes these rows themselves.
    records.push_back(std::make_unique<TextColumns>("飯", rice));
    records.push_back(nullptr);
    records.push_back(std::make_unique<TextColumns>(
        "soup", std::array{TextColumns::Part{"Name", &soup}, TextColumns::Part{"Story", nullptr}}));
    const std::string head =
        "fileName\t[key]\tDescriptionForTranslator\tOriginal\tSimpifedChinese\tEnglish\n";
    // The null record leaves no line. A record of parts has a field for each part in every
    // language, empty for the null one, and no description. Missing translations go out as a note
    // with the source text.
    EXPECT_EQ(SingleLineIOBatcher::Export(records),
              head + "飯\t[key]\t\t飯\t簡中未翻譯：飯\tRice bowl\n" +
                  "soup\t[key]\t湯熱\t\t簡中未翻譯：湯熱\t\t英文未翻譯：湯熱\t\n" + head);

    // Only two lines count: bread is no known key, and the lone 飯 lacks the [key] mark. The fields
    // called "lost" belong to the null part and go nowhere.
    auto imported = SingleLineIOBatcher::Import(
        head +
            "飯\t[key]\tnote\tother\t饭\tRice\r\nbread\t[key]\tx\n飯\nsoup\t[key]\tother\tlost\t汤\tlost\n",
        records);
    ASSERT_EQ(imported.size(), 2u);
    EXPECT_EQ(rice.Original, "飯") << "the source stays";
    EXPECT_EQ(rice.DescriptionForTranslator, "note");
    EXPECT_EQ(rice.English, "Rice");
    EXPECT_EQ(soup.SimpifedChinese, "汤");
    // The row ends before its English, so the old value stays, with the line break that only the
    // export removes.
    EXPECT_EQ(soup.English, "英文未翻譯：湯\n熱") << "a short row";

    // Takes rows without a head line before them.
    SingleLineIOBatcher_Old::Import("飯\t[key]\t\t\t\tBowl\n", records);
    EXPECT_EQ(rice.English, "Bowl");

    const NewSingleLineIOBatcher known(*records[0]);
    EXPECT_EQ(known.Export({}), head + head);
    // This import also returns an entry for the head, which is null because it belongs to no
    // record.
    EXPECT_EQ(known.Import(head + "飯\t[key]\t\t\t\tBowl\n", records),
              (std::vector<ITextIO*>{nullptr, records[0].get()}));
}

TEST(TranslationFiles, RecordsOfSeveralLines) {
    TextRecords records;
    records.push_back(std::make_unique<Dialogue>("first", "one\ttwo\r\nthree\n"));
    records.push_back(std::make_unique<Dialogue>("second", "four"));
    std::string text = MultiLineIOBatcher::Export(records);
    EXPECT_TRUE(text.starts_with("first\t\t\t\t\t\r\n分隔線===分隔線\t\t\t\t\t\r\none\ttwo"));
    auto& first = static_cast<Dialogue&>(*records[0]);
    // Changed after the export, so the old text can only come back through the import.
    first.Text = "changed";
    EXPECT_EQ(MultiLineIOBatcher::Import(text + "\"second\"", records).size(), 2u);
    EXPECT_EQ(first.Text, "one\ttwo\r\nthree\n");
    // The same through a clipboard that drops carriage returns.
    EXPECT_EQ(IOBatcher::Import(IOBatcher::Export(records), records).size(), 2u);
    EXPECT_EQ(first.Text, "one\ttwo\r\nthree\n");

    int errors = LogErrors();
    records.push_back(std::make_unique<Dialogue>("second", "again"));
    MultiLineIOBatcher::Import("", records);
    // Two records with one key are an error even if there is nothing to import.
    EXPECT_EQ(LogErrors(), errors + 1);
}

TEST(TranslationFiles, TextsOfOtherTools) {
    TextsBySource texts;
    // The numbers choose the cells of source and translation. Only td cells count, so 飯 is cell 0
    // in spite of the th before it. The head, the text behind the div and the row that is too
    // short are left out, but an empty translation is kept.
    HtmlLocalizationFiles::Table(
        "<table><thead><tr><td>no</td><td>no</td></tr></thead><tbody class=x>"
        "<tr><th>1</th><td>飯</td><td dir='ltr'><div><b>Rice &amp; &#39;egg&#x27;</b></div> x</td></tr>"
        "<tr><td>湯</td><td></td></tr><tr><td>short</td></tr></tbody></table>",
        texts, {0, 1});
    EXPECT_EQ(texts, (TextsBySource{{"飯", "Rice & 'egg'"}, {"湯", ""}}));
    HtmlLocalizationFiles files;
    // One row serves both tables: 茶 in cell 0 goes with Tea in cell 5, and 飯 in cell 4 with Rice
    // in cell 7.
    files.Dias = files.Terms =
        "<tbody><tr><td>茶</td><td></td><td></td><td></td><td>飯</td><td>Tea</td><td></td><td>Rice</td></"
        "tr></tbody>";
    EXPECT_EQ(files.GetEnglish(), (TextsBySource{{"飯", "Rice"}, {"茶", "Tea"}}));
    EXPECT_TRUE(HtmlLocalizationFiles{.Terms = "<tbody><tr><td>a</td></tr></tbody>"}.GetEnglish().empty());

    LocalizationJsonDeserializer json;
    json.Json = R"({"Dialogue":[{"text":"飯","text_jp":"x"}],"Items":[{"Name":"飯","Name_jp":"ごはん"}]})";
    // Both sections have a text for 飯, and the one from the items wins.
    EXPECT_EQ(json.GetJapanese()["飯"], "ごはん");
}

TEST(TranslationFiles, WhatTranslatorsWriteIsShown) {
    // Items, ingredients and weapons are set up before the export, which writes their names.
    pellorin::ImportantItem2::Initialize();
    pellorin::Ingredient3::Initialize();
    pellorin::RegisterWeapons();
    pellorin::WeaponData2Base::InitializeDataOnly();
    LocalizationManager manager;
    manager.Enable();
    manager.Init();
    const std::string kept = manager.Translate(pellorin::SpecialItems::GarbageBag.Description);
    manager.Export();
    int errors = LogErrors();
    // The tabs and line ends around each word make sure that a whole field is replaced. "Leap"
    // also gets a carriage return, which must not show up in the translation.
    for (auto [name, from, to] : {std::array{"LocalizationTerms.csv", "\tJump\n", "\tLeap\r\n"},
                                  {"LocalizationTerms.csv", "\tLaser Rifle\n", "\tRifle\n"},
                                  {"LocalizationWeapons.csv", "\tLaser Rifle\t", "\tLaser Gun\t"},
                                  {"LocalizationItems.csv", "\tGreen Fruit\t", "\tGreen ball\t"}}) {
        std::string file = ReadFile(name).value_or("");
        size_t at = file.find(from);
        // Without this a changed table would make replace() throw instead of naming the file.
        ASSERT_NE(at, std::string::npos) << name;
        WriteFile(name, file.replace(at, std::string_view(from).size(), to));
    }
    manager.ExportMissing();  // keeps existing files as they are
    manager.ImportAll();
    EXPECT_EQ(manager.Translate("跳躍"), "Leap");
    EXPECT_EQ(manager.Translate("左"), "Left");
    EXPECT_EQ(manager.Translate("綠色果實"), "Green ball");
    EXPECT_EQ(manager.Translate("雷射步槍"), "Laser Gun") << "the weapons' own file counts";
    EXPECT_EQ(manager.Translate(pellorin::SpecialItems::GarbageBag.Description), kept);
    EXPECT_EQ(LogErrors(), errors);
    manager.DeleteLocalizationFiles();
    EXPECT_FALSE(ReadFile("LocalizationDias.csv"));
}

}  // namespace
}  // namespace redev
