/*
 * Builds the templates of the snail, the two fish, the tadpole and the tree person. Each builder
 * gets a basic creature from a shared helper, finds its parts by path below "Face/Figure" and then
 * adds ranges, marks and food. The snail has its own animator plan, in which pain and hits can
 * interrupt what it does, and its origin is moved from the ground to its middle at the end. The
 * swimmers share one plan and one builder, while the tree person passes a single blow to the
 * general plan. Clips call methods by name at fixed times, so those times must follow the movement
 * that they belong to.
 */
#include "content/wildlife/creatures_camp.h"

#include "content/wildlife/creature_parts.h"
#include "tables/cuisine_items/ingredient_datas.h"
#include "wildlife/droppers.h"
#include "wildlife/plants.h"
#include "wildlife/snail.h"
#include "wildlife/swimmers.h"

namespace content::wild {

using host::AnimatorPlan;
using host::Clip;
using host::Object;
using host::Vec2;
using host::When;
using namespace redev::quastel;

// --- Snail ---

namespace {

constexpr std::string_view kSlug = "Body/Slug";
constexpr Vec2 kWhole{1, 1};
constexpr Vec2 kAfloat{0, 0.14f};  // offset from a swimming animal's position to its middle

Clip Hides(std::string_view name, float until) {
    constexpr Vec2 kInScale{0.15f, 0.3f};
    return Clip(name)
        .Switch(kSlug, {{0, true}, {0.12f, false}, {until, true}})
        .Scale(kSlug, {{0, kWhole}, {0.12f, kInScale}, {until, kInScale}, {until + 0.25f, kWhole}});
}

// Builds the clips first and then the states and transitions that choose between them.
const AnimatorPlan* SnailMoves() {
    const Clip* idle = host::KeepClip(
        Clip("Snail idle").Loops().Scale(kSlug, {{0, kWhole}, {0.9f, {0.97f, 1.04f}}, {1.8f, kWhole}}));
    const Clip* crawl =
        host::KeepClip(Clip("Snail crawl")
                           .Loops()
                           .Scale(kSlug, {{0, kWhole}, {0.35f, {1.12f, 0.92f}}, {0.7f, kWhole}})
                           .Turn("Body", {{0, 0}, {0.35f, -4}, {0.7f, 0}}));
    // The slug is at (0, -4) in its shell and each key repeats that -4, because Move sets
    // positions and not offsets. The slug is drawn back to x = 18 and shoots out to x = -24 at
    // 0.48 seconds, with SendAttack just before. Release comes at 0.83, shortly before the clip
    // ends at 0.85; a later time than the end would never be reached.
    const Clip* bite =
        host::KeepClip(Warning(Clip("Snail bite"))
                           .Lasts(0.85f)
                           .Move(kSlug, {{0, Points(0, -4)},
                                         {0.2f, Points(16, -4)},
                                         {kStrikeDelay, Points(18, -4)},
                                         {0.48f, Points(-24, -4)},
                                         {0.64f, Points(-20, -4)},
                                         {0.85f, Points(0, -4)}})
                           .Turn("Body", {{0, 0}, {0.2f, -22}, {kStrikeDelay, -26}, {0.48f, 12}, {0.85f, 0}})
                           .Call("SendAttack", 0.47f, {.Int = 0})
                           .Call("Release", 0.83f));
    // The slug is pressed down twice, at 0.15 and 0.45 seconds, and Release follows just before
    // the end.
    const Clip* chew = host::KeepClip(
        Clip("Snail chew")
            .Lasts(0.6f)
            .Scale(kSlug,
                   {{0, kWhole}, {0.15f, {1, 0.88f}}, {0.3f, kWhole}, {0.45f, {1, 0.88f}}, {0.6f, kWhole}})
            .Call("Release", 0.58f));
    // The calls follow the slug's movement in Hides: HidingComplete when it has disappeared at
    // 0.12, StopHiding when it comes out at 1.9, and Release at 2.15 when it is whole again. When
    // one of these times changes, the matching call must change too.
    const Clip* hide = host::KeepClip(Hides("Snail hides", 1.9f)
                                          .Lasts(2.2f)
                                          .Scale("Body", {{0, {0.85f, 1.12f}}, {0.2f, kWhole}})
                                          .Call("HidingComplete", 0.12f)
                                          .Call("StopHiding", 1.9f)
                                          .Call("Release", 2.15f));
    // The slug would come out after 60 seconds, but the clip lasts 0.5, so it stays inside. The
    // shell turns by about half a circle, which would put it below its own base; the lift of 0.37,
    // a little less than the snail's height of 0.4, brings it back onto the ground.
    const Clip* dead = host::KeepClip(Hides("Snail dead", 60)
                                          .Lasts(0.5f)
                                          .Turn("Body", {{0, 0}, {0.35f, -186}, {0.5f, -178}})
                                          .Move("Body", {{0, {}}, {0.18f, {0, 0.6f}}, {0.35f, {0, 0.37f}}}));

    AnimatorPlan plan("Snail");
    for (const char* flag : {"Moving", "Bite", "Dead", "Die"}) {
        plan.Bool(flag);
    }
    plan.Trigger("Hurt");
    plan.Trigger("Hit");
    constexpr float kFade = 0.1f;
    // Idle and Crawl blend into each other during 0.1 seconds, but a bite starts without a blend,
    // so that its timed warning is seen from the beginning.
    plan.State("Idle", idle).Go("Bite", {When::Is("Bite")}).Go("Crawl", {When::Is("Moving")}, kFade);
    plan.State("Crawl", crawl).Go("Bite", {When::Is("Bite")}).Go("Idle", {When::IsNot("Moving")}, kFade);
    // Biting, chewing and hiding run to their end and then return to Idle, from where the flags
    // decide again. A Bite flag that is still set starts the next bite.
    plan.State("Bite", bite).GoAtEnd("Idle", kFade);
    plan.State("Chew", chew).GoAtEnd("Idle", kFade);
    plan.State("Hide", hide).GoAtEnd("Idle", kFade);
    plan.State("Dead", dead).Go("Idle", {When::IsNot("Dead")});
    plan.FromAny("Dead", {When::Is("Dead")});
    // Both triggers are ignored while the snail is dead. Without the second condition, a hit on
    // the dead body would pull it out of the Dead state and show the slug again.
    plan.FromAny("Hide", {When::Is("Hurt"), When::IsNot("Dead")});
    plan.FromAny("Chew", {When::Is("Hit"), When::IsNot("Dead")});
    return host::KeepPlan(plan);
}

// Adds slime on the ground beside the snail.
void AddSlime(Snail& snail) {
    constexpr int kOrderBelowCreatures = 3;
    Object& slime = PlaceProp("monster/slime", {}, kOrderBelowCreatures, 0, &snail.Owner());
    slime.SetName("Slime");
    // The slime lies at positive x, which is behind the snail, since it bites towards negative x.
    slime.SetLocalPosition({0.9f, 0});
    slime.Layer = BattleManager::AttackerLayer;
    auto& reach = slime.Add<host::BoxCollider>();
    reach.Size = {0.5f, 0.16f};
    // The offset is half of the height of 0.16, so the collider stands on the slime's base and
    // doesn't reach below it.
    reach.Offset = {0, 0.08f};
    reach.IsTrigger = true;
    slime.Add<Slime>().LaidBy = snail;
}

// Creates four strips below one "Trail" object and gives them to DraggingTrail, which the snail
// keeps for later use.
void AddTrail(Snail& snail) {
    constexpr int kStrips = 4;
    Object& trail = Child(snail.Owner(), "Trail");
    auto& strips = trail.Add<DraggingTrail>();
    for (int i = 0; i < kStrips; ++i) {
        strips.Segments.emplace_back(PlaceProp("fx/slime_strip", {}, 1, 0, &trail));
    }
    snail.Trail = strips;
}

}  // namespace

// The order matters here: everything is first placed relative to the ground, and the loop at the
// end moves it down together.
Object& BuildSnail() {
    constexpr FigurePart kParts[] = {
        {"Body", "monster/snail_shell", {0, 4}, 0, 1},
        {"Body/Slug", "monster/snail_slug", {0, -4}, 0, 0},
        {"Body/Bolt", "monster/snail_bolt", {8, 34}, 0, 2},
    };
    // The height is twice kSnailMiddle, which is 0.4, so that the turning point really is in the
    // middle.
    constexpr Vec2 kSize{0.5f, 2 * kSnailMiddle};
    auto& snail = BuildCreature<Snail, Predator>({"Snail", kSize, 50, kParts, SnailMoves(), true});
    Object& creature = snail.Owner();
    Object& figure = *creature.Find("Face/Figure");
    figure.Add<SnailAnimationListener>().Owned = snail;
    AddWarning(figure, Points(-34, 44));
    snail.LightningMark = *figure.Find("Body/Bolt");
    // The mark must be off before the dropping component is added, because that component acts
    // when its object is switched on. Otherwise the snail could drop slime without having been
    // hurt.
    snail.LightningMark->SetActive(false);
    // This mark appears when the snail has lost much health. Then the snail also drops slime, which the hero
    // can pick up.
    snail.LightningMark->Add<OnEnableToDropItem>().ItemData =
        pellorin::IngredientDatas::SnailSlime.GetBackwardCapacity_ItemData();
    snail.Nutrition = FoodOf(pellorin::IngredientDatas::Guava);
    snail.BiteRange = AddBlowArea(creature, "BiteRange", {0.45f, 0.4f}, {-0.4f, 0.2f});
    Object& grip = Child(creature, "Grip", {0, kSnailMiddle});
    auto& around = grip.Add<host::CircleCollider>();
    // The circle's centre is 0.2 above the ground and its size adds 0.08 to that distance, so it
    // also reaches the surface that the snail sits on.
    around.Size = kSnailMiddle + 0.08f;
    around.IsTrigger = true;
    snail.Grip.StickChecker = around;
    AddSlime(snail);
    AddTrail(snail);
    // Moves the origin to the snail's middle by lowering the direct children by 0.2: the grip goes
    // from y = 0.2 to 0, the slime from 0 to -0.2. PlaceCreature adds the same 0.2 to the place,
    // so the snail still stands on the ground. A child that is added after this loop would be 0.2
    // too high.
    for (Object* part : creature.Children()) {
        part->SetLocalPosition(part->LocalPosition() - host::Vec3{0, kSnailMiddle});
    }
    return creature;
}

// --- Swimmers ---

namespace {

const AnimatorPlan* SwimmerMoves() {
    constexpr std::string_view kTail = "Body/Tail";
    // The last key equals the first, so the loop has no jump. For the swimming fish, the tail is
    // at -28 degrees at 0 seconds, at 28 at 0.175 and at -28 again at 0.35.
    const auto wags = [=](std::string_view name, float seconds, float degrees) {
        return host::KeepClip(
            Clip(name).Loops().Turn(kTail, {{0, -degrees}, {seconds / 2, degrees}, {seconds, -degrees}}));
    };
    // The body is pressed together while it draws back and is stretched when it shoots 26 points
    // the other way. Each position includes kAfloat; without it the fish would sink to its origin
    // during the bite.
    const Clip* bite = host::KeepClip(Warning(Clip("Fish bite"))
                                          .Lasts(0.75f)
                                          .Move("Body", {{0, kAfloat},
                                                         {0.2f, kAfloat + Points(18, 0)},
                                                         {kStrikeDelay, kAfloat + Points(22, 0)},
                                                         {0.48f, kAfloat - Points(26, 0)},
                                                         {0.75f, kAfloat}})
                                          .Scale("Body", {{0, kWhole},
                                                          {0.2f, {0.78f, 1.2f}},
                                                          {kStrikeDelay, {0.74f, 1.24f}},
                                                          {0.48f, {1.2f, 0.88f}},
                                                          {0.75f, kWhole}})
                                          .Call("Callback", 0.47f));
    AnimatorPlan plan("Fish");
    plan.Float("Speed");
    constexpr float kMinSwimSpeed = 0.6f;
    // Resting and swimming use the same speed limit of 0.6 and differ in the tail's movement,
    // which is slower and smaller at rest.
    plan.State("Rest", wags("Fish rests", 1.2f, 12)).Go("Swim", {When::Above("Speed", kMinSwimSpeed)}, 0.1f);
    plan.State("Swim", wags("Fish swims", 0.35f, 28)).Go("Rest", {When::Below("Speed", kMinSwimSpeed)}, 0.1f);
    // No transition of this plan leads to this state, so it has to be started by its name. At its
    // end the fish rests, and its speed decides whether it swims on.
    plan.State("SimpleFishBite", bite).GoAtEnd("Rest", 0.1f);
    return host::KeepPlan(plan);
}

// Builds the parts that fish and tadpoles have in common; the pictures, the tail's place and the
// health come from the caller.
template <class Species>
Species& BuildSwimmer(std::string_view name, std::string_view body, std::string_view tail, float tailPlace,
                      float health) {
    constexpr Vec2 kSize{0.42f, 0.28f};
    // Parts are given in points but kAfloat is in units, so it is converted. The tail is placed
    // relative to the body and needs no such offset.
    const FigurePart parts[] = {{"Body", body, kAfloat * host::kPointsPerUnit, 0, 1},
                                {"Body/Tail", tail, {tailPlace, 0}, 0, 0}};
    auto& swimmer = BuildLightCreature<Species>({name, kSize, health, parts, SwimmerMoves()}, {4, 1.6f});
    AddWarning(*swimmer.Owner().Find("Face/Figure"), kAfloat + Points(-20, 24));
    // The bite area is a fifth larger than the body in both directions and is raised by kAfloat,
    // like the picture.
    swimmer.BiteRange = AddBlowArea(swimmer.Owner(), "BiteRange", kSize * 1.2f, Vec2{0.25f, 0} + kAfloat);
    return swimmer;
}

Object& BuildFish(std::string_view name, std::string_view body, std::string_view tail, float health,
                  pellorin::Ingredient3& whole) {
    auto& fish = BuildSwimmer<SimpleFish>(name, body, tail, 22, health);
    Object& creature = fish.Owner();
    // The fish keeps the address of the item, so the item must live longer than the fish. The
    // callers pass entries of the ingredient table.
    fish.WholeFish = &whole;
    fish.Events = creature.Find("Face/Figure")->Add<redev::AnimationEvent>();
    auto& fx = creature.Add<DefensiveFx>();
    fx.Rigidbody = fish.Rigidbody;
    // The shaker is handed over: the fish's own reference becomes null. If both kept it, two
    // components could shake the same figure at a hit.
    fx.Shaker = std::exchange(fish.Shaker, nullptr);
    fx.Animator = fish.Animator;
    fx.Figure = creature.Find("Face/Figure/Body")->Get<host::Sprite>();
    fish.DefensiveFx = fx;
    return creature;
}

}  // namespace

Object& BuildSimpleFish() {
    return BuildFish("SimpleFish", "monster/fish_body", "monster/fish_tail", 30,
                     pellorin::IngredientDatas::WholeSimpleFish);
}

// This fish has twice the health of the simple one, 60 instead of 30, and its own pictures and
// food.
Object& BuildRedFish() {
    return BuildFish("SimpleFish_Red", "monster/fish_red_body", "monster/fish_red_tail", 60,
                     pellorin::IngredientDatas::WholeSimpleFish_Red);
}

Object& BuildTadpole() {
    auto& tadpole = BuildSwimmer<Tadpole>("Tadpole", "monster/tadpole_body", "monster/tadpole_tail", 16, 15);
    tadpole.Rigidbody->Drag = 6;  // the drag is high; otherwise the tadpole would get faster with each stroke
    return tadpole.Owner();
}

// --- Tree person ---

Object& BuildTreePerson() {
    constexpr FigurePart kParts[] = {
        {"Body", "monster/tree_body", {}, 0, 1},
        {"Body/Fruits", "monster/tree_fruits", {-2, 76}, 0, 2},
        {"Body/Arm", "monster/tree_arm", {20, 42}, 0, 3},
    };
    // The arm is raised to 150 degrees and then swings through 250 degrees in 0.15 seconds.
    // SendAttack at 0.48 comes just before the arm reaches its lowest point at 0.5.
    const Clip swing = Warning(Holding("Melee", 0.9f))
                           .Call("Attacking", 0)
                           .Turn("Body/Arm", {{0, 0}, {0.35f, 150}, {0.5f, -100}, {0.65f, -90}, {0.9f, 0}})
                           .Turn("Body", {{0, 0}, {0.35f, -9}, {0.5f, 12}, {0.9f, 0}})
                           .Call("SendAttack", 0.48f, {.Int = 0});
    const Blow blows[] = {{1, swing}};
    constexpr Vec2 kSize{0.42f, 0.8f};
    auto& tree = BuildCreature<TreePerson, Plant>(
        {"TreePerson", kSize, 90, kParts, Moves("TreePerson", kSize, blows)});
    Object& creature = tree.Owner();
    AddWarning(*creature.Find("Face/Figure"), Points(-22, 92));
    tree.Fruits = *creature.Find("Face/Figure/Body/Fruits");
    // The powder must be set before the next line puts it into the list of what the tree can eat;
    // in the other order the list would get an empty entry.
    tree.BonePowder = FoodOf("BonePowder");
    tree._canEat = {tree.BonePowder};
    tree.Nutrition = FoodOf("Sunlight");
    // The area reaches from 0.8 in front of the tree to 0.1 behind its middle, and from the ground
    // to its full height of 0.8.
    tree.SwingRange = AddBlowArea(creature, "SwingRange", {0.9f, 0.8f}, {-0.35f, 0.4f});
    return creature;
}

}  // namespace content::wild
