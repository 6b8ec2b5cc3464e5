// "Elders": older bosses and monsters that no stage has. The King of the Forest goes through all five of his
// patterns, with his shadow in the last spell card; as he flees, a plant with four arms takes his place,
// whose health is cut into sections.
//
// The state's "elder" is the older boss who fights, here and in the stages.

#include "combat/attack_formula.h"
#include "combat/trigger_attack.h"
#include "components/fx_items.h"
#include "components/game/game_fx_items.h"
#include "content/older/bosses/grill_king.h"
#include "content/older/bosses/parts.h"
#include "content/older/older_bullets.h"
#include "content/paper/paper_ground.h"
#include "content/stages/stage_base.h"
#include "content/stages/stage_looks.h"
#include "host/scene/scene.h"
#include "older_bosses/boss_bars.h"
#include "older_bosses/clip_listeners.h"
#include "older_bosses/emitter_drivers.h"
#include "older_bosses/grill_mind.h"
#include "older_bosses/grill_room.h"
#include "older_bosses/health_sections.h"
#include "older_bosses/monster_moves.h"
#include "older_bosses/vine_golem.h"
#include "scene/scene_data.h"
#include "scene/scene_event.h"
#include "state.h"

namespace {

using content::Child;
using content::wild::Sensor;
using host::Clip;
using host::KeepClip;
using host::Object;
using host::Ref;
using host::Vec2;
using host::When;
using redev::FxManager;
using redev::bullethell2d::BulletEmitter;
using redev::bullethell2d::BulletHellManager;
using namespace redev::quastel;
using namespace redev::quastel::behaviour;
namespace elders = content::elders;

// The marks 'k' and '@' are looked up by Build: 'k' is where the throne stands and the point the
// plant's place is measured from, and '@' goes to the stage's base. Here 'k' lies five columns to
// the right of '@', so moving it moves the whole fight.
constexpr std::string_view kMap = R"(
..................................
..................................
..................................
..................................
..................................
..................................
..................................
..................................
..............======..............
..................................
.........====..........====.......
.............@....k...............
##################################
##################################
##################################
)";

// The emitter sits on a child of its own, 0.8 above the parent, so turning that child changes the
// aim without turning the parent. The 360 degrees are a start for rings; a caller with a single
// stream, such as AddShadow, overwrites them on the reference it gets back.
BulletEmitter& AddEmitter(Object& parent, BulletHellManager& pool, float interval, float count, float speed) {
    auto& emitter = Child(parent, "Muzzle", {0, 0.8f}).Add<BulletEmitter>();
    emitter.BulletHellManager = pool;
    emitter.Loop = true;
    emitter.DisableWhenProgressOver1 = false;
    emitter.IntervalSeconds = interval;
    emitter.Count = count;
    emitter.Angle = 360;
    emitter.Speed = speed;
    emitter.MaxLife = 5;
    return emitter;
}

// --- The king, and his shadow ---

// Twice on its way the shadow shoots at the hero, and it glows while he is below it.
void AddShadowsShots(Object& place, Object& mover) {
    // The bullets and the aim hang from an object of their own, apart from the shadow's place,
    // which AddShadow switches off. The aim moves itself to the hero, and the shots take it as
    // their target.
    Object& aims = Child(host::CreateObject("KuBullets"), "Aims");
    aims.Add<FollowHeroPosition>().Transform = aims;
    auto& bullets = aims.Parent()->Add<PoolBullets>();
    for (int i = 0; i < 4; ++i) {
        content::wild::AddBullet(*aims.Parent(), DamageTypes::OfMass(6)).Distance = 8;
    }
    auto& shoots = place.Add<LinnerShoot>();
    shoots.Bullets = bullets;
    shoots.TargetTransform = aims;
    shoots.Faction = &content::WildSide();
    auto& casts = place.Add<SpellCastAnimationEvent>();
    casts.ShootProjectile = shoots;
    casts.GunPoint = Child(place, "GunPoint");
    casts.LookintTarget = mover;

    // The glow is a child of the mover, so it travels with the flight, and it stays off until the
    // action "Near" runs the effect that holds it. The sensor of that action is set 2 below the
    // mover.
    Object& glow = content::PlaceProp("fx/glow", {}, 7, 0, &mover);
    glow.SetLocalPosition({});
    glow.SetActive(false);
    Object& council = Child(mover, "Council");
    auto& near = Child(council, "Near").Add<HeroInRangeAction>();
    near.Range = Sensor(mover, "Below", BattleManager::AttackerLayer, {1.5f, 5}, {0, -2});
    near.FxExecute = elders::ObjectFx(mover, "Glows", glow);
    auto& chooses = council.Add<redev::ActionCouncil2>();
    // Reads the animator from the place, so AddShadow has to add the animator before it calls this
    // function.
    chooses.Animator = place.Get<host::Animator>();
}

// The shadow flies to and fro above the fight, and fires across its way; then it ends itself.
KuSpell& AddShadow(BossGrill& king, BulletHellManager& pool) {
    // The mover needs 2.4 seconds from x = -3.5 to x = 3.5, and is back after 4.8. The clip's two
    // casts come at 2.4 / 2 = 1.2 and 2.4 * 1.5 = 3.6 seconds, the middle of each crossing.
    constexpr float kCrossingTime = 2.4f, kSideDistance = 3.5f;
    // Two nested objects share the motion: the place follows the throne, and the clip moves the
    // mover relative to the place. With a single object, the clip and the follower would both
    // write the same position.
    Object& place = host::CreateObject("Ku");
    Object& mover = Child(place, "Mover");
    Object& paper = content::PlaceProp("boss/grill_king", {}, 8, 0, &mover);
    paper.SetLocalScale({0.5f, 0.5f, 1});
    paper.SetLocalPosition({});
    paper.Get<host::Sprite>()->Tint = {0.5f, 0.3f, 0.5f, 0.8f};
    BulletEmitter& drops = AddEmitter(mover, pool, 0.35f, 1, 1.6f);
    // The emitter fires one bullet at a time, so it needs no spread; its direction comes from the
    // two components below. One turns the emitter's object across the way of flight, and the other
    // adds that object's z angle to the starting angle. Both must refer to the same object, or the
    // turning has no effect on the bullets.
    drops.Angle = 0;
    auto& across = mover.Add<PerpendicularStartingAngle>();
    across.ToRotate = drops.Owner();
    drops.StartingAnglePipeline.Modules.Add(drops.Owner().Add<redev::Pipeline2BeltFloatAddEaulerAnglesZ>());

    host::AnimatorPlan plan("Ku flies");
    plan.State("Flies", KeepClip(Clip("Ku flies")
                                     .Move("Mover", {{0, {-kSideDistance, 3}},
                                                     {kCrossingTime, {kSideDistance, 3}},
                                                     {2 * kCrossingTime, {-kSideDistance, 3}}})
                                     .Call("Cast", kCrossingTime / 2)
                                     .Call("Cast", kCrossingTime * 1.5f)))
        .AddBehaviour(std::make_shared<Council2PushUpdate>())
        .GoAtEnd("Ends");
    plan.State("Ends").AddBehaviour(std::make_shared<EndOfKuSpell>());
    place.Add<host::Animator>().Plan = host::KeepPlan(plan);
    AddShadowsShots(place, mover);
    // Both the flying place and the spell start switched off. LastCard switches only the spell,
    // and takes the place's active state as the sign of whether a flight is still under way.
    place.SetActive(false);

    Object& spell = Child(king.Owner(), "KuSpell");
    spell.SetActive(false);
    auto& ku = spell.Add<KuSpell>();
    ku.AnimatorGrill = king._animator;
    ku.AnimatorKuMoving = place.Get<host::Animator>();
    ku.Mover = mover;
    auto& faces = spell.Add<FaceManagerRotationFacing>();
    faces.Transform = Child(spell, "Faces");
    ku.FaceManager = faces;
    // The place moves itself after the king's parent, which is the throne, and not after the king.
    // The king must therefore have been put under the throne before AddShadow runs.
    auto& follows = place.Add<PositionFollowLerp>();
    follows.Transform = place;
    follows.Target = king.Owner().Parent();
    follows.StartPosition = king.Owner().Parent();
    return ku;
}

// Calls the king at once, and his shadow when his last spell card begins.
class LastCard : public host::Component {
public:
    Ref<BossGrill> King;
    // Spell is the object LastCard switches; Shadow is the flying object, which it only looks at.
    Ref<Object> Spell, Shadow;

    void Update(float) override {
        // The exchange returns the old value, so the king is called in the first Update alone,
        // when Build has long put the whole scene together.
        if (!std::exchange(_isCalled, true)) {
            BossGrill::SetShowing(true);
        }
        const bool holds = King->InSpellCard && King->CurrentSpellCard() == BulletSpellCard::LastSpell;
        // When a flight has ended, the spell is still on but the shadow is off, so this is false
        // and the spell goes off. In the next frame the spell is off, this is true again, and a
        // new flight begins. It relies on the shadow being active by the Update after the spell
        // comes on; otherwise the spell would flicker on and off.
        const bool flies = holds && !(Spell->ActiveSelf() && !Shadow->ActiveSelf());  // off for one frame
        // The king's animator is told only at the moment the spell goes from off to on, and before
        // the spell is enabled, so this happens once for each flight.
        if (flies && !Spell->ActiveSelf()) {
            King->_animator->SetBool("BossGrillSpellKu", true);
        }
        Spell->SetActive(flies);
    }

private:
    bool _isCalled = false;
};

BossGrill& AddKing(Vec2 place, BulletHellManager& pool) {
    Object& throne = host::CreateObject("Throne");
    throne.SetPosition(place);
    BossGrill& king = elders::BuildGrillKing(place + Vec2{2, 1.6f});
    // This has to come before AddShadow, which reads the king's parent to know what the shadow
    // follows.
    king.Owner().SetParent(&throne);
    auto& mind = king.Owner().Add<BossGrillAnger5>();
    mind._shell = king;
    mind._sightGun.Range = Sensor(king.Owner(), "Sight", BattleManager::AttackerLayer, {9, 5}, {});
    mind._sightGun.Own = king;
    king.Owner().Add<redev::DecisionCouncil>();
    // The watcher sits on the throne and not on the king, so it does not depend on the king's own
    // object being active.
    auto& last = throne.Add<LastCard>();
    last.King = king;
    const KuSpell& ku = AddShadow(king, pool);
    last.Spell = ku.Owner();
    last.Shadow = ku.AnimatorKuMoving->Owner();
    return king;
}

// --- The plant with four arms ---

constexpr const char* kArms = "plant_boss_arms";

const host::AnimatorPlan* ArmsPlan() {
    constexpr elders::Beat kBeat{0.5f, 0.6f, 0.6f};
    const auto poses = [&](const char* name) { return elders::Pose(name, kArms, "", "", kBeat, true); };
    host::AnimatorPlan plan("Older arms");
    // These names must match the triggers that Begins raises for the plant's actions and the list
    // that AddBlows gives to the resetting listener.
    for (const char* trigger : {"Shoot", "Beat", "Hop"}) {
        plan.Trigger(trigger);
    }
    // Idle is the only state that pushes the council and the only one with ways into the actions.
    // The other three run to their end and return here, so a shot, a blow or a hop is finished
    // before the next one starts.
    plan.State("Idle", KeepClip(Clip("Arms wait")
                                    .Loops()
                                    .Scale("MainSprite/Look/Stage/Pose",
                                           {{0, {1, 1}}, {0.6f, {1.03f, 0.96f}}, {1.2f, {1, 1}}})))
        .AddBehaviour(std::make_shared<CouncilPushUpdate>())
        .Go("Shoot", {When::Is("Shoot")})
        .Go("Beat", {When::Is("Beat")})
        .Go("Hop", {When::Is("Hop")});
    // One choice of a shot gives three "Shoot" calls, 0.3 seconds apart.
    plan.State("Shoot",
               KeepClip(poses("Arms shoot").Call("Shoot", 0.5f).Call("Shoot", 0.8f).Call("Shoot", 1.1f)))
        .GoAtEnd("Idle");
    // One choice of the blow gives four calls, 0.15 seconds apart, while its arc is switched on
    // from 0.5 to 1.1 seconds. The triggers are cleared late in the clip, so that one raised
    // during the blows is not still waiting when Idle returns.
    plan.State("Beat", KeepClip(poses("Arms beat")
                                    .Call("SendAttack", 0.5f)
                                    .Call("Melee2", 0.65f)
                                    .Call("Melee3", 0.8f)
                                    .Call("Melee4", 0.95f)
                                    .Call("ResetTriggers", 1.6f)
                                    .Switch(elders::ArcOf("Beat"), 0.5f, 1.1f)))
        .GoAtEnd("Idle");
    plan.State("Hop", KeepClip(Clip("Arms hop").Call("Dash", 0.1f).Lasts(0.6f))).GoAtEnd("Idle");
    return host::KeepPlan(plan);
}

// Builds the plant step by step, and is meant for one call of Make. An action's effect raises a
// trigger, the trigger starts a clip, and the clip's calls reach the event components on the root,
// which work on the shot or the blow. The parts made on the way are kept in fields, because later
// steps wire them together.
class ArmsMaker {
public:
    ArmsMaker(Vec2 place, BulletHellManager& pool)
        : _body(elders::BuildBody({"Arms", kArms, {1, 1.1f}, {0, 0.55f}}, place)),
          _pool(pool),
          _defender(elders::AddDefender(_body)) {}

    // The order matters. AddSections builds the fights from the pool, the sensor and the blow, so
    // AddShots and AddBlows must have run, or it would dereference empty references. AddDeath
    // comes after AddHop, because it hands the finished list of states to the state machine.
    Object& Make() {
        _body.Animator.Plan = ArmsPlan();
        auto& seen = _body.Root.Add<DefensiveFxModule>();
        seen.DefensiveFx = _body.Fx;
        _defender.PostModules->AppendDistincly(seen);
        AddShots();
        AddHop();
        AddBlows();
        AddSections();
        AddDeath();
        Object& above = Child(_body.Root, "Bar", {0, 1.7f});
        above.Add<HealthBarController>().Defensive = _defender;
        return _body.Root;
    }

private:
    // Makes an effect that raises a trigger of the plant's animator. Actions get it as their
    // effect, so they start a clip without knowing the animator.
    FxManager& Begins(Object& parent, const char* trigger) {
        return elders::TriggerFx(parent, _body.Animator, trigger);
    }

    void AddShots() {
        constexpr int kBullets = 14;
        Object& pool = host::CreateObject("ArmsBullets");
        for (int i = 0; i < kBullets; ++i) {
            Bullet& bullet = content::wild::AddBullet(pool, DamageTypes::OfMass(6));
            bullet.Distance = 8;
        }
        // The fights share this one pool of 14 bullets, as well as the event component and the
        // sensor below. Bullets still in flight when a section changes belong to the same pool the
        // next fight draws from.
        _bullets = pool.Add<PoolBullets>();
        _calls = _body.Root.Add<BulletShootAnimationEvent>();
        _sees = Sensor(_body.Root, "Sees", BattleManager::AttackerLayer, {10, 4}, {0, 1});
    }

    // Wires any of the plant's kinds of shot in the same way, so T must have all the fields set
    // here. What only one kind needs is set by the caller, as AddSections does with the wave's
    // locator. The shot is returned disabled, since the council decides when it acts.
    template <class T>
    T& AddShot(Object& council, const char* name) {
        T& shot = Child(council, name).Add<T>();
        shot.BulletShootAnimationEvent = *_calls;
        shot.Bullets = *_bullets;
        shot.Range = *_sees;
        shot.GunPoint = Child(shot.Owner(), "Muzzle", {0, 0.9f});
        shot.SelfDamageReciever = _body.Hurt;
        shot.FxSwing = Begins(council, "Shoot");
        shot.RigidbodyToStop = _body.Moves;
        shot.Faction = &content::WildSide();
        shot.SetEnabled(false);
        return shot;
    }

    void AddHop() {
        auto& dash = _body.Root.Add<StateDash>();
        dash.Rigidbody = _body.Moves;
        dash.SetEnabled(false);
        // Only remembered here; AddDeath passes the list on once the dying state is in it too.
        _states.emplace_back(dash);
        auto& hops = _body.Root.Add<DashEventListenser>();
        hops.DashState = dash;
        hops.VelocityForward = 0.8f;
        hops.VelocityUpwaord = 3;
        hops.DashingDuration = 0.15f;
    }

    void AddBlows() {
        auto& range = elders::AddBlow(_body, "Beat", {2.4f, 1}, {0, 0.5f});
        // Must come before the lines that fetch the Offensive from the range's owner for the
        // Melee.
        Offensive::Create(range, false, 5);
        range.Owner().Get<TriggerAttack_2>()->SetEnabled(false);  // its clip switches it on
        _beat = Child(_body.Root, "Beats").Add<Melee>();
        _beat->_range = range;
        _beat->offensive = range.Owner().Get<Offensive>();
        _beat->AttackFormula = range.Owner().Add<AttackFormula>();
        _beat->_fxSwing = Begins(_body.Root, "Beat");
        _beat->SetEnabled(false);
        // The four listeners, one for each call in the "Beat" clip, share a single Melee, so the
        // blows have the same range, formula and damage.
        _body.Root.Add<MeleeAnimationEvent>().Melee = *_beat;
        _body.Root.Add<MeleeAnimationEvent2>().Melee = *_beat;
        _body.Root.Add<MeleeAnimationEvent3>().Melee = *_beat;
        _body.Root.Add<MeleeAnimationEvent4>().Melee = *_beat;
        auto& resets = _body.Root.Add<ResetTriggersAnimationEventListener>();
        resets.Animator = _body.Animator;
        resets.Triggers = {"Shoot", "Beat", "Hop"};
    }

    Object& AddSection(Object& sections, const char* name, float health, float scaler) {
        Object& section = Child(sections, name);
        auto& data = section.Add<SpellSection>();
        data.HealthOriginal = health;
        data.DamageScaler = scaler;
        // Sections start inactive, and SpellSteps2 switches them. Components the callers add
        // afterwards therefore join an inactive object and do not begin to act while the scene is
        // built.
        section.SetActive(false);
        return section;
    }

    // Fights with blows and one kind of shot.
    template <class Shot>
    Shot& AddFight(Object& section) {
        Object& council = Child(section, "Council");
        Shot& shot = AddShot<Shot>(council, "Shot");
        auto& hop = Child(council, "Hop").Add<JumpRandomly>();
        hop.Frequency = 0.3f;
        hop.FxJump = Begins(council, "Hop");
        hop.SetEnabled(false);
        auto& near = Child(council, "Near").Add<HeroOnlyInRangeAction>();
        near.Range = Sensor(near.Owner(), "Range", BattleManager::AttackerLayer, {3, 1}, {0, 0.5f});
        auto& flinch = near.Owner().Add<redev::FxCameraShake>();
        flinch.Pattern = "Hit";
        near.Owner().Add<FxManager>();
        near.SetEnabled(false);
        // A choice with an empty effect, so that the council can also let the plant stand still.
        auto& waits = Child(council, "Waits").Add<SimpleAction>();
        waits.Fx = elders::Group(council, "Nothing");
        waits.SetEnabled(false);
        auto& chooses = council.Add<redev::ActionCouncil>();
        // The blow is the same object in each fight, since it lives under the root and not in a
        // section; the other four belong to this council alone.
        chooses.Actions = {shot, hop, near, waits, *_beat};
        auto& pushed = council.Add<redev::ActionCouncilAnimatorBinder>();  // acts whenever the plant is idle
        pushed.ActionCouncil = chooses;
        pushed.Animator = _body.Animator;
        section.Add<OnEnableToSpellBreak>();
        return shot;
    }

    // A ring of bullets whose progress depends on how much health the spell card has lost.
    void AddCard(Object& section, float from, float to) {
        // Eight bullets share the full circle that AddEmitter sets, one ring every 1.3 seconds.
        // The emitter is a child of the section, so it stops with the card.
        BulletEmitter& ring = AddEmitter(section, _pool, 1.3f, 8, 1.7f);
        auto& progress = section.Add<BulletHellEmitterProgressHealthSync>();
        progress.emitter = ring;
        progress.Defensive = _defender;
        // The range runs downwards as health is lost: the first card goes from 0.6 to 0.45, the
        // second from 0.2 to 0.
        progress.From = from;
        progress.To = to;
        section.Add<LaunchSpellCardFxOnEanble>().TachieIndex = TachieIndex::Golem;
    }

    void AddSections() {
        // The children are added from the end of the fight to its start: Dead is 0, the second
        // card 1, the second fight 2, the first card 3, the first fight 4 and the greeting 5. The
        // "elder" state tells cards by the numbers 1 and 3, so a section added or moved here has
        // to be matched there.
        Object& sections = Child(_body.Root, "Sections");
        Object& dead = Child(sections, "Dead");
        dead.SetActive(false);
        dead.Add<CloseSpellCardFxOnEanble>();
        FxManager& breaks = elders::Group(dead, "Break");
        breaks.Owner().Add<FxSpellBreak>();
        dead.Add<SpellBreakFxWhenEnable>().FxBreak = breaks;
        AddCard(AddSection(sections, "Second card", 100, 0.1f), 0.2f, 0);
        auto& wave = AddFight<ShootWave>(AddSection(sections, "Second fight", 300, 1));
        wave.Locator = Child(wave.Owner(), "Locator", {0, 0.9f});
        AddCard(AddSection(sections, "First card", 80, 0.1f), 0.6f, 0.45f);
        AddFight<SlimeSpit>(AddSection(sections, "First fight", 200, 1));
        Object& greeting = AddSection(sections, "Greeting", 100, 1);
        AddFight<ShootRepeat>(greeting);
        auto& tough = greeting.Add<pellorin::DamageScaler>();  // only during the greeting
        tough.Scale = 0.5f;
        _defender.PostModules->AppendDistincly(tough);
        // The scaler sits in the defender's list, not just in the section, so it would go on
        // working after the greeting if nothing took it out again.
        greeting.Add<OnDisableToRemoveDamageModule>().Defensive = _defender;
        sections.Add<SpellSteps2>().defensive = _defender;
    }

    void AddDeath() {
        auto& dead = _body.Root.Add<StateDie2>();
        dead.Defensive = _defender;
        dead.Rigidbody2D = _body.Moves;
        dead.SetEnabled(false);
        // Dying goes to the front, ahead of the dash that AddHop stored, so the machine receives
        // the list as die, dash.
        _states.insert(_states.begin(), dead);
        _body.Root.Add<redev::BehaviourStateMachine>().States = _states;
        auto& dies = _body.Root.Add<EnemyDie>();
        dies.Defensive = _defender;
        dies.DeathToDeactive = _body.Root;
    }

    // The order of these fields counts: _defender is made from _body in the constructor, so _body
    // must be declared before it.
    elders::Body _body;
    BulletHellManager& _pool;
    Defensive& _defender;
    Ref<PoolBullets> _bullets;
    Ref<BulletShootAnimationEvent> _calls;
    Ref<host::Collider> _sees;
    Ref<Melee> _beat;
    std::vector<Ref<redev::State>> _states;
};

// --- The scene ---

void Build(std::string_view) {
    // Static, because its address is handed to the scene events and must stay valid after Build
    // returns.
    static pellorin::SceneData data;
    const pellorin::SceneEvent::Named events[] = {{"Elders", &data}};
    pellorin::SceneEvent::Initialize(events);
    content::StageMap map(kMap);
    content::DressStage(content::FindRegion("mountain"), map);
    content::BuildGround(map, content::FindRegion("mountain"));
    content::BuildStageBase(map.Mark('@'), map.Bounds());
    const Vec2 middle = map.Mark('k');
    Object& bullets = host::CreateObject("Bullets");
    bullets.SetPosition(middle + Vec2{0, 2});
    // The king's shadow and the plant's cards draw from this one bullet pool, so it has to exist
    // before either is built.
    BulletHellManager& pool = content::AddOlderBullets(bullets, "fx/bullet_monster", 120, 5);

    BossGrill& king = AddKing(middle, pool);
    Object& arms = ArmsMaker(middle + Vec2{2, 0}, pool).Make();
    // The plant waits switched off until the bridge, which holds it as LittleBro, passes the fight
    // on to it.
    arms.SetActive(false);

    // The king fights until he flees; then the fight passes on to the plant.
    host::CreateObject("Factory").Add<BossGrillFactory>();
    Object& councils = host::CreateObject("Councils");
    councils.Add<redev::AnimatorToAcionCouncil>();
    councils.Add<redev::ActionCouncil2Dicionary>();
    // The steps are children of the fight, added in the order they are fought, first the king and
    // then the bridge. Both start inactive, and SpellSteps is added once they exist.
    Object& fight = host::CreateObject("Fight");
    auto& step = Child(fight, "King").Add<BossGrillOldGrillStep>();
    step.Owner().SetActive(false);
    step.BossGrill = king;
    auto& bridge = Child(fight, "Bridge").Add<GameobjectBridge>();
    bridge.Owner().SetActive(false);
    bridge.BigBrother = king.Owner();
    bridge.LittleBro = arms;
    bridge.fxManager = elders::Group(fight, "Passes on");
    auto& steps = fight.Add<SpellSteps>();
    steps.End = elders::Group(fight, "End");
}

// Constructing this constant is what registers the scene; nothing else refers to it.
const player::BeforeGame kScene([] { host::RegisterScene("Elders", Build); });

// --- State for scripts ---

host::Json Fighter(const char* key, float health, int step, bool card, host::Animator& animator) {
    host::Json state;
    state.Add("key", key);
    state.Add("health", health);
    state.Add("step", step);
    state.Add("card", card);
    state.Add("clip", std::string(animator.StateName()));
    return state;
}

// The first match wins. In this scene the king must no longer be found before the plant is
// reported, even though both are built at the start. With nobody to report, the result is an empty
// Json.
const player::StateSection kElder("elder", [] {
    if (const auto* golem = host::FindFirst<vinegolem::BossVineGolem>(); golem && golem->Enabled()) {
        return Fighter("VineGolem", golem->Health(), golem->Spells().Index, golem->InSpellCard,
                       *golem->_animator);
    }
    if (const auto* king = host::FindFirst<BossGrill>()) {
        return Fighter("GrillKing", king->Health, static_cast<int>(king->CurrentSpellCard()),
                       king->InSpellCard, *king->_animator);
    }
    const auto* hound = host::FindFirst<BossWanCai>();
    if (hound && hound->WanCaiState == WanCaiState::Battle) {
        const Object& body = hound->Owner();
        const int step = body.GetBelow<SpellSteps>()->Index();
        // The hound's steps repeat in fives, with the card as the fourth: 3, 8 and 13 count as
        // cards, 4 and 5 do not.
        return Fighter("WanCai", body.Get<Defensive>()->CurrentHealth.value, step, step % 5 == 3,
                       *body.Get<host::Animator>());
    }
    if (const auto* sections = host::FindFirst<SpellSteps2>()) {
        const int section = sections->Index();
        // The SpellSteps2 sits on "Sections", below the plant's root, so the animator is looked
        // for upwards.
        return Fighter("Arms", sections->defensive->CurrentHealth.value, section,
                       section == 1 || section == 3, *sections->Owner().GetAbove<host::Animator>());
    }
    return host::Json();
});

}  // namespace
