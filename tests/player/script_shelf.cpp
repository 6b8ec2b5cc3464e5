// "Shelf_Actions" and "Shelf_Conditions": what a scripted object can do, and what can set it going.

#include "components/rigid_motion.h"
#include "components/script_actions.h"
#include "host/drawing/screen.h"
#include "host/drawing/sprite.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"
#include "host/ui/controls.h"
#include "shelf.h"
#include "state.h"

namespace {

using namespace redev;
using player::AddAnimator, player::AddBody, player::AddSound, player::Bell, player::Halve, player::Row;

using Dish = const Ref<Object>&;

// Needs a Bell on the dish, so the row's setup must have added one. A second ring still passes;
// the row for RedevHVSActionFxStart asks for exactly one instead.
bool IsRung(Dish dish) {
    return dish->Get<Bell>()->Rung > 0;
}

// True when exactly one of the first two children is active; both on or both off gives false. The
// setup must have called Halve first, as two children are read.
bool IsOneLeft(Dish dish) {
    return dish->Child(0)->ActiveSelf() != dish->Child(1)->ActiveSelf();
}

// Loop keeps the emission from running out by itself. Callers pass false for plays where the
// action has to be what makes the particles appear, and true where it has to stop them.
Particles& AddSparks(Object& dish, bool plays) {
    auto& sparks = dish.Add<Particles>();
    sparks.Image = host::FindPicture("dish/pudding");
    sparks.PlayOnEnable = plays;
    sparks.Loop = true;
    sparks.Size = {0.2f, 0.3f};
    return sparks;
}

// Each row pairs a setup, which fills the action's fields and equips the dish, with a check of
// what the action changed. The checks get the dish as a Ref because it may be gone by then: the
// row for RedevHVSActionDestroy passes once the Ref is empty.
void BuildActions() {
    std::vector<player::Exhibit> rows{
        // Objects
        Row<RedevHVSActionActivate>(
            [](auto& action, Object& dish) {
                action.target = dish;
                action.on = false;
            },
            [](auto&, Dish dish) { return !dish->ActiveSelf(); }),
        Row<RedevHVSActionRendererEnable>([](auto& action, Object& dish) { action.rdr = dish.Get<Sprite>(); },
                                          [](auto&, Dish dish) { return !dish->Get<Sprite>()->Enabled(); }),
        Row<RedevHVSActionDestroy>([](auto& action, Object& dish) { action.target = dish; },
                                   [](auto&, Dish dish) { return !dish; }),
        Row<RedevHVSActionFSMTransition>(
            [](auto& action, Object& dish) {
                // The second half is the state to switch to, so the check wants one half left
                // active and that one to be the second.
                Halve(dish);
                action.state = dish.Child(1);
            },
            [](auto&, Dish dish) { return IsOneLeft(dish) && dish->Child(1)->ActiveSelf(); }),
        Row<RedevHVSActionRandomChild>(
            [](auto& action, Object& dish) {
                // Either half may be picked, so the check only asks that a single one is left, not
                // which.
                Halve(dish);
                action.target = dish;
            },
            [](auto&, Dish dish) { return IsOneLeft(dish); }),
        Row<RedevHVSActionLayerSet>(
            [](auto& action, Object& dish) {
                action.target = dish;
                action.layer = 5;
            },
            [](auto&, Dish dish) { return dish->Layer == 5; }),
        Row<RedevHVSActionTagSet>(
            [](auto& action, Object& dish) {
                // The check looks the tag up across the scene and compares the result with this
                // dish, so another object tagged "Food" could be found in its place and fail the
                // row.
                action.target = dish;
                action.tagName = "Food";
            },
            [](auto&, Dish dish) { return host::FindWithTag("Food") == dish.Get(); }),
        // Places
        Row<RedevHVSActionPositionSet>(
            [](auto& action, Object& dish) {
                action.target = dish;
                action.pos = {1, 0, 0};
            },
            [](auto&, Dish dish) { return dish->LocalPosition().x == 1; }),
        Row<RedevHVSActionLocalEulerAnglesSet>(
            [](auto& action, Object& dish) {
                action.target = dish;
                action.angles = {0, 0, 30};
            },
            [](auto&, Dish dish) { return std::abs(dish->LocalAngles().z - 30) < 0.1f; }),
        Row<RedevHVSActionLookAt>(
            [](auto& action, Object& dish) {
                // The first half turns towards the second, which lies to its right along x.
                // Turning from z to x is 90 degrees about y, and the check allows 0.1 either way
                // for rounding.
                Halve(dish);
                action.self = dish.Child(0);
                action.target = dish.Child(1);
            },
            [](auto&, Dish dish) { return std::abs(dish->Child(0)->LocalAngles().y - 90) < 0.1f; }),
        Row<RedevHVSActionParent>(
            [](auto& action, Object& dish) {
                Halve(dish);
                action.target = dish.Child(0);
                action.parentTo = dish.Child(1);
            },
            [](auto&, Dish dish) {
                // Once the first half has moved into the second, the second becomes Child(0) and
                // the moved one Child(0)->Child(0). The count comes first so that the grandchild
                // is only asked for after the move. Equal positions mean that the moved half sits
                // exactly on its new parent.
                return dish->Children().size() == 1 &&
                       dish->Child(0)->Child(0)->Position() == dish->Child(0)->Position();
            }),
        // Animators
        Row<RedevHVSActionAnimatorBool>(
            [](auto& action, Object& dish) {
                // No value is set here, so the row also relies on the action's own default being
                // true.
                action.animator = AddAnimator(dish);
                action.parameterName = "ready";
            },
            [](auto& action, Dish) { return action.animator->GetBool("ready"); }),
        Row<RedevHVSActionAnimatorFloat>(
            [](auto& action, Object& dish) {
                action.animator = AddAnimator(dish);
                action.value = 0.5f;
            },
            [](auto& action, Dish) { return action.animator->GetFloat("speed") == 0.5f; }),
        Row<RedevHVSActionAnimatorCrossFade>(
            [](auto& action, Object& dish) {
                action.animator = AddAnimator(dish);
                action.stateName = "Other";
            },
            [](auto& action, Dish) { return action.animator->IsIn("Other"); }),
        // Effects, sounds and particles
        Row<RedevHVSActionFxStart>(
            [](auto& action, Object& dish) {
                auto& fx = dish.Add<RedevFxCurveScale>();
                // Switched off first, so that only the action can set the effect going. The check
                // then wants it off again, which shows that it ran to its end.
                fx.SetEnabled(false);
                fx.target = dish;
                fx.fromNowValue = false;
                // Scale grows from 1 to 1.5 within half a second; the check accepts anything above
                // 1.4.
                fx.curve = Curve::Linear(0, 1, 0.5f, 1.5f);
                fx.onEnd = dish.Add<Bell>();
                action.fx = fx;
            },
            [](auto& action, Dish dish) {
                // Three things must hold: the scale is near its final value, the effect has
                // switched itself off, and onEnd has rung the bell once and no more.
                return dish->LocalScale().x > 1.4f && !action.fx->Enabled() && dish->Get<Bell>()->Rung == 1;
            }),
        Row<RedevHVSActionFxIndexer>(
            [](auto& action, Object& dish) {
                auto& strip = dish.Add<RedevFxIndexer>();
                // Index 2 with a margin of 0.25 puts the dish at a height of 2 * 0.25 = 0.5, which
                // is what the check expects.
                strip.margin = 0.25f;
                action.indexer = strip;
                action.index = 2;
            },
            [](auto&, Dish dish) { return std::abs(dish->LocalPosition().y - 0.5f) < 0.01f; }),
        Row<RedevHVSActionAudioPlay>([](auto& action, Object& dish) { action.audioSource = AddSound(dish); },
                                     [](auto& action, Dish) { return action.audioSource->IsPlaying(); }),
        Row<RedevHVSActionAudioPlayRandom>(
            [](auto& action, Object& dish) {
                // The action gets the object and not the sound source, so it has to find the
                // source on the dish by itself.
                AddSound(dish);
                action.target = dish;
            },
            [](auto&, Dish dish) { return dish->Get<SoundSource>()->IsPlaying(); }),
        Row<RedevHVSActionParticlePlay>(
            [](auto& action, Object& dish) { action.particle = AddSparks(dish, false); },
            [](auto& action, Dish) { return action.particle->Count() > 0; }),
        Row<RedevHVSActionParticleStop>(
            [](auto& action, Object& dish) {
                action.particle = AddSparks(dish, true);
                // The delay lets some particles come out before the stop. The check wants the
                // emission ended but particles still alive, so a stop that also cleared them would
                // fail.
                action.delay = 0.5f;
            },
            [](auto& action, Dish) { return !action.particle->IsPlaying() && action.particle->Count() > 0; }),
        Row<RedevHVSActionParticleEmitBurst>(
            [](auto& action, Object& dish) {
                // The sparks don't play by themselves, so the exact count of 6 can come from the
                // burst alone.
                action.particle = AddSparks(dish, false);
                action.number = 6;
                action.noise = 1;
            },
            [](auto& action, Dish) { return action.particle->Count() == 6; }),
        // Bodies and creatures
        Row<RedevHVSActionCreatureVelCopy>(
            [](auto& action, Object& dish) {
                Halve(dish);
                for (Object* half : dish.Children()) {
                    auto& creature = half->Add<RedevCreatureRigidbody>();
                    creature.rig = AddBody(*half);
                    // Without gravity, neither half falls, and sideways movement comes from the
                    // force alone.
                    creature.scaleGravity = 0;
                }
                action.copyFrom = dish.Child(0)->Get<RedevCreature>();
                action.copyTo = dish.Child(1)->Get<RedevCreature>();
                // Only the first half is given a force. The check watches the second, which moves
                // right only if the action copies the movement over.
                action.copyFrom->vecForce = {0.3f, 0, 0};
            },
            [](auto&, Dish dish) { return dish->Child(1)->LocalPosition().x > 0.6f; }),
        Row<RedevHVSActionRigidExplode>(
            [](auto& action, Object& dish) {
                Halve(dish);
                action.rigid = AddBody(*dish.Child(1));
                // The blast starts at the middle of the dish, left of the second half, so that
                // half must be pushed towards positive x.
                action.point = dish;
            },
            [](auto& action, Dish) { return action.rigid->Velocity().x > 0; }),
        Row<RedevHVSActionRigidPusher>(
            [](auto& action, Object& dish) {
                // The zone sits on the action's own object and the dish is what gets pushed. The
                // condition added below collects the touches that the action reads through
                // colliderSource.
                Object& place = action.Owner();
                auto& zone = place.template Add<BoxCollider>();
                zone.IsTrigger = true;
                zone.Size = {2, 1};
                auto& touched = place.template Add<RedevHVSConditionColliderStay>();
                AddBody(dish);
                // Half a unit to the right keeps the shape inside the zone, which reaches 1 to
                // each side, and makes a push away from self point towards positive x.
                dish.SetLocalPosition({0.5f, 0, 0});
                // The collider and the tag are on a child while the body is on the dish, so the
                // push has to get from the touched shape to the body above it.
                Object& shape = host::CreateObject("Shape", &dish);
                shape.Add<CircleCollider>().Size = 0.3f;
                shape.Tag = "Light";
                action.colliderSource = touched;
                action.self = place;
                action.collideTag = "Light";
                action.force = 1;
            },
            [](auto&, Dish dish) { return dish->Get<Body>()->Velocity().x > 0; }),
        Row<RedevHVSActionPhysicsCastLocator>(
            [](auto& action, Object& dish) {
                // The plate hangs on the action's object and not on the dish, because the dish is
                // moved to what the probe finds and would carry its own child along. At 0.7 it is
                // within the probe's radius of 1.
                Object& plate = host::CreateObject("Plate", &action.Owner());
                plate.SetLocalPosition({0.7f, 0, 0});
                plate.Add<CircleCollider>().Size = 0.2f;
                action.probe = {.distance = 0, .radius = 1, .layermask = kAllLayers};
                action.locator = dish;
            },
            [](auto&, Dish dish) { return dish->LocalPosition().x > 0.6f; }),
        // Other scripts
        Row<RedevHVSActionConditionSend>(
            [](auto& action, Object& dish) { action.condition = dish.Add<Bell>(); },
            [](auto&, Dish dish) { return IsRung(dish); }),
        Row<RedevHVSActionRendererIsVisible>(
            [](auto& action, Object& dish) {
                action.Renderer = dish.Get<Sprite>();
                // The bell hangs on onTrue alone, so it rings only if the sprite was found
                // visible.
                action.onTrue = dish.Add<Bell>();
                action.delay = 0.1f;  // it only counts as visible once it was drawn
            },
            [](auto&, Dish dish) { return IsRung(dish); }),
        // The game as a whole
        Row<RedevHVSActionTimeScale>([](auto& action, Object&) { action.value = 0.9f; },
                                     [](auto&, Dish) { return host::TimeScale() == 0.9f; }),
        Row<RedevHVSActionQuality>([](auto& action, Object&) { action.index = 1; },
                                   [](auto&, Dish) { return host::Quality() == 1; }),
    };
    player::RegisterShelf("Shelf_Actions", std::move(rows));
}

// Each condition hides the dish when it fires.
template <class T>
player::Exhibit Fires(
    std::function<void(Object& place)> stir = {},
    std::function<void(T&, Object& dish)> set = [](T&, Object&) {}) {
    // The setup is captured by copy because the row runs it after this function has returned.
    return Row<T>(
        [set](T& condition, Object& dish) {
            // The action goes on the same object as the condition, and no link between the two is
            // set here. The hidden sprite thus shows that the condition fired and reached it.
            condition.Owner().template Add<RedevHVSActionRendererEnable>().rdr = dish.Get<Sprite>();
            set(condition, dish);
        },
        [](T&, Dish dish) { return !dish->Get<Sprite>()->Enabled(); }, std::move(stir));
}

// The place notices a plate that lies on it, and that the plate leaves.
template <class T>
void LayPlate(T& condition, Object& dish) {
    auto& zone = condition.Owner().template Add<BoxCollider>();
    zone.IsTrigger = true;
    // MovePlate finds the plate by the path "Dish/Plate", so the name and the parent must stay as
    // they are.
    Object& plate = host::CreateObject("Plate", &dish);
    plate.Add<CircleCollider>();
    AddBody(plate);
}

// Works only on a row set up with LayPlate. Fifty units up is far outside the zone, so the plate's
// leaving is noticed.
void MovePlate(Object& place) {
    place.Find("Dish/Plate")->SetPosition(place.Position() + Vec3{0, 50, 0});
}

void BuildConditions() {
    // The inner function keeps only the pointer to the message, so pass string literals, which
    // live as long as the program.
    auto send = [](const char* message) { return [message](Object& place) { place.Send(message); }; };
    auto switchOff = [](Object& place) { place.SetActive(false); };
    std::vector<player::Exhibit> rows{
        Fires<RedevHVSConditionAwake>(),
        Fires<RedevHVSConditionStart>(),
        Fires<RedevHVSConditionDisable>(switchOff),
        Fires<RedevHVSConditionUpdate>(),
        Fires<RedevHVSConditionSpawned>(send("OnSpawned")),
        Fires<RedevHVSConditionDespawned>(send("OnDespawned")),
        Fires<RedevHVSConditionOnPress>(send("OnPress")),
        Fires<RedevHVSConditionTriggerEnter>({}, LayPlate<RedevHVSConditionTriggerEnter>),
        Fires<RedevHVSConditionTriggerExit>(MovePlate, LayPlate<RedevHVSConditionTriggerExit>),
        Fires<RedevHVSConditionColliderExit>(MovePlate, LayPlate<RedevHVSConditionColliderExit>),
        Fires<RedevHVSConditionColliderStay>({}, LayPlate<RedevHVSConditionColliderStay>),
        Fires<RedevHVSConditionCcrHit>(
            [](Object& place) { place.Get<CharacterController>()->Move({1, 0, 0}); },
            [](auto& condition, Object& dish) {
                // The wall is 0.2 wide and centred at 0.8, so its near face is at 0.7. A
                // controller of radius 0.2 moved by 1 from the middle meets it after about 0.5.
                condition.Owner().template Add<CharacterController>().radius = 0.2f;
                Object& wall = host::CreateObject("Wall", &dish);
                wall.SetLocalPosition({0.8f, 0, 0});
                wall.Add<BoxCollider>().Size = {0.2f, 1};
            }),
        Fires<RedevHVSConditionRendererInvisiable>(
            [](Object& place) { place.SetPosition(place.Position() + Vec3{0, 50, 0}); },
            [](auto& condition, Object&) {
                // The condition's object needs a picture of its own, which the row then moves 50
                // units up and out of view. The dish's sprite stays apart, as it shows the result.
                condition.Owner().template Add<Sprite>().Show("dish/claw_rice");
            }),
        Fires<hsv::RedevHVSConditionClick>(
            [](Object& place) { place.Get<Button>()->Press(); },
            [](auto& condition, Object&) { condition.Owner().template Add<Button>(); }),
        Fires<hsv::RedevHVSConditionOnButtonHover>(
            [](Object& place) { place.Get<PointerHoverListener>()->OnPointerEnter({}); }),
    };
    player::RegisterShelf("Shelf_Conditions", std::move(rows));
}

// Nothing refers to this by name: constructing it at program start is what hands over the two
// builders, so without it neither shelf would be registered.
const player::BeforeGame kShelves([] {
    BuildActions();
    BuildConditions();
});

}  // namespace
