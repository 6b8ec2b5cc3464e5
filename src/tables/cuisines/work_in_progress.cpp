/*
 * Describes dishes that are still in progress, in the same row format as the chapters.
 * RegisterCuisines passes these rows to Fill on its first call only, and doesn't add them to
 * AllPairs or to a chapter, so a lookup through those lists won't find them. The later rows fill
 * the datas array by index, and most of these also receive a CuisineID through their Prepare
 * function.
 */
#include "cuisine/condition_effects.h"
#include "cuisine/hurt_effects.h"
#include "cuisine/shields.h"
#include "tables/cuisine_items/ingredient_datas.h"
#include "tables/cuisine_items/key_item_catalogues.h"
#include "tables/cuisines/cuisine_tables.h"
#include "tables/cuisines/dish_rows.h"

namespace pellorin {
namespace {

using Table = CuisineData2List_WorkingInProgress;

// Sets the number that the dish has in code of the first generation.
template <CuisineID number>
void Count(CuisineData& dish) {
    // The number is a template parameter because Prepare is a plain function pointer and can't
    // carry a captured value. Each Count<...> is therefore a function of its own that fits the
    // field directly.
    dish.cusineID = number;
}

void ForChains(CuisineData& dish) {
    // Shared by the rows that need nothing but this flag. Fill has already copied the texts and
    // values when it runs, so they remain as the row gave them.
    dish.IsForChain = true;
}

// A null recipe is copied into RequirdRecipe unchanged, so code that reads that member of these
// dishes has to expect null. Empty levels leave Values and Upgrades as they were. Levels may
// differ in how many values they hold: ExampleCuisineInChapter3_0 starts with {40}, and gets two
// upgrades of 300 each, with {50, 10} and {60, 10}. The rows from None onwards use datas[0] to
// datas[9] in order, and each index must belong to one row only, since a second row would
// overwrite the first.
const DishRow kRows[] = {
    {"ShockWave",
     &Table::ShockWave,
     "衝擊電波",  // untranslated
     0,
     &ImportantItemsWip::PelkosSecretRecipes,
     {},
     "",
     {},
     [](CuisineData& dish) {
         Condition_Effects shocks;
         // Both objects go into one Add call, and the dish then takes only the result of
         // Effects(). Its own Conditions list isn't set here, so Fill finds no weapon condition
         // from this function.
         shocks.Add(New<EverlyMeleeHit>(), New<StunWithElectricHit>());
         dish.Effects = shocks.Effects();
     }},
    {"StickyChain",
     &Table::StickyChain,
     "黏住",  // untranslated
     0,
     &ImportantItemsWip::PelkosSecretRecipes,
     {},
     "鎖鏈勾住敵人後，增加{0}秒暈眩時間；但失去拉回敵人的效果",  // untranslated
     {{0, {3}}},
     ForChains},
    {"LikeAMonkey",
     &Table::LikeAMonkey,
     "像猴一樣",  // untranslated
     0,
     &ImportantItemsWip::PelkosSecretRecipes,
     {},
     "獎勵玩家動個不停",  // untranslated
     {},
     [](CuisineData& dish) {
         // The same object is the condition and the defensive hit callback, so what it records in
         // one role is there in the other. Creating it twice would separate the two.
         auto moves = New<WhenDodge>();
         // The limit belongs to the dish and isn't passed to the two stack effects below.
         dish.MaxStacks = 30;
         dish.Conditions = {moves};
         dish.CuisineDefensiveHitCallbacks = {moves};
         dish.Effects = {New<IncreaseDamageByStacks>(1), New<GainShieldByStacks>()};
     }},
    {"Shotgun",
     &Table::Shotgun,
     "霰彈",  // untranslated
     0,
     nullptr,
     {},
     "每次射擊增加與彈藥數相同的子彈與彈藥消耗，一次射出彈匣中所有子彈，限彈匣槍械使用",  // untranslated
     {}},
    {"DevilMayCry",
     &Table::DevilMayCry,
     "御劍術",  // untranslated
     0,
     nullptr,
     {},
     // untranslated
     "以不同的劍技擊中數次，提升劍與劍技的傷害{0}%數秒，並使〈昇龍斬〉、〈瞬閃〉與〈雷鳴閃〉能再次發動。",
     {{0, {20}}}},
    {"ElectricChain",
     &Table::ElectricChain,
     "偷牽電線",  // untranslated
     1500,
     nullptr,
     {{&IngredientDatasExample::Test, 3}, {&IngredientDatasExample::Test, 3}},
     "偷牽電線：沿著鎖鏈傳送電流，沿線造成{0}點傷害，終端造成{1}傷害",  // untranslated
     {{0, {10, 20}}}},
    {"ExtraChain",
     &Table::ExtraChain,
     "額外鎖鏈",  // untranslated
     1600,
     nullptr,
     {},
     "鎖鏈康妮：衝刺時會朝瞄準位置發射額外的鎖鏈",  // untranslated
     {}},
    {"ExampleCuisineInChapter3_0",
     &Table::ExampleCuisineInChapter3_0,
     "第三章範例食物",  // untranslated
     0,
     nullptr,
     {{&IngredientDatas::Apple, 2}},
     "增加生命{0}點",  // untranslated
     {{0, {40}}, {300, {50, 10}}, {300, {60, 10}}}},
    {"AddChainLength",
     &Table::AddChainLength,
     "加長繩索",  // untranslated
     0,
     nullptr,
     {},
     "",
     {{0, {1, 30}}},
     ForChains},
    {"None", &Table::datas[0], "--", 0, nullptr, {}, "--", {}},
    {"ShieldRevenge",
     &Table::datas[1],
     "盾的復仇",
     10,
     nullptr,
     {},
     "",
     {{0, {60, 3}}},
     Count<CuisineID::ShieldRevenge>},
    {"ShieldMaster",
     &Table::datas[2],
     "盾牌熟練",
     10,
     nullptr,
     {},
     "",
     {{0, {30, 1, 5}}},
     Count<CuisineID::ShieldMaster>},
    {"ShieldPower",
     &Table::datas[3],
     "護盾能量",
     10,
     nullptr,
     {},
     "近戰攻擊附加現有護盾值 {0}% 的傷害；護盾愈多越痛",
     {{0, {100}}},
     Count<CuisineID::ShieldPower>},
    {"ShieldBerserker",
     &Table::datas[4],
     "極限盾",
     10,
     nullptr,
     {},
     "每損失 1% 生命，增加盾牌 {0}% 護盾",
     {{0, {1}}},
     Count<CuisineID::ShieldBerserker>},
    {"FaintHit",
     &Table::datas[5],
     "瞄準頭部",  // untranslated
     10,
     nullptr,
     {},
     "使用副手近戰擊中敵人<color=#{NumberColor}> {{0}}</color>% "  // untranslated
     "機率使對方暈眩 <color=#{NumberColor}>{{1}}</color>秒",       // untranslated
     {{0, {30, 2}}},
     Count<CuisineID::FaintHit>},
    {"FaintBurst",
     &Table::datas[6],
     "趁你病要你命3000",  // untranslated
     10,
     nullptr,
     {},
     "",
     {{0, {30}}},
     Count<CuisineID::FaintBurst>},
    {"Capitalism",
     &Table::datas[7],
     "資本主義",  // untranslated
     10,
     nullptr,
     {},
     "",
     {{0, {30}}},
     Count<CuisineID::Capitalism>},
    {"LikeAMonky",
     &Table::datas[8],
     "像猴一樣",  // untranslated
     10,
     nullptr,
     {},
     "",
     {{0, {10, 2, 3}}},
     [](CuisineData& dish) {
         // Written as a lambda because this dish needs a second member besides the number, which
         // Count alone doesn't set. Its key differs from LikeAMonkey above by one letter, and the
         // two rows fill different objects.
         dish.cusineID = CuisineID::LikeAMonky;
         dish.IsAlwaysRecommended = true;
     }},
    {"LikeTwoMonkies",
     &Table::datas[9],
     "像猴兩樣",  // untranslated
     10,
     nullptr,
     {{&IngredientDatasExample::Test, 3}},
     "",
     {{0, {5, 1}}},
     [](CuisineData& dish) {
         // Has its own number, so it stays distinct from the previous row even though both set the
         // same flag.
         dish.cusineID = CuisineID::LikeTwoMonkies;
         dish.IsAlwaysRecommended = true;
     }},
};

}  // namespace

// Gives a view of the static rows without copying them. The rows are const, but the dishes they
// point to aren't, which is what lets Fill write to them.
std::span<const DishRow> CuisineData2List_WorkingInProgress::Rows() {
    return kRows;
}

}  // namespace pellorin
