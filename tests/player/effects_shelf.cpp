// "Shelf_Effects": small effects, the items that effect groups switch, pools of them, and numbers that move.

#include "components/fx_items.h"
#include "components/game/sfx.h"
#include "components/redev_fx.h"
#include "components/ropes.h"
#include "components/sliding_number.h"
#include "framework/lerpers.h"
#include "host/drawing/light.h"
#include "host/drawing/sprite.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"
#include "scene/scene_event.h"
#include "scene/scene_host.h"
#include "shelf.h"
#include "state.h"

namespace {

using namespace redev;
using player::AddAnimator, player::AddBody, player::AddSound, player::Bell, player::Halve, player::Row;

using Dish = const Ref<Object>&;

// Both halves are effects that play once they are launched.
std::vector<Ref<redev::Fx>> AddEffects(Object& dish) {
    // Gives one effect per half, in the order of the children, so the first entry belongs to child
    // 0.
    Halve(dish);
    std::vector<Ref<redev::Fx>> effects;
    for (Object* half : dish.Children()) {
        effects.emplace_back(half->Add<redev::Fx>());
    }
    return effects;
}

// A stage that notes when its music has ended.
struct Concert : pellorin::SceneEvent {
    // Set by StopBgm and not set back. The stage is a global, so that SceneEvent::Current can go
    // on pointing to it.
    bool IsOver = false;

    Routine Init(pellorin::BattleManager2Component&) override { co_return; }
    void StopBgm() override { IsOver = true; }
} concert;

// Rises from 0.2 at the start to 0.9 after 0.4 s. The checks that use it ask for more than 0.8,
// which is reached at about 0.34 s.
const Curve kRise = Curve::Linear(0, 0.2f, 0.4f, 0.9f);

// Each row names a component and gives up to three functions: one that prepares it on its dish,
// one that tells whether its effect can be seen, and, where needed, one that sets it off. The last
// gets just the place, so it has to look up the component or its children again. The first should
// leave things so that the check is false, or the check proves nothing.
void BuildEffects() {
    // Static, as are the other things that items point to: the functions in the rows are kept and
    // run after this one has returned.
    static AnimatorTriggerState start;
    start.Name = "Start";
    static FxAsset asset;
    std::vector<player::Exhibit> rows{
        // Items of a group
        Row<FxAnimatorBoolReverse>(
            [](auto& item, Object& dish) {
                // The reversed item is checked after its group has been stopped, and `ready` has
                // to be true then. The plain toggle in the next row is checked for the same value
                // without a stop.
                item.animator = AddAnimator(dish);
                item.TriggerName = "ready";
            },
            [](auto& item, Dish) { return item.animator->GetBool("ready"); },
            [](Object& place) { place.Get<FxManager>()->Stop(); }),
        Row<FxAnimatorBoolToggle>(
            [](auto& item, Object& dish) {
                item.animator = AddAnimator(dish);
                item.TriggerName = "ready";
            },
            [](auto& item, Dish) { return item.animator->GetBool("ready"); }),
        Row<FxAnimatorTriggerWithData>(
            [](auto& item, Object& dish) {
                item.animator = AddAnimator(dish);
                // The item holds a pointer to the trigger's state and not its name. The proof is
                // that the animator has gone on to "Other".
                item.AnimatorTriggerState = &start;
            },
            [](auto& item, Dish) { return item.animator->IsIn("Other"); }),
        Row<FxGameObjectOn>(
            [](auto& item, Object& dish) {
                item.MyGameObject = dish;
                // Switched off beforehand, because an active dish would pass the check without the
                // item having done anything.
                dish.SetActive(false);
            },
            [](auto&, Dish dish) { return dish->ActiveSelf(); }),
        Row<FxGameObjectOff>([](auto& item, Object& dish) { item.MyGameObject = dish; },
                             [](auto&, Dish dish) { return !dish->ActiveSelf(); }),
        Row<FxGameObjectChildrenIsolator>(
            [](auto& item, Object& dish) {
                Halve(dish);
                auto& machine = dish.Add<GameObjectChildrenStateMachine>();
                // The machine has to know both halves, since isolating one means switching off the
                // others. The check therefore looks at both: the first half off, the second on.
                machine.Children = {*dish.Child(0), *dish.Child(1)};
                item.GameObjectChildrenStateMachine = machine;
                item.ToIsolate = dish.Child(1);
            },
            [](auto&, Dish dish) { return !dish->Child(0)->ActiveSelf() && dish->Child(1)->ActiveSelf(); }),
        Row<FxItemLerperBase>(
            [](auto& item, Object& dish) {
                // The lerper is on the item's own object and moves the dish. `template` is needed
                // because the item's type is a parameter of this generic function.
                auto& way = item.Owner().template Add<TransformLerper>();
                way.Tweener = dish;
                way.From = host::CreateObject("From", &item.Owner());
                way.To = host::CreateObject("To", &item.Owner());
                // `From` keeps the place it was created with, and `To` is moved one unit along x.
                // The check asks for more than 0.9, so the dish has to come nearly all the way.
                way.To->SetLocalPosition({1, 0, 0});
            },
            [](auto&, Dish dish) { return dish->LocalPosition().x > 0.9f; }),
        Row<FxScritable>(
            [](auto& item, Object&) {
                Object& prefab = host::CreateTemplate("Asset");
                // The item is given an asset with a template rather than a group of its own. No
                // target is set for the template's effect; the check looks at the object that
                // carries the group, which must be off while the group is on, as Reverse asks.
                prefab.Add<FxGameObject>().Reverse = true;
                asset.FxPrefab = prefab.Add<FxManager>();
                item.FxAsset = &asset;
            },
            [](auto& item, Dish) {
                return item.fxmanager && item.fxmanager->OnOff && !item.fxmanager->Owner().ActiveSelf();
            }),
        Row<FxOld>(
            [](auto& item, Object& dish) {
                item.Fx = dish.Add<redev::Fx>();
                // Ended at once so that the effect isn't already playing; if it plays later, the
                // item has started it.
                item.Fx->End();
            },
            [](auto& item, Dish dish) { return item.Fx->IsPlaying() && dish->ActiveSelf(); }),
        Row<FxStopBgm>([](auto&, Object&) { pellorin::SceneEvent::Current = &concert; },
                       [](auto&, Dish) { return concert.IsOver; }),
        // Groups that play by themselves
        Row<CollisionToFx>(
            [](auto& thing, Object& dish) {
                // The dish is hidden by a group, so a dish that has vanished shows that the
                // collision was passed on.
                thing.FxManager = player::AddHidingGroup(dish);
                thing.Owner().template Add<BoxCollider>().Size = {0.4f, 0.4f};
                Object& stone = host::CreateObject("Stone", &thing.Owner());
                // The stone rests one unit to the right until it is sent off at 2 units per
                // second. Its centre would need half a second to the middle of the box, so the
                // edges touch sooner. It is a child of this place, so that it can be found there
                // by name.
                stone.SetLocalPosition({1, 0, 0});
                stone.Add<CircleCollider>().Size = 0.2f;
                AddBody(stone);
            },
            [](auto&, Dish dish) { return !dish->ActiveSelf(); },
            [](Object& place) { place.Find("Stone")->Get<Body>()->SetVelocity({-2, 0}); }),
        Row<FxWhenOutOfDistance>(
            [](auto& thing, Object& dish) {
                // An empty object stands in for the one that is watched, so moving it leaves the
                // dish where it is. The two limits have separate groups and the check wants both,
                // so the jump of 6 must lie beyond the farther one.
                thing.Self = host::CreateObject("Runs away", &thing.Owner());
                thing.FxBiggerThan1 = host::CreateObject("Near", &thing.Owner()).template Add<FxManager>();
                thing.FxOutOfRange = player::AddHidingGroup(dish);
            },
            [](auto& thing, Dish dish) { return thing.FxBiggerThan1->OnOff && !dish->ActiveSelf(); },
            [](Object& place) { place.Find("Runs away")->SetLocalPosition({0, 0, 6}); }),
        Row<PoolFxComponent>(
            [](auto& pool, Object& dish) {
                // The returned list isn't needed: with `autoFind` the pool gathers the effects
                // itself, and the check for two instances shows that it found both halves.
                AddEffects(dish);
                pool.autoFind = true;
            },
            [](auto& pool, Dish dish) {
                return pool.Instances.size() == 2 && dish->Child(0)->LocalPosition().y > 0;
            },
            [](Object& place) {
                // The first effect out of the pool is the first half. It is launched 0.4 above the
                // place, which is why the check looks for a height above zero.
                place.Get<PoolFxComponent>()->FifoSpawn()->Launch(place.Position() + Vec3{0, 0.4f, 0});
            }),
        Row<quastel::ComponentPoolFx>(
            [](auto& pool, Object& dish) { pool._fxs = AddEffects(dish); },
            [](auto&, Dish dish) { return dish->Child(0)->ActiveSelf() && !dish->Child(1)->ActiveSelf(); },
            [](Object& place) {
                // Spawned once, so one half must be on and the other still off. That is how the
                // check tells a single use from both playing. Here the list is handed over instead
                // of being searched for.
                Vec3 there = place.Position();
                place.Get<quastel::ComponentPoolFx>()->SpawnAndPlay(there.x, there.y);
            }),
        Row<BladeFx>([](auto& blade, Object& dish) { blade.Animator = AddAnimator(dish); },
                     [](auto& blade, Dish) { return blade.Animator->IsIn("Other"); },
                     [](Object& place) {
                         // The pool is needed for a single call and ends with it. It merely refers
                         // to the blade, which stays in its place and plays on.
                         PoolBladeFx pool;
                         pool.Instances = {*place.Get<BladeFx>()};
                         pool.Spawn()->Play();
                     }),
        // Effects that change one value over time
        Row<RedevFxCurveAudio>(
            [](auto& fx, Object& dish) {
                fx.audioSource = AddSound(dish);
                // The check also wants the component to be disabled, so it proves that the effect
                // stops itself at the end of the curve and not just that the volume rose.
                fx.curve = kRise;
            },
            [](auto& fx, Dish) { return fx.audioSource->Volume > 0.8f && !fx.Enabled(); }),
        Row<RedevAudioVolumeFade>(
            [](auto& fx, Object& dish) {
                fx.audioSource = AddSound(dish);
                // Silent at first, so that a volume above 0.8 can come from the fade alone.
                fx.audioSource->Volume = 0;
                fx.duration = 0.2f;
            },
            [](auto& fx, Dish) { return fx.audioSource->Volume > 0.8f; }),
        Row<RedevFxCurveLight>(
            [](auto& fx, Object& dish) {
                fx.targetLight = dish.Add<Light>();
                fx.curve = kRise;
                // The same curve can drive other properties of the light, so the one that is
                // checked is named here. The upper bound of 1 in the check fits the curve's end at
                // 0.9.
                fx.property = RedevFxCurveLight::Property::range;
            },
            [](auto& fx, Dish) { return fx.targetLight->Range > 0.8f && fx.targetLight->Range < 1; }),
        Row<RedevLightFade>(
            [](auto& fx, Object& dish) {
                fx.theLight = dish.Add<Light>();
                // Begins at full strength, and the check waits until less than 0.2 is left.
                fx.from = 1;
                fx.duration = 0.3f;
            },
            [](auto& fx, Dish) { return fx.theLight->Intensity < 0.2f; }),
        Row<RedevLightFxTwinkle>(
            [](auto& fx, Object&) {
                // The light is added to the effect's own object and not to the dish, because this
                // effect has no field for a light.
                fx.Owner().template Add<Light>();
                fx.min = 0.3f;
                // The range wavers between 0.3 and 0.3 + 0.2 = 0.5, which are the bounds in the
                // check.
                fx.noise = 0.2f;
            },
            [](auto& fx, Dish) {
                float range = fx.Owner().template Get<Light>()->Range;
                return range > 0.3f && range < 0.5f;
            }),
        Row<RedevFxTwinkleRenderer>(
            [](auto& fx, Object& dish) {
                fx.rdr = dish.Get<Sprite>();
                fx.duration = 0.5f;
                // The bell counts the calls. Exactly one is wanted, and the renderer must be
                // enabled again, so a blinking that ends on the dark half would not pass.
                fx.onEnd = dish.Add<Bell>();
            },
            [](auto& fx, Dish dish) { return dish->Get<Bell>()->Rung == 1 && fx.rdr->Enabled(); }),
        Row<RedevFXRendererShader>([](auto& fx, Object& dish) { fx.rdr = dish.Get<Sprite>(); },
                                   [](auto& fx, Dish) { return fx.rdr->White; },
                                   [](Object& place) { place.Get<RedevFXRendererShader>()->start(); }),
        Row<TwinkleSprite>([](auto& fx, Object& dish) { fx.srdr = dish.Get<Sprite>(); },
                           [](auto& fx, Dish) { return fx.srdr->Tint.a < 0.3f; }),
        Row<RedevFxSmoothMove>(
            [](auto& fx, Object& dish) { fx.onEnd = dish.Add<Bell>(); },
            [](auto& fx, Dish dish) { return dish->Get<Bell>()->Rung == 1 && !fx.Enabled(); },
            [](Object& place) { place.Get<RedevFxSmoothMove>()->end(); }),
        Row<RedevFxIndexerRotate>(
            [](auto& wheel, Object&) {
                wheel.margin = 30;
                // Index times margin gives the angle: 2 * 30 = 60 degrees about y, which the check
                // allows to be off by less than one.
                wheel.index = 2;
            },
            [](auto& wheel, Dish) { return std::abs(wheel.Owner().LocalAngles().y - 60) < 1; }),
        Row<FxSmokeTrack>(
            [](auto& track, Object&) {
                // Two flat curves, one at 0 and one at 2. Halfway between them lies 1, so the
                // sampled result is known in advance although the track mixes the two.
                track.Curves[0] = Curve::Linear(0, 0, 1, 0);
                track.Curves[1] = Curve::Linear(0, 2, 1, 2);
            },
            [](auto& track, Dish) { return std::abs(track.result.At(0.5f) - 1) < 0.01f; },
            [](Object& place) { place.Get<FxSmokeTrack>()->Sample(); }),
        Row<RopeExample>(
            [](auto&, Object& dish) {
                Halve(dish);
                // No field of the example is set here, so the names and the place under the dish
                // are what links these objects to it.
                dish.Child(0)->SetName("Head");
                dish.Child(1)->SetName("Tail");
                Object& node = host::CreateObject("Node", &dish);
                node.Add<Sprite>().Show("weapon/chain_link");
            },
            [](auto& example, Dish dish) {
                // The rope moves by itself, so no exact place is expected: its node 1 merely has
                // to stay within one unit of the dish.
                Vec2 middle = example.Rope.GetNodePosition(1);
                return Distance(middle, dish->Position().XY()) < 1;
            }),
        // Numbers
        Row<SlidingNumberExampleCounter>(
            [](auto& counter, Object& dish) { counter.slidingNumber = dish.Add<RedevFxSlidingNumber>(); },
            [](auto& counter, Dish) { return counter.slidingNumber->number >= 5; }),
        Row<SlidingNumberCellText>([](auto& cell, Object& dish) { cell.Text = dish.Add<Label>(); },
                                   [](auto& cell, Dish) { return cell.Text->Text == "7"; },
                                   [](Object& place) { place.Get<SlidingNumberCellText>()->Setup(7); }),
        Row<RedevBoucingNumber>(
            [](auto& number, Object& dish) { number.textMeshes = {dish.Add<Label>()}; },
            [](auto& number, Dish dish) {
                // Looks at the owner as well as at the text, since `miss` is given the dish and
                // has to remember whom the number belongs to.
                return number.textMeshes[0]->Text == "MISS" && number.theOwner() == dish.Get();
            },
            [](Object& place) { place.Get<RedevBoucingNumber>()->miss(place.Find("Dish")); }),
    };
    // The shelf takes over the rows, so they can't be used here after this.
    player::RegisterShelf("Shelf_Effects", std::move(rows));
}

// Runs before the game starts, so the shelf is registered by the time a scene can be asked for by
// name.
const player::BeforeGame kShelves([] { BuildEffects(); });

}  // namespace
