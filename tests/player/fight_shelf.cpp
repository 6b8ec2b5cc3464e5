// "Shelf_Fight": components for attackers, defenders, monsters and the hero. The hero stands on the last
// place.

#include "combat/attack_formula.h"
#include "combat/battle_manager.h"
#include "combat/built_in_modules.h"
#include "combat/hurt_modules.h"
#include "combat/trigger_attack.h"
#include "components/game/fx_pool.h"
#include "content/hero/hero_template.h"
#include "cuisine/cuisine_data.h"
#include "cuisine/hero_conditions.h"
#include "cuisine/lerp_sources.h"
#include "cuisine/older/shield_dishes.h"
#include "debug/support_components.h"
#include "hero/animation_delegate.h"
#include "hero/hero_manager.h"
#include "hero/key_clips.h"
#include "hero/keys.h"
#include "host/animation/clip.h"
#include "host/drawing/sprite.h"
#include "host/scene/scene.h"
#include "monsters/action_conditions.h"
#include "monsters/action_data2.h"
#include "monsters/creature_marks.h"
#include "monsters/monster.h"
#include "monsters/monster_actions.h"
#include "monsters/monster_data2.h"
#include "monsters/moving_callbacks.h"
#include "monsters/rotating.h"
#include "older_bosses/health_pipelines.h"
#include "progress/user_status.h"
#include "scene/battle_area.h"
#include "shelf.h"
#include "state.h"
#include "weapons/attack_data2.h"
#include "world/drop_items.h"

namespace {

using namespace redev;
using namespace redev::quastel;
using pellorin::Monster;
using player::AddBody, player::Halve, player::Row;

using Dish = const Ref<Object>&;

// --- Blows ---

constexpr float kHealth = 100;
// Several rows rest on this number against `kHealth`. A plain blow leaves 100 - 10 = 90, while a
// blow at health 1 kills, since 10 exceeds 1. It must stay below `kHealth`, or the plain blow
// would kill too.
constexpr int kDamage = 10;

// Returns the component so that a row can store it in a module's field, or reach its
// `PostModules`, in the same statement. A caller that wants other health must set it afterwards,
// because this sets it to full.
Defensive& AddDefender(Object& dish) {
    auto& target = dish.Add<Defensive>();
    dish.Add<BoxCollider>();
    target.CurrentHealth = {kHealth, 0, kHealth};
    target.Setup();
    return target;
}

// Each attacker gets attack data of its own, so a row that changes its attack doesn't affect
// another row. The place carries the attacker and its child "Dish" the target, which is the layout
// that `Blow` looks for.
Offensive& AddAttacker(Object& place) {
    auto& attacker = place.Add<Offensive>();
    attacker.AttackData2 = std::make_shared<pellorin::AttackData2>(kDamage);
    return attacker;
}

// Sets the dish's health to `health`, and lets the place's attacker hit it.
std::function<void(Object&)> Blow(float health = kHealth) {
    // Needs a child named "Dish" with a `Defensive`, and an `Offensive` on the place itself, as
    // neither lookup is checked. `health` is captured by value because the blow falls long after
    // `Blow` has returned.
    return [health](Object& place) {
        auto& target = *place.Find("Dish")->Get<Defensive>();
        target.CurrentHealth.value = health;
        AttackFormulaManager::Instance().Push(*place.Get<Offensive>(), target);
    };
}

// The exact comparison of floats is sound here, as 100, 10 and 90 are whole numbers that a float
// holds exactly. A blow that was weakened, doubled or lost gives another value and fails.
bool IsHurt(Dish dish) {
    return dish->Get<Defensive>()->CurrentHealth.value == kHealth - kDamage;
}

// A target with the older interface for hits.
struct Elder : Component, IDefensive {
    // Adds up over all hits, so a target that is hit twice has 20 here and fails a check for
    // `kDamage`. The `AbsorbAll` row uses it just as a place to keep a number.
    float Lost = 0;

    DamageTypes Scaler() const override { return DamageTypes::One; }
    void Hurt(const AttackResult& result) override { Lost += result.Damage.Sum(); }
    host::Collider* Collider() const override { return nullptr; }
    const quastel::Faction* Faction() const override { return nullptr; }
    Vec3 Velocity() const override { return {}; }
    void SetVelocity(Vec3) override {}
};

// An exhibit for a pool with one effect, which has been launched already.
template <class Pool>
player::Exhibit OfPool(std::string name, std::function<void(Pool&)> act,
                       std::function<bool(const pellorin::FxItem&)> done) {
    // What the setup, the act and the check of one exhibit share. `Item` is declared after `Of`,
    // so it is released before the pool when a Burst is destroyed.
    struct Burst {
        std::unique_ptr<Pool> Of;
        std::shared_ptr<pellorin::FxItem> Item;
    };
    // Empty until the setup runs, so the act and the check mustn't be called before it. Copies of
    // the exhibit's functions share this one Burst, because they copy the pointer and not what it
    // points to.
    auto burst = std::make_shared<Burst>();  // lives as long as the shelf
    // An exhibit consists of a name, a setup that returns the check, and an act. The check is made
    // inside the setup because it looks at what the setup has built.
    return {std::move(name),
            [burst, done](Object& place) -> std::function<bool()> {
                Object& picture = host::CreateTemplate("Burst");
                picture.Add<Sprite>().Show("dish/pudding");
                picture.Add<BoxCollider>();
                burst->Of = std::make_unique<Pool>(picture, 1, true);
                // Launching in the setup gives the act an effect that is already out. The item is
                // kept because the check must still look at it after the pool has stopped or
                // hidden it.
                burst->Item = burst->Of->Launch(place.Position().XY());
                return [burst, done] { return done(*burst->Item); };
            },
            [burst, act](Object&) { act(*burst->Of); }};
}

// --- Monsters ---

// A kind of monster whose body is an onion with one part that clips switch.
constexpr float kFar = 100;

// The body has two children: "Animated", with the sprite, the animator and the switchable part
// below it, and "DamageReciever", with the collider. Callbacks are bound to "Animated", so the
// part has to stay under that object.
class Onion : public pellorin::MonsterData2 {
public:
    // Both names are used twice and must agree: `kPart` names the child object and is given to the
    // callbacks in the rows, and `kWaitingClip` names the clip and is how the action refers to it.
    static constexpr const char *kPart = "Part", *kWaitingClip = "Onion waits";

    Onion() {
        RotatingMethod = std::make_shared<pellorin::RotateByVelocity>();
        // The kind's single action, with a single condition. So whether an onion can act at all
        // depends on its spell step being 1, which is what the "SpellStepIsExactly" row relies on.
        auto& waits = *Actions.emplace_back(std::make_shared<pellorin::ActionData2>());
        waits.AnimationClipName = kWaitingClip;
        waits.Condition = std::make_shared<pellorin::SpellStepIsExactly>(1);
    }
    pellorin::MonsterAsset FindAsset() const override {
        // Static, so that the clip is made and kept once, however many onions ask for their asset.
        // It serves as both the idle and the dying clip.
        static const Clip* idle = host::KeepClip(Clip(kWaitingClip).Lasts(1));
        Object& body = host::CreateTemplate("Onion");
        Object& figure = host::CreateObject("Animated", &body);
        figure.Add<Sprite>().Show("monster/onion");
        figure.Add<host::Animator>();
        host::CreateObject(kPart, &figure);
        host::CreateObject("DamageReciever", &body).Add<BoxCollider>();
        return {.ID = "Onion", .Prefab = body, .Idle = idle, .Die = idle, .AllClips = {idle}};
    }
};

using Onions = std::shared_ptr<Monster>;

// An exhibit for a monster: what it does once, and what is true then.
player::Exhibit OfMonster(std::string name, std::function<void(Monster&)> act,
                          std::function<bool(Monster&)> done) {
    // One kind for all monster exhibits. It is static because the monsters are made later, when
    // the setups run, and the lambdas use it without capturing it.
    static Onion kind;
    // A pointer to a pointer: the outer one exists now and is captured by each lambda, while the
    // monster is put into it by the setup. Capturing the inner pointer directly would give the act
    // a copy that is still null.
    auto one = std::make_shared<Onions>();  // lives as long as the shelf
    // The setup turns gravity off, so that a rise in the jump row comes from the callback and not
    // from a fight against falling. It also turns the onion towards a far point on the right, so
    // that "FaceToHero" has something to change.
    return {std::move(name),
            [one, done](Object& place) -> std::function<bool()> {
                *one = std::make_shared<Monster>("Onion", kind);
                (*one)->SetWorldPosition(place.Position().XY());
                (*one)->rigid2D->GravityScale = 0;
                (*one)->FaceToTarget(kFar, 0);
                return [one, done] { return done(**one); };
            },
            [one, act](Object&) { act(**one); }};
}

template <class Callback>
void Switch(Monster& monster, Callback callback) {
    // `Bind` must come before `OnEnable`, which works on the monster bound here. The callback is a
    // local copy that ends with this call, so nothing may hold on to it.
    callback.Bind(monster, monster.Animator->Owner(), nullptr);
    callback.OnEnable();
}

// --- The hero ---

class Host : public Component {
public:
    static constexpr int kOrder = 999'999;  // just before the engine

    // The hero appears when this runs and not when `Invite` is called. That is why the checks of
    // later hero rows test `HeroManager::Instance` before they use it.
    void Start() override {
        Object& object = host::CopyAt(content::HeroTemplate(), Owner().Position().XY());
        auto& hero = *object.Get<HeroManager>();
        hero.BecomeInstance();
        hero.Initialize();
    }
    void Update(float dt) override {
        // Keys are brought up to date first, so that the hero acts on this frame's input and not
        // on the last one's.
        UpdateKeySchemes();
        HeroManager::Instance->UpdateWith(dt);
    }
};

// Puts a floor 4 units wide half a unit below the place, so that the hero has ground to stand on.
// `Host` is added after the position is set, because its `Start` copies the hero to where its
// owner is.
void Invite(Object& place) {
    Object& floor = host::CreateObject("Floor");
    floor.SetPosition(place.Position() + Vec3{0, -0.5f, 0});
    floor.Add<BoxCollider>().Size = {4, 0.2f};
    Object& arrival = host::CreateObject("Arrival");
    arrival.SetPosition(place.Position());
    arrival.Add<Host>();
}

void BuildFight() {
    // Static, so that the lambdas below can use it without a capture after this function has
    // returned. Its health, 70, differs from `kHealth`, so a match shows that the number came from
    // this record.
    static auto record = std::make_shared<MonsterBasicData>();
    record->Health = 70;
    // `Row` takes the component under test, a setup, a check and, where the component needs a
    // push, an act. The order matters: the hero is invited in one row near the end, and the rows
    // after it use him.
    std::vector<player::Exhibit> rows{
        // For an attacker
        Row<DamageModuleToIDefensive>(
            [](auto& module, Object& dish) {
                // The dish gets both kinds of target. `Blow` strikes the `Defensive`, and the
                // module must pass the same 10 points on to the `Elder`.
                AddDefender(dish);
                module.IDefensive = dish.Add<Elder>();
                AddAttacker(module.Owner()).DamageModules().AppendDistincly(module);
            },
            [](auto&, Dish dish) { return dish->Get<Elder>()->Lost == kDamage; }, Blow()),
        Row<DamageModuleDropItem>(
            [](auto& module, Object& dish) {
                AddDefender(dish);
                // One below the blow, 9 against 10, so that the hit passes the threshold by the
                // least whole step.
                module.Threshold = DamageTypes::OfMass(kDamage - 1);
                module.ToDrop = std::make_shared<ItemData>();
                module.ToDrop->Sprite = host::FindPicture("ingredient/Corn");
                AddAttacker(module.Owner()).DamageModules().AppendDistincly(module);
                Object& object = host::CreateObject("Drop", &module.Owner());
                auto& drop = object.Add<DropItem>();
                drop.Root = object;
                drop.RigidBody2D = AddBody(object);
                drop.SpriteRender = object.Add<Sprite>();
                drop.Collider = object.Add<CircleCollider>();
                // The pool is given one drop, wired by hand above, so that it has an instance to
                // hand out. The check then finds this drop and compares its item with the
                // module's.
                host::CreateObject("Drops").Add<PoolDropItem>().Instances = {drop};
            },
            [](auto& module, Dish) { return host::FindFirst<DropItem>(true)->ItemData == module.ToDrop; },
            Blow()),
        Row<KillToSummon>(
            [](auto& callback, Object& dish) {
                AddDefender(dish);
                callback.LocatorToSummonAt = dish;
                // Both start inactive. The check wants the second active and the first still
                // inactive, so a callback that wakes the first, or both, fails.
                for (const char* name : {"First", "Second"}) {
                    Object& summoned = host::CreateObject(name, &callback.Owner());
                    summoned.Add<Sprite>().Show("monster/onion");
                    summoned.SetActive(false);
                    callback.Summonees.emplace_back(summoned);
                }
                AddAttacker(callback.Owner()).HitCallbacks.emplace_back(callback);
            },
            [](auto& callback, Dish) {
                return callback.Summonees[1]->ActiveSelf() && !callback.Summonees[0]->ActiveSelf();
            },
            Blow(1)),
        Row<TriggerAttackDescriber>(
            [](auto& describer, Object& dish) {
                // `template` is required because the type of `describer` is deduced, and without
                // the word the compiler would read `<` as a comparison.
                describer.Owner().template Add<BoxCollider>();
                describer.Owner().template Add<TriggerAttack_3>().Setup(kDamage);
                dish.Add<Label>();
            },
            [](auto&, Dish dish) {
                return dish->Get<Label>()->Text.find(std::to_string(kDamage)) != std::string::npos;
            },
            [](Object& place) {
                place.Get<TriggerAttackDescriber>()->Describe(place.Find("Dish")->Get<Label>()->Text);
            }),
        {"Reort",  // it writes to the log
         [](Object& place) -> std::function<bool()> {
             Object& dish = player::AddDish(place);
             AddDefender(dish);
             AddAttacker(place).AddHitCallbackDistincly(std::make_shared<pellorin::Reort>());
             // The log itself isn't examined: the row passes if the blow still lands in full with
             // the callback attached.
             return [dish = Ref<Object>(dish)] { return IsHurt(dish); };
         },
         Blow()},
        // For a defender
        Row<FxDead>(
            [](auto& fx, Object& dish) {
                fx.Defensive = AddDefender(dish);
                fx.DeadFx = host::CreateObject("Farewell", &fx.Owner()).template Add<FxManager>();
                AddAttacker(fx.Owner());
            },
            [](auto& fx, Dish) { return fx.DeadFx->OnOff; }, Blow(1)),
        Row<OnEnableToRevive>(
            [](auto& thing, Object& dish) {
                thing.Defensive = AddDefender(dish);
                // Must follow `AddDefender`, which sets full health. The row has no act, so the
                // component has to bring the health from 0 back to 100 by itself.
                thing.Defensive->CurrentHealth.value = 0;
            },
            [](auto& thing, Dish) { return thing.Defensive->CurrentHealth.value == kHealth; }),
        Row<dishes::DamageShieldSetter>(
            [](auto& shield, Object& dish) {
                // The check wants the full 10 points lost and a shield of 1 as well, so the shield
                // must come from this blow without weakening it.
                AddDefender(dish).PostModules->AppendDistincly(shield);
                AddAttacker(shield.Owner());
            },
            [](auto& shield, Dish dish) { return IsHurt(dish) && shield.ShieldValue() == 1; }, Blow()),
        Row<AbsorbAll>([](auto&, Object& dish) { dish.Add<Elder>().Lost = kDamage; },
                       [](auto&, Dish dish) { return dish->Get<Elder>()->Lost == 0; },
                       [](Object& place) {
                           // The dish starts with 10 in `Lost`, so the 0 that the check expects
                           // can't be a field that nobody wrote to. One point of each type goes
                           // in, and the sum of what comes out is stored.
                           auto& hurt = *place.Get<AbsorbAll>();
                           place.Find("Dish")->Get<Elder>()->Lost =
                               hurt.Calculate({.Damage = DamageTypes::One}).Damage.Sum();
                       }),
        Row<PoolMarks>(
            [](auto& pool, Object& dish) {
                Halve(dish);
                // The marks start as children of the dish, so that `UnparentAll` has something to
                // detach. Afterwards the dish must have no child, and one `Spawn` must have moved
                // the index to 1.
                for (Object* half : dish.Children()) {
                    pool.Marks.Instances.emplace_back(half->Add<Mark>());
                }
            },
            [](auto& pool, Dish dish) { return !dish->Child(0) && pool.Marks.SpawningIndex == 1; },
            [](Object& place) {
                auto& pool = *place.Get<PoolMarks>();
                pool.UnparentAll();
                pool.Spawn()->Owner().SetPosition(place.Position());
            }),
        Row<monsters::HealhMaxPipelineMonsterCreatureUtility>(
            [](auto& thing, Object& dish) {
                thing.CreatureUtility = dish.Add<CreatureUtility>();
                thing.CreatureUtility->SetEnabled(false);
                thing.monsterBasicData = record;
            },
            [](auto& thing, Dish) { return thing.CreatureUtility->Health.value == record->Health; }),
        // For a monster. The hero stands to its left
        OfMonster(
            "FaceToHero", [](Monster& onion) { Switch(onion, pellorin::FaceToHero(Onion::kPart)); },
            [](Monster& onion) { return !onion.FaceToRight(); }),
        OfMonster(
            "AnimationOnEnableCallbackJump",
            [](Monster& onion) { Switch(onion, pellorin::AnimationOnEnableCallbackJump(Onion::kPart, 1)); },
            [](Monster& onion) { return onion.Velocity().y > 0.5f; }),
        OfMonster(
            "RotateByVelocity",
            [](Monster& onion) {
                // This velocity points up and to the left, 135 degrees from the x axis, and the
                // check wants the root turned to 45, within 1 degree. The 200 calls give a gradual
                // turn time to finish within one act.
                onion.SetVelocity({-0.1f, 0.1f});
                for (int frame = 0; frame < 200; ++frame) {
                    onion.FaceToTarget(0);
                }
            },
            [](Monster& onion) { return std::abs(onion.RotatingRoot->LocalAngles().z - 45) < 1; }),
        OfMonster(
            "SpellStepIsExactly", [](Monster& onion) { onion.spellCardIndex = 1; },
            [](Monster& onion) { return onion.CanExecuteAnyAction(); }),
        // For the hero
        Row<AnimationEventHyperGroundHyperJump>(
            [](auto& event, Object& dish) {
                // The check compares the upward speed with 7 exactly, so nothing else may change
                // this body's speed between the event and the check.
                event.Rigidbody = AddBody(dish);
                event.AfterImageFx = dish.Add<AfterImageFx>();
                event.AfterImageFx->SetEnabled(false);
                event.JumpingSmoke = host::CreateObject("Smoke", &event.Owner()).template Add<FxManager>();
            },
            [](auto& event, Dish) { return event.Rigidbody->Velocity().y == 7 && event.JumpingSmoke->OnOff; },
            [](Object& place) { place.Send("GroundHyperJump"); }),
        Row<HeroTurnAroundAnimationEvent>(
            [](auto& event, Object& dish) {
                Invite(event.Owner());
                dish.Add<player::Bell>();
            },
            [](auto&, Dish dish) { return dish->Get<player::Bell>()->Rung == 1; },
            [](Object& place) {
                HeroManager& hero = *HeroManager::Instance;
                // Makes the face disagree with the way the hero looks, so that the event has
                // something to put right. If he looks right, he is made to face left, and after
                // "TurnAround" both must agree again.
                hero.FaceManager->SetFaceRight(!hero.LookingRight());
                place.Send("TurnAround");
                // Stores the comparison as 1 or 0 right after the event, since the hero's own
                // updates may turn him before the check runs.
                place.Find("Dish")->Get<player::Bell>()->Rung = hero.FacesRight() == hero.LookingRight();
            }),
        {"ColldingMoveWithoutOneway",
         [](Object&) -> std::function<bool()> {
             return [] { return HeroManager::Instance && !HeroManager::Instance->CanWalk(); };
         },
         [](Object&) { HeroManager::Instance->ColldingMoveWithoutOneway({0, 3}); }},
        {"StopJump",  // in mid-air
         [](Object&) -> std::function<bool()> {
             return [] { return HeroManager::Instance && InputToAnimatorTrigger::StopJump(); };
         },
         [](Object&) {}},
        {"HeroHealthGreaterThan",
         [](Object&) -> std::function<bool()> {
             return [] {
                 static pellorin::CuisineData dish;
                 pellorin::HeroHealthGreaterThan condition;
                 // The act sets the health to exactly this number, so the row tests the border: 20
                 // isn't greater than 20, and the condition must refuse.
                 condition.Value = 20;
                 return HeroManager::Instance && !condition.Okay(dish);
             };
         },
         [](Object&) { HeroManager::Instance->Health().value = 20; }},
        // For a dish, whose effect grows with the fraction of all dishes that the hero has cooked
        {"CusineCookedPercent",
         [](Object& place) -> std::function<bool()> {
             // Empties the current user's record of cooked dishes, so that the one added by the
             // act is the only one counted. The list of all dishes must not be empty, since the
             // act takes its first.
             pellorin::UserStatus::Current().Cooked.Clear();
             Object& dish = player::AddDish(place);
             return [dish = Ref<Object>(dish)] { return dish->LocalScale().x > 1; };
         },
         [](Object& place) {
             pellorin::UserStatus::Current().Cooked.Add(pellorin::CuisineData::AllData().front());
             // Any fraction above 0 makes the dish larger than 1, which is all that the check
             // asks. A result of 0.05, for example, gives a scale of 1.05.
             const float size = 1 + pellorin::CusineCookedPercent().GetLerping();
             place.Find("Dish")->SetLocalScale({size, size, 1});
         }},
        // For the battle
        {"CameraShakeTrigger",
         [](Object& place) -> std::function<bool()> {
             host::Animator& camera = player::AddAnimator(player::AddDish(place));
             // Puts the dish's animator in the place of the camera's, so that the shake shows on
             // the dish. The "Start" trigger must take it to the state "Other".
             BattleManager::Instance().cameraShake = camera;
             return [camera = Ref<host::Animator>(camera)] { return camera->IsIn("Other"); };
         },
         [](Object&) { BattleManager::Instance().CameraShakeTrigger("Start"); }},
        OfPool<pellorin::Fx>(
            "RemoveAttacks", [](pellorin::Fx& pool) { pool.RemoveAttacks(); },
            [](const pellorin::FxItem& burst) { return !burst.Offensive; }),
        OfPool<pellorin::FxObsolete>(
            "FxObsolete",
            [](pellorin::FxObsolete& pool) {
                pool.SetDamage(kDamage);
                pool.Stop();
                pool.Hide();
            },
            [](const pellorin::FxItem& burst) {
                return burst.Transform->Position().XY() == pellorin::BattleArea::OuterSpace();
            }),
    };
    player::RegisterShelf("Shelf_Fight", std::move(rows));
}

// Exists for its constructor, which registers the function while statics are initialised, so no
// other code has to name this shelf.
const player::BeforeGame kShelves([] { BuildFight(); });

}  // namespace
