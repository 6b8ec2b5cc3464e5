/*
 * Checks what a player's progress does while it is saved, loaded, damaged, carried over from older
 * records and used in play. The fixture replaces the tables of dishes and weapons with two of
 * each, and Game and Status then work on these. Status exports to a record, the record is written
 * as text, and loading goes the same way back, so many tests compare whole texts instead of single
 * fields. Status and the tables are shared by the whole program, which is why each test starts
 * anew and the fixture restores everything. The last tests compare saves with kept files and kill
 * a program while it saves.
 */
#include "progress/user_status.h"

#include <fmt/format.h>
#include <gtest/gtest.h>
#include <sys/wait.h>
#include <unistd.h>

#include <csignal>
#include <filesystem>
#include <fstream>
#include <thread>

#include "combat/attack_formula.h"
#include "host/app.h"
#include "host/base/random.h"
#include "host/drawing/picture.h"
#include "host/scene/world.h"
#include "host/storage/files.h"
#include "progress/achievements.h"
#include "progress/extra_cuisine.h"
#include "progress/game_manager.h"
#include "progress/older_recipes.h"
#include "progress/save_slots.h"
#include "progress/user_data.h"
#include "tables/cuisine_items/ingredient_datas.h"

namespace pellorin {
namespace {

// The game has dishes and weapons with these keys, too, because played scripts load the games that are saved
// here.
constexpr const char *kSoup = "IncreaseHealthMaxRecipe", *kPie = "SwimFastRecipe", *kSword = "GrassSword",
                     *kAxe = "SubGrassSword";

// A game with two dishes and two weapons.
class UserStatusTest : public testing::Test {
protected:
    // The tables are exchanged before Initalize, so that what it sets up is based on the test's
    // own dishes and weapons. The former tables are kept for the destructor.
    UserStatusTest() {
        _dishes = std::exchange(CuisineData::AllPairs, {{kSoup, &Soup}, {kPie, &Pie}});
        _weapons = std::exchange(WeaponData2Base::AllPairs, {{kSword, &Sword}, {kAxe, &Axe}});
        Game.Initalize();
        Status.StartAnew();
    }
    ~UserStatusTest() override {
        // Status still points to the dishes and weapons of this fixture, so it lets go of them
        // first. Then the tables return, and their indices are rebuilt to match.
        Status.StartAnew();
        CuisineData::AllPairs = _dishes;
        WeaponData2Base::AllPairs = _weapons;
        CuisineData::InitializeDataOnly();
        WeaponData2Base::InitializeDataOnly();
    }

    // Only the exported status is filled in and the rest of the record keeps its defaults, so two
    // results differ only if the status does.
    std::string Saved() {
        redev::UserData record;
        record.UserStatusData = Status.Export();
        return record.Write();
    }

    CuisineData Soup, Pie;
    WeaponData2Base Sword, Axe;
    redev::QSManager Game;
    UserStatus& Status = UserStatus::Current();

private:
    std::vector<Pair<CuisineDataBase*>> _dishes;
    std::vector<Pair<WeaponData2Base*>> _weapons;
};

TEST_F(UserStatusTest, ASavedGameBringsEverythingBack) {
    const std::string fresh = Saved();
    Ingredient3& rice = *Ingredient3::AllDatas().front();
    Ingredient3& salt = *Ingredient3::AllDatas()[1];
    Status.Ingredients.Set(rice, 300);  // more than a saved game can hold
    // An amount below zero isn't kept: after loading, the ingredient is missing altogether, while
    // the 300 above comes back as 255.
    Status.Ingredients.Set(salt, -2);
    Status.Cooked.Add(&Soup);
    Status.Crafted.Add(&Axe);
    Status.ImportantItems.Add(ImportantItem2::AllDatas().front());
    Status.TelportingStopUnlocked.Add(TelportingStopData::FindByKey("Home"));
    Status.CuisineLevel.Set(&Pie, 2);
    Status.AddHealthMaxPermanent = 7;
    // This mark is a field of the dish itself and not of Status, yet it has to be saved, cleared
    // by StartAnew and brought back by Load.
    Soup.IsRead = true;
    // Weapons and stomach belong to the current build, so the index is chosen before they are set.
    // They are found again only if Load restores the index too.
    Status.BuildIndex = 3;
    Status.SetMainWeapon(&Sword);
    Status.Stomach().Set(6, &Pie);
    const std::string saved = Saved();

    Status.StartAnew();
    EXPECT_EQ(Saved(), fresh);  // nothing is left of the game before

    redev::UserData record;
    ASSERT_TRUE(redev::UserData::Read(saved, record));
    Status.Load(record.UserStatusData);
    EXPECT_EQ(Saved(), saved);
    EXPECT_EQ(Status.Ingredients[rice], 255);
    EXPECT_FALSE(Status.Ingredients.ContainsKey(salt));
    EXPECT_EQ(Status.MainWeapon(), &Sword);
    EXPECT_EQ(Status.Stomach()[6], &Pie);
    EXPECT_TRUE(Soup.IsRead);
    EXPECT_TRUE(Game.HasKeyItem(ImportantItem2::AllDatas().front()->Key));
}

TEST_F(UserStatusTest, SlotsKeepGamesAndDamagedFiles) {
    using redev::SaveSlotsUi;
    SaveSlotsUi::SaveSlotIndex.SetValue(1);
    Game.UserData.Version = "1";
    Game.UserData.Tutored = true;
    Status.Cooked.Add(&Soup);
    // Sets the trigger and also writes the game to the current slot, 1, so no separate save is
    // needed before the slots are read.
    Game.SaveTriggered("Yard:Door");

    host::WriteFile(SaveSlotsUi::SaveFilePath(2), R"({"Version":)");
    auto slots = SaveSlotsUi::LoadSaveData(3);
    EXPECT_FALSE(slots[0].IsValid());
    ASSERT_TRUE(slots[1].IsValid());
    EXPECT_FALSE(slots[2].IsValid());

    // Cooked after the save, so loading has to take it away again and not merely add what the slot
    // holds.
    Status.Cooked.Add(&Pie);
    SaveSlotsUi::Load(slots[1].Userdata);
    EXPECT_TRUE(Soup.IsCrafted());
    EXPECT_FALSE(Pie.IsCrafted());
    EXPECT_TRUE(Game.HasTriggered("Yard:Door"));

    SaveSlotsUi::SaveSlotIndex.SetValue(2);
    EXPECT_TRUE(SaveSlotsUi::Save());
    EXPECT_TRUE(SaveSlotsUi::LoadSaveData(3)[2].IsValid());
    // Saving over a file that can't be read first puts its content aside, byte for byte, and then
    // succeeds as usual.
    EXPECT_EQ(host::ReadFile(SaveSlotsUi::SaveFilePath(2) + ".damaged"), R"({"Version":)");

    // Files from a later version, or changed by hand: data that this version doesn't read isn't lost.
    const std::string tooLarge = R"({"Version":"9","NewItems":[")" + std::string(5 << 20, 'x') + R"("]})";
    for (const std::string& text :
         {std::string(R"({"Version":"9","Tutored":true,"Kitchen":{}})"), std::string(R"({"Exp":"many"})"),
          tooLarge, std::string(R"({"Version":"9","UserStatusData":{"Cooked":["","Later"]}})")}) {
        host::WriteFile(SaveSlotsUi::SaveFilePath(0), text);
        SaveSlotsUi::SaveSlotIndex.SetValue(0);
        // The second save finds a file that the game has just written itself. It mustn't replace
        // the copy of the foreign file made by the first one.
        EXPECT_TRUE(SaveSlotsUi::Save() && SaveSlotsUi::Save());
        EXPECT_EQ(host::ReadFile(SaveSlotsUi::SaveFilePath(0) + ".damaged"), text);
        // Each round has to make its own copy, so the one from this round is deleted.
        host::DeleteFile(SaveSlotsUi::SaveFilePath(0) + ".damaged");
    }
}

TEST_F(UserStatusTest, ASlotShowsTheMiddleOfTheScreen) {
    using redev::SaveSlotsUi;
    // The area is two thirds of the screen in both directions, centred: 1920 * 2 / 3 = 1280, and
    // (1920 - 1280) / 2 = 320 is left on each side. For 1000 the size is cut to 666, which leaves
    // 167.
    EXPECT_EQ(SaveSlotsUi::ScreenShotArea({1920, 1080}), (host::PixelArea{320, 180, 1280, 720}));
    EXPECT_EQ(SaveSlotsUi::ScreenShotArea({1000, 1000}), (host::PixelArea{167, 167, 666, 666}));

    SaveSlotsUi::SaveSlotIndex.SetValue(1);
    SaveSlotsUi::TakeScreenShot();
    // The list of slots is gone after this statement while the picture is still used, so a slot
    // only points to its picture.
    const host::Picture* picture = SaveSlotsUi::LoadSaveData(2)[1].ScreenShot;
    ASSERT_TRUE(picture);
    EXPECT_EQ(picture->Size(), host::Vec2(853, 480));
    host::WriteFile(SaveSlotsUi::ScreenShotPath(1), "half a picture");
    // A picture that can't be read leaves the pointer null, and the slots can still be listed.
    EXPECT_FALSE(SaveSlotsUi::LoadSaveData(2)[1].ScreenShot);
    host::CloseScreen();
}

TEST_F(UserStatusTest, EachSaveGrantsWhatWasAchieved) {
    struct Shop : Store {
        std::vector<std::string> Granted;
        bool IsInitialized() override { return true; }
        bool SetAchievement(std::string_view identifier) override {
            Granted.emplace_back(identifier);
            return true;
        }
    };
    // The third chapter has no dishes. It mustn't stand in the way of the achievement for all
    // food, which comes as soon as both dishes are cooked.
    auto chapters = std::exchange(CuisineData::Chapters, {{{&Soup}, {&Pie}, {}}});
    auto shop = std::make_unique<Shop>();
    // Taken before the store is moved away. The object itself stays where it is, so the reference
    // holds until Store is reset.
    std::vector<std::string>& granted = shop->Granted;
    AchievementManager::Store = std::move(shop);
    Status.Cooked.Add(&Soup);
    // Achievements are granted while saving, so cooking alone isn't enough and each step saves
    // before it counts.
    Status.SaveToFile();
    auto count = [&](std::string_view name) { return std::ranges::count(granted, name); };
    EXPECT_EQ(count("ACHIEVEMENT_Chp1Food"), 1);
    EXPECT_EQ(count("ACHIEVEMENT_Chp2Food"), 0);
    EXPECT_EQ(count("NEW_ACHIEVEMENT_AllFood"), 0);
    Status.Cooked.Add(&Pie);
    Status.SaveToFile();
    EXPECT_EQ(count("NEW_ACHIEVEMENT_AllFood"), 1);
    AchievementManager::Store = nullptr;
    CuisineData::Chapters = chapters;
}

TEST_F(UserStatusTest, OlderGamesHadOneBuild) {
    UserStatusData record;
    record.MainWeapon = kAxe;
    // Without a list of builds, these single fields become the current build. Each dish keeps its
    // place, and an unknown key leaves its place empty without moving the others.
    record.Stomach = {"", kSoup, "Unknown", "", "", "", ""};
    Status.Load(record);
    EXPECT_EQ(Status.MainWeapon(), &Axe);
    EXPECT_EQ(Status.Stomach()[1], &Soup);
    EXPECT_EQ(Status.Stomach()[2], nullptr);

    record = {};
    // Makes six entries, one fewer than a stomach has places.
    record.Stomach.emplace(6, kPie);  // not a whole stomach
    // Eight entries are a main weapon followed by seven dishes. The first is the key of a dish, so
    // no weapon is found, but the dishes behind it are still read.
    record.builds.emplace(8, kPie);   // a build without a sub weapon, whose main weapon is unknown
    Status.Load(record);
    EXPECT_EQ(Status.MainWeapon(), nullptr);
    EXPECT_EQ(Status.Stomach()[0], &Pie);
}

TEST_F(UserStatusTest, WhatCanNewlyBeCookedIsMarked) {
    Ingredient3& rice = *Ingredient3::AllDatas().front();
    Axe.Ingredients3 = {{&rice, 2}};
    Axe.ExpRequired = Sword.ExpRequired = 0;
    // Reading has an effect only on something marked as new; that is why the same call is repeated
    // after the mark is set.
    Sword.Read();  // it isn't marked as new yet
    EXPECT_FALSE(Sword.IsRead);
    Sword.SetIsNewArrival(true);
    Sword.Read();
    // The axe needs 2 rice, so the first piece changes nothing and the second one marks it. The
    // sword needs nothing at all but has been read, so it stays unmarked.
    Status.AddIngredient(rice, 1);
    EXPECT_FALSE(Axe.IsNewArrival());
    Status.AddIngredient(rice, 1);
    EXPECT_TRUE(Axe.IsNewArrival());
    EXPECT_FALSE(Sword.IsNewArrival());
    // Things that the hero owns aren't marked either, whether he has looked at them or not.
    Axe.SetIsNewArrival(false);
    Status.Crafted.Add(&Axe);
    // Now there are 3 rice, enough for another axe, so only owning it can keep the mark away.
    Status.AddIngredient(rice, 1);
    EXPECT_FALSE(Axe.IsNewArrival());
}

TEST_F(UserStatusTest, WhatIsGainedOrLostIsSoInBothRecords) {
    Ingredient3& rice = *Ingredient3::AllDatas().front();
    const auto older = rice.GetBackwardCapacity_ItemData();
    Status.Ingredients.Set(rice, 1);  // a loaded game: the older record is empty
    // Both records change by the same steps from different starts: 1 + 3 - 1 = 3 in the new one
    // and 0 + 3 - 1 = 2 in the older one.
    Status.AddIngredient(rice, 3);
    Status.AddIngredient(rice, -1);
    EXPECT_EQ(Status.Ingredients[rice], 3);
    EXPECT_EQ(Game.UserData.Ingredients().CountOf(older.get()), 2);
    Axe.Ingredients3 = {{&rice, 3}};
    // Takes 3 from each record. The older one has only 2 and stops at 0 instead of failing or
    // going below it.
    Status.UseIngredientsFor(Axe);
    EXPECT_EQ(Status.Ingredients[rice], 0);
    EXPECT_EQ(Game.UserData.Ingredients().CountOf(older.get()), 0);

    Dialogues2& talk = *Dialogues2::FindByKey("VineBossSeen1");
    // SetHeard returns whether something changed, so the second call of each round gives false.
    // Going back to unheard has to reach the older record and the dialogue too.
    for (const bool isHeard : {true, false, true}) {
        EXPECT_TRUE(Status.SetHeard(talk, isHeard));
        EXPECT_FALSE(Status.SetHeard(talk, isHeard)) << "no news";
        EXPECT_EQ(Game.UserData.Dialogues().Contains(talk.Key), isHeard);
        EXPECT_EQ(talk.IsTalked(), isHeard);
    }
}

TEST_F(UserStatusTest, DishesAndTheShopRaiseDamage) {
    StartHost();
    quastel::Offensive& attack = CreateObject("Attack").Add<quastel::Offensive>();
    attack.AttackData2 = std::make_shared<AttackData2>();
    attack.AttackData2->IsMelee = true;
    quastel::Defensive& target = CreateObject("Target").Add<quastel::Defensive>();
    std::vector<float> results;
    // Appends the effects before each calculation, as repeated attacks would. The parts already in
    // the attack must therefore not be added a second time.
    auto hit = [&] {
        Status.AppendEffect(attack);
        return attack.Calculate(quastel::DamageTypes::OfMass(10), target, results).Mass;
    };
    EXPECT_FLOAT_EQ(hit(), 10);
    const auto parts = attack.IOffensivePipeNodes();
    hit();
    EXPECT_EQ(attack.IOffensivePipeNodes(), parts) << "each is there once";

    auto bonus = std::make_shared<ExtraDamage>();
    bonus->Value = 50;
    Status.ExtraCuisine.push_back(bonus);
    Status.GrowingStatus.IncreaseDamagePercent = 100;
    Status.GrowingStatus.IncreaseWeaponNormalAttack = 2;
    // The two bonuses multiply: 10 * 1.5 * 2 = 30, where adding the percentages would give 25. The
    // flat 2 isn't used yet, because the attack doesn't count as a basic one.
    EXPECT_FLOAT_EQ(hit(), 30);
    attack.IsBasicWeaponAttack = true;
    // The flat bonus is added before the factors: (10 + 2) * 1.5 * 2 = 36.
    EXPECT_FLOAT_EQ(hit(), 36);

    struct Hook : WeaponData2Base {
        bool IsChainMeleeActive() const override { return true; }
    } hook;
    CuisineData chain, glass;
    chain.Values = {10};
    glass.Values = {100};
    CuisineData::AllPairs = {{"ChainMelee", &chain}, {"GlassCannon", &glass}};
    CuisineData::InitializeDataOnly();
    Status.Stomach().Set(0, &glass);
    // The value 100 of the dish doubles the damage, 36 * 2 = 72.
    EXPECT_FLOAT_EQ(hit(), 72);
    Status.Stomach().Set(0, &chain);
    // The dish for chained melee does nothing until the sub weapon reports that it is active. Then
    // its 10 percent give 36 * 1.1 = 39.6.
    EXPECT_FLOAT_EQ(hit(), 36);
    Status.SetSubWeapon(&hook);
    EXPECT_FLOAT_EQ(hit(), 39.6f);
    // The dishes and the hook are local and would be gone before the fixture's destructor runs, so
    // Status and the table let go of them here.
    Status.StartAnew();
    CuisineData::AllPairs.clear();
    CuisineData::InitializeDataOnly();
    EndWorld();
}

TEST_F(UserStatusTest, AStopIsDoneOnceAllThereIsFound) {
    TelportingStopData stop;
    EXPECT_EQ(stop.GetProgress(), 0) << "he hasn't been there";
    Status.TelportingStopUnlocked.Add(&stop);
    // Once the stop is unlocked, having nothing to find counts as finished, so there is no
    // division by zero. With two items and one found it is 1 / 2.
    EXPECT_EQ(stop.GetProgress(), 1) << "nothing is there";
    stop.ImportantItems = {ImportantItem2::AllDatas()[0], ImportantItem2::AllDatas()[1]};
    Status.ImportantItems.Add(stop.ImportantItems[1]);
    EXPECT_EQ(stop.GetProgress(), 0.5f);

    redev::RuntimeWeapon held;
    held.DataKey = kAxe;
    EXPECT_EQ(held.GetWeaponData2(), &Axe);
}

TEST_F(UserStatusTest, OnlySingleMethodsHaveNames) {
    using redev::quastel::Method;
    EXPECT_EQ(Game.GetMethodInfo(Method::Fry).LoneName, "油炸");
    EXPECT_EQ(Game.GetMethodInfo(Method::Extraction).LoneName, "萃取");
    // This value covers a group of methods, so it gets the text for unknown instead of the name of
    // one of them.
    EXPECT_EQ(Game.GetMethodInfo(Method::GrillMethods).LoneName, "不明");
}

TEST_F(UserStatusTest, RegisteringAgainKeepsTheRecords) {
    auto* stop = TelportingStopData::Datas().front();
    auto older = stop->oldData;
    auto* item = ImportantItem2::AllDatas().back();
    // The fixture has already called this once. Status and other records hold pointers to these
    // entries, so a second call has to keep the objects and not create them anew.
    Game.Initalize();
    EXPECT_EQ(TelportingStopData::Datas().front(), stop);
    EXPECT_EQ(stop->oldData, older);
    EXPECT_EQ(ImportantItem2::FindByKey(item->Key), item);
}

TEST(UserData, BrokenFilesAreToldAndOddOnesRead) {
    redev::UserData data;
    // Only text that isn't complete JSON makes Read fail; odd content is dealt with member by
    // member below.
    EXPECT_FALSE(redev::UserData::Read("", data));
    EXPECT_FALSE(redev::UserData::Read(R"({"Exp":)", data));

    // A value of the wrong type leaves its default and an unknown member is passed over, while the
    // members around them are still read. Numbers out of range are moved to the nearest limit: 9
    // becomes 3, -4 becomes 0 and the build index 77 becomes 4.
    ASSERT_TRUE(redev::UserData::Read(
        R"({"Exp":12,"Will":"many","Tomorrow":{},"difficulty2":9,"HealthRate":-4,"SavePoints":3,)"
        R"("_RecipeRecords":{"_list":[{"RecipeName":"Soup","PracticeCount":2}]},"UserStatusData":{"buildIndex":77}})",
        data));
    EXPECT_EQ(data.Exp, 12);
    EXPECT_EQ(data.Will, 0);
    EXPECT_EQ(data.difficulty2, 3);
    EXPECT_EQ(data.HealthRate, 0);
    EXPECT_EQ(data.UserStatusData.buildIndex, 4);
    EXPECT_EQ(data.CookbookRecipesRecords().Find("Soup").PracticeCount, 2);
}

// Files of the kind that players have: what the game writes may never differ from them by a byte.
std::string Kept(std::string_view name) {
    std::ifstream file(std::filesystem::path(host::ArtFolder()) / "../tests/progress" / name);
    // Reads the characters unformatted, so spaces and line breaks are kept. If the file can't be
    // opened the result is empty, which shows up as a difference.
    return {std::istreambuf_iterator(file), {}};
}

// Returns both texts from the first member that differs on, or "" if they are identical.
std::string Difference(std::string_view kept, std::string_view written) {
    constexpr size_t kShownLength = 80;
    if (kept == written) {
        return "";
    }
    const size_t at = std::ranges::mismatch(kept, written).in1 - kept.begin();
    // Goes back from the first difference to the last name that ends before it, then to the quote
    // that opens the name. For {"Exp":1} and {"Exp":2} the difference is at 7, end is 5 and begin
    // is 1. Both texts are equal up to there, so begin fits the written one as well.
    const size_t end = kept.rfind("\":", at), begin = end == kept.npos ? 0 : kept.rfind('"', end - 1);
    return fmt::format("{}\nis now\n{}", kept.substr(begin, kShownLength),
                       written.substr(begin, kShownLength));
}

TEST(UserData, AFreshGameIsWrittenAsEver) {
    const std::string kept = Kept("fresh_game.sav");
    EXPECT_EQ(Difference(kept, redev::UserData().Write()), "");
    // Reading and writing again must change nothing either, or loading a game would already alter
    // its file.
    redev::UserData data;
    ASSERT_TRUE(redev::UserData::Read(kept, data));
    EXPECT_EQ(Difference(kept, data.Write()), "");
}

TEST_F(UserStatusTest, ALongGameIsWrittenAsEver) {
    redev::UserData& record = Game.UserData;
    record.Version = "0.1.0";
    record.IsBeta = record.Tutored = record.BadVineTaunting = record.CookPerformanced = true;
    record.SceneName = "_5_Home2";
    // Quotes and letters outside ASCII show how texts are escaped, and fractions and very large
    // numbers show how numbers are printed.
    record.SavePointName = "SavePoint \"1\"";
    record.HealthRate = 0.7f;
    record.Will = 3;
    record.PlayTimeInSeconds = 12345.678f;
    record.StartTime = 638000000000000000;
    record.DPSRecord = 1e6f;
    record.Exp = -12;
    record.difficulty2 = 2;
    record.TotoalHurt = 0.1f;
    record.DeathCount = 9;
    record.SetTrigger("_5_Home2:Trigger/門");
    record.SetTrigger("[ShowCuisineLabel]");
    record.NewItems = {"Forgotten"};
    record.CookbookRecipesRecords().Update({.RecipeName = "Forgotten", .PracticeCount = 1});

    Status.Ingredients.Set(*Ingredient3::FindByKey("Rice"), 300);
    Status.Ingredients.Set(*Ingredient3::FindByKey("MushroomSpore_Young"), 1);
    Status.Cooked.Add(&Soup);
    Status.Cooked.Add(&Pie);
    Status.Crafted.Add(&Axe);
    Status.ImportantItems.Add(ImportantItem2::AllDatas().front());
    Status.TelportingStopUnlocked.Add(TelportingStopData::FindByKey("Home"));
    Status.CuisineLevel.Set(&Pie, 2);
    Status.AddHealthMaxPermanent = 7;
    Status.AddSwordDamagePercentPermanent = 15;
    Pie.IsRead = Sword.IsRead = Status.NewGamePlus = true;
    // Goes into the build that is current before the index changes, while the weapons and the
    // other dish go into build 4. So the file has more than one build with content.
    Status.Stomach().Set(0, &Soup);
    Status.BuildIndex = 4;
    Status.SetMainWeapon(&Sword);
    Status.SetSubWeapon(&Axe);
    Status.Stomach().Set(6, &Pie);

    redev::SaveSlotsUi::SaveSlotIndex.SetValue(0);
    Status.SaveToFile();
    const std::string kept = Kept("long_game.sav");
    EXPECT_EQ(Difference(kept, *host::ReadFile("savedata_0.sav")), "");
    // Nothing in the kept file may be left unread, because unread data would be lost when the game
    // is saved again.
    EXPECT_TRUE(redev::UserData::IsReadCompletely(kept));

    // The file is read back as the same game. A new game has nothing of it.
    redev::SaveSlotsUi::Load(redev::SaveSlotsUi::LoadSaveData(1)[0].Userdata);
    Status.SaveToFile();
    EXPECT_EQ(Difference(kept, *host::ReadFile("savedata_0.sav")), "");
    Status.StartAnew();
    // Status and the user data are cleared separately, so a new game needs both steps.
    record = {};
    Status.SaveToFile();
    const std::string anew = *host::ReadFile("savedata_0.sav");
    for (const char* left : {kSoup, kPie, kSword, kAxe, "Home", "Forgotten", "Cuisine", "Rice"}) {
        // Only the opening quote is part of the search, so longer keys and member names that begin
        // with the word are found too.
        EXPECT_EQ(anew.find('"' + std::string(left)), std::string::npos) << left;
    }
}

// Run it with --gtest_repeat=20 to interrupt a thousand saves.
TEST_F(UserStatusTest, ASaveMayEndAtAnyMoment) {
    using redev::SaveSlotsUi;
    constexpr int kSlots = 4, kRepeats = 50;
    constexpr int kMaxDelay = 4000;  // microseconds
    Game.UserData.Version = "1";
    Game.UserData.Tutored = true;
    // The number of triggers runs from 0 to 96, so files keep growing and shrink again at once. As
    // 97 and the 4 slots have no common factor, each slot meets every length in time.
    auto saveForever = [&] {
        for (int i = 0;; ++i) {
            SaveSlotsUi::SaveSlotIndex.SetValue(i % kSlots);
            Game.UserData.Exp = i;
            Game.UserData.Triggerd.assign(static_cast<size_t>(i % 97), "a trigger of a long game");
            Status.SaveToFile();
        }
    };
    // Each slot has a complete game before the first interruption, so an invalid one later can
    // only come from a save that was cut off.
    for (int slot = 0; slot < kSlots; ++slot) {
        SaveSlotsUi::SaveSlotIndex.SetValue(slot);
        Status.SaveToFile();
    }
    for (int time = 0; time < kRepeats; ++time) {
        const pid_t program = fork();
        if (program == 0) {
            // Never returns, so the child doesn't go on to the checks below or to the other tests.
            saveForever();
        }
        std::this_thread::sleep_for(std::chrono::microseconds(host::RandomRange(0, kMaxDelay)));
        kill(program, SIGKILL);
        // Waits until the child is really gone, so that nothing writes to the slots while they are
        // read, and no ended process is left behind.
        waitpid(program, nullptr, 0);
        for (const redev::SaveData& slot : SaveSlotsUi::LoadSaveData(kSlots)) {
            ASSERT_TRUE(slot.IsValid());
        }
    }
}

}  // namespace
}  // namespace pellorin
