#include "content/older/older_dishes.h"

#include "bullets/older/bullet_emitter.h"
#include "combat/built_in_modules.h"
#include "combat/hurt_modules.h"
#include "combat/trigger_attack.h"
#include "components/fx_items.h"
#include "content/dishes/dish_scenes.h"
#include "content/hero/fight_looks.h"
#include "content/older/hives.h"
#include "content/older/older_bullets.h"
#include "content/paper/figure.h"
#include "content/wildlife/creature_parts.h"
#include "content/wildlife/creatures.h"
#include "cuisine/cuisine_data.h"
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
#include "hero/hero_manager.h"
#include "host/animation/animator.h"
#include "host/drawing/sprite.h"
#include "host/physics/collider.h"
#include "host/scene/scene.h"
#include "progress/name_records.h"
#include "weapons/older/describers.h"
#include "weapons/older/held_keys.h"
#include "weapons/older/shooting_events.h"
#include "weapons/older/sword_art_triggers.h"
#include "wildlife/dragging_trail.h"
#include "wildlife/spawners.h"
#include "world/guava_tree.h"

namespace content {
namespace {

using host::Color;
using host::Object;
using host::Vec2;
using redev::DotData;
using redev::FxManager;
using redev::quastel::AttackData;
using redev::quastel::DamageTypes;
using namespace redev::quastel::dishes;
namespace arms = redev::quastel::arms;

constexpr Vec2 kMiddle{0, 0.22f};  // of the hero, from his feet
const Color kPoison = Color::Hex(0x9ac14a), kBlood = Color::Hex(0xb5302a), kWater = Color::Hex(0xb8f5f0),
            kSpark = Color::Hex(0xfff07a), kFire = Color::Hex(0xff9a3c);
const Color kMagic = Color::Hex(0x2fc4d4);
constexpr Color kWhite{1, 1, 1, 1};

// --- What effects are put together from ---

// An effect below the dish that starts anew each time it is toggled on.
FxManager& Group(Object& object) {
    object.Add<redev::FxAnimatorReset>();
    object.SetActive(false);
    return object.Add<FxManager>();
}

FxManager& Flash(Object& dish, Color tint, float size = 1) {
    return Group(AddFlash(dish, "HitFx", size, tint));
}

// One that is on or off, such as a sign that something is ready.
FxManager& Switch(Object& object) {
    auto& group = object.Parent()->Add<FxManager>();
    object.Parent()->Add<redev::FxGameObject>().TheGameObject = object;
    object.SetActive(false);
    return group;
}

// What strikes whoever touches it, for the hero.
redev::quastel::Offensive& Strike(host::Collider& shape, DamageTypes damage, float cooldown = 1) {
    shape.IsTrigger = true;
    auto& attacker = redev::quastel::Offensive::Create(shape, true, damage.Sum());
    attacker.AttackData->Damage = damage;
    attacker.AttackData2 = nullptr;
    attacker.IsFromHero = true;
    shape.Owner().Get<redev::quastel::TriggerAttack_2>()->Cooldown = cooldown;
    return attacker;
}

FxManager& Blast(Object& dish, Color tint, float size, float reach, DamageTypes damage) {
    Object& flash = AddFlash(dish, "Explode", size, tint, reach);
    Strike(*flash.Find("Blast")->Get<host::Collider>(), damage);
    return Group(flash);
}

// A piece that hangs on the hero while the dish works.
Object& Hang(Object& dish, Vec2 place) {
    Object& worn = host::CreateObject("Worn", &dish);
    auto& pair = dish.Add<arms::ParentPair>();
    pair.Target = worn;
    pair.RecordData.LocalOffset = place;
    dish.Add<arms::HeroParentPair>();
    return worn;
}

Object& Wear(Object& dish, const char* picture, Vec2 place, float size = 1, Color tint = kWhite) {
    Object& worn = Hang(dish, place);
    Object& look = PlaceProp(picture, {}, 9, 0, &worn);
    look.SetName("Picture");
    look.SetLocalPosition({});
    look.SetLocalScale({size, size, 1});
    look.Get<host::Sprite>()->Tint = tint;
    return worn;
}

FxRate& Rate(Object& worn, std::string_view name, bool grows = true) {
    worn.Add<host::Animator>().Plan = SizeByRate(name, "Rate", 1, grows);
    worn.Add<FxRateItemAnimator>();
    return worn.Add<FxRate>();
}

std::shared_ptr<DotData> Dot(std::string_view name, DamageTypes each, int seconds) {
    auto dot = std::make_shared<DotData>();
    dot->AssetName = name;
    dot->AttackData->Damage = each;
    dot->AttackData->HitStuck = false;
    dot->Duration = seconds;
    return dot;
}

DamageTypes Of(float DamageTypes::*kind, float amount) {
    DamageTypes damage;
    damage.*kind = amount;
    return damage;
}

// A module of his blows.
template <class Module>
Module& Changes(Object& dish) {
    dish.GetOrAdd<EnableToAddDamageModulesToHero>();
    return dish.Add<Module>();
}

// One that shows where they land.
template <class Module>
Module& Hits(Object& dish, Color tint, float size = 1) {
    auto& module = Changes<Module>(dish);
    module.fxManager = Flash(dish, tint, size);
    return module;
}

// Over his head, beside those of other dishes.
Object& WearSign(Object& dish, const char* picture) {
    constexpr float kApart = 0.13f, kHeight = 0.62f, kSize = 0.5f;
    constexpr int kPlaces = 7;
    const int place = static_cast<int>(dish.SiblingIndex()) % kPlaces - kPlaces / 2;
    return Wear(dish, picture, {kApart * static_cast<float>(place), kHeight}, kSize);
}

// A sign tells that the next blow is the special one.
template <class Module>
Module& Waits(Object& dish, const char* picture, FxManager& effect) {
    auto& module = Changes<Module>(dish);
    module.fxManager = effect;
    module.Cooled = Switch(*WearSign(dish, picture).Find("Picture"));
    return module;
}

// Shows the effect for a while whenever he is hit.
void AfterHits(Object& dish, FxManager& effect, float seconds = 2) {
    auto& hurt = dish.Add<redev::quastel::ActiveWhenHeroHurt>();
    hurt.HurtPipeLineModule = dish.Add<redev::quastel::DamageModuleCounter>();
    hurt.Cooldown = seconds;
    hurt.ActiveFx = effect;
}

// --- The dishes ---

void Explodes(Object& dish) {
    auto& module = Changes<redev::quastel::DamageModuleFxExplodeHand>(dish);
    module.TelportToTarget = true;
    module.FxManager = Blast(dish, kFire, 1.6f, 0.5f, Of(&DamageTypes::Fire, 6));
    dish.Add<ExploeHandDescriber>();
}

// Strikes back for a while after he was hurt.
void CountersElectrically(Object& dish) {
    Object& field = *Wear(dish, "fx/glow_pale", kMiddle, 0.9f, kSpark).Find("Picture");
    auto& shape = field.Add<host::CircleCollider>();
    shape.Size = 0.55f;
    Strike(shape, Of(&DamageTypes::Electricity, 7));
    AfterHits(dish, Switch(field));
    dish.Add<ElectricCounterDescriber>();
}

void SurroundsWithWater(Object& dish) {
    Object& ring = *Wear(dish, "fx/charge_ring", kMiddle, 1.05f).Find("Picture");
    auto& shape = ring.Add<host::CircleCollider>();
    shape.Size = 0.5f;
    Strike(shape, Of(&DamageTypes::Water, 5));
    auto& hit = dish.Add<redev::quastel::ActiveWhenHeroHitCallback>();
    auto& gone = ring.Parent()->Add<redev::FxGameObject>();
    gone.TheGameObject = ring;
    gone.Reverse = true;  // the water is away as long as this is on
    hit.ActiveFx = ring.Parent()->Add<FxManager>();
    dish.Add<CrabWaterShieldDescriber>();
}

void LeavesLightning(Object& dish) {
    constexpr int kStrips = 6;
    Object& feet = Hang(dish, {});
    auto& trail = feet.Add<redev::quastel::DraggingTrail>();
    for (int i = 0; i < kStrips; ++i) {
        Object& strip = PlaceProp("fx/spark_strip", {}, 4, 0, &feet);
        auto& shape = strip.Add<host::BoxCollider>();
        shape.Size = {1, 0.3f};
        shape.Offset = {0, 0.1f};
        Strike(shape, Of(&DamageTypes::Electricity, 4));
        trail.Segments.emplace_back(strip);
    }
    feet.Add<redev::quastel::DraggingTrailHero>().DraggingTrail = trail;
    dish.Add<LighteningTrailDescriber>();
}

void ShootsWater(Object& dish) {
    constexpr int kBullets = 30;
    auto& module = Changes<CrabwaterArrowbuff>(dish);
    Object& claw = WearSign(dish, "ingredient/CrabClaw");
    module.FxCooled = Switch(*claw.Find("Picture"));
    auto& arrows = AddOlderBullets(dish, "fx/bullet_hero", kBullets, 8, true);
    auto* attack = arrows.Owner().Get<redev::quastel::Offensive>();
    attack->AttackData->Damage = Of(&DamageTypes::Water, 8);
    attack->AttackData->CanTriggerRangeWeaponEffort = true;
    Object& gun = host::CreateObject("Arrows", &claw);
    auto& emitter = gun.Add<redev::bullethell2d::BulletEmitter>();
    emitter.BulletHellManager = arrows;
    emitter.Count = 3;
    emitter.Angle = 40;
    emitter.Speed = 7;
    emitter.MaxLife = 0.4f;
    emitter.Duration = 0.3f;
    emitter.IntervalSeconds = 0.1f;
    module.FxActive = FiresForHero(emitter);
}

void StrikesTwice(Object& dish) {
    auto& counter = Changes<redev::quastel::DamageModuleCounter>(dish);
    Hits<DoubleHit>(dish, kFire, 1.5f).DamageModuleCounter = counter;
}

void StrikesTwiceHarder(Object& dish) {
    auto& module = dish.Add<DoubleHitImproved>();
    module.DoubleHitImprovedDamage = dish.Add<DoubleHitImprovedDamage>();
    module.FxHit = Flash(dish, kBlood, 2);
}

void StrikesFaster(Object& dish) {
    auto& scaler = Changes<StarBurstStreamDamageScaler>(dish);
    auto& stream = dish.Add<StarBurstStream>();
    scaler.StarBurstStream = stream;
    stream.CanclingHitStuck = dish.Add<CanclingHitStuck>();
    stream.EnableToAddDamageModulesToHero = dish.Get<EnableToAddDamageModulesToHero>();
    stream.FxRate = Rate(Wear(dish, "fx/ember", {0.24f, 0.2f}), dish.Name());
}

void GrowsAngry(Object& dish) {
    constexpr float kSeconds = 4;
    Object& anger = host::CreateObject("Anger", &dish);
    anger.Add<AxeAngry>();
    Changes<ScaleAxeDamage>(anger).Scale = DamageTypes(1.3f);
    AfterHits(dish, Switch(anger), kSeconds);
}

// Works as long as nothing hits him.
template <class Module>
Module& WhileUnhurt(Object& dish, float seconds) {
    Object& calm = host::CreateObject("Calm", &dish);
    auto& module = Changes<Module>(calm);
    auto& hit = dish.Add<redev::quastel::ActiveWhenHeroHitCallback>();
    hit.Cooldown = seconds;
    auto& gone = dish.Add<redev::FxGameObject>();
    gone.TheGameObject = calm;
    gone.Reverse = true;
    hit.ActiveFx = dish.Add<FxManager>();
    return module;
}

void ShieldsWithWater(Object& dish) {
    constexpr float kHolds = 30;
    Object& water = *Wear(dish, "worn/WaterShieldRecipe_Shield", {0.3f, 0.2f}).Find("Picture");
    auto& shape = water.Add<host::CircleCollider>();
    shape.Size = 0.25f;
    shape.IsTrigger = true;
    auto& defender = redev::quastel::Defensive::Append(shape, true, shape);
    defender.CurrentHealth.SetMax(kHolds);
    auto& shield = dish.Add<WaterShield>();
    shield.Defensive = defender;
    shield.fxActive = Switch(water);
}

// Bursts out of him, or off his blade, where such a weapon hits.
void Splashes(Object& dish, bool AttackData::*weapon) {
    auto& module = Changes<DamageModuleAdd>(dish);
    module.On = weapon;
    module.fxManager = Blast(dish, kWater, 1.8f, 0.5f, Of(&DamageTypes::Water, 8));
}

// He breathes out when he was hurt.
void Stinks(Object& dish) {
    Object& cloud = *Wear(dish, "fx/glow_pale", kMiddle, 1.3f, {0.6f, 0.76f, 0.29f, 0.6f}).Find("Picture");
    auto& shape = cloud.Add<host::CircleCollider>();
    shape.Size = 0.8f;
    auto& weapons = cloud.Add<DamageModuleAddHeroWeaponWithScaler>();
    weapons.BuffData = redev::Buff(dish.Name()).Data();
    Strike(shape, weapons.BuffData->AddingHeroWeaponDamageWithScaler.BasicAttack->Damage)
        .DamageModules()
        .AppendDistincly(weapons);
    AfterHits(dish, Switch(cloud));
    dish.Add<PoppyPoisonDescriber>();
}

// A cap grows on his head and lets clouds go behind him.
void GrowsMushroom(Object& dish) {
    constexpr int kClouds = 6;
    constexpr float kEvery = 1, kReach = 0.6f, kSlow = 0.3f;
    Object& cap = WearSign(dish, "ingredient/MushroomCap");
    Object& clouds = host::CreateObject("Clouds", &dish);
    auto& pool = clouds.Add<redev::quastel::PoolBullets>();
    for (int i = 0; i < kClouds; ++i) {
        redev::quastel::Bullet& cloud = wild::AddBullet(clouds, Of(&DamageTypes::Poison, 3));
        cloud.FxActive->Owner().Get<host::Sprite>()->Show("worn/MushroomHeadRecipe_Cloud");
        cloud.Distance = kReach;
        cloud.Take = 0;
        redev::quastel::BulletOffensive::AddTo(cloud, HeroSide());
        pool.Instances.Instances.emplace_back(cloud);
    }
    auto& shooter = clouds.Add<redev::quastel::behaviour::LinnerShoot>();
    shooter.Bullets = pool;
    shooter.Speed = kSlow;
    shooter.Faction = &HeroSide();
    Object& behind = host::CreateObject("Behind", &cap);
    behind.SetLocalPosition({-1, 0});
    shooter.TargetTransform = behind;
    auto& spores = cap.Add<arms::ShootAnimationEvent>();
    spores.GunshootProjectile = shooter;
    spores.Gunpoint = cap;
    cap.Add<host::Animator>().Plan =
        host::PlanOf(*host::KeepClip(host::Clip("Spores").Lasts(kEvery).Loops().Call("Shoot", 0)));
    dish.Add<MushroomHeadDescriber>();
}

// Is there exactly while he dashes.
class InDashes : public host::Component {
public:
    host::Ref<Object> What;

    void Update(float) override {
        const auto* hero = redev::quastel::HeroManager::Instance.Get();
        What->SetActive(hero && hero->IsDashing());
    }
};

void StrikesInDashes(Object& dish) {
    Object& rush = *Wear(dish, "fx/glow_pale", kMiddle, 0.9f, kFire).Find("Picture");
    auto& shape = rush.Add<host::CircleCollider>();
    shape.Size = 0.4f;
    Strike(shape, DamageTypes::OfMass(20));
    rush.SetActive(false);
    dish.Add<InDashes>().What = rush;
    dish.Add<arms::DashingAttackDescriber>();
}

void StrengthensFullBow(Object& dish) {
    Object& glow = *Wear(dish, "fx/charge_1", {0.24f, 0.2f}).Find("Picture");
    auto& pace = glow.Add<redev::SpeedModuleMultiply>();
    pace.Value = 1.2f;
    dish.Add<arms::BowChargeBuff>().FxActive = Switch(glow);
}

void BearsGuavas(Object& dish) {
    constexpr int kGuavas = 3;
    for (int i = 0; i < kGuavas; ++i) {
        Object& guava = PlaceProp("ingredient/Guava_Icon", {}, 5, 0, &dish);
        guava.SetLocalScale({0.5f, 0.5f, 1});
        guava.Add<host::Body>();
        guava.Add<host::CircleCollider>().Size = 0.25f;
        guava.Add<redev::quastel::GuavaTreeHeadGuava>();
    }
    dish.Add<redev::quastel::OnEnableToAddDefensiveModules>();
    dish.Add<redev::quastel::GuavaTreeHead>().FxActive =
        Switch(*WearSign(dish, "ingredient/Guava_Icon").Find("Picture"));
}

// More shots, each of them weaker.
void SplitsShots(Object& dish) {
    auto& adding = dish.Add<AddingProjectile>();
    adding.Pipeline2BeltFloatAddCount = dish.Add<redev::Pipeline2BeltFloatAdd>();
    adding.Pipeline2BeltFloatAddCount->ToAdd = 2;
    adding.Pipeline2BeltFloatAddAngle = dish.Add<redev::Pipeline2BeltFloatAdd>();
    adding.Pipeline2BeltFloatAddAngle->ToAdd = 10;
    Changes<DamageModuleOfAddingBulletsCount>(dish).AddingBulletsCount = adding;
}

// --- What keeps him alive ---

// A module of his defender.
template <class Module>
Module& Protects(Object& dish) {
    auto& module = dish.Add<Module>();
    dish.GetOrAdd<redev::quastel::OnEnableToAddDefensiveModules>().DamageModuless.emplace_back(module);
    return module;
}

void HealsAfterHits(Object& dish) {
    constexpr float kSeconds = 5, kHeals = 2;  // a second
    Object& jelly = *WearSign(dish, "ingredient/SlimeGlue").Find("Picture");
    jelly.Add<HealthRegeneration>().RegenerationPerSecond = kHeals;
    AfterHits(dish, Switch(jelly), kSeconds);
    dish.Add<SlimeJellyDescriber>();
}

void GrowsWaterShell(Object& dish) {
    auto& shell = dish.Add<SnailShell>();
    shell.DamageModuleCounter = dish.Add<DamageModuleCounterHitCallback>();
    shell.ActiveFx = Switch(*Wear(dish, "fx/charge_ring", kMiddle, 1, kWater).Find("Picture"));
}

// --- Allies ---

// They come and go with the dish.
class Allies : public host::Component {
public:
    void OnEnable() override { Call(true); }
    void OnDisable() override { Call(false); }

private:
    void Call(bool come) {
        for (auto* part : redev::GetRoots(Owner(), 1)) {
            std::vector<redev::quastel::Spawner_Vruna_HiveBuff*> hives;
            part->CollectBelow(hives, true);
            for (const auto* hive : hives) {
                if (hive->Instance) {
                    hive->Instance->SetPosition(hive->Owner().Position());
                    hive->Instance->SetActive(come);
                }
            }
        }
    }
};

void CallsAllies(Object& dish, std::string_view ally, int count) {
    AddHives(dish, Hang(dish, {}), ally, count);
    dish.Add<Allies>();
}

// --- Sword arts, for who holds an older sword ---

// Its slash hangs on the hero, and strikes as long as it shows.
Object& AddSlash(Object& dish, float damage, Vec2 size) {
    constexpr float kBetween = 0.3f;    // seconds until the same art hits somebody again
    constexpr float kOfWeapons = 0.2f;  // of the damage of all that he owns
    Object& piece = Wear(dish, "fx/swing", {});
    dish.Get<arms::HeroParentPair>()->HeroParentTo = arms::HeroParentTo::MainWaponOnHand;
    Object& slash = *piece.Find("Picture");
    slash.SetLocalScale({size.x, size.y, 1});
    auto& shape = slash.Add<host::BoxCollider>();
    shape.Size = {1.6f, 1.4f};
    shape.Offset = {0.6f, 0};
    auto& attacker = Strike(shape, DamageTypes::OfMass(damage), kBetween);
    attacker.AttackData->IsSword = attacker.AttackData->CanTriggerMeleeWeaponEffort = true;
    attacker.IsSwordArt = true;
    slash.Add<DamageModuleAddHeroWeaponWithScaler>().AddingHeroWeaponDamageWithScaler.Scaler =
        DamageTypes(kOfWeapons);
    slash.SetActive(false);
    return slash;
}

template <class Art>
Art& TeachesArt(Object& dish, float damage, Vec2 size) {
    auto& art = dish.Add<Art>();
    art.Slash = AddSlash(dish, damage, size);
    art.SlashFxManager = dish.Parent()->GetOrAdd<arms::SlashFxManager>();
    art.SlashFxManager->SwingFx.emplace_back(art.Slash);
    return art;
}

template <class Module>
void GathersCharges(Object& dish) {
    Changes<Module>(dish).FxRate = Rate(Wear(dish, "fx/ember", {0.24f, 0.2f}), dish.Name());
}

struct Effect {
    std::string_view Key;  // of the dish
    void (*Build)(Object& dish);
};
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
         constexpr float kTold = 3;  // by the newer dish, whose words the cookbook has
         Hits<BananaMakesYouStrong>(dish, Color::Hex(0xffd84a)).ToAdd = DamageTypes::OfMass(kTold);
     }},
    {"SharpnessBlade",
     [](Object& dish) { Waits<SharpnessBlade2>(dish, "ingredient/ShrimpSickle", Flash(dish, kFire, 1.4f)); }},
    {"PoisonHitRecipe",
     [](Object& dish) {
         Hits<PoisonHit>(dish, kPoison).DotData = Dot("蟾蜍毒", Of(&DamageTypes::Poison, 3), 5);
     }},
    {"LighteningTrailRecipe", LeavesLightning},
    {"DoubleHitRecipe", StrikesTwice},
    {"CrabWaterShieldRecipe", SurroundsWithWater},
    {"ExplodeHandRecipe", Explodes},
    {"CrabWaterArrowBuffRecipe", ShootsWater},
    {"BiggerHackBuffRecipe",
     [](Object& dish) {
         auto& scale = dish.Add<redev::quastel::TransformScaleModule>();
         scale.Scale = {1.2f, 1.2f, 1};
         dish.Add<redev::quastel::BiggerHackBuff>().TransformScaleModule = scale;
     }},
    {"WaterShieldRecipe", ShieldsWithWater},
    {"HitToGenerateExpRecipe", [](Object& dish) { Changes<HitToGenerateExp>(dish); }},
    {"PoisonArrowRecipe",
     [](Object& dish) {
         Changes<PoisonHit_All>(dish).DotData = Dot("箭毒", Of(&DamageTypes::Poison, 4), 5);
     }},
    {"DaggerBleedBuffRecipe",
     [](Object& dish) {
         Waits<SharpnessBlade_Bleed>(dish, "ingredient/SwineTooth", Flash(dish, kBlood)).DotData =
             Dot("流血", Of(&DamageTypes::Sharpness, 6), 5);
     }},
    {"MagicMasterRecipe",
     [](Object& dish) {
         constexpr float kSeconds = 4;
         auto& module = WhileUnhurt<ScaleDamages>(dish, kSeconds);
         module.Scale.Fire = module.Scale.Magic = module.Scale.Water = module.Scale.Electricity = 1.2f;
         dish.Add<MagicMasterDescriber>();
     }},
    {"DaggerMasterRecipe", [](Object& dish) { Changes<ScaleDaggerDamage>(dish).Scale = DamageTypes(1.3f); }},
    {"SniperModeRecipe",
     [](Object& dish) {
         constexpr float kSeconds = 4;
         WhileUnhurt<ScaleArrowDamage>(dish, kSeconds).Scale = DamageTypes(1.5f);
         dish.Add<SniperModeDescriber>();
     }},
    {"AxeMasterRecipe", [](Object& dish) { Hits<AxeMaster>(dish, Color::Hex(0xfff3d6)); }},
    {"StarBustStreamRecipe", StrikesFaster},
    {"SpearMasterRecipe", [](Object& dish) { Changes<ScaleSpearDamage>(dish).Scale = DamageTypes(1.3f); }},
    {"WeightAttackRecipe", [](Object& dish) { Hits<FatAttack>(dish, Color::Hex(0xc9d64a), 1.6f); }},
    {"BerserkerRecipe",
     [](Object& dish) {
         Changes<Berserker>(dish).FxRate =
             Rate(Wear(dish, "fx/ember", {0.24f, 0.2f}, 1, kBlood), dish.Name(), false);
     }},
    {"DoubleHitImprovedRecipe", StrikesTwiceHarder},
    {"MeleeAttackSpeedScalerRecipe", [](Object& dish) { dish.Add<MeleeAttackSpeedScaler>(); }},
    {"AxeAngryRecipe", GrowsAngry},
    {"PoisonMasterRecipe", [](Object& dish) { Hits<PoisonMaster>(dish, kPoison, 1.3f); }},
    {"StaffCastSpeedBuffRecipe", [](Object& dish) { dish.Add<CastSpeedScaler>(); }},
    {"MushroomHeadRecipe", GrowsMushroom},
    {"WaveAxeBuffRecipe",
     [](Object& dish) {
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
         Waits<SharpnessBlade_Arrow>(dish, "fx/charge_1",
                                     Blast(dish, kSpark, 1.4f, 0.3f, Of(&DamageTypes::Electricity, 30)));
     }},
    {"IncreaseHealthMaxRecipe", [](Object& dish) { dish.Add<HeroHealhMaxModule>(); }},
    {"HealthRegenerationGuavaJuiceRecipe",
     [](Object& dish) {
         dish.Add<HealthRegeneration>().RegenerationPerSecond = 0.3f;
         dish.Add<GuavaJuiceDescriber>();
     }},
    {"HitHealthRegenerationRecipe", HealsAfterHits},
    {"SnailShellRecipe", GrowsWaterShell},
    {"AnalgesicsRecipe",
     [](Object& dish) {
         Protects<Analgesics>(dish).fxRate =
             Rate(Wear(dish, "fx/ember", {0.24f, 0.2f}, 1, kPoison), dish.Name(), false);
     }},
    {"RibbonSummonRecipe", [](Object& dish) { CallsAllies(dish, "RedRibbon_Hero", 3); }},
    {"WaspHiveBuffRecipe", [](Object& dish) { CallsAllies(dish, "Wasp_Hero_pelko", 5); }},
    {"SwordJumperSlashRecipe",
     [](Object& dish) {
         TeachesArt<arms::SwordArtJumperSlashAnimatorTrigger>(dish, 20, {0.6f, -0.9f});
     }},
    {"SwordFallingSlashRecipe",
     [](Object& dish) {
         TeachesArt<arms::SwordArtSlashAnimatorTrigger>(dish, 20, {0.6f, 0.9f}).AirOnly = true;
     }},
    {"KatanaDashSlashRecipe",
     [](Object& dish) {
         TeachesArt<arms::SwordArtDashSlashAnimatorTrigger>(dish, 15, {0.9f, 0.5f});
     }},
    {"EnSuiZanRecipe",
     [](Object& dish) {
         dish.Add<redev::quastel::EnSuiZan>().Slash = AddSlash(dish, 15, {0.9f, 0.9f});
     }},
    // --- Of the second chapter ---
    {"LastLifeRecipe",
     [](Object& dish) {
         Protects<LastLife>(dish).fxActive = Switch(*WearSign(dish, "ingredient/BloodLotus").Find("Picture"));
     }},
    {"ExplodeMagicRecipe",
     [](Object& dish) {
         Waits<SharpnessBlade_Magic>(dish, "fx/charge_1",
                                     Blast(dish, kMagic, 2.1f, 0.6f, Of(&DamageTypes::Magic, 30)));
     }},
    {"PoppyPoisonRecipe", Stinks},
    {"SwordMasterRecipe", [](Object& dish) { Changes<ScaleSwordDamage>(dish).Scale = DamageTypes(1.3f); }},
    {"ManaSacrifice", [](Object& dish) { Changes<ScaleStaffDamage>(dish).Scale = DamageTypes(1.3f); }},
    {"GlassCannon", [](Object& dish) { Changes<DamageScaler>(dish).Scale = DamageTypes(1.5f); }},
    {"SplitBullet", SplitsShots},
    {"Capitalist",
     [](Object& dish) {
         Changes<ScaleDamages>(dish).Scale.Magic = 1.3f;
         dish.Add<ScaleDamagesDescriber>();
     }},
    // --- Of the first generation. Of the last two nobody knows how to cook them. ---
    {"ShieldRevenge",
     [](Object& dish) {
         Changes<ShieldRevenge>(dish).Active = Switch(*Wear(dish, "fx/charge_ring", kMiddle).Find("Picture"));
     }},
    {"LikeAMonky", GathersCharges<LikeAMonkey>},
    {"ShootingFeeling", GathersCharges<ShootingFeeling>},
};

}  // namespace

BuffRefresher& AddOlderDishes(Object& root) {
    Object& hidden = host::CreateObject("BuffRefresher", &root);
    hidden.SetActive(false);  // it never starts
    auto& refresher = hidden.Add<BuffRefresher>();
    for (const Effect& effect : kEffects) {
        Object& dish = host::CreateObject(effect.Key, &root);
        dish.SetActive(false);
        effect.Build(dish);
        refresher.AllComponent.emplace_back(dish);
    }
    refresher.ParentPairAttacher = root.Add<arms::ParentPairAttacher>();
    return refresher;
}

}  // namespace content
