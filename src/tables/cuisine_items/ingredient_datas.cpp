/*
 * Joins each ingredient record, a static member of IngredientDatas, with its key and its display
 * data. The rows in kRows are plain constants, and the first call of Table() walks through them
 * once, writes their values into the records and collects pairs of key and record pointer. Later
 * calls return the same finished list. The records are shared by the whole program, so code that
 * reads a record directly sees the values of its row only after Table() has run. Other code, such
 * as RemoveUnlistedItems, recognises an ingredient by the address of its record, not by its text.
 */
#include "tables/cuisine_items/ingredient_datas.h"

namespace pellorin {
namespace {

using Datas = IngredientDatas;

// One line of kRows. The rows are filled by position, so the order of these fields must match the
// order of the values in each row. The compiler notices a number in the place of a text, but not
// two neighbouring texts that have been swapped. The views point to string literals, which exist
// until the program ends, so a row owns nothing.
struct Row {
    // Goes only into the pair that Table() builds, not into the record. Someone who holds just a
    // record must therefore search the table for its address to learn its key.
    std::string_view Key;
    // Points to the shared object that Table() fills; the row doesn't own it. It must not be null,
    // because Table() writes through it without a test.
    Ingredient3* Record;
    // Shown text, which needn't be unique: Guava and Guava_heal have the same name but give 3 and
    // 15 Exp, and GuavaLeaf and StinkLeaf share a name too. Don't use it to identify an
    // ingredient.
    std::string_view Name;
    int Exp;
    // Both are texts and stand side by side, so take care with their order in a row. Several
    // ingredients may share a value: Stick and StickBetter both have the sprite "Branches", and
    // CrabClaw, CrabJuice and CrabMeat all have the icon "Crab". Neither has to equal the key, as
    // Banana with "Banana_Head" shows.
    std::string_view OldSpriteName, DropIcon;
    std::string_view Description;
};

// The order of the rows is the order of the pairs in Table(). An ingredient needs a row here to
// count as listed: without one, RemoveUnlistedItems logs an error and takes it out of the dish or
// weapon. A new ingredient therefore needs both a static member in IngredientDatas and a row that
// points to it. Give each record a single row; with two, the later one would overwrite the values
// of the earlier one, and the record would be in the table twice.
const Row kRows[] = {
    // clang-format off
    {"GrillVomit", &Datas::GrillVomit, "橘兒嘔吐物", 30, "", "", "還溫溫的。橘兒說這叫半成品。"},
    {"Pineapple", &Datas::Pineapple, "鳳梨人肉塊", 7, "", "", "酸酸甜甜，咬下去會咬回來。"},
    {"WaterMelonMeat", &Datas::WaterMelonMeat, "西瓜人肉塊", 7, "", "", "切開的時候別看他的眼睛。"},
    {"Corn", &Datas::Corn, "玉米人肉塊", 20, "", "", "每一粒都有名字。"},
    {"Broccoli", &Datas::Broccoli, "花椰菜人肉塊", 20, "", "", "終於有人肯吃他了，他哭了。"},
    {"ChiliPepper", &Datas::ChiliPepper, "辣椒人肉塊", 30, "", "", "辣兩次：進去一次，出來一次。"},
    {"Tomato", &Datas::Tomato, "番茄人肉塊", 50, "", "", "究竟是水果還是居民，議會至今沒有定論。"},
    {"BrokenHammer", &Datas::BrokenHammer, "金屬碎塊", 8, "", "", "含鐵量非常高。"},
    {"OozeMeat", &Datas::OozeMeat, "黏菌膠", 8, "", "", "煮熟以後仍然在思考。"},
    {"LeechMeat", &Datas::LeechMeat, "蛭肉", 25, "", "", "飽滿多汁。汁是別人的。"},
    {"BatMeat", &Datas::BatMeat, "蝠肉", 15, "", "", "請務必煮熟。拜託。"},
    {"CrawFishMeat", &Datas::CrawFishMeat, "大蝦肉", 50, "", "", "一隻抵兩隻，一隻也要收兩隻的錢。"},
    {"LampreyMeat", &Datas::LampreyMeat, "八目鰻肉", 10, "", "", "沒有下巴，所以不會抱怨。"},
    {"PiranhaMeat", &Datas::PiranhaMeat, "食人魚肉", 30, "", "", "吃掉牠，趁牠還沒想到同一件事。"},
    {"SnailKingMeat", &Datas::SnailKingMeat, "四眼田螺肉", 40, "", "", "四隻眼睛，沒有一隻看見鍋子。"},
    {"ChainFishMeat", &Datas::ChainFishMeat, "鏈魚肉", 80, "", "", "肉質環環相扣。"},
    {"DroneSkin", &Datas::DroneSkin, "機皮", 15, "", "", "撕下保護膜後風味更佳。"},
    {"DroneEye", &Datas::DroneEye, "鐵蛋", 30, "", "", "滷三天才入味，但它會一直盯著你。"},
    {"DroneBattery", &Datas::DroneBattery, "機晶", 30, "", "", "吃完請勿觸摸門把。"},
    {"PaulseDroneBattery", &Datas::PaulseDroneBattery, "能量脈衝電池", 50, "", "", "吃下去會知道自己的心跳是幾赫茲。"},
    {"DroneWing", &Datas::DroneWing, "機翅", 15, "", "", "雞翅的口感，螺絲的滋味。"},
    {"Droneheart", &Datas::Droneheart, "機胸", 60, "", "", "保固期內，不得食用。"},
    {"DroneCore", &Datas::DroneCore, "機心", 25, "", "", "它夢過電子羊。羊也很好吃。"},
    {"DroneLeg", &Datas::DroneLeg, "機腿", 80, "", "", "附送四顆螺絲，少一顆。"},
    {"RabbitMeat", &Datas::RabbitMeat, "食人兔肉", 20, "", "", "牠吃人，人吃牠。公平。"},
    {"IceBirdMeat", &Datas::IceBirdMeat, "冰鳥肉", 50, "", "", "解凍說明在鳥的另一面。"},
    {"IceElemental", &Datas::IceElemental, "雪山樹人汁", 50, "", "", "百分之百原汁，還原自一位老先生。"},
    {"SnowFlake", &Datas::SnowFlake, "雪花瓣", 20, "", "", "沒有兩片相同，吃起來全都一樣。"},
    {"Apple", &Datas::Apple, "蘋果", 60, "", "", "一天一顆，醫生就得找別的工作。"},
    {"WendigoMeat", &Datas::WendigoMeat, "溫迪哥肉", 90, "", "", "吃了之後，鄰居看起來也變得可口。"},
    {"ScreamingShard", &Datas::ScreamingShard, "心靈殘餘", 30, "", "", "開瓶時請準備好要說的話。"},
    {"VileBlood", &Datas::VileBlood, "聖血", 70, "", "Big_C04", "不屬於此物質界的深紅液體，更像由魔力凝聚構成的暫時實體。來自於牠。"},
    {"VileBloodCore", &Datas::VileBloodCore, "聖血之核", 100, "", "PillarOfPeace", "不屬於此物質界的深紅液體，更像由魔力凝聚構成的暫時實體。來自於牠。"},
    {"ScarabMeat", &Datas::ScarabMeat, "聖甲蟲肉", 100, "", "Scarab", "古代人拿來陪葬，現代人拿來健身。"},
    {"ScorpionTail", &Datas::ScorpionTail, "蠍尾", 100, "", "Scorpion", "最美味的部分在針的正後方。"},
    {"SharkMeat", &Datas::SharkMeat, "沙鯊肉", 100, "", "Shark", "沙子要洗九遍。第十遍是為了禮貌。"},
    {"SnakeMeat", &Datas::SnakeMeat, "蛇王肉", 100, "", "Snake", "不知道從哪裡開始算是脖子。"},
    {"SweetpotatoMeat", &Datas::SweetpotatoMeat, "地瓜肉", 100, "", "Sweetpoato", "烤過之後，他的脾氣軟了很多。"},
    {"PumpkinMeat", &Datas::PumpkinMeat, "南瓜頭", 100, "", "Pumkin", "臉是他自己刻的。"},
    {"KiwiMeat", &Datas::KiwiMeat, "奇異果肉", 100, "", "Kiwi", "先剃毛，再道歉。"},
    {"CactusMeat", &Datas::CactusMeat, "仙人掌肉", 100, "", "Cactus", "擁抱過的廚師都不推薦。"},
    {"Banana", &Datas::Banana, "香蕉", 3, "Banana_Head", "Banana", "香蕉皮請丟在敵人面前。"},
    {"Guava", &Datas::Guava, "綠色果實", 3, "Guava_Icon", "Treeperson", "清甜的香氣，感覺很好吃。"},
    {"Guava_heal", &Datas::Guava_heal, "綠色果實", 15, "Guava_Icon", "Treeperson", "清甜的香氣，感覺很好吃。"},
    {"GuavaLeaf", &Datas::GuavaLeaf, "胖胖草葉", 3, "GuavaLeaf", "GuavaLeaf", "發出奇怪的臭味。"},
    {"MorningTestical", &Datas::MorningTestical, "晨星", 0, "TreeNuts_Icon", "", "一種鈍器。請勿對名字有意見。"},
    {"MushRoomPoisonVial", &Datas::MushRoomPoisonVial, "真菌毒瓶", 0, "MushRoomPoisonVail_Icon", "", "標籤上寫著：不是濃湯。"},
    {"PipiShrimp", &Datas::PipiShrimp, "生劈劈蝦肉", 3, "ShrimpMeat", "PipiShrimp", "死了還會出拳，下鍋時請側身。"},
    {"RawToad", &Datas::RawToad, "水雞腿", 3, "FrogLeg", "Toad", "說是雞腿的話，沒有人會問。"},
    {"RedRibbonLarva", &Datas::RedRibbonLarva, "蝶仙幼蟲", 3, "RedRibbonLarva", "Poppy", "還來不及變漂亮。"},
    {"SnailMeat", &Datas::SnailMeat, "蝸牛肉", 3, "SnailMeat", "Snail", "牠逃了整整一天，離鍋子兩公尺。"},
    {"ToadPoisonVial", &Datas::ToadPoisonVial, "蟾蜍毒袋", 0, "ToadPoisonVail_Icon", "", "輕輕搖勻。不要用嘴。"},
    {"WholeSimpleFish", &Datas::WholeSimpleFish, "厄魚", 3, "WholeSimpleFish", "BadFish", "一臉倒楣相，吃起來也是。"},
    {"WholeSimpleFish_Red", &Datas::WholeSimpleFish_Red, "藍紅魚", 3, "SimpleFish_Red", "SimpleFish_Red", "有藍有紅，就是不新鮮。"},
    {"BloodLotus", &Datas::BloodLotus, "天山血蓮", 3, "BloodLotus", "SwineCorpse", "只開在有人躺著的地方。"},
    {"BrokenSamuriceSword", &Datas::BrokenSamuriceSword, "收割刀碎片", 8, "BrokeSamuriceSword", "Samurice", "武士已經下鍋，刀還不肯認輸。"},
    {"Clam", &Datas::Clam, "水精靈核心", 3, "Clam", "WaterElemental", "水的心。放在耳邊，聽得見帳單。"},
    {"CocoLeaf", &Datas::CocoLeaf, "柯柯葉", 3, "cocoleaf", "cocoleaf", "提神。三天後記得睡覺。"},
    {"CrabClaw", &Datas::CrabClaw, "蟹螯", 3, "CrabClaw", "Crab", "夾著上一位廚師的圍裙。"},
    {"CrabJuice", &Datas::CrabJuice, "蟹汁精華", 3, "CrabJuice", "Crab", "濃縮了一整片沼澤的鮮味。"},
    {"CrabMeat", &Datas::CrabMeat, "沼蟹", 3, "CrabMeat", "Crab", "橫著走來，直著端走。"},
    {"DeadFireFly", &Datas::DeadFireFly, "戮螢", 3, "DeadFireFly", "FireFly", "燈還亮著，沒有人在家。"},
    {"DesertEagle", &Datas::DesertEagle, "沙漠之鷹", 0, "DesertEagle", "", "不是鳥。廚師花了一小時才發現。"},
    {"DurianMeat", &Datas::DurianMeat, "榴槤肉", 10, "DurianMeat", "Durian", "全桌只有你喜歡，這樣剛好。"},
    {"DurianShell", &Datas::DurianShell, "榴槤殼", 10, "DurianShell", "Durian", "可以當盾牌，可以當椅子（一次）。"},
    {"EnlightMushroom", &Datas::EnlightMushroom, "悟道菇", 3, "EnlightenMushroom_live", "EnlightenMushroom_live", "吃下去就懂了。懂什麼，忘了。"},
    {"FireFlyKingTail", &Datas::FireFlyKingTail, "螢王斷尾", 3, "DeadFireFly_Big", "DeadFireFly_Big", "國王已逝，電費照付。"},
    {"GlassBottle", &Datas::GlassBottle, "玻璃瓶", 3, "GlassBottle", "LootBox", "空的。有人比你先渴。"},
    {"GlowshRoom", &Datas::GlowshRoom, "魎光菇", 3, "GlowSpikemushroom", "GlowSpikeMushRoom", "半夜在胃裡也看得見。"},
    {"GoatHorn", &Datas::GoatHorn, "雷羚角", 15, "GoatHorn", "Goat", "雷雨天請拿遠一點。"},
    {"GoatMeat", &Datas::GoatMeat, "雷羚肉", 15, "GoatMeat", "Goat", "外酥內麻，麻的是電。"},
    {"GorgonMeat", &Datas::GorgonMeat, "鐵牛肉", 15, "GorgonMeat", "Gorgon", "五分熟需要一座高爐。"},
    {"GorgonSkin", &Datas::GorgonSkin, "鐵牛甲", 15, "GorgonSkin", "Gorgon", "刀不夠利的話，這就是你的新鍋子。"},
    {"HiveHoney", &Datas::HiveHoney, "蜂蜜", 15, "HiveHoney", "HiveTree", "十萬隻蜜蜂的畢生心血，抹在吐司上。"},
    {"Pelko_Glass", &Datas::Pelko_Glass, "嬸婆的密傳湯甕", 0, "PelkoSoupPot", "unknown", "遠古超廚嬸婆遺留下的廚具，可用於烹煮連西米都不太了解的料理。"},
    {"LaserEyeball", &Datas::LaserEyeball, "眼蟲眼球", 6, "LaserEyeball", "SniperFly", "湯裡有它的時候，請先喝完再對看。"},
    {"LaserEyeHand", &Datas::LaserEyeHand, "眼蟲觸手", 6, "LaserEyeHand", "SniperFly", "上菜時會自己拿筷子。"},
    {"MantisClaw", &Datas::MantisClaw, "螳螂爪", 8, "MantisClaw", "Mantis", "新娘吃完新郎以後留下的。"},
    {"MushroomCap", &Datas::MushroomCap, "毒菇傘", 5, "MushroomCap", "Mushroom", "好看的通常有毒，難看的也是。"},
    {"MushroomSpore", &Datas::MushroomSpore, "大菇孢子", 5, "MushroomSpore", "Mushroom", "深呼吸之前，先想想後果。"},
    {"MushroomSpore_Young", &Datas::MushroomSpore_Young, "小菇孢子", 5, "MushroomSpore _Young", "Mushroom", "還小，只會讓人咳嗽。"},
    {"PoisonedLeaf", &Datas::PoisonedLeaf, "快樂葉", 3, "PoisionedLeaf", "PoisionedLeaf", "吃了很快樂，醒來很後悔。"},
    {"PoppyFlower", &Datas::PoppyFlower, "罌花", 5, "PoppyFlower", "Poppy", "花語是：再睡五分鐘。"},
    {"PoppyFruit", &Datas::PoppyFruit, "罌花果實", 5, "PoppyStraw", "Poppy", "不痛了。什麼都不痛了。"},
    {"Pork", &Datas::Pork, "刀豚肉", 3, "Pork", "Boar", "牠自備餐刀，很有心。"},
    {"RedRibbonWing", &Datas::RedRibbonWing, "蝶仙翅膀", 8, "RibbonWing", "Ribbon", "輕得像一句沒說完的遺言。"},
    {"RedWood", &Datas::RedWood, "紅木", 8, "RedWood", "HiveTree", "木頭流的血，洗不掉。"},
    {"RibbonPowder", &Datas::RibbonPowder, "蝶仙鱗粉", 8, "RibbonPowder", "Ribbon", "撒一點增添香氣，撒多了會看見牠們。"},
    {"Rice", &Datas::Rice, "米", 8, "Rice", "Samurice", "每一粒都曾宣誓效忠。"},
    {"ShrimpShell", &Datas::ShrimpShell, "劈劈蝦殼", 3, "ShrimpShell", "PipiShrimp", "拳擊手的護具，酥脆。"},
    {"SimpleRibbonItemToDrop", &Datas::SimpleRibbonItemToDrop, "大蚊屍體", 3, "Mosquito", "VampireRibbon", "裡面還有一點你的血。"},
    {"SinglePea", &Datas::SinglePea, "豆子", 8, "SinglePea", "PeaCannon", "孤單的一顆，射程三十公尺。"},
    {"SlimeGlue", &Datas::SlimeGlue, "史萊姆黏膠", 3, "SlimeGlue", "Slime", "嘴巴黏住了，剛好不用評論味道。"},
    {"SnailShell", &Datas::SnailShell, "蝸牛殼", 3, "SnailShell", "Snail", "附海景的一房一廳。"},
    {"SnailSlime", &Datas::SnailSlime, "閃電黏液", 3, "SnailSlime", "Snail", "順著它走，會找到一隻來不及後悔的蝸牛。"},
    {"SpiderButt", &Datas::SpiderButt, "蜘蛛屁股", 6, "SpiderButt", "Spider", "最有嚼勁的一塊，剪不斷。"},
    {"SpiderMeat", &Datas::SpiderMeat, "蛛肉", 6, "SpiderMeat", "Spider", "八條腿，一桌八個人都有份。"},
    {"SpiderTooth", &Datas::SpiderTooth, "蜘蛛牙", 6, "SpiderTooth", "Spider", "牙籤。用完請立刻就醫。"},
    {"StinkLeaf", &Datas::StinkLeaf, "胖胖草葉", 5, "GuavaLeaf", "GuavaLeaf", "散發著奇怪的臭味"},
    {"SwineTooth", &Datas::SwineTooth, "刀豚牙", 8, "SwineTooth", "Boar", "切牠的肉正好合用。"},
    {"SwordGrassLeaf", &Datas::SwordGrassLeaf, "劍草葉片", 3, "SwordGrassLeaf", "SwordGrass", "沙拉會先吃掉你的舌頭。"},
    {"TeaLeaf", &Datas::TeaLeaf, "生茶菁", 5, "TeaLeaf", "Tea", "它們一邊被採，一邊尖叫。回甘。"},
    {"ToadPoison", &Datas::ToadPoison, "蟾蜍毒腺", 3, "ToadPoison", "Toad", "西米說少量無害。西米睡了兩天。"},
    {"VileShard", &Datas::VileShard, "惡穢原質", 11, "VileShard", "C04", "放在冰箱裡，其他食物會搬走。"},
    {"WaspQueenLarva", &Datas::WaspQueenLarva, "女王蜂幼蟲", 9, "WaspQueenLarva", "HiveTree", "未來的女王，今天的小菜。"},
    {"WaterMelon", &Datas::WaterMelon, "西瓜", 10, "WaterMelon", "WaterMelon", "拍一拍，裡面有人回應。"},
    {"WholeGreenRibbon", &Datas::WholeGreenRibbon, "浮塵子", 3, "WholeGreenRibbon", "", "風吹來的，沒有人點。"},
    {"Wood", &Datas::Wood, "木材", 3, "Wood", "Treeperson", "纖維質豐富。非常豐富。"},
    {"WoodWaterGun", &Datas::WoodWaterGun, "木製水槍", 10, "WoodWaterGun", "LootBox", "夏天的回憶，裡面裝的不是水。"},
    {"FireOrb", &Datas::FireOrb, "火龍果", 3, "FireFlowerCore", "FireFlower", "不用加熱，它自己來。"},
    {"Flesh", &Datas::Flesh, "拳頭", 3, "Banana", "", "拳頭"},
    {"None", &Datas::None, "--", 3, "None", "", "尚無紀錄"},
    {"Scythe", &Datas::Scythe, "死靈實習生鐮刀", 0, "Scythe_Icon", "", "實習證明請找死神蓋章。"},
    {"ShrimpSickle", &Datas::ShrimpSickle, "蝦前肢", 0, "ShrimpSickle", "PipiShrimp", "一秒三拳，下班也不休息。"},
    {"Stick", &Datas::Stick, "枝葉", 3, "Branches", "unknown", "不能吃。已經有人試過了。"},
    {"StickBetter", &Datas::StickBetter, "小樹枝", 0, "Branches", "", "比枝葉好一點。人生也是。"},
    {"WoodenRod", &Datas::WoodenRod, "木棒", 0, "WoodStick", "VampireAttack_00000", "用來調味，或是調解。"},
    // clang-format on
};

}  // namespace

// Builds the list on the first call and returns a reference to that same list every time. Callers
// can't add or remove pairs, but the pointers inside aren't const, so a change made through one of
// them reaches everyone who uses that ingredient.
const std::vector<Pair<Ingredient3*>>& IngredientDatas::Table() {
    // A static local is initialised once, even if several threads arrive together; the others wait
    // until it is ready. So the records are filled once, and a later call doesn't undo changes
    // made to them since. Nothing inside this lambda may call Table() again, because entering the
    // initialisation a second time from within is undefined behaviour.
    static const auto table = [] {
        std::vector<Pair<Ingredient3*>> pairs;
        // For the row of Apple, for example, this sets Datas::Apple.Exp to 60 and then appends the
        // pair of "Apple" and &Datas::Apple.
        for (const Row& row : kRows) {
            // The row is const, but the record it points to isn't, which is why these assignments
            // are possible.
            row.Record->Name = row.Name;
            row.Record->Description = row.Description;
            row.Record->Exp = row.Exp;
            row.Record->OldSpriteName = row.OldSpriteName;
            row.Record->DropIcon = row.DropIcon;
            // The key is turned into a std::string explicitly, since a string_view doesn't convert
            // by itself. The record is stored as a pointer, not copied, so comparing addresses
            // works, and the pointers stay valid when the vector grows and moves its pairs.
            pairs.push_back({std::string(row.Key), row.Record});
        }
        return pairs;
    }();
    return table;
}

}  // namespace pellorin
