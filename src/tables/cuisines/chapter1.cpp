/*
 * Defines the dishes of chapter 1 as one table. A row has the texts, the ingredients, the values
 * of the levels and, in nearly all rows, a small function that fills in how the dish behaves:
 * conditions, effects, callbacks for hits given or taken, and updaters. These functions combine
 * ready-made parts from the cuisine headers, while the helpers at the top build attacks and bullet
 * emitters. `Rows` hands out the table without running the functions; they do their work on the
 * `CuisineData` that they are called with.
 */
#include "bullets/rigid_bullets.h"
#include "cuisine/charge_effects.h"
#include "cuisine/event_conditions.h"
#include "cuisine/guards.h"
#include "cuisine/guavas.h"
#include "cuisine/hero_conditions.h"
#include "cuisine/hero_effects.h"
#include "cuisine/lerp_sources.h"
#include "cuisine/own_attacks.h"
#include "cuisine/poisons.h"
#include "cuisine/shields.h"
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
using Table = CuisineData2List_c1;

// An attack that can hit the same target once a second, unless `cooldown` has another value.
std::shared_ptr<AttackData2> Attack(int damage, float cooldown = 1) {
    // Each call makes a new object, so a dish can set more flags on its attack without changing
    // the attack of another dish.
    auto attack = New<AttackData2>(damage);
    // In seconds. `Attack(8)` can hit the same enemy once a second, `Attack(10, 0.5f)` twice.
    attack->HitCooldown = cooldown;
    return attack;
}

// Emits one cloud of spores per second. A cloud hardly moves, and stays when it hits somebody.
std::shared_ptr<BulletEmitter2> Spores() {
    // What a cloud is like is set on this manager; when and where clouds appear is set on the
    // emitter below. The two are joined at the end.
    auto clouds = New<BulletHellManagerLinner>();
    clouds->Take = 10;
    clouds->MaxCount = 6;
    clouds->CanBeAttack = false;
    // In units. A cloud flies this far in about six seconds. Then the next cloud needs its place, because the
    // pool only has space for six.
    clouds->MaxDistance = 0.5f;
    // This is the damage of the cloud itself. The numbers in the description, a total of 50 in 5
    // seconds at the first level, come from the values in the row of `MushroomHeadRecipe`.
    clouds->AttackData->Damage = 1;
    clouds->Debuffes = {New<MushroomHeadPoison>("FxHitPoison")};
    clouds->BulletEndPrefabPath = "EndFx";
    clouds->BulletPrefabPath = "Bullet_MushroomCloud";
    auto upwards = New<BulletEmitPattern_Aim>();
    // In units per second: 0.5 / 0.08 = 6.25 seconds of flight. Speed, distance, rate and pool
    // size depend on one another. At half this speed a cloud would keep its place for 12.5
    // seconds, about twice as long as a pool of six allows at one cloud per second.
    upwards->Speed = 0.08f;
    upwards->AngleOffset = 90;
    auto spores = New<BulletEmitter2>();
    spores->BulletName = "孢子毒雲";
    // Names an object by its path. The compiler can't check such text, so this path and the others
    // in this file have to change together with the objects they name.
    spores->GunpointPath = "Mask/ProjectileShooter";
    spores->EmissionRateCountPerSeconds = 1;
    spores->EmitPattern = upwards;
    spores->BulletHellManager = clouds;
    return spores;
}

std::shared_ptr<BulletEmitter2RigidBody> WaterArrows() {
    auto arrows = New<BulletEmitter2RigidBody>();
    // The same object as in the `ready` effect of `CrabWaterArrowBuffRecipe`, so the arrows start
    // where that effect is. Change both paths together.
    arrows->GunpointPath = "Mask/CrabWaterArrowBuffSprite/CrabWaterArrowBuffSpriteFx";
    // Three waves at three per second, so a burst is over within about a second, well before the
    // four seconds of cooldown in `CrabWaterArrowBuffRecipe` have passed.
    arrows->TotalWave = 3;
    arrows->EmissionRateCountPerSeconds = 3;
    // Changes the pattern that a new emitter already has, while `Spores` puts in one of its own.
    // `CollidingFx` below is used in the same way.
    arrows->EmitPattern->Speed = 7;
    // At speed 7 an arrow covers this distance in about 0.3 seconds, so the arrows are for enemies
    // close by.
    arrows->Distance = 2;
    arrows->Take = 0;
    arrows->Rotating = Rotating::Constant;
    arrows->PrefabPath_relateToRoot = "BulletCrab";
    arrows->CollidingFx->Path = New<RelativeToPrefab>("EndFx");
    return arrows;
}

// The fields of a row are filled by position. The key repeats the name of the member that the row
// points at, so change both together. Ingredients come with their amounts. Each level pairs a
// number, which starts at 0 and rises, with the values for {0} and {1} in the description: for
// `DoubleJump`, the level at 4000 puts 2 into the text. The function at the end may be left out,
// as in `DoubleJump`, `PoisonMasterRecipe` and `StaffCastSpeedBuffRecipe`; such rows supply just
// texts, ingredients and numbers.
const DishRow kRows[] = {
    {"DoubleJump",
     &Table::DoubleJump,
     "鹽酥大蚊",
     0,
     nullptr,
     {{&IngredientDatas::SimpleRibbonItemToDrop, 3}},
     "可在空中跳躍。空中最大跳躍次數增加{0}次",
     {{0, {0}}, {2000, {1}}, {4000, {2}}, {6000, {3}}}},
    {"SwimFastRecipe",
     &Table::SwimFastRecipe,
     "鹽烤厄魚",
     10,
     &ImportantItems::Doublejump_ItemData,
     {{&IngredientDatas::WholeSimpleFish, 1}},
     "在水中移動的速度增加{0}%",
     {{0, {50}}, {1000, {60}}, {2000, {70}}, {3000, {80}}},
     [](CuisineData& dish) {
         // Limits the effect below to swimming. `HappyWeedRecipe` uses the same effect without a
         // condition, so its speed isn't tied to a place.
         dish.Conditions = {New<InWater>()};
         dish.Effects = {New<IncreaseMovingSpeed>()};
     }},
    {"IncreaseHealthMaxRecipe",
     &Table::IncreaseHealthMaxRecipe,
     "鹽烤蝦",
     50,
     &ImportantItems::Doublejump_ItemData,
     {{&IngredientDatas::PipiShrimp, 1}},
     "增加{0}最大生命",
     {{0, {20}}, {3000, {30}}, {5000, {40}}, {7000, {60}}},
     [](CuisineData& dish) {
         dish.IsDefensive = true;
         dish.Effects = {New<IncreaseHealthMax2>()};
     }},
    {"HappyWeedRecipe",
     &Table::HappyWeedRecipe,
     "快樂草手卷",
     40,
     &ImportantItems::Doublejump_ItemData,
     {{&IngredientDatas::PoisonedLeaf, 3}},
     "增加移動速度{0}%；一切都變得很快，呀呼！",
     {{0, {40}}, {1000, {60}}, {2000, {65}}, {3000, {70}}, {5000, {80}}},
     [](CuisineData& dish) { dish.Effects = {New<IncreaseMovingSpeed>()}; }},
    {"ElectricCounterRecipe",
     &Table::ElectricCounterRecipe,
     "蝸牛切片冷盤",
     50,
     &ImportantItems::Doublejump_ItemData,
     {{&IngredientDatas::SnailMeat, 2}},
     "受到傷害時，產生電流立場反擊敵人。造成{0}傷害",
     {{0, {7}}, {1000, {60}}, {3000, {80}}, {6000, {150}}},
     [](CuisineData& dish) {
         dish.ActiveFxPath = "Mask/ElectricCounterAttack";
         // The dish strikes back for two seconds after the hero was hurt. As the attack below can
         // hit the same enemy every half second, that leaves time for about four hits.
         dish.Conditions = {New<WhenHurt>(2.0f)};
         dish.Effects = {New<TriggerAttack>(Attack(10, 0.5f))};
     }},
    {"BananaMakesYouStrongRecipe",
     &Table::BananaMakesYouStrongRecipe,
     "炸香蕉",
     60,
     &ImportantItems::Doublejump_ItemData,
     {{&IngredientDatas::Banana, 1}},
     "近戰武器擊中敵人時，附帶額外{0}點傷害",
     {{0, {3}}, {1000, {6}}, {2000, {9}}, {3000, {18}}, {4000, {36}}, {5000, {72}}},
     [](CuisineData& dish) {
         dish.OffensiveConditions = {New<IsMelee>()};
         // The 0 lines up with {0} in the description, 3 extra points at the first level and 72 at
         // the last. `AxeMasterRecipe` passes 1, because there the damage is {1}.
         dish.ConditonOkeyOffensivePipelines = {New<AddDamage>(0, "BananaHit (1)")};
     }},
    {"SharpnessBlade",
     &Table::SharpnessBlade,
     "炭烤蝦鉗",
     60,
     &ImportantItems::Doublejump_ItemData,
     {{&IngredientDatas::ShrimpSickle, 1}},
     "不攻擊一段時間後，下次近戰傷害增加{0}點",
     {{0, {15}}, {1000, {80}}, {2000, {150}}, {3000, {300}}, {4000, {450}}, {5000, {600}}},
     [](CuisineData& dish) {
         // The conditions work together: two seconds without an attack, and then a melee attack.
         // An arrow after the same pause gets no bonus.
         dish.Conditions = {New<DontAttackUntil>(2, "ShrimpClaw"), New<IsMelee>()};
         dish.ConditonOkeyOffensivePipelines = {New<Add>("HitFx")};
     }},
    {"PoisonHitRecipe",
     &Table::PoisonHitRecipe,
     "香烤蛙腿",
     60,
     &ImportantItems::Doublejump_ItemData,
     {{&IngredientDatas::RawToad, 1}},
     "近戰擊中附加<劇毒手汗>：{1}秒造成共{0}點的持續傷害",
     {{0, {25, 5}}, {1000, {50, 5}}, {2000, {100, 5}}, {3000, {150, 5}}, {5000, {200, 5}}},
     [](CuisineData& dish) {
         dish.Conditions = {New<IsMelee>()};
         // In this row the total damage comes first and the seconds second: {25, 5} means 25
         // points in 5 seconds, or 5 a second. `PoisonArrowRecipe`, `MushroomHeadRecipe` and
         // `DaggerBleedBuffRecipe` have the seconds first, so don't copy values between them
         // unchanged.
         dish.OffensiveHitCallbacksWhenConditionOkay = {New<ToadPoison>("PoisonHit_PoisonGas02Fx")};
     }},
    {"HealthRegenerationGuavaJuiceRecipe",
     &Table::HealthRegenerationGuavaJuiceRecipe,
     "芭樂汁",
     50,
     &ImportantItems::Doublejump_ItemData,
     {{&IngredientDatas::Guava, 1}},
     "每十秒恢復生命{0}點",
     {{0, {3}}, {2000, {4}}, {3000, {5}}, {4000, {6}}, {5000, {7}}},
     [](CuisineData& dish) {
         dish.IsDefensive = true;
         // Takes no period, unlike in `HitHealthRegenerationRecipe`. The description gives it as
         // ten seconds, so the first level restores 3 points every ten seconds.
         dish.Effects = {New<HealthRegenerationEffect>()};
     }},
    {"LighteningTrailRecipe",
     &Table::LighteningTrailRecipe,
     "嬸婆的密傳蝸牛煨湯",
     40,
     &ImportantItems::Doublejump_ItemData,
     {{&IngredientDatas::SnailSlime, 2},
      {&IngredientDatas::SnailMeat, 1},
      {&IngredientDatas::Pelko_Glass, 1}},
     "沿路產生造成{0}點傷害的閃電路徑",
     {{0, {8}}, {1000, {50}}, {2000, {100}}, {3000, {200}}},
     [](CuisineData& dish) {
         dish.ActiveFxPath = "none";
         dish.Effects = {New<TriggerAttack>(Attack(8))};
     }},
    {"DoubleHitRecipe",
     &Table::DoubleHitRecipe,
     "雙重極蟹",
     60,
     &CookBooks::Boss1,
     {{&IngredientDatas::CrabClaw, 2}},
     "以不同來源的近戰攻擊同時擊中敵人時，提升第二擊的傷害{0}%。",
     {{0, {50}}, {1000, {80}}, {3000, {100}}, {5000, {200}}},
     [](CuisineData& dish) {
         // `Conditions` takes bare checkers, as in most rows, and also whole conditions like this
         // one. The long form is needed to reach further fields, such as `FxActive` in
         // `DoubleHitImprovedRecipe`.
         auto striking = New<CuisineCondition>();
         striking->Checker = New<IsMelee>();
         dish.Conditions = {striking};
         // The same object is updater and hit callback, so the hits it is told about and the time
         // that passes act on one state. Two separate objects would know nothing of each other,
         // and a second hit couldn't be matched with the first.
         dish.Updaters = {DoubleHitCondition::Instance};
         dish.Hitcallbacks = {DoubleHitCondition::Instance};
         dish.ConditonOkeyOffensivePipelines = {New<DoubleHitEffect>("FxHit")};
     }},
    {"HitHealthRegenerationRecipe",
     &Table::HitHealthRegenerationRecipe,
     "史萊姆羊羹",
     60,
     &CookBooks::Boss1,
     {{&IngredientDatas::SlimeGlue, 2}},
     "受傷後數秒內，恢復生命{0}",
     {{0, {10}}, {3000, {12}}, {5000, {15}}, {6000, {20}}},
     [](CuisineData& dish) {
         dish.IsDefensive = true;
         dish.ActiveFxPath = "Mask/HitHealthRegenerationFx/HealthRegeneration";
         // One constant for both uses, so that the healing takes as long as the condition holds.
         // At the first level, 10 points in 6 seconds are about 1.7 a second.
         constexpr float kSeconds = 6;
         dish.Conditions = {New<WhenHurt>(kSeconds)};
         dish.Effects = {New<HealthRegenerationEffect>(kSeconds)};
     }},
    {"CrabWaterShieldRecipe",
     &Table::CrabWaterShieldRecipe,
     "螃蟹濃湯",
     40,
     &CookBooks::Boss1,
     {{&IngredientDatas::CrabJuice, 1}, {&IngredientDatas::CrabMeat, 1}},
     "產生可觸發{0}傷害的環繞水盾，受到傷害將會消失數秒。",
     {{0, {8}}, {2000, {40}}, {4000, {80}}, {6000, {150}}},
     [](CuisineData& dish) {
         dish.IsDefensive = true;
         dish.ActiveFxPath = "Mask/CrabWaterShield";
         // Works as a pair with the callback below: losing health adds to a counter, and the
         // shield is gone until the counter has run out, here after 3 seconds. Without the
         // callback nothing would make the shield disappear.
         dish.Conditions = {New<DontLosingHealth>()};
         dish.CuisineDefensiveHitCallbacks = {New<AddCounterWhenLosingHealth>(3)};
         dish.Effects = {New<TriggerAttack>(Attack(10))};
     }},
    {"ExplodeHandRecipe",
     &Table::ExplodeHandRecipe,
     "龍果萊姆凍",
     70,
     &CookBooks::Boss1,
     {{&IngredientDatas::FireOrb, 1}, {&IngredientDatas::SlimeGlue, 1}},
     "擊中產生{0}點傷害的小爆炸",
     {{0, {3}}, {1000, {6}}, {2000, {9}}, {4000, {12}}, {5000, {15}}},
     [](CuisineData& dish) {
         // The explosion has an attack of its own, so its sound and its power to ignite gasoline
         // belong to it and not to the blow that sets it off.
         auto explosion = Attack(3);
         explosion->CanIgniteGasoline = true;
         explosion->Sfx = "event:/Hit/Burn";
         // The row has no conditions, so the explosion isn't limited to melee weapons.
         dish.OffensiveHitCallbacksWhenConditionOkay = {New<ExplodingHit>("Explode", explosion)};
     }},
    {"CrabWaterArrowBuffRecipe",
     &Table::CrabWaterArrowBuffRecipe,
     "沙茶炒螃蟹",
     70,
     &CookBooks::Boss1,
     {{&IngredientDatas::CrabMeat, 2}, {&IngredientDatas::SlimeGlue, 1}},
     "每隔數秒，成功擊中敵人時發射數發水箭。造成{0}傷害",
     {{0, {5}}, {1000, {70}}, {2000, {100}}, {3000, {150}}, {6000, {200}}},
     [](CuisineData& dish) {
         dish.ActiveFxPath = "none";
         ConditionFx ready;
         ready.Path = "Mask/CrabWaterArrowBuffSprite/CrabWaterArrowBuffSpriteFx";
         ready.RelativeTo = ConditionFx::PathRelativeTo::HeroAnimator;
         // The arrows need both: the four seconds must be over, and an attack must hit. `ready`
         // belongs to the cooldown, so the effect tells the player about the waiting time and not
         // about the hit.
         dish.Conditions = {New<Coolodwn>(4, ready), New<WhenHit>()};
         dish.Updaters = {WaterArrows()};
     }},
    {"MushroomHeadRecipe",
     &Table::MushroomHeadRecipe,
     "綜合菇野菜湯",
     50,
     &CookBooks::Boss1,
     {{&IngredientDatas::MushroomCap, 2},
      {&IngredientDatas::MushroomSpore, 1},
      {&IngredientDatas::MushroomSpore_Young, 1}},
     "長出一朵香菇，向身後釋放孢子毒雲；{0}秒內共造成{1}傷害",
     {{0, {5, 50}}, {1000, {5, 100}}, {3000, {5, 200}}, {5000, {5, 300}}},
     [](CuisineData& dish) { dish.Updaters = {Spores()}; }},
    {"BiggerHackBuffRecipe",
     &Table::BiggerHackBuffRecipe,
     "燒烤魎光菇",
     70,
     &CookBooks::Boss1,
     {{&IngredientDatas::GlowshRoom, 3}},
     "讓武器的攻擊範圍變大、並提升槍矛類武器{0}%傷害",
     {{0, {10, 50}}, {1000, {20, 50}}, {2000, {30, 50}}, {3000, {40, 50}}, {4000, {50, 50}}},
     [](CuisineData& dish) { dish.Effects = {New<IncreaseWeaponSize>(20), New<IncreaseDamageToSpear>()}; }},
    {"SwordJumperSlashRecipe",
     &Table::SwordJumperSlashRecipe,
     "火龍能量飲",
     70,
     &CookBooks::Boss1,
     {{&IngredientDatas::FireOrb, 1}},
     "使用刀劍類武器按下「上」+「攻擊」，能發動劍技：昇龍斬。傷害隨著所持武器成長，最低造成{0}點傷害。",
     {{0, {3, 50}}, {1000, {80, 50}}, {2000, {100, 50}}, {3000, {120, 50}}, {4000, {160, 50}}},
     [](CuisineData& dish) {
         dish.ActiveFxPath = "none";
         dish.Conditions = {New<IsSword>(), New<ComboInput>(Keys{InputName::Up, InputName::MainAttack})};
         // The 3 is the least damage and equals {0} of the first level. The five sword arts in
         // this table all follow this rule, so change the argument and the level together.
         dish.Effects = {
             New<SwordArt>(SwordArt::Kind::Rising, 3.0f, 0.4f, 0.2f, "event:/HeroSwordArt/JumperSlash")};
     }},
    {"WaterShieldRecipe",
     &Table::WaterShieldRecipe,
     "蝦殼抓餅",
     50,
     &Recipes::RecipePage_WaterShield,
     {{&IngredientDatas::SlimeGlue, 1}, {&IngredientDatas::PipiShrimp, 1}},
     "獲得一個小水盾，阻擋最多{0}點自身前方的彈幕攻擊，若承受過多子彈，水盾會短暫消失。",
     {{0, {50, 50}}, {1000, {60, 50}}, {2000, {65, 50}}, {3000, {70, 50}}},
     [](CuisineData& dish) {
         dish.IsDefensive = true;
         auto shield = New<DefensiveData>();
         shield->Path = "Hand/WaterShield (1)/Sprite/DamagerReciever";
         // The object that is switched here is the parent of the one in `Path`, so picture and
         // receiver belong to the same branch. The "(1)" is part of the object's name.
         shield->AliveFxToggles = {{"Hand/WaterShield (1)/Sprite", "On/Off"}};
         dish.ActiveFxPath = "none";
         dish.Effects = {shield};
     }},
    {"EnSuiZanRecipe",
     &Table::EnSuiZanRecipe,
     "快炒河蜆",
     80,
     &CookBooks::Boss2,
     {{&IngredientDatas::Clam, 1}},
     "裝備刀劍類武器，在空中攻擊時可發動〈圓水斬〉，最低造成{0}點傷害",
     {{0, {15, 50}}, {1000, {90, 50}}, {2000, {150, 50}}, {4000, {200, 50}}, {6000, {350, 50}}},
     [](CuisineData& dish) {
         dish.ActiveFxPath = "none";
         // The other four sword arts ask for a combination of keys. This one needs none, since
         // being in the air with a sword takes its place.
         dish.Conditions = {New<IsSword>(), New<InAir>()};
         dish.Effects = {
             New<SwordArt>(SwordArt::Kind::Turning, 15.0f, 0.5f, 0.2f, "event:/HeroSwordArt/Ensuizan")};
     }},
    {"WaveAxeBuffRecipe",
     &Table::WaveAxeBuffRecipe,
     "水精靈蜆湯",
     80,
     &CookBooks::Boss2,
     {{&IngredientDatas::Clam, 1}},
     "裝備斧頭時發出水衝擊波，製造額外{0}傷害",
     {{0, {2, 50}}, {1000, {6, 50}}, {2000, {15, 50}}, {4000, {20, 50}}, {6000, {40, 50}}},
     [](CuisineData& dish) {
         dish.Conditions = {New<IsAxe>()};
         auto wave = Attack(2);
         // Marks the wave as a melee attack, although it is water and not the axe itself, so that
         // checks for melee accept it.
         wave->IsMelee = true;
         // Replaces the fixed 2 from `Attack` with damage that also depends on the main weapon, so
         // it has to come after that call. The base stays 2, as in the first level.
         wave->Damage = RangeScalar::OfMainWeapon(2, 0.2f);
         dish.Effects = {New<TriggerAttack>(wave)};
     }},
    {"HitToGenerateExpRecipe",
     &Table::HitToGenerateExpRecipe,
     "悟道菇乾",
     110,
     &Recipes::RecipePage_EnlightenMushroom,
     {{&IngredientDatas::EnlightMushroom, 2}},
     "每擊中{0}次，產生可恢復生命的能量。",
     {{0, {15, 50}},
      {1000, {15, 50}},
      {2000, {13, 50}},
      {3000, {12, 50}},
      {4000, {11, 50}},
      {5000, {10, 50}}},
     [](CuisineData& dish) {
         dish.IsDefensive = true;
         // Here a smaller value is better, because {0} is the number of hits needed. With 15, a
         // hundred hits give energy 6 times; with 10, at the last level, 10 times.
         dish.OffensiveHitCallbacksWhenConditionOkay = {New<GainHealthRecoverPoint>()};
     }},
    {"BowChargeBuffRecipe",
     &Table::BowChargeBuffRecipe,
     "香炒觸手",
     80,
     &CookBooks::Boss2,
     {{&IngredientDatas::LaserEyeHand, 3}},
     "拉滿弓時，提升{0}%弓箭傷害，並提高{1}%移動速度。",
     {{0, {40, 50}}, {1000, {42, 50}}, {3000, {44, 50}}, {5000, {48, 50}}, {7000, {50, 50}}},
     [](CuisineData& dish) {
         // The additional damage of this dish is in bows.cpp.
         dish.Conditions = {New<WhenBowFullCharged>(), New<IsBowOrArrow>()};
         // The 1 lines up with {1} in the description, the speed, which is 50% at every level. {0}
         // is the bonus for arrows.
         dish.Effects = {New<IncreaseMovingSpeed>(1)};
     }},
    {"WaterSpearBuffRecipe",
     &Table::WaterSpearBuffRecipe,
     "激流蜆精",
     80,
     &CookBooks::Boss2,
     {{&IngredientDatas::Clam, 1}},
     "使用長槍攻擊時，從體內噴射出水柱攻擊敵人，造成{0}點傷害",
     {{0, {12, 50}}, {1000, {15, 50}}, {2000, {30, 50}}, {4000, {45, 50}}, {6000, {60, 50}}},
     [](CuisineData& dish) {
         dish.Conditions = {New<IsSpear>()};
         auto jet = Attack(12);
         // Both flags are set, so the jet counts as a spear attack too. That is what `IsSpear`
         // looks for, which `SpearMasterRecipe` also uses for its bonus.
         jet->IsMelee = jet->IsSpear = true;
         jet->Damage = RangeScalar::OfMainWeapon(12, 0.2f);
         dish.Effects = {New<TriggerAttack>(jet)};
     }},
    {"PoisonArrowRecipe",
     &Table::PoisonArrowRecipe,
     "炸蛛排",
     70,
     &CookBooks::Boss2,
     {{&IngredientDatas::SpiderMeat, 2}},
     "所有類型的傷害都會附帶中毒效果，擊中{0}秒內共造成{1}點持續傷害",
     {{0, {8, 64}}, {1000, {8, 100}}, {2000, {8, 200}}, {4000, {8, 300}}},
     [](CuisineData& dish) {
         // Has no conditions, because the description promises poison for damage of every type.
         // The seconds come first in the levels: {8, 64} is 64 points in 8 seconds, or 8 a second.
         dish.OffensiveHitCallbacksWhenConditionOkay = {New<SpiderPoison>("PoisonHit_PoisonGas02Fx")};
     }},
    {"DaggerBleedBuffRecipe",
     &Table::DaggerBleedBuffRecipe,
     "烤螳螂爪",
     80,
     &CookBooks::Boss2,
     {{&IngredientDatas::MantisClaw, 1}},
     "使用匕首一段時間不攻擊、擊中{0}秒內共造成{1}點持續傷害",
     {{0, {4, 200}}, {1000, {4, 300}}, {2000, {4, 450}}, {3000, {4, 500}}, {4000, {4, 600}}},
     [](CuisineData& dish) {
         // The dagger has to rest for two seconds before a hit causes bleeding, so quick stabs in
         // a row don't bring it about.
         dish.Conditions = {New<DontAttackUntil>(2), New<IsDagger>()};
         auto bleeding = New<HeavyBleeding>("FxSharpnessBlade");
         // The bleeding has its own attack data, which needs the mark as well.
         // `DaggerMasterRecipe` raises the lasting damage of daggers and checks `IsDagger`;
         // without the mark the bleeding wouldn't count as dagger damage.
         bleeding->AttackData().IsDagger = true;
         dish.OffensiveHitCallbacksWhenConditionOkay = {bleeding};
     }},
    {"SnailShellRecipe",
     &Table::SnailShellRecipe,
     "綜合水產鍋",
     70,
     &Recipes::RecipePage_HotPot,
     {{&IngredientDatas::PipiShrimp, 1},
      {&IngredientDatas::Clam, 1},
      {&IngredientDatas::WholeSimpleFish_Red, 2}},
     "一段時間不受到傷害，產生可以吸收{0}傷害的護盾",
     {{0, {14, 200}}, {1000, {15, 10}}, {2000, {16, 10}}, {4000, {18, 10}}, {5000, {20, 10}}},
     [](CuisineData& dish) {
         dish.IsDefensive = true;
         dish.Conditions = {New<DontGetHurt>()};
         // Belongs with `DontGetHurt` above. `CrabWaterShieldRecipe` uses the other pair, which is
         // about losing health. A hit that a shield absorbs costs no health, so don't mix the
         // halves of the two pairs.
         dish.CuisineDefensiveHitCallbacks = {New<AddCounterWhenGetHurt>(10)};
         dish.Effects = {New<Shield>()};
     }},
    {"MagicMasterRecipe",
     &Table::MagicMasterRecipe,
     "蝶仙開心粉",
     80,
     &CookBooks::Boss3,
     {{&IngredientDatas::RedRibbonWing, 3}},
     "維持不受傷兩秒後，提升{0}%魔法傷害、{1}最大魔力。",
     {{0, {20, 5}}, {1000, {30, 8}}, {2000, {40, 10}}, {4000, {50, 12}}, {6000, {80, 20}}},
     [](CuisineData& dish) {
         dish.Conditions = {New<DontLosingHealth>()};
         dish.ConditonOkeyOffensivePipelines = {New<AddMagicDamage>()};
         // In seconds: the description speaks of two seconds without injury. Change the number and
         // the text together.
         dish.CuisineDefensiveHitCallbacks = {New<AddCounterWhenLosingHealth>(2)};
     }},
    {"DaggerMasterRecipe",
     &Table::DaggerMasterRecipe,
     "酥炸刀片",
     90,
     &CookBooks::Boss3,
     {{&IngredientDatas::BrokenSamuriceSword, 1}},
     "匕首造成的持續傷害增加{0}%。",
     {{0, {20, 5}}, {1000, {60, 5}}, {2000, {70, 5}}, {4000, {80, 5}}, {6000, {100, 5}}},
     [](CuisineData& dish) {
         dish.Conditions = {New<IsDagger>()};
         // Raises the damage by {0}%, so a dagger attack of 50 points does 60 at the first level.
         dish.Effects = {New<IncreaseDamage>()};
     }},
    {"SniperModeRecipe",
     &Table::SniperModeRecipe,
     "目仔煎",
     90,
     &CookBooks::Boss3,
     {{&IngredientDatas::LaserEyeball, 1},
      {&IngredientDatas::LaserEyeHand, 1},
      {&IngredientDatas::SinglePea, 3}},
     "若數秒不受到傷害，將提升弓箭傷害{0}%。",
     {{0, {50}}, {1000, {52, 4}}, {2000, {54, 4}}, {3000, {58, 4}}, {4000, {60, 4}}, {5000, {65, 4}}},
     [](CuisineData& dish) {
         dish.Conditions = {New<DontLosingHealth>(), New<IsBowOrArrow>()};
         // Hits that cost health start a wait of five seconds, after which the first condition
         // holds again. The description just says "several seconds", so this number can change
         // without the text.
         dish.CuisineDefensiveHitCallbacks = {New<AddCounterWhenLosingHealth>(5)};
         dish.Effects = {New<IncreaseDamage>()};
     }},
    {"AxeMasterRecipe",
     &Table::AxeMasterRecipe,
     "壯壯豆漿",
     90,
     &CookBooks::Boss3,
     {{&IngredientDatas::SinglePea, 5}},
     "獲得{0}點額外最大生命，並使斧頭與副手短斧在擊中時附帶額外{1}%傷害",
     {{0, {20, 5}}, {1000, {20, 10}}, {2000, {20, 15}}, {3000, {25, 18}}, {4000, {25, 20}}, {5000, {30, 25}}},
     [](CuisineData& dish) {
         dish.Conditions = {New<IsAxe>()};
         // Two effects share one list of values: the damage takes {1}, and the health uses the
         // default, {0}. At the first level that is 5% and 20 points.
         dish.Effects = {New<AddDamage>(1), New<IncreaseHealthMax2>()};
     }},
    {"StarBustStreamRecipe",
     &Table::StarBustStreamRecipe,
     "西瓜榴槤雞",
     80,
     &CookBooks::Boss3,
     {{&IngredientDatas::DurianMeat, 1}, {&IngredientDatas::WaterMelon, 1}, {&IngredientDatas::RawToad, 1}},
     "近戰攻擊擊中時，獲得一層充能，每層充能降低傷害{0}%但提升 10%近戰攻擊速度，充能最高堆疊 10 "
     "層，快！還要更快！",
     {{0, {1, 10}}, {1000, {0.6f, 11}}, {3000, {0.5f, 12}}, {5000, {0, 13}}},
     [](CuisineData& dish) {
         dish.ActiveFxPath = "none";
         dish.Conditions = {New<IsMelee>()};
         // At most ten charges. The description states this number as fixed text, so it has to be
         // changed there too. `LosingStacks` below is the counterpart that takes charges away
         // again.
         dish.OffensiveHitCallbacksWhenConditionOkay = {New<GainOneStack>(10)};
         dish.Updaters = {New<LosingStacks>(1)};
         // Ten charges at 10% each double the attack speed. The price is {0}% damage per charge:
         // 10% in all at the first level, 5% at 3000, where the value is 0.5, and nothing at the
         // last. The 10% is fixed text in the description as well, and not a level value.
         dish.GrowingStatusNodes = {New<IncreaseAttackingSpeedByStacks>(10), New<DecreasingAttackByStacks>(),
                                    New<RemoveHitStuck>()};
         dish.FxStacks = {"Mask/Fx", "Rate"};
     }},
    {"KatanaDashSlashRecipe",
     &Table::KatanaDashSlashRecipe,
     "螂腿庫飯",
     90,
     &CookBooks::Boss3,
     {{&IngredientDatas::MantisClaw, 2}, {&IngredientDatas::Rice, 2}},
     "使用刀劍類武器在衝刺時攻擊，能發動劍技：瞬閃。傷害隨著所持武器成長，最低造成{0}點傷害。",
     {{0, {30, 10}}, {2000, {60, 3}}, {3000, {100, 3}}, {4000, {150, 3}}},
     [](CuisineData& dish) {
         dish.ActiveFxPath = "none";
         // `SwordDashSlashRecipe` also combines `Roll` and `MainAttack` with a sword, listed the
         // other way round. Check both dishes when you change the keys of one.
         dish.Conditions = {New<ComboInput>(Keys{InputName::MainAttack, InputName::Roll}), New<IsSword>()};
         dish.Effects = {New<SwordArt>(SwordArt::Kind::Dashing, 30.0f, 0.5f, 0.5f,
                                       "event:/HeroSwordArt/KatanaDashSlash")};
     }},
    {"AnalgesicsRecipe",
     &Table::AnalgesicsRecipe,
     "飄然花膏",
     100,
     &Recipes::RecipePage_painkiller,
     {{&IngredientDatas::PoppyFruit, 3}},
     "損失的生命越多，受到的傷害越低。最高减少{0}%受到傷害。",
     {{0, {50, 10}}, {2000, {53, 10}}, {3000, {55, 10}}, {5000, {60, 10}}},
     [](CuisineData& dish) {
         dish.IsDefensive = true;
         // Ties the look of the effect to the hero's health by feeding the health rate into its
         // `HealthRate` parameter. It doesn't set the damage reduction.
         dish.FxLerping = {"Mask/ParentToMask", "HealthRate", New<HeroHealthRate>()};
     }},
    {"SpearMasterRecipe",
     &Table::SpearMasterRecipe,
     "烤榴槤殼",
     90,
     &CookBooks::Boss3,
     {{&IngredientDatas::DurianShell, 1}},
     "使用盾牌並進入防禦狀態時，提升長槍的傷害{0}%。",
     {{0, {20, 10}}, {1000, {30, 10}}, {2000, {40, 10}}, {3000, {50, 10}}, {5000, {70, 10}}},
     [](CuisineData& dish) {
         dish.ActiveFxPath = "non";
         // The bonus needs a raised shield and a spear attack at the same time; a sword behind the
         // same shield gets nothing.
         dish.Conditions = {New<UsingShield>(), New<IsSpear>()};
         dish.Effects = {New<IncreaseDamage>()};
     }},
    {"WeightAttackRecipe",
     &Table::WeightAttackRecipe,
     "炸榴槤",
     80,
     &Recipes::RecipePage_WeightAttack,
     {{&IngredientDatas::DurianMeat, 1}},
     "下墜時，增加近戰傷害{0}%",
     {{0, {30, 10}}, {1000, {50, 3}}, {2000, {69, 3}}, {3000, {100, 3}}},
     [](CuisineData& dish) { dish.Conditions = {New<JumpFromGround>(), New<IsMelee>()}; }},
    {"RibbonSummonRecipe",
     &Table::RibbonSummonRecipe,
     "酥烤蝶仙",
     70,
     &CookBooks::Boss3,
     {{&IngredientDatas::RedRibbonLarva, 1}, {&IngredientDatas::PoppyFlower, 1}},
     "吸引{0}隻小蝶仙幫助戰鬥",
     {{0, {3, 10}}, {1000, {4, 10}}, {3000, {5, 10}}, {5000, {6, 10}}},
     [](CuisineData& dish) { dish.Effects = {New<SpawningMinions>(MonsterDataList::RedRibbon)}; }},
    {"WaspHiveBuffRecipe",
     &Table::WaspHiveBuffRecipe,
     "蜂王乳",
     90,
     &CookBooks::Boss4,
     {{&IngredientDatas::HiveHoney, 1}, {&IngredientDatas::WaspQueenLarva, 1}},
     "產生{0}隻小黃蜂幫助你攻擊敵人",
     {{0, {5, 10}}, {1000, {7, 3}}, {2000, {9, 3}}, {3000, {15, 3}}, {6000, {20, 3}}},
     [](CuisineData& dish) { dish.Effects = {New<SpawningMinions>(MonsterDataList::Wasp)}; }},
    {"GuavaTreeHeadRecipe",
     &Table::GuavaTreeHeadRecipe,
     "蜜釀芭樂乾",
     80,
     &CookBooks::Boss4,
     {{&IngredientDatas::Guava, 1}, {&IngredientDatas::HiveHoney, 1}},
     "受到攻擊時，掉落能回復生命的芭樂，最多{0}顆；有冷卻時間",
     {{0, {1, 10}}, {1000, {2, 5}}, {2500, {3, 5}}, {4000, {4, 5}}, {5000, {5, 5}}},
     [](CuisineData& dish) {
         dish.IsDefensive = true;
         dish.ActiveFxPath = "Mask/GuavaTreeHead/Sprite/Guava";
         // One object serves as effect and as callback for hits taken, so both work on the same
         // state. With two objects, the one that is told about the hit would know nothing of what
         // the other has done.
         auto guavas = New<DropingGuava>();
         dish.Effects = {guavas};
         dish.CuisineDefensiveHitCallbacks = {guavas};
     }},
    {"SwordDashSlashRecipe",
     &Table::SwordDashSlashRecipe,
     "羊肉燴飯",
     150,
     &CookBooks::Boss4,
     {{&IngredientDatas::GoatMeat, 2}, {&IngredientDatas::Rice, 1}},
     "使用刀劍類武器在衝刺時攻擊，能發動劍技：雷鳴閃，傷害隨著所持武器成長，最低造成{0}點傷害。",
     {{0, {10, 10}}, {1000, {60, 3}}, {2000, {100, 3}}, {3000, {120, 3}}},
     [](CuisineData& dish) {
         dish.ActiveFxPath = "none";
         dish.Conditions = {New<IsSword>(), New<ComboInput>(Keys{InputName::Roll, InputName::MainAttack})};
         dish.Effects = {New<SwordArt>(SwordArt::Kind::Flashing, 10.0f, 0.25f, 0.18f,
                                       "event:/HeroSwordArt/LightlingDashSlash")};
     }},
    {"SwordFallingSlashRecipe",
     &Table::SwordFallingSlashRecipe,
     "鐵板牛排",
     150,
     &CookBooks::Boss4,
     {{&IngredientDatas::GorgonMeat, 1}, {&IngredientDatas::GorgonSkin, 1}},
     "使用刀劍類武器在空中時按下「下」+「攻擊」，能發動劍技：鐵瀑斬。傷害隨著所持武器成長，最低造成{0}點傷害",
     {{0, {24, 10}}, {1000, {60, 3}}, {3000, {100, 3}}, {5000, {200, 3}}},
     [](CuisineData& dish) {
         dish.ActiveFxPath = "none";
         dish.Conditions = {New<IsSword>(), New<ComboInput>(Keys{InputName::Down, InputName::MainAttack})};
         dish.Effects = {
             New<SwordArt>(SwordArt::Kind::Falling, 24.0f, 0.25f, 0.18f, "event:/HeroSwordArt/FallingSlash")};
     }},
    {"BerserkerRecipe",
     &Table::BerserkerRecipe,
     "天山血蓮蜂蜜茶",
     150,
     &Recipes::RecipePage_Berzerk,
     {{&IngredientDatas::HiveHoney, 1}, {&IngredientDatas::BloodLotus, 2}},
     "每損失1%生命，便提升總造成的傷害1%。",
     {},
     [](CuisineData& dish) {
         // The row has no levels, so the percentage is made here and handed to the effect. It is
         // 100 scaled by the health rate, which fits the description: 1% more damage for 1% of
         // health lost, so 30% more after losing 30%.
         Range percent = 100;
         percent.By = New<HeroHealthRate>();
         dish.Effects = {New<IncreaseDamageBerserkerRecipe>(percent)};
         dish.FxLerping = {"Mask/BerskerMaskFx", "Rate", New<HeroHealthRate>()};
     }},
    {"DoubleHitImprovedRecipe",
     &Table::DoubleHitImprovedRecipe,
     "雙重超極蟹",
     70,
     &Recipes::RecipePage_DoubleHitImproved,
     {{&IngredientDatas::CrabClaw, 2}, {&IngredientDatas::HiveHoney, 2}},
     "每隔一段時間，提升〈雙重極蟹〉的效果 {0}%。",
     {{0, {100, 3}}, {1000, {150, 3}}, {3000, {200, 3}}, {5000, {250, 3}}},
     [](CuisineData& dish) {
         // Built as a whole condition, and not as a bare checker, to attach an effect that shows
         // when the stronger double hit is ready.
         auto ready = New<CuisineCondition>();
         ready->Checker = New<DoubleHitImprovedCounter>();
         // Has to be created before its path can be set in the next line.
         ready->FxActive = New<FxToggleGameObject>();
         ready->FxActive->Path = New<RelativeToHeroAnimator>("Mask/Charged");
         dish.Conditions = {ready, New<IsMelee>()};
     }},
    {"MeleeAttackSpeedScalerRecipe",
     &Table::MeleeAttackSpeedScalerRecipe,
     "柯柯粉",
     180,
     &Recipes::RecipePage_CocoPowder,
     {{&IngredientDatas::CocoLeaf, 1}},
     "造成亢奮，提高近戰武器攻擊速度{0}%",
     {{0, {20, 10}}, {1000, {30, 3}}, {3000, {40, 3}}, {5000, {50, 3}}},
     [](CuisineData& dish) {
         dish.Conditions = {New<IsMelee>()};
         // `StarBustStreamRecipe` also combines faster attacks with `RemoveHitStuck`. The speed
         // comes from the level, 20% at first.
         dish.Effects = {New<IncreaseAttackingSpeed>(), New<RemoveHitStuck>()};
     }},
    {"DashingAttackRecipe",
     &Table::DashingAttackRecipe,
     "刀豚排骨飯",
     120,
     &CookBooks::Boss4,
     {{&IngredientDatas::Pork, 1}, {&IngredientDatas::Rice, 1}},
     "衝刺碰撞到敵人時會造成{0}點近戰傷害，並且能把敵人的彈幕撞掉。",
     {{0, {20}}, {1000, {20, 3}}, {3000, {40, 3}}, {5000, {80, 3}}},
     [](CuisineData& dish) {
         auto dash = Attack(5);
         // The dash counts as a melee attack that the player made on purpose. `RemoveBullets` does
         // what the last part of the description promises: it knocks enemy bullets out of the way.
         dash->IsMelee = dash->IsIntentionalAttack = dash->RemoveBullets = true;
         dish.Effects = {New<TriggerAttack>(dash)};
     }},
    {"AxeAngryRecipe",
     &Table::AxeAngryRecipe,
     "肉骨茶燉牛肉",
     150,
     &CookBooks::Boss4,
     {{&IngredientDatas::GorgonMeat, 1}, {&IngredientDatas::TeaLeaf, 1}},
     "受到傷害時，提升斧頭與副手短斧{0}%傷害與{1}攻擊速度、持續數秒",
     {{0, {30, 15}}, {1000, {40, 16}}, {3000, {50, 17}}, {5000, {60, 20}}},
     [](CuisineData& dish) {
         dish.ActiveFxPath = "Mask/AxeAngryFx/AxeAngry";
         // The rage lasts four seconds after the hero was hurt, and helps only attacks with an
         // axe. The description just says "several seconds".
         dish.Conditions = {New<WhenHurt>(4.0f), New<IsAxe>()};
         // The speed takes {1} and the damage the default, {0}: 15 and 30% at the first level.
         // Swapping the arguments would swap the two bonuses without an error.
         dish.Effects = {New<IncreaseAttackingSpeed>(1), New<IncreaseDamage>()};
     }},
    {"PoisonMasterRecipe",
     &Table::PoisonMasterRecipe,
     "豬蠱瀝",
     150,
     &CookBooks::Boss4,
     {{&IngredientDatas::Pork, 2}, {&IngredientDatas::SpiderMeat, 1}, {&IngredientDatas::ToadPoison, 1}},
     "當敵人陷入中毒、出血狀態時，每種不同中毒、出血傷害都會額外再附加{0}點傷害。",
     {{0, {5}}, {1000, {10, 3}}, {3000, {20, 3}}, {5000, {30, 3}}}},
    {"StaffCastSpeedBuffRecipe",
     &Table::StaffCastSpeedBuffRecipe,
     "刮胃綠茶",
     100,
     &CookBooks::Boss4,
     {{&IngredientDatas::TeaLeaf, 3}},
     "提升法杖、法器的魔力補充速度{0}%；提升{1}最大魔力",
     {{0, {20, 5}}, {1000, {30, 6}}, {3000, {40, 8}}, {5000, {50, 8}}}},
    {"ThunderArrowRecipe",
     &Table::ThunderArrowRecipe,
     "雷羊肉爐",
     150,
     &CookBooks::Boss4,
     {{&IngredientDatas::GoatMeat, 3}, {&IngredientDatas::TeaLeaf, 2}},
     "每次跳躍、翻滾、衝刺、快速下墜時，獲得一層充能。疊滿3層後，下次以箭矢擊中時，召喚一道 {0} "
     "點傷害的閃電打擊被箭矢擊中的目標，並消耗所有充能。發動完美閃避時，充能全滿。",
     {{0, {40}}, {1000, {69, 3}}, {2000, {100, 3}}, {3000, {200, 3}}, {5000, {300, 3}}},
     [](CuisineData& dish) {
         dish.ActiveFxPath = "Mask/ThunderArrowFx";
         // Charges come from jumps, rolls, dashes and quick falls, not from hits. The second
         // condition stands for the full three charges that the description asks for.
         dish.Conditions = {New<IsBowOrArrow>(), New<ThunderArrowRecipeCondition>()};
         // Equals {0} of the first level. The lightning is a separate attack, so it can ignite
         // gasoline without the arrow doing so.
         auto lightning = Attack(40);
         lightning->CanIgniteGasoline = true;
         // Both callbacks belong to the same hit: the first adds the lightning, the second spends
         // the charges. Without the second, the charges would stay full and the next arrows would
         // call down lightning too.
         dish.OffensiveHitCallbacksWhenConditionOkay = {New<AppendingFxWhenHit>("Thunder", lightning),
                                                        New<ThunderArrowHitConsume>()};
     }},
};

}  // namespace

// The span refers to a static array, so it stays valid for as long as the program runs. The rows
// are const; a reader fills the dishes that they point at, not the rows.
std::span<const DishRow> CuisineData2List_c1::Rows() {
    return kRows;
}

}  // namespace pellorin
