/*
 * Turns dish keys into ready-made effects. AddOlderDishes walks the table kEffects, makes one
 * inactive child of the root per entry, and hands it to the entry's builder, which attaches
 * modules, describers and pictures. The builders refer to each other's work through the dish
 * object: a module gets references to components or pictures that were added just before it. Some
 * things are shared on the root instead, such as the manager of the sword arts' cuts. The finished
 * dishes go into the refresher's list, in table order.
 */
#include "content/older/older_dishes.h"

#include "content/older/hives.h"
#include "content/older/older_dish_parts.h"
#include "cuisine/older/charges.h"
#include "cuisine/older/combos.h"
#include "cuisine/older/damage_gains.h"
#include "cuisine/older/describers.h"
#include "cuisine/older/shield_dishes.h"
#include "cuisine/older/speeds.h"
#include "cuisine/older/survival.h"
#include "cuisine/older/waiting.h"
#include "hero/attack_effects.h"
#include "hero/body_pipelines.h"
#include "host/physics/collider.h"
#include "weapons/older/describers.h"
#include "weapons/older/sword_art_triggers.h"
#include "wildlife/spawners.h"
#include "world/guava_tree.h"

namespace content {
namespace {

using namespace older_dishes;

// --- What keeps the hero alive ---

// Adds a module that protects the hero.
template <class Module>
Module& AddHurtModule(Object& dish) {
    // The module is created first, because the list stores a reference to it. GetOrAdd lets
    // several hurt modules on one dish share a single list.
    auto& module = dish.Add<Module>();
    dish.GetOrAdd<redev::quastel::OnEnableToAddDefensiveModules>().DamageModuless.emplace_back(module);
    return module;
}

// The healing component sits on the sign's picture and not on the dish, so the switch that shows
// the picture also governs the healing. At 2 health per second, a picture that stays for the 5
// seconds heals 10 health.
void HealsAfterHits(Object& dish) {
    constexpr float kSeconds = 5, kHealthPerSecond = 2;
    // The sign must have a child named "Picture", because the result of Find is dereferenced at
    // once.
    Object& jelly = *WearSign(dish, "ingredient/SlimeGlue").Find("Picture");
    jelly.Add<HealthRegeneration>().RegenerationPerSecond = kHealthPerSecond;
    ShowAfterHits(dish, Switch(jelly), kSeconds);
    dish.Add<SlimeJellyDescriber>();
}

// The shell works with a second component on the same dish, the counter of hits, and keeps
// references to it and to the ring that shows its state. All three belong to the dish, so they
// share its lifetime.
void GrowsWaterShell(Object& dish) {
    auto& shell = dish.Add<SnailShell>();
    shell.DamageModuleCounter = dish.Add<DamageModuleCounterHitCallback>();
    shell.ActiveFx = Switch(*AddWornPicture(dish, "fx/charge_ring", kMiddle, 1, kWater).Find("Picture"));
}

// --- Allies ---

// Calls allies when the dish is enabled. When it is disabled, the allies leave.
class Allies : public host::Component {
public:
    void OnEnable() override { Call(true); }
    void OnDisable() override { Call(false); }

private:
    // Searches for the hives at each call instead of keeping a list, so nothing has to be updated
    // when hives are added. A hive without an instance is skipped.
    void Call(bool come) {
        for (auto* part : redev::GetRoots(Owner(), 1)) {
            std::vector<redev::quastel::Spawner_Vruna_HiveBuff*> hives;
            part->CollectBelow(hives, true);
            for (const auto* hive : hives) {
                if (hive->Instance) {
                    // The position is set before the ally is activated, so the ally starts at its
                    // hive and not where it was last. When the allies leave, they are also put
                    // back first.
                    hive->Instance->SetPosition(hive->Owner().Position());
                    hive->Instance->SetActive(come);
                }
            }
        }
    }
};

// The hives hang below a worn part of the dish, and Allies later finds them from there. It is
// harmless to add Allies here because the dish is still inactive, so OnEnable waits until the dish
// is switched on.
void CallsAllies(Object& dish, std::string_view ally, int count) {
    AddHives(dish, AddWornPart(dish, {}), ally, count);
    dish.Add<Allies>();
}

// --- Sword arts, for a hero who holds an older sword ---

// Adds the cut of a sword art to the hero's weapon. It hits enemies while it is visible.
Object& AddSlash(Object& dish, float damage, Vec2 size) {
    constexpr float kHitInterval = 0.3f;  // seconds until the same cut can hit an enemy again
    // The cut also does this fraction of the total damage of all weapons that the hero owns.
    constexpr float kWeaponDamageShare = 0.2f;
    Object& piece = AddWornPicture(dish, "fx/swing", {});
    // The dish must already have its HeroParentPair at this point, because the pointer isn't
    // checked. The pair is set to the weapon in the hand, so the cut goes with the weapon and not
    // with the body.
    dish.Get<arms::HeroParentPair>()->HeroParentTo = arms::HeroParentTo::MainWaponOnHand;
    Object& slash = *piece.Find("Picture");
    // A negative height mirrors the cut from top to bottom. TeachesArt uses this for {0.6, -0.9},
    // the leaping slash, while the falling slash has the same size with a positive height.
    slash.SetLocalScale({size.x, size.y, 1});
    auto& shape = slash.Add<host::BoxCollider>();
    shape.Size = {1.6f, 1.4f};
    shape.Offset = {0.6f, 0};
    auto& attacker = MakeAttack(shape, DamageTypes::OfMass(damage), kHitInterval);
    // These flags are on the attack's data, where effects that choose attacks by kind can find
    // them, as Splashes does below with IsAxe and IsSpear.
    attacker.AttackData->IsSword = attacker.AttackData->CanTriggerMeleeWeaponEffort = true;
    attacker.IsSwordArt = true;
    // This share comes on top of the cut's own damage. If the cut does 20 and the hero's weapons
    // do 50 in total, the cut adds 0.2 * 50 = 10.
    slash.Add<DamageModuleAddHeroWeaponWithScaler>().AddingHeroWeaponDamageWithScaler.Scaler =
        DamageTypes(kWeaponDamageShare);
    // The cut must start hidden, since a visible cut hits. The art that owns it decides when to
    // show it.
    slash.SetActive(false);
    return slash;
}

// Gives the dish a sword art of the type Art, which needs the fields Slash and SlashFxManager. It
// returns the art, so that a table entry can set further fields, as the falling slash does with
// AirOnly.
template <class Art>
Art& TeachesArt(Object& dish, float damage, Vec2 size) {
    auto& art = dish.Add<Art>();
    art.Slash = AddSlash(dish, damage, size);
    // The manager is on the dish's parent. The first art creates it and later ones find it there,
    // so all arts taught here register their cuts in one list. The dish must therefore have a
    // parent before its builder runs.
    art.SlashFxManager = dish.Parent()->GetOrAdd<arms::SlashFxManager>();
    art.SlashFxManager->SwingFx.emplace_back(art.Slash);
    return art;
}

// Serves modules that have a field FxRate. The ember picture is wrapped in a Rate under the dish's
// name, which lets the module show how far it has got.
template <class Module>
void GathersCharges(Object& dish) {
    AddBlowModule<Module>(dish).FxRate = Rate(AddWornPicture(dish, "fx/ember", {0.24f, 0.2f}), dish.Name());
}

// Build is a plain function pointer, so an entry can be a free function or a lambda without
// captures, and the table can be constexpr. The key becomes the name of the dish's object, so a
// changed spelling breaks any search by that name.
struct Effect {
    std::string_view Key;  // key of the dish
    void (*Build)(Object& dish);
};
// For some of these dishes the cookbook shows the description of the newer version. So their values here must
// be the same as those of the newer version.
constexpr Effect kEffects[] = {
    {"SwimFastRecipe", [](Object& dish) { dish.Add<redev::SpeedModuleMultiplySwimFaster>(); }},
    {"HappyWeedRecipe",
     [](Object& dish) {
         dish.Add<redev::SpeedModuleMultiply>().Value = 1.4f;
         dish.Add<HappyWeedDescriber>();
     }},
    {"ElectricCounterRecipe", CountersElectrically},
    {"BananaMakesYouStrongRecipe",
     [](Object& dish) {
         constexpr float kDamage = 3;  // the same value as in the newer dish's description in the cookbook
         AddModuleWithFlash<BananaMakesYouStrong>(dish, Color::Hex(0xffd84a)).ToAdd =
             DamageTypes::OfMass(kDamage);
     }},
    {"SharpnessBlade",
     [](Object& dish) {
         AddModuleWithSign<SharpnessBlade2>(dish, "ingredient/ShrimpSickle", Flash(dish, kFire, 1.4f));
     }},
    {"PoisonHitRecipe",
     [](Object& dish) {
         AddModuleWithFlash<PoisonHit>(dish, kPoison).DotData =
             Dot("蟾蜍毒", DamageOf(&DamageTypes::Poison, 3), 5);
     }},
    {"LighteningTrailRecipe", LeavesLightning},
    {"DoubleHitRecipe", StrikesTwice},
    {"CrabWaterShieldRecipe", SurroundsWithWater},
    {"ExplodeHandRecipe", Explodes},
    {"CrabWaterArrowBuffRecipe", ShootsWater},
    {"BiggerHackBuffRecipe",
     [](Object& dish) {
         // The scale module must exist before the buff, which stores a reference to it. The factor
         // 1.2 applies to width and height, and the depth stays 1.
         auto& scale = dish.Add<redev::quastel::TransformScaleModule>();
         scale.Scale = {1.2f, 1.2f, 1};
         dish.Add<redev::quastel::BiggerHackBuff>().TransformScaleModule = scale;
     }},
    {"WaterShieldRecipe", ShieldsWithWater},
    {"HitToGenerateExpRecipe", [](Object& dish) { AddBlowModule<HitToGenerateExp>(dish); }},
    {"PoisonArrowRecipe",
     [](Object& dish) {
         AddBlowModule<PoisonHit_All>(dish).DotData = Dot("箭毒", DamageOf(&DamageTypes::Poison, 4), 5);
     }},
    {"DaggerBleedBuffRecipe",
     [](Object& dish) {
         AddModuleWithSign<SharpnessBlade_Bleed>(dish, "ingredient/SwineTooth", Flash(dish, kBlood)).DotData =
             Dot("流血", DamageOf(&DamageTypes::Sharpness, 50), 4);
     }},
    {"MagicMasterRecipe",
     [](Object& dish) {
         constexpr float kSeconds = 4;
         auto& module = AddCalmModule<ScaleDamages>(dish, kSeconds);
         // These four kinds of damage get the factor, and the other kinds keep the default of
         // Scale. For example, 50 magic damage becomes 60.
         module.Scale.Fire = module.Scale.Magic = module.Scale.Water = module.Scale.Electricity = 1.2f;
         dish.Add<MagicMasterDescriber>();
     }},
    {"DaggerMasterRecipe",
     [](Object& dish) { AddBlowModule<ScaleDaggerDamage>(dish).Scale = DamageTypes(1.2f); }},
    {"SniperModeRecipe",
     [](Object& dish) {
         constexpr float kSeconds = 4;
         AddCalmModule<ScaleArrowDamage>(dish, kSeconds).Scale = DamageTypes(1.5f);
         dish.Add<SniperModeDescriber>();
     }},
    {"AxeMasterRecipe", [](Object& dish) { AddModuleWithFlash<AxeMaster>(dish, Color::Hex(0xfff3d6)); }},
    {"StarBustStreamRecipe", StrikesFaster},
    {"SpearMasterRecipe",
     [](Object& dish) { AddBlowModule<ScaleSpearDamage>(dish).Scale = DamageTypes(1.3f); }},
    {"WeightAttackRecipe",
     [](Object& dish) { AddModuleWithFlash<FatAttack>(dish, Color::Hex(0xc9d64a), 1.6f); }},
    {"BerserkerRecipe",
     [](Object& dish) {
         AddBlowModule<Berserker>(dish).FxRate =
             Rate(AddWornPicture(dish, "fx/ember", {0.24f, 0.2f}, 1, kBlood), dish.Name(), false);
     }},
    {"DoubleHitImprovedRecipe", StrikesTwiceHarder},
    {"MeleeAttackSpeedScalerRecipe", [](Object& dish) { dish.Add<MeleeAttackSpeedScaler>(); }},
    {"AxeAngryRecipe", GrowsAngry},
    {"PoisonMasterRecipe", [](Object& dish) { AddModuleWithFlash<PoisonMaster>(dish, kPoison, 1.3f); }},
    {"StaffCastSpeedBuffRecipe", [](Object& dish) { dish.Add<CastSpeedScaler>(); }},
    {"MushroomHeadRecipe", GrowsMushroom},
    {"WaveAxeBuffRecipe",
     [](Object& dish) {
         // The pointer to a member tells Splashes which flag an attack must have. The axe and the
         // spear dishes thus share one builder and differ in the flag and the describer.
         Splashes(dish, &AttackData::IsAxe);
         dish.Add<arms::AxeWaveDescriber>();
     }},
    {"DashingAttackRecipe", StrikesInDashes},
    {"WaterSpearBuffRecipe",
     [](Object& dish) {
         Splashes(dish, &AttackData::IsSpear);
         dish.Add<WaterSpearDescriber>();
     }},
    {"GuavaTreeHeadRecipe", BearsGuavas},
    {"BowChargeBuffRecipe", StrengthensFullBow},
    {"ThunderArrowRecipe",
     [](Object& dish) {
         // The 30 points of electricity belong to the blast that is passed in, not to the module,
         // which gets the picture and the blast together.
         AddModuleWithSign<SharpnessBlade_Arrow>(
             dish, "fx/charge_1", Blast(dish, kSpark, 1.4f, 0.3f, DamageOf(&DamageTypes::Electricity, 30)));
     }},
    {"IncreaseHealthMaxRecipe", [](Object& dish) { dish.Add<HeroHealhMaxModule>(); }},
    {"HealthRegenerationGuavaJuiceRecipe",
     [](Object& dish) {
         // This regeneration is on the dish itself, so it lasts as long as the dish is active. At
         // 0.3 per second, a minute gives 18 health.
         dish.Add<HealthRegeneration>().RegenerationPerSecond = 0.3f;
         dish.Add<GuavaJuiceDescriber>();
     }},
    {"HitHealthRegenerationRecipe", HealsAfterHits},
    {"SnailShellRecipe", GrowsWaterShell},
    {"AnalgesicsRecipe",
     [](Object& dish) {
         // AddHurtModule, unlike the helpers for blows, enters the module in the dish's list of
         // defensive modules. The three kinds set below get 0.5, and other kinds keep the default
         // of MaxScaler.
         auto& relief = AddHurtModule<Analgesics>(dish);
         relief.MaxScaler.Mass = relief.MaxScaler.Sharpness = relief.MaxScaler.Spike = 0.5f;
         relief.fxRate =
             Rate(AddWornPicture(dish, "fx/ember", {0.24f, 0.2f}, 1, kPoison), dish.Name(), false);
     }},
    {"RibbonSummonRecipe", [](Object& dish) { CallsAllies(dish, "RedRibbon_Hero", 3); }},
    {"WaspHiveBuffRecipe", [](Object& dish) { CallsAllies(dish, "Wasp_Hero_pelko", 5); }},
    {"SwordJumperSlashRecipe",
     [](Object& dish) { TeachesArt<arms::SwordArtJumperSlashAnimatorTrigger>(dish, 20, {0.6f, -0.9f}); }},
    {"SwordFallingSlashRecipe",
     [](Object& dish) {
         TeachesArt<arms::SwordArtSlashAnimatorTrigger>(dish, 20, {0.6f, 0.9f}).AirOnly = true;
     }},
    {"KatanaDashSlashRecipe",
     [](Object& dish) { TeachesArt<arms::SwordArtDashSlashAnimatorTrigger>(dish, 15, {0.9f, 0.5f}); }},
    {"EnSuiZanRecipe",
     [](Object& dish) { dish.Add<redev::quastel::EnSuiZan>().Slash = AddSlash(dish, 15, {0.9f, 0.9f}); }},
    // --- Of the second chapter ---
    {"LastLifeRecipe",
     [](Object& dish) {
         AddHurtModule<LastLife>(dish).fxActive =
             Switch(*WearSign(dish, "ingredient/BloodLotus").Find("Picture"));
     }},
    {"ExplodeMagicRecipe",
     [](Object& dish) {
         AddModuleWithSign<SharpnessBlade_Magic>(
             dish, "fx/charge_1", Blast(dish, kMagic, 2.1f, 0.6f, DamageOf(&DamageTypes::Magic, 30)));
     }},
    {"PoppyPoisonRecipe", AddPoisonCloud},
    {"SwordMasterRecipe",
     [](Object& dish) { AddBlowModule<ScaleSwordDamage>(dish).Scale = DamageTypes(1.3f); }},
    {"ManaSacrifice", [](Object& dish) { AddBlowModule<ScaleStaffDamage>(dish).Scale = DamageTypes(1.1f); }},
    {"GlassCannon", [](Object& dish) { AddBlowModule<DamageScaler>(dish).Scale = DamageTypes(1.5f); }},
    {"SplitBullet", SplitsShots},
    {"Capitalist",
     [](Object& dish) {
         // Here the same module type as in "MagicMasterRecipe" gets a factor for magic alone, and
         // it is added as a blow module instead of a calm one.
         AddBlowModule<ScaleDamages>(dish).Scale.Magic = 1.3f;
         dish.Add<ScaleDamagesDescriber>();
     }},
    // --- Of the first generation. Nobody knows how to cook the last two. ---
    {"ShieldRevenge",
     [](Object& dish) {
         AddBlowModule<ShieldRevenge>(dish).Active =
             Switch(*AddWornPicture(dish, "fx/charge_ring", kMiddle).Find("Picture"));
     }},
    {"LikeAMonky", GathersCharges<LikeAMonkey>},
    {"ShootingFeeling", GathersCharges<ShootingFeeling>},
};

}  // namespace

// Builds the refresher first, then the dishes, and last the attacher on the root. All of them are
// owned by the root, so the returned reference is valid as long as the root's object is.
BuffRefresher& AddOlderDishes(Object& root) {
    Object& hidden = host::CreateObject("BuffRefresher", &root);
    hidden.SetActive(false);  // otherwise the component would destroy its object at the start
    auto& refresher = hidden.Add<BuffRefresher>();
    for (const Effect& effect : kEffects) {
        Object& dish = host::CreateObject(effect.Key, &root);
        // The dish must be inactive before its builder runs. Otherwise components such as Allies
        // would get OnEnable during the construction, before the hero has eaten anything.
        dish.SetActive(false);
        effect.Build(dish);
        refresher.AllComponent.emplace_back(dish);
    }
    refresher.ParentPairAttacher = root.Add<arms::ParentPairAttacher>();
    return refresher;
}

}  // namespace content
