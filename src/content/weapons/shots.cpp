// How guns, bows, staffs and bottles look while the hero uses them.

#include <algorithm>
#include <cmath>

#include "content/hero/fight_looks.h"
#include "content/hero/hero_template.h"
#include "content/paper/figure.h"
#include "content/weapons/bullets.h"
#include "content/weapons/weapon_kinds.h"
#include "framework/game_side.h"
#include "framework/geometry.h"
#include "hero/animation_graph.h"
#include "host/animation/animator.h"
#include "host/animation/animator_plan.h"
#include "host/drawing/particles.h"
#include "host/drawing/sprite.h"
#include "host/physics/body.h"
#include "host/sound/source.h"
#include "weapons/bows.h"
#include "weapons/summoned_fx.h"

namespace content {
namespace {

using host::Clip;
using host::Color;
using host::Object;
using host::Vec2;

// These weapons are held horizontally or upright. All others lean against the hero's shoulder.
constexpr WeaponHold kHolds[] = {
    {"CrabBow_Recipe"},
    {"MantisBow_Recipe"},
    {"GoatLightlingBow_Recipe"},
    {"WindChaser"},
    {"WaterBow"},
    {"IceBow"},
    {"ChargeBow"},
    {"StarKiller"},
    {"PeaGun"},
    {"SlimeShooter"},
    {"Smg_example_bullets"},
    {"BugKiller"},
    {"ShotGun"},
    {"RockBuster"},
    {"Smg_example"},
    {"DarkFlameShotGun"},
    {"FlameThrower"},
    {"LaserRifle"},
    {"MainHandShotgun"},
    {"TargetDart"},
    {"BouncingGun", 0, true},
    {"LeechJar", 0, true},
    {"MozzyJar", 0, true},
    {"TurretDrone", 0, true},
    {"Weapon_C4", 0, true},
    {"RibbonOrb", 20, true},
    {"PowerBank", 0, true},
    {"HealingOrb", 0, true},
    {"FireFlyLantern", 80},
    {"FireFlyLanternTrinity", 80},
};

constexpr WeaponShot kShots[] = {
    {"MorningTestical", "NutBullet", "weapon/MorningTestical", 0.7f, "EndFx", "Hand/Shoot"},
    {"MushRoomPoisonVial", "Bullet_MushroomVial (4)", "weapon/MushRoomPoisonVial", 0.8f, nullptr,
     "Hand/HitFxLeft/NearHit", nullptr, true},
    {"ToadPoisonVial", "Bottle", "weapon/ToadPoisonVial", 0.8f, nullptr, "Hand/HitFxLeft/Throw"},
    {"SlimeShooter", "BulletSlimeSpit (1)", "fx/slime_glob", 0.9f, nullptr, "Hand/HitFxLeft/GunPoint",
     nullptr, true},
    {"PeaGun", "Bullet", "ingredient/SinglePea", 0.5f, "EndFx", "Hand/GunPoint"},
    {"RibbonOrb", "BulletCenter", "bullet/yours_round", 1, "EndFx", "Hand/GunPoint"},
    {"PowerBank", "BulletCenter", "bullet/yours_round", 1.2f, "EndFx", "Hand/GunPoint"},
    {"ShotGunAxe", "Bullet", "bullet/yours_round", 0.7f, "BulletEnd", "Hand/ShootAxe", nullptr, false,
     "Hack"},
    {"SolarFlare", "Bullet", "fx/flame_glob", 1.2f, "BulletEnd", "Hand/ShootAxe", nullptr, false, "Combo_2"},
    {"RifleSpear", "SpearBullet", "bullet/yours_bolt", 1, "BulletEnd", "Hand/HitFxRight/SpearShoot", nullptr,
     false, "Combo_2"},
    {"IceSpear", "SpearBullet", "weapon/IceSpear", 0.9f, "BulletEnd", "Hand/HitFxRight/SpearShoot", nullptr,
     false, "Combo_2"},
    {"Smg_example_bullets", "Bullet", "bullet/yours_bolt", 0.7f, "BulletEnd", "Hand/Shoot"},
    {"BugKiller", "Bullet", "fx/pest_smoke", 0.5f, "BulletEnd", "Hand/ShootBugKiller"},
    {"RockBuster", "BulletBig", "fx/flame_glob", 1.1f, nullptr, "Hand/Shoot"},
    {"LaserRifle", "Bullet", "bullet/yours_bolt", 1, "BulletEnd", "Hand/ShootLaserRifle"},
    {"TargetDart", "BulletSlimeSpit (1)", "weapon/TargetDart", 0.8f, "EndFx", "Hand/HitFxLeft/GunPoint",
     nullptr, true},
    {"BouncingGun", "Bullet", "weapon/BouncingGun", 0.8f, nullptr, "Hand/HitFxLeft/NearHit", nullptr, true},
    {"MozzyJar", "FxFlying", "weapon/MozzyJar", 1, nullptr, "GunPoint", nullptr, true},
    {"LeechJar", "FxFlying", "weapon/LeechJar", 1, nullptr, "GunPoint", nullptr, true},
    {"TurretDrone", "FxFlying", "weapon/TurretDrone", 1, nullptr, "GunPoint", nullptr, true},
    {"GasolineBottle", "FxFlying", "weapon/GasolineBottle", 0.8f, "EndFx", "GunPoint", nullptr, true},
    {"Weapon_C4", "Bomb", "weapon/Weapon_C4", 0.8f, nullptr, "Hand/Shoot", nullptr, true, nullptr, true},
    {"BlackFireSword", "Bullet", "fx/dark_flame", 1.3f, "BulletEnd", "Hand/ShootBlackFire", nullptr, false,
     "Hack"},
    {"GalacticEdge", "Bullet", "fx/rift", 1, "BulletEnd", "Hand/ShootBlackFire", nullptr, false, "Hack"},
    {"StarPiercer", "Bullet", "fx/rift", 1, "BulletEnd", "Hand/HitFxRight/SpearShoot", nullptr, false,
     "Combo_2"},
    {"CrabBow_Recipe", "Arrow", "fx/arrow", 1, "ArrowEndFx", nullptr, "Gunpoint", true},
    {"MantisBow_Recipe", "Arrow", "fx/arrow", 1, "ArrowEndFx", nullptr, "Gunpoint", true},
    {"GoatLightlingBow_Recipe", "Arrow", "fx/arrow", 1, "ArrowEndFx", nullptr, "Gunpoint", true},
    {"WindChaser", "Arrow", "fx/arrow", 1, "ArrowEndFx", nullptr, "Gunpoint", true},
    {"WaterBow", "Arrow", "fx/arrow", 1.3f, "ArrowEndFx", nullptr, "Gunpoint", true},
    {"IceBow", "Arrow", "fx/ice_arrow", 1, "ArrowEndFx", nullptr, "Gunpoint", true},
    {"ChargeBow", "Arrow", "fx/arrow", 1, "BuletEnd", nullptr, "Gunpoint", true},
    {"StarKiller", "Arrow", "bullet/yours_bolt", 1, "ArrowEndFx", nullptr, "Gunpoint", true},
};

// Colours for bullets that have the same image as others.
struct ShotTint {
    const char *Key, *Bullet;
    uint32_t Tint;
};
constexpr ShotTint kShotTints[] = {
    {"GalacticEdge", "Bullet", 0xB08CFF},
    {"StarPiercer", "Bullet", 0xB8F5F0},
};

constexpr WeaponFlash kFlashes[] = {
    // Things that a weapon creates by magic. They look as wide as the area in which they hurt.
    {"FireStaff", "Explode", 0.8f, 0.6f, 0xFFFFFF, {"fx/blast"}},
    {"RibbonStaff", "BulletCenter (1)", 1, 0.6f, 0xFFFFFF, {"fx/magic_circle", 45}},
    {"GoatLightlingStaff", "BulletCenter", 1, 0.5f, 0xFFFFFF, {"fx/thundercloud", 3, 1, 1}},
    {"ExplodeStaff", "Explode", 0.95f, 0.7f, 0xFFFFFF, {"fx/blast"}},
    {"WaterStaff", "Explode", 1, 0.6f, 0xFFFFFF, {"fx/splash", 3}},
    {"EventHorizon_Staff", "Explode", 1, 0.8f, 0xFFFFFF, {"fx/black_hole", -90}},
    {"MushRoomPoisonVial", "EndFx", 1.25f, 0.5f, 0xC9A0DC, {"fx/puff"}},
    {"MushRoomPoisonVial", "MushroomVial_DotFx", 0.7f, 0, 0xC9A0DC},
    {"ToadPoisonVial", "EndFx", 0.95f, 0.5f, 0xA8DB4C, {"fx/splat"}},
    {"ToadPoisonVial", "FxHitPoison (4)(Clone)", 0.7f, 0, 0xA8DB4C},
    {"SlimeShooter", "EndFx", 0.8f, 0.4f, 0xA8DB4C, {"fx/splat"}},
    {"PeaGun", "BulletLanchFx", 0.5f, 0, 0xFFF3D6},
    {"BouncingGun", "EndFx", 0.8f, 0.6f, 0xFFFFFF, {"fx/blast"}},
    {"RockBuster", "BuletEnd", 0.95f, 0.7f, 0xFFFFFF, {"fx/blast"}},
    {"TargetDart", "IncreasingHurting", 0.7f, 0, 0xF0512F},
    {"BugKiller", "FxHitPoison", 0.7f, 0, 0xA8DB4C},
    {"DarkFlameShotGun", "FxHitPoison", 0.8f, 0, 0x9A6CF0},
    {"ToxicStaff", "FxHitPoison", 0.7f, 0, 0xA8DB4C},
};

constexpr WeaponSwing kSwings[] = {
    {"HeroThrow", {130, -40, 0.12f, 0.35f}},
    {"MainHack", {95, 10, 0.03f, 0.4f}},  // a quick blow, because the spell must appear at once
    {"Relase", {12, 0, 0.02f, 0.25f}},
    {"HeroThrow", {130, -40, 0.12f, 0.5f}, nullptr, "BouncingGun"},
};

// --- Guns ---

struct Gun {
    const char *Key, *Clip;
    float Seconds;      // seconds between two shots
    float Kick;         // how far the gun jumps back, in units
    const char* Part;   // the clip switches on this part of the hero, and the bullet starts there
    const char* Flash;  // image of the flash at the muzzle
    // If the flash itself hurts: name of the object with the flash and its hit box. `Size` is the scale of
    // both.
    const char* Shot = nullptr;
    Vec2 Size = {1, 1};
};
constexpr Gun kGuns[] = {
    {"SlimeShooter", "HeroThrow", 0.35f, 0.04f, "Hand/HitFxLeft/GunPoint", nullptr},
    {"PeaGun", "HeroMachineGun", 0.16f, 0.03f, "Hand/GunPoint", "fx/flash_pistol"},
    {"Smg_example_bullets", "Shoot", 0.1f, 0.03f, "Hand/Shoot", "fx/flash_pistol"},
    {"BugKiller", "Shoot", 0.16f, 0.02f, "Hand/ShootBugKiller", nullptr},
    {"RockBuster", "NormalShoot", 0.55f, 0.06f, "Hand/Shoot", "fx/flash_pistol"},
    {"LaserRifle", "Shoot", 0.13f, 0.03f, "Hand/ShootLaserRifle", "fx/flash_beam"},
    {"Smg_example",
     "Shoot",
     0.12f,
     0.04f,
     "Hand/HitFxLeft/smgExampleHit",
     nullptr,
     "smgExampleHit",
     {2.6f, 0.8f}},
    {"ShotGun", "Shoot", 0.6f, 0.08f, "Hand/HitFxLeft/smgExampleHit", nullptr, "smgExampleHit", {1.4f, 1.2f}},
    {"DarkFlameShotGun",
     "Shoot",
     0.6f,
     0.14f,
     "Hand/HitFxLeft/smgExampleHit",
     "fx/flash_dark",
     "smgExampleHit",
     {1.3f, 1}},
    {"MainHandShotgun",
     "Shoot",
     0.7f,
     0.2f,
     "Hand/HitFxRight/MainHandShotgun",
     nullptr,
     "MainHandShotgun",
     {1.7f, 1.4f}},
};

const Gun* GunOf(std::string_view key) {
    const Gun* gun = std::ranges::find(kGuns, key, &Gun::Key);
    return gun != std::end(kGuns) ? gun : nullptr;
}

// Moves a part of the hero to the weapon's muzzle. Bullets start at this part. But it stays on the line from
// the hero's middle to his aim, because bullets that start above this line would hit the ground.
class Muzzle : public host::Component {
public:
    std::string Part;  // path of this part, relative to the hero's figure
    // True: the bullet starts as far from the hero as the muzzle, even if the hero aims at a nearer point.
    // Only for shots that don't fly; a flying bullet would fly back to that point.
    bool StaysThere = false;
    // True: the weapon shoots a beam. A beam always starts at the muzzle, because from there it can be turned
    // to any point at which the hero aims.
    bool Shines = false;

    static Muzzle& AddTo(Object& weapon, std::string_view part) {
        Object& muzzle = AddChild(weapon, "Muzzle");
        muzzle.SetLocalPosition(weapon.Find("WeaponSprite")->Get<host::Sprite>()->Image->Joint("muzzle"));
        auto& added = muzzle.Add<Muzzle>();
        added.Part = part;
        return added;
    }

    void Fields(host::FieldList& fields) override {
        fields.Add("Part", Part).Add("StaysThere", StaysThere).Add("Shines", Shines);
    }
    void LateUpdate(float) override {
        // If the aim is nearer than the muzzle, the bullet starts at this fraction of the distance from the
        // hero to the aim. Otherwise it would fly back.
        constexpr float kMaxAimFraction = 0.9f;
        const auto* hero = redev::IHero::Instance.Get();
        if (Object* part = hero ? hero->Figure()->Find(Part) : nullptr) {
            const Vec2 muzzle = Owner().Position().XY(), middle = hero->WorldPosition();
            const Object* aim = hero->LookingTarget();
            const Vec2 aimed = aim ? aim->Position().XY() - middle : Vec2{}, way = aimed.Normalized();
            const float most = StaysThere ? INFINITY : aimed.Length() * kMaxAimFraction;
            const float ahead = std::min(Dot(muzzle - middle, way), most);
            part->SetPosition(way == Vec2{} || Shines ? muzzle : middle + way * ahead);
        }
    }
};

// Moves the string of a bow and the arrow back, as far as the hero draws the bow. When the bow is fully
// drawn, it flashes.
class BowString : public host::Component {
public:
    Vec2 Tip;  // upper end of the string, in units from the grip

    static void AddTo(Object& bow, const char* arrow) {
        for (const char* half : {"Upper", "Lower"}) {
            AddPicture(bow, half, "weapon/string", 5);
        }
        AddPicture(bow, "Arrow", arrow, 6);
        AddPicture(bow, "Glint", "fx/hit", 8);
        bow.Add<BowString>().Tip = bow.Find("WeaponSprite")->Get<host::Sprite>()->Image->Joint("tip");
    }

    void Fields(host::FieldList& fields) override { fields.Add("Tip", Tip); }
    void LateUpdate(float dt) override {
        constexpr float kDrawDistance = 0.16f, kArrowHalfLength = 0.2f, kGlintTime = 0.25f;
        const auto* hero = redev::IHero::Instance.Get();
        const auto* graph = hero ? hero->AnimationGraph() : nullptr;
        const float drawn = graph ? graph->BowForceRate : 0;
        const Vec2 nock{Tip.x - kDrawDistance * drawn, 0};
        Stretch("Upper", Tip, nock);
        Stretch("Lower", {Tip.x, -Tip.y}, nock);
        Object& arrow = *Owner().Find("Arrow");
        arrow.SetActive(drawn > 0);
        arrow.SetLocalPosition(nock + Vec2{kArrowHalfLength, 0});
        _full = drawn >= 1 ? _full + dt : 0;
        const float glint = _full < kGlintTime ? 0.6f * std::sin(_full / kGlintTime * host::kPi) : 0;
        Object& star = *Owner().Find("Glint");
        star.SetLocalPosition(nock + Vec2{kArrowHalfLength * 2, 0});
        star.SetLocalScale({glint, glint, 1});
    }

private:
    void Stretch(const char* half, Vec2 from, Vec2 to) {
        Object& string = *Owner().Find(half);
        const Vec2 way = to - from;
        string.SetLocalPosition(from);
        string.SetLocalAngles({0, 0, std::atan2(way.y, way.x) * host::kRadToDeg});
        string.SetLocalScale({way.Length() + 0.01f, 1, 1});
    }

    float _full = 0;  // seconds since the bow was fully drawn
};

// Base class of components that show what the weapon does at the moment. They are on the object in the hero's
// hand, whose name is the weapon's key.
class WeaponSign : public host::Component {
protected:
    const pellorin::WeaponData2Base& Weapon() {
        if (!_weapon) {
            _weapon = pellorin::WeaponData2Base::FindByKey(Owner().Name());
        }
        return *_weapon;
    }

private:
    const pellorin::WeaponData2Base* _weapon = nullptr;
};

// Sets how bright the light on the weapon is. The more a bow is drawn, the brighter its light. The light of a
// flame thrower is fully bright while the weapon burns.
class Glows : public WeaponSign {
public:
    void LateUpdate(float) override {
        const float drawn = Weapon().DrawTheBowForce / Weapon().MaxDuration;
        Owner().Find("Glow")->Get<host::Sprite>()->Tint.a = Weapon().Active ? 1 : drawn;
    }
};

// --- What hurts where it appears ---

// Adds an image that appears, hurts everybody in its area, and disappears.
void AddBurst(Object& root, std::string_view name, std::string_view picture, Vec2 size, float seconds,
              Color tint = {1, 1, 1, 1}) {
    Object& burst = AddChild(root, name);
    Object& look = AddPicture(burst, "Look", picture, 0);
    look.SetLocalScale({size.x, size.y, 1});
    auto& sprite = *look.Get<host::Sprite>();
    sprite.Sorting = host::SortingLayer::Fx;
    sprite.Tint = tint;
    const host::Area drawn = sprite.Bounds();
    auto& shape = AddChild(burst, "Blast").Add<host::BoxCollider>();
    shape.IsTrigger = true;
    shape.Size = drawn.Size();
    shape.Offset = drawn.Center();
    burst.Add<host::Animator>().Plan = host::PlanOf(*host::KeepClip(
        Clip(root.Name() + " " + burst.Name())
            // The blast starts a little later than the image, because the burst turns in the direction of the
            // hero's aim only after it was switched on.
            .Switch("Blast", 0.015f, seconds * 0.6f)
            .Switch("Look", 0, seconds)
            .Scale("Look",
                   {{0, size * 0.6f}, {0.03f, size}, {seconds * 0.6f, size}, {seconds, size * 0.2f}})));
}

// Adds the rain of a staff, which hurts for some time. Several of them may be over the same boss at once. So
// each has only a few drops, and players can still see the boss's attacks.
void AddRain(Object& root, std::string_view picture, host::Spread size, Color tint = {1, 1, 1, 1}) {
    constexpr float kSeconds = 2.5f, kDropHeight = 1.1f;
    constexpr Vec2 kArea{1.1f, 1.6f};
    Object& rain = AddChild(root, "Explode");
    auto& drops = AddChild(rain, "Drops").Add<host::Particles>();
    drops.Owner().SetLocalPosition({0, kDropHeight});
    drops.Image = host::FindPicture(picture);
    drops.Sorting = host::SortingLayer::Fx;
    drops.Tint = drops.EndTint = tint.WithAlpha(0.6f);
    drops.Rate = 36;
    drops.Duration = kSeconds;
    drops.Radius = kArea.x / 2;
    drops.Life = {0.21f, 0.24f};
    drops.Speed = {4.3f, 4.7f};
    drops.Direction = {-95, -85};
    drops.Size = size;
    auto& shape = AddChild(rain, "Blast").Add<host::BoxCollider>();
    shape.IsTrigger = true;
    shape.Size = kArea;
    rain.Add<host::Animator>().Plan =
        host::PlanOf(*host::KeepClip(Clip("Rain of a staff").Switch("Blast", 0, kSeconds).Lasts(kSeconds)));
}

// Adds warm air that rises from the hero when he drinks from the healing orb.
void AddRefreshment(Object& root) {
    auto& warmth = AddChild(root, "HealingFx").Add<host::Particles>();
    warmth.Image = host::FindPicture("bullet/heal");
    warmth.Sorting = host::SortingLayer::Fx;
    warmth.Rate = 0;
    warmth.Burst = 6;
    warmth.Duration = 0.1f;
    warmth.Radius = 0.2f;
    warmth.Life = {0.4f, 0.8f};
    warmth.Speed = {0.4f, 0.9f};
    warmth.Direction = {70, 110};
    warmth.Size = {0.5f, 0.8f};
    warmth.EndSize = 0.2f;
}

// --- Bodies ---

// Makes a bullet float. It flies through walls, and hurts everything that is inside it.
void MakeFloat(Object& bullet, float radius) {
    bullet.Add<host::Body>().GravityScale = 0;
    auto& shape = bullet.Add<host::CircleCollider>();
    shape.IsTrigger = true;
    shape.Size = radius / bullet.LocalScale().x;
}

void AddFlames(WeaponScene& scene) {
    Object& glob = AddBullet(scene.Root, "BulletOil", "fx/flame_glob", 0.5f);
    glob.Add<host::CircleCollider>().Size = 0.1f;
    for (Object* part : AddFire(scene.Root, "FireHit", 0.33f, 1, 0.9f).Children()) {
        // The fire is a little lower, because it starts at the middle of the target.
        part->SetLocalPosition({0, -0.1f});
    }
    constexpr const char* kGunPoint = "Hand/HandSprite (1)/SubWeapon/WeaponSprite/GunPoint";
    AddPart(scene.Figure, kGunPoint).SetActive(true);
    Muzzle::AddTo(scene.Held, kGunPoint);
}

// Makes a thrown thing turn forwards while it flies, to the left as well as to the right.
class SpinsInFlight : public host::Component {
public:
    float Held = 0;  // angle of the thing when it leaves the hero's hand, in degrees

    void Fields(host::FieldList& fields) override { fields.Add("Held", Held); }
    void Start() override { _middle = Owner().LocalPosition().XY() * -1; }
    void LateUpdate(float dt) override {
        constexpr float kSpinSpeed = 540;  // degrees per second
        const Object& bullet = *Owner().Parent();
        const auto& body = *bullet.Get<host::Body>();
        _turned = body.Simulated ? _turned + kSpinSpeed * dt : 0;
        const float side = body.Velocity().x < 0 ? -1.0f : 1.0f;
        const float turn = side * (Held - _turned) - bullet.LocalAngles().z;
        Owner().SetLocalScale({side, 1, 1});
        Owner().SetLocalAngles({0, 0, turn});
        Owner().SetLocalPosition(redev::Rotate({-side * _middle.x, -_middle.y}, turn));
    }

private:
    Vec2 _middle;  // middle of the image
    float _turned = 0;
};

// When an arrow sticks in the ground, draws it behind the ground. So the ground hides the head of the arrow.
class HidesItsHead : public host::Component {
public:
    void LateUpdate(float) override {
        const bool sticks = Owner().Parent()->Get<pellorin::BulletRigidBody>()->Sticks();
        Owner().Get<host::Sprite>()->Order = sticks ? kBehindGround : 0;
    }
};

// While there are bombs in the stage, the hero holds the remote control for them, and not another bomb.
class HoldsRemote : public WeaponSign {
public:
    void LateUpdate(float) override {
        Owner().Find("WeaponSprite")->SetActive(!Weapon().IsLanched);
        Owner().Find("Remote")->SetActive(Weapon().IsLanched);
    }
};

void AddBombs(WeaponScene& scene) {
    // With a physics body, the bomb lies where it falls.
    auto& bomb = scene.Root.Find("Bomb")->Add<host::Body>();
    bomb.Bounciness = 0.2f;
    bomb.Friction = 1;
    bomb.SpinDrag = 12;
    AddBurst(scene.Root, "Explode (1)", "fx/blast", {1, 1}, 0.3f);
    AddPicture(scene.Held, "Remote", "weapon/Weapon_C4_remote", 6).SetActive(false);
    scene.Held.Add<HoldsRemote>();
}

// --- Lanterns ---

void AddBeam(Object& figure, std::string_view path) {
    constexpr float kBeamWidth = 0.12f;
    Object& beam = AddPart(figure, path);
    beam.SetActive(true);
    AddChild(beam, "Head");
    AddChild(beam, "End").SetLocalPosition({1, 0});
    Object& body = AddPicture(beam, "Body", "fx/beam", 0);
    body.Get<host::Sprite>()->Sorting = host::SortingLayer::Fx;
    auto& shape = body.Add<host::BoxCollider>();
    shape.IsTrigger = true;
    shape.Size = {1, kBeamWidth};
    shape.Offset = {0.5f, 0};
    body.SetActive(false);
    static const host::AnimatorPlan* plan = [] {
        host::AnimatorPlan lantern("Lantern's beam");
        lantern.Bool("Active");
        lantern.State("Off", host::KeepClip(Clip("Beam off").Switch("Body", host::kForever)))
            .Go("On", {host::When::Is("Active")});
        lantern.State("On", host::KeepClip(Clip("Beam on").Switch("Body", 0)))
            .Go("Off", {host::When::IsNot("Active")});
        return host::KeepPlan(lantern);
    }();
    beam.Add<host::Animator>().Plan = plan;
}

// --- All of them ---

// Returns whether the hero gets magic back while the player holds the weapon's key.
bool RestoresMagic(const pellorin::WeaponData2Base& weapon) {
    return std::ranges::any_of(weapon.OnKeyPress, [](const auto& press) {
        return dynamic_cast<const pellorin::GainMana*>(press.get()) != nullptr;
    });
}

constexpr const char* kToxicEdge = "SwordHack (2)";  // the hit box of the staff's cut

void AddGun(WeaponScene& scene, const Gun& gun) {
    if (gun.Shot) {
        AddPart(scene.Figure, gun.Part);
        AddBurst(scene.Root, gun.Shot, gun.Flash ? gun.Flash : "fx/flash_shotgun", gun.Size, 0.16f);
        // The shot pushes the gun back by `Kick`. The image of the flash is moved back by the same distance,
        // so that it stays at the muzzle.
        scene.Root.Find(gun.Shot)->Find("Look")->SetLocalPosition({-gun.Kick, 0});
    }
    Muzzle::AddTo(scene.Held, gun.Part).StaysThere = gun.Shot;
    if (!gun.Shot && gun.Flash) {
        Object& flash = AddPicture(*scene.Held.Find("Muzzle"), "Flash", gun.Flash, 7);
        flash.SetActive(false);
    }
}

void AddParts(WeaponScene& scene) {
    const std::string& key = scene.Key;
    if (host::HasPicture("weapon/" + key + "_unstrung")) {
        BowString::AddTo(scene.Held, ShotOf(key)->Picture);
        scene.Root.Find(ShotOf(key)->Bullet)->Find("Look")->Add<HidesItsHead>();
        // The bow is held a little higher than other weapons, and is smaller. Otherwise its lower end would
        // be in the ground.
        scene.Held.SetLocalPosition({0, 0.05f});
        scene.Held.SetLocalScale({0.85f, 0.85f, 1});
    }
    for (const ShotTint& shot : kShotTints) {
        if (shot.Key == key) {
            scene.Root.Find(shot.Bullet)->Get<host::Sprite>()->Tint = Color::Hex(shot.Tint);
        }
    }
    // Only jars and bottles that the hero throws have this part. Their flight starts in front of his hands.
    if (Object* belly = scene.Figure.Find("GunPoint")) {
        belly->SetLocalPosition(kHeroHand / kHeroPoints + Vec2{0.2f, 0});
    }
    const Gun* gun = GunOf(key);
    if (gun) {
        AddGun(scene, *gun);
    }
    if (gun || key == "FlameThrower") {
        // The weapon is held low and drawn behind the hero, so that it doesn't hide his face.
        constexpr int kOrderBehindBody = 1;
        scene.Held.SetLocalPosition({0.14f, -0.08f});
        scene.Held.Find("WeaponSprite")->Get<host::Sprite>()->Order = kOrderBehindBody;
    }
    constexpr std::string_view kTumble[] = {"MushRoomPoisonVial", "GasolineBottle", "MozzyJar", "LeechJar",
                                            "TurretDrone"};
    if (std::ranges::find(kTumble, key) != std::end(kTumble)) {
        scene.Root.Find(ShotOf(key)->Bullet)->Find("Look")->Add<SpinsInFlight>().Held = scene.Degrees;
    }
    for (const char* bursts : {"ToadPoisonVial", "MushRoomPoisonVial", "SlimeShooter"}) {
        if (key == bursts) {
            scene.Root.Find("EndFx")->Add<host::SoundEmitter>().Event = "event:/Weapon/" + key + "/Splash";
        }
    }
    const std::string glow = "weapon/" + key + "_glow";
    if ((IsBow(scene.Weapon) || key == "FlameThrower") && host::HasPicture(glow)) {
        AddPicture(scene.Held, "Glow", glow, 7);
        scene.Held.Add<Glows>();
    }
    if (RestoresMagic(scene.Weapon) && host::HasPicture(glow)) {
        AddPicture(scene.Held, "Glow", glow, 7).SetActive(false);
    }
    if (key == "FireFlyLantern") {
        AddBeam(scene.Figure, "Mask/Laser (2)");
        AddPart(scene.Figure, "Mask/WeaponSprite/GunPoint");
        Muzzle::AddTo(scene.Held, "Mask/WeaponSprite/GunPoint").Shines = true;
    } else if (key == "FireFlyLanternTrinity") {
        for (const char* beam : {"Mask/Laser (3)", "Mask/Laser (4)", "Mask/Laser (5)"}) {
            AddBeam(scene.Figure, beam);
        }
        scene.Figure.Find("Mask/Laser (3)/Body")->Add<host::SoundEmitter>().Event =
            "event:/Weapon/FireFlyLantern/Beam";
        AddPart(scene.Figure, "Hand/WeaponSprite/Gunpoint");
        Muzzle::AddTo(scene.Held, "Hand/WeaponSprite/Gunpoint").Shines = true;
    } else if (key == "LaserEyeStaff") {
        AddPart(scene.Figure, "Hand/Gunpoint");
        Muzzle::AddTo(scene.Held, "Hand/Gunpoint");
        AddBurst(scene.Root, "Bullet", "fx/beam", {3.5f, 2.5f}, 0.25f, Color::Hex(0xFF8A8A));
        scene.Root.Find("Bullet")->Add<host::SoundEmitter>().Event = scene.Weapon.SFXs.at("MainHack");
        AddChild(scene.Held, kFree).SetActive(false);
    } else if (key == "PeaGun") {
        scene.Root.Find("BulletLanchFx")->Add<host::SoundEmitter>().Event = "event:/Weapon/PeaGun/Shoot";
    } else if (key == "BouncingGun") {
        scene.Figure.Find("Hand/HitFxLeft/NearHit")->Add<host::SoundEmitter>().Event =
            "event:/Weapon/BouncingGun/Throw";
    } else if (key == "ToadPoisonVial") {  // the bottle must break in front of the hero, not on him
        scene.Figure.Find("Hand/HitFxLeft/Throw")->SetLocalPosition({0.5f, 0});
    } else if (key == "RifleSpear" || key == "ShotGunAxe") {
        // The bullet starts at the barrel. Otherwise it would appear behind a monster that is close to the
        // hero.
        scene.Figure.Find(ShotOf(key)->Part)->SetLocalPosition({0.5f, 0});
    } else if (key == "HealingOrb") {
        AddRefreshment(scene.Root);
        AddPart(scene.Figure, "Hand/GunPoint");
    } else if (key == "IceStaff") {
        AddRain(scene.Root, "fx/ice_shard", {0.5f, 0.9f});
    } else if (key == "ToxicStaff") {
        AddRain(scene.Root, "fx/drop", {1.2f, 2}, Color::Hex(0xA8DB4C));
        auto& edge = AddChild(scene.Held, kToxicEdge).Add<host::BoxCollider>();
        edge.IsTrigger = true;
        edge.Size = {scene.Reach, 0.4f};
        edge.Offset = {scene.Reach / 2, 0};
        edge.Owner().SetActive(false);
    } else if (key == "BlackFireSword") {
        MakeFloat(*scene.Root.Find("Bullet"), 0.25f);
    } else if (key == "GalacticEdge" || key == "StarPiercer") {
        MakeFloat(*scene.Root.Find("Bullet"), 0.35f);
        if (key == "StarPiercer") {  // the shot appears at the spear's tip
            Muzzle::AddTo(scene.Held, "Hand/HitFxRight/SpearShoot").StaysThere = true;
        }
    } else if (key == "Weapon_C4") {
        AddBombs(scene);
    } else if (key == "FlameThrower") {
        AddFlames(scene);
    } else if (key == "MozzyJar" || key == "LeechJar" || key == "TurretDrone") {
        AddChild(AddFlash(AddChild(scene.Root, "EndFx"), "EndFx", 1, {1, 1, 1, 1}, 0, {"fx/puff"}), "Spawn");
    }
}

// Returns the clip in which the hero collects magic. He holds a staff upright, and it shines. If the weapon
// is in his other hand, he lifts it over his head.
Clip Chanting(const WeaponScene& scene) {
    // kSeconds is longer than the hero needs to fill up his magic
    constexpr float kRaiseTime = 0.15f, kSwayTime = 0.4f, kSeconds = 30;
    const bool isStaff = scene.Weapon.MainHand();
    const ChargePose& pose = ChargePoseOf(scene.Weapon);
    const float turn = isStaff ? pose.Degrees : scene.Degrees;
    const Vec2 place = isStaff ? pose.Place : Vec2{0.04f, 0.45f};
    // Seconds until the hero raises the weapon. If the same key also makes the weapon shoot, the shot comes
    // first.
    const float begins = ShotOf(scene.Key) ? 0.2f : 0;
    std::vector<host::Key<float>> turns = {
        {0, scene.Degrees}, {begins, scene.Degrees}, {begins + kRaiseTime, turn}};
    std::vector<host::Key<Vec2>> places = {{0, {}}, {begins, {}}, {begins + kRaiseTime, place}};
    for (float time = begins + kRaiseTime + kSwayTime, way = 1; time < kSeconds;
         time += kSwayTime, way = -way) {
        turns.push_back({time, turn + 3 * way});
        places.push_back({time, place + Vec2{0, 0.015f * way}});
    }
    Clip clip("Chanting");
    clip.Lasts(kSeconds)
        .Turn(scene.PathInHand(), turns)
        .Move(scene.PathInHand(), places)
        .Move(kFist, places)
        .Switch(scene.PathInHand() + "/Glow", kRaiseTime, kSeconds);
    // During this clip the weapon ignores the hero's aim. Only the laser staff still turns to it, because its
    // eye looks there.
    if (!isStaff || turn > kWeaponAngle) {
        clip.Switch(scene.PathInHand() + "/" + kIgnoresAim, 0);
    }
    return clip;
}

// Adds the clips of shots. They only move the gun. So the hero can run while he shoots.
void AddClips(const WeaponScene& scene, std::vector<Clip>& clips) {
    if (const Gun* gun = GunOf(scene.Key)) {
        const std::string sprite = scene.PathInHand() + "/WeaponSprite";
        Clip shot(gun->Clip);
        shot.Lasts(gun->Seconds)
            .Move(sprite, {{0, {}}, {0.02f, {-gun->Kick, 0}}, {gun->Seconds * 0.8f, {}}})
            .Turn(sprite, {{0, 0}, {0.03f, gun->Kick * 60}, {gun->Seconds * 0.8f, 0}})
            .Switch(gun->Part, 0.01f)
            .Switch(scene.PathInHand() + "/Muzzle/Flash", 0.01f, 0.05f)
            .Call("Attacking", 0);
        clips.push_back(std::move(shot));
        // To reload, the hero turns the gun upwards.
        if (const std::string& reload = scene.Weapon.AnimationReload; !reload.empty()) {
            clips.push_back(Clip(reload).Turn(
                sprite, {{0, 0}, {0.2f, 45}, {0.35f, 38}, {0.5f, 45}, {0.7f, 40}, {0.9f, 0}}));
        }
    }
    if (RestoresMagic(scene.Weapon)) {
        clips.push_back(Chanting(scene));
    }
    if (scene.Key == "LaserEyeStaff") {  // the eye looks at its target until the beam has ended
        constexpr float kBeamTime = 0.25f, kDuration = 0.4f;
        constexpr Vec2 kAtHisMiddle{0, 0.08f};
        clips.push_back(
            Clip("MainHack")
                .Lasts(kDuration)
                .Switch(scene.PathInHand() + "/" + kFree, 0, kBeamTime)
                .Turn(scene.PathInHand(), {{0, 0}, {kBeamTime, 0}, {kDuration, scene.Degrees}})
                .Move(scene.PathInHand(), {{0, kAtHisMiddle}, {kBeamTime, kAtHisMiddle}, {kDuration, {}}}));
    }
    if (scene.Key.starts_with("FireFlyLantern")) {  // the hero lifts the lantern, and it swings
        const std::string lamp = scene.PathInHand();
        clips.push_back(Clip("Hack")
                            .Lasts(0.5f)
                            .Move(lamp, {{0, {}}, {0.1f, {0.03f, 0.08f}}, {0.3f, {0.03f, 0.08f}}, {0.5f, {}}})
                            .Turn(lamp, {{0, scene.Degrees},
                                         {0.1f, scene.Degrees + 18},
                                         {0.25f, scene.Degrees - 12},
                                         {0.38f, scene.Degrees + 6},
                                         {0.5f, scene.Degrees}}));
    }
    if (scene.Key == "ToxicStaff") {
        clips.push_back(MakeSwing(scene, "MainHack", {"MainHack", {110, -40, 0.08f, 0.4f}})
                            .Switch(scene.PathInHand() + "/" + kToxicEdge, 0.08f, 0.2f));
    }
    if (scene.Key == "HealingOrb") {  // the hero drinks from the bottle
        constexpr float kDuration = 0.6f;
        const std::vector<host::Key<Vec2>> places = {
            {0, {}}, {0.12f, {0.21f, 0.05f}}, {0.45f, {0.22f, 0.09f}}, {kDuration, {}}};
        clips.push_back(Clip("HeroThrow")
                            .Lasts(kDuration)
                            .Move(scene.PathInHand(), places)
                            .Move(kFist, places)
                            .Turn(scene.PathInHand(), {{0, 0}, {0.12f, 95}, {0.45f, 115}, {kDuration, 0}})
                            .Switch("Hand/GunPoint", 0.3f));
    }
}

}  // namespace

const WeaponKind& Shots() {
    static constexpr WeaponKind kind{kHolds, kShots, kFlashes, kSwings, AddParts, AddClips};
    return kind;
}

}  // namespace content
