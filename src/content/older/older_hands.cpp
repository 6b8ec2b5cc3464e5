/*
 * Equips the older hero's hand with objects for fists, weapons, spell casters, a bow and a shield.
 * Rack holds what they have in common: Put makes an inactive object with a picture, Swung adds a
 * melee component with its hit box, and Casts adds bullets and foods to that. The functions after
 * it build the things that need more parts, such as pools, plans and marks. AddOlderHands makes
 * one Rack, runs through the things and collects their components in a list, with the two fists
 * also kept by name. Nothing is visible until an object is activated.
 */
#include "content/older/older_hands.h"

#include "content/hero/fight_looks.h"
#include "content/weapons/weapon_kinds.h"
#include "content/wildlife/creature_parts.h"
#include "host/animation/animator.h"
#include "host/drawing/sprite.h"
#include "progress/older_lists.h"
#include "weapons/older/hand_bow.h"
#include "weapons/older/hand_shield.h"
#include "weapons/older/sword_art_triggers.h"

namespace content {
namespace {

using host::Clip;
using host::Object;
using host::Ref;
using host::Vec2;
using redev::Fx;
using redev::quastel::HeroMelee;
using redev::quastel::arms::Pose;
namespace arms = redev::quastel::arms;

// The length applies from the hand forward. The box's height is kReach in both cases.
constexpr float kReach = 0.45f, kLongReach = 0.7f;  // units; length of a fist's hit box, and of a weapon's

// --- The parts of the things ---

class Rack {
public:
    // Rack stores references and owns nothing, so it must not outlive the hand, the hero or the
    // foods. AddOlderHands keeps it on the stack for the length of one call.
    Rack(Object& hand, arms::IWielder& hero, const FoodsOfHands& foods)
        : _hand(hand), _hero(hero), _foods(foods) {}

    // Adds an object for the item with this key to the hand. It shows the item's image, turned by `degrees`.
    Object& Put(std::string_view key, float degrees = kWeaponAngle) const {
        // The key is also the object's name, by which AddOlderHands finds the sword again. If
        // there is no picture for the key, the object simply has no child "Look".
        Object& thing = AddChild(_hand, key);
        if (const std::string picture = "weapon/" + std::string(key); host::HasPicture(picture)) {
            AddPicture(thing, "Look", picture, 6).SetLocalAngles({0, 0, degrees});
        }
        thing.SetActive(false);
        return thing;
    }
    // Callers use the result without a check, so a key that is passed on to Record or ItemOf must
    // be in the list of weapons.
    static std::shared_ptr<redev::WeaponData> Record(std::string_view key) {
        return redev::WeaponDataList::Instance()->Find(key);
    }
    static std::shared_ptr<redev::ItemData> ItemOf(std::string_view key) { return Record(key)->ItemData; }

    // Makes an item that hits by being swung. It connects the hero, the hit box, the trail and the
    // flash, and for anything but a bare fist also the item's record. Casts builds on the result.
    template <class Thing>
    Thing& Swung(std::string_view key, Pose pose = Pose::Either) const {
        Object& object = Put(key);
        auto& thing = object.Add<Thing>();
        thing.Hero = _hero;
        thing.HeldBy = pose;
        Object& hitBox = AddChild(object, "HitBox");
        auto& shape = hitBox.Add<host::BoxCollider>();
        shape.IsTrigger = true;
        // The test is for exactly Barehand. Types derived from it count as weapons and get the
        // long reach.
        constexpr float reach = std::same_as<Thing, arms::Barehand> ? kReach : kLongReach;
        shape.Size = {reach, kReach};
        // Half the length as offset puts the near end of the box at the hand. For a weapon, a box
        // 0.7 long around 0.35 covers 0 to 0.7.
        shape.Offset = {reach / 2, 0};
        thing.SwingCollider = shape;
        hitBox.Add<HeroMelee>().Hero = _hero;
        // The hit box is off between swings, otherwise holding the weapon would be enough to hit.
        hitBox.SetActive(false);
        thing.SwingEffect = Trail(object);
        thing.HitEffect = Flash(object, 1);
        // Fists have keys like "Other fist" that serve as object names. They must not be looked up
        // as items, so their Item stays unset, and code that reads it has to expect that.
        if constexpr (!std::same_as<Thing, arms::Barehand>) {
            thing.Item = ItemOf(key);
            // The record needs at least one row of attack data, because the first is taken without
            // a check.
            thing.Data = Record(key)->AttackDatas.front();
        }
        return thing;
    }
    // Extends a swung item to one that also shoots. It gets two pools with the same damage row,
    // one of normal shots and one of flames that are drawn twice as large. The foods are passed on
    // even if they are null.
    template <class Thing>
    Thing& Casts(std::string_view key, float will) const {
        Thing& thing = Swung<Thing>(key);
        thing.Gunpoint = AddChild(thing.Owner(), "Gunpoint");
        thing.Gunpoint->SetLocalPosition({kReach, 0});
        thing.PoolBullet = Shots(thing.Owner(), key, "bullet/yours_round", 0.8f);
        thing.BigFlameBullet = Shots(thing.Owner(), key, "fx/flame_glob", 1.6f);
        thing.PoisonBoltBuff = Sign(thing.Owner(), "fx/charge_2");
        thing.ChargeWillConsume = will;
        thing.WillTea = _foods.WillTea;
        thing.TeaFrogSoup = _foods.TeaFrogSoup;
        thing.RoastRibbon = _foods.RoastRibbon;
        return thing;
    }

    // Adds a pool of bullets. Their damage is in the table row of the thing that shoots them.
    static arms::BulletPool& Shots(Object& parent, std::string_view key, const char* picture, float size) {
        constexpr int kShots = 5;
        constexpr float kShotDistance = 6;
        Object& shelf = AddChild(parent, "Shots");
        auto& pool = shelf.Add<arms::BulletPool>();
        for (int i = 0; i < kShots; ++i) {
            redev::quastel::Bullet& shot = wild::AddBullet(shelf, {});
            // The bullet's active effect is on the object with the sprite, so the picture and the
            // size are changed there and the bullet's own object keeps its scale.
            Object& look = shot.FxActive->Owner();
            look.Get<host::Sprite>()->Show(picture);
            look.SetLocalScale({size, size, 1});
            shot.Data = Record(key)->AttackDatas.front();
            shot.Distance = kShotDistance;
            pool.Instances.Instances.emplace_back(shot);
        }
        return pool;
    }
    static Object& Sign(Object& parent, const char* picture) {
        Object& sign = AddPicture(parent, "Sign", picture, 7);
        sign.SetLocalPosition({kReach, 0.1f});
        sign.SetActive(false);
        return sign;
    }
    static Fx& Flash(Object& parent, float size) {
        Object& flash = AddFlash(parent, "Hit", size);
        flash.SetActive(false);
        return flash.Add<Fx>();
    }

    arms::IWielder& Hero() const { return _hero; }
    const FoodsOfHands& Foods() const { return _foods; }

private:
    static Fx& Trail(Object& parent) {
        // The plan is made at the first call and shared by all trails. The clip finds "Look" below
        // the trail's own object and shows it for the first 0.1 seconds.
        static const host::AnimatorPlan* plan =
            host::PlanOf(*host::KeepClip(Clip("Older swing").Switch("Look", 0, 0.1f)));
        Object& trail = AddChild(parent, "Trail");
        AddPicture(trail, "Look", "fx/swing", 7).SetLocalScale({kReach, kReach, 1});
        trail.Add<host::Animator>().Plan = plan;
        trail.SetActive(false);
        return trail.Add<Fx>();
    }

    Object& _hand;
    arms::IWielder& _hero;
    const FoodsOfHands& _foods;
};

// Adds the hearts that appear over a target that was hit by a marking arrow.
redev::quastel::Mark& AddMark(Object& parent) {
    constexpr int kHearts = 5;
    Object& mark = AddChild(parent, "Mark");
    auto& hearts = mark.Add<redev::quastel::HealthHeart>();
    for (int i = 0; i < kHearts; ++i) {
        Object& heart = AddPicture(mark, "Heart", "ui/heart", 30);
        // The whole-number division puts the middle heart in the centre: with five hearts, i - 2
        // runs from -2 to 2, so they stand at -0.2, -0.1, 0, 0.1 and 0.2.
        heart.SetLocalPosition({0.1f * static_cast<float>(i - kHearts / 2), 0.7f});
        heart.SetLocalScale({0.25f, 0.25f, 1});
        hearts.hearts.emplace_back(heart);
    }
    auto& shown = mark.Add<redev::quastel::Mark>();
    shown.HealthBar = hearts;
    shown.FeelingIcon = AddChild(mark, "Feeling").Add<host::Sprite>();
    return shown;
}

// --- The things ---

arms::Bow& AddBow(const Rack& rack) {
    constexpr const char *kBow = "CrabBow_Recipe", *kArrow = "Stick", *kMarks = "MorningTestical";
    constexpr int kMarkedArrows = 4;
    // One plan serves all bows, because the static is filled once. The state "Bends" has a single
    // key, so it is a fixed pose and not a movement.
    static const host::AnimatorPlan* plan = [] {
        host::AnimatorPlan made("Older bow");
        made.Float(arms::Bow::aniPullback);
        made.Trigger(arms::Bow::RleaseTheBow);
        made.State("Rests");
        made.Layer("Drawn", 0);
        made.State("Bends", host::KeepClip(Clip("Older bow bends").Scale("Look", {{0, {1.15f, 0.9f}}})));
        return host::KeepPlan(std::move(made));
    }();
    // The bow comes from Put and not from Swung, so it has no hit box or trail. Its picture isn't
    // tilted, unlike that of a swung weapon.
    Object& object = rack.Put(kBow, 0);
    auto& bow = object.Add<arms::Bow>();
    bow.Hero = rack.Hero();
    // The component is disabled in addition to its inactive object, so activating the object alone
    // doesn't start the bow.
    bow.SetEnabled(false);
    bow.OwnItem = rack.ItemOf(kBow);
    // Both items can be shot, and markArrow tells the bow which of them leaves a mark.
    bow.ConsiderAsArrow = {rack.ItemOf(kArrow), rack.ItemOf(kMarks)};
    bow.markArrow = rack.ItemOf(kMarks);
    bow.Animator = object.Add<host::Animator>();
    bow.Animator->Plan = plan;
    bow.AnotherHand = object;
    bow.Gunpoint = AddChild(object, "Gunpoint");
    bow.Gunpoint->SetLocalPosition({0.2f, 0});
    bow.Arrows = rack.Shots(object, kBow, "fx/arrow", 1);
    // Marking arrows use the same picture and the same damage row as normal ones. They differ in
    // size and in the pool they come from.
    bow.MarkArrows = rack.Shots(object, kBow, "fx/arrow", 1.3f);
    for (int i = 0; i < kMarkedArrows; ++i) {
        bow.Marks.Instances.emplace_back(AddMark(object));
    }
    bow.HeldItem = AddChild(object, "Held").Add<host::Sprite>();
    // The pairs hold pointers to the bow's fields, so the assignment in the loop fills the fields
    // themselves. Each effect gets a sign of its own.
    for (auto [effect, picture] :
         {std::pair(&bow.HoldNormalArrow, "fx/arrow"), std::pair(&bow.HoldMarkArrow, "fx/charge_1"),
          std::pair(&bow.Pulling, "fx/charge_2")}) {
        *effect = rack.Sign(object, picture).Add<Fx>();
    }
    bow.ReleaseFx = rack.Flash(object, 0.5f);
    return bow;
}

// Builds the shield from Put, with a box that pushes, a flash and a separate child "Block". The
// animator is on that child, so its clips find "Spark" directly below it.
arms::Shield& AddShield(const Rack& rack) {
    constexpr const char* kShield = "WoodShield";
    static const host::AnimatorPlan* plan = [] {
        host::AnimatorPlan made("Older block");
        // The clip for rest delays the spark forever, which keeps it hidden. A block shows it for
        // 0.15 seconds and then returns to rest by itself.
        made.State("Rests", host::KeepClip(Clip("Older block over").Switch("Spark", host::kForever)));
        made.State(arms::Shield::ShieldBlock, host::KeepClip(Clip("Older block").Switch("Spark", 0, 0.15f)))
            .GoAtEnd("Rests");
        return host::KeepPlan(std::move(made));
    }();
    Object& object = rack.Put(kShield, 0);
    auto& shield = object.Add<arms::Shield>();
    shield.Hero = rack.Hero();
    shield.OwnItem = rack.ItemOf(kShield);
    auto& shape = AddChild(object, "Push").Add<host::BoxCollider>();
    shape.IsTrigger = true;
    shape.Size = {kReach, kReach};
    shape.Offset = {kReach / 2, 0};
    shield.Melee.Range = shape;
    shield.Melee.Data = rack.Record(kShield)->AttackDatas.front();
    shield.Melee.Side = &HeroSide();
    // The cast picks the hero's interface for hit callbacks, so that the shield's attack reports
    // its hits to the hero.
    shield.Melee.HitCallbackListener = static_cast<redev::quastel::IHitCallback&>(rack.Hero());
    shield.DefensiveFx = object.Add<redev::quastel::DefensiveFx>();
    shield.BlockEffect = rack.Flash(object, 0.8f);
    Object& block = AddChild(object, "Block");
    AddPicture(block, "Spark", "fx/shield_block", 8);
    shield.BlockAni = block.Add<host::Animator>();
    shield.BlockAni->Plan = plan;
    return shield;
}

arms::FireStaff& AddFireStaff(const Rack& rack) {
    auto& staff = rack.Casts<arms::FireStaff>("FireStaff", 4);
    staff.ShrimpSickle = rack.Foods().ShrimpSickle;
    staff.SharpBuff = rack.Sign(staff.Owner(), "fx/charge_3");
    // The sickle is a second attack beside the staff's own swing. Its box is 0.9 by 0.9, centred
    // on the staff, and stays off until it is needed.
    auto& shape = AddChild(staff.Owner(), "Sickle").Add<host::BoxCollider>();
    shape.IsTrigger = true;
    shape.Size = {2 * kReach, 2 * kReach};
    shape.Owner().SetActive(false);
    staff.OffensiveSickle.Range = shape;
    // The sickle's damage comes from the row of "PipiAxe", not from the staff's.
    staff.OffensiveSickle.Data = rack.Record("PipiAxe")->AttackDatas.front();
    return staff;
}

// Adds a spell that summons skulls. They don't follow anybody, but bite everybody who comes near.
arms::SummonSpellBase_Vruna& AddSummoner(const Rack& rack) {
    constexpr int kMinions = 3;
    constexpr float kSeconds = 5;
    // A minion's whole life is in this clip: it drifts 0.8 units to the side in two seconds and is
    // shown for five.
    static const host::AnimatorPlan* plan =
        host::PlanOf(*host::KeepClip(Clip("Older minion")
                                         .Lasts(kSeconds)
                                         .Switch("Look", 0, kSeconds)
                                         .Move("Look", {{0, {}}, {1, {0.4f, 0.2f}}, {2, {0.8f, 0}}})));
    auto& staff = rack.Casts<arms::SummonSpellBase_Vruna>("Scythe", 10);
    for (int i = 0; i < kMinions; ++i) {
        Object& minion = AddChild(staff.Owner(), "Minion");
        Object& look = AddPicture(minion, "Look", "fx/air_soul", 7);
        // The collider and the attack are on "Look", the object that the clip moves and hides. So
        // the bite follows the picture and ends with it.
        auto& bite = look.Add<host::CircleCollider>();
        bite.IsTrigger = true;
        bite.Size = 0.2f;
        look.Add<HeroMelee>().Hero = rack.Hero();
        minion.Add<host::Animator>().Plan = plan;
        minion.SetActive(false);
        staff.MinionPool.Instances.emplace_back(minion);
    }
    return staff;
}

// The same item serves as the marking arrow in AddBow. Here it is thrown by hand, and the shots
// start at the item itself, without a separate gunpoint.
arms::ThrowingProjectile& AddSeed(const Rack& rack) {
    constexpr const char* kSeed = "MorningTestical";
    auto& seed = rack.Swung<arms::ThrowingProjectile>(kSeed);
    seed.BulletPool = rack.Shots(seed.Owner(), kSeed, "weapon/MorningTestical", 0.7f);
    seed.GunPoint = seed.Owner();
    return seed;
}

}  // namespace

OlderHands AddOlderHands(Object& hand, arms::IWielder& hero, const FoodsOfHands& foods) {
    const Rack rack(hand, hero, foods);
    OlderHands hands;
    // Stores a thing of any type as a reference to its component, so the list can hold swords,
    // bows and shields together.
    const auto keep = [&hands](auto& thing) { hands.Things.emplace_back(thing); };
    hands.Forward = &rack.Swung<arms::Barehand>("Fist", Pose::LeftHand);
    hands.Other = &rack.Swung<arms::Barehand>("Other fist", Pose::RightHand);
    keep(*hands.Forward);
    keep(*hands.Other);
    for (const char* sword : {"GrassSword", "PipiSword", "SubGrassSword"}) {
        keep(rack.Swung<arms::Weapon>(sword));
    }
    // This must come after the loop above, which creates the object named "PipiSword". The trigger
    // acts on the animator of the hero's body, not on one of the sword.
    hand.Find("PipiSword")->Add<arms::SwordJumperSlashAnimatorTrigger>().Animator = hero.Body().Animator;
    keep(rack.Swung<arms::Hammer>("WoodRod"));
    keep(rack.Swung<arms::TwoHandSpear>("CrabSpear", Pose::TwoHands));
    keep(rack.Swung<arms::Pistol>("SlimeShooter"));
    keep(rack.Swung<arms::WaterSword>("WaterElementalSpear"));
    keep(rack.Casts<arms::SpellBook>("RibbonOrb", 3));
    keep(AddFireStaff(rack));
    keep(AddSummoner(rack));
    keep(AddSeed(rack));
    keep(AddBow(rack));
    keep(AddShield(rack));
    return hands;
}

}  // namespace content
