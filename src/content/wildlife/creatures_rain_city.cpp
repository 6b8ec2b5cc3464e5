/*
 * Builds the game objects of the poppy, the leafhopper and several flying animals. Each build
 * function lists picture parts and passes them, with a size, health and an animator plan, to a
 * shared builder, then fills in the species' fields. Clips reach parts and extra children, such as
 * the sting or the glow, by path from the figure, so the names in the part lists and in the clips
 * must agree. Several species share one plan: the firefly flies with the mosquito's clips and the
 * sniper fly with the fairy's.
 */
#include "content/wildlife/creature_parts.h"
#include "host/sound/source.h"
#include "tables/cuisine_items/ingredient_datas.h"
#include "wildlife/droppers.h"
#include "wildlife/flying_ribbons.h"
#include "wildlife/poppy.h"
#include "wildlife/ribbons.h"

// Animals of the rainy city, and related animals that live elsewhere.
namespace content::wild {

using host::AnimatorPlan;
using host::Clip;
using host::KeepClip;
using host::Object;
using host::Vec2;
using host::When;
using namespace redev::quastel;

namespace {

// Makes a child that emits `count` particles in one burst: the steady rate is 0, so the burst is
// all that appears. The child is switched off before its effect is returned, so it stays still
// until something activates it.
redev::Fx& AddBurst(Object& parent, std::string_view name, std::string_view picture, int count) {
    Object& object = Child(parent, name);
    auto& burst = object.Add<host::Particles>();
    burst.Image = host::FindPicture(picture);
    burst.Rate = 0;
    burst.Burst = count;
    burst.Duration = 0.1f;
    burst.Life = {0.2f, 0.4f};
    burst.Speed = {0.8f, 2};
    burst.Direction = {0, 360};
    burst.Size = {0.5f, 0.9f};
    burst.Order = 30;
    object.SetActive(false);
    return object.Add<redev::Fx>();
}

const AnimatorPlan* PoppyMoves() {
    // A poppy that leaves the dead state comes back through this clip, so it hides the larva again
    // at time 0. Without that key the larva shown by the wilt clip could stay visible.
    const Clip* bud = KeepClip(Clip("Poppy bud")
                                   .Lasts(0.4f)
                                   .Scale("Body/Head", {{0, {0.5f, 0.6f}}, {0.4f, {1, 1}}})
                                   .Switch("Larva", {{0, false}}));
    // The head turns against the body: at time 0 the body is at -3 and the head at 6 relative to
    // it, a net tilt of 3. The keys at 0 and 2.2 are equal, so the loop has no jump.
    const Clip* bloom =
        KeepClip(Clip("Poppy bloom")
                     .Loops()
                     .Turn("Body", {{0, -3}, {1.1f, 3}, {2.2f, -3}})
                     .Turn("Body/Head", {{0, 6}, {1.1f, -6}, {2.2f, 6}})
                     .Scale("Body/Head", {{0, {1, 1}}, {1.1f, {1.04f, 0.96f}}, {2.2f, {1, 1}}}));
    // The feet swing in opposite phase. At 0 the left foot is at -20 and the right at 25, at 0.2
    // they have changed places, and at 0.4 the step starts again.
    const Clip* walk = KeepClip(Clip("Poppy walk")
                                    .Loops()
                                    .Turn("Left Foot", {{0, -20}, {0.2f, 25}, {0.4f, -20}})
                                    .Turn("Right Foot", {{0, 25}, {0.2f, -20}, {0.4f, 25}})
                                    .Turn("Body", {{0, 5}, {0.2f, 11}, {0.4f, 5}})
                                    .Turn("Body/Head", {{0, -12}, {0.2f, 2}, {0.4f, -12}}));
    // The larva appears at 0.3 seconds, while the stem is still falling, and stays on after the
    // clip has reached its last pose at 0.9.
    const Clip* wilt = KeepClip(Dead("Poppy")
                                    .Lasts(0.9f)
                                    .Turn("Body", {{0, 0}, {0.5f, 30}, {0.9f, 74}})
                                    .Turn("Body/Head", {{0, 0}, {0.4f, 60}, {0.9f, 30}})
                                    .Scale("Body/Head", {{0, {1, 1}}, {0.9f, {0.85f, 0.8f}}})
                                    .Switch("Larva", {{0, false}, {0.3f, true}}));
    constexpr float kFade = 0.12f;
    AnimatorPlan plan("Poppy");
    plan.Bool("Dead");
    plan.Bool("Bloom");
    plan.Bool("Moving");
    // Opening needs two things: the 0.4 second bud clip must reach its end, and the Bloom flag
    // must be set. Until then the poppy stays a bud.
    plan.State("Bud", bud).GoAtEnd("Bloom", 0, {When::Is("Bloom")});
    plan.State("Bloom", bloom).Go("Walk", {When::Is("Moving")}, kFade);
    plan.State("Walk", walk).Go("Bloom", {When::IsNot("Moving")}, kFade);
    plan.State("Dead", wilt).Go("Bud", {When::IsNot("Dead")});
    // Death can interrupt each of the other states. The way back is the transition from Dead to
    // Bud, taken when the flag is cleared.
    plan.FromAny("Dead", {When::Is("Dead")});
    return host::KeepPlan(plan);
}

// Returns a clip in which the wings move up and down.
Clip Flapping(std::string_view name, float beat) {
    // The far wing makes the same beat 30 degrees lower: 26 becomes -4 and -34 becomes -64. With a
    // beat of 0.1 the wings reach the far end at 0.05 and are back at 0.1, where the loop restarts
    // without a jump.
    return Clip(name)
        .Loops()
        .Turn("Body/Wing", {{0, 26}, {beat / 2, -34}, {beat, 26}})
        .Turn("Body/Far Wing", {{0, -4}, {beat / 2, -64}, {beat, -4}});
}

// --- Wasps and the king of fireflies ---

const AnimatorPlan* StingerMoves(std::string_view name, Clip flies, Clip stings, Clip dead) {
    // The sting does harm only in the window from just after the strike delay to 0.58 seconds. The
    // clips passed in last 0.75 and 0.85 seconds, so the sting is off again before they end. A
    // shorter clip would need another end time.
    stings = Warning(std::move(stings)).Switch("Sting", kStrikeDelay + 0.02f, 0.58f);
    // The flying and dead clips set the remains to opposite states at time 0, so an animal that
    // returns from Dead to Fly hides them again.
    flies.Switch("Remains", {{0, false}});
    dead.Switch("Remains", {{0, true}});
    AnimatorPlan plan(name);
    plan.Bool("Die");
    plan.State("Fly", KeepClip(flies));
    // No transition in this plan leads into Sting, so it has to be started by its name from
    // outside the plan. It then returns to Fly by itself.
    plan.State("Sting", KeepClip(stings)).GoAtEnd("Fly");
    plan.State("Dead", KeepClip(dead)).Go("Fly", {When::IsNot("Die")});
    plan.FromAny("Dead", {When::Is("Die")});
    return host::KeepPlan(plan);
}

const AnimatorPlan* WaspMoves() {
    return StingerMoves(
        "FlyRibbon", Flapping("Wasp flies", 0.1f).Turn("Body", {{0, -4}, {0.1f, -4}}),
        Flapping("Wasp stings", 0.05f)
            .Lasts(0.75f)
            .Turn("Body",
                  {{0, -4}, {0.12f, -75}, {kStrikeDelay, -90}, {0.48f, -140}, {0.56f, -140}, {0.75f, -4}})
            .Move("Body", {{0, Points(0, 26)},
                           {0.12f, Points(14, 40)},
                           {kStrikeDelay, Points(20, 44)},
                           {0.48f, Points(-54, 16)},
                           {0.56f, Points(-50, 16)},
                           {0.75f, Points(0, 26)}}),
        Dead("Wasp")
            .Lasts(0.4f)
            .Turn("Body", {{0, 0}, {0.4f, 172}})
            .Turn("Body/Wing", {{0, 0}, {0.4f, 50}})
            .Turn("Body/Far Wing", {{0, 0}, {0.4f, -60}}));
}

// Makes the clips of the king of the fireflies, who flies and thrusts with his candle.
const AnimatorPlan* KingMoves(Vec2 middle) {
    // Each key is an offset from `middle`, so the thrust follows the body's resting place if the
    // caller changes it. The king draws back 24 points and then goes to -40, a thrust of 64. The
    // arm turns with the body and adds its own angle: -16 and -28 give -44 before the strike.
    return StingerMoves(
        "DeadFireFly_Big", Flapping("King flies", 0.14f),
        Flapping("King thrusts", 0.07f)
            .Lasts(0.85f)
            .Turn("Body", {{0, 0}, {0.2f, -16}, {kStrikeDelay, -16}, {0.5f, 16}, {0.6f, 16}, {0.85f, 0}})
            .Turn("Body/Arm", {{0, 0}, {0.2f, -28}, {kStrikeDelay, -28}, {0.5f, 20}, {0.85f, 0}})
            .Move("Body", {{0, middle},
                           {0.2f, middle + Points(20, 8)},
                           {kStrikeDelay, middle + Points(24, 10)},
                           {0.5f, middle + Points(-40, -6)},
                           {0.6f, middle + Points(-38, -6)},
                           {0.85f, middle}}),
        Dead("King").Lasts(0.5f).Turn("Body", {{0, 0}, {0.5f, 165}}).Turn("Body/Wing", {{0, 0}, {0.5f, 40}}));
}

// --- Mosquitoes and fireflies ---

constexpr Vec2 kAloft = Points(0, 34);

// Glide and Flap alternate with one flag, while the bite is started by its state name from outside
// the plan and ends in Glide. BuildGnat uses this plan for each species it builds, so their bodies
// must rest at `kAloft`.
const AnimatorPlan* MosquitoMoves() {
    const Clip* glide = KeepClip(Flapping("Mosquito glides", 0.16f));
    // One beat takes 0.07 seconds but the clip lasts 0.14, so the callback comes once for every
    // two wing beats.
    const Clip* flap = KeepClip(Flapping("Mosquito flaps", 0.07f).Lasts(0.14f).Call("Callback", 0.05f));
    // The body draws back 28 points until the strike delay and is 32 points in front of its
    // resting place at 0.48. The sting goes on just after the delay and off at 0.56, before the
    // body has returned. The callbacks continue during the bite at uneven times, because the flap
    // clip isn't playing then.
    const Clip* bite =
        KeepClip(Warning(Flapping("Mosquito bites", 0.05f))
                     .Lasts(0.75f)
                     .Turn("Body", {{0, 0}, {0.14f, -38}, {kStrikeDelay, -44}, {0.48f, 26}, {0.75f, 0}})
                     .Move("Body", {{0, kAloft},
                                    {0.14f, kAloft + Points(22, 12)},
                                    {kStrikeDelay, kAloft + Points(28, 15)},
                                    {0.48f, kAloft + Points(-32, -8)},
                                    {0.56f, kAloft + Points(-28, -8)},
                                    {0.75f, kAloft}})
                     .Switch("Sting", kStrikeDelay + 0.02f, 0.56f)
                     .Call("Callback", 0.02f)
                     .Call("Callback", 0.3f)
                     .Call("Callback", 0.6f));
    const Clip* dead = KeepClip(Dead("Mosquito")
                                    .Lasts(0.3f)
                                    .Turn("Body", {{0, 0}, {0.3f, 175}})
                                    .Turn("Body/Wing", {{0, 0}, {0.3f, 60}})
                                    .Turn("Body/Far Wing", {{0, 0}, {0.3f, -70}}));
    AnimatorPlan plan("SimpleRibbon");
    // The flag's spelling is repeated in both conditions below. Rename it in all of these places
    // at once, and wherever the flag is set.
    plan.Bool("Flaping");
    plan.Bool("Die");
    plan.State("Glide", glide).Go("Flap", {When::Is("Flaping")});
    plan.State("Flap", flap).Go("Glide", {When::IsNot("Flaping")});
    plan.State("SimpleRibbonAttack", bite).GoAtEnd("Glide");
    plan.State("Dead", dead).Go("Glide", {When::IsNot("Die")});
    plan.FromAny("Dead", {When::Is("Die")});
    return host::KeepPlan(plan);
}

// The wings are beside the body in the figure and not under it, so body turns don't move them. The
// left wing uses the right wing's angles with the sign changed, which makes the beat symmetric.
const AnimatorPlan* FairyMoves() {
    const auto flapping = [](std::string_view name, float beat) {
        return Clip(name)
            .Loops()
            .Turn("Right Wing", {{0, 18}, {beat / 2, -24}, {beat, 18}})
            .Turn("Left Wing", {{0, -18}, {beat / 2, 24}, {beat, -18}});
    };
    const Clip* glide = KeepClip(flapping("Fairy glides", 0.5f));
    const Clip* flap = KeepClip(flapping("Fairy flaps", 0.16f).Call("Callback", 0.08f));
    // The glow grows from 0.05 to 0.4 and goes out at 0.38 seconds, the same moment as the
    // numbered callback. Move these times together, or the glow no longer ends with the shot.
    const Clip* shoot = KeepClip(
        flapping("Fairy shoots", 0.16f)
            .Lasts(0.64f)
            .Turn("Body", {{0, 0}, {0.3f, -16}, {0.4f, 18}, {0.64f, 0}})
            .Scale("Body", {{0, {1, 1}}, {0.3f, {1.1f, 0.9f}}, {0.4f, {0.95f, 1.05f}}, {0.64f, {1, 1}}})
            .Switch("Glow", 0, 0.38f)
            .Scale("Glow", {{0, {0.05f, 0.05f}}, {0.38f, {0.4f, 0.4f}}})
            .Call("Callback", 0.05f)
            .Call("Callback", 0.25f)
            .Call("CallbackWithNumber", 0.38f, {.Int = 0})
            .Call("Callback", 0.45f));
    AnimatorPlan plan("RedRibbon");
    plan.Bool("Flaping");
    plan.Bool("Die");
    plan.Trigger("Attack");
    plan.State("Glide", glide).Go("Flap", {When::Is("Flaping")});
    plan.State("Flap", flap).Go("Glide", {When::IsNot("Flaping")});
    plan.State("Attack", shoot).GoAtEnd("Glide");
    // The attack can start from gliding or flapping. It ends in Glide, and if the flapping flag is
    // still set, the animal goes on to Flap from there.
    plan.FromAny("Attack", {When::Is("Attack")});
    return host::KeepPlan(plan);
}

}  // namespace

// The clips of PoppyMoves turn the feet, the body and the head by these part names. The head is a
// child of the body, so its position is relative to the body and it falls with the stem when the
// poppy wilts.
Object& BuildPoppy() {
    constexpr FigurePart kParts[] = {
        {"Right Foot", "monster/poppy_foot", {10, 15}, 0, 0},
        {"Left Foot", "monster/poppy_foot", {-9, 14}, 0, 1},
        {"Body", "monster/poppy_body", {0, 13}, 0, 2},
        {"Body/Head", "monster/poppy_head", {-1, 46}, 0, 3},
    };
    auto& poppy = BuildLightCreature<Poppy>({"Poppy", {0.5f, 0.8f}, 100, kParts, PoppyMoves()});
    poppy.Stem = &pellorin::IngredientDatas::PoppyFruit;
    poppy.Flower = &pellorin::IngredientDatas::PoppyFlower;
    // The name Larva must match the child that the bud and wilt clips switch. It is placed at 0.4,
    // half of the poppy's height of 0.8.
    AddRemains(poppy.Owner(), "Larva", {0, 0.4f}, pellorin::IngredientDatas::RedRibbonLarva);
    return poppy.Owner();
}

// --- Flying animals ---

namespace {

// Builds a light creature and then changes the layer of its collision shape. Callers choose the
// brain and the sight area: stingers take `CorpseEater`, and shooters see an area of 5 by 3
// instead of the default 4 by 1.2.
template <class Species, class Brain = BasicAI_mod>
Species& BuildFlyer(const Build& build, Vec2 sight = {4, 1.2f}) {
    auto& flyer = BuildLightCreature<Species, Brain>(build, sight);
    // In this layer a flying animal doesn't push others.
    flyer.Shape->Owner().Layer = CreatureUtility::LayerRolling;
    return flyer;
}

// Adds a sting with a sound, which plays each time that a clip switches the sting on.
void AddHeardSting(Object& figure, std::string_view species, Vec2 size, Vec2 middle) {
    Object& sting = AddSting(figure, size, middle, 5, 1).Owner();
    // The event's path contains the species name, so "FireFly" gives
    // "event:/FireFly/Melee_0_Swing". Renaming a species also changes which sound is asked for.
    sting.Add<host::SoundEmitter>().Event = "event:/" + std::string(species) + "/Melee_0_Swing";
    // The sting starts off, so that it neither sounds nor hurts before a clip switches it on.
    sting.SetActive(false);
}

// Builds an animal that rises before it stings. It stings targets that are `ahead` units in front of it.
Object& BuildStinger(const Build& build, float ahead, pellorin::Ingredient3* remains = nullptr) {
    auto& stinger = BuildFlyer<FlyRibbon, CorpseEater>(build);
    const Vec2 middle{0, build.Size.y / 2};
    // The range is at plus `ahead` on the creature, but the sting is at minus `ahead` in the
    // figure, where forward is negative x, as in the lunges of the clips. For the wasp that gives
    // 0.55 and -0.55.
    stinger.StingRange = AddBlowArea(stinger.Owner(), "StingRange", {0.5f, 0.7f}, {ahead, middle.y});
    Object& figure = *stinger.Owner().Find("Face/Figure");
    // Tall animals get a fixed sting, and small ones a sting in proportion. The king, 0.85 high,
    // gets 0.5 by 0.4. The wasp, 0.4 high, gets 80 percent of its size, 0.4 by 0.32.
    const Vec2 sting = build.Size.y > 0.5f ? Vec2{0.5f, 0.4f} : build.Size * 0.8f;
    AddHeardSting(figure, build.Species, sting, {-ahead, middle.y - 0.05f});
    AddWarning(figure, Points(16, 12));
    // Remains are optional: the king passes his tail, and the wasp passes nothing and gets no such
    // child.
    if (remains) {
        AddRemains(stinger.Owner(), "Remains", middle, *remains);
    }
    return stinger.Owner();
}

// Builds a mosquito. It has only one point of health, so every hit kills it.
Object& BuildGnat(std::string_view name, Vec2 size, std::span<const FigurePart> parts,
                  pellorin::Ingredient3& remains) {
    auto& gnat = BuildFlyer<SimpleRibbon>({name, size, 1, parts, MosquitoMoves()});
    Object& creature = gnat.Owner();
    Object& figure = *creature.Find("Face/Figure");
    gnat.RigidController = creature.Add<RigidController>();
    gnat.RigidController->Rigidbody = gnat.Rigidbody;
    // The receiver of the clips' callbacks is on the figure, the object from which the clip paths
    // start, and not on the creature itself.
    gnat.Events = figure.Add<redev::AnimationEvent>();
    gnat.BiteRange = AddBlowArea(creature, "BiteRange", {0.6f, 0.6f}, {0.3f, size.y / 2});
    AddHeardSting(figure, name, {0.5f, 0.4f}, {-0.35f, size.y / 2});
    AddWarning(figure, kAloft + Points(6, 42));
    // Only the address is kept, so the ingredient must live longer than the creature. No remains
    // child is added to the figure here, unlike for the stingers.
    gnat.Remains = &remains;
    gnat.HitFx = AddBurst(creature, "HitFx", "fx/hit", 1);
    gnat.DeadFx = AddBurst(creature, "DeadFx", "fx/dust", 6);
    return creature;
}

// Builds an animal that flutters and shoots. When it dies, it leaves one of two ingredients.
Object& BuildShooter(const Build& build, pellorin::Ingredient3& one, pellorin::Ingredient3& other) {
    auto& shooter = BuildFlyer<RedRibbon>(build, {5, 3});
    Object& creature = shooter.Owner();
    // The glow is an ordinary part and would be visible from the start. It is hidden here until
    // the shooting clip switches it on.
    creature.Find("Face/Figure/Glow")->SetActive(false);
    shooter.Events = creature.Find("Face/Figure")->Add<redev::AnimationEvent>();
    // The area reaches 2.2 units to each side. Its middle is 0.8 below the creature's origin, so
    // it covers heights from -2.2 to 0.6 and mostly finds targets under the animal.
    shooter.ShotRange = AddBlowArea(creature, "ShotRange", {4.4f, 2.8f}, {0, -0.8f});
    shooter.Remains = {&one, &other};
    shooter.DeadFx = AddBurst(creature, "DeadFx", "fx/dust", 8);
    // The three bullets are made together with the creature and kept in its list, all with the
    // same damage.
    for (int i = 0; i < 3; ++i) {
        shooter.Bullets.Instances.emplace_back(AddBullet(creature, DamageTypes::OfMass(6)));
    }
    return creature;
}

}  // namespace

// The far wing has order 0, the body 1 and the near wing 2, so the body is drawn between its
// wings.
Object& BuildWasp() {
    constexpr FigurePart kParts[] = {
        {"Body", "monster/wasp_body", {0, 26}, 0, 1},
        {"Body/Far Wing", "monster/wasp_wing", {8, 12}, -30, 0},
        {"Body/Wing", "monster/wasp_wing", {-3, 10}, 0, 2},
    };
    return BuildStinger({"FlyRibbon", {0.5f, 0.4f}, 10, kParts, WaspMoves()}, 0.55f);
}

Object& BuildKingOfFireflies() {
    constexpr Vec2 kMiddle{0, 60};
    constexpr FigurePart kParts[] = {
        {"Body", "monster/DeadFireFly_Big_body", kMiddle, 0, 1},
        {"Body/Far Wing", "monster/DeadFireFly_Big_farwing", {12, 37}, 0, 0},
        {"Body/Wing", "monster/DeadFireFly_Big_wing", {25, 10}, 0, 2},
        {"Body/Arm", "monster/DeadFireFly_Big_arm", {-29, -4}, 0, 3},
    };
    // The part list takes `kMiddle` in points, but clips need it converted by `Points`. Using one
    // constant for both keeps the king's body in place when he changes from flying to thrusting.
    Object& king =
        BuildStinger({"DeadFireFly_Big", {0.7f, 0.85f}, 20, kParts, KingMoves(Points(kMiddle.x, kMiddle.y))},
                     0.7f, &pellorin::IngredientDatas::FireFlyKingTail);
    // The warning is at the candle, because the king strikes with the candle and not with his tail.
    king.Find("Face/Figure/Sign")->SetLocalPosition(Points(-16, 112));
    return king;
}

Object& BuildMosquito() {
    constexpr FigurePart kParts[] = {
        {"Body", "monster/mosquito_body", {0, 34}, 0, 1},
        {"Body/Far Wing", "monster/mosquito_wing", {6, 8}, -30, 0},
        {"Body/Wing", "monster/mosquito_wing", {-2, 6}, 0, 2},
    };
    return BuildGnat("SimpleRibbon", {0.4f, 0.35f}, kParts,
                     pellorin::IngredientDatas::SimpleRibbonItemToDrop);
}

// The shared clips move only the body and the two wings. The cord has no keys of its own and hangs
// from the body, so it follows each turn and lunge. In food_web.cpp this name is a breed of
// SimpleRibbon, so both have the same side.
Object& BuildFirefly() {
    constexpr FigurePart kParts[] = {
        {"Body", "monster/FireFly_body", {0, 34}, 0, 2},
        {"Body/Far Wing", "monster/FireFly_farwing", {6, 21}, 0, 0},
        {"Body/Cord", "monster/FireFly_cord", {0, -27}, 0, 1},
        {"Body/Wing", "monster/FireFly_wing", {13, 8}, 0, 3},
    };
    return BuildGnat("FireFly", {0.4f, 0.45f}, kParts, pellorin::IngredientDatas::DeadFireFly);
}

Object& BuildLeafhopper() {
    constexpr FigurePart kParts[] = {
        {"Body", "monster/hopper_body", {}, 0, 0},
        {"Body/Leg", "monster/hopper_leg", {9, 13}, 0, 1},
    };
    // The clip starts with the body 10 points forward and tilted by 24 degrees, and eases it back
    // to rest at 0.4 seconds, which is also the clip's length.
    const Clip suck = Holding("Suck", 0.4f)
                          .Turn("Body", {{0, 24}, {0.2f, 20}, {0.4f, 0}})
                          .Move("Body", {{0, Points(-10, 0)}, {0.4f, {}}});
    const Blow blows[] = {{0, suck}};
    constexpr host::Vec2 kSize{0.42f, 0.3f};
    auto& hopper = BuildCreature<Ribbon>({"Ribbon", kSize, 20, kParts, Moves("Ribbon", kSize, blows)});
    hopper.Nutrition = FoodOf(pellorin::IngredientDatas::PoppyFlower);
    hopper.Wing = &pellorin::IngredientDatas::WholeGreenRibbon;
    // Keeping this address is possible because `SideOf` returns a reference to a side that lives
    // until the program ends. It throws if the name is missing from the tables in food_web.cpp.
    hopper.BreedingTargets = {&SideOf("Poppy")};
    hopper.SuckRange = AddBlowArea(hopper.Owner(), "SuckRange", {0.4f, 0.4f}, {-0.3f, kSize.y / 2});
    return hopper.Owner();
}

// Both wings use one picture, at 4 and -4 points from the middle, and the last value of the left
// wing mirrors it. The body's higher order puts it in front of them.
Object& BuildFairy() {
    constexpr FigurePart kParts[] = {
        {"Right Wing", "monster/fairy_wing", {4, 42}, 0, 0},
        {"Left Wing", "monster/fairy_wing", {-4, 42}, 0, 0, true},
        {"Body", "monster/fairy_body", {0, 40}, 0, 1},
        {"Glow", "fx/glow", {0, 36}, 0, 2},
    };
    return BuildShooter({"RedRibbon", {0.36f, 0.6f}, 10, kParts, FairyMoves()},
                        pellorin::IngredientDatas::RedRibbonWing, pellorin::IngredientDatas::RibbonPowder);
}

// This figure is animated by FairyMoves, so it must keep the part names Body, Left Wing, Right
// Wing and Glow. The leg and the tube follow the body. The glow isn't under the body, so it stays
// at its place in front while the body rocks during a shot.
Object& BuildSniperFly() {
    constexpr FigurePart kParts[] = {
        {"Right Wing", "monster/SniperFly_farwing", {6, 57}, 0, 0},
        {"Body", "monster/SniperFly_body", {0, 40}, 0, 2},
        {"Body/Leg", "monster/SniperFly_leg", {0, -13}, 0, 1},
        {"Body/Tube", "monster/SniperFly_tube", {-14, 2}, 0, 3},
        {"Left Wing", "monster/SniperFly_wing", {23, 46}, 0, 4},
        {"Glow", "fx/glow", {-62, 42}, 0, 5},
    };
    return BuildShooter({"SniperFly", {0.5f, 0.5f}, 10, kParts, FairyMoves()},
                        pellorin::IngredientDatas::LaserEyeball, pellorin::IngredientDatas::LaserEyeHand);
}

}  // namespace content::wild
