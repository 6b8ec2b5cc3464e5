/*
 * Builds the whole older hero: clips, state machine, body, hands and visible effects.
 * BuildOlderHero controls the order. AddBody comes first and makes the "Looks" object with the
 * animator, then the hero component gets its references, then AddHands and AddEffects use them. At
 * run time the plan picks a state from flags and triggers, the state's clip moves parts by their
 * paths below "Looks", and the clip calls events by name, which components beside the animator can
 * receive. Names of paths, triggers, states and events are therefore contracts between the parts
 * of this code.
 */
#include "content/older/older_hero.h"

#include "components/redev_fx.h"
#include "content/hero/fight_looks.h"
#include "content/hero/hero_template.h"
#include "content/older/older_hands.h"
#include "content/weapons/weapon_kinds.h"
#include "content/wildlife/creature_parts.h"
#include "framework/layers.h"
#include "hero/animation_delegate.h"
#include "hero/attack_effects.h"
#include "host/animation/animator.h"
#include "host/drawing/sprite.h"
#include "world/drop_items.h"

namespace content {
namespace {

using host::AnimatorPlan;
using host::Clip;
using host::Object;
using host::Ref;
using host::Vec2;
using host::When;
using namespace redev::quastel;
using wild::Points;

// --- How the hero looks and moves ---

constexpr FigurePart kParts[] = {
    {"Back Foot", "hero/foot", {-13, 16}, 0, 0}, {"Front Foot", "hero/foot", {8, 15}, 0, 1},
    {"Body", "hero/body", {0, 10}, 0, 3},        {"Body/Back Hand", "hero/hand", {-8, 14}, -100, 2},
    {"Body/Head", "hero/head", {4, 19}, 0, 4},
};
// Paths of the hero's parts. "Middle" turns him around his middle. "Figure" changes his size, and his feet
// stay where they are.
constexpr std::string_view kMiddle = "Face/Middle", kFigure = "Face/Middle/Figure",
                           kBody = "Face/Middle/Figure/Body", kHead = "Face/Middle/Figure/Body/Head",
                           kBackHand = "Face/Middle/Figure/Body/Back Hand",
                           kBackFoot = "Face/Middle/Figure/Back Foot",
                           kFrontFoot = "Face/Middle/Figure/Front Foot", kGrip = "Hand/Grip";
constexpr float kMiddleHeight = 0.22f;
constexpr Vec2 kWhole{1, 1}, kShoulder{0.06f, 0.24f};

// The plan refers to clips by pointer, so a clip must outlive the function that builds it.
// KeepClip takes it over and returns the lasting address.
const Clip* Keep(Clip clip) {
    return host::KeepClip(std::move(clip));
}

// The first and last keys are equal, so the loop has no visible jump. The same holds for the other
// looping clips that move.
const Clip* Stands() {
    return Keep(Clip("Older hero stands")
                    .Loops()
                    .Move(kBody, {{0, Points(0, 10)}, {0.5f, Points(0, 8.5f)}, {1, Points(0, 10)}})
                    .Turn(kHead, {{0, 0}, {0.5f, -2}, {1, 0}}));
}
// The feet swing in opposite phase. In one cycle of 0.4 seconds each foot takes one step, so the
// body rises twice, at 0.1 and 0.3, while the event "Walk" comes once.
const Clip* Walks() {
    return Keep(Clip("Older hero walks")
                    .Loops()
                    .Turn(kBackFoot, {{0, 45}, {0.2f, -50}, {0.4f, 45}})
                    .Turn(kFrontFoot, {{0, -50}, {0.2f, 45}, {0.4f, -50}})
                    .Move(kBody, {{0, Points(1, 9)},
                                  {0.1f, Points(1, 13)},
                                  {0.2f, Points(1, 9)},
                                  {0.3f, Points(1, 13)},
                                  {0.4f, Points(1, 9)}})
                    .Turn(kBody, {{0, -6}})
                    .Turn(kBackHand, {{0, -60}, {0.2f, -140}, {0.4f, -60}})
                    .Call("Walk", 0.2f));
}
// Both jump events come at time 0, so the jump doesn't wait for the squash. Leaps calls "Jump"
// alone, and LeapingSlash calls "RealJump" alone.
const Clip* Jumps() {
    return Keep(Clip("Older hero jumps")
                    .Lasts(0.16f)
                    .Scale(kFigure, {{0, {1.16f, 0.78f}}, {0.06f, {0.86f, 1.18f}}, {0.16f, {0.96f, 1.04f}}})
                    .Turn(kBackFoot, {{0, 0}, {0.08f, -50}, {0.16f, -35}})
                    .Turn(kFrontFoot, {{0, 0}, {0.08f, 40}, {0.16f, 15}})
                    .Call("RealJump", 0)
                    .Call("Jump", 0));
}
// The feet begin at -35 and 15 degrees, the angles at which Jumps ends, so the pose carries over
// from the jump to the fall.
const Clip* Falls() {
    return Keep(Clip("Older hero falls")
                    .Loops()
                    .Turn(kBackFoot, {{0, -35}, {0.12f, -25}, {0.24f, -35}})
                    .Turn(kFrontFoot, {{0, 15}, {0.12f, 25}, {0.24f, 15}})
                    .Turn(kBackHand, {{0, 130}, {0.12f, 145}, {0.24f, 130}}));
}
// A single key makes this a fixed pose. It loops because the hero may fall for any length of time.
const Clip* FallsQuickly() {
    return Keep(Clip("Older hero falls quickly").Loops().Scale(kFigure, {{0, {0.78f, 1.22f}}}));
}
const Clip* Lands() {
    return Keep(Clip("Older hero lands heavily")
                    .Lasts(0.5f)
                    .Scale(kFigure, {{0, {1.3f, 0.6f}}, {0.3f, {1.2f, 0.7f}}, {0.5f, kWhole}})
                    .Call("Grounded", 0));
}
// The turn runs evenly, a full circle in 0.4 seconds. The hand has no size meanwhile, which hides
// whatever it holds. "ReleaseStuck" comes at 0.44, just before the end at 0.45, so that it is
// still reached before the state is left; the other clips with this event do the same.
const Clip* Rolls() {
    return Keep(Clip("Older hero rolls")
                    .Lasts(0.45f)
                    .Turn(kMiddle, {{0, 0}, {0.4f, -360}}, host::Between::Straight)
                    .Scale(kFigure, {{0, kWhole}, {0.08f, {0.82f, 0.82f}}, {0.4f, kWhole}})
                    .Scale("Hand", {{0, {0, 0}}, {0.4f, {0, 0}}})
                    .Call("Roll", 0)
                    .Call("Stop", 0.4f)
                    .Call("ReleaseStuck", 0.44f));
}
// Two states use this clip, the dash in the air and the one on the ground, so a change here
// affects both.
const Clip* Dashes() {
    return Keep(Clip("Older hero dashes")
                    .Lasts(0.28f)
                    .Turn(kFigure, {{0, -20}, {0.28f, -12}})
                    .Scale(kFigure, {{0, {1.2f, 0.85f}}, {0.28f, kWhole}})
                    .Turn(kBackFoot, {{0, -60}})
                    .Turn(kFrontFoot, {{0, -40}})
                    .Call("Dash", 0)
                    .Call("Roll", 0)
                    .Call("Stop", 0.22f)
                    .Call("ReleaseStuck", 0.27f));
}
const Clip* Leaps() {
    return Keep(Clip("Older hero leaps")
                    .Lasts(0.5f)
                    .Scale(kFigure, {{0, {1.2f, 0.7f}}, {0.06f, {0.7f, 1.35f}}, {0.5f, kWhole}})
                    .Turn(kBackHand, {{0, 95}})
                    .Call("Jump", 0));
}
// Returns the clip of an arm that swings. The thing in the hand hits when the arm is at its lowest point.
const Clip* Strikes(std::string_view name, int hand) {
    // The number of the hand goes along with "SendAttack": 0 for the chop forward, 1 for the chop
    // backward. The event at 0.08 lies in the downswing, which runs from 0.06 to 0.13.
    return Keep(Clip(name)
                    .Lasts(0.3f)
                    .Turn(kGrip, {{0, 60}, {0.06f, 80}, {0.13f, -70}, {0.3f, 0}})
                    .Turn(kBody, {{0, 10}, {0.06f, 14}, {0.13f, -14}, {0.3f, 0}})
                    .Call("Attacking", 0)
                    .Call("SendAttack", 0.08f, {.Int = hand})
                    .Call("ReleaseStuck", 0.29f));
}
// This clip is just a movement of the body. It calls no events, so neither an attack nor a release
// may be expected from it.
const Clip* Shoots() {
    return Keep(Clip("Older hero shoots").Lasts(0.2f).Turn(kBody, {{0, 12}, {0.2f, 0}}));
}
// Two attacks are sent in one turn, at 0.06 and 0.2. The grip needs its own full turn, because the
// hand isn't below "Middle" and wouldn't go round with the body.
const Clip* Whirls() {
    return Keep(Clip("Older hero whirls")
                    .Lasts(0.36f)
                    .Turn(kMiddle, {{0, 0}, {0.34f, -360}}, host::Between::Straight)
                    .Turn(kGrip, {{0, 0}, {0.34f, -360}}, host::Between::Straight)
                    .Call("Attacking", 0)
                    .Call("SendAttack", 0.06f)
                    .Call("SendAttack", 0.2f)
                    .Call("ReleaseStuck", 0.35f));
}
// The arm sweeps from above to below, and "FallingSlash" is called before the attack is sent.
// LeapingSlash is its counterpart, with a sweep from below to above.
const Clip* FallingSlash() {
    return Keep(Clip("Older hero's falling slash")
                    .Lasts(0.4f)
                    .Turn(kGrip, {{0, 100}, {0.1f, 110}, {0.18f, -80}, {0.4f, -60}})
                    .Scale(kFigure, {{0, {0.85f, 1.15f}}, {0.4f, kWhole}})
                    .Call("Attacking", 0)
                    .Call("FallingSlash", 0.08f)
                    .Call("SendAttack", 0.12f)
                    .Call("ReleaseStuck", 0.38f));
}
const Clip* LeapingSlash() {
    return Keep(Clip("Older hero's leaping slash")
                    .Lasts(0.4f)
                    .Turn(kGrip, {{0, -80}, {0.06f, -90}, {0.16f, 90}, {0.4f, 60}})
                    .Scale(kFigure, {{0, {0.85f, 1.2f}}, {0.4f, kWhole}})
                    .Call("RealJump", 0)
                    .Call("Attacking", 0.01f)
                    .Call("SendAttack", 0.08f)
                    .Call("ReleaseStuck", 0.38f));
}
// The turn by -kWeaponAngle cancels the tilt that a weapon's picture has in the hand, so the
// weapon points straight ahead. The grip then moves from -0.15 to 0.45.
const Clip* Thrusts() {
    return Keep(Clip("Older hero thrusts")
                    .Lasts(0.32f)
                    .Move(kGrip, {{0, {-0.1f, 0}}, {0.08f, {-0.15f, 0}}, {0.13f, {0.45f, 0}}, {0.32f, {}}})
                    .Turn(kGrip, {{0, -kWeaponAngle}})
                    .Turn(kBody, {{0, 10}, {0.13f, -24}, {0.32f, 0}})
                    .Call("Attacking", 0)
                    .Call("SendAttack", 0.1f)
                    .Call("ReleaseStuck", 0.31f));
}
// The clip repeats after 0.2 seconds, so "Chew" comes five times per second while the hero eats.
const Clip* Eats() {
    return Keep(Clip("Older hero eats")
                    .Loops()
                    .Scale(kHead, {{0, kWhole}, {0.1f, {1.1f, 0.88f}}, {0.2f, kWhole}})
                    .Turn(kHead, {{0, -6}, {0.1f, 4}, {0.2f, -6}})
                    .Call("Chew", 0));
}
// The figure falls a little too far, to 94 degrees, and settles at 88. The hand is hidden from the
// start.
const Clip* Dies() {
    return Keep(Clip("Older hero dies")
                    .Lasts(0.5f)
                    .Turn(kFigure, {{0, 0}, {0.3f, 94}, {0.5f, 88}})
                    .Scale("Hand", {{0, {0, 0}}}));
}
// The figure is gone after 0.4 seconds, but the clip lasts 2, which keeps the hero invisible while
// he waits for "Telported". If that doesn't come in time, the state ends and he stands again.
const Clip* Vanishes() {
    return Keep(Clip("Older hero vanishes")
                    .Lasts(2)
                    .Scale(kFigure, {{0, kWhole}, {0.3f, {0.05f, 1.3f}}, {0.4f, {0, 0}}})
                    .Scale("Hand", {{0, kWhole}, {0.3f, {0, 0}}}));
}
const Clip* Arrives() {
    return Keep(Clip("Older hero arrives")
                    .Lasts(0.4f)
                    .Scale(kFigure, {{0, {0, 0}}, {0.1f, {0.05f, 1.3f}}, {0.4f, kWhole}}));
}

// Starts the hero's roll when the clip of the roll begins.
class BeginsRoll : public host::StateBehaviour {
public:
    // Goes through the listener's delegate, which must be set before the first roll. The listener
    // has to be on the animator's own object, where BuildOlderHero puts it.
    void OnEnter(host::Animator& animator) override {
        animator.Owner().Get<AnimationEventListener>()->Delegate->Roll();
    }
};

// A clip, and the trigger that starts it.
struct Act {
    // The trigger's text is also the name of the state, so both tables must have different names.
    // The clip is given as a function, which lets the tables be constexpr, and the clips are built
    // when the plan is.
    const char* Trigger;
    const Clip* (*Played)();
};
// These moves interrupt everything else that the hero does.
constexpr Act kMoves[] = {
    {"Jump", Jumps},        {"AirDash", Dashes}, {"HyperJump", Leaps}, {"ReadyForTelport", Vanishes},
    {"Telported", Arrives},
};
// Unlike the moves above, a blow must end before the next one can begin, because the player may hold the keys
// down. The sword arts come first in this list, because the animator takes the first blow whose trigger is
// set.
constexpr const char* kInAir = "EnSuiZan";
constexpr Act kBlows[] = {
    {kInAir, Whirls},
    {"SwordJumperSlash", LeapingSlash},
    {"SwordFallingSlash", FallingSlash},
    {"HeroSwordDash", Thrusts},
    {"ChopForward", [] { return Strikes("Older hero strikes", 0); }},
    {"ChopBackward", [] { return Strikes("Older hero strikes with the other hand", 1); }},
    {"Shoot", Shoots},
};
constexpr float kFade = 0.06f;

// Adds a way from this state to each blow, in the order of kBlows. States that aren't passed
// through here can't start a blow.
host::PlanState& GoToBlows(host::PlanState& state) {
    for (const Act& blow : kBlows) {
        std::vector<When> conditions{When::Is(blow.Trigger)};
        // This compares addresses, not text. It works because the table contains the pointer
        // kInAir itself; an equal literal written out in the table might not match.
        if (blow.Trigger == kInAir) {
            conditions.push_back(When::IsNot("Grounded"));
        }
        state.Go(blow.Trigger, std::move(conditions));
    }
    return state;
}

// Declares the parameters, then the states and their transitions, and hands the plan over for
// keeping. Transitions name their target, and some targets are added only further down, so a
// renamed state must be changed in all places.
const AnimatorPlan* OlderHeroPlan() {
    constexpr float kMinWalkSpeed = 0.2f;
    AnimatorPlan plan("Older hero");
    for (const char* flag : {"QuickFalling", "GroundDash", "Grounded", "AirJump", "Shield", "Die", "Eat"}) {
        plan.Bool(flag);
    }
    for (const char* number : {"HorizontalSpeed", "VerticalSpeed"}) {
        plan.Float(number);
    }
    for (const char* trigger : {"Roll", "HeroKatanaDash", "Hurt", "Melee"}) {
        plan.Trigger(trigger);
    }
    // The two tables have different lengths and thus different types. Spans let one loop declare
    // the triggers of both.
    for (std::span<const Act> acts : {std::span<const Act>(kMoves), std::span<const Act>(kBlows)}) {
        for (const Act& act : acts) {
            plan.Trigger(act.Trigger);
        }
    }

    // The blows are added before the other transitions, so with a set trigger a blow goes before
    // eating, falling or walking.
    GoToBlows(plan.State("Stands", Stands()))
        .Go("Eats", {When::Is("Eat")}, kFade)
        .Go("Falls", {When::IsNot("Grounded")}, kFade)
        .Go("Walks", {When::Above("HorizontalSpeed", kMinWalkSpeed)}, kFade);
    // Standing and walking share the limit of 0.2. At exactly that speed neither transition
    // applies, and the hero stays in the state he is in.
    GoToBlows(plan.State("Walks", Walks()))
        .Go("Falls", {When::IsNot("Grounded")}, kFade)
        .Go("Stands", {When::Below("HorizontalSpeed", kMinWalkSpeed)}, kFade);
    GoToBlows(plan.State("Falls", Falls()))
        .Go("Falls quickly", {When::Is("QuickFalling")}, kFade)
        .Go("Stands", {When::Is("Grounded")}, kFade);
    // A quick fall doesn't pass through GoToBlows, so no blow can start from it. It also ends in
    // "Grounded", the heavy landing, while a normal fall leads straight to standing.
    plan.State("Falls quickly", FallsQuickly())
        .Go("Grounded", {When::Is("Grounded")})
        .Go("Falls", {When::IsNot("QuickFalling")}, kFade);
    plan.State("Grounded", Lands()).GoAtEnd("Stands", kFade);
    GoToBlows(plan.State("Eats", Eats())).Go("Stands", {When::IsNot("Eat")}, kFade);
    plan.State("Dies", Dies()).Go("Stands", {When::IsNot("Die")});
    // Death can come from any state. The other transitions from any state demand that "Die" is
    // off, otherwise they could pull a dead hero out of this one.
    plan.FromAny("Dies", {When::Is("Die")});
    // With a certain dish in his stomach, the hero dashes and doesn't roll.
    plan.State("GroundDash", Dashes()).GoAtEnd("Stands", kFade);
    // Must be added before the transition to "Roll". Both wait for the same trigger, and the one
    // for the roll doesn't exclude "GroundDash", so in the other order the roll would be chosen.
    plan.FromAny("GroundDash", {When::Is("Roll"), When::Is("GroundDash"), When::IsNot("Die")});
    // BeginsRoll is attached to this state alone. The dash on the ground starts from the same
    // trigger but doesn't run it.
    plan.State("Roll", Rolls()).GoAtEnd("Stands", kFade).AddBehaviour(std::make_shared<BeginsRoll>());
    plan.FromAny("Roll", {When::Is("Roll"), When::IsNot("Die")});
    for (const Act& move : kMoves) {
        plan.State(move.Trigger, move.Played()).GoAtEnd("Stands", kFade);
        plan.FromAny(move.Trigger, {When::Is(move.Trigger), When::IsNot("Die")});
    }
    // Blows get no transition from any state. They can be reached from standing, walking, falling
    // and eating, and must play to the end before the next one starts from there, unless a move, a
    // roll or death interrupts them.
    for (const Act& blow : kBlows) {
        plan.State(blow.Trigger, blow.Played()).GoAtEnd("Stands", kFade);
    }

    // This layer has one state with one key, which holds the grip 0.08 units forward.
    plan.Layer("Hands", 0);
    plan.State("Holds out", Keep(Clip("Older hero holds out").Move(kGrip, {{0, {0.08f, 0}}})));
    return host::KeepPlan(std::move(plan));
}

// Moves the hero's figure down while he rides, because he sits.
class Seat : public host::Component {
public:
    Ref<CreatureHero> Hero;

    // Writes the position in each frame, mounted or not, so nothing has to be restored after a
    // ride. For the same reason, any other shift of this object would be lost at once. Hero must
    // be set before the first frame.
    void LateUpdate(float) override {
        constexpr float kMountedHeight = -0.17f;
        Owner().SetLocalPosition({0, Hero->IsMounted() ? kMountedHeight : 0, 0});
    }
};

// --- What shows on the hero ---

Object& Hidden(Object& object) {
    // Returns the same object, so that hiding can be part of an expression.
    object.SetActive(false);
    return object;
}

// Adds particles that appear while the returned object is active.
Object& AddBurst(Object& parent, std::string_view name, std::string_view picture, Vec2 place) {
    // HeroDust is called with 0 and then changed into a steady stream: the particles loop at a
    // rate of 10 and start again whenever the object is enabled. That way the caller only has to
    // switch the object.
    auto& burst = HeroDust(parent, name, 0, {0, 360});
    burst.Owner().SetLocalPosition(place);
    burst.Image = host::FindPicture(picture);
    burst.PlayOnEnable = burst.Loop = true;
    burst.Rate = 10;
    burst.Pull = {0, 1};
    return Hidden(burst.Owner());
}

// The flash is switched off before it gets its Fx, so it doesn't play while the hero is being
// built.
Ref<redev::Fx> Spark(Object& hero, float size) {
    Object& flash = AddFlash(hero, "Flash", size);
    flash.SetActive(false);
    auto& fx = flash.Add<redev::Fx>();
    fx.Unparent();
    return fx;
}

// Turns a cloud around the hero into an attack, which hurts everybody who touches the cloud.
void HurtOnTouch(Object& cloud, CreatureHero& hero, const DamageTypes& damage, float reach) {
    // The hero's faction and receiver must be set before this, because the attack takes both over
    // here. The cloud starts hidden, so the attack is limited to the times when the cloud is
    // shown.
    auto& area = cloud.Add<host::CircleCollider>();
    area.IsTrigger = true;
    area.Size = reach;
    cloud.Layer = BattleManager::AttackerLayer;
    auto& attack = cloud.Add<TriggerAttack>();
    attack.Cooldown = 0.5f;
    attack.Faction = hero._faction;
    attack.Defensive = *hero._receiver;
    attack.Position = hero.Owner();
    attack.Data = std::make_shared<AttackData>();
    attack.Data->Damage = damage;
}

// The pointer to a member selects the kind of damage. With &DamageTypes::Poison and 6, the poison
// is 6 and the other kinds keep their defaults.
DamageTypes DamageOf(float DamageTypes::* kind, float amount) {
    DamageTypes damage;
    damage.*kind = amount;
    return damage;
}

// Makes an additional hit with its own data and its own flash, so changing one such attacker
// doesn't affect the others. HitStuck is off for all of them.
ExtraAttacker Extra(Object& hero, float DamageTypes::* kind, float amount) {
    ExtraAttacker attacker;
    attacker.Data = std::make_shared<AttackData>();
    attacker.Data->Damage = DamageOf(kind, amount);
    attacker.Data->HitStuck = false;
    attacker.HitEffect = Spark(hero, 0.8f);
    return attacker;
}

// Shows the icons of the things that the hero has eaten. They stick in his hair, each at its own place.
class Hair {
public:
    explicit Hair(Object& head) : _head(head) {}
    Object& Stick(std::string_view name, const host::Picture* picture) {
        constexpr float kAngleStep = 0.9f, kRadius = 0.17f, kSize = 0.3f;  // radians, units
        // The count grows with each sign, so the order of the calls decides the places. The first
        // sign is at angle 0, at (0.17, 0.16) from the head, and the second at 0.9 radians, at
        // about (0.11, 0.29).
        const float angle = static_cast<float>(_count++) * kAngleStep;
        Object& sign = Child(_head, name, Vec2{0, 0.16f} + Vec2{std::cos(angle), std::sin(angle)} * kRadius);
        sign.SetLocalScale({kSize, kSize, 1});
        auto& sprite = sign.Add<host::Sprite>();
        sprite.Image = picture;
        sprite.Order = 5;
        return Hidden(sign);
    }

private:
    Object& _head;
    int _count = 0;
};

// Fills the list that links signs to what the hero has eaten. An entry depends either on a buff or
// on a food: eight buffs and six foods get icons, and the bubbles make the fifteenth entry.
void AddMealSigns(CreatureHero& hero, Hair& hair) {
    const HeroFoods& foods = hero.Foods;
    const HeroBuffs& buffs = hero.Buffs;
    // A buff has no picture of its own here, so it borrows that of the first listed food that
    // gives it. If none does, the sign gets no picture. The listed foods must not be null.
    const auto picture = [&foods](const HeroBuffs::Buff& buff) -> const host::Picture* {
        for (const HeroFoods::Food& food :
             {foods._CookedShrimp, foods._foodDoubleJump, foods._ShrimpSickle, foods._ShrimpPowder,
              foods._RoastRibbon, foods._RoastShrimpWithTea, foods._GrilledSnailMeat, foods._PoppyFlower}) {
            if (food->Buff == buff) {
                return food->Sprite;
            }
        }
        return nullptr;
    };
    const std::pair<std::string_view, HeroBuffs::Buff> held[] = {
        {"_GrilledFishFx", buffs.GrilledFish},
        {"_DoubleJumpFx", buffs._doubleJumpBuff},
        {"SwordWindSlash", buffs._SwordWindSlashBuff},
        {"_ElectricReduceFx", buffs._ElectricReduce},
        {"BananaBuffFx", buffs._BananaBuff},
        {"_AquaBuffFx", buffs._Aqualung},
        {"_LightlingCounterFx", buffs._ElectricCounter},
        {"_MosquitoLeafFx", buffs._MosquitoLeaf},
    };
    for (const auto& [name, buff] : held) {
        hero.MealSigns.push_back({.Shown = hair.Stick(name, picture(buff)), .Buff = buff});
    }
    const std::pair<std::string_view, HeroFoods::Food> eaten[] = {
        {"_Sheild", foods._ShrimpPowder},      {"SniperBuff", foods._RoastRibbon},
        {"HappyBuff", foods._HappyWeed},       {"OXBuff", foods._CookedBeef},
        {"ToadPoisonBuff", foods._CookedToad}, {"WillTeaBuff", foods._WillTea},
    };
    for (const auto& [name, food] : eaten) {
        hero.MealSigns.push_back({.Shown = hair.Stick(name, food->Sprite), .Food = food});
    }
    // The grilled fish thus has two signs, the icon in the hair and these bubbles around the body.
    hero.MealSigns.push_back(
        {.Shown = AddBurst(hero.Owner(), "_SwimBuffFx", "fx/bubble", {0, 0.1f}), .Buff = buffs.GrilledFish});
}

void AddEffects(CreatureHero& hero, Object& head) {
    Object& root = hero.Owner();
    // One Hair serves all icons, including those of AddMealSigns, so its count goes on and later
    // icons continue the circle.
    Hair hair(head);
    AddMealSigns(hero, hair);
    hero.SharpBuff = hair.Stick("SharpBuff", hero.Foods._ShrimpSickle->Sprite);
    hero.SharpnessHitBuff = hair.Stick("SharpnessHitBuff", host::FindPicture("fx/charge_3"));
    hero._BiggerHackBuffFx = hair.Stick("_BiggerHackBuffFx", hero.Foods._CookedToad->Sprite);
    hero._GuavaFx = AddBurst(root, "_GuavaFx", "ui/heart", {0, 0.3f});
    hero.HungerWarning = hair.Stick("HungerWarning", host::FindPicture("ui/stomachs"));
    Object& shell = Child(root, "_SnailShellFx", {0, 0.2f});
    auto& shellLook = shell.Add<host::Sprite>();
    shellLook.Show("ingredient/SnailShell");
    shellLook.Order = 4;
    hero._SnailShellFx = Hidden(shell);

    constexpr Vec2 kChest{0, 0.25f};
    hero._PoppyPoison = AddBurst(root, "_PoppyPoison", "fx/spore", kChest);
    // The cloud has to exist before it can become an attack. Its reach is a bit larger than that
    // of the electric one below, and its damage is a bit lower.
    HurtOnTouch(*hero._PoppyPoison, hero, DamageOf(&DamageTypes::Poison, 6), 0.6f);
    hero._LightlingCounter = AddBurst(root, "_LightlingCounter", "fx/bolt_hit", kChest);
    HurtOnTouch(*hero._LightlingCounter, hero, DamageOf(&DamageTypes::Electricity, 8), 0.5f);
    hero._airDashFx = AddBurst(root, "_airDashFx", "fx/dust", kChest);
    hero._dashAttackFx = AddBurst(root, "_dashAttackFx", "fx/ember", kChest);
    hero._quickFallFx = AddBurst(root, "_quickFallFx", "fx/ember", kChest);
    // While the hero leaps, he hurts everybody whom he touches.
    hero._hyperJump = AddBurst(root, "_hyperJump", "fx/steam", kChest);
    hero._hyperJump->Layer = BattleManager::AttackerLayer;
    auto& reach = hero._hyperJump->Add<host::CircleCollider>();
    reach.IsTrigger = true;
    reach.Size = 0.3f;
    auto& leap = hero._hyperJump->Add<HeroDashAttack>();
    // The leap uses the hero's own dash attack, which BuildOlderHero creates earlier. Both hold
    // the same data, so a change to its damage applies to both.
    leap.Data = hero._dashAttack;
    leap.Hero = static_cast<redev::IHero&>(hero);

    hero._heavyLandFx = Spark(root, 1.2f);
    hero._WeaponBrokenFx = Spark(root, 1);
    hero._hitFxSlash = Spark(root, 1);
    hero._fxStomachFull = Spark(root, 0.5f);
    // Not another flash: this is the object of the slash effect created above.
    hero._HitFx = hero._hitFxSlash->Owner();
    hero._ToadPoison = Extra(root, &DamageTypes::Poison, 6);
    hero._SnailLighting = Extra(root, &DamageTypes::Electricity, 6);
    hero._Banana = Extra(root, &DamageTypes::Mass, 4);
    hero.ShrimpSickle = Extra(root, &DamageTypes::Sharpness, 20);
    auto& ring = HeroDodgeRing(root, "_DodgeFx");
    ring.Owner().SetLocalPosition(kChest);
    hero._DodgeFx = ring;
}

// --- The hero's body ---

CreatureUtility& AddBody(Object& hero) {
    constexpr float kHealth = 100;
    auto& body = hero.Add<host::Body>();
    body.FreezeRotation = true;
    // The shape is narrow at the bottom, so that low edges don't stop the hero.
    auto& shape = Child(hero, "Body").Add<host::PolygonCollider>();
    // The bottom edge is 0.1 wide. The sides slant outwards to a width of 0.24 at a height of 0.08
    // and then go straight up to 0.42.
    shape.Points = {{-0.05f, 0},    {0.05f, 0},      {0.12f, 0.08f},
                    {0.12f, 0.42f}, {-0.12f, 0.42f}, {-0.12f, 0.08f}};
    // Without friction, the hero doesn't stick to a wall when he pushes against it in the air.
    shape.Friction = 0;
    shape.Owner().Layer = redev::BodyLayer;

    Object& looks = Child(hero, "Looks");
    Object& face = Child(looks, "Face");
    // The two offsets cancel out, so the figure stands on the ground. "Middle" is the pivot for
    // rolls at a height of 0.22, while "Figure" has its origin at the feet, so squashing it leaves
    // them in place.
    Object& figure = Child(Child(face, "Middle", {0, kMiddleHeight}), "Figure", {0, -kMiddleHeight});
    BuildFigure(figure, kParts, 5);
    // The animator is on "Looks", and the paths in the clips begin there. Renaming or moving a
    // child breaks the clips that name it.
    auto& animator = looks.Add<host::Animator>();
    animator.Plan = OlderHeroPlan();

    auto& motor = hero.Add<CreatureUtility>();
    motor.MovingCollider = shape;
    // The box for hits is centred at 0.22 and 0.4 high, so it reaches from 0.02 to 0.42 and leaves
    // out the lowest edge of the body.
    motor.DamageReciever =
        wild::Sensor(hero, "DamageReciever", BattleManager::RecieverLayer, {0.24f, 0.4f}, {0, 0.22f});
    motor.Rigidbody = body;
    motor.Animator = animator;
    motor.SpriteRenderer = *figure.Find("Body")->Get<host::Sprite>();
    motor.FaceRotator = face;
    motor.HealthBarStays = true;
    wild::AddHealthBar(hero, motor, 0.62f);
    motor.Health.SetMax(kHealth);
    motor.Health.SetRate(1);
    motor.Will.SetRate(1);
    return motor;
}

// Needs the "Looks" object from AddBody, and the hero's foods and motor. The names "Hand" and
// "Grip" must match the paths in the clips.
HandHeldManager& AddHands(CreatureHero& hero) {
    Object& looks = *hero.Owner().Find("Looks");
    Object& arm = Child(looks, "Hand", kShoulder);
    Object& grip = Child(arm, "Grip");
    Object& fist = AddPicture(grip, "HandSprite", "hero/hand", 7);
    fist.SetLocalPosition({0.06f, 0});
    hero._Hand = arm;
    // The foods are a temporary that lives until the call returns. That is long enough, because
    // the Rack that refers to it is gone by then.
    const OlderHands hands = AddOlderHands(grip, hero,
                                           {.ShrimpSickle = hero.Foods._ShrimpSickle,
                                            .WillTea = hero.Foods._WillTea,
                                            .TeaFrogSoup = hero.Foods._TeaFrogSoup,
                                            .RoastRibbon = hero.Foods._RoastRibbon});
    auto& manager = hero.Owner().Add<HandHeldManager>();
    manager.Animator = hero._CreatureUtility->Animator;
    manager.Hero = hero;
    // The casts select the interface that the manager works with. The fist for the other hand is
    // the plain bare hand, and the one in front has its own field.
    manager._bareHand = static_cast<arms::IHandheld&>(*hands.Other);
    manager._bareHandForward = static_cast<arms::IHandheld&>(*hands.Forward);
    manager._Components = hands.Things;
    manager._foodOnHand = Hidden(AddPicture(grip, "_foodOnHand", "ui/no_picture", 8)).Get<host::Sprite>();
    manager._foodOnHand->Owner().SetLocalScale({0.5f, 0.5f, 1});
    // Each hand has its own clip. "ChopForward" is the clip of the main hand.
    hands.Forward->Trigger = "ChopForward";
    for (const Ref<host::Component>& part : hands.Things) {
        // The list has mixed types, so the cast gives null for things that aren't derived from
        // Barehand. Fists have no item and get no record. In both cases the trigger stays as it
        // is.
        auto* weapon = dynamic_cast<arms::Barehand*>(part.Get());
        const auto record =
            weapon && weapon->Item ? redev::WeaponDataList::Instance()->Find(*weapon->Item) : nullptr;
        if (record && GoesInMainHand(*record)) {
            weapon->Trigger = "ChopForward";
        }
    }
    return manager;
}

}  // namespace

// The twig goes in the main hand whatever its record says, and the bow never does. This lets the
// hero hold the bow in one hand and its arrow in the other. For other items the flag of the record
// decides.
bool GoesInMainHand(const redev::WeaponData& weapon) {
    return weapon.AssetName == "Stick" || (weapon.MainHand && weapon.AssetName != "CrabBow_Recipe");
}

// Puts the hero together at the given place. The order matters: the fields that AddHands and
// AddEffects read, such as the foods, the motor, the faction, the receiver and the dash attack,
// are all set before those calls.
CreatureHero& BuildOlderHero(Vec2 place, const OlderMeals& meals) {
    Object& root = host::CreateObject("Older hero");
    root.SetPosition(place);
    CreatureUtility& motor = AddBody(root);
    Object& looks = motor.Animator->Owner();

    auto& input = root.Add<PlayerInput>();
    root.Add<TasInput>().PlayerInput = input;
    auto& hero = root.Add<CreatureHero>();
    hero._input = input;
    hero._CreatureUtility = motor;
    hero._buffes = root.Add<dishes::Buffes>();
    hero._receiver = root.Add<CreatureHeroReceiver>();
    hero._receiver->Hero = hero;
    hero._faction = &HeroSide();
    hero.Foods = meals.Foods;
    hero.Buffs = meals.Buffs;
    hero._movingColliders = {motor.MovingCollider};
    hero._jumpSE = {"event:/HeroSfx/Jump"};
    hero._dashAttack = std::make_shared<AttackData>();
    hero._dashAttack->SetDamage2(15);
    hero._bulletTimeFx = root.Add<BulletTimeFx>();
    hero._AfterImageFx = HeroAfterImages(root, *motor.SpriteRenderer);

    // The listener is on the animator's object, where the clips' events and BeginsRoll look for
    // it. The hero keeps a reference to it.
    auto& events = looks.Add<AnimationEventListener>();
    events.JumpingSmoke = HeroDust(looks, "JumpingSmoke", 6, {0, 180});
    events.RollingSmoke = HeroDust(looks, "RollingSmoke", 6, {130, 180});
    events.WalkingSmoke = HeroDust(looks, "WalkingSmoke", 1, {130, 170});
    events.GroundedSmoke = HeroDust(looks, "GroundedSmoke", 10, {0, 180}).Owner().Add<redev::Fx>();
    hero.AnimationEventListener = events;
    looks.Add<Seat>().Hero = hero;
    hero.JumpingSmoke = events.JumpingSmoke;
    looks.Add<HeroFallingSlashAnimationEventListener>().Rigidbody = motor.Rigidbody;

    auto& shake = looks.Add<redev::RedevFxShake>();
    // "Face" is shaken and not "Looks", because Seat sets the position of "Looks" in each frame
    // and would undo the shaking.
    shake.target = looks.Find("Face");
    shake.value = 0.03f;
    shake.SetEnabled(false);
    auto& hurt = root.Add<DefensiveFx>();
    hurt.Shaker = shake;
    hurt.Figure = motor.SpriteRenderer;
    hero._defensiveFx = hurt;

    Object& collector = Child(root, "ItemCollector", {0, 0.25f});
    auto& range = collector.Add<host::CircleCollider>();
    range.IsTrigger = true;
    hero._itemCollectRange = range;
    collector.Add<ItemPicker>();

    hero._HandHeld = AddHands(hero);
    // This picture hangs on "Looks" and is separate from the one in the grip that AddHands gives
    // to the manager. It therefore doesn't swing with the hand.
    hero._foodOnHand = Hidden(AddPicture(looks, "Food", "ui/no_picture", 9)).Get<host::Sprite>();
    hero._foodOnHand->Owner().SetLocalPosition({0.12f, 0.32f});
    hero._foodOnHand->Owner().SetLocalScale({0.5f, 0.5f, 1});
    // The head is found by the path that the clips use, so the icons in the hair move with it.
    AddEffects(hero, *looks.Find(kHead));
    return hero;
}

}  // namespace content
