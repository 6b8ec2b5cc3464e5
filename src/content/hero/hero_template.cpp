#include "content/hero/hero_template.h"

#include "combat/built_in_modules.h"
#include "combat/defensive_fx.h"
#include "combat/hurt_modules.h"
#include "components/game/music.h"
#include "components/stands_back.h"
#include "content/dishes/dish_signs.h"
#include "content/hero/effect_templates.h"
#include "content/hero/hero_clips.h"
#include "content/music.h"
#include "content/paper/figure.h"
#include "content/wildlife/creatures.h"
#include "cuisine/older/hero_modules.h"
#include "engine/key_labels.h"
#include "engine/main_engine.h"
#include "engine/user_input.h"
#include "framework/layers.h"
#include "framework/utility.h"
#include "hero/attack_effects.h"
#include "hero/hero_defensive_fx.h"
#include "hero/hero_gestures.h"
#include "hero/hero_manager.h"
#include "hero/hero_numbers.h"
#include "hero/keys.h"
#include "hero/perfect_dodge.h"
#include "hero/stands_out.h"
#include "host/drawing/sprite.h"
#include "host/sound/source.h"
#include "world/drop_items.h"
#include "world/water.h"

namespace content {
namespace {

using host::Clip;
using host::CreateObject;
using host::Object;
using host::Ref;
using host::Vec2;
using namespace redev::quastel;

constexpr float kFeetHeight = -0.2f;  // units from the hero's middle
constexpr int kAfterImages = 6;
constexpr float kAfterImageSeconds = 0.25f;

constexpr Vec2 kHead{4, 19};
constexpr FigurePart kParts[] = {
    {"Figure/Back Foot", "hero/foot", {-13, -12}, 0, 0},
    {"Figure/Front Foot", "hero/foot", {8, -13}, 0, 1},
    {"Figure/Body", "hero/body", {0, -18}, 0, 3},
    {"Figure/Body/Back Hand", "hero/hand", {-8, 14}, -100, 2},
    {"Figure/Body/Head", "hero/head", kHead, 0, 4},
    {"Hand/HandSprite (1)", "hero/hand", {0, 0}, 0, 7},
};

host::BoxCollider& Sensor(Object& object, Vec2 size, Vec2 offset = {}) {
    auto& box = object.Add<host::BoxCollider>();
    box.Size = size;
    box.Offset = offset;
    box.IsTrigger = true;
    return box;
}

// Builds the parts that clips move, and the places to which weapons and effects are attached.
void BuildAnimatedPart(Object& animator) {
    Child(animator, "Figure", kHeroMiddle / kHeroPoints);
    Object& hand = Child(animator, "Hand", kHeroHand / kHeroPoints);
    animator.Add<StandsOut>();
    BuildFigure(animator, kParts, 5);
    AddDishSigns(*animator.Find("Figure/Body/Head"));

    auto& foot = Child(animator, "Foot", {0, 0.05f}).Add<host::CircleCollider>();
    // Narrower than the hero's body. Otherwise the foot, which has friction, would catch on walls and edges.
    foot.Size = 0.05f;
    foot.Friction = 0.25f;
    Child(Child(animator, "Mask"), "WallClimbSprite").SetActive(false);
    Child(hand, "GunPoint", {0.2f, 0});
    Child(hand, "Shoot", {0.2f, 0});
    Child(hand, "Weapon");
    Child(Child(hand, "HitFx"), "EnSuiZan");
    Child(*hand.Find("HandSprite (1)"), "ShieldType");
    Child(*hand.Find("HandSprite (1)"), "SubWeapon");
    Child(animator, "HitFx_DontMoveWithHand");
    Object& sounds = Child(animator, "HeroSFX");  // clips of the hero switch the children of this object on
    Child(sounds, "SoundFx_Run").SetActive(false);
    for (std::string_view move : {"Jump", "Dash"}) {
        Object& sound = Child(sounds, "SoundFx_" + std::string(move));
        sound.Add<host::SoundEmitter>().Event = "event:/HeroSfx/" + std::string(move);
        sound.SetActive(false);
    }
    Child(animator, "[FiolaSlash]");
}

}  // namespace

host::Particles& HeroDust(Object& animator, std::string_view name, int count, host::Spread direction) {
    auto& dust = Child(animator, name).Add<host::Particles>();
    dust.Image = host::FindPicture("fx/dust");
    dust.PlayOnEnable = false;
    dust.Rate = 0;
    dust.Burst = count;
    dust.Duration = 0.1f;
    dust.Life = {0.2f, 0.4f};
    dust.Speed = {0.5f, 1.2f};
    dust.Direction = direction;
    dust.Turn = {0, 360};
    dust.Spin = {-300, 300};
    dust.Size = {0.6f, 1.1f};
    dust.EndSize = 0.3f;
    dust.Pull = {0, -2};
    dust.Order = 6;
    return dust;
}

host::Particles& HeroDodgeRing(Object& hero, std::string_view name) {
    auto& ring = HeroDust(hero, name, 16, {0, 360});
    ring.Image = host::FindPicture("fx/glow_pale");
    ring.Speed = {14, 16};  // fast, because the game runs in slow motion during a perfect dodge
    ring.Life = {0.06f, 0.08f};
    ring.Size = {0.25f, 0.3f};
    ring.Pull = {};
    return ring;
}

namespace {

// Adds the dust that appears when the hero jumps, rolls, walks and lands. Events in his clips start it.
AnimationEventListener& BuildDust(Object& animator) {
    auto& events = animator.Add<AnimationEventListener>();
    events.JumpingSmoke = HeroDust(animator, "JumpingSmoke", 6, {0, 180});
    events.RollingSmoke = HeroDust(animator, "RollingSmoke", 6, {130, 180});
    events.WalkingSmoke = HeroDust(animator, "WalkingSmoke", 1, {130, 170});
    auto& landing = HeroDust(animator, "GroundedSmoke", 10, {0, 180});
    events.GroundedSmoke = landing.Owner().Add<redev::Fx>();
    return events;
}

// Adds the dust under the hero's feet that appears when he turns, and sometimes when he walks backwards.
void BuildTurnDust(Object& animator, redev::quastel::FaceManager& face) {
    auto& dust = HeroDust(animator, "TurningSmoke", 3, {130, 180});
    dust.Duration = 0.5f;
    auto& turns = dust.Owner().Add<HeroFace>();
    turns.FaceManager = face;
    turns.Fx = dust.Owner().Add<redev::FxManager>();
    turns.Fx->Setup();
}

// Adds the dust that appears at the hero's feet when he slides down a wall.
void BuildWallDust(Object& hero) {
    auto& dust = HeroDust(hero, "WallClimbFx", 0, {70, 150});
    dust.Owner().SetLocalPosition({0.12f, -0.17f});
    dust.Owner().SetActive(false);
    dust.PlayOnEnable = dust.Loop = true;
    dust.Rate = 14;
    dust.Speed = {0, 0.4f};
    dust.Size = {0.5f, 0.8f};
    dust.Sorting = host::SortingLayer::Fx;
}

}  // namespace

redev::AfterImageFx& HeroAfterImages(Object& hero, host::Sprite& source) {
    const std::vector<host::Key<host::Color>> fading = {{0, {0.35f, 0.85f, 0.9f, 0.55f}},
                                                        {kAfterImageSeconds, {0.35f, 0.85f, 0.9f, 0}}};
    const host::AnimatorPlan* fades =
        host::PlanOf(*host::KeepClip(Clip("Hero's after-image")
                                         .Lasts(kAfterImageSeconds)
                                         .Drive("", &host::Sprite::Tint, fading)
                                         .Drive("Head", &host::Sprite::Tint, fading)));
    Object& trail = Child(hero, "AfterImages");
    for (int i = 0; i < kAfterImages; ++i) {
        Object& image = Child(trail, "AfterImage");
        auto& body = image.Add<host::Sprite>();
        auto& head = Child(image, "Head", kHead / kHeroPoints).Add<host::Sprite>();
        head.Show("hero/head");
        for (host::Sprite* part : {&body, &head}) {
            part->Order = 4;
            part->White = true;
            part->Tint = {1, 1, 1, 0};
        }
        image.Add<host::Animator>().Plan = fades;
        image.Add<redev::AfterImage>().SpriteRenderer = body;
    }
    auto& fx = trail.Add<redev::AfterImageFx>();
    fx.IntervalSeconds = 0.05f;
    fx.SpriteRenderer = source;
    fx.SetEnabled(false);
    return fx;
}

namespace {

// Adds small movements to the hero's clips, for example when he is hit, lands or swims.
redev::Gestures& BuildGestures(Object& hero, Object& animator) {
    auto& gestures = hero.Add<redev::Gestures>();
    gestures.Figure = animator;
    gestures.Hurt = HeroFlinches();
    auto& moving = hero.Add<HeroGestures>();
    moving.Gestures = gestures;
    moving.GivesWay = HeroBendsKnees();
    moving.Rises = HeroRises();
    moving.Swims = HeroSwims();
    moving.Clings = HeroClings();
    moving.Braces = HeroBraces();
    moving.Away = HeroIsAway();
    moving.Puffs = HeroDust(animator, "LandingPuffs", 2, {0, 180});
    return gestures;
}

// Builds the modules that change each hit on the hero before he loses health.
DamageModules& BuildPostModules(Object& hero, DefensiveFx& looks, ArrowsToMove& arrows, Object& animator) {
    Object& object = Child(hero, "PostModules");
    auto& modules = object.Add<DamageModules>();
    Object& untouchable = Child(object, "Untouchable");
    object.Add<HeroUntouchableCounter>().fxManager = untouchable.Add<redev::FxManager>();
    object.Add<DefensiveFxModule>().DefensiveFx = looks;  // only shows hits that weren't blocked
    untouchable.Add<FxStandsOut>().Hero = *animator.Get<StandsOut>();
    auto& push = object.Add<HeroDefensiveFx>();
    push.Locomotion = *arrows.Locomotion;
    push.ArrowsToMove = arrows;
    push.Gestures = BuildGestures(hero, animator);
    object.Add<DamageModuleHeroDiffcult>();
    object.Add<HeroDamageRecoder>();
    object.Add<DebugLogDamageModule>();
    object.Add<DamageModuleCounter>();
    Object& music = Child(object, "Music");
    auto& tune = music.Add<DamageModuleBGMChanger>();
    tune.BattleBGM = BattleTunes();
    music.Add<dishes::HeroDamageModuleGlobaleAdder>().DamageModules = {tune};
    return modules;
}

// Adds the effects of a perfect dodge: a ring of light, and slow motion.
void BuildPerfectDodge(Object& hero, Defensive& defensive) {
    auto& dodge = hero.Add<DefensiveDodgeAbort>();
    dodge.Defensive = defensive;
    dodge.DamageModuleCounter = defensive.PostModules->Owner().Get<DamageModuleCounter>();
    dodge.BulletTimeFx = hero.Add<BulletTimeFx>();
    dodge.BulletTimeDodgeModules = hero.Add<BulletTimeDodgeModules>();
    auto& ring = HeroDodgeRing(hero, "DodgeFx");
    ring.Order = 2;
    dodge.DodgeFx = ring.Owner().Add<redev::FxManager>();
    dodge.DodgeFx->Setup();
    auto& star = HeroDust(hero, "ParryFx", 1, {});
    star.Owner().SetLocalPosition({0.2f, 0.05f});
    star.Image = host::FindPicture("fx/shield_parry");
    star.Speed = star.Turn = {};
    star.Spin = {900, 900};
    star.Life = {0.05f, 0.05f};
    star.Size = {1, 1};
    star.Pull = {};
    star.Sorting = host::SortingLayer::Fx;
    dodge.ParryFx = star.Owner().Add<redev::FxManager>();
    dodge.ParryFx->Setup();
}

// Adds the steam in which the hero disappears and appears again when he travels.
redev::FxManager& BuildTravelSteam(Object& hero, std::string_view name) {
    auto& steam = HeroDust(hero, name, 14, {0, 360});
    steam.Image = host::FindPicture("fx/steam");
    steam.Life = {0.5f, 0.9f};
    steam.Speed = {0.2f, 0.8f};
    steam.Size = {0.8f, 1.4f};
    steam.Pull = {0, 0.5f};
    auto& group = steam.Owner().Add<redev::FxManager>();
    group.Setup();
    return group;
}

Object& BuildHero() {
    Object& hero = host::CreateTemplate("HeroBasic");
    Object& faceRoot = Child(hero, "FaceRoot");
    Object& shaker = Child(faceRoot, "Shaker");
    Object& animator = Child(shaker, "HeroAnimator", {0, kFeetHeight});
    BuildAnimatedPart(animator);
    auto& torso = *animator.Find("Figure/Body")->Get<host::Sprite>();
    auto& outside = hero.Add<redev::KeepSpritesOutOfWalls>();
    // The part of the hero that can't enter rock. It begins above the steps that he can walk up.
    outside.Body = {{-0.12f, -0.05f}, {0.12f, 0.22f}};
    outside.Seen = {{-0.235f, kFeetHeight}, {0.235f, 0.34f}};
    outside.Head = *animator.Find("Figure/Body/Head")->Get<host::Sprite>();

    // --- What touches the world ---
    auto& body = hero.Add<host::Body>();
    body.FreezeRotation = true;
    // The body is wider than the feet: otherwise the feet would stick to walls. It gets narrower from the
    // chest down. So when the hero's chest is above an edge and he moves on, the edge lifts him.
    auto& shoulders = Child(shaker, "BodyMovingCollider").Add<host::PolygonCollider>();
    shoulders.Points = {{-0.04f, -0.18f}, {0.04f, -0.18f}, {0.06f, -0.16f}, {0.12f, 0.03f},
                        {0.12f, 0.22f},   {-0.12f, 0.22f}, {-0.12f, 0.03f}, {-0.06f, -0.16f}};
    shoulders.Friction = 0;
    auto& layers = shoulders.Owner().Add<BodyColliderLayerManager>();
    layers.BodyCollider = {shoulders.Owner(), *animator.Find("Foot")};
    for (const Ref<Object>& part : layers.BodyCollider) {
        part->Layer = redev::BodyLayer;
    }
    auto& groundSense = Sensor(Child(faceRoot, "GroundChecker", {0, kFeetHeight}), {0.2f, 0.06f});
    Sensor(Child(faceRoot, "WallChecker"), {0.34f, 0.2f}, {0, 0.05f});
    auto& hitArea = Sensor(hero, {0.24f, 0.4f});

    auto& water = hero.Add<WaterChekerComponent>();
    water.Rigidbody = body;
    // In water up to his chin the hero walks; in deeper water he swims. Therefore his head is above the
    // surface when he swims up, and he can get on a bank or a plank with one stroke.
    water.MovingCollider = Sensor(Child(hero, "Face"), {0.16f, 0.08f}, {0, 0.24f});
    water.BreathPosition = Child(hero, "EarPosition", {0, 0.1f});

    // --- How the hero moves ---
    auto& face = faceRoot.Add<FaceManagerRotationFacing>();
    face.Transform = faceRoot;
    BuildTurnDust(animator, face);
    auto& locomotion = hero.Add<redev::LocomotionRigidbody2D>();
    locomotion.Rigidbody = body;
    locomotion.MyTransform = hero;
    locomotion.maxDistanceDelta = hero_numbers::kWalkingSpeed;
    locomotion.SetEnabled(false);  // enabled while a movement key is held
    auto& speed = hero.Add<redev::LocomotionRigidbody2DSpeedPipeline>();
    speed.LocomotionRigidbody2D = locomotion;
    auto& arrows = hero.Add<ArrowsToMove>();
    arrows.Locomotion = locomotion;
    auto& ground = hero.Add<GroundCheckerComponent>();
    ground.Feet = groundSense;
    hero.Add<SlopeFeet>().Rigidbody = body;
    Object& aim = Child(hero, "LookingTarget");
    auto& look = animator.Find("Hand")->Add<HeroLookingTarget>();
    look.Target = aim;
    look.Hand = look.Owner();
    auto& trail = HeroAfterImages(hero, torso);
    BuildWallDust(hero);

    // --- What the hero's clips call ---
    Object& controls = Child(hero, "BasicControls");
    auto& jump = controls.Add<JumpAnimationEvent>();
    jump.Locomotion = locomotion;
    jump.Force = hero_numbers::kJumpSpeed;
    jump.WaterChekerComponent = water;
    auto& events = controls.Add<HeroAnimationDelegate>();
    events.AnimationEventListener = BuildDust(animator);
    events.JumpAnimationEvent = jump;
    events.FaceManager = face;
    events.AfterImageFx = trail;
    events.Locomotion = locomotion;
    events.GroundCheckerComponent = ground;
    events.BodyColliderLayerManager = layers;
    events.DamageReciever = hitArea;
    animator.Add<HeroFallingSlashAnimationEventListener>().Rigidbody = body;

    // --- The hero's states ---
    Object& states = Child(hero, "States");
    auto& arrivingPace = states.Add<redev::SpeedModuleMultiply>();
    arrivingPace.Value = hero_numbers::kArrivalSpeedFactor;
    auto& strikingPace = states.Add<redev::SpeedModuleMultiply>();
    strikingPace.Value = hero_numbers::kAttackingSpeedFactor;
    auto& starting = states.Add<Starting>();
    starting.SpeedModuleMultiply = arrivingPace;
    auto& dash = states.Add<DashState>();
    dash.Rigidbody = body;
    dash.Locomotion = locomotion;
    dash.ArrowsToMove = arrows;
    dash.HeroLookingTarget = look;
    dash.faceManager = face;
    dash.WaterChekerComponent = water;
    events.DashState = dash;
    auto& rolling = states.Add<Rolling>();
    rolling.HeroAnimationDelegate = events;
    rolling.ArrowsToMove = arrows;
    auto& striking = states.Add<AttackingMoving>();
    striking.HeroAnimationDelegate = events;
    striking.GroundChecker = ground;
    striking.SpeedModuleMultiply = strikingPace;
    auto& normal = states.Add<NormalMoving>();
    for (host::Component* part : states.Components()) {
        part->SetEnabled(false);  // the state machine enables one of these parts at a time
    }
    states.Add<redev::BehaviourStateMachine>().States = {dash, rolling, starting, striking, normal};

    // --- What the hero can do ---
    Child(Child(Child(animator, "GetMovingAbility"), "GetDoubleJump!"), "Dash").Add<GroundDash>();
    hero.Add<AirDash>();
    hero.Add<AirJumpOnece>();
    auto& quickFall = animator.Add<QuickFallEventLisenter>();
    quickFall.Locomotion = locomotion;
    quickFall.AfterImageFx = trail;
    quickFall.DashState = dash;

    // --- How the hero is hurt ---
    auto& shake = shaker.Add<redev::RedevFxShake>();
    shake.target = *animator.Find("Figure");
    shake.value = 0.03f;
    auto& looks = hero.Add<DefensiveFx>();
    looks.Rigidbody = body;
    looks.Shaker = shake;
    looks.Figure = torso;
    auto& defensive = hero.Add<Defensive>();
    defensive.Collider = hitArea;
    defensive.IsHero = true;
    defensive.PostModules = BuildPostModules(hero, looks, arrows, animator);
    defensive.Locomotion = locomotion;
    auto& older = hero.Add<DefenceBackwardCompatibility>();
    older.Defensive = defensive;
    older.Side = &HeroSide();
    BuildPerfectDodge(hero, defensive);
    AddHealMarks(defensive);

    auto& manager = hero.Add<HeroManager>();
    manager.Root = hero;
    manager.Defensive = defensive;
    manager.DefensiveFx = looks;
    manager.Locomotion = locomotion;
    manager.SpeedModules = speed;
    manager.StrikingPace = hero.Find("States")->Get<AttackingMoving>()->SpeedModuleMultiply;
    manager.HealhMaxPipeline = hero.Add<HealhMaxPipeline>();
    manager.HealhMaxPipeline->Defensive = defensive;
    const auto scaled = [&](Object& part) -> TransformModulesScaler& {
        auto& scaler = hero.Add<TransformModulesScaler>();
        scaler.Target = part;
        return scaler;
    };
    manager.TransformModulesScalerHand = scaled(*animator.Find("Hand/Weapon"));
    manager.TransformModulesScalerStepCaster = scaled(*faceRoot.Find("WallChecker"));
    manager.FaceManager = face;
    manager.GroundCheckerComponent = ground;
    manager.HeroAnimationDelegate = events;
    manager.Starting = starting;
    manager.AimPoint = aim;
    manager.FxTelportng = BuildTravelSteam(hero, "FxTelportng");
    manager.FxTelported = BuildTravelSteam(hero, "FxTelported");
    manager.HitArea = hitArea;
    manager.EarPosition = water.BreathPosition;
    manager.WaterChekerComponent = water;
    manager.TriggerArea = Sensor(Child(hero, "Trigger"), {0.24f, 0.4f});
    Object& collector = Child(hero, "ItemCollector");
    Sensor(collector, {0.6f, 0.5f});  // as wide as the hero's figure
    collector.Add<ItemPicker>();
    manager.ItemCollectorPipeline = scaled(collector);
    return hero;
}

// Shows on an arrow the key that turns the hero in this direction. Shows no key on phones, or while the
// player uses a controller.
class KeyOfArrow : public host::Component {
public:
    bool IsRight = false;

    void Fields(host::FieldList& fields) override { fields.Add("IsRight", IsRight); }
    void OnEnable() override {
        const pellorin::MainEngine* engine = pellorin::MainEngine::Instance();
        const bool hasKeys = engine && !redev::Porting::IsMobile && !redev::quastel::keys::IsUsingJoystick();
        const auto keys = hasKeys ? (IsRight ? engine->Input->Right : engine->Input->Left).Keys()
                                  : std::span<const host::KeyCode>();
        Owner().Get<host::Label>()->Text = keys.empty() ? "" : redev::KeyLabel(keys.front());
    }
};

}  // namespace

Object& HeroTemplate() {
    static Ref<Object> hero;
    if (!hero) {
        hero = BuildHero();
    }
    return *hero;
}

// Makes the hint for a stunned hero: an arrow to the left and one to the right appear in turn, because
// pressing left and right in turn ends a stun earlier. The hint only appears after kHintDelay, so the shorter
// stun of ice spikes never shows it. Otherwise players would follow the arrows and stay in the spikes.
Object& MakeStunHint() {
    constexpr float kArrowDistance = 0.75f, kArrowHeight = 0.1f, kArrowSwing = 0.22f;  // units
    constexpr float kHintDelay = 0.45f;                  // seconds from the stun's beginning to the arrows
    constexpr float kSideTime = 0.18f;                   // seconds until it is the other arrow's turn
    constexpr float kArrowSize = 4, kKeyHeight = 0.09f;  // scale of the arrow; key's height before scaling
    constexpr float kKeySize = 36;                       // points
    Object& hint = host::CreateTemplate("HeroStunHint");
    Object& arrows = Child(hint, "Arrows");
    Clip waits = Clip("Stunned hero may be free at once").Lasts(kHintDelay);
    Clip leads = Clip("Stunned hero is told to shake").Lasts(2 * kSideTime).Loops();
    for (const auto& [picture, side, from] :
         {std::tuple{"ui/arrow_left_lit", -1.0f, 0.0f}, {"ui/arrow_right_lit", 1.0f, kSideTime}}) {
        Object& arrow = PlaceProp(picture, {}, 0, 0, &arrows);
        arrow.SetLocalScale({kArrowSize, kArrowSize, 1});
        arrow.Get<host::Sprite>()->Sorting = host::SortingLayer::UI;
        const Vec2 rests{side * kArrowDistance, kArrowHeight},
            leadsTo{side * (kArrowDistance + kArrowSwing), kArrowHeight};
        auto& key = Child(arrow, "Key", {0, kKeyHeight}).Add<host::Label>();
        key.Owner().SetLocalScale({1 / kArrowSize, 1 / kArrowSize, 1});
        key.Style.Size = kKeySize;
        key.Style.Outline = kKeySize / 10;
        key.Style.Bold = true;
        key.Sorting = host::SortingLayer::UI;
        key.Owner().Add<KeyOfArrow>().IsRight = side > 0;
        waits.Switch(arrow.Name(), kHintDelay);
        leads.Switch(arrow.Name(), 0);
        leads.Move(arrow.Name(), {{from, rests}, {from + kSideTime / 2, leadsTo}, {from + kSideTime, rests}});
    }
    host::AnimatorPlan plan("Stunned hero");
    plan.State("Waits", host::KeepClip(waits)).GoAtEnd("Leads");
    plan.State("Leads", host::KeepClip(leads));
    arrows.Add<host::Animator>().Plan = host::KeepPlan(plan);
    return hint;
}

}  // namespace content
