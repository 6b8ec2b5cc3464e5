/*
 * Turns a saved game into JSON text and back, and manages its triggers. Members pairs each stored
 * field with its key in the file. Write works on a copy, to which it adds the steps of Simmer's
 * story as triggers and the experience still in orbs. Read goes the other way in a fixed order:
 * default values, fields, limits, and finally the steps from the triggers. Both use
 * EachStepOfSimmer, so the marks are the same in both directions.
 */
#include "progress/user_data.h"

#include <cmath>

#include "engine/extension.h"
#include "progress/record_json.h"
#include "progress/user_status.h"

namespace redev {
namespace {

// Saved games have no field for Simmer's story. The steps that are done are stored in the list of triggers,
// with this prefix.
constexpr std::string_view kSimmersMark = "[Simmer ";

// Calls `visit` for each step of Simmer's story, with the name of the step and whether it is done. `visit`
// returns whether the step is done from now on.
void EachStepOfSimmer(UserData& data, auto&& visit) {
    // Stores the answer of `visit` in the step, so one list of steps serves both saving and
    // loading. A mark looks like "[Simmer FirstIntro]" or "[Simmer Intro6 0]".
    const auto step = [&](const std::string& name, bool& isDone) {
        isDone = visit(std::string(kSimmersMark) + name + "]", isDone);
    };
    step("FirstIntro", data.Simmer.FirstIntro);
    for (size_t i = 0; i < data.Simmer.Intro6.size(); ++i) {
        step("Intro6 " + std::to_string(i), data.Simmer.Intro6[i]);
    }
    step("BeACook", data.Simmer.BeACook);
    step("AreRiMountainTop", data.Simmer.AreRiMountainTop);
    step("SimmerLadder", data.NanRenMt1.SimmerLadder);
    MainStory& story = data.Simmer.NanLinnerStory;
    // A copy, because the loop may change `story` while it still compares with the value from the
    // start.
    const MainStory last = story;
    // Only the current value gets a mark: 3 is saved as "[Simmer NanLinnerStory 3]". The value 0
    // has none, so without a mark `story` stays as it was. If several marks are present when
    // loading, the highest wins.
    for (int i = 1; i <= static_cast<int>(MainStory::AreRiMountainTop); ++i) {
        bool isLast = last == static_cast<MainStory>(i);
        step("NanLinnerStory " + std::to_string(i), isLast);
        if (isLast) {
            story = static_cast<MainStory>(i);
        }
    }
}

void MarkSimmersStory(UserData& data) {
    // Removes the marks of an earlier save first. Otherwise a step that is no longer done would
    // come back at the next loading.
    std::erase_if(data.Triggerd, [](const std::string& key) { return key.starts_with(kSimmersMark); });
    EachStepOfSimmer(data, [&data](const std::string& mark, bool isDone) {
        if (isDone) {
            data.SetTrigger(mark);
        }
        // Returns the state unchanged, so that saving doesn't alter the story itself.
        return isDone;
    });
}

}  // namespace

// --- The slot's file ---

void UserData::Members(auto&& visit) {
    // The strings are the format of the file. If one is changed, existing games lose that field
    // and get its default value, so unusual spellings such as "Triggerd" must stay.
    visit("Version", Version);
    visit("IsBeta", IsBeta);
    visit("Difficulty", Difficulty);
    visit("_WeaponCrafting", _WeaponCrafting);
    visit("_CookbookRecipesRecords", _CookbookRecipesRecords, "_RecipeRecords");
    visit("TelporingTempleUnlocked", TelporingTempleUnlocked);
    visit("_MainWeapons", _MainWeapons);
    visit("_SubWeapons", _SubWeapons);
    visit("Tutored", Tutored);
    visit("_Ingredients", _Ingredients);
    visit("_buffes", _buffes);
    visit("SceneName", SceneName);
    visit("SavePointName", SavePointName);
    visit("HealthRate", HealthRate);
    visit("Will", Will);
    visit("MovingAbility", MovingAbility);
    visit("PlayTimeInSeconds", PlayTimeInSeconds);
    // Key and member have different names here; only the key matters to the file.
    visit("_startTicks", StartTime);
    visit("_Dialogues", _Dialogues, "_Achievements");
    visit("TutorialComplete", TutorialComplete);
    visit("TutorialSimmerIntro", TutorialSimmerIntro);
    visit("TutorialWeaponStore", TutorialWeaponStore);
    visit("TutorialEatBuff", TutorialEatBuff);
    visit("TutorialLearningCook", TutorialLearningCook);
    visit("TutorialExitToHome", TutorialExitToHome);
    visit("BadVineTaunting", BadVineTaunting);
    visit("VineBossSeen", VineBossSeen);
    visit("VineBossSeen2", VineBossSeen2);
    visit("VineBossDefeated", VineBossDefeated);
    visit("BadVineTauntingAgain", BadVineTauntingAgain);
    visit("BadVineTauntingSlum", BadVineTauntingSlum);
    visit("DragonNutsGardenSimmer", DragonNutsGardenSimmer);
    visit("AreRiShanGrillBossSeen", AreRiShanGrillBossSeen);
    visit("TunnelCityStarGate", TunnelCityStarGate);
    visit("TunnelCitySimmerGrill", TunnelCitySimmerGrill);
    visit("RainCityVineTaunt", RainCityVineTaunt);
    visit("RainCitySimmerGrillArgue", RainCitySimmerGrillArgue);
    visit("AreShanStart", AreShanStart);
    visit("AreShanGrillDefeated", AreShanGrillDefeated);
    visit("FrozenSoilStart", FrozenSoilStart);
    visit("FrozenSoilLab", FrozenSoilLab);
    visit("SimmerLabShowingEnd", SimmerLabShowingEnd);
    visit("SurfaceRobot1", SurfaceRobot1);
    visit("SurfaceRobot2", SurfaceRobot2);
    visit("SurfaceStarGateSimmer", SurfaceStarGateSimmer);
    visit("Act1End", Act1End);
    visit("Chpt2Start", Chpt2Start);
    visit("CancerBossEndTrigger", CancerBossEndTrigger);
    visit("AreRiShanBossGrillDefeated", AreRiShanBossGrillDefeated);
    visit("DPSRecord", DPSRecord);
    visit("MaxDamageRecord", MaxDamageRecord);
    visit("Exp", Exp);
    visit("NewItems", NewItems);
    visit("difficulty2", difficulty2);
    visit("Triggerd", Triggerd);
    visit("UserStatusData", UserStatusData);
    visit("SavePoints", SavePoints);
    visit("_ImportantItems", _ImportantItems);
    visit("TotoalDamageOuput", TotoalDamageOuput);
    visit("TotoalHurt", TotoalHurt);
    visit("DeathCount", DeathCount);
    visit("CookPerformanced", CookPerformanced);
    visit("WeaponCraftingPerformed", WeaponCraftingPerformed);
}

std::string UserData::Write() const {
    UserData written = *this;
    MarkSimmersStory(written);
    // With Exp at 100 and 20 points in orbs, the file gets 120. The running game keeps 100, or the
    // orbs would count twice when they arrive.
    written.Exp += ExpInOrbs;
    return ToJson(written).Write();
}

bool UserData::Read(std::string_view text, UserData& data) {
    // Comes first, so that a failure leaves default values and no field of an earlier game
    // remains.
    data = {};
    Json json;
    // Valid JSON of another kind, such as a list or a number, is refused too.
    if (!Json::Read(text, json) || json.Type() != Json::Kind::Object) {
        return false;
    }
    // The result is ignored on purpose of loading as much as possible; IsReadCompletely is the
    // function that checks it.
    FromJson(json, data);
    data.KeepWithinLimits();
    // Ignores the present state of each step and takes it from the triggers alone, so Triggerd
    // must already be filled.
    EachStepOfSimmer(data, [&data](const std::string& mark, bool) { return data.HasTrigger(mark); });
    return true;
}

// Limits all numbers, because the game adds to them and multiplies them, and the result must not overflow.
void UserData::KeepWithinLimits() {
    // Two numbers at this limit add up to 2,000,000,000, which still fits into a 32-bit int.
    constexpr int kMaxNumber = 1'000'000'000;
    constexpr int kMaxBought = 10'000;  // limit for each permanent bonus from the buff shop
    const auto limit = [](auto& value, auto least, auto most, auto otherwise) {
        // NaN needs its own case, because std::clamp can't order it. A HealthRate of 1.7 becomes
        // 1, and NaN becomes 1 through `otherwise`.
        value = std::isnan(static_cast<double>(value)) ? otherwise : std::clamp(value, least, most);
    };
    // With four names the range is 0 to 3, so a 9 in the file becomes 3. DifficultyName uses at(),
    // which would throw for 9.
    limit(difficulty2, 0, CountOf(DifficultyNames) - 1, 0);
    limit(HealthRate, 0.f, 1.f, 1.f);
    for (int* number : {&Exp, &Will, &DeathCount}) {
        // These three may be negative, unlike the records below.
        limit(*number, -kMaxNumber, kMaxNumber, 0);
    }
    for (float* number :
         {&PlayTimeInSeconds, &DPSRecord, &MaxDamageRecord, &TotoalDamageOuput, &TotoalHurt}) {
        limit(*number, 0.f, static_cast<float>(kMaxNumber), 0.f);
    }
    limit(UserStatusData.buildIndex, 0, pellorin::UserStatus::kBuilds - 1, 0);
    limit(UserStatusData.addHealthMaxPermanent, 0, kMaxBought, 0);
    limit(UserStatusData.addSwordDamagePercentPermanent, 0, kMaxBought, 0);
}

bool UserData::IsReadCompletely(std::string_view text) {
    Json json;
    UserData data;
    // Stricter than Read, which also accepts a text if FromJson reports a failure. The tables are
    // asked last, when the data has been filled.
    return Json::Read(text, json) && FromJson(json, data) && data.UserStatusData.IsKnown();
}

// --- Triggers and difficulty ---

bool UserData::HasTrigger(std::string_view key) const {
    return std::ranges::find(Triggerd, key) != Triggerd.end();
}

void UserData::SetTrigger(std::string_view key) {
    // Rebuilds the list through a set, so setting a trigger twice has no effect and duplicates
    // from a file disappear. The order of the list is then that of the set.
    HashSet2<std::string> distinct;
    for (const std::string& known : Triggerd) {
        distinct.Add(known);
    }
    distinct.Add(std::string(key));
    Triggerd.assign(distinct.begin(), distinct.end());
}

std::string UserData::GetDifficultyName() const {
    // Needs a difficulty2 within DifficultyNames, as Read guarantees through KeepWithinLimits.
    return pellorin::Translate(DifficultyName());
}

}  // namespace redev
