// "Attic": the attacks of older monsters. F1, F2 and F3 switch three emitters of older bullets, F4 turns all
// bullets near the hero into experience, F5 calls up souls around him and F6 sweeps them away, F7 lets him
// feel and reach farther, F8 shoots a bullet with a newer attack, F9 covers everything with bullets at once,
// F10 gives the crab its shield, F11 lets three beams grow, F12 swings a blade that sends bullets back. A net
// behind the hero wears down bullets that fly into it. At the right end a slash and two clouds wear down a
// shield. Insert gives the hero a second, older health, which older attackers reduce and his raised shield
// protects.

#include "bullets/experience_bullets.h"
#include "bullets/floor_laser.h"
#include "bullets/human_batteries.h"
#include "bullets/older/bullet_attacks.h"
#include "bullets/older/contact_hazards.h"
#include "bullets/older/melee_deflection.h"
#include "bullets/older/monster_defence.h"
#include "components/fx_items.h"
#include "content/older/older_bullets.h"
#include "content/paper/paper_ground.h"
#include "content/stages/stage_base.h"
#include "content/stages/traps.h"
#include "content/wildlife/creature_parts.h"
#include "cuisine/sword_arts.h"
#include "engine/combat_input.h"
#include "framework/layers.h"
#include "hero/body_pipelines.h"
#include "hero/hero_manager.h"
#include "hero/older/hero_defensive.h"
#include "host/input/input.h"
#include "host/scene/scene.h"
#include "older_bosses/health_pipelines.h"
#include "progress/game_manager.h"
#include "scene/scene_data.h"
#include "scene/scene_event.h"
#include "state.h"
#include "wildlife/plants.h"
#include "world/hazards.h"
#include "world/traps.h"

namespace {

using namespace redev::bullethell2d;
using namespace redev::quastel;
using host::CreateObject;
using host::KeyCode;
using host::Object;
using host::Ref;
using host::Vec2;
using Target = redev::quastel::Defensive;

// Build looks up each mark by its letter: @ is the hero's place, g the gun and the beams, s the
// sandbag, t the trap, c the crab, o the older onion, n the net, w the shooter and v the shield. A
// letter that is removed here has to go from Build as well. The rows are 36 wide, and a new one
// should keep that width.
constexpr std::string_view kMap = R"(
....................................
....................................
....................................
....................................
....................................
....................................
....................................
....................................
....................................
..g..@..s...t...c...o..n...w...v....
####################################
####################################
)";

// Only the picture inside starts hidden; the group around it stays awake. FxGameObject holds the
// picture, and the FxManager is added to the group after it.
redev::FxManager& MakeEffect(Object& parent, std::string_view picture) {
    Object& group = content::Child(parent, "Fx");
    Object& look = content::PlaceProp(picture, {}, 20, 0, &group);
    look.SetLocalPosition(Vec2{0, 0.4f});
    look.SetActive(false);
    group.Add<redev::FxGameObject>().TheGameObject = look;
    return group.Add<redev::FxManager>();
}

// --- The older bullets ---

BulletEmitter& MakeEmitter(std::string_view name, Vec2 place, BulletHellManager& pool, float count) {
    // Holds what the emitters have in common; callers then change what differs. Each starts
    // switched off: the wheel, the rain and the hole wait for F1 to F3, and only the net's spring
    // is switched on where it is made.
    Object& object = CreateObject(name);
    object.SetPosition(place);
    auto& emitter = object.Add<BulletEmitter>();
    emitter.BulletHellManager = pool;
    emitter.Loop = true;
    // Together with Loop this keeps the emitter shooting until it is switched off by hand. The
    // burst in MakeHole turns both settings round.
    emitter.DisableWhenProgressOver1 = false;
    emitter.IntervalSeconds = 0.5f;
    emitter.Count = count;
    emitter.Speed = 1.5f;
    emitter.MaxLife = 6;
    emitter.SetEnabled(false);
    return emitter;
}

// An emitter that turns as it shoots, and whose bullets curl.
BulletEmitter& MakeWheel(Vec2 place, BulletHellManager& pool) {
    BulletEmitter& emitter = MakeEmitter("Wheel", place, pool, 12);
    // The 12 bullets share the full circle, which puts them 360 / 12 = 30 degrees apart.
    emitter.Angle = 360;
    auto& wave = emitter.Owner().Add<Pipeline2BeltFloatBulletAnglesWave>();
    wave.MaxAngles = 30;
    // The wave is added to the starting angle, so it turns the whole ring and leaves the gaps
    // between the bullets as they are.
    emitter.StartingAnglePipeline.Modules.Add(wave);
    // The modules that steer the bullets share a child object, and VelocityModules is added to it
    // after them. The rain and the hole are built in the same way.
    Object& chain = content::Child(emitter.Owner(), "Curls");
    chain.Add<VelocityOverLifeTime>().Horizontal = host::Curve::Constant(0.004f);
    chain.Add<VelocityOverLifeTimeVertical>().Vertical = host::Curve::Constant(-0.004f);
    chain.Add<MinClamp>().Min = 0.8f;
    emitter.VelocityModule = chain.Add<VelocityModules>();
    return emitter;
}

// An emitter that aims at the hero, with a spread that widens and narrows. The bullets fall, faster and
// faster.
BulletEmitter& MakeRain(Vec2 place, BulletHellManager& pool) {
    BulletEmitter& emitter = MakeEmitter("Rain", place, pool, 5);
    auto& aim = emitter.Owner().Add<SpellCardBulletEmitterLookAtHero>();
    aim.Target = emitter.Owner();
    // The aim works on the starting angle, while the scaler in the next line works on the spread.
    // That is why they go into different places of the emitter.
    emitter.StartingAnglePipeline.Modules.Add(aim);
    emitter.Angle.AfterBelts.emplace_back(emitter.Owner().Add<Pipeline2BeltFloatBulletAnglesWaveScaler>());
    Object& chain = content::Child(emitter.Owner(), "Falls");
    chain.Add<VelocityScalerAccelerator>().Force = {0, -1};
    // The factor builds up: applied 70 times it makes a bullet about twice as fast, as 1.01 to the
    // power of 70 is about 2.
    chain.Add<VelocityScalerModule>().Scaler = 1.01f;
    emitter.VelocityModule = chain.Add<VelocityModules>();
    return emitter;
}

// An emitter whose bullets are drawn to a point. Where a bullet ends, it fires a ring of others.
BulletEmitter& MakeHole(Vec2 place, Vec2 hole, BulletHellManager& pool) {
    // The burst is an emitter of its own that shoots for 0.1 and doesn't loop. Its 8 bullets leave
    // 45 degrees apart. It gets no velocity module, so its bullets are neither pulled nor tied to
    // a further burst; otherwise one burst could set off the next without end.
    BulletEmitter& ring = MakeEmitter("Burst", place, pool, 8);
    ring.Angle = 360;
    ring.Duration = 0.1f;
    ring.DisableWhenProgressOver1 = true;
    ring.Loop = false;
    BulletEmitter& emitter = MakeEmitter("Hole", place, pool, 2);
    emitter.MaxLife = 2;
    auto& aim = emitter.Owner().Add<SpellCardBulletEmitterLookAtTarget>();
    aim.Self = emitter.Owner();
    // One empty object marks the hole, and both the aim and the pull point to it, so moving it
    // moves both.
    aim.Target = CreateObject("Middle of the hole");
    aim.Target->SetPosition(hole);
    emitter.StartingAnglePipeline.Modules.Add(aim);
    Object& chain = content::Child(emitter.Owner(), "Pulls");
    auto& pull = chain.Add<BlackHoleAcceleration>();
    pull.Target = aim.Target;
    pull.ConstantForce = 0.03f;
    // The force that changes over time is zero throughout, which leaves the constant 0.03 as the
    // pull.
    pull.AddForceOverTime.Output = host::Curve::Constant(0);
    pull.BulletHellManager = pool;
    // Part of the hole's own chain, so it is the hole's bullets that set off the ring. It needs
    // the same pool to find them.
    auto& bursts = chain.Add<TelportMonoWhenBulletDied>();
    bursts.Emitter = ring;
    bursts.BulletHellManager = pool;
    emitter.VelocityModule = chain.Add<VelocityModules>();
    return emitter;
}

// --- Targets ---

void PlaceCrab(Vec2 place) {
    Object& crab = CreateObject("Crab");
    crab.SetPosition(place);
    Object& figure = content::PlaceProp("monster/onion", {}, 1);
    // The body is raised by 0.4, half its height of 0.8, so its lower edge rests on the ground.
    Object& body = content::Child(crab, "Body", {0, 0.4f});
    auto& shape = body.Add<host::BoxCollider>();
    shape.Size = {0.6f, 0.8f};
    Target& target = Target::CreateDefensiveStructure(crab, figure.Get<host::Sprite>(), shape, 100, false);
    auto& shield = body.Add<monsters::CrabWaterShield>();
    shield.Fx = MakeEffect(crab, "fx/glow_pale");
    // The shield joins the modules that work on damage to the crab. The anger module below is
    // given the same list, so its counter would be added next to the shield.
    target.PostModules->AppendDistincly(shield);
    auto& angry = body.Add<monsters::AddModuleWhenHealhLessThan>();
    angry.Defensive = target;
    angry.DamageModules = target.PostModules;
    angry.DamageModule = crab.Add<DamageModuleCounter>();
    angry.FxManager = MakeEffect(crab, "fx/glow");
    crab.Add<monsters::HealhMaxPipeline>();
    crab.Add<monsters::HealhMaxPipelineMonster>().monsterBasicData = std::make_shared<MonsterBasicData>();
    // The crab gets the same shield that F10 looks up and switches on.
    crab.Add<monsters::Crab>().FxWaterShield = shield;
}

// An onion that older bullets hurt, too.
void PlaceOlderOnion(Vec2 place) {
    Object& onion = CreateObject("Older onion");
    onion.SetPosition(place);
    content::PlaceProp("monster/onion", {}, 1, 0, &onion).SetLocalPosition({});
    auto& status = onion.Add<DefensiveStatus>();
    status.DeathToDeactive = onion;
    auto& defensive = onion.Add<monsters::Defensive>();
    defensive.DefensiveStatus = status;
    // One sensor serves both the defensive and its status, so they agree on where the onion can be
    // hit. Raised by 0.4 and 0.8 high, it reaches from the ground to 0.8.
    defensive.DamageReciver =
        content::wild::Sensor(onion, "DamageReciever", BattleManager::RecieverLayer, {0.6f, 0.8f}, {0, 0.4f});
    status.DamageReceiver = defensive.DamageReciver;
    onion.Add<TreePersonHurt>().Linked = defensive;
    onion.Add<monsters::Slime>();
    onion.Add<monsters::MonsterCreator>();
    // Older bullets are found by their faction and position here, so this path is separate from
    // the sensor above, and both have to be kept for the onion to feel old and new attacks.
    auto& receiver = onion.Add<BulletRecieverPosition>();
    receiver.FactionToFind = &BulletHellFactions::Instance().Monsters;
    receiver.DamageToBullets = 1000;
    receiver.BulletHitEvent = onion.Add<BulletHitEventDamageModule>();
}

// Each call adds one more older health below the hero; an earlier one stays. The "attic" section
// makes use of this by reporting the first and the last, so one made without a shield can be
// compared with one made later with it.
void GiveOlderHealth(HeroManager& hero) {
    Object& root = hero.Owner();
    Object& older = content::Child(root, "Older health");
    auto& defensive = older.Add<HeroDefensive>();
    defensive.DamageReciever =
        content::wild::Sensor(older, "DamageReciever", BattleManager::RecieverLayer, {0.24f, 0.4f}, {});
    defensive.Side = &content::HeroSide();
    defensive.Locomotion = *hero.Locomotion;
    defensive.DefensiveFx = hero.DefensiveFx;
    defensive.ArrowsToMove = root.GetBelow<ArrowsToMove>(true);
    defensive.DefensiveStatus = content::Child(older, "Over his head", {0, 0.6f}).Add<DefensiveStatus>();
    // The gauge begins full.
    defensive.DefensiveStatus->Gauge = {100, 0, 100};
    defensive.HurtModules.TryAdd(older.Add<HurtPipeLineModuleEmpty>());
    // This is decided once, when Insert is pressed. If he has no sub-weapon at that moment, this
    // older health stays without a shield even if he takes one up later.
    if (pellorin::QSManager::Instance->UserData.SubWeapons().Current()) {
        defensive.Shield = Shield2::Last;
    }
}

// Shots that have colliders, a frame that stops the slow ones and a fan that turns in their way.
void PlaceNet(Object& parent, Vec2 place) {
    // The net has a pool of its own, so its bullets are counted apart from those of the monsters'
    // emitters and the umbrella doesn't collect them.
    BulletHellManager& pool = content::AddOlderBullets(parent, "fx/bullet_hero", 20, 1, true);
    pool.Size = {60, 20};
    // The list sits on the pool's object because the "net" value goes from BulletColliders to its
    // owner to find the pool.
    auto& known = pool.Owner().Add<BulletColliders>();
    // The bullets get their colliders here, before the spring shoots. Each is also entered in the
    // list that the frame and the fan share, which is how they come from a collider to its bullet.
    for (const Ref<BulletHellBullet>& bullet : pool.Bullets) {
        Object& object = bullet->Owner();
        object.Layer = redev::OlderBulletLayer;
        auto& shape = object.Add<host::CircleCollider>();
        shape.Size = 0.08f;
        shape.IsTrigger = true;
        known.Bullets.emplace_back(bullet->Hitter());
    }
    BulletEmitter& emitter = MakeEmitter("Spring", place + Vec2{0, 1.5f}, pool, 2);
    emitter.Angle = 360;
    // Two bullets in a full circle are 180 degrees apart, so they leave at 90 and 270. One flies
    // towards the frame and the other towards the fan.
    emitter.StartingAngle = 90;  // one bullet to each side
    emitter.SetEnabled(true);

    Object& frame = CreateObject("Frame");
    // The frame stands 1 to the right of the spring and the fan 1 to the left, at the spring's
    // height of 1.5. Both are 0.5 wide, so a bullet meets them after about 0.75.
    frame.SetPosition(place + Vec2{1, 1.5f});
    auto& area = frame.Add<host::BoxCollider>();
    area.Size = {0.5f, 1};
    area.IsTrigger = true;
    auto& frays = frame.Add<BulletReciever>();
    frays.Collider = area;
    frays.BulletColliders = known;
    // Damage builds up with time, so slower bullets lose more. At a speed of 1.5 a second, one
    // crosses the 0.5 in a third of a second and takes about 2.
    frays.DamagePerSeconds = 6;

    Object& fan = CreateObject("Fan");
    fan.SetPosition(place + Vec2{-1, 1.5f});
    fan.Layer = redev::OlderBulletLayer;
    auto& blades = fan.Add<host::BoxCollider>();
    blades.Size = {0.5f, 1};
    blades.IsTrigger = true;
    // Unlike the frame, the fan has a body and the layer of the bullets. The body is kinematic, so
    // neither gravity nor a hit moves it.
    auto& body = fan.Add<host::Body>();
    body.Kind = host::BodyKind::Kinematic;
    auto& cuts = fan.Add<BulletRecieverRigidbodyEvent>();
    cuts.Rigidbody = body;
    cuts.BulletColliders = known;
    cuts.DamagePerSeconds = 6;
}

// --- Beams and a blade ---

// Three beams that grow one after the other. Each lights a fire when it has grown; then all glow.
Object& PlaceBeams(Vec2 place) {
    constexpr float kHeight = 1.6f, kSpacing = 0.6f;
    Object& beams = CreateObject("Beams");
    beams.SetPosition(place);
    auto& master = beams.Add<redev::MasterLerper>();
    master.Delay = 0.25f;
    beams.Add<redev::MasterLerperTimeUpdater>().Duration = 1;
    auto& fires = beams.Add<pellorin::LaserGroupManager>();
    auto& glow = beams.Add<LaserHider>();
    glow.MasterLerper = master;
    for (int i = 0; i < 3; ++i) {
        // For the last beam, i = 2, the foot is at (1.2, 0) and the top at (1.2, 1.6).
        const Vec2 foot{kSpacing * static_cast<float>(i), 0}, top = foot + Vec2{0, kHeight};
        // "Thin" and "Full" are unseen marks between which the beam is blended. Turned by -90
        // degrees, their x axis points down, so the x scale is the length from top to foot and the
        // y scale the thickness. Only the thickness differs, from 0 to 1: the beam widens and
        // doesn't lengthen.
        Object &thin = content::Child(beams, "Thin", top), &full = content::Child(beams, "Full", top);
        for (Object* end : {&thin, &full}) {
            end->SetLocalAngles({0, 0, -90});
        }
        thin.SetLocalScale({kHeight, 0, 1});
        full.SetLocalScale({kHeight, 1, 1});
        Object& beam = content::PlaceProp("stage/laser_beam", {}, 5, 0, &beams);
        // The beam starts with no thickness, so it can't be seen before its lerper has begun.
        beam.SetLocalScale(thin.LocalScale());
        auto& grows = beam.Add<redev::TransformLerper>();
        grows.From = thin;
        grows.To = full;
        // The beams, their sprites and their fires are added in the same turn of the loop, so the
        // same number in each list belongs to the same beam. Keep them in step.
        master.Lerpers.emplace_back(grows);
        fires.BodySprites.emplace_back(*beam.Get<host::Sprite>());
        // The fire waits far below the stage and is no child of the beams. Its constraint is off;
        // once that is switched on, the fire is carried to the foot of its beam. This is also why
        // the "fires" value counts the constraints that are on.
        Object& fire = content::PlaceProp("fx/fire_pillar_2", {0, -1000}, 6);
        fire.SetLocalScale({0.3f, 0.3f, 1});
        auto& follows = fire.Add<host::PositionConstraint>();
        follows.Sources = {{.Target = content::Child(beams, "Foot", foot)}};
        follows.SetEnabled(false);
        fires.GroundFires.emplace_back(follows);
        Object& spark = content::PlaceProp("fx/glow_pale", {}, 6, 0, &beams);
        spark.SetLocalPosition(top);
        glow.Sprites.emplace_back(*spark.Get<host::Sprite>());
    }
    // Put to sleep last, when everything is joined. F11 wakes it, and nothing in this scene puts
    // it back to sleep.
    beams.SetActive(false);
    return beams;
}

host::CircleCollider& MakeBlade(Object& parent) {
    // The collider and the bullet receiver use the same reach, so the blade meets bodies and older
    // bullets at the same distance.
    constexpr float kReach = 0.8f;
    Object& blade = content::Child(parent, "Blade");
    auto& edge = blade.Add<host::CircleCollider>();
    edge.Size = kReach;
    // F12 switches this collider and not the object, so the rest of the blade stays awake and
    // follows the hero.
    edge.SetEnabled(false);
    Offensive& attack = Offensive::Create(edge, true, 1);
    auto& melee = blade.Add<HeroMelee2>();
    melee.Offensive = attack;
    auto& receiver = blade.Add<BulletRecieverPosition>();
    receiver.FactionToFind = &BulletHellFactions::Instance().Monsters;
    receiver.Radius = kReach;
    auto& deflects = blade.Add<BulletHitEventHeroMelee>();
    receiver.BulletHitEvent = deflects;
    // The receiver and the deflecting event point to each other, so they can be joined only after
    // both are made.
    deflects.BulletRecieverPosition = receiver;
    deflects.Collider = edge;
    deflects.HeroMelee = melee;
    deflects.BulletHitEventGainExp = blade.Add<BulletHitEventGainExp>();
    deflects.AttackFormula = blade.Add<AttackFormula>();
    for (int i = 0; i < 3; ++i) {
        // These objects have no parent, so they don't move along when Attic::Update carries the
        // blade to the hero.
        Object& place = CreateObject("Clang");
        deflects.FxHits.emplace_back(MakeEffect(place, "fx/glow_pale"));
    }
    Object& proxy = CreateObject("Any bullet");
    // The target on the right is added first, then the event that refers to it. It isn't made by
    // CreateDefensiveStructure as the crab's is, so Setup is called by hand in the next line.
    proxy.Add<BulletHitEventHeroMeleeDefensive>().Defensive = proxy.Add<Target>();
    proxy.Get<Target>()->Setup();
    return edge;
}

// --- A shield that is worn down ---

template <class Hazard>
void AddHazard(Object& parent, std::string_view name, std::string_view picture, const Faction& side,
               const DamageTypes& damage) {
    Object& object = content::PlaceProp(picture, {}, 8, 0, &parent);
    // The clips in PlaceShield switch these objects by name, so a new name has to be changed there
    // as well.
    object.SetName(name);
    object.SetLocalPosition({-0.2f, 0.4f});
    auto& shape = object.Add<host::BoxCollider>();
    shape.Size = {0.6f, 0.6f};
    shape.IsTrigger = true;
    // The shield's "Feels" sensor is made with this same layer.
    object.Layer = BattleManager::AttackerLayer;
    auto& hazard = object.Add<Hazard>();
    hazard._CastCollider = shape;
    // The hazard keeps the address of its side, so the faction must live at least as long as the
    // hazard.
    hazard._Self = &side;
    hazard._AttackData = std::make_shared<AttackData>();
    hazard._AttackData->Damage = damage;
    // Hazards start switched off, and the foe's animator wakes them in turn.
    object.SetActive(false);
}

// The slash and the clouds strike one after the other, again and again. The slash counts as a rising slash of
// the hero.
void PlaceShield(Vec2 place) {
    // Static, because the hazards and the shield keep pointers to these factions long after this
    // function has returned.
    static Faction wood("Wood"), foes("Vapourers");
    // The hostility runs one way here: the foes count the wood as an enemy, and the wood is given
    // none.
    foes._Enemies = {&wood};
    Object& shield = content::PlaceProp("weapon/CrabShield", place + Vec2{0, 0.4f}, 6);
    shield.Add<BadFlower>()._caster =
        content::wild::Sensor(shield, "Feels", BattleManager::AttackerLayer, {2, 1}, {});
    auto& wears = shield.Add<VrunaShield>();
    wears._faction = &wood;
    wears.Health = 100;
    wears._damageReciever =
        content::wild::Sensor(shield, "DamageReciever", BattleManager::RecieverLayer, {0.5f, 0.8f}, {});

    Object& foe = CreateObject("Vapourer");
    foe.SetPosition(place);
    foe.Add<host::Body>().Kind = host::BodyKind::Kinematic;
    AddHazard<KatanaSlash>(foe, "Slash", "fx/swing", foes, DamageTypes::OfMass(10));
    AddHazard<PoppyPoison>(foe, "Pollen", "fx/spores", foes, DamageTypes::OfMass(4));
    AddHazard<VapourerSmoke>(foe, "Smoke", "fx/smoke_ring", foes, DamageTypes::OfMass(2));
    host::AnimatorPlan plan("Wears down");
    // The plan starts with the rise, in which the slash is awake from 0.1 to 0.4. At its end it
    // goes on to "Smokes", which loops and has no way back, so the slash comes once and the clouds
    // repeat.
    plan.State("Rises", host::KeepClip(host::Clip("Slashes once").Switch("Slash", 0.1f, 0.4f)))
        .AddBehaviour(std::make_shared<pellorin::PerformJumperSlash>())
        .GoAtEnd("Smokes");
    // The clouds don't overlap: the pollen is awake from 0.5 to 1.5 and the smoke from 2 to 3. The
    // loop lasts 3.5, so 1 second passes between the end of the smoke and the next pollen.
    plan.State(
        "Smokes",
        host::KeepClip(
            host::Clip("Smokes").Loops().Switch("Pollen", 0.5f, 1.5f).Switch("Smoke", 2, 3).Lasts(3.5f)));
    foe.Add<host::Animator>().Plan = host::KeepPlan(plan);
}

// --- The scene ---

class StraightShot : public ShootProjectile {
protected:
    void Shoot(Bullet& bullet) override {
        // Launch gets the gun's place and a point 1 to the right at the same height, so the shot
        // is level.
        const host::Vec3 from = Gunpoint->Position();
        bullet.Launch(from + host::Vec3{1, 0}, 4, true, from, content::WildSide(), nullptr, nullptr);
    }
};

// Reads the keys of the scene and passes them on to what Build has made. Build fills in the
// references, and the three emitters must be set before the first Update, since they are used
// without a test.
class Attic : public host::Component {
public:
    BulletEmitter* Emitters[3] = {};
    Ref<BulletHellManager> Pool;
    Ref<ExampleBulletEmitter> Everywhere;
    Ref<Object> Umbrella, Buffs, Beams;
    Ref<host::CircleCollider> Blade;
    Ref<StraightShot> Gun;
    HumanBatteries Ring;

    void Update(float dt) override {
        for (int i = 0; i < 3; ++i) {
            // Counts on the codes of F1, F2 and F3 following one another, and on Build storing the
            // wheel, the rain and the hole in that order.
            if (host::KeyDown(static_cast<KeyCode>(static_cast<int>(KeyCode::F1) + i))) {
                Emitters[i]->SetEnabled(!Emitters[i]->Enabled());
            }
        }
        HeroManager* hero = HeroManager::Instance.Get();
        // The emitters can be switched without a hero; the keys below this line do nothing until
        // there is one.
        if (!hero) {
            return;
        }
        if (host::KeyDown(KeyCode::Insert)) {
            GiveOlderHealth(*hero);
        }
        // The umbrella follows the hero even while it is off, so it is in the right place when F4
        // opens it.
        Umbrella->SetPosition(hero->WorldPosition());
        if (host::KeyDown(KeyCode::F4)) {
            Umbrella->SetActive(!Umbrella->ActiveSelf());
        }
        if (host::KeyDown(KeyCode::F5)) {
            // The ring is set up at the first use and not in Build. While it has units, further
            // presses only call up more souls.
            if (Ring.Units().empty()) {
                Ring.Init(0.2f, 1, Owner(), 20);
            }
            Ring.EmitCircleBattery();
        }
        if (host::KeyDown(KeyCode::F6)) {
            Ring.Clear();
        }
        // The ring is a plain member and no component, so it has to be moved on from here in each
        // frame.
        Ring.Update(dt);
        if (host::KeyDown(KeyCode::F7)) {
            Buffs->SetActive(!Buffs->ActiveSelf());
        }
        if (host::KeyDown(KeyCode::F8)) {
            // StraightShot declares a Shoot that takes a bullet, which hides the one of its base
            // without arguments. The cast reaches that one; without it the call doesn't compile.
            static_cast<ShootProjectile&>(*Gun).Shoot();
        }
        if (host::KeyDown(KeyCode::F9)) {
            Everywhere->OnYourFace();
        }
        if (host::KeyDown(KeyCode::F10)) {
            // The shield is switched on and not toggled back, so a second press doesn't take it
            // down.
            host::FindFirst<monsters::CrabWaterShield>()->Toggle(true);
        }
        if (host::KeyDown(KeyCode::F11)) {
            Beams->SetActive(true);
        }
        Blade->Owner().SetPosition(hero->WorldPosition());
        if (host::KeyDown(KeyCode::F12)) {
            Blade->SetEnabled(!Blade->Enabled());
        }
    }
};

void PlaceSouls(Vec2 place) {
    // The ring's templates are known by name, so these objects must carry exactly the names in the
    // list. They wait far below the stage, out of sight, and are kinematic so that they don't
    // fall.
    for (const std::string_view name : HumanBatteries::Templates) {
        Object& soul = content::PlaceProp("fx/air_soul", {0, -1000});
        soul.SetName(name);
        soul.Add<host::Body>().Kind = host::BodyKind::Kinematic;
        soul.Add<host::CircleCollider>().Size = 0.12f;
    }
    Object& souls = CreateObject("Souls");
    souls.SetPosition(place);
    souls.Add<Souls>().width = 3;
}

void PlaceGun(Attic& attic, Vec2 place) {
    Object& gun = CreateObject("Gun");
    gun.SetPosition(place + Vec2{0, 0.3f});
    auto& bullets = gun.Add<PoolBullets>();
    // The gun has three bullets, which it shares through the pool below. Each gets its modules and
    // its offensive before the gun can shoot.
    for (int i = 0; i < 3; ++i) {
        Bullet& bullet = content::wild::AddBullet(gun, DamageTypes::OfMass(7));
        bullet.Owner().Add<DamageModuleCounter>();
        bullet.Owner().Add<BulletMonringTestical>().Bullet = bullet;
        BulletOffensive::AddTo(bullet, content::WildSide());
    }
    attic.Gun = gun.Add<StraightShot>();
    attic.Gun->Bullets = bullets;
    // The gun is its own muzzle, 0.3 above the mark, and StraightShot takes the start of a shot
    // from there.
    attic.Gun->Gunpoint = gun;
}

void Build(std::string_view) {
    // Static, because the table of events holds its address.
    static pellorin::SceneData data;
    const pellorin::SceneEvent::Named events[] = {{"Attic", &data}};
    pellorin::SceneEvent::Initialize(events);
    content::StageMap map(kMap);
    content::BuildGround(map, content::FindRegion("forest"));
    content::BuildStageBase(map.Mark('@'), map.Bounds());

    Object& object = CreateObject("Attic");
    auto& attic = object.Add<Attic>();
    // The wheel, the rain, the hole, its burst and F9's emitter share this one pool, so "flying"
    // counts the bullets of them all.
    BulletHellManager& pool = content::AddOlderBullets(object, "fx/bullet_monster", 500, 3);
    pool.Fleching = true;
    object.Add<BulletHellManagerRangeHeroFollow>().BulletHellManager = pool;
    attic.Pool = pool;
    // The three emitters hang at the same point, 2 to the right of the hero's mark and 2.5 above
    // it.
    const Vec2 above = map.Mark('@') + Vec2{2, 2.5f};
    attic.Emitters[0] = &MakeWheel(above, pool);
    attic.Emitters[1] = &MakeRain(above, pool);
    // The middle of the hole is 1.5 above the hero's mark, which is 2 to the left of the emitter
    // and 1 below it.
    attic.Emitters[2] = &MakeHole(above, map.Mark('@') + Vec2{0, 1.5f}, pool);
    attic.Everywhere = object.Add<ExampleBulletEmitter>();
    // This emitter stays switched off; F9 uses it through ExampleBulletEmitter.
    attic.Everywhere->SpellCardBulletEmitter = MakeEmitter("Everywhere", {}, pool, 1);
    attic.Everywhere->Interval = {1, 1};

    Object& umbrella = CreateObject("Umbrella", &object);
    // The umbrella and the buffs are put to sleep before their modules are added, so nothing takes
    // effect until F4 or F7 wakes them.
    umbrella.SetActive(false);
    attic.Umbrella = umbrella;
    auto& receiver = umbrella.Add<BulletRecieverPosition>();
    receiver.Radius = 1;
    receiver.DamageToBullets = 1000;
    receiver.BulletHitEvent = umbrella.Add<BulletHitEventGainExp>();
    // Ties the umbrella to the monsters' pool.
    auto& single = umbrella.Add<BulletRecieverPositionSingleBulletHellManager>();
    single.BulletHellManager = pool;
    single.BulletRecieverPosition = receiver;

    Object& buffs = CreateObject("Buffs", &object);
    buffs.SetActive(false);
    attic.Buffs = buffs;
    auto& larger = buffs.Add<TransformScaleModule>();
    // Only the width is doubled, and the section reads "feels" from the x scale for that reason.
    larger.Scale = {2, 1, 1};
    buffs.Add<SlimeClimbWallBuff>().TransformScaleModule = larger;
    buffs.Add<Vacuum>().Multiply = 3;

    // Starting half a unit to the left of the mark, the beams stand at -0.5, 0.1 and 0.7 from it.
    attic.Beams = PlaceBeams(map.Mark('g') - Vec2{0.5f, 0});
    attic.Blade = MakeBlade(object);
    object.Add<PlayerInput2>().InputScenarioDecider =
        pellorin::QSManager::Instance->InputScenarioDecider.get();
    object.Add<InputConverter>().Scenarios = pellorin::QSManager::Instance->InputScenarioDecider->Inputs;
    PlaceGun(attic, map.Mark('g'));
    PlaceSouls(above + Vec2{4, 0});
    content::PlaceSandbag("Sandbag", map.Mark('s'));
    content::PlaceMouseTrap("Trap", map.Mark('t'));
    PlaceCrab(map.Mark('c'));
    PlaceOlderOnion(map.Mark('o'));
    PlaceNet(object, map.Mark('n'));
    content::PlaceShooter("Shooter", map.Mark('w'), false);
    PlaceShield(map.Mark('v'));
    host::LoadSceneBeside("OlderArms");
}

const player::BeforeGame kScene([] { host::RegisterScene("Attic", Build); });

const player::StateSection kAttic("attic", [] {
    const Attic* attic = host::FindFirst<Attic>();
    // In other scenes the section is empty. Past this test it counts on what Build has made, so an
    // object that is renamed or left out there has to be changed here too.
    if (!attic) {
        return host::Json();
    }
    host::Json state;
    state.Add("flying", attic->Pool->CountInFlight());
    state.Add("bag", host::FindFirst<Sandbag>()->result.Damage.Sum());
    state.Add("trap", host::Find("Trap")->Get<host::Animator>()->StateName());
    state.Add("net", host::FindFirst<BulletColliders>()->Owner().Get<BulletHellManager>()->CountInFlight());
    state.Add("crab", host::Find("Crab")->GetBelow<Target>()->CurrentHealth.value);
    state.Add("wants_right", attic->Owner().Get<PlayerInput2>()->CombatInputData.Arrows.Right);
    int fires = 0;
    for (const auto& fire : attic->Beams->Get<pellorin::LaserGroupManager>()->GroundFires) {
        // Enabled() counts as 0 or 1, so the sum goes from 0 to 3 as the beams light their fires.
        fires += fire->Enabled();
    }
    state.Add("fires", fires);
    state.Add("shield", host::FindFirst<VrunaShield>()->Health);
    state.Add("rises_left", pellorin::SwordArt::RisesLeft);
    const auto* onion = host::FindFirst<monsters::Defensive>();
    // Reads 0 as well when no older onion can be found.
    state.Add("onion", onion ? onion->HealthGauge()->value : 0);
    std::vector<HeroDefensive*> older;
    host::CollectAll(older);
    // With one older health this value and the next are the same; with none both are 0. They
    // differ in meaning only after Insert has been pressed more than once.
    state.Add("older_health", older.empty() ? 0 : older.front()->HealthGauge()->value);
    state.Add("guarded_health", older.empty() ? 0 : older.back()->HealthGauge()->value);
    // Without a hero "reach" and "feels" are missing, not 0.
    if (const HeroManager* hero = HeroManager::Instance.Get()) {
        state.Add("reach", hero->ItemCollectorPipeline->Target->LocalScale().x);
        state.Add("feels", hero->TransformModulesScalerStepCaster->Target->LocalScale().x);
    }
    return state;
});

}  // namespace
