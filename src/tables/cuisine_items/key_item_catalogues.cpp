/*
 * Holds the texts and numbers of the key items and copies them into the item objects that the
 * header declares. Each constant row points at one item. The first call of a `Table` function runs
 * `Build` over its rows, which writes the texts into the items and collects pairs of key and
 * pointer in row order; later calls return the same pairs. The `List` functions go through `Table`
 * and keep just the pointers, so they fill the items too. The lists are filled separately: asking
 * for the recipes doesn't fill the cook books.
 */
#include "tables/cuisine_items/key_item_catalogues.h"

namespace pellorin {
namespace {

// The data of one item. The views point at string literals, which live as long as the program, and
// no member allocates memory. That lets the tables below be `constexpr`, so they are ready before
// any code runs.
struct Row {
    // Repeats the name of the variable in `Record`, because saved games know the item by that
    // name. The compiler can't compare the two, so a wrong pairing would tie one item's key to
    // another item. Keys have to differ within a table but not between tables:
    // `Recipes::Pelko_Glass` and `IngredientDatas::Pelko_Glass` are different objects with the
    // same name.
    std::string_view Key;
    // Not owned. It points at a static variable from the header, whose address is a constant and
    // stays valid until the program ends. It can't point to const, because `Build` writes through
    // it.
    ImportantItem2* Record;
    std::string_view Name;
    // Written out even when it is 0, because rows are filled by position. Without it the sprite
    // name would land in this field, which doesn't compile.
    int Exp;
    // Can't be derived from the key: `Pelko_Glass` has `PelkoSoupPot`, and `Boss1` has `SlumBook`.
    std::string_view OldSpriteName;
    std::string_view Description;
};

// `FirstCuisine` returns the same item but doesn't call `Table`, so the item it hands out has the
// texts of this row only after `Table` has run once. Several dishes in chapter1.cpp point at this
// item as well.
constexpr Row kImportantItems[] = {
    // clang-format off
    {"Doublejump_ItemData", &ImportantItems::Doublejump_ItemData, "鹽酥大蚊", 0, "",
     "學習了第一道料理！"},
    // clang-format on
};

// To add an item, declare its variable in the header and add a row here. A variable without a row
// would be missing from the results of both `Table` and `List`. Moving a row moves the item for
// whoever walks through these results.
constexpr Row kSpecialItems[] = {
    // clang-format off
    {"GarbageBag", &SpecialItems::GarbageBag, "奇異環保購物袋！", 0, "GarbageBag",
     "採用先進四次元口袋技術，擁有無限空間容納各種食材，同時還可以無限保鮮喔。"},
    {"ImportantItem_Heart", &SpecialItems::ImportantItem_Heart, "臭酸死人心臟！", 0, "ExtraHeart",
     "永久獲得額外最大生命！"},
    {"ImportantItem_DoubleJump", &SpecialItems::ImportantItem_DoubleJump, "強制手術！腳底板加裝小腳腳！", 0, "DoubleJumpItem",
     "永久獲得空中跳躍能力！"},
    {"ImportantItem_WallClimb", &SpecialItems::ImportantItem_WallClimb, "強制手術！腰上小手手!", 0, "WallClimbItem",
     "永久獲得攀牆跳能力！"},
    {"ImportantItem_Dash", &SpecialItems::ImportantItem_Dash, "強制手術！滑溜溜腳底板！", 0, "DashItem",
     "永久獲得地面衝刺能力！"},
    {"ImportantItem_AirDash", &SpecialItems::ImportantItem_AirDash, "強制手術！渦輪括約肌！", 0, "AirDashItem",
     "永久獲得空中衝刺能力！"},
    {"TripleJump", &SpecialItems::TripleJump, "橘兒的強制餵食：蜜汁跳蚤腿！", 400, "",
     "被強塞料理到嘴裡了！現在能在空中施展兩段空中跳躍！"},
    {"Vacuum", &SpecialItems::Vacuum, "強制手術：超真空吸塵器！", 500, "",
     "將游標移至怪物掉落的素材上，即可立即取得素材！"},
    {"WaterDash", &SpecialItems::WaterDash, "強制餵食：炭烤水蠆屁股！", 500, "",
     "在水中可以無限制衝刺！"},
    {"WaterQuickFall", &SpecialItems::WaterQuickFall, "強制餵食：川燙薑苗殺人蛙！", 500, "",
     "按「衝刺」+「下」發動快速下墜。在水中時，下墜速度提升！"},
    {"DoubleAirDash", &SpecialItems::DoubleAirDash, "強制餵食：蔥爆…脈衝噴射背包…？", 500, "",
     "在空中能衝刺兩次！橘兒已經不管料理了，直接把背包塞進我的嘴巴裡。"},
    {"AntiGr", &SpecialItems::AntiGr, "隨插即用大腦！", 0, "",
     "因為多餘的大腦使得你能施展念動力，可以輕微的操縱重力，讓素材的掉落、滾動速度降低。"},
    {"CanSwitchBuildItem", &SpecialItems::CanSwitchBuildItem, "強制餵食：火燒心羅宋湯！", 500, "",
     "刺激胃黏膜導致長出了好幾個胃！狀態頁面解鎖多重胃袋頁面，可切換裝備在身上的武器與料理。"},
    // clang-format on
};

// An item doesn't say which dishes belong to it. The link runs the other way: `WaterShieldRecipe`
// in chapter1.cpp points at `RecipePage_WaterShield`. One item can serve two dishes, as the
// descriptions of `RecipePage_OraOraPunchMain` and `RecipePage_DotShield` show, so the two tables
// don't match row by row.
constexpr Row kRecipes[] = {
    // clang-format off
    {"Pelko_Glass", &Recipes::Pelko_Glass, "嬸婆的密傳湯甕", 0, "PelkoSoupPot",
     "遠古超廚嬸婆遺留下的廚具，可用於烹煮連西米都不太了解的料理。"},
    {"RecipePage_WaterShield", &Recipes::RecipePage_WaterShield, "失落秘傳食譜：蝦殼抓餅", 0, "RecipePage_HotPot",
     "這些散落各處的食譜書頁不知作者是誰，看來除了西米與她的朋友之外，地城裡曾經也有其他人試著研究魔物料理。"},
    {"RecipePage_HotPot", &Recipes::RecipePage_HotPot, "失落秘傳食譜：綜合水產鍋", 0, "RecipePage_HotPot",
     "把所有蘊含水元素魔法的魔物扔進鍋子裡煮成湯。"},
    {"RecipePage_EnlightenMushroom", &Recipes::RecipePage_EnlightenMushroom, "失落秘傳食譜：悟道菇乾", 0, "RecipePage_EnlightenMushroom",
     "悟道菇乾蘊含豐富的裸蓋菇素，可以刺激使用者的腦部活性。"},
    {"RecipePage_painkiller", &Recipes::RecipePage_painkiller, "失落秘傳食譜：飄然花膏", 0, "RecipePage_painkiller",
     "用粟花的乳白色果汁製成的果凍狀甜點，吃上一口便能趕走任何煩惱。"},
    {"RecipePage_WeightAttack", &Recipes::RecipePage_WeightAttack, "失落秘傳食譜：炸榴槤", 0, "RecipePage_WeightAttack",
     "高熱量的油炸點心，是提高血壓與體脂肪的好幫手。"},
    {"RecipePage_Berzerk", &Recipes::RecipePage_Berzerk, "失落秘傳食譜：天山血蓮蜂蜜茶", 0, "RecipePage_Berzerk",
     "由妖花天山血蓮所泡成的茶，據說會讓飲用者變得十分嗜血"},
    {"RecipePage_DoubleHitImproved", &Recipes::RecipePage_DoubleHitImproved, "失落秘傳食譜：超雙重極蟹", 0, "RecipePage_DoubleHitImproved",
     "這個食譜改良了西米研究的雙重極蟹作法，看來這世上還是人外有人啊。"},
    {"RecipePage_CocoPowder", &Recipes::RecipePage_CocoPowder, "失落秘傳食譜：柯柯粉", 0, "RecipePage_CocoPowder",
     "古代居住在高山的精靈們經常在下午茶品嘗這種會讓人心曠神怡的粉末點心。"},
    {"Scythe", &Recipes::Scythe, "死靈實習生鐮刀", 0, "",
     "西米送的禮物。在身邊召喚多隻骷髏士兵協助戰鬥"},
    {"RecipePage_LastLife", &Recipes::RecipePage_LastLife, "食譜缺頁─魔藥燉排骨！", 200, "",
     "魔藥燉排骨的食譜書頁。"},
    {"RecipePage_StunHit", &Recipes::RecipePage_StunHit, "食譜缺頁─醍醐灌鼎！", 200, "",
     "醍醐灌鼎的食譜書頁。"},
    {"watermelonjuice_recipe", &Recipes::watermelonjuice_recipe, "食譜缺頁─西瓜汁！", 400, "",
     "西瓜汁的食譜書頁。"},
    {"RecipePage_TomatoSoup", &Recipes::RecipePage_TomatoSoup, "食譜缺頁─番茄濃湯！", 400, "",
     "番茄濃湯的食譜書頁。"},
    {"RecipePage_BakedCorn", &Recipes::RecipePage_BakedCorn, "食譜缺頁─燒番麥！", 400, "",
     "燒番麥的食譜書頁。"},
    {"RecipePage_Mala", &Recipes::RecipePage_Mala, "食譜缺頁─龍火麻辣燙！", 400, "",
     "獄火麻辣燙的食譜書頁。"},
    {"RecipePage_Pizza", &Recipes::RecipePage_Pizza, "食譜缺頁─鳳梨披薩！", 400, "",
     "鳳梨披薩的食譜書頁。"},
    {"RecipePage_Stinkjuice", &Recipes::RecipePage_Stinkjuice, "食譜缺頁─阿嬤發酵果汁！", 400, "",
     "阿嬤發酵果汁的食譜書頁。"},
    {"RecipePage_ArrowDishes", &Recipes::RecipePage_ArrowDishes, "食譜缺頁─水煮花椰菜！", 400, "",
     "水煮花椰菜的食譜書頁。"},
    {"RecipePage_DartGun", &Recipes::RecipePage_DartGun, "武器藍圖─標記槍！", 400, "",
     "標記槍的武器製作藍圖。"},
    {"RecipePage_StunMace", &Recipes::RecipePage_StunMace, "武器藍圖─擊暈魔導具！", 400, "",
     "擊暈魔導具的武器製作藍圖"},
    {"RecipePage_ManaSacrifice", &Recipes::RecipePage_ManaSacrifice, "食譜缺頁─軟泥怪愛玉！", 500, "",
     "軟泥怪愛玉的食譜書頁。"},
    {"RecipePage_BatSoup", &Recipes::RecipePage_BatSoup, "食譜缺頁─蝙蝠湯！", 500, "",
     "蝙蝠湯的食譜書頁。"},
    {"RecipePage_Leech", &Recipes::RecipePage_Leech, "食譜缺頁─奶油蛭排！", 500, "",
     "奶油蛭排的食譜書頁。"},
    {"RecipePage_CrawFish", &Recipes::RecipePage_CrawFish, "食譜缺頁─雙重極蝦！", 500, "",
     "雙重極蝦的食譜書頁。"},
    {"RecipePage_SnailKing", &Recipes::RecipePage_SnailKing, "食譜缺頁─燒酒螺！", 500, "",
     "燒酒螺的食譜書頁。"},
    {"RecipePage_Lampry", &Recipes::RecipePage_Lampry, "食譜缺頁─烤吸鰻！", 500, "",
     "烤吸鰻的食譜書頁。"},
    {"RecipePage_Impaler", &Recipes::RecipePage_Impaler, "食譜缺頁─鮮魚蓋飯！", 500, "",
     "鮮魚蓋飯的食譜書頁。"},
    {"RecipePage_SlashStorm", &Recipes::RecipePage_SlashStorm, "食譜缺頁─鏈魚鱗片握壽司！", 500, "",
     "鏈魚鱗片握壽司的食譜書頁。"},
    {"RecipePage_FishBoneSoup", &Recipes::RecipePage_FishBoneSoup, "食譜缺頁─綜合魚大骨湯！", 500, "",
     "綜合魚大骨湯的食譜書頁。"},
    {"RecipePage_GasBottle", &Recipes::RecipePage_GasBottle, "武器藍圖─汽油玻璃瓶！", 500, "",
     "燃燒瓶的武器製作藍圖"},
    {"RecipePage_AxeSpin", &Recipes::RecipePage_AxeSpin, "食譜缺頁─紅燒雞翅！", 500, "",
     "紅燒雞翅的食譜書頁。"},
    {"RecipePage_ChainLightling", &Recipes::RecipePage_ChainLightling, "食譜缺頁─香鈷機湯！", 500, "",
     "香鈷機湯的食譜書頁。"},
    {"RecipePage_DotStack", &Recipes::RecipePage_DotStack, "食譜缺頁─炸機腿！", 500, "",
     "炸機腿的食譜書頁。"},
    {"RecipePage_BoneSpike", &Recipes::RecipePage_BoneSpike, "食譜缺頁─烤機皮！", 500, "",
     "烤機皮的食譜書頁。"},
    {"RecipePage_WeakSpot", &Recipes::RecipePage_WeakSpot, "食譜缺頁─串燒鐵蛋！", 500, "",
     "串燒鐵蛋的食譜書頁。"},
    {"RecipePage_ShieldPulse", &Recipes::RecipePage_ShieldPulse, "食譜缺頁─鐵板豆腐！", 500, "",
     "鐵板豆腐的食譜書頁。"},
    {"RecipePage_SpearRain", &Recipes::RecipePage_SpearRain, "食譜缺頁─炸機排！", 500, "",
     "炸機排的食譜書頁。"},
    {"RecipePage_LightSaber", &Recipes::RecipePage_LightSaber, "武器藍圖─黃光劍！", 500, "",
     "黃光劍的武器製作藍圖"},
    {"RecipePage_LaserSmg", &Recipes::RecipePage_LaserSmg, "武器藍圖─攜帶型處決器！", 500, "",
     "攜帶型處決器的武器製作藍圖"},
    {"RecipePage_SwordSundae", &Recipes::RecipePage_SwordSundae, "食譜缺頁─元素聖代！", 500, "",
     "元素聖代的食譜書頁。"},
    {"RecipePage_ApplePie", &Recipes::RecipePage_ApplePie, "食譜缺頁─蘋果派！", 500, "",
     "蘋果派的食譜書頁。"},
    {"RecipePage_ManaAura", &Recipes::RecipePage_ManaAura, "食譜缺頁─魔力湧泉雪花冰！", 500, "",
     "魔力湧泉雪花冰的食譜書頁。"},
    {"RecipePage_NecroNoodle", &Recipes::RecipePage_NecroNoodle, "食譜缺頁─死冥叉燒麵！", 500, "",
     "死冥叉燒麵的食譜書頁。"},
    {"RecipePage_IceBirdIce", &Recipes::RecipePage_IceBirdIce, "食譜缺頁─冰鳥剉冰！", 500, "",
     "冰鳥剉冰的食譜書頁。"},
    {"RecipePage_Frenzy", &Recipes::RecipePage_Frenzy, "食譜缺頁─嗜血叉燒包！", 500, "",
     "嗜血叉燒包的食譜書頁。"},
    {"RecipePage_HolyBomb", &Recipes::RecipePage_HolyBomb, "武器藍圖─神聖手榴彈！", 500, "",
     "神聖手榴彈的武器製作藍圖"},
    {"RecipePage_HoneyHealer", &Recipes::RecipePage_HoneyHealer, "武器藍圖─舒走運動飲料！", 500, "",
     "舒走運動飲料製作藍圖"},
    {"RecipePage_CorpseExplode", &Recipes::RecipePage_CorpseExplode, "失落秘傳食譜：死冥血花湯", 500, "",
     "死冥血花湯的食譜書頁。"},
    {"RecipePage_NightEdge", &Recipes::RecipePage_NightEdge, "失落武器食譜：闇月", 500, "",
     "政府配給死冥判官的武器設計圖。"},
    {"RecipePage_ChargeBow", &Recipes::RecipePage_ChargeBow, "武器藍圖─風弓！", 500, "",
     "風弓的製作藍圖"},
    {"RecipePage_LaserRifle", &Recipes::RecipePage_LaserRifle, "武器藍圖─雷射步槍！", 500, "",
     "雷射步槍的製作藍圖"},
    {"RecipePage_TrueLightSaber", &Recipes::RecipePage_TrueLightSaber, "武器藍圖─真光劍！", 500, "",
     "真光劍的製作藍圖"},
    {"RecipePage_ToxicStaff", &Recipes::RecipePage_ToxicStaff, "武器藍圖─毒雨傾盆！", 500, "",
     "毒雨傾盆的製作藍圖"},
    {"RecipePage_AxeSpear", &Recipes::RecipePage_AxeSpear, "武器藍圖─烈焰戰戟！", 500, "",
     "烈焰戰戟的製作藍圖"},
    {"RecipePage_BoneShield", &Recipes::RecipePage_BoneShield, "武器藍圖─骨盾！", 500, "",
     "骨盾的製作藍圖"},
    {"RecipePage_Hecarim", &Recipes::RecipePage_Hecarim, "蛋白分離機", 500, "",
     "-得以製作聖甲蟲濃縮蛋白粉"},
    {"RecipePage_OraOraPunchMain", &Recipes::RecipePage_OraOraPunchMain, "離心機", 500, "",
     "得以製作純天然魔力合成類固醇與有機口服金蠍費洛蒙"},
    {"RecipePage_MainHandShotgun", &Recipes::RecipePage_MainHandShotgun, "武器藍圖─沙獄！", 500, "",
     "沙獄的武器製作藍圖"},
    {"RecipePage_WarHammer", &Recipes::RecipePage_WarHammer, "武器藍圖─戰錘22K！", 500, "",
     "戰錘22K的武器製作藍圖"},
    {"RecipePage_FlameThrower", &Recipes::RecipePage_FlameThrower, "武器藍圖─火焰放射器！", 500, "",
     "火焰放射器的武器製作藍圖"},
    {"RecipePage_DotShield", &Recipes::RecipePage_DotShield, "化學燒瓶", 500, "",
     "得以製作鯊魚軟骨素膠囊與毒晶冰糖"},
    {"RecipePage_FallingHammer", &Recipes::RecipePage_FallingHammer, "古老魔法卷軸", 500, "",
     "得以製作鯊魚煙"},
    {"RecipePage_PunchKick", &Recipes::RecipePage_PunchKick, "符文石", 500, "",
     "鑲嵌著神祕符文的石頭，不斷散發著電磁微波，提供周圍的人溫暖與癌症。烤地瓜時不可或缺的專用石頭！ -得以製作烤地瓜"},
    {"RecipePage_HokutoShinken", &Recipes::RecipePage_HokutoShinken, "南瓜湯專用果汁機", 500, "",
     "這是一台只能用來絞碎南瓜用的果汁機，沒有它就做不了南瓜湯，不知道為什麼。總之得收集它就對了，不要計較那麼多。 -得以製作蛇蠍南瓜湯"},
    {"RecipePage_ShotgunBuff", &Recipes::RecipePage_ShotgunBuff, "高周波震動水果刀", 500, "",
     "透過高速震動粒子藉此從分子層面切開物質的水果刀，避免切水果過程破壞其中的營養。只有它能完全保存奇異果中的維他命C -得以製作奇異果三明治"},
    {"RecipePage_ShieldBuff", &Recipes::RecipePage_ShieldBuff, "空間裂解製冰機", 500, "",
     "機器內有一小道通往平行宇宙的時空裂縫，在另一側的宇宙早已進入永恆熱寂，製冰機便能藉著熱寂的極度低溫來快速製作冰塊。 -得以製作仙人掌冰淇淋"},
    {"RecipePage_MagiciansRed", &Recipes::RecipePage_MagiciansRed, "半魔物化作物盆栽！", 500, "",
     "正在建構自我意識中的蔬果魔物，由於較不具攻擊性，因此更好用於研發蔬果魔物料理。 -得以製作甜筒軍團綜合派"},
    // clang-format on
};

// Dish rows point at these books; chapter1.cpp uses `Boss1` to `Boss4`. One book is shared by many
// dishes, so changing its row affects the item behind all of them.
constexpr Row kCookBooks[] = {
    // clang-format off
    {"Boss1", &CookBooks::Boss1, "樂活社區魔物食譜！", 0, "SlumBook",
     "樂活社區的料理秘方！"},
    {"Boss2", &CookBooks::Boss2, "樂活社區二期魔物食譜！", 0, "TunnelBook",
     "樂活社區二期的料理秘方！"},
    {"Boss3", &CookBooks::Boss3, "永翠城魔物食譜！", 0, "RainCityBook",
     "永翠城區的料理秘方！"},
    {"Boss4", &CookBooks::Boss4, "阿山魔物食譜！", 0, "MountainBook",
     "內建阿山社區的料理秘方！"},
    {"GunMenu", &CookBooks::GunMenu, "蕈菇教授的遠古兵器清單", 99, "",
     "解鎖蕈菇教授的武器"},
    {"GrillCusineMenu_01", &CookBooks::GrillCusineMenu_01, "魔物食譜─蔬果之章！", 500, "",
     "由於放置多年，書本已經嚴重風化，有許多缺頁 好吧，幾乎只剩封面了。"},
    {"LakeCusineMenu", &CookBooks::LakeCusineMenu, "進階魔物食譜─湖泊之章！", 500, "",
     "淡水生物通常帶有大量的寄生蟲，但這對高端廚師來說，只是更多的蛋白質！"},
    {"LabCusineMenu", &CookBooks::LabCusineMenu, "進階魔物食譜─鋼鐵之章！", 500, "",
     "一個合格的魔物料理廚師，無論拿到什麼食材，都有辦法將其作成料理！"},
    {"SnowCusineMenu", &CookBooks::SnowCusineMenu, "進階魔物食譜─霜之章！", 500, "",
     "對高級的魔物料理廚師而言，在冰天雪地餓死是極其荒謬的！"},
    {"Chpt01UpdateMenu", &CookBooks::Chpt01UpdateMenu, "西米的魔物食譜最新修訂版！", 2000, "",
     "西米和橘兒一起翻新了多年前寫的食譜。 第一章的料理解鎖升級功能！現在能使用領悟點升級第一章料理！"},
    {"Chatper3Cookbook", &CookBooks::Chatper3Cookbook, "西米與橘兒的開發中料理筆記！", 2000, "",
     "收集齊全了舊魔物食譜，西米和橘兒決定繼續研究新的魔物料理！"},
    {"FinalWeaponMenu", &CookBooks::FinalWeaponMenu, "總統級通行證", 2000, "",
     "獲得使用至高聯合機密武器庫的權限。"},
    // clang-format on
};

// Fills the items of one table and returns them with their keys. It writes into shared static
// objects, so it is meant to run once for each table, which the static variables in the `Table`
// functions ensure; another run would overwrite later changes to the texts. Each row needs a
// `Record` of its own that isn't null: if two rows shared one, the later texts would win and the
// item would be listed twice.
KeyItemPairs Build(std::span<const Row> rows) {
    KeyItemPairs pairs;
    for (const Row& row : rows) {
        // These four fields are overwritten whatever the item held before. Other fields of the
        // item stay as they are.
        row.Record->Name = row.Name;
        row.Record->Description = row.Description;
        row.Record->Exp = row.Exp;
        row.Record->OldSpriteName = row.OldSpriteName;
        // The pair gets its own copy of the key but just the address of the item, so later changes
        // to the item are visible through the table too.
        pairs.push_back({std::string(row.Key), row.Record});
    }
    return pairs;
}

// Drops the keys and keeps the order, for callers that just walk over the items. The result has
// one pointer for each pair, so 13 for the special items.
std::vector<ImportantItem2*> RecordsOf(const KeyItemPairs& pairs) {
    std::vector<ImportantItem2*> records;
    for (const auto& pair : pairs) {
        records.push_back(pair.Data);
    }
    return records;
}

}  // namespace

// C++ sets up the static variable on the first call and lets other threads wait until that is
// done, so the items are filled exactly once. The variable outlives the call, which is why a
// reference to it can be returned.
const KeyItemPairs& ImportantItems::Table() {
    static const KeyItemPairs table = Build(kImportantItems);
    return table;
}

const KeyItemPairs& SpecialItems::Table() {
    static const KeyItemPairs table = Build(kSpecialItems);
    return table;
}

// The span refers to the static vector below, so it stays valid after the return. Its pointers
// can't be replaced through it, but the items behind them can be changed.
std::span<ImportantItem2* const> SpecialItems::List() {
    // `Table` does two jobs here: it supplies the order, and it makes sure that the items have
    // their texts. Taking the pointers straight from `kSpecialItems` would skip the second job.
    static const std::vector<ImportantItem2*> list = RecordsOf(Table());
    return list;
}

// Whoever needs the texts of a recipe has to come through here or through `List` first. Reading
// `Recipes::Scythe` directly before that gives whatever the item was created with.
const KeyItemPairs& Recipes::Table() {
    static const KeyItemPairs table = Build(kRecipes);
    return table;
}

std::span<ImportantItem2* const> Recipes::List() {
    static const std::vector<ImportantItem2*> list = RecordsOf(Table());
    return list;
}

const KeyItemPairs& CookBooks::Table() {
    static const KeyItemPairs table = Build(kCookBooks);
    return table;
}

// Can be called before or after `Table` with the same result, because the first call of this
// function triggers the other when needed.
std::span<ImportantItem2* const> CookBooks::List() {
    static const std::vector<ImportantItem2*> list = RecordsOf(Table());
    return list;
}

}  // namespace pellorin
