/*
 * Builds the figures of cow, bull, calf and tea elf and returns the object of each. A builder
 * lists the pictures that make up the body, passes them with size, health and animations to a
 * shared builder, and then fills in the rest, such as hit ranges or food, on the component it gets
 * back. Cow and bull go through one template and differ in head, health, blows and brain. The calf
 * brings an animation plan of its own and has no blows. Clips find body parts by path, so a part
 * must have the same name in its list and in the clips.
 */
#include "content/creature_parts.h"
#include "content/food_web.h"
#include "tables/cuisine_items/ingredient_datas.h"
#include "wildlife/calf.h"
#include "wildlife/cattle.h"
#include "wildlife/tea_elf.h"

// Who lives on the mountain's terraces and pastures.
namespace content::wild {

using host::AnimatorPlan;
using host::Clip;
using host::KeepClip;
using host::Object;
using host::When;
using namespace redev::quastel;

namespace {

// With a rate of 0 the dust emits nothing by itself; whoever uses LandSmoke has to set it off.
host::Particles& AddDust(Object& creature) {
    auto& dust = Child(creature, "Dust").Add<host::Particles>();
    dust.Image = host::FindPicture("fx/dust");
    dust.Rate = 0;
    dust.Life = {0.3f, 0.6f};
    dust.Speed = {0.6f, 1.6f};
    dust.Direction = {20, 160};
    dust.Size = {0.7f, 1.2f};
    dust.Order = 9;
    return dust;
}

constexpr host::Vec2 kCattleSize{1, 0.75f};

template <class Species, class Brain>
Species& BuildCattle(std::string_view name, std::string_view head, host::Vec2 neck, float health,
                     std::span<const Blow> blows) {
    // The far legs reuse the picture of the near ones, 14 and 16 further along x (52 against 38,
    // -30 against -46), and have a lower last number. Head and legs hang below Body, so they
    // follow when a clip moves it.
    const FigurePart parts[] = {
        {"Body", "monster/cattle_body", {}, 0, 2},
        {"Body/Far Hind Leg", "monster/cattle_leg", {52, 29}, 0, 0},
        {"Body/Far Front Leg", "monster/cattle_leg", {-30, 29}, 0, 0},
        {"Body/Head", head, neck, 0, 4},
        {"Body/Hind Leg", "monster/cattle_leg", {38, 29}, 0, 1},
        {"Body/Front Leg", "monster/cattle_leg", {-46, 29}, 0, 1},
    };
    auto& cattle =
        BuildCreature<Species, Brain>({name, kCattleSize, health, parts, Moves(name, kCattleSize.y, blows)});
    Object& creature = cattle.Owner();
    // The negative x puts the smash and bite ranges on the side of the head, whose neck is at x
    // -58 or -56. LandRange is centred instead and, at 1.3, wider than the body.
    cattle.SmashRange = Reach(creature, "SmashRange", {0.7f, 0.7f}, {-0.7f, 0.4f});
    cattle.LandRange = Sensor(creature, "LandRange", BattleManager::AttackerLayer, {1.3f, 0.3f}, {0, 0.1f});
    cattle.BiteRange = Reach(creature, "BiteRange", {0.5f, 0.6f}, {-0.75f, 0.35f});
    cattle.LandSmoke = AddDust(creature);
    cattle.Nutrition = FoodOf(pellorin::IngredientDatas::Guava);
    cattle.Beef = &pellorin::IngredientDatas::GorgonMeat;
    cattle.Bone = &pellorin::IngredientDatas::GorgonSkin;
    creature.Get<CreatureUtility>()->Stomach.SpaceCapacity = 50;  // it is always hungry
    creature.Add<CattleAnger>();
    creature.Add<CattleFear>();
    creature.Add<CattleHunger>();
    creature.Add<redev::DoNothing>();
    creature.Add<redev::DecisionCouncil>();
    return cattle;
}

// The head goes to 30 degrees by 0.25 s and is thrown to -26 by 0.34 s, while the body jumps from
// 10 to -20 points. SendAttack fires at that same 0.34 s. If those keys move, it has to move too,
// or the hit no longer matches the visible blow.
Clip Butt() {
    return Holding("Butt", 0.7f)
        .Call("Attacking", 0)
        .Turn("Body/Head", {{0, 0}, {0.25f, 30}, {0.34f, -26}, {0.7f, 0}})
        .Move("Body", {{0, {}}, {0.25f, Points(10, 0)}, {0.34f, Points(-20, -2)}, {0.7f, {}}})
        .Call("SendAttack", 0.34f, {.Int = 0});
}

// It puts its head down to what it eats, tears it off, and chews.
Clip Graze() {
    // The bite counts at 0.5 s, when the body has lunged to -14 points. From 0.9 to 2.1 s the head
    // only swings between 12 and 20 degrees, which is the chewing.
    return Holding("Graze", 2.4f)
        .Call("Attacking", 0)
        .Turn("Body/Head", {{0, 0},
                            {0.4f, 38},
                            {0.5f, 26},
                            {0.62f, 48},
                            {0.9f, 12},
                            {1.2f, 20},
                            {1.5f, 12},
                            {1.8f, 20},
                            {2.1f, 12},
                            {2.4f, 0}})
        .Move("Body", {{0, {}}, {0.4f, Points(4, 0)}, {0.5f, Points(-14, -2)}, {0.8f, {}}, {2.4f, {}}})
        .Call("SendAttack", 0.5f, {.Int = 2});
}

const AnimatorPlan* CalfMoves() {
    const Clip* idle =
        KeepClip(Clip("Calf idle").Loops().Scale("Body", {{0, {1, 1}}, {0.5f, {1.03f, 0.96f}}, {1, {1, 1}}}));
    // The legs swing against each other, 24 degrees against -24. The keys at 0 and 0.3 s are
    // equal, so the loop has no jump.
    const Clip* walk = KeepClip(Clip("Calf walk")
                                    .Loops()
                                    .Turn("Body", {{0, -4}, {0.15f, 4}, {0.3f, -4}})
                                    .Turn("Hind Leg", {{0, -24}, {0.15f, 24}, {0.3f, -24}})
                                    .Turn("Front Leg", {{0, 24}, {0.15f, -24}, {0.3f, 24}}));
    // Each leg has a single key, so this is a still pose, and Lasts gives it a length.
    const Clip* air = KeepClip(
        Clip("Calf in the air").Lasts(0.2f).Turn("Hind Leg", {{0, 22}}).Turn("Front Leg", {{0, -22}}));
    // The legs aren't children of the body, so they must be turned over themselves: the body ends
    // at 175 degrees, the legs at 170 and 190.
    const Clip* dead = KeepClip(Clip("Calf dead")
                                    .Lasts(0.5f)
                                    .Turn("Body", {{0, 0}, {0.5f, 175}})
                                    .Turn("Hind Leg", {{0, 0}, {0.5f, 170}})
                                    .Turn("Front Leg", {{0, 0}, {0.5f, 190}}));
    AnimatorPlan plan("BullKid");
    plan.Bool("Moving");
    // Starts as true; otherwise Idle would go to Air at once.
    plan.Bool("Grounded", true);
    plan.Bool("Die");
    plan.State("Idle", idle).Go("Air", {When::IsNot("Grounded")}).Go("Walk", {When::Is("Moving")}, 0.1f);
    plan.State("Walk", walk).Go("Air", {When::IsNot("Grounded")}).Go("Idle", {When::IsNot("Moving")}, 0.1f);
    plan.State("Air", air).Go("Idle", {When::Is("Grounded")}, 0.1f);
    plan.State("Dead", dead).Go("Idle", {When::IsNot("Die")});
    // Death can interrupt Idle, Walk and Air, so none of them lists it. Dead itself returns to
    // Idle once Die is off.
    plan.FromAny("Dead", {When::Is("Die")});
    return host::KeepPlan(plan);
}

}  // namespace

Object& BuildTeaElf() {
    constexpr FigurePart kParts[] = {
        {"Body", "monster/tea_body", {}, 0, 0},
        {"Body/Arm", "monster/tea_arm", {15, 19}, 30, 1},
    };
    constexpr host::Vec2 kSize{0.36f, 0.5f};
    auto& elf = BuildCreature<TeaElf>({"TeaElf", kSize, 30, kParts, Moves("TeaElf", kSize.y, {})});
    elf.Owner().Get<CreatureUtility>()->Stomach.SpaceCapacity = 30;
    elf.Nutrition = FoodOf("Sunlight");
    elf.NormalDrops = {&pellorin::IngredientDatas::TeaLeaf};
    return elf.Owner();
}

Object& BuildCow() {
    const Clip butt = Butt(), graze = Graze();
    // Each number equals the Int that its clip sends. The cow has no blow 1, yet graze stays 2,
    // because Graze() sends 2 for both species.
    const Blow blows[] = {{0, butt}, {2, graze}};
    return BuildCattle<Cow, BasicAI_mod>("Cow", "monster/cow_head", {-58, 63}, 80, blows).Owner();
}

Object& BuildBull() {
    const Clip butt = Butt(), graze = Graze();
    // The body pulls back 16 points and is at rest again by 0.46 s, so the clip itself carries the
    // bull nowhere. Blow 1 is sent at 0.4 s, when the head is fully down.
    const Clip dash = Holding("Dash", 1)
                          .Call("Attacking", 0)
                          .Turn("Body/Head", {{0, 0}, {0.4f, 22}, {0.9f, 22}, {1, 0}})
                          .Move("Body", {{0, {}}, {0.38f, Points(16, 0)}, {0.46f, {}}, {1, {}}})
                          .Call("SendAttack", 0.4f, {.Int = 1})
                          .Call("Stop", 0.8f);
    const Blow blows[] = {{0, butt}, {1, dash}, {2, graze}};
    auto& bull = BuildCattle<Bull, AiBull>("Bull", "monster/bull_head", {-56, 65}, 120, blows);
    bull.DashRange = Reach(bull.Owner(), "DashRange", {2.4f, 0.8f}, {-1.3f, 0.4f});
    bull.HornRange = Reach(bull.Owner(), "HornRange", {0.4f, 0.4f}, {-0.75f, 0.6f});
    bull.FightingSides = FightingBulls();
    return bull.Owner();
}

Object& BuildCalf() {
    constexpr FigurePart kParts[] = {
        {"Hind Leg", "monster/cattle_leg", {24, 22}, 0, 0},
        {"Front Leg", "monster/cattle_leg", {2, 22}, 0, 0},
        {"Body", "monster/calf_body", {0, 38}, 0, 1},
    };
    constexpr host::Vec2 kSize{0.55f, 0.45f};
    auto& calf = BuildLightCreature<BullKid>({"BullKid", kSize, 100, kParts, CalfMoves()});
    calf.Shape->Owner().Layer = CreatureUtility::LayerRolling;
    // Half of kSize.y, here 0.225, keeps the range at mid-height if the size changes.
    calf.NuzzleRange = Reach(calf.Owner(), "NuzzleRange", {0.5f, 0.5f}, {0.35f, kSize.y / 2});
    return calf.Owner();
}

}  // namespace content::wild
