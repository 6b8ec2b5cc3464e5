#pragma once

#include "framework/utility.h"
#include "progress/key_items.h"

// The key items in several lists, such as recipes and cook books. The names of these variables are their keys
// in saved games, so names with spelling mistakes must stay as they are. `Table` returns the items of a list
// in this order. Its first call also sets their texts.
namespace pellorin {

using KeyItemPairs = std::vector<Pair<ImportantItem2*>>;

struct ImportantItems {
    static inline ImportantItem2 Doublejump_ItemData;

    static const KeyItemPairs& Table();
    static ImportantItem2& FirstCuisine() { return Doublejump_ItemData; }
};

// The hero's abilities, and items with which the player can open pages.
struct SpecialItems {
    static inline ImportantItem2 GarbageBag, ImportantItem_Heart, ImportantItem_DoubleJump,
        ImportantItem_WallClimb, ImportantItem_Dash, ImportantItem_AirDash, TripleJump, Vacuum, WaterDash,
        WaterQuickFall, DoubleAirDash, AntiGr, CanSwitchBuildItem;

    static const KeyItemPairs& Table();
    static std::span<ImportantItem2* const> List();
};

// Recipe pages and blueprints.
struct Recipes {
    static inline ImportantItem2 Pelko_Glass, RecipePage_WaterShield, RecipePage_HotPot,
        RecipePage_EnlightenMushroom, RecipePage_painkiller, RecipePage_WeightAttack, RecipePage_Berzerk,
        RecipePage_DoubleHitImproved, RecipePage_CocoPowder, Scythe, RecipePage_LastLife, RecipePage_StunHit,
        watermelonjuice_recipe, RecipePage_TomatoSoup, RecipePage_BakedCorn, RecipePage_Mala,
        RecipePage_Pizza, RecipePage_Stinkjuice, RecipePage_ArrowDishes, RecipePage_DartGun,
        RecipePage_StunMace, RecipePage_ManaSacrifice, RecipePage_BatSoup, RecipePage_Leech,
        RecipePage_CrawFish, RecipePage_SnailKing, RecipePage_Lampry, RecipePage_Impaler,
        RecipePage_SlashStorm, RecipePage_FishBoneSoup, RecipePage_GasBottle, RecipePage_AxeSpin,
        RecipePage_ChainLightling, RecipePage_DotStack, RecipePage_BoneSpike, RecipePage_WeakSpot,
        RecipePage_ShieldPulse, RecipePage_SpearRain, RecipePage_LightSaber, RecipePage_LaserSmg,
        RecipePage_SwordSundae, RecipePage_ApplePie, RecipePage_ManaAura, RecipePage_NecroNoodle,
        RecipePage_IceBirdIce, RecipePage_Frenzy, RecipePage_HolyBomb, RecipePage_HoneyHealer,
        RecipePage_CorpseExplode, RecipePage_NightEdge, RecipePage_ChargeBow, RecipePage_LaserRifle,
        RecipePage_TrueLightSaber, RecipePage_ToxicStaff, RecipePage_AxeSpear, RecipePage_BoneShield,
        RecipePage_Hecarim, RecipePage_OraOraPunchMain, RecipePage_MainHandShotgun, RecipePage_WarHammer,
        RecipePage_FlameThrower, RecipePage_DotShield, RecipePage_FallingHammer, RecipePage_PunchKick,
        RecipePage_HokutoShinken, RecipePage_ShotgunBuff, RecipePage_ShieldBuff, RecipePage_MagiciansRed;

    static const KeyItemPairs& Table();
    static std::span<ImportantItem2* const> List();
};

struct CookBooks {
    static inline ImportantItem2 Boss1, Boss2, Boss3, Boss4, GunMenu, GrillCusineMenu_01, LakeCusineMenu,
        LabCusineMenu, SnowCusineMenu, Chpt01UpdateMenu, Chatper3Cookbook, FinalWeaponMenu;

    static const KeyItemPairs& Table();
    static std::span<ImportantItem2* const> List();
};

// Key items that aren't finished. They have no keys, so they aren't saved.
struct ImportantItemsWip {
    static inline ImportantItem2 PelkosSecretRecipes{"嬸婆的密傳配方", "裡面有一些死人骨頭"};
};

}  // namespace pellorin
