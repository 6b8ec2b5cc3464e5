#include "content/older/bosses/vine_golem.h"

#include <array>

#include "combat/damage_numbers.h"
#include "components/fx_items.h"
#include "components/game/game_fx_items.h"
#include "content/older/bosses/parts.h"
#include "content/stages/stage_parts.h"
#include "content/stages/traps.h"
#include "framework/geometry.h"
#include "framework/layers.h"
#include "hero/hero_manager.h"
#include "host/base/smooth.h"
#include "host/scene/scene.h"
#include "older_bosses/boss_bars.h"
#include "older_bosses/spell_steps.h"
#include "older_bosses/vine_golem_moves.h"
#include "ui/chapter/boss_display.h"
#include "ui/chapter/flies_at_lid.h"
#include "world/traps.h"

namespace content::elders {
namespace {

using host::Clip;
using host::KeepClip;
using host::Object;
using host::Ref;
using host::Vec2;
using host::When;
using redev::FxManager;
using namespace redev::quastel;
using namespace redev::quastel::vinegolem;

constexpr const char *kFigure = "vine_golem", *kNewer = "VineGolemEx";
constexpr Vec2 kSize{1, 1.3f}, kMiddle{0, 0.68f};
constexpr Vec2 kRoomSize{8, 3};  // in units; as wide as the golem can throw
constexpr Vec2 kVineSize{0.4f, 0.95f};
constexpr float kWalkSpeed = 0.9f;  // units per second
constexpr int kBullets = 16, kVines = 8, kRoots = 2;
// Scale of the vines that grow below the hero. They are larger than the others, so that they reach him even
// on a plank.
constexpr float kRootSize = 1.4f;
constexpr const char* kGrowls = "Growls";  // sound that plays when the golem wakes up

// --- The golem's clips: each is a trigger of the same name ---

// path of the lump of earth that the golem holds in his fist before he throws it
constexpr const char* kClod = "MainSprite/Before/Fist/Clod";
constexpr float kLiftTime = 0.15f, kClodSize = 1.5f;
constexpr float kArcTime = 0.12f;
constexpr int kOrderBeforeHim = 11;
// In front of the golem, but behind the hero, because vines grow below the hero.
constexpr int kVineOrder = 4;

struct Move {
    const char* Name;
    const char* Like;  // the clip of the newer golem that has the same warning
    Beat Times;
    const char* Calls;          // the method that the clip calls when the blow hits
    const char* Arc = nullptr;  // name of the paper arc that shows the blow; null: none
    bool Holds = false;
};
constexpr Move kMoves[] = {
    {"Punch", "Melee_0", {0.5f, 0.1f, 0.8f}, "Punch", "Punch"},
    {"Smash", "Melee_1", {0.7f, 0.15f, 0.8f}, "Smash", "Smash"},
    {"VineBurst", "Shoot_1", {0.6f, 0.3f, 0.8f}, "VineBurst", nullptr, true},
    {"Throw", "Shoot_0", {0.5f, 0.1f, 0.6f}, "Throw"},
    {"Dash", "Dash_0", {0.6f, 0.8f, 1}, "Dash", nullptr, true},
    {"VineCast", "Shoot_1", {0.4f, 0.2f, 0.7f}, "VineCast", nullptr, true},
    {"SmashSpellCard", "SpellCard_0", {0.5f, 0.1f, 0.6f}, "SmashSpellCardCast"},
    {"VineBurstSpellCard", "SpellCard_1", {0.6f, 0.4f, 0.4f}, "Cast", nullptr, true},
};

// During a spell card the golem's own attacks can crack the glass lid over him: vines and thorns that miss a
// hero beside the lid, and a crash into a wall. The clips of the golem and of his vines call this component.
// An attack that hits the hero doesn't crack the lid, so that the player wins faster by dodging than by
// standing still.
class CracksOwnLid : public host::Component {
public:
    static constexpr const char* kCall = "CrackOwnLid";

    Ref<host::Collider> Range;  // where the vines or thorns hit the hero

    void Fields(host::FieldList& fields) override {
        fields.Add("Range", Range).Method(kCall, &CracksOwnLid::CrackIfDodged);
    }
    void CrackIfDodged() {
        const HeroManager* hero = HeroManager::Instance.Get();
        if (!hero || hero->IsDashing() || hero->HeroAnimationDelegate->isRolling() ||
            BattleManager::Instance().Sender.HasHero(*Range).Count == 0) {
            const Vec2 place = Owner().Position().XY();
            pellorin::FliesAtLid::Backfire(place, place, nullptr, kCrack);
        }
    }
    void Crash() {
        BattleManager::Instance().CameraShake("Hit");
        pellorin::BossDisplay::CrackLid(Owner().Position().XY() + kMiddle, kCrack);
    }

private:
    static constexpr float kCrack = 0.4f;  // fraction of the lid's health
};

// During a spell card a hit doesn't end the golem's dash. He slides on in his glass lid until the lid crashes
// into a wall.
class SlidesInLid : public host::Component {
public:
    Ref<BossVineGolem> Golem;
    Ref<TriggerAttack> Touch;  // this attack is enabled while the golem dashes
    Ref<host::Body> Body;

    void Fields(host::FieldList& fields) override {
        fields.Add("Golem", Golem).Add("Touch", Touch).Add("Body", Body);
    }
    void FixedUpdate(float) override {
        // The golem's speed in units per second, and the distance from his middle to his glass lid in units.
        constexpr float kSpeed = 10, kGlassDistance = 0.75f;
        if (!Golem->InSpellCard || !Touch->Enabled()) {
            return;
        }
        const float way = Golem->FaceRight() ? 1 : -1;
        if (redev::FreeDistance(Golem->_damgeCollider->Bounds().Center(), {way, 0}, kGlassDistance) <
            kGlassDistance) {
            Touch->SetEnabled(false);
            Owner().Get<CracksOwnLid>()->Crash();
        } else {
            Body->SetVelocity({way * kSpeed, Body->Velocity().y});
        }
    }
};

// Returns the clip of a move. During the move the golem can't walk, and triggers for other moves are ignored.
Clip PlayMove(const Move& move) {
    Clip clip = Pose("Golem " + std::string(move.Name), kFigure, kNewer, move.Like, move.Times, move.Holds);
    clip.Call(move.Calls, move.Times.Sign)
        .Call("ResetTheTriggers", move.Times.End() - 0.02f)
        .Drive("", &redev::LocomotionRigidbody2D::maxDistanceDelta, {{0, 0}, {move.Times.End(), 0}});
    if (move.Arc) {
        clip.Switch(ArcOf(move.Arc), move.Times.Sign, move.Times.Sign + kArcTime);
    }
    if (std::string_view(move.Name) == "Throw") {
        clip.Switch(kClod, kLiftTime, move.Times.Sign);
    }
    if (std::string_view(move.Name) == "VineBurst") {
        clip.Call(CracksOwnLid::kCall, move.Times.Sign);
    }
    const bool dashes = std::string_view(move.Name) == "Dash";
    if (dashes) {
        clip.Call("DashEnd", move.Times.Sign + move.Times.Blow);
    }
    return WithSounds(clip, dashes ? "Dash" : move.Arc ? "Melee" : "Shoot", move.Times);
}

const host::AnimatorPlan* Plan() {
    constexpr float kBreathTime = 1.6f, kStepTime = 0.6f, kFade = 0.1f;
    const std::string pose = "MainSprite/Look/Stage/Pose", head = pose + "/Body/Head";
    const Clip* idle =
        KeepClip(Clip("Golem breathes")
                     .Loops()
                     .Scale(pose, {{0, {1, 1}}, {kBreathTime / 2, {0.98f, 1.03f}}, {kBreathTime, {1, 1}}}));
    const Clip* walk = KeepClip(Clip("Golem walks")
                                    .Loops()
                                    .Turn(pose, {{0, -4}, {kStepTime / 2, 4}, {kStepTime, -4}})
                                    .Move(pose, {{0, {}},
                                                 {kStepTime / 4, {0, 0.05f}},
                                                 {kStepTime / 2, {}},
                                                 {kStepTime * 0.75f, {0, 0.05f}},
                                                 {kStepTime, {}}}));
    constexpr Beat kWaking{1, 0.2f, 0};
    const auto wakes = [&](const char* name) {
        return Pose(name, kFigure, kNewer, "Melee_1", kWaking)
            .Scale(pose, {{0, {1.1f, 0.85f}}, {0.8f, {1.05f, 0.9f}}, {1, {0.92f, 1.12f}}, {1.2f, {1, 1}}})
            .Switch(kGrowls, 0, kWaking.End());
    };
    // After a broken lid the golem gets up with a blow, because the hero often stands beside him then.
    const Clip* getsUp = KeepClip(WithSounds(wakes("Golem gets up"), "Melee", kWaking)
                                      .Call("Smash", kWaking.Sign)
                                      .Switch(ArcOf("Smash"), kWaking.Sign, kWaking.Sign + kArcTime));
    const Clip* turns = KeepClip(Clip("Golem turns")
                                     .Scale(pose, {{0, {1, 1}}, {0.15f, {0.1f, 1.05f}}, {0.3f, {1, 1}}})
                                     .Call("TurnAround", 0.15f));
    const Clip* sleeps = KeepClip(Pose("Golem sleeps", kFigure, kNewer, "", {0, 0, 60}).Loops());
    std::vector<host::Key<float>> shivers;
    for (float at = 0; at < 1; at += 0.08f) {
        shivers.push_back({at, shivers.size() % 2 == 0 ? 6.0f : -6.0f});
    }
    const Clip* beaten =
        KeepClip(Pose("Golem has had enough", kFigure, kNewer, "", {0, 0, 2}).Turn(pose, shivers));

    host::AnimatorPlan plan("Older golem");
    plan.Bool("Dead");
    plan.Float("Speed");
    plan.Trigger("TurnAround");
    for (const Move& move : kMoves) {
        plan.Trigger(move.Name);
    }
    // A move can only begin while the golem stands or walks, not during another move.
    const auto acts = [](host::PlanState& state) {
        state.Go("TurnAround", {When::Is("TurnAround")});
        for (const Move& move : kMoves) {
            state.Go(move.Name, {When::Is(move.Name)});
        }
    };
    host::PlanState& stands = plan.State("Idle", idle);
    acts(stands);
    stands.Go("Walk", {When::Above("Speed", 0.1f)}, kFade);
    host::PlanState& goes = plan.State("Walk", walk);
    acts(goes);
    goes.Go("Idle", {When::Below("Speed", 0.1f)}, kFade);
    plan.State("VineStart", KeepClip(wakes("Golem wakes"))).GoAtEnd("Idle", kFade);
    plan.State("GetsUp", getsUp).GoAtEnd("Idle", kFade);
    plan.State("TurnAround", turns).GoAtEnd("Idle");
    for (const Move& move : kMoves) {
        plan.State(move.Name, KeepClip(PlayMove(move))).GoAtEnd("Idle");
    }
    plan.State("Dead", sleeps).Go("GetsUp", {When::IsNot("Dead")});
    plan.State("ReallyDead", beaten).Go("Dead", {When::Is("Dead")});
    plan.FromAny("Dead", {When::Is("Dead")}, kFade);
    return host::KeepPlan(plan);
}

// --- What the golem throws ---

BulletPool& AddBullets(Object& golem) {
    constexpr float kReach = 10;
    Object& pool = host::CreateObject("GolemBullets");
    auto& manager = pool.Add<redev::PoolMananger>();
    for (int i = 0; i < kBullets; ++i) {
        Bullet& bullet = wild::AddBullet(pool, DamageTypes::OfMass(4));
        bullet.Owner().SetLocalScale({kClodSize, kClodSize, 1});
        bullet.Rigidbody2D->GravityScale = 1;
        bullet.Distance = kReach;
        // three bullets fly up at the same time, and would otherwise hit each other
        bullet.Excluding = {&WildSide()};
        manager.Instances.emplace_back(bullet.Owner());
    }
    auto& bullets = pool.Add<BulletPool>();
    bullets.Setup();
    golem.Add<redev::ParentPair>().Target = pool;
    return bullets;
}

// The clip of a vine: the earth rises a little, the vine shoots up, and then it goes back into the ground.
const host::AnimatorPlan* Grows() {
    constexpr float kSwellTime = 0.6f, kRiseTime = 0.12f, kHoldTime = 0.3f, kVanishTime = 0.2f;
    constexpr float hit = kSwellTime + kRiseTime, back = hit + kHoldTime, end = back + kVanishTime;
    return host::PlanOf(*KeepClip(
        Clip("Vine grows")
            .Switch("Mark", 0, hit)
            .Scale("Mark", {{0, {0.2f, 0.2f}}, {kSwellTime * 0.7f, {1, 1}}, {kSwellTime, {1.1f, 1.3f}}})
            .Switch("Vine", kSwellTime, end)
            .Scale("Vine", {{kSwellTime, {0.8f, 0.1f}},
                            {hit, {1, 1.15f}},
                            {hit + 0.08f, {1, 1}},
                            {back, {1, 1}},
                            {end, {0.7f, 0.05f}}})
            .Call("SendAttack", hit)
            .Call(CracksOwnLid::kCall, hit)
            .Call("End", end)
            .Lasts(end + 0.05f)));
}

// Marks the place where a vine will grow. For a strong vine, two flames show its height and width, so that
// players see the difference at once.
void MarkPlace(Object& grows, bool isStrong) {
    AddAttackMark(grows, isStrong ? "boss/mark_pillar" : "boss/mark_up", kVineSize.x,
                  isStrong ? kVineSize.y : 0);
}

VinePool& AddVines(BossVineGolem& golem, BulletPool& seeds, int count, float damage, float size) {
    Object& pool = host::CreateObject("GolemVines");
    auto& manager = pool.Add<redev::PoolMananger>();
    auto& vines = pool.Add<VinePool>();
    vines.PoolMananger = manager;
    vines.BossVineGolem = golem;
    vines.bulletpool = seeds;
    for (int i = 0; i < count; ++i) {
        Object& root = host::CreateObject("Vine");
        root.SetLocalScale({size, size, 1});
        root.SetPosition(Vec2{0, -11111});
        Object& grows = Child(root, "Grows");
        PlaceProp("boss/vine_golem/vine", {}, kVineOrder, 0, &grows).SetLocalPosition({});
        grows.Child(0)->SetName("Vine");
        MarkPlace(grows, size > 1);
        auto& vine = root.Add<Vine>();
        vine.Root = root;
        vine.BossVineGolem = golem;
        vine._bulletPool = seeds;
        vine._collider =
            wild::Sensor(root, "Hits", BattleManager::AttackerLayer, kVineSize, {0, kVineSize.y / 2});
        vine.Data = MassAttack(damage);
        vine._fxLanch = ObjectFx(root, "Fx", grows);
        grows.Add<host::Animator>().Plan = Grows();
        grows.Add<VineAnmationEvent>().Target = vine;
        grows.Add<CracksOwnLid>().Range = vine._collider;
        grows.SetActive(false);
        manager.Instances.emplace_back(root);
        vines.Instances.emplace_back(vine);
    }
    return vines;
}

// Makes strong vines grow below a hero who is near the golem. Otherwise the hero could win simply by striking
// all the time. All vines that the golem casts meanwhile are strong ones. One more grows if the hero stays
// there, except beside the lid of a spell card, where vines follow him anyway. Time in which the golem
// attacks doesn't count as staying, and he doesn't attack until that vine has hit, so that the player has
// only one warning to watch.
class VineBelowNearHero : public host::Component {
public:
    Ref<BossVineGolem> Golem;
    Ref<VinePool> Vines, Usual;  // the strong vines, and those that grow while the hero is far away

    void Fields(host::FieldList& fields) override {
        fields.Add("Golem", Golem).Add("Vines", Vines).Add("Usual", Usual);
    }
    void Update(float dt) override {
        // greatest horizontal distance from the golem at which a vine grows, in units: for a hero beside the
        // golem, and for a hero above it
        constexpr float kReachBeside = 1.1f, kReachBelow = 1.5f;
        constexpr float kNoticeTime = 0.9f, kVineTime = 0.8f;  // seconds; `kVineTime`: until a vine has hit
        const redev::IHero* hero = BattleManager::Instance().Hero();
        const Vec2 place = hero ? hero->WorldPosition() : Vec2(), own = Golem->Owner().Position().XY();
        if (Golem->Health() <= 0) {
            return Vines->DisableAll();
        }
        const bool isAbove = place.y > own.y + kVineSize.y;
        const bool stays = hero && Golem->Enabled() && place.y < own.y + kSize.y &&
                           std::abs(place.x - own.x) < (isAbove ? kReachBelow : kReachBeside);
        const bool isIdle = Golem->_animator->IsIn("Idle") || Golem->_animator->IsIn("Walk");
        // At most one strong vine grows at a time, so that the hero can dodge it.
        const bool grows =
            std::ranges::any_of(Vines->Instances, [](const auto& vine) { return vine->_fxLanch->OnOff; });
        const bool counts = isAbove || (isIdle && !Golem->InSpellCard);
        _stayed = stays ? _stayed + (counts ? dt : 0) : 0;
        Usual->Stronger = stays && !grows ? Vines.Get() : nullptr;
        if (_stayed < kNoticeTime || grows) {
            return;
        }
        _stayed = 0;
        if (Vine* vine = Vines->Spawn()) {
            vine->Launch({place.x, own.y, 0});
        }
        if (redev::ActionBase* action = Golem->_spells->ActionCouncil()->Current(); action && !isAbove) {
            action->StuckCounter = std::max(action->StuckCounter, kVineTime);
        }
    }

private:
    float _stayed = 0;  // seconds that the hero has stayed near the golem since the last vine
};

// Pushes the hero out of the golem's body, because the golem's picture would hide the warnings before his
// attacks. A hero who dashes or rolls passes through the golem. If this ends inside the golem, the hero comes
// out on the side to which he dashed.
class PushesHeroOut : public host::Component {
public:
    Ref<host::Collider> Body;

    void Fields(host::FieldList& fields) override { fields.Add("Body", Body); }
    void Update(float dt) override {
        // Units per second, units. The push is faster than the hero walks, so that he can't walk into the
        // golem.
        constexpr float kPushSpeed = 4, kHeroHalfWidth = 0.2f;
        HeroManager* hero = HeroManager::Instance.Get();
        if (!hero || !Body->IsActive()) {
            return;
        }
        const host::Area body = Body->Bounds();
        const Vec2 place = hero->WorldPosition(), middle{body.Center().x, place.y};
        if (hero->IsDashing() || hero->HeroAnimationDelegate->isRolling()) {
            const float way = hero->Velocity().x;
            _side = way == 0 ? _side : std::copysign(1.0f, way);
            return;
        }
        const float distance = body.Size().x / 2 + kHeroHalfWidth, neededWay = distance + kHeroHalfWidth;
        if (std::abs(place.x - middle.x) >= distance) {
            _side = 0;
            return;
        }
        if (place.y < body.min.y || place.y > body.Center().y) {
            return;  // a hero above the golem's middle may stand on a plank, so he isn't pushed
        }
        if (_side == 0) {
            _side = place.x < middle.x ? -1.0f : 1.0f;
        }
        const bool isWallNear = redev::FreeDistance(middle, {_side, 0}, neededWay) < neededWay;
        const float side = isWallNear ? -_side : _side;
        hero->SetWorldPosition(
            {host::MoveTowards(place.x, middle.x + side * distance, kPushSpeed * dt), place.y});
    }

private:
    float _side = 0;  // side to which the hero is pushed: -1 is left; 0 while he is outside of the golem
};

// Makes the golem flash white, as if he had been hit.
class FxFlash : public redev::FxItem {
public:
    Ref<DefensiveFx> Body;

    void Toggle(bool onOff) override {
        if (onOff && Body) {
            Body->WhiteOverlay(true);
        }
    }
};

// --- What the golem does ---

class GolemMaker {
public:
    explicit GolemMaker(Vec2 place)
        : _body(BuildBody({"BossVineGolem", kFigure, kSize, kMiddle}, place)),
          _golem(_body.Root.Add<BossVineGolem>()),
          _actions(Child(_body.Root, "Actions", {0, kGrowFrom})) {}

    BossVineGolem& Make() {
        MakeBody();
        _bullets = AddBullets(_body.Root);
        _vines = AddVines(_golem, *_bullets, kVines, 4, 1);
        auto& roots = _body.Root.Add<VineBelowNearHero>();
        roots.Golem = _golem;
        roots.Usual = _vines;
        roots.Vines = AddVines(_golem, *_bullets, kRoots, 12, kRootSize);
        MakeActions();
        MakeSpells();
        MakeBar();
        _golem.SetEnabled(false);
        return _golem;
    }

private:
    // Height of the object `Actions` above the golem's feet, in units. It equals `kVineDepth` in
    // vine_golem_moves.cpp, so that vines grow from the height of his feet.
    static constexpr float kGrowFrom = 0.32f;

    void MakeBody() {
        // `SetFaceRight` rotates the golem to 90 or -90 degrees about the vertical axis. At this angle
        // players would only see the edge of his flat figure, so the figure is rotated by another -90
        // degrees.
        _body.Turns.Find("Look")->SetLocalAngles({0, -90, 0});
        _body.Turns.SetLocalAngles({0, -90, 0});
        _body.Animator.Plan = Plan();
        AddSwitchedSound(_body.Root, kGrowls, "event:/BossVineGolem/Growl");
        _walks = _body.Root.Add<redev::LocomotionRigidbody2D>();
        _walks->Rigidbody = _body.Moves;
        _walks->MyTransform = _body.Root;
        _walks->maxDistanceDelta = kWalkSpeed;
        _walks->SetEnabled(false);
        auto& speed = _body.Root.Add<redev::LocomotionAnimator>();
        speed.Animator = _body.Animator;
        speed.Locomotion = *_walks;

        _golem._animator = _body.Animator;
        _golem.Locomotion = *_walks;
        _golem.Side = &WildSide();
        _golem._damgeCollider = _body.Hurt;
        _golem._movingCollider = _body.Feet;
        _golem.LiveLayer = _golem.DeadLayer = redev::OlderMonsterLayer;
        _golem._Defensive = AddDefender(_body);
        _golem._defensiveFx = _body.Fx;
        _golem._defeatFx = Group(_body.Root, "Defeat");
        _golem._defeatFx->Owner().Add<redev::FxCameraShake>().Pattern = "CameraShakeExplode";
        _golem._defeatFx->Owner().Add<FxFlash>().Body = _body.Fx;
        _body.Root.Add<vinegolem::ResetTriggers>().Target = _golem;
        _body.Root.Add<PushesHeroOut>().Body = _body.Hurt;
    }

    template <class T>
    T& Add(const char* name, float cooldown) {
        T& action = Child(_actions, name).Add<T>();
        action.Name = name;
        action.PreferringCooldown = cooldown;
        action.SetEnabled(false);
        return action;
    }
    FxManager& Begins(const char* trigger) { return TriggerFx(_actions, _body.Animator, trigger); }

    // Adds a blow. The golem uses it when a target is in the blow's area.
    template <class T>
    T& AddPunch(const char* name, float cooldown, float damage, Vec2 size, Vec2 middle, const char* trigger) {
        T& punch = Add<T>(name, cooldown);
        punch.golem = _golem;
        punch._fx = Begins(trigger);
        punch._range.Range = AddBlow(_body, name, size, middle);
        punch._range.Own = _golem;
        punch._range.Side = &WildSide();
        punch.From = _body.Root;
        punch.Data = MassAttack(damage);
        punch.Locomotion = *_walks;
        return punch;
    }

    void MakeActions() {
        _chase = Add<Chase>("Chase", 0.5f);
        _chase->Locomotion = *_walks;
        _chase->_sight.Range = AddBlow(_body, "Sight", kRoomSize * 2, {0, 0.5f});
        _chase->_sight.Own = _golem;
        _chase->Faction = &WildSide();
        _chase->_turnAround = Begins("TurnAround");
        _chase->_golem = _golem;
        _chase->_rotatingRoot = _body.Turns;
        _golem._chase = *_chase;
        _body.Root.Add<AnimationTurnAround>().Target = *_chase;

        _punch = AddPunch<Punch>("Punch", 2, 8, {1.5f, 1}, {0.55f, 0.55f}, "Punch");
        _body.Root.Add<PunchAnimationEvent>().Target = *_punch;
        _smash = AddPunch<Smash>("Smash", 3, 10, {1.9f, 1.2f}, {0.2f, 0.6f}, "Smash");
        _body.Root.Add<SmashAnimationEvent>().Target = *_smash;
        _burst = AddPunch<VineBurst>("VineBurst", 4, 8, {3, 0.6f}, {0, 0.3f}, "VineBurst");
        _body.Root.Add<VineBurstAnimationEvent>().Target = *_burst;
        _burst->_sendAtackFx = Thorns();
        _body.Root.Add<CracksOwnLid>().Range = _burst->_range.Range;

        MakeDash();
        MakeThrow();
        MakeVineCast();
        MakeCards();
    }

    // Adds the thorns that appear for a moment where the golem's blow hits.
    FxManager& Thorns() {
        constexpr int kThorns = 5;
        Object& thorns = Child(_body.Root, "Thorns");
        Clip clip("Thorns");
        for (int i = 0; i < kThorns; ++i) {
            const std::string name = "Thorn" + std::to_string(i);
            Object& thorn = PlaceProp("boss/vine_golem/vine", {}, kVineOrder, 0, &thorns);
            thorn.SetName(name);
            thorn.SetLocalPosition(Vec2{(static_cast<float>(i) - 2) * 0.62f, 0});
            clip.Switch(name, 0, 0.3f)
                .Scale(name,
                       {{0, {0.6f, 0.1f}}, {0.06f, {0.6f, 0.65f}}, {0.22f, {0.6f, 0.6f}}, {0.3f, {0.5f, 0}}});
        }
        thorns.Add<host::Animator>().Plan = host::PlanOf(*KeepClip(clip.Lasts(0.32f)));
        thorns.SetActive(false);
        FxManager& group = Group(_body.Root, "Thorns fx");
        group.Owner().Add<redev::FxGameObject>().TheGameObject = thorns;
        return group;
    }

    // The hit box is low, so that the hero can jump over the golem.
    void MakeDash() {
        constexpr Vec2 kHitSize{1.1f, 0.74f};
        auto& attack = AddTouch(_body.Root, "DashHits", kHitSize, {0, kHitSize.y / 2}, 10);
        attack.Defensive = _golem;
        attack.SetEnabled(false);
        FxManager& force = Group(_body.Root, "Force");
        force.Owner().Add<redev::FxCameraShake>().Pattern = "Hit";
        const auto add = [&](const char* name, float cooldown, host::Collider& range) -> Dash& {
            Dash& dash = Add<Dash>(name, cooldown);
            dash._BossVineGolem = _golem;
            dash._fx = Begins("Dash");
            dash._rigidbody = _body.Moves;
            dash._fxForce = force;
            dash.Range.Range = range;
            dash.Range.Own = _golem;
            dash.Range.Side = &WildSide();
            dash._TriggerAttack = attack;
            return dash;
        };
        _dash = add("Dash", 6, AddBlow(_body, "DashRange", {5, 0.8f}, {3, 0.4f}));
        _cardDash = add("CardDash", 1, AddBlow(_body, "CardDashRange", kRoomSize, {3, 1.2f}));
        _body.Root.Add<DashAnimationEvent>().Target = _dash;
        auto& slides = _body.Root.Add<SlidesInLid>();
        slides.Golem = _golem;
        slides.Touch = attack;
        slides.Body = _body.Moves;
    }

    void MakeThrow() {
        Punch& aims = AddPunch<Punch>("ThrowRange", 0, 0, kRoomSize, {2, 1.2f}, "Throw");
        Throw& clod = Add<Throw>("Throw", 3);
        clod._punch = aims;
        clod._bullets = *_bullets;
        Object& fist = Child(*_body.Turns.Find("Before"), "Fist", {0.6f, 1.35f});
        Object& lies = AddSheet(fist, "Clod", "fx/bullet_monster", {}, kOrderBeforeHim);
        lies.SetLocalScale({kClodSize, kClodSize, 1});
        lies.SetActive(false);
        clod.Gunpoint = fist;
        clod._launchFx = Group(_body.Root, "Launch");
        clod.ThrowAnimationEvent = _body.Root.Add<ThrowAnimationEvent>();
        _throw = clod;
    }

    void MakeVineCast() {
        VineCast& cast = Add<VineCast>("VineCast", 4);
        cast._punch = AddPunch<Punch>("VineRange", 0, 0, {8, 0.9f}, {2, 0.45f}, "VineCast");
        cast._pool = *_vines;
        cast._fxLaunch = Group(_body.Root, "Earth trembles");
        cast._fxLaunch->Owner().Add<redev::FxCameraShake>().Pattern = "Hit";
        _body.Root.Add<VineCastAnimationEvent>().Target = cast;
        _vineCast = cast;
    }

    void MakeCards() {
        SmashSpellCard& smash = Add<SmashSpellCard>("SmashSpellCard", 2.5f);
        smash.Punch = AddPunch<Punch>("CardSmash", 0, 8, {1.2f, 0.9f}, {0.6f, 0.45f}, "SmashSpellCard");
        smash._bulletpool = *_bullets;
        smash.gunpoint = Child(*_body.Turns.Find("Before"), "Fist", {0.7f, 0.3f});
        smash._hitFx = Group(_body.Root, "Rocks");
        smash._animator = _body.Animator;
        smash.Defensive = _golem._Defensive;
        _body.Root.Add<SmashSpellCardAnimationEvent>().Target = smash;
        _cardSmash = smash;

        VineBurstSpellCard& burst = Add<VineBurstSpellCard>("VineBurstSpellCard", 2);
        burst._fxStart = Begins("VineBurstSpellCard");
        burst._LunchFx = Group(_body.Root, "Earth swells");
        burst._vinePool = *_vines;
        burst.BossVineGolem = _golem;
        _body.Root.Add<VineBurstSpellCardAnimationEvent>().Target = burst;
        _cardBurst = burst;
    }

    redev::ActionCouncil& Council(const char* name, std::vector<Ref<redev::ActionBase>> actions) {
        auto& council = Child(_actions, name).Add<redev::ActionCouncil>();
        council.Actions = std::move(actions);
        return council;
    }

    // The fight has three steps. `fights` are the golem's usual attacks in each step, and `cards` those
    // during the spell card of this step. In the first card he stays at his place and makes vines grow. In
    // the second one he slides through the room. In the third one he smashes rocks and grows thorns.
    void MakeSpells() {
        auto& spells = _body.Root.Add<Spells>();
        const std::array<std::vector<Ref<redev::ActionBase>>, 3> fights{
            {{*_chase, *_punch, *_throw},
             {*_chase, *_punch, *_throw, *_dash},
             {*_chase, *_smash, *_burst, *_dash, *_vineCast}}};
        const std::array<std::vector<Ref<redev::ActionBase>>, 3> cards{
            {{*_cardBurst}, {*_chase, *_cardDash}, {*_cardBurst, *_cardSmash, *_burst}}};
        for (size_t i = 0; i < fights.size(); ++i) {
            auto& step = Child(_body.Root, "Step " + std::to_string(i)).Add<SpellStep>();
            step.NormalActionCouncil = Council("Fights", fights[i]);
            step.SpellCardCouncil = Council("Card", cards[i]);
            spells.SpellSteps.emplace_back(step);
        }
        // The golem doesn't attack while he wakes up, because nobody can hurt him then.
        _punch->CooldownCounter = _throw->CooldownCounter = BossVineGolem::kWakingTime;
        _cardSmash->_step3 = spells.SpellSteps.back();
        spells._bulletsPool = *_bullets;
        spells._vinePool = *_vines;
        spells.BossVineGolem = _golem;
        spells._RapidFire = Leaves();
        spells._fxSpecllCast = Group(_body.Root, "Cast");
        spells.FxBreak = Group(*_body.Turns.Find("Look"), "Break");
        spells.FxBreak->Owner().Add<FxSpellBreak>();
        _golem._spells = spells;
    }

    // Adds leaves that fly around the golem during a spell card.
    Object& Leaves() {
        Object& leaves = Child(_body.Root, "RapidFire", kMiddle);
        auto& air = leaves.Add<host::Particles>();
        air.Image = host::FindPicture("fx/air_clipping");
        air.Tint = host::Color::Hex(0xA5C45A);
        air.PlayOnEnable = air.Loop = true;
        air.Rate = 14;
        air.Life = {0.6f, 1.2f};
        air.Speed = {0.6f, 1.6f};
        air.Direction = {0, 360};
        air.Spin = {-300, 300};
        air.Size = {0.5f, 0.9f};
        air.Order = 9;
        leaves.SetActive(false);
        return leaves;
    }

    void MakeBar() {
        Object& above = Child(_body.Root, "Bar", {0, 1.85f});
        above.SetActive(false);  // inactive until the fields of the bar are set, because OnEnable needs them
        auto& bar = above.Add<HealthBarControllerVineGolem>();
        bar.Defensive = _golem._Defensive;
        bar.Spells = _golem._spells;
        above.SetActive(true);
    }

    Body _body;
    BossVineGolem& _golem;
    Object& _actions;
    Ref<redev::LocomotionRigidbody2D> _walks;
    Ref<BulletPool> _bullets;
    Ref<VinePool> _vines;
    Ref<Chase> _chase;
    Ref<Punch> _punch;
    Ref<Smash> _smash;
    Ref<VineBurst> _burst;
    Ref<Dash> _dash, _cardDash;
    Ref<Throw> _throw;
    Ref<VineCast> _vineCast;
    Ref<SmashSpellCard> _cardSmash;
    Ref<VineBurstSpellCard> _cardBurst;
};

// Adds a loud snore. It plays when the hero strikes the sleeping golem.
FxManager& Snores(Object& sleeper) {
    Object& snore = Child(sleeper, "Snore", {0.55f, 1.25f});
    auto& letters = snore.Add<host::Particles>();
    letters.Image = host::FindPicture("fx/snore");
    letters.Burst = 3;
    letters.Rate = 0;
    letters.Duration = 0.1f;
    letters.Life = {0.8f, 1.3f};
    letters.Speed = {0.6f, 1.3f};
    letters.Direction = {35, 80};
    letters.Turn = {-20, 20};
    letters.Size = {1, 1.8f};
    letters.EndSize = 1.5f;
    letters.Order = kOrderBeforeHim;
    snore.Add<host::SoundEmitter>().Event = "event:/BossVineGolem/Snore";
    snore.SetActive(false);
    return ObjectFx(sleeper, "Answer", snore);
}

}  // namespace

BossVineGolem& BuildVineGolem(Vec2 place) {
    return GolemMaker(place).Make();
}

void LetSleep(Object& figure) {
    IgnoreBlows(figure);
    figure.Get<PersonTarget>()->Answer = Snores(figure);
    Object& eyes = Child(figure, "Golem's eyes");
    const int order = figure.Get<host::Sprite>()->Order + 1;
    PlaceProp("boss/vine_golem/eyes_open", figure.Position().XY(), order, 0, &eyes).SetName("Eyes");
    host::AnimatorPlan plan("Golem's eyes");
    plan.State("Shut", KeepClip(Clip("Golem's eyes are shut").Switch("Eyes", 0, 0)));
    plan.State("Open", KeepClip(Clip("Golem's eyes open").Switch("Eyes", 0)));
    eyes.Add<host::Animator>().Plan = host::KeepPlan(plan);
}

}  // namespace content::elders
