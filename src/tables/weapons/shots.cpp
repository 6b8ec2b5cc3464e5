// Everything that weapons shoot, throw and summon: the data of guns, bows, staffs and bottles.

#include <limits>

#include "bullets/bullet_motion.h"
#include "cuisine/dish_looks.h"
#include "cuisine/poisons.h"
#include "progress/game_begins.h"
#include "tables/weapons/makers.h"
#include "tables/weapons/tuning.h"
#include "tables/weapons/weapon_tables.h"
#include "weapons/bows.h"
#include "weapons/changing_ranges.h"
#include "weapons/drinks.h"
#include "weapons/lanterns.h"
#include "weapons/launching.h"
#include "weapons/play_animation_clip.h"
#include "weapons/raising_shield.h"
#include "weapons/summoned_fx.h"

namespace pellorin {
namespace {

using First = WeaponDataChapter1;
using Second = WeaponDataChapter2;
using Third = WeaponDataChapter3;

// Both paths lack the prefix "event:/Weapon/". They must go through Event before they reach a
// field that takes a full path.
constexpr const char *kBulletHit = "SMG/BulletHit", *kFleshHit = "SMG/BulletHitFlesh";

std::string Event(const char* path) {
    // An empty path stays empty instead of becoming the bare prefix, so a row without a sound
    // gives an empty text, for which FillBullets tests later. The first character is read at once,
    // so `path` must not be null.
    return *path ? std::string("event:/Weapon/") + path : "";
}

// Returns the sound of a hit on flesh. Returns an empty text if the weapon has its own sound.
std::string FleshSoundUnless(const char* own) {
    // The callers pass the sound of the impact or of the spell. "BouncingGun/BulletHit" gives "",
    // while "" gives "event:/Weapon/SMG/BulletHitFlesh".
    return *own ? "" : Event(kFleshHit);
}

std::shared_ptr<PathBase> Below(std::string path) {
    return std::make_shared<RelativeToPrefab>(std::move(path));
}

// Creates a debuff of type `Kind`. `shown` is the path of its effect on the victims.
template <class Kind, class... Numbers>
std::shared_ptr<Kind> Leaves(const char* shown, Numbers... numbers) {
    // The numbers reach the constructor in the order and with the types of the call, and that
    // order differs between debuffs: LeavesOpen passes the percentage before the seconds, the
    // mushroom vial its duration before its damage. Check the constructor of `Kind` before adding
    // a call.
    auto debuff = std::make_shared<Kind>(numbers...);
    debuff->FxActivePath = shown;
    return debuff;
}

std::shared_ptr<DeBuff> LeavesOpen(int percent, float seconds) {
    auto debuff = Leaves<IncreasingHurting>("IncreasingHurting", percent, seconds);
    // This debuff needs a second effect besides the one that Leaves sets, which is why it has its
    // own function. The target dart calls it with 50 percent for 2 seconds.
    debuff->FxDuringPrefabsPath = "IncreasingHurtingActive";
    return debuff;
}

// Makes the weapon fire `emitter` when the part `part` is switched on. The returned reference
// stays valid after the function ends, because the weapon's list of callbacks shares ownership of
// the launch.
WeaponBulletLaunch& Launches(WeaponData2Base& weapon, const char* part,
                             std::shared_ptr<BulletEmitter2> emitter) {
    auto launch = std::make_shared<WeaponBulletLaunch>(part);
    launch->BulletEmitter = std::move(emitter);
    // Appends, so that callbacks set earlier survive. For the same reason, a second call for the
    // same weapon and part adds a second launch.
    weapon.OnEnableToCallbacks.push_back(launch);
    return *launch;
}

// --- Bullets that fly straight, or in an arc ---

struct Bullets {
    WeaponData2Base* Weapon;
    const char* Part;  // path of a part of the hero; bullets start there when a clip switches on the part
    int Damage, Kinds = 0;
    float Speed = 5;                                          // units per second
    float Distance = std::numeric_limits<float>::infinity();  // units
    int Cost = 0;                                             // weapon energy for each shot
    int Count = 1, Take = 1;  // number of bullets in a fan; number of hits after which a bullet ends
    float Radius = BulletHellManager::kUsualRadius;
    const char *Bullet = "Bullet", *End = "BulletEnd";  // children of the weapon's template
    const char *Hit = "", *Flesh = "";  // sounds of a bullet that ends, and of one that hits flesh
    bool Falls = false;
    // Runs at the end of FillBullets, when the general fields are set, so it may override them. It
    // is a plain function pointer: a lambda in the table can't capture anything.
    void (*More)(BulletEmitter2& emitter) = nullptr;
};
// A ball of magic that the hero throws.
Bullets Ball(WeaponData2Base& orb, int damage) {
    // Fields that aren't named here keep the defaults of Bullets: no kinds, no limit of distance,
    // one bullet that ends after one hit, and no sounds. The throw itself and the mana that pays
    // the cost of 2 are set in FillOrb.
    return {.Weapon = &orb,
            .Part = "Hand/GunPoint",
            .Damage = damage,
            .Speed = 6,
            .Cost = 2,
            .Bullet = "BulletCenter",
            .End = "EndFx"};
}
const Bullets kBullets[] = {
    {.Weapon = &First::MorningTestical,
     .Part = "Hand/Shoot",
     .Damage = 3,
     .Speed = 6,
     .Distance = 10,
     .Bullet = "NutBullet",
     .End = "EndFx",
     .Falls = true,
     .More =
         [](BulletEmitter2& emitter) {
             // The cast is unchecked. It holds because FillBullets creates the pattern with Aimed,
             // which returns this type, before it calls `More`. Another kind of pattern there
             // would break this line and the one for the pea gun.
             static_cast<BulletEmitPattern_Aim&>(*emitter.EmitPattern).Angle = 30;
             // Replaces Rotating::Constant, which FillBullets gives to each pool before it calls
             // `More`.
             emitter.BulletHellManager->Rotating = Rotating::Fletching;
             emitter.BulletHellManager->MaxCount = 10;
             // This is a full path because it doesn't pass through Event. As it makes BulletEndSfx
             // non-empty before FillBullets tests it, the attack doesn't get the flesh sound as
             // well.
             emitter.BulletHellManager->BulletEndSfx = "event:/Hit/Physical";
         }},
    Ball(First::RibbonOrb, 10),
    {.Weapon = &First::PeaGun,
     .Part = "Hand/GunPoint",
     .Damage = 12,
     .Cost = 1,
     .End = "EndFx",
     .Falls = true,
     .More =
         [](BulletEmitter2& emitter) {
             static_cast<BulletEmitPattern_Aim&>(*emitter.EmitPattern).NoiseDegree = 3;
             // Bullets has no field for MaxCount, so a row that needs a number other than the
             // pool's own sets it in `More`.
             emitter.BulletHellManager->MaxCount = 20;
         }},
    {.Weapon = &Second::ShotGunAxe,
     .Part = "Hand/ShootAxe",
     .Damage = 10,
     .Speed = 12,
     .Distance = 8,
     .Count = 5,
     .Radius = 0.3f,
     .Hit = kBulletHit,
     .Flesh = kFleshHit},
    {.Weapon = &Second::Smg_example_bullets,
     .Part = "Hand/Shoot",
     .Damage = Smg::Damage,
     .Kinds = kOnPurpose | kIgnites,
     .Speed = 12,
     .Distance = 8,
     .Cost = 1,
     .Hit = kBulletHit,
     .Flesh = kFleshHit},
    {.Weapon = &Second::BugKiller,
     .Part = "Hand/ShootBugKiller",
     .Damage = 6,
     .Speed = 2.5f,
     .Distance = 4,
     .Cost = 1,
     .More =
         [](BulletEmitter2& emitter) {
             emitter.BulletHellManager->CanBeAttack = false;
             // The debuff hangs on the bullet's own attack, so the direct hit of 6 damage is what
             // poisons.
             emitter.AttackData()->DeBuff = Leaves<PoisonSubWeapon>("FxHitPoison", 500, 10.0f);
         }},
    {.Weapon = &Second::RifleSpear,
     .Part = "Hand/HitFxRight/SpearShoot",
     .Damage = 60,
     .Speed = 15,
     .Take = 5,
     .Radius = 0.3f,
     .Bullet = "SpearBullet",
     .Hit = "RifleSpear/BulletHit",
     .More = [](BulletEmitter2& emitter) { emitter.BulletHellManager->CanBeAttack = false; }},
    {.Weapon = &Second::RockBuster,
     .Part = "Hand/Shoot",
     .Damage = 150,
     .Kinds = kMagic | kSetsOffStaffs,
     .Speed = 8,
     .Cost = 9,
     .Take = 0,
     .Bullet = "BulletBig",
     .End = "BuletEnd",
     .More =
         [](BulletEmitter2& emitter) {
             // The blast is a second attack, separate from the bullet's: the bullet hits for 150,
             // and the effect at its end for 100. It uses the same child of the template as `End`
             // in this row, so change both names together.
             auto blast = std::make_shared<Fx>();
             blast->Path = Below("BuletEnd");
             blast->AttackData = Record(100, kMagic | kSetsOffStaffs, nullptr);
             emitter.BulletHellManager->FxBulletEnd = blast;
             emitter.BulletHellManager->MaxCount = 5;
         }},
    Ball(Second::PowerBank, 20),
    {.Weapon = &Second::IceSpear,
     .Part = "Hand/HitFxRight/SpearShoot",
     .Damage = 160,
     .Kinds = kSpear | kMelee,
     .Speed = 10,
     .Take = 3,
     .Radius = 0.3f,
     .Bullet = "SpearBullet"},
    {.Weapon = &Third::LaserRifle,
     .Part = "Hand/ShootLaserRifle",
     .Damage = 20,
     .Kinds = kOnPurpose | kIgnites,
     .Speed = 12,
     .Distance = 8,
     .Cost = 1,
     .Take = 6,
     .Hit = "LaserRifle/LaserHit",
     .Flesh = kFleshHit,
     .More = [](BulletEmitter2& emitter) { emitter.BulletHellManager->MaxCount = 100; }},
    {.Weapon = &Third::SolarFlare,
     .Part = "Hand/ShootAxe",
     .Damage = 10,
     .Speed = 8,
     .Distance = 8,
     .Count = 5,
     .Take = 6,
     .Radius = 0.3f,
     .Hit = "SolarFlare/BulletHitEnvironment",
     .Flesh = "SolarFlare/BulletBurnFlesh"},
};

// Builds a pool, which knows how bullets move, hit and end, and an emitter, which knows how many
// are fired, how fast and at what cost. Then it ties the emitter to a part of the hero.
void FillBullets(const Bullets& row) {
    // Has the type of the base class, so that the lines below serve both ways of flying. Only the
    // class created here differs.
    std::shared_ptr<BulletHellManager> pool;
    if (row.Falls) {
        pool = std::make_shared<GravityBulletHellManager>();
    } else {
        pool = std::make_shared<BulletHellManagerLinner>();
    }
    // The null means that bullets have no hit effect from the template. What is shown at the end
    // of a bullet comes from BulletEndPrefabPath instead.
    pool->AttackData = Record(row.Damage, row.Kinds, nullptr);
    pool->Rotating = Rotating::Constant;
    pool->MaxDistance = row.Distance;
    pool->Take = row.Take;
    pool->Radius = row.Radius;
    pool->BulletPrefabPath = row.Bullet;
    pool->BulletEndPrefabPath = row.End;
    pool->BulletEndSfx = Event(row.Hit);
    pool->BulletHitMeatSfx = Event(row.Flesh);
    auto emitter = std::make_shared<BulletEmitter2>();
    emitter->BulletHellManager = pool;
    emitter->EmitPattern = Aimed(row.Speed);
    emitter->EmitPattern->Count = static_cast<float>(row.Count);
    emitter->Consumes = row.Cost;
    // Must come after the general fields, which `More` may override, and before the test of
    // BulletEndSfx, which `More` may have set.
    if (row.More) {
        row.More(*emitter);
    }
    // A row without an impact sound, such as that of BugKiller, plays the flesh sound through its
    // attack. A row with one, such as that of ShotGunAxe, leaves the attack's sound as Record made
    // it and relies on the two sounds of the pool.
    if (pool->BulletEndSfx.empty()) {
        pool->AttackData->Sfx = Event(kFleshHit);
    }
    Launches(*row.Weapon, row.Part, emitter);
}

// --- Physical bullets: bottles that burst, grenades that bounce, rifts that stay ---

struct Thrown {
    WeaponData2Base* Weapon;
    const char* Part;
    // The path of the flying body, the path of the effect where it collides, and the damage of a
    // direct hit. The damage of the effect isn't here: `More` sets it for the rows that need it.
    RigidbodyBullet Body;
    // These have no defaults, so a row that leaves one out gets 0.
    float Speed, Distance;
    int Kinds = 0;
    int Take = 1, Most = BulletEmitter2RigidBody::kUsualCount;
    // Together with `Take`, this bounds how long a lingering bullet is useful. For StarPiercer, 40
    // hits that are 0.2 seconds apart take about 8 seconds, which is what its `More` sets as the
    // duration. Change the three numbers together.
    float Cooldown = 0.2f;  // seconds until a bullet can hit the same target again
    int Cost = 0;
    pellorin::Rotating Turns = Rotating::None;
    const char *Hit = "", *Flesh = "";
    void (*More)(BulletEmitter2RigidBody& emitter) = nullptr;
};
// A jar that the hero throws. The monsters from the jar are in summons.cpp.
Thrown Jar(WeaponData2Base& jar, float distance) {
    // The body names no damage, so RigidbodyBullet's own default applies. The jars differ only in
    // weapon and distance: the turret drone flies 4 units, the other two 10.
    return {.Weapon = &jar,
            .Part = "GunPoint",
            .Body = {"FxFlying", "EndFx/EndFx"},
            .Speed = 4,
            .Distance = distance,
            .Turns = Rotating::Constant};
}
const Thrown kThrown[] = {
    {.Weapon = &First::MushRoomPoisonVial,
     .Part = "Hand/HitFxLeft/NearHit",
     .Body = {"Bullet_MushroomVial (4)", "EndFx", 1},
     .Speed = 3,
     .Distance = 8,
     .Cooldown = 1,
     .More =
         [](BulletEmitter2RigidBody& emitter) {
             using Spores = MushRoomPoisonVialData;
             // The effect of the collision gets an attack of its own, and the poison hangs on that
             // one. The flying vial's direct hit for 1 damage doesn't carry it.
             emitter.CollidingFx->AttackData = Record(1, 0, nullptr);
             emitter.CollidingFx->AttackData->DeBuff =
                 Leaves<MushroomVialMushroomVialDot>("MushroomVial_DotFx", Spores::Duration, Spores::Damage);
         }},
    {.Weapon = &First::SlimeShooter,
     .Part = "Hand/HitFxLeft/GunPoint",
     .Body = {"BulletSlimeSpit (1)", "EndFx", 1},
     .Speed = 6,
     .Distance = 5,
     .Cost = 3,
     .Turns = Rotating::Fletching,
     .More =
         [](BulletEmitter2RigidBody& emitter) {
             // Nearly all the damage is in the splash: the flying body hits for 1, the effect for
             // 20, with a cooldown of 0.7 seconds.
             emitter.CollidingFx->AttackData = Record(20, 0, nullptr, 0.7f);
         }},
    {.Weapon = &Second::TargetDart,
     .Part = "Hand/HitFxLeft/GunPoint",
     .Body = {"BulletSlimeSpit (1)", "EndFx", 1},
     .Speed = 6,
     .Distance = 5,
     .Cost = 10,
     .Turns = Rotating::Fletching,
     .Hit = "TargetDart/DartHit",
     .Flesh = kFleshHit,
     .More = [](BulletEmitter2RigidBody& emitter) { emitter.AttackData()->DeBuff = LeavesOpen(50, 2); }},
    {.Weapon = &Second::BouncingGun,
     .Part = "Hand/HitFxLeft/NearHit",
     .Body = {"Bullet", "EndFx", 50},
     .Speed = 4,
     .Distance = 6,
     .Take = 3,
     .Cooldown = 1,
     .Cost = 1,
     .Hit = "BouncingGun/BulletHit",
     .More =
         [](BulletEmitter2RigidBody& emitter) {
             // The direct hit of 50 has no kinds. Only this explosion, also 50, is magic and sets
             // off staffs.
             emitter.CollidingFx->AttackData = Record(50, kMagic | kSetsOffStaffs | kOnPurpose, nullptr);
             // Record has no parameter for this flag, so it is set by hand on the attack that was
             // just created.
             emitter.CollidingFx->AttackData->IsHeroBullet = true;
             emitter.Seconds = 3;  // seconds after which a bullet that rolls against a wall disappears
         }},
    {.Weapon = &Second::BlackFireSword,
     .Part = "Hand/ShootBlackFire",
     .Body = {"Bullet", "BulletEnd", 30},
     .Speed = 0.25f,
     .Distance = 0.8f,
     .Kinds = kSetsOffStaffs | kIgnites,
     .Take = 10,
     .Most = 5,
     .Turns = Rotating::Constant},
    {.Weapon = &Third::GalacticEdge,
     .Part = "Hand/ShootBlackFire",
     .Body = {"Bullet", "BulletEnd", 50},
     .Speed = 5,
     .Distance = 3,
     .Kinds = kSetsOffStaffs | kIgnites,
     .Take = 80,
     .Most = 4,
     .Cooldown = 0.3f,
     .Turns = Rotating::Constant},
    {.Weapon = &Third::StarPiercer,
     .Part = "Hand/HitFxRight/SpearShoot",
     .Body = {"Bullet", "BulletEnd", 30},
     .Speed = 0.001f,  // almost 0: the bullet stays where it appears
     .Distance = 0.003f,
     .Kinds = kSetsOffStaffs | kIgnites | kSpear | kMelee,
     .Take = 40,
     .Most = 4,
     .Turns = Rotating::Constant,
     // The bullet's duration in seconds, enough for forty hits.
     .More = [](BulletEmitter2RigidBody& emitter) { emitter.Seconds = 8; }},
    Jar(First::MozzyJar, 10),
    Jar(Second::LeechJar, 10),
    Jar(Second::TurretDrone, 4),
    {.Weapon = &Second::GasolineBottle,
     .Part = "GunPoint",
     .Body = {"FxFlying"},
     .Speed = 5,
     .Distance = 3,
     .Take = 0,
     .Most = 2,
     .More = [](BulletEmitter2RigidBody& emitter) { emitter.BulletHellManager->AttackData = nullptr; }},
};

// Unlike in FillBullets, no pool is created: the new emitter already has its BulletHellManager and
// its CollidingFx, and only their fields are filled in.
void FillThrown(const Thrown& row) {
    auto emitter = std::make_shared<BulletEmitter2RigidBody>();
    emitter->EmitPattern = Aimed(row.Speed);
    emitter->PrefabPath_relateToRoot = row.Body.PrefabPath_relateToRoot;
    emitter->Distance = row.Distance;
    emitter->BulletHellManager->AttackData = Record(row.Body.Damage, row.Kinds, nullptr);
    emitter->Take = row.Take;
    emitter->MaxCount = row.Most;
    emitter->TriggerCooldown = row.Cooldown;
    emitter->Consumes = row.Cost;
    emitter->Rotating = row.Turns;
    emitter->CollidingFx->Path = Below(row.Body.CollidingFx_relateToRoot);
    emitter->CollidingSfx = Event(row.Hit);
    emitter->CollidingToMeatSfx = Event(row.Flesh);
    // No hit sound for a bullet that can hit several times, because players would hear it too often.
    emitter->AttackData()->Sfx = row.Take > 1 ? "" : FleshSoundUnless(row.Hit);
    // Must stay below the lines that use the attack data. The row of GasolineBottle sets them to
    // null here, and a line further down that dereferenced them would crash.
    if (row.More) {
        row.More(*emitter);
    }
    Launches(*row.Weapon, row.Part, emitter);
}

// --- Magazines ---

struct Magazine {
    WeaponData2Base* Weapon;
    // How many shots the magazine holds, and how many are loaded when a game begins. The pea gun
    // holds 20 but starts with 10.
    int Shots, AtFirst;
};
const Magazine kMagazines[] = {
    {&First::SlimeShooter, 9, 10},  {&First::PeaGun, 20, 10},        {&Second::Smg_example_bullets, 30, 30},
    {&Second::BugKiller, 10, 10},   {&Second::TargetDart, 10, 10},   {&Second::ShotGun, 3, 3},
    {&Second::Smg_example, 20, 20}, {&Second::BouncingGun, 3, 3},    {&Second::DarkFlameShotGun, 2, 2},
    {&Third::LaserRifle, 30, 30},   {&Third::MainHandShotgun, 2, 2},
};

// The weapons are static objects that outlive a single game. Without this, the shots left over
// from one game would carry into the next.
const AtGamesBegin loadAnew([] {
    for (const Magazine& magazine : kMagazines) {
        // The energy is null until FillMagazines has run. There is nothing to reset then, because
        // FillMagazines itself starts with `AtFirst`.
        if (const auto& shots = magazine.Weapon->Energy) {
            shots->SetValue(static_cast<float>(magazine.AtFirst));
        }
    }
});

void FillMagazines() {
    for (const auto& [weapon, shots, atFirst] : kMagazines) {
        // The constructor takes the shots at the beginning, not the capacity, which SetMax sets
        // afterwards. Don't mix up the two numbers.
        weapon->Energy = std::make_shared<WeaponEnergy::Clip>(atFirst);
        weapon->Energy->SetMax(shots);
        weapon->AnimationReload = "Reload";
    }
    // The type of the list is written out so that pointers to different classes of weapons can
    // stand in it. The flame thrower belongs here although it has no magazine in the table above.
    for (WeaponData2Base* steady : std::initializer_list<WeaponData2Base*>{
             &Second::Smg_example_bullets, &Second::BugKiller, &Second::ShotGun, &Second::Smg_example,
             &Second::DarkFlameShotGun, &Third::LaserRifle, &Third::MainHandShotgun, &Third::FlameThrower}) {
        steady->CanBeAbort = false;
    }
}

// --- Guns whose muzzle flash hits, without bullets ---

void FillGuns() {
    struct Gun {
        WeaponData2Gun* Weapon;
        int Damage, Kinds;
        float Cooldown = 1;
        const char* Hit = "";
    };
    const Gun guns[] = {
        {&Second::ShotGun, 55, kIgnites | kShotgun, 1, "ShotGun/Impact"},
        {&Second::Smg_example, 30, kIgnites | kOnPurpose, 0.1f},
        {&Second::DarkFlameShotGun, 10, kIgnites | kShotgun},
        {&Third::MainHandShotgun, 180, kIgnites | kShotgun, 1, "ShotGun/Impact"},
    };
    for (const Gun& gun : guns) {
        gun.Weapon->AttackData_Any = Record(gun.Damage, gun.Kinds, nullptr, gun.Cooldown);
        // The fallback is chosen before Event adds the prefix, so both cases get it once: ShotGun
        // plays "event:/Weapon/ShotGun/Impact", Smg_example "event:/Weapon/SMG/BulletHitFlesh".
        gun.Weapon->AttackData_Any->Sfx = Event(*gun.Hit ? gun.Hit : kFleshHit);
        gun.Weapon->Gunpoint.Path = "Hand/HitFxLeft";
    }
    // Must follow the loop, which creates the attack. A new attack for this gun further down would
    // lose the poison.
    Second::DarkFlameShotGun.AttackData_Any->DeBuff = Leaves<Poison_BlackFire>("FxHitPoison", 600, 10.0f);
    Third::MainHandShotgun.GunShotFx = "MainHandShotgun";
    Third::MainHandShotgun.GunShotFxParent = "HitFxRight";
    // Overrides the left hand that the loop has set for all the guns, so it must stay below the
    // loop.
    Third::MainHandShotgun.Gunpoint.Path = "Hand/HitFxRight";
}

// --- Staffs: holding the key chants, a tap casts ---

struct Spell {
    WeaponData2Base* Staff;
    const char* Effect;  // path relative to the staff's template
    // What a cast costs, and what chanting restores. The fire staff needs 7 mana and regains 8 a
    // second, so at the basic rate about 0.9 seconds of chanting pay for one cast.
    float Mana, ManaPerSecond;
    int Damage, Kinds = 0;
    float Cooldown = 1;
    const char* Sound = "";  // played at the position where the hero aims
};
const Spell kSpells[] = {
    {&First::FireStaff, "Explode", 7, 8, 35, kIgnites},
    {&First::RibbonStaff, "BulletCenter (1)", 4, 9, 40},
    {&First::GoatLightlingStaff, "BulletCenter", 7, 9, 30, kIgnites, 0.3f},
    {&Second::ExplodeStaff, "Explode", 6, 12, 60, kIgnites, 1, "ExplodeStaff/ExplodeStaffBullet"},
    {&Second::WaterStaff, "Explode", 5, 12, 35, kSetsOffStaffs, 1, "WaterStaff/WaterStaffBullet"},
    {&Second::IceStaff, "Explode", 6, 12, 20, kSetsOffStaffs, 0.5f, "IceStaff/IceStaffStaffBullet"},
    {&Third::ToxicStaff, "Explode", 4, 11, 3, kSetsOffStaffs | kDagger, 0.5f, "ToxicStaff/ToxicStaffFire"},
    {&Third::EventHorizon_Staff, "Explode", 5, 12, 95, kSetsOffStaffs, 1, "IceStaff/MainHack"},
};

// Creates a new object for each call, so weapons that chant don't share one.
std::shared_ptr<GainMana> Chant(float manaPerSecond) {
    auto chant = std::make_shared<GainMana>();
    chant->PerSecondBasic = manaPerSecond;
    return chant;
}

// Sets the effect and also the staff's mana and its chant, but not OnKeyUp. The caller does that,
// because the effect can sit in different kinds of spells: at the hero's target for the table, at
// a part of the hero for the laser eye staff.
void Fill(HeroSummonFx& effect, const Spell& row) {
    effect.Consume = row.Mana;
    effect.AnimationClipName = "MainHack";
    effect.Path = Below(row.Effect);
    // Each spell is magic and counts as the hero's own, so the rows list only the additional
    // kinds.
    effect.AttackData = Record(row.Damage, row.Kinds | kMagic | kOnPurpose, nullptr, row.Cooldown);
    effect.Sfx = Event(row.Sound);
    // Needs the attack from the lines above. A spell with its own sound gets a silent hit:
    // ExplodeStaff plays only its own, while FireStaff, which has none, plays the flesh sound.
    effect.AttackData->Sfx = FleshSoundUnless(row.Sound);
    row.Staff->Energy = std::make_shared<Mana>();
    row.Staff->OnKeyPress = {Chant(row.ManaPerSecond)};
}

void FillStaffs() {
    // Gives access to the attacks for the additions below. The pointers don't own anything; they
    // stay valid because each staff's OnKeyUp holds the spell to which the attack belongs.
    std::map<WeaponData2Base*, AttackData2*> attacks;
    for (const Spell& row : kSpells) {
        auto spell = std::make_shared<SummonFxAtHeroTarget>();
        Fill(spell->HeroSummonFx, row);
        row.Staff->OnKeyUp = {spell};
        attacks[row.Staff] = spell->HeroSummonFx.AttackData.get();
    }
    // The staff must have a row in kSpells. For an unknown staff, the map would insert a null
    // pointer, and this line would dereference it.
    attacks[&First::FireStaff]->DeBuff = std::make_shared<Burn>();
    auto venom = Leaves<PoisonMainWeapon2>("FxHitPoison", 500, 10.0f);
    // The debuff has attack data of its own, apart from those of the spell. The kinds in the
    // staff's row don't reach the poison, so the flags are repeated here.
    venom->AttackData().IsDagger = venom->AttackData().IsMagic = venom->AttackData().CanIngiteStaffBurst =
        true;
    attacks[&Third::ToxicStaff]->DeBuff = venom;

    // The toxic staff also cuts targets that are close.
    auto cut = Record(110, kMagic | kOnPurpose | kMelee | kDagger | kHitStuck, nullptr, 0.2f);
    cut->ColliderName = "SwordHack (2)";
    cut->DeBuff = Leaves<PoisonMainWeapon1>("FxHitPoison", 800, 5.0f);
    Third::ToxicStaff.AttackDatas = {cut};

    // The staff shoots a beam out of its eye.
    auto beam = std::make_shared<SummonFxAt>("Hand/Gunpoint");
    // This staff isn't in kSpells because its effect starts at the gunpoint instead of the hero's
    // target. The row made on the spot costs 7 mana, restores 8 a second and deals 40 damage; the
    // other fields keep their defaults.
    Fill(beam->HeroSummonFx, {&First::LaserEyeStaff, "Bullet", 7, 8, 40});
    beam->HeroSummonFx.Rotating = Rotating::Constant;
    First::LaserEyeStaff.OnKeyUp = {beam};
}

// --- Bows ---

struct Bow {
    WeaponData2Base* Weapon;
    float Seconds, MinSpeed, MaxSpeed;
    Range Damage;  // `From`: the arrow is released at once; `To`: the bow is fully drawn
    float Distance = 6;
    int Take = 0, Arrows = 1;
    float Gravity = 1;
    const char *Hit = "", *Flesh = "";
    const char* End = "ArrowEndFx";
};
// The rows are positional, so a new field of Bow belongs at the end, or the values shift.
// StarKiller has the same minimal and maximal speed, 15, so drawing it further raises only the
// damage, from 50 to 250.
const Bow kBows[] = {
    {&First::CrabBow_Recipe, 0.8f, 1.5f, 9, {1, 40}},
    {&First::MantisBow_Recipe, 0.9f, 3.5f, 10, {1, 50}},
    {&First::GoatLightlingBow_Recipe, 1, 2, 12, {1, 65}},
    {&Second::WindChaser, 1, 5, 9, {1, 75}, 6, 2, 1, 1, kBulletHit},
    {&Second::WaterBow, 3, 5, 15, {1, 350}, 10, 0, 1, 1, kBulletHit, kFleshHit},
    {&Second::IceBow, 0.5f, 8, 11, {1, 60}, 10, 0, 3},
    {&Third::ChargeBow, 0.4f, 8, 15, {70, 150}, 10, 3, 1, 1, "", "", "BuletEnd"},
    {&Third::StarKiller,
     1,
     15,
     15,
     {50, 250},
     10,
     10,
     1,
     0,
     "StarKiller/ArrowHitEnvironment",
     "StarKiller/ArrowHitFlesh"},
};

// Bows don't use Launches. The emitter belongs to the release, which runs when the key goes up,
// not when a clip switches on a part.
void FillBow(const Bow& row) {
    auto arrows = std::make_shared<BulletEmitter2RigidBody>();
    auto pattern = Aimed(row.MaxSpeed);
    // the number of arrows depends on how far the bow is drawn
    pattern->Count = {1, static_cast<float>(row.Arrows)};
    // Only a bow with several arrows needs an angle between them. Of the current rows, that is
    // IceBow, whose count goes from 1 to 3.
    if (row.Arrows > 1) {
        pattern->Angle = 11;
    }
    arrows->EmitPattern = pattern;
    arrows->Distance = row.Distance;
    arrows->Take = row.Take;
    arrows->Rotating = Rotating::Fletching;
    arrows->PrefabPath_relateToRoot = "Arrow";
    arrows->CollidingFx->Path = Below(row.End);
    // This is the damage of a fully drawn bow. The release gets the whole range, so that it can
    // take the draw into account.
    arrows->AttackData()->Damage = row.Damage.To;
    arrows->AttackData()->IsArrow = arrows->AttackData()->IsRanged = true;
    arrows->CollidingSfx = Event(row.Hit);
    arrows->CollidingToMeatSfx = Event(row.Flesh);
    arrows->AttackData()->Sfx = FleshSoundUnless(row.Hit);
    auto release = std::make_shared<BowReleasing>();
    release->bulletEmitter = arrows;
    release->AnimationClipName = "Relase";
    release->GunpointPath = "Hand/Gunpoint";
    release->MinSpeed = row.MinSpeed;
    release->MaxSpeed = row.MaxSpeed;
    release->Damage = row.Damage;
    release->Gravity = row.Gravity;
    auto draw = std::make_shared<BowDrawing>();
    draw->FxPullingPath = "FXPulling";
    row.Weapon->MaxDuration = row.Seconds;
    row.Weapon->OnKeyPress = {draw};
    row.Weapon->OnKeyUp = {release};
}

// --- Lanterns ---

void FillLantern(WeaponData2& lantern, const char* gunPoint, std::initializer_list<const char*> beams,
                 float manaPerSecond) {
    int index = 0;
    // Each name is copied into a std::string, so that the paths below can be put together with +.
    for (const std::string beam : beams) {
        auto laser = std::make_shared<WeaponLaser>();
        laser->HeadPath.Path = beam + "/Head";
        laser->EndPath.Path = beam + "/End";
        laser->BodyPath.Path = beam + "/Body";
        laser->GunPointPath.Path = gunPoint;
        laser->Index = index++;
        // The lasers get a radius only if there are several: 1 for each of the trinity's three
        // beams, 0 for a single beam.
        laser->Radius = beams.size() > 1 ? 1 : 0;
        lantern.Updaters.push_back(laser);
        lantern.Updaters.push_back(std::make_shared<FxToggleAnimatorBool>(beam, "Active"));
    }
    // One for the whole lantern, outside the loop: the trinity burns 7 mana a second for its three
    // beams together, not for each.
    auto burning = std::make_shared<ConsumeEnergyIfActive>();
    burning->PerSeconds = manaPerSecond;
    lantern.Updaters.push_back(burning);
    lantern.Updaters.push_back(std::make_shared<DeactivateWhenEnergyEmpty>());
    lantern.OnKeyDowns = {std::make_shared<ToggleWeaponActive>()};
    lantern.Energy = std::make_shared<Mana>();
    // With 2 damage and a cooldown of 0.2 seconds, a target that stays in the beam takes about 10
    // a second.
    lantern.AttackData_Any = Record(2, kMagic, nullptr, 0.2f);
    lantern.AttackData_Any->Sfx = "event:/Hit/Burn";
}

// --- Unique weapons ---

void FillToadVial() {
    auto splash = std::make_shared<SummonFxAt>("Hand/HitFxLeft/Throw");
    splash->HeroSummonFx.Path = Below("EndFx");
    splash->HeroSummonFx.AttackData = Record(2, 0, nullptr);
    // The duration comes first and the damage second, as for the mushroom vial.
    splash->HeroSummonFx.AttackData->DeBuff = Leaves<ToadVialGas_ToadVialPoisonDot>(
        "FxHitPoison (4)(Clone)", ToadPoisonVialData::Duration, ToadPoisonVialData::TotalDamage);
    // Replaces the list instead of appending to it, so a launch added earlier for this vial would
    // be lost.
    First::ToadPoisonVial.OnEnableToCallbacks = {splash};
}

// Sets the data of an orb for the hero's other hand. A short press throws a ball and costs mana; holding the
// key restores mana.
void FillOrb(WeaponData2& orb, float manaPerSecond) {
    // Only plays the clip. The ball leaves when the clip switches on "Hand/GunPoint", where
    // FillBullets has put the launch from the orb's row in kBullets.
    auto toss = std::make_shared<PlayAnimationClip>();
    toss->AnimationClipName = "HeroThrow";
    orb.OnKeyDowns = {toss};
    orb.OnKeyPress = {Chant(manaPerSecond)};
    orb.Energy = std::make_shared<Mana>();
}

// The healing is nested: letting go of the key plays the throwing clip, and the callback for
// "Hand/GunPoint" within it heals.
void FillHealingOrb() {
    auto heal = std::make_shared<WeaponKeyUpOnEnableCallbackToHeal>("Hand/GunPoint");
    // HealingOrb without `Second::` holds the numbers for tuning; with it, it is the weapon.
    heal->Percent = HealingOrb::HealPercent;
    heal->Fx.Path = Below("HealingFx");
    auto drink = std::make_shared<WeaponKeyUp>();
    drink->AnimationClip = "HeroThrow";
    drink->OnEnable = {heal};
    Second::HealingOrb.Energy = std::make_shared<Mana>();
    Second::HealingOrb.OnKeyPress = {Chant(HealingOrb::GainManaPerSeconds),
                                     std::make_shared<PreventToFrozen>()};
    Second::HealingOrb.OnKeyUp = {drink};
}

void FillBomb() {
    auto bombs = std::make_shared<BulletEmitter2RigidBody>();
    auto pattern = Aimed(5);
    pattern->Angle = 60;
    bombs->EmitPattern = pattern;
    bombs->PrefabPath_relateToRoot = "Bomb";
    bombs->MaxCount = 5;
    // Neither the distance nor the number of hits ends a bomb, so it remains until something else
    // removes it.
    bombs->Distance = std::numeric_limits<float>::infinity();
    bombs->Take = std::numeric_limits<int>::max();
    // A bomb does no damage by touching. The 350 damage belong to the weapon's AttackData_Any
    // below.
    bombs->BulletHellManager->AttackData = nullptr;
    bombs->CollidingFx = nullptr;
    // The weapon and the launch share one emitter, so the bombs that are thrown are the ones the
    // weapon can reach through `Bombs`.
    Third::Weapon_C4.Bombs = bombs;
    Third::Weapon_C4.AttackData_Any = std::make_shared<AttackData2>(350);
    Third::Weapon_C4.AttackData_Any->IsHeroBullet = true;
    Launches(Third::Weapon_C4, "Hand/Shoot", bombs);
}

void FillFlameThrower() {
    constexpr int kDamage = 11;
    auto globs = std::make_shared<BulletEmitter2RigidBody>();
    // The 0 is only a start: the next line replaces it with a random speed between 3.8 and 4, so
    // that the globs don't fly in step.
    globs->EmitPattern = Aimed(0);
    globs->EmitPattern->Speed = RandomlyBetween(3.8f, 4);
    globs->PrefabPath_relateToRoot = "BulletOil";
    globs->GunpointPath = "Hand/HandSprite (1)/SubWeapon/WeaponSprite/GunPoint";
    globs->MaxCount = 20;
    globs->Distance = std::numeric_limits<float>::infinity();
    globs->BurstsInTarget = true;
    globs->BulletHellManager->AttackData = Record(kDamage, 0, nullptr, 0.2f);
    globs->CollidingFx->Path = Below("FireHit");
    // The glob and the fire where it lands have separate attacks with the same damage. Both use
    // kDamage so that they stay equal.
    globs->CollidingFx->AttackData = Record(kDamage, 0, nullptr, 0.2f);
    Third::FlameThrower.Globs = globs;
    Third::FlameThrower.DontSplitBullets = true;
}

}  // namespace

// Must run only once. Launches, FillLantern and the flash below append to lists, so a second run
// would double the shots and the lantern's use of mana.
void FillShots() {
    std::ranges::for_each(kBullets, FillBullets);
    std::ranges::for_each(kThrown, FillThrown);
    FillMagazines();
    FillGuns();
    FillStaffs();
    std::ranges::for_each(kBows, FillBow);
    FillLantern(First::FireFlyLantern, "Mask/WeaponSprite/GunPoint", {"Mask/Laser (2)"}, 2);
    FillLantern(First::FireFlyLanternTrinity, "Hand/WeaponSprite/Gunpoint",
                {"Mask/Laser (3)", "Mask/Laser (4)", "Mask/Laser (5)"}, 7);
    FillToadVial();
    FillOrb(First::RibbonOrb, 2);
    FillOrb(Second::PowerBank, 5);
    FillHealingOrb();
    FillBomb();
    FillFlameThrower();
    // RockBuster costs 9 for each shot but is in neither the magazines nor the spells, so it gets
    // its mana here.
    Second::RockBuster.Energy = std::make_shared<Mana>();
    Second::TurretDrone.DontSplitBullets = true;
    auto flash = std::make_shared<SummonFxAt>("Hand/GunPoint");
    flash->HeroSummonFx.Path = Below("BulletLanchFx");
    // Appended after FillBullets has added the launch, so the gun has both: bullets and a flash at
    // the same part. The flash gets no attack here.
    First::PeaGun.OnEnableToCallbacks.push_back(flash);
    First::MorningTestical.SFX = "event:/Weapon/Barehand/SwingSub";
}

}  // namespace pellorin
