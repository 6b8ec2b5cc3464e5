/*
 * Builds the fight with the older WanCai: his clips, the plan that joins them, his body, his pools
 * and the row of steps that leads from his arrival to his defeat. Control goes round in a circle.
 * A step sets a trigger or the flag "Card" in the plan, and the clip that then plays calls events
 * such as "Dash2" or "Summon" at fixed times, which components on the body answer. Each of the
 * three phases fills his health, lets him fight with his own set of actions and ends in a
 * different spell card. After the third card he lies down.
 */
#include "older_bosses/wancai.h"

#include "combat/spared_health.h"
#include "combat/trigger_attack.h"
#include "components/fx_items.h"
#include "components/game/game_fx_items.h"
#include "content/monsters/attack_details.h"
#include "content/older/bosses/fires.h"
#include "content/older/bosses/parts.h"
#include "content/older/bosses/wancai.h"
#include "content/older/older_bullets.h"
#include "content/paper/beam.h"
#include "host/scene/scene.h"
#include "older_bosses/boss_bars.h"
#include "older_bosses/clip_listeners.h"
#include "older_bosses/emitter_drivers.h"
#include "older_bosses/monster_moves.h"
#include "older_bosses/spell_steps.h"

namespace content::elders {
namespace {

using host::Clip;
using host::KeepClip;
using host::Object;
using host::Ref;
using host::Vec2;
using host::When;
using redev::FxManager;
using redev::bullethell2d::BulletEmitter;
using namespace redev::quastel;

constexpr const char *kFigure = "wancai", *kNewer = "WangCaiEx";
constexpr Vec2 kSize{1.3f, 0.95f}, kMiddle{0, 0.5f};
constexpr float kRunSpeed = 1.5f;       // units per second
constexpr float kHealth = 300;          // health in each of WanCai's three phases
constexpr float kCardThreshold = 0.2f;  // a spell card begins when WanCai's health is below this fraction
constexpr float kCardScale = 0.25f;     // during a spell card hits only do this fraction of their damage
// x of the place where the small WanCai waits before he leaps to his place for the fight
constexpr float kSmallPlace = -1.3f;

// The clips move, turn and scale this inner part and not the root, which the rigid body moves. So
// a clip can shake or squash WanCai without changing his real place.
const std::string kPosed = "MainSprite/Look/Stage/Pose";

// --- WanCai's clips ---

constexpr Beat kBite{0.6f, 0.1f, 0.7f}, kLeap{0.6f, 0.8f, 1};

// The blow lasts from 0.6 to 0.7 seconds. "SendAttack" comes when the warning ends and "GiveWay"
// when the blow is over. The arc stays a little longer, until 0.72 seconds, so that the player can
// see it.
Clip Bites() {
    return WithSounds(Pose("WanCai bites", kFigure, kNewer, "Dash_1", kBite), "Melee", kBite)
        .Call("SendAttack", kBite.Sign)
        .Call("GiveWay", kBite.Sign + kBite.Blow)
        .Switch(ArcOf("Bite"), kBite.Sign, kBite.Sign + 0.12f);
}

// WanCai lays his ears flat as a warning. Then he leaps over the hero, lands, and is out of breath.
Clip Leaps() {
    // "Dash2" comes at 0.6 seconds, when the warning is over. "LeapHits" is on from then until 1.4
    // seconds, so he only hurts by touch during the leap; MakeDash leaves that object off. The
    // turn begins and ends at 0 within the same span, so he doesn't stay tilted after landing.
    return WithSounds(Pose("WanCai leaps", kFigure, kNewer, "", kLeap), "Dash", kLeap)
        .Call("Dash2", kLeap.Sign)
        .Call("GiveWay", kLeap.Sign + kLeap.Blow)
        .Switch("LeapHits", kLeap.Sign, kLeap.Sign + kLeap.Blow)
        .Turn(kPosed,
              {{kLeap.Sign, 0}, {kLeap.Sign + 0.1f, 16}, {kLeap.Sign + 0.7f, -14}, {kLeap.Sign + 0.8f, 0}});
}

// Returns keyframes that shake WanCai's whole body while he howls.
std::vector<host::Key<float>> Howling(float from, float to) {
    constexpr float kShakeInterval = 0.07f, kShakeAngle = 2.5f;  // seconds, degrees
    // Two keys at 0 keep him still until `from`. They also decide the first side: the list has two
    // entries when the loop starts, so the first shake goes to 2.5 degrees, the next to -2.5, and
    // so on. With `from` at 0.2 these come at 0.27 and 0.34 seconds.
    std::vector<host::Key<float>> shakes{{0, 0}, {from, 0}};
    for (float at = from + kShakeInterval; at < to; at += kShakeInterval) {
        shakes.push_back({at, shakes.size() % 2 == 0 ? kShakeAngle : -kShakeAngle});
    }
    // The loop stops before `to`, so this key is the last one and the times keep rising. It sets
    // him upright again. If the span is shorter than one interval, there are no shakes and he just
    // stays still.
    shakes.push_back({to, 0});
    return shakes;
}

Clip Howls() {
    // The shaking runs from 0.2 to 2.6 seconds, which is the end of `Sign` and `Blow` together.
    constexpr Beat kBeat{0.6f, 2, 0.4f};
    return Pose("WanCai howls", kFigure, kNewer, "SpellCard_0", kBeat, true)
        .Turn(kPosed, Howling(0.2f, kBeat.Sign + kBeat.Blow));
}

// WanCai is small at first. He leaps to his place for the fight, and has his full size when he lands. Then he
// howls.
Clip Comes() {
    // The leap has its highest point halfway between crouch and landing: at 0.4 seconds he is at x
    // = -0.65 and 0.8 units high. He lands at zero, which is the place of his root, so the root
    // itself never has to move for this. The scale overshoots to 1.2 by 0.8 just after landing and
    // is back to 1 at 0.85 seconds. "Debut" comes at 1.5 seconds, together with the first shaking.
    constexpr float kCrouchTime = 0.2f, kLandingTime = 0.6f, kHowlStart = 1.3f, kHowlEnd = 3.3f,
                    kLeapHeight = 0.8f, kSmallScale = 0.5f;
    Clip clip("WanCai comes");
    PoseParts(clip, PosesOf(kFigure, kNewer, "SpellCard_0"), kHowlStart, kHowlEnd, kHowlEnd, kHowlEnd);
    return clip.Lasts(kHowlEnd + 0.1f)
        .Move(kPosed, {{0, {kSmallPlace, 0}},
                       {kCrouchTime, {kSmallPlace, 0}},
                       {(kCrouchTime + kLandingTime) / 2, {kSmallPlace / 2, kLeapHeight}},
                       {kLandingTime, {}}})
        .Scale(kPosed, {{0, {kSmallScale, kSmallScale}},
                        {kCrouchTime, {kSmallScale * 1.2f, kSmallScale * 0.7f}},
                        {kLandingTime, {1, 1.1f}},
                        {kLandingTime + 0.08f, {1.2f, 0.8f}},
                        {kLandingTime + 0.25f, {1, 1}}})
        .Turn(kPosed, Howling(kHowlStart + 0.2f, kHowlEnd))
        .Call("Debut", kHowlStart + 0.2f);
}

// During a spell card WanCai howls again and again. Each howl calls `Summon`.
Clip HoldsCard() {
    // "Summon" comes at 0.8 seconds in each round, while he is still shaking. All three cards play
    // this clip, but only the second one gives the event a pool of flames; see SummonsWhileOn.
    constexpr Beat kBeat{0.5f, 1.3f, 1.2f};
    return WithSounds(Pose("WanCai holds a card", kFigure, kNewer, "SpellCard_0", kBeat, true), "Shoot",
                      kBeat)
        .Turn(kPosed, Howling(0.2f, kBeat.Sign + kBeat.Blow))
        .Call("Summon", kBeat.Sign + 0.3f)
        .Loops();
}

Clip Pants() {
    constexpr float kSeconds = 2.6f;
    return Pose("WanCai pants", kFigure, kNewer, "", {0, 0, kSeconds});
}

// When WanCai has lost, he lies there with his ears and his chin on the ground, until another clip makes him
// get up.
Clip Lies() {
    constexpr float kFallTime = 0.25f;
    Clip clip("WanCai lies");
    for (const auto& [part, place, turn] : std::initializer_list<std::tuple<const char*, Vec2, float>>{
             {"Body", {-35, 36}, 0},
             {"Body/Tail", {103, 9}, -60},
             {"Body/BackLeg", {33, -12}, -80},
             {"Body/BackHind", {96, -2}, -70},
             {"Body/Hind", {78, 0}, -78},
             {"Body/Leg", {3, -12}, -86},
             {"Body/Neck", {-12, 6}, 50},
             {"Body/Neck/Head", {-25, 25}, -46},
             {"Body/Neck/Head/BackEar", {-35, 59}, 70},
             {"Body/Neck/Head/Ear", {29, 60}, -70},
         }) {
        // The places are in points of the picture, so they are divided to get units. Each place
        // and angle is relative to the parent part in the path. The neck turns by 50 degrees and
        // the head on it by -46, so the head ends up tilted by only 4 degrees.
        const std::string path = kPosed + "/" + part;
        clip.Move(path, {{kFallTime, place / host::kPointsPerUnit}}).Turn(path, {{kFallTime, turn}});
    }
    return clip.Call("StandApart", 0);
}

// After his defeat WanCai is happy to see the hero, because the hero smells of meat.
Clip Wags() {
    constexpr float kWagTime = 0.3f;
    Clip clip("WanCai wags");
    // The first and last keys of the bounce and of the tail are equal, so the loop closes without
    // a jump. The jaw and the picture of the head have a single key because they don't change
    // during the clip.
    return clip.Loops()
        .Move(kPosed, {{0, {}}, {kWagTime / 2, {0, 0.04f}}, {kWagTime, {}}})
        .Turn(kPosed + "/Body/Tail", {{0, -30}, {kWagTime / 2, 30}, {kWagTime, -30}})
        .Move(kPosed + "/Body/Neck/Head/Jaw", {{0, Vec2{-7, -12} / host::kPointsPerUnit}})
        .Drive(kPosed + "/Body/Neck/Head", &host::Sprite::Image,
               {{0, host::FindPicture("boss/wancai/head_pant")}});
}

// The names of the triggers, "Speed" and "Card" must match what the steps and components set. No
// transition leads to "Rise" or "Wag", so they have to be played by name. "Lie", "Rise" and "Wag"
// also have no way out, so he stays in them until another state is played.
const host::AnimatorPlan* Plan() {
    constexpr float kStepTime = 0.4f, kBreathTime = 1.2f, kFade = 0.08f;
    const Clip* idle =
        KeepClip(Clip("WanCai breathes")
                     .Loops()
                     .Scale(kPosed, {{0, {1, 1}}, {kBreathTime / 2, {1.02f, 0.97f}}, {kBreathTime, {1, 1}}})
                     .Turn(kPosed + "/Body/Tail", {{0, -10},
                                                   {kBreathTime / 4, 14},
                                                   {kBreathTime / 2, -10},
                                                   {kBreathTime * 0.75f, 14},
                                                   {kBreathTime, -10}}));
    Clip runs("WanCai runs");
    runs.Loops()
        .Move(kPosed, {{0, {}}, {kStepTime / 2, {0, 0.08f}}, {kStepTime, {}}})
        .Turn(kPosed, {{0, -5}, {kStepTime / 2, 5}, {kStepTime, -5}});
    // The sign flips after each leg, so "Leg" and "Hind" start at 28 degrees while "BackLeg" and
    // "BackHind" start at -28. The order of the names therefore decides which legs swing together.
    float side = 28;
    for (const char* leg : {"Leg", "BackLeg", "Hind", "BackHind"}) {
        runs.Turn(kPosed + "/Body/" + leg, {{0, side}, {kStepTime / 2, -side}, {kStepTime, side}});
        side = -side;
    }
    // The event comes when the figure is only a tenth of its width, so the player doesn't see the
    // picture flip.
    const Clip* turns = KeepClip(Clip("WanCai turns")
                                     .Scale(kPosed, {{0, {1, 1}}, {0.12f, {0.1f, 1}}, {0.24f, {1, 1}}})
                                     .Call("TurnAround", 0.12f));
    const Clip* jumps =
        KeepClip(Clip("WanCai jumps")
                     .Scale(kPosed, {{0, {1.1f, 0.8f}}, {0.12f, {0.92f, 1.12f}}, {0.4f, {1, 1}}})
                     .Call("Jump", 0.12f));

    host::AnimatorPlan plan("Older WanCai");
    plan.Float("Speed");
    plan.Bool("Card");
    for (const char* trigger : {"Bite", "Leap", "Turn", "Jump", "Howl", "Pant", "Lie"}) {
        plan.Trigger(trigger);
    }
    // Gives a state the ways into all actions. Only "Idle" and "Run" get them, so in this plan an
    // action that has begun plays to its end and goes back to "Idle" before the next one can
    // start.
    const auto acts = [](host::PlanState& state) {
        for (const char* trigger : {"Howl", "Pant", "Lie", "Turn", "Bite", "Leap", "Jump"}) {
            state.Go(trigger, {When::Is(trigger)});
        }
        state.Go("Card", {When::Is("Card")});
    };
    plan.State("Comes", KeepClip(Comes())).GoAtEnd("Idle");
    host::PlanState& stands = plan.State("Idle", idle);
    acts(stands);
    // He starts to run above 0.1 and stops below it. At exactly 0.1 neither condition holds, so he
    // stays in the state he is in.
    stands.Go("Run", {When::Above("Speed", 0.1f)}, kFade);
    host::PlanState& moves = plan.State("Run", KeepClip(runs));
    acts(moves);
    moves.Go("Idle", {When::Below("Speed", 0.1f)}, kFade);
    plan.State("Turn", turns).GoAtEnd("Idle");
    plan.State("Jump", jumps).GoAtEnd("Idle");
    plan.State("Bite", KeepClip(Bites())).GoAtEnd("Idle");
    plan.State("Leap", KeepClip(Leaps())).GoAtEnd("Idle");
    plan.State("Howl", KeepClip(Howls())).GoAtEnd("Idle");
    plan.State("Pant", KeepClip(Pants())).GoAtEnd("Idle");
    plan.State("Lie", KeepClip(Lies()));
    plan.State("Rise",
               KeepClip(Clip("WanCai rises")
                            .Scale(kPosed, {{0, {1.1f, 0.8f}}, {0.12f, {0.92f, 1.12f}}, {0.4f, {1, 1}}})
                            .Call("StandApart", 0.12f)));
    plan.State("Wag", KeepClip(Wags()));
    // The card has only this way out. "Pant" or "Lie" after a card is therefore reached through
    // "Idle", and only once the flag "Card" is off.
    plan.State("Card", KeepClip(HoldsCard())).Go("Idle", {When::IsNot("Card")}, kFade);
    return host::KeepPlan(plan);
}

// Holds what the parts of WanCai need from one another while he is put together. The maker itself
// is only needed during the building; the finished boss lives on in the objects and components of
// the scene.
class HoundMaker {
public:
    explicit HoundMaker(Vec2 place)
        : _body(BuildBody({"BossWanCai", kFigure, kSize, kMiddle}, place)),
          _middle(place),
          _defender(AddDefender(_body)) {}

    // The order matters. MakeDash uses `_runs` and `_face` from MakeBody. MakeSteps uses these
    // too, as well as `_leap` from MakeDash and `_fires`, `_bullets`, `_summon` and `_answers`
    // from MakePools. A reference that is read before its method has run would still be empty.
    BossWanCai& Make() {
        MakeBody();
        MakeDash();
        MakePools();
        MakeSteps();
        return *_body.Root.Get<BossWanCai>();
    }

private:
    void MakeBody() {
        _body.Root.Add<BossWanCai>();
        _body.Animator.Plan = Plan();
        _face = _body.Root.Add<FaceManagerRotationFacing>();
        _face->Transform = _body.Turns;
        _face->FaceRightWhenStart = false;
        _runs = _body.Root.Add<redev::LocomotionRigidbody2D>();
        _runs->Rigidbody = _body.Moves;
        _runs->MyTransform = _body.Root;
        _runs->maxDistanceDelta = kRunSpeed;
        // Running starts switched off, so he doesn't set off by himself before an action of a
        // council wants it.
        _runs->SetEnabled(false);
        auto& speed = _body.Root.Add<redev::LocomotionAnimator>();
        speed.Animator = _body.Animator;
        speed.Locomotion = *_runs;
        FxManager& howl = Group(_body.Root, "First howl");
        howl.Owner().Add<redev::FxCameraShake>().Pattern = "CameraShakeExplode";
        _body.Root.Add<DebutAnimationEventListener>().FxManager = howl;
        _body.Root.Add<GivesWay>().Rigidbody = _body.Moves;
        auto& seen = _body.Root.Add<DefensiveFxModule>();
        seen.DefensiveFx = _body.Fx;
        _defender.PostModules->AppendDistincly(seen);
    }

    void MakeDash() {
        constexpr Vec2 kHitSize{1.1f, 0.5f};
        _dash = _body.Root.Add<behaviour::StateDash2>();
        _dash->Rigidbody = _body.Moves;
        _dash->Locomotion = *_runs;
        _dash->SetEnabled(false);
        _body.Root.Add<redev::BehaviourStateMachine>().States = {*_dash};
        auto& listener = _body.Root.Add<behaviour::DashEventListenser2>();
        listener.DashState = *_dash;
        listener.VelocityForward = 3.4f;
        listener.VelocityUpwaord = 2.2f;
        listener.DashingDuration = 0.32f;
        listener.FaceManager = *_face;
        // There is only one leap listener on the body. The "Leap" actions of all three phases
        // share it.
        _leap = listener;
        // Off from the start, because the clip of the leap switches it on for the flight only.
        AddTouch(_body.Root, "LeapHits", kHitSize, {0, 0.55f}, 10).Owner().SetActive(false);
    }

    void MakePools() {
        constexpr int kFlames = 4;
        _fires = AddFires(host::CreateObject("WanCaiFires"));
        Object& answers = host::CreateObject("WanCaiAnswers");
        auto& summons = answers.Add<SummonPool>();
        // The flames are made in advance and belong to the pool, so a howl can use one that
        // already exists.
        for (int i = 0; i < kFlames; ++i) {
            summons.Instances.emplace_back(MakeFlame(answers, 0.7f, 0.9f));
        }
        // This object follows the hero, and its child "Ground" hangs lower by the height of the
        // hero's middle. So the summoned fire appears at his feet and not at his chest.
        Object& below = Child(answers, "BelowHero");
        below.Add<FollowHeroPosition>().Transform = below;
        Object& ground = Child(below, "Ground", {0, -kHeroMiddleHeight});
        _summon = _body.Root.Add<SummonAnimationEvent>();
        _summon->Position = ground;
        _answers = summons;
        _bullets = AddOlderBullets(host::CreateObject("WanCaiBullets"), "fx/bullet_monster", 160, 5);
        _bullets->Owner().Root().SetPosition(_middle + Vec2{0, 2});
        _bullets->Size = {9.5f, 5.6f};
    }

    // --- WanCai's actions: each phase has its own `DecisionCouncil` below its step ---

    FxManager& Begins(Object& parent, const char* trigger) {
        // Makes effects under `parent` that set a trigger of WanCai's plan. `trigger` has to be
        // one of the names that Plan declares.
        return TriggerFx(parent, _body.Animator, trigger);
    }

    // Makes an action as a child of the council. It starts switched off, because the council
    // decides which of its actions runs.
    template <class T>
    T& Add(Object& council, const char* name, float cooldown) {
        T& action = Child(council, name).Add<T>();
        action.Name = name;
        action.PreferringCooldown = cooldown;
        action.SetEnabled(false);
        return action;
    }

    // Makes a separate set of actions for one phase, so cooldowns and references aren't shared
    // between phases. The colliders for the bite and the leap are shared, so MakeSteps must make
    // them before it calls this.
    void AddCouncil(Object& step, int phase) {
        Object& council = Child(step, "Council");
        auto& chase = Add<behaviour::ChaseManager>(council, "Chase", 0.3f);
        chase.Locomotion = *_runs;
        auto& beside = chase.Owner().Add<MirrorOffset>();
        beside.MyPosition = _body.Root;
        beside.FacingRightOffset = {0.6f, 0};  // the boss runs to a point a little beyond the hero
        chase.TargetDecoratingModule = {beside};

        auto& turn = Add<behaviour::TurnAround>(council, "Turn", 0.4f);
        turn._turnAround = Begins(council, "Turn");
        turn.Locomotion = *_runs;
        turn.FaceManager = *_face;

        auto& bite = Add<behaviour::Melee>(council, "Bite", 1.8f);
        bite._range = *_bite;
        bite.offensive = _bite->Owner().Get<Offensive>();
        bite.AttackFormula = _bite->Owner().Get<AttackFormula>();
        bite._fxSwing = Begins(council, "Bite");
        bite.Locomotion = *_runs;

        auto& leap = Add<behaviour::AIActionDash>(council, "Leap", 4);
        leap.Range = *_leapRange;
        leap.ExecuteFx = Begins(council, "Leap");
        leap.DashEventListenser = *_leap;

        std::vector<Ref<redev::ActionBase>> actions{chase, turn, bite, leap};
        // From the second phase on he can also jump when the hero is above him. In the first phase
        // the hero can get away from him by going up.
        if (phase > 0) {
            auto& jump = Add<behaviour::JumpWhenTargetAbove>(council, "Jump", 2.5f);
            jump.Threshold = 0.6f;
            jump.FxJump = Begins(council, "Jump");
            jump.Locomotion = *_runs;
            actions.emplace_back(jump);
        }
        council.Add<redev::ActionCouncil>().Actions = actions;
        // This sits on the step and not on the council, so it runs when the phase begins.
        step.Add<SetCalledActions>().Set(_body.Root, turn, bite);
    }

    // Lets the events in WanCai's clips call the actions of the current phase.
    class SetCalledActions : public host::Component {
    public:
        void Set(Object& hound, behaviour::TurnAround& turn, behaviour::Melee& bite) {
            _turns = hound.GetOrAdd<behaviour::TurnAroundAnimationEvent>();
            _bites = hound.GetOrAdd<behaviour::MeleeAnimationEvent>();
            _turn = turn;
            _bite = bite;
        }
        // The event components are on WanCai's body and there is only one of each, but every phase
        // has its own "Turn" and "Bite". Without this, the clips of a later phase would still call
        // the actions of an earlier one.
        void OnEnable() override {
            _turns->_TurnAround = _turn;
            _bites->Melee = _bite;
        }

    private:
        Ref<behaviour::TurnAroundAnimationEvent> _turns;
        Ref<behaviour::MeleeAnimationEvent> _bites;
        Ref<behaviour::TurnAround> _turn;
        Ref<behaviour::Melee> _bite;
    };

    // --- The steps ---

    template <class T>
    T& AddStep(const std::string& name) {
        // The step is switched off before its component is added. So nothing in it starts until
        // the fight reaches it, and by then the caller has filled in its references.
        Object& step = Child(*_steps, name);
        step.SetActive(false);
        return step.Add<T>();
    }

    // Makes the effects that play as soon as the step `card` is switched on: the end of a spell
    // card and the given trigger. It returns them so that the caller can add more, as the defeat
    // does.
    FxManager& After(Rest& card, const char* trigger) {
        FxManager& breaks = Begins(card.Owner(), trigger);
        breaks.Owner().Add<FxSpellBreak>();
        card.Owner().Add<redev::OnEnableToToggleFxManager>().fxManager = breaks;
        return breaks;
    }

    void MakeSteps() {
        // All three councils read the collider, the Offensive and the AttackFormula of this one
        // bite, so they have to be complete before the loop below.
        _bite = AddBlow(_body, "Bite", {0.95f, 0.8f}, {0.65f, 0.45f});
        Offensive::Create(*_bite, false, 9);
        _bite->Owner().Get<TriggerAttack_2>()->SetEnabled(false);  // the clip of the bite enables this
        _bite->Owner().Add<AttackFormula>();
        _leapRange = AddBlow(_body, "LeapRange", {2.6f, 1.2f}, {2, 0.6f});

        _steps = Child(_body.Root, "Steps");
        constexpr int kPhases = 3;
        // The steps of a phase are added in the order in which they are played: "Fills up",
        // "Rests", "Fights", "Casts" and the card. That makes five for each phase, and "Lies" is
        // the sixteenth.
        for (int phase = 0; phase < kPhases; ++phase) {
            const std::string number = " " + std::to_string(phase);
            auto& fills = AddStep<Recover>("Fills up" + number);
            fills.HealhMax = kHealth;
            fills.Defensive = _defender;
            fills.DamageScaler = fills.Owner().Add<pellorin::DamageScaler>();

            // The first phase begins when WanCai arrives. The other phases begin after a spell card. Then he
            // is out of breath, and hits do their full damage again.
            auto& rests = AddStep<Rest>("Rests" + number);
            LimitHealthLossIn(rests.Owner(), kCardThreshold);
            if (phase > 0) {
                After(rests, "Pant");
            }

            auto& fights = AddStep<SpellCardStepHealthThreshold>("Fights" + number);
            fights.Defensive = _defender;
            fights.HealthThreshold = kCardThreshold;
            LimitHealthLossIn(fights.Owner(), kCardThreshold);
            AddCouncil(fights.Owner(), phase);
            if (phase > 0) {
                auto& burns = Child(fights.Owner(), "Burns", {0, 0.2f}).Add<GroundSpawner>();
                burns._groundFirePool = *_fires;
            }

            auto& casts = AddStep<SpellCardCast>("Casts" + number);
            casts.Defensive = _defender;
            casts.SpellCardThreshold = kCardThreshold;
            casts.TachieIndex = TachieIndex::WanCai;
            casts.DamageScaler = casts.Owner().Add<pellorin::DamageScaler>();
            // The card takes over this same scaler, so the reduction lasts from the howl to the
            // end of the card. A hit of 20 then takes 5.
            casts.DamageScaler->Scale = kCardScale;
            // A share of 0 leaves only kSparedHealth as the limit, so he can't be beaten while he
            // is still announcing the card. The step of the card itself has no such limit.
            LimitHealthLossIn(casts.Owner(), 0);
            casts.Owner().Add<redev::OnEnableToToggleFxManager>().fxManager = Begins(casts.Owner(), "Howl");

            // Each call appends the card's step right after "Casts". Every phase after the second
            // gets the ghost, so a fourth phase would need its own case and its own card name.
            phase == 0 ? AddFan(fights, casts) : phase == 1 ? AddWheel(casts) : AddGhost(casts);
        }
        auto& lies = AddStep<Rest>("Lies");
        FxManager& beaten = After(lies, "Lie");
        beaten.Owner().Add<FxBeaten>();
        // The part of him that can be hit goes off, so blows no longer reach him while he lies
        // there.
        beaten.Owner().Add<redev::FxGameObjectOff>().MyGameObject = _body.Hurt.Owner();
        _steps->Add<RecoverAddingDiffcultyBelt>();
        auto& machine = _steps->Add<SpellSteps>();
        machine.End = Group(_body.Root, "End");

        Object& above = Child(_body.Root, "Bar", {0, 1.75f});
        auto& bar = above.Add<HealthBarControllerWangCai>();
        bar.Defensive = _defender;
        bar.SpellSteps = machine;
        // Only the "Fills up" steps have a Recover, so the bar gets one entry for each phase. All
        // steps must exist before this loop.
        for (Object* step : _steps->Children()) {
            if (auto* fills = step->Get<Recover>()) {
                bar.Add(*fills);
            }
        }
        // The object "Haste" makes the music faster as WanCai loses health. His defeat switches "Haste" off,
        // because the next music must not be fast.
        Object& haste = Child(_body.Root, "Haste");
        haste.Add<BGMPitchOverHealth>().defensive = _defender;
        machine.End->Owner().Add<redev::FxGameObjectOff>().MyGameObject = haste;
    }

    // --- WanCai's spell cards ---

    BulletEmitter& AddEmitter(Object& card, float interval, float speed) {
        Object& muzzle = Child(card, "Muzzle", {0, 0.8f});
        auto& emitter = muzzle.Add<BulletEmitter>();
        emitter.BulletHellManager = *_bullets;
        // The emitter doesn't stop by itself after a round. It goes on until the step of its card
        // is switched off.
        emitter.Loop = true;
        emitter.DisableWhenProgressOver1 = false;
        emitter.IntervalSeconds = interval;
        emitter.Speed = speed;
        emitter.MaxLife = 6;
        return emitter;
    }

    // A step of the fight ends when WanCai's health falls below a fraction. During the step, even a hard blow
    // can't take his health far below this fraction, because the next step begins with the health that is
    // left.
    class LimitHealthLoss : public host::Component {
    public:
        Ref<Defensive> Boss;
        float Share = 0;
        void Update(float) override {
            // With a maximum of 300 and a share of 0.2, the limit is 59. This is one point below
            // the 60 at which the step ends, so his health can still fall below the threshold.
            // With a share of 0 the sum gives -1, and kSparedHealth is used instead.
            KeepHealthAbove(*Boss, std::max(Boss->CurrentHealth.max * Share - 1, kSparedHealth));
        }
        void OnDisable() override {
            // Takes the limit away, so it doesn't reach into the next step. The boss may already
            // be gone when the scene is cleared, so this is checked first.
            if (Boss) {
                KeepHealthAbove(*Boss, {});
            }
        }
    };
    void LimitHealthLossIn(Object& step, float share) {
        auto& keeps = step.Add<LimitHealthLoss>();
        keeps.Boss = _defender;
        keeps.Share = share;
    }

    // Ties the flag "Card" to the step of the card, so he begins to howl when the card begins.
    // Inside this class the name hides the function HoldsCard above, which makes the clip.
    void HoldsCard(Object& card) {
        FxManager& group = Group(card, "Holds");
        auto& flag = group.Owner().Add<redev::FxAnimatorBool>();
        flag.animator = _body.Animator;
        flag.TriggerName = "Card";
        card.Add<redev::OnEnableToToggleFxManager>().fxManager = group;
    }

    // Adds the first spell card: a fan of bullets that gets wider and wider. There are pauses in which the
    // hero can reach WanCai. WanCai also loses health constantly, even if nothing hits him.
    void AddFan(SpellCardStepHealthThreshold& before, SpellCardCast& cast) {
        auto& card = AddStep<SpellCard>("Card 0");
        card.Defensive = _defender;
        card.DamageScaler = cast.DamageScaler;
        card.NormalAttack = before;
        card.Animator = _body.Animator;
        card.ControlEmitterEnabled = false;  // otherwise the spell card would end the pauses of the fan
        BulletEmitter& fan = AddEmitter(card.Owner(), 1.1f, 2);
        fan.Angle = 110;
        auto& aim = fan.Owner().Add<redev::bullethell2d::SpellCardBulletEmitterLookAtHero>();
        aim.Target = fan.Owner();
        // The aim is part of the starting angle, so the whole fan of 110 degrees turns towards the
        // hero.
        fan.StartingAnglePipeline.Modules.Add(aim);
        auto& grows = fan.Owner().Add<SpellCardEmitter>();
        grows.From = 0;
        grows.To = 3;
        grows.Duration = 5;
        fan.Owner().Add<RestForHeroAttack>().SpellCardEmitter = grows;
        card.BulletHellEmitters = {fan};
        HoldsCard(card.Owner());
    }

    // Adds the second spell card: a wheel of bullets that turns faster and faster, and fire after each howl.
    void AddWheel(SpellCardCast& cast) {
        auto& card = AddStep<SpellCard2>("Card 1");
        card.Defensive = _defender;
        // The step "Casts" of the same phase owns this scaler, and the card only refers to it.
        card._DamageScaler = cast.DamageScaler;
        BulletEmitter& wheel = AddEmitter(card.Owner(), 1.5f, 1.6f);
        wheel.Angle = 360;
        wheel.Count = 9;
        auto& turns = wheel.Owner().Add<redev::bullethell2d::Pipeline2BeltFloatBulletAnglesWave>();
        turns.MaxAngles = 33;
        wheel.StartingAnglePipeline.Modules.Add(turns);
        // This links the wheel to WanCai's health and not to time, so the card gets harder as the
        // hero wins.
        auto& scaler = wheel.Owner().Add<HealthScaler>();
        scaler.BulletEmitter = wheel;
        scaler.Defensive = _defender;
        scaler.From = 2.6f;
        scaler.To = 1.5f;
        auto& answers = card.Owner().Add<SummonsWhileOn>();
        answers.Event = *_summon;
        answers.Pool = *_answers;
        HoldsCard(card.Owner());
    }

    class SummonsWhileOn : public host::Component {
    public:
        Ref<SummonAnimationEvent> Event;
        Ref<SummonPool> Pool;
        // `_summon` belongs to the body and is there during every card. It has a pool only while
        // this step is on, so the howls of the other cards have no flames to use. The check in
        // OnDisable is for the end of the scene, when the event may be gone first.
        void OnEnable() override { Event->Pool = Pool; }
        void OnDisable() override {
            if (Event) {
                Event->Pool = nullptr;
            }
        }
    };

    // Adds the third spell card: WanCai's ghost flies past the hero again and again. If the hero survives
    // this for half a minute, he wins.
    void AddGhost(SpellCardCast& cast) {
        // Each flight begins with a line that warns the player until kLineTime. Then the ghost flies until
        // kFlightTime. Both are in seconds; later flights are faster. kHalfDistance is in units.
        constexpr float kFlightTime = 1.5f, kLineTime = 0.9f, kHalfDistance = 5.5f;
        auto& card = AddStep<SpellCard3>("Card 2");
        card.Defensive = _defender;
        card._DamageScaler = cast.DamageScaler;

        Object& way = Child(card.Owner(), "Way");
        Object& line = Child(way, "Line");
        // The line is 11 units long, the whole way from -5.5 to 5.5 that the ghost will fly.
        LayLights(line, "stage/laser_aim", 2 * kHalfDistance, 0);
        DrawAsSign(line);
        Object& ghost = Child(way, "Ghost");
        Object& paper = PlaceProp("boss/wancai", {}, kBehindGround, 0, &ghost);
        paper.SetLocalPosition(Vec2{0, -0.6f});
        // The negative width mirrors the picture, because WanCai's figure looks to the left and
        // the ghost flies to the right along its way.
        paper.SetLocalScale({-0.9f, 0.9f, 1});
        paper.Get<host::Sprite>()->Tint = {1, 0.75f, 0.7f, 0.9f};
        AddTouch(ghost, "Hits", {0.9f, 0.45f}, {0, -0.1f}, 10);
        auto& animator = way.Add<host::Animator>();
        // The line goes off at 0.9 seconds, at the same moment as the ghost comes on. The ghost
        // then crosses 11 units in 0.6 seconds at an even speed, about 18 units per second. Its
        // "Hits" object is below it, so it can't hurt the hero during the warning.
        animator.Plan = host::PlanOf(*KeepClip(
            Clip("WanCai's ghost")
                .Loops()
                .Switch("Line", 0, kLineTime)
                .Move("Line", {{0, {-kHalfDistance, 0}}})
                .Switch("Ghost", kLineTime, kFlightTime)
                .Move("Ghost", {{kLineTime, {-kHalfDistance, 0}}, {kFlightTime, {kHalfDistance, 0}}},
                      host::Between::Straight)
                .Lasts(kFlightTime)));
        auto& flyer = card.Owner().Add<CircleFlyer>();
        flyer.Target = way;
        // This must equal the length of the clip. Otherwise the way could change while a ghost is
        // still flying along it.
        flyer.IntervalsSeconds = kFlightTime;

        auto& lasts = card.Owner().Add<BossWanCaiSpellCard4>();
        lasts.CircleFlyer = flyer;
        lasts.Animator = animator;
        lasts.FxEnd = Group(card.Owner(), "Exhausted");
        lasts.FxEnd->Owner().Add<FxExhaust>().Defensive = _defender;
        HoldsCard(card.Owner());
    }

    Body _body;
    Vec2 _middle;
    // This is bound to a component on `_body`, so it has to be declared after it: members are
    // initialized in the order of their declaration.
    Defensive& _defender;
    Ref<FaceManagerRotationFacing> _face;
    Ref<redev::LocomotionRigidbody2D> _runs;
    Ref<behaviour::StateDash2> _dash;
    Ref<behaviour::DashEventListenser2> _leap;
    // One pair for all phases. The first is where the bite hits; the second only tells how near
    // the hero must be for a leap.
    Ref<host::Collider> _bite, _leapRange;
    Ref<FxManagerPool> _fires;
    Ref<SummonAnimationEvent> _summon;
    Ref<SummonPool> _answers;
    Ref<redev::bullethell2d::BulletHellManager> _bullets;
    Ref<Object> _steps;
};

}  // namespace

BossWanCai& BuildWanCai(Vec2 place) {
    return HoundMaker(place).Make();
}

}  // namespace content::elders
