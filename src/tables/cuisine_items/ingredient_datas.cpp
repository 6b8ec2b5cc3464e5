#include "tables/cuisine_items/ingredient_datas.h"

namespace pellorin {
namespace {

using Datas = IngredientDatas;

struct Row {
    std::string_view Key;
    Ingredient3* Record;
    std::string_view Name;
    int Exp;
    std::string_view OldSpriteName, DropIcon;
    std::string_view Description;
};

const Row kRows[] = {
    // clang-format off
    {"GrillVomit", &Datas::GrillVomit, "橘兒嘔吐物", 30, "", "", ""},
    {"Pineapple", &Datas::Pineapple, "鳳梨人肉塊", 7, "", "", ""},
    {"WaterMelonMeat", &Datas::WaterMelonMeat, "西瓜人肉塊", 7, "", "", ""},
    {"Corn", &Datas::Corn, "玉米人肉塊", 20, "", "", ""},
    {"Broccoli", &Datas::Broccoli, "花椰菜人肉塊", 20, "", "", ""},
    {"ChiliPepper", &Datas::ChiliPepper, "辣椒人肉塊", 30, "", "", ""},
    {"Tomato", &Datas::Tomato, "番茄人肉塊", 50, "", "", ""},
    {"BrokenHammer", &Datas::BrokenHammer, "金屬碎塊", 8, "", "", ""},
    {"OozeMeat", &Datas::OozeMeat, "黏菌膠", 8, "", "", ""},
    {"LeechMeat", &Datas::LeechMeat, "蛭肉", 25, "", "", ""},
    {"BatMeat", &Datas::BatMeat, "蝠肉", 15, "", "", ""},
    {"CrawFishMeat", &Datas::CrawFishMeat, "大蝦肉", 50, "", "", ""},
    {"LampreyMeat", &Datas::LampreyMeat, "八目鰻肉", 10, "", "", ""},
    {"PiranhaMeat", &Datas::PiranhaMeat, "食人魚肉", 30, "", "", ""},
    {"SnailKingMeat", &Datas::SnailKingMeat, "四眼田螺肉", 40, "", "", ""},
    {"ChainFishMeat", &Datas::ChainFishMeat, "鏈魚肉", 80, "", "", ""},
    {"DroneSkin", &Datas::DroneSkin, "機皮", 15, "", "", ""},
    {"DroneEye", &Datas::DroneEye, "鐵蛋", 30, "", "", ""},
    {"DroneBattery", &Datas::DroneBattery, "機晶", 30, "", "", ""},
    {"PaulseDroneBattery", &Datas::PaulseDroneBattery, "能量脈衝電池", 50, "", "", ""},
    {"DroneWing", &Datas::DroneWing, "機翅", 15, "", "", ""},
    {"Droneheart", &Datas::Droneheart, "機胸", 60, "", "", ""},
    {"DroneCore", &Datas::DroneCore, "機心", 25, "", "", ""},
    {"DroneLeg", &Datas::DroneLeg, "機腿", 80, "", "", ""},
    {"RabbitMeat", &Datas::RabbitMeat, "食人兔肉", 20, "", "", ""},
    {"IceBirdMeat", &Datas::IceBirdMeat, "冰鳥肉", 50, "", "", ""},
    {"IceElemental", &Datas::IceElemental, "雪山樹人汁", 50, "", "", ""},
    {"SnowFlake", &Datas::SnowFlake, "雪花瓣", 20, "", "", ""},
    {"Apple", &Datas::Apple, "蘋果", 60, "", "", ""},
    {"WendigoMeat", &Datas::WendigoMeat, "溫迪哥肉", 90, "", "", ""},
    {"ScreamingShard", &Datas::ScreamingShard, "心靈殘餘", 30, "", "", ""},
    {"VileBlood", &Datas::VileBlood, "聖血", 70, "", "Big_C04", "不屬於此物質界的深紅液體，更像由魔力凝聚構成的暫時實體。來自於牠。"},
    {"VileBloodCore", &Datas::VileBloodCore, "聖血之核", 100, "", "PillarOfPeace", "不屬於此物質界的深紅液體，更像由魔力凝聚構成的暫時實體。來自於牠。"},
    {"ScarabMeat", &Datas::ScarabMeat, "聖甲蟲肉", 100, "", "Scarab", ""},
    {"ScorpionTail", &Datas::ScorpionTail, "蠍尾", 100, "", "Scorpion", ""},
    {"SharkMeat", &Datas::SharkMeat, "沙鯊肉", 100, "", "Shark", ""},
    {"SnakeMeat", &Datas::SnakeMeat, "蛇王肉", 100, "", "Snake", ""},
    {"SweetpotatoMeat", &Datas::SweetpotatoMeat, "地瓜肉", 100, "", "Sweetpoato", ""},
    {"PumpkinMeat", &Datas::PumpkinMeat, "南瓜頭", 100, "", "Pumkin", ""},
    {"KiwiMeat", &Datas::KiwiMeat, "奇異果肉", 100, "", "Kiwi", ""},
    {"CactusMeat", &Datas::CactusMeat, "仙人掌肉", 100, "", "Cactus", ""},
    {"Banana", &Datas::Banana, "香蕉", 3, "Banana_Head", "Banana", ""},
    {"Guava", &Datas::Guava, "綠色果實", 3, "Guava_Icon", "Treeperson", "清甜的香氣，感覺很好吃。"},
    {"Guava_heal", &Datas::Guava_heal, "綠色果實", 15, "Guava_Icon", "Treeperson", "清甜的香氣，感覺很好吃。"},
    {"GuavaLeaf", &Datas::GuavaLeaf, "胖胖草葉", 3, "GuavaLeaf", "GuavaLeaf", "發出奇怪的臭味。"},
    {"MorningTestical", &Datas::MorningTestical, "晨星", 0, "TreeNuts_Icon", "", ""},
    {"MushRoomPoisonVial", &Datas::MushRoomPoisonVial, "真菌毒瓶", 0, "MushRoomPoisonVail_Icon", "", ""},
    {"PipiShrimp", &Datas::PipiShrimp, "生劈劈蝦肉", 3, "ShrimpMeat", "PipiShrimp", ""},
    {"RawToad", &Datas::RawToad, "水雞腿", 3, "FrogLeg", "Toad", ""},
    {"RedRibbonLarva", &Datas::RedRibbonLarva, "蝶仙幼蟲", 3, "RedRibbonLarva", "Poppy", ""},
    {"SnailMeat", &Datas::SnailMeat, "蝸牛肉", 3, "SnailMeat", "Snail", ""},
    {"ToadPoisonVial", &Datas::ToadPoisonVial, "蟾蜍毒袋", 0, "ToadPoisonVail_Icon", "", ""},
    {"WholeSimpleFish", &Datas::WholeSimpleFish, "厄魚", 3, "WholeSimpleFish", "BadFish", ""},
    {"WholeSimpleFish_Red", &Datas::WholeSimpleFish_Red, "藍紅魚", 3, "SimpleFish_Red", "SimpleFish_Red", ""},
    {"BloodLotus", &Datas::BloodLotus, "天山血蓮", 3, "BloodLotus", "SwineCorpse", ""},
    {"BrokenSamuriceSword", &Datas::BrokenSamuriceSword, "收割刀碎片", 8, "BrokeSamuriceSword", "Samurice", ""},
    {"Clam", &Datas::Clam, "水精靈核心", 3, "Clam", "WaterElemental", ""},
    {"CocoLeaf", &Datas::CocoLeaf, "柯柯葉", 3, "cocoleaf", "cocoleaf", ""},
    {"CrabClaw", &Datas::CrabClaw, "蟹螯", 3, "CrabClaw", "Crab", ""},
    {"CrabJuice", &Datas::CrabJuice, "蟹汁精華", 3, "CrabJuice", "Crab", ""},
    {"CrabMeat", &Datas::CrabMeat, "沼蟹", 3, "CrabMeat", "Crab", ""},
    {"DeadFireFly", &Datas::DeadFireFly, "戮螢", 3, "DeadFireFly", "FireFly", ""},
    {"DesertEagle", &Datas::DesertEagle, "沙漠之鷹", 0, "DesertEagle", "", ""},
    {"DurianMeat", &Datas::DurianMeat, "榴槤肉", 10, "DurianMeat", "Durian", ""},
    {"DurianShell", &Datas::DurianShell, "榴槤殼", 10, "DurianShell", "Durian", ""},
    {"EnlightMushroom", &Datas::EnlightMushroom, "悟道菇", 3, "EnlightenMushroom_live", "EnlightenMushroom_live", ""},
    {"FireFlyKingTail", &Datas::FireFlyKingTail, "螢王斷尾", 3, "DeadFireFly_Big", "DeadFireFly_Big", ""},
    {"GlassBottle", &Datas::GlassBottle, "玻璃瓶", 3, "GlassBottle", "LootBox", ""},
    {"GlowshRoom", &Datas::GlowshRoom, "魎光菇", 3, "GlowSpikemushroom", "GlowSpikeMushRoom", ""},
    {"GoatHorn", &Datas::GoatHorn, "雷羚角", 15, "GoatHorn", "Goat", ""},
    {"GoatMeat", &Datas::GoatMeat, "雷羚肉", 15, "GoatMeat", "Goat", ""},
    {"GorgonMeat", &Datas::GorgonMeat, "鐵牛肉", 15, "GorgonMeat", "Gorgon", ""},
    {"GorgonSkin", &Datas::GorgonSkin, "鐵牛甲", 15, "GorgonSkin", "Gorgon", ""},
    {"HiveHoney", &Datas::HiveHoney, "蜂蜜", 15, "HiveHoney", "HiveTree", ""},
    {"Pelko_Glass", &Datas::Pelko_Glass, "嬸婆的密傳湯甕", 0, "PelkoSoupPot", "unknown", "遠古超廚嬸婆遺留下的廚具，可用於烹煮連西米都不太了解的料理。"},
    {"LaserEyeball", &Datas::LaserEyeball, "眼蟲眼球", 6, "LaserEyeball", "SniperFly", ""},
    {"LaserEyeHand", &Datas::LaserEyeHand, "眼蟲觸手", 6, "LaserEyeHand", "SniperFly", ""},
    {"MantisClaw", &Datas::MantisClaw, "螳螂爪", 8, "MantisClaw", "Mantis", ""},
    {"MushroomCap", &Datas::MushroomCap, "毒菇傘", 5, "MushroomCap", "Mushroom", ""},
    {"MushroomSpore", &Datas::MushroomSpore, "大菇孢子", 5, "MushroomSpore", "Mushroom", ""},
    {"MushroomSpore_Young", &Datas::MushroomSpore_Young, "小菇孢子", 5, "MushroomSpore _Young", "Mushroom", ""},
    {"PoisonedLeaf", &Datas::PoisonedLeaf, "快樂葉", 3, "PoisionedLeaf", "PoisionedLeaf", ""},
    {"PoppyFlower", &Datas::PoppyFlower, "罌花", 5, "PoppyFlower", "Poppy", ""},
    {"PoppyFruit", &Datas::PoppyFruit, "罌花果實", 5, "PoppyStraw", "Poppy", ""},
    {"Pork", &Datas::Pork, "刀豚肉", 3, "Pork", "Boar", ""},
    {"RedRibbonWing", &Datas::RedRibbonWing, "蝶仙翅膀", 8, "RibbonWing", "Ribbon", ""},
    {"RedWood", &Datas::RedWood, "紅木", 8, "RedWood", "HiveTree", ""},
    {"RibbonPowder", &Datas::RibbonPowder, "蝶仙鱗粉", 8, "RibbonPowder", "Ribbon", ""},
    {"Rice", &Datas::Rice, "米", 8, "Rice", "Samurice", ""},
    {"ShrimpShell", &Datas::ShrimpShell, "劈劈蝦殼", 3, "ShrimpShell", "PipiShrimp", ""},
    {"SimpleRibbonItemToDrop", &Datas::SimpleRibbonItemToDrop, "大蚊屍體", 3, "Mosquito", "VampireRibbon", ""},
    {"SinglePea", &Datas::SinglePea, "豆子", 8, "SinglePea", "PeaCannon", ""},
    {"SlimeGlue", &Datas::SlimeGlue, "史萊姆黏膠", 3, "SlimeGlue", "Slime", ""},
    {"SnailShell", &Datas::SnailShell, "蝸牛殼", 3, "SnailShell", "Snail", ""},
    {"SnailSlime", &Datas::SnailSlime, "閃電黏液", 3, "SnailSlime", "Snail", ""},
    {"SpiderButt", &Datas::SpiderButt, "蜘蛛屁股", 6, "SpiderButt", "Spider", ""},
    {"SpiderMeat", &Datas::SpiderMeat, "蛛肉", 6, "SpiderMeat", "Spider", ""},
    {"SpiderTooth", &Datas::SpiderTooth, "蜘蛛牙", 6, "SpiderTooth", "Spider", ""},
    {"StinkLeaf", &Datas::StinkLeaf, "胖胖草葉", 5, "GuavaLeaf", "GuavaLeaf", "散發著奇怪的臭味"},
    {"SwineTooth", &Datas::SwineTooth, "刀豚牙", 8, "SwineTooth", "Boar", ""},
    {"SwordGrassLeaf", &Datas::SwordGrassLeaf, "劍草葉片", 3, "SwordGrassLeaf", "SwordGrass", ""},
    {"TeaLeaf", &Datas::TeaLeaf, "生茶菁", 5, "TeaLeaf", "Tea", ""},
    {"ToadPoison", &Datas::ToadPoison, "蟾蜍毒腺", 3, "ToadPoison", "Toad", ""},
    {"VileShard", &Datas::VileShard, "惡穢原質", 11, "VileShard", "C04", ""},
    {"WaspQueenLarva", &Datas::WaspQueenLarva, "女王蜂幼蟲", 9, "WaspQueenLarva", "HiveTree", ""},
    {"WaterMelon", &Datas::WaterMelon, "西瓜", 10, "WaterMelon", "WaterMelon", ""},
    {"WholeGreenRibbon", &Datas::WholeGreenRibbon, "浮塵子", 3, "WholeGreenRibbon", "", ""},
    {"Wood", &Datas::Wood, "木材", 3, "Wood", "Treeperson", ""},
    {"WoodWaterGun", &Datas::WoodWaterGun, "木製水槍", 10, "WoodWaterGun", "LootBox", ""},
    {"FireOrb", &Datas::FireOrb, "火龍果", 3, "FireFlowerCore", "FireFlower", ""},
    {"Flesh", &Datas::Flesh, "拳頭", 3, "Banana", "", "拳頭"},
    {"None", &Datas::None, "--", 3, "None", "", "尚無紀錄"},
    {"Scythe", &Datas::Scythe, "死靈實習生鐮刀", 0, "Scythe_Icon", "", ""},
    {"ShrimpSickle", &Datas::ShrimpSickle, "蝦前肢", 0, "ShrimpSickle", "PipiShrimp", ""},
    {"Stick", &Datas::Stick, "枝葉", 3, "Branches", "unknown", ""},
    {"StickBetter", &Datas::StickBetter, "小樹枝", 0, "Branches", "", ""},
    {"WoodenRod", &Datas::WoodenRod, "木棒", 0, "WoodStick", "VampireAttack_00000", ""},
    // clang-format on
};

}  // namespace

const std::vector<Pair<Ingredient3*>>& IngredientDatas::Table() {
    static const auto table = [] {
        std::vector<Pair<Ingredient3*>> pairs;
        for (const Row& row : kRows) {
            row.Record->Name = row.Name;
            row.Record->Description = row.Description;
            row.Record->Exp = row.Exp;
            row.Record->OldSpriteName = row.OldSpriteName;
            row.Record->DropIcon = row.DropIcon;
            pairs.push_back({std::string(row.Key), row.Record});
        }
        return pairs;
    }();
    return table;
}

}  // namespace pellorin
