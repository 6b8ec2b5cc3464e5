/*
 * Holds the data of the travel stops and writes it into the stop objects from the header on the
 * first call of `Table`. The stops of chapter 1 sit in an array and are matched with their rows by
 * index; the others are separate variables that the rows point at. Both kinds pass through one
 * helper, which fills the fields they share and adds the pair of key and pointer. The fields that
 * just one kind has are set afterwards, and `Home` gets some extras between the two loops.
 */
#include "tables/cuisine_items/teleporting_stop_database.h"

#include <algorithm>

#include "dialogue/dialogues2.h"
#include "tables/cuisine_items/key_item_catalogues.h"

namespace pellorin {
namespace {

using Stops = TeleportingStopDatabase;

// Pages show the travel stops in the order of these tables. In chapter 1 the key of a stop is also the name
// of its object.
struct Chapter1Row {
    // `SpriteName` exists here but not in `Row`, and `Exp` is the other way round. So `Table`
    // leaves the `Exp` of a chapter 1 stop and the sprite name of the other stops as they were.
    std::string_view Key, Scene, Name, SpriteName;
    // The number of monsters differs between stops and can be zero, as in the last row. Because
    // vectors allocate, the tables here are `const` and not `constexpr`, and are filled at program
    // start. So `Table` mustn't be called while global variables in other files are being
    // initialised, which may happen earlier.
    std::vector<std::string> MonsterIcons;
    std::string_view Color;
};

// Row i belongs to element i of `Chater1Teleportings`, so the number of rows must equal the
// array's size, 19. With fewer rows the loop in `Table` would read past the end, and surplus rows
// would reach no stop. A new stop needs a row here and a larger size in the header.
const Chapter1Row kChapter1[] = {
    // clang-format off
    {"Home", "_5_Home2", "營地", "TelportingTemple",
     {"BadFish", "Treeperson"}, "5FFFA2"},
    {"East", "_5_Home2", "魎光隧道", "TelportingTemple2",
     {"Snail", "PipiShrimp"}, "5FFFA2"},
    {"Center", "_5_Home2", "蝦池塘", "TelportingTemple_FruitGarden",
     {"Snail", "PipiShrimp"}, "5FFFA2"},
    {"West", "_5_Home2", "蟾蜍池", "TelportingTemple3",
     {"Toad", "PipiShrimp", "PoisionedLeaf"}, "5FFFA2"},
    {"DragonNutGarden", "_5_Home2", "火龍果園", "DragonNutFarmEntrance",
     {"FireFlower"}, "FF0000"},
    {"Slum_Shrimplake", "_6_BauZhanYen", "張伯早餐店", "ShrimpLake",
     {"Mushroom", "PipiShrimp", "DeadFireFly_Big", "FireFly", "GlowSpikeMushRoom"}, "5FFFA2"},
    {"Slum_Park", "_6_1BauZhanYen", "樂活社區公園", "LohaPark",
     {"FireFly", "Mushroom", "Slime", "Crab"}, "5FFFA2"},
    {"Slum_Park_Street", "_6_1BauZhanYen", "樂活中庭入口", "LohaEntrance",
     {"Crab"}, "FF0000"},
    {"BauZhanYenTunnel", "_7_BauZhanYenTunnel", "樂活二期入口", "TunnelCity",
     {"Spider", "SniperFly", "EnlightenMushroom_live"}, "5FFFA2"},
    {"TunnelCity2", "_8_BauZhanYenTunnel_2", "樂活社區中庭", "TunnelCity02",
     {"Mantis", "SniperFly", "WaterElemental", "SimpleFish_Red"}, "5FFFA2"},
    {"RainCityPoppyGarden", "_10_RainCity_2", "永翠城違法罌粟園", "RainCityPoppyGarden",
     {"PeaCannon", "Poppy", "Ribbon", "Samurice", "WaterMelon"}, "5FFFA2"},
    {"RainCitySmallLake", "_10_RainCity_2", "永翠城巷內小池塘", "RainCitySmallLake",
     {"Samurice", "Ribbon", "Durian"}, "5FFFA2"},
    {"AreShanEntrance", "_11_AreRiShan", "阿山保護區入口", "AreShanEntrance",
     {"Boar", "HiveTree"}, "5FFFA2"},
    {"AreShanBoar", "_11_AreRiShan", "阿山刀豚放養區", "AreShanBoarForest",
     {"Boar", "HiveTree"}, "5FFFA2"},
    {"AreShanLevelCrossing", "_12_AreRiShan02", "阿山平交道", "AreShanLevelCrossing",
     {"cocoleaf", "Goat"}, "5FFFA2"},
    {"AreShanCave", "_12_AreRiShan02", "阿山小山洞", "AreShanCave",
     {"Goat", "Gorgon", "HiveTree"}, "5FFFA2"},
    {"AhShanToGrillRoom", "_13_AreRiShan_Village", "阿山牧場", "AreShanVillage",
     {"Tea"}, "FF0000"},
    {"FrozenSoilLab", "_15_FrozenSoil", "冰麒嶺科研基地", "FrozenSoilLab",
     {"unknown"}, "5FFFA2"},
    {"AreShan Grazing District", "_21_AreRiShan_BurningCorpse", "阿山野牛放牧區", "AreShanBull",
     {}, "5FFFA2"},
    // clang-format on
};

// Here the row names its stop itself, so the data reaches the right stop in whatever order the
// rows stand. The order still decides the order of the result.
struct Row {
    // Take the key from the row and not from the variable: from the `_Chpt02_09` stops on, it
    // starts with an underscore that the variable lacks. `Stops::Chpt02_13_SnowLand` has the key
    // `_Chpt02_13_SnowLand`.
    std::string_view Key;
    TelportingStopData* Record;
    // A scene doesn't identify a stop. `PlantRebel`, `PlantRebel_BusStop` and
    // `PlantRebel_SomeWhere` are all in `_Chpt02_04_PlantRebel`.
    std::string_view Scene, Name;
    int Exp;
    std::vector<std::string> MonsterIcons;
    std::string_view Color;
};

const Row kNamed[] = {
    // clang-format off
    {"C04Mountain", &Stops::C04Mountain, "_Chpt02_mountain_C04", "阿山隧道加油站",
     200, {"C04"}, "FF0000"},
    {"GrillHouse", &Stops::GrillHouse, "_Chpt02_03_GrillHouse", "橘兒家",
     200, {}, "2DDEFF"},
    {"PlantRebel", &Stops::PlantRebel, "_Chpt02_04_PlantRebel", "忠孝新市鎮",
     300, {"Pineapple", "WaterMelon", "SpearCorn"}, "2DDEFF"},
    {"PlantRebel_BusStop", &Stops::PlantRebel_BusStop, "_Chpt02_04_PlantRebel", "忠孝新市鎮公車站",
     300, {"Rambroccoli", "SpearCorn"}, "2DDEFF"},
    {"PlantRebel_SomeWhere", &Stops::PlantRebel_SomeWhere, "_Chpt02_04_PlantRebel", "忠孝新市鎮的某個地方",
     300, {"Rambroccoli", "SpearCorn"}, "2DDEFF"},
    {"PlantRebel_2", &Stops::PlantRebel_2, "_Chpt02_05_PlantRebel_2", "忠孝新市鎮二區",
     300, {"RedHotChiliPepper"}, "2DDEFF"},
    {"PlantRebel_2_Base", &Stops::PlantRebel_2_Base, "_Chpt02_05_PlantRebel_2", "忠孝新市鎮營地",
     300, {"Tomato"}, "2DDEFF"},
    {"PlantRebel_2_Exit", &Stops::PlantRebel_2_Exit, "_Chpt02_05_PlantRebel_2", "忠孝新市鎮火車站入口",
     300, {}, "FF0000"},
    {"Lake", &Stops::Lake, "_Chpt02_07_Lake", "沉水濕地公園入口",
     400, {"Lake_Ooze", "Leech"}, "2DDEFF"},
    {"Lake_Base02", &Stops::Lake_Base02, "_Chpt02_07_Lake", "沉水濕地公園中央",
     400, {"Leech", "Lake_Crawfish"}, "2DDEFF"},
    {"Lake_2_Base01", &Stops::Lake_2_Base01, "_Chpt02_08_Lake_2", "沉水市市區營地",
     400, {"Lake_lamprey", "Lake_SnailKing", "Piranha"}, "2DDEFF"},
    {"Lake_2_Base03", &Stops::Lake_2_Base03, "_Chpt02_08_Lake_2", "沉水市市政府入口",
     400, {"Lake_SnailKing", "Piranha", "ChainFish"}, "2DDEFF"},
    {"_Chpt02_09_DroneLab_01", &Stops::Chpt02_09_DroneLab_01, "_Chpt02_09_DroneLab", "沉水市市政府一樓",
     500, {"Lab_DeadlyBall", "Lab_ShieldDrone"}, "2DDEFF"},
    {"_Chpt02_09_DroneLab_Base", &Stops::Chpt02_09_DroneLab_Base, "_Chpt02_09_DroneLab", "沉水市市政府餐廳",
     500, {"Lab_DeadlyBall", "Lab_ShieldDrone", "Lab_LaserDrone", "Lab_PulseDrone"}, "2DDEFF"},
    {"_Chpt02_10_DroneLab_2", &Stops::Chpt02_10_DroneLab_2, "_Chpt02_10_DroneLab_2", "沉水市市政府友愛部",
     500, {"Lab_FlyingDrone", "Lab_MissileDrone", "Lab_SniperDrone", "Lab_VirusDrone"}, "FF0000"},
    {"_Chpt02_12_DroneLab_NickleRoom", &Stops::Chpt02_12_DroneLab_NickleRoom, "_Chpt02_12_DroneLab_NickleRoom", "沉水市政府執政官辦公室",
     600, {}, "2DDEFF"},
    {"_Chpt02_13_SnowLand", &Stops::Chpt02_13_SnowLand, "_Chpt02_13_SnowLand", "雪峰眷村",
     600, {"SnowFlake", "Snow_IceBird", "Snow_IceGolem"}, "2DDEFF"},
    {"_Chpt02_14_SnowLand_2", &Stops::Chpt02_14_SnowLand_2, "_Chpt02_14_SnowLand_2", "雪峰生物保護區",
     600, {"Snow_Rabbit", "SnowPerson"}, "2DDEFF"},
    {"_Chpt02_14_SnowLand_2_Base", &Stops::Chpt02_14_SnowLand_2_Base, "_Chpt02_14_SnowLand_2", "雪峰生物保護區營地",
     600, {"Snow_Rabbit", "SnowPerson", "Snow_Wendigo"}, "2DDEFF"},
    {"_Chpt02_16_HighWay", &Stops::Chpt02_16_HighWay, "_Chpt02_16_HighWay", "首都直達國道",
     700, {"SimmerArmy_Swat"}, "FF0000"},
    {"_Chpt02_18_GovermentBase", &Stops::Chpt02_18_GovermentBase, "_Chpt02_18_GovermentBase", "首都直達國道休息站",
     1000, {}, "2DDEFF"},
    {"_Chpt03_00_DeepRuin_1", &Stops::Chpt03_00_DeepRuin_1, "_Chpt03_00_DeepRuin_1", "深層廢墟",
     1000, {"C04", "Big_C04"}, "FFCB5F"},
    {"_Chpt03_00_DeepRuin_2", &Stops::Chpt03_00_DeepRuin_2, "_Chpt03_00_DeepRuin_2", "靈魂發電廠",
     1000, {"C04", "Big_C04", "PillarOfPeace"}, "FF0000"},
    {"_Chpt03_04_Desert", &Stops::Chpt03_04_Desert, "_Chpt03_04_Desert", "嘉言沙市郊區",
     1000, {"Scarab", "Snake", "Scorpion", "Shark"}, "FFCB5F"},
    {"_Chpt03_05_Desert_2", &Stops::Chpt03_05_Desert_2, "_Chpt03_05_Desert_2", "嘉言沙市市區",
     1000, {"Sweetpoato", "Pumkin", "Kiwi", "Cactus"}, "FFCB5F"},
    {"_Chpt03_06_Desert_BossRoom_ConeBoss", &Stops::Chpt03_06_Desert_BossRoom_ConeBoss, "_Chpt03_06_Desert_BossRoom_ConeBoss", "嘉言沙市市政府廳",
     9, {}, "FF0000"},
    {"_Chpt03_09_BeforeFinalBoss", &Stops::Chpt03_09_BeforeFinalBoss, "_Chpt03_09_BeforeFinalBoss", "首都入口",
     9, {}, "FF0000"},
    {"_Chpt03_11_EndingArkShip", &Stops::Chpt03_11_EndingArkShip, "_Chpt03_11_EndingArkShip", "雲橋食窟號",
     9, {}, "FF0000"},
    // clang-format on
};

}  // namespace

const std::vector<Pair<TelportingStopData*>>& TeleportingStopDatabase::Table() {
    // The lambda is called on the spot, so the table can be built in several steps and still be
    // const. Being the initialiser of a static variable, it runs once.
    static const auto table = [] {
        std::vector<Pair<TelportingStopData*>> pairs;
        // `auto` lets one helper serve both row types. It relies on them having the same names for
        // the five fields used here, so renaming a field in one type means renaming it in the
        // other.
        auto fill = [&pairs](TelportingStopData& stop, const auto& row) {
            stop.Key = row.Key;
            stop.Name = row.Name;
            stop.SetSceneName(row.Scene);
            stop.MonsterIcons = row.MonsterIcons;
            stop.SetColorString(row.Color);
            // Reads the key from the stop, so the stop must have received it by now.
            pairs.push_back({stop.Key, &stop});
        };
        for (size_t i = 0; i < Chater1Teleportings.size(); ++i) {
            fill(Chater1Teleportings[i], kChapter1[i]);
            Chater1Teleportings[i].SetGameObjectName(kChapter1[i].Key);
            Chater1Teleportings[i].SpriteName = kChapter1[i].SpriteName;
        }
        // Searches by key, so `Home` may move within the table, but its row has to exist because
        // the result is used without a check. The search works only after the loop above has
        // written the keys.
        TelportingStopData& home = *std::ranges::find(Chater1Teleportings, "Home", &TelportingStopData::Key);
        home.Story = "西米的營地";
        home.ImportantItems = {&SpecialItems::GarbageBag};
        // Stores an address, as the line above does for the bag, so the dialogue has to live as
        // long as the stop.
        home.Dialogues = {&Dialogues2::Named("Tur_Exit")};
        // These entries follow the 19 of chapter 1: entry 0 of the result is `Home`, entry 19 is
        // `C04Mountain`, and there are 47 in all.
        for (const Row& row : kNamed) {
            fill(*row.Record, row);
            row.Record->Exp = row.Exp;
        }
        return pairs;
    }();
    return table;
}

}  // namespace pellorin
