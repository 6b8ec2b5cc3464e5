/*
 * Turns two constant tables, one of effects and one of food, into the objects with which the older
 * hero eats. Each row names its destination with a pointer to a member, so a single loop fills
 * many differently named members. The effects are made first, because the food refers to them and
 * takes descriptions from them. The lists that group some of the food or effects are filled last,
 * from members that already exist. The lookup of descriptions reads the table itself, so it also
 * works before any meals are made.
 */
#include "content/older/older_meals.h"

#include <algorithm>

#include "host/drawing/picture.h"

namespace content {
namespace {

using redev::BuffData;
using redev::quastel::FoodData;
using redev::quastel::HeroBuffs;
using redev::quastel::HeroFoods;
using Food = HeroFoods::Food HeroFoods::*;
using Buff = HeroBuffs::Buff HeroBuffs::*;

// `Key` becomes the asset name of the effect and is also what OlderBuffWords searches for, so it
// must be unique: a second row with the same key would never be found.
struct BuffRow {
    std::string_view Key;
    Buff Place;
    std::string_view Words;  // description of the effect
    // Strength of the effect. Where the words promise a number, keep both in step: "+20" in the
    // text goes with 20 here.
    float Value = 0;
};
// The order of the rows has no influence on the result, but two rows must not share a `Place`,
// because the later one would replace the effect of the earlier one.
constexpr BuffRow kBuffs[] = {
    // Effects on how the hero moves.
    {"hyperJumpBuff", &HeroBuffs::_hyperJumpBuff, "上和跳躍：從地上高高躍起"},
    {"foodDashSpeedBoostBuff", &HeroBuffs::_foodDashSpeedBoostBuff, "衝刺更快更遠"},
    {"foodAirHyperJumpBuff", &HeroBuffs::_foodAirHyperJumpBuff, "空中上和跳躍：再高高躍起"},
    {"foodAirDashingBuff", &HeroBuffs::_foodAirDashingBuff, "在空中翻滾會變成衝刺"},
    {"foodGroundDashBuff", &HeroBuffs::_foodGroundDashBuff, "在地上翻滾會變成衝刺"},
    {"foodDashingAttackBuff", &HeroBuffs::_foodDashingAttackBuff, "衝刺會撞傷擋路的人"},
    {"foodCooldownResetBuff", &HeroBuffs::_foodCooldownResetBuff, "躍起之後能更快再翻滾"},
    {"doubleJumpBuff", &HeroBuffs::_doubleJumpBuff, "在空中可以再跳一次"},
    {"foodDoubleJumpBuff", &HeroBuffs::_foodDoubleJumpBuff, "回味無窮，如此而已"},
    // Effects on how the hero uses a sword.
    {"ensuiZanBuff", &HeroBuffs::_ensuiZanBuff, "拿劍在空中攻擊會轉圈"},
    {"KatanaDashSlashBuff", &HeroBuffs::_KatanaDashSlashBuff, "走路快一半，原因不明"},
    {"SwordJumperSlashBuff", &HeroBuffs::_SwordJumperSlashBuff, "拿劍時按上和攻擊：躍斬"},
    {"SwordFallingSlashBuff", &HeroBuffs::_SwordFallingSlashBuff, "拿劍時按下和攻擊：落斬"},
    {"SwordWindSlashBuff", &HeroBuffs::_SwordWindSlashBuff, "近戰每4秒多砍一刀"},
    {"SwordDashSlashBuff", &HeroBuffs::_SwordDashSlashBuff, "拿劍攻擊會向前刺"},
    // Effects on the hero's body, and on monsters that touch it.
    {"ElectricCounter", &HeroBuffs::_ElectricCounter, "近戰帶電，挨打會放電"},
    {"SnailShell", &HeroBuffs::_SnailShell, "每15秒替你擋下一擊"},
    {"BananaBuff", &HeroBuffs::_BananaBuff, "每次近戰附贈一根香蕉"},
    {"GrilledFish", &HeroBuffs::GrilledFish, "游得更快，慢慢恢復生命", 2},
    {"dashingCooldownReduce", &HeroBuffs::_dashingCooldownReduce, "翻滾更頻繁，生命上限+20", 20},
    {"diarrheabuff", &HeroBuffs::_diarrheabuff, "肚子裡有什麼在動"},
    {"BiggerHackBuff", &HeroBuffs::_BiggerHackBuff, "近戰帶毒，而且看起來更痛"},
    {"MosquitoLeaf", &HeroBuffs::_MosquitoLeaf, "打你的人會吸到毒粉"},
    {"Vaccum", &HeroBuffs::_Vaccum, "掉落物會自己過來"},
    {"Aqualung", &HeroBuffs::_Aqualung, "在水裡不必換氣"},
    {"ElectricReduce", &HeroBuffs::_ElectricReduce, "電擊減半，生命上限+20", 20},
};

// A row needs `Leaves` or `InStomach`. With neither, MakeOlderMeals would look for the description
// in an effect that is null.
struct FoodRow {
    Food Place;
    std::string_view Key, Name, Picture;
    Buff Leaves = nullptr;  // the effect after the food is digested
    // the effect while the food is in the stomach; empty: the same as `Leaves`
    std::string_view InStomach = {};
    // Points that the food gives back. Beef names its 6 for health after an empty `InStomach`, and
    // keeps 2 for will.
    float Health = 2, Will = 2;
};
// Shared by the two kinds of food that leave no effect and are put into `diarrheaFoods` below.
constexpr std::string_view kUpsetWords = "保證拉肚子";
// The order matters here: it becomes the order of `Shelf`. Moving a row moves the food on the
// shelf.
constexpr FoodRow kFoods[] = {
    {&HeroFoods::_foodDoubleJump, "Popcorn", "爆米花", "ingredient/Corn", &HeroBuffs::_doubleJumpBuff},
    {&HeroFoods::_foodGroundHyperJump, "SpringLegs", "彈簧蛙腿", "ingredient/RawToad",
     &HeroBuffs::_hyperJumpBuff},
    {&HeroFoods::_foodAirHyperJump, "FloatingPudding", "漂浮布丁", "dish/pudding",
     &HeroBuffs::_foodAirHyperJumpBuff},
    {&HeroFoods::_foodAirDashing, "CrispyWings", "酥炸翅膀", "ingredient/RedRibbonWing",
     &HeroBuffs::_foodAirDashingBuff},
    {&HeroFoods::_foodGroundDash, "SlipperyCake", "滑溜年糕", "ingredient/SlimeGlue",
     &HeroBuffs::_foodGroundDashBuff},
    {&HeroFoods::_foodDashSpeedBoost, "ChilliFish", "辣到跑的魚", "dish/chili_fish",
     &HeroBuffs::_foodDashSpeedBoostBuff},
    {&HeroFoods::_foodDashingAttack, "HornStew", "羊角燉鍋", "ingredient/GoatHorn",
     &HeroBuffs::_foodDashingAttackBuff},
    {&HeroFoods::_foodCooldownReset, "MintIce", "薄荷冰", "ingredient/SnowFlake",
     &HeroBuffs::_foodCooldownResetBuff},
    {&HeroFoods::_enSuiZanFood, "RoundDumplings", "圓水餃", "dish/dumplings", &HeroBuffs::_ensuiZanBuff},
    {&HeroFoods::_BoiledToad, "BoiledToad", "半熟蟾蜍", "ingredient/ToadPoisonVial", nullptr, kUpsetWords},

    {&HeroFoods::_CookedShrimp, "CookedShrimp", "烤蝦", "ingredient/PipiShrimp", &HeroBuffs::GrilledFish},
    {&HeroFoods::_RoastShrimpWithTea, "RoastShrimpWithTea", "茶香蝦", "ingredient/CrawFishMeat",
     &HeroBuffs::_Aqualung},
    {&HeroFoods::_ShrimpPowder, "ShrimpPowder", "蝦粉", "ingredient/ShrimpShell",
     &HeroBuffs::_ElectricReduce},
    {&HeroFoods::_ShrimpSickle, "CrispSickle", "脆烤蝦鐮", "ingredient/ShrimpSickle",
     &HeroBuffs::_SwordWindSlashBuff},
    {&HeroFoods::_BoiledWholeSnail, "BoiledWholeSnail", "水煮蝸牛", "ingredient/SnailShell",
     &HeroBuffs::_SnailShell},
    {&HeroFoods::_GrilledSnailMeat, "GrilledSnailMeat", "烤蝸牛肉", "ingredient/SnailMeat",
     &HeroBuffs::_ElectricCounter},
    {&HeroFoods::_SnailSoup, "SnailSoup", "蝸牛湯", "dish/shoot_soup", &HeroBuffs::_SwordDashSlashBuff},
    {&HeroFoods::_GrilledWholeSnail, "GrilledWholeSnail", "帶內臟的蝸牛", "ingredient/SnailSlime", nullptr,
     kUpsetWords},
    {&HeroFoods::_CookedToad, "CookedToad", "烤蟾蜍", "ingredient/ToadPoison", &HeroBuffs::_BiggerHackBuff},
    {&HeroFoods::_CookedBeef,
     "CookedBeef",
     "牛排",
     "ingredient/GoatMeat",
     &HeroBuffs::_dashingCooldownReduce,
     {},
     6},

    {&HeroFoods::_GreenTea, "GreenTea", "綠茶", "ingredient/TeaLeaf", &HeroBuffs::_SwordJumperSlashBuff},
    {&HeroFoods::_BlackTea, "BlackTea", "紅茶", "ingredient/CocoLeaf", &HeroBuffs::_SwordFallingSlashBuff},
    {&HeroFoods::_WillTea, "WillTea", "意志茶", "ingredient/GlassBottle", &HeroBuffs::_foodDoubleJumpBuff,
     "法術只要一半的意志"},
    {&HeroFoods::_TeaFrogSoup, "TeaFrogSoup", "茶蛙湯", "dish/eye_noodles", &HeroBuffs::_Vaccum},
    {&HeroFoods::_RoastRibbon, "RoastRibbon", "烤緞帶蟲", "ingredient/WholeGreenRibbon",
     &HeroBuffs::_BananaBuff},
    {&HeroFoods::_HappyWeed, "HappyWeed", "快樂草", "ingredient/SwordGrassLeaf",
     &HeroBuffs::_KatanaDashSlashBuff},
    {&HeroFoods::_PoppyFlower, "PoppySalad", "罌粟花沙拉", "ingredient/PoppyFlower",
     &HeroBuffs::_MosquitoLeaf},
    {&HeroFoods::_PoppyFruit, "PoppyJam", "罌粟果醬", "ingredient/PoppyFruit", &HeroBuffs::_diarrheabuff,
     "傷害一半由意志承擔，之後拉肚子"},
    {&HeroFoods::_Analgesics, "Analgesics", "止痛大餐", "dish/AnalgesicsRecipe", nullptr,
     "快死的時候，刀劍只痛一半"},
};

}  // namespace

// Searches row by row and compares the exact key, including upper and lower case. The result
// points into the constant table, so it stays valid as long as the program runs.
std::string_view OlderBuffWords(std::string_view key) {
    const auto row = std::ranges::find(kBuffs, key, &BuffRow::Key);
    // An unknown key gives an empty text, not an error.
    return row != std::end(kBuffs) ? row->Words : "";
}

OlderMeals MakeOlderMeals() {
    // All food takes equally long to chew and digest. To give one kind its own time, add a field
    // to FoodRow.
    constexpr float kDigestionTime = 6, kChewingTime = 0.8f;  // seconds
    OlderMeals meals;
    HeroBuffs& buffs = meals.Buffs;
    for (const BuffRow& row : kBuffs) {
        auto buff = std::make_shared<BuffData>();
        buff->AssetName = row.Key;
        buff->Value = row.Value;
        // `row.Place` binds more tightly than `.*`, so this assigns to the member of `buffs` that
        // the row points to.
        buffs.*row.Place = std::move(buff);
    }
    // These lists refer to the same objects as the members, so they must come after the loop.
    // Before it they would hold nulls. A new effect that raises the health limit must be added
    // here too, because the table doesn't mark it.
    buffs._IncreaseHealhMaxFoods = {buffs._dashingCooldownReduce, buffs._ElectricReduce};
    buffs._HealthRegenerationBuffs = {buffs.GrilledFish};
    HeroFoods& foods = meals.Foods;
    for (const FoodRow& row : kFoods) {
        auto food = std::make_shared<FoodData>();
        food->SetKey(row.Key);
        food->Name().Original = row.Name;
        food->Sprite = host::FindPicture(row.Picture);
        // The food refers to the very object that `buffs` holds, not to a second effect with the
        // same name. A null `Leaves` must be tested first, because it points to no member.
        food->Buff = row.Leaves ? buffs.*row.Leaves : nullptr;
        // This needs `Buff` from the line above. Popcorn has no text of its own, so it takes the
        // words of "doubleJumpBuff". Will tea has one, because it does something else in the
        // stomach than afterwards.
        food->DescriptionInStomach =
            row.InStomach.empty() ? OlderBuffWords(food->Buff->AssetName) : row.InStomach;
        food->HealthRecover = row.Health;
        food->WillRecover = row.Will;
        food->DurationInStomach = kDigestionTime;
        food->ChewingDuration = kChewingTime;
        // The member gets its copy of the pointer before the shelf takes the pointer by move. In
        // the opposite order the member would be null.
        foods.*row.Place = food;
        meals.Shelf.push_back(std::move(food));
    }
    // Poppy jam isn't in this list: it leaves `_diarrheabuff` as its effect, while these two leave
    // none.
    foods.diarrheaFoods = {foods._BoiledToad, foods._GrilledWholeSnail};
    // Dishes that merely contain tea, such as the shrimp with tea and the frog soup, don't count
    // as tea.
    foods._teas = {foods._GreenTea, foods._BlackTea, foods._WillTea};
    return meals;
}

}  // namespace content
