#include "content/monsters/looks.h"

#include <algorithm>
#include <map>
#include <string>

#include "content/monsters/figures.h"
#include "host/drawing/camera.h"
#include "host/drawing/picture.h"
#include "monsters/gliding_methods.h"
#include "monsters/monster_data2.h"

namespace content {
namespace {

using host::Vec2;
using enum Style;

constexpr MonsterLook kLooks[] = {
    // --- The sick zone, and the scythes that come from it ---
    {"CancerSythe", "CancerSythe", Flies, "Blade"},
    {"NewTypeCrawler", "NewTypeCrawler", Bites, "Jaw"},
    {"NewTypePolyp", "NewTypePolyp", Flies, "String"},
    {"LittleRedMan", "LittleRedMan", Bites, "Jaw"},
    {"C04_Centipede", "C04_Centipede", Shoots, ""},

    // --- The new town ---
    {"Pineapple", "Pineapple", Strikes, "Hammer"},
    {"WaterMelon", "WaterMelon", Stabs, "Vine"},
    {"Catapult", "Catapult", Throws, "Lever"},
    {"SpearCorn", "SpearCorn", Stabs, "Spear"},
    {"Rambroccoli", "Rambroccoli", Shoots, "Bow"},
    {"RedHotChiliPepper", "RedHotChiliPepper", Casts, "Flame"},
    {"Tomato", "Tomato", Strikes, "Axe"},
    {"StrawMan", "StrawMan", Strikes, "Arm", 1, true, 0},

    // --- The lake ---
    {"Lake_Ooze", "Lake_Ooze", Climbs, "Brain"},
    {"Lake_SmallOoze", "Lake_Ooze", Climbs, "Brain", 0.5f},
    {"Leech", "Leech", Clings, "Straw"},
    {"SmallLeech", "Leech", Clings, "Straw", 0.5f},
    {"Lake_Crawfish", "Lake_Crawfish", Stabs, "Fist"},
    {"Bat", "Bat", Flies, "Wing"},
    {"Lake_lamprey", "Lake_lamprey", Clings, "Mouth"},
    {"Lake_SnailKing", "Lake_SnailKing", Shoots, "Stalk"},
    {"Piranha", "Piranha", Bites, "Jaw"},
    {"ChainFish", "ChainFish", Stabs, ""},

    // --- The laboratory ---
    {"Lab_DeadlyBall", "Lab_DeadlyBall", Rolls, ""},
    {"Lab_SmallVirusDrone", "Lab_SmallVirusDrone", Clings, "Cup"},
    {"Lab_FlyingDrone", "Lab_FlyingDrone", Shoots, "Barrel"},
    {"Lab_PulseDrone", "Lab_PulseDrone", Strikes, "Paddle"},
    {"Lab_VirusDrone", "Lab_VirusDrone", Throws, "Lid"},
    {"Lab_LaserDrone", "Lab_LaserDrone", Shoots, "Lid"},
    {"Lab_SniperDrone", "Lab_SniperDrone", Shoots, ""},
    {"Lab_MissileDrone", "Lab_MissileDrone", Throws, "Rocket"},
    {"Lab_ShieldDrone", "Lab_ShieldDrone", Lies, "Umbrella"},

    // --- The snow ---
    {"SnowFlake", "SnowFlake", Flies, "Petal"},
    {"SnowPerson", "SnowPerson", Throws, "Twig"},
    {"Snow_IceBird", "Snow_IceBird", Shoots, "Beak"},
    {"Snow_IceGolem", "Snow_IceGolem", Casts, "Fist"},
    {"Snow_Rabbit", "Snow_Rabbit", Leaps, "Ear"},
    {"Snow_Wendigo", "Snow_Wendigo", Strikes, "Hand"},

    // --- Simmer's army ---
    {"SimmerArmy_Swat", "SimmerArmy_Swat", Shoots, "Gun"},
    {"SimmerArmy_SwatMelee", "SimmerArmy_SwatMelee", Strikes, "Pin"},
    {"SimmerArmy_Pyro", "SimmerArmy_Pyro", Shoots, "Torch"},
    {"SimmerArmy_Warlock", "SimmerArmy_Warlock", Casts, "Ladle"},
    {"SimmerArmy_WarlockGhost", "SimmerArmy_WarlockGhost", Flies, "Cup"},
    {"SimmerArmy_General", "SimmerArmy_General", Strikes, "Knife"},
    {"SimmerSkeleton", "SimmerSkeleton", Strikes, "Bone"},
    {"Richter", "Richter", Strikes, "Cleaver"},

    // --- The ruin ---
    {"Ruin_WallClimber", "Ruin_WallClimber", Climbs, "Leg"},
    {"Ruin_Child", "Ruin_Child", Casts, "Teat"},
    {"Ruin_Grabber", "Ruin_Grabber", Strikes, "Arm"},
    {"Ruin_Runner", "Ruin_Runner", Strikes, "Leg"},
    {"Ruin_PillarOfPeace", "Ruin_PillarOfPeace", Casts, "Dove"},
    {"Ruin_Angel", "Ruin_Angel", Casts, "Wing"},
    {"Ruin_Snacher", "Ruin_Snacher", Throws, "Sling"},
    {"Ruin_MatterReshaper", "Ruin_MatterReshaper", Shoots, "Nozzle"},

    // --- The desert ---
    {"Desert_Scarab", "Desert_Scarab", Bites, "Barbell"},
    {"Desert_Snake", "Desert_Snake", Stabs, "Head"},
    {"Desert_Scorpion", "Desert_Scorpion", Stabs, "Tail"},
    {"Desert_Shark", "Desert_Shark", Digs, ""},
    {"Desert_SweetPotato", "Desert_SweetPotato", Casts, "Root"},
    {"Desert_Kiwi", "Desert_Kiwi", Shoots, "Beak"},
    {"Desert_Pumpkin", "Desert_Pumpkin", Strikes, "Knife"},
    {"Desert_Cactus", "Desert_Cactus", Shoots, "Arm"},

    // --- Others ---
    {"CameraFollwerShooter", "CameraFollwerShooter", Shoots, "Flash"},
    {"TheDeath", "TheDeath", Strikes, "Scythe", 1, true, 0},
    {"Skeleton", "SimmerSkeleton", Strikes, "Bone", 1, true},
    {"MantisZombie", "Mantis", Stabs, "Claw", 1, true},
    {"Example", "Pineapple", Strikes, "Hammer"},
    {"Default", "Pineapple", Strikes, "Hammer"},
    {"ExampleMonster_DropExampleIngredient", "Pineapple", Strikes, "Hammer"},

    // --- On the hero's side ---
    {"Hero_Swat", "SimmerArmy_Swat", Shoots, "Gun", 1, true},
    {"Hero_Swat_CutScene", "SimmerArmy_Swat", Shoots, "Gun", 1, true},
    {"Hero_Scorpion", "Desert_Scorpion", Stabs, "Tail", 1, true, 0.2f},
    {"Hero_General", "SimmerArmy_General", Strikes, "Knife", 1, true},
    {"Hero_IceBird", "Snow_IceBird", Shoots, "Beak", 1, true},
    {"FlyingDrone_Hero", "Lab_FlyingDrone", Shoots, "Barrel", 1, true, 0.2f},
    {"TurretDrone_Hero", "TurretDrone_Hero", Shoots, "Barrel", 1, true, 0},
    {"Mozzy_Hero", "mosquito_hero", Flies, "Wing", 1, true, 0},
    {"Wasp", "wasp_hero", Flies, "Wing", 1, true, 0},
    {"SimpleRibbon", "mosquito", Flies, "Wing"},
    {"RedRibbon", "fairy_hero", Casts, "Wing", 1, true, 0},

    // --- Bosses: a whole figure, until each gets its own moves ---
    {"PlantBoss", "plant_boss_blade", Strikes, ""},
    {"PlantBoss_1", "plant_boss_beam", Casts, ""},
    {"PlantBoss_2", "plant_boss_drill", Stabs, ""},
    {"PlantBoss_3", "plant_boss_arms", Strikes, ""},
    {"PlantBoss_Hero", "plant_boss_blade", Strikes, "", 1, true},
    {"MeatTurret", "meat_turret", Shoots, "BackTin/Body/Barrel"},
    {"Lab_DroneBoss", "drone_boss", Shoots, ""},
    {"Lab_DroneBossPhase3", "drone_boss", Casts, ""},
    {"SimmerBoss", "simmer", Strikes, ""},
    {"Ruin_Cleric", "ruin_cleric", Casts, ""},
    {"Coneboss", "cone", Shoots, ""},
    {"VineGolemEx", "vine_golem", Strikes, ""},
    {"WangCaiEx", "wancai", Leaps, ""},
    {"BossGrillEx", "grill_king", Shoots, ""},
    {"Shawama", "shawama", Throws, ""},
};

// Parts lie as far from the figure's feet as all that they hang on does.
Vec2 PlaceOf(std::span<const FigurePart> figure, std::string_view path) {
    Vec2 place;
    for (const FigurePart& part : figure) {
        const bool holds =
            path.starts_with(part.Path) && (path.size() == part.Path.size() || path[part.Path.size()] == '/');
        place += holds ? part.Place : Vec2{};
    }
    return place / host::kPointsPerUnit;
}

}  // namespace

bool IsHeld(std::string_view tool) {
    constexpr std::string_view kHeld[] = {"Hammer",  "Axe", "Knife", "Scythe", "Bone",
                                          "Cleaver", "Pin", "Ladle", "Sling",  "Twig"};
    return std::ranges::find(kHeld, tool) != std::end(kHeld);
}

std::string_view MarkerPicture(const MonsterLook& look) {
    static std::map<std::string_view, std::string> pictures;
    std::string& picture = pictures[look.Key];
    if (picture.empty()) {
        picture = "monster_icon/" + std::string(look.Key);
        const auto parts = MonsterFigure(look.Figure);
        if (!host::HasPicture(picture) && !parts.empty()) {
            picture = parts.back().Picture;
        }
    }
    return picture;
}

host::Area AreaOf(const MonsterLook& look) {
    host::Area all;
    const auto figure = MonsterFigure(look.Figure);
    for (const FigurePart& part : figure) {
        const host::Area sheet = host::FindPicture(part.Picture)->WorldArea();
        const Vec2 place = PlaceOf(figure, part.Path);
        all.min = {std::min(all.min.x, place.x + sheet.min.x), std::min(all.min.y, place.y + sheet.min.y)};
        all.max = {std::max(all.max.x, place.x + sheet.max.x), std::max(all.max.y, place.y + sheet.max.y)};
    }
    return all;
}

Stance StanceOf(const MonsterLook& look) {
    constexpr float kHangs = -0.15f;  // units that only figures reach down which don't stand on their feet
    constexpr float kAsTheHero = 0.17f, kHoldsOn = 0.8f, kCeiling = 0.1f;
    const host::Area figure = AreaOf(look);
    const float lowest = figure.min.y * look.Size, highest = figure.max.y * look.Size;
    const auto& mover = pellorin::MonsterData2::FindByString(look.Key).MovingMethodData;
    if (const auto* climber = dynamic_cast<const pellorin::WallClimber*>(mover.get())) {
        const float height = climber->DistanceToGround * kHoldsOn;
        return {height + lowest, height};
    }
    if (lowest < kHangs && highest < kCeiling) {
        return {lowest, 0};
    }
    const auto* floats = dynamic_cast<const pellorin::Floating*>(mover.get());
    if (floats && floats->Offset.y == 0) {
        return {lowest + kAsTheHero, kAsTheHero};
    }
    return lowest < kHangs ? Stance{0, -lowest} : Stance{kAsTheHero, kAsTheHero};
}

const MonsterLook* LookOf(std::string_view key) {
    auto found = std::ranges::find(kLooks, key, &MonsterLook::Key);
    return found == std::end(kLooks) ? nullptr : found;
}

}  // namespace content
