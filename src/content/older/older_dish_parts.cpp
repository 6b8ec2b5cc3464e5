/*
 * Assembles the effects of the older dishes from objects, colliders and modules that hang on a
 * dish. Small helpers make worn pictures, attacks and FxManager groups, and the effect functions
 * hand those groups to the modules or hurt callbacks that toggle them. In many effects the attack
 * sits on the picture itself, so hiding the picture also stops the damage. Some steps depend on
 * their order, because a later one looks up a component or a child that an earlier one added.
 */
#include "content/older/older_dish_parts.h"

#include "bullets/older/bullet_emitter.h"
#include "combat/built_in_modules.h"
#include "combat/trigger_attack.h"
#include "content/hero/fight_looks.h"
#include "content/older/older_bullets.h"
#include "content/paper/figure.h"
#include "content/wildlife/creature_parts.h"
#include "content/wildlife/creatures.h"
#include "cuisine/older/charges.h"
#include "cuisine/older/combos.h"
#include "cuisine/older/damage_gains.h"
#include "cuisine/older/describers.h"
#include "cuisine/older/speeds.h"
#include "cuisine/older/waiting.h"
#include "hero/hero_manager.h"
#include "host/animation/animator.h"
#include "host/drawing/sprite.h"
#include "older_bosses/clip_listeners.h"
#include "progress/name_records.h"
#include "weapons/older/describers.h"
#include "weapons/older/held_keys.h"
#include "weapons/older/parent_pairs.h"
#include "weapons/older/shooting_events.h"
#include "wildlife/dragging_trail.h"
#include "world/guava_tree.h"

namespace content::older_dishes {

// The group sits on the very object that it shows, which starts hidden. Switch differs in this, as
// it puts the group on the parent.
FxManager& Group(Object& object) {
    object.Add<redev::FxAnimatorReset>();
    object.SetActive(false);
    return object.Add<FxManager>();
}

FxManager& Flash(Object& dish, Color tint, float size) {
    return Group(AddFlash(dish, "HitFx", size, tint));
}

// The object needs a parent, because the group and its FxGameObject are added there and so stay
// active while the object is hidden. Anything else on that parent stays active, too.
FxManager& Switch(Object& object) {
    auto& group = object.Parent()->Add<FxManager>();
    object.Parent()->Add<redev::FxGameObject>().TheGameObject = object;
    object.SetActive(false);
    return group;
}

redev::quastel::Offensive& MakeAttack(host::Collider& shape, DamageTypes damage, float cooldown) {
    shape.IsTrigger = true;
    auto& attacker = redev::quastel::Offensive::Create(shape, true, damage.Sum());
    // Create only gets the sum of the damage. This line restores the split into kinds, so that
    // fire stays fire and water stays water.
    attacker.AttackData->Damage = damage;
    attacker.AttackData2 = nullptr;
    attacker.IsFromHero = true;
    shape.Owner().Get<redev::quastel::TriggerAttack_2>()->Cooldown = cooldown;
    return attacker;
}

// The child "Blast" of the flash carries the collider that becomes the attack. As the whole flash
// is one group, the picture and the damage start together.
FxManager& Blast(Object& dish, Color tint, float size, float reach, DamageTypes damage) {
    Object& flash = AddFlash(dish, "Explode", size, tint, reach);
    MakeAttack(*flash.Find("Blast")->Get<host::Collider>(), damage);
    return Group(flash);
}

// The offset goes into the ParentPair and not into the worn object's own position. Each call adds
// another pair to the dish, so every worn part keeps its own offset.
Object& AddWornPart(Object& dish, Vec2 place) {
    Object& worn = host::CreateObject("Worn", &dish);
    auto& pair = dish.Add<arms::ParentPair>();
    pair.Target = worn;
    pair.RecordData.LocalOffset = place;
    dish.Add<arms::HeroParentPair>();
    return worn;
}

// Returns the outer object, not the picture. Callers find the child by the name "Picture" and
// often pass it to Switch, which then puts the group on the outer object. Size and tint only
// affect the child, so other children of the worn part keep their scale.
Object& AddWornPicture(Object& dish, const char* picture, Vec2 place, float size, Color tint) {
    Object& worn = AddWornPart(dish, place);
    Object& look = PlaceProp(picture, {}, 9, 0, &worn);
    look.SetName("Picture");
    look.SetLocalPosition({});
    look.SetLocalScale({size, size, 1});
    look.Get<host::Sprite>()->Tint = tint;
    return worn;
}

// The animator's plan sizes the object by a value named "Rate". The returned FxRate is the handle
// that a module keeps, as StarBurstStream does in StrikesFaster.
FxRate& Rate(Object& worn, std::string_view name, bool grows) {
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

DamageTypes DamageOf(float DamageTypes::* kind, float amount) {
    DamageTypes damage;
    damage.*kind = amount;
    return damage;
}

Object& WearSign(Object& dish, const char* picture) {
    constexpr float kSpacing = 0.13f, kHeight = 0.62f, kSize = 0.5f;
    constexpr int kPlaces = 7;
    // Gives places from -3 to 3. A dish with sibling index 0 gets -3 and thus x = -0.39, index 3
    // is in the middle, and index 7 lands on the place of index 0 again. The index is read once,
    // so moving the dish among its siblings later doesn't move its icon.
    const int place = static_cast<int>(dish.SiblingIndex()) % kPlaces - kPlaces / 2;
    return AddWornPicture(dish, picture, {kSpacing * static_cast<float>(place), kHeight}, kSize);
}

void ShowAfterHits(Object& dish, FxManager& effect, float seconds) {
    auto& hurt = dish.Add<redev::quastel::ActiveWhenHeroHurt>();
    hurt.HurtPipeLineModule = dish.Add<redev::quastel::DamageModuleCounter>();
    hurt.Cooldown = seconds;
    hurt.ActiveFx = effect;
}

// --- What the dishes do to the hero ---

void Explodes(Object& dish) {
    auto& module = AddBlowModule<redev::quastel::DamageModuleFxExplodeHand>(dish);
    module.TelportToTarget = true;
    // The 6 fire damage belongs to the blast's own attack and doesn't depend on the strength of
    // the blow.
    module.FxManager = Blast(dish, kFire, 1.6f, 0.5f, DamageOf(&DamageTypes::Fire, 6));
    dish.Add<ExploeHandDescriber>();
}

// The collider is on the picture that Switch hides, so the field can only hurt while it is
// visible.
void CountersElectrically(Object& dish) {
    Object& field = *AddWornPicture(dish, "fx/glow_pale", kMiddle, 0.9f, kSpark).Find("Picture");
    auto& shape = field.Add<host::CircleCollider>();
    shape.Size = 0.55f;
    MakeAttack(shape, DamageOf(&DamageTypes::Electricity, 7));
    ShowAfterHits(dish, Switch(field));
    dish.Add<ElectricCounterDescriber>();
}

// This works the other way round than CountersElectrically: the ring starts visible and harmful,
// and a hit on the hero takes it away for a while. That is why it doesn't use Switch, which would
// hide the ring at first.
void SurroundsWithWater(Object& dish) {
    Object& ring = *AddWornPicture(dish, "fx/charge_ring", kMiddle, 1.05f).Find("Picture");
    auto& shape = ring.Add<host::CircleCollider>();
    shape.Size = 0.5f;
    MakeAttack(shape, DamageOf(&DamageTypes::Water, 5));
    auto& hit = dish.Add<redev::quastel::ActiveWhenHeroHitCallback>();
    auto& gone = ring.Parent()->Add<redev::FxGameObject>();
    gone.TheGameObject = ring;
    gone.Reverse = true;  // the water is hidden while this effect is on
    hit.ActiveFx = ring.Parent()->Add<FxManager>();
    dish.Add<CrabWaterShieldDescriber>();
}

void LeavesLightning(Object& dish) {
    constexpr int kStrips = 6;
    Object& feet = AddWornPart(dish, {});
    auto& trail = feet.Add<redev::quastel::DraggingTrail>();
    for (int i = 0; i < kStrips; ++i) {
        Object& strip = PlaceProp("fx/spark_strip", {}, 4, 0, &feet);
        auto& shape = strip.Add<host::BoxCollider>();
        shape.Size = {1, 0.3f};
        shape.Offset = {0, 0.1f};
        // Each strip is an attack of its own, with its own cooldown. The trail gets references to
        // these six strips, so they must live as long as it does.
        MakeAttack(shape, DamageOf(&DamageTypes::Electricity, 4));
        trail.Segments.emplace_back(strip);
    }
    feet.Add<redev::quastel::DraggingTrailHero>().DraggingTrail = trail;
    dish.Add<LighteningTrailDescriber>();
}

void ShootsWater(Object& dish) {
    constexpr int kBullets = 30;
    auto& module = AddBlowModule<CrabwaterArrowbuff>(dish);
    Object& claw = WearSign(dish, "ingredient/CrabClaw");
    module.FxCooled = Switch(*claw.Find("Picture"));
    auto& arrows = AddOlderBullets(dish, "fx/bullet_hero", kBullets, 8, true);
    auto* attack = arrows.Owner().Get<redev::quastel::Offensive>();
    // AddOlderBullets only sets a plain amount of 8. Here it becomes 8 water damage.
    attack->AttackData->Damage = DamageOf(&DamageTypes::Water, 8);
    attack->AttackData->CanTriggerRangeWeaponEffort = true;
    // The emitter needs its own object: FiresForHero adds an FxManager to it, and the claw already
    // carries the one for its icon.
    Object& gun = host::CreateObject("Arrows", &claw);
    auto& emitter = gun.Add<redev::bullethell2d::BulletEmitter>();
    emitter.BulletHellManager = arrows;
    emitter.Count = 3;
    emitter.Angle = 40;
    emitter.Speed = 7;
    // At speed 7, a life of 0.4 lets a bullet fly about 2.8 units.
    emitter.MaxLife = 0.4f;
    emitter.Duration = 0.3f;
    emitter.IntervalSeconds = 0.1f;
    module.FxActive = FiresForHero(emitter);
}

// Both modules sit on the dish and share one EnableToAddDamageModulesToHero, because AddBlowModule
// uses GetOrAdd. The counter must exist first, as DoubleHit refers to it.
void StrikesTwice(Object& dish) {
    auto& counter = AddBlowModule<redev::quastel::DamageModuleCounter>(dish);
    AddModuleWithFlash<DoubleHit>(dish, kFire, 1.5f).DamageModuleCounter = counter;
}

void StrikesTwiceHarder(Object& dish) {
    auto& module = dish.Add<DoubleHitImproved>();
    module.DoubleHitImprovedDamage = dish.Add<DoubleHitImprovedDamage>();
    module.FxHit = Flash(dish, kBlood, 2);
}

void StrikesFaster(Object& dish) {
    // Must come before the stream is filled in: this call adds the EnableToAddDamageModulesToHero
    // that dish.Get looks up below.
    auto& scaler = AddBlowModule<StarBurstStreamDamageScaler>(dish);
    auto& stream = dish.Add<StarBurstStream>();
    scaler.StarBurstStream = stream;
    stream.CanclingHitStuck = dish.Add<CanclingHitStuck>();
    stream.EnableToAddDamageModulesToHero = dish.Get<EnableToAddDamageModulesToHero>();
    stream.FxRate = Rate(AddWornPicture(dish, "fx/ember", {0.24f, 0.2f}), dish.Name());
}

void GrowsAngry(Object& dish) {
    constexpr float kSeconds = 4;
    // The damage module and its enabler are on this child instead of the dish, so Switch turns
    // them on and off together. The group itself ends up on the dish, the parent.
    Object& anger = host::CreateObject("Anger", &dish);
    anger.Add<AxeAngry>();
    AddBlowModule<ScaleAxeDamage>(anger).Scale = DamageTypes(1.3f);
    ShowAfterHits(dish, Switch(anger), kSeconds);
}

void ShieldsWithWater(Object& dish) {
    constexpr float kDefenderHealth = 30;
    Object& water = *AddWornPicture(dish, "worn/WaterShieldRecipe_Shield", {0.3f, 0.2f}).Find("Picture");
    auto& shape = water.Add<host::CircleCollider>();
    shape.Size = 0.25f;
    shape.IsTrigger = true;
    auto& defender = redev::quastel::Defensive::Append(shape, true, shape);
    defender.CurrentHealth.SetMax(kDefenderHealth);
    // The shield component is on the dish, so it stays active while the water and its defender are
    // hidden.
    auto& shield = dish.Add<WaterShield>();
    shield.Defensive = defender;
    shield.fxActive = Switch(water);
}

void Splashes(Object& dish, bool AttackData::* weapon) {
    auto& module = AddBlowModule<DamageModuleAdd>(dish);
    module.On = weapon;
    module.fxManager = Blast(dish, kWater, 1.8f, 0.5f, DamageOf(&DamageTypes::Water, 8));
}

void AddPoisonCloud(Object& dish) {
    Object& cloud =
        *AddWornPicture(dish, "fx/glow_pale", kMiddle, 1.3f, {0.6f, 0.76f, 0.29f, 0.6f}).Find("Picture");
    auto& shape = cloud.Add<host::CircleCollider>();
    shape.Size = 0.8f;
    auto& weapons = cloud.Add<DamageModuleAddHeroWeaponWithScaler>();
    // The dish's name is the key of its buff, so renaming the dish changes where the damage comes
    // from. BuffData must be set before MakeAttack, which reads the cloud's damage from it.
    weapons.BuffData = redev::Buff(dish.Name()).Data();
    MakeAttack(shape, weapons.BuffData->AddingHeroWeaponDamageWithScaler.BasicAttack->Damage)
        .DamageModules()
        .AppendDistincly(weapons);
    ShowAfterHits(dish, Switch(cloud));
    dish.Add<PoppyPoisonDescriber>();
}

void GrowsMushroom(Object& dish) {
    constexpr int kClouds = 6;
    constexpr float kInterval = 1, kReach = 0.6f, kCloudSpeed = 0.3f;
    Object& cap = WearSign(dish, "ingredient/MushroomCap");
    Object& clouds = host::CreateObject("Clouds", &dish);
    auto& pool = clouds.Add<redev::quastel::PoolBullets>();
    for (int i = 0; i < kClouds; ++i) {
        redev::quastel::Bullet& cloud = wild::AddBullet(clouds, DamageOf(&DamageTypes::Poison, 3));
        cloud.FxActive->Owner().Get<host::Sprite>()->Show("worn/MushroomHeadRecipe_Cloud");
        // A cloud flies 0.6 units at speed 0.3, which takes 2 seconds. With one shot per second,
        // about two are in flight at once, so the pool of six has some to spare.
        cloud.Distance = kReach;
        cloud.Take = 0;
        redev::quastel::BulletOffensive::AddTo(cloud, HeroSide());
        pool.Instances.Instances.emplace_back(cloud);
    }
    auto& shooter = clouds.Add<redev::quastel::behaviour::LinnerShoot>();
    shooter.Bullets = pool;
    shooter.Speed = kCloudSpeed;
    shooter.Faction = &HeroSide();
    // The target is a child of the cap, so it moves and turns with the cap, and the clouds keep
    // leaving on the same side of it.
    Object& behind = host::CreateObject("Behind", &cap);
    behind.SetLocalPosition({-1, 0});
    shooter.TargetTransform = behind;
    auto& spores = cap.Add<arms::ShootAnimationEvent>();
    spores.GunshootProjectile = shooter;
    spores.Gunpoint = cap;
    // This clip serves as a timer: it loops once per interval and calls "Shoot" at the start of
    // each round.
    cap.Add<host::Animator>().Plan =
        host::PlanOf(*host::KeepClip(host::Clip("Spores").Lasts(kInterval).Loops().Call("Shoot", 0)));
    dish.Add<MushroomHeadDescriber>();
}

namespace {

// Shows the object `What` while the hero dashes.
class InDashes : public host::Component {
public:
    host::Ref<Object> What;

    void Update(float) override {
        // Without a hero, the object is hidden.
        const auto* hero = redev::quastel::HeroManager::Instance.Get();
        What->SetActive(hero && hero->IsDashing());
    }
};

}  // namespace

void StrikesInDashes(Object& dish) {
    Object& rush = *AddWornPicture(dish, "fx/glow_pale", kMiddle, 0.9f, kFire).Find("Picture");
    auto& shape = rush.Add<host::CircleCollider>();
    shape.Size = 0.4f;
    MakeAttack(shape, DamageTypes::OfMass(20));
    rush.SetActive(false);
    // InDashes is on the dish because it hides the attack's object. On that object, it would
    // switch itself off and could not turn it on again.
    dish.Add<InDashes>().What = rush;
    dish.Add<arms::DashingAttackDescriber>();
}

void StrengthensFullBow(Object& dish) {
    Object& glow = *AddWornPicture(dish, "fx/charge_1", {0.24f, 0.2f}).Find("Picture");
    // The speed module sits on the glow, so it is switched together with the picture.
    auto& pace = glow.Add<redev::SpeedModuleMultiply>();
    pace.Value = 1.2f;
    dish.Add<arms::BowChargeBuff>().FxActive = Switch(glow);
}

void BearsGuavas(Object& dish) {
    constexpr int kGuavas = 3;
    for (int i = 0; i < kGuavas; ++i) {
        Object& guava = PlaceProp("ingredient/Guava_Icon", {}, 5, 0, &dish);
        guava.SetLocalScale({0.5f, 0.5f, 1});
        guava.Add<host::Body>().SpinDrag = 12;  // so the guava soon stops rolling, and stays near the hero
        guava.Add<host::CircleCollider>().Size = 0.25f;
        guava.Add<redev::quastel::GuavaTreeHeadGuava>();
    }
    dish.Add<redev::quastel::OnEnableToAddDefensiveModules>();
    // This icon is separate from the three loose guavas above, which are bodies with colliders and
    // stay visible when it is switched off.
    dish.Add<redev::quastel::GuavaTreeHead>().FxActive =
        Switch(*WearSign(dish, "ingredient/Guava_Icon").Find("Picture"));
}

void SplitsShots(Object& dish) {
    auto& adding = dish.Add<AddingProjectile>();
    // Both numbers use the same component type on the same dish, so a lookup by type couldn't tell
    // them apart. The references in AddingProjectile do: a count of 1 becomes 3, and the angle
    // grows by 10.
    adding.Pipeline2BeltFloatAddCount = dish.Add<redev::Pipeline2BeltFloatAdd>();
    adding.Pipeline2BeltFloatAddCount->ToAdd = 2;
    adding.Pipeline2BeltFloatAddAngle = dish.Add<redev::Pipeline2BeltFloatAdd>();
    adding.Pipeline2BeltFloatAddAngle->ToAdd = 10;
    AddBlowModule<DamageModuleOfAddingBulletsCount>(dish).AddingBulletsCount = adding;
}

}  // namespace content::older_dishes
