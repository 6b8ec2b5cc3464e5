// "Shelf_Parts": components that place, turn, push and lead an object. "Shelf_Minds": components that choose,
// measure and keep others.

#include "../stand_ins.h"
#include "components/aiming.h"
#include "components/animator_settings.h"
#include "components/contacts.h"
#include "components/creatures.h"
#include "components/delayed_triggers.h"
#include "components/placement.h"
#include "components/pointer_input.h"
#include "components/rigid_motion.h"
#include "components/ties.h"
#include "framework/action_councils.h"
#include "framework/creature_states.h"
#include "framework/gauge.h"
#include "framework/lerpers.h"
#include "framework/locomotion.h"
#include "framework/pipeline_example.h"
#include "framework/pools.h"
#include "host/drawing/sprite.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"
#include "older_bosses/clip_listeners.h"
#include "shelf.h"
#include "state.h"
#include "world/older_scenes.h"

namespace {

using namespace redev;
using namespace redev::quastel;
using player::AddAnimator, player::AddBody, player::Bell, player::Halve, player::Row;

using Dish = const Ref<Object>&;

// The margin is absolute and open: 39.96 passes for a wanted 40, 39.9 does not. Angles are not
// wrapped, so 359.98 is not near 0. It suits results that pass through angles or averages, where
// == could miss by a rounding error.
bool IsNear(float value, float wanted) {
    return std::abs(value - wanted) < 0.05f;
}

// A hero for creatures to go for. He stands beside the first place.
class Guest : public StandInHero {
public:
    // The guest registers himself in the static instance and empties it when he goes. A second
    // guest would take the instance over, and either of them leaving would empty it for both, so
    // Invite makes a guest only if it finds none.
    void OnEnable() override { IHero::Instance = *this; }
    void OnDisable() override { IHero::Instance = nullptr; }
};

// Puts the hero on the dish's place, a unit to the right.
void Invite(Object& dish) {
    // Just the first call places the guest. While he exists, later calls leave him where he
    // stands, which need not be one unit from their own dish, so a row must measure against his
    // actual position, as IsAtGuest does.
    if (!host::FindFirst<Guest>(true)) {
        Object& guest = host::CreateObject("Guest");
        guest.SetPosition(dish.Position() + Vec3{1, 0, 0});
        guest.Add<Guest>();
    }
}

bool IsAtGuest(Dish dish, float within = 0.05f) {
    // The guest is dereferenced unchecked, so a row's set-up has to call Invite before its check
    // runs.
    return Distance(dish->Position(), host::FindFirst<Guest>(true)->Owner().Position()) < within;
}

RedevCreature& AddCreature(Object& dish) {
    dish.Add<CharacterController>().radius = 0.1f;
    auto& creature = dish.Add<RedevCreatureCcr>();
    creature.lookAt = false;
    creature.walkInTheAir = true;
    // Kept small but not zero: the two rows for animator speeds give the creature no other push
    // and still expect it to move, the vertical one downwards.
    creature.scaleGravity = 0.02f;
    return creature;
}

// Gives the dish a body with the tag "Light", in a trigger zone of its place.
void LayInZone(Object& dish) {
    // The zone goes on the parent, so the dish must already hang under a place. It stays put while
    // the dish moves through it.
    auto& zone = dish.Parent()->Add<BoxCollider>();
    zone.IsTrigger = true;
    zone.Size = {2, 1};
    AddBody(dish);
    // The dish starts at 0.5 and not at 0. A row that checks for movement has to count from there,
    // as the one for RedevRigidPusher does with its 0.7.
    dish.SetLocalPosition({0.5f, 0, 0});
    // Collider and tag sit on a child of the dish. What meets the zone is therefore an object
    // named "Shape" with the tag "Light", and rows that filter by name or tag must match these,
    // not the dish.
    Object& shape = host::CreateObject("Shape", &dish);
    shape.Add<CircleCollider>().Size = 0.3f;
    shape.Tag = "Light";
}

// In each Row the named component sits on the place and gets a dish to work on. The first function
// wires the two, the second tells whether the component has done its work, and the optional third
// acts on the place to set it off. Where a component would disturb its own place or dish, the row
// switches that one off and tests another further down.
void BuildParts() {
    std::vector<player::Exhibit> rows{
        // Towards the hero
        Row<OnEnableToTelportToHero>(
            [](auto& thing, Object& dish) {
                Invite(dish);
                Object& place = thing.Owner();
                auto& comes = place.template Add<TelportToHero>();
                comes.Transform = dish;
                comes.FaceManager = place.template Add<FaceManagerRotationFacing>();
                place.template Get<FaceManagerRotationFacing>()->Transform = dish;
                auto& aim = place.template Add<TargetDecoratingModules>();
                auto& scatter = place.template Add<TargetRandomizeSphereModule>();
                // The check accepts a dish within 0.3 units of the guest, the same number, so the
                // two must change together.
                scatter.Noise = 0.3f;
                aim.Modules = {scatter};
            },
            [](auto&, Dish dish) { return IsAtGuest(dish, 0.3f) && !IsAtGuest(dish, 0); }),
        Row<ActivatorWhenEditorStart>(
            [](auto&, Object& dish) { dish.SetActive(false); },
            [](auto& author, Dish dish) {
                // The set-up has switched the dish off, so collecting the children must sort it
                // into the list to deactivate. As the comparison is with whole lists, a child
                // found twice or put into both lists fails.
                return author.ToDeactivate == std::vector{dish} && author.ToActivate.empty();
            },
            [](Object& place) { place.Get<ActivatorWhenEditorStart>()->CollectOneGenerationChildrenOnly(); }),
        Row<MirrorOffsetModule>(
            [](auto& module, Object& dish) {
                auto& past = dish.Add<MirrorOffset>();
                past.MyPosition = dish;
                past.FacingRightOffset = {2, 1};
                module.MirrorOffset = past;
                // The input lies to the right of MyPosition, where the offset is expected
                // unmirrored: with the dish at x 3 the input is at 8 and the output at 10. On the
                // other side the sum in the check need not hold.
                module.Input = dish.Position().XY() + Vec2{5, 0};
            },
            [](auto& module, Dish) { return module.Ouput == module.Input + Vec2{2, 1}; },
            [](Object& place) { place.Get<MirrorOffsetModule>()->Calculate(); }),
        Row<MirrorOffsetRandomize>(
            [](auto& thing, Object& dish) { thing.MirrorOffset = dish.Add<MirrorOffset>(); },
            [](auto& thing, Dish) {
                // A random offset has no exact value to compare, so the check takes its bounds:
                // not zero, and no longer than Noise, which keeps its default here.
                float length = thing.MirrorOffset->FacingRightOffset.Length();
                return length > 0 && length <= thing.Noise;
            },
            [](Object& place) { place.Get<MirrorOffsetRandomize>()->SetEnabled(false); }),
        Row<CircleFlyerAnimationEventListener>(
            [](auto& thing, Object& dish) {
                Invite(dish);
                thing.CircleFlyer = dish.Add<CircleFlyer>();
                thing.CircleFlyer->Target = dish;
                // The flyer is held off so that it does not move the dish by itself. The dish may
                // reach the guest only through the listener, once the place gets "End".
                thing.CircleFlyer->SetEnabled(false);
            },
            [](auto&, Dish dish) { return IsAtGuest(dish); }, [](Object& place) { place.Send("End"); }),
        Row<FaceManagerCircleFlyer>(
            [](auto& faces, Object& dish) {
                // Nothing hands the flyer to the face manager, which has to find it on their
                // common object. The flyer's Target is what gets mirrored: facing left shows as a
                // negative x scale of the dish.
                auto& flyer = faces.Owner().template Add<CircleFlyer>();
                flyer.Target = dish;
                flyer.SetEnabled(false);
            },
            [](auto& faces, Dish dish) { return dish->LocalScale().x < 0 && !faces.FaceRight(); },
            [](Object& place) { place.Get<FaceManager>()->SetFaceRight(false); }),
        // Animators
        Row<RedevAnimatorBool>(
            [](auto& thing, Object& dish) {
                thing.animator = AddAnimator(dish);
                thing.parameterName = "ready";
            },
            [](auto& thing, Dish) { return thing.animator->GetBool("ready"); }),
        Row<RedevAnimatorSpeed>(
            [](auto& thing, Object& dish) {
                thing.animator = AddAnimator(dish);
                AddCreature(dish);
                // This is the controller that AddCreature has just put on the dish, so the two
                // lines cannot be swapped.
                thing.ccr = dish.Get<CharacterController>();
            },
            [](auto& thing, Dish) { return thing.animator->GetFloat("speed") > 0; }),
        Row<RedevAnimatorSpeedVertical>(
            [](auto& thing, Object& dish) {
                thing.animator = AddAnimator(dish);
                // The row gives the creature no push, so its slight fall is the whole movement,
                // and the speed must come out negative.
                thing.ccc = AddCreature(dish);
            },
            [](auto& thing, Dish) { return thing.animator->GetFloat("speed") < 0; }),
        Row<RedevAnimatorProxySubscribe>(
            [](auto& thing, Object& dish) {
                // The proxy sits on the place because the event is sent there. The event's name is
                // matched as text, so its spelling in the act has to stay as it is.
                thing.proxy = thing.Owner().template Add<RedevAnimatorProxy>();
                thing.targetToggle = dish;
            },
            [](auto&, Dish dish) { return !dish->ActiveSelf(); },
            [](Object& place) { place.Send("exectureEvent"); }),
        Row<RedevAnimatorReEntryOnEnable>([](auto& thing, Object&) { AddAnimator(thing.Owner()); },
                                          [](auto& thing, Dish) {
                                              // The upper bound tells a clip that began again from
                                              // one that ran on, and the lower bound shows that it
                                              // is playing at all.
                                              float progress =
                                                  thing.Owner().template Get<Animator>()->Progress();
                                              return progress > 0 && progress < 0.1f;
                                          },
                                          [](Object& place) {
                                              auto* again = place.Get<RedevAnimatorReEntryOnEnable>();
                                              // Only this component is switched, not the place, so
                                              // the animator beside it stays enabled and the
                                              // restart has to come from the component.
                                              again->SetEnabled(false);
                                              again->SetEnabled(true);
                                          }),
        // Tied to others
        Row<RedevConstraintRotation>(
            [](auto& thing, Object& dish) {
                thing.target = dish;
                // The turned object is separate from the dish, and the row never turns the dish
                // itself, so its 40 degrees can come only from the constraint.
                thing.rotation = host::CreateObject("Turned", &thing.Owner());
                thing.rotation->SetLocalAngles({0, 0, 40});
            },
            [](auto&, Dish dish) { return IsNear(dish->Angles().z, 40); }),
        Row<RedevTransformAverageConstraint>(
            [](auto& thing, Object& dish) {
                Halve(dish);
                // Halve leaves two children, the second at x 0.5. With the first moved to 1.5, the
                // average is (1.5 + 0.5) / 2 = 1, a spot where neither of them is.
                dish.Child(0)->SetLocalPosition({1.5f, 0, 0});
                Object& middle = host::CreateObject("Middle", &thing.Owner());
                middle.Add<RedevTransformAverageConstraint>().targets = {*dish.Child(0), *dish.Child(1)};
                // On the place, the constraint would move its own targets along, as they hang
                // below it. The one on "Middle" is tested instead.
                thing.SetEnabled(false);
            },
            [](auto& thing, Dish) { return IsNear(thing.Owner().Find("Middle")->LocalPosition().x, 1); }),
        Row<RedevTransformLocalConstraint>(
            [](auto& thing, Object& dish) {
                Halve(dish);
                // The first half begins to the left of the second and must take over its local x
                // of 0.5. The value is copied, not calculated, so the check can use ==.
                dish.Child(0)->template Add<RedevTransformLocalConstraint>().target = dish.Child(1);
                thing.SetEnabled(false);
            },
            [](auto&, Dish dish) { return dish->Child(0)->LocalPosition().x == 0.5f; }),
        Row<AimConstrant>(
            [](auto& thing, Object& dish) {
                // With z as the forward axis, a target to the right along x asks for a turn of 90
                // degrees about y.
                dish.SetLocalPosition({1, 0, 0});
                thing.Target = dish;
            },
            [](auto& thing, Dish) { return IsNear(thing.Owner().Angles().y, 90); }),
        // Bodies and creatures
        Row<OnTrigger>(
            [](auto& thing, Object& dish) {
                LayInZone(dish);
                thing.target = dish.Add<TheTarget>();
                thing.target->SetEnabled(false);  // otherwise it would reset its count in each frame
            },
            [](auto& thing, Dish) { return thing.target->count > 0; }),
        Row<RedevRigidForcer>(
            [](auto& thing, Object& dish) {
                thing.rigid = AddBody(dish);
                // The body goes on moving after the push, so the check asks for a distance already
                // covered and not for an exact place.
                thing.forceInit = {0.5f, 0};
            },
            [](auto&, Dish dish) { return dish->LocalPosition().x > 0.2f; }),
        Row<RedevRigidForceUpdate>(
            [](auto& thing, Object& dish) {
                thing.Rigidbody = AddBody(dish);
                // The force points up, so a body that merely falls does not pass.
                thing.Force = {0, 1};
            },
            [](auto&, Dish dish) { return dish->LocalPosition().y > 0.2f; }),
        Row<RedevRigidPusher>(
            [](auto& thing, Object& dish) {
                LayInZone(dish);
                // This must equal the tag that LayInZone gives the shape. From 0.5 the dish has to
                // get beyond 0.7, so merely lying in the zone is not enough.
                thing.collideTag = "Light";
                thing.force = 1;
            },
            [](auto&, Dish dish) { return dish->LocalPosition().x > 0.7f; }),
        Row<RedevCreatureController>(
            [](auto& thing, Object& dish) {
                thing.creature = AddCreature(dish);
                // The target hangs under the place and not under the dish, or it would move along
                // with the creature that walks to it.
                thing.moveTarget = host::CreateObject("There", &thing.Owner());
                thing.moveTarget->SetLocalPosition({1.5f, 0, 0});
            },
            [](auto&, Dish dish) { return dish->LocalPosition().x > 0.5f; },
            [](Object& place) { place.Send("OnInputDown"); }),
        Row<RedevCreatureForcer>(
            [](auto& thing, Object& dish) {
                thing.creature = AddCreature(dish);
                thing.force = {0.5f, 0, 0};
            },
            [](auto&, Dish dish) { return dish->LocalPosition().x > 0.2f; }),
        Row<RedevCccRandomTarget>(
            [](auto& thing, Object& dish) {
                thing.ccc = AddCreature(dish);
                dish.SetParent(nullptr);  // otherwise the creature would move with its target, the place
                // The targets are random, so there is no place to compare with, and the check asks
                // how fast the creature walks instead.
                thing.radius = 1;
                thing.time = 0.2f;
            },
            [](auto&, Dish dish) { return dish->Get<RedevCreature>()->walkRate() > 0.5f; }),
        // Once, a moment after they are switched on
        Row<RedevActivatorCollision>(
            [](auto& thing, Object& dish) {
                LayInZone(dish);
                thing.target = dish.Get<Sprite>()->Owner();
                // With this left on, the dish could be switched without any contact, and the row
                // would say nothing about the trigger.
                thing.onEnable = false;
                thing.onTrigger = true;
                // A part of "Shape", the name of the object that LayInZone puts into the zone. The
                // row thus also shows that a piece of a name is enough for a match.
                thing.include = {"hap"};
            },
            [](auto&, Dish dish) { return !dish->ActiveSelf(); }),
        Row<RedevEnabler>(
            [](auto& thing, Object& dish) {
                thing.target = dish.Get<Sprite>();
                thing.delay = 0.2f;
            },
            [](auto&, Dish dish) { return !dish->Get<Sprite>()->Enabled(); }),
        Row<RedevCallMethod>(
            [](auto& thing, Object& dish) {
                dish.Add<Bell>();
                thing.target = dish;
                // The method is looked up by its name as text, so renaming it in Bell breaks this
                // row without an error from the compiler. The check wants exactly one ring: a
                // second call fails as well as none.
                thing.methodName = "Ring";
            },
            [](auto&, Dish dish) { return dish->Get<Bell>()->Rung == 1; }),
        Row<RedevPositionSet>(
            [](auto& thing, Object& dish) {
                thing.target = dish;
                thing.pos = {1, 0, 0};
            },
            [](auto&, Dish dish) { return dish->LocalPosition().x == 1; }),
        Row<RedevResetPosition>(
            [](auto& thing, Object& dish) {
                // Moved away first, since x 0 would otherwise hold without the component.
                dish.SetLocalPosition({1, 0, 0});
                thing.target = dish;
            },
            [](auto&, Dish dish) { return dish->LocalPosition().x == 0; }),
        Row<RedevTimeScale>([](auto& thing, Object&) { thing.value = 0.8f; },
                            [](auto&, Dish) { return host::TimeScale() == 0.8f; }),
        // Places and turns
        Row<RedevPositionRandomAdd>(
            [](auto& thing, Object& dish) {
                // A child of the dish begins at local position 0, so the length of its position is
                // the offset that was added, at most the radius of 0.5. The check takes it as
                // Child(0), so the dish must get no other child before it.
                Object& moved = host::CreateObject("Moved", &dish);
                moved.Add<RedevPositionRandomAdd>().radius = 0.5f;
                thing.SetEnabled(false);
            },
            [](auto&, Dish dish) {
                float way = dish->Child(0)->LocalPosition().Length();
                return way > 0 && way <= 0.5f;
            }),
        Row<RedevPositionResetOnSpawned>(
            [](auto& thing, Object& dish) {
                dish.SetLocalPosition({1, 0, 0});
                // The component resets its own object and so belongs on the dish. The act sends
                // the event to the dish too, which it finds by its name.
                dish.Add<RedevPositionResetOnSpawned>();
                thing.SetEnabled(false);
            },
            [](auto&, Dish dish) { return dish->LocalPosition().x == 0; },
            [](Object& place) { place.Find("Dish")->Send("OnDespawned"); }),
        Row<RedevRandomRotation>([](auto&, Object&) {},
                                 [](auto& thing, Dish) { return thing.Owner().Angles().z != 0; }),
        Row<RedevRandomChildActivate>(
            [](auto& thing, Object& dish) {
                Halve(dish);
                // Which half stays on is random. The check therefore asks only that the two
                // differ: both on or both off fails.
                thing.target = dish;
            },
            [](auto&, Dish dish) { return dish->Child(0)->ActiveSelf() != dish->Child(1)->ActiveSelf(); }),
        {"RedevDeactivateInRunTime",
         [](Object& place) {
             // This component switches off the object it sits on. On the place, as Row would have
             // it, it would take the whole place away, so the exhibit is written out by hand and
             // the component goes on the dish.
             Ref<Object> dish = player::AddDish(place);
             dish->Add<RedevDeactivateInRunTime>();
             // The reference is captured by value, because the local variable is gone when the
             // check is called.
             return [dish] { return !dish->ActiveSelf(); };
         },
         {}},
        Row<RedevSpinRotate>([](auto& thing, Object&) { thing.speed = 1; },
                             [](auto& thing, Dish) { return thing.Owner().Angles().y > 20; }),
        Row<RedevFindAndFollow>(
            [](auto& thing, Object& dish) {
                Halve(dish);
                // The name is set before the follower is added, because the follower gets nothing
                // but this text to find its leader by.
                dish.Child(1)->SetName("Leader");
                dish.Child(0)->template Add<RedevFindAndFollow>().theName = "Leader";
                thing.SetEnabled(false);
            },
            [](auto&, Dish dish) { return dish->Child(0)->LocalPosition().x == 0.5f; }),
        Row<RedevLookAt>(
            [](auto& thing, Object& dish) {
                // The left half looks at the right one, along x, which again is 90 degrees about
                // y. Swapping the two would give the opposite direction.
                Halve(dish);
                thing.self = dish.Child(0);
                thing.target = dish.Child(1);
            },
            [](auto&, Dish dish) { return IsNear(dish->Child(0)->Angles().y, 90); }),
        Row<RedevRulerDelta>(
            [](auto& thing, Object& dish) {
                Halve(dish);
                // The order sets the sign: tra1 lies at 0.5 and tra2 at -0.5, so the delta is 0.5
                // - (-0.5) = 1, and swapped it would be -1.
                thing.tra1 = dish.Child(1);
                thing.tra2 = dish.Child(0);
            },
            [](auto& thing, Dish) { return IsNear(thing.delta.x, 1); }),
    };
    // The rows are moved out, so the vector must not be used after this.
    player::RegisterShelf("Shelf_Parts", std::move(rows));
}

// --- Components that choose, measure and keep others ---

class Greets : public ActionBase {
public:
    // Counts calls, so that rows can demand exactly one. The action is executable at any time, and
    // a council that fails to run it has no excuse.
    int Greeted = 0;
    bool IsExecutable() override { return true; }
    void Execute() override { ++Greeted; }
    void UpdateWith(float) override {}
};

class Mortal : public Component, public IMortal {
public:
    // Above zero to begin with, and open to the rows: the one for StateDie takes the points away
    // in its act.
    float Points = 5;
    float Health() const override { return Points; }
};

class Strength : public Component, public IFxRate {
public:
    // Starts at 0, so the 0.5 that the row for FxRateLerper looks for must have been handed on by
    // the lerper.
    float Rate = 0;
    void SetRate(float rate) override { Rate = rate; }
};

// A machine that has this state alone.
void RunMachine(State& state) {
    // The machine sits on a child of the state's owner, so it goes when the owner goes.
    auto& machine = host::CreateObject("Machine", &state.Owner()).Add<BehaviourStateMachine>();
    machine.States = {state};
    // Switched off last, so that it is the machine that switches the state on when it enters it.
    // Callers fill in the state's fields before they call this.
    state.SetEnabled(false);
}

// Turns the dish itself. It returns the base type, since the rows need no more than setting and
// reading the direction.
FaceManager& AddFace(Object& dish) {
    auto& face = dish.Add<FaceManagerRotationFacing>();
    face.Transform = dish;
    return face;
}

template <class T>
void SwitchAgain(Object& place) {
    // Off and on within one call, so that what T does on being enabled happens again at once. The
    // place must have a T, as the pointer is not checked. The signature fits a row's third
    // function, so it is passed without a lambda.
    place.Get<T>()->SetEnabled(false);
    place.Get<T>()->SetEnabled(true);
}

// The rows follow the same pattern as in BuildParts. Here the component often just points at a
// partner on the dish, which starts switched off or empty, so that any effect on the partner shows
// that the component reached it.
void BuildMinds() {
    std::vector<player::Exhibit> rows{
        // Dashes and turns of older creatures
        Row<behaviour::OnEnableToDAsh>(
            [](auto& thing, Object& dish) {
                auto& dash = dish.Add<behaviour::StateDash>();
                dash.Rigidbody = AddBody(dish);
                dash.faceManager = AddFace(dish);
                dash.Gravity = true;
                // The dash needs its body and face manager before the machine can enter it.
                RunMachine(dash);
                auto& listener = dish.Add<behaviour::DashEventListenser>();
                listener.DashState = dash;
                listener.VelocityForward = 2;
                listener.VelocityUpwaord = 0;
                // This closes the chain: the component under test calls the listener, the listener
                // starts the dash with its velocities, and the dash moves the body. With no upward
                // velocity, the way to the right alone decides.
                thing.DashEventListenser = listener;
            },
            [](auto&, Dish dish) { return dish->LocalPosition().x > 0.5f; }),
        Row<behaviour::OnEnablToCancelDashState>(
            [](auto& thing, Object& dish) {
                thing.DashState = dish.Add<behaviour::StateDash>();
                thing.DashState->SetEnabled(false);
                // The dash gets a counter first, so that there is something to cancel; one that
                // was never available would prove nothing. Being switched off, the state cannot
                // use the counter up by itself.
                thing.DashState->DashingCounter = 5;
            },
            [](auto& thing, Dish) { return !thing.DashState->Available(); }),
        Row<behaviour::OnEnableToFaceManager>(
            [](auto& thing, Object& dish) { thing.faceManager = AddFace(dish); },
            [](auto& thing, Dish) { return !thing.faceManager->FaceRight(); },
            SwitchAgain<behaviour::OnEnableToFaceManager>),
        Row<behaviour::OnEnableToTurnAround>(
            [](auto& thing, Object& dish) { thing.faceManager = AddFace(dish); },
            [](auto& thing, Dish) { return !thing.faceManager->FaceRight(); },
            SwitchAgain<behaviour::OnEnableToTurnAround>),
        // Choosing
        Row<ConcilAction>(
            [](auto& action, Object& dish) {
                auto& inner = dish.Add<ActionCouncil>();
                inner.Actions = {dish.Add<Greets>()};
                // The inner council must not act on its own. The one greeting has to come from the
                // outer action's Execute, which passes the call on.
                inner.SetEnabled(false);
                action.Council = inner;
            },
            [](auto& action, Dish dish) {
                return action.IsExecutable() && dish->Get<Greets>()->Greeted == 1;
            },
            [](Object& place) { place.Get<ConcilAction>()->Execute(); }),
        Row<OnEnableToActActionCouncil2>(
            [](auto& thing, Object& dish) {
                thing.ActionCouncil2 = dish.Add<ActionCouncil2>();
                // The action is added after the council and never handed to it, so the council has
                // to collect it from their common object. Enabling the component in the act must
                // then make it greet once.
                dish.Add<Greets>();
                thing.SetEnabled(false);
            },
            [](auto&, Dish dish) { return dish->Get<Greets>()->Greeted == 1; },
            [](Object& place) { place.Get<OnEnableToActActionCouncil2>()->SetEnabled(true); }),
        Row<StateDie>(
            [](auto& state, Object& dish) {
                // With 5 points left, the sprite has to stay on. Only when the act sets them to 0
                // may the machine enter the state, which then switches off what is in Monos.
                auto& health = dish.Add<Mortal>();
                state.DefensiveStatus = health;
                state.Rigidbody2D = AddBody(dish);
                state.Monos = {*dish.Get<Sprite>()};
                RunMachine(state);
            },
            [](auto&, Dish dish) { return !dish->Get<Sprite>()->Enabled(); },
            [](Object& place) { place.Find("Dish")->Get<Mortal>()->Points = 0; }),
        Row<StateBattle>(
            [](auto& state, Object& dish) {
                state.Rigidbody = AddBody(dish);
                // Body and bell both start switched off, because the check wants to see that
                // entering the state turns on the two of them.
                state.Rigidbody->Simulated = false;
                state.Monos = {dish.Add<Bell>()};
                dish.Get<Bell>()->SetEnabled(false);
                RunMachine(state);
            },
            [](auto& state, Dish dish) {
                return state.Rigidbody->Simulated && dish->Get<Bell>()->Enabled();
            }),
        Row<StateEnableSycing>(
            [](auto& state, Object& dish) {
                state.Trigger = *dish.Get<Sprite>();
                state.Target = dish.Add<Bell>();
                // Trigger and target begin in different states, the sprite on and the bell off. If
                // both were on, the check would pass without any syncing.
                state.Target->SetEnabled(false);
                RunMachine(state);
            },
            [](auto& state, Dish) { return state.Target->Enabled(); }),
        Row<RedevRadioAdd>(
            [](auto& thing, Object& dish) {
                auto& gauge = dish.Add<RedevRadioTransform>();
                // A gauge that fills itself on being enabled would not start from the 0 set below,
                // and the sum would be lost.
                gauge.fullOnEnable = false;
                gauge.SetMax(4);
                gauge.SetValue(0);
                gauge.background = dish;
                gauge.foreground = dish;
                thing.radio = gauge;
                // Added to 0 of 4, this makes the gauge 2 / 4 = 0.5 full, which shows as the x
                // scale of its foreground.
                thing.value = 2;
            },
            [](auto&, Dish dish) { return dish->LocalScale().x == 0.5f; }),
        Row<FxRateLerper>(
            [](auto& thing, Object&) { thing.Owner().template Add<Strength>(); },
            [](auto& thing, Dish) { return thing.Owner().template Get<Strength>()->Rate == 0.5f; },
            [](Object& place) { place.Get<FxRateLerper>()->Progress = 0.5f; }),
        Row<TransformLerperFromToGenerator>(
            [](auto& thing, Object& dish) {
                dish.Add<TransformLerper>().SetEnabled(false);
                thing.TransformLerpers = {*dish.Get<TransformLerper>()};
                // The list already names the dish's lerper but not this one. A size of 2 thus
                // shows both that the missing one is found and that the known one is not added
                // twice.
                host::CreateObject("Other", &thing.Owner()).template Add<TransformLerper>().SetEnabled(false);
            },
            [](auto& thing, Dish) { return thing.TransformLerpers.size() == 2; }),
        Row<LocomotionFaceingAnimator>(
            [](auto& thing, Object& dish) {
                thing.Animator = AddAnimator(dish);
                thing.AnimatorParameterSpeed = "speed";
                auto& body = AddBody(dish);
                auto& legs = dish.Add<LocomotionRigidbody2D>();
                legs.Rigidbody = body;
                thing.Locomotion = legs;
                thing.Direction = host::CreateObject("Ahead", &thing.Owner());
                // After this turn the forward axis points along x, so a velocity of 0.5 to the
                // right counts in full as speed ahead. Unturned, forward would be z, and a flat
                // body would have no speed along it.
                thing.Direction->SetAngles({0, 90, 0});
            },
            [](auto& thing, Dish) { return IsNear(thing.Animator->GetFloat("speed"), 0.5f); },
            [](Object& place) { place.Find("Dish")->Get<Body>()->SetVelocity({0.5f, 0}); }),
        Row<LocomotionStatic>(
            [](auto& legs, Object& dish) { legs.MyTransform = dish; },
            [](auto& legs, Dish dish) { return !dish->Parent() && legs.Velocity() == Vec3{}; }),
        Row<HeroLocomotionRigidbody2DSpeedPipeline>(
            [](auto& thing, Object& dish) {
                thing.SpeedModule = dish.Add<SpeedModuleMultiply>();
                // Switched off so that the check can see the component under test switch it on.
                thing.SpeedModule->SetEnabled(false);
            },
            [](auto& thing, Dish) { return thing.SpeedModule->Enabled(); }),
        Row<GravityMoverSnapshot>(
            [](auto& thing, Object& dish) {
                auto& mover = dish.Add<GravityMover>();
                // A running mover could carry the dish away from the recorded place, which the
                // check compares exactly.
                mover.SetEnabled(false);
                thing.RecorededLocalPositions = {{1, 0, 0}};
            },
            [](auto&, Dish dish) { return dish->LocalPosition().x == 1; }),
        Row<TranformTranslate>(
            [](auto& thing, Object& dish) {
                thing.Transform = dish;
                thing.Direction = host::CreateObject("Ahead", &thing.Owner());
                // Turned to face along x, as in the row for LocomotionFaceingAnimator. Otherwise
                // the dish would move in depth and its x would stay 0.
                thing.Direction->SetAngles({0, 90, 0});
                thing.Speed = 0.01f;
            },
            [](auto&, Dish dish) { return dish->LocalPosition().x > 0.2f; }),
        Row<PipelineExampleComponent>(
            [](auto& thing, Object& dish) {
                thing.Input = {1, 2, 3};
                // The module sits on the dish and joins the pipeline only by being added to its
                // list below. Three different inputs show that none of them is mixed up: (1, 2, 3)
                // becomes (2, 4, 6).
                auto& doubles = dish.Add<Pipeline2BeltVector3>();
                doubles.Multiply = 2;
                thing.Pipeline.Modules.Add(doubles);
            },
            [](auto& thing, Dish) { return thing.Output == Vec3{2, 4, 6}; },
            [](Object& place) { place.Send("Calculate"); }),
        Row<PoolParentBankee>(
            [](auto& thing, Object& dish) {
                // The bank stands outside the place, because the act switches the place off and
                // the bank with its pool must stay active to take the dish back.
                auto& bank = host::CreateObject("Bank").Add<PoolParentBank>();
                auto& pool = bank.Owner().template Add<PoolComponent<Sprite>>();
                pool.Instances = {*dish.Get<Sprite>()};
                bank.Pool = pool;
                bank.Parent = bank.Owner();
                thing.PoolParentBank = bank;
            },
            [](auto& thing, Dish dish) { return dish->Parent() == thing.PoolParentBank->Parent.Get(); },
            [](Object& place) { place.SetActive(false); }),
        Row<RedevInputToggler>([](auto& thing, Object& dish) { thing.onHolding = {dish, thing.Owner()}; },
                               [](auto& thing, Dish) { return thing.onHolding.size() == 1; },
                               [](Object& place) { place.Get<RedevInputToggler>()->add(place); }),
    };
    player::RegisterShelf("Shelf_Minds", std::move(rows));
}

// A static object takes the function, so linking this code in is enough to get both shelves, and
// nothing else calls the two builders.
const player::BeforeGame kShelves([] {
    BuildParts();
    BuildMinds();
});

}  // namespace
