#include "content/older/older_weapons.h"

#include "bullets/bullet_emitter.h"
#include "combat/hurt_modules.h"
#include "combat/trigger_attack.h"
#include "components/fx_items.h"
#include "content/hero/fight_looks.h"
#include "content/older/older_bullets.h"
#include "content/weapons/weapon_kinds.h"
#include "content/weapons/weapon_scenes.h"
#include "content/wildlife/creature_parts.h"
#include "content/wildlife/creatures.h"
#include "cuisine/older/damage_gains.h"
#include "cuisine/older/describers.h"
#include "cuisine/older/on_hits.h"
#include "cuisine/poisons.h"
#include "host/animation/animator.h"
#include "host/drawing/sprite.h"
#include "host/physics/body.h"
#include "older_bosses/clip_listeners.h"
#include "older_bosses/wancai.h"
#include "ui/chapter/status_bars.h"
#include "weapons/bows.h"
#include "weapons/older/describers.h"
#include "weapons/older/handheld.h"
#include "weapons/older/held_keys.h"
#include "weapons/older/held_shield.h"
#include "weapons/older/lasers.h"
#include "weapons/older/shooting_events.h"
#include "weapons/raising_shield.h"

namespace content {
namespace {

using host::Clip;
using host::Color;
using host::Object;
using host::Vec2;
using redev::FxManager;
using redev::WeaponData;
using redev::quastel::DamageTypes;
using namespace redev::quastel::arms;

// --- The parts of the weapons ---

constexpr float kFistAngle = 40;  // how far the second hand is turned, in degrees

// Adds a part that the hero wears while he holds the weapon.
Object& AddPiece(Object& tree, HeroParentTo place, Vec2 offset = {}) {
    Object& pair = host::CreateObject("Pair", &tree);
    Object& piece = host::CreateObject("Piece", &pair);
    auto& record = pair.Add<ParentPair>();
    record.Target = piece;
    record.RecordData.LocalOffset = offset;
    if (place == HeroParentTo::SubWeaonOnHand) {
        record.RecordData.localAngles = {0, 0, kFistAngle};
    }
    pair.Add<HeroParentPair>().HeroParentTo = place;
    return piece;
}
ParentPair& PairOf(const Object& piece) {
    return *piece.Parent()->Get<ParentPair>();
}

// Adds a group of effects. The object `sign` is visible while the group is on.
FxManager& Shows(Object& owner, Object& sign) {
    owner.Add<redev::FxGameObject>().TheGameObject = sign;
    sign.SetActive(false);
    return owner.Add<FxManager>();
}

// Returns the clips that move a weapon during a cut or a thrust. An event in the hero's own clip starts them.
const host::AnimatorPlan* BlowPlan(bool thrusts) {
    constexpr float kStrikeTime = 0.1f, kDuration = 0.24f;  // seconds
    const std::string name = thrusts ? "Older thrust" : "Older cut";
    const auto rests = [&name] {
        return Clip(name + " over")
            .Switch("Arm/Weapon/HitBox", host::kForever)
            .Switch("Arm/Weapon/Swing", host::kForever);
    };
    Clip blow(name);
    blow.Lasts(kDuration).Switch("Arm/Weapon/HitBox", 0, kStrikeTime);
    if (thrusts) {
        blow.Turn("Arm", {{0, -kWeaponAngle}, {kDuration, 0}})
            .Move("Arm",
                  {{0, {}}, {kStrikeTime / 2, {0.25f, 0}}, {kStrikeTime, {0.25f, 0}}, {kDuration, {}}});
    } else {
        blow.Turn("Arm", {{0, 60}, {kStrikeTime * 0.8f, -75}, {kDuration, 0}})
            .Switch("Arm/Weapon/Swing", 0, kStrikeTime * 0.8f);
    }
    host::AnimatorPlan plan(name);
    plan.State("Rests", host::KeepClip(rests()));
    plan.State("Blow", host::KeepClip(std::move(blow))).GoAtEnd("Rests");
    return host::KeepPlan(std::move(plan));
}

// Adds the weapon's sprite to the hero's hand, at the same angle as newer weapons. In the returned scene,
// `Reach` says how far a blow reaches.
WeaponScene AddLook(const WeaponData& weapon, Object& tree, Object& piece) {
    Object& arm = AddChild(piece, "Arm");
    WeaponScene look{weapon.WeaponData2->Key(), *weapon.WeaponData2, tree, piece, AddChild(arm, "Weapon")};
    AddWeaponItself(look);
    return look;
}

HeroParentTo HandOf(const WeaponData& weapon) {
    return weapon.MainHand ? HeroParentTo::MainWaponOnHand : HeroParentTo::SubWeaonOnHand;
}

// Makes the collider an attack with the older attack data. It hits everybody who touches it, every `between`
// seconds.
redev::quastel::Offensive& Strikes(host::Collider& shape, std::shared_ptr<redev::quastel::AttackData> attack,
                                   float between) {
    shape.IsTrigger = true;
    auto& attacker = redev::quastel::Offensive::Create(shape, true, 0);
    attacker.AttackData = std::move(attack);
    attacker.AttackData2 = nullptr;
    attacker.TriggerAttack()->Cooldown = between;
    return attacker;
}

// If the table row of the weapon has poison, its blows also poison.
void AddWound(const WeaponData& weapon, Object& attacker) {
    const pellorin::AttackData2* record = weapon.WeaponData2->FirstAttackData();
    const auto* poison = record ? dynamic_cast<const pellorin::Poison*>(record->DeBuff.get()) : nullptr;
    if (!poison) {
        return;
    }
    auto wound = std::make_shared<redev::DotData>();
    wound->AssetName = poison->Name;
    wound->Duration = static_cast<int>(poison->Duration());
    wound->AttackData->Damage =
        DamageTypes::OfMass(static_cast<float>(poison->TotalDamage()) / poison->Duration());
    wound->AttackData->HitStuck = false;
    attacker.Add<redev::quastel::dishes::DamageModuleHeroDotExecuter>().DotData = wound;
}

Object& AddBlade(const WeaponData& weapon, Object& tree) {
    Object& piece = AddPiece(tree, HandOf(weapon));
    const WeaponScene look = AddLook(weapon, tree, piece);
    AddHitBox(look.Held, look.Reach);
    const auto& kind = *weapon.WeaponData2;
    auto& animator = piece.Add<host::Animator>();
    animator.Plan = BlowPlan(kind.IsSpear || kind.IsDagger || kind.IsShield());
    auto& blow = piece.Add<redev::FxAnimatorPlay>();
    blow.animator = animator;
    blow.StateName = "Blow";
    AddWound(weapon, piece);
    piece.Add<WeaponDurationConsume>().MainHand = weapon.MainHand;
    auto& attack = piece.Add<redev::quastel::TriggerAttack_2>();
    attack.Collider = look.Held.Find("HitBox")->Get<host::Collider>();
    piece.Add<redev::quastel::HeroMelee2>().Fx = piece.Add<FxManager>();
    return piece;
}

// --- What shoots ---

constexpr int kShots = 6;

struct Shooter {
    std::string_view Key;
    const char* Trigger;            // the trigger of the hero's clip in which the weapon shoots
    const char* Picture = nullptr;  // image of the bullets, if the newer weapon has none
    float Speed = 5;                // speed of the bullets in units per second
    bool Glows = false;             // true: the weapon glows more and more while the player holds its key
    bool Splits = false;            // true: the weapon shoots bullets, and a dish can increase their number
};
constexpr Shooter kShooters[] = {
    {"MorningTestical", "HeroThrow"},
    {"ToadPoisonVial", "HeroThrow"},
    {"MushRoomPoisonVial", "HeroThrow"},
    {"RibbonOrb", "HeroThrow", nullptr, 5, false, true},
    {"SlimeShooter", "HeroThrow", nullptr, 6, false, true},
    {"PeaGun", "HeroThrow", nullptr, 7, false, true},
    {"FireStaff", "HeroStaffShootBullet", "fx/flame_glob", 5, true, true},
    {"LaserEyeStaff", "HeroStaffShootBullet", "bullet/yours_bolt", 9, true, true},
    {"RibbonStaff", "HeroSpellCast", "bullet/yours_round", 3, true},
    {"GoatLightlingStaff", "HeroSpellCast", "fx/charge_1", 6, true},
};

struct Look {
    const char* Picture;
    float Size = 1;
};
// Returns the look of the bullets that this weapon shoots in the newer half of the game. If it shoots none
// there, returns the image `otherwise`.
Look LookOfShots(const WeaponData& weapon, const char* otherwise) {
    const WeaponShot* row = ShotOf(weapon.WeaponData2->Key());
    return row ? Look{row->Picture, row->Size} : Look{otherwise};
}

// Adds bullets and the component that shoots them. `piece` is the part of the weapon in the hero's hand.
redev::quastel::behaviour::LinnerShoot& AddShots(const WeaponData& weapon, Object& piece, const char* picture,
                                                 float distance) {
    const auto [shows, size] = LookOfShots(weapon, picture);
    auto& pool = piece.Add<redev::quastel::PoolBullets>();
    for (int i = 0; i < kShots; ++i) {
        redev::quastel::Bullet& shot = wild::AddBullet(piece, {});
        Object& look = shot.FxActive->Owner();
        look.Get<host::Sprite>()->Show(shows);
        look.SetLocalScale({size, size, 1});
        shot.Data = weapon.AttackDatas.front();
        shot.Distance = distance;
        shot.Excluding = {&HeroSide()};
        shot.Owner().Add<redev::quastel::DamageModuleCounter>();
        redev::quastel::BulletOffensive::AddTo(shot, HeroSide());
        pool.Instances.Instances.emplace_back(shot);
    }
    auto& shooter = piece.Add<redev::quastel::behaviour::LinnerShoot>();
    shooter.Bullets = pool;
    shooter.Faction = &HeroSide();
    shooter.Gunpoint = piece;
    return shooter;
}

// Adds an emitter for additional bullets. Only some dishes make it shoot.
void AddFan(const WeaponData& weapon, Object& tree, redev::quastel::behaviour::LinnerShoot& shooter,
            const char* picture, float distance) {
    constexpr int kMaxBullets = 12;
    auto& bullets = AddOlderBullets(tree, picture, kMaxBullets, 0, true);
    bullets.Owner().Get<redev::quastel::Offensive>()->AttackData = weapon.AttackDatas.front();
    Object& gun = host::CreateObject("Fan", &shooter.Owner());
    auto& emitter = gun.Add<redev::bullethell2d::BulletEmitter>();
    emitter.BulletHellManager = bullets;
    emitter.Count = 0;
    emitter.Angle = 0;
    emitter.Speed = shooter.Speed;
    emitter.MaxLife = distance / shooter.Speed;
    emitter.IntervalSeconds = 1;
    emitter.Duration = 0.1f;  // seconds; enough for a single volley
    shooter.FxShoot = FiresForHero(emitter);
}

redev::FxAnimatorTrigger& Trigger(Object& object, std::string_view name) {
    auto& trigger = object.Add<redev::FxAnimatorTrigger>();
    trigger.TriggerName = name;
    return trigger;
}

// Plays the hero's clip `clip` when the player releases the weapon's key.
ChargeToTrigger& AddRelease(const WeaponData& weapon, Object& tree, const char* clip) {
    auto& charge = tree.Add<ChargeToTrigger>();
    charge.InputKey = weapon.MainHand ? "MainAttack" : "SubAttack";
    Object& release = host::CreateObject("Release", &tree);
    Trigger(release, clip);
    charge.FxRelease.emplace_back(release.Add<FxManager>());
    return charge;
}

// Shows another icon for each second for which the player holds the key.
void AddGlow(ChargeToTrigger& charge, Object& piece) {
    for (const char* glow : {"fx/charge_1", "fx/charge_2", "fx/charge_3"}) {
        Object& sign = AddPicture(piece, "Charge", glow, 7);
        sign.SetLocalPosition({0.3f, 0.2f});
        charge.FxCharging.emplace_back(Shows(host::CreateObject("Charging", &charge.Owner()), sign));
    }
}

void AddShooter(const Shooter& row, const WeaponData& weapon, Object& tree, HandheldComponent& handheld) {
    constexpr float kShotDistance = 6;
    Object& piece = AddPiece(tree, HandOf(weapon));
    AddLook(weapon, tree, piece);
    auto& shooter = AddShots(weapon, piece, row.Picture, kShotDistance);
    shooter.Speed = row.Speed;
    if (row.Key == "LaserEyeStaff") {  // the hero's clip makes this staff shoot
        piece.Add<ShootEventRegister>().ShootProjectile = shooter;
    }
    const bool casts = row.Trigger == HandheldComponent::HeroSpellCast;
    if (casts) {
        shooter.Target = {0, -1000, 0};  // the bullet falls down from the point at which the hero aims
    } else {
        piece.Add<ThrwoingProjectile>().LinnerShoot = shooter;
        if (row.Splits) {
            AddFan(weapon, tree, shooter, LookOfShots(weapon, row.Picture).Picture, kShotDistance);
        }
    }
    handheld.Swings = false;
    ChargeToTrigger& charge = AddRelease(weapon, tree, row.Trigger);
    if (row.Glows) {
        AddGlow(charge, piece);
        handheld.FxAnimatorTriggerToHero.emplace_back(
            Trigger(tree, casts ? HandheldComponent::HeroSpellCast : HandheldComponent::GunShoot));
        tree.Add<ChargeToBulletDescriber>();
    } else if (weapon.AssetName.ends_with("Vial")) {
        tree.Add<ExplodeHandDescriber>();
    } else {
        tree.Add<BulletWeaponDescriber>();
    }
}

// Adds the bar over the hero's head that shows how much of the shield is left.
redev::quastel::HealthBar& AddShieldBar(Object& tree) {
    constexpr Vec2 kOverHead{-0.18f, 0.66f};
    Object& group = AddChild(AddPiece(tree, HeroParentTo::Mask, kOverHead), "Bar");
    group.SetLocalScale({30, 2, 1});  // the image is a single dot, so this scales it to the size of the bar
    const auto strip = [&group](std::string_view name, Color tint, int order) -> Object& {
        Object& part = AddPicture(group, name, "fx/dot_left", order);
        part.Get<host::Sprite>()->Tint = tint;
        return part;
    };
    strip("BG", Color::Hex(0x2b2233), 30);
    auto& bar = tree.Add<redev::quastel::HealthBar>();
    bar.HealthBarGroup = group;
    bar.HealthBarValue = strip("Value", Color::Hex(0x9fd3e8), 31);
    return bar;
}

void AddShield(const WeaponData& weapon, Object& tree, HandheldComponent& handheld) {
    const pellorin::RaisingShield& record = *weapon.WeaponData2->RaisingShield();
    Object& piece = AddBlade(weapon, tree);
    auto& looks = tree.Add<redev::quastel::DefensiveFx>();
    looks.Figure = piece.GetBelow<host::Sprite>(true);
    looks.Figure->Order = 9;  // in front of the hero's hand
    piece.Find("Arm/Weapon")->SetLocalAngles({});
    auto& shield = tree.Add<redev::quastel::Shield2>();
    shield.AbsorbDamageMax = static_cast<float>(record.AbsorbDamageMax);
    shield.AbsorbDamageCurrent = shield.AbsorbDamageMax;
    shield.DefensiveFx = looks;
    Object& spark = AddFlash(piece, "Blocked", 0.8f, Color::Hex(0xb8f5f0));
    spark.Add<redev::FxAnimatorReset>();
    spark.SetActive(false);
    shield.BlockEffect = spark.Add<FxManager>();
    auto& control = tree.Add<InputToUseShield>();
    control.Shield = shield;
    control.Handheld = handheld;
    control.Bar = AddShieldBar(tree);
    control.RegenrateDuration = record.GetRegeneratedDuration;
    Object& glow = AddPicture(piece, "Raised", "fx/charge_ring", 5);
    glow.SetLocalScale({0.5f, 0.5f, 1});
    control.FxActive = Shows(host::CreateObject("Guard", &tree), glow);
    handheld.Swings = false;
}

void AddBow(const WeaponData& weapon, Object& tree, HandheldComponent& handheld) {
    const auto& record = *weapon.WeaponData2;
    const auto& release = dynamic_cast<const pellorin::BowReleasing&>(*record.OnKeyUp.front());
    Object& piece = AddPiece(tree, HandOf(weapon));
    const WeaponScene look = AddLook(weapon, tree, piece);
    // The older bow has no separate string. So it shows the image of the whole bow.
    look.Held.Find("WeaponSprite")->Get<host::Sprite>()->Show(WeaponPicture(look.Key));
    auto& bow = tree.Add<BowControl>();
    bow.LinnerShoot = AddShots(weapon, piece, "fx/arrow", release.bulletEmitter->Distance);
    bow.MaxForce = record.MaxDuration;
    bow.MinSpeed = release.MinSpeed;
    bow.MaxSpeed = release.MaxSpeed;
    Object& glow = AddPicture(look.Held, "Glow", "fx/charge_1", 7);
    bow.FxDrawing = Shows(host::CreateObject("Drawing", &tree), glow);
    handheld.Swings = false;
}

// --- Parts that only one or two weapons have ---

// Adds a beam from the lamp in the hero's hand to the point at which he aims.
redev::quastel::LaserController& AddBeam(const WeaponData& weapon, Object& piece) {
    constexpr float kBeamWidth = 0.12f, kHitInterval = 0.2f;
    Object& beam = AddChild(piece, "Beam");
    auto& controller = beam.Add<redev::quastel::LaserController>();
    controller.Head = AddChild(beam, "Head");
    controller.End = AddChild(beam, "End");
    controller.End->SetLocalPosition({1, 0});
    Object& body = AddPicture(beam, "Body", "fx/beam", 0);
    body.Get<host::Sprite>()->Sorting = host::SortingLayer::Fx;
    controller.Body = body;
    auto& shape = body.Add<host::BoxCollider>();
    shape.Size = {1, kBeamWidth};
    shape.Offset = {0.5f, 0};
    Strikes(shape, weapon.AttackDatas.front(), kHitInterval);
    body.SetActive(false);
    return controller;
}

void AddLantern(const WeaponData& weapon, Object& tree, HandheldComponent& handheld) {
    Object& piece = AddPiece(tree, HandOf(weapon));
    AddLook(weapon, tree, piece).Held.SetLocalAngles({});
    auto& beam = AddBeam(weapon, piece);
    tree.Add<HeroLaser>().LaserController = beam;
    auto& charge = tree.Add<ChargeToTrigger>();
    charge.InputKey = "SubAttack";
    charge.FxCharging.emplace_back(Shows(host::CreateObject("Shining", &tree), *beam.Body));
    tree.Add<redev::quastel::dishes::ChargeToMeleeDescriber>();
    handheld.Swings = false;
}

void AddThreeBeams(const WeaponData& weapon, Object& tree, HandheldComponent& handheld) {
    constexpr int kBeams = 3;
    host::AnimatorPlan plan("Older lantern's beam");
    plan.Bool("Active");
    plan.State("Off", host::KeepClip(Clip("Older beam off").Switch("Body", host::kForever)))
        .Go("On", {host::When::Is("Active")});
    plan.State("On", host::KeepClip(Clip("Older beam on").Switch("Body", 0)))
        .Go("Off", {host::When::IsNot("Active")});
    const host::AnimatorPlan* beams = host::KeepPlan(std::move(plan));
    Object& piece = AddPiece(tree, HandOf(weapon));
    AddLook(weapon, tree, piece).Held.SetLocalAngles({});
    auto& lasers = tree.Add<HeroLaserTrinity>();
    for (int i = 0; i < kBeams; ++i) {
        auto& beam = AddBeam(weapon, piece);
        beam.Owner().Add<host::Animator>().Plan = beams;
        lasers.LaserController.emplace_back(beam);
    }
    tree.Add<WeaponDescriberWithCooldown>();
    handheld.Swings = false;
}

// Adds mosquitoes. For some seconds they stay where the hero has released them, and sting everybody who comes
// near.
void AddJar(const WeaponData& weapon, Object& tree, HandheldComponent& handheld) {
    constexpr int kSwarms = 3;
    constexpr float kSeconds = 4, kReach = 0.5f, kHitInterval = 1;
    Object& piece = AddPiece(tree, HandOf(weapon));
    AddLook(weapon, tree, piece);
    Object& jar = host::CreateObject("Swarms", &tree);
    auto& pool = jar.Add<redev::quastel::SummonPool>();
    const host::AnimatorPlan* flies = host::PlanOf(*host::KeepClip(
        Clip("Older swarm")
            .Lasts(kSeconds)
            .Switch("Sting", 0, kSeconds)
            .Move("Sting",
                  {{0, {}}, {1, {0.5f, 0.2f}}, {2, {0.9f, -0.1f}}, {3, {0.5f, 0.3f}}, {kSeconds, {}}})));
    for (int i = 0; i < kSwarms; ++i) {
        Object& swarm = AddChild(jar, "Swarm");
        Object& sting = AddPicture(swarm, "Sting", "monster/mosquito_hero_body", 7);
        sting.SetLocalScale({0.6f, 0.6f, 1});
        auto& shape = sting.Add<host::CircleCollider>();
        shape.Size = kReach;
        Strikes(shape, weapon.AttackDatas.front(), kHitInterval);
        swarm.Add<host::Animator>().Plan = flies;
        swarm.SetActive(false);
        pool.Instances.emplace_back(swarm);
    }
    AddRelease(weapon, tree, "HeroSummon");
    tree.Add<WeaponDescriberWithCooldown>();
    handheld.Swings = false;
}

struct Special {
    std::string_view Key;
    void (*Build)(const WeaponData& weapon, Object& tree, HandheldComponent& handheld);
};
constexpr Special kSpecials[] = {
    {"FireFlyLantern", AddLantern},
    {"FireFlyLanternTrinity", AddThreeBeams},
    {"MozzyJar", AddJar},
};

// --- All of them ---

HandheldComponent& MakeTree(Object& shelf, std::string_view name) {
    Object& tree = host::CreateObject(name, &shelf);
    return tree.Add<HandheldComponent>();
}

void Build(const std::shared_ptr<WeaponData>& weapon, HandheldComponent& handheld) {
    Object& tree = handheld.Owner();
    handheld.WeaponData = weapon;
    const auto special = std::ranges::find(kSpecials, weapon->AssetName, &Special::Key);
    const auto shooter = std::ranges::find(kShooters, weapon->AssetName, &Shooter::Key);
    if (special != std::end(kSpecials)) {
        special->Build(*weapon, tree, handheld);
    } else if (shooter != std::end(kShooters)) {
        AddShooter(*shooter, *weapon, tree, handheld);
    } else if (weapon->WeaponData2->IsShield()) {
        AddShield(*weapon, tree, handheld);
    } else if (pellorin::IsBow(*weapon->WeaponData2)) {
        AddBow(*weapon, tree, handheld);
    } else {
        AddBlade(*weapon, tree);
        tree.Add<SimpleWeaponDescriber>();
    }
    handheld.Setup();  // already now, because menus describe weapons that the hero has never held
}

}  // namespace

void MakeOlderWeapons(Object& shelf, redev::WeaponDataList& weapons) {
    shelf.SetActive(false);
    for (const std::shared_ptr<WeaponData>& weapon : weapons) {
        weapon->HandheldComponent = MakeTree(shelf, weapon->AssetName);
        Build(weapon, *weapon->HandheldComponent);
    }
    weapons.BareHandMainPrefab = MakeTree(shelf, "BareHandMain");
    weapons.BareHandSubPrefab = MakeTree(shelf, "BareHandSub");
}

void AddGarbageBag(Object& root) {
    constexpr Vec2 kBack{-0.2f, 0.28f};
    Object& piece = AddPiece(root, HeroParentTo::Mask, kBack);
    AddPicture(piece, "Bag", "key_item/GarbageBag", 2).SetLocalScale({0.5f, 0.5f, 1});
    auto& worn = root.Add<HavingItemToAttachParentPair>();
    worn.ItemKey = "GarbageBag";
    worn.Target = PairOf(piece);
    worn.Target->Owner().SetActive(false);
}

}  // namespace content
