/*
 * Builds the sample's hero and turns the player's keys into movement, strikes and clips. `Update`
 * notes key presses and handles mana, and `FixedUpdate` turns the wish to run or jump into
 * velocity and tells the animator whether he runs or flies. The animator chooses the clip from
 * these values. A strike goes through the animator alone: its clip switches on the picture of the
 * swing and the hit box, and calls `Swing` for the sound. The names of parts, clips' paths and
 * parameters therefore have to agree.
 */
#include "content/sample_hero.h"

#include "content/paper/figure.h"
#include "framework/layers.h"
#include "host/animation/animator.h"
#include "host/drawing/sprite.h"
#include "host/input/input.h"
#include "host/sound/sound.h"

namespace content {
namespace {

using host::Clip;
using host::Vec2;
using host::When;

// seconds for which a press of the jump key still counts if it came too early
constexpr float kJumpPatience = 0.1f;
// One strike's mana is back after 0.2 / 0.35, about 0.57 seconds.
constexpr float kStrikeCost = 0.2f, kManaPerSecond = 0.35f;  // both as fractions of the full mana

// A slash in the name puts a part below another one, so turning `Body` takes the head and the
// hands along. Each parent stands before its children.
constexpr FigurePart kParts[] = {
    {"Back Foot", "hero/foot", {-13, 16}, 0, 0},
    {"Front Foot", "hero/foot", {8, 15}, 0, 1},
    {"Body", "hero/body", {0, 10}, 0, 3},
    {"Body/Back Hand", "hero/hand", {-8, 14}, -100, 2},
    {"Body/Head", "hero/head", {4, 19}, 0, 4},
    {"Body/Hand", "hero/hand", {10, 12}, -30, 7},
    {"Body/Hand/Cleaver", "weapon/cleaver", {15, 0}, 30, 6},
    {"Swing", "fx/swing", {6, 34}, 4, -1},
};

// Converts the measure of `kParts` into units, because clips move parts in units. Points(0, 10) is
// the place of `Body` in the table, so the standing clip starts from the built pose.
constexpr Vec2 Points(float x, float y) {
    return Vec2{x, y} / 135.0f;
}

const host::AnimatorPlan* HeroPlan() {
    const Clip* stands =
        KeepClip(Clip("Sample stands")
                     .Loops()
                     .Move("Body", {{0, Points(0, 10)}, {0.5f, Points(0, 8.5f)}, {1, Points(0, 10)}})
                     .Turn("Body/Head", {{0, 0}, {0.5f, -2}, {1, 0}})
                     .Turn("Body/Hand", {{0, -22}, {0.5f, -27}, {1, -22}}));
    // The first and the last keys are equal, so the loop has no jump. The feet swing against each
    // other once in 0.36 seconds, and the body bounces twice, once for each step.
    const Clip* runs = KeepClip(Clip("Sample runs")
                                    .Loops()
                                    .Turn("Back Foot", {{0, 50}, {0.18f, -55}, {0.36f, 50}})
                                    .Turn("Front Foot", {{0, -55}, {0.18f, 50}, {0.36f, -55}})
                                    .Move("Body", {{0, Points(2, 9)},
                                                   {0.09f, Points(2, 14)},
                                                   {0.18f, Points(2, 9)},
                                                   {0.27f, Points(2, 14)},
                                                   {0.36f, Points(2, 9)}})
                                    .Turn("Body", {{0, -10}})
                                    .Turn("Body/Back Hand", {{0, -60}, {0.18f, -140}, {0.36f, -60}})
                                    .Turn("Body/Hand", {{0, 5}, {0.18f, -15}, {0.36f, 5}}));
    // One key for each part makes this a fixed pose.
    const Clip* flies = KeepClip(Clip("Sample flies")
                                     .Turn("Back Foot", {{0, -50}})
                                     .Turn("Front Foot", {{0, 30}})
                                     .Turn("Body", {{0, 5}})
                                     .Turn("Body/Back Hand", {{0, 130}})
                                     .Turn("Body/Hand", {{0, 25}}));
    // He lifts the blade until 0.08 seconds and has brought it down at 0.14. The hit box is on
    // only from 0.1 to 0.2, together with the picture of the swing, so a strike does no harm
    // before and after that.
    const Clip* strikes = KeepClip(Clip("Sample strikes")
                                       .Lasts(0.32f)
                                       .Turn("Body", {{0, 14}, {0.08f, 18}, {0.14f, -14}, {0.32f, -4}})
                                       .Turn("Body/Hand", {{0, 60}, {0.08f, 110}, {0.14f, -38}, {0.32f, -22}})
                                       .Turn("Front Foot", {{0, 10}, {0.14f, 28}, {0.32f, 10}})
                                       .Turn("Back Foot", {{0, -24}})
                                       .Switch("Swing", 0.1f, 0.2f)
                                       .Switch("Hit", 0.1f, 0.2f)
                                       .Call("Swing", 0.1f));

    host::AnimatorPlan plan("Sample hero");
    plan.Bool("Runs");
    plan.Bool("Flies");
    plan.Trigger("Strike");
    plan.State("Stands", stands).Go("Flies", {When::Is("Flies")}).Go("Runs", {When::Is("Runs")}, 0.06f);
    plan.State("Runs", runs).Go("Flies", {When::Is("Flies")}).Go("Stands", {When::IsNot("Runs")}, 0.1f);
    plan.State("Flies", flies).Go("Stands", {When::IsNot("Flies")}, 0.05f);
    // A strike ends in "Stands" even if he runs or is in the air; from there the two flags lead on
    // to the fitting state.
    plan.State("Strikes", strikes).GoAtEnd("Stands", 0.06f);
    plan.FromAny("Strikes", {When::Is("Strike")});
    return KeepPlan(plan);
}

}  // namespace

void SampleHero::Fields(host::FieldList& fields) {
    fields.Add("Speed", Speed).Add("Jump", Jump);
    // The strike's clip calls the method by this name, so both strings have to stay the same.
    fields.Method("Swing", &SampleHero::Swing);
}

void SampleHero::Start() {
    Owner().Find("Swing")->SetActive(false);
}

bool SampleHero::IsGrounded() {
    _contacts.clear();
    Owner().Get<host::Body>()->Contacts(_contacts);
    // A normal points away from the surface: floors give 1, walls 0 and ceilings -1. The limit 0.5
    // accepts slopes of less than 60 degrees, so touching a wall in the air doesn't allow another
    // jump.
    return std::any_of(_contacts.begin(), _contacts.end(),
                       [](const host::Contact& contact) { return contact.Normal.y > 0.5f; });
}

void SampleHero::FixedUpdate(float dt) {
    auto& body = *Owner().Get<host::Body>();
    auto& animator = *Owner().Get<host::Animator>();
    float run = host::AxisRaw("Horizontal") * Speed;
    // The vertical speed is kept from the physics, so gravity goes on working although the
    // velocity is set in each step.
    float rise = body.Velocity().y;
    bool grounded = IsGrounded();
    // The wish is used up by the jump, so one press gives one jump. A press 0.06 seconds before
    // landing still counts; after 0.1 seconds it is forgotten.
    if (_jumpWanted > 0 && grounded) {
        rise = Jump;
        _jumpWanted = 0;
        host::PlayOnce("event:/HeroSfx/Jump");
    }
    _jumpWanted -= dt;
    body.SetVelocity({run, rise});
    // Without a direction he keeps looking where he looked last. Turning the whole object also
    // moves the hit box to his other side.
    if (run != 0) {
        Owner().SetAngles({0, run < 0 ? 180.0f : 0.0f, 0});
    }
    animator.SetBool("Runs", run != 0);
    animator.SetBool("Flies", !grounded);
}

void SampleHero::Update(float dt) {
    if (host::KeyDown(host::KeyCode::Space) || host::KeyDown(host::KeyCode::W)) {
        _jumpWanted = kJumpPatience;
    }
    Mana = std::min(1.0f, Mana + kManaPerSecond * dt);
    // A press with too little mana is dropped, not kept for later as with jumps.
    if (host::KeyDown(host::KeyCode::J) && Mana >= kStrikeCost) {
        Mana -= kStrikeCost;
        Owner().Get<host::Animator>()->SetTrigger("Strike");
    }
}

void SampleHero::Swing() {
    host::PlayOnce("event:/HeroSfx/SwordSwing");
}

SampleHero& BuildSampleHero(Vec2 place) {
    host::Object& hero = host::CreateObject("Hero");
    hero.SetPosition(place);
    hero.Layer = redev::BodyLayer;
    BuildFigure(hero, kParts, 5);
    hero.Find("Swing")->SetActive(false);
    auto& body = hero.Add<host::Body>();
    body.FreezeRotation = true;
    body.GravityScale = 2;
    auto& box = hero.Add<host::BoxCollider>();
    box.Size = {0.3f, 0.5f};
    box.Offset = {0, 0.25f};
    // `FixedUpdate` pushes him against walls as long as the key is held, and with friction he
    // would hang there instead of falling.
    box.Friction = 0;

    // The strike's clip and `SampleTarget` both look for this name. The box starts switched off
    // and covers 0.2 to 0.9 units in front of him, from his feet up to 0.7.
    host::Object& hit = host::CreateObject("Hit", &hero);
    hit.SetLocalPosition({0, 0});
    auto& blade = hit.Add<host::BoxCollider>();
    blade.IsTrigger = true;
    blade.Size = {0.7f, 0.7f};
    blade.Offset = {0.55f, 0.35f};
    hit.SetActive(false);

    // `FixedUpdate` and `Update` use the body and the animator without checking for null, so both
    // have to be on the object.
    hero.Add<host::Animator>().Plan = HeroPlan();
    return hero.Add<SampleHero>();
}

}  // namespace content
