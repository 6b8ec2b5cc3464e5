/*
 * Builds the wild creatures and the objects that their fights need. PlaceCreature makes one
 * template per species on first use and places copies of it; each template joins a physical body,
 * trigger boxes, a paper figure and an animator plan shared in form by all species. The motor's
 * parameters choose the animation, and calls inside the clips report back when a jump, a hit or a
 * release is due. BuildOlderFights sets up the damage formula, the pool of dropped items and the
 * layer rules, while PlaceFirstWeapon leaves a stick that waits until it can be dropped.
 */
#include "content/creatures.h"

#include <span>

#include "combat/attack_formula.h"
#include "combat/defensive.h"
#include "combat/defensive_fx.h"
#include "combat/faction.h"
#include "combat/offensive.h"
#include "components/animation_event_listener.h"
#include "content/figure.h"
#include "host/animation/clip.h"
#include "host/base/log.h"
#include "host/drawing/camera.h"
#include "host/physics/physics.h"
#include "progress/user_status.h"
#include "tables/cuisine_items/ingredient_datas.h"
#include "tables/weapons/weapon_tables.h"
#include "wildlife/brain.h"
#include "wildlife/pipi_shrimp.h"
#include "wildlife/toad.h"
#include "world/drop_items.h"

namespace content {
namespace {

using host::AnimatorPlan;
using host::Clip;
using host::Object;
using host::Vec2;
using host::When;
using namespace redev::quastel;

Object& Child(Object& parent, std::string_view name, Vec2 place = {}) {
    Object& child = host::CreateObject(name, &parent);
    child.SetLocalPosition(place);
    return child;
}

// Clips and figures count in screen points.
constexpr Vec2 Points(float x, float y) {
    return Vec2{x, y} / host::kPointsPerUnit;
}

// A layer belongs to an object and not to a collider, so each sensor gets a child of its own. The
// offset moves that child, and the box stays centred on it.
host::BoxCollider& Sensor(Object& parent, std::string_view name, int layer, Vec2 size, Vec2 middle) {
    Object& object = Child(parent, name, middle);
    object.Layer = layer;
    auto& box = object.Add<host::BoxCollider>();
    box.Size = size;
    box.IsTrigger = true;
    return box;
}

// The two sides point at each other and at themselves, so a copy would still point into the object
// it was copied from. Use them only by reference.
struct Sides {
    Faction Hero{"Hero"}, Wild{"Wild"};

    Sides() {
        Hero._Enemies = {&Wild};
        Hero._Ally = {&Hero};
        Wild._Enemies = {&Hero};
        Wild._Ally = {&Wild};
    }
};

const Sides& TheSides() {
    // Built at the first call and kept until the program ends, so creatures can hold plain
    // pointers to a side.
    static const Sides sides;
    return sides;
}

// --- How they move ---

// What a creature does when it attacks; the number is its motor's "ActionOption".
struct Blow {
    int Option;
    // Only a reference: the clip must live until Moves has read it. Both builders keep theirs in
    // local variables for that long.
    const Clip& Played;
};

// The end of each clip that holds a creature up lets it go again.
Clip Holding(std::string_view name, float seconds) {
    // The call comes just before the end, while the state still plays: a clip of 0.5 seconds
    // releases at 0.48. If a flinch cuts off a blow before that, the hurt clip brings its own
    // release at 0.28.
    return Clip(name).Lasts(seconds).Call("ReleaseStuck", seconds - 0.02f);
}

// All of them breathe, bob along, crouch before they jump, flinch, and end on their backs.
const AnimatorPlan* Moves(std::string_view species, float height, std::span<const Blow> blows) {
    // Makes the plan for one species. Standing, walking and jumping lead into each other by
    // conditions, while death, flinching and blows can start from any state. Apart from death,
    // which lasts until "Die" is cleared, everything finds its way back to "Idle".
    const std::string name(species);
    const auto keep = [](Clip clip) { return host::KeepClip(std::move(clip)); };
    const Clip* idle = keep(
        Clip(name + " idle").Loops().Scale("Body", {{0, {1, 1}}, {0.6f, {1.03f, 0.95f}}, {1.2f, {1, 1}}}));
    const Clip* walk = keep(Clip(name + " walk")
                                .Loops()
                                .Move("Body", {{0, {}}, {0.11f, Points(0, 5)}, {0.22f, {}}})
                                .Turn("Body", {{0, -4}, {0.11f, 4}, {0.22f, -4}}));
    // The push off the ground comes at 0.14, just after the deepest crouch at 0.12, so the figure
    // is already stretching when the body leaves the ground.
    const Clip* jump =
        keep(Clip(name + " jump")
                 .Lasts(0.25f)
                 .Scale("Body",
                        {{0, {1, 1}}, {0.12f, {1.2f, 0.7f}}, {0.2f, {0.88f, 1.18f}}, {0.25f, {0.95f, 1.05f}}})
                 .Call("RealJump", 0.14f));
    const Clip* air = keep(Clip(name + " in the air")
                               .Lasts(0.3f)
                               .Scale("Body", {{0, {0.95f, 1.05f}}, {0.3f, {1, 1}}})
                               .Turn("Body", {{0, -8}, {0.3f, 4}}));
    const Clip* hurt = keep(Holding(name + " hurt", 0.3f)
                                .Turn("Body", {{0, 0}, {0.05f, -22}, {0.3f, 0}})
                                .Scale("Body", {{0, {1, 1}}, {0.05f, {0.85f, 1.1f}}, {0.3f, {1, 1}}}));
    // Turning the body over puts it below its own origin, so it is raised by its height to lie on
    // the ground. With a height of 0.36 it is tossed up to about 0.47 and comes to rest at 0.36.
    const Clip* dead = keep(Clip(name + " dead")
                                .Lasts(0.45f)
                                .Turn("Body", {{0, 0}, {0.3f, -180}, {0.45f, -176}})
                                .Move("Body", {{0, {}}, {0.15f, {0, height * 1.3f}}, {0.3f, {0, height}}}));

    AnimatorPlan plan(species);
    plan.Int("ActionOption");
    // Starts as true, so that a new creature stands and does not begin in "Air".
    plan.Bool("Grounded", true);
    plan.Float("HorizontalSpeed");
    plan.Bool("Die");
    for (const char* trigger : {"Jump", "Melee", "Hurt"}) {
        plan.Trigger(trigger);
    }
    constexpr float kWalks = 0.15f, kFade = 0.08f;
    plan.State("Idle", idle)
        .Go("Jump", {When::Is("Jump")})
        .Go("Air", {When::IsNot("Grounded")}, kFade)
        .Go("Walk", {When::Above("HorizontalSpeed", kWalks)}, kFade);
    plan.State("Walk", walk)
        .Go("Jump", {When::Is("Jump")})
        .Go("Air", {When::IsNot("Grounded")}, kFade)
        .Go("Idle", {When::Below("HorizontalSpeed", kWalks)}, kFade);
    plan.State("Jump", jump).GoAtEnd("Air");
    // A jump can also start in the air. The air clip does not loop; its state lasts until the
    // creature is grounded or jumps again.
    plan.State("Air", air).Go("Jump", {When::Is("Jump")}).Go("Idle", {When::Is("Grounded")}, kFade);
    plan.State("Hurt", hurt).GoAtEnd("Idle", kFade);
    plan.State("Dead", dead).Go("Idle", {When::IsNot("Die")});
    plan.FromAny("Dead", {When::Is("Die")});
    // Without the check of "Die", a hit on a corpse would play the flinch and lead back through
    // "Idle".
    plan.FromAny("Hurt", {When::Is("Hurt"), When::IsNot("Die")});
    for (const Blow& blow : blows) {
        // The state takes its name from the clip, so a blow's clip must not be called like another
        // blow or like one of the states above.
        const std::string& state = blow.Played.Name();
        plan.State(state, host::KeepClip(blow.Played)).GoAtEnd("Idle", kFade);
        // "Melee" alone starts nothing: "ActionOption" must hold the number of one of the blows at
        // the same time.
        plan.FromAny(state,
                     {When::Is("Melee"), When::Equals("ActionOption", blow.Option), When::IsNot("Die")});
    }
    return host::KeepPlan(plan);
}

// --- How they are built ---

struct Build {
    // The parts and the name are borrowed from the caller, so a Build is meant to be used up
    // within the call that receives it.
    std::string_view Species;
    Vec2 Size;  // units
    float Health;
    std::span<const FigurePart> Parts;
    const AnimatorPlan* Plan;
};

// The bar hangs on the creature and not on its face, so it is not mirrored when the creature
// turns. The fill is a child of the back, one order in front of it, and so moves and disappears
// with it.
void AddHealthBar(Object& creature, CreatureUtility& motor, float above) {
    constexpr float kHalf = 31;  // screen points
    Object& bar = PlaceProp("monster/health_back", {}, 20, 0, &creature);
    bar.SetName("HealthBar");
    bar.SetLocalPosition(Points(-kHalf, 0) + Vec2{0, above});
    Object& value = PlaceProp("monster/health_fill", {}, 21, 0, &bar);
    value.SetLocalPosition({});
    motor.HealthBarGroup = bar;
    motor.HealthBarValue = value;
}

// What all have: a body with its motor, a place to be hit, eyes, and a face that turns.
template <class Species>
Species& BuildCreature(const Build& build) {
    // The creature's origin lies at its feet, so whatever surrounds the body is raised by half the
    // height: 0.18 for a shrimp 0.36 high.
    Object& creature = host::CreateTemplate(build.Species);
    auto& body = creature.Add<host::Body>();
    body.FreezeRotation = true;
    Object& feet = Child(creature, "Body", {0, build.Size.y / 2});
    feet.Layer = CreatureUtility::LayerCreature;
    auto& shape = feet.Add<host::BoxCollider>();
    shape.Size = build.Size;

    Object& face = Child(creature, "Face");
    Object& figure = Child(face, "Figure");
    BuildFigure(figure, build.Parts, 4);
    auto& animator = figure.Add<host::Animator>();
    animator.Plan = build.Plan;

    auto& motor = creature.Add<CreatureUtility>();
    motor.MovingCollider = shape;
    // A tenth larger than the solid body: a shrimp of 0.56 by 0.36 can be hit within about 0.62 by
    // 0.40.
    motor.DamageReciever = Sensor(creature, "DamageReciever", BattleManager::RecieverLayer, build.Size * 1.1f,
                                  {0, build.Size.y / 2});
    motor.Rigidbody = body;
    motor.Animator = animator;
    // This is the figure's part and not the collider's object of the same name above. BuildFigure
    // must have run, and each species needs a part called "Body", or there is nothing to
    // dereference.
    motor.SpriteRenderer = *figure.Find("Body")->Get<host::Sprite>();
    motor.FaceRotator = face;
    // The pictures look to the left, which is why sickle, tongue and their reaches have negative
    // x.
    motor.FaceRightInDefault = false;
    motor.Health.max = motor.Health.value = build.Health;
    auto& shaker = creature.Add<redev::RedevFxShake>();
    // Only the figure shakes; the colliders stay where they are.
    shaker.target = figure;
    shaker.value = 0.04f;
    shaker.SetEnabled(false);
    motor.Shaker = shaker;
    AddHealthBar(creature, motor, build.Size.y + 0.15f);

    auto& species = creature.Add<Species>();
    species.Side = &WildSide();
    // Sight belongs to the creature and not to its face. It is centred, so it reaches 2 units to
    // either side, whichever way the creature looks.
    species.SightRange =
        Sensor(creature, "Sight", BattleManager::AttackerLayer, {4, 1.2f}, {0, build.Size.y / 2});
    // The listener sits beside the animator, whose clips make the calls, and has the species as
    // its target. Names such as "SendAttack" in the clips must therefore stay as they are.
    figure.Add<AnimationEventListener>().DelegateTarget = species;
    creature.Add<BasicAI_mod>();
    return species;
}

// The reach of a blow, on the side to which it faces.
host::Collider& Reach(Object& creature, std::string_view name, Vec2 size, Vec2 middle) {
    // As a child of "Face" the box changes sides when the creature turns. BuildCreature must have
    // made that child before.
    return Sensor(*creature.Find("Face"), name, BattleManager::AttackerLayer, size, middle);
}

Object& BuildShrimp() {
    constexpr FigurePart kParts[] = {
        {"Body", "monster/shrimp_body", {}, 0, 0},
        {"Body/Sickle", "monster/shrimp_sickle", {-15, 15}, 15, 1},
    };
    // The sickle is drawn back until 0.2, then shoots from x = 4 to x = -48 points by 0.26, the
    // moment at which the hit is sent. Its keys are full positions and angles, so the first and
    // last repeat the place and the 15 degrees given in kParts.
    const Clip jab = Holding("Jab", 0.5f)
                         .Call("Attacking", 0)
                         .Turn("Body/Sickle", {{0, 15}, {0.2f, -55}, {0.26f, 10}, {0.36f, 10}, {0.5f, 15}})
                         .Move("Body/Sickle", {{0, Points(-15, 15)},
                                               {0.2f, Points(4, 22)},
                                               {0.26f, Points(-48, 18)},
                                               {0.36f, Points(-44, 18)},
                                               {0.5f, Points(-15, 15)}})
                         .Turn("Body", {{0, 0}, {0.2f, -12}, {0.26f, 8}, {0.5f, 0}})
                         .Call("SendAttack", 0.26f, {.Int = 0});
    const Blow blows[] = {{0, jab}};
    constexpr Vec2 kSize{0.56f, 0.36f};
    auto& shrimp =
        BuildCreature<PipiShrimp>({"PipiShrimp", kSize, 40, kParts, Moves("PipiShrimp", kSize.y, blows)});
    // Covers x from -0.75 to -0.15, in front of the shrimp while it looks left.
    shrimp.ClawRange = Reach(shrimp.Owner(), "ClawRange", {0.6f, 0.4f}, {-0.45f, 0.22f});
    return shrimp.Owner();
}

Object& BuildToad() {
    constexpr FigurePart kParts[] = {
        {"Body", "monster/toad_body", {}, 0, 1},
        {"Body/Leg", "monster/toad_leg", {26, 13}, 0, 2},
        {"Body/Tongue", "monster/toad_tongue", {-32, 24}, 0, 3},
    };
    constexpr Vec2 kIn{0.02f, 0.3f}, kOut{1, 1};
    // The tongue is shown at 0.24, still short, and is fully out from 0.32 to 0.42. The hit is
    // sent at 0.33, so it falls into the time when the tongue is visibly stretched.
    const Clip lick =
        Holding("Lick", 0.7f)
            .Call("Attacking", 0)
            .Switch("Body/Tongue", 0.24f, 0.6f)
            .Scale("Body/Tongue", {{0, kIn}, {0.24f, kIn}, {0.32f, kOut}, {0.42f, kOut}, {0.6f, kIn}})
            .Scale("Body", {{0, {1, 1}}, {0.22f, {1.1f, 0.86f}}, {0.32f, {1.04f, 0.97f}}, {0.7f, {1, 1}}})
            .Call("SendAttack", 0.33f, {.Int = 2});
    // The toad swells until 0.4 and collapses by 0.48; the gas appears at 0.42 and the hit follows
    // at 0.45.
    const Clip puff =
        Holding("Puff", 0.9f)
            .Call("Attacking", 0)
            .Scale("Body", {{0, {1, 1}}, {0.4f, {1.25f, 1.22f}}, {0.48f, {0.86f, 0.86f}}, {0.9f, {1, 1}}})
            .Switch("Gas", 0.42f, 0.85f)
            .Call("SendAttack", 0.45f, {.Int = 1});
    // Each number equals the one its clip sends with "SendAttack". Change both together, or the
    // plan and the hit will speak of different blows.
    const Blow blows[] = {{2, lick}, {1, puff}};
    constexpr Vec2 kSize{0.62f, 0.44f};
    auto& toad = BuildCreature<Toad>({"Toad", kSize, 60, kParts, Moves("Toad", kSize.y, blows)});
    Object& figure = *toad.Owner().Find("Face/Figure");
    // Hidden at rest; the switch in the lick clip shows it.
    figure.Find("Body/Tongue")->SetActive(false);
    // It must be a direct child of the figure and be called "Gas", because the puff clip finds it
    // by this path.
    auto& gas = Child(figure, "Gas", {0, 0.2f}).Add<host::Particles>();
    gas.Image = host::FindPicture("fx/dust");
    // No steady stream: the 16 particles of the burst are the whole cloud.
    gas.Rate = 0;
    gas.Burst = 16;
    gas.Duration = 0.1f;
    gas.Life = {0.4f, 0.8f};
    gas.Speed = {0.5f, 1.6f};
    gas.Direction = {0, 360};
    gas.Size = {1, 2};
    gas.EndSize = 1.4f;
    gas.Tint = host::Color::Hex(0xC7D65A);
    gas.Order = 9;
    gas.Owner().SetActive(false);
    toad.TongueRange = Reach(toad.Owner(), "TongueRange", {0.95f, 0.24f}, {-0.7f, 0.2f});
    // Centred on the toad, so the gas reaches 0.7 units to both sides, unlike the tongue, which
    // reaches only forward.
    toad.GasRange = Reach(toad.Owner(), "GasRange", {1.4f, 0.8f}, {0, 0.3f});
    return toad.Owner();
}

struct Species {
    std::string_view Name;
    Object& (*Build)();
    // Empty until the first creature of this species is placed.
    host::Ref<Object> Template;
};

// --- What lies about ---

constexpr int kDrops = 24;  // that can lie about at a time

// Makes all items in advance and leaves them inactive in the pool. Each has a small solid circle
// that rests on the ground and a larger trigger box around it for picking it up.
void BuildDrops() {
    Object& object = host::CreateObject("DropItems");
    auto& pool = object.Add<PoolDropItem>();
    for (int i = 0; i < kDrops; ++i) {
        Object& item = Child(object, "DropItem");
        auto& drop = item.Add<DropItem>();
        drop.Root = item;
        drop.RigidBody2D = item.Add<host::Body>();
        drop.RigidBody2D->FreezeRotation = true;  // or it would roll away
        drop.SpriteRender = item.Add<host::Sprite>();
        Object& shape = Child(item, "Shape");
        shape.Layer = CreatureUtility::LayerRolling;
        auto& round = shape.Add<host::CircleCollider>();
        round.Size = 0.12f;
        round.Friction = 0.8f;
        drop.Collider = Sensor(item, "Pick", CreatureUtility::LayerRolling, {0.36f, 0.36f}, {});
        item.SetActive(false);
        pool.Instances.emplace_back(drop);
    }
}

// Drops it as soon as the battle has somewhere to take it from.
class LyingStick : public host::Component {
public:
    void Update(float) override {
        constexpr Vec2 kUp{0, 3};
        const Vec2 from = Owner().Position().XY();
        pellorin::Ingredient3& stick = pellorin::IngredientDatas::WoodenRod;
        // The check for a finished weapon comes first, so a player who has one gets no further
        // stick. If Drop reports failure, the component stays enabled and tries again at the next
        // update.
        if (pellorin::UserStatus::Current().Crafted.Contains(&pellorin::WeaponDataChapter1::WoodRod) ||
            BattleManager::Instance().Drop(stick.GetBackwardCapacity_ItemData(), from, kUp)) {
            SetEnabled(false);
        }
    }
};

}  // namespace

void PlaceFirstWeapon(Vec2 place) {
    Object& object = host::CreateObject("FirstWeapon");
    // Raised a little, so that the stick starts above the ground before it is thrown up.
    object.SetPosition(place + Vec2{0, 0.2f});
    object.Add<LyingStick>();
}

const Faction& HeroSide() {
    return TheSides().Hero;
}

const Faction& WildSide() {
    return TheSides().Wild;
}

Object& PlaceCreature(std::string_view species, Vec2 place) {
    // The table outlives the call, so a template is built once and later creatures are copies of
    // it. A new species needs a builder and a row here; a name without a row ends in the exception
    // below.
    static Species all[] = {{"PipiShrimp", BuildShrimp, {}}, {"Toad", BuildToad, {}}};
    for (Species& known : all) {
        if (known.Name == species) {
            if (!known.Template) {
                known.Template = known.Build();
            }
            return host::CopyAt(*known.Template, place);
        }
    }
    throw std::out_of_range("no such creature: " + std::string(species));
}

void BuildOlderFights() {
    Object& object = host::CreateObject("OlderFights");
    auto& bridge = object.Add<AttackFormulaOldToNewBridge>();
    bridge.Formula = object.Add<AttackFormula>();
    // They only lend their data to others, and are never hit themselves.
    Object& lent = Child(object, "Lent");
    // Switched off before the two components are added, so they never belong to an active object
    // here.
    lent.SetActive(false);
    bridge.Attacker = lent.Add<Offensive>();
    bridge.Defender = lent.Add<Defensive>();
    BuildDrops();
    // Corpses and what lies about are in nobody's way.
    host::SetLayersMeet(CreatureUtility::LayerCreature, CreatureUtility::LayerRolling, false);
    host::SetLayersMeet(CreatureUtility::LayerRolling, CreatureUtility::LayerRolling, false);
}

}  // namespace content
