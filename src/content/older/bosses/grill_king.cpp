#include "content/older/bosses/grill_king.h"

#include "components/fx_blink.h"
#include "content/older/bosses/fires.h"
#include "content/older/bosses/parts.h"
#include "framework/layers.h"
#include "host/scene/scene.h"
#include "monsters/targets.h"
#include "older_bosses/spell_steps.h"
#include "ui/chapter/flies_at_lid.h"

namespace content::elders {
namespace {

using host::Clip;
using host::KeepClip;
using host::Object;
using host::Vec2;
using host::When;
using namespace redev::quastel;

constexpr const char *kFigure = "grill_king", *kNewer = "BossGrillEx";
// In units: the size of the king's hit box, and its middle relative to his position. The king flies, so his
// position is in his kettle, and not on the ground as for other bosses.
constexpr Vec2 kSize{0.9f, 1.3f}, kMiddle{0, 0.35f};
constexpr float kFigureDown = -0.55f;
constexpr Vec2 kShoulder{0, 0.55f};
constexpr Vec2 kLandingSize{1.1f, 1.2f};  // units; the area that the king hurts when he lands

const std::string kPosed = "MainSprite/Look/Stage/Pose";

// --- The king's clips, which report events by their numbers ---

constexpr const char* kHurt = "DamageReciever";

// Seconds of warning before each blow. The warning is long, because each blow hurts a lot.
constexpr float kSignTime = 0.8f;

enum Event {
    Strike = 0,
    StrikeAgain = 1,
    Shoots = 10,
    Arrives = 20,
    Lands = 21,
    Shakes = 22,
    Rushes = 30,
    Catches = 40,
    Gone = 100,
    Free = -10
};

Clip& SendEvent(Clip& clip, Event event, float at) {
    return clip.Call("CallbackWithNumber", at, {.Int = event});
}

Clip Strikes() {
    constexpr Beat kBeat{kSignTime, 0.15f, 0.8f};
    Clip clip = WithSounds(Pose("King strikes", kFigure, kNewer, "Melee_Slash", kBeat), "Melee", kBeat);
    SendEvent(clip, Strike, kBeat.Sign);
    SendEvent(clip, Free, kBeat.End());
    return clip.Switch(ArcOf("Melee 0"), kBeat.Sign, kBeat.Sign + 0.12f);
}

// The second blow is for a hero who has dodged the first one. If the first one has hit him, the second can't
// hurt him, because he is invulnerable for half a second.
Clip StrikesTwice() {
    constexpr Beat kBeat{kSignTime, 0.6f, 0.8f};
    constexpr float kSecondBlowTime = kBeat.Sign + 0.4f;
    Clip clip =
        WithSounds(Pose("King strikes twice", kFigure, kNewer, "Melee_Slash", kBeat, true), "Melee", kBeat);
    SendEvent(clip, Strike, kBeat.Sign);
    SendEvent(clip, StrikeAgain, kSecondBlowTime);
    SendEvent(clip, Free, kBeat.End());
    return clip.Switch(ArcOf("Melee 0"), kBeat.Sign, kBeat.Sign + 0.12f)
        .Switch(ArcOf("Melee 1"), kSecondBlowTime, kSecondBlowTime + 0.12f);
}

// The muzzle glows before the shot.
Clip ShootsOnce() {
    constexpr float kGlowTime = 0.35f, kDuration = 1.2f;
    Clip clip("King shoots");
    SendEvent(clip, Shoots, kGlowTime);
    return WithSounds(clip, "Shoot", {kGlowTime, 0, kDuration - kGlowTime})
        .Switch("Arm/Gun/Glow", 0, kGlowTime)
        .Scale("Arm/Gun/Glow", {{0, {0.1f, 0.1f}}, {kGlowTime, {0.9f, 0.9f}}})
        .Drive("Arm/Gun", &host::Sprite::Image,
               {{0, host::FindPicture("boss/grill_king/gun_hot")},
                {kGlowTime + 0.1f, host::FindPicture("boss/grill_king/gun")}})
        .Move("Arm/Gun", {{0, {}}, {kGlowTime, {}}, {kGlowTime + 0.05f, {-0.12f, 0}}, {kGlowTime + 0.3f, {}}})
        .Lasts(kDuration);
}

// The king disappears, and a mark shows where he will come down. After he has landed his mask slips, and the
// hero can strike him.
Clip Teleports() {
    constexpr float kVanishTime = 0.25f, kArrivalTime = 1, kLandingTime = 1.1f, kRestTime = 1.2f,
                    kEnd = kLandingTime + 0.1f + kRestTime;
    Clip clip = Pose("King lands", kFigure, kNewer, "", {0, kLandingTime + 0.1f, kRestTime});
    SendEvent(clip, Arrives, kArrivalTime);
    SendEvent(clip, Lands, kLandingTime);
    SendEvent(clip, Shakes, kLandingTime + 0.1f);
    SendEvent(clip, Free, kEnd);
    return WithSounds(clip, "Melee", {kLandingTime, 0.1f, kRestTime})
        .Scale(kPosed, {{0, {1, 1}},
                        {kVanishTime, {0, 1.2f}},
                        {kArrivalTime, {0, 1.2f}},
                        {kLandingTime, {1.1f, 0.85f}},
                        {kLandingTime + 0.12f, {1, 1}}})
        .Switch("Arm", {{0, true}, {kVanishTime / 2, false}, {kLandingTime, true}})
        .Switch("Bar", {{0, true}, {kVanishTime, false}, {kLandingTime, true}})
        .Enable<host::Collider>(kHurt, kLandingTime)
        .Switch("Blast", kLandingTime, kLandingTime + 0.2f);
}

// The king dashes, and hits everything that he touches. Then he stays in the air for a moment. The dash is
// short, so it hits the hero only once.
Clip Dashes() {
    constexpr Beat kBeat{kSignTime, 0.45f, 0.8f};
    Clip clip = WithSounds(Pose("King dashes", kFigure, kNewer, "HellBurst", kBeat, true), "Dash", kBeat);
    SendEvent(clip, Rushes, kBeat.Sign);
    SendEvent(clip, Free, kBeat.Sign + kBeat.Blow);
    SendEvent(clip, Free, kBeat.End());
    return clip.Drive("", &BossGrill::IsStucked, {{0, true}, {kBeat.End(), false}})
        .Drive("", &host::Body::Drag,
               {{0, 0}, {kBeat.Sign + kBeat.Blow, 0}, {kBeat.Sign + kBeat.Blow + 0.05f, 14}});
}

Clip CastsCatch() {
    constexpr Beat kBeat{0.5f, 0.2f, 0.5f};
    Clip clip = WithSounds(Pose("King calls a catcher", kFigure, kNewer, "FireOrb", kBeat), "Shoot", kBeat);
    SendEvent(clip, Catches, kBeat.Sign);
    SendEvent(clip, Free, kBeat.End());
    return clip;
}

constexpr Vec2 kAboveHall{0, 7};  // relative to the king's usual position

// When the king's glass lid breaks, he is thrown out of the hall. He stays away while his health fills up
// again, because blows couldn't hurt him then.
Clip FliesOff() {
    constexpr float kSeconds = 0.5f;
    return Clip("King flies off")
        .Move(kPosed, {{0, {}}, {kSeconds, kAboveHall}})
        .Turn(kPosed, {{0, 0}, {kSeconds, 540}})
        .Switch(kPosed + "/Kettle/Fire", 0, 0)
        .Switch("Arm", 0, 0)
        .Switch("Bar", 0, 0)  // hides the health bar while it fills up again
        .Enable<host::Collider>(kHurt, 0, 0)
        .Lasts(kSeconds);
}

// The king falls back into the hall. He lies there with his mask off for a while, and the hero can strike
// him.
Clip Appears() {
    constexpr float kFallTime = 0.3f, kLyingTime = 2.6f, kRiseTime = 0.25f,
                    kEnd = kFallTime + kLyingTime + kRiseTime;
    constexpr Vec2 kOnGround{0, -0.4f};
    Clip clip = Pose("King falls down", kFigure, kNewer, "", {0, kFallTime, kLyingTime + kRiseTime});
    SendEvent(clip, Free, kEnd);
    return clip
        .Move(kPosed, {{0, kAboveHall}, {kFallTime, kOnGround}, {kEnd - kRiseTime, kOnGround}, {kEnd, {}}})
        .Scale(kPosed, {{0, {1, 1}}, {kFallTime, {1.15f, 0.8f}}, {kFallTime + 0.12f, {1, 1}}})
        .Switch(kPosed + "/Kettle/Fire", kEnd - kRiseTime)
        .Switch("Arm", kEnd - kRiseTime)
        .Switch("Bar", kFallTime)
        .Move(kHurt, {{0, kMiddle + kOnGround}, {kEnd - kRiseTime, kMiddle + kOnGround}, {kEnd, kMiddle}})
        .Enable<host::Collider>(kHurt, kFallTime);
}

// The defeated king disappears. `AddUnmasked` in grill_room.cpp adds the person who was behind his mask.
Clip Flees() {
    constexpr float kShakeTime = 0.9f, kTurnTime = 1.35f, kSeconds = 1.6f;
    Clip clip("King flees");
    SendEvent(clip, Gone, kSeconds);
    return clip.Turn(kPosed, {{0, 0}, {0.2f, 14}, {0.4f, -14}, {0.6f, 8}, {kShakeTime, 0}})
        .Scale(kPosed, {{0, {1, 1}}, {kTurnTime, {1, 1}}, {kSeconds, {0, 1.1f}}})
        .Switch("Arm", 0, 0)
        .Enable<host::Collider>(kHurt, 0, 0);
}

const host::AnimatorPlan* Plan() {
    constexpr float kHoverTime = 1.2f, kFade = 0.1f;
    const Clip* hovers = KeepClip(
        Clip("King hovers").Loops().Move(kPosed, {{0, {}}, {kHoverTime / 2, {0, 0.07f}}, {kHoverTime, {}}}));
    host::AnimatorPlan plan("Older king");
    plan.Trigger("Gun");
    plan.Float("Forwarding");
    plan.Bool("BossGrillSpellKu");  // true while the king's shadow flies
    plan.Bool("Forward");
    plan.State("Idle", hovers).Go("Ku", {When::Is("BossGrillSpellKu")}).Go("Gun", {When::Is("Gun")});
    plan.State("Ku", KeepClip(Pose("King sends his shadow", kFigure, kNewer, "HellBurst", {60, 0, 0}, true)))
        .Go("Idle", {When::IsNot("BossGrillSpellKu")}, kFade);
    plan.State("Gun", KeepClip(ShootsOnce())).GoAtEnd("Idle");
    for (const auto& [name, clip] : {std::pair{"BossGrillMelee1", Strikes()},
                                     {"Melee", StrikesTwice()},
                                     {"BossGrillTelport", Teleports()},
                                     {"BossGrillDash", Dashes()},
                                     {"BossGrillCastCatch", CastsCatch()},
                                     {"Appear", Appears()}}) {
        plan.State(name, KeepClip(clip)).GoAtEnd("Idle", kFade);
    }
    plan.State("Die", KeepClip(FliesOff()));
    plan.State("BossGrillRetreat", KeepClip(Flees()));
    return host::KeepPlan(plan);
}

// --- Pools ---

void Fill(PoolBullet& pool, Object& king, std::string_view picture, int count, float damage, float size) {
    for (int i = 0; i < count; ++i) {
        Bullet& bullet = wild::AddBullet(king, DamageTypes::OfMass(damage));
        bullet.Owner().SetLocalScale({size, size, 1});
        if (!picture.empty()) {
            bullet.FxActive->Owner().Get<host::Sprite>()->Show(picture);
        }
        bullet.Distance = 8;
        pool.Instances.emplace_back(bullet);
    }
}

template <class Make>
void Fill(redev::PoolFx<redev::Fx>& pool, Object& king, int count, Make make) {
    for (int i = 0; i < count; ++i) {
        Object& effect = make(king);
        pool.Instances.emplace_back(effect.template Add<redev::Fx>());
    }
}

// Moves the warning to the ground below the king's target. The hero may be in the air when the king aims at
// him, but both will come down there.
class WarningOnGround : public host::Component {
public:
    host::Ref<Object> Picture;

    void OnEnable() override {
        const Vec2 place = Owner().Position().XY();
        Picture->SetPosition(pellorin::GroundBelow(place).value_or(place));
    }
};

// The mark is as wide as the king's blow, so only its height changes.
Object& MakeMark(Object& king) {
    constexpr float kTurnTime = 0.4f;
    Object& mark = Child(king, "Mark");
    mark.Add<WarningOnGround>().Picture = AddAttackMark(mark, "boss/mark_down", kLandingSize.x);
    static const host::AnimatorPlan* plan = host::PlanOf(
        *KeepClip(Clip("King's mark")
                      .Loops()
                      .Scale("Mark", {{0, {1, 1.1f}}, {kTurnTime / 2, {1, 0.9f}}, {kTurnTime, {1, 1.1f}}})));
    mark.Add<host::Animator>().Plan = plan;
    return mark;
}

Object& MakeFire(Object& king) {
    constexpr float kBurnTime = 0.45f;
    Object& fire = Child(king, "GroundFire");
    Object& flame = PlaceProp("fx/fire_pillar_1", {}, kFireOrder, 0, &fire);
    flame.SetName("Flame");
    flame.SetLocalPosition({});
    static const host::AnimatorPlan* plan = host::PlanOf(*KeepClip(
        Clip("King's fire")
            .Switch("Flame", 0, kBurnTime)
            .Scale("Flame", {{0, {0.3f, 0.05f}}, {0.08f, {0.35f, 0.4f}}, {kBurnTime, {0.1f, 0.05f}}})));
    fire.Add<host::Animator>().Plan = plan;
    return fire;
}

// A component of the traps. A trap that snaps below the king's glass lid jumps up and bites the lid.
class BitesLid : public host::Component {
public:
    void OnEnable() override {
        const Vec2 place = Owner().Position().XY();
        pellorin::FliesAtLid::Backfire(place, place, host::FindPicture("boss/grill_king/catcher"));
    }
};

// Adds the traps. The ground rises a little as a warning, and then a trap snaps there.
void AddCatchers(BossGrill& king) {
    constexpr int kCatchers = 4;
    constexpr float kWarningTime = 0.6f, kSnapTime = kWarningTime + 0.12f, kHoldEnd = kWarningTime + 0.4f,
                    kEnd = kHoldEnd + 0.3f;
    constexpr Vec2 kHitSize{0.6f, 0.7f};
    static const host::AnimatorPlan* plan = [&] {
        Clip clip("Catcher snaps");
        clip.Switch("Mark", 0, kWarningTime).Switch("Hits", kSnapTime, kHoldEnd);
        for (const char* jaw : {"Left", "Right"}) {
            const float side = std::string_view(jaw) == "Left" ? 1.0f : -1.0f;
            clip.Switch(jaw, kWarningTime - 0.15f, kEnd)
                .Turn(jaw, {{0, side * 62},
                            {kWarningTime, side * 62},
                            {kSnapTime, 0},
                            {kHoldEnd, 0},
                            {kEnd, side * 30}})
                .Scale(jaw, {{kWarningTime - 0.15f, {side, 0.1f}},
                             {kWarningTime, {side, 1}},
                             {kHoldEnd, {side, 1}},
                             {kEnd, {side, 0.05f}}});
        }
        return host::PlanOf(*KeepClip(clip.Lasts(kEnd)));
    }();
    for (int i = 0; i < kCatchers; ++i) {
        Object& catcher = Child(king.Owner(), "FlyCatcher");
        AddAttackMark(catcher, "boss/mark_up", kHitSize.x);
        for (const char* jaw : {"Left", "Right"}) {
            Object& half = PlaceProp("boss/grill_king/catcher", {}, 5, 0, &catcher);
            half.SetName(jaw);
            half.SetLocalPosition({});
            half.SetActive(false);
        }
        Object& hits = AddTouch(catcher, "Hits", kHitSize, {0, kHitSize.y / 2}, 6).Owner();
        hits.Add<BitesLid>();
        hits.SetActive(false);
        catcher.Add<host::Animator>().Plan = plan;
        king._flyCatcherPool.Instances.emplace_back(catcher);
    }
}

void SetBlow(CasterMelee& blow, const Body& body, BossGrill& king, std::string_view name, float damage,
             Vec2 size, Vec2 middle) {
    blow.Range = AddBlow(body, name, size, middle);
    blow.Own = king;
    blow.Side = &WildSide();
    blow.Data = MassAttack(damage);
}

void ArmHim(BossGrill& king, const Body& body) {
    constexpr int kBehindHero = 4;
    Object& arm = Child(king.Owner(), "Arm", kShoulder);
    Object& gun = PlaceProp("boss/grill_king/gun", {}, kBehindHero, 0, &arm);
    gun.SetName("Gun");
    gun.SetLocalPosition({});
    gun.Get<host::Sprite>()->FlipX = true;  // mirrored, because the image points left
    Object& glow = PlaceProp("bullet/soft", {}, 0, 0, &gun);
    glow.SetName("Glow");
    glow.SetLocalPosition(Vec2{0.8f, 0});
    glow.SetActive(false);
    DrawAsSign(glow);
    king._handRoot = arm;
    king._gunpoint = Child(arm, "Gunpoint", {0.85f, 0});
    // Hides the gun in the figure's image, because there is another gun at the arm.
    body.Turns.Find("Look/Stage/Pose/Kettle/Body/Gun")->SetActive(false);
}

void AddTrail(BossGrill& king, const Body& body) {
    constexpr int kImages = 6;
    constexpr float kFadeTime = 0.35f;
    static const host::AnimatorPlan* plan =
        host::PlanOf(*KeepClip(Clip("King's after-image")
                                   .Lasts(kFadeTime)
                                   .Drive("", &host::Sprite::Tint,
                                          {{0, {1, 0.6f, 0.25f, 0.5f}}, {kFadeTime, {1, 0.6f, 0.25f, 0}}})));
    Object& trail = Child(king.Owner(), "AfterImages");
    for (int i = 0; i < kImages; ++i) {
        Object& image = Child(trail, "AfterImage");
        auto& sheet = image.Add<host::Sprite>();
        sheet.Order = 2;
        sheet.White = true;
        image.Add<host::Animator>().Plan = plan;
        image.Add<redev::AfterImage>().SpriteRenderer = sheet;
    }
    auto& fx = trail.Add<redev::AfterImageFx>();
    fx.IntervalSeconds = 0.06f;
    fx.SpriteRenderer = *body.Turns.Find("Look/Stage/Pose/Kettle")->Get<host::Sprite>();
    fx.SetEnabled(false);
    king._AfterImageFx = fx;
}

}  // namespace

BossGrill& BuildGrillKing(Vec2 place) {
    const Body body = BuildBody({"BossGrill2", kFigure, kSize, kMiddle}, place);
    body.Turns.Find("Look")->SetLocalPosition(Vec2{0, kFigureDown});
    body.Moves.GravityScale = 0;
    body.Feet.Owner().Layer = redev::FallingLayer;  // planks don't stop a flying boss
    body.Animator.Plan = Plan();
    auto& king = body.Root.Add<BossGrill>();
    king._rigidbody = body.Moves;
    king._animator = body.Animator;
    king._AnimationEvent = body.Root.Add<redev::AnimationEvent>();
    king._faceRotator.Rotator = body.Turns;
    king._faction = &WildSide();
    king._damageReciever = body.Hurt;
    king._Defensive = body.Fx;
    SetBlow(king._melees[0], body, king, "Melee 0", 10, {1.1f, 1.3f}, {0.42f, 0.1f});
    SetBlow(king._melees[1], body, king, "Melee 1", 10, {1.9f, 1.4f}, {0.1f, 0.1f});
    SetBlow(king._telportDamages[0], body, king, "Landing", 14, kLandingSize, {0, -0.2f});
    SetBlow(king._telportDamages[1], body, king, "Wave", 0, {0.2f, 0.2f}, {0, -0.7f});
    SetBlow(king._dashOffensive, body, king, "Dash", 12, {0.9f, 1}, {0, 0.2f});
    SetBlow(king._groundFire, body, king, "Fire", 0, {0.3f, 0.5f}, {0, -0.7f});
    // Drops of fire that fall from the king hurt nobody. Otherwise the hero would be invulnerable for half a
    // second after each small hit, and the king's real blows couldn't hurt a hero below him.
    king._groundFire.OwnFilter = king._groundFire.Data->Filter = FactionFilter::None;

    Object& blast = PlaceProp("fx/blast", {}, 11, 0, &body.Root);
    blast.SetName("Blast");
    blast.SetLocalPosition(Vec2{0, -0.4f});
    blast.SetActive(false);

    ArmHim(king, body);
    AddTrail(king, body);
    Fill(king._smallBullets, body.Root, "", 16, 4, 1);
    Fill(king._bullets, body.Root, "", 4, 6, 2);
    Fill(king._bulletCrescent, body.Root, "bullet/wave", 6, 4, 1);
    Fill(king._warningPoo, body.Root, 6, MakeMark);
    Fill(king._groundFirePool, body.Root, 4, MakeFire);
    AddCatchers(king);
    king._spellBreakFx = Group(body.Root, "Break");
    king._spellBreakFx->Owner().Add<FxSpellBreak>();
    king._untouchableFx = Group(body.Root, "Untouchable");
    king._untouchableFx->Owner().Add<redev::FxBlink>().Figure = *body.Animator.Owner().Find(kPosed);

    king._bar = AddBossBar(Child(body.Root, "Bar", {0, 1.65f}));
    return king;
}

}  // namespace content::elders
