#pragma once

#include "progress/ingredients.h"

namespace pellorin {

// All ingredients. The names of these variables are their keys in saved games, so names with spelling
// mistakes must stay as they are.
struct IngredientDatas {
    static inline Ingredient3 GrillVomit, Pineapple, WaterMelonMeat, Corn, Broccoli, ChiliPepper, Tomato,
        BrokenHammer, OozeMeat, LeechMeat, BatMeat, CrawFishMeat, LampreyMeat, PiranhaMeat, SnailKingMeat,
        ChainFishMeat, DroneSkin, DroneEye, DroneBattery, PaulseDroneBattery, DroneWing, Droneheart,
        DroneCore, DroneLeg, RabbitMeat, IceBirdMeat, IceElemental, SnowFlake, Apple, WendigoMeat,
        ScreamingShard, VileBlood, VileBloodCore, ScarabMeat, ScorpionTail, SharkMeat, SnakeMeat,
        SweetpotatoMeat, PumpkinMeat, KiwiMeat, CactusMeat, Banana, Guava, Guava_heal, GuavaLeaf,
        MorningTestical, MushRoomPoisonVial, PipiShrimp, RawToad, RedRibbonLarva, SnailMeat, ToadPoisonVial,
        WholeSimpleFish, WholeSimpleFish_Red, BloodLotus, BrokenSamuriceSword, Clam, CocoLeaf, CrabClaw,
        CrabJuice, CrabMeat, DeadFireFly, DesertEagle, DurianMeat, DurianShell, EnlightMushroom,
        FireFlyKingTail, GlassBottle, GlowshRoom, GoatHorn, GoatMeat, GorgonMeat, GorgonSkin, HiveHoney,
        Pelko_Glass, LaserEyeball, LaserEyeHand, MantisClaw, MushroomCap, MushroomSpore, MushroomSpore_Young,
        PoisonedLeaf, PoppyFlower, PoppyFruit, Pork, RedRibbonWing, RedWood, RibbonPowder, Rice, ShrimpShell,
        SimpleRibbonItemToDrop, SinglePea, SlimeGlue, SnailShell, SnailSlime, SpiderButt, SpiderMeat,
        SpiderTooth, StinkLeaf, SwineTooth, SwordGrassLeaf, TeaLeaf, ToadPoison, VileShard, WaspQueenLarva,
        WaterMelon, WholeGreenRibbon, Wood, WoodWaterGun, FireOrb, Flesh, None, Scythe, ShrimpSickle, Stick,
        StickBetter, WoodenRod;

    // Returns all ingredients with their names, in this order. The first call also sets their texts.
    static const std::vector<Pair<Ingredient3*>>& Table();
};

// Ingredients that aren't finished. They have no keys, so they aren't saved.
struct IngredientDatasExample {
    static inline Ingredient3 Test{"測試素材", "測試描述"}, Test3424{"測試素材", "測試描述"},
        Test2{"素材二", "素材二描述"};
};

}  // namespace pellorin
