#include "cuisine/damage_effects.h"
#include "cuisine/event_conditions.h"
#include "cuisine/shields.h"
#include "tables/cuisine_items/ingredient_datas.h"
#include "tables/cuisine_items/key_item_catalogues.h"
#include "tables/cuisines/cuisine_tables.h"
#include "tables/cuisines/dish_rows.h"

namespace pellorin {
namespace {

using Table = CuisineData2List_WorkingInProgress;

const DishRow kRows[] = {
    {"StickyChain",
     &Table::StickyChain,
     "黏住",  // untranslated
     0,
     &ImportantItemsWip::PelkosSecretRecipes,
     {},
     "鎖鏈勾住敵人後，增加{0}秒暈眩時間；但失去拉回敵人的效果",  // untranslated
     {{0, {3}}}},
    {"LikeAMonkey",
     &Table::LikeAMonkey,
     "像猴一樣",  // untranslated
     0,
     &ImportantItemsWip::PelkosSecretRecipes,
     {},
     "獎勵玩家動個不停",  // untranslated
     {},
     [](CuisineData& dish) {
         auto moves = New<WhenDodge>();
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
    {"ElectricChain",
     &Table::ElectricChain,
     "偷牽電線",  // untranslated
     1500,
     nullptr,
     {},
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
};

}  // namespace

std::span<const DishRow> CuisineData2List_WorkingInProgress::Rows() {
    return kRows;
}

}  // namespace pellorin
