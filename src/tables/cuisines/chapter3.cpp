/*
 * Holds the third chapter's dishes as rows of data, each pointing at the static dish object it
 * describes. RegisterCuisines reads the rows through Rows(), and Fill copies each row into its
 * dish before running the row's Prepare function, if it has one. Only SummonGeneral, DotShield and
 * PunchKick have such a function here; the other rows supply only data. The rows hold the starting
 * values, while the dishes are the objects that get changed.
 */
#include "cuisine/hero_conditions.h"
#include "cuisine/sword_arts.h"
#include "tables/cuisine_items/ingredient_datas.h"
#include "tables/cuisine_items/key_item_catalogues.h"
#include "tables/cuisines/cuisine_tables.h"
#include "tables/cuisines/dish_rows.h"
#include "tables/monsters/monster_list.h"
#include "weapons/minion_dishes.h"

namespace pellorin {
namespace {

using quastel::InputName;
using Keys = std::vector<InputName>;
using Table = CuisineData2List_c3;

// The cost of cooking, the same for each dish of this chapter. Upgrade prices are separate and
// stand first in each entry of the levels.
constexpr int kExp = 1000;

// The initialisers are positional, so a value must stay in the place of its DishRow field. A
// placeholder {n} in a description is an index into the values of a level: OnlyShield starts with
// {100, 3, 10}, so {0} is 100, {1} is 3 and {2} is 10, and the 2000 upgrade changes only {0}, to
// 120. Adjacent string literals are joined, so a placeholder may be split over two of them. Two
// dishes may share a recipe page, as OnlyShield and DotShield do.
const DishRow kRows[] = {
    {"Hecarim",
     &Table::Hecarim,
     "聖甲蟲濃縮蛋白粉",
     kExp,
     &Recipes::RecipePage_Hecarim,
     {{&IngredientDatas::ScarabMeat, 7}},
     "根據當前的移動速度提升造成的傷害，最高至{0}%",
     {{0, {10}}, {2000, {20}}, {3000, {30}}, {4000, {40}}, {5000, {50}}}},
    {"OraOraPunchMain",
     &Table::OraOraPunchMain,
     "純天然魔力合成類固醇",
     kExp,
     &Recipes::RecipePage_OraOraPunchMain,
     {{&IngredientDatas::SnakeMeat, 5}},
     "空手會使出百烈拳。攻擊速度無法被加成",
     {}},
    {"SummonGeneral",
     &Table::SummonGeneral,
     "有機口服金蠍費洛蒙",
     kExp,
     &Recipes::RecipePage_OraOraPunchMain,
     {{&IngredientDatas::ScorpionTail, 5}},
     "產生{0}隻毒蠍幫助你攻擊敵人",
     {{0, {1, 1}}, {2000, {2, 2}}, {4000, {3, 3}}, {6000, {4, 4}}},
     [](CuisineData& dish) { dish.Effects = {New<SpawningMinions>(MonsterDataList::Hero_Scorpion)}; }},
    {"FallingHammer",
     &Table::FallingHammer,
     "鯊魚煙",
     kExp,
     &Recipes::RecipePage_FallingHammer,
     {{&IngredientDatas::SharkMeat, 3}},
     "裝備鐵鎚 在空中 "
     "按下+攻擊，玩家會垂直下衝直到撞到地板；撞到地板會造成衝擊波，對暈眩狀態敵人造成額外傷害",
     {}},
    {"OnlyShield",
     &Table::OnlyShield,
     "鯊魚軟骨素",
     kExp,
     &Recipes::RecipePage_DotShield,
     {{&IngredientDatas::SharkMeat, 3}},
     "當前生命強制為1，獲得{0}點護盾，護盾會隨著時間自動回復，每秒恢復{1}點護盾；每擁有10點護盾便增加總傷害{"
     "2}%",
     {{0, {100, 3, 10}},
      {2000, {120, 3, 10}},
      {3000, {150, 3, 11}},
      {4000, {170, 3, 12}},
      {5000, {190, 3, 13}}}},
    {"DotShield",
     &Table::DotShield,
     "毒晶冰糖",
     kExp,
     &Recipes::RecipePage_DotShield,
     {{&IngredientDatas::ScorpionTail, 3}, {&IngredientDatas::SnakeMeat, 3}},
     "每使用匕首的持續傷害造成傷害便獲得一點護盾，最多{0}護盾。該護盾隨時間逐漸消失。",
     {{0, {10}}, {2000, {12}}, {3000, {15}}, {4000, {17}}, {5000, {20}}},
     [](CuisineData& dish) {
         dish.IsDefensive = true;
         // One object serves as both the effect and the hit callback below, so anything it
         // remembers is common to both roles. Two separate New calls would split that state. Its
         // arguments are fixed, because this function runs once and not per level; upgrades only
         // bring new Values.
         auto shield = New<GainShield>(3, 1);
         dish.Conditions = {New<IsDagger>()};
         dish.Effects = {shield};
         dish.OffensiveHitCallbacksWhenConditionOkay = {shield};
     }},
    {"PunchKick",
     &Table::PunchKick,
     "烤地瓜",
     kExp,
     &Recipes::RecipePage_PunchKick,
     {{&IngredientDatas::SweetpotatoMeat, 8}},
     "地瓜促進了腸道蠕動，導致屁股能大量噴氣：空手在衝刺時攻擊，能發動技能：爆屁飛踢。造成{0}"
     "點傷害並擊退敵人。",
     {{0, {400, 1, 20}},
      {2000, {500, 1, 30}},
      {4000, {600, 1, 50}},
      {6000, {700, 1, 100}},
      {8000, {800, 1, 150}}},
     [](CuisineData& dish) {
         auto kick = New<AttackData2>();
         kick->HitCooldown = 0.15f;
         // The assignments run from right to left and set all four flags to true.
         kick->IsIntentionalAttack = kick->HitStuck = kick->IsBareHand = kick->IsMelee = true;
         kick->PushingForce = 5;
         kick->PushingDuration = 0.5f;
         kick->CustomHit = New<HitToShakeCamera>();
         dish.ActiveFxPath = "none";
         // Keys has to be written out, because New forwards its arguments through a template,
         // which can't deduce a type from a bare braced list.
         dish.Conditions = {New<ComboInput>(Keys{InputName::Roll}), New<StrikesWithBareHand>()};
         // The effect receives the shared pointer, so it can keep the attack after this function
         // returns. Fill looks for sword conditions in Conditions only, so a SwordArt among the
         // effects doesn't count towards IsForSword.
         dish.Effects = {New<SwordArt>(SwordArt::Kind::Kicking, kick)};
     },
     {1}},
    {"HokutoShinken",
     &Table::HokutoShinken,
     "蛇蠍南瓜羹",
     kExp,
     &Recipes::RecipePage_HokutoShinken,
     {{&IngredientDatas::ScorpionTail, 1},
      {&IngredientDatas::SnakeMeat, 1},
      {&IngredientDatas::PumpkinMeat, 4}},
     "空手擊中在目標身上附加標記，此標記在敵人未受到傷害{0}秒後引爆，造成 標記數量x{1} 範圍傷害 "
     "，最多{2}個標記。",
     {{0, {2, 100, 20}},
      {2000, {2, 120, 20}},
      {4000, {2, 150, 20}},
      {6000, {2, 200, 20}},
      {8000, {2, 250, 20}}}},
    {"ShotgunBuff",
     &Table::ShotgunBuff,
     "奇異果醬三明治",
     kExp,
     &Recipes::RecipePage_ShotgunBuff,
     {{&IngredientDatas::KiwiMeat, 4}},
     "裝備霰彈槍時，對靠近自己的敵人造成額外{0}點傷害。霰彈槍的傷害會擊退怪物一小段距離",
     {{0, {100}}, {2000, {120}}, {4000, {150}}, {6000, {170}}, {8000, {200}}}},
    {"ShieldBuff",
     &Table::ShieldBuff,
     "仙人掌冰淇淋",
     kExp,
     &Recipes::RecipePage_ShieldBuff,
     {{&IngredientDatas::CactusMeat, 3}},
     "提升盾牌傷害{0}點，若在舉盾0.5秒內格檔成功，則恢復該下傷害{1}%的護盾值",
     {{0, {100, 50}}, {2000, {120, 50}}, {4000, {150, 55}}, {6000, {200, 60}}, {8000, {240, 65}}}},
    {"MagiciansRed",
     &Table::MagiciansRed,
     "甜筒軍團綜合派",
     kExp,
     &Recipes::RecipePage_MagiciansRed,
     {{&IngredientDatas::KiwiMeat, 1}, {&IngredientDatas::PumpkinMeat, 1}, {&IngredientDatas::CactusMeat, 1}},
     "每失去 10% "
     "血量，提升魔法傷害{0}%"
     "，當沒有魔力時繼續使用法術會消耗血量為代替，若玩家血量為1，則可繼續施放法，不會被消耗致死",
     {{0, {5}}, {2000, {7}}, {4000, {9}}, {6000, {11}}, {8000, {15}}}},
};

}  // namespace

// The span refers to the static array and copies nothing, so it stays valid while the program
// runs. The rows contain vectors that are built at start-up, so this mustn't be read from the
// static initialiser of another source file.
std::span<const DishRow> CuisineData2List_c3::Rows() {
    return kRows;
}

}  // namespace pellorin
