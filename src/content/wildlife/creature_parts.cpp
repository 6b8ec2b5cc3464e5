/*
 * Assembles animals in code: physics bodies, colliders, figures, clips and the plan that switches
 * between the clips. A Build carries the measurements, the figure's parts and a plan, which Moves
 * can supply, into BuildMotor or BuildLight. Both make a root between the feet with "Body",
 * "DamageReciever" and "Face/Figure" below it, then add the feelings. Clips and helpers find these
 * objects by name, so names and nesting must match the paths in the clips. Blow areas and remains
 * hang below "Face", so they are added after the animal is built.
 */
#include "content/wildlife/creature_parts.h"

#include "combat/offensive.h"
#include "combat/trigger_attack.h"
#include "components/footing.h"
#include "components/gestures.h"
#include "components/stands_back.h"
#include "content/paper/flinch.h"
#include "framework/creature_states.h"
#include "host/physics/body.h"
#include "monsters/health_bar.h"
#include "wildlife/droppers.h"
#include "wildlife/moods.h"

namespace content::wild {

using host::AnimatorPlan;
using host::Clip;
using host::Object;
using host::Vec2;
using host::When;
using namespace redev::quastel;

// Makes a child with a trigger collider, which reports contacts but doesn't block movement.
// `middle` is relative to the parent, so the parent decides whether the area turns with the
// animal: a child of "Face" does, a child of the root doesn't. Callers reach the new object
// through the collider's Owner().
host::BoxCollider& Sensor(Object& parent, std::string_view name, int layer, Vec2 size, Vec2 middle) {
    Object& object = Child(parent, name, middle);
    object.Layer = layer;
    auto& box = object.Add<host::BoxCollider>();
    box.Size = size;
    box.IsTrigger = true;
    return box;
}

// --- How they move ---

Clip Warning(Clip blow, float strikes) {
    // The star pops up within 0.12 s, then shrinks slowly and turns by 80 degrees until the blow
    // hits. `strikes` must be more than 0.12, or the keys are out of order. With the default of
    // 0.42, the star is switched on from 0.02 to 0.42 s.
    blow.Scale("Sign", {{0, {0.1f, 0.1f}}, {0.12f, {0.55f, 0.55f}}, {strikes, {0.4f, 0.4f}}})
        .Turn("Sign", {{0, -40}, {strikes, 40}})
        .Switch("Sign", 0.02f, strikes);
    return blow;
}

// Needed by each figure that plays a clip from Warning, because that clip looks for a child called
// "Sign". The object starts inactive, so the star stays hidden until the clip switches it on.
void AddWarning(Object& figure, Vec2 place) {
    Object& sign = PlaceProp("fx/hit", {}, 30, 0, &figure);
    sign.SetName("Sign");
    sign.SetLocalPosition(place);
    sign.SetActive(false);
    DrawAsSign(sign);
}

// The call comes 0.02 s before the end, while the clip is still playing: at 0.28 s in a clip of
// 0.3 s. `seconds` must therefore be more than 0.02.
Clip Holding(std::string_view name, float seconds) {
    return Clip(name).Lasts(seconds).Call("ReleaseStuck", seconds - 0.02f);
}

// The drawing order is a track of the clip itself, so a caller that adds its own movements, as
// Dies does, needn't set it again.
Clip Dead(std::string_view species) {
    return Clip(std::string(species) + " dead").Drive("", &host::SortingGroup::Order, {{0, kDeadOrder}});
}

namespace {

// Returns the clip in which an animal dies. Flat animals lie belly up in the end. Tall ones fall backwards:
// if they turned farther, they would stand on their heads.
Clip Dies(std::string_view species, Vec2 size) {
    // An animal 1 wide and 1.5 high is tall, since 1.5 > 1.2. It turns by 90 degrees and is moved
    // by (-0.75, 0.5). The turn is about the feet, so this shift centres the lying body and puts
    // its lower side on the ground. An animal 1 wide and 1 high turns by 180 degrees and must be
    // raised by its full height, or it would hang below the ground.
    const bool tall = size.y > 1.2f * size.x;
    const float falls = tall ? -90.0f : -180.0f;
    const Vec2 lies = tall ? Vec2{-size.y / 2, size.x / 2} : Vec2{0, size.y};
    // The body is thrown up to 1.3 times its height while it turns, lands at 0.3 s, and then rocks
    // back by 4 degrees.
    return Dead(species)
        .Lasts(0.45f)
        .Turn("Body", {{0, 0}, {0.3f, falls}, {0.45f, falls + 4}})
        .Move("Body", {{0, {}}, {0.15f, {lies.x / 2, size.y * 1.3f}}, {0.3f, lies}});
}

}  // namespace

// Makes the clips first and then the plan that links them. `size` matters just for rolling and
// dying, since the other movements are fixed. Name of each blow's clip becomes the name of its
// state, so it must be unique within the animal and differ from the built-in states such as
// "Idle".
const AnimatorPlan* Moves(std::string_view species, Vec2 size, std::span<const Blow> blows) {
    const std::string name(species);
    const auto keep = [](Clip clip) { return host::KeepClip(std::move(clip)); };
    const Clip* idle = keep(
        Clip(name + " idle").Loops().Scale("Body", {{0, {1, 1}}, {0.6f, {1.03f, 0.95f}}, {1.2f, {1, 1}}}));
    // The first and last keys are equal, so the loop has no visible seam. The hind and front legs
    // swing in opposite directions.
    const Clip* walk = keep(Clip(name + " walk")
                                .Loops()
                                .Move("Body", {{0, {}}, {0.11f, Points(0, 5)}, {0.22f, {}}})
                                .Turn("Body", {{0, -4}, {0.11f, 4}, {0.22f, -4}})
                                .Turn("Body/Hind Leg", {{0, -18}, {0.11f, 18}, {0.22f, -18}})
                                .Turn("Body/Front Leg", {{0, 18}, {0.11f, -18}, {0.22f, 18}}));
    // "RealJump" is called at 0.14 s, just after the deepest crouch at 0.12 s, so the animal takes
    // off while it stretches. The last pose is also the first one of the clip in the air. That is
    // why the change to "Air" needs no fade; keep the two poses equal.
    const Clip* jump =
        keep(Clip(name + " jump")
                 .Lasts(0.25f)
                 .Scale("Body",
                        {{0, {1, 1}}, {0.12f, {1.2f, 0.7f}}, {0.2f, {0.88f, 1.18f}}, {0.25f, {0.95f, 1.05f}}})
                 .Call("RealJump", 0.14f));
    // The legs have a single key each, so they stay spread for the whole clip. The far legs are
    // spread less, which keeps them visible beside the near ones.
    const Clip* air = keep(Clip(name + " in the air")
                               .Lasts(0.3f)
                               .Scale("Body", {{0, {0.95f, 1.05f}}, {0.3f, {1, 1}}})
                               .Turn("Body", {{0, -8}, {0.3f, 4}})
                               .Turn("Body/Hind Leg", {{0, 30}})
                               .Turn("Body/Far Hind Leg", {{0, 22}})
                               .Turn("Body/Front Leg", {{0, -30}})
                               .Turn("Body/Far Front Leg", {{0, -22}}));
    // A full turn ends in the pose in which it began. Halfway, when the body is upside down, it is
    // raised by half its height.
    const Clip* roll = keep(Clip(name + " roll")
                                .Lasts(0.5f)
                                .Turn("Body", {{0, 0}, {0.5f, 360}})
                                .Move("Body", {{0, {}}, {0.25f, {0, size.y / 2}}, {0.5f, {}}}));
    const Clip* hurt = keep(Holding(name + " hurt", 0.3f)
                                .Turn("Body", {{0, 0}, {0.05f, -22}, {0.3f, 0}})
                                .Scale("Body", {{0, {1, 1}}, {0.05f, {0.85f, 1.1f}}, {0.3f, {1, 1}}}));
    const Clip* dead = keep(Dies(species, size));

    AnimatorPlan plan(species);
    plan.Int("ActionOption");
    // True from the start, or a new animal would go from "Idle" to "Air" before its first check of
    // the ground.
    plan.Bool("Grounded", true);
    plan.Float("HorizontalSpeed");
    plan.Bool("Die");
    for (const char* trigger : {"Jump", "Melee", "Hurt", "Roll"}) {
        plan.Trigger(trigger);
    }
    // Both directions between "Idle" and "Walk" use the same limit. At exactly 0.15 neither
    // condition holds, so the animal stays in its present state.
    constexpr float kMinWalkSpeed = 0.15f, kFade = 0.08f;
    plan.State("Idle", idle)
        .Go("Jump", {When::Is("Jump")})
        .Go("Air", {When::IsNot("Grounded")}, kFade)
        .Go("Walk", {When::Above("HorizontalSpeed", kMinWalkSpeed)}, kFade);
    plan.State("Walk", walk)
        .Go("Jump", {When::Is("Jump")})
        .Go("Air", {When::IsNot("Grounded")}, kFade)
        .Go("Idle", {When::Below("HorizontalSpeed", kMinWalkSpeed)}, kFade);
    plan.State("Jump", jump).GoAtEnd("Air");
    // "Jump" can also be reached from the air, so a second trigger during the flight plays the
    // crouch and its "RealJump" again.
    plan.State("Air", air).Go("Jump", {When::Is("Jump")}).Go("Idle", {When::Is("Grounded")}, kFade);
    plan.State("Roll", roll).GoAtEnd("Idle", kFade);
    // "Roll", "Hurt" and the blows can start from any state, so each of them also demands that
    // "Die" is false. Without this, a trigger would pull a dead animal out of "Dead".
    plan.FromAny("Roll", {When::Is("Roll"), When::IsNot("Die")});
    plan.State("Hurt", hurt).GoAtEnd("Idle", kFade);
    // The way back for an animal that is revived: as soon as "Die" is false again, it stands up.
    plan.State("Dead", dead).Go("Idle", {When::IsNot("Die")});
    plan.FromAny("Dead", {When::Is("Die")});
    plan.FromAny("Hurt", {When::Is("Hurt"), When::IsNot("Die")});
    // Blows share the trigger "Melee" and are told apart by their number. A blow with Option 2
    // plays when "Melee" is set while "ActionOption" is 2, so the number must be set no later than
    // the trigger, and two blows of one animal need different numbers.
    for (const Blow& blow : blows) {
        const std::string& state = blow.Played.Name();
        plan.State(state, host::KeepClip(blow.Played)).GoAtEnd("Idle", kFade);
        plan.FromAny(state,
                     {When::Is("Melee"), When::Equals("ActionOption", blow.Option), When::IsNot("Die")});
    }
    return host::KeepPlan(plan);
}

// --- How they are built ---

void StandBackFromWalls(Object& face, host::Collider& feet, Object* struck) {
    // Call this when the figure is complete, as both builders do, because the tips are looked up
    // at once.
    auto& back = face.Add<redev::KeepPartsOutOfWalls>();
    back.FindTips();
    back.Feet = feet;
    // In both builders the struck area is a child of the root and not of `face`, so it has to be
    // named here in addition to the figure.
    if (struck) {
        back.Others = {*struck};
    }
}

// The background is shifted left by half its width, which centres it over the animal. The fill has
// the higher order, 21 against 20, so it is drawn on top.
Object& PlaceHealthBar(Object& creature, float above) {
    constexpr float kBarHalfWidth = 31;  // screen points
    Object& bar = PlaceProp("monster/health_back", {}, 20, 0, &creature);
    bar.SetName("HealthBar");
    bar.SetLocalPosition(Points(-kBarHalfWidth, 0) + Vec2{0, above});
    PlaceProp("monster/health_fill", {}, 21, 0, &bar).SetLocalPosition({});
    return bar;
}

// Set the motor's DamageReciever first, because the bar follows it. The fill is fetched as child
// 0, so PlaceHealthBar must add it before any other child.
void AddHealthBar(Object& creature, CreatureUtility& motor, float above) {
    motor.HealthBarGroup = PlaceHealthBar(creature, above);
    motor.HealthBarValue = *motor.HealthBarGroup->Child(0);
    motor.HealthBarGroup->Add<pellorin::StaysLevelAboveBody>().Body = motor.DamageReciever;
}

namespace {

// Clips that show what an animal feels. They are for figures that face left.
struct Looks {
    const Clip *Cowers, *Paws, *Sniffs, *Sways, *Twitches;
};
// Made at the first call and then shared by all species. The paths start at "Face", one level
// above those in Moves, which start at the figure. These clips thus move the whole figure and its
// head, while the clips in Moves move "Body" and the legs. A positive turn lowers the nose of a
// figure that faces left: 20 to 34 degrees keep it near the ground in Sniffs.
const Looks& TheLooks() {
    constexpr std::string_view kFigure = "Figure", kHead = "Figure/Body/Head";
    constexpr float kShakeTime = 0.1f, kPawTime = 0.36f, kSniffTime = 1.1f, kSwayTime = 1.6f;
    static const Looks looks{
        // The animal lies flat on the ground and trembles.
        .Cowers = host::KeepClip(
            Clip("Creature cowers")
                .Loops()
                .Scale(kFigure, {{0, {1.12f, 0.72f}}, {kShakeTime, {1.1f, 0.7f}}})
                .Move(kFigure,
                      {{0, Points(-2, 0)}, {kShakeTime / 2, Points(2, 0)}, {kShakeTime, Points(-2, 0)}})
                .Turn(kHead, {{0, 14}})),
        // The animal makes itself large and rocks forwards.
        .Paws = host::KeepClip(
            Clip("Creature paws the ground")
                .Loops()
                .Scale(kFigure,
                       {{0, {1.12f, 1.26f}}, {kPawTime / 2, {1.2f, 1.1f}}, {kPawTime, {1.12f, 1.26f}}})
                .Turn(kFigure, {{0, -3}, {kPawTime / 2, 6}, {kPawTime, -3}})
                .Turn(kHead, {{0, -12}, {kPawTime / 2, 8}, {kPawTime, -12}})),
        // The animal's nose is at the ground.
        .Sniffs = host::KeepClip(
            Clip("Creature sniffs about")
                .Loops()
                .Turn(kFigure, {{0, 1}, {kSniffTime / 2, 6}, {kSniffTime, 1}})
                .Scale(kFigure, {{0, {1, 0.95f}}, {kSniffTime / 2, {1.06f, 0.86f}}, {kSniffTime, {1, 0.95f}}})
                .Turn(kHead, {{0, 20}, {kSniffTime / 2, 34}, {kSniffTime, 20}})),
        .Sways = host::KeepClip(
            Clip("Creature sways").Loops().Turn(kFigure, {{0, -6}, {kSwayTime / 2, 6}, {kSwayTime, -6}})),
        .Twitches = host::KeepClip(
            Clip("Creature shakes off a fly")
                .Lasts(0.5f)
                .Turn(kFigure, {{0, 0}, {0.08f, -5}, {0.16f, 5}, {0.24f, -5}, {0.32f, 4}, {0.5f, 0}})
                .Turn(kHead, {{0, 0}, {0.1f, -24}, {0.25f, 16}, {0.4f, -8}, {0.5f, 0}})),
    };
    return looks;
}

// Drops or small clouds that show what an animal feels.
struct Sign {
    redev::Feeling Feeling;
    std::string_view Picture;
    uint32_t Tint;
    float Rate;  // particles per second
    // In degrees, with 90 pointing up: 50 to 130 rises in a fan, and 265 to 275 drips almost
    // straight down.
    host::Spread Direction;
    // place as a fraction of the body's size: x forwards and y upwards, measured from between the feet
    Vec2 Place;
};
// Love has a clip in TheLooks but no entry here, so it is shown by movement alone.
constexpr Sign kSigns[] = {
    {redev::Feeling::Anger, "fx/dust", 0xE8583C, 3.5f, {50, 130}, {0.1f, 1}},
    {redev::Feeling::Scared, "fx/drop", 0x9FE0F5, 3.5f, {20, 160}, {0, 1}},
    // the animal's mouth waters
    {redev::Feeling::Hunger, "fx/drop", 0xFFFFFF, 0.9f, {265, 275}, {0.5f, 0.35f}},
};

// The sign of `forwards.x` tells which way the unturned figure faces. For an animal 2 wide and 1
// high, the place of hunger (0.5, 0.35) becomes (-1, 0.35) if it faces left and (1, 0.35) if it
// faces right. Both are at the front edge, where the mouth is.
host::Particles& AddSign(Object& face, const Sign& sign, Vec2 forwards) {
    const host::Color tint = host::Color::Hex(sign.Tint);
    Object& object = Child(face, sign.Picture, {sign.Place.x * forwards.x, sign.Place.y * forwards.y});
    auto& drops = object.Add<host::Particles>();
    drops.Image = host::FindPicture(sign.Picture);
    drops.Loop = true;
    drops.Rate = sign.Rate;
    drops.Life = {0.5f, 0.7f};
    drops.Speed = {0.5f, 0.9f};
    drops.Direction = sign.Direction;
    drops.Size = {1, 1.4f};
    drops.Radius = 0.08f;
    drops.Tint = tint;
    // The same colour with no opacity, so the drops fade out without changing their hue.
    drops.EndTint = {tint.r, tint.g, tint.b, 0};
    drops.Order = 19;
    // Inactive at first; otherwise the looping particles would show the feeling from the start.
    object.SetActive(false);
    return drops;
}

// Adds what the animal shows of its feelings, and lets it flinch from blows. `forwards` is the size of the
// animal, in the direction in which it faces.
void AddFeelings(Object& creature, Object& face, const Build& build, Vec2 forwards) {
    auto& gestures = creature.Add<redev::Gestures>();
    // The root for the clips of gestures. It must be `face`, because their paths begin with
    // "Figure".
    gestures.Figure = face;
    // Made for each species, since the flinch depends on the animal's width and parts. ShutEyes
    // changes the clip in place, so it has to run before the clip is kept.
    Clip flinch = FlinchClip(std::string(build.Species) + " flinches", "Figure", build.Size.x);
    ShutEyes(flinch, "Figure", build.Parts);
    gestures.Hurt = host::KeepClip(flinch);
    const Looks& looks = TheLooks();
    auto& moods = creature.Add<Moods>();
    moods.Gestures = gestures;
    moods.Twitch = looks.Twitches;
    // The feeling's number is the index. The array of signs below is filled in the same way.
    const auto show = [&](redev::Feeling feeling, const Clip* look) {
        moods.Looks[static_cast<size_t>(feeling)] = look;
    };
    show(redev::Feeling::Scared, looks.Cowers);
    show(redev::Feeling::Anger, looks.Paws);
    show(redev::Feeling::Hunger, looks.Sniffs);
    show(redev::Feeling::Love, looks.Sways);
    for (const Sign& sign : kSigns) {
        moods.Signs[static_cast<size_t>(sign.Feeling)] = AddSign(face, sign, forwards);
    }
}

// With a rate of 0 and a burst of 4, each play throws four sparks at once. PlayOnEnable is off, or
// an animal would spark whenever it appears.
host::Particles& AddSparks(Object& creature) {
    auto& sparks = Child(creature, "HitFx").Add<host::Particles>();
    sparks.Image = host::FindPicture("fx/hit");
    sparks.PlayOnEnable = false;
    sparks.Rate = 0;
    sparks.Burst = 4;
    sparks.Duration = 0.1f;
    sparks.Life = {0.15f, 0.3f};
    sparks.Speed = {1, 2.5f};
    sparks.Direction = {-25, 25};
    sparks.Size = {0.25f, 0.5f};
    sparks.Order = 30;
    return sparks;
}

// Makes the animal wait while people talk. During this time it is drawn behind them.
class WaitsBehind : public redev::StateTalking {
public:
    host::Ref<host::SortingGroup> Row;

    void Fields(host::FieldList& fields) override {
        StateTalking::Fields(fields);
        fields.Add("Row", Row);
    }
    // Checked at each update, so the row follows the start and end of a talk. If there is no game
    // manager, that counts as no talk.
    void Update(float dt) override {
        StateTalking::Update(dt);
        const redev::IGameManager* game = redev::IGameManager::Instance;
        DrawBehindOthers(game && game->Talking());
    }
    // Update no longer runs after this, so the row must be switched off here, or the animal would
    // stay behind the others.
    void OnDisable() override {
        StateTalking::OnDisable();
        DrawBehindOthers(false);
    }

private:
    void DrawBehindOthers(bool others) {
        if (Row) {
            Row->SetEnabled(others);
        }
    }
};

}  // namespace

// The order of steps matters. The figure comes before the lookup of its "Body", and the struck
// area before the health bar and the guard against walls, which both use it. `build.Parts` must
// contain a part called "Body", since the result of the lookup is used unchecked.
CreatureUtility& BuildMotor(const Build& build) {
    Object& creature = host::CreateTemplate(build.Species);
    auto& body = creature.Add<host::Body>();
    // Physics must not tip the animal over. Its turns come from clips, which move the figure and
    // not the collider.
    body.FreezeRotation = true;
    // Raised by half the height, so the collider's lower edge is at the root: a height of 1 gives
    // a middle at 0.5.
    Object& feet = Child(creature, "Body", {0, build.Size.y / 2});
    feet.Layer = CreatureUtility::LayerCreature;
    // The circle is as high as the animal, and the width in `build.Size` has no influence on it.
    if (build.Round) {
        feet.Add<host::CircleCollider>().Size = build.Size.y / 2;
    } else {
        feet.Add<host::BoxCollider>().Size = build.Size;
        feet.Add<redev::Footing>();
    }

    Object& face = Child(creature, "Face");
    Object& figure = Child(face, "Figure");
    BuildFigure(figure, build.Parts, 4);
    auto& animator = figure.Add<host::Animator>();
    animator.Plan = build.Plan;

    auto& motor = creature.Add<CreatureUtility>();
    motor.MovingCollider = feet.Get<host::Collider>();
    // A tenth larger than the body, around the same middle. For a body of 1 by 1, blows reach it
    // 0.05 units outside each edge.
    motor.DamageReciever = Sensor(creature, "DamageReciever", BattleManager::RecieverLayer, build.Size * 1.1f,
                                  {0, build.Size.y / 2});
    motor.Rigidbody = body;
    motor.Animator = animator;
    motor.SpriteRenderer = *figure.Find("Body")->Get<host::Sprite>();
    motor.FaceRotator = face;
    motor.FaceRightInDefault = false;
    motor.Health.SetMax(build.Health);
    motor.Health.SetRate(1);
    auto& shaker = creature.Add<redev::RedevFxShake>();
    shaker.target = figure;
    shaker.value = 0.04f;
    shaker.SetEnabled(false);
    motor.Shaker = shaker;
    motor.HitEffect = AddSparks(creature);
    // The x is negative because these figures face left, as FaceRightInDefault says. The signs
    // would otherwise appear behind the animal.
    AddFeelings(creature, face, build, {-build.Size.x, build.Size.y});
    AddHealthBar(creature, motor, build.Size.y + 0.15f);
    // Only for animals that aren't round, because round ones must be able to hold on to walls.
    if (!build.Round) {
        StandBackFromWalls(face, *motor.MovingCollider, &motor.DamageReciever->Owner());
    }
    return motor;
}

std::shared_ptr<FoodData> FoodOf(pellorin::Ingredient3& ingredient) {
    auto food = std::make_shared<FoodData>();
    food->Apply(ingredient);
    return food;
}

std::shared_ptr<FoodData> FoodOf(std::string_view key) {
    auto food = std::make_shared<FoodData>();
    food->SetKey(key);
    return food;
}

// May be called for several brains of one animal: the second call finds the same WaitsBehind,
// keeps its row and adds the brain to the list. The assignment to States replaces earlier entries,
// so states of other kinds must be added afterwards.
void PauseDuringTalks(host::Component& brain) {
    Object& creature = brain.Owner();
    auto& talking = creature.GetOrAdd<WaitsBehind>();
    talking.SetEnabled(false);
    if (!talking.Row) {
        talking.Row = creature.Add<host::SortingGroup>();
        talking.Row->Order = kDeviceOrder;
        // While the row is off, the figure's parts keep their usual drawing order.
        talking.Row->SetEnabled(false);
    }
    talking.Monos.emplace_back(brain);
    creature.GetOrAdd<redev::BehaviourStateMachine>().States = {talking};
}

// The counterpart of BuildMotor for simple animals. The caller has already added `species` to
// `creature`, and this fills in its references. The collider is a box even if `build.Round` is
// true, and there are neither sparks nor a health bar.
void BuildLight(Object& creature, LightCreature& species, const Build& build, Vec2 sight) {
    const Vec2 middle{0, build.Size.y / 2};
    auto& body = creature.Add<host::Body>();
    body.FreezeRotation = true;
    Object& shape = Child(creature, "Body", middle);
    shape.Layer = CreatureUtility::LayerCreature;
    auto& box = shape.Add<host::BoxCollider>();
    box.Size = build.Size;

    Object& face = Child(creature, "Face");
    Object& figure = Child(face, "Figure");
    figure.SetLocalScale({-1, 1, 1});  // mirrored: the images face left, but `Face` needs them to face right
    BuildFigure(figure, build.Parts, 4);
    auto& animator = figure.Add<host::Animator>();
    animator.Plan = build.Plan;
    auto& shaker = creature.Add<redev::RedevFxShake>();
    shaker.target = figure;
    shaker.value = 0.04f;
    shaker.SetEnabled(false);

    species.Side = &SideOf(build.Species);
    species.Rigidbody = body;
    species.Shape = box;
    species.DamageReciever =
        Sensor(creature, "DamageReciever", BattleManager::RecieverLayer, build.Size * 1.1f, middle);
    // A child of the root with its middle on the animal, so it reaches equally far to both sides:
    // 2 units each way for a width of 4. Turning around doesn't change what is inside.
    species.SightRange = Sensor(creature, "Sight", BattleManager::AttackerLayer, sight, middle);
    species.Animator = animator;
    species.Face.Rotator = face;
    species.Rest.Rigidbody = body;
    species.Rest.Renderer = figure.Find("Body")->Add<redev::RendererVisibleEvent>();
    species.Shaker = shaker;
    // The width stays positive here, because the mirrored figure faces right.
    AddFeelings(creature, face, build, build.Size);
    StandBackFromWalls(face, box, &species.DamageReciever->Owner());
    species.Health.SetMax(build.Health);
    species.Health.SetRate(1);
}

// `middle` is measured in the unturned "Face". A blow in front of the animal therefore needs a
// negative x after BuildMotor and a positive one after BuildLight.
host::Collider& AddBlowArea(Object& creature, std::string_view name, Vec2 size, Vec2 middle) {
    return Sensor(*creature.Find("Face"), name, BattleManager::AttackerLayer, size, middle);
}

host::Collider& AddSting(Object& parent, Vec2 size, Vec2 middle, int damage, float cooldown) {
    host::Collider& sting = Sensor(parent, "Sting", BattleManager::AttackerLayer, size, middle);
    // Must come before the next line, which expects a TriggerAttack_2 on the same object and sets
    // its pause between hits.
    Offensive::Create(sting, false, damage);
    sting.Owner().Get<TriggerAttack_2>()->Cooldown = cooldown;
    return sting;
}

void AddRemains(Object& creature, std::string_view part, Vec2 place, pellorin::Ingredient3& ingredient) {
    Object& remains = Child(*creature.Find("Face/Figure"), part, place);
    // Switched off before the component is added, so that the drop isn't set off while the
    // template is built. `part` must be the name that the clip switches on.
    remains.SetActive(false);
    remains.Add<OnEnableToDropItem>().ItemData = ingredient.GetBackwardCapacity_ItemData();
}

// The areas that hit, are hit and collide are separate children because each needs its own layer.
// The struck area is larger than the attacking one, 0.22 against 0.16, which makes the bullet
// easier to knock down than its own reach suggests.
Bullet& AddBullet(Object& parent, const DamageTypes& damage) {
    Object& object = Child(parent, "Bullet");
    Object& look = PlaceProp("fx/bullet_monster", {}, 30, 0, &object);
    look.SetActive(false);  // is only visible during the flight
    auto& bullet = object.Add<Bullet>();
    auto& body = object.Add<host::Body>();
    // Without gravity the bullet flies straight instead of dropping in an arc.
    body.GravityScale = 0;
    body.FreezeRotation = true;
    bullet.Rigidbody2D = body;
    bullet.FxActive = look.Add<redev::Fx>();
    bullet.AttackCaster = Sensor(object, "Attack", BattleManager::AttackerLayer, {0.16f, 0.16f}, {});
    bullet.DamageReciever =
        Sensor(object, "DamageReciever", BattleManager::RecieverLayer, {0.22f, 0.22f}, {});
    Object& shape = Child(object, "Shape");
    shape.Layer = CreatureUtility::LayerRolling;
    auto& round = shape.Add<host::CircleCollider>();
    round.Size = 0.08f;
    bullet.CollisionCollider = round;
    bullet.Distance = 5;
    // Each bullet gets its own data, so a change to its damage doesn't affect the bullets of other
    // animals.
    bullet.Data = std::make_shared<AttackData>();
    bullet.Data->Damage = damage;
    return bullet;
}

}  // namespace content::wild
