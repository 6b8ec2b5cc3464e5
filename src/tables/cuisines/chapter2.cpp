/*
 * Builds the table of dishes for one chapter. A row ties a member of the table class to its texts,
 * ingredients and levels, and may add a function that fills a CuisineData with conditions,
 * effects, hit callbacks, damage pipelines and updaters. The level values line up by position with
 * the placeholders in the description, and some attacks pick their numbers by the same position,
 * so description, levels and function have to be changed together. Record builds the melee attacks
 * that several of the functions share, and Rows hands the finished table to callers.
 */
#include "cuisine/charge_effects.h"
#include "cuisine/event_conditions.h"
#include "cuisine/guards.h"
#include "cuisine/hero_conditions.h"
#include "cuisine/hurt_effects.h"
#include "cuisine/infection.h"
#include "cuisine/lerp_sources.h"
#include "cuisine/mana_field.h"
#include "cuisine/own_attacks.h"
#include "cuisine/phantom_slash.h"
#include "cuisine/poisons.h"
#include "cuisine/shields.h"
#include "cuisine/shot_effects.h"
#include "cuisine/sword_arts.h"
#include "tables/cuisine_items/ingredient_datas.h"
#include "tables/cuisine_items/key_item_catalogues.h"
#include "tables/cuisines/cuisine_tables.h"
#include "tables/cuisines/dish_rows.h"
#include "weapons/minion_dishes.h"
#include "weapons/puddles.h"

namespace pellorin {
namespace {

using quastel::InputName;
using Keys = std::vector<InputName>;
using Table = CuisineData2List_c2;

// How much more mana magic attacks cost, in percent. The same at each level of the dish.
constexpr float kMoreMana = CapitalistEffect::IncreaseManaConsumingPercent;

// An attack that causes the damage `damage` plus a fraction of the main weapon's damage.
std::shared_ptr<AttackData2> Record(float damage, float share, float hitCooldown) {
    // The share is a fraction, not a percentage: SpearRain passes 0.15f where its level lists 15.
    // With a main weapon damage of 100, Record(10, 0.15f, 0.22f) stands for 10 + 15 = 25 damage. A
    // new object is made per call, so callers can change theirs freely.
    auto record = New<AttackData2>();
    record->Damage = RangeScalar::OfMainWeapon(damage, share);
    record->HitCooldown = hitCooldown;
    // Whatever comes out of here counts as melee. An attack that must not, like the magic
    // explosion or the stink cloud, is built directly from AttackData2 instead. Weapon flags such
    // as IsSpear or IsAxe are left to the caller.
    record->IsMelee = true;
    return record;
}

// A level is a threshold that starts at 0 and rises, followed by its values. They fill the
// placeholders by position: {10, 5} in the first level of ExplodeMagicRecipe gives 10 for {0} and
// 5 for {1}. Inserting a value shifts the later ones and breaks the text as well as each Index,
// ShareIndex and DontColor that refers to them. Rows without a function, such as Sacrifice and
// SplitBullet, supply data alone. SerialCorpseExplode has an empty level list, so code that walks
// the rows must not assume a first level.
const DishRow kRows[] = {
    {"ExplodeMagicRecipe",
     &Table::ExplodeMagicRecipe,
     "龍果糖葫蘆",
     900,
     &CookBooks::GrillCusineMenu_01,
     {{&IngredientDatas::FireOrb, 3}},
     "在魔力充滿狀態下，以法杖法術擊中時，產生{0}點傷害的魔法爆炸。 增加{1}最大魔力。",
     {{0, {10, 5}}, {2000, {15, 6}}, {4000, {25, 7}}, {6000, {40, 8}}, {8000, {50, 10}}},
     [](CuisineData& dish) {
         auto refilled = New<ManaReFilled>();
         refilled->Delay = 2;
         auto explosion = New<AttackData2>();
         // This marks the resulting explosion as magic. The IsMagic condition below is a separate
         // matter: it tests the hit that sets the explosion off.
         explosion->IsMagic = true;
         dish.Conditions = {refilled, New<IsMagic>()};
         dish.OffensiveHitCallbacksWhenConditionOkay = {New<ExplodingHit>("Explode", explosion)};
     }},
    {"CorpseExplode",
     &Table::CorpseExplode,
     "魔花滷肉飯",
     900,
     &CookBooks::GrillCusineMenu_01,
     {{&IngredientDatas::BloodLotus, 2}, {&IngredientDatas::Rice, 2}},
     "屍體爆炸：以鐮刀收割靈魂時，於靈魂處產生爆炸，造成與靈魂等值{0}%的傷害。",
     {{0, {50}}, {2000, {70}}, {4000, {100}}, {6000, {200}}, {8000, {400}}},
     [](CuisineData& dish) { dish.Updaters = {CorpseExplode::Instance}; }},
    {"PoppyPoisonRecipe",
     &Table::PoppyPoisonRecipe,
     "臭臭草茶",
     900,
     &CookBooks::GrillCusineMenu_01,
     {{&IngredientDatas::StinkLeaf, 2}},
     "受到傷害或以盾牌格檔時，放出臭屁造成周圍敵人{0}+主手武器{1}% 點傷害。",
     {{0, {20, 80}}, {2000, {30, 80}}, {4000, {50, 88}}, {5000, {80, 96}}, {6000, {100, 120}}},
     [](CuisineData& dish) {
         // Positions count from 0, so 1 is the weapon percentage, the second value of a level.
         dish.DontColor = {1};
         auto stink = New<AttackData2>();
         stink->HitCooldown = 0.5f;
         // Repeats the first level, {20, 80}, with the percentage turned into the fraction 0.8f.
         // Keep the two in step when the first level changes.
         stink->Damage = RangeScalar::OfMainWeapon(20, 0.8f);
         auto cloud = New<TriggerAttack>(stink);
         // The weapon share sits at position 1 and grows with the level, from 80 to 120 percent,
         // so the cloud has to know where to read it. Dishes whose share is the same at each
         // level, such as SpearRain, leave this unset and rely on the share in their record.
         cloud->ShareIndex = 1;
         dish.Conditions = {New<WhenHurt>(0.5f)};
         dish.Effects = {cloud};
     }},
    {"SwordMasterRecipe",
     &Table::SwordMasterRecipe,
     "涼拌劍草",
     700,
     &CookBooks::GrillCusineMenu_01,
     {{&IngredientDatas::SwordGrassLeaf, 3}},
     "以不同的劍技擊中時，發動額外的隱之斬，造成{0}傷害。",
     {{0, {30}}, {2000, {50}}, {3000, {70}}, {4000, {150}}, {5000, {210}}, {6000, {300}}},
     [](CuisineData& dish) {
         dish.Conditions = {New<IsSwordArt>()};
         dish.CuisineOffensiveHitCallbacks = {New<SwordMastHitCallback>()};
     }},
    {"Whiplash",
     &Table::Whiplash,
     "翻雲覆魚",
     700,
     &CookBooks::GrillCusineMenu_01,
     {{&IngredientDatas::WholeSimpleFish, 2}},
     "每次近戰擊中獲得一點護盾，最多{0}護盾。該護盾隨時間逐漸消失。",
     {{0, {8}}, {2000, {10}}, {3000, {15}}, {4000, {20}}, {5000, {25}}, {6000, {30}}},
     [](CuisineData& dish) {
         dish.IsDefensive = true;
         auto shield = New<GainShield>(1, 3);
         dish.Conditions = {New<IsMelee>()};
         dish.Effects = {shield};
         // The same GainShield object goes into both lists, so the callback that reacts to a melee
         // hit and the running effect work on one shared state. Two separate objects would each
         // keep their own shield.
         dish.OffensiveHitCallbacksWhenConditionOkay = {shield};
     }},
    {"LastLifeRecipe",
     &Table::LastLifeRecipe,
     "魔藥燉排骨",
     900,
     &Recipes::RecipePage_LastLife,
     {{&IngredientDatas::BloodLotus, 2}},
     "代替死亡一次，並產生{0}點 的爆炸傷害；此能力有冷卻時間。",
     {{0, {300}}, {1200, {450}}, {2000, {600}}, {2500, {800}}, {3000, {1000}}, {3500, {1500}}},
     [](CuisineData& dish) {
         dish.IsDefensive = true;
         dish.ActiveFxPath = "Mask/AttachToHeroMask";
         // The condition is the sole behaviour object of this dish; no effect or callback is
         // attached. It is a shared instance and not a new object, so state kept in it is common
         // to whatever refers to it.
         dish.Conditions = {LastLife::Instance};
     }},
    {"StunHit",
     &Table::StunHit,
     "醍醐灌鼎",
     900,
     &Recipes::RecipePage_StunHit,
     {{&IngredientDatas::Corn, 3}},
     "對暈眩的目標提升 {0}% 近戰傷害，但會立刻結束目標的暈眩狀態。",
     {{0, {30}}, {1500, {70}}, {2000, {120}}, {4000, {160}}, {6000, {220}}},
     [](CuisineData& dish) {
         // One object plays two parts. As a pipeline node it raises melee damage against a stunned
         // target, and as a hit callback it ends the stun. The bonus depends on the stun, so the
         // two steps belong together and share this object.
         auto wakes = New<StunHit>();
         dish.ConditonOkeyOffensivePipelines = {wakes};
         dish.OffensiveHitCallbacksWhenConditionOkay = {wakes};
     }},
    {"QuickDraw",
     &Table::QuickDraw,
     "西瓜汁",
     600,
     &Recipes::watermelonjuice_recipe,
     {{&IngredientDatas::WaterMelonMeat, 10}},
     "衝刺之後提高射擊速度{0}%{1}次，並將武器彈匣恢復至全滿。",
     {{0, {30, 2}}, {700, {31, 2}}, {800, {32, 2}}, {1200, {34, 3}}, {1500, {35, 4}}},
     [](CuisineData& dish) { dish.Conditions = {New<QuickDraw>()}; }},
    {"Sacrifice",
     &Table::Sacrifice,
     "鳳梨披薩",
     800,
     &Recipes::RecipePage_Pizza,
     {{&IngredientDatas::Pineapple, 14}},
     "使靈魂破碎的禁忌料理。玩家裝備鐮刀並受到傷害時，剝落與損失生命{0}%等值的靈魂碎片，供鐮刀收割。",
     {{0, {600}}, {1500, {1000}}, {2000, {1500}}, {3000, {2000}}, {5000, {4000}}}},
    {"SpearRain",
     &Table::SpearRain,
     "燒番麥",
     800,
     &Recipes::RecipePage_BakedCorn,
     {{&IngredientDatas::Corn, 6}},
     "裝備槍矛時，按「下」+「主手攻擊」，向前方範圍發動「槍雨」，造成{0}+主手武器{1}% "
     "點傷害，被槍雨擊中的敵人會增加受到的傷害{2}%。",
     {{0, {10, 15, 10}},
      {2000, {15, 15, 20}},
      {3000, {20, 15, 30}},
      {4000, {30, 15, 70}},
      {5000, {40, 15, 100}}},
     [](CuisineData& dish) {
         dish.DontColor = {1};
         // The flat 10 and the 0.15f match the first level, {10, 15, 10}. The share is 15 percent
         // at each level, so it can stay fixed here while the flat damage rises to 40.
         auto rain = Record(10, 0.15f, 0.22f);
         rain->IsSpear = true;
         rain->Sfx = "event:/FoodEffects/CornSpearHit";
         // The debuff has to exist before the next line, which writes through this pointer.
         rain->DeBuff = New<IncreasingHurtingSpearRain>(4.0f);
         rain->DeBuff->FxDuringPrefabsPath = "IncreasingHurting";
         auto combo = New<ComboInput>(Keys{InputName::MainAttack, InputName::Down});
         // Lets the special input satisfy the combo as well as the two keys. Of the combos in this
         // table, only this one and the one in StaffBurst accept it.
         combo->OrSpecialInput = true;
         dish.ActiveFxPath = "none";
         // AxeThrow and Supervise answer to the same two keys, main attack and down. The weapon
         // condition is what keeps a spear player from setting off those dishes, so it must stay
         // beside the combo.
         dish.Conditions = {New<IsSpear>(), combo};
         dish.Effects = {New<SwordArt>(SwordArt::Kind::Standing, rain)};
     }},
    {"SunlightYellowOverdraw",
     &Table::SunlightYellowOverdraw,
     "水煮花椰菜",
     700,
     &Recipes::RecipePage_ArrowDishes,
     {{&IngredientDatas::Broccoli, 6}},
     "波紋箭走：通過特殊的呼吸法，拉滿弓超過1秒後，射出的箭矢增加{0}%"
     "傷害、可貫穿敵人並直線飛行，並且能在牆壁之間來回彈射。",
     {{0, {20}}, {1000, {30}}, {2000, {35}}, {3000, {40}}, {4000, {45}}, {5000, {50}}},
     [](CuisineData& dish) {
         dish.ActiveFxPath = "none";
         dish.Conditions = {SunlightYellowOverdraw::Instance};
     }},
    {"DaggerDash",
     &Table::DaggerDash,
     "阿嬤發酵果汁",
     800,
     &Recipes::RecipePage_Stinkjuice,
     {{&IngredientDatas::Pineapple, 8}, {&IngredientDatas::WaterMelonMeat, 8}},
     "使用匕首類武器在衝刺時攻擊，能發動技能：敗壞切割。造成{0}+主手武器 {1}% 點傷害，受到斬擊的敵人會加深 "
     "{2}% 受到的傷害。",
     {{0, {1, 10, 20}}, {2000, {2, 10, 30}}, {4000, {3, 10, 50}}, {6000, {4, 10, 100}}, {8000, {5, 10, 150}}},
     [](CuisineData& dish) {
         dish.DontColor = {1};
         // The share is 10 percent at each level, hence the fixed 0.1f; the flat damage starts at
         // 1 and rises to 5. At a main weapon damage of 50 the first level gives 1 + 5 = 6.
         auto cut = Record(1, 0.1f, 0.6f);
         cut->IsDagger = cut->IsIntentionalAttack = true;
         cut->DeBuff = New<IncreasingHurtingDaggerDash>(5.0f);
         cut->DeBuff->FxDuringPrefabsPath = "Bleed";
         dish.ActiveFxPath = "none";
         // Despite its name, SpearThrustData::Instance is not limited to spears: this dish,
         // SpearThrust and ShieldDash all use it, so a change to it reaches three dishes.
         // SpearThrust also listens for main attack with roll, and the weapon condition tells the
         // two apart.
         dish.Conditions = {SpearThrustData::Instance, New<IsDagger>(),
                            New<ComboInput>(Keys{InputName::MainAttack, InputName::Roll})};
         dish.Effects = {New<SwordArt>(SwordArt::Kind::Lunging, cut)};
     }},
    {"Whirlwind",
     &Table::Whirlwind,
     "番茄濃湯",
     800,
     &Recipes::RecipePage_TomatoSoup,
     {{&IngredientDatas::Tomato, 5}},
     "雙持斧頭並以高速擊中時，發動「旋風斬」高速造成每下{0}+主手武器{1}%點傷害，進入忘我的境界。",
     {{0, {5, 65}}, {2000, {8, 78}}, {4000, {10, 91}}, {6000, {12, 104}}, {8000, {15, 130}}},
     [](CuisineData& dish) {
         dish.ActiveFxPath = "none";
         dish.Conditions = {New<IsDoubleAxe>()};
         // Stacks connect the parts of this dish. A hit with double axes adds to them here, the
         // LosingStacks updater takes them away again, and PerformWhirlwind runs beside it as the
         // second updater. Changing the gain or the loss alone shifts how fast the player must hit
         // to keep the whirlwind going.
         dish.OffensiveHitCallbacksWhenConditionOkay = {New<GainOneStack>(30)};
         dish.Updaters = {New<LosingStacks>(1), New<PerformWhirlwind>()};
         dish.FxStacks = {"Mask/Fx", "Rate"};
     }},
    {"StaffBurst",
     &Table::StaffBurst,
     "龍火麻辣燙",
     800,
     &Recipes::RecipePage_Mala,
     {{&IngredientDatas::ChiliPepper, 2}, {&IngredientDatas::Corn, 1}, {&IngredientDatas::Tomato, 1}},
     "按「下」+副手攻擊，在瞄準位置製造魔法辣油，辣油受到魔法攻擊後會引爆，造成{0}點傷害。",
     {{0, {100}}, {2000, {120}}, {3000, {150}}, {4000, {180}}, {5000, {200}}, {6000, {300}}},
     [](CuisineData& dish) {
         // Two objects are nested here: the oil is what the input summons, and the igniting module
         // inside it is what answers when the oil is hit. Only the oil goes into the dish's
         // effects; the module is reached through it.
         auto oil = New<CuisineSummonDefenceAtHeroTarget>();
         auto burns = New<IgniteToSummon>();
         burns->IsStaffBurst = true;
         // The effect must be created before its path and sound are set. The sound is written
         // through AttackData without creating one, so a new Fx has to bring its own.
         burns->Fx = New<Fx>();
         burns->Fx->Path = New<RelativeToPrefab>("BulletFirePillar");
         burns->Fx->AttackData->Sfx = "event:/Hit/Burn";
         oil->SummonDefensive.Path = New<RelativeToPrefab>("GasolineRemaining");
         oil->SummonDefensive.MaxCount = 1;
         // The hero's own magic sets the oil off, so the hero's attacks must be able to hit it.
         // Without this the puddle could be placed but not ignited by its owner.
         oil->SummonDefensive.CanHitByHero = true;
         oil->SummonDefensive.DefensiveModule = burns;
         auto combo = New<ComboInput>(Keys{InputName::SubAttack, InputName::Down});
         combo->OrSpecialInput = true;
         dish.ActiveFxPath = "none";
         dish.Conditions = {combo};
         dish.Effects = {oil};
     }},
    {"ChainShield",
     &Table::ChainShield,
     "蛭血糕",
     900,
     &CookBooks::LakeCusineMenu,
     {{&IngredientDatas::LeechMeat, 2}, {&IngredientDatas::SnailKingMeat, 1}},
     "使用鉤索勾到敵人並啟動飛過去的功能時，在飛行期間獲得護盾，吸收最多{0}點傷害，並能對周圍怪物造成{1}"
     "點碰撞傷害。",
     {{0, {15, 30}}, {2000, {25, 40}}, {3000, {40, 100}}, {4000, {60, 150}}, {5000, {80, 200}}},
     [](CuisineData& dish) {
         // Flags and the effect path are all that is set; no condition, effect or callback is
         // attached. ChainMelee, by contrast, pairs the same chain flag with a condition.
         dish.IsForChain = true;
         dish.IsDefensive = true;
         dish.ActiveFxPath = "none";
     }},
    {"ManaSacrifice",
     &Table::ManaSacrifice,
     "軟泥怪愛玉",
     2000,
     &Recipes::RecipePage_ManaSacrifice,
     {{&IngredientDatas::OozeMeat, 6}},
     "血液魔力含量過高，提升法術傷害{0}% 。將受傷損失的生命{1}% "
     "轉化為魔力補充。若發動完美迴避，則瞬間恢復魔力最大值之{2}%。",
     {{0, {10, 50, 50}}, {2000, {15, 70, 50}}, {4000, {20, 100, 50}}, {6000, {30, 200, 50}}},
     [](CuisineData& dish) {
         // Position 2 is the share of maximum mana restored by a perfect dodge, which is 50 at
         // each level.
         dish.DontColor = {2};
         // The two lists cover opposite directions. This pipeline raises the spell damage the hero
         // deals, while the defensive callback below handles hits the hero takes and turns lost
         // life into mana. By the dish text, losing 20 life at the first level's 50 percent
         // returns 10 mana.
         dish.ConditonOkeyOffensivePipelines = {New<AddMagicDamage>()};
         dish.CuisineDefensiveHitCallbacks = {HurtingToMana::Instance};
     }},
    {"SplitBullet",
     &Table::SplitBullet,
     "奶油蛭排",
     800,
     &Recipes::RecipePage_Leech,
     {{&IngredientDatas::LeechMeat, 6}},
     "若武器或召喚物會發射子彈，則每次射擊增加{0}顆子彈， 但每顆子彈傷害降低{1}%。",
     {{0, {2, 70}}, {2000, {2, 68}}, {3000, {2, 66}}, {4000, {2, 64}}, {5000, {2, 60}}}},
    {"CoronaVirus",
     &Table::CoronaVirus,
     "蝙蝠湯",
     800,
     &Recipes::RecipePage_BatSoup,
     {{&IngredientDatas::BatMeat, 10}},
     "近戰擊中使目標獲得疫病載體，使之受到的所有傷害增加{0}%。 "
     "疫病載體附著的敵人死亡後，會將身上的所有持續傷害轉移到附近另一個敵人身上。",
     {{0, {15}}, {2000, {30}}, {4000, {50}}, {6000, {70}}, {8000, {90}}},
     [](CuisineData& dish) { dish.Effects = {New<CoronaVirus>()}; }},
    {"AutoCharge",
     &Table::AutoCharge,
     "烤吸鰻",
     800,
     &Recipes::RecipePage_Lampry,
     {{&IngredientDatas::LampreyMeat, 12}},
     "手持可以蓄氣的武器時，可以自動蓄氣，並提升蓄氣速度{0}%。",
     {{0, {30}}, {2000, {60}}, {3000, {100}}, {4000, {200}}, {5000, {1000}}}},
    {"DoubleWeapon",
     &Table::DoubleWeapon,
     "雙重極蝦",
     800,
     &Recipes::RecipePage_CrawFish,
     {{&IngredientDatas::CrawFishMeat, 3}},
     "增加{0}%副手武器傷害，主手與副手將會同時攻擊。",
     {{0, {5}}, {1500, {6}}, {2000, {7}}, {3000, {8}}, {5000, {10}}},
     [](CuisineData& dish) {
         // The qualified name is the condition class, not the table member of the same name that
         // this row points to. It also gates the pipeline below, so the off-hand bonus applies
         // only while the condition holds.
         dish.Conditions = {New<pellorin::DoubleWeapon>()};
         dish.ConditonOkeyOffensivePipelines = {New<DoubleWeaponOffensive>()};
     }},
    {"ShieldSmashRecipe",
     &Table::ShieldSmashRecipe,
     "燒酒螺",
     900,
     &Recipes::RecipePage_SnailKing,
     {{&IngredientDatas::SnailKingMeat, 4}},
     "盾牌的盾擊獲得衝擊波，造成{0}+舉盾期間吸收的傷害 {1}倍傷害。",
     {{0, {10, 10}}, {2000, {20, 10}}, {4000, {30, 10}}, {6000, {60, 10}}, {8000, {150, 10}}},
     [](CuisineData& dish) {
         dish.DontColor = {1};
         auto wave = New<AttackData2>();
         // The second argument is a plain factor applied to the damage absorbed while blocking.
         // Absorbing 30 gives 30 x 10 = 300, to which the text adds the flat value, 10 at the
         // first level, for 310. The factor is 10 at each level, so it is fixed here; if the
         // levels change, this has to follow.
         wave->Damage = RangeScalar::Of(New<ByShieldSmash>(), 10);
         wave->IsMelee = wave->IsShield = true;
         wave->CanAttackBullet = false;
         dish.Conditions = {New<IsShield>()};
         dish.Effects = {New<TriggerAttack>(wave)};
     }},
    {"Supervise",
     &Table::Supervise,
     "綜合魚大骨湯",
     900,
     &Recipes::RecipePage_FishBoneSoup,
     {{&IngredientDatas::PiranhaMeat, 2}, {&IngredientDatas::ChainFishMeat, 1}},
     "裝備鐮刀時，「下」＋「攻擊」可鞭打自身的召喚物促進其工作意願，提升召喚物{0}%攻擊速度與{1}%"
     "移動速度持續數秒。",
     {{0, {50, 16}}, {2000, {150, 25}}, {3000, {200, 30}}, {4000, {300, 50}}, {5000, {400, 100}}},
     [](CuisineData& dish) {
         auto whip = New<AttackData2>(3);
         whip->HitCooldown = 0.6f;
         // Turns the whip on the hero's own minions. The custom hit below then stands for the
         // speed boost the dish promises.
         whip->ToHeroMinions = true;
         whip->CustomHit = New<SuperviseEffectHitCallback>();
         auto lash = New<SwordArt>(SwordArt::Kind::Standing, whip);
         // The level values of this dish are speed percentages, 50 and 16 at the first level, and
         // not damage. The lash is therefore set to kOwn instead of a position in those values.
         lash->Index = TriggerAttack::kOwn;
         dish.ActiveFxPath = "none";
         dish.Conditions = {New<IsScythe>(), New<ComboInput>(Keys{InputName::MainAttack, InputName::Down})};
         dish.Effects = {lash};
     }},
    {"Impaler",
     &Table::Impaler,
     "鮮魚蓋飯",
     900,
     &Recipes::RecipePage_Impaler,
     {{&IngredientDatas::ChainFishMeat, 3}, {&IngredientDatas::PiranhaMeat, 5}},
     "穿刺：同一發弓箭箭矢，每穿透一個目標，提升{0}%傷害，最多{1}%。",
     {{0, {10, 20}}, {2000, {12, 30}}, {4000, {20, 40}}, {6000, {50, 50}}, {8000, {60, 60}}},
     [](CuisineData& dish) { dish.Effects = {New<ImpalerEffect>()}; }},
    {"FiolaR",
     &Table::FiolaR,
     "鏈魚鱗片握壽司",
     2000,
     &Recipes::RecipePage_SlashStorm,
     {{&IngredientDatas::ChainFishMeat, 4}},
     "幻影瞬閃：數秒不使用劍攻擊將累積能量，以另一個近戰攻擊與瞬閃同時擊中敵人，發動幻影瞬閃將斬擊 {0}% "
     "傷害擴散至周圍的敵人。",
     {{0, {50}}, {2500, {70}}, {3000, {100}}, {4000, {150}}, {5000, {200}}},
     [](CuisineData& dish) {
         dish.ActiveFxPath = "none";
         dish.Conditions = {New<FiolaRReady>()};
         // By the dish text, the hit spreads a percentage of the slash damage to nearby enemies:
         // at the first level's 50, a slash of 200 spreads 100. The condition above keeps this
         // back until the charge is ready.
         dish.Effects = {New<FiolRHit>()};
     }},
    {"Capitalist",
     &Table::Capitalist,
     "黃金電池煎餃",
     2000,
     &CookBooks::LabCusineMenu,
     {{&IngredientDatas::DroneBattery, 3}},
     "電力超載：增加魔法傷害{0}%，但損耗魔力增加{1}% 。",
     {{0, {10, kMoreMana}}, {2000, {20, kMoreMana}}, {4000, {30, kMoreMana}}, {6000, {40, kMoreMana}}},
     [](CuisineData& dish) {
         dish.DontColor = {1};
         // The extra mana cost shown in the levels is a constant of this same class, passed on
         // through kMoreMana, so the text follows when the constant changes.
         dish.ConditonOkeyOffensivePipelines = {New<CapitalistEffect>("Fx")};
     }},
    {"ElectricChainVruna",
     &Table::ElectricChainVruna,
     "銀絲卷",
     500,
     &CookBooks::LabCusineMenu,
     {{&IngredientDatas::DroneSkin, 6}},
     "通電體質：鉤索勾到敵人時，對敵人持續造成{0}點閃電傷害。 "
     "主動啟用鉤索的飛行到定位後，產生一個{1}點傷害範圍閃電衝擊波。",
     {{0, {10, 40}}, {2000, {20, 60}}, {3000, {30, 100}}, {4000, {40, 200}}, {5000, {40, 250}}},
     [](CuisineData& dish) {
         dish.IsForChain = true;
         dish.ActiveFxPath = "none";
     }},
    {"AxeThrow",
     &Table::AxeThrow,
     "紅燒機翅",
     900,
     &Recipes::RecipePage_AxeSpin,
     {{&IngredientDatas::DroneWing, 5}, {&IngredientDatas::DroneSkin, 5}},
     "輸入「下」與「主手攻擊」，利用斧頭迴轉無視牛頓的理論，在空中停滯一段時間。造成{0}+主手武器{1}%傷害。",
     {{0, {6, 25}}, {2000, {8, 30}}, {4000, {15, 37.5f}}, {6000, {30, 42.5f}}, {8000, {40, 45}}},
     [](CuisineData& dish) {
         dish.DontColor = {1};
         auto record = Record(6, 0.25f, 0.22f);
         record->IsAxe = true;
         auto spin = New<SwordArt>(SwordArt::Kind::Hanging, record);
         // Unlike the other sword arts in this table, the weapon share here grows with the level,
         // from 25 to 45 percent, so its position must be given. At the third level, {15, 37.5}, a
         // main weapon damage of 80 gives 15 + 30 = 45.
         spin->ShareIndex = 1;
         dish.ActiveFxPath = "none";
         dish.Conditions = {New<IsAxe>(), New<ComboInput>(Keys{InputName::MainAttack, InputName::Down})};
         dish.Effects = {spin};
     }},
    {"SkeletonSpike",
     &Table::SkeletonSpike,
     "烤機皮",
     900,
     &Recipes::RecipePage_BoneSpike,
     {{&IngredientDatas::DroneSkin, 5}},
     "骨刺靈氣：召喚物成長到最大時，獲得額外的骨頭刺針，刺傷碰撞到的敵人，造成{0}點傷害。",
     {{0, {30}}, {2000, {40}}, {3000, {55}}, {4000, {69}}, {5000, {90}}}},
    {"WeaknessSpot",
     &Table::WeaknessSpot,
     "串燒鐵蛋",
     900,
     &Recipes::RecipePage_WeakSpot,
     {{&IngredientDatas::DroneEye, 3}, {&IngredientDatas::DroneSkin, 3}},
     "弱點狙擊：顯示敵人的弱點，以弓箭擊中該點，將增加該弓箭{0}%傷害",
     {{0, {15}}, {2000, {20}}, {3000, {30}}, {4000, {40}}, {5000, {50}}, {6000, {60}}},
     [](CuisineData& dish) { dish.Effects = {New<WeaknessSpotEffect>()}; }},
    {"ShieldEmp",
     &Table::ShieldEmp,
     "鐵板豆腐",
     900,
     &Recipes::RecipePage_ShieldPulse,
     {{&IngredientDatas::PaulseDroneBattery, 2}, {&IngredientDatas::DroneSkin, 3}},
     "若在舉盾0.5秒內格檔成功，將產生{0}+盾牌護盾{1}%點傷害的脈衝反擊， 暈眩附近的敵人。",
     {{0, {50, 60}}, {1500, {60, 66}}, {2000, {70, 72}}, {3000, {80, 90}}, {5000, {100, 120}}},
     [](CuisineData& dish) {
         dish.IsDefensive = true;
         dish.DontColor = {1};
         dish.ActiveFxPath = "none";
         dish.Conditions = {ShieldEmpEffect::Instance};
         // The same shared instance is both the condition and the defensive callback. What it
         // records when a hit is blocked is thus there when the condition is asked; separate
         // objects would lose that link.
         dish.CuisineDefensiveHitCallbacks = {ShieldEmpEffect::Instance};
     }},
    {"SpearThrust",
     &Table::SpearThrust,
     "炸機排",
     900,
     &Recipes::RecipePage_SpearRain,
     {{&IngredientDatas::Droneheart, 2}, {&IngredientDatas::DroneSkin, 3}},
     "長矛突刺：使用槍矛類武器在衝刺時攻擊，向前方發動長矛突刺，造成{0}+主手武器{1}%傷害。",
     {{0, {100, 50}}, {2000, {200, 50}}, {3000, {300, 50}}, {4000, {350, 50}}, {5000, {400, 50}}},
     [](CuisineData& dish) {
         dish.DontColor = {1};
         // Half the main weapon's damage is added at each level, so 0.5f is fixed while the flat
         // part climbs from 100 to 400. At the second level a weapon damage of 80 gives 200 + 40 =
         // 240.
         auto thrust = Record(100, 0.5f, 0.25f);
         thrust->IsSpear = thrust->HitStuck = true;
         thrust->Sfx = "event:/FoodEffects/SpearThrustHit";
         dish.ActiveFxPath = "none";
         // IsSpear separates this from DaggerDash, which uses the same keys. SpearRain shares the
         // weapon but needs down instead of roll, so the two spear dishes do not answer to the
         // same input.
         dish.Conditions = {SpearThrustData::Instance, New<IsSpear>(),
                            New<ComboInput>(Keys{InputName::MainAttack, InputName::Roll})};
         dish.Effects = {New<SwordArt>(SwordArt::Kind::Lunging, thrust)};
     }},
    {"ChainLightening",
     &Table::ChainLightening,
     "香鈷機湯",
     900,
     &Recipes::RecipePage_ChainLightling,
     {{&IngredientDatas::DroneCore, 5}, {&IngredientDatas::DroneSkin, 3}},
     "連鎖閃電：於法杖施放地點與自身位置之間形成閃電連線，造成{0}傷害；增加施法距離。",
     {{0, {20}}, {1500, {30}}, {2000, {55}}, {3000, {70}}, {5000, {90}}},
     [](CuisineData& dish) { dish.ActiveFxPath = "none"; }},
    {"DotStack",
     &Table::DotStack,
     "炸機腿",
     900,
     &Recipes::RecipePage_DotStack,
     {{&IngredientDatas::DroneLeg, 3}, {&IngredientDatas::DroneSkin, 3}},
     "刀刀見骨：成為奈米機械病毒的帶原者。每次近戰武器擊中附加對方一層病毒感染；每層病毒感染造成每秒{0}"
     "點持續傷害，最多{1}層。",
     {{0, {6, 10}}, {2000, {10, 10}}, {4000, {20, 11}}, {6000, {30, 12}}, {8000, {40, 12}}},
     [](CuisineData& dish) {
         // The melee test goes into OffensiveConditions here, while Whiplash puts the same test
         // into Conditions. No other row fills this list, so keep the difference in mind when
         // copying a row.
         dish.OffensiveConditions = {New<IsMelee>()};
         // Layers add up to the stated maximum: at the first level 10 layers of 6 make 60 damage
         // per second, at the last 12 layers of 40 make 480.
         dish.OffensiveHitCallbacksWhenConditionOkay = {New<DotStack>()};
     }},
    {"ChainMelee",
     &Table::ChainMelee,
     "食人兔肉羹",
     900,
     &CookBooks::SnowCusineMenu,
     {{&IngredientDatas::RabbitMeat, 6}},
     "使用鉤索武器勾住敵人並飛過去後，強化近戰傷害{0}% 與攻速{1}% 持續 {2}秒。",
     {{0, {30, 100, 3}},
      {2000, {40, 120, 3}},
      {3000, {60, 150, 4}},
      {4000, {80, 200, 5}},
      {5000, {100, 250, 5}}},
     [](CuisineData& dish) {
         dish.IsForChain = true;
         // Holds during the boosted period after a chain flight, whose length in seconds is the
         // third level value, 3 at first and 5 at the top two levels.
         dish.Conditions = {New<IsChainMeleeActive>()};
     }},
    {"GlassCannon",
     &Table::GlassCannon,
     "闇黑糖冰棒",
     900,
     &CookBooks::SnowCusineMenu,
     {{&IngredientDatas::WendigoMeat, 2}, {&IngredientDatas::IceBirdMeat, 2}},
     "禁忌契約：增加所有造成的傷害{0}%、增加所有受到的傷害{1}點。",
     {{0, {50, 10}}, {2000, {60, 12}}, {4000, {65, 13}}, {6000, {70, 14}}, {8000, {80, 15}}}},
    {"Frenzy",
     &Table::Frenzy,
     "嗜血叉燒包",
     900,
     &Recipes::RecipePage_Frenzy,
     {{&IngredientDatas::RabbitMeat, 5}},
     "每次以彈藥類槍械武器開槍擊中，增加{0}%開槍速度，最多{1}%。 效果隨時間消失。",
     {{0, {5, 50}}, {2000, {6, 57}}, {3000, {7, 64}}, {4000, {8, 71}}, {5000, {9, 75}}},
     [](CuisineData& dish) {
         // The gain per hit and its cap are separate values. At the first level 5 percent per hit
         // reaches the cap of 50 after ten hits; at the second, nine hits give 54 and the tenth
         // stops at 57, provided nothing fades in between.
         dish.Effects = {New<FrenzyEffect>()};
         dish.FxStacks = {"Mask/Fx", "Lerp"};
     }},
    {"ShieldDash",
     &Table::ShieldDash,
     "冰鳥剉冰",
     900,
     &Recipes::RecipePage_IceBirdIce,
     {{&IngredientDatas::IceBirdMeat, 2}},
     "使用盾牌類武器在衝刺時以副手攻擊，向前方發動盾牌衝擊，造成{0}+盾牌護盾{1}% "
     "點傷害。對暈眩的目標增加{2}% 傷害。",
     {{0, {20, 200, 200}},
      {2000, {25, 200, 200}},
      {3000, {30, 200, 200}},
      {4000, {35, 200, 200}},
      {5000, {50, 200, 200}}},
     [](CuisineData& dish) {
         dish.DontColor = {1, 2};
         auto dash = New<AttackData2>();
         // The factor 2 is the 200 percent of shield value from the levels, which is the same at
         // each of them. A shield value of 40 gives 80, plus the first level's flat 20, for 100.
         dash->Damage = RangeScalar::Of(New<ShieldShield>(), 2);
         dash->HitCooldown = 0.25f;
         dash->HitStuck = dash->IsShield = dash->IsMelee = true;
         // Here 200 is a whole percentage, unlike the factor 2 above. Against a stunned target it
         // adds twice the damage on top, so 100 becomes 300. It repeats position 2 of the levels
         // and must be changed with them.
         dash->PipelineNodes = {New<IncreaseDamageIfTargetStunning>(200)};
         dish.ActiveFxPath = "none";
         dish.Conditions = {SpearThrustData::Instance, New<IsShield>(),
                            New<ComboInput>(Keys{InputName::SubAttack, InputName::Roll})};
         dish.Effects = {New<SwordArt>(SwordArt::Kind::Lunging, dash)};
     }},
    {"SkeletonMastery",
     &Table::SkeletonMastery,
     "死冥叉燒麵",
     900,
     &Recipes::RecipePage_NecroNoodle,
     {{&IngredientDatas::WendigoMeat, 2}, {&IngredientDatas::RabbitMeat, 2}},
     "鐮刀招喚物增加{0}隻最大數量、{1}%最大生命。",
     {{0, {1, 10}}, {2000, {2, 20}}, {4000, {3, 60}}, {6000, {4, 100}}, {8000, {5, 200}}}},
    {"DoubleBarrel",
     &Table::DoubleBarrel,
     "蘋果派",
     900,
     &Recipes::RecipePage_ApplePie,
     {{&IngredientDatas::Apple, 3}},
     "雙響砲：每次射擊增加{0}顆子彈與彈藥消耗，限彈匣槍械使用。",
     {{0, {1}}},
     [](CuisineData& dish) { dish.DontColor = {0}; }},
    {"SwordGod",
     &Table::SwordGod,
     "元素聖代",
     900,
     &Recipes::RecipePage_SwordSundae,
     {{&IngredientDatas::IceElemental, 2},
      {&IngredientDatas::FireOrb, 2},
      {&IngredientDatas::DroneBattery, 2}},
     "以不同的劍技擊中敵人，元素劍技將附加額外傷害與係數數秒： 〈鐵瀑斬〉增加{0}+主手{1}% "
     "傷害；〈昇龍斬〉增加{2}+主手{3}% 傷害；〈雷鳴閃〉增加{4}+主手{5}% 傷害；〈圓水斬〉增加{6}+主手{7}% "
     "傷害； 並使〈昇龍斬〉、〈瞬閃〉與〈雷鳴閃〉不用著地也能再次發動。",
     {{0, {1, 10, 5, 10, 10, 10, 10, 10}},
      {2000, {10, 15, 20, 15, 15, 15, 20, 15}},
      {3000, {20, 20, 25, 20, 25, 20, 30, 20}},
      {4000, {30, 40, 30, 40, 20, 40, 40, 40}},
      {5000, {50, 100, 40, 100, 30, 100, 50, 100}}},
     [](CuisineData& dish) {
         // The odd positions are the weapon percentages; the even ones hold the flat damage of the
         // four elements.
         dish.DontColor = {1, 3, 5, 7};
         // Builds the attack of one element. The index is where its flat damage stands in the
         // level values, and the weapon share is read from the next position. Index 4, for
         // example, reads positions 4 and 5, which are 10 and 10 percent at the first level.
         const auto element = [](const char* path, int index, float hitCooldown, bool hitStuck) {
             // Damage and share start at zero because both are taken from the level values by
             // position, not from the record.
             auto record = Record(0, 0, hitCooldown);
             record->IsSword = true;
             record->HitStuck = hitStuck;
             auto attack = New<TriggerAttack>(record);
             attack->Path = std::string("HitFx_DontMoveWithHand/") + path;
             attack->Index = index;
             // Relies on the level values staying in pairs of flat damage and percentage. A value
             // inserted between them would shift the later elements onto the wrong numbers.
             attack->ShareIndex = index + 1;
             return attack;
         };
         dish.ActiveFxPath = "none";
         dish.Conditions = {New<IsSword>()};
         // The indices 0, 2, 4 and 6 follow the order in which the description names the sword
         // arts, so reordering the text means reordering these too. DevilMayCry takes no position
         // in the level values.
         dish.Effects = {element("FallingIceSlash", 0, 0.2f, false),
                         element("JumperSlashBig", 2, 0.2f, false),
                         element("DashSlashBig/LightlingDashSlash", 4, 0.2f, false),
                         element("Ensuizan", 6, 0.25f, true), New<DevilMayCry>()};
     }},
    {"MagicField",
     &Table::MagicField,
     "魔力湧泉雪花冰",
     800,
     &Recipes::RecipePage_ManaAura,
     {{&IngredientDatas::SnowFlake, 4}, {&IngredientDatas::Apple, 1}},
     "魔力湧泉：魔力充滿的瞬間產生一個法陣，身處其中將會每秒恢復{0}魔力。",
     {{0, {8}}, {2000, {12}}, {3000, {15}}, {4000, {20}}, {5000, {25}}},
     [](CuisineData& dish) { dish.Effects = {New<ManaField>()}; }},
    {"SerialCorpseExplode",
     &Table::SerialCorpseExplode,
     "死冥血花湯",
     2000,
     &Recipes::RecipePage_CorpseExplode,
     {{&IngredientDatas::PaulseDroneBattery, 2}},
     "屍體爆炸也可以引爆附近的靈魂，觸發連鎖反應。",
     {}},
};

}  // namespace

// Returns a view of the table without copying the rows. The array has static storage, so the span
// stays valid after the call, and its length follows the array when rows are added or removed.
std::span<const DishRow> CuisineData2List_c2::Rows() {
    return kRows;
}

}  // namespace pellorin
